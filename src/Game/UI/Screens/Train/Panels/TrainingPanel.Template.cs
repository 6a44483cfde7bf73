/*
 * Builds the training panel's widgets and puts mode, points, prices and time into them. Build
 * makes everything once, with alternatives lying on the same spot. ShowMode then switches on what
 * belongs to the current mode, and SetDynamicContent calls it after each change of state. ShowTime
 * and ShowSpeedup follow the timer while a training runs. FitHeight reads which widgets are
 * active, so it has to run after they are switched.
 */
namespace Game;

partial class TrainingPanel
{
    /// <summary>
    /// The first row ends at 116 + 140 = 256, which leaves 16 before the second one at 272. Moving
    /// a row means checking FitHeight too, which adds up the same numbers.
    /// </summary>
    const float Top = 104, Head = 96, FirstRow = 116, SecondRow = 272, RowHeight = 140, Bottom = 46;

    public PushButton trainButton, speedupButton, claimButton, multiTrainButtonHalf, multiTrainButton, multiTrainButtonDouble;
    public Label trainingPointsText;
    public Button multiTrainTeaser;
    public ScaleTween timePanelTween, trainingPointsTextTween, multiTrainTeaserButtonScaleTween, multiTrainTeaserDescriptionScaleTween;
    readonly ClockDial clock = new();
    Widget waiting;
    Panel open;
    Bar pointsBar;
    Plate timeText;
    Box multiTrainButtonsPanel;

    void Build()
    {
        trainButton = Button(OnClickTrain, Look.Green);
        (multiTrainButtonHalf, multiTrainButton, multiTrainButtonDouble) =
            (Button(OnClickMultiTrainHalf, Look.Yellow), Button(OnClickMultiTrain, Look.Yellow),
                Button(OnClickMultiTrainDouble, Look.Yellow));
        speedupButton = Kit.Button(Keys.Speed_up, OnClickSpeedup, Look.Purple, "gem", default(LocalText));
        claimButton = Kit.Button(Keys.Claim, OnClickClaim);
        trainingPointsText = Kit.Line(Keys.Training_points, Lettering.RowTitle);
        timeText = Kit.Chip(null, default);
        timeText.padding = new(58, 0, 18, 0);
        open = Kit.Panel(Keys.Training);
        // Train, speed-up and claim share the first row, since at most one is active in any mode.
        // The multi-training buttons and the teaser share the second for the same reason.
        open.body.Add(Kit.Icon("training").At(4, -4, 84, 84, 0, 1), trainingPointsText.Top(2, 44, 106, 230),
            (pointsBar = Kit.Bar(Look.Blue)).Top(48, 44, 106, 230),
            timeText.At(0, -22, 0, 56, 1, 1).With(Kit.Clock(clock).At(8, 0, 42, 42, 0)),
            trainButton.Top(FirstRow, RowHeight), speedupButton.Top(FirstRow, RowHeight), claimButton.Top(FirstRow, RowHeight),
            multiTrainButtonsPanel = Buttons(multiTrainButtonHalf, multiTrainButton, multiTrainButtonDouble).Top(SecondRow, RowHeight - 8),
            multiTrainTeaser = Teaser().Top(SecondRow, 112));
        timePanelTween = Hop(timeText);
        trainingPointsTextTween = Hop(pointsBar);
        multiTrainTeaserButtonScaleTween = Hop(multiTrainTeaser);
        Add(waiting = WaitingLine("training", Keys.Training, OnClickShowInfo), open.Fill());
        this.Sized(0, Line);
    }

    /// <summary>
    /// Made without label and price; ShowPrices fills in both for each rider.
    /// </summary>
    static PushButton Button(Action clicked, Look look) => Kit.Button(default, clicked, look, "gold", default(LocalText), stacked: true);

    /// <summary>Advertises what the season pass does for training, and leads to it.</summary>
    Button Teaser()
    {
        var button = new Button(OnClickMultiTrainTeaser) { name = "Season pass", targetGraphic = new Image(Skins.PurpleInset) };
        var description = Kit.Text(Keys.Premium_season_pass_multitrain, Lettering.Label);
        multiTrainTeaserDescriptionScaleTween = Hop(description);
        return button.With(button.targetGraphic.Fill(), Kit.Icon("seasonPass").At(18, 0, 80, 80, 0),
            description.Fill(118, 8, 90, 8), Kit.Icon("next").At(-22, 0, 52, 52, 1));
    }

