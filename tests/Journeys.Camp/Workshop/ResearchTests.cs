/*
 * Leads a player through the tech tree: opening it, starting a research, waiting or paying gems
 * for it, and taking the result. The player exists from the start, but the game runs only after
 * ComeToTheWorkshop, which also gives him his means on the first visit. BeginResearch and SpeedUp
 * are built on Press, which repeats a tap until its effect can be seen. AssertKept ends the tests
 * with a restart and compares what is left with what was there before.
 */
namespace Journeys.Workshop;

/// <summary>Research on the bicycle, from the first box to what is found out.</summary>
public sealed class ResearchTests : IDisposable
{
    const int WaxedLinks = 101, CleanCogs = 102;
    readonly GamePlayer player = GamePlayer.Returning();

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    /// <summary>
    /// Null until a research has been started on this node.
    /// </summary>
    static TechTreeRecordDb? Record => Techtree.instance!.techTreeRecordDbs.Find(static record => record.techTreeId == WaxedLinks);
    /// <summary>
    /// A snapshot for comparing in one go. Level and end are null without a record, but the end is
    /// also null when a research is over, so the level tells the two apart.
    /// </summary>
    static (int gold, int gems, int count, int? level, DateTime? end) Everything =>
        (me.gold, me.gems, me.techs_researched, Record?.level, Record?.upgradeFinishedAt);
    static Node? Shown => Find(WaxedLinks);
    static UpgradeTechDialog? Question => GamePlayer.Find<UpgradeTechDialog>();

    /// <summary>Until it has done something: an achievement can come in between.</summary>
    void Press(Func<Widget?> which, Func<bool> done) => player.Until(() =>
    {
        if (done()) return true;
        if (!player.TryTap("Collect") && which() is { sceneObject.activeInHierarchy: true } button)
            player.Tap(Screen.ToPixels(button.rectTransform.center));
        return false;
    });

    /// <summary>
    /// Searches the tree that is on the screen. A node of another part of the bicycle gives null.
    /// </summary>
    static Node? Find(int id) => GamePlayer.Find<TreeView>()?.treeBuilder.tree.Find(node => node.definition.id == id);

