/*
 * Opens the training screen for the last cyclist of the team at a chosen moment. The part of the
 * name before a plus picks an action from the table, the number after it scrolls the list. Open
 * logs in and gives player and team their common values, then lets the action overwrite some of
 * them, and only then goes to the roadmap and on to the training screen.
 */
using Game;
using GameCoreEngine;

/// <summary>A rider's own screen in the moments of his career. Only this game believes them, not the server.</summary>
static class RiderPictures
{
    /// <summary>
    /// Finish times are reckoned when an action runs, not when the table is built, so they stay
    /// relative to the moment of the picture.
    /// </summary>
    static readonly Dictionary<string, Action<Cyclist>> moments = new()
    {
        ["levels"] = static rider => Place(rider, tier: 2, maxTier: 4, level: 21),
        ["tier"] = static rider => Place(rider, tier: 2, maxTier: 4, level: 30),
        ["training"] = static rider => Place(rider, tier: 3, maxTier: 3, level: 40),
        ["running"] = static rider =>
        {
            Place(rider, tier: 3, maxTier: 3, level: 40);
            (rider.training_times_trained, rider.training_finish_at, rider.max_tier_upgrade_finish_at) =
                (5, ServerTime.UtcNow.AddMinutes(95), ServerTime.UtcNow.AddHours(28));
        },
        ["promotion"] = static rider =>
        {
            // Open has given the player 3 upgraders before this runs; the 40 replace them.
            Place(rider, tier: 5, maxTier: 5, level: 60);
            Player.instance.tier_upgraders = 40;
        },
        ["claim"] = static rider =>
        {
            // Both finish times lie a minute back, so training and tier upgrade are over when the
            // screen opens.
            Place(rider, tier: 3, maxTier: 3, level: 40);
            (rider.training_times_trained, rider.training_finish_at, rider.max_tier_upgrade_finish_at) =
                (1, ServerTime.UtcNow.AddMinutes(-1), ServerTime.UtcNow.AddMinutes(-1));
        },
    };

    /// <summary>
    /// Looks only at the part before the plus. Open expects a name that passed here, as an unknown
    /// moment throws there.
    /// </summary>
    public static bool Has(string name) => moments.ContainsKey(name.Split('+')[0]);

    /// <param name="name">"training", or "training+900" for the list below.</param>
    public static async Task Open(string name)
    {
        // "training+900" gives "training" and 900, plain "training" gives 0. What follows the plus
        // must be a whole number.
        var (moment, scrolled) = (name.Split('+')[0], name.Contains('+') ? int.Parse(name.Split('+')[1]) : 0);
        await QuickStart.LogIn();
        var player = Player.instance;
        (player.gold, player.gems, player.level, player.tier_upgraders, player.cyclist_upgrade_level, player.level_recruitment) =
            (128450, 2340, 27, 3, 200, 5);
        var team = Cyclists.instance.GetAll();
        // Rarity repeats after four riders, and power climbs by 120: 300, 420, 540 and so on.
        for (var i = 0; i < team.Count; i++) (team[i].status, team[i].rarity, team[i].power, team[i].hiredAt) =
            (CyclistRecruitState.TeamMember, (Rarity)(i % 4), 300 + 120 * i, ServerTime.UtcNow.AddDays(-3.5));
        team[0].tier = 5;
        // Comes after the loop, so that the moment has the last word on its rider.
        moments[moment](team[^1]);
        TimekeeperManager.instance.Init();
        await SceneLoader.Home(ScreenType.Roadmap);
        while (ScreenManager.instance is not { inTransition: false, currentScreen: not null }) await Engine.Wait.Frame;
        await Engine.Wait.Seconds(0.3f);
        TrainScreen.Open(team[^1]);
        if (scrolled == 0) return;
        await Engine.Wait.Seconds(1.2f);
        ((TrainScreen)ScreenManager.instance!.currentScreen!).scroller.Get<Engine.ScrollView>()!.content.anchoredPosition +=
            new System.Numerics.Vector2(0, scrolled);
    }

    static void Place(Cyclist rider, byte tier, byte maxTier, int level) =>
        (rider.tier, rider.max_tier, rider.level, rider.races_played, rider.races_won, rider.training_points, rider.country) =
            (tier, maxTier, level, 212, 87, 36, "NLD");
}
