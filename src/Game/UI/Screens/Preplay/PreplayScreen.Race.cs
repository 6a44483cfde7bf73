/*
 * Takes the player from the race buttons to a ridden or simulated race, or to the reason why there
 * is none. Start and Simulate share one path: lock the buttons, check with CheckWithOffer, save
 * the team, call RaceStarter, unlock, and hand the result to HandleUnsuccessfulRaceStart. Start
 * also asks in Decide whether to ride, and may turn into a simulation there. Exceptions become
 * results, so the buttons are unlocked after a failure as well.
 */
namespace Game;

/// <summary>From the button to the race: every way that it can go.</summary>
partial class PreplayScreen
{
    const float LeastThreshold = 0.3f;
    const int PercentForWin = 10;

    /// <summary>
    /// Set through SetRaceButtonsInteractable and tested by Start and Simulate, so a second press
    /// during an await does nothing.
    /// </summary>
    bool isStarting;

    public void OnClickStart() => Start().Forget();
    public void OnClickSimulate()
    {
        if (canSimulate) Simulate(1).Forget();
        else ShowHintUnableToSimulate();
    }

    public void OnClickMultiSimulate(int timesToSimulate)
    {
        if (canSimulate) Simulate(timesToSimulate).Forget();
        else ShowHintUnableToSimulate();
    }

    async Task Start()
    {
        if (isStarting) return;
        SetRaceButtonsInteractable(false);
        var result = RaceStarter.Result.Success;
        try
        {
            result = await CheckWithOffer(1);
            // If Decide says no, the result stays Success and ends in the default arm of
            // HandleUnsuccessfulRaceStart.
            if (result == RaceStarter.Result.Success && await Decide()) result = await RaceStarter.StartMinigame((SprintTrack)track);
        }
        catch (Exception error)
        {
            result = RaceRefusal.Of(error, $"Failed starting minigame for track {track.id_track}");
        }
        SetRaceButtonsInteractable(true);
        await HandleUnsuccessfulRaceStart(result);
    }

    /// <summary>Whether the player wants to ride. The team is saved then.</summary>
    async Task<bool> Decide()
    {
        if (hasOptimalPower)
        {
            var choice = await Dialog.Show("", Keys.enough_power_to_simulate_win.Translate(), Keys.race.Translate(),
                Keys.simulate.Translate());
            // Calls SimulateNow and not Simulate, which would return at once because Start has
            // already set isStarting. SimulateNow unlocks the buttons and reports by itself; false
            // then keeps the minigame from starting.
            if (choice == DialogButton.Second) await SimulateNow(1);
            if (choice != DialogButton.First) return false;
        }
        else if (HasLowPower() && !await ShowLowPowerHint()) return false;
        SaveTeam();
        return true;
    }

    public async Task Simulate(int timesToSimulate)
    {
        if (isStarting) return;
        SetRaceButtonsInteractable(false);
        await SimulateNow(timesToSimulate);
    }

    /// <summary>
    /// The caller must have locked the buttons; this method only unlocks them.
    /// </summary>
    async Task SimulateNow(int times)
    {
        RaceStarter.Result result;
        try
        {
            result = await CheckWithOffer(times);
            if (result == RaceStarter.Result.Success)
            {
                // Saved only after the check has passed and before the race is simulated.
                SaveTeam();
                result = await RaceStarter.Simulate(track, times, false);
            }
        }
        catch (Exception error)
        {
            result = RaceRefusal.Of(error, $"Failed simulating track {track.id_track} x{times}");
        }
        SetRaceButtonsInteractable(true);
        await HandleUnsuccessfulRaceStart(result);
    }

    /// <summary>Missing energy can be bought on the spot.</summary>
    async Task<RaceStarter.Result> CheckWithOffer(int times)
    {
        // Comes before the check, which reads the team and its power.
        teamAssembler.Finish();
        var result = Check(times);
        // After a purchase everything is checked again, since another reason may still stand in
        // the way. The offer is made once; a second lack of energy is simply returned.
        return result == RaceStarter.Result.NotEnoughEnergy && await EnergyUpsale.MakeOffer(track, times) ? Check(times) : result;
    }

    RaceStarter.Result Check(int times) =>
        RaceStarter.CanRace(track, team.GetTeam(removeEmptyPositions: false), teamPower, minPower, times);

