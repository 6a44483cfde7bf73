/*
 * Tells the player how one contest or several at once have ended, depending on what the intent
 * carries. For a single contest Init prepares teams, film and table and starts Tell, which brings
 * in the teams, plays the film, moves it aside, reveals the outcome and then runs Celebrate. For
 * several it shows the trophy and the table and goes straight to Celebrate. Whether outcome is
 * active also decides what the button and going back do: skip the ride or leave the screen.
 */
namespace Game;

/// <summary>
/// How a contest has ended: the teams stand against each other, they ride for a few seconds, then everybody's place is told. Several at
/// once are only counted.
/// </summary>
public sealed partial class PvpResultScreen : UIScreen
{
    const int PlacesToCelebrate = 3;
    const float LineUp = 0.9f, Rise = 0.3f;

    public Label resultText;
    public Widget tableColumnNames, trophy;
    public PushButton claimButton;
    public PvpTable resultTable;
    public ContestFilm film;
    public ContestTeams teams;
    /// <summary>
    /// Caption for the button, made early by SetTexts and kept back while the button still offers
    /// to skip.
    /// </summary>
    string points = "";
    bool isGood;
    /// <summary>
    /// Several contests at once keep this sound; a single one chooses its own.
    /// </summary>
    SoundClip sound = AudioLibrary.contestPlaced;

    public static void Open(PvpContestResult contest) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.PvpResult, (PayloadKeys.PVP_RESULT, contest));
    public static void Open(PvpMultiFightResponse contests) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.PvpResult, (PayloadKeys.PVP_RESULT, contests));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        switch (intent.GetExtra<object?>(PayloadKeys.PVP_RESULT, null))
        {
            case PvpContestResult contest:
                SetTexts(contest);
                // The order matters: Arrange needs the number of rows for the table, and
                // teams.Init further down needs the panel sizes and window kind that Arrange sets.
                rows = contest.contestants.Count;
                Arrange(page.isWide);
                isGood = contest.position <= PlacesToCelebrate;
                // First place has its own sound, places 2 and 3 share one and also get confetti,
                // and from place 4 on it is the sound for losing.
                sound = contest.position == 1 ? AudioLibrary.contestWon : isGood ? AudioLibrary.contestPlaced : AudioLibrary.contestLost;
                resultTable.Init(contest, 0);
                PlaceFilm(0);
                film.Init(contest);
                teams.Init(contest);
                // Hides the result until the ride is over and, until then, makes Claim skip
                // instead of leave.
                outcome.active = false;
                claimButton.text = Keys.Skip;
                Run(Tell());
                break;
            case PvpMultiFightResponse contests:
                SetTexts(contests);
                // outcome is not hidden in this case, so the button leaves the screen at once.
                rows = contests.placementResults.Count;
                Arrange(page.isWide);
                isGood = true;
                resultTable.Init(contests.placementResults, 0);
                (tableColumnNames.active, film.active, teams.active, trophy.active) = (false, false, false, true);
                claimButton.text = points;
                Run(Celebrate());
                break;
        }
    }

    /// <summary>
    /// Going back during the ride only skips it; a second time, once the result is shown, leaves.
    /// </summary>
    public override void GoBack() => Claim();

    /// <summary>The points are counted already; they are added where the leagues are seen. Who still rides only wants to arrive.</summary>
    void Claim()
    {
        if (outcome.active) PvpScreen.Return();
        else film.Skip();
    }

    void SetTexts(PvpContestResult contest)
    {
        resultText.text = contest.position == 1 ? Keys.You_won : Keys.you_finished_place.Translate(("{number}", $"#{contest.position}"));
        SetPoints(contest.score);
    }

    void SetTexts(PvpMultiFightResponse contests)
    {
        resultText.text = Keys.you_earned.Translate(("{resource}", $"{contests.pointsScored} {TmpIcons.pvpScore}"));
        SetPoints(contests.pointsScored);
    }

    void SetPoints(int score) =>
        points = Keys.claim_number_points.Translate(("{number}", $"{score:N0}")) + $" <size=1.2em>{TmpIcons.pvpScore}";

    IEnumerator<Wait?> Tell()
    {
        // A missing screen manager counts as no transition, so the wait cannot hang on it.
        yield return Wait.Until(static () => ScreenManager.instance is not { inTransition: true });
        for (var time = 0f; time < LineUp && !film.isSkipped; time += Time.deltaTime)
        {
            // The teams arrive after half of LineUp, 0.45 s, and stand still for the other half.
            // Skipping ends the loop early.
            teams.Show(Math.Min(2 * time / LineUp, 1));
            yield return null;
        }
        // The loop may stop short of the end, by a skip or by the length of a frame, so the final
        // position is set outright.
        teams.Show(1);
        yield return Wait.For(film.Play());
        for (var time = 0f; time < Rise; time += Time.deltaTime)
        {
            // The teams leave the way they came, while the film moves to its place by the result.
            teams.Show(1 - time / Rise);
            PlaceFilm(Ease.Out(time / Rise));
            yield return null;
        }
        PlaceFilm(1);
        (teams.active, outcome.active, claimButton.text) = (false, true, points);
        yield return Wait.For(Run(Celebrate()));
    }

    IEnumerator<Wait?> Celebrate()
    {
        const float Hop = 0.35f;
        claimButton.Add(new RestedHands());
        // Needed when Init starts this directly for several contests; after Tell the transition
        // has been waited for already.
        yield return Wait.Until(static () => ScreenManager.instance is not { inTransition: true });
        AudioPlayer.PlayOneShotSfx2D(sound);
        if (isGood) Add(new Confetti(80, 1500).At(0, 300, 10, 10));
        for (var time = 0f; time < Hop; time += Time.deltaTime)
        {
            // The result text swells from 0.6 to full size, slightly beyond it on the way, and is
            // set to exactly 1 after the loop.
            resultText.scale = 0.6f + 0.4f * Ease.OutBack(time / Hop);
            yield return null;
        }
        resultText.scale = 1;
    }
}
