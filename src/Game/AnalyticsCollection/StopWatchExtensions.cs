using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Game;

public static class StopWatchExtensions
{
    static readonly ConditionalWeakTable<Stopwatch, StrongBox<long>> marks = [];

    /// <summary>Milliseconds since this was last asked of the stopwatch, or since it was started.</summary>
    public static long DeltaMs(this Stopwatch stopwatch, bool log = false, string customMsg = "")
    {
        if (!stopwatch.IsRunning) Log.Warning("Stopwatch is not running!");
        var mark = marks.GetOrCreateValue(stopwatch);
        var passed = stopwatch.ElapsedMilliseconds - mark.Value;
        mark.Value += passed;
        if (log) Log.Info($"Time delta, {(customMsg == "" ? "" : $"{customMsg}, ")}(ms) {passed}");
        return passed;
    }
}
