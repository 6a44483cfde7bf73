/*
 * Gets new prospects, either when the timer has run out or earlier for a refresher, gems or an ad.
 * The paid ways go through FoldAndGenerate, some after a question, and all ways meet in
 * GenerateProspects, which checks the cost, locks input and shows the waiting panel around
 * Generate. Generate asks the server, has the riders made, and only on success pays and rebuilds
 * the list. UpdateGenerateProspectsBox follows the timer, and SetGenerateProspectBox refreshes the
 * prices and stocks on the ways.
 */
namespace Game;

/// <summary>New riders on offer: for nothing when the time has come, before that for a price.</summary>
partial class RecruitmentScreen
{
    /// <summary>
    /// Below level 5 a player gets 3 ads per UTC day, from level 5 on 1.
    /// </summary>
    const int LevelWithOneAd = 5, AdsOfBeginners = 3, AdTimeout = 5000;

    /// <summary>
    /// Set by the animator's onEnd and awaited in Generate, so that the list changes behind the
    /// panel. GenerateProspects clears it, so that the next run waits again.
    /// </summary>
    bool generatingPanelShown;

    public void OnClickShowNewProspects() => GenerateProspects(BuyMethod.None).Forget();
    public void OnClickSpeedUp() => animator.SetBool(Expanded, true);
    public void OnClickFold() => animator.SetBool(Expanded, false);

    public void OnClickSpeedUpWithRefresher()
    {
        // With none left, the click explains how to get refreshers instead of failing.
        if (player.refreshers < 1) OnClickRefresher();
        else FoldAndGenerate(BuyMethod.Refresher);
    }

    public void OnClickSpeedUpWithRefresherEpic()
    {
        // Unlike the ordinary refresher, an epic one is spent only after a question.
        if (player.refreshersEpic < 1) OnClickRefresherEpic();
        else Confirm(BuyMethod.RefresherEpic, Keys.Spend_refresher_to_show_legendary_prospects_v2, 1, ResourceType.refreshers_epic,
            ButtonStyle.Green).Forget();
    }

    public void OnClickSpeedUpWithGems() =>
        Confirm(BuyMethod.Gem, Keys.Spend_gems_to_show_new_prospects, Defs.game.recruit_new_now_gems, ResourceType.gems, ButtonStyle.Purple)
            .Forget();

    public void OnClickSpeedUpWithAd()
    {
        if (AllowNewProspectsForAd()) FoldAndGenerate(BuyMethod.Ad);
        else Tell(Keys.Watch_ad_for_speed_up_prospects);
    }

    public static void OnClickRefresher() => Tell(Keys.Refreshers_gain);
    public static void OnClickRefresherEpic() => Tell(Keys.Epic_refreshers_gain);
    public static void OnClickTimer() => Tell(Keys.Indicate_when_new_prospects_can_be_shown);

    static void Tell(string text) => Dialog.Show(Keys.Info, text).Forget();

    async Task Confirm(BuyMethod buyMethod, string question, int price, ResourceType resource, ButtonStyle style)
    {
        // The no-break space keeps the number and the resource's glyph on one line.
        var text = question.Replace("{number}", $"{price}{Formatting.NBSP}").Replace("{resource}", resource.Glyph());
        // The screen may have been closed while the question was open, and then nothing is
        // generated.
        if (await Dialog.AskToPay(Keys.Confirm, text, Keys.Yes, payStyle: style) == DialogButton.First && this.Exists())
            FoldAndGenerate(buyMethod);
    }

    void FoldAndGenerate(BuyMethod buyMethod)
    {
        // The hand goes first, because its routine could otherwise still unfold the ways that are
        // folded here.
        StopPointing();
        OnClickFold();
        GenerateProspects(buyMethod).Forget();
    }

    /// <summary>
    /// Null for the timer and for ads, which cost no resource, so there is nothing to check or
    /// take.
    /// </summary>
    static Transaction? GetCostTransaction(BuyMethod buyMethod) => buyMethod switch
    {
        BuyMethod.Refresher => new(ResourceType.refreshers, 1),
        BuyMethod.RefresherEpic => new(ResourceType.refreshers_epic, 1),
        BuyMethod.Gem => new(ResourceType.gems, Defs.game.recruit_new_now_gems),
        _ => null,
    };

    /// <summary>A few a day for beginners, then one.</summary>
    static bool AllowNewProspectsForAd()
    {
        // Asking also starts the new day. A last ad at 23:50 yesterday lies before today's
        // midnight, so the count returns to 0; one at 08:00 today leaves it. The new timestamp
        // keeps the reset to once a day.
        if (player.last_rewarded_video_new_prospects_datestamp < ServerTime.UtcNow.Date)
            (player.last_rewarded_video_new_prospects_datestamp, player.rewarded_videos_new_prospects_in_utcday) = (ServerTime.UtcNow, 0);
        return player.rewarded_videos_new_prospects_in_utcday < (player.level < LevelWithOneAd ? AdsOfBeginners : 1);
    }

