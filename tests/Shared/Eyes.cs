using System.Numerics;
using Engine;
using Game;

/// <summary>What somebody sees on the screen, and where it can be touched.</summary>
static class Eyes
{
    /// <summary>Everything that can be read.</summary>
    public static IEnumerable<string> Texts() => Widgets().OfType<Label>().Select(static label => label.text).Where(static text => text.Length > 0);

    /// <summary>What is hard to read: texts that had to shrink a lot, with their size, and those that still don't fit.</summary>
    public static IEnumerable<string> Squeezed() => Widgets().OfType<Label>().Where(static label => label.text.Length > 0 && label.autoSize && (label.laidOut.fontSize < 22 || label.isOverflowing))
        .Select(static label => $"{label.laidOut.fontSize:0}{(label.isOverflowing ? " cut" : "")}: {label.text}").Distinct();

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
        if (!IsVisible(widget) || !TakesTouches(widget.sceneObject) || Pointer.IsHeld(place) || place.X < 0 || place.Y < 0 || place.X > Screen.pixels.X || place.Y > Screen.pixels.Y) return false;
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
