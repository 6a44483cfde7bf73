using Backend;
using Engine;
using Game;
using GameCoreEngine;

/// <summary>A screen of the real game with a new player's data, without a window.</summary>
static class ScreenPicture
{
    public static int Take(string screen, int width, int height, float seconds, string file) =>
        Take(() => RiderPictures.Has(screen) ? RiderPictures.Open(screen) : Open(Enum.Parse<ScreenType>(screen)), width, height, seconds, file);

    static int Take(Func<Task> begin, int width, int height, float seconds, string file)
    {
        Device.screen = (width, height);
        MainThread.Take();
        using var server = new BackendServer();
        ServerApi.backend = server;
        FrameSheet.OpenGates();
        var open = begin();
        while (!open.IsCompleted) { Loop.Frame(1 / 60f); Thread.Sleep(1); }
        open.GetAwaiter().GetResult();
        for (var passed = 0f; passed <= seconds; passed += 1 / 60f) Loop.Frame(1 / 60f);
        using var canvas = CanvasSurface.InMemory(width, height);
        Stage.DrawFrame(canvas);
        Shot.Save(canvas.Snapshot(), file);
        return 0;
    }

    static async Task Open(ScreenType screen)
    {
        await QuickStart.LogIn();
        await QuickStart.PrepareFirstTrack();
        TimekeeperManager.instance.Init();
        await SceneLoader.Home(screen);
    }
}
