namespace Game;

/// <summary>Marks on the objects of a race, by the names of these members.</summary>
public enum Tags { Untagged = 0, Player = 1, RacerAIMain = 2, RacerAIBehind = 3, EscapePhase = 4 }

public static class TagsExtensions
{
    public static bool CompareTag(this Component component, Tags tag) => component.sceneObject.tag == tag.ToString();
    public static bool CompareTag(this SceneObject obj, Tags tag) => obj.tag == tag.ToString();

    /// <summary>The first object from here down that carries the tag; switched-off objects don't count.</summary>
    public static SceneObject? FindInChildrenByTag(this SceneObject obj, Tags tag)
    {
        if (Below(obj, tag.ToString()).FirstOrDefault() is { } found) return found;
        Log.Warning($"No object of the hierarchy of {obj.name} carries the tag {tag}");
        return null;
    }

    static IEnumerable<SceneObject> Below(SceneObject at, string tag)
    {
        if (!at.activeInHierarchy) yield break;
        if (at.tag == tag) yield return at;
        foreach (var child in at.children)
            foreach (var found in Below(child, tag)) yield return found;
    }
}
