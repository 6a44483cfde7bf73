/*
 * Finds objects and components in the tree of the scene: downwards by name, upwards through the
 * parents, among direct children, or across whole scenes. A search without a result gives null or
 * an empty list, so callers must check. The methods differ in whether they see inactive objects,
 * which matters when replacing one with another.
 */
using System.Text.RegularExpressions;

namespace Game;

public static partial class EngineExtensions
{
    /// <summary>The first active object from here down whose name matches.</summary>
    public static Transform? FindInChildrenByNameRegex(this Transform transform, string pattern)
    {
        // The pattern may match anywhere in the name, in any case: "bar" also finds "ToolBar".
        // Anchor it with ^ and $ for a whole name.
        if (Find(transform.sceneObject, new Regex(pattern, RegexOptions.IgnoreCase)) is { } found) return found.transform;
        Log.Warning($"Pattern {pattern} does not match any of {transform.sceneObject.name}'s children.");
        return null;

        static SceneObject? Find(SceneObject at, Regex name)
        {
            // The object itself is tested before its children, and each branch is searched to its
            // end before the next. The starting object counts even when inactive; an inactive
            // child is skipped with all that lies below it.
            if (name.IsMatch(at.name)) return at;
            foreach (var child in at.children)
                if (child.active && Find(child, name) is { } below) return below;
            return null;
        }
    }

    public static T? FindComponentInScene<T>(bool includeInactive = false) where T : class => Scenes.active.Find<T>(includeInactive);
    public static List<T> FindComponentsInScene<T>(bool includeInactive = false) where T : class =>
        Scenes.active.FindAll<T>(includeInactive);

    /// <summary>Also among what outlives the scenes, and also what is switched off.</summary>
    public static T? FindObjectOfTypeAll<T>() where T : class => Scenes.Find<T>(inactive: true);
    /// <summary>
    /// Those of the active scene come first, then the persistent ones.
    /// </summary>
    public static List<T> FindObjectsOfTypeAll<T>() where T : class =>
        [.. Scenes.active.FindAll<T>(inactive: true), .. Scenes.persistent.FindAll<T>(inactive: true)];

    public static T? GetComponentInParent<T>(this Transform transform, bool includeInactive = false) where T : class
    {
        // Starts at the object itself, so its own component wins over any parent's.
        for (var at = transform.sceneObject; at != null; at = at.parent)
            if ((includeInactive || at.activeInHierarchy) && at.Get<T>() is { } found) return found;
        return null;
    }

    public static T? GetComponentInTopParent<T>(this Transform transform) where T : class
    {
        T? found = null;
        // Climbs to the root without stopping, so the highest hit replaces lower ones; a level
        // without the component keeps the last hit. Inactive objects count too.
        for (var at = transform.sceneObject; at != null; at = at.parent) found = at.Get<T>() ?? found;
        return found;
    }

    public static List<T> GetComponentsInImmediateChildren<T>(this Transform transform, bool includeInactive = false) where T : class
    {
        List<T> found = [];
        // Takes at most one component from each child and doesn't look at the object itself or at
        // grandchildren.
        foreach (var child in transform.sceneObject.children)
            if ((includeInactive || child.activeInHierarchy) && child.Get<T>() is { } component) found.Add(component);
        return found;
    }
}
