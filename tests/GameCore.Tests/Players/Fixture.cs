/*
 * Sets up the static model around one player and writes his events into a list of texts, in the
 * order in which they come. Tests compare that list, so both the order and the wording of the
 * entries matter to them. The constructor follows a fixed order: definitions before the merge
 * items that read them, and listeners last.
 */
using GameCoreEngine;

namespace GameCore.Tests.Players;

/// <summary>A player with the least that the model needs, and a list of what he reports.</summary>
sealed class Fixture
{
    public readonly GameDef game = new() { max_energy_base = 30, max_energy_reward = 60, max_merge_items_base = 10, max_cyclists_base = 5 };
    public readonly Player player;
    public readonly List<string> events = [];

    /// <summary>
    /// The fixed seed makes random draws repeatable. Families are keyed by reward_type, so two of
    /// the same type would throw here.
    /// </summary>
    public Fixture(UserDb? row = null, List<LevelUpDef>? levels = null, List<MergeItemDef>? families = null)
    {
        _ = new GameCoreEngine.GameCore(new(1, 0), new(1, 0), randomSeed: 1);
        player = new(Complete(row ?? new()), "me");
        _ = new Defs(game, [], [], [], null!, [], levels ?? [], (families ?? []).ToDictionary(def => def.reward_type),
            [], [], [], null!, [], [], [], []);
        _ = new UpgradeDefs([], [], [], [], [], []);
        // An entry for each type, so that a counter that changes finds its achievement.
        _ = new Achievements(Enum.GetValues<AchievementType>().ToDictionary(type => type, type => new Achievement(new(), type)));
        _ = new SkillPoints(new());
        _ = new MergeItems(Defs.mergeItems);
        // Set before listening, so that the first pass leaves no events in the list. Its 10 extra
        // energy count in the limits that tests expect.
        player.currentSeasonPass = new() { id = 1, extra_energy_cap = 10 };
        Listen();
    }

    /// <summary>The lists that the server never leaves out.</summary>
    public static UserDb Complete(UserDb row)
    {
        // Lists that a test has given are kept, and the row itself is changed and returned, not a
        // copy.
        row.cyclists ??= [];
        row.userMergeItems ??= [];
        row.temporary_resources ??= [];
        row.bonusMinigameCommercialPlacesIdsPlayed ??= [];
        return row;
    }

    void Listen()
    {
        // The gold is noted at the moment of the event, which shows whether the achievement was
        // reported before or after the stock changed.
        player.achievementChanged += achievement => events.Add($"{achievement.type}, gold {player.gold}");
        // The format writes the sign of a gain too.
        player.goldChanged += change => events.Add($"gold {change:+0;-0}");
        player.gemsChanged += change => events.Add($"gems {change:+0;-0}");
        player.experienceChanged += change => events.Add($"experience {change:+0;-0}");
        // A time is passed only with temporary power, and null means that the change is lasting.
        player.powerChanged += (change, until) => events.Add($"power {change:+0;-0}{(until == null ? "" : " for a time")}");
        player.levelChanged += change => events.Add($"level {change:+0;-0}");
        player.leveledUp += (level, reward) => events.Add($"reached {level} for {reward.GetAmount(ResourceType.gold)} gold");
        player.resourcesChanged += (type, change) => events.Add($"any: {type} {change:+0;-0}");
        player.temporaryResourcesChanged += (type, change, _) => events.Add($"temporary {type} {change:+0;-0}");
        player.totalMaxEnergyChanged += change => events.Add($"energy limit {change:+0;-0}");
        player.totalMaxEnergyChampChanged += change => events.Add($"champ limit {change:+0;-0}");
        player.seasonPassChanged += () => events.Add("pass");
    }
}
