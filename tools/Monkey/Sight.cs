/*
 * Reads from the live scenes what a player could press, which popups are open and where he is,
 * without changing anything. The monkey notes its steps by Where, and the script takes its names
 * and popups from here.
 */
using System.Numerics;

namespace Journeys;

/// <summary>What there is to be touched.</summary>
static class Sight
{
    /// <summary>Whatever takes a press just now.</summary>
    public static List<(Widget what, Vector2 place, bool drags)> Reachable()
    {
        List<(Widget, Vector2, bool)> found = [];
        HashSet<SceneObject> seen = [];
        foreach (var part in Scenes.active.roots.Concat(Scenes.persistent.roots).SelectMany(static root => root.FindAll<Component>()))
        {
            if (part is not IPointerHandler handler || part is ScrollView || !part.isActiveAndEnabled
                || part.sceneObject.Get<Widget>() is not { } widget)
                continue;
            var clicks = part is IPointerClick or IPointerDown;
            var drags = part is IDrag;
            // One object may carry several handlers but is listed once. The first that clicks or
            // drags decides the drags flag; handlers that do neither don't use up the object's
            // place.
            if (!clicks && !drags || !seen.Add(part.sceneObject)) continue;
            if (Eyes.TryReach(widget, out var place)) found.Add((widget, place, drags));
        }
        return found;
    }

    public static string NameOf(Widget widget)
    {
        var text = widget.sceneObject.FindAll<Label>().Where(Eyes.IsVisible).Select(static label => label.text)
            .FirstOrDefault(static text => text.Length > 0);
        return $"{widget.GetType().Name}:{widget.name}{(text == null ? "" : $" '{First(text)}'")}";
    }

    /// <summary>
    /// Keeps a finding to one line of at most 160 characters.
    /// </summary>
    public static string First(string text) => text.Split('\n')[0] is { Length: > 160 } line ? line[..160] : text.Split('\n')[0];

    /// <summary>
    /// Persistent roots come first, so popups of the active scene stand at the end, where Script
    /// looks for the top one.
    /// </summary>
    public static IReadOnlyList<AbstractPopup> Popups() =>
        [.. Scenes.persistent.roots.Concat(Scenes.active.roots).SelectMany(static root => root.FindAll<AbstractPopup>())
            .Where(static popup => popup.state == PopupState.Opened)];

    public static string Where()
    {
        var place = SprintManager.instance.Exists() ? "Race" : $"{ScreenManager.instance?.currentScreenType}";
        return Popups() is { Count: > 0 } popups
            ? $"{place}/{string.Join("+", popups.Select(static popup => popup.GetType().Name))}" : place;
    }
}
