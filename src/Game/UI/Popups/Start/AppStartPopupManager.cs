namespace Game;

/// <summary>
/// Greets the player once in each run of the game, and again when he comes back to it on another day. At home in his camp he is shown the
/// one thing that deserves his attention most. Only medals that he won while he was away don't count as that.
/// </summary>
public sealed class AppStartPopupManager : Component
{
    const int NewsFromLevel = 3, OffersFromLevel = 2, FreeRewardsTaken = 15, MissingMembers = 5;
    const float Arrival = 0.8f, RoundSeconds = 1;
    static readonly TimeSpan longSeason = TimeSpan.FromDays(4), seasonToSumUp = TimeSpan.FromDays(2);

    /// <summary>Nobody has been greeted since the game was started.</summary>
    public static bool firstLoad { get; set; } = true;

    public FeatureAvailability? leaderboardsAvailability = LocalDefs.instance.leaderboardsAvailability,
        techtreeAvailability = LocalDefs.instance.techtreeAvailability,
        pvpAvailability = LocalDefs.instance.leaderboardsAvailability;
    public Picture clubsIcon = Icons.Get("club");

    static Player player => Player.instance;
    static AccountLocalStorage seen => AccountLocalStorage.instance!;
    static DateTime now => ServerTime.UtcNow;

    protected override void OnStarted()
    {
        if (firstLoad) Run(AwaitCamp());
    }

    /// <summary>
    /// The home scene also shows the start, and whatever the player does first. Who finds his camp only today has enough to look at.
    /// </summary>
    IEnumerator<Wait?> AwaitCamp()
    {
        yield return Wait.Until(static () => GameCore.instance is { isInitialized: true } && ScreenManager.IsInGameplayScreen());
        if (ScreenManager.instance!.rootScreenType != ScreenType.Camp)
        {
            firstLoad = false;
            yield break;
        }
        do
        {
            yield return Wait.Until(IsAtRest);
            yield return Wait.Seconds(Arrival, Clock.Real);
        } while (!IsAtRest());
        if (!firstLoad) yield break;
        firstLoad = false;
        ShowStartupPopup().Forget("a greeting");
    }

    static bool IsAtRest() =>
        GameCore.instance is { isInitialized: true } && !IsBusy() && ScreenManager.instance?.currentScreen is CampScreen;
    public static bool IsBusy() => MetaTutorial.isShown || AbstractPopup.isAnyOpen || LoadingBar.isShown
        || ScreenManager.instance is { inTransition: true } or { openMenu: not null };
    static bool IsOpen(FeatureAvailability? gate) => gate?.isAvailable != false;

    public async Task ShowStartupPopup()
    {
        if (player.isBanned)
        {
            await PlayerBannedPopup.Show();
            // The screen behind the popup still reads the player, so he is logged out only when the popup has gone.
            Login.Logout();
            return;
        }
        if (await ShowNews()) return;
        await ShowMedals();
        if (await ShowQualification()) return;
        // While the server was asked the player may have opened something, or begun a race.
        await Wait.Until(static () => !IsBusy());
        if (ScreenManager.IsInGameplayScreen()) (FindGreeting() ?? (static () => Task.CompletedTask))().Forget("a greeting");
    }

    static async Task ShowMedals()
    {
        if (MedalsManager.instance is not { acquiredWhenOffline: { Count: > 0 } won } manager) return;
        foreach (var medal in won) await MedalPopup.Show(medal.medalType);
        manager.SaveMedals();
    }

