namespace Game;

/// <summary>One picture, some words, and a way on, if there is one: where the game can't go further by itself.</summary>
static class NoticeWindow
{
    const float Height = 800;

    public static Widget Make(string icon, LocalText title, Label text, Widget? buttons = null, Look? look = null)
    {
        var window = Kit.Window(title, look: look, height: Height);
        window.body.Add(Kit.Poster(icon, look), text.Top(246, 170), buttons is PushButton ? buttons.Alone() : buttons?.Bottom(0, 140));
        return window.At(0, 0, 940, Height - (buttons == null ? 160 : 0));
    }

    /// <summary>The only things in a scene that has nothing else.</summary>
    public static SceneObject[] Scene(Widget content)
    {
        content.Fill().Add(new Canvas(Layer.Screens));
        return [content.sceneObject];
    }
}
