namespace Game;

/// <summary>"How far am I": the white card under the title, with one bar or up to three numbers, and its timer in the corner.</summary>
public sealed class Summary : Image
{
    public const float Y = 292, WithBar = 154, WithNumbers = 126;
    public readonly Label titleText = new("", Lettering.Heading) { wraps = false, autoSize = true };
    public readonly TimerText timer = Kit.Timer();
    public readonly Bar bar = new(Look.Green);
    /// <summary>The values, from the left, to be changed later.</summary>
    public readonly Label[] numbers = [];

    public Summary() : this("", default) { }

    public Summary(string icon, LocalText title) : base(Skins.BlueCard)
    {
        if (icon.Length > 0) Add(Kit.Icon(icon).At(22, 4, 92, 92, 0));
        timer.active = false;
        Add(titleText.Say(title).Top(18, 54, 130, 250), timer.At(-24, -20, 0, 52, 1, 1), bar.Top(80, 50, 130, 26));
        this.Top(Y, WithBar, 28, 28);
    }

    public Summary(ReadOnlySpan<(LocalText value, LocalText name)> facts) : base(Skins.BlueCard)
    {
        var row = new Box().Fill(10, 0, 10, 8).With(new Row { stretch = true, expand = true });
        numbers = new Label[facts.Length];
        for (var i = 0; i < facts.Length; i++)
            row.Add(new Box().Sized(1).Flexible().With(
                (numbers[i] = Kit.Line(facts[i].value, Lettering.BigNumber, TextAlign.Center)).Top(12, 58, 10, 10),
                Kit.Line(facts[i].name, Lettering.Caption, TextAlign.Center).Top(70, 36, 10, 10)));
        Add(row);
        this.Top(Y, WithNumbers, 28, 28);
    }
}

/// <summary>
/// Across the whole window and tilted, with one number for all of a screen: a rider's power. It stays below the title when the rest
/// scrolls. 150 to 176 high.
/// </summary>
public sealed class NumberBand : Image
{
    const float Tilt = 3.2f;
    readonly Box line = new() { name = "Line" };
    /// <summary>Over the sides of a wide window, too.</summary>
    public bool runsOff = true;
    public readonly ChangingNumber numberText = new() { autoSize = false };

    public NumberBand() : this("power", "") { }

    public NumberBand(string icon, string number, LocalText caption = default, Component? right = null)
        : base(Skins.RewardBand(Palette.Ink))
    {
        (numberText.icon, numberText.text) = (Icons.GetRimmed(icon), number);
        numberText.Add(new SizeFitter(width: true, height: false));
        var captionText = caption.ToString().Length == 0 ? null
            : new Label("", Lettering.Heading.Sized(44).In(Palette.LabelOnInk)) { wraps = false, autoSize = true }.Say(caption);
        Add(line.Fill(190, 6, 190, 0).With(new Row { gap = 34, align = new(0.5f, 0.5f) }, captionText, numberText, right));
        this.Sized(0, 150);
    }

    protected override void OnActivated()
    {
        var height = rectTransform.size.Y;
        // What is left between the white edges, after the tilt.
        var inside = height - 84;
        numberText.style = Lettering.Display.Sized(inside * 1.12f).In(Palette.White);
        numberText.iconSize = inside * 1.05f;
        numberText.Sized(0, inside * 1.4f);
    }

    /// <summary>The band runs off the edges of a wide window, too, and drops by the same height there.</summary>
    protected override void Draw(CanvasSurface surface, SkiaSharp.SKRect box)
    {
        var more = runsOff ? Screen.sideMargin : 0;
        var whole = box with { Left = box.Left - more, Right = box.Right + more };
        line.angle = Tilt * box.Width / whole.Width;
        base.Draw(surface, whole);
    }
}
