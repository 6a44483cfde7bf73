/// <summary>The camp and a whole race in the game as it is delivered, bars and server included, in its window. Needs a display.</summary>
static class PlayBench
{
    public static void Run() => StartBench.Start(1, ("TARNWHEEL_BENCH", "play"));
}