    void ComeToTheWorkshop()
    {
        player.Start();
        player.WaitForHome();
        // The tech tree opens with a later track.
        LocalDefs.instance.techtreeAvailability = null;
        // A second visit in the same test finds the bicycle already there and must not bring the
        // gift again, or the sums would be wrong.
        if (me.tech_bike_count == 0) BecomeRich();
        TechtreeScreen.Open();
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: TechtreeScreen });
        Press(() => player.Find("Chain"), static () => Shown is { sceneObject.activeInHierarchy: true });
    }

    void BecomeRich()
    {
        Transaction gift = new([new SimpleResource(ResourceType.gold, 60_000), new SimpleResource(ResourceType.gems, 1500),
            new SimpleResource(ResourceType.tech_points, 50), new SimpleResource(ResourceType.tech_bike, 1)]);
        // The server gets the gift first, then the game applies the same transaction. With one of
        // the two left out, game and server would disagree about what he can pay.
        Assert.True(player.Finish(ResourcesHandler.SendToServer(gift, "gift")));
        PlayerResources.Apply(gift);
    }

    /// <summary>
    /// The node has to be idle. The first tap opens the question, the second accepts it, and the
    /// research counts as begun when the node shows it.
    /// </summary>
    void BeginResearch()
    {
        Press(static () => Shown, static () => Question != null);
        Press(static () => Question?.upgradeButton, static () => Shown?.state == Node.State.Upgrading);
    }

    void SpeedUp()
    {
        Press(static () => Shown, static () => Question != null);
        Press(static () => Question?.speedupButton, static () => Shown?.state == Node.State.UpgradableIdle);
        // A question that is still closing would be taken for the new one by the next
        // BeginResearch, whose first step waits for just that.
        player.Until(static () => Question == null);
    }

    /// <summary>A closed window loses nothing, and nothing was paid twice. What achievements bring can come on top.</summary>
    void AssertKept()
    {
        var (gold, gems, count, level, end) = Everything;
        player.Restart();
        player.WaitForHome();
        // The state of the research has to be exactly the same. Gold and gems may only have grown.
        Assert.Equal((count, level, end), (me.techs_researched, Record?.level, Record?.upgradeFinishedAt));
        Assert.True(me.gold >= gold && me.gems >= gems, $"{me.gold} of {gold} gold and {me.gems} of {gems} gems are left");
    }

    [Fact]
    public void GemsEndAResearchAtOnce()
    {
        ComeToTheWorkshop();
        var (gold, gems, count, _, _) = Everything;
        // The server has begun, but its answer is lost.
        var lost = 0;
        // The text is checked first, so other requests don't raise the counter. The first matching
        // answer is lost, and the repeated request gets through.
        player.line.losesAnswer = request => request.Contains("techStartUpgrading") && lost++ == 0;
        Press(static () => Shown, static () => Question != null);
        Press(static () => Question?.upgradeButton, () => player.Sees("No connection"));
        Press(() => player.Find("Try again"), static () => Shown?.state == Node.State.Upgrading);
        player.TakePicture("research");
        SpeedUp();
        // Although the request was sent twice, 1500 gold are gone once. The level is 1, and no end
        // is left to wait for.
        Assert.Equal((gold - 1500, gems - Defs.game.tech_speedup_gem_cost_coeff, count + 1, 1, null), Everything);
        AssertKept();
    }

    [Fact]
    public void AResearchGoesOnWhileTheGameIsClosedAndIsReadyWhenTheScreenHadSaidSo()
    {
        ComeToTheWorkshop();
        BeginResearch();
        var end = Record!.upgradeFinishedAt!.Value;
        player.Close();
        // Ten minutes remain when the game starts again, then one, then none. The end must not
        // have shifted through the restart.
        player.MoveClock(end - ServerTime.UtcNow - TimeSpan.FromMinutes(10));
        ComeToTheWorkshop();
        Assert.Equal((end, Node.State.Upgrading), (Record!.upgradeFinishedAt, Shown!.state));
        player.MoveClock(TimeSpan.FromMinutes(9));
        player.Play(0.5f);
        Assert.Equal(Node.State.Upgrading, Shown!.state);
        player.MoveClock(end - ServerTime.UtcNow);
        player.Until(static () => Shown?.state == Node.State.Claim);
        // It is free for another one before its result was taken.
        Assert.Equal("0 / 1", GamePlayer.Find<TreeView>()!.researchesCountText.text);
        // In this state a tap takes the result at once, without a question.
        Press(static () => Shown, static () => Record!.level == 1);
        AssertKept();
    }

    [Fact]
    public void OneResearchAtATimeUntilTheWorkshopGrows()
    {
        ComeToTheWorkshop();
        BeginResearch();
        SpeedUp();
        BeginResearch();
        // Read after the second research has been paid, so that the refused third one must leave
        // the points as they are.
        var points = me.tech_points;
        Press(static () => Find(CleanCogs), static () => Question != null);
        Press(static () => Question?.upgradeButton, () => player.Sees("Busy: 1 of 1"));
        Press(() => player.Find("Upgrade"), static () => GamePlayer.Find<UpgradeDialog>() != null);
        var gold = me.gold;
        Press(static () => GamePlayer.Find<UpgradeDialog>()?.firstButton, static () => me.level_techtree == 2);
        // One research is finished and the second still runs. The larger workshop was paid with
        // gold, not with points.
        Assert.Equal((points, 1), (me.tech_points, me.techs_researched));
        Assert.True(me.gold < gold);
        AssertKept();
        Assert.Equal(2, me.level_techtree);
    }

    [Fact]
    public void WhoCannotWaitForALevelPaysForAPartOfTheBicycle()
    {
        ComeToTheWorkshop();
        // Leaves the tree of the chain for the choice of parts, where the gears are still locked.
        player.Press(Key.Escape);
        Press(() => player.Find("Gears"), () => player.Sees("Unlock now"));
        Press(() => player.Find("Unlock now"), () => player.Sees("Really sure?"));
        // Read as late as possible, because an achievement collected on the way can bring gems.
        var gems = me.gems;
        Press(() => player.Find("Unlock"), static () => Techtree.instance!.techGroupRecordDbs.Count == 1);
        Assert.Equal(gems - 900, me.gems);
        Press(() => player.Find("Gears"), static () => Find(201) != null);
        // He has paid for something that he can use.
        Assert.Equal(Node.State.UpgradableIdle, Find(201)!.state);
        AssertKept();
        Assert.Equal(TechGroupType.SHIFTGEAR, Assert.Single(Techtree.instance!.techGroupRecordDbs).type);
    }
}
