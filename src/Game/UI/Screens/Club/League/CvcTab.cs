namespace Game;

/// <summary>A page of the league. When a round begins or ends while it is open, it is filled anew.</summary>
public abstract class CvcTab : Widget
{
    Timer? cvcRoundTimer;
    bool isActivatingTab;

    protected static Clubs clubs => Clubs.instance!;
    protected static Player player => Player.instance;
    protected static bool isRoundActive => clubs.currentRound is { isActive: true };

    /// <summary>One after the other. Whoever has left the page meanwhile doesn't wait for it.</summary>
    public async Task ActivateTab(bool refreshData)
    {
        if (isActivatingTab) await Wait.Until(() => !isActivatingTab);
        if (!isShown) return;
        isActivatingTab = true;
        try
        {
            Listen(TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.CVC_ROUND));
            await Fill(refreshData);
        }
        finally
        {
            isActivatingTab = false;
        }
    }

    public void DeactivateTab()
    {
        Listen(null);
        active = false;
    }

    protected bool isShown => this.Exists() && active;

    protected abstract Task Fill(bool refreshData);

    protected override void OnDestroyed() => Listen(null);

    void OnCvCRoundTimerFinished(Timer timer) => ActivateTab(isRoundActive).Forget();

    void Listen(Timer? timer)
    {
        if (cvcRoundTimer != null)
        {
            cvcRoundTimer.finished -= OnCvCRoundTimerFinished;
            cvcRoundTimer.set -= OnCvCRoundTimerFinished;
        }
        cvcRoundTimer = timer;
        if (timer == null) return;
        timer.finished += OnCvCRoundTimerFinished;
        timer.set += OnCvCRoundTimerFinished;
    }

    /// <summary>The picture and the words that fill the tab while no round runs.</summary>
    protected static Box BuildPause()
    {
        var dial = new ClockDial();
        dial.StartClock();
        return new Box { name = "Pause", active = false }.Fill(bottom: BottomPanel.Height).With(
            Kit.Clock(dial).At(0, 90, 230, 230),
            Kit.Text(Keys.Cvc_round_resetting, Lettering.Body, TextAlign.Center).At(0, -110, 800, 110));
    }

    /// <summary>A list down to the bottom bar, and on behind it. Its end can be scrolled out from under the button of the menu.</summary>
    protected static ScrollView BuildList(out RectTransform content, float gap)
    {
        var view = Kit.List(out content, gap).BehindBar().Get<ScrollView>()!;
        content.sceneObject.Get<Column>()!.padding = new(28, 12, 28, 130);
        return view.Fill(bottom: BottomPanel.Height);
    }
}
