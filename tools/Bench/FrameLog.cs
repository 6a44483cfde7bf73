using System.Diagnostics;
using Engine;
using Raylib_cs;

/// <summary>Frames of the running game, from one picture to the next: what they take, and what the main thread allocates in them.</summary>
sealed class FrameLog
{
    readonly List<double> times = new(10_000);
    readonly List<long> bytes = new(10_000);
    long last, allocated;

    public static FrameLog Begin()
    {
        // As fast as it can, or all frames would last as long as the screen's.
        Raylib.SetTargetFPS(0);
        var log = new FrameLog();
        Window.drawInterface += log.Add;
        return log;
    }

    public void End(string name)
    {
        Window.drawInterface -= Add;
        var resident = Process.GetCurrentProcess().WorkingSet64 >> 20;
        times.Sort();
        bytes.Sort();
        Console.WriteLine(
            $"    {name,-20}{times.Average(),6:0.0} ms on average, {times[times.Count * 95 / 100],5:0.0} ms at the 95th percentile "
                + $"of {times.Count} frames, {times[^1]:0} ms the longest; "
                + $"{bytes[bytes.Count / 2]} B in the middle frame, {bytes.Average():0} B on average; {resident} MB resident");
    }

    void Add()
    {
        var (now, sum) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        if (last != 0)
        {
            times.Add(Stopwatch.GetElapsedTime(last, now).TotalMilliseconds);
            bytes.Add(sum - allocated);
        }
        (last, allocated) = (now, sum);
    }
}
