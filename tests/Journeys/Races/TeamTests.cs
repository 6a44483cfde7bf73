/*
 * Plays the team screen before a race: choosing riders, buying energy or a third place, starting,
 * simulating, and what may interrupt a start. Tests come home first, mostly hire a second rider,
 * open a track and fill the team, then tap and poll until the expected screen is there. Lost
 * answers are staged through player.line, so that a retry reaches the server a second time, and a
 * restart then shows whether something was counted twice. Track definitions are changed in the
 * game's memory, which lasts until the next restart.
 */
namespace Journeys.Races;

/// <summary>Before a race: who rides, and what comes between a player and the start.</summary>
public sealed class TeamTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.Returning();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Found anew in the current Worldmap on each access, so it also fits after a restart. Without
    /// a restart in between it yields the same track, which is why tests can change its definition
    /// through it.
    /// </summary>
    static SprintTrack second => Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.trackNumber == 2);
    static PreplayScreen screen => GamePlayer.Find<PreplayScreen>()!;
    /// <summary>
    /// Empty places stay in the list as null, so an index here is the number of the slot. Each
    /// access builds a new array, which makes a stored one a snapshot to compare with.
    /// </summary>
    static string?[] Riders => [.. screen.team.GetTeam(removeEmptyPositions: false).Select(static rider => rider?.name)];

    void ComeHome()
    {
        player.Start();
        player.WaitForHome();
        player.Until(static () => ScreenManager.instance is { inTransition: false });
    }

    /// <summary>Somebody from the first offer comes along.</summary>
    void Hire()
    {
        var found = Cyclists.instance.GetUnhiredProspects().MinBy(Cyclists.instance.GetCyclistGoldCost)!;
        player.Finish(ServerApi.instance!.RecruitProspectAuthorized(found.id));
        // No restart follows, unlike in the road tests, so the running game has to be told of the
        // new rider as well as the server.
        Cyclists.instance.RecruitProspect(found.id, CyclistRecruitState.RecruitedTeamMember);
    }

    void OpenTrack()
    {
        PreplayScreen.Open(second);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
    }

    [Fact]
    public void TheTeamIsPutInOrderAndIsStillSoAfterARestart()
    {
        ComeHome();
        Hire();
        OpenTrack();
        // The names are noted while both cards are still in the crew, because a card leaves this
        // list when its rider gets a place.
        var names = screen.crew.crewCards.ConvertAll(static card => card.name);
        Assert.Equal(2, names.Count);
        // The second card goes to slot 0, and the first is then tapped into the place that is
        // left. The expected order is therefore the reverse of the crew's, and a team merely
        // filled again by default would be noticed.
        player.Drag(names[1], "TeamSlot_0");
        player.Until(() => screen.crew.crewCards.Count == 1);
        // Whoever leaves at once finds both.
        player.Tap(names[0]);
        var power = screen.teamPower;
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.IsHome);
        player.Restart();
        player.WaitForHome();
        player.Until(static () => ScreenManager.instance is { inTransition: false });
        OpenTrack();
        // A card is named "CyclistCard_" followed by the rider's name, which links the names noted
        // before the restart to the riders now in the slots.
        Assert.Equal(names[1], $"CyclistCard_{Riders[0]}");
        Assert.Equal(names[0], $"CyclistCard_{Riders[1]}");
        Assert.True(screen.teamPower >= power);
    }

    [Fact]
    public void TheMenuLeadsAwayAndTheWayBackToTheSameTeam()
    {
        ComeHome();
        // Set before the track is opened, since the test goes through the menu and its
        // achievements entry.
        LocalDefs.instance.quickMenuAvailability = LocalDefs.instance.achievementAvailability = null;
        Hire();
        OpenTrack();
        ChooseAll();
        var riders = Riders;
        player.Tap("menu");
        player.Tap("Achievements");
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: AchievementScreen });
        player.Press(Key.Escape);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
        Assert.Equal(riders, Riders);
    }

    /// <summary>The server does it, but its answer never arrives.</summary>
    void LoseAnswerOnceTo(params string[] requests)
    {
        // Remembers which fragments have lost an answer. Add gives true just once per fragment:
        // the first "quick_energy_refill" is lost, its retry arrives, and "minigame_energy_cost"
        // then still loses one of its own.
        HashSet<string> lost = [];
        player.line.losesAnswer = request => requests.Any(what => request.Contains(what) && lost.Add(what));
    }

    /// <summary>The server must not count anything twice. What an achievement brings may still have been on its way.</summary>
    void ExpectNothingPaidTwice()
    {
        // Wins have to match exactly. Energy and gems may have grown through an achievement, so
        // they are only forbidden to shrink, which a second charge would cause.
        var (energy, gems, wins) = (Player.instance.energy, Player.instance.gems, Player.instance.races_win);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(wins, Player.instance.races_win);
        Assert.True(Player.instance.energy >= energy && Player.instance.gems >= gems);
    }

    [Fact]
    public void WithoutEnergyTheMissingPartIsBoughtAndTheRaceBegins()
    {
        ComeHome();
        Hire();
        OpenTrack();
        ChooseAll();
        // Makes the track cost exactly 2 more than the player has: with 10 energy it costs 12. The
        // offer tapped below therefore begins with a 2.
        second.trackDef.energy_cost = Player.instance.energy + 2;
        LoseAnswerOnceTo("quick_energy_refill", "minigame_energy_cost");
        player.Tap("Race");
        player.Tap("2<sprite name=energy> for ");
        // Whoever spends so much reaches an achievement on the way.
        player.Until(() => !player.TryTap("Collect", "Race anyway", "Try again") && GamePlayer.Find<MinigameCanvas>() != null, 60);
        ExpectNothingPaidTwice();
    }

    [Fact]
    public void WhoIsTooWeakIsToldSoAndMayTryAllTheSame()
    {
        ComeHome();
        Hire();
        OpenTrack();
        ChooseAll();
        // A precondition of the test: a team that is strong enough would get no warning to wait
        // for.
        Assert.False(screen.hasOptimalPower);
        // The player is in a hurry.
        var start = Screen.ToPixels(screen.startButton.rectTransform.center);
        player.Tap(start);
        player.Tap(start);
        player.WaitFor("The others are stronger");
        player.Tap("Race anyway");
        player.WaitForRace();
        // The start was pressed twice, yet energy may be charged in one request only.
        Assert.Single(player.line.requests, static request => request.Contains("minigame_energy_cost"));
        player.Until(static () => SprintManager.instance!.finish.gameOver, 200);
        player.WaitFor<LosePanel>();
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreenType: ScreenType.Roadmap });
        // An achievement may have to be collected first.
        player.Until(() => !player.TryTap("Collect", "Claim") && GamePlayer.Find<LosePanel>() == null);
    }

    /// <summary>Nothing is paid, and a second try is all that it takes.</summary>
    [Fact]
    public void APopupThatComesAtTheLastMomentIsClosedBeforeTheRace()
    {
        ComeHome();
        // Not awaited, because the test itself has to close the popup further down; waiting for it
        // here could block the test.
        AchievementPopup.ShowAchievement(AchievementType.races_win, 1, new(ResourceType.gold, 60)).Forget();
        player.WaitFor<AchievementPopup>();
        // The start is requested while the popup is still open, and the race has to begin after
        // "Collect" without being asked for again.
        RaceStarter.StartMinigame(Worldmap.instance.initialRoadmap!.startingTrack).Forget();
        player.Tap("Collect");
        player.WaitForRace();
    }

    [Fact]
    public void WithoutANetworkTheRaceWaitsAndAnEventThatIsOverLeadsBack()
    {
        ComeHome();
        Hire();
        OpenTrack();
        ChooseAll();
        var energy = Player.instance.energy;
        // Cut before the start, so the request for the energy can't get through. The line is
        // mended before "OK" is tapped, and afterwards the energy must be untouched and the button
        // usable again.
        player.line.isCut = true;
        player.Tap("Race");
        player.Tap("Race anyway");
        player.WaitFor<ConnectionLost>();
        player.line.isCut = false;
        player.Tap("OK");
        player.Until(static () => GamePlayer.Find<AbstractDialog>() == null);
        Assert.Equal(energy, Player.instance.energy);
        Assert.True(screen.startButton.interactable);

        second.roadmap!.roadmapDef.endTime = ServerTime.UtcNow.AddSeconds(-1);
        player.Tap("Race");
        player.Tap("Go back");
        player.Until(static () => GamePlayer.IsHome);
    }

    /// <summary>The first victory leads to the road, every other one to the same team.</summary>
    [Fact]
    public void ASimulatedVictoryIsRepeatedWithTheSameTeam()
    {
        ComeHome();
        var first = Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.isTutorial);
        PreplayScreen.Open(first);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
        foreach (var card in screen.crew.crewCards.ToList()) player.Tap(card.name);
        player.Until(static () => !screen.team.HasFreeSlot);
        // Taken when the team is full, so that the riders can be compared slot by slot after the
        // simulation.
        var (wins, riders) = (Player.instance.races_win, Riders);
        LoseAnswerOnceTo("trackSimulated");
        player.Tap("Simulate");
        player.Tap("Try again");
        player.WaitFor<AfterSimulationScreen>();
        player.Until(
            () => !player.TryTap("Collect", "Claim") && ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen },
            60);
        Assert.Equal(riders, Riders);
        // The simulation was sent twice because its first answer got lost, but it counts as one
        // win.
        Assert.Equal(wins + 1, Player.instance.races_win);
        ExpectNothingPaidTwice();
    }

    [Fact]
    public void AnotherPlaceInTheTeamIsPaidOnceAndStaysOpen()
    {
        ComeHome();
        var place = FindLockedPlace();
        // Gold is read after FindLockedPlace, whose gift is already included. With 5200 then, 4200
        // must remain.
        var (gold, button) = (Player.instance.gold, Screen.ToPixels(place.rectTransform.center));
        LoseAnswerOnceTo("upgradeRoadmap");
        player.Tap(button);
        // The second tap falls on the same spot and must neither buy the place nor hinder the
        // dialog.
        player.Tap(button);
        player.Tap("Unlock");
        player.Tap("Try again");
        player.Until(() => place.state == TeamSlot.State.Free);
        var after = (Player.instance.gold, Player.instance.level_roadmap);
        Assert.Equal((gold - 1000, 2), after);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(after, (Player.instance.gold, Player.instance.level_roadmap));
    }

    [Fact]
    public void TheHandLeavesAPlaceThatWasBought()
    {
        ComeHome();
        Hire();
        var place = FindLockedPlace();
        ChooseAll();
        // The hand has to be seen first; otherwise its absence after the purchase would prove
        // nothing.
        player.Until(IsShown);
        player.Tap(place);
        player.Tap("Unlock");
        player.Until(() => place.state == TeamSlot.State.Free);
        Assert.Empty(place.sceneObject.FindAll<TutorialHand>());

        // A hand that exists but isn't visible doesn't count, so the image itself is checked.
        bool IsShown() => place.sceneObject.FindAll<TutorialHand>().Any(static hand => Eyes.IsVisible(hand.handImage));
    }

    /// <summary>Goes to a track with a third place, which the player can pay.</summary>
    TeamSlot FindLockedPlace()
    {
        Transaction gift = new(ResourceType.gold, 5000);
        // The gift is booked on the server and then applied locally. If either were left out, game
        // and server would disagree about what the player can pay.
        Assert.True(player.Finish(ResourcesHandler.SendToServer(gift, "reward_ad_after_race")));
        PlayerResources.Apply(gift);
        // The pattern fits a track with exactly three slots whose third needs level 2, so slots[2]
        // is the locked one. First throws if there is no such track.
        PreplayScreen.Open(Worldmap.instance.roadmaps.SelectMany(static road => road.sprintTracks)
            .First(static track => track.GetSlotRequiredLevels() is [1, 1, 2]));
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
        var place = screen.team.slots[2];
        Assert.Equal(TeamSlot.State.Locked, place.state);
        return place;
    }

    void ChooseAll()
    {
        foreach (var card in screen.crew.crewCards.ToList())
        {
            player.Tap(card.name);
            // Waits until the rider has his place before the next card is tapped, so that riders
            // fill the slots in the order of the cards.
            player.Until(() => card.state == CyclistCard.State.Team);
        }
    }
}
