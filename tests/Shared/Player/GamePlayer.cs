using System.Diagnostics;
using System.Runtime.CompilerServices;
using Backend;

namespace Journeys;

/// <summary>
/// Somebody who plays the real game, with its real server and a fresh folder, but without a window: he sees what is on the
/// screen and touches it where it is. Minutes of play pass in a second. What he waits for in vain fails the test, and a picture of
/// what he saw instead is kept.
/// </summary>
public sealed partial class GamePlayer : IDisposable
{
    const float FrameSeconds = 1 / 30f, Patience = 30;
    /// <summary>Frames in which a question is answered that nothing holds up.</summary>
    const int LongestQuestion = 10;
    /// <summary>Work in the background keeps its chance to be done in time.</summary>
    static readonly TimeSpan shortestFrame = TimeSpan.FromMilliseconds(0.5), longestRest = TimeSpan.FromMilliseconds(2),
        longestAnswer = TimeSpan.FromSeconds(30);

    readonly string journey;
    readonly List<string> log = [];
    readonly Stopwatch watch = Stopwatch.StartNew();
    BackendServer? server;
    TimeSpan clockOffset;
    double played;
    TimeSpan rest;
    bool hasSaidNo;

    /// <summary>
    /// New to the game, and led through it. The others have said that they know their way: nobody speaks to them or points at anything new.
    /// </summary>
    public bool isGuided { get; init; }

    /// <summary>The player's server doesn't work inside his game, and knows others too.</summary>
    public bool isServerShared { get; set; }

    /// <param name="journey">Names the picture of a failure.</param>
    public GamePlayer([CallerMemberName] string journey = "")
    {
        Midnight.LetPass();
        this.journey = journey;
        Device.dataFolder = folder;
        Log.written += Note;
    }

