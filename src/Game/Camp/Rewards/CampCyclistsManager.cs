/*
 * Keeps the camp's waiting guests in step with the player's saved counters. Begin waits for the
 * game's data, then catches up on arrivals, and from then on the timer calls GenerateItems
 * whenever the next guest is due. That saves and reports new arrivals and shows them at free
 * places; a click on one runs ClaimReward, which lowers the count, restarts the timer if needed
 * and pays out. The saved count lives in the player, while itemAmount counts the guests shown.
 */
namespace Game;

/// <summary>
/// People come into the camp who have something for the team, while the player is here and while he is away. It knows who waits, when
/// the next one comes, and what each of them gives.
/// </summary>
public sealed class CampCyclistsManager : Component
{
    const int TechPointEvery = 10, PrestigeEvery = 8, LastTechPoint = 30;

    /// <summary>How many wait then, and how many may.</summary>
    public static event Action<int, int>? rewardClaimed, rewardSpawned;

    readonly Random random = new();
    readonly BadgeAlertSource alertSource = new(AlertGroup.CampCyclists);
    Timer? timer;
    CampPace pace;
    /// <summary>
    /// Below any real level, so that the first ComputePace goes through.
    /// </summary>
    int campLevel = -1;

    public List<CampReward> campRewards { get; } = [.. CampLand.guestPlaces.Select(static place => new CampReward(place))];
    /// <summary>Those who stand there now.</summary>
    public int itemAmount { get; private set; }
    public int maxAmount => pace.maxAmount;
    /// <summary>Null while the camp is full.</summary>
    public DateTime? nextSpawn => timer?.finishTime;

    static Player player => Player.instance;
    static DateTime now => ServerTime.UtcNow;

    /// <summary>
    /// A snapshot of three fields of the player; changes reach him only when the whole value is
    /// assigned back.
    /// </summary>
    static CampState state
    {
        get => new(player.camp_items_now_spawned, player.timestamp_camp_item_spawned, player.camp_items_claimed);
        set => (player.camp_items_now_spawned, player.timestamp_camp_item_spawned, player.camp_items_claimed) = value;
    }

    protected override void OnCreated() => Begin().Forget();

    protected override void OnDestroyed()
    {
        alertSource.Dispose();
        timer?.Dispose();
    }

    async Task Begin()
    {
        // Also ends when the component is gone, so the wait can't outlive it; the next line then
        // leaves before anything is subscribed.
        await Wait.Until(
            () => !this.Exists() || GameCore.instance is { isInitialized: true } && Player.instance != null && Defs.game != null);
        if (!this.Exists()) return;
        ComputePace();
        // Kept so that the handler is removed from the same player it was added to, even if
        // Player.instance has changed by then.
        var owner = player;
        Follow(() => owner.levelCampChanged += Grow, () => owner.levelCampChanged -= Grow);
        foreach (var spot in campRewards) spot.claimRewardClicked += ClaimReward;
        timer = new(0, null);
        timer.finished += _ => GenerateItems();
        GenerateItems();
    }

    void Grow(int _)
    {
        ComputePace();
        UpdateTimer();
    }

    void ComputePace()
    {
        // The pace only ever rises with the level; an equal or lower one changes nothing.
        if (player.level_camp <= campLevel) return;
        campLevel = player.level_camp;
        pace = new(Defs.game, UpgradeDefs.camp, campLevel);
    }

    public TimeSpan GetSpawnInterval() => pace.GetInterval(player.camp_items_claimed);

    /// <summary>Lets in everybody who has come since the last time.</summary>
    void GenerateItems()
    {
        var camp = pace.CatchUp(state, now);
        // Without a new arrival nothing is written or sent, but timer and guests are still brought
        // up to date.
        if (camp.waiting > state.waiting)
        {
            state = camp;
            ReportSpawn().Forget();
        }
        UpdateTimer();
        ShowGuests(player.camp_items_now_spawned);
    }

    void UpdateTimer()
    {
        var isFull = player.camp_items_now_spawned >= maxAmount;
        if (isFull && timer?.finishTime == null) return;
        // Counts from the saved arrival, not from now, so time spent away is included. A full camp
        // stops the timer.
        timer?.UpdateFinishTime(isFull ? null : player.timestamp_camp_item_spawned + GetSpawnInterval());
    }

