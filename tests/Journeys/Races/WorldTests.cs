/*
 * Follows the player over the world map: into roads and the trophy room, through the change from
 * one event to the next, past a paid track and through the end of a super track's cycle. Tests
 * create their player with GamePlayer.At, partly with prepared progress, and some move the clock
 * towards the end of the running event. Running is looked up anew each time, so after such a move
 * it can mean another event. Purchases and rewards are compared once in the running game and once
 * after a restart.
 */
using Localization;

namespace Journeys.Races;

/// <summary>From road to road, over the map of the world.</summary>
public sealed class WorldTests : IDisposable
{
    GamePlayer player = null!;

    public void Dispose() => player.Dispose();

    static RoadmapScreen road => GamePlayer.Find<RoadmapScreen>()!;
    /// <summary>
    /// Picks the event that is available at the current time. Whatever belongs to the present event
    /// must be stored before the clock passes its end.
    /// </summary>
    static Roadmap Running =>
        Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.GetTimeAvailability() == Roadmap.Availability.Available)!;

    void Arrive<T>() where T : UIScreen => player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: T },
        what: $"{typeof(T).Name} to be open");

    /// <summary>Achievements can lie over it.</summary>
    void TapPast(string what) => player.Until(() => !player.TryTap("Collect") && player.TryTap(what), what: $"'{what}' to be tapped");

    /// <summary>
    /// Waits for the text first, so that Escape closes the dialog and doesn't leave the screen
    /// beneath it.
    /// </summary>
    void CloseDialog(string text)
    {
        player.WaitFor(text);
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<AbstractDialog>() == null);
    }

    [Fact]
    public void TheMapLeadsToTheRoadsAndToTheTrophies()
    {
        // The wait after this keeps tapping "Collect" or "Race", but the trailing && false keeps a
        // tap from ending it; it ends when the camp is no longer the current screen.
        player = GamePlayer.At(ScreenType.Camp);
        // An offer at home can have a button of that name, too.
        player.Until(() => ScreenManager.instance is { currentScreen: not CampScreen }
            || ScreenManager.instance is { inTransition: false } && player.TryTap("Collect", "Race") && false,
            what: "the road");
        Arrive<RoadmapScreen>();
        TapPast("globe");
        Arrive<WorldmapScreen>();
        player.Tap("Golden Road");
        CloseDialog("to open <b>Golden Road</b>");
        // The room is visited twice, and the assertion after the loop allows one request, so the
        // second visit has to use what the first one loaded.
        for (var visit = 0; visit < 2; visit++)
        {
            player.Tap("trophy");
            Arrive<TrophyRoomScreen>();
            player.Tap("20 · Green Valley Cup");
            CloseDialog("Finished: ");
            player.Press(Key.Escape);
            Arrive<WorldmapScreen>();
        }
        Assert.Single(player.line.requests, static request => request.Contains("getTrophyRoom"));
        player.Tap("Silver Road");
        Arrive<RoadmapScreen>();
        Assert.Equal("silver_road".TryTranslate(), road.roadmap.label.TryTranslate());

        // A race ends on the road, and no screen was before.
        player.Finish(SceneLoader.Home(ScreenType.Roadmap));
        Arrive<RoadmapScreen>();
        player.Tap("back");
        Arrive<CampScreen>();
    }

    /// <summary>When all tracks of the event are open.</summary>
    void LookAtTheMapOnTheLastDay()
    {
        // It may be that day already, and a game's clock never goes back.
        var ahead = Running.end_time!.Value - ServerTime.UtcNow - TimeSpan.FromDays(1);
        // Leaves one day until the end. An event with three days left moves the clock by two; with
        // 20 hours left, ahead is minus 4 hours and the clock stays.
        if (ahead > TimeSpan.Zero) player.MoveClock(ahead);
        player.Restart();
        player.WaitForHome();
        player.Open(ScreenType.Worldmap);
    }

    /// <summary>One event follows the other while somebody looks at the map.</summary>
    [Fact]
    public void AnEventThatEndsIsOverOnTheOpenMapAndTheNextOneBegins()
    {
        player = GamePlayer.At(ScreenType.Camp);
        // Label and end are noted now, because Running will be the next event once this one is
        // over.
        var (label, end) = (Running.label.TryTranslate(), Running.end_time!.Value);
        LookAtTheMapOnTheLastDay();
        player.WaitFor("Starts soon");
        player.WaitFor("Ends soon");
        player.Play(1);
        // Stops five minutes before the end, where nothing may be over yet. The next step of five
        // minutes then reaches the end itself, with the map open all the time.
        player.MoveClock(end - ServerTime.UtcNow - TimeSpan.FromMinutes(5));
        player.Play(0.5f);
        Assert.DoesNotContain("Over", Eyes.Texts());
        player.MoveClock(TimeSpan.FromMinutes(5));
        player.WaitFor("Over");
        Assert.DoesNotContain("Starts soon", Eyes.Texts());
        TapPast(label);
        CloseDialog("This event is over");
        // Running is now the successor, so this opens another road than the label stored at the
        // beginning.
        TapPast(Running.label.TryTranslate());
        Arrive<RoadmapScreen>();
        Assert.Equal(Running, road.roadmap);
    }

    [Fact]
    public void ABonusPathIsBoughtOnceAndStaysOpen()
    {
        player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            // Wins the tracks of the roads that have an end, except those with an unlock cost, so
            // that the paid track remains to be opened.
            foreach (var track in content.Roadmaps(DateTime.UtcNow).Where(static road => road.endTime != null)
                .SelectMany(static road => road.sprint_tracks))
                if (track.unlockCost == null)
                    him.tracks[track.id] = new(track.id) { racesPlayed = 1, racesWon = 1, claimedFirstReward = true };
        });
        LookAtTheMapOnTheLastDay();
        TapPast(Running.label.TryTranslate());
        Arrive<RoadmapScreen>();
        var stone = road.builder.trackButtons.Find(static button => button.sprintTrack.isPremiumLocked)!;
        // The price is read before the purchase, while the track is still locked, and the gems are
        // compared with it twice.
        var (gems, cost) = (Player.instance.gems, stone.sprintTrack.GetUnlockCostTailored().GetAmount(ResourceType.gems));
        road.builder.ShowAtOnce(stone, 0);
        player.Play(0.5f);
        player.Tap(stone.sceneObject.Find<TrackPremiumLock>()!);
        player.WaitFor("Unlock for");
        player.Press(Key.Enter);
        player.Play(0.5f);
        player.Tap("Unlock for");
        player.WaitFor("Unlocked!");
        player.Until(() => stone.sceneObject.Find<TrackPremiumLock>() == null);
        Assert.Equal(gems - cost, Player.instance.gems);
        player.Tap(stone);
        player.Until(() => road.popup.isShown && road.popup.track == stone.track);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(gems - cost, Player.instance.gems);
        // After the restart the track is looked up by its id, since the stone still refers to the
        // world from before.
        Assert.False(Worldmap.instance.GetTrackById(stone.track.id_track)!.isPremiumLocked);
    }

    /// <summary>The last win of a cycle, sent off from the road in a hurry.</summary>
    [Fact]
    public void AFullCycleOfASuperTrackPaysItsGreatRewardOnce()
    {
        // Declared outside because the preparation below finds the id and the rest of the test
        // needs it; that lambda can't be static for this reason.
        var id = 0;
        player = GamePlayer.At(ScreenType.Camp, (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            // Nothing else is won on the way.
            foreach (var type in Enum.GetValues<AchievementType>()) AchievementRules.Level(him.user, type) = 99;
            var super = content.Roadmaps(DateTime.UtcNow)[0].super_tracks![0];
            id = super.id;
            // One win is missing: the simulation makes it 20, which completes the cycle, so the
            // track goes on to cycle 1 with 0 wins.
            him.superTracks[id] = new(id) { simulatedPlayed = 19, simulatedWon = 19, cycleWins = 19 };
            // The two strongest riders among the team members are entered, by their ids.
            him.trackTeams[id] = [.. him.user.cyclists.Where(static rider => rider.status == CyclistRecruitState.TeamMember)
                .OrderByDescending(static rider => rider.power).Take(2).Select(static rider => rider.id)];
        });
        RoadmapScreen.Open(Worldmap.instance.initialRoadmap!);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: RoadmapScreen });
        player.Play(1);
        var stone = road.builder.superTrackButtons.Find(button => button.track.id_track == id)!;
        var track = (SuperTrack)stone.track;
        // The reward is read before the win, because the track moves on to its next cycle
        // afterwards.
        var (reward, energy) = (track.CurrentFinalReward(previousCycle: false).gold, Player.instance.energy);
        road.builder.ShowAtOnce(stone, TrackPopup.Height);
        player.Play(0.2f);
        player.Tap(stone);
        player.Until(() => road.popup.isShown && road.popup.track == track);
        player.Play(0.5f);
        // Both taps use this one spot, and the second must not send another simulation, as the
        // count of requests below checks.
        var simulate = Screen.ToPixels(road.popup.simulateButton.rectTransform.center);
        player.Tap(simulate);
        player.Tap(simulate);
        player.WaitFor<WinPanel>();
        // The buttons of the win panel are tapped on the way, but && false keeps such a tap from
        // ending the wait; the popup of the great reward does.
        player.Until(() => GamePlayer.Find<SuperTrackPopup>() != null || player.TryTap("Continue", "Claim") && false);
        player.Play(1.5f);
        // Read after the win panel has been dealt with, so that the difference is the great reward
        // alone.
        var gold = Player.instance.gold;
        player.Tap("Collect");
        player.Until(static () => GamePlayer.Find<SuperTrackPopup>() == null);
        player.Play(2);
        Assert.Equal(gold + reward, Player.instance.gold);
        Assert.Equal(energy - track.energy_cost, Player.instance.energy);
        Assert.Equal((1, 0), (track.cycle, track.cycleWins));
        Assert.Single(player.line.requests, static request => request.Contains("trackSimulated"));
        player.Restart();
        player.WaitForHome();
        Assert.Equal(gold + reward, Player.instance.gold);
        track = (SuperTrack)Worldmap.instance.GetTrackById(id)!;
        Assert.Equal((1, 0), (track.cycle, track.cycleWins));
    }
}
