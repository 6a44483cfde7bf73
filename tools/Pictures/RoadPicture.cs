/*
 * Opens a road for a player with a server in this process, measures opening and scrolling, and
 * saves a picture. Nothing runs by itself here: Finish, Play and Draw push the game loop on by
 * hand. Take sets up screen, main thread, server and gates before the login, and stores the wins
 * before any screen is opened. The picture is taken before Scroll moves the road.
 */
using System.Diagnostics;
using Backend;
using Engine;
using Game;
using GameCoreEngine;

/// <summary>
/// A road as somebody finds it who has won so many of its tracks, and how long it takes to open and to scroll.
/// dotnet run --project tools/Pictures -c Release -- road 2 --won 12
/// </summary>
static class RoadPicture
{
    /// <summary>
    /// Game time for each step of the loop, however long the step really takes.
    /// </summary>
    const float Frame = 1 / 60f;

    /// <summary>
    /// The road is "long", "event" or the number of a roadmap; other text fails in the parsing.
    /// </summary>
    public static int Take(string road, int won, bool chosen, int width, int height, string file)
    {
        Device.screen = (width, height);
        MainThread.Take();
        using var server = new BackendServer();
        ServerApi.backend = server;
        FrameSheet.OpenGates();
        using var canvas = CanvasSurface.InMemory(width, height);
        Finish(Prepare(won));
        var roads = Worldmap.instance.roadmaps;
        var shown = road == "long" ? LongRoad()
            : road == "event" ? roads.Find(static road => road.isEvent && road.GetTimeAvailability() == Roadmap.Availability.Available)!
            : Worldmap.instance.GetRoadmap(int.Parse(road))!;
        Win(shown, won);
        Finish(SceneLoader.Home(ScreenType.Camp));
        Play(1, canvas);
        if (!chosen) RuntimeStorage.SetValue(RoadmapScreen.IS_SUBSEQUENT_ROADMAP_LAUNCH, true);

        var watch = Stopwatch.StartNew();
        RoadmapScreen.Open(shown);
        // Holds only the call that opens the screen. The watch runs on, so the second figure
        // includes this and the first frame drawn.
        var built = watch.Elapsed.TotalMilliseconds;
        Draw(canvas);
        Console.WriteLine($"built in {built:N0} ms, seen after {watch.Elapsed.TotalMilliseconds:N0} ms, {shown.allTracks.Count} tracks");
        Play(1.5f, canvas);
        Shot.Save(canvas.Snapshot(), file);
        Scroll(canvas);
        return 0;
    }

    /// <summary>A road of 60 tracks, which none of the game has yet.</summary>
    static Roadmap LongRoad()
    {
        // The first of up to four ordinary roads takes in the tracks of the others. The
        // definitions themselves are changed, not copies.
        var parts = Worldmap.instance.roadmaps.Where(static road => !road.isEvent).Take(4).ToList();
        var (first, above) = (parts[0].roadmapDef, 0);
        foreach (var part in parts.Skip(1))
        {
            above += 3000;
            foreach (var track in part.roadmapDef.sprint_tracks)
            {
                // The second road is raised by 3000, the third by 6000, the fourth by 9000, so
                // they stand above each other.
                track.layout!.y += above;
                // A track without a condition now requires the last one in the list so far. This
                // must come before the Add, or the track would require itself.
                track.requiredTrackId ??= first.sprint_tracks[^1].id;
                if (first.sprint_tracks.Count < 60) first.sprint_tracks.Add(track);
            }
        }
        var made = new Roadmap(first);
        // The new road takes the old one's place in the world map, so that a search there finds
        // the same object that is shown.
        Worldmap.instance.roadmaps[Worldmap.instance.roadmaps.IndexOf(parts[0])] = made;
        return made;
    }

    static void Scroll(CanvasSurface canvas)
    {
        var view = Scenes.Find<RoadmapBuilder>()!.scrollRect;
        List<double> times = [];
        var watch = new Stopwatch();
        // Forth, back and forth again for three seconds each, about 540 frames in all. The speed
        // is set anew for each frame, so that it does not die down.
        foreach (var speed in new[] { 3000f, -3000f, 3000f })
            for (var time = 0f; time < 3; time += Frame)
            {
                view.velocity = new(0, speed);
                watch.Restart();
                Draw(canvas);
                times.Add(watch.Elapsed.TotalMilliseconds);
            }
        // Sorted, a place in the list is a rank: of 540 times, number 270 is the middle and number
        // 513 the limit for 95 of 100.
        times.Sort();
        Console.WriteLine(
            $"scrolling: {times[times.Count / 2]:N1} ms a frame, 95 of 100 under {times[times.Count * 95 / 100]:N1} ms, the longest "
                + $"{times[^1]:N0} ms");
    }

    static async Task Prepare(int won)
    {
        await QuickStart.LogIn();
        await QuickStart.PrepareFirstTrack();
        if (won > 0) Player.instance.level = 27;
    }

    /// <summary>Lets tracks count as won. Only this game believes it, not the server.</summary>
    static void Win(Roadmap road, int count)
    {
        foreach (var track in road.sprintTracks.Take(count))
        {
            Player.instance.SaveTrackPlayed(track, won: true, simulated: false, 100, 1);
            // An odd count leaves the track with that number unclaimed: with 3, track 3 still has
            // its reward waiting. An even count claims them all.
            if (track.trackNumber < count || count % 2 == 0) track.SetFirstRewardClaimed();
        }
    }

    static void Play(float seconds, CanvasSurface canvas)
    {
        for (var passed = 0f; passed < seconds; passed += Frame) Draw(canvas);
    }

    static void Draw(CanvasSurface canvas)
    {
        Loop.Frame(Frame);
        Stage.DrawFrame(canvas);
    }

    /// <summary>
    /// The tasks wait for game frames, so this thread must keep the loop going until they end;
    /// merely blocking would hang. The short sleep leaves real time for the server's work.
    /// </summary>
    static void Finish(Task task)
    {
        while (!task.IsCompleted)
        {
            Loop.Frame(Frame);
            Thread.Sleep(1);
        }
        // Throws the task's own error, if it failed.
        task.GetAwaiter().GetResult();
    }
}