    /// <summary>Each at a free place; where somebody has just given something, only when there is no other.</summary>
    void ShowGuests(int target)
    {
        if (itemAmount >= target) return;
        // Sorted by the order of the states, and by chance among equals.
        var free = campRewards.Where(static spot => spot.state != CampReward.State.HasReward).OrderBy(static spot => spot.state)
            .ThenBy(_ => random.Next()).ToList();
        var coming = Math.Min(target, maxAmount) - itemAmount;
        if (free.Count < coming)
            Log.Exception(new InvalidOperationException("There is no free camp reward to spawn reward onto! Aborting."));
        foreach (var spot in free.Take(coming))
        {
            spot.Activate(true);
            itemAmount++;
        }
        rewardSpawned?.Invoke(itemAmount, maxAmount);
        // The alert starts one guest before the camp is full: with room for 6, at 5. Claims then
        // count it down to zero.
        if (itemAmount >= maxAmount - 1) alertSource.count = itemAmount;
    }

    /// <summary>The player has it at once; the server hears of it.</summary>
    void ClaimReward(CampReward spot)
    {
        // Read before the claim lowers the count, since both the new state and the server need to
        // know it.
        var wasFull = player.camp_items_now_spawned >= maxAmount;
        itemAmount = Math.Max(itemAmount - 1, 0);
        state = state.Claim(wasFull, now);
        UpdateTimer();
        // The count already includes this claim, as Generate expects.
        var reward = Generate(player.camp_items_claimed);
        spot.SetReward(reward);
        ReportClaim(reward, wasFull).Forget();
        PlayerResources.Apply(reward, isAnimated: true);
        RewardAnimator.instance?.Animate(reward, spot.rewardButton?.rewardAnimationOrigin);
        rewardClaimed?.Invoke(itemAmount, maxAmount);
        if (alertSource.count > 0) alertSource.count = itemAmount;
    }

    /// <param name="claim">How many rewards the player has taken on this day, with this one.</param>
    public Transaction Generate(int claim)
    {
        // Claims 10, 20 and 30 give a tech point. Claim 40 is past the limit and falls through to
        // prestige, as a multiple of 8.
        if (claim is >= 1 and <= LastTechPoint && claim % TechPointEvery == 0 && IsOpen(LocalDefs.instance.techtreeAvailability))
            return new(ResourceType.tech_points, 1);
        if (claim >= 1 && claim % PrestigeEvery == 0 && player.club != null) return new(ResourceType.prestige_points, 1);
        var hasRoom = IsOpen(LocalDefs.instance.mergeAvailability) && !MergeItems.instance.isStorageFull;
        // The upper bound is exclusive. With room for an item the draw is 1 to 10: 9 and 10 give
        // an item, 8 energy, the rest gold. Without room it ends at 8. A draw that can't be
        // honoured, such as energy when it is full, becomes gold.
        var luck = player.level == 1 ? 1 : random.Next(1, hasRoom ? 11 : 9);
        if (luck >= 9 && MergeItems.RandomMergeItem() is { } item) return new([], item);
        return luck == 8 && player.energy < player.totalMaxEnergyReward ? new(ResourceType.energy, 1) : new(ResourceType.gold, pace.gold);
    }

    /// <summary>
    /// A missing gate counts as open.
    /// </summary>
    static bool IsOpen(FeatureAvailability? gate) => gate?.isAvailable != false;

    static async Task ReportSpawn()
    {
        // Copied before the wait, so that the log names what was sent.
        var (waiting, last) = (player.camp_items_now_spawned, player.timestamp_camp_item_spawned);
        try
        {
            await ServerApi.instance!.SendCampItemSpawnedAuthorized(waiting, last);
        }
        catch (GraphQLException refusal)
        {
            Log.Error($"Report new camp cyclist spawns. Now spawned: {waiting}, time spawned: {last}");
            Log.Exception(new GraphQLExceptionTW(refusal, logErorrs: true));
        }
    }

    static async Task ReportClaim(Transaction reward, bool resetSpawnedTime)
    {
        // The owner is held across the wait, so the picker advances for the player who claimed,
        // and only once the server has accepted.
        var (owner, waiting) = (player, player.camp_items_now_spawned);
        try
        {
            await ServerApi.instance!.ClaimCampCyclist(waiting, reward, resetSpawnedTime);
            owner.camp_item_picker++;
        }
        catch (GraphQLException refusal)
        {
            Log.Error($"Report camp cyclist claim. Now spawned: {waiting}, Reward: {reward.GetDescription()}");
            Log.Exception(new GraphQLExceptionTW(refusal, logErorrs: true));
        }
    }
}
