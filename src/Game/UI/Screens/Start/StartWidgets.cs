namespace Game;

/// <summary>What the screens of the start have in common.</summary>
static class StartWidgets
{
    /// <summary>How far the host and the panels stand from the middle of a wide window.</summary>
    public const float Aside = 640;

    public static Backdrop Valley() => new Backdrop(SplashArt.Valley) { name = "Valley" }.Fill();

    /// <summary>The rider who receives the player, over a panel that asks him something.</summary>
    public static Image Host() => new(Winners.Get("JerseyYellow")) { name = "Host", preserveAspect = true, takesTouches = false };

    /// <summary>Places the host and the panels. In a wide window he stands large on the left, and they beside him.</summary>
    /// <param name="y">Where the host's middle is in a tall window, in which he has this width.</param>
    public static void Lay(bool isWide, Widget host, float y, float width, params Widget[] panels)
    {
        const float WideWidth = 1440, Grown = 1.3f;
        if (isWide) host.At(-Aside, -30, WideWidth, WideWidth * Winners.Height / Winners.Width, 0.5f, 0);
        else host.At(0, y, width, width * Winners.Height / Winners.Width);
        foreach (var panel in panels)
        {
            panel.rectTransform.anchoredPosition = new(isWide ? Aside + 40 : 0, isWide ? -20 : 0);
            panel.scale = isWide ? Grown : 1;
        }
    }

    /// <summary>A small text on the picture that can be selected, for support.</summary>
    public static InputField Selectable(TextAlign align) =>
        new(Lettering.Small.In(Palette.White)) { readOnly = true, label = { align = align } };

    /// <summary>
    /// The two corners at the lower edge of the window, whatever shape it gets: version and player. In a wide one they are larger, and
    /// readable on any picture.
    /// </summary>
    public static (InputField version, Widget userId, InputField userIdText) Corners(Widget screen)
    {
        const float Larger = 1.4f;
        var (version, id) = (Selectable(TextAlign.Left), Selectable(TextAlign.Right));
        var holder = new Box { name = "Player", active = false }.With(id.Fill());
        var corners = new Box { name = "Corners" }.Fill();
        var area = new SafeArea { safeAreaTransform = corners.rectTransform };
        area.onResolutionChange += Place;
        Place();
        screen.Add(corners.With(version, holder), area);
        return (version, holder, id);

        void Place()
        {
            var isWide = area.applyLeft = area.applyRight = Spread.isWindowWide;
            area.ApplySafeArea();
            version.At(36, 6, 420, 40, 0, 0).scale = isWide ? Larger : 1;
            holder.At(isWide ? -36 : 0, 6, 640, 40, 1, 0).scale = isWide ? Larger : 1;
            version.label.style = id.label.style = isWide ? Lettering.Small.Outlined() : Lettering.Small.In(Palette.White);
        }
    }
}
