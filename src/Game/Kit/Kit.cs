using Localization;
using SkiaSharp;

namespace Game;

/// <summary>
/// Everything that screens are built of, one method for each component. It alone knows colors, sizes and shadows: a screen
/// says what a thing is and where it stands. A text may be a key, then it follows the player's language.
/// </summary>
public static partial class Kit
{
    static Kit() => KitTexts.Register();

    // Texts and pictures

    public static Label Text(LocalText text, TextStyle? style = null, TextAlign align = TextAlign.Left) =>
        new Label("", style ?? Lettering.Body) { align = align, autoSize = true }.Say(text);

    public static Label Heading(LocalText text, TextAlign align = TextAlign.Left) => Line(text, Lettering.Heading, align);
    public static Label Number(LocalText text, TextAlign align = TextAlign.Left) => Line(text, Lettering.Number, align);
    public static Label Caption(LocalText text, TextAlign align = TextAlign.Left) => Line(text, Lettering.Caption, align);

    /// <summary>One line that shrinks when it is too long.</summary>
    public static Label Line(LocalText text, TextStyle style, TextAlign align = TextAlign.Left) =>
        new Label("", style) { align = align, autoSize = true, wraps = false }.Say(text);

    /// <summary>What another player wrote: shown as it is, tags and all.</summary>
    public static Label Literal(string text, TextStyle? style = null) => new(text, style ?? Lettering.Body) { isLiteral = true, autoSize = true };

    /// <summary>On dark or strong colors an icon needs its white rim.</summary>
    public static Image Icon(string name, bool rimmed = false) => Show(rimmed ? Icons.GetRimmed(name) : Icons.Get(name), name);
    public static Image Face(int face, PortraitForm form = PortraitForm.Square) => Show(Portraits.Get(face, form), "Face");
    public static Image Flag(string? country) => Show(Flags.Get(country), "Flag");

    static Image Show(Picture picture, string name) => new(picture) { name = name, preserveAspect = true, takesTouches = false };

    // Buttons

    public static PushButton Button(LocalText text, Action? clicked, Look? look = null, string? icon = null)
    {
        var button = new PushButton(clicked) { look = look ?? Look.Green, icon = icon };
        button.label!.Say(text);
        return button;
    }

    /// <summary>With a price, after the text or below it.</summary>
    public static PushButton Button(LocalText text, Action? clicked, Look? look, string resource, LocalText price, bool stacked = false)
    {
        var button = Button(text, clicked, look);
        button.stacked = stacked;
        button.price.icon = Icons.Get(resource);
        button.price.text = price;
        return button;
    }

    public static PushButton IconButton(string icon, Action? clicked, Look? look = null) => new(clicked) { name = icon, look = look ?? Look.White, icon = icon };

    /// <summary>At the edge of the camp: a large icon with a caption over its lower edge. 132 wide, 154 high.</summary>
    public static PushButton SideButton(string icon, LocalText caption, Action? clicked, Look? look = null)
    {
        var button = IconButton(icon, clicked, look);
        button.iconSize = 88;
        button.Add(Chip(null, caption).At(0, -24, 0, 36, 0.5f, 0));
        return button;
    }

    // Small things with a text

    /// <summary>White on ink, as for timers, levels and counts.</summary>
    public static Plate Chip(string? icon = null, LocalText text = default, bool framed = false) =>
        Plate(Skins.Chip(framed), Lettering.Small.In(Palette.White), icon == null ? null : Icons.GetRimmed(icon), 38, text, new(icon == null ? 14 : 8, 0, 16, 0)).Sized(0, 50);

    /// <summary>A sentence on ink, over a picture: which finger or key does it.</summary>
    public static Plate Hint(LocalText text) => Plate(Skins.Chip(), Lettering.Label.Sized(31).In(Palette.White), null, 0, text, new(22, 0, 22, 0)).Sized(0, 66);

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

