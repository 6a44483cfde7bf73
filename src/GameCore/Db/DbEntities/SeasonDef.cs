using System.Text.Json.Serialization;

namespace GameCoreEngine;

public class SeasonDef
{
    public int id;
    public DateTime dateStart;
    public DateTime dateEnd;
    /// <summary>The progress that each level needs, ascending.</summary>
    public int[] objectives;
    /// <summary>For each level the id of its reward.</summary>
    public int[] rewards_free;
    public int[] rewards_premium;
    public int[] rewards_classic;
    public int[] rewards_tour;
    /// <summary>The first is open from the start.</summary>
    public TierDef[] tiers;
    /// <summary>Named like the members of SeasonObjectiveType.</summary>
    public TypeDef<string> seasonObjectiveType;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "dateStart", "dateEnd", "objectives", "rewards_free", "rewards_premium", "rewards_classic", "rewards_tour",
        new("tiers", TierDef.GetQuerySection()),
        new("seasonObjectiveType", TypeDef<string>.GetQuerySection()),
    ];

    public class TierDef
    {
        /// <summary>The last level that the tier opens.</summary>
        public int level;
        /// <summary>In negative amounts.</summary>
        public List<Resource> cost;

        public static List<QuerySection> GetQuerySection() => ["level", new("cost", Resource.GetQuerySection())];
    }
}

public class SeasonRewardDef
{
    public int id;
    /// <summary>"resources", or the field of the pass that grows.</summary>
    public string type;
    public List<Resource>? resources;
    [field: JsonInclude] public string description { get => field.InWords(); set; }
    public int? amount;

    public static List<QuerySection> GetQuerySection() =>
        ["id", "type", new("resources", Resource.GetQuerySection()), "description", "amount"];
}

/// <summary>The player's pass of the running season.</summary>
public class SeasonPassDb
{
    public int id;
    public bool boughtPremium;
    public bool boughtClassic;
    public bool boughtTour;
    public int progress;
    /// <summary>The player's counter when the season began.</summary>
    public int start_value;
    /// <summary>Levels reached.</summary>
    public int finished_level;
    /// <summary>Rewards claimed, and so the index of the next one.</summary>
    public int picked_reward_index_free;
    public int picked_reward_index_premium;
    public int picked_reward_index_classic;
    public int picked_reward_index_tour;
    public bool no_ads_daily_reward;
    public bool no_ads_this_season;
    public int extra_energy_cap;
    public int extra_energy_champ_cap;
    public int multi_quick_win;
    public int multi_train;
    /// <summary>The index of the highest open tier.</summary>
    public int bought_tier;
    public bool automerge;

    /// <summary>An answer can be older than what the player has claimed since it was asked for. He never has less than before.</summary>
    public void KeepClaims(SeasonPassDb known)
    {
        picked_reward_index_free = Math.Max(picked_reward_index_free, known.picked_reward_index_free);
        picked_reward_index_premium = Math.Max(picked_reward_index_premium, known.picked_reward_index_premium);
        picked_reward_index_classic = Math.Max(picked_reward_index_classic, known.picked_reward_index_classic);
        picked_reward_index_tour = Math.Max(picked_reward_index_tour, known.picked_reward_index_tour);
        bought_tier = Math.Max(bought_tier, known.bought_tier);
        (boughtClassic, boughtTour) = (boughtClassic || known.boughtClassic, boughtTour || known.boughtTour);
    }

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "boughtPremium", "boughtClassic", "boughtTour", "progress", "start_value", "finished_level",
        "picked_reward_index_free", "picked_reward_index_premium", "picked_reward_index_classic", "picked_reward_index_tour",
        "no_ads_daily_reward", "no_ads_this_season", "extra_energy_cap", "extra_energy_champ_cap", "multi_quick_win",
        "multi_train", "bought_tier", "automerge",
    ];
}
