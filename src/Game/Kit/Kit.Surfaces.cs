namespace Game;

/// <summary>What lies behind the contents of a screen.</summary>
public static partial class Kit
{
    public static Backdrop Backdrop(Hue hue) => new Backdrop(Skins.Backdrop(hue, hasLand: true)) { name = "Backdrop" }.Fill();
    public static Backdrop Sunburst(RarityLook rarity) => new Backdrop(Skins.Sunburst(Hue.Of(rarity))) { name = "Backdrop" }.Fill();

    /// <summary>Water, for the world map.</summary>
    public static Backdrop Sea() => new Backdrop(Skins.Sea) { name = "Backdrop" }.Fill();

    /// <summary>A picture repeated across the screen: "awning".</summary>
    public static Tiles Tiled(string name) => new(name == "awning" ? Skins.Awning : Icons.Get(name));

    /// <summary>The upper line of a full screen. It places itself.</summary>
    public static TitleRow TitleRow(LocalText title, string? icon = null, Action? back = null, Component? right = null)
    {
        var row = new TitleRow("", icon, back, right);
        row.band.Say(title);
        return row;
    }

    /// <summary>In place of a title, for an area that has a name of its own, such as a club. It places itself.</summary>
    public static Banner Banner(Widget emblem, Look? look = null) => new(emblem, look ?? Look.Blue);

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
        window.At(0, 0, 0, 0).height = height;
        return window;
    }

    /// <summary>The only button of a window, in the middle of its lower edge.</summary>
    public static T Alone<T>(this T button) where T : Widget => button.Bottom(0, 140, -AloneWidth / 2, -AloneWidth / 2).Across(0.5f, 0.5f);
    public const float AloneWidth = 592;

    /// <summary>Lies over the screen behind a popup and takes its touches.</summary>
    public static SoftBackground Dim() => new SoftBackground(Palette.Dim) { name = "Dim" }.FillWindow();

    public static Image Inset() => new(Skins.Inset) { name = "Inset" };
    public static Image Card(bool onColor = false) => new(onColor ? Skins.BlueCard : Skins.WhiteCard) { name = "Card" };
}
