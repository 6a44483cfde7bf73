/*
 * Plays the bonus sprint from its start to the reward, with a Rider driving the game and a line
 * that can lose or rewrite messages between game and server. A test usually goes through Start,
 * Ride and Home in that order: the race has to run before gates can be reached, and the result can
 * be clicked once Home has returned. Faults on the line are set just before the step whose request
 * they should hit. Gold, unclaimed rewards and sent requests are then compared, partly after a new
 * login, so that what the server keeps is checked too.
 */
namespace Journeys.Results;

public sealed class BonusSprintTests : IDisposable
{
    readonly Rider rider = new();

    public void Dispose() => rider.Dispose();

    /// <summary>
    /// Searched anew at each use, so it turns null once the result has gone; the waits for its end
    /// rely on that.
    /// </summary>
    static DebriefingBonusMinigame? result => Scenes.Find<DebriefingBonusMinigame>();
    /// <summary>
    /// Usable only while a race is loaded. Waits that outlast the race ask SprintManager.instance
    /// themselves, because there null is a valid answer.
    /// </summary>
    static SprintManager race => SprintManager.instance!;

    /// <summary>
    /// Takes the start as a running task, so that ordinary and roadmap races share the same check.
    /// It returns when the race is ready, which Ride needs before it looks for gates.
    /// </summary>
    void Start(Task<RaceStarter.Result> start)
    {
        Assert.Equal(RaceStarter.Result.Success, rider.Finish(start));
        rider.WaitForRace();
    }

