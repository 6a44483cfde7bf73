using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>One item of a cost or a reward. This class itself stands for a type that this version doesn't know.</summary>
[JsonConverter(typeof(ResourceConverter))]
public class Resource : ICloneable
{
    public ResourceType type;
    public int amount;
    public bool isApplied;
    public ResourceOrigin origin;

    public static List<QuerySection> GetQuerySection() => ["type", "amount"];

    /// <summary>An item is applied once.</summary>
    public virtual bool CanApply(bool asCost = false) => !isApplied;

    public virtual bool Apply(bool asCost = false)
    {
        if (!CanApply(asCost)) return false;
        isApplied = true;
        return true;
    }

    object ICloneable.Clone() => MemberwiseClone();

    public virtual Resource Clone() => (Resource)MemberwiseClone();
}
