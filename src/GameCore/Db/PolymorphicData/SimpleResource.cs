/*
 * Changes a holding of the player by its amount. CanApply checks that a decrease is covered, and
 * Apply then leaves the change itself to ResourceRules.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A resource that its amount describes.</summary>
[JsonConverter(typeof(ResourceConverter))]
public class SimpleResource : Resource
{
    public SimpleResource() { }

    public SimpleResource(ResourceType type, int amount = 0) => (this.type, this.amount) = (type, amount);

    public override bool CanApply(bool asCost = false)
    {
        if (isApplied) return false;
        // An increase passes unchecked. A cost of 30 with 20 available gives 20 - 30 = -10 and is
        // refused; a cost of 20 leaves 0 and passes.
        var change = asCost ? -amount : amount;
        return change >= 0 || available + change >= 0;
    }

    int available => type.IsSkillPoint() ? SkillPoints.instance.GetPoints(type) : Player.instance.GetResourceAmount(type, false);

    /// <summary>Afterwards the amount is the signed change that was made.</summary>
    public override bool Apply(bool asCost = false)
    {
        if (!CanApply(asCost)) return false;
        // Must follow CanApply, which does its own negation and expects the unsigned cost.
        if (asCost) amount = -amount;
        var player = Player.instance;
        amount = ResourceRules.Change(player.holdings, type, amount, origin, player.AddToCounter);
        isApplied = true;
        return true;
    }
}
