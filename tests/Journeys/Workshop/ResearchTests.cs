/*
 * Plays a bicycle research through the game's own screens, ended once with gems and once by the
 * clock. Both tests pass through ComeToTheWorkshop, which starts the game, provides the resources
 * if needed and opens the tech tree, and then through BeginResearch. Their checks read the running
 * game's Player, Techtree and TreeView instances, not copies held by the test. AssertKept ends
 * both by comparing that state across a restart.
 */
namespace Journeys.Workshop;

/// <summary>Research on the bicycle, from the first box to what is found out.</summary>
public sealed class ResearchTests : IDisposable
{
    const int WaxedLinks = 101;
    readonly GamePlayer player = GamePlayer.Returning();

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    /// <summary>
    /// Null while there is no record for this tech, and then Everything holds null for both level
    /// and end.
    /// </summary>
    static TechTreeRecordDb? Record => Techtree.instance!.techTreeRecordDbs.Find(static record => record.techTreeId == WaxedLinks);
    static (int gold, int gems, int count, int? level, DateTime? end) Everything => (me.gold, me.gems, me.techs_researched, Record?.level, Record?.upgradeFinishedAt);
    static Node? Shown => GamePlayer.Find<TreeView>()?.treeBuilder.tree.Find(static node => node.definition.id == WaxedLinks);

    void ComeToTheWorkshop()
    {
        player.Start();
        player.WaitForHome();
        // It opens with a later track.
        LocalDefs.instance.techtreeAvailability = null;
        // The gift includes a tech_bike, so a later visit that still finds it gives no second
        // helping of gold and gems.
        if (me.tech_bike_count == 0) BecomeRich();
        TechtreeScreen.Open();
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: TechtreeScreen });
        player.Tap("Chain");
        player.Until(static () => Shown is { sceneObject.activeInHierarchy: true });
    }

    void BecomeRich()
    {
        Transaction gift = new([new SimpleResource(ResourceType.gold, 60_000), new SimpleResource(ResourceType.gems, 500), new SimpleResource(ResourceType.tech_bike, 1)]);
        Assert.True(player.Finish(ResourcesHandler.SendToServer(gift, "gift")));
        PlayerResources.Apply(gift);
    }

    void BeginResearch()
    {
        player.Tap("Waxed links");
        player.WaitFor<UpgradeTechDialog>();
        player.Tap("Research");
        player.Until(static () => Shown?.state == Node.State.Upgrading);
    }

    /// <summary>A closed window loses nothing, and nothing was paid twice.</summary>
    void AssertKept()
    {
        var before = Everything;
        player.Restart();
        player.WaitForHome();
        Assert.Equal(before, Everything);
    }

    [Fact]
    public void GemsEndAResearchAtOnce()
    {
        ComeToTheWorkshop();
        var (gold, gems, count, _, _) = Everything;
        BeginResearch();
        player.TakePicture("research");
        player.Tap("Waxed links");
        player.Tap("Speed up");
        player.Until(static () => Shown?.state == Node.State.UpgradableIdle);
        // The amounts were read after any gift and before the research, so the differences are its
        // price alone. The end is null again once the research is over.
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
        // Thirty seconds are left, so that the reopened game still shows the research running and
        // the change to Claim happens under the test's eyes. Starting and reaching the workshop
        // must fit into that time.
        player.MoveClock(end - ServerTime.UtcNow - TimeSpan.FromSeconds(30));
        ComeToTheWorkshop();
        Assert.Equal((end, Node.State.Upgrading), (Record!.upgradeFinishedAt, Shown!.state));
        player.Until(static () => Shown?.state == Node.State.Claim, 60);
        Assert.InRange((ServerTime.UtcNow - end).TotalSeconds, 0, 1);
        player.Tap("Claim");
        player.Until(static () => Record!.level == 1);
        AssertKept();
    }
}
