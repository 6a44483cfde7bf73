/*
 * Runs the screen before a race, from the chosen track to saving the team. Open and Return pass
 * the track through the intent; Init reads it and sets up team, crew and buttons in an order in
 * which later steps use earlier ones. After that, events lead: a change of power reaches
 * UpdatePowerState, which refreshes the buttons, the hint and the minimum power and may celebrate,
 * while a change of energy refreshes just the price. superTrack is the same object as track or
 * null, and that null test switches between the normal and the super track form.
 */
namespace Game;

/// <summary>Before a race: who rides, whether they are strong enough, and whether the player rides himself or lets them.</summary>
public sealed partial class PreplayScreen : UIScreen
{
    /// <summary>
    /// LongestWithIcon counts characters of the title; SecondTrack and TracksWithHelp are compared
    /// with trackNumber.
    /// </summary>
    const int WinsBeforeDialogs = 3, SecondTrack = 2, TracksWithHelp = 2, SimulationsBeforeHint = 6, LongestWithIcon = 26;

    public PreplayTeam team;
    public Crew crew;
    public TeamAssembler teamAssembler;
    public PreplayPowerPanel powerPanel;
    public PreplayHintSystem hints;
    public Widget infoPanel, superTrackInfoPanel;
    public Label pickFromTheseText, infoText, minimumPowerText, additionalInfoText, superTrackProgressText;
    public Image superTrackIcon;
    public PushButton startButton, simulateButton;
    public MultiSimulateButton multiSimulateButton;
    /// <summary>Up to this level the player is praised for a well chosen team. Whoever is more experienced knows that it is good.</summary>
    public int maxPlayerLevelToShowEffect = 3;

    /// <summary>How often in a row somebody came here from a simulation.</summary>
    static int consecutiveSimulations;

    Track track;
    SuperTrack? superTrack;
    /// <summary>
    /// The last answer of IsWellChosen, kept so that UpdatePowerState can tell a team that just
    /// became the best from one that already was.
    /// </summary>
    bool wasWellChosen;

    public int teamPower => team.teamPower;
    public int optimalPower => track.power;
    public int minPower => team.minPower;
    public bool hasOptimalPower => team.hasOptimalPower;
    /// <summary>
    /// A completed track may be simulated with any team, and so may a super track; an unfinished
    /// normal one needs optimal power.
    /// </summary>
    public bool canSimulate => track.isCompleted || hasOptimalPower || superTrack != null;

    public override QuickMenu quickMenu => menu.quickMenu;

    bool isOnInitialRoadmap => track.roadmap is { isInitialRoadmap: true };
    /// <summary>
    /// Ask this after isOnInitialRoadmap was true, as a track without a roadmap would fail here. A
    /// roadmap without a second sprint track counts as not won.
    /// </summary>
    bool isSecondTrackWon => track.roadmap!.sprintTracks.Find(static track => track.trackNumber == SecondTrack) is { isCompleted: true };

    public static void Open(Track track) => ScreenManager.instance?.ActivateScreen(ScreenType.Preplay, (PayloadKeys.TRACK, track));

