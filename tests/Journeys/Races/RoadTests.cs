/*
 * Plays the road screen through a GamePlayer and checks first rewards, the quest giver, the track
 * popup and an event that ends. A test first prepares its progress with StandOnTheRoad or
 * ComeBackAfter, which send requests straight to the server and then restart the game so that it
 * loads the result. From there it taps, polls with Until or WaitFor, and compares Player.instance
 * with amounts noted before the step. Amounts must therefore be read before the tap that changes
 * them. Several tests restart again at the end, to see that the server has counted the same as the
 * game.
 */
namespace Journeys.Races;

/// <summary>Along the road, from one victory to the next.</summary>
public sealed class RoadTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new RoadTests for each test, so a test begins with its own player and
    /// Dispose ends that one.
    /// </summary>
    readonly GamePlayer player = GamePlayer.Returning();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Looked up again on each access, because a restart or a change of screen may replace it. The
    /// road must be open, otherwise this is null and the next member access throws.
    /// </summary>
    static RoadmapScreen screen => GamePlayer.Find<RoadmapScreen>()!;
    /// <summary>
    /// Compares the number that the track carries, not the position in the list, which begins at 0.
    /// A number without a button gives null and fails at the first use.
    /// </summary>
    static TrackButtonSimple Stone(int number) => screen.builder.trackButtons.Find(button => button.trackNumber == number)!;
    /// <summary>
    /// The pattern is simply false while there is no ScreenManager, so it can be polled through a
    /// restart. Asking for inTransition as well keeps a test from tapping while screens still
    /// change.
    /// </summary>
    static bool IsOnRoad => ScreenManager.instance is { inTransition: false, currentScreen: RoadmapScreen };

    /// <summary>The day after somebody was hired.</summary>
    void StandOnTheRoad()
    {
        player.Start();
        player.Until(static () => IsOnRoad);
        // MinBy takes the prospect with the lowest gold cost. The request goes to the server
        // alone; nothing here tells the running game about the new rider.
        var found = Cyclists.instance.GetUnhiredProspects().MinBy(Cyclists.instance.GetCyclistGoldCost)!;
        player.Finish(ServerApi.instance!.RecruitProspectAuthorized(found.id));
        // This restart brings the hired rider into the game, which would otherwise go on without
        // him.
        player.Restart();
        player.Until(static () => IsOnRoad);
    }

    /// <summary>
    /// Needs the popup of the next track to be open, since it taps "Play" without choosing a stone.
    /// It ends on the road again, with the win panel's own reward still unclaimed.
    /// </summary>
    void WinSecondTrack()
    {
        player.Tap("Play");
        player.WaitFor<PreplayScreen>();
        player.Until(static () => ScreenManager.instance is { inTransition: false });
        // ToList copies the cards first, because a card that joins the team can leave crewCards,
        // and changing a list during its enumeration throws.
        foreach (var card in GamePlayer.Find<PreplayScreen>()!.crew.crewCards.ToList()) player.Tap(card.name);
        player.Until(static () => !GamePlayer.Find<PreplayScreen>()!.team.HasFreeSlot);
        player.Tap("Race");
        // The warning is optional. As long as "Race anyway" can be tapped, TryTap gives true and
        // the condition stays false; the wait ends in a later poll, when no such button is left
        // and the sprint runs.
        player.Until(() => !player.TryTap("Race anyway") && SprintManager.instance is { isRacing: true });
        player.RideRace();
        player.WaitFor<WinPanel>();
        player.Until(static () => IsOnRoad, 60);
    }

    /// <summary>
    /// Winning and claiming are two steps: the win costs energy and leaves track 3 closed, and
    /// track 3 opens once the first reward of track 2 is claimed.
    /// </summary>
    [Fact]
    public void AVictoryIsRewardedOnTheRoadAndOpensTheNextTrack()
    {
        StandOnTheRoad();
        // The next track is chosen already.
        player.WaitFor(screen.builder.trackButtons[1].track.label);
        // Both are read before the race, so that the difference afterwards is exactly the price of
        // one start.
        var energy = Player.instance.energy;
        var cost = Stone(2).track.energy_cost;
        WinSecondTrack();
        Assert.Equal(energy - cost, Player.instance.energy);
        Assert.True(Stone(3).isStillClosed);
        Assert.False(Stone(2).sprintTrack.isFirstRewardClaimed);
        player.Play(2);
        player.Tap("Claim");
        player.Until(static () => GamePlayer.Find<WinPanel>() == null);
        // The reward comes by itself; its answer gets lost once.
        player.WaitFor<ClaimFirstRewardDialog>();
        Assert.True(Stone(3).isStillClosed);
        var (gold, reward) =
            (Player.instance.gold, Stone(2).sprintTrack.firstReward!.Find(static item => item.type == ResourceType.gold)!.amount);
        // Counts the claims seen so far. Because of the && it grows for claim requests alone: the
        // first compares 0 == 0 and loses its answer, the second compares 1 == 0 and gets through.
        // The server thus sees two claims, yet gold may rise by one reward.
        var lost = 0;
        player.line.losesAnswer = request => request.Contains("claimTrackFirstReward") && lost++ == 0;
        player.Tap("Claim");
        player.Tap("Try again");
        player.Until(static () => Stone(2).sprintTrack.isFirstRewardClaimed);
        player.Until(static () => Stone(3) is { isStillClosed: false, state: TrackState.Ready });
        Assert.Equal(gold + reward, Player.instance.gold);
        player.Play(1);
        player.TakePicture("road-next");

        // Until here the gold was the running game's own count; after a restart the same sum shows
        // that the server agrees.
        player.Restart();
        player.Until(static () => IsOnRoad);
        Assert.Equal(gold + reward, Player.instance.gold);
        player.WaitFor(Stone(3).track.label);
    }

    /// <summary>Somebody who has come as far as that.</summary>
    void ComeBackAfter(int wins)
    {
        player.Start();
        player.WaitForHome();
        // Take comes before Where, so wins is the total reached and not a number of additional
        // victories. If track 1 is won already, 6 sends tracks 2 to 6 and leaves track 7 as the
        // next; the other order would win six more.
        foreach (var track in Worldmap.instance.initialRoadmap!.sprintTracks.Take(wins).Where(static track => track.won == 0))
        {
            // The completion has to go before the claim, and both are needed, since a track opens
            // when the reward of the one before it has been claimed.
            player.Finish(ServerApi.instance!.MinigameCompleted(track.id_track, [], [Cyclists.instance.GetCurrentTeam()[0]], 1, 60, 60));
            player.Finish(ServerApi.instance!.ClaimTrackFirstRewardAuthorized(track.id_track));
        }
        player.Restart();
        player.WaitForHome();
    }

    /// <summary>
    /// The Race button waits at its place as soon as the map opens, also when two more buttons have come: a press there never simulates.
    /// </summary>
    [Fact]
    public void RaceKeepsItsPlace()
    {
        // Six wins make track 7 the next one. It has not been won, so its popup has no simulate
        // button, while track 1 has been won and shows one.
        ComeBackAfter(6);
        player.Tap("Race");
        player.Until(static () => IsOnRoad);
        player.Play(1);
        Assert.False(screen.popup.simulateButton.active);
        // Kept as a place on the screen, not as a button: the later tap hits whatever lies there.
        // Had the simulate button pushed "Play" aside, the PreplayScreen would not open.
        var place = Eyes.PlaceOf(screen.popup.playButton);
        player.Press(Key.Escape);
        player.Until(static () => !screen.popup.isShown);
        player.Tap("Race");
        player.WaitFor(Stone(7).track.label);
        player.Play(1);
        screen.builder.ShowAtOnce(Stone(1), TrackPopup.Height);
        player.Tap(Stone(1).name);
        player.Play(1);
        Assert.True(screen.popup.simulateButton.active);
        player.Tap(place);
        player.WaitFor<PreplayScreen>();
    }

    /// <summary>The quest's giver stands right below the eighth track, which is the next.</summary>
    [Fact]
    public void WhoAsksForGoldCanBeGivenItBesideTheChosenTrack()
    {
        ComeBackAfter(7);
        // The change is made in the game's memory before the road opens, and no restart may follow
        // it, as that would load the quest anew.
        var quest = Player.instance.questDbs!.Find(static quest => quest.questGiverType == QuestGiverType.NORMAL)!;
        (quest.type, quest.requiredProgress) = (QuestObjectiveType.SINK_GOLD, 1);
        player.Tap("Race");
        player.Until(static () => IsOnRoad);
        var giver = screen.builder.questGiver!;
        player.Tap("Quest");
        // Nothing is given here; the test passes as soon as the button can be reached.
        player.Until(() => Eyes.TryReach(giver.giveButton, out _));
    }

    /// <summary>Races have been ridden enough, so the first quest is done; the next one is skipped. Both are tapped in a hurry.</summary>
    [Fact]
    public void AQuestIsRewardedOnceAndItsSuccessorSkippedOnce()
    {
        ComeBackAfter(6);
        Assert.NotNull(GamePlayer.Find<CampScreen>());
        player.Tap("Race");
        player.Until(static () => IsOnRoad);
        var giver = screen.builder.questGiver!;
        // TapTwice presses a fixed spot on the screen, so the road has to be moved and come to
        // rest before it is called.
        screen.builder.ShowAtOnce(Stone(5), 0);
        player.Play(0.5f);
        Assert.True(giver.IsFinished());
        // Must be worked out before the taps, because afterwards giver.questDb is already the
        // successor.
        var expected = WealthWith(giver.questDb!);
        // A giver whose quest is finished hands over the reward when he is pressed.
        TapTwice(giver);
        Assert.Equal(expected, Wealth);

        // Where the server is quick, the second press has opened his card already.
        if (!giver.skipButton.active) player.Tap("Quest");
        player.Play(0.5f);
        expected = WealthWith(giver.questDb!);
        TapTwice(giver.skipButton);
        // A skipped quest still pays its rewards, and the skip costs gems. With 5 gems as reward
        // and a cost of 2, the player would end with 3 more.
        Assert.Equal((expected.gold, expected.gems - Defs.game.daily_quest_config.skipCost.amount, expected.energy), Wealth);
        // Four presses have finished two quests, so a third request would mean that a second press
        // had counted as well.
        Assert.Equal(2, player.line.requests.Count(static request => request.Contains("finishDailyQuest")));
        var after = Wealth;
        player.Restart();
        player.WaitForHome();
        Assert.Equal(after, Wealth);

        void TapTwice(Widget button)
        {
            // Quest and position are noted before the first tap. The second tap thus lands on the
            // same spot even if the button has moved, and the wait below can tell when another
            // quest has taken over.
            var (quest, at) = (giver.questDb, Screen.ToPixels(button.rectTransform.center));
            player.Tap(at);
            player.Tap(at);
            player.Until(() => giver.questDb != quest);
            player.Play(3);
        }
    }

    /// <summary>The next track is chosen, and its button is larger.</summary>
    [Fact]
    public void EnterTakesWhatAQuestGivesAndThenRaces()
    {
        ComeBackAfter(6);
        player.Tap("Race");
        player.Until(static () => IsOnRoad);
        var giver = screen.builder.questGiver!;
        // Waits for both buttons, so that Enter really has to choose between them.
        player.Until(() => Eyes.TryReach(giver.claimButton, out _) && Eyes.TryReach("Play", out _));
        var expected = WealthWith(giver.questDb!);
        player.Press(Key.Enter);
        player.Until(() => Wealth == expected);
        // A second Enter pressed earlier could still go to the claim button instead of starting
        // the race.
        player.Until(() => !Eyes.TryReach(giver.claimButton, out _));
        player.Press(Key.Enter);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
    }

    [Fact]
    public void AtMidnightTheQuestsOfTheNextDayBegin()
    {
        ComeBackAfter(6);
        player.Tap("Race");
        player.Until(static () => IsOnRoad);
        var giver = screen.builder.questGiver!;
        // The id is kept, so that a quest object that is merely replaced by an equal one doesn't
        // count as a new quest.
        var known = giver.questDb!.id;
        // Also while the player looks at another part of the road.
        player.Play(1);
        screen.builder.ShowAtOnce(Stone(16), 0);
        player.MoveClock(TimeSpan.FromDays(1));
        player.Until(() => giver.questDb!.id != known, 90);
        // The road still shows the part around track 16, so the giver has to get his new quest
        // without being active.
        Assert.False(giver.active);
    }

    /// <summary>
    /// Tuples compare by value, so one assertion covers gold, gems and energy together.
    /// </summary>
    static (int gold, int gems, int energy) Wealth => (Player.instance.gold, Player.instance.gems, Player.instance.energy);

    /// <summary>
    /// Adds the rewards to what the player owns at this moment, so it has to be called before they
    /// are paid. Rewards of 50 and 20 gold give 70 more gold; a type that doesn't occur sums to 0.
    /// </summary>
    static (int gold, int gems, int energy) WealthWith(QuestDb quest)
    {
        int Of(ResourceType type) => quest.rewards.Where(item => item.type == type).Sum(static item => item.amount);
        return (Wealth.gold + Of(ResourceType.gold), Wealth.gems + Of(ResourceType.gems), Wealth.energy + Of(ResourceType.energy));
    }

    [Fact]
    public void WhoStillLooksAtAnEventThatEndsIsLedBack()
    {
        ComeBackAfter(10);
        player.Tap("Race");
        player.Until(static () => IsOnRoad);
        var energy = Player.instance.energy;

        // Whoever only looked at a team finds the same part of the road again.
        player.Play(1);
        screen.builder.ShowAtOnce(Stone(1), 0);
        player.Tap("TrackButton1");
        player.Tap("Play");
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
        player.Press(Key.Escape);
        player.Until(static () => IsOnRoad);
        // Ten tracks are won, so the next one is far from track 1. Seeing track 1 and not track 16
        // shows that the road came back where it was left.
        Assert.True(Stone(1).visible);
        Assert.False(Stone(16).visible);

        player.Play(1);
        screen.builder.ShowAtOnce(Stone(11), TrackPopup.Height);
        player.Tap("TrackButton11");
        player.WaitFor(Stone(11).track.label);
        // Ends the event one second ago, in the game's memory only. "Play" then has to offer the
        // way back, and the energy compared at the end shows that no start was charged.
        screen.roadmap.roadmapDef.endTime = ServerTime.UtcNow.AddSeconds(-1);
        player.Tap("Play");
        player.Tap("Go back");
        player.Until(static () => GamePlayer.Find<CampScreen>() != null && GamePlayer.IsHome);
        Assert.Equal(energy, Player.instance.energy);
    }

    [Fact]
    public void ATapTellsAndASecondOneLeadsToTheTeam()
    {
        StandOnTheRoad();
        player.Play(1);
        // The popup of track 2 is open already, so a tap on its own stone closes it.
        player.Tap("TrackButton2");
        player.Until(static () => !screen.popup.isShown);
        player.Play(1);
        player.Tap("TrackButton4");
        player.WaitFor("Win the track before it first");
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<Dialog>() == null);
        Assert.False(screen.popup.isShown);
        // One spot serves both taps: the first opens the popup, the second goes on to the team, so
        // the popup must not cover the stone or move it away.
        var stone = Screen.ToPixels(Stone(1).rectTransform.center);
        player.Tap(stone);
        player.WaitFor(Stone(1).track.label);
        player.Tap(stone);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
        player.Press(Key.Escape);
        player.Until(static () => IsOnRoad);

        // A drag that begins on a stone moves the map.
        var view = screen.builder.scrollRect;
        // Tuple elements are evaluated before the drag, so the old scroll position is kept for the
        // comparison.
        var (from, before) = (Screen.ToPixels(Stone(2).rectTransform.center), view.verticalNormalizedPosition);
        player.Drag(from, from - new System.Numerics.Vector2(0, 300));
        Assert.True(view.verticalNormalizedPosition > before);
    }
}
