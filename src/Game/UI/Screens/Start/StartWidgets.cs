namespace Game;

/// <summary>What the screens of the start have in common.</summary>
static class StartWidgets
{
    public static Backdrop Valley() => new Backdrop(SplashArt.Valley) { name = "Valley" }.Fill();

    /// <summary>A small text on the picture that can be selected, for support.</summary>
    public static InputField Selectable(TextAlign align) =>
        new(Lettering.Small.In(Palette.White)) { readOnly = true, label = { align = align } };

    /// <summary>The two corners at the lower edge: version and player.</summary>
    public static (InputField version, Widget userId, InputField userIdText) Corners(Widget screen)
    {
        var (version, id) = (Selectable(TextAlign.Left), Selectable(TextAlign.Right));
        version.scale = id.scale = Spread.isWindowWide ? Spread.Larger : 1;
        var holder = new Box { name = "Player", active = false }.With(id.Fill());
        screen.Add(version.At(36, 6, 420, 40, 0, 0), holder.At(0, 6, 640, 40, 1, 0));
        return (version, holder, id);
    }
}
