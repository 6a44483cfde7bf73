using System.Diagnostics;

/// <summary>Prints how long something takes and what it allocates.</summary>
static class Measure
{
    public static void Once(string name, Action work)
    {
        var clock = Stopwatch.StartNew();
        work();
        Console.WriteLine($"  {name,-58}{clock.Elapsed.TotalMilliseconds,9:0.00} ms");
    }

    /// <summary>The median of many rounds, once the runtime has compiled the code at its best.</summary>
    public static void Each(string name, Action work, int rounds = 400)
    {
        for (var clock = Stopwatch.StartNew(); clock.ElapsedMilliseconds < 300;) work();
        var times = new double[rounds];
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        allocated = (GC.GetAllocatedBytesForCurrentThread() - allocated) / rounds;
        Array.Sort(times);
        Console.WriteLine($"  {name,-58}{times[rounds / 2],9:0.0} µs{allocated,8} B");
    }
}
