/*
 * Measures the game from inside its own process, where the runtime loads it ahead of Main.
 * Initialize starts a thread that waits for the window, hooks Look into the drawing and, once
 * ServerApi exists, posts Play to the main thread. Look reports each new screen until the player
 * is in gameplay. TARNWHEEL_BENCH then decides whether Race or OpenScreens follows or the window
 * closes at once. All three end in closing the window, as StartBench waits for the process to exit
 * before it goes on.
 */
using System.Diagnostics;
using Engine;
using Game;
using Game.Tests;
using GameCoreEngine;

/// <summary>The runtime calls it before the game's own Main.</summary>
static class StartupHook
{
    /// <summary>
    /// Zero for the times in Tell: the start of the process, so the loading of the runtime counts
    /// too.
    /// </summary>
    static readonly DateTime began = Process.GetCurrentProcess().StartTime;
    /// <summary>
    /// In seconds of unscaled time. A race that never comes to its end is given up after that.
    /// </summary>
    const float LongestRace = 90;
    /// <summary>
    /// On Linux the main thread has the number of the process. Elsewhere the file is missing, and
    /// the work is given as NaN.
    /// </summary>
    static readonly string threadTimes = $"/proc/self/task/{Environment.ProcessId}/schedstat";
    static string? shown;

    /// <summary>
    /// Must return at once, since Main waits for it. As a background thread, the watcher does not
    /// keep the process alive.
    /// </summary>
    internal static void Initialize() => new Thread(Watch) { IsBackground = true }.Start();

    static void Watch()
    {
        while (!Window.isOpen) Thread.Sleep(1);
        Tell("the window is open");
        Window.drawInterface += Look;
        while (ServerApi.instance == null) Thread.Sleep(10);
        // Play touches the game's state, so it runs on the main thread and not on this one.
        MainThread.Post(Play);
    }

    /// <summary>
    /// The first number of schedstat is the thread's time on the processor in nanoseconds:
    /// 1,500,000,000 gives 1500 ms.
    /// </summary>
    static void Tell(string what) =>
        Console.WriteLine($"    {what,-56}{(DateTime.Now - began).TotalMilliseconds,9:0} ms{work,9:0} ms of work");

    /// <summary>What the main thread did itself: on a busy machine only this says how long it takes elsewhere.</summary>
    static double work => File.Exists(threadTimes) ? long.Parse(File.ReadAllText(threadTimes).Split(' ')[0]) / 1e6 : double.NaN;

    /// <summary>Called after a picture was drawn, just before it is shown.</summary>
    static void Look()
    {
        // Before there is a screen, the name of the scene stands in for it. Look runs at every
        // picture but reports a name only when it changes.
        var now = ScreenManager.instance?.currentScreen?.name ?? Scenes.active.name;
        if (now == shown) return;
        shown = now;
        Tell($"the first picture of {now}");
        if (!ScreenManager.IsInGameplayScreen()) return;
        // Unhooked first, so the choice below is made once.
        Window.drawInterface -= Look;
        switch (Environment.GetEnvironmentVariable("TARNWHEEL_BENCH"))
        {
            case "play": MainThread.Post(Race); break;
            case "open": MainThread.Post(OpenScreens); break;
            default: Window.Close(); break;
        }
    }

    static async void OpenScreens()
    {
        // The list is gone through twice: the first five openings load what they need, the second
        // five show what a return costs.
        ScreenType[] screens = [ScreenType.Camp, ScreenType.Techtree, ScreenType.Gym, ScreenType.Merge, ScreenType.Recruitment];
        foreach (var type in screens.Concat(screens))
        {
            await Wait.Seconds(2);
            // The longest frame is measured in work, not in time passed. Since last starts at the
            // press, the first frame includes what ActivateScreen does.
            var (pressed, before) = (Stopwatch.GetTimestamp(), work);
            var (last, longest) = (before, 0.0);
            void EndFrame() => (last, longest) = (work, Math.Max(longest, work - last));
            Window.drawInterface += EndFrame;
            // The wait after this ends when the transition is over and the bike, if the scene has
            // one, is whole.
            ScreenManager.instance!.ActivateScreen(type);
            while (ScreenManager.instance.inTransition || Scenes.Find<BikeView>() is { isWhole: false }) await Wait.Frame;
            Console.WriteLine(
                $"    {type,-20}{Stopwatch.GetElapsedTime(pressed).TotalMilliseconds,6:0} ms{work - before,9:0} ms of "
                    + $"work,{longest,4:0} ms in one frame");
            Window.drawInterface -= EndFrame;
        }
        Window.Close();
    }

    /// <summary>The road, scrolled up and down, and the camp for a while; then the first track, ridden to its end.</summary>
    static async void Race()
    {
        // Nothing awaits an async void method, so an error has to be caught here. The window then
        // still closes, and StartBench does not wait for ever.
        try
        {
            await Wait.Seconds(3);
            var log = FrameLog.Begin();
            for (var passed = 0f; passed < 8; passed += Time.deltaTime)
            {
                // Set anew in each frame, so the road does not slow down. The direction turns
                // every two seconds: at 5 seconds, 5 % 4 = 1 gives -2000.
                if (Scenes.Find<RoadmapBuilder>() is { } road) road.scrollRect.velocity = new(0, passed % 4 < 2 ? -2000 : 2000);
                await Wait.Frame;
            }
            log.End("road");
            WorldmapScreen.Open();
            // The pause before each log keeps the opening of the screen out of its frames.
            await Wait.Seconds(3);
            log = FrameLog.Begin();
            await Wait.Seconds(5);
            log.End("world map");
            ScreenManager.instance!.ActivateScreen(ScreenType.Camp);
            await Wait.Seconds(3);
            log = FrameLog.Begin();
            await Wait.Seconds(8);
            log.End("camp");
            await RaceStarter.StartMinigame(await QuickStart.PrepareFirstTrack());
            // The first race's lessons stop it until they are followed.
            MinigameCanvas.instance!.tutorial.active = false;
            while (SprintManager.instance is not { isRacing: true }) await Wait.Frame;
            var (race, pilot, time) = (SprintManager.instance, Pilot.Skilled, 0f);
            var end = Time.unscaledTime + LongestRace;
            log = FrameLog.Begin();
            while (race.Exists() && !race.finish.gameOver && Time.unscaledTime < end)
            {
                // The pilot gets the time ridden so far, with the present frame already added.
                pilot.Play(race, time += Time.deltaTime);
                await Wait.Frame;
            }
            log.End("race");
        }
        catch (Exception error)
        {
            Console.WriteLine($"    stopped: {error}");
        }
        Window.Close();
    }

    /// <summary>A new player accepts the terms and knows the first race already. No lesson comes in between.</summary>
    static async void Play()
    {
        if (AppLocalStorage.instance is { acceptedToS: false } settings) settings.acceptedToS = true;
        // The steps below use the player, so they wait until the game is ready.
        await GameCoreManager.gameReady;
        MetaTutorial.SetMetaTutorialFinished();
        // Later starts use the same saved player, so this is done only where it is still open.
        if (!Player.instance.IsTutorialComplete(TutorialState.MinigameTutorialFinished))
            await PlayerHandler.SetTutorialComplete(TutorialState.MinigameTutorialFinished);
    }
}
