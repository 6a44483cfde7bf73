/*
 * Numbers a cyclist's role, rarity and skills explicitly, so reordering the lines changes no
 * value.
 */
namespace GameCoreEngine;

/// <summary>The role of a cyclist in the team.</summary>
public enum CyclistRecruitState : byte
{
    /// <summary>
    /// Starts at 1, so an unset state, 0, matches no member.
    /// </summary>
    Prospect = 1,
    TeamMember = 2,
    RecruitedTeamMember = 3,
    Trainer = 4,
    DismissedTrainer = 5,
}

/// <summary>
/// An unset rarity reads as Common; Unknown has to be set as -1.
/// </summary>
public enum Rarity : short { Unknown = -1, Common = 0, Rare = 1, Epic = 2, Legendary = 3 }

public enum SkillType
{
    NONE = 0,
    TEAM_PLAYER = 1,
    REMOVER = 2,
    POWER_TRAIN = 3,
    DOMESTIQUE = 4,
    REDUCER = 5,
    GOLD_DIGGER = 6,
    STARTER = 7,
    BAD_LUCKER = 8,
    EXPERT = 9,
    EXPLORER = 10,
    INCREASE_TRAINING_CAP = 11,
    INCREASE_RECRUIT_BASE_POWER = 12,
    REDUCE_TRAINING_COST = 13,
    POWER_TEAM = 14,
    POWER = 15,
    SIMULATE_GOLD_WIN = 16,
    /// <summary>
    /// From here to 25 the bonuses run in threes, power, XP and gold: 17 to 19 by tier, 20 to 22 by
    /// skill, 23 to 25 by training points.
    /// </summary>
    EXTRA_POWER_FOR_CYCLIST_WITH_TIER_Y = 17,
    EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_TIER_Y = 18,
    EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_TIER_Y = 19,
    EXTRA_POWER_FOR_CYCLIST_WITH_SKILL_Y = 20,
    EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_SKILL_Y = 21,
    EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_SKILL_Y = 22,
    EXTRA_POWER_FOR_CYCLIST_WITH_Y_TRAINING_POINTS = 23,
    EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_Y_TRAINING_POINTS = 24,
    EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_Y_TRAINING_POINTS = 25,
    TRAINER = 26,
}
