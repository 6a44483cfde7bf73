namespace GameCoreEngine;

public class SeasonPass
{
    static readonly TimeSpan warnBeforeEnd = TimeSpan.FromDays(2);

    /// <summary>A paid pass was activated; true for the tour track.</summary>
    public static event Action<bool>? premiumActivated;

    public static SeasonPass instance { get; private set; }

    public readonly List<SeasonRewardDef> rewards;

    public SeasonPass(List<SeasonRewardDef> rewards)
    {
        this.rewards = rewards;
        instance = this;
    }

    public static SeasonPassDb? currentSeasonPass => Player.instance.currentSeasonPass;

    /// <summary>The last level that is open to the player.</summary>
    public static int currentLastLevel => Defs.currentSeason.tiers[currentSeasonPass!.bought_tier].level;

    public static void EvaluateSeasonPass()
    {
        if (Defs.currentSeason is { } season && currentSeasonPass is { } pass)
            SeasonRules.Evaluate(season, pass, Player.instance.playerDb);
    }

    /// <summary>Opens the next tier after the server has sold it. False only where there is none left.</summary>
    public static bool BuyNextTier()
    {
        var pass = currentSeasonPass!;
        var next = pass.bought_tier + 1;
        if (next >= Defs.currentSeason.tiers.Length) return false;
        if (new Transaction(Defs.currentSeason.tiers[next].cost).Apply()) pass.bought_tier = next;
        return true;
    }

    public static bool IsUnclaimedRewardAvailable()
    {
        EvaluateSeasonPass();
        return Defs.currentSeason != null && currentSeasonPass is { } pass && SeasonRules.HasUnclaimedReward(pass, currentLastLevel);
    }

    public static bool IsSeasonActive() => currentSeasonPass != null;

    public static bool ShouldWarnSeasonEnding() => ServerTime.UtcNow > Defs.currentSeason.dateEnd - warnBeforeEnd;

    public static void InvokePremiumActivated(bool isTour) => premiumActivated?.Invoke(isTour);
}
