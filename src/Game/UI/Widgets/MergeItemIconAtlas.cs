namespace Game;

/// <summary>The goods of merge items, without their tiles.</summary>
public static class MergeItemIconAtlas
{
    public static Picture? GetIcon(ResourceType rewardType, int level)
    {
        var name = $"mergePile{rewardType}{level}";
        return level >= 0 && Icons.Exists(name) ? Icons.Get(name) : null;
    }

    public static Picture? GetIcon(MergeItemResource item) => GetIcon(item.reward_type, item.level);
}
