using SkiaSharp;

namespace Game;

/// <summary>The player's level, with the bar of experience under it. 120 by 150.</summary>
public class LevelBadge : Widget
{
    public readonly Label levelText =
        new("", Lettering.Number.Sized(56).Outlined(Look.Blue.lip)) { align = TextAlign.Center, wraps = false, autoSize = true };
    public readonly Bar bar = new(Look.Yellow, framed: true);

    public LevelBadge() => Add(new Image(Skins.LevelBadge) { name = "Hexagon" }.At(0, 0, 116, 123, 0.5f, 1),
        levelText.Top(26, 64, left: 22, right: 22), bar.At(0, 0, 120, 28, 0.5f, 0));
}

/// <summary>A result across the whole screen, tilted: "Stage won!"</summary>
public class ResultBand : Image
{
    const float Tilt = 3.2f;
    public readonly Label titleText = new() { align = TextAlign.Center, wraps = false, autoSize = true, fontSizeMin = 50 };
    /// <summary>How many times larger the things around the band make it: it ends at the edges of the window all the same.</summary>
    public float enlarged = 1;

    public ResultBand() : this("", Look.Red) { }

    /// <summary>Red for a win, purple for premium things, navy for a defeat.</summary>
    public ResultBand(string title, Look look) : base(Skins.RewardBand(look.face))
    {
        titleText.style = Lettering.Display.Sized(112).Outlined(Colors.Mix(look.lip, Palette.Ink, 0.3f));
        titleText.text = title;
        titleText.angle = Tilt;
        Add(titleText.Fill(220, 0, 220, 6));
        this.Sized(0, 196);
    }

    /// <summary>The band runs off the edges of a wide window, too, and drops by the same height there.</summary>
    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        var margin = (Screen.sideMargin + Screen.Width / 2) / enlarged - Screen.Width / 2;
        var whole = box with { Left = box.Left - margin, Right = box.Right + margin };
        titleText.angle = Tilt * box.Width / whole.Width;
        base.Draw(surface, whole);
    }
}

/// <summary>What somebody wrote: name and time over the text, which is shown as it is.</summary>
public class ChatBubble : Image
{
    public readonly Label nameText = new("", Lettering.Label.Sized(28)) { isLiteral = true, wraps = false };
    public readonly Label timeText = new("", Lettering.Small.In(Palette.Slate)) { align = TextAlign.Right, wraps = false };
    public readonly Label messageText = new("", Lettering.Body.Sized(34)) { isLiteral = true };

    public ChatBubble() : this(false) { }

    public ChatBubble(bool own) : base(Skins.Bubble(own)) => Add(
        new Column { padding = new(26, 16, 26, 24), gap = 4, stretch = true }, new SizeFitter(),
        new Box().Sized(0, 36).With(nameText.Fill(right: 130), timeText.Fill()), messageText);
}

/// <summary>A line of the ranking in a race.</summary>
public class RankRow : Image
{
    public readonly Label placeText = new("", Lettering.Number.Sized(36)) { align = TextAlign.Center, wraps = false };
    public readonly Label nameText = new("", Lettering.Label.Sized(31)) { isLiteral = true, wraps = false, autoSize = true };
    public readonly Image flag = new() { name = "Flag", preserveAspect = true, takesTouches = false };

    public RankRow() => Add(placeText.At(0, 2.5f, 72, 62, 0), nameText.Fill(left: 86, right: 74, bottom: 5), flag.At(-22, 3, 42, 28, 1));

    public void Show(int place, string name, string country, bool own)
    {
        sprite = Skins.RankRow(Skins.RankColors[Math.Max(place - 1, 0) % Skins.RankColors.Length], own);
        (placeText.text, placeText.color) = (place.ToString(), own ? Palette.Yellow : Palette.White);
        (nameText.text, nameText.color) = (name, own ? Palette.Ink : Palette.White);
        nameText.style = nameText.style.Sized(own ? 37 : 31);
        flag.sprite = Flags.Get(country);
    }
}

/// <summary>The team's power beside the power that a race asks for. 1024 by 200.</summary>
public class PowerBoard : Image
{
    public readonly Label teamCaption = new() { wraps = false, autoSize = true };
    public readonly ChangingNumber teamText = new() { align = TextAlign.Left };
    public readonly Label neededCaption = new("", Lettering.Label.Sized(32).In(Palette.LabelOnInk)) { wraps = false, autoSize = true };
    public readonly ChangingNumber neededText = new(Lettering.Display.Sized(76)) { align = TextAlign.Left };
    readonly Image check = new() { name = "Check", takesTouches = false };

    public PowerBoard()
    {
        enough = true;
        Add(Kit.Icon("power", rimmed: true).At(54, -20, 106, 106, 0), teamCaption.Top(18, 42, left: 176, right: 520),
            teamText.Top(60, 112, left: 166, right: 510), Kit.Icon("power", rimmed: true).At(660, -24, 74, 74, 0),
            neededCaption.Top(26, 42, left: 676, right: 40), neededText.Top(66, 96, left: 744, right: 40),
            new Image(Skins.Disc) { takesTouches = false }.At(520, 4, 96, 104, 0).With(check.Fill(13, 13, 13, 21)));
    }

    /// <summary>Whether the team is strong enough.</summary>
    public bool enough
    {
        set
        {
            var look = value ? Look.Green : Look.Red;
            sprite = Skins.PowerBoard(look);
            check.sprite = Icons.Get(value ? "checkGreen" : "alert");
            teamCaption.style = Lettering.Label.Sized(34).Outlined(look.lip);
            teamText.style = Lettering.Display.Sized(104).Outlined(look.lip);
            neededText.style = Lettering.Display.Sized(76).In(value ? Palette.GoodOnInk : Palette.BadOnInk);
        }
    }
}
