namespace Game;

/// <summary>Texts, pictures, and the small things that carry a text.</summary>
public static partial class Kit
{
    public static Label Text(LocalText text, TextStyle? style = null, TextAlign align = TextAlign.Left) =>
        new Label("", style ?? Lettering.Body) { align = align, autoSize = true }.Say(text);

    public static Label Heading(LocalText text, TextAlign align = TextAlign.Left) => Line(text, Lettering.Heading, align);
    public static Label Number(LocalText text, TextAlign align = TextAlign.Left) => Line(text, Lettering.Number, align);
    public static Label Caption(LocalText text, TextAlign align = TextAlign.Left) => Line(text, Lettering.Caption, align);

    /// <summary>One line that shrinks when it is too long, as far as it can be read, and then ends with "…".</summary>
    public static Label Line(LocalText text, TextStyle style, TextAlign align = TextAlign.Left) =>
        new Label("", style) { align = align, autoSize = true, wraps = false, ellipsis = true }.Say(text);

    /// <summary>What another player wrote: shown as it is, tags and all.</summary>
    public static Label Literal(string text, TextStyle? style = null) =>
        new(text, style ?? Lettering.Body) { isLiteral = true, autoSize = true };

    /// <summary>On dark or strong colors an icon needs its white rim.</summary>
    public static Image Icon(string name, bool rimmed = false) => Show(rimmed ? Icons.GetRimmed(name) : Icons.Get(name), name);
    public static Image Face(int face, PortraitForm form = PortraitForm.Square) => Show(Portraits.Get(face, form), "Face");
    public static Image Flag(string? country) => Show(Flags.Get(country), "Flag");

    static Image Show(Picture picture, string name) => new(picture) { name = name, preserveAspect = true, takesTouches = false };

    /// <summary>White on ink, as for timers, levels and counts.</summary>
    public static Plate Chip(string? icon = null, LocalText text = default, bool framed = false) =>
        Plate(Skins.Chip(framed), Lettering.Small.In(Palette.White), icon == null ? null : Icons.GetRimmed(icon), 38, text,
            new(icon == null ? 14 : 8, 0, 16, 0)).Sized(0, 50);

    /// <summary>The time that is left, on ink with a clock. It counts down by itself once it knows the end.</summary>
    public static TimerText Timer()
    {
        var timer = new TimerText(Lettering.Small.In(Palette.White)) { name = "Timer", ground = Skins.Chip(),
            icon = Icons.GetRimmed("clock"), iconSize = 38, padding = new(8, 0, 16, 0), autoSize = false };
        return timer.With(new SizeFitter(width: true, height: false)).Sized(0, 50);
    }

    /// <summary>Done: a green check on a white disc. It belongs over a corner.</summary>
    public static Image Check() => new Image(Skins.CheckDisc) { name = "Check", takesTouches = false }.Sized(60, 65);

    /// <summary>A sentence on ink, over a picture: which finger or key does it.</summary>
    public static Plate Hint(LocalText text) =>
        Plate(Skins.Chip(), Lettering.Label.Sized(31).In(Palette.White), null, 0, text, new(22, 0, 22, 0)).Sized(0, 66);

    /// <summary>A white pill, as for skills.</summary>
    public static Plate Tag(string icon, LocalText text = default) =>
        Plate(Skins.Tag, Lettering.Label.Sized(28), Icons.Get(icon), 48, text, new(8, 0, 20, 4)).Sized(0, 62);

    /// <summary>How much there is to do; "!" for one new thing. It belongs over the upper right corner.</summary>
    public static Plate Badge(LocalText text = default)
    {
        var badge = Plate(Skins.Badge(Look.Red), Lettering.Label.Sized(28).In(Palette.White), null, 0, text, new(12, 0, 12, 0));
        badge.minWidth = 50;
        badge.Add(Motion.Hop(badge));
        return badge.At(14, 16, 50, 50, 1, 1);
    }

    /// <summary>The face of a clock. The dial turns its hands.</summary>
    public static Box Clock(ClockDial dial)
    {
        Image hour = Hand(0.25f), minute = Hand(0.35f);
        (dial.handHour, dial.handMinute) = (hour.rectTransform, minute.rectTransform);
        return new Box { name = "Clock" }.With(dial, Icon("clockFace", rimmed: true).Fill(), hour, minute);

        // A hand turns about its lower end, which lies in the middle of the clock.
        static Image Hand(float length)
        {
            var hand = new Image(Skins.Round) { name = "Hand", color = Palette.Ink, takesTouches = false };
            var at = hand.rectTransform;
            (at.anchorMin, at.anchorMax, at.pivot) = (new(0.46f, 0.45f), new(0.54f, 0.45f + length), new(0.5f, 0.1f));
            at.offsetMin = at.offsetMax = default;
            return hand;
        }
    }

    /// <summary>A leaning label over the edge of a card.</summary>
    public static Plate Strip(LocalText text, Look? look = null) =>
        Plate(Skins.Strip(look ?? Look.Red), Lettering.Label.Sized(27).In(Palette.White) with { skewed = true }, null, 0, text,
            new(28, 0, 28, 6)).Sized(0, 56);

    /// <summary>The name of a place over the world.</summary>
    public static Plate PlaceLabel(string icon, LocalText text) =>
        Plate(Skins.PlaceLabel, Lettering.Label.Sized(28), Icons.Get(icon), 50, text, new(6, 0, 22, 6)).Sized(0, 64);

    /// <summary>
    /// The title of a part of a list, from the left edge of the screen: place it 28 before its rows. In a wide window it begins with them.
    /// </summary>
    public static Plate Section(LocalText text, string? icon = null)
    {
        var band = Plate(Skins.SectionBand, Lettering.Heading.Sized(44).In(Palette.White), icon == null ? null : Icons.GetRimmed(icon), 52,
            text, new(30, 0, 70, 6)).Sized(0, 72);
        band.Add(new SectionStart(band));
        return band;
    }

    /// <summary>A sign over the shop or another special place.</summary>
    public static Plate Sign(LocalText text, string icon) =>
        Plate(Skins.SignBand, Lettering.Title.Sized(70).In(Palette.White), Icons.GetRimmed(icon), 78, text, new(60, 0, 60, 0))
            .Sized(0, 116);

    public static Plate Toast(LocalText text, string icon = "checkGreen") =>
        Plate(Skins.Toast, Lettering.Body.Sized(36) with { weight = FontWeight.Bold }, Skins.ToastIcon(icon), 64, text, new(16, 0, 40, 8))
            .Sized(0, 100);

    static Plate Plate(Picture ground, TextStyle style, Picture? icon, float iconSize, LocalText text, Edges padding)
    {
        var plate = new Plate { ground = ground, style = style, icon = icon, iconSize = iconSize, padding = padding };
        plate.Add(new SizeFitter(width: true, height: false));
        return plate.Say(text);
    }
}
