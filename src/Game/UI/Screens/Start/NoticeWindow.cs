namespace Game;

/// <summary>One picture, some words, and a way on, if there is one: where the game can't go further by itself.</summary>
static class NoticeWindow
{
    const float Height = 800, PosterRoom = 220;

    /// <summary>Makes a notice. In a wide window its picture stands large on the left of it, or whoever brings it.</summary>
    /// <param name="host">Only for good news.</param>
    /// <param name="below">Hangs on the window's lower edge.</param>
    public static Widget Make(string icon, LocalText title, Label text, Widget? buttons = null, Look? look = null, Widget? host = null,
        params Widget[] below)
    {
        var height = Height - (buttons == null ? 160 : 0);
        var window = Kit.Window(title, look: look, height: Height);
        var poster = Kit.Poster(icon, look);
        window.body.Add(poster, text, buttons is PushButton ? buttons.Alone() : buttons?.Bottom(0, 140));
        foreach (var widget in below) window.Add(widget);
        var figure = host ?? new Box { name = "Figure" }.With(new Image(SplashArt.Rays) { takesTouches = false }.At(0, 0, 1900, 1900),
            Kit.Icon(icon, rimmed: true).At(0, 0, 920, 920));
        return new Spread(Arrange).With(figure, window);

        void Arrange(bool isWide)
        {
            var isShownBeside = isWide && host == null;
            (figure.active, poster.active) = (isWide, !isShownBeside);
            text.Top(isShownBeside ? 246 - PosterRoom : 246, 170);
            window.At(0, 0, 940, isShownBeside ? height - PosterRoom : height);
            StartWidgets.Lay(isWide, figure, 0, 0, window);
            if (isShownBeside) figure.At(-StartWidgets.Aside, 0, 920, 920);
        }
    }

    /// <summary>The only things in a scene that has nothing else.</summary>
    public static SceneObject[] Scene(Widget content)
    {
        content.Fill().Add(new Canvas(Layer.Screens));
        return [content.sceneObject];
    }
}
