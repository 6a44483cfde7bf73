/*
 * Builds the season pass page and switches it between a running season and a hint that there is
 * none. Build fills the fields that ShowObjective and CreateEntries write to, so it has to run
 * before Init reaches CreateScreen. MakeBuyNextTier supplies the road's row for buying levels.
 */
namespace Game;

partial class SeasonPassScreen
{
    public Widget hintText;
    public Label objectiveText;
    public Bar progressBar;
    public TimerText timerUI;
    public Plate timerEndSoonPanel;
    public PushButton? activateClassicButton { get; private set; }
    public PushButton? activateTourButton { get; private set; }
    readonly Image objectiveIcon = new() { name = "Task", preserveAspect = true, takesTouches = false }, progressDoneIcon = Kit.Check();
    readonly Label gainText = Kit.Line(default, Lettering.Label.Sized(34).In(Palette.Yellow).Outlined(), TextAlign.Right);
    RewardRoad road;
    Summary summary;

    [Template("Screens/SeasonPassScreen")]
    void Build()
    {
        summary = Kit.Summary("", default);
        (objectiveText, progressBar, timerUI) = (summary.titleText, summary.bar, summary.timer);
        timerEndSoonPanel = Kit.Strip(Keys.Season_end_soon);
        progressBar.Add(gainText.At(-20, 0, 160, 50, 1));
        summary.Add(objectiveIcon.At(22, 4, 92, 92, 0), progressDoneIcon.At(78, -18, 50, 54, 0),
            timerEndSoonPanel.At(-200, 26, 0, 52, 1, 1));
        road = Kit.RewardRoad();
        hintText = Kit.Empty("seasonPass", Keys.No_ongoing_season);
        AddPage(ScreenType.SeasonPass, road, Kit.IconButton("info", OnClickInfo).Sized(108, 108), summary);
        Add(hintText.Fill());
        ShowSeason(false);
    }

    /// <summary>
    /// Callers also read road.active as the answer: CreateScreen and OnTransitionFinished stop
    /// early while it is off.
    /// </summary>
    void ShowSeason(bool isOn) => (summary.active, road.active, hintText.active) = (isOn, isOn, !isOn);

    /// <summary>Between the last level that is open and those that can be bought.</summary>
    Widget MakeBuyNextTier(int done)
    {
        // CreateEntries plans this row only while isNextTierShown holds, so nextTier is set. Costs
        // are defined as negative amounts: -500 is shown as 500.
        var cost = nextTier!.cost[0];
        buyNextTierButton = Kit.Button(Keys.Bigger_season, OnClickBuyNextTier, Look.Purple, $"{cost.type}", $"{Math.Abs(cost.amount):N0}");
        // OnRewardClaimed reads greyed to notice an outdated row. With 20 open levels the button
        // wakes at 15 claimed free rewards, as 15 + 5 >= 20.
        buyNextTierButton.greyed = !mayBuyNextTier;
        var canBuy = mayBuyNextTier && CanPurchaseBiggerSeason();
        buyNextTierButton.shines = canBuy;
        if (canBuy) buyNextTierButton.Add(Motion.Pulse(buyNextTierButton));
        return new Box { name = "Next levels" }.With(
            new Image(Skins.RoadPiece(done > SeasonPass.currentLastLevel ? NodeState.Done : NodeState.Locked)) { takesTouches = false }
                .At(-36, 0, 72, RewardStep.Height, 0, 1).Across(road.layout.middle, road.layout.middle),
            buyNextTierButton.Fill(28, 26, 28, 40));
    }
}
