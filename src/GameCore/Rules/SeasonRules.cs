namespace GameCoreEngine;

public static class SeasonRules
{
    /// <summary>What the store calls the two passes of a season.</summary>
    public const string ClassicPass = "tnw_season_pass_classic", TourPass = "tnw_season_pass_tour";

    /// <summary>Brings the progress and the reached level of the pass up to date.</summary>
    public static void Evaluate(SeasonDef season, SeasonPassDb pass, UserDb player)
    {
        if (!Enum.TryParse<SeasonObjectiveType>(season.seasonObjectiveType.type, out var objective)) return;
        pass.progress = objective switch
        {
            SeasonObjectiveType.races_win => player.races_win - pass.start_value,
            SeasonObjectiveType.merge_basic => player.merge_basic - pass.start_value,
            SeasonObjectiveType.spend_resource_energy => player.spend_resource_energy - pass.start_value,
            _ => 0,
        };
        if (pass.finished_level >= season.objectives.Length || pass.progress < season.objectives[pass.finished_level]) return;
        var next = Array.FindIndex(season.objectives, needed => pass.progress < needed);
        pass.finished_level = next < 0 ? season.objectives.Length : next;
    }

    /// <summary>A track that was not bought has nothing to claim, and neither have levels behind the last one that is open.</summary>
    public static bool HasUnclaimedReward(SeasonPassDb pass, int lastLevel = int.MaxValue)
    {
        var reached = Math.Min(pass.finished_level, lastLevel);
        return pass.picked_reward_index_free < reached
            || pass.boughtPremium && pass.picked_reward_index_premium < reached
            || pass.boughtClassic && pass.picked_reward_index_classic < reached
            || pass.boughtTour && pass.picked_reward_index_tour < reached;
    }
}
