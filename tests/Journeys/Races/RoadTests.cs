namespace Journeys.Races;

/// <summary>Along the road, from one victory to the next.</summary>
public sealed class RoadTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.Returning();

    public void Dispose() => player.Dispose();

    static RoadmapScreen screen => GamePlayer.Find<RoadmapScreen>()!;
    static TrackButtonSimple Stone(int number) => screen.builder.trackButtons.Find(button => button.trackNumber == number)!;
    static bool IsOnRoad => ScreenManager.instance is { inTransition: false, currentScreen: RoadmapScreen };

    /// <summary>The day after somebody was hired.</summary>
    void StandOnTheRoad()
    {
        player.Start();
        player.Until(static () => IsOnRoad);
        var found = Cyclists.instance.GetUnhiredProspects().MinBy(Cyclists.instance.GetCyclistGoldCost)!;
        player.Finish(ServerApi.instance!.RecruitProspectAuthorized(found.id));
        player.Restart();
        player.Until(static () => IsOnRoad);
    }

    void WinSecondTrack()
    {
        player.Tap("Play");
        player.WaitFor<PreplayScreen>();
        player.Until(static () => ScreenManager.instance is { inTransition: false });
        foreach (var card in GamePlayer.Find<PreplayScreen>()!.crew.crewCards.ToList()) player.Tap(card.name);
        player.Until(static () => !GamePlayer.Find<PreplayScreen>()!.team.HasFreeSlot);
        player.Tap("Race");
        player.Until(() => !player.TryTap("Race anyway") && SprintManager.instance is { isRacing: true });
        var race = SprintManager.instance!;
        race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 12));
        player.WaitFor<WinPanel>();
        player.Until(static () => IsOnRoad, 60);
    }

    [Fact]
    public void AVictoryIsRewardedOnTheRoadAndOpensTheNextTrack()
    {
        StandOnTheRoad();
        // The next track is chosen already.
        player.WaitFor(screen.builder.trackButtons[1].track.label);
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
        var (gold, reward) = (Player.instance.gold, Stone(2).sprintTrack.firstReward!.Find(static item => item.type == ResourceType.gold)!.amount);
        var lost = 0;
        player.line.losesAnswer = request => request.Contains("claimTrackFirstReward") && lost++ == 0;
        player.Tap("Claim");
        player.Tap("Try again");
        player.Until(static () => Stone(2).sprintTrack.isFirstRewardClaimed);
        player.Until(static () => Stone(3) is { isStillClosed: false, state: TrackState.Ready });
        Assert.Equal(gold + reward, Player.instance.gold);
        player.Play(1);
        player.TakePicture("road-next");

        player.Restart();
        player.Until(static () => IsOnRoad);
        Assert.Equal(gold + reward, Player.instance.gold);
        player.WaitFor(Stone(3).track.label);
    }

    [Fact]
    public void ATapTellsAndASecondOneLeadsToTheTeam()
    {
        StandOnTheRoad();
        player.Play(1);
        player.Tap("TrackButton2");
        player.Until(static () => !screen.popup.isShown);
        player.Play(1);
        player.Tap("TrackButton4");
        player.WaitFor("Win the track before it first");
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<Dialog>() == null);
        Assert.False(screen.popup.isShown);
        var stone = Screen.ToPixels(Stone(1).rectTransform.center);
        player.Tap(stone);
        player.WaitFor(Stone(1).track.label);
        player.Tap(stone);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
        player.Press(Key.Escape);
        player.Until(static () => IsOnRoad);

        // A drag that begins on a stone moves the map.
        var view = screen.builder.scrollRect;
        var (from, before) = (Screen.ToPixels(Stone(2).rectTransform.center), view.verticalNormalizedPosition);
        player.Drag(from, from - new System.Numerics.Vector2(0, 300));
        Assert.True(view.verticalNormalizedPosition > before);
    }
}
