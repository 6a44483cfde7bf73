/*
 * Puts a short word over a parent widget, where it pops up, rises and fades without further care
 * from the caller. Every overload of Show and ShowUpgraded ends in the Show that takes both a
 * color and a sound: it instantiates the template, sets style, words and place, and schedules the
 * end. The motion is an Animator state that OnCreated triggers, and it runs on real time.
 */
using SkiaSharp;

namespace Game;

/// <summary>A word that rises over a screen and fades: a level gained, "Unlocked!"</summary>
public class FloatingText : Widget
{
    /// <summary>
    /// Life has to stay longer than Shown, or the object would be gone before the word has faded.
    /// </summary>
    const float Life = 3, Shown = 1.8f, Way = 190;
    public static readonly SKColor green = new(191, 255, 160), turquoise = new(125, 254, 255);

    public RectTransform movableParent;
    public Label text;

    [Template("FloatingText")]
    void Build()
    {
        text = new("", Lettering.Display.Sized(70)) { align = TextAlign.Center, wraps = false };
        var group = new Group();
        // As high as the largest figures: what reaches out of it would be cut off while it fades.
        var mover = new Box { name = "Mover" }.At(0, 0, 1000, 460).With(group, text.Fill());
        movableParent = mover.rectTransform;
        this.Fill().With(mover, new Animator(Clock.Real).On("Rise", Shown, t =>
        {
            // The word grows from 0.6 to full size in the first seventh of the rise, about 0.26 of
            // 1.8 seconds, and overshoots a little on the way.
            mover.shift = new(0, Way * Ease.Out(t));
            mover.scale = 0.6f + 0.4f * Ease.OutBack(Math.Min(1, t * 7));
            // Full until t is 0.75, then down to nothing: at 0.9 it is 0.4.
            group.opacity = Math.Min(1, (1 - t) * 4);
        }));
    }

    protected override void OnCreated() => Get<Animator>()!.SetTrigger("Rise");

    /// <param name="position">In the parent, from its pivot.</param>
    public static FloatingText Show(string text, int fontSize, Vector3 position, Transform parent, SoundClip? audioClip = null) =>
        Show(text, green, fontSize, position, parent, audioClip);

    public static FloatingText Show(
        string text, SKColor color, int fontSize, Vector3 position, Transform parent, SoundClip? audioClip = null)
    {
        var made = Address.Instantiate<FloatingText>("FloatingText", parent.sceneObject)!;
        if (audioClip != null) AudioPlayer.PlayOneShotSfx2D(audioClip);
        made.text.style = made.text.style.Sized(fontSize).Outlined() with { color = color };
        made.text.text = text;
        // The place goes to the mover and not to the widget itself, which fills its parent.
        made.movableParent.localPosition = position;
        made.sceneObject.Destroy(Life);
        return made;
    }

    public static FloatingText ShowUpgraded(string text, int fontSize, Vector3 position, Transform parent) =>
        ShowUpgraded(text, green, fontSize, position, parent);

    public static FloatingText ShowUpgraded(string text, SKColor color, int fontSize, Vector3 position, Transform parent) =>
        Show(text, color, fontSize, position, parent, AudioPlayer.library.upgradeBuilding);
}
