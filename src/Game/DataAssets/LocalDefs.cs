namespace Game;

/// <summary>The gates of the main features. A feature without a gate is open.</summary>
public sealed class LocalDefs
{
    public static LocalDefs instance { get; set; } = new();

    public FeatureAvailability?
        achievementAvailability, campAvailability, clubsAvailability, dailyRewardAvailability, deliveryAvailability,
        leaderboardsAvailability, mergeAvailability, quickMenuAvailability, recruitAvailability, seasonPassAvailability,
        techtreeAvailability, villaAvailability, worldMapAvailability, interstitialsAvailability;
}
