/*
 * Holds pairs of skill and color and hands the colors out, as hex for text tags or straight onto a
 * label. Every lookup ends in TryGetSkillColor, and the callers of the other methods bring the
 * color for skills that have no entry.
 */
using SkiaSharp;

namespace Game;

public record struct SkillColor(SkillType skill, SKColor color);

/// <summary>Gives the names of skills their colors. A new one knows none.</summary>
public sealed class SkillTextPainter
{
    public static readonly SKColor Black = new(0xFF000000);

    /// <summary>The colors of the skills' tiles.</summary>
    public static SkillTextPainter standard { get; } = new()
    {
        skillColors = [.. Enum.GetValues<SkillType>().Where(static type => type.Glyph() != TmpIcons.none)
            .Select(static type => new SkillColor(type, Tint.Of(type.ToString().Replace("_", "")).words))],
    };

    public List<SkillColor> skillColors = [];

    public SKColor? TryGetSkillColor(SkillType skillType)
    {
        // The first entry of a skill wins, so a later duplicate has no effect.
        foreach (var entry in skillColors)
            if (entry.skill == skillType) return entry.color;
        return null;
    }

    public SKColor GetSkillColor(SkillType skillType, SKColor defaultColor) => TryGetSkillColor(skillType) ?? defaultColor;

    /// <summary>For the tag color, with opacity: "FF8800FF".</summary>
    public string GetSkillColorHex(SkillType skillType, SKColor defaultColor)
    {
        var color = GetSkillColor(skillType, defaultColor);
        // Alpha goes last here, though SKColor takes it first: 0xFF000000 becomes "000000FF". X2
        // keeps the leading zeros, so there are always eight digits.
        return $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}{color.Alpha:X2}";
    }

    public void PaintSkillText(Label text, SkillType skillType, SKColor defaultColor) =>
        text.color = GetSkillColor(skillType, defaultColor);
}
