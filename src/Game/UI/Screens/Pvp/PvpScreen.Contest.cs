/*
 * Takes a press on a fight button through to the result screen. StartCompetition passes the name
 * check, saves the team, makes sure of riders and energy, and then runs one of the two Perform
 * methods under the lock of `fights`. These wrap the server call in Pay, which books the energy as
 * soon as the answer is there, and that in Ride, which holds the answer back behind a loading bar.
 * After that the result is applied and shown. The prices and the visibility of the buttons are
 * updated through raceButtons, which is filled while the screen is built.
 */
namespace Game;

/// <summary>From the button to the result. The server decides who wins; paid and counted is only what it has answered.</summary>
partial class PvpScreen
{
    const int Tips = 6, TimesLongerForSeveral = 5;

    /// <summary>A contest takes at least so many seconds.</summary>
    public float simulationDuration = 1;
    readonly Group fights = new();
    readonly List<(PvpFightType type, bool isMulti, PushButton button)> raceButtons = [];

    /// <summary>
    /// The switch binds tighter than the product: a multi fight of 5 at a standard price of 2 costs
    /// 5 * 2 = 10.
    /// </summary>
    int CostOf(PvpFightType type, bool isMulti) => (isMulti ? def.multifight_count : 1) * type switch
    {
        PvpFightType.PowerDecrease => def.pvp_energy_cost_low,
        PvpFightType.PowerBoost => def.pvp_energy_cost_high,
        _ => def.pvp_energy_cost_standard,
    };

    /// <summary>
    /// The size of the change isn't needed, as prices are compared with the energy the player has
    /// now. The parameter makes the method fit energyChampChanged; Init passes 0 for the first
    /// drawing.
    /// </summary>
    void ShowCosts(int change)
    {
        foreach (var (type, isMulti, button) in raceButtons)
        {
            var cost = CostOf(type, isMulti);
            button.price.text = $"{cost}";
            button.tooDear = Player.instance.energy_champ < cost;
            if (isMulti) button.text = $"{def.multifight_count}x";
        }
    }

    /// <summary>Whoever has saved up much energy may try several contests at once earlier.</summary>
    void UpdateMultiRaceButtonsVisibility()
    {
        // A missing availability counts as open, since null is not false.
        var isOpen = multifightAvailability?.isAvailable != false
            || Player.instance.energy_champ >= CostOf(PvpFightType.PowerBoost, isMulti: true);
        foreach (var (_, isMulti, button) in raceButtons)
            if (isMulti) button.active = isOpen;
    }

    async Task StartCompetition(PvpFightType raceType, bool doMultiFight)
    {
        if (!await ClubScreen.CheckPlayerName()) return;
        SaveTeam();
        // Read after SaveTeam, which first settles riders who are still in flight.
        var (cyclists, cost) = (Riders(), CostOf(raceType, doMultiFight));
        if (cyclists.Count == 0)
        {
            Dialog.ShowAlert(Keys.Info, Keys.No_main_cyclist_set).Forget();
            return;
        }
        // The offer comes up only when energy is short. The check for the screen applies either
        // way, because it may have closed during one of the waits above.
        if (Player.instance.energy_champ < cost && !await EnergyUpsale.MakePvpOffer(cost, doMultiFight ? def.multifight_count : 1)
            || !this.Exists())
            return;
        // The assignment also hands its task on, so the lock gets the same task that pvp.contest
        // holds.
        await fights.Locked(
            () => pvp.contest = doMultiFight ? PerformMultiFight(cyclists, raceType, cost) : PerformStandardFight(cyclists, raceType, cost),
            static _ => Dialog.ShowAlert(Keys.Error, Keys.Unspecified_error, Keys.Cancel).Forget());
        if (this.Exists()) UpdateMultiRaceButtonsVisibility();
    }

    async Task PerformStandardFight(List<Cyclist> cyclists, PvpFightType raceType, int cost)
    {
        var response = await Ride(Pay(ServerApi.instance!.StartPvpFight(cyclists, raceType, team.teamPower), cost),
            simulationDuration, null);
        // From here the model is updated even if the screen has closed meanwhile; opening the
        // result is all that depends on it.
        var result = new PvpContestResult(response.results);
        Player.instance.tournament_arc++;
        pvp.ApplyContestResult(result);
        PvpNextOpponentsPopup.SetNextOpponents(response.nextOpponents);
        if (this.Exists()) PvpResultScreen.Open(result);
    }

    async Task PerformMultiFight(List<Cyclist> cyclists, PvpFightType raceType, int cost)
    {
        var response = await Ride(Pay(ServerApi.instance!.StartPvpMultiFight(cyclists, raceType, team.teamPower), cost),
            simulationDuration * TimesLongerForSeveral, GetRandomTip());
        Player.instance.tournament_arc += def.multifight_count;
        pvp.ApplyMultiContestResult(response);
        PvpNextOpponentsPopup.SetNextOpponents(response.nextOpponents);
        if (this.Exists()) PvpResultScreen.Open(response);
    }

    /// <summary>The answer, once the riders can have arrived.</summary>
    static async Task<T> Ride<T>(Task<T?> contest, float seconds, string? tip) where T : class
    {
        // A null answer becomes an exception, so the callers never apply a result that isn't
        // there.
        return await AtLeast().ShowLoadingBar(tip, delay: 0, fadeInDuration: 0.25f, progressBarDuration: (int)(seconds * 1000))
            ?? throw new InvalidOperationException("The contest had no result");

        async Task<T?> AtLeast()
        {
            var end = Time.unscaledTime + seconds;
            // With 5 seconds, an answer after 2 is held until 5 and one after 8 is passed on at 8.
            // A failure after 1 ends the wait at once, and the await below throws it.
            await Wait.Until(() => contest.IsCompleted && (Time.unscaledTime >= end || !contest.IsCompletedSuccessfully));
            return await contest;
        }
    }

    /// <summary>The energy is gone with the answer: what the server counts while they still ride doesn't have it any more.</summary>
    static async Task<T?> Pay<T>(Task<T?> contest, int cost) where T : class
    {
        // If the call fails, this throws and no energy is taken; a null answer takes none either.
        var answer = await contest;
        if (answer != null) PlayerResources.Apply(new Transaction(ResourceType.energy_champ, cost), asCost: true);
        return answer;
    }

    /// <summary>
    /// The numbers run from 0 to Tips - 1, so the last arm stands for 5. Tips has to grow along
    /// with the arms.
    /// </summary>
    string GetRandomTip() => Random.Shared.Next(Tips) switch
    {
        0 => Keys.pvp_tip1.Translate(("{number1}", $"{def.pvp_energy_cost_low}"),
            ("{number2}", $"{def.pvp_energy_percentage_power_reduction}")),
        1 => Keys.pvp_tip2.Translate(("{number1}", $"{def.pvp_energy_cost_high}"),
            ("{number2}", $"{def.pvp_energy_percentage_power_bonus}")),
        2 => Keys.Pvp_tip3,
        3 => Keys.Pvp_tip4,
        4 => Keys.Pvp_tip5,
        _ => Keys.Pvp_tip6,
    };
}
