/*
 * Chooses a rider from the gym's list by selection type and offers that rider's entry as both hint
 * and press target; gym must be set before the first lookup, which fixes the choice.
 */
namespace Game;

/// <summary>Picks a rider in the gym, once.</summary>
public sealed class SelectorGym : TargetSelector
{
    public enum SelectionType { FirstCyclist = 0, BestForMaxTierUpgrade = 1, BestForTrainer = 2 }

    public GymScreen gym;
    public SelectionType selectionType;
    Cyclist? chosen;
    GymCyclistEntry? entry;

    /// <summary>Null in an empty gym.</summary>
    public GymCyclistEntry? cyclist => entry ??= (chosen ??= Choose(gym.cyclists, selectionType)) is { } rider ? gym.GetEntry(rider) : null;

    /// <summary>Riders far down the list have no entry until they are scrolled to.</summary>
    protected override void OnStarted()
    {
        // Reading cyclist also fills chosen, so a rider without an entry can still be scrolled to
        // and looked up again later.
        if (cyclist == null && chosen != null) gym.FocusCyclist(chosen.id);
    }

    public override T? GetHintTarget<T>() where T : class => cyclist?.rectTransform as T;
    public override Button? GetUserActionTarget() => cyclist;

    public static Cyclist? Choose(IReadOnlyList<Cyclist> team, SelectionType selectionType)
    {
        if (team.Count == 0) return null;
        var highest = team.Max(static rider => rider.tier);
        // List order decides: with tiers 3, 4, 5, the trainer choice is the 4, the first at or
        // above 5 - 1. FirstCyclist and an unmatched search take team[0].
        return selectionType switch
        {
            SelectionType.BestForMaxTierUpgrade =>
                team.FirstOrDefault(rider => IsHeldBack(rider) && rider.level >= rider.maxLevel && rider.tier >= rider.max_tier)
                    ?? team.FirstOrDefault(IsHeldBack),
            SelectionType.BestForTrainer => team.FirstOrDefault(rider => rider.tier >= highest - 1),
            _ => null,
        } ?? team[0];

        bool IsHeldBack(Cyclist rider) => rider.max_tier < highest;
    }
}
