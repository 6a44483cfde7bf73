namespace Journeys.Results;

public sealed class RaceResultTests : IDisposable
{
    readonly Rider rider = new();

    public void Dispose() => rider.Dispose();

    static Debriefing? result => Scenes.Find<Debriefing>();
    static (int gold, int energy, int experience, int level, int won) Wealth =>
        (Player.instance.gold, Player.instance.energy, Player.instance.experience, Player.instance.level, Player.instance.races_win);

    /// <summary>Starts a race on the first track, as somebody who knows the lessons.</summary>
    void StartRace()
    {
        var start = rider.Finish(RaceStarter.StartMinigame(rider.Finish(QuickStart.PrepareFirstTrack())));
        Assert.Equal(RaceStarter.Result.Success, start);
        rider.Until(() => SprintManager.instance is { isRacing: true });
    }

    /// <summary>Everybody is just before the line, in this order.</summary>
    void Ride(int place)
    {
        var race = SprintManager.instance!;
        var line = race.finish.transform.position.Z;
        foreach (var (racer, at) in Racer.racers.Where(racer => !racer.isPlayer)
            .Select((racer, i) => (racer, at: i + 1 < place ? 1.5f + i : 60 + 5 * i)))
            racer.myRigidbody.Teleport(new(racer.x, 0, line - at));
        race.racerPlayer.myRigidbody.Teleport(new(0, 0, line - 12));
        rider.Until(() => race.finish.gameOver);
    }

    void Home()
    {
        rider.Until(() => Scenes.active.name == SceneLoader.metaScene);
        rider.Until(() => result!.sceneObject.scene == Scenes.active);
    }

    void Claim()
    {
        result!.OnClickClaim();
        result.OnClickClaim();
        rider.Until(() => !result.Exists(), 10);
        Assert.False(RuntimeStorage.GetBool(RaceKeys.Debriefing, true));
    }

    /// <summary>What the player sees is what the server knows.</summary>
    void ExpectTheSameAfterARestart()
    {
        var before = Wealth;
        rider.Finish(rider.LogIn());
        Assert.Equal(before, Wealth);
    }

    [Theory]
    [InlineData(1), InlineData(3)]
    public void TheResultIsShownOverTheRaceAndClaimedOnceAtHome(int place)
    {
        StartRace();
        Ride(place);
        rider.Until(() => result is { canvas.active: true });
        Assert.NotEqual(SceneLoader.metaScene, Scenes.active.name);
        Home();
        var (before, won) = (Player.instance.gold, result!.afterPlay.reward.GetAmount(ResourceType.gold));
        Assert.Equal(place, result.afterPlay.place);
        Claim();
        Assert.InRange(won, 1, int.MaxValue);
        Assert.Equal(before + won, Player.instance.gold);
        ExpectTheSameAfterARestart();
    }