    /// <summary>
    /// The widget swells to 1.14 times its size and settles back at 1, once for each Play.
    /// </summary>
    static ScaleTween Hop(Widget widget)
    {
        var tween = new ScaleTween { looping = false, clock = Clock.Real, curve = new(new(0, 1), new(0.14f, 1.14f), new(0.4f, 1)) };
        widget.Add(tween);
        return tween;
    }

    /// <summary>
    /// With a pass that allows 5, the buttons offer 1, 3, 5 and 10 trainings. Without one the last
    /// three would offer 0, but ShowMode hides them.
    /// </summary>
    void ShowPrices()
    {
        Show(trainButton, 1);
        Show(multiTrainButtonHalf, multiTrainHalf);
        Show(multiTrainButton, multiTrain);
        Show(multiTrainButtonDouble, 2 * multiTrain);
    }

    void Show(PushButton button, int times)
    {
        button.text = $"+{times} {TmpIcons.power}";
        // At a price of 200, three trainings read 600. A price below 1 reads as free.
        button.price.text = singleTrainCostGold < 1 ? Keys.Free : $"{times * singleTrainCostGold:N0}";
    }

    void ShowTime(TimeSpan time) => timeText.text = Formatting.TimeSpanString(time, 2);

    void ShowSpeedup(int gems)
    {
        speedupButton.price.text = $"{gems}";
        // Compares the button's state with whether there is a price at all. Timer updates come
        // here again and again, and the height is fitted only when the button appears or goes.
        if (speedupButton.active == gems > 0) return;
        speedupButton.active = gems > 0;
        if (mode == Mode.Training) FitHeight();
    }

    void ShowMode()
    {
        // The cast keeps the fraction, so 30 of 40 gives 0.75, and the lower bound of 1 avoids
        // dividing by a limit of 0.
        pointsBar.value = cyclist.training_points / (float)Math.Max(1, maxPoints);
        pointsBar.text = $"{cyclist.training_points} / {maxPoints}";
        waiting.active = mode == Mode.Disabled;
        open.active = !waiting.active;
        clock.Run(mode == Mode.Training);
        timeText.active = mode != Mode.Claim;
        trainButton.active = mode == Mode.Idle;
        claimButton.active = mode == Mode.Claim;
        // Here the button is only switched off. Switching it on is left to ShowSpeedup, which
        // knows whether there is a price.
        if (mode != Mode.Training) speedupButton.active = false;
        // Shown only while more room is left than the smallest of the buttons takes: for a pass of
        // 5 that one trains 3, so the row shows with 4 points left and is gone with 3.
        multiTrainButtonsPanel.active = mode == Mode.Idle && multiTrain > 0 && multiTrainHalf < RemainingTrainingPoints;
        multiTrainTeaser.active = mode == Mode.Idle && multiTrain == 0 && seasonPassAvalability?.isAvailable != false;
        // A button for more points than the rider can take says so when it is pressed.
        foreach (var (button, times) in new[] { (multiTrainButtonHalf, multiTrainHalf), (multiTrainButton, multiTrain),
            (multiTrainButtonDouble, 2 * multiTrain) })
            button.greyed = times > RemainingTrainingPoints;
        FitHeight();
    }

    /// <summary>
    /// Top and Bottom make 150, and the lowest active row decides the rest: 554 with the
    /// multi-training buttons, 534 with the teaser, 406 with a single button and 246 with none.
    /// </summary>
    void FitHeight() => this.Sized(0, mode == Mode.Disabled ? Line : Top + Bottom + (
        multiTrainButtonsPanel.active ? SecondRow + RowHeight - 8
        : multiTrainTeaser.active ? SecondRow + 112
        : trainButton.active || speedupButton.active || claimButton.active ? FirstRow + RowHeight : Head));
}