    /// <summary>Somebody who has ridden the first race, rests at home, and is about to start the game again.</summary>
    public static GamePlayer Returning([CallerMemberName] string journey = "", bool isGuided = false)
    {
        var player = new GamePlayer(journey) { isGuided = isGuided };
        foreach (var file in Directory.EnumerateFiles(savedGame, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(player.folder, Path.GetRelativePath(savedGame, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return player;
    }

    /// <summary>Somebody who has played for months (see LatePlayer), or has become what the test says, and looks at a screen.</summary>
    public static GamePlayer At(ScreenType screen, Action<PlayerData, GameContent>? become = null, [CallerMemberName] string journey = "")
    {
        var player = Returning(journey);
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), become ?? LatePlayer.BecomeUndisturbed);
        player.Start().WaitForHome();
        player.Open(screen);
        return player;
    }

    public void Open(ScreenType screen)
    {
        if (ScreenManager.instance!.currentScreen?.screenType != screen) ScreenManager.instance.ActivateScreen(screen);
        Until(() => ScreenManager.instance is { inTransition: false } screens && screens.currentScreen?.screenType == screen,
            what: $"the screen {screen}");
    }

    /// <summary>Played once for all tests, and anew on another day, which has other quests. What fails, the next one plays again.</summary>
    static string savedGame
    {
        get
        {
            if (field != null && savedOn == DateTime.UtcNow.Date) return field;
            var player = new GamePlayer("FirstEvening").Start();
            player.PlayFirstRace();
            player.Tap("Later");
            player.WaitForHome();
            player.Close();
            Log.written -= player.Note;
            savedOn = DateTime.UtcNow.Date;
            return field = player.folder;
        }
    }

    static DateTime savedOn;

    /// <summary>From the icon to the question for a name.</summary>
    public void PlayFirstRace()
    {
        Tap("Skip");
        Tap("Accept");
        RideRace();
        Tap("Claim");
        WaitFor<UsernameScreen>();
    }

    public string folder { get; } = Scratch.NewFolder();
    /// <summary>Between the game and its server, where things get lost and late.</summary>
    public Line line { get; private set; } = null!;
    /// <summary>What went wrong by the game's own account.</summary>
    public IEnumerable<string> errors => log.Where(static line => line.StartsWith(nameof(LogLevel.Error)));

    /// <summary>A click on the game's icon.</summary>
    public GamePlayer Start()
    {
        NewProcess.Begin();
        ContentDownloader.server = new SponsorPictures();
        hasSaidNo = false;
        Device.dataFolder = folder;
        server =
            new(new() { file = Path.Combine(folder, "backend.db"), clockOffset = clockOffset, seed = 5, isInsideGame = !isServerShared });
        ServerApi.backend = line = new(server);
        GameStart.Boot();
        Frame();
        return this;
    }

    /// <summary>Closes the window. What is then still on its way to the server arrives.</summary>
    public void Close()
    {
        if (server == null) return;
        Loop.SayGoodbye(static () => GraphQLClient.anyPending);
        Abandon();
    }

    /// <summary>The program is gone from one moment to the next.</summary>
    public void Abandon()
    {
        Scenes.Clear();
        server?.Dispose();
        server = null;
    }

    /// <summary>Closes the game and starts it again.</summary>
    public void Restart()
    {
        Close();
        Start();
    }

    /// <summary>Time passes: at once for the server, and for the player when he hears of it.</summary>
    public void MoveClock(TimeSpan ahead)
    {
        // An answer that is on its way would put the clock back.
        for (var frame = 0; server != null && GraphQLClient.anyPending && frame < LongestQuestion; frame++) Frame();
        clockOffset += ahead;
        if (server == null) return;
        // The game's clock is ahead by half of what a request took. What is over for the player must be over for the server, too.
        var lead = ServerTime.UtcNow + ahead - DateTime.UtcNow - clockOffset;
        if (lead > TimeSpan.Zero && lead < TimeSpan.FromMinutes(1)) clockOffset += lead;
        server.clockOffset = clockOffset;
        SetClock();
    }

    /// <summary>The game's clock as the server's. An answer that was late while the clock was moved may have put it back.</summary>
    public void SetClock() => ServerTime.UpdateTime(DateTime.UtcNow + clockOffset, 0);

    public void Play(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += FrameSeconds) Frame();
    }

    /// <summary>Plays on until something holds. A slow machine gets more time.</summary>
    public void Until(Func<bool> test, float seconds = Patience, [CallerArgumentExpression(nameof(test))] string what = "")
    {
        var (start, real) = (played, watch.Elapsed.TotalSeconds);
        while (!test())
        {
            if (played - start > seconds && watch.Elapsed.TotalSeconds - real > seconds) Fail($"It never came: {what}");
            Frame();
        }
    }

    public T Finish<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    public void Finish(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// <summary>What is on the screen now. The file's name is returned.</summary>
    public string TakePicture(string name)
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "pictures")).FullName, $"{name}.png");
        using var canvas = CanvasSurface.InMemory(Device.screen.width / 2, Device.screen.height / 2);
        var screen = Device.screen;
        Device.screen = (canvas.width, canvas.height);
        Stage.DrawFrame(canvas);
        Device.screen = screen;
        // The same journey may be played beside this one.
        var own = $"{file}.{Environment.ProcessId}";
        canvas.SavePng(own);
        File.Move(own, file, overwrite: true);
        return file;
    }

    public void Fail(string why)
    {
        var picture = TakePicture(journey);
        Assert.Fail($"{why}\nPicture: {picture}\nOn the screen: {string.Join(" | ", Eyes.Texts())}\n{string.Join('\n', log.TakeLast(12))}");
    }

    public void Dispose()
    {
        Abandon();
        NewProcess.Begin();
        Log.written -= Note;
        Scratch.Remove(folder);
    }

    void Frame()
    {
        var began = watch.Elapsed;
        // The server takes no time of the player's, however slow the machine is.
        SpinWait.SpinUntil(() => !line.isBusy, longestAnswer);
        if (!isGuided && !hasSaidNo && GameCore.instance is { isInitialized: true }) SayNo();
        Loop.Frame(FrameSeconds);
        played += FrameSeconds;
        rest += shortestFrame - (watch.Elapsed - began);
        if (rest < longestRest) return;
        Thread.Sleep(longestRest);
        rest = default;
    }

    void SayNo()
    {
        hasSaidNo = true;
        AppStartPopupManager.firstLoad = false;
        MetaTutorial.SetMetaTutorialFinished();
        _ = new TutorialStorage(
            [.. Enum.GetValues<TutorialType>().Select(static type => new UserHandTutorialDb { type = type, isFinished = true })]);
    }

    void Note(LogLevel level, string text)
    {
        if (level == LogLevel.Info) return;
        lock (log) log.Add($"{level}: {text}");
    }
}
