namespace Game;

partial class TrackButtonSimple
{
    const int DaysWithShop = 3, DaysWithSomeShop = 6;
    const float SomeShop = 0.3f;

    /// <summary>Stays on after a refusal: the road offers the reward again when it is opened anew.</summary>
    public bool isFirstRewardClaiming { get; private set; }

    /// <summary>Asks the player, then the server. A reward that was granted arrives even when this screen is gone by then.</summary>
    public async Task<bool> ClaimFirstReward()
    {
        if (isFirstRewardClaiming) return false;
        isFirstRewardClaiming = true;
        var pressed = await ClaimFirstRewardDialog.Show(sprintTrack.layout!, sprintTrack.firstReward ?? [], OffersTokenShop(),
            Place.OpenedBy(sprintTrack));
        if (pressed != DialogButton.First || await Ask() is not { } rewards) return false;
        sprintTrack.SetFirstRewardClaimed();
        await Take(rewards);
        firstRewardClaimed?.Invoke(this);
        globalFirstRewardClaimed?.Invoke(sprintTrack);
        isFirstRewardClaiming = false;
        return true;
    }

    /// <summary>In the first days of an event its tokens can still be multiplied.</summary>
    bool OffersTokenShop()
    {
        if (sprintTrack.roadmap is not { isEvent: true, start_time: not null } roadmap) return false;
        if (sprintTrack.firstReward?.Exists(static reward => reward.type == ResourceType.event_tokens) != true) return false;
        var days = (int)Math.Round((ServerTime.UtcNow - roadmap.GetResultingStartTime()!.Value).TotalDays);
        if (days is < 0 or > DaysWithSomeShop) return false;
        return days <= DaysWithShop || GameCore.random.NextSingle() < SomeShop && HasEventOffer();
    }

    static bool HasEventOffer()
    {
        var player = Trade.GetPlayerObject();
        return GameCore.instance.trades.Exists(
            trade => trade.category.type == CategoryType.EVENT_OFFERS && trade.EvaluateShowCondition(player));
    }

    /// <summary>Asks the server for the reward. Returns what was granted, or null.</summary>
    async Task<List<Resource>?> Ask()
    {
        var reward = sprintTrack.roadmap is { isEvent: true } ? sprintTrack.firstReward : null;
        try
        {
            var answer = await ServerApi.instance!.ClaimTrackFirstRewardAuthorized(sprintTrack.id_track, reward);
            if (answer is { result: true }) return RecordJson.Read<List<Resource>>(answer.json ?? "[]") ?? [];
            if (this.Exists()) Dialog.ShowAlert(Keys.Error, answer?.error, Keys.Ok).Forget();
        }
        catch (GraphQLException refusal)
        {
            Log.Error($"ClaimFirstReward. Track: {sprintTrack.id_track}");
            Asking.Tell(refusal);
        }
        return null;
    }

    async Task Take(List<Resource> rewards)
    {
        var reward = new Transaction(rewards);
        var hasBike = reward.simpleResources.Exists(static item => item.type == ResourceType.tech_bike);
        // A cyclist comes with his own row.
        if (rewards is not [CyclistResource]) PlayerResources.Apply(reward, isAnimated: this.Exists());
        if (hasBike) RuntimeStorage.SetValue(NodeUI.NewBike, true);
        if (rewards.Exists(static item => item is CyclistResource)
            && await ConnectionLost.Try(ServerApi.instance!.GetPlayerCyclistsAuthorized) is { } cyclists)
            Cyclists.instance.Welcome(cyclists);
        if (!this.Exists()) return;
        if (!hasBike) RewardAnimator.instance?.Animate(reward, rectTransform);
        if (visible) Run(ChangeFace());
    }
}