    /// <summary>The first that there is a reason for.</summary>
    Func<Task>? FindGreeting()
    {
        if (HasNewChain()) return ShowLegendaryChainPopup;
        if (player.level >= OffersFromLevel && FindOffer() is { } offer) return () => ShowOfferPopup(offer);
        if (Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.IsAvailable()) is { startingTrack.isCompleted: false } road)
            return () => RoadmapEventPopup.Show(road);
        if (FindSeasonReason() is { } reason)
            return () => ShowSeasonPassPopup(reason == SeasonReason.Reward, reason == SeasonReason.Summary);
        if (IsOpen(pvpAvailability)
            && Pvp.instance?.GetAllHistories().Values.Any(static past => past is { reward: not null, isRewardClaimed: false }) == true)
            return UnclaimedPvpRewardPopup.Show;
        if (IsOpen(techtreeAvailability) && !Techtree.IsResearching() && Techtree.AffordableUpgradeableTechs() is { Count: > 0 }
            && Random.Shared.Next(2) == 0)
            return static () => PossibleTechTreePopup.Show(ScreenManager.instance!.bottomPanel.quickMenu);
        if (!IsOpen(leaderboardsAvailability)) return null;
        seen.lastAppStartLeaderboardPopup = !seen.lastAppStartLeaderboardPopup;
        return seen.lastAppStartLeaderboardPopup ? OpenLeaderboard : null;
    }

    static Task OpenLeaderboard()
    {
        LeaderboardScreen.Open();
        return Task.CompletedTask;
    }

    /// <summary>Shows news: one a day at most, and each once.</summary>
    static async Task<bool> ShowNews()
    {
        if (player.level < NewsFromLevel || AppLocalStorage.instance is not { } store || store.activeFlashNews.Contains(DateTime.Today))
            return false;
        var found = await ServerApi.instance!.GetActiveFlashNews() ?? [];
        if (found.Where(news => !store.activeFlashNewsIds.Contains(news.id)).MinBy(static news => news.endTime) is not { } first)
            return false;
        store.InsertActiveFlashNewsSeen(first.id, DateTime.Today);
        await Wait.Until(static () => !IsBusy());
        ActiveFlashNewsPopup.Show(first).Forget();
        return true;
    }

    /// <summary>
    /// Whether the player's club rides in a league this time, and in which. A round that changes nothing takes nobody's greeting.
    /// </summary>
    async Task<bool> ShowQualification()
    {
        if (player.club is not { } club) return false;
        for (var asked = Time.unscaledTime; Clubs.instance?.currentRound == null; await Wait.Frames(1))
            if (Time.unscaledTime - asked > RoundSeconds) return false;
        var round = Clubs.instance.currentRound;
        if (round.id == seen.cvcRoundIdQualificationPopup || !round.isActive) return false;
        // While the round was asked for he may have opened something, or left for a race: then he is told next time.
        await Wait.Until(() => !this.Exists() || !IsBusy());
        if (!this.Exists()) return true;
        seen.cvcRoundIdQualificationPopup = round.id;
        var (league, before) = (club.leagueRank, seen.clubLeagueTold);
        if (before == (club.id, league)) return false;
        seen.clubLeagueTold = (club.id, league);
        // The best league is the first.
        var (isIn, isDown) = (league != 0, before.club == club.id && before.league > 0 && league > before.league);
        var dialog = await AbstractPopup.InTurn(() => Dialog.ShowAndGetDialog(Keys.Qualification_result,
            isIn && !isDown ? Keys.Congratulations : Keys.Better_luck_next_time,
            isIn ? (isDown ? Keys.qualification_down : Keys.qualification_success)
                .Translate(("{leagueTier}", Clubs.LeagueToString(league, " ", true)))
                : Keys.qualification_failed.Translate(("{number}", $"{MissingMembers}")),
            isIn ? Keys.League : null));
        dialog.SetIcon(clubsIcon);
        if (await dialog.WaitUntilClosed() == DialogButton.First && isIn) ClubScreen.Open(ClubTab.LeagueGroup);
        return true;
    }

    /// <summary>The popup of a new chain comes again until the player has looked at the chain itself.</summary>
    bool HasNewChain() => LegendaryChainScreen.isOffered && seen.legendaryChainPopupIDSeenLast < Defs.currentLegendaryChain.id;

    static Trade? FindOffer()
    {
        var snapshot = Trade.GetPlayerObject();
        return GameCore.instance.trades.Where(static trade => trade is { isOffer: true, isWithinTimeBounds: true }
            && CampOfferPopup.CanShow(trade.type)
                && !seen.offersSeenAsPopup.Contains(trade.id_trade) && !trade.IsPurchaseLimitReached() && !trade.IsLimitFromDateReached())
            .Where(trade => trade.EvaluateShowCondition(snapshot)).Shuffle(Random.Shared).FirstOrDefault();
    }

    enum SeasonReason { New, Reward, Summary }

    static SeasonReason? FindSeasonReason()
    {
        var (isOpen, season) = (IsOpen(LocalDefs.instance.seasonPassAvailability), Defs.currentSeason);
        if (isOpen && season != null && season.id > seen.seasonPopupSeen && season.dateEnd - now > longSeason) return SeasonReason.New;
        if (isOpen && SeasonPass.IsUnclaimedRewardAvailable()) return SeasonReason.Reward;
        return season != null && season.dateEnd - now > seasonToSumUp
            && player.currentSeasonPass is { boughtPremium: false, boughtClassic: false, boughtTour: false,
                picked_reward_index_free: >= FreeRewardsTaken }
            ? SeasonReason.Summary : null;
    }

    public static async Task ShowSeasonPassPopup(bool unclaimedReward, bool showSeasonPassSumary)
    {
        if (Defs.currentSeason is { } season) seen.seasonPopupSeen = season.id;
        await CampSeasonPassPopup.Show(unclaimedReward, showSeasonPassSumary);
    }

    public static async Task ShowOfferPopup(Trade trade)
    {
        seen.offersSeenAsPopup.Add(trade.id_trade);
        AccountLocalStorage.Save();
        await (trade.type == TradeType.CHRISTMAS ? (Task)CampChristmasOfferPopup.Show(trade) : CampOfferPopup.Show(trade));
    }

    public static Task ShowLegendaryChainPopup() => LegendaryChainPopup.Show();
}
