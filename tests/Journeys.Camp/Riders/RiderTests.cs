/*
 * Takes a rider through levels, tiers, training, a race and his sale, and checks that client and
 * server agree afterwards. ComeHome starts the game and opens the gates; Receive, Hire and
 * RaiseOnServer prepare gold and riders; Press then works the buttons of the training screen. Most
 * checks take a snapshot with Everything, restart or close the game and compare. Levels are shown
 * at once but sent in batches, so several tests leave or interfere just after a tap.
 */
namespace Journeys.Riders;

/// <summary>A rider's career, as the player makes it on the rider's own screen.</summary>
public sealed class RiderTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new object for each test, so each one has a fresh player and save.
    /// </summary>
    readonly GamePlayer player = GamePlayer.Returning();

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    /// <summary>
    /// Looked up at each use, so it stays right after the game was closed and the screen opened
    /// again.
    /// </summary>
    static TrainScreen screen => GamePlayer.Find<TrainScreen>()!;
    /// <summary>
    /// One line for the rider's own numbers and one for each skill, so a failed comparison shows
    /// which of them moved.
    /// </summary>
    static IEnumerable<string> Career(Cyclist rider) =>
        [$"{rider.power} {rider.level} {rider.tier}/{rider.max_tier} {rider.training_points} {rider.training_finish_at} "
            + $"{rider.max_tier_upgrade_finish_at}",
            .. rider.skills.Select(static skill => $"{skill.type} {skill.strength}")];
    /// <summary>All that a step could change, here and on the server.</summary>
    static string[] Everything() => [$"{me.gold} {me.gems} {me.tier_upgraders} {me.cyclist_upgrade_level}",
        .. Cyclists.instance.GetCurrentTeam().OrderBy(static rider => rider.id).SelectMany(Career)];

    void ComeHome()
    {
        player.Start();
        player.WaitForHome();
        player.Until(static () => ScreenManager.instance is { inTransition: false });
        // What opens with later tracks is open already.
        var gates = LocalDefs.instance;
        // Belongs to ComeHome and so is repeated after a Close. A test that calls Restart and
        // WaitForHome does not pass here again.
        gates.tierUpgradingAvailability = gates.maxTierAvailability = gates.cyclistsAvailability = null;
    }

    void BecomeRich() => Receive(new(gold: 60_000, gems: 3000, tier_upgraders: 40));

    void Receive(Transaction gift)
    {
        // The server gets the gift first and must accept it; then the same gift is applied on the
        // client. With only one of the two, the next purchase or snapshot would disagree.
        Assert.True(player.Finish(ResourcesHandler.SendToServer(gift, "gift")));
        PlayerResources.Apply(gift);
    }

    /// <summary>
    /// Skips the recruitment screen, so the price is taken from the client's gold by hand. There
    /// must be a prospect with just this highest tier, or First throws.
    /// </summary>
    Cyclist Hire(int maxTier)
    {
        var found = Cyclists.instance.GetUnhiredProspects().First(rider => rider.max_tier == maxTier);
        Assert.True(player.Finish(CyclistsHandler.instance!.RecruitProspect(found.id)));
        PlayerResources.Apply(new Transaction(ResourceType.gold, found.cost_gold), asCost: true);
        return found;
    }

    void Open(Cyclist rider)
    {
        TrainScreen.Open(rider);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: TrainScreen });
    }

    /// <summary>Achievements come one after the other.</summary>
    void CollectAll()
    {
        // A collected achievement sets the counter to 0, which the loop raises to 1: seven further
        // quiet steps are then needed. Snapshots rely on this, since a late reward would change
        // gold or gems.
        for (var second = 0; second < 8; second++)
        {
            player.Play(1);
            if (player.TryTap("Collect")) second = 0;
        }
    }

    /// <summary>Achievements can lie over it.</summary>
    void TapPast(string what) => player.Until(() => !player.TryTap("Collect") && player.TryTap(what), what: $"'{what}' to be tapped");

    /// <summary>Wherever it is in the list, and as soon as the server has answered what was asked before.</summary>
    void Press(Func<TrainScreen, PushButton?> which)
    {
        // Holds back until no popup lies over the screen and the button exists, is visible and can
        // be used. Callers therefore need no wait of their own between two presses.
        player.Until(() => !player.TryTap("Collect") && GamePlayer.Find<AbstractPopup>() == null
            && which(screen) is { sceneObject.activeInHierarchy: true } wanted && wanted.IsInteractable());
        var button = which(screen)!;
        // The button may be outside the visible part of the list. It is brought to the middle and
        // a moment is played before its position is turned into pixels, or the tap would go to its
        // old place.
        screen.scroller.AnimateToItem(button.rectTransform, strategy: SmoothScrollToItem.Strategy.Center, immediate: true);
        player.Play(0.1f);
        player.Tap(Screen.ToPixels(button.rectTransform.center));
    }

    void RaiseToTop(Cyclist rider)
    {
        // A popup can come under the finger.
        for (var taps = 0; taps < 50 && rider.level < rider.maxLevel; taps++) Press(static screen => screen.upgradeLevelPanel.upgradePanel);
        if (rider.level < rider.maxLevel) player.Fail("He is not at the top");
    }

    /// <summary>
    /// Counts requests whose text contains the name, so it tells how many were sent and not how
    /// many succeeded.
    /// </summary>
    int Sent(string operation) => player.line.requests.Count(request => request.Contains(operation));

    [Fact]
    public void ARiderIsRaisedToTheNextTierTrainsAndRaces()
    {
        ComeHome();
        var rider = Hire(maxTier: 1);
        BecomeRich();
        Open(rider);
        var (power, gold) = (rider.power, me.gold);
        RaiseToTop(rider);
        // From level 1 to 10 are nine steps, each worth 5 power and costing 100 gold: 9 * 5 = 45
        // and 9 * 100 = 900.
        Assert.Equal((10, power + 45, gold - 900), (rider.level, rider.power, me.gold));
        player.Until(() => me.cyclist_upgrade_level == 9);
        // Nine levels may take at most three requests, which holds only if quick taps are bundled.
        Assert.InRange(Sent("upgradeCyclistLevelBatch"), 1, 3);

        Press(static screen => screen.upgradeTierPanel.upgradersCostButton);
        TapPast("Upgrade");
        player.Until(() => rider.tier == 1);
        // The level begins again at 1 but the power stays: of the 65 above the start, 45 come from
        // the levels and 20 from the new tier.
        Assert.Equal((1, power + 65), (rider.level, rider.power));
        RaiseToTop(rider);

        Press(static screen => screen.trainingPanel.trainButton);
        player.Until(static () => screen.trainingPanel.mode == TrainingPanel.Mode.Training);
        // Press waits until the claim button can be used, so the length of the training need not
        // be known here.
        Press(static screen => screen.trainingPanel.claimButton);
        player.Until(() => rider.training_points == 1);
        player.TakePicture("rider");
        CollectAll();
        // A closed window loses nothing, and nothing was paid twice.
        var before = Everything();
        player.Restart();
        player.WaitForHome();
        Assert.Equal(before, Everything());
        // Found again by id in the team that was loaded after the restart, as the race must count
        // for that object.
        Race(Cyclists.instance.GetCurrentTeam().First(other => other.id == rider.id));
    }

    void Race(Cyclist rider)
    {
        CollectAll();
        PreplayScreen.Open(Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.trackNumber == 2));
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: PreplayScreen });
        // A copy, so that the list may change while the riders are chosen.
        foreach (var card in GamePlayer.Find<PreplayScreen>()!.crew.crewCards.ToList())
        {
            player.Tap(card.name);
            player.Until(() => card.state == CyclistCard.State.Team);
        }
        // The player is asked whether he wants to ride such an easy track.
        player.Until(() => !player.TryTap("Race") && GamePlayer.Find<MinigameCanvas>() != null);
        player.RideRace();
        player.Until(() => rider.races_played == 1);
    }

    [Fact]
    public void TrainingGoesOnWhileTheGameIsClosedAndEachRiderHasHisOwnTimer()
    {
        ComeHome();
        BecomeRich();
        var (first, second) = (Cyclists.instance.GetCurrentTeam()[0], Hire(maxTier: 1));
        // Changes the server alone; the client learns of it when the game is closed and started
        // again below. For that reason the rider is also looked up anew afterwards.
        RaiseOnServer(first, 2);
        RaiseOnServer(second, 1);
        player.Close();
        ComeHome();
        CollectAll();
        second = Cyclists.instance.GetCurrentTeam().First(static rider => rider.max_tier == 1);
        Open(second);
        Press(static screen => screen.trainingPanel.trainButton);
        player.Until(static () => screen.trainingPanel.mode == TrainingPanel.Mode.Training);
        Press(static screen => screen.maxTierPanel.upgradeButton);
        // An achievement can come under the finger.
        player.Until(() => !player.TryTap("Collect", "Yes") && screen.maxTierPanel.mode == MaxTierPanel.Mode.Upgrading);
        CollectAll();
        // The other rider must be idle, although training runs for the first one shown. The drag,
        // almost level at 300 to 10, leads back to him, and his timer must still be there.
        player.Press(Key.Right);
        Assert.Equal(TrainingPanel.Mode.Idle, screen.trainingPanel.mode);
        var middle = Screen.pixels / 2;
        player.Drag(middle, middle + new System.Numerics.Vector2(300, 10));
        Assert.Equal(TrainingPanel.Mode.Training, screen.trainingPanel.mode);
        player.Close();
        // After 13 hours with the game closed the training can be claimed, while the higher limit
        // is still in work and can be sped up for gems.
        player.MoveClock(TimeSpan.FromHours(13));
        ComeHome();
        CollectAll();
        second = Cyclists.instance.GetCurrentTeam().First(static rider => rider.max_tier == 1);
        Open(second);
        Assert.Equal(TrainingPanel.Mode.Claim, screen.trainingPanel.mode);
        // Whoever would send him away hears what he has paid for.
        me.level = Math.Max(me.level, 2);
        Press(static screen => screen.sellPanel.sellButton);
        TapPast("Sell");
        player.WaitFor("The higher limit that was paid for would be lost.");
        player.Tap("Cancel");
        var spent = me.spend_resource_gems;
        Press(static screen => screen.maxTierPanel.speedupButton);
        TapPast("Speed up");
        Press(static screen => screen.maxTierPanel.claimButton);
        player.Until(() => second.max_tier == 2);
        // The 250 gems are measured on what was spent and not on what is left, so gems from
        // achievements do not disturb the sum.
        Assert.Equal(spent + 250, me.spend_resource_gems);
    }

    /// <summary>As if he had done it yesterday.</summary>
    void RaiseOnServer(Cyclist rider, int tier)
    {
        // Raises the levels of each tier to the top and then goes up one tier. From 0 to 2 that is
        // levels, tier, levels, tier, levels, so he ends at the highest level of the wanted tier.
        // That tier may not be below his own, because the loop ends only when the two are equal.
        for (var at = (int)rider.tier; ; at++)
        {
            var levels = CyclistRules.MaxLevel(at) - 1;
            player.Finish(ServerApi.instance!.UpgradeCyclistLevelBatch(rider.id, levels, levels * Cyclists.GetUpgradeLevelCost(at), 0));
            if (at == tier) return;
            player.Finish(ServerApi.instance!.UpgradeCyclistTier(
                rider.id, RiderPrices.TierUpgraders(at + 1), ResourceType.tier_upgraders,
                [.. rider.skills.Select(static skill => skill.tier_bonus_min)]));
        }
    }

    [Fact]
    public void WhoSignsOutAtOnceKeepsTheLevelsThatHeHasBought()
    {
        ComeHome();
        BecomeRich();
        Open(Hire(maxTier: 1));
        Press(static screen => screen.upgradeLevelPanel.upgradePanel);
        // Opened straight after the tap, before a batch has had time to go out by itself. Signing
        // out must send it first, and only once.
        SettingsPopup.Show().Forget();
        player.Tap("Sign out");
        player.Until(static () => !Login.loggedIn);
        Assert.Equal(1, Sent("upgradeCyclistLevelBatch"));
    }

    [Fact]
    public void AClosedWindowLosesNoLevelAndWhoIsSoldIsPaidFor()
    {
        ComeHome();
        BecomeRich();
        var other = Hire(maxTier: 1);
        Open(other);
        Press(static screen => screen.upgradeLevelPanel.upgradePanel);
        Press(static screen => screen.upgradeLevelPanel.upgradePanel);
        // Leaves out the first entry with gold and gems, which an achievement may change; the
        // count of raised levels in it is checked separately below.
        var before = Everything()[1..];
        player.Close();
        ComeHome();
        Assert.Equal(before, Everything()[1..]);
        Assert.Equal(2, me.cyclist_upgrade_level);

        other = Cyclists.instance.GetCurrentTeam().First(static rider => rider.max_tier == 1);
        // The server hears of the new level only at the second attempt.
        player.line.loseRequest = "level: 2";
        var gems = me.gems;
        // The experience lifts the player to level 2. The message about that is the one that gets
        // lost, and only the second attempt brings the gems.
        Receive(new(experience: 40));
        TapPast("Try again");
        player.Until(() => !player.TryTap("Collect") && me.gems > gems);
        CollectAll();
        Assert.Equal(2, me.level);
        Open(other);
        Press(static screen => screen.upgradeLevelPanel.upgradePanel);
        // Read after the last level was bought, so the gold is already reduced and the price is
        // that of the raised rider.
        var (gold, price) = (me.gold, Cyclists.instance.GetCyclistSellPrice(other.id));
        Press(static screen => screen.sellPanel.sellButton);
        player.Until(() => !player.TryTap("Collect") && !player.TryTap("Sell") && other.isDisposed);
        player.Until(static () => GamePlayer.Find<TrainScreen>() == null);
        // An achievement may bring more at the same moment; the server knows it all the same.
        Assert.InRange(me.gold, gold + price, int.MaxValue);
        before = Everything();
        player.Restart();
        player.WaitForHome();
        Assert.Equal(before, Everything());
    }

    [Fact]
    public void WhatTheServerRefusesIsTakenBackAndTheLastRiderStays()
    {
        ComeHome();
        BecomeRich();
        // In all three tests that press the sell button the player has reached level 2 by then.
        me.level = 2;
        var rider = Cyclists.instance.GetCurrentTeam().Single();
        Open(rider);
        // Another device was quicker.
        player.Finish(ServerApi.instance!.UpgradeCyclistLevelBatch(rider.id, 8, 800, 0));
        // The server now has him at level 9 while the client still shows 1, and this snapshot
        // holds the client's view.
        var before = Everything();
        Press(static screen => screen.upgradeLevelPanel.upgradePanel);
        Press(static screen => screen.upgradeLevelPanel.upgradePanel);
        // Both taps show at once, 1 + 2 = 3. For the server they would lead from 9 to 11, beyond
        // the 10 of this tier, so the client has to go back to 1 and return the gold.
        Assert.Equal(3, rider.level);
        player.Until(() => rider.level == 1);
        Assert.Equal(before, Everything());
        player.WaitFor("1 / 10");
        player.Tap("OK");

        Press(static screen => screen.sellPanel.sellButton);
        player.WaitFor("Somebody has to ride!");
        // The client itself must stop the sale of the only rider, without asking the server.
        Assert.Equal(0, Sent("sellCyclist"));
    }
}
