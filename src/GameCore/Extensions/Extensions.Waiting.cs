namespace GameCoreEngine;

public static partial class Extensions
{
    /// <summary>
    /// The condition is tested on a worker thread, so it may only read something simple. One that fails ends the wait.
    /// </summary>
    /// <param name="timeout">In milliseconds; -1 waits without end.</param>
    public static async Task WaitUntil(Func<bool> condition, int timeout = -1)
    {
        if (!await TryWaitUntil(condition, timeout)) throw new TimeoutException();
    }

    public static Task WaitWhile(Func<bool> condition, int timeout = -1) => WaitUntil(() => !condition(), timeout);

    /// <summary>False when the time was up first.</summary>
    public static Task<bool> TryWaitUntil(Func<bool> condition, int timeout = -1) => Task.Run(async () =>
    {
        var end = timeout < 0 ? long.MaxValue : Environment.TickCount64 + timeout;
        while (!Holds(condition))
        {
            if (Environment.TickCount64 >= end) return false;
            await Task.Delay(1);
        }
        return true;
    });

    static bool Holds(Func<bool> condition)
    {
        try
        {
            return condition();
        }
        catch
        {
            return true;
        }
    }
}
