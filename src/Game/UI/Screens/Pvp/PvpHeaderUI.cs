/*
 * Keeps the three league scores and, where the screen has a text for it, the champion energy in
 * step with the game state. Init starts a coroutine that shows the scores, then subscribes to the
 * score, energy and timer events through pairs of actions that attach and detach the handlers. The
 * handlers read the current values from Pvp and Player; the difference an event brings only
 * decides how a score changes on screen. The texts must be set before Init is called.
 */
namespace Game;

/// <summary>
/// The player's points in the three leagues and his champion energy, wherever a screen shows them. What the last contest brought is
/// counted up before his eyes.
/// </summary>
public sealed class PvpHeaderUI : Component
{
    const int GainSize = 70;
    /// <summary>Seconds until the points of a contest are counted up.</summary>
    public const float Delay = 0.5f;

    public ChangingNumber dailyScoreText, weeklyScoreText, monthlyScoreText;
    /// <summary>
    /// Both may be missing: without energyText Init leaves out all that concerns energy, and
    /// without energyGenerationText only the time to the next one is left out.
    /// </summary>
    public Plate? energyText, energyGenerationText;

    static Pvp pvp => Pvp.instance!;

    public void Init(bool scoreChanged)
    {
        Run(ShowScores(scoreChanged ? pvp.lastScoreGain : 0));
        // Held in locals so that attaching and detaching reach the same objects, even if the
        // static instances have changed in between.
        var (player, pvp_) = (Player.instance, pvp);
        Follow(() => pvp_.dailyScoreChanged += UpdateDailyScore, () => pvp_.dailyScoreChanged -= UpdateDailyScore);
        Follow(() => pvp_.weeklyScoreChanged += UpdateWeeklyScore, () => pvp_.weeklyScoreChanged -= UpdateWeeklyScore);
        Follow(() => pvp_.monthlyScoreChanged += UpdateMonthlyScore, () => pvp_.monthlyScoreChanged -= UpdateMonthlyScore);
        if (energyText == null) return;
        Follow(() => player.energyChampChanged += UpdateEnergy, () => player.energyChampChanged -= UpdateEnergy);
        // The handler ignores the difference, so 0 merely fills in the text for the first time.
        UpdateEnergy(0);
        if (AppManager.instance?.energyChampGenerator?.timer is not { } timer) return;
        Follow(() => timer.ticked += HandleEnergyTimerUpdated, () => timer.ticked -= HandleEnergyTimerUpdated);
        Follow(() => timer.cancelled += UpdateEnergyTime, () => timer.cancelled -= UpdateEnergyTime);
        UpdateEnergyTime(timer);
    }

    public static void OnClickChampEnergy() => Pvp.ShowChampEnergyInfoPopup().Forget();

    IEnumerator<Wait?> ShowScores(int gain)
    {
        // The gain is already in the stored scores, so it is taken off first: with 120 points and
        // a gain of 30 the text starts at 90 and counts up to 120 after the delay.
        dailyScoreText.SetNumber(pvp.dailyScore - gain);
        weeklyScoreText.SetNumber(pvp.weeklyScore - gain);
        monthlyScoreText.SetNumber(pvp.monthlyScore - gain);
        if (gain == 0) yield break;
        yield return Wait.Seconds(Delay);
        UpdateDailyScore(gain);
        UpdateWeeklyScore(gain);
        UpdateMonthlyScore(gain);
    }

    void UpdateDailyScore(int diff) => UpdateScore(pvp.dailyScore, diff, dailyScoreText);
    void UpdateWeeklyScore(int diff) => UpdateScore(pvp.weeklyScore, diff, weeklyScoreText);
    void UpdateMonthlyScore(int diff) => UpdateScore(pvp.monthlyScore, diff, monthlyScoreText);

    /// <summary>A new league begins without ado.</summary>
    static void UpdateScore(int value, int diff, ChangingNumber scoreText)
    {
        // A fall is set at once, a rise is counted up with a floating number and a sound, and a
        // difference of 0 leaves the text untouched.
        if (diff < 0) scoreText.SetNumber(value);
        if (diff <= 0) return;
        scoreText.ChangeNumber(value);
        FloatingText.Show($"+{diff:N0}", GainSize, default, scoreText.transform, AudioLibrary.pointsCounted);
    }

    void UpdateEnergy(int diff)
    {
        var (energy, most) = (Player.instance.energy_champ, Player.instance.totalMaxEnergyChamp);
        energyText!.text = $"{energy:N0} / {most:N0}";
        // Full bottles get no fuller.
        energyText.color = energy < most ? Palette.GoodOnInk : Palette.TooDear;
    }

    void HandleEnergyTimerUpdated(Timer timer, TimeSpan remainingTime) => UpdateEnergyTime(timer);

    /// <summary>A second that has begun counts as one.</summary>
    void UpdateEnergyTime(Timer timer)
    {
        if (energyGenerationText == null) return;
        energyGenerationText.active = !timer.isFinished;
        // Adding 999 ms turns 4.2 s into 5.199 s, so 5 whole seconds are told, while exactly 4 s
        // becomes 4.999 s and stays at 4.
        if (!timer.isFinished)
            energyGenerationText.text = Keys.plus_energy_in.Translate(("{amount}", "1"),
                ("{time}", Formatting.TimeSpanString(timer.remainingTime + TimeSpan.FromMilliseconds(999), 2)));
    }
}
