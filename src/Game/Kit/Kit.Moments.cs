namespace Game;

/// <summary>What moves, waits or is celebrated.</summary>
public static partial class Kit
{
    /// <summary>Turns once a second while something is being fetched.</summary>
    public static Widget Spinner() => Turning(Icon("wheel"), 1);

    /// <summary>In place of an empty list: one picture, one line, one way on.</summary>
    public static EmptyNote Empty(string icon, LocalText text, PushButton? button = null) => new EmptyNote { name = "Empty" }.With(
        Card(onColor: true).At(0, 0, 820, button == null ? 450 : 600).With(Poster(icon).Top(26, 230, 26, 26),
            Text(text, Lettering.Body, TextAlign.Center).Top(272, 140, 40, 40), button?.Bottom(44, 132, 180, 180)));

    /// <summary>The one picture of a window, at its upper edge. What comes below it begins at 250.</summary>
    public static Poster Poster(string icon, Look? look = null) => Poster(Icon(icon, rimmed: true), look);
    public static Poster Poster(Widget picture, Look? look = null) => new Poster(picture, look ?? Look.Blue).Top(0, 230);

    /// <summary>
    /// A larger one, in soft light instead of on a ground. Both are so large, and their middles lie so far above that of the poster.
    /// </summary>
    public static Poster LitPoster(Widget picture, float size, float y, float light, float lightY, Look? look = null) =>
        new(picture, size, y, look ?? Look.Blue, Glow().At(0, lightY, light, light));

    /// <summary>The one button below what was won.</summary>
    public static PushButton MomentButton(LocalText text, Action clicked)
    {
        var button = Button(text, clicked);
        button.shines = true;
        return button.Bottom(120, 156, 150, 150);
    }

    /// <summary>The light behind a reward; it turns slowly.</summary>
    public static Widget Glow() => Turning(new Image(Skins.RewardGlow) { name = "Glow", takesTouches = false }, 40);

    /// <summary>Light runs over a precious thing every few seconds, and only over the thing itself.</summary>
    public static Image Gleaming(Image picture, float every = 4)
    {
        picture.material = gleam;
        var light = new AnimateImageMaterial { property1 = "way" };
        return picture.With(light, Motion.Every(every, 0.8f, t => light.value1 = t));
    }

    /// <summary>A slanting band of light, and a narrow one behind it.</summary>
    static ImageMaterial gleam => field ??= new("""
        uniform float2 size;
        uniform float way;

        half4 main(float2 at) {
            float place = (at.x / size.x + (1 - at.y / size.y) * 0.35) / 1.35;
            float from = place - (way * 1.6 - 0.3);
            float light = smoothstep(0.09, 0.06, abs(from)) + smoothstep(0.035, 0.015, abs(from + 0.15));
            return half4(0.65 * light);
        }
        """);

    /// <summary>
    /// A chest that bursts open over the dimmed screen, with all its light; the goods belong below it, from 1060 down, and last the button.
    /// </summary>
    public static Box OpenedChest(ChestKind kind) => new Box { name = "Chest" }.Fill().With(
        new Image(Skins.Evening) { takesTouches = false }.FillWindow(), Glow().At(0, -630, 2000, 2000, 0.5f, 1).Centered(),
        Glow().At(0, -630, 1100, 1100, 0.5f, 1).Centered(),
        new Image(Skins.OpenedChest(kind)) { name = "Picture", takesTouches = false }.At(0, -250, 760, 760, 0.5f, 1));

    /// <summary>Moves the widget up: its middle lies where its upper edge was.</summary>
    static T Centered<T>(this T widget) where T : Widget
    {
        widget.rectTransform.pivot = new(0.5f, 0.5f);
        return widget;
    }

    /// <summary>Around its middle, wherever the box around it is held.</summary>
    internal static Box Turning(Image picture, float secondsARound) =>
        new Box { name = picture.name }.With(picture.Fill().With(Motion.Turn(picture, secondsARound)));

    /// <summary>Refusal left and narrower, agreement right and wider.</summary>
    public static Box Choices(PushButton refuse, PushButton agree) => new Box { name = "Buttons" }.With(
        new Row { gap = 24, stretch = true }, refuse.Flexible(2), agree.Flexible(3));
}
