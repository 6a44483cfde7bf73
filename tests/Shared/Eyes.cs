using System.Numerics;
using Engine;
using Game;

/// <summary>What somebody sees on the screen, and where it can be touched.</summary>
static class Eyes
{
    /// <summary>Everything that can be read.</summary>
    public static IEnumerable<string> Texts() =>
        Widgets().OfType<Label>().Select(static label => label.text).Where(static text => text.Length > 0);

    /// <summary>Letters of 24 that something moves just now may look a little smaller.</summary>
    const float Smallest = 23.5f;

    public static IEnumerable<string> TooSmall() =>
        Widgets().OfType<Label>().Where(static label => DrawnSize(label) is > 1 and < Smallest).Select(static label => label.text);

    /// <summary>What is hard to read: texts that are drawn too small, with their size, and those that don't fit.</summary>
    public static IEnumerable<string> Squeezed() => Widgets().OfType<Label>().Where(static label => label.text.Length > 0)
        .Select(static label => (label, size: DrawnSize(label)))
        .Where(static seen => seen.size is > 1 and < Smallest || seen.label.autoSize && seen.label.isOverflowing)
        .Select(static seen => $"{seen.size:0.#}{(seen.label.isOverflowing ? " cut" : "")}: {seen.label.text}").Distinct();

    /// <summary>Texts with letters of fewer pixels than that.</summary>
    public static IEnumerable<string> SmallerThan(float pixels) => Widgets().OfType<Label>()
        .Select(static label => (label.text, size: DrawnSize(label) * Screen.scale))
        .Where(seen => seen.size > 1 && seen.size < pixels).Select(static seen => $"{seen.size:0.#} px: {seen.text}").Distinct();

    /// <summary>Of the smallest letter, in units of the canvas, however its card is scaled.</summary>
    static float DrawnSize(Label label)
    {
        var (place, smallest) = (label.rectTransform.toCanvas, float.MaxValue);
        foreach (ref readonly var letter in label.laidOut.characters)
            if (char.IsLetterOrDigit(letter.letter) && letter.isVisible) smallest = Math.Min(smallest, letter.size);
        return smallest * new Vector2(place.M11, place.M12).Length();
    }

    /// <summary>
    /// The topmost widget with that text or name that isn't hidden; first those that have exactly this. A button without a text is
    /// called like its icon.
    /// </summary>
    public static Widget? Find(string what) => Matches(what).FirstOrDefault();

    public static T? Find<T>() where T : Component => Shown().SelectMany(static root => root.FindAll<T>()).FirstOrDefault(IsVisible);

    /// <summary>Whatever lies over it, or a button that is disabled, keeps it from being tapped.</summary>
    public static bool TryReach(string what, out Vector2 place)
    {
        foreach (var widget in Matches(what))
            if (TryReach(widget, out place)) return true;
        place = default;
        return false;
    }

    public static bool TryReach(Widget widget, out Vector2 place)
    {
        place = PlaceOf(widget);
        if (!IsVisible(widget) || !TakesTouches(widget.sceneObject) || Pointer.IsHeld(place) || place.X < 0 || place.Y < 0
            || place.X > Screen.pixels.X || place.Y > Screen.pixels.Y)
            return false;
        var under = Pointer.Under(place);
        var taker = Pointer.HandlerOf(under, PointerMoment.Click) ?? Pointer.HandlerOf(under, PointerMoment.Down);
        return taker != null && (IsWithin(widget.sceneObject, taker) || IsWithin(taker, widget.sceneObject));
    }

    /// <summary>In pixels of the window.</summary>
    public static Vector2 PlaceOf(Widget widget) => Screen.ToPixels(widget.rectTransform.center);

    static IEnumerable<SceneObject> Shown() => Scenes.active.roots.Concat(Scenes.persistent.roots);

    static IEnumerable<Widget> Widgets() => Shown().SelectMany(static root => root.FindAll<Widget>()).Where(IsVisible);

    static IEnumerable<Widget> Matches(string what)
    {
        var all = Widgets().Reverse().ToList();
        return all.Where(widget => widget is Label label && label.text == what)
            .Concat(all.Where(widget => widget.name == what))
            .Concat(all.Where(widget => widget is Label label && label.text.Contains(what, StringComparison.Ordinal)));
    }

    public static bool IsVisible(Component part)
    {
        if (!part.sceneObject.activeInHierarchy) return false;
        for (var at = part.sceneObject; at != null; at = at.parent)
            if (at.Get<Group>() is { opacity: <= 0.1f }) return false;
        return true;
    }

    /// <summary>A popup can be seen before it can be pressed.</summary>
    static bool TakesTouches(SceneObject thing)
    {
        for (var at = thing; at != null; at = at.parent)
            if (at.Get<Group>() is { enabled: true, takesTouches: false }) return false;
        return true;
    }

    static bool IsWithin(SceneObject inner, SceneObject outer)
    {
        for (var at = inner; at != null; at = at.parent)
            if (at == outer) return true;
        return false;
    }
}