        // It turns about its lower end, which lies in the middle of the clock.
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
        Plate(Skins.Strip(look ?? Look.Red), Lettering.Label.Sized(27).In(Palette.White) with { skewed = true }, null, 0, text, new(28, 0, 28, 6)).Sized(0, 56);

    /// <summary>The name of a place over the world.</summary>
    public static Plate PlaceLabel(string icon, LocalText text) =>
        Plate(Skins.PlaceLabel, Lettering.Label.Sized(28), Icons.Get(icon), 50, text, new(6, 0, 22, 6)).Sized(0, 64);

    /// <summary>The title of a part of a list, from the left edge of the screen.</summary>
    public static Plate Section(LocalText text, string? icon = null) =>
        Plate(Skins.SectionBand, Lettering.Heading.Sized(44).In(Palette.White), icon == null ? null : Icons.GetRimmed(icon), 52, text, new(30, 0, 70, 6)).Sized(0, 72);

    /// <summary>A sign over the shop or another special place.</summary>
    public static Plate Sign(LocalText text, string icon) =>
        Plate(Skins.SignBand, Lettering.Title.Sized(70).In(Palette.White), Icons.GetRimmed(icon), 78, text, new(60, 0, 60, 0)).Sized(0, 116);

    public static Plate Toast(LocalText text, string icon = "checkGreen") =>
        Plate(Skins.Toast, Lettering.Body.Sized(36) with { weight = FontWeight.Bold }, Skins.ToastIcon(icon), 64, text, new(16, 0, 40, 8)).Sized(0, 100);

    static Plate Plate(Picture ground, TextStyle style, Picture? icon, float iconSize, LocalText text, Edges padding)
    {
        var plate = new Plate { ground = ground, style = style, icon = icon, iconSize = iconSize, padding = padding };
        plate.Add(new SizeFitter(width: true, height: false));
        return plate.Say(text);
    }

    // Surfaces

    public static Backdrop Backdrop(Hue hue) => new Backdrop(Skins.Backdrop(hue)) { name = "Backdrop" }.Fill();
    public static Backdrop Sunburst(RarityLook rarity) => new Backdrop(Skins.Sunburst(Hue.Of(rarity))) { name = "Backdrop" }.Fill();

    /// <summary>A picture repeated across the screen: "awning".</summary>
    public static Tiles Tiled(string name) => new(name == "awning" ? Skins.Awning : Icons.Get(name));

    public static Image Bunting() => new Image(Skins.Bunting) { name = "Bunting", takesTouches = false };

    /// <summary>The upper line of a full screen. It places itself.</summary>
    public static TitleRow TitleRow(LocalText title, string? icon = null, Action? back = null, Component? right = null)
    {
        var row = new TitleRow("", icon, back, right);
        row.band.Say(title);
        return row;
    }

    public static Panel Panel(LocalText title = default)
    {
        var panel = new Panel(title);
        panel.titleText.Say(title);
        return panel;
    }

    /// <summary>The window of a dialog, 940 wide and in the middle.</summary>
    public static DialogWindow Window(LocalText title, Action? close = null, Look? look = null, float height = 536)
    {
        var window = new DialogWindow("", look ?? Look.Blue);
        window.headerText.Say(title);
        if (close != null) window.closeButton.clicked += close;
        window.closeButton.active = close != null;
        return window.At(0, 0, 940, height);
    }

    /// <summary>Lies over the screen behind a popup and takes its touches.</summary>
    public static SoftBackground Dim() => new SoftBackground(Palette.Dim) { name = "Dim" }.Fill(-2000, 0, -2000, 0);

    public static Image Inset() => new(Skins.Inset) { name = "Inset" };
    public static Image Card(bool onColor = false) => new(onColor ? Skins.BlueCard : Skins.WhiteCard) { name = "Card" };

    // Lists

