/// <summary>The camp and a whole race in the game as it is delivered, bars and server included, in its window. Needs a display.</summary>
static class PlayBench
{
    public static void Run() => StartBench.Start(1, ("TARNWHEEL_BENCH", "play"));

    /// <summary>Some screens, from the press to the whole picture: the first time, and again.</summary>
    public static void Open() => StartBench.Start(1, ("TARNWHEEL_BENCH", "open"));
}
