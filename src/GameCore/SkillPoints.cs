/*
 * Keeps the player's skill point row and announces each change made through ApplyTransaction.
 * Building a new SkillPoints replaces the shared instance, so listeners of the former one must
 * subscribe again.
 */
namespace GameCoreEngine;

/// <summary>The player's stock of skill points.</summary>
public class SkillPoints
{
    public delegate void PointsChangedDelegate(SkillType type, int newValue, int difference);

    public static SkillPoints instance { get; private set; }

    public event PointsChangedDelegate? changed;

    public SkillPoints(SkillPointsDb skillPointsDb)
    {
        this.skillPointsDb = skillPointsDb;
        instance = this;
    }

    public SkillPointsDb skillPointsDb { get; set; }

    public int GetPoints(ResourceType type) => GetPoints(type.GetSkillType());

    public int GetPoints(SkillType type) => SkillPointRules.HasPoints(type)
        ? SkillPointRules.Points(skillPointsDb, type)
        : throw new ArgumentException($"Skill points are not available for {type} type!");

    public int ApplyTransaction(SkillType type, int amount, bool asCost)
    {
        // Nothing changes here, so no event is raised, but a type without points still throws in
        // GetPoints.
        if (amount == 0) return GetPoints(type);
        if (!SkillPointRules.HasPoints(type)) throw new NotImplementedException("Unsupported resource type");
        var change = asCost ? -amount : amount;
        // Points returns a reference, so the addition writes straight into the row: a cost of 5
        // from 20 stores 15 and reports -5.
        var newValue = SkillPointRules.Points(skillPointsDb, type) += change;
        changed?.Invoke(type, newValue, change);
        return newValue;
    }
}
