namespace Engine;

/// <summary>
/// Holds for its object and all below it. The three switches know nothing of each other: what can't be seen still takes touches.
/// </summary>
public sealed class Group : Component
{
    /// <summary>0 to 1, for the whole as one picture.</summary>
    public float opacity = 1;
    /// <summary>0 to 1.</summary>
    public float grey;
    /// <summary>Off: buttons and fields below show and behave as disabled.</summary>
    public bool interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Selectable.RefreshAll();
        }
    } = true;
    /// <summary>Off: touches go through to what lies behind.</summary>
    public bool takesTouches = true;
    /// <summary>What groups above say doesn't hold here.</summary>
    public bool ignoresGroupsAbove;

    /// <summary>Whether all groups from here upwards let buttons work.</summary>
    internal static bool IsInteractable(RectTransform? at)
    {
        for (; at != null; at = at.ParentRect)
        {
            if (at.group is not { enabled: true } group) continue;
            if (!group.interactable) return false;
            if (group.ignoresGroupsAbove) return true;
        }
        return true;
    }

    /// <summary>Whether no group from here upwards lets touches through.</summary>
    internal static bool TakesTouches(RectTransform? at)
    {
        for (; at != null; at = at.ParentRect)
            if (at.group is { enabled: true, takesTouches: false }) return false;
        return true;
    }

    internal override void Joined()
    {
        rectTransform.group = this;
        Selectable.RefreshAll();
    }

    internal override void Parted()
    {
        rectTransform.group = null;
        Selectable.RefreshAll();
    }

    internal override void Switched() => Selectable.RefreshAll();
}
