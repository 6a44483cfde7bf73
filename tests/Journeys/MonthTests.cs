/*
 * Takes a new account through its first race and its naming, makes it an advanced one, and then
 * pays it five weekly visits. Each visit uses the daily gift, a simulated race, training, a
 * delivery, the club and a duel, and opens the remaining screens. Between visits the game restarts
 * twice, first to see that nothing was lost and then with the clock a week further. The visits
 * build on each other: what week 0 sends out or joins, the later weeks expect to find.
 */
namespace Journeys;

/// <summary>Through the whole game in one go: from the icon on the desk to the end of a season, with a visit each week.</summary>
public sealed class MonthTests : IDisposable
{
    const int LabTruck = 1;
    readonly GamePlayer player = new();

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    /// <summary>
    /// Compared as a whole before and after a restart, so a change in one value is enough to fail.
    /// </summary>
    static (string name, int gold, int gems, int upgraders, int points, int level, int wins) Everything =>
        (me.name, me.gold, me.gems, me.tier_upgraders, me.tech_points, me.cyclist_upgrade_level, me.races_win);

    /// <summary>
    /// A place counts as reached only when no popup covers it and no transition is running, so that
    /// the next tap meets the screen itself.
    /// </summary>
    static bool IsAt(ScreenType place) =>
        !AbstractPopup.isAnyOpen && ScreenManager.instance is { inTransition: false } screens && screens.currentScreenType == place;
    static IEnumerable<T> All<T>() where T : Component => Scenes.active.roots.SelectMany(static root => root.FindAll<T>());

    /// <summary>Rewards, thanks and questions on the way are taken as they come.</summary>
    void Take(Func<bool> isDone, string what) =>
        player.Until(() => isDone() || player.TryTap("Claim", "Collect", "Continue", "Click to open") && false, what: what);

    void Press(Widget button) => player.Tap(button);

    [Fact]
    public void AMonthFromTheFirstStartToTheSeasonsEnd()
    {
        player.Start();
        player.PlayFirstRace();
        player.Tap("Name");
        player.Type("Ann");
        player.Tap("Save");
        player.WaitForHome();
        // The game is closed before its save is changed and started again afterwards, so that the
        // change is there when it loads.
        player.Close();
        // Some weeks in which he does what the other journeys show.
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            him.user.createdAt = DateTime.UtcNow.AddDays(-90);
        });
        player.Start().WaitForHome();
        var season = me.currentSeasonPass.id;
        for (var week = 0; week < 5; week++)
        {
            Visit(week);
            var left = Everything;
            // This restart leaves the clock alone, so the numbers have to be the same. The week
            // passes only after they are compared, as it may change them.
            player.Restart();
            player.WaitForHome();
            Assert.Equal(left, Everything);
            player.MoveClock(TimeSpan.FromDays(7));
            player.Restart();
            player.WaitForHome();
        }
        // Five moves of seven days make 35 days, by which time another season has to be running.
        Assert.NotEqual(season, me.currentSeasonPass.id);
        Assert.Equal("Ann", me.name);
        Assert.Empty(player.errors);
    }

    void Visit(int week)
    {
        var gifts = me.pick_daily_rewards;
        player.Open(ScreenType.DailyReward);
        player.Play(1);
        // Single throws unless exactly one gift is active, which is a check in itself.
        Press(All<DailyRewardEntry>().Single(static entry => entry.state == DailyRewardEntry.State.Active).claimButton!);
        // Inside Take a tap never ends the wait. Here that needs both the count to have grown by
        // one and the screen to be gone.
        Take(() => me.pick_daily_rewards == gifts + 1 && GamePlayer.Find<DailyRewardScreen>() == null, "the daily gift");

        var simulated = me.races_simulate;
        RoadmapScreen.Open(Worldmap.instance.initialRoadmap!);
        player.Until(static () => IsAt(ScreenType.Roadmap));
        player.Tap("Simulate");
        player.WaitFor("You won!");
        Take(static () => IsAt(ScreenType.Roadmap), "the road again");
        Assert.Equal(simulated + 1, me.races_simulate);

        var levels = me.cyclist_upgrade_level;
        // Throws if the whole team is at its highest level, so the account must leave somebody to
        // train in each of the five weeks.
        TrainScreen.Open(Cyclists.instance.GetCurrentTeam().First(static rider => rider.level < rider.maxLevel));
        player.Until(static () => IsAt(ScreenType.Train));
        player.Play(0.5f);
        Press(GamePlayer.Find<TrainScreen>()!.upgradeLevelPanel.upgradePanel);
        player.Until(() => me.cyclist_upgrade_level > levels);

        // Last week's truck has come home.
        player.Open(ScreenType.Delivery);
        // Searched for on each call, so the state comes from the card that is in the scene at that
        // moment.
        DeliveryCard Card() => All<DeliveryCard>().Single(static card => card.definition.id == LabTruck);
        Assert.Equal(week == 0 ? DeliveryCard.State.Idle : DeliveryCard.State.Claim, Card().state);
        // In week 0 the loop runs once and sends the truck off. From week 1 on it runs twice: the
        // first press claims the load, the second sends the truck again.
        for (var press = Math.Min(week, 1); press >= 0; press--)
        {
            var before = Card().state;
            Press(Card().sceneObject.FindAll<PushButton>().Single());
            player.Until(() => Card().state != before);
            player.Play(1);
        }

        player.Open(ScreenType.Club);
        if (week == 0)
        {
            player.WaitFor<ClubCard>();
            player.Tap(GamePlayer.Find<ClubCard>()!.club.name);
            player.Tap("Join");
        }
        // Joining happens in week 0 only, so in later weeks the members appear only if the
        // membership has lasted.
        player.WaitFor<ClubMemberCardSmall>();

        player.Open(ScreenType.Pvp);
        if (week == 0)
        {
            player.Tap(GamePlayer.Find<PvpScreen>()!.crew.crewCards[0].name);
            player.Tap("Add");
        }
        var energy = me.energy_champ;
        player.Tap("Easy");
        // The energy spent shows that the duel has begun; without this wait Take could find the
        // duel screen still open and end at once.
        player.Until(() => me.energy_champ < energy);
        Take(static () => IsAt(ScreenType.Pvp), "the duels again");

        // These screens are only opened and shown for a moment. Errors they log are caught by the
        // check at the end of the month.
        foreach (var place in new[] { ScreenType.Shop, ScreenType.SeasonPass, ScreenType.Merge, ScreenType.Techtree, ScreenType.Leaderboard,
            ScreenType.Camp })
        {
            player.Open(place);
            player.Play(0.5f);
        }
    }
}
