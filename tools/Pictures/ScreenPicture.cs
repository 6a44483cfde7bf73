using System.Diagnostics;
using Backend;
using Engine;
using Game;
using GameCoreEngine;
using Raylib_cs;

/// <summary>A screen of the real game with a new player's data, without a window.</summary>
static class ScreenPicture
{
    /// <param name="inWindow">With the 3D worlds, which need a display.</param>
    public static int Take(string screen, int width, int height, float seconds, string file, bool inWindow)
    {
        Func<Task> begin = () => RiderPictures.Has(screen) ? RiderPictures.Open(screen) : TechtreePictures.Has(screen) ? TechtreePictures.Open(screen) : Open(Enum.Parse<ScreenType>(screen));
        return inWindow ? TakeInWindow(begin, width, height, seconds, file) : Take(begin, width, height, seconds, file);
    }

    static int TakeInWindow(Func<Task> begin, int width, int height, float seconds, string file)
    {
        Window.Open(file);
        Raylib.SetWindowSize(width, height);
        Device.screen = (width, height);
        Stage.ShowInWindow();
        Loop.Frame(0);
        using var server = new BackendServer();
        ServerApi.backend = server;
        FrameSheet.OpenGates();
        var open = begin();
        while (!open.IsCompleted) Turn();
        open.GetAwaiter().GetResult();
        var frames = new List<double>();
        for (var passed = 0f; passed < seconds; passed += 1 / 60f)
        {
            var start = Stopwatch.GetTimestamp();
            Turn();
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        var last = frames.TakeLast(60).Order().ToList();
        Console.WriteLine($"the last {last.Count} frames: {last.Average():0} ms on average, {last[last.Count * 95 / 100]:0} at the 95th percentile");
        Window.drawInterface += () =>
        {
            var picture = Raylib.LoadImageFromScreen();
            Raylib.ExportImage(picture, file);
            Raylib.UnloadImage(picture);
        };
        Window.DrawFrame();
        return 0;

        static void Turn()
        {
            Loop.Frame(1 / 60f);
            Window.DrawFrame();
        }
    }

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
