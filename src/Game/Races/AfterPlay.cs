namespace Game;

/// <summary>
/// What follows from a race: the report, the counters, and the reward when the player takes it. Sits beside each display of a result.
/// </summary>
public sealed class AfterPlay : Component
{
    const int AdFactor = 5, SmallAdFactor = 2, SimulationMilestone = 10;

    public int extraAdRewardMultiplier { get; private set; }
    public Track track { get; private set; }
    public Transaction reward { get; private set; }
    /// <summary>What the claim credits.</summary>
    public Transaction rewardToAnimate { get; private set; }
    public bool superTrackFinalCounterWin { get; private set; }
    public bool afterTutorial { get; private set; }
    public bool wasClaimed { get; private set; }
    /// <summary>-1 for a race that was not finished.</summary>
    public int place { get; private set; }
    /// <summary>Why the server doesn't count the race.</summary>
    GraphQLException? refusal;

    public bool isRefused => refusal != null;
    public bool firstEverTutorialPlay => !Player.instance.IsTutorialComplete(TutorialState.MinigameTutorialFinished) && track.isTutorial;

    public async Task Init(Track track, List<Cyclist>? cyclists, Transaction reward, int place, int teamPower, int permanentPower,
        bool wasSimulated, int timesSimulated)
    {
        (this.track, this.reward, rewardToAnimate, this.place) = (track, reward, reward, place);
        extraAdRewardMultiplier = GetExtraAdRewardMultiplier(track, timesSimulated);
        await ApplyResults(reward, cyclists ?? [], place, teamPower, permanentPower, wasSimulated, timesSimulated);
        if (isRefused) return;
        if (firstEverTutorialPlay) reward.resources.RemoveAll(static item => item?.type.IsMergeItem() == true);
        CountRaces(wasSimulated, timesSimulated);
        await ClaimTutorialReward();
        ReportMilestone(wasSimulated, timesSimulated);
    }

    public async Task ApplyResults(Transaction reward, List<Cyclist> cyclists, int place, int power, int permanentPower, bool wasSimulated,
        int timesSimulated)
    {
        var won = place == 1;
        superTrackFinalCounterWin = won && track is SuperTrack super && super.IsNextWinFinalCounterWin(timesSimulated);
        if (!wasSimulated) await SendMinigameCompleted(reward, cyclists, place, power, permanentPower);
        if (isRefused) return;
        Player.instance.SaveTrackPlayed(track, won, wasSimulated, power, timesSimulated);
        foreach (var cyclist in cyclists)
        {
            cyclist.races_played += timesSimulated;
            if (won) cyclist.races_won += timesSimulated;
        }
    }

    /// <summary>
    /// Reports the race until the network lets it through. One that the server refuses would be gone at the next start, and with it all
    /// that was won behind it: it doesn't count here either, and whoever claims its reward is told why.
    /// </summary>
    public async Task SendMinigameCompleted(Transaction reward, List<Cyclist> cyclists, int place, int power, int permanentPower)
    {
        try
        {
            await ServerApi.instance!.MinigameCompleted(track.id_track, reward, cyclists, place, power, permanentPower);
        }
        catch (GraphQLException error)
        {
            Log.Error($"Minigame completed. Track: {track.id_track}, place: {place}, cyclists: {cyclists.Count}");
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            refusal = error;
        }
    }

    public async Task ClaimReward()
    {
        // Whoever presses twice is paid once.
        if (wasClaimed) return;
        wasClaimed = true;
        if (refusal != null)
        {
            Asking.Tell(refusal);
            return;
        }
        PlayerResources.Apply(rewardToAnimate, isAnimated: !afterTutorial);
        if (!afterTutorial) RewardAnimator.instance?.Animate(rewardToAnimate);
        if (track is not SuperTrack super) return;
        PreplayScreen.Return(track, hasWon: place == 1);
        if (!superTrackFinalCounterWin) return;
        var (gold, gems) = super.CurrentFinalReward(previousCycle: !super.isCompleted);
        var gain = new Transaction(gold, gems);
        var session = ServerApi.instance;
        await SuperTrackPopup.Show(super, gain, super.isGem);
        if (ServerApi.instance != session) return;
        PlayerResources.Apply(gain, isAnimated: true);
        RewardAnimator.instance?.Animate(gain);
    }

    /// <summary>The player watched an ad for more gold, before or after taking the rest.</summary>
    public void RedeemExtraGoldReward() => RedeemExtraGold().Forget("extra gold after a race");

    public Task FinishTutorial()
    {
        afterTutorial = true;
        return PlayerHandler.SetTutorialComplete(TutorialState.MinigameTutorialFinished);
    }

    public static int GetExtraAdRewardMultiplier(Track track, int timesSimulated) =>
        timesSimulated > 1 || track.roadmap is { isEvent: true } ? SmallAdFactor : AdFactor;

    async Task RedeemExtraGold()
    {
        var amount = reward.GetAmount(ResourceType.gold) * (extraAdRewardMultiplier - 1);
        var extra = new Transaction(ResourceType.gold, amount);
        await ResourcesHandler.SendToServer(extra, "reward_ad_after_race");
        if (AccountLocalStorage.instance is { } account) account.gamesWonFromLastAdDisplay = 0;
        // A race that doesn't count is never claimed, but the ad was watched.
        if (wasClaimed || isRefused)
        {
            PlayerResources.Apply(extra, isAnimated: true);
            RewardAnimator.instance?.Animate(extra, Screen.pixels / 2);
            return;
        }
        rewardToAnimate = new(reward.GetAmount(ResourceType.gold) + amount, experience: reward.GetAmount(ResourceType.experience),
            tech_points: reward.GetAmount(ResourceType.tech_points), mergeItems: [.. reward.mergeItemsNoNulls]);
    }

    void CountRaces(bool wasSimulated, int timesSimulated)
    {
        var player = Player.instance;
        if (wasSimulated) player.races_simulate += timesSimulated;
        else player.races_play++;
        if (place == 1) player.races_win += timesSimulated;
        else player.races_lose += timesSimulated;
    }

    /// <summary>The first track gives its reward by itself. Without an answer it waits on the roadmap.</summary>
    async Task ClaimTutorialReward()
    {
        if (!track.isTutorial || !track.isCompleted || track is not SprintTrack { isFirstRewardClaimed: false } sprint) return;
        try
        {
            if (await ServerApi.instance!.ClaimTrackFirstRewardAuthorized(track.id_track) is not { result: true } response) return;
            PlayerResources.Apply(new Transaction(RecordJson.Read<List<Resource>>(response.json ?? "[]") ?? []));
            sprint.SetFirstRewardClaimed();
        }
        catch (Exception error)
        {
            Log.Exception(error, "the first track's reward");
        }
    }

    static void ReportMilestone(bool wasSimulated, int timesSimulated)
    {
        var count = Player.instance.races_simulate;
        if (!wasSimulated || count < SimulationMilestone || count - timesSimulated >= SimulationMilestone) return;
        FirebaseEvent.SendConvertedAFEvent("af_track_simulations", new() { ["af_simulations_count"] = $"{count}" });
    }
}