    /// <summary>With his reward in hand he stands before the same track, and rides against those who fit his team by now.</summary>
    [Fact]
    public void WhoLosesCanTryAgain()
    {
        StartRace();
        // Nothing was done wrong, and nothing is left: there is still something to be told.
        var me = SprintManager.instance!.racerPlayer;
        me.AddStamina(0.2f * me.maxStamina - me.stamina);
        Ride(3);
        Home();
        rider.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: RoadmapScreen });
        var (before, won, track) =
            (Player.instance.gold, result!.afterPlay.reward.GetAmount(ResourceType.gold), (SprintTrack)result.afterPlay.track);
        Assert.True(result.losePanel is { againButton.active: true, reasonText.text.Length: > 0 });
        result.OnClickAgain();
        rider.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen }, 10);
        Assert.Equal(before + won, Player.instance.gold);
        // One level more, and the team is so strong that its bicycles are faster.
        var (leader, speed) = (track.GetTrackCyclists()[0]!, track.enemy_behind_sprint_speed);
        UpgradeBuffer gained = new(leader);
        gained.Add(1, Defs.game.cyclist_power_per_level, Cyclists.GetUpgradeLevelCost(leader.tier), payWithGems: false);
        Assert.True(rider.Finish(gained.Send()));
        leader.power += Defs.game.cyclist_power_per_level;
        Assert.Equal(RaceStarter.Result.Success, rider.Finish(RaceStarter.StartMinigame(track)));
        Assert.True(track.enemy_behind_sprint_speed > speed);
    }

    /// <summary>
    /// Every third victory offers it. Before the claim it is paid with the rest, after it by itself, and so it is for a refused race.
    /// </summary>
    [Theory]
    [InlineData(false, 5), InlineData(true, 5), InlineData(false, 4, "minigameCompleted")]
    public void AnAdMultipliesTheGoldOnce(bool claimedFirst, int factor, string? refused = null)
    {
        StartRace();
        rider.line.refuses = request => refused != null && request.Contains(refused);
        AccountLocalStorage.instance!.gamesWonFromLastAdDisplay = 5;
        // With this perk no ad is shown, and the button pays at once.
        Player.instance.currentSeasonPass.no_ads_this_season = true;
        Ride(1);
        Home();
        var (before, won, panel) = (Player.instance.gold, result!.afterPlay.reward.GetAmount(ResourceType.gold), result.winPanel);
        Assert.True(panel.extraGoldAdDisplayed);
        if (claimedFirst) result.OnClickClaim();
        panel.OnClickExtraGoldAdReward();
        rider.Until(() => rider.line.requests.Exists(static request => request.Contains("watchedAd")), 10);
        if (!claimedFirst) Claim();
        rider.Until(() => Player.instance.gold == before + factor * won, 10);
        ExpectTheSameAfterARestart();
    }

    /// <summary>A beginner is asked for a name next, and finds the race's reward counted without further ado.</summary>
    [Fact]
    public void TheFirstRaceOfAllLeadsToTheName()
    {
        var track = Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.isTutorial);
        var team = Cyclists.instance.GetCurrentTeam();
        RuntimeStorage.SetValue(RaceKeys.Track, track);
        RuntimeStorage.SetValue(RaceKeys.Cyclists, new List<Cyclist> { team[0] });
        rider.Finish(SceneLoader.Load("Level1", showLoading: false));
        rider.WaitForRace();
        MinigameCanvas.instance!.tutorial.active = false;
        Ride(1);
        Home();
        rider.Until(static () => Scenes.Find<UsernameScreen>() != null);
        Assert.True(Player.instance.IsTutorialComplete(TutorialState.MinigameTutorialFinished));
        Claim();
        Assert.NotNull(Scenes.Find<UsernameScreen>());
        ExpectTheSameAfterARestart();
    }

    /// <summary>The request or its answer: the player presses once more, and has raced once.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void AReportThatIsLostOnItsWayCountsOnce(bool arrives)
    {
        StartRace();
        if (arrives) rider.line.loseAnswer = "minigameCompleted";
        else rider.line.loseRequest = "minigameCompleted";
        Ride(1);
        rider.Until(() => Scenes.Find<ConnectionLost>() is { state: PopupState.Opened });
        Scenes.Find<ConnectionLost>()!.OnClickFirst();
        Home();
        Claim();
        Assert.Equal(2, rider.line.requests.Count(static request => request.Contains("minigameCompleted")));
        ExpectTheSameAfterARestart();
    }

    /// <summary>The disk is full, say: he is told so, and doesn't ride on behind a track that he hasn't won.</summary>
    [Theory]
    [InlineData(1), InlineData(3)]
    public void ARaceThatTheServerRefusesCountsNowhere(int place)
    {
        StartRace();
        var (before, track) = (Wealth, RuntimeStorage.GetValue<SprintTrack>(RaceKeys.Track, null!));
        rider.line.refuses = static request => request.Contains("minigameCompleted");
        Ride(place);
        Home();
        rider.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: RoadmapScreen });
        if (place > 1) result!.OnClickAgain();
        Claim();
        Assert.Equal(PopupState.Opened, Scenes.Find<ServerErrorPopup>()?.state);
        Assert.Equal((before, 0), (Wealth, track.won));
        ExpectTheSameAfterARestart();
    }

    [Fact]
    public void WhoClosesTheWindowKeepsWhatTheRaceBrings()
    {
        StartRace();
        var before = Wealth;
        Loop.Quit();
        rider.Until(() => result is { canvas.active: true });
        Assert.Single(rider.line.requests, static request => request.Contains("minigameCompleted"));
        rider.Finish(rider.LogIn());
        Assert.Equal((before.energy, before.won), (Player.instance.energy, Player.instance.races_win));
        Assert.InRange(Player.instance.gold, before.gold + 1, int.MaxValue);
    }
}
