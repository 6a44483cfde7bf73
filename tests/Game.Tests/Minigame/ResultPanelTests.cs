/*
 * Checks the win and defeat panels and the super track popup on a bare scene, with time moved by
 * hand. The constructor puts the process-wide engine state in order. Each test then opens a panel
 * with Open, fills it with Init and lets frames pass with Play, because nothing appears or reacts
 * until the loop is stepped. Board, definitions and scenes are shared through static members, so a
 * test sees what was set up before it.
 */
using Engine;
using GameCore.Tests.Players;
using GameCoreEngine;

namespace Game.Tests;

[Collection("engine")]
public class ResultPanelTests : IDisposable
{
    readonly Fixture fixture = new(new UserDb { level = 5, country = "NLD" },
        families: [new() { reward_type = ResourceType.gold, maxLevel = 5 }]);

    public ResultPanelTests()
    {
        // The board holds 20 items, the number that the expected texts such as "19/20" count
        // against.
        fixture.game.max_merge_items_base = 20;
        // Races that are run afterwards in this process read them too.
        fixture.game.min_leeward_width = fixture.game.max_leeward_width = 2;
        MainThread.Take();
        Registry.Add(typeof(WinPanel).Assembly);
        Scenes.Clear();
        Loop.Frame(0);
    }

    public void Dispose() => Scenes.Clear();

    static T Open<T>() where T : ResultPanel, new()
    {
        var panel = Template.Make<T>(panel => panel.fullBackgroundAnimation = true);
        // Taken away before the panel enters the scene, as the popup's counterpart in LocalDefs is
        // in TheBoardsRoomIsTold.
        if (panel is WinPanel win) win.mergeAvailability = null;
        var root = new SceneObject("Root", isInterface: true);
        root.Attach(new Canvas());
        root.Add(panel);
        Scenes.active.Add(root);
        return panel;
    }

    static void Play(float seconds)
    {
        // Steps of 0.05 seconds rather than one long frame, so that animations and waits run
        // through their stages; Play(0.5f) is about ten frames.
        for (var t = 0f; t < seconds; t += 0.05f) Loop.Frame(0.05f);
    }

    static void FillBoard(int items)
    {
        for (var i = 0; i < items; i++) MergeItems.instance.AddMergeItem(new(ResourceType.gold));
    }

    /// <summary>
    /// A count of 0 gives an empty list of items, so a reward can be gold alone.
    /// </summary>
    static Transaction Items(int count, int gold = 0) =>
        new(gold, mergeItems: [.. Enumerable.Range(0, count).Select(_ => new MergeItemResource(ResourceType.gold))]);

    /// <summary>The victory tells of a full board only where nothing came along, the great reward where something found no room.</summary>
    [Theory]
    [InlineData(18, 1, "19/20", false, "19/20", false), InlineData(15, 1, "16/20", false, "16/20", false),
        InlineData(20, 1, "20/20", false, null, true)]
    [InlineData(18, 3, "20/20", false, null, true), InlineData(20, 0, null, true, null, false), InlineData(3, 0, null, false, null, false)]
    public void TheBoardsRoomIsTold(int onBoard, int won, string? status, bool full, string? superStatus, bool superFull)
    {
        FillBoard(onBoard);
        var panel = Open<WinPanel>();
        panel.Init(Items(won, 70), 1, false, TrackSubTrophyType.None, 5);
        panel.OnClickContinue();
        // A hidden text is compared as null, so words left in an inactive label don't count. With
        // 18 on the board and 1 won the panel tells 19/20. With 18 and 3 it stops at 20/20, though
        // one item has no room.
        Assert.Equal((status, full),
            (panel.mergeCapacityStatusText.active ? panel.mergeCapacityStatusText.text : null, panel.mergeCapacityFullText.active));

        // The popup reads this from the shared LocalDefs, so it is cleared only while the popup is
        // made and then put back for whoever comes next.
        var gate = LocalDefs.instance.mergeAvailability;
        LocalDefs.instance.mergeAvailability = null;
        // Show is not awaited, so the popup has to be in the scene by the time the call returns,
        // or Find below gets nothing.
        SuperTrackPopup.Show(new(new() { id = 1, slot_req_levels = "1", hard_max = 20 }, null, null, null), Items(won, 70), false).Forget();
        LocalDefs.instance.mergeAvailability = gate;
        var popup = Scenes.Find<SuperTrackPopup>()!;
        Assert.Equal((superStatus, superFull),
            (popup.mergeCapacityStatusText.active ? popup.mergeCapacityStatusText.text : null, popup.mergeCapacityFullText.active));
    }

