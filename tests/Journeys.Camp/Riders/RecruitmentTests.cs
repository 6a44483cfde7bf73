/*
 * Plays through hiring riders: on the recruitment screen, over a slow line, after a first race and
 * with no gold left. Each test builds its own player from a prepared save, brings the game to a
 * screen, acts by captions and then compares client state. What has to survive is written down as
 * sorted strings by Team or Everything, and compared again after a restart. The helpers wait for
 * transitions to end before they act, because a tap during one could miss its screen.
 */
namespace Journeys.Riders;

/// <summary>How a team comes together.</summary>
public sealed class RecruitmentTests : IDisposable
{
    /// <summary>
    /// Read when the test object is built and put back in Dispose, because Device.screen is static
    /// and the wide window of one test would otherwise stay for the next.
    /// </summary>
    readonly (int width, int height) usual = Device.screen;
    /// <summary>
    /// Set as the first step of each test, since the tests begin with different saves. Dispose uses
    /// it without a null check, so nothing that can throw belongs before that assignment.
    /// </summary>
    GamePlayer player = null!;

    public void Dispose()
    {
        Device.screen = usual;
        player.Dispose();
    }

    static Player me => Player.instance;
    /// <summary>
    /// Sorted as text, so that a different order of the riders after a restart does not count as a
    /// difference.
    /// </summary>
    static string[] Team() => [.. Cyclists.instance.GetCurrentTeam().Select(static rider => $"{rider.id} {rider.name}").Order()];

    void ComeHome()
    {
        player.Start();
        player.WaitForHome();
        player.Until(static () => ScreenManager.instance is { inTransition: false });
    }