    void SetRaceButtonsInteractable(bool value)
    {
        // Set before the test for existence, so the flag is cleared even if the screen has gone.
        isStarting = !value;
        if (!this.Exists()) return;
        startButton.interactable = simulateButton.interactable = value;
        multiSimulateButton.SetInteractable(value);
        menu.toggle.interactable = value;
        menu.quickMenu.Show(false);
        // Last, so that it has the final word over the buttons that were just switched on alike.
        if (value) UpdateBottomPanelButtons();
    }

    /// <summary>The more races somebody has won, the later he is warned.</summary>
    public bool HasLowPower()
    {
        // Places the team between minPower (0) and the track's power (1): with 100 and 300, a team
        // of 250 gets 0.75. Equal bounds would divide by zero, so they count as 0, which always
        // warns.
        var part = minPower == track.power ? 0 : Math.Clamp((teamPower - minPower) / (float)(track.power - minPower), 0, 1);
        // The threshold falls by 0.1 per win from 1 to 0.3, reached at seven wins. A team at 0.75
        // is warned after two wins (0.8) but not after three (0.7).
        return part < Math.Max(1 - PercentForWin * Player.instance.races_win / 100f, LeastThreshold);
    }

    static async Task<bool> ShowLowPowerHint()
    {
        // Only the first button goes on to the race; the second leads to the gym, and closing the
        // dialog also cancels the start.
        var choice = await StaticDialog.Show("PreplayLowPowerDialog");
        if (choice == DialogButton.Second) GymScreen.Open();
        return choice == DialogButton.First;
    }

    async Task HandleUnsuccessfulRaceStart(RaceStarter.Result result)
    {
        switch (result)
        {
            case RaceStarter.Result.LowPower:
                var text = Keys.low_power_alert.Translate(("{number}", $"{minPower:N0}"),
                    ("{resource}", ResourceType.power.GlyphNamedBig()));
                if (await Dialog.ShowAlert(Keys.low_power.Translate(), text, Keys.train.Translate()) == DialogButton.First)
                    GymScreen.Open();
                break;
            case RaceStarter.Result.NotEnoughMembers:
                // The hand needs the cards of this screen, which may have gone while the dialog
                // was open.
                if (await StaticDialog.Show("SecondTrackTeamDialog") == DialogButton.First && this.Exists()) PointAtFirstCard();
                break;
            default:
                await RaceRefusal.Tell(result, this);
                break;
        }
    }

    void ShowHintMustSimulate() => AskToSimulate().Forget();

    async Task AskToSimulate()
    {
        // Where the start button can be used, nobody has to simulate, so there is nothing to
        // explain.
        if (startButton is { active: true, interactable: true }) return;
        if (await Dialog.Show(Keys.info.Translate(), Keys.hint_must_simulate.Translate(), Keys.simulate.Translate()) == DialogButton.First)
            OnClickSimulate();
    }

    void ShowHintUnableToSimulate() =>
        Dialog.Show(Keys.info.Translate(), Keys.unable_to_simulate_info.Translate(("{number}", $"{track.power}"))).Forget();

    /// <summary>Somebody who simulates one race after the other learns that there is a quicker way; once a day.</summary>
    async Task OfferSeveralSimulations()
    {
        // Compared for equality, so the hint comes at exactly this count and not at later ones.
        if (consecutiveSimulations != SimulationsBeforeHint || superTrack != null || track.roadmap is { isEvent: true }
            || !canGet5xSimulationHint)
            return;
        // Noted before the dialog is answered, so dismissing it uses up the day too. The storage
        // can't be null here, as canGet5xSimulationHint has just required it.
        AccountLocalStorage.instance!.simulate5xHintSeen = ServerTime.UtcNow;
        var choice = await Dialog.Show(Keys.hint.Translate(), Keys.simulate_five_times_hint.Translate(("{number}", "5")),
            Keys.show_me.Translate());
        if (choice == DialogButton.First) SeasonPassScreen.OpenAtSimulations();
    }

    /// <summary>
    /// False for a pass that has a multi_quick_win other than 0 and was bought in one of three
    /// kinds; having no pass doesn't rule the hint out. Days are compared as UTC dates, not as 24
    /// hours: seen at 23:50, it may return at 00:10.
    /// </summary>
    static bool canGet5xSimulationHint =>
        Player.instance.currentSeasonPass is not ({ multi_quick_win: not 0 }
            and ({ boughtPremium: true } or { boughtClassic: true } or { boughtTour: true }))
        && AccountLocalStorage.instance is { } seen && seen.simulate5xHintSeen.Date != ServerTime.UtcNow.Date;
}
