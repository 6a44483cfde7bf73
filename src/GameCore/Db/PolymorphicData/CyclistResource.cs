using System.Text.Json.Serialization;

namespace GameCoreEngine;

[JsonConverter(typeof(ResourceConverter))]
public class CyclistResource : Resource
{
    public CyclistDb cyclist;

    /// <summary>Never marked as applied: the team has each rider only once anyway.</summary>
    public override bool Apply(bool asCost = false)
    {
        if (!CanApply(asCost)) return false;
        if (asCost) return Cyclists.instance.RemoveCyclist(cyclist.id);
        cyclist.hiredAt ??= ServerTime.UtcNow;
        return Cyclists.instance.AddCyclist(cyclist);
    }
}
