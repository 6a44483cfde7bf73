/*
 * Runs the screen of the chain: Init checks that a chain is active, starts the countdown, sorts
 * the entries, cuts them into bundles and gives each entry its state. The player's
 * entryOrdersClaimed is the one source for these states, and after each claim they are all worked
 * out afresh from it. The end of the countdown and a chain that is not active both lead to the
 * same farewell.
 */
namespace Game;

/// <summary>Presents and offers in a row, each opening the next.</summary>
public sealed partial class LegendaryChainScreen : UIScreen
{
    /// <summary>Turns of a wheel for the way from the top to the end of a bundle.</summary>
    const float GearSpeed = 1.2f;

    readonly List<LegendaryChainEntriesBundle> bundles = [];
    List<LegendaryChainEntryDef> entryDefs = [];
    /// <summary>
    /// 1 is the top of the list, where scrolling begins.
    /// </summary>
    float lastScrollPosition = 1;

    static LegendaryChainDb progress => Player.instance.legendaryChainProgress!;
    bool isDone => progress.entryOrdersClaimed.Count == entryDefs.Count;
    IEnumerable<LegendaryChainEntry> entries => bundles.SelectMany(static bundle => bundle.entries);

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.LegendaryChain);

    /// <summary>A chain runs, and the player has come far enough to be told of it.</summary>
    public static bool isOffered => Defs.currentLegendaryChain != null
        && Player.instance?.legendaryChainProgress is { isActiveForPlayer: true }
        && LocalDefs.instance.legendaryChainAvailability?.isAvailable != false;

    /// <summary>Up to the first thing that is sold everything can be taken.</summary>
    public static bool HasFreeGift() => isOffered
        && Defs.currentLegendaryChain.legendaryChainEntries.Where(static entry => !progress.entryOrdersClaimed.Contains(entry.order))
            .MinBy(static entry => entry.order) is { priceType: LegendaryChainPriceType.FREE };

    /// <summary>
    /// Leaves before anything is created if there is no active chain, so the screen then has no
    /// entries and no bundles.
    /// </summary>
    public override void Init(Intent intent)
    {
        base.Init(intent);
        if (Defs.currentLegendaryChain is not { } chain || progress is not { isActiveForPlayer: true })
        {
            EventEnded();
            return;
        }
        AccountLocalStorage.instance?.legendaryChainPopupIDSeenLast = chain.id;
        summary.timer.active = true;
        summary.timer.CountdownToTargetTime(progress.endsAt, TimeFormat.StringShort, EventEnded);
        // The order matters: bundles are cut by index, and each entry looks at the one after it to
        // decide about its link.
        entryDefs = [.. chain.legendaryChainEntries.OrderBy(static entry => entry.order)];
        CreateBundles();
        UpdateChainEntryStates();
    }

    /// <summary>
    /// Brings the first entry that can be taken to the middle; if none is Available, the list stays
    /// where it is.
    /// </summary>
    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        if (entries.FirstOrDefault(static entry => entry.state == LegendaryChainEntry.EntryState.Available) is { } first)
            scroller.AnimateToItem(first.rectTransform, strategy: SmoothScrollToItem.Strategy.Center);
    }

    /// <summary>
    /// The head goes in first, so that it stands above the bundles. Thirteen entries make bundles
    /// of 6, 6 and 1. Laying out comes last, because the head takes its place from the first
    /// bundle.
    /// </summary>
    void CreateBundles()
    {
        container.sceneObject.Add(MakeHead());
        for (var first = 0; first < entryDefs.Count; first += LegendaryChainEntriesBundle.entriesInBundle)
        {
            var bundle = new LegendaryChainEntriesBundle();
            bundle.CreateEntries(entryDefs, first);
            foreach (var entry in bundle.entries) entry.rewardClaimed += OnChainEntryRewardClaimed;
            bundles.Add(bundle);
            container.sceneObject.Add(bundle);
        }
        LayBundles();
    }

    void OnChainEntryRewardClaimed(LegendaryChainEntry entry)
    {
        UpdateChainEntryStates();
        // Confetti is for a bought entry or for the one that completes the chain; other claims
        // only refresh the states.
        if (entry.entryDef.priceType != LegendaryChainPriceType.PREMIUM && !isDone) return;
        Add(new Confetti(90, 1700).At(0, 300, 10, 10));
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.foldOut);
    }

    /// <summary>What is sold is a gate: up to the next one everything is open, what follows it is locked, and the rest a secret.</summary>
    void UpdateChainEntryStates()
    {
        var claimed = progress.entryOrdersClaimed;
        var gates = entryDefs.Where(entry => entry.priceType == LegendaryChainPriceType.PREMIUM && !claimed.Contains(entry.order))
            .Select(static entry => entry.order).ToList();
        // The number of entries stands in for a missing gate. Gates 3 and 6 give 3 and 6; gate 6
        // alone among 12 entries gives 6 and 12; no gate gives 12 twice, which opens all orders up
        // to 12.
        var (first, second) = (gates.Append(entryDefs.Count).First(), gates.Skip(1).Append(entryDefs.Count).First());
        foreach (var entry in entries) entry.UpdateState(claimed.Contains(entry.entryDef.order), first, second);
        // Must follow the new states, since a link is shown or hidden by the state of the entry it
        // comes from.
        foreach (var bundle in bundles) bundle.ShowLinks();
        summary.bar.value = (float)claimed.Count / entryDefs.Count;
        summary.bar.text = $"{claimed.Count} / {entryDefs.Count}";
        check.active = isDone;
    }

    void OnScrollRectValueChanged(Vector2 position)
    {
        // Scrolling down lowers Y and gives a positive turn. From top to bottom, three bundles add
        // up to 1.2 * 180 * 3 = 648 degrees, so the speed feels the same however long the chain
        // is. Neighbouring gears turn against each other.
        var turn = GearSpeed * (lastScrollPosition - position.Y) * 180 * bundles.Count;
        lastScrollPosition = position.Y;
        for (var i = 0; i < gears.Length; i++) gears[i].angle += i % 2 == 0 ? turn : -turn;
    }

    void EventEnded() => SayGoodbye().Forget("the end of a chain");

    async Task SayGoodbye()
    {
        await Dialog.Show(Keys.Ended, Keys.Event_finished);
        // While the dialog was open the player may have gone elsewhere; going back then would
        // close a different screen.
        if (this.Exists() && ScreenManager.instance?.currentScreen == this) GoBack();
    }

    static void OnClickInfo() =>
        Dialog.Show(Keys.Legendary_chain, $"{Keys.Chain_of_legends_desc1}\n\n{Keys.Chain_of_legends_desc2}", Keys.Ok).Forget();
}
