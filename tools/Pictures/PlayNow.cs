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
        ["camp"] = static async () =>
        {
            await QuickStart.PrepareFirstTrack();
            RuntimeStorage.SetValue("start_screen", ScreenType.Camp);
            await SceneLoader.Load(SceneLoader.metaScene, showLoading: false);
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

    public static int Run(string place)
    {
        if (!places.TryGetValue(place, out var open))
        {
            Console.Error.WriteLine($"One can play: {string.Join(", ", places.Keys)}");
            return 1;
        }
        using var server = new BackendServer();
        ServerApi.backend = server;
        Window.Open($"Tarnwheel: {place}");
        Stage.ShowInWindow();
        Loop.Frame(0);
        Begin(open).Forget();
        Window.Run();
        return 0;
    }

    static async Task Begin(Func<Task> open)
    {
        await QuickStart.LogIn();
        // Whoever plays a part only is no beginner.
        RuntimeStorage.SetValue("start_screen", ScreenType.Roadmap);
        await open();
    }
}
