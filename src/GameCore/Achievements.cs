/*
 * Ties each achievement definition to the player's own level and counter, which AchievementRules
 * finds in the player's row on every read. IsLevelThresholdReached judges the present counter, and
 * WillBeLevelThresholdReached judges it as it would stand after a payment. LevelUpAchievement then
 * raises the level in the row and announces it through two events, the first of which carries the
 * reward. The constructor publishes the object as instance, and Player.instance must exist before
 * a level or counter is read.
 */
namespace GameCoreEngine;

/// <summary>An achievement. Its level and counter are the player's, read anew each time.</summary>
public class Achievement(AchievementDef achievementDef, AchievementType type)
{
    public readonly AchievementDef achievementDef = achievementDef;
    public readonly AchievementType type = type;

    public int id_achievement => achievementDef.id;
    public string name => achievementDef.name;
    public int[] values => achievementDef.values;
    public string icon => achievementDef.icon;
    public TypeDef<string> type_info => achievementDef.gameAchievementType;
    public string description => type_info.description;
    public int level => Achievements.GetValues(type).level;
    public int value => Achievements.GetValues(type).value;
}

public class Achievements
{
    static readonly (ResourceType resource, AchievementType achievement)[] spending =
    [
        (ResourceType.gold, AchievementType.spend_resource_gold),
        (ResourceType.gems, AchievementType.spend_resource_gems),
        (ResourceType.energy, AchievementType.spend_resource_energy),
    ];

    public static Achievements instance { get; private set; }

    public readonly Dictionary<AchievementType, Achievement> achievements;
    public event Action<AchievementType, int, Transaction>? achievementAwarded;
    public event Action<Achievement>? achievementLevelChanged;
    /// <summary>Starting a race waits for it.</summary>
    public bool isCheckingAchievement;

    public Achievements(Dictionary<AchievementType, Achievement> achievements)
    {
        this.achievements = achievements;
        instance = this;
    }

    public static (int level, int value) GetValues(AchievementType type)
    {
        // A number that is no member of the enum reads as level 0 and counter 0, before the player
        // is touched.
        if (!Enum.IsDefined(type)) return (0, 0);
        var player = Player.instance.playerDb;
        return (AchievementRules.Level(player, type), AchievementRules.Counter(player, type));
    }

    public bool IsLevelThresholdReached(Achievement achievement) =>
        AchievementRules.IsReached(achievement.achievementDef, achievement.level, achievement.value);

    /// <summary>Whether paying would bring the next level of one of the achievements for spending.</summary>
    public bool WillBeLevelThresholdReached(Transaction transaction, bool asCost)
    {
        foreach (var (resource, type) in spending)
        {
            // Turns both sign conventions into a positive amount spent. A cost of 50 gold counts
            // as 50 with asCost, and a change of -50 gold counts as 50 without it. Gains come out
            // negative and are skipped with the zeros.
            var spent = transaction.GetAmount(resource) * (asCost ? 1 : -1);
            if (spent <= 0) continue;
            var achievement = achievements[type];
            if (AchievementRules.IsReached(achievement.achievementDef, achievement.level, achievement.value + spent)) return true;
        }
        return false;
    }

    /// <summary>Asks nothing: the caller knows that the level is reached.</summary>
    public void LevelUpAchievement(Achievement achievement)
    {
        // The ref local points into the player's row, so the increment below is stored there; a
        // plain local would raise only a copy.
        ref var level = ref AchievementRules.Level(Player.instance.playerDb, achievement.type);
        level++;
        // The level is already raised here, so the reward is the one for the new level. Without a
        // subscriber the arguments are not evaluated, and no merge items are drawn.
        achievementAwarded?.Invoke(achievement.type, level, GetReward(level));
        achievementLevelChanged?.Invoke(achievement);
    }

    /// <summary>Merge items without room on the board are empty entries.</summary>
    static Transaction GetReward(int newLevel)
    {
        var (gold, gems, energy) = AchievementRules.Reward(Defs.game, newLevel);
        var items = MergeItems.RandomMergeItems(Defs.game.achievement_merge, MergeItems.instance.remainingStorageSpace);
        return new(gold, gems, energy, mergeItems: items);
    }
}
