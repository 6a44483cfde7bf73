namespace Game;

/// <summary>What a beginner shall do next in the gym. One of his riders says it.</summary>
public static class GymHintSystem
{
    public sealed record HintRequest(Cyclist cyclist, string message);

    const int maxLevelTrainHint = 4, LevelsBought = 30;

    static Player player => Player.instance;
    static bool IsTrainMeAllowed => player.level <= maxLevelTrainHint && player.cyclist_upgrade_level <= LevelsBought;

    /// <param name="team">As it stands on the screen: the first one speaks.</param>
    public static HintRequest? GetHint(List<Cyclist> team)
    {
        if (!IsTrainMeAllowed) return null;
        var open = team.FindAll(static rider => rider.level < rider.maxLevel);
        if (open.Find(static rider => Cyclists.GetUpgradeLevelCost(rider.tier) <= player.gold) is { } payable)
            return new(payable, Keys.Train_me);
        return open is [var first, ..] ? new(first, Keys.Earn_more_gold_by_racing_in_lower_tracks) : null;
    }
}
