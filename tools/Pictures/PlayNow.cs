/*
 * Opens the game's window at a named place, against a backend server started in this process. Run
 * looks the name up in places, sets up server, window and stage, starts Begin and then stays in
 * the window's loop. Begin logs in, sets the start screen and awaits the chosen entry, so entries
 * can count on a player who is logged in.
 */
using Backend;
using Engine;
using Game;
using GameCoreEngine;

/// <summary>The real game in its window, with a new player and a server of his own, opened where one wants to look.</summary>
static class PlayNow
{
    static readonly Dictionary<string, Func<Task>> places = new()
    {
        ["race"] = static async () =>
        {
            await RaceStarter.StartMinigame(await QuickStart.PrepareFirstTrack());
            MinigameCanvas.instance!.tutorial.active = false;
        },
        ["road"] = static async () =>
        {
            await QuickStart.PrepareFirstTrack();
            await SceneLoader.Home(ScreenType.Roadmap);
        },
        ["camp"] = OpenCamp,
        ["camp-late"] = static async () =>
        {
            // Only this game believes it, not the server.
            FrameSheet.OpenGates();
            TimekeeperManager.instance.Init();
            // The values are set before the camp opens, so the screen is built with them.
            var player = Player.instance;
            (player.gold, player.gems, player.energy, player.energy_champ, player.tier_upgraders) = (128450, 2340, 43, 4, 12);
            (player.level, player.level_camp, player.level_gym, player.level_merge, player.experience) = (27, 6, 4, 5, 60);
            await OpenCamp();
        },
        ["rewards"] = static async () =>
        {
            await OpenCamp();
            var player = Player.instance;
            // Goes on for as long as the game runs. Each round takes six seconds: first 7 energy
            // are taken away, then a reward with 3 energy is applied, and it is animated only if
            // Apply returns true.
            while (true)
            {
                await Wait.Seconds(3);
                player.energy -= 7;
                await Wait.Seconds(3);
                Transaction reward = new(gold: 250, gems: 12, energy: 3, experience: 9, tier_upgraders: 1);
                if (PlayerResources.Apply(reward, isAnimated: true)) RewardAnimator.instance!.Animate(reward, Screen.pixels / 2);
            }
        },
        ["simulation"] = static async () =>
        {
            var track = await QuickStart.PrepareFirstTrack();
            await SceneLoader.Load(SceneLoader.metaScene, showLoading: false);
            await Wait.Frame;
            await RaceStarter.Simulate(track, 1, forceReturnToRoadmap: true);
        },
        ["bonus1"] = static () => RaceStarter.StartBonusMinigame(0, 901),
        ["bonus2"] = static () => RaceStarter.StartBonusMinigame(1, 902),
        ["bonus3"] = static () => RaceStarter.StartBonusMinigame(2, 903),
    };

    static async Task OpenCamp()
    {
        await QuickStart.PrepareFirstTrack();
        await SceneLoader.Home(ScreenType.Camp);
    }

    public static int Run(string place)
    {
        // An unknown name ends here with code 1, before a server or window exists. Program passes
        // an empty string when no place is given, which lists the names as well.
        if (!places.TryGetValue(place, out var open))
        {
            Console.Error.WriteLine($"One can play: {string.Join(", ", places.Keys)}");
            return 1;
        }
        // Lives until Run returns, so the server is there for as long as the window's loop runs.
        using var server = new BackendServer();
        ServerApi.backend = server;
        Window.Open($"Tarnwheel: {place}");
        Stage.ShowInWindow();
        Loop.Frame(0);
        // Started but not awaited: Run has to go on to Window.Run, which keeps the game going
        // while the login and the place load.
        Begin(open).Forget();
        Window.Run();
        return 0;
    }

    static async Task Begin(Func<Task> open)
    {
        await QuickStart.LogIn();
        // Whoever plays a part only is no beginner.
        RuntimeStorage.SetValue(SceneLoader.startScreen, ScreenType.Roadmap);
        await open();
    }
}
