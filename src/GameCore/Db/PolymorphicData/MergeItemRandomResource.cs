/*
 * Draws a family for each unit of its amount and applies a new MergeItemResource of that family,
 * all at the same level.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>Merge items whose families are drawn when they are given.</summary>
[JsonConverter(typeof(ResourceConverter))]
public class MergeItemRandomResource : SimpleResource
{
    public int level;

    public MergeItemRandomResource(ResourceType type, int amount = 1, int level = 0) : base(type, amount) => this.level = level;

    public override bool Apply(bool asCost = false)
    {
        if (!CanApply(asCost)) return false;
        // A draw that yields null is skipped, so fewer items than amount may result.
        for (var i = 0; i < amount; i++)
            if (MergeItems.RandomMergeItem() is { } drawn) new MergeItemResource(drawn.type, level).Apply(asCost);
        isApplied = true;
        return true;
    }
}
