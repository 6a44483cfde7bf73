/*
 * Sorts resource types into merge items, skill points and simple amounts, and translates between a
 * skill and the resource that holds its points. Both directions of the translation come from one
 * table, skillPoints.
 */
namespace GameCoreEngine;

public static class DbEnumsExtensions
{
    /// <summary>
    /// Skills without an entry, such as REMOVER, have no points. Each resource may appear once
    /// only, or building the reverse table throws.
    /// </summary>
    static readonly Dictionary<SkillType, ResourceType> skillPoints = new()
    {
        [SkillType.BAD_LUCKER] = ResourceType.skill_point_bad_lucker,
        [SkillType.TEAM_PLAYER] = ResourceType.skill_point_team_player,
        [SkillType.POWER_TRAIN] = ResourceType.skill_point_power_train,
        [SkillType.DOMESTIQUE] = ResourceType.skill_point_domestique,
        [SkillType.REDUCER] = ResourceType.skill_point_reducer,
        [SkillType.GOLD_DIGGER] = ResourceType.skill_point_gold_digger,
        [SkillType.STARTER] = ResourceType.skill_point_starter,
        [SkillType.EXPERT] = ResourceType.skill_point_expert,
        [SkillType.EXPLORER] = ResourceType.skill_point_explorer,
        [SkillType.TRAINER] = ResourceType.skill_point_trainer,
    };

    /// <summary>
    /// Must stay below skillPoints: static fields are initialized in the order of the text, and
    /// above it the source would still be null.
    /// </summary>
    static readonly Dictionary<ResourceType, SkillType> skills = skillPoints.ToDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>
    /// The range goes by the numbers of ResourceType, so a member numbered between its ends counts
    /// too. Tech points are named apart, and the random item counts only on request.
    /// </summary>
    public static bool IsMergeItem(this ResourceType type, bool includeRandom = false) => type switch
    {
        >= ResourceType.merge_item_gold and <= ResourceType.merge_item_tier_upgraders => true,
        ResourceType.merge_item_tech_points => true,
        ResourceType.merge_item_random => includeRandom,
        _ => false,
    };

    /// <summary>Whether an amount alone says everything about the resource.</summary>
    public static bool IsSimpleResource(this ResourceType type) =>
        type is not (ResourceType.none or ResourceType.prospects or ResourceType.cyclist)
        && !type.IsMergeItem(includeRandom: true)
        && Enum.IsDefined(type);

    public static bool IsSkillPoint(this ResourceType type) => skills.ContainsKey(type);

    /// <summary>
    /// Throws for a skill outside the table, for example REMOVER or POWER.
    /// </summary>
    public static ResourceType GetResourceType(this SkillType type) =>
        skillPoints.TryGetValue(type, out var resource)
            ? resource
            : throw new InvalidOperationException($"SkillType {type} doesn't have a corresponding ResourceType");

    /// <summary>
    /// Throws for a resource that is no skill point; ask IsSkillPoint first when unsure.
    /// </summary>
    public static SkillType GetSkillType(this ResourceType type) =>
        skills.TryGetValue(type, out var skill)
            ? skill
            : throw new InvalidOperationException($"ResourceType {type} doesn't have a corresponding SkillType");
}
