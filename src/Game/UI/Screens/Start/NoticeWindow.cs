namespace Game;

/// <summary>One picture, some words, and a way on, if there is one: where the game can't go further by itself.</summary>
static class NoticeWindow
{
    const float Height = 800;

    /// <summary>Makes a notice. In a wide window the game's name stands over it.</summary>
    /// <param name="below">Hangs on the window's lower edge.</param>
    public static Widget Make(string icon, LocalText title, Label text, Widget? buttons = null, Look? look = null, params Widget[] below)
    {
        var height = Height - (buttons == null ? 160 : 0);
        var window = Kit.Window(title, look: look, height: Height);
        window.body.Add(Kit.Poster(icon, look), text.Top(246, 170), buttons is PushButton ? buttons.Alone() : buttons?.Bottom(0, 140));
        foreach (var widget in below) window.Add(widget);
        var logo = SplashPicture.Logo();
        return new Spread(Arrange).With(logo, window);

        void Arrange(bool isWide)
        {
            logo.active = isWide;
            logo.At(0, -180, 1080, 330, 0.5f, 1);
            window.At(0, isWide ? -180 : 0, 940, height).scale = isWide ? 1.1f : 1;
        }
    }

    /// <summary>The only things in a scene that has nothing else.</summary>
    public static SceneObject[] Scene(Widget content)
    {
        content.Fill().Add(new Canvas(Layer.Screens));
        return [content.sceneObject];
    }
}