    /// <summary>Leads back to the same track after a race.</summary>
    public static void Return(Track track, bool hasWon = false, bool wasSimulated = false) => ScreenManager.instance?.ActivateScreen(
        ScreenType.Preplay, IntentFlags.ClearTop, (PayloadKeys.TRACK, track), (PayloadKeys.MINIGAME_WON, hasWon),
        (PayloadKeys.MINIGAME_SIMULATED, wasSimulated));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        // Without a track in the intent the screen falls back on the starting track of the initial
        // roadmap.
        track = intent.GetExtra<Track?>(PayloadKeys.TRACK, null) ?? Worldmap.instance.initialRoadmap!.startingTrack;
        superTrack = track as SuperTrack;
        titleRow.title = TrackHelper.GetLocalizedTrackLabel(track);
        // A long name takes the icon's place.
        if (titleRow.title.Length > LongestWithIcon) (titleRow.band.icon, titleRow.band.fontSizeMin) = (null, 26);
        team.Init(track);
        powerPanel.Init(track);
        // The crew is given team.HasCyclist to ask about its riders, so the team has to be filled
        // by now.
        crew.Init(Cyclists.instance.GetCurrentTeam(), team.HasCyclist);
        teamAssembler.Init();
        teamAssembler.ServeCards(Listen);
        // Taken before UpdatePowerState runs below, so that a team that is already the best on
        // arrival isn't celebrated.
        wasWellChosen = IsWellChosen();
        UpdateCrewTitle();
        ShowSuperTrack(TakeExtra(PayloadKeys.MINIGAME_WON));
        multiSimulateButton.Init(track);
        multiSimulateButton.timesChosen += OnClickMultiSimulate;
        UpdatePowerState();
        // One more for a return from a simulation; any other way in sets the count back to 0. It
        // is static and so outlasts this screen.
        consecutiveSimulations = TakeExtra(PayloadKeys.MINIGAME_SIMULATED) ? consecutiveSimulations + 1 : 0;
    }

    protected override void OnStarted()
    {
        team.powerUpdated += UpdatePowerState;
        team.slotClicked += HandleTeamSlotClicked;
        crew.crewChanged += (_, _, _) => UpdateCrewTitle();
        teamAssembler.transitionFinished += CheckInfoButtonHand;
        teamAssembler.dragEndRejected += HandleRejectedDrop;
        infoText.text = Keys.selected_cyclist_info.Translate().Capitalize()!;
        // The player is shared beyond this screen, so Follow gets the way to unsubscribe as well.
        Follow(() => Player.instance.energyChanged += ShowCosts, () => Player.instance.energyChanged -= ShowCosts);
        OfferSeveralSimulations().Forget();
    }

    /// <summary>While a race starts there is no way back any more.</summary>
    public override void GoBack()
    {
        if (isStarting) return;
        SaveTeam();
        base.GoBack();
    }

    /// <summary>A rider who is still in the air belongs to it, too.</summary>
    void SaveTeam()
    {
        teamAssembler.Finish();
        team.SaveTeam();
    }

    /// <summary>Whoever comes back to this screen later doesn't come from a race.</summary>
    bool TakeExtra(string key)
    {
        // A missing key counts as false, which is also what a second call for the same key gets.
        var value = intent.GetExtra(key, false);
        intent.RemoveExtra(key);
        return value;
    }

    void UpdateCrewTitle()
    {
        // On the first two tracks of the initial roadmap the title asks the player to pick, as
        // long as there are riders to pick from; their number is then left out.
        var needsHelp = superTrack == null && isOnInitialRoadmap && track.trackNumber <= TracksWithHelp && crew.crewCards.Count > 0;
        pickFromTheseText.Say(needsHelp ? Keys.Pick_from_these : Keys.Crew);
        crewCount.text = needsHelp ? "" : $"{crew.crewCards.Count}";
    }

    void ShowSuperTrack(bool hasJustWon)
    {
        superTrackInfoPanel.active = superTrack != null;
        if (superTrack == null) return;
        var (type, amount) = FinalReward(superTrack);
        superTrackIcon.sprite = Icons.GetRimmed(type == ResourceType.gems ? "gem" : "gold");
        additionalInfoText.text = Keys.win_track_for_final_reward.Translate(("{number}", $"{superTrack.currentCycleMax}"),
            ("{finalReward}", $"{amount:N0}{type.Glyph()}"));
        // Right after a win the count is first shown one lower, and CountWin then raises it.
        ShowWins(superTrack, hasJustWon ? -1 : 0);
        if (hasJustWon) Run(CountWin(superTrack));
    }

    static (ResourceType type, int amount) FinalReward(SuperTrack track)
    {
        var reward = track.CurrentFinalReward(previousCycle: false);
        return track.isGem ? (ResourceType.gems, reward.gems) : (ResourceType.gold, reward.gold);
    }

    /// <summary>
    /// Counts across the cycles so far, not just the present one. With 5 plays before this cycle, 2
    /// wins in it and a maximum of 5, the text is 7/10; with change -1 it is 6/10.
    /// </summary>
    void ShowWins(SuperTrack track, int change)
    {
        var before = track.CountOfPossiblePlaysBeforeCycle(track.cycle);
        superTrackProgressText.text = $"{before + track.cycleWins + change}/{before + track.currentCycleMax}";
    }

    /// <summary>The win that was just made is added before one's eyes.</summary>
    IEnumerator<Wait?> CountWin(SuperTrack track)
    {
        const float Wait1 = 0.5f, Hop = 0.4f;
        yield return Wait.Seconds(Wait1);
        for (var time = 0f; time < Hop; time += Time.deltaTime)
        {
            // The number changes after 0.2 seconds, in the middle of the hop. Later frames write
            // the same text again.
            if (time > Hop / 2) ShowWins(track, 0);
            superTrackProgressText.scale = 1 + 0.25f * Ease.Hop(time / Hop);
            yield return null;
        }
        // The last frame rarely falls on the exact end of the hop, so the size is set back by
        // hand.
        superTrackProgressText.scale = 1;
    }

    /// <summary>
    /// Init calls this for the first state, and the team's powerUpdated event does so after that.
    /// PlaceInfo is included because a rider who comes or goes can change whether a place is free.
    /// </summary>
    void UpdatePowerState()
    {
        UpdateBottomPanelButtons();
        PlaceInfo();
        // A negative minimum is shown as 0.
        minimumPowerText.text = Keys.min_qualification_power.Translate(
            ("{number}", $"<b>{Math.Max(minPower, 0):N0}</b>"), ("{resource}", ResourceType.power.Glyph().Big()));
        var isWellChosen = IsWellChosen();
        // Just the step from not best to best counts; a team that stays the best while its power
        // changes isn't praised again.
        if (isWellChosen && !wasWellChosen) Celebrate().Forget();
        wasWellChosen = isWellChosen;
    }

    /// <summary>
    /// Whether the team is the best that there is. Only asked for those who are praised for it, as it tries every rider as the leader.
    /// </summary>
    bool IsWellChosen() => Player.instance.level <= maxPlayerLevelToShowEffect && hasOptimalPower && team.hasBestLeader;

    async Task Celebrate()
    {
        const int GoodJobSize = 150;
        Add(new Confetti().At(0, 420, 10, 10));
        await Wait.Seconds(0.6f);
        // The player may have left during the wait, and then there is no screen to show the text
        // on.
        if (this.Exists()) FloatingText.Show(Keys.good_job.Translate(), GoodJobSize, new(0, -190, 0), transform, AudioLibrary.teamReady);
    }

    /// <summary>The stronger choice is the wider one.</summary>
    void UpdateBottomPanelButtons()
    {
        startButton.active = superTrack == null;
        // The two weights add up to 80 either way: 52 to 28 below optimal power, 44 to 36 once it
        // is reached. Simulating gains room, but racing keeps the larger share.
        startButton.Flexible(hasOptimalPower ? 44 : 52);
        simulateButton.Flexible(hasOptimalPower ? 36 : 28);
        simulateButton.icon = hasOptimalPower && superTrack == null ? "simulate" : null;
        simulateButton.stacked = superTrack != null;
        simulateButton.greyed = !canSimulate;
        startButton.shines = hasOptimalPower;
        pulse.enabled = hasOptimalPower && isOnInitialRoadmap && track.trackNumber <= TracksWithHelp;
        // pulse.enabled implies the initial roadmap, so isSecondTrackWon has a roadmap to look at.
        simulateCyclistImage.active = pulse.enabled && !isSecondTrackWon;
        // With an empty main slot or no face parts the picture keeps its last face.
        if (team.mainSlot.cyclistCard?.cyclist.face_composition is [var face, ..])
            simulateCyclistImage.sprite = Portraits.Get(face, PortraitForm.Round);
        ShowCosts(0);
    }

    /// <summary>
    /// The cost stands on the start button, or on the simulate button for a super track, where
    /// start is hidden. The values are read afresh, so change doesn't matter and
    /// UpdateBottomPanelButtons can pass 0. Energy equal to the cost is enough, and at level 1 the
    /// price is hidden.
    /// </summary>
    void ShowCosts(int change)
    {
        var button = superTrack == null ? startButton : simulateButton;
        button.price.icon = Icons.Get("energy");
        button.price.text = $"{track.energy_cost}";
        button.price.active = Player.instance.level > 1;
        button.tooDear = Player.instance.energy < track.energy_cost;
    }
}
