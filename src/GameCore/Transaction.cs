using System.Collections;

namespace GameCoreEngine;

/// <summary>
/// A cost or a reward: every item is checked first, then they are applied in order. It owns its items, so it can be applied once.
/// An entry is empty where a merge item found no room.
/// </summary>
public class Transaction : IEnumerable<Resource?>, ICloneable
{
    /// <summary>Checked, but nothing is applied yet. The flag asks for an animation of the counters.</summary>
    public static event Action<Transaction, bool>? applyingTransaction;

    public readonly List<Resource?> resources = [];

    /// <summary>The merge items are taken as they are: as a cost they must be the very ones on the board.</summary>
    public Transaction(
        int gold = 0, int gems = 0, int energy = 0, int experience = 0, int tier_upgraders = 0, int tech_points = 0,
        int prestige_points = 0, int event_tokens = 0, int club_coins = 0, params MergeItemResource?[] mergeItems)
    {
        Add(ResourceType.gold, gold);
        Add(ResourceType.gems, gems);
        Add(ResourceType.energy, energy);
        Add(ResourceType.experience, experience);
        Add(ResourceType.tier_upgraders, tier_upgraders);
        Add(ResourceType.tech_points, tech_points);
        Add(ResourceType.prestige_points, prestige_points);
        Add(ResourceType.event_tokens, event_tokens);
        Add(ResourceType.club_coins, club_coins);
        resources.AddRange(mergeItems);
    }

    public Transaction(IEnumerable<Resource?> resources, params MergeItemResource?[] mergeItems) =>
        this.resources.AddRange(resources.Concat(mergeItems).Select(resource => resource?.Clone()));

    public Transaction(ResourceType type, int amount) => resources.Add(new SimpleResource(type, amount));

    public Transaction((ResourceType type, int amount)[] resources) =>
        this.resources.AddRange(resources.Select(item => new SimpleResource(item.type, item.amount)));

    public static implicit operator Transaction(Resource resource) => new([resource]);
    public static implicit operator Transaction(List<Resource> resources) => new(resources);
    public static implicit operator Transaction(Resource[] resources) => new(resources);
    public static implicit operator Transaction((ResourceType type, int amount) resource) => new(resource.type, resource.amount);
    public static implicit operator Transaction((ResourceType type, int amount)[] resources) => new(resources);

    public Resource? this[int index]
    {
        get => resources[index];
        set => resources[index] = value;
    }

    public List<Resource> resourcesNoNulls => [.. resources.OfType<Resource>()];
    public List<MergeItemResource> mergeItemsNoNulls => [.. resources.OfType<MergeItemResource>()];
    public List<MergeItemResource?> mergeItems =>
        [.. resources.Where(item => item is null or MergeItemResource).Cast<MergeItemResource?>()];
    public List<SimpleResource> simpleResources => [.. resources.OfType<SimpleResource>()];
    public bool hasPositiveResource => resources.Exists(item => item is MergeItemResource or { amount: > 0 });

    /// <summary>Each item is compared with the whole stock, so a cost names a resource only once.</summary>
    public bool CanApply(bool asCost = false) => resources.TrueForAll(item => item?.CanApply(asCost) != false);

    /// <summary>False where an item can't be applied: then nothing has changed.</summary>
    public bool Apply(bool asCost = false, bool isAnimated = false)
    {
        if (!CanApply(asCost)) return false;
        applyingTransaction?.Invoke(this, isAnimated);
        foreach (var item in resourcesNoNulls) item.Apply(asCost);
        return true;
    }

    /// <summary>The sum of both, or with asCost the difference. Merge items are never summed.</summary>
    public Transaction Combine(Transaction other, bool asCost)
    {
        var result = Clone();
        var sign = asCost ? -1 : 1;
        foreach (var item in other.Clone().resourcesNoNulls)
        {
            switch (result.resources.Find(existing => existing?.type == item.type))
            {
                case null:
                    item.amount *= sign;
                    result.resources.Add(item);
                    break;
                case MergeItemResource:
                    result.resources.Add(item);
                    break;
                case var same:
                    same.amount += item.amount * sign;
                    break;
            }
        }
        return result;
    }

    public int GetAmount(ResourceType type) => resources.Sum(item => item?.type == type ? item.amount : 0);

    public int GetPositiveAmount(ResourceType type) => resources.Sum(item => item?.type == type ? Math.Max(0, item.amount) : 0);

    public Transaction Clone() => new(resources);

    object ICloneable.Clone() => Clone();

    public IEnumerator<Resource?> GetEnumerator() => resources.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void Add(ResourceType type, int amount)
    {
        if (amount != 0) resources.Add(new SimpleResource(type, amount));
    }
}
