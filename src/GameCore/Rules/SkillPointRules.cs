/*
 * Links a skill type to its counter in a skill points row; callers ask HasPoints first, because
 * Points throws for a type that has no counter.
 */
namespace GameCoreEngine;

public static class SkillPointRules
{
    /// <summary>
    /// The range follows the numeric order of SkillType, so a value added between TEAM_PLAYER and
    /// EXPLORER passes here and then needs its own case in Points.
    /// </summary>
    public static bool HasPoints(SkillType type) => type is SkillType.TRAINER
        or (>= SkillType.TEAM_PLAYER and <= SkillType.EXPLORER and not SkillType.REMOVER);

    /// <summary>The counter of a skill, to read and to write.</summary>
    public static ref int Points(SkillPointsDb row, SkillType type)
    {
        switch (type)
        {
            case SkillType.TEAM_PLAYER: return ref row.team_player;
            case SkillType.POWER_TRAIN: return ref row.power_train;
            case SkillType.DOMESTIQUE: return ref row.domestique;
            case SkillType.REDUCER: return ref row.reducer;
            case SkillType.GOLD_DIGGER: return ref row.gold_digger;
            case SkillType.STARTER: return ref row.starter;
            case SkillType.BAD_LUCKER: return ref row.bad_lucker;
            case SkillType.EXPERT: return ref row.expert;
            case SkillType.EXPLORER: return ref row.explorer;
            case SkillType.TRAINER: return ref row.trainer;
            default: throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }
}
