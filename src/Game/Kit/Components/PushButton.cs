using SkiaSharp;

namespace Game;

/// <summary>
/// The game's button: a face on a lip that gives way under the finger. It chooses the size of its text by its own height.
/// A price stands after the text or, in a narrow button, below it.
/// </summary>
public class PushButton : Button
{
    const float Gap = 12, IconPart = 1.45f;
    readonly Image foot = new() { name = "Lip" }, front = new() { name = "Face" };
    readonly Box content = new() { name = "Content" };
    readonly Image picture = new() { name = "Icon", preserveAspect = true, active = false, takesTouches = false };
    Look ownLook = Look.Green;
    Plate? ownPrice;
    Image? sweep;
    bool isTooDear, isGreyed;
    Vector2 arrangedFor;

    public PushButton(Action? clicked = null) : base(clicked)
    {
        targetGraphic = front;
        colors = StateColors.Plain with { pressed = new(0xFFF0F0F0) };
        label = new Label { align = TextAlign.Center, wraps = false, autoSize = true, maxLines = 2, ellipsis = true };
        pose = t => front.shift = new(0, -Skins.PressedBy * t);
        content.Add(picture, label);
        Add(foot.Fill(), front.Fill(bottom: Skins.ButtonLip).With(content.Fill(left: 24, right: 24)));
    }

    public Look look
    {
        get => ownLook;
        set
        {
            ownLook = value;
            Dress();
        }
    }

    /// <summary>Looks as if it couldn't be used, but still answers a press, by saying why.</summary>
    public bool greyed
    {
        get => isGreyed;
        set
        {
            isGreyed = value;
            Dress();
        }
    }

    public override SoundClip? sound { get => isGreyed ? AudioLibrary.lockedClick : base.sound; set => base.sound = value; }

    public string text
    {
        get => label!.text;
        set
        {
            label!.text = value;
            Arrange();
        }
    }

    public string? icon
    {
        set
        {
            picture.sprite = value == null ? null : Icons.Get(value);
            picture.active = value != null;
            Arrange();
        }
    }

    /// <summary>In canvas units; by itself it follows the size of the text.</summary>
    public float iconSize { get; set; }

    /// <summary>The amount with its resource's icon; made when it is first asked for.</summary>
    public Plate price
    {
        get
        {
            if (ownPrice != null) return ownPrice;
            ownPrice = new() { name = "Price", padding = new(8, 2, 20, 2) };
            content.Add(ownPrice);
            Dress();
            return ownPrice;
        }
    }

    /// <summary>Set for a button that takes something that the player has saved up, though it shows no price.</summary>
    public bool spends { get; set; }

    /// <summary>Whether a press takes something that the player has saved up. Energy doesn't count: it comes back by itself.</summary>
    public bool costs => spends || ownPrice is { active: true } shown && shown.text.Any(char.IsAsciiDigit)
        && shown.icon != Icons.Get("energy") && shown.icon != Icons.Get("energyChamp");

    /// <summary>Something earned waits behind it: Enter takes that before it goes on to anything else.</summary>
    public bool gives { get; set; }

    /// <summary>The price stands under the text.</summary>
    public bool stacked { get; set; }

    /// <summary>There is not enough of the resource: the color stays, the price turns red.</summary>
    public bool tooDear
    {
        set
        {
            isTooDear = value;
            price.color = value && !isGreyed ? Palette.TooDear : Palette.White;
        }
    }

    /// <summary>Light sweeps over the main action of a screen every few seconds.</summary>
    public bool shines
    {
        set
        {
            if (sweep != null) sweep.active = value;
            if (!value || sweep != null) return;
            sweep = new(Skins.Shine) { name = "Shine", takesTouches = false };
            var window = new Box().Fill().With(new Mask { radius = Skins.ButtonRadius(116) }, sweep.At(0, 0, 220, 160, 0));
            front.Add(window);
            window.Add(Motion.Every(5, 0.5f, t => sweep.shift = new((rectTransform.size.X + 240) * t - 230, 0)));
        }
    }

    protected override void OnActivated()
    {
        Dress();
        base.OnActivated();
    }

    protected override void DoStateTransition(SelectionState state, bool instant)
    {
        Dress();
        base.DoStateTransition(state, instant);
    }