    void WaitForScreen<T>() where T : UIScreen =>
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: T });

    /// <summary>Achievements can lie over it.</summary>
    void TapPast(string what) => player.Until(() => !player.TryTap("Collect") && player.TryTap(what), what: $"'{what}' to be tapped");

    void OpenSecondTrack()
    {
        // A transition that is still running has to end first; only then is the track opened and
        // its own transition awaited.
        player.Until(static () => ScreenManager.instance is { inTransition: false });
        PreplayScreen.Open(Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.trackNumber == 2));
        WaitForScreen<PreplayScreen>();
    }

    [Fact]
    public void WhoIsHiredWhileOthersComeIsThere()
    {
        player = GamePlayer.Returning();
        ComeHome();
        var found = Cyclists.instance.GetUnhiredProspects()[0];
        // The answer is held back for 2 and only 1 is played, so the prospects are replaced while
        // the hiring is still open.
        player.line.delay = 2;
        var hiring = CyclistsHandler.instance!.RecruitProspect(found.id);
        player.Play(1);
        // The rider is no longer among the prospects when the answer comes. He must reach the team
        // all the same, so the hiring may not depend on finding him in that list.
        Cyclists.instance.SetNewProspects([]);
        Assert.True(player.Finish(hiring));
        Assert.Contains(Cyclists.instance.GetCurrentTeam(), rider => rider.id == found.id);
    }

    /// <summary>In a wide window it stands below his portrait, and without his price and his talents his card is short.</summary>
    [Fact]
    public void AHiredRidersLevelStaysOnHisCard()
    {
        player = GamePlayer.Returning();
        ComeHome();
        Device.screen = (1280, 720);
        var hired = Cyclists.instance.GetUnhiredProspects()[0];
        Assert.True(player.Finish(CyclistsHandler.instance!.RecruitProspect(hired.id)));
        // The rider was hired by a direct call and not through the screen, so the count of hirings
        // is set by hand before the screen opens.
        me.recruit_buyer = 1;
        RecruitmentScreen.Open();
        WaitForScreen<RecruitmentScreen>();
        player.Play(1);
        var card = GamePlayer.Find<RecruitmentScreen>()!.sceneObject.FindAll<RecruitmentCyclistEntry>()
            .Find(card => card.cyclist.id == hired.id)!;
        // The lower left corner is tested because the level stands at the bottom: on a card that
        // is too short it is the first to stick out.
        Assert.True(card.rectTransform.Contains(Screen.ToPixels(card.levelText.rectTransform.corners.lowerLeft)));
    }

    [Fact]
    public void AfterTheFirstRaceASecondRiderIsHiredAndBothWinTheSecond()
    {
        player = GamePlayer.Returning();
        ComeHome();
        OpenSecondTrack();
        Assert.True(LocalDefs.instance.recruitAvailability!.isAvailable);
        TapPast("Visit");
        WaitForScreen<RecruitmentScreen>();
        // Both are read before the hiring. The price serves twice, as the caption to tap and as
        // the amount that must be missing afterwards.
        var (gold, price) = (me.gold, Cyclists.instance.GetUnhiredProspects()[0].cost_gold);
        // The player is back at the team before the answer comes.
        player.line.delay = 3;
        TapPast($"{price}");
        player.Press(Key.Escape);
        WaitForScreen<PreplayScreen>();
        var crew = GamePlayer.Find<PreplayScreen>()!.crew;
        // Still 0, which proves that the answer is outstanding. The new card must then appear on
        // the screen that is already open, without opening it again.
        Assert.Equal(0, me.recruit_buyer);
        var riders = crew.crewCards.Count;
        player.Until(() => crew.crewCards.Count == riders + 1);
        player.line.delay = 0;
        player.Until(static () => me.recruit_buyer == 1);
        Assert.Equal((2, gold - price), (Cyclists.instance.GetCurrentTeam().Count, me.gold));

        // For the first one there is an achievement. It comes by itself until the player can look at all of them.
        player.Until(() => GamePlayer.Find<AbstractPopup>() == null && me.gold > gold - price);
        // Taken only after the achievement's gold has arrived and no popup is left; otherwise a
        // late reward would make the sums differ after the restart.
        var (team, left) = (Team(), me.gold);
        player.Restart();
        player.WaitForHome();
        Assert.Equal((left, 2), (me.gold, team.Length));

        OpenSecondTrack();
        // Walks a copy, so that a tap which changes the list of cards cannot break the loop. Each
        // card must reach the team before the next is tapped.
        foreach (var card in GamePlayer.Find<PreplayScreen>()!.crew.crewCards.ToList())
        {
            TapPast(card.name);
            player.Until(() => card.state == CyclistCard.State.Team);
        }
        // A successful tap makes the condition false, so it is tried again until no such button is
        // left and the race is running.
        player.Until(() => !player.TryTap("Collect", "Race anyway", "Race") && SprintManager.instance is { isRacing: true });
        var race = SprintManager.instance!;
        // Put 12 before the finish, so the race ends at once and with a win.
        race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 12));
        player.WaitFor<WinPanel>();
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: RoadmapScreen }, 60);
        // Looks at both riders, since a race that counted for the first alone would be easy to
        // miss.
        Assert.All(Cyclists.instance.GetCurrentTeam(), static rider => Assert.NotEqual(0, rider.races_played));

        player.Restart();
        player.WaitForHome();
        Assert.Equal(team, Team());
    }

    /// <summary>The second track takes two riders, so it can't pay for the second one.</summary>
    [Fact]
    public void WhoHasSpentTheGoldForHisSecondRiderIsLedToWhereHeCanEarnIt()
    {
        player = GamePlayer.Returning();
        ComeHome();
        me.gold = 0;
        // Not awaited, because the popup that it raises is answered only by the next tap.
        ResourcesHandler.CheckEnoughResources(300, ResourceType.gold).Forget();
        TapPast("Race for it");
        WaitForScreen<RoadmapScreen>();
        player.Until(static () => GamePlayer.Find<TutorialHand>() != null);
        Assert.Equal(1, GamePlayer.Find<TutorialHand>()!.sceneObject.FindAbove<TrackButton>()!.trackNumber);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void TheHandOpensTheWaysUnlessThePlayerScrolls(bool scrolls)
    {
        // Two refreshers in hand, none spent so far and new recruits five hours away: there is
        // something to point at, and the player has not used it yet. The values are set after
        // BecomeUndisturbed, so they are the ones that count.
        player = GamePlayer.At(ScreenType.Roadmap, static (data, content) =>
        {
            LatePlayer.BecomeUndisturbed(data, content);
            (data.user.refreshers, data.user.spend_resource_refreshers, data.user.spend_resource_refreshers_epic) = (2, 0, 0);
            data.user.timestamp_new_recruits = DateTime.UtcNow.AddHours(5);
        });
        player.Open(ScreenType.Recruitment);
        player.Play(0.5f);
        var middle = Screen.pixels / 2;
        // The drag comes after 0.5, before the hint has had its time. Without it the 3 that follow
        // are enough for the hint to show.
        if (scrolls) player.Drag(middle, middle - new System.Numerics.Vector2(0, 200));
        player.Play(3);
        Assert.Equal(!scrolls, GamePlayer.Find<OfferWay>() != null);
    }

    /// <summary>In the box below until the card of the list comes into view.</summary>
    [Theory, InlineData(5), InlineData(-1)]
    public void TheWayToNewRidersIsThereOnce(int hours)
    {
        player = GamePlayer.At(ScreenType.Roadmap, (data, content) =>
        {
            LatePlayer.BecomeUndisturbed(data, content);
            data.user.timestamp_new_recruits = DateTime.UtcNow.AddHours(hours);
        });
        player.Open(ScreenType.Recruitment);
        var screen = GamePlayer.Find<RecruitmentScreen>()!;
        // With -1 the time has passed and the buttons for showing new riders are compared; with 5
        // it is still to come and those for speeding up are.
        var (box, card) = hours < 0 ? (screen.showNewProspectsButton, screen.newProspectsCard.showButton)
            : (screen.speedUpButton, screen.newProspectsCard.speedUpButton);
        foreach (var place in new[] { 1, 0.5f, 0 })
        {
            screen.contentParent.sceneObject.FindAbove<ScrollView>()!.verticalNormalizedPosition = place;
            player.Play(0.5f);
            player.TakePicture($"recruitment-{hours}-{place}");
            // The inequality of two booleans means exactly one: it fails when both buttons can be
            // reached and also when neither can.
            Assert.True(Eyes.TryReach(box, out _) != Eyes.TryReach(card, out _));
        }
    }

    /// <summary>
    /// Riders and skill points are sorted apart, so two snapshots differ only in content and not in
    /// the order of loading.
    /// </summary>
    static string[] Everything() =>
        [$"{me.gold} {me.gems} {me.refreshers} {me.timestamp_new_recruits}",
            .. Cyclists.instance.GetAll().Select(static rider => $"{rider.id} {rider.status} {rider.skill_coachings_used}").Order(),
            .. Cyclists.instance.GetAll().SelectMany(static rider => rider.skills)
                .Select(static skill => $"{skill.type} {SkillPoints.instance.GetPoints(skill.type)}").Order()];

    /// <summary>Somebody who has hired before.</summary>
    [Fact]
    public void ARefresherAndACoachingCostWhatTheySayAlsoAfterARestart()
    {
        player = GamePlayer.At(ScreenType.Roadmap, static (data, content) =>
        {
            (data.user.recruit_buyer, data.user.gold) = (1, 5000);
            LatePlayer.FinishAchievements(data, content);
        });
        LocalDefs.instance.skillUpgradesAvailability = null;
        RecruitmentScreen.Open();
        WaitForScreen<RecruitmentScreen>();
        // ConvertAll copies the ids, so the comparison below still has the old prospects after the
        // list was refreshed.
        var (before, refreshers) = (Cyclists.instance.GetUnhiredProspects().ConvertAll(static rider => rider.id), me.refreshers);
        TapPast("Speed up");
        TapPast("With refresher");
        player.Until(() => me.refreshers == refreshers - 1);
        Assert.Empty(before.Intersect(Cyclists.instance.GetUnhiredProspects().Select(static rider => rider.id)));
        // The cards are being dealt until this flag falls; a tap before that could meet a moving
        // card.
        player.Until(static () => !GamePlayer.Find<RecruitmentScreen>()!.animator.GetBool("Generate"));

        var (rider, gold) = (Cyclists.instance.GetUnhiredProspects()[0], me.gold);
        TapPast("trainer");
        player.WaitFor<SkillCoachDialog>();
        // Worked out from the rules and then looked for as a caption, so a wrong price on the
        // button already fails at the tap.
        var price = RiderPrices.CoachingGold(rider.cyclistDb.skills!, Defs.skills);
        player.Tap($"{price:N0}");
        player.Until(() => rider.skill_coachings_used == 1);
        Assert.Equal(gold - price, me.gold);
        // Waits for quiet. A collected achievement sets the counter to 0 and the loop raises it to
        // 1, so five more steps without one must pass before the snapshot is taken.
        for (var second = 0; second < 6; second++)
        {
            player.Play(1);
            if (player.TryTap("Collect")) second = 0;
        }
        var all = Everything();
        player.Restart();
        player.WaitForHome();
        Assert.Equal(all, Everything());
    }
}
