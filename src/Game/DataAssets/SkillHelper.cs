/*
 * Turns skills into the texts and glyphs that the interface shows. Two tables of Defs feed it:
 * skills gives the name, skillTypes the template of the description. The GetDescriptionText
 * overloads put the name in front and leave the rest to GetFormattedDescription, which fills in
 * the placeholders. A missing table or entry never throws here; it ends as null or an empty text.
 * Glyphs come from a fixed switch and need no table.
 */
namespace Game;

/// <summary>What skills are called and what they do, as texts.</summary>
public static class SkillHelper
{
    const string None = "-";

    public static string GetName(SkillType skillType) => Find(skillType)?.name ?? "";

    /// <summary>"Skill" with the name in its color, and what it does. Empty for a skill that the server didn't define.</summary>
    public static string GetDescriptionText(SkillType skillType, int power, SkillTextPainter? painter = null)
    {
        if (Find(skillType) is not { } def) return "";
        var type = def.skillType.type;
        // With a painter that has no color for this type, the tag is still written, in black.
        var name = painter == null ? def.name : $"<color=#{painter.GetSkillColorHex(type, SkillTextPainter.Black)}>{def.name}</color>";
        return $"{Keys.skill.Translate()} <b>{name}:</b> {GetFormattedDescription(type, power)}";
    }

    public static string GetDescriptionText(SkillDef skillDef, int power) =>
        $"<b>{skillDef.name}:</b> {GetFormattedDescription(skillDef.skillType.type, power)}";

    public static string GetDescriptionText(Skill skill) => GetDescriptionText(skill.type, skill.strength);

    /// <param name="conditionValue">The number that some effects depend on: a tier, training points, or the number of a skill.</param>
    public static string? GetFormattedDescription(SkillType skillType, int power, int? conditionValue = null)
    {
        // Null rather than empty when there is no description; the callers above interpolate it,
        // so nothing follows the colon.
        if (Defs.skillTypes?.GetValueOrDefault(skillType)?.description is not { } description) return null;
        // The same number is read as a skill type here and printed as it is for {conditionValue};
        // the template decides which reading counts. Without a number, or with one that no skill
        // has, {conditionSkill} becomes "-".
        var conditionSkill = conditionValue is { } value ? Find((SkillType)value)?.name : null;
        // {power} is the glyph of the resource, while the number passed as power replaces
        // {bonusValue}. Several placeholders are synonyms, such as {gold} and {goldGlyphNamedBig},
        // so a template may use either.
        return description.Substitute(
            ("{bonusValue}", $"{power}"),
            ("{power}", ResourceType.power.Glyph().Big()),
            ("{powerGlyphNamedBig}", ResourceType.power.GlyphNamedBig()),
            ("{gold}", ResourceType.gold.GlyphNamedBig()),
            ("{goldGlyphNamedBig}", ResourceType.gold.GlyphNamedBig()),
            ("{xp}", ResourceType.experience.GlyphNamedBig()),
            ("{experienceGlyphNamedBig}", ResourceType.experience.GlyphNamedBig()),
            ("{mergeItem}", ResourceType.merge_item_random.GlyphNamedBig()),
            ("{mergeItemRandomGlyphNamedBig}", ResourceType.merge_item_random.GlyphNamedBig()),
            ("{conditionValue}", conditionValue?.ToString() ?? None),
            ("{conditionSkill}", conditionSkill ?? None));
    }

    static SkillDef? Find(SkillType type) => Defs.skills?.GetValueOrDefault(type);
}

public static class SkillExtensions
{
    /// <summary>
    /// A type without an arm gets the empty icon, and the standard painter and the standard skins
    /// pick their types by that. A new skill needs an arm here to get its own color there.
    /// </summary>
    public static string Glyph(this SkillType r) => r switch
    {
        SkillType.TEAM_PLAYER => TmpIcons.teamPlayer,
        SkillType.POWER_TRAIN => TmpIcons.powerTrain,
        SkillType.DOMESTIQUE => TmpIcons.domestique,
        SkillType.REDUCER => TmpIcons.reducer,
        SkillType.GOLD_DIGGER => TmpIcons.goldDigger,
        SkillType.STARTER => TmpIcons.starter,
        SkillType.BAD_LUCKER => TmpIcons.badLucker,
        SkillType.EXPERT => TmpIcons.expert,
        SkillType.EXPLORER => TmpIcons.explorer,
        SkillType.TRAINER => TmpIcons.trainer,
        _ => TmpIcons.none,
    };
}