    [Fact]
    public void ManyItemsAreCountedAndThoseWithoutRoomAreMarked()
    {
        var panel = Open<WinPanel>();
        var reward = Items(7);
        // A null stands for an item that found no room. It keeps its index, so the third card is
        // the one marked empty.
        reward[2] = null;
        panel.Init(reward, 1, false, TrackSubTrophyType.None, 5);
        var places = panel.emptyCardContainer.sceneObject.FindAll<EmptyItemRewardCard>(inactive: true);
        // Seven items share six cards: five are shown singly, and the last card stands for the
        // remaining two, hence "+2".
        Assert.Equal((6, "+2"), (places.Count, places[5].collapsedItemsText.text));
        Assert.Equal([false, false, true, false, false, false], places.Select(place => place.isEmpty));
    }

    [Fact]
    public void TheWinnerMakesRoomForTheItemsByItself()
    {
        var panel = Open<WinPanel>();
        panel.Init(Items(2), 1, false, TrackSubTrophyType.None, 5);
        Assert.Equal((true, false), (panel.continueButton.active, panel.claimButton.active));
        // Nobody clicks here; passing time alone must exchange the continue button for the claim
        // button.
        Play(4);
        Assert.Equal((false, true), (panel.continueButton.active, panel.claimButton.active));
    }

    /// <summary>The button comes up where he sprinted.</summary>
    [Fact]
    public void WhoStillHammersDoesntPutTheResultAway()
    {
        var (panel, claims) = (Open<LosePanel>(), 0);
        panel.claimButton.clicked += () => claims++;
        panel.Init(new(gold: 1234), 3, simulated: false, TrackSubTrophyType.None, 5);
        // Twenty presses of 0.2 seconds each make four seconds of hammering, and none may claim.
        // Half a second of quiet is then enough for the next press to count.
        for (var i = 0; i < 20; i++) Press();
        Assert.Equal(0, claims);
        Play(0.5f);
        Press();
        // One press claims twice, because Press both touches the button and presses the green key.
        Assert.Equal(2, claims);

        void Press()
        {
            // Worked out anew for each press, since the button may have moved since the last one.
            var place = Screen.ToPixels(panel.claimButton.rectTransform.center);
            Input.Add(new(InputKind.Down, place));
            Loop.Frame(0.05f);
            BackButtonController.PressGreen();
            Input.Add(new(InputKind.Up, place));
            Play(0.15f);
        }
    }

    [Theory]
    [InlineData(3, "Place <size=90>#3</size>"), InlineData(-1, "Did not finish"), InlineData(1, "Congratulations!")]
    public void ADefeatIsNamedAndItsRewardHasNoGaps(int place, string headline)
    {
        var panel = Open<LosePanel>();
        // The experience of 0 must not leave an empty line between gold and tech points, so just
        // two reward texts are expected below.
        panel.Init(new(gold: 1234, experience: 0, tech_points: 2), place, simulated: true, TrackSubTrophyType.None, 5);
        Play(2);
        Assert.Equal(headline, panel.finishedText.text);
        Assert.Equal(["+1,234 <size=1.2em><sprite name=gold>", "+2 <size=1.2em><sprite name=techPoint>"],
            panel.rewardPanel.rewardTexts.Where(text => text.active).Select(text => text.text));
        Assert.Equal((true, IResultPanel.Visibility.Shown), (panel.tipText.active, panel.visibility));
        panel.Hide();
        // Hiding takes frames too; the panel is asked for its state only after they have passed.
        Play(1);
        Assert.Equal(IResultPanel.Visibility.Hidden, panel.visibility);
    }
}
