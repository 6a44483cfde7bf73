using System.Diagnostics;
using Backend;
using Engine;
using Game;
using Game.Tests;
using GameCoreEngine;
using Raylib_cs;
using SkiaSharp;

/// <summary>
/// A screen or popup of the real game, opened by a player with a server of his own. Without a window, unless the 3D worlds shall be seen.
/// </summary>
sealed class ScreenPicture
{
    const float FrameSeconds = 1 / 60f, Patience = 10;

    public required string name { get; init; }
    public required int width { get; init; }
    public required int height { get; init; }
    public float seconds { get; init; }
    /// <summary>"new" is on his first day. Else a saved game, or somebody who has played for months.</summary>
    public string? player { get; init; }
    public bool isInWindow { get; init; }
    /// <summary>With what the tutor says on the first visit.</summary>
    public bool isLesson { get; init; }
    /// <summary>Tells which texts something lies over.</summary>
    public bool tellsCovered { get; init; }
    /// <summary>Tells which texts are too small to be read with ease.</summary>
    public bool tellsSmall { get; init; }
    /// <summary>Tells which texts are cut, too small or over each other.</summary>
    public bool tellsFaults { get; init; }
    /// <summary>Features are as closed as they are for that player. Else all are open.</summary>
    public bool hasGates { get; init; }
    public IReadOnlyDictionary<string, string> with { get; init; } = new Dictionary<string, string>();
    /// <summary>Texts or names of what is tapped first, one after the other.</summary>
    public IReadOnlyList<string> taps { get; init; } = [];
    bool isNew => player == "new";
    readonly Pilot rider = Pilot.Skilled.Rested();
    float ridden;
    bool isDrawn;

    public SKImage Take()
    {
        Begin();
        foreach (var tap in taps) Tap(tap);
        Play(seconds - 1);
        foreach (var text in Eyes.Squeezed()) Console.WriteLine($"  {text}");
        return isInWindow ? TakeFromWindow() : TakeFromStage();
    }

    /// <summary>Popups over the screen that has this name. Each picture is there only for whoever takes it.</summary>
    public void TakePopups(IEnumerable<(string name, Dictionary<string, string> with)> popups, Action<string, SKImage> take)
    {
        Begin();
        AudioPlayer.soundsVolume = AudioPlayer.musicVolume = 0.8f;
        Finish(LocalizationManager.GetAllRemoteLanguageHashes());
        Finish(PvpNextOpponentsPopup.DownloadNextOpponents([.. Cyclists.instance.GetCurrentTeam().Take(3)], forceDownload: false));
        // Until somebody has talked over his race, no achievement stops him.
        RuntimeStorage.SetValue(RaceKeys.Debriefing, true);
        foreach (var (popup, with) in popups)
        {
            var shown = string.Join(' ', [popup, .. with.Select(static pair => $"{pair.Key}={pair.Value}")]);
            try
            {
                Door.Open(ShortName(popup), with);
                var isScreen = popup.StartsWith("Screens/", StringComparison.Ordinal);
                for (var i = 0; isScreen && i < 600 && ScreenManager.instance is not { inTransition: false }; i++) Frame();
                Play(seconds);
                // What the server has to say takes real time.
                for (var i = 0; i < 600 && (isScreen ? AllPopups.isAnyWaiting : AllPopups.isWaiting); i++)
                {
                    Frame();
                    Thread.Sleep(3);
                }
                using var picture = TakeFromStage();
                take(shown, picture);
                foreach (var fault in isScreen ? AllPopups.AllFaults() : AllPopups.Faults()) Console.WriteLine($"{shown}: {fault}");
            }
            catch (Exception error) when (error is ArgumentException or System.Reflection.TargetInvocationException)
            {
                Console.Error.WriteLine($"{shown}: {(error.InnerException ?? error).Message}");
            }
            AllPopups.Close();
            Play(0.2f);
        }
    }

    static string ShortName(string key) =>
        key.StartsWith("Screens/", StringComparison.Ordinal) ? key["Screens/".Length..^"Screen".Length] : key;

    void Begin()
    {
        MainThread.Take();
        if (isInWindow) OpenWindow();
        else Device.screen = (width, height);
        var file = isNew ? null : Path.Combine(Scratch.NewFolder(), "backend.db");
        if (player != null && file != null) File.Copy(player, file);
        var (secret, clockOffset) = file == null ? (null, default)
            : player == null ? (SavedGame.Create(file, LatePlayer.Become, isInClub: true), default) : SavedGame.GoOn(file);
        var server = new BackendServer(new() { file = file, clockOffset = clockOffset });
        ServerApi.backend = server;
        ServerTime.UpdateTime(DateTime.UtcNow + clockOffset, 0);
        ContentDownloader.server = new SponsorPictures();
        if (!hasGates) FrameSheet.OpenGates();
        Finish(Open(secret));
    }