    async Task GenerateProspects(BuyMethod buyMethod)
    {
        var cost = GetCostTransaction(buyMethod);
        // Checked before the lock and the panel, so that a lack of resources shows neither.
        if (cost != null && !await ResourcesHandler.CheckEnoughResources(cost)) return;
        await inputGroup.Locked(async () =>
        {
            animator.SetBool(Generating, true);
            try
            {
                // Whether it succeeds, returns early or throws, the finally block takes the panel
                // away.
                await Generate(buyMethod, cost);
            }
            finally
            {
                generatingPanelShown = false;
                if (this.Exists()) animator.SetBool(Generating, false);
            }
        });
        SetGenerateProspectBox();
    }

    async Task Generate(BuyMethod buyMethod, Transaction? cost)
    {
        if (buyMethod == BuyMethod.Ad && !await WatchAd()) return;
        // Without the test for existence, a screen closed during the fade would leave this waiting
        // for good.
        await Wait.Until(() => generatingPanelShown || !this.Exists());
        // Started but not awaited yet, so the second runs alongside the server calls. If they take
        // 0.4 s, the await below adds about 0.6 s; if they take 3 s, it adds nothing.
        var look = Look();
        var server = ServerApi.instance!;
        var answer = await (buyMethod == BuyMethod.None ? server.GetRecruitmentTimerAuthorized() : server.SpeedupNewProspectsAuthorized());
        if (answer == null) return;
        // The server's time is taken over even when it refuses, so the countdown follows the
        // server.
        player.timestamp_new_recruits = answer.time;
        TimekeeperManager.instance.miscellaneous?.SetTimer(MiscellaneousTimekeeper.RECRUITMENT, answer.time);
        if (!answer.result) return;
        var generated = await CyclistsHandler.instance!.GenerateProspects(buyMethod);
        // Paid before the test for existence, since the riders have been made even if the screen
        // has gone. A failed attempt costs nothing and does not use up an ad of the day.
        if (generated) Pay(buyMethod, cost);
        await look;
        if (this.Exists()) ShowNewOffer();

        static async Task Look() => await Wait.Seconds(1, Clock.Real);
    }

    static void Pay(BuyMethod buyMethod, Transaction? cost)
    {
        if (cost != null) PlayerResources.Apply(cost, asCost: true);
        if (buyMethod == BuyMethod.Gem && AccountLocalStorage.instance is { } account) account.refreshedViaGems++;
        if (buyMethod != BuyMethod.Ad) return;
        // Raised before the call below, which reports the new count to the server.
        player.rewarded_videos_new_prospects_in_utcday++;
        player.last_rewarded_video_new_prospects_datestamp = ServerTime.UtcNow;
        ServerApi.instance!.SetWatchedVidoeRewardInUtcDayAuthorized(player.rewarded_videos_new_prospects_in_utcday,
            AdWatchedType.NewProspects).Forget();
    }

    static async Task<bool> WatchAd()
    {
        // An ad that was not seen through ends the attempt before the server is asked for riders.
        if (!await AdsHandler.instance.PlayRewardedAd("Rewarded", AdTimeout).ShowLoadingBar(fadeInDuration: 0.3f)) return false;
        if (AccountLocalStorage.instance is { } account) account.lastAdSeenAt = ServerTime.UtcNow;
        ServerApi.instance!.IncrementWatchedVideoRewardOnAuthClient().Forget();
        return true;
    }

    void ShowNewOffer()
    {
        // Cleared before the cards are made, because texts still kept here would not count as free
        // for the new riders.
        messages.Clear();
        CreateRecruitmentEntries();
        view.verticalNormalizedPosition = 1;
        Run(HighlightMoreRareProspects());
    }

    /// <summary>
    /// The time left is written on each call; everything below the comparison runs only when
    /// readiness changes.
    /// </summary>
    void UpdateGenerateProspectsBox(Timer timer, TimeSpan left)
    {
        var ready = timer.isFinished;
        if (!ready) timeText.text = Formatting.TimeSpanString(left, 3);
        newProspectsCard.UpdateTimer(left);
        if (prospectsReady == ready) return;
        // Stored before SetNewProspectsCardOrder, which reads it to decide where the card goes.
        prospectsReady = ready;
        timeText.active = speedUpButton.active = !ready;
        showNewProspectsButton.active = ready;
        timeTitle.Say(ready ? Keys.New_prospects_ready : Keys.New_prospects_will_be);
        if (ready)
        {
            OnClickFold();
            SetNewProspectsCardOrder();
        }
    }

    /// <summary>
    /// Runs after each attempt that did not throw. A way that is not possible is only greyed, so
    /// its click can still explain why.
    /// </summary>
    void SetGenerateProspectBox()
    {
        if (!this.Exists()) return;
        var capacity = player.GetProspectCapacity();
        var free = player.currentSeasonPass?.no_ads_this_season == true;
        ways.refresher.Show(Keys.New_recruits, capacity, "1", player.refreshers > 0, player.refreshers);
        ways.epic.Show(Keys.New_epic_legendary_recruits, capacity, "1", player.refreshersEpic > 0, player.refreshersEpic);
        ways.ad.button.icon = free ? "noAdCollect" : "video";
        ways.ad.Show(Keys.New_recruits, capacity, free ? Keys.Free : Keys.Watch, AllowNewProspectsForAd());
        // Gems bring one more.
        ways.gems.Show(Keys.New_rare_legendary_epic_recruits, capacity + 1, $"{Defs.game.recruit_new_now_gems}", true);
    }
}
