namespace GameCoreEngine;

/// <summary>A rider as the rules see him: his row, and the skills that count.</summary>
public readonly record struct Rider(CyclistDb row, IReadOnlyList<SkillDb> skills)
{
    public static implicit operator Rider(CyclistDb row) => new(row, row.skills ?? []);

    public bool Has(SkillType type)
    {
        foreach (var skill in skills)
            if (skill.type == type) return true;
        return false;
    }
}