    /// <summary>Rides through so many gates, then over the line.</summary>
    List<ResourceType> Ride(int gates)
    {
        List<ResourceType> caught = [];
        foreach (var gate in Scenes.active.FindAll<Gate>().Take(gates))
        {
            // Puts the rider 2 before the gate and 1.75 to the right of its origin, the same
            // sideways offset that the steering in AllGatesCanBeCaughtInOneRide aims at. A gate at
            // X 3 and Z 50 puts him at 4.75 and 48.
            race.racerPlayer.myRigidbody.Teleport(new(gate.transform.position.X + 1.75f, 0, gate.transform.position.Z - 2));
            gate.collected += caught.Add;
            // No frame has run since the teleport, so this count is still without the gate, and
            // the wait ends when the gate has added its resource. Without this wait the next
            // teleport could carry him off before the catch.
            var count = caught.Count;
            rider.Until(() => caught.Count > count, 5);
        }
        race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 10));
        // True when the game is over and also when there is no SprintManager left, so a race that
        // is unloaded between two checks doesn't hang the wait.
        rider.Until(static () => SprintManager.instance is not { finish.gameOver: false });
        return caught;
    }

    /// <summary>
    /// The active scene alone isn't enough: the result must also have left the scene named
    /// Persistent. Without a result the second condition holds as well, so this also works for a
    /// ride that brings none.
    /// </summary>
    void Home() =>
        rider.Until(() => Scenes.active.name == SceneLoader.metaScene && result?.sceneObject.scene is not { name: "Persistent" });

    [Fact]
    public void WhatTheGatesGaveIsClaimedAtHome()
    {
        Start(RaceStarter.StartBonusMinigame(0, 901));
        // Set after the start and before the ride, so that it hits the report of this race. The
        // request gets through and its answer is lost.
        rider.line.loseAnswer = "bonusMinigamePlayedV2";
        var caught = Ride(4);
        Assert.Equal([ResourceType.gold, ResourceType.gold, ResourceType.energy, ResourceType.gold], caught);
        rider.Until(static () => Scenes.Find<ConnectionLost>() is { state: PopupState.Opened });
        Scenes.Find<ConnectionLost>()!.OnClickFirst();
        Home();
        // One reward and not two, although the game never got the first answer to its report.
        Assert.Single(GameCoreEngine.GameCore.instance.bonusMinigameRewards.unclaimedRewards);
        var gold = Player.instance.gold;
        // Two clicks with no frame in between. The exact sum below fails if the second one pays as
        // well.
        result!.resultPanel.OnClickFree();
        result.resultPanel.OnClickFree();
        // Nothing is for sale any more while it fades.
        rider.Until(() => Player.instance.gold > gold);
        // The gold has arrived, but the result still exists. This click must neither open a dialog
        // nor change the sum, which is why both are checked after the result has gone.
        result.resultPanel.OnClickPremium();
        rider.Until(static () => !result.Exists(), 10);
        Assert.Null(Scenes.Find<Dialog>());
        Assert.Equal(gold + 390, Player.instance.gold);
        // A new login loads the player from the server, so the same sum and the empty list have to
        // be found there too.
        rider.Finish(rider.LogIn());
        Assert.Equal(gold + 390, Player.instance.gold);
        Assert.Empty(GameCoreEngine.GameCore.instance.bonusMinigameRewards.unclaimedRewards);
    }

    [Fact]
    public void WhoPaidAndLostTheLineClaimsWithoutPayingAgain()
    {
        Start(RaceStarter.StartRoadmapBonusMinigame(901, 910, "road2"));
        Ride(1);
        Home();
        Assert.Contains("road2", Player.instance.bonusMinigameCommercialPlacesIdsPlayed);
        // The purchase goes through and the claim after it gets lost. The clicks below lead
        // through the purchase dialog and its thanks to the lost connection.
        rider.line.loseRequest = "claimBonusMinigameReward";
        result!.resultPanel.OnClickPremium();
        rider.Until(static () => Scenes.Find<Dialog>() != null);
        Scenes.Find<Dialog>()!.OnClickFirst();
        rider.Until(static () => Scenes.Find<AfterPurchasePopup>() != null);
        Scenes.Find<AfterPurchasePopup>()!.OnClickClose();
        rider.Until(static () => Scenes.Find<ConnectionLost>() is { state: PopupState.Opened });

        // The game is closed, and the reward waits in the inbox.
        rider.Finish(rider.LogIn());
        var gold = Player.instance.gold;
        // Single throws unless exactly one reward waits. The task is kept and finished after the
        // click, since the popup needs frames to open and to close.
        var shown = BonusMinigameRewardPopup.Show(GameCoreEngine.GameCore.instance.bonusMinigameRewards.unclaimedRewards.Single());
        rider.Until(static () => Scenes.Find<BonusMinigameRewardPopup>() is { resultPanel.visibility: true });
        Scenes.Find<BonusMinigameRewardPopup>()!.resultPanel.OnClickPremium();
        rider.Finish(shown);
        Assert.Equal(gold + 260, Player.instance.gold);
        // The line remembers requests from before and after the login, so a second payment for the
        // same reward would be counted here.
        Assert.Single(rider.line.requests, static request => request.Contains("storePurchase"));
    }

    /// <summary>The reward stays in the inbox.</summary>
    [Fact]
    public void WhoseClaimIsRefusedIsNotKeptThere()
    {
        Start(RaceStarter.StartBonusMinigame(0, 901));
        Ride(1);
        Home();
        // Answers claims with an error and lets everything else through unchanged. It is set after
        // Home, so the race itself is reported normally.
        rider.line.edit = static (request, answer) => request.Contains("claimBonusMinigameReward")
            ? """{"data":null,"errors":[{"message":"No","extensions":{"code":"UNDEFINED"}}]}""" : answer;
        result!.resultPanel.OnClickFree();
        rider.Until(static () => !result.Exists(), 10);
        Assert.Single(GameCoreEngine.GameCore.instance.bonusMinigameRewards.unclaimedRewards);

        // Nothing that opens with it covers it.
        rider.line.edit = null;
        // Not awaited, because the popup stays open until the entry in it has been clicked.
        InboxPopup.Show().Forget();
        rider.Until(static () => Scenes.Find<InboxEntryBonusMinigameUI>() != null);
        Scenes.Find<InboxEntryBonusMinigameUI>()!.sceneObject.Find<PushButton>()!.Click();
        // Both must hold: the inbox has closed and the Claim button can be reached, with nothing
        // lying over it.
        rider.Until(static () => Scenes.Find<InboxPopup>() == null && Eyes.TryReach("Claim", out _));
    }

    /// <summary>The window is minimised while the dialog closes.</summary>
    [Fact]
    public void TheTimeGoesOnAfterAPause()
    {
        Start(RaceStarter.StartBonusMinigame(0, 901));
        race.minigameCanvas.OnClickPause();
        rider.Until(static () => Scenes.Find<Dialog>() is { state: PopupState.Opened });
        Scenes.Find<Dialog>()!.OnClickSecond();
        // Follows the click without a frame in between, so the dialog has to close while the loop
        // is paused. The time scale must still come back to 1.
        Loop.Pause(true);
        rider.Until(static () => !race.minigameCanvas.isPauseShown);
        Loop.Pause(false);
        Assert.Equal(1, Time.timeScale);
    }

    /// <summary>By steady hands that always look at the next one, and the race is still ridden to its end.</summary>
    [Fact]
    public void AllGatesCanBeCaughtInOneRide()
    {
        Start(RaceStarter.StartBonusMinigame(0, 901));
        // The player is kept in a local because the steering below runs until the race has ended.
        var (gates, caught, player) = (Scenes.active.FindAll<Gate>(), 0, race.racerPlayer);
        foreach (var gate in gates) gate.collected += _ => caught++;
        // The condition is also the rider: at each check it presses and steers, and it returns
        // true only when the race is over.
        rider.Until(() =>
        {
            if (SprintManager.instance is not { finish.gameOver: false }) return true;
            // Taps on every sixth frame at most, and keeps a stamina of 5 in reserve.
            if (player.phase is Phase.Sprint or Phase.Lunge && Time.frameCount % 6 == 0 && player.stamina > 5)
                race.minigameCanvas.OnClickSprint();
            // Steers only while following, towards the first gate in the list that is still ahead.
            if (player.phase != Phase.Follow || gates.Find(gate => gate.transform.position.Z > player.z) is not { } next) return false;
            // Where he will be shortly if he keeps his direction. At x 0 with yaw 0.1 and speed 10
            // that is about 0.55; for a gate at X 0 the miss is then 1.2, which is clamped to a
            // full 1. Steering by the present x would react too late and swing from side to side.
            var soon = player.x + MathF.Sin(player.myRigidbody.yaw) * player.currentSpeed * 0.55f;
            var miss = next.transform.position.X + 1.75f - soon;
            // Within 0.2 of the aim he lets go, so that he doesn't waver around it.
            player.controller.noInput = MathF.Abs(miss) < 0.2f;
            player.controller.SetXInput(player.controller.noInput ? 0 : Math.Clamp(miss, -1, 1));
            return false;
        }, 120);
        // The race must still be loaded here: without it the second value is null and the
        // comparison fails.
        Assert.Equal((gates.Count, true), (caught, SprintManager.instance?.finish.hasPlayerFinished));
        Home();
    }

    [Fact]
    public void WithoutACatchOneIsHomeAtOnce()
    {
        Start(RaceStarter.StartBonusMinigame(1, 902));
        // Takes no gate at all and goes straight to the finish.
        Ride(0);
        Home();
        rider.Until(static () => !result.Exists(), 5);
        // The text is also part of bonusMinigamePlayedV2, so neither name may have been sent.
        Assert.DoesNotContain(rider.line.requests, static request => request.Contains("bonusMinigamePlayed"));
    }
}
