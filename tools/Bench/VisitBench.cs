/*
 * Plays a saved game against a backend in the same process and opens its screens and popups round
 * after round, drawing into memory. Run prepares the save, the server and the login, then calls
 * Visit for screens and Look for popups. Both push the game on through Frame, which returns the
 * milliseconds of one step and its drawing, and both write into times, which Run prints sorted by
 * the first opening. Nothing moves by itself here: every wait has to run frames.
 */
using System.Diagnostics;
using Backend;
using Engine;
using Game;
using GameCoreEngine;

/// <summary>
/// Every screen and popup that somebody who has played for months can open, in and out again and again, undrawn by a window: how much
/// work it is until it stands, and what stays behind.
/// </summary>
static class VisitBench
{
    const int Rounds = 12;
    /// <summary>
    /// Patience is counted in seconds of the game, not on the wall clock: 8 seconds at 1/60 are
    /// about 480 frames, however long these take.
    /// </summary>
    const float FrameSeconds = 1 / 60f, Patience = 8;
    /// <summary>Screens that belong to a start or to a race that was ridden, and members that are no screens.</summary>
    static readonly ScreenType[] elsewhere =
        [ScreenType.None, ScreenType.Cave, ScreenType.Splash, ScreenType.Login, ScreenType.Loading, ScreenType.ForcedUpdate,
            ScreenType.Username, ScreenType.AfterSimulation, ScreenType.PvpResult, ScreenType.CvcResult];
    /// <summary>
    /// Round 0 fills first and leaves the rest at zero. Each later round keeps first and overwrites
    /// again and longest, so the report shows those two from the last round that got through.
    /// </summary>
    static readonly Dictionary<string, (double first, double again, double longest)> times = [];
    /// <summary>After these the game begins anew, or they need an event that runs.</summary>
    static readonly string[] uncalled =
        ["Popups/Dialogs/ConnectionLost", "Popups/PlayerBannedPopup", "Popups/ServerErrorPopup", "Popups/EventLeaderboardPopup"];
    static CanvasSurface canvas = null!;

    public static void Run()
    {
        MainThread.Take();
        Registry.Add(typeof(GameStart).Assembly);
        Device.screen = (540, 960);
        canvas = CanvasSurface.InMemory(540, 960, inMotion: true);
        var folder = Scratch.NewFolder();
        var file = Path.Combine(folder, "backend.db");
        // The save has to be written before the server opens the same file, and its secret is what
        // logs the player in below.
        var secret = SavedGame.Create(file, LatePlayer.BecomeUndisturbed, isInClub: true);
        using (var server = new BackendServer(new() { file = file }))
        {
            ServerApi.backend = server;
            ContentDownloader.server = new SponsorPictures();
            // Found by reflection, so a gate added to LocalDefs later is emptied as well without a
            // change here.
            foreach (var gate in typeof(LocalDefs).GetFields().Where(static field => field.FieldType == typeof(FeatureAvailability)))
                gate.SetValue(LocalDefs.instance, null);
            Finish(QuickStart.LogIn(secret));
            TimekeeperManager.instance.Init();
            Finish(SceneLoader.Home(ScreenType.Camp));
            Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: not null });
            // Sorted, so that the popups come in the same order in each run and the figures can be
            // compared.
            string[] popups = [.. Registry.templateKeys.Where(static key => key.StartsWith("Popups/")).Except(uncalled).Order()];
            for (var round = 0; round < Rounds; round++)
            {
                foreach (var type in Enum.GetValues<ScreenType>().Except(elsewhere)) Visit(type, round);
                foreach (var popup in popups) Look(popup, round);
                // By the end of the second round what is loaded once and kept has had its chance
                // to load. Growth from there to the last round is what visits leave behind.
                // GetTotalMemory(true) collects garbage first, and the shift by 20 turns bytes
                // into MB.
                if (round == 1 || round == Rounds - 1) Console.WriteLine(
                    $"  after round {round + 1}: {GC.GetTotalMemory(true) >> 20} MB of objects, {Environment.WorkingSet >> 20} MB in all");
            }
        }
        foreach (var (name, (first, again, longest)) in times.OrderByDescending(static entry => entry.Value.first))
            Console.WriteLine($"  {name,-40} the first time {first,5:0} ms, again {again,5:0} ms, the longest frame then {longest,4:0} ms");
    }

    static void Visit(ScreenType type, int round)
    {
        var manager = ScreenManager.instance!;
        // A screen that is already open would cost nothing to open, so it gets no entry in this
        // round.
        if (manager.currentScreenType == type) return;
        var work = 0d;
        var longest = 0d;
        var start = Stopwatch.GetTimestamp();
        try
        {
            Door.Open($"{type}", new Dictionary<string, string>());
        }
        catch (ArgumentException)
        {
            return;
        }
        work += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // The right type alone isn't enough, as the transition may still run. Work adds up the
        // opening call and these frames, while the sleep between them, which gives background
        // threads time, stays uncounted.
        for (var passed = 0f; passed < Patience && (manager.inTransition || manager.currentScreenType != type); passed += FrameSeconds)
        {
            var frame = Frame();
            work += frame;
            longest = Math.Max(longest, frame);
            Thread.Sleep(1);
        }
        if (manager.currentScreenType != type)
        {
            if (round == 0) Console.WriteLine($"  {type} isn't a screen that opens from here");
            return;
        }
        // The player looks at the screen.
        for (var frame = 0; frame < 40; frame++) longest = Math.Max(longest, Frame());
        times[$"{type}"] = round == 0 ? (work, 0, 0) : (times.GetValueOrDefault($"{type}").first, work, longest);
    }

    /// <summary>A popup, from its own door until it is closed.</summary>
    static void Look(string name, int round)
    {
        var start = Stopwatch.GetTimestamp();
        Door.Open(name, new Dictionary<string, string>());
        var work = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // A popup that doesn't show in time isn't reported: its frames count as work, and the
        // closing loop below finds nothing to do.
        for (var passed = 0f; passed < Patience && !AbstractPopup.isAnyOpen; passed += FrameSeconds)
        {
            work += Frame();
            Thread.Sleep(1);
        }
        work += Frame();
        var longest = 0d;
        for (var frame = 0; frame < 40; frame++) longest = Math.Max(longest, Frame());
        // Closing is asked for again in each frame, since a popup may need several frames to go or
        // may leave another one open beneath it. One that stays longer than Patience ends the
        // whole run.
        for (var passed = 0f; AbstractPopup.isAnyOpen; passed += FrameSeconds)
        {
            if (passed > Patience) throw new TimeoutException($"{name} doesn't close");
            foreach (var popup in Scenes.active.FindAll<AbstractPopup>().Concat(Scenes.persistent.FindAll<AbstractPopup>()))
                popup.OnClickClose();
            Frame();
            Thread.Sleep(1);
        }
        times[name] = round == 0 ? (work, 0, 0) : (times.GetValueOrDefault(name).first, work, longest);
    }

    static double Frame()
    {
        var start = Stopwatch.GetTimestamp();
        Loop.Frame(FrameSeconds);
        Stage.DrawFrame(canvas);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// The task is completed by running frames, not by blocking on it, because its continuations
    /// may need this very loop. GetResult then throws whatever the task failed with.
    /// </summary>
    static void Finish(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    static void Until(Func<bool> test)
    {
        while (!test())
        {
            Loop.Frame(FrameSeconds);
            Thread.Sleep(1);
        }
    }
}
