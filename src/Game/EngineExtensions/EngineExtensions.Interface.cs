using SkiaSharp;
using Group = Engine.Group;

namespace Game;

public static partial class EngineExtensions
{
    /// <summary>Fits the font size once the frame has been laid out.</summary>
    public static Routine? SetBestSizeAtEndOfFrame(this Label text, bool reduceOnly = false)
    {
        if (text.sceneObject.activeInHierarchy) return text.Run(DoSetBestSize(text, reduceOnly));
        Log.Warning($"Text is not active in hierarchy. Best size set failed! {text}");
        return null;
    }

    static IEnumerator<Wait?> DoSetBestSize(Label text, bool reduceOnly)
    {
        yield return Wait.EndOfFrame;
        text.SetBestSize(reduceOnly);
    }

    public static IEnumerator<Wait?> DoFade(this Group group, float startAlpha, float endAlpha, float duration, float delay = 0) =>
        Change(t => group.opacity = startAlpha + t * (endAlpha - startAlpha), duration, delay);

    public static IEnumerator<Wait?> DoLerpColor(Action<SKColor> set, SKColor startColor, SKColor endColor, float duration,
        float delay = 0) =>
        Change(t => set(Colors.Mix(startColor, endColor, t)), duration, delay);

    static IEnumerator<Wait?> Change(Action<float> set, float duration, float delay)
    {
        set(0);
        yield return Wait.Seconds(delay);
        for (var time = 0f; duration > 0 && time < 1;)
        {
            time += Time.deltaTime / duration;
            set(Math.Clamp(time, 0, 1));
            yield return null;
        }
        set(1);
    }

    public static IEnumerator<Wait?> SetActive(this SceneObject sceneObject, bool active, float delay)
    {
        yield return Wait.Seconds(delay);
        sceneObject.active = active;
    }

    public static Wait AsCoroutine(this Task task) => Wait.For(task);

    public static SKColor SetAlpha(this SKColor color, float alpha) => color.WithOpacity(alpha);
    public static SKColor SetRgb(this SKColor color, byte r, byte g, byte b) => new(r, g, b, color.Alpha);

    // Rectangles

    /// <summary>Changes the pivot while the rectangle stays where it is, and returns by how much its place moved.</summary>
    public static Vector2 SetPivot(this RectTransform transform, Vector2 pivot)
    {
        var before = transform.localPosition;
        transform.MovePivot(pivot);
        var shift = before - transform.localPosition;
        return new(shift.X, shift.Y);
    }

    /// <summary>The middle in canvas units of the scene or, for a thing of the 3D world, its position.</summary>
    public static Vector3 GetWorldCenter(this Transform transform) =>
        transform is RectTransform rect ? new(rect.center, 0) : transform.position;

    /// <summary>The middle in its own coordinates or, for a thing of the 3D world, its local position.</summary>
    public static Vector3 GetCenter(this Transform transform)
    {
        if (transform is not RectTransform rect) return transform.localPosition;
        var (min, size) = rect.rect;
        return new(min + size / 2, 0);
    }

    /// <summary>From its lower left corner, in canvas units of the scene.</summary>
    public static SKRect GetWorldRect(this RectTransform transform)
    {
        var (from, _, to, _) = transform.corners;
        return new(from.X, from.Y, to.X, to.Y);
    }

    public static SKRect RectUnion(this SKRect a, SKRect b) => SKRect.Union(a, b);

    public static Canvas? GetRootCanvas(this RectTransform transform) => transform.sceneObject.FindAbove<Canvas>()?.root;

    /// <summary>Where a thing of a 3D world is seen, as an anchored position from the middle of the canvas.</summary>
    public static Vector2 WorldObjectToCanvasAnchored(this SceneObject sceneObject, World world)
    {
        var seen = world.ToScreen(sceneObject.transform.position);
        return Screen.FromPixels(new(seen.X, seen.Y));
    }

    // Pointer

    public static bool IsPointerOverUI() => Pointer.isOverInterface;

    public static bool PointerOverGameObject(out SceneObject? under) => (under = Pointer.over) != null;
}
