/*
 * Shows how simulated races ended and hands out their reward. Open packs the result into the
 * intent, and ShowResult unpacks it, keeps the panel for victory or defeat, and prepares afterPlay
 * before it fills that panel. The claim button then leads through Claim, where afterPlay gives the
 * reward and an ad may follow, to Leave, which picks the next screen.
 */
using SkiaSharp;

namespace Game;

/// <summary>The result of simulated races. It is left by taking the reward.</summary>
public sealed partial class AfterSimulationScreen : UIScreen
{
    const int AdTimeout = 5000;

    public AfterPlay afterPlay;
    public LosePanel losePanel;
    public WinPanel winPanel;
    public Image background;
    public SKColor bgWinColor, bgLoseColor;

    Track track;
    IResultPanel resultPanel;
    TrackState previousTrackState;

    public static void Open(
        Track track, Transaction reward, int place, List<Cyclist> team, int teamPower, int permanentPower, int timesSimulated,
        bool forceReturnToRoadmap) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.AfterSimulation, (PayloadKeys.TRACK, track),
            (PayloadKeys.MINIGAME_REWARD, reward), (PayloadKeys.MINIGAME_PLACE, place), (PayloadKeys.MINIGAME_CYCLISTS, team),
            (PayloadKeys.MINIGAME_TEAM_POWER, teamPower),
            (PayloadKeys.MINIGAME_PERMANENT_POWER, permanentPower), (PayloadKeys.MINIGAME_TIMES_SIMULATED, timesSimulated),
            (PayloadKeys.FORCE_RETURN_TO_ROADMAP, forceReturnToRoadmap));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        // Init can't wait, so the rest runs on by itself. The part up to the first await, with the
        // choice of the panel, is done before Init returns.
        ShowResult(intent).Forget();
    }

    async Task ShowResult(Intent intent)
    {
        track = intent.GetExtra<Track>(PayloadKeys.TRACK, null!);
        var (reward, place) =
            (intent.GetExtra<Transaction>(PayloadKeys.MINIGAME_REWARD, null!), intent.GetExtra(PayloadKeys.MINIGAME_PLACE, 0));
        // Read before afterPlay.Init, so that Leave goes by the state that the track had when the
        // screen opened.
        previousTrackState = track.state;
        // The first of the team stands for it on the panel; a missing or empty list gives null.
        winPanel.rider = intent.GetExtra<List<Cyclist>?>(PayloadKeys.MINIGAME_CYCLISTS, null)?.FirstOrDefault();
        ChoosePanel(place == 1);
        // The reward is the player's, whatever fails.
        await afterPlay.Init(track, intent.GetExtra<List<Cyclist>?>(PayloadKeys.MINIGAME_CYCLISTS, null), reward, place,
            intent.GetExtra(PayloadKeys.MINIGAME_TEAM_POWER, 0), intent.GetExtra(PayloadKeys.MINIGAME_PERMANENT_POWER, 0),
            wasSimulated: true, intent.GetExtra(PayloadKeys.MINIGAME_TIMES_SIMULATED, 0)).Logged("a simulated race");
        // The panel is filled only after the transition; a missing ScreenManager counts as none
        // running.
        await Wait.Until(static () => ScreenManager.instance is not { inTransition: true });
        // The screen may have gone during the waits above, and its panel with it.
        if (!this.Exists()) return;
        // Comes after afterPlay.Init, as the panel takes its ad multiplier from there. Tracks
        // other than sprints have no sub-trophy and pass None.
        resultPanel.Init(reward, place, true, (track as SprintTrack)?.subTrophy ?? TrackSubTrophyType.None,
            afterPlay.extraAdRewardMultiplier);
    }

    /// <summary>
    /// Only place 1 wins; a missing place is read as 0 and so shows defeat. The panel that isn't
    /// needed is destroyed, so later code has to go through resultPanel or know that the race was
    /// won.
    /// </summary>
    void ChoosePanel(bool won)
    {
        background.color = won ? bgWinColor : bgLoseColor;
        resultPanel = won ? winPanel : losePanel;
        if (won) winPanel.adWatched += afterPlay.RedeemExtraGoldReward;
        (won ? losePanel : (Widget)winPanel).sceneObject.Destroy();
    }

    void OnClickClaim() => OnClickClaim(resultPanel == winPanel);

    public async void OnClickClaim(bool won)
    {
        // A press after the claim does nothing, so it neither claims nor leaves a second time.
        if (afterPlay.wasClaimed) return;
        await Claim(won).Logged("claiming a simulated race's reward");
        Leave();
    }

    async Task Claim(bool won)
    {
        // The reward comes before the ad, so it doesn't depend on how the ad ends.
        await afterPlay.ClaimReward();
        if (won && winPanel.extraGoldAdDisplayed)
            await AdsHandler.instance.PlayInterstitialAd("Interstitial", AdTimeout).ShowLoadingBar(fadeInDuration: 0.3f);
    }

    /// <summary>The first victory opens new tracks; later ones are repeated with the same team.</summary>
    void Leave()
    {
        // Only a track that was already completed when the screen opened leads back to
        // PreplayScreen, unless the intent forces the roadmap.
        if (intent.GetExtra(PayloadKeys.FORCE_RETURN_TO_ROADMAP, false) || previousTrackState != TrackState.Completed)
            ScreenManager.instance?.ActivateScreen(ScreenType.Roadmap, IntentFlags.ClearTop);
        else PreplayScreen.Return(track, wasSimulated: true);
    }

    /// <summary>
    /// Going back does nothing here, so it can't skip the claim.
    /// </summary>
    public override void GoBack() { }
}
