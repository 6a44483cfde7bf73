namespace Game;

/// <summary>
/// What a list is filled with, and what stands above it. Rows are 80 high in a table, 107 for people, 130 with a button, 240 with a scene.
/// </summary>
public static partial class Kit
{
    /// <summary>
    /// Picture, name over one line, and at the right what one can do. Then say how it stands: ShowReady, ShowNext, ShowRunning, ShowOpen,
    /// ShowLocked, ShowUnpaid or ShowDone.
    /// </summary>
    public static StateCard StateCard(string icon, LocalText title, LocalText caption = default) => new(icon, title, caption);

    /// <summary>The same states on a large card with a road, on which the vehicle drives as the time passes.</summary>
    public static SceneCard SceneCard(string vehicle, LocalText title, string resource, string amount, params string[] things) =>
        new(vehicle, title, resource, amount, things);

    /// <summary>"How far am I" in one bar. It places itself under the title; its timer is hidden at first.</summary>
    public static Summary Summary(string icon, LocalText title) => new(icon, title);

    /// <summary>"How far am I" in up to three numbers. It places itself under the title.</summary>
    public static Summary Summary(params ReadOnlySpan<(LocalText value, LocalText name)> facts) => new(facts);

    /// <summary>
    /// The tilted ink band with the one number that counts for all of a screen. Place it over the full width, 150 to 176 high.
    /// </summary>
    public static NumberBand NumberBand(string icon, string number, LocalText caption = default, Component? right = null) =>
        new(icon, number, caption, right);

    /// <summary>An amount with its name, sunk into a card, 84 high.</summary>
    public static Image Counter(string icon, LocalText name, out Label number) => Inset().Sized(0, 84).With(
        Icon(icon).At(12, 0, 66, 66, 0), (number = Line(default, Lettering.Number.Sized(38))).Top(6, 42, 90, 10),
        Line(name, Lettering.Caption.Sized(25)).Top(46, 32, 90, 10));

    /// <summary>At the right of a screen's title: up to three icon buttons.</summary>
    public static Box TitleButtons(params ReadOnlySpan<PushButton> buttons)
    {
        var row = new Box { name = "Buttons" }.Sized(buttons.Length * 120 - 14, 108).With(new Row { gap = 14 });
        foreach (var button in buttons) row.Add(button.Sized(106, 108));
        return row;
    }
}