    /// <summary>Scrolls up and down; lines go into the container.</summary>
    public static SmoothScrollToItem List(out RectTransform container, float gap = 10, float side = 28)
    {
        var view = Scroll(out container, vertical: true);
        container.sceneObject.Attach(new Column { gap = gap, stretch = true, padding = new(side, 12, side, 24) });
        container.sceneObject.Attach(new SizeFitter());
        return view;
    }

    /// <summary>Scrolls sideways.</summary>
    public static SmoothScrollToItem HorizontalList(out RectTransform container, float gap = 18, float side = 28)
    {
        var view = Scroll(out container, vertical: false);
        container.sceneObject.Attach(new Row { gap = gap, padding = new(side, 0, side, 0) });
        container.sceneObject.Attach(new SizeFitter(width: true, height: false));
        return view;
    }

    /// <summary>Cells of equal size in rows, scrolling up and down.</summary>
    public static SmoothScrollToItem Grid(out RectTransform container, float width, float height, float gap = 18, float side = 28)
    {
        var view = Scroll(out container, vertical: true);
        container.sceneObject.Attach(new Grid { cell = new(width, height), gap = new(gap), padding = new(side, 12, side, 24), align = new(0.5f, 1) });
        container.sceneObject.Attach(new SizeFitter());
        return view;
    }

    static SmoothScrollToItem Scroll(out RectTransform container, bool vertical)
    {
        var view = new ScrollView { vertical = vertical, horizontal = !vertical };
        container = view.content;
        if (!vertical) (container.anchorMin, container.anchorMax, container.pivot) = (new(0, 0), new(0, 1), new(0, 0.5f));
        var scroller = new SmoothScrollToItem();
        view.Add(scroller);
        return scroller;
    }

    public static ListRow Row(string icon, LocalText title, LocalText caption = default, LocalText value = default)
    {
        var row = new ListRow();
        row.Show(icon, title, caption, value);
        return row;
    }

    /// <summary>A line, a card or a tile that can be pressed.</summary>
    public static Button Pressable(Graphic face, Action clicked)
    {
        var size = face.rectTransform.sizeDelta;
        var button = new Button(clicked) { name = face.name, targetGraphic = face, pose = t => face.scale = 1 - 0.02f * t };
        return button.With(face.Fill()).Sized(size.X, size.Y);
    }

    /// <summary>A place in the team without a rider. A locked one shows its price on the lower edge.</summary>
    public static Button RiderSlot(Action? clicked, LocalText text = default, PushButton? unlock = null)
    {
        var slot = new Button(clicked) { targetGraphic = new Image(Skins.CyclistSlot(unlock == null ? SlotState.Free : SlotState.Locked)) };
        slot.label = Line(text, Lettering.Label.Outlined(), TextAlign.Center);
        return slot.With(slot.targetGraphic.Fill(), unlock == null ? slot.label.Fill(top: 130) : unlock.Bottom(-20, 80, left: 6, right: 6));
    }

    // Amounts

    public static ResourcePill Resource(string resource, Action? buy = null) => new(resource, buy);
    public static Bar Bar(Look? look = null, bool framed = false) => new(look ?? Look.Green, framed);
    public static Pips Pips(int count, SKColor? color = null) => new(count, color ?? Palette.Orange);
    public static RewardTile Reward(string resource, LocalText amount) => new(resource, amount);

    // Controls

    public static Switch Switch(Action<bool>? changed = null) => new(changed);

    public static Toggle Checkbox(Action<bool>? changed = null)
    {
        var (off, on) = (new Image(Skins.Checkbox(false)), new Image(Skins.Checkbox(true)) { takesTouches = false });
        var box = new Toggle { mark = on };
        if (changed != null) box.changed += changed;
        return box.With(off.Fill(), on.Fill()).Sized(72, 72);
    }

