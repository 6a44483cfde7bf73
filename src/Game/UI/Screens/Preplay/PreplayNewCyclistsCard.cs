/*
 * Builds a card with a button to the recruitment screen and keeps its caption and countdown in
 * step with the recruitment timer. OnStarted subscribes to the timer and calls Tick once, so the
 * card is right before the first tick. Tick then rewrites the time while the timer runs, and
 * touches button and panel only when readiness flips.
 */
namespace Game;

/// <summary>Ends the row of the crew: the way to new riders, and the time until the next ones come.</summary>
public class PreplayNewCyclistsCard : Widget
{
    public Label timeText, buttonText;
    public Widget timerPanel;
    public ClockDial clockAnimator;
    /// <summary>Whether new prospects were ready at the last look; null before the first.</summary>
    bool? prospectsReady;

    /// <summary>Where a hand points.</summary>
    public Transform buttonTransform => buttonText.transform;

    void Build()
    {
        var button = Kit.Button(Keys.Visit, GoToRecruitment);
        buttonText = button.label!;
        clockAnimator = new();
        timeText = new("", Lettering.Small.Sized(27).In(Palette.White)) { wraps = false, align = TextAlign.Center };
        timerPanel = new Box { name = "Timer", active = false }.With(
            new Row { padding = new(8, 0, 18, 0), gap = 8, align = new(0.5f, 0.5f) },
            new SizeFitter(width: true, height: false), new Image(Skins.Chip()) { takesTouches = false }.Fill().Free(),
            Kit.Clock(clockAnimator).Sized(40, 40), timeText);
        this.Sized(CyclistCard.CrewWidth, CyclistCard.CrewHeight).With(
            new Image(Skins.WhiteCard) { takesTouches = false }.Fill(7, 14, 7, 0),
            Kit.Icon("recruitment").At(0, -26, 140, 140, 0.5f, 1),
            Kit.Text(Keys.Prospects, Lettering.Label, TextAlign.Center).Top(170, 84, 24, 24),
            timerPanel.At(0, 142, 0, 50, 0.5f, 0), button.Bottom(24, 104, 22, 22));
    }

    protected override void OnStarted()
    {
        // Without such a timer the card stays as built: the countdown hidden, the button saying
        // Visit and still working.
        if (TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.RECRUITMENT) is not { } found) return;
        Follow(() => found.ticked += Tick, () => found.ticked -= Tick);
        Tick(found, found.remainingTime);
    }

    public void GoToRecruitment() => RecruitmentScreen.Open();

    void Tick(Timer timer, TimeSpan left)
    {
        var ready = timer.isFinished;
        if (!ready) timeText.text = Formatting.TimeSpanString(left, 2);
        // The first call gets past this, because null equals neither true nor false. Later ones
        // stop here until the timer finishes or starts again.
        if (prospectsReady == ready) return;
        buttonText.Say(ready ? Keys.Show_new : Keys.Visit);
        timerPanel.active = !ready;
        prospectsReady = ready;
    }
}
