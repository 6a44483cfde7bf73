namespace Game;

/// <summary>Under which names a race finds what its start has left for it.</summary>
public static class RaceKeys
{
    public const string Track = "minigame_track_data", TeamPower = "minigame_team_power", PermanentPower = "minigame_permanent_power",
        MinPower = "minigame_track_minpower", Cyclists = "minigame_selected_cyclists", PremiumTrade = "minigame_premium_trade_id",
        CommercialPlace = "minigame_commercial_place_id", WasOnRoad = "minigame_was_on_road", ZelPlayed = "zel_level_played",
        Debriefing = "debriefing_active";
}