    async Task Open(string? secret)
    {
        if (RiderPictures.Has(name))
        {
            await RiderPictures.Open(name);
            return;
        }
        if (TechtreePictures.Has(name))
        {
            await TechtreePictures.Open(name);
            return;
        }
        await QuickStart.LogIn(secret);
        if (isNew) await QuickStart.PrepareFirstTrack();
        // The way there leads over the road.
        if (isLesson)
            AppLocalStorage.instance!.doneMetaTutorialSteps = new() { [MetaTutorial.Subject.roadmap] = name != nameof(ScreenType.Roadmap) };
        TimekeeperManager.instance.Init();
        if (name == "Race")
        {
            await RaceStarter.StartMinigame(Door.Track(with.GetValueOrDefault("track"))!);
            MinigameCanvas.instance!.tutorial.active = false;
            return;
        }
        var isHome = name is nameof(ScreenType.Camp) or nameof(ScreenType.Roadmap) && with.Count == 0;
        await SceneLoader.Home(isHome ? Enum.Parse<ScreenType>(name) : ScreenType.Roadmap);
        await Wait.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: not null });
        if (!isHome) Door.Open(name, with);
    }

    void OpenWindow()
    {
        Display.Prepare();
        Window.Open(name);
        Raylib.SetWindowSize(width, height);
        Device.screen = (width, height);
        Stage.ShowInWindow();
        Frame();
    }

    void Tap(string what)
    {
        System.Numerics.Vector2 place = default, before = new(-1);
        for (var passed = 0f; !(Eyes.TryReach(what, out place) && before == (before = place)); passed += FrameSeconds)
        {
            if (passed > Patience)
                throw new ArgumentException($"There is no '{what}' to be tapped, only {string.Join(" | ", Eyes.Texts())}");
            Frame();
            // What the server has to say takes real time.
            Thread.Sleep(3);
        }
        Input.Add(new(InputKind.Move, place));
        Input.Add(new(InputKind.Down, place));
        Frame();
        Input.Add(new(InputKind.Up, place));
        Frame();
    }

    void Finish(Task task)
    {
        while (!task.IsCompleted)
        {
            Frame();
            if (!isInWindow) Thread.Sleep(1);
        }
        task.GetAwaiter().GetResult();
    }

    void Play(float time)
    {
        for (var passed = 0f; passed < time; passed += FrameSeconds) Frame();
    }

    void Frame()
    {
        if (SprintManager.instance is { isRacing: true } race) rider.Play(race, ridden += FrameSeconds);
        Loop.Frame(FrameSeconds);
        if (isDrawn) Window.DrawFrame();
    }

    /// <summary>The last second is drawn whole, and measured.</summary>
    SKImage TakeFromWindow()
    {
        isDrawn = true;
        List<double> frames = [];
        for (var frame = 0; frame < 60; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            Frame();
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Console.WriteLine(
            $"the last 60 frames: {frames.Order().ElementAt(30):0.0} ms in the middle, {frames.Average():0} on average, "
                + $"{frames.Order().ElementAt(57):0} at the 95th percentile");
        var file = Path.Combine(Scratch.NewFolder(), "window.png");
        Window.drawInterface += () =>
        {
            var picture = Raylib.LoadImageFromScreen();
            Raylib.ExportImage(picture, file);
            Raylib.UnloadImage(picture);
        };
        Window.DrawFrame();
        Raylib.CloseWindow();
        return Shot.Load(file, width);
    }

    SKImage TakeFromStage()
    {
        Play(1);
        using var canvas = CanvasSurface.InMemory(width, height);
        Stage.DrawFrame(canvas);
        var picture = canvas.Snapshot();
        if (tellsSmall)
            foreach (var text in Eyes.SmallerThan(10.95f)) Console.WriteLine($"  {text}");
        if (tellsFaults)
            foreach (var fault in AllPopups.AllFaults()) Console.WriteLine($"  {fault}");
        if (tellsCovered)
            foreach (var text in Covered.Texts(width, height)) Console.WriteLine($"  {text}");
        return picture;
    }
}
