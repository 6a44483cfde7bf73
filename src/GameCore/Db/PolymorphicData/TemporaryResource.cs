/*
 * Adds an expiry date to SimpleResource and hands itself to the player instead of changing a
 * holding through ResourceRules. Whether it has expired is judged by ServerTime when it is
 * applied.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A resource that expires.</summary>
[JsonConverter(typeof(ResourceConverter))]
public class TemporaryResource : SimpleResource
{
    /// <summary>The last moment at which it counts.</summary>
    public DateTime expiryDate;

    public TemporaryResource() { }

    public TemporaryResource(ResourceType type, DateTime expiryDate, int amount = 0, ResourceOrigin origin = ResourceOrigin.Unknown)
        : base(type, amount)
    {
        this.expiryDate = expiryDate;
        this.origin = origin;
    }

    public override bool CanApply(bool asCost = false) => base.CanApply(asCost) && IsValid();

    public override bool Apply(bool asCost = false)
    {
        if (!CanApply(asCost)) return false;
        if (asCost) amount = -amount;
        // Only these three types can be applied; any other throws rather than returning false.
        if (type is not (ResourceType.power or ResourceType.event_tokens_multiplier or ResourceType.early_access_event))
            throw new NotImplementedException($"Unsupported resource type: {type}");
        Player.instance.ApplyTemporaryResource(this);
        // Set after the player has taken it, so an exception before this leaves it unapplied.
        isApplied = true;
        return true;
    }

    public bool IsValid() => IsValid(ServerTime.UtcNow);

    /// <summary>
    /// The expiry moment itself still counts; one tick later it is invalid.
    /// </summary>
    public bool IsValid(DateTime now) => now <= expiryDate;
}