    /// <summary>From 0 to 1 unless it gets another range. Give it a height of 73.</summary>
    public static Slider Slider(Action<float>? changed = null)
    {
        var (filled, knob) = (new Image(Skins.BarFill(Look.Blue)), new Image(Skins.Knob));
        var slider = new Slider { fill = filled, handle = knob };
        if (changed != null) slider.changed += changed;
        filled.Fill();
        knob.At(0, 0, 66, 73);
        return slider.With(new Image(Skins.SliderTrack).Fill(0, 23, 0, 24), new Box().Fill(0, 23, 33, 24).With(filled), new Box().Fill(33, 0, 33, 0).With(knob));
    }

    public static TextField Field(LocalText hint = default, string? icon = null, Action<string>? submitted = null)
    {
        var field = new TextField(hint, icon);
        if (submitted != null) field.submitted += submitted;
        return field;
    }

    /// <summary>One of several options, such as a country with its flag. 92 high.</summary>
    public static DropDown Choice(Action<int>? changed = null)
    {
        var list = new DropDown
        {
            captionText = Line(default, Lettering.RowTitle), captionImage = Show(Picture.Nothing, "Picture"), itemHeight = 84,
            makeItem = static (option, chosen) => new Image(chosen ? Skins.Row(own: true) : Skins.Row()).With(
                option.sprite == null ? null : Show(option.sprite, "Picture").At(20, 3, 66, 44, 0),
                Line(option.text, Lettering.RowTitle).Fill(left: option.sprite == null ? 26 : 104, right: 20, bottom: 7)),
            makeList = static scroll => new Image(Skins.Panel).With(scroll.Fill(16, 16, 16, 26)),
        };
        if (changed != null) list.changed += changed;
        return list.With(new Image(Skins.Input(InputState.Idle)).Fill(), list.captionImage.At(26, 0, 66, 44, 0),
            list.captionText.Fill(left: 108, right: 80), Icon("down").At(-24, 0, 44, 44, 1)).Sized(0, 92);
    }

    /// <summary>Buttons over a line, and a panel for each. The component opens and tells of them.</summary>
    public static Tabs Tabs(params ReadOnlySpan<(LocalText text, Widget panel)> pages)
    {
        var (buttons, panels) = (new Box { name = "Buttons" }, new Box { name = "Panels" });
        buttons.Add(new Row { gap = 10, stretch = true, expand = true });
        foreach (var (text, panel) in pages)
        {
            var button = new TabButton();
            button.label!.Say(text);
            buttons.Add(button.Flexible());
            panels.Add(panel.Fill());
        }
        var tabs = new Tabs
        {
            tabButtonsGroup = buttons.rectTransform, tabsContainer = panels.rectTransform, dress = static (button, open) => ((TabButton)button).lit = open,
        };
        new Box { name = "Tabs" }.With(tabs, buttons.Top(0, 86), new Image(Skins.TabLine).Top(86, 12), panels.Fill(top: 98));
        return tabs;
    }

    // Moments

    /// <summary>Turns once a second while something is being fetched.</summary>
    public static Widget Spinner() => Turning(Icon("wheel"), 1);

    /// <summary>In place of an empty list: one picture, one line, one way on.</summary>
    public static Box Empty(string icon, LocalText text, PushButton? button = null) => new Box { name = "Empty" }.With(
        Icon(icon).At(0, 150, 220, 220), Text(text, Lettering.Body, TextAlign.Center).At(0, -20, 800, 110), button?.At(0, -150, 460, 132));

    /// <summary>The light behind a reward; it turns slowly.</summary>
    public static Widget Glow() => Turning(new Image(Skins.RewardGlow) { name = "Glow", takesTouches = false }, 40);

    /// <summary>Around its middle, wherever the box around it is held.</summary>
    static Box Turning(Image picture, float secondsARound) =>
        new Box { name = picture.name }.With(picture.Fill().With(Motion.Turn(picture, secondsARound)));

    /// <summary>Refusal left and narrower, agreement right and wider.</summary>
    public static Box Choices(PushButton refuse, PushButton agree) => new Box { name = "Buttons" }.With(
        new Row { gap = 24, stretch = true }, refuse.Flexible(2), agree.Flexible(3));
}