    void Dress()
    {
        var shown = isGreyed || state == SelectionState.Disabled ? Look.Grey : ownLook;
        (foot.sprite, front.sprite) = (Skins.ButtonLipOf(shown), Skins.ButtonFace(shown, lit: state == SelectionState.Highlighted));
        if (ownPrice != null)
            (ownPrice.ground, ownPrice.color) = (Skins.Price(shown), isTooDear && shown != Look.Grey ? Palette.TooDear : Palette.White);
        Arrange();
    }

    /// <summary>Many buttons get their size after their text, or another one in a wide window.</summary>
    protected override void OnLateFrame()
    {
        if (rectTransform.size != arrangedFor) Arrange();
        // A text that is smaller than its room, because its neighbours' are, stands in the middle of that.
        if (picture.active && ownPrice == null) picture.shift = new(label!.active ? Math.Max(0, label.laidOut.bounds.Left) : 0, 0);
    }

    void Arrange()
    {
        if (!isInScene) return;
        arrangedFor = rectTransform.size;
        var height = arrangedFor.Y;
        if (height < 1) height = 116;
        var shown = isGreyed || state == SelectionState.Disabled ? Look.Grey : ownLook;
        var style = Lettering.Button(shown, height);
        if (ownPrice != null) style = style.Sized(!stacked ? FitInLine(style.size) : height >= 150 ? 46 : Math.Min(40, FitStacked(height)));
        if (label!.style != style) label.style = style;
        label.active = label.text.Length > 0;

        var alone = !label.active && ownPrice == null;
        var size = iconSize > 0 ? iconSize : alone ? height * 0.62f : style.size * IconPart;
        picture.Sized(size, size);
        if (ownPrice != null) DressPrice(style.size);
        content.Fill(left: alone ? 4 : 24, right: alone ? 4 : 24);

        // Text by itself fills the button, so it shrinks when it is long; with company it stands in a line.
        var inLine = picture.active || ownPrice != null;
        if (!inLine) label.Fill();
        label.wraps = !inLine && NeedsTwoLines(style.size);
        if (label.wraps) label.Fill(top: height * 0.08f, bottom: height * 0.08f);
        Lay(inLine);
    }

    /// <summary>Whether the text takes two lines. It is rather written a little smaller, but not much smaller.</summary>
    bool NeedsTwoLines(float size)
    {
        const float Shrunk = 0.75f;
        return WidthAt(label!, size) * Shrunk > arrangedFor.X - 48;
    }

    /// <summary>Some languages need more room for the word before the price: then both are smaller.</summary>
    float FitInLine(float size)
    {
        const float Shrunk = 0.65f;
        var room = arrangedFor.X - 48;
        if (room <= 0 || label!.text.Length == 0) return size;
        var wanted = WidthAt(label, size) + Gap + ownPrice!.padding.left + PriceIcon(size) + ownPrice.gap
            + WidthAt(ownPrice, PriceText(size)) + ownPrice.padding.right
            + (picture.active ? size * IconPart + Gap : 0);
        return wanted <= room ? size : MathF.Floor(size * Math.Max(Shrunk, room / wanted));
    }

    /// <summary>Text and price under each other leave some of the face free above and below.</summary>
    static float FitStacked(float height) => MathF.Floor((height - Skins.ButtonLip - 16) / 2.46f);

    static float WidthAt(Label text, float size) => text.text.Length == 0 ? 0 : text.laidOut.Measure().Width / text.fontSize * size;
    static float PriceText(float size) => Math.Max(26, size * 0.8f);
    static float PriceIcon(float size) => size * 1.05f;

    void Lay(bool inLine)
    {
        var layout = content.Get<LayoutGroup>();
        if (!inLine)
        {
            layout?.DestroyComponent();
            return;
        }
        if (layout is Column == stacked && layout != null) return;
        layout?.DestroyComponent();
        content.Add(stacked
            ? new Column { gap = 2, align = new(0.5f, 0.5f) }
            : new Row { gap = Gap, align = new(0.5f, 0.5f) });
    }

    void DressPrice(float textSize)
    {
        var size = PriceText(textSize);
        var color = ownPrice!.color;
        ownPrice.style = Lettering.Label.Sized(size).In(color == SKColors.Black || color == Palette.Ink ? Palette.White : color);
        ownPrice.iconSize = PriceIcon(textSize);
        ownPrice.Sized(0, textSize * 1.25f);
    }
}
