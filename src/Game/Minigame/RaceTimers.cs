namespace Game;

/// <summary>What a rider does later. It counts the time of the race, so a pause holds it and the frame rate doesn't matter.</summary>
public sealed class RaceTimers
{
    readonly List<Timer> timers = [];

    public sealed class Timer(float seconds, Action call)
    {
        internal float left = seconds;
        internal readonly Action call = call;
        public bool isRunning { get; internal set; } = true;
        public void Stop() => isRunning = false;
    }

    public Timer Add(float seconds, Action call)
    {
        var timer = new Timer(seconds, call);
        timers.Add(timer);
        return timer;
    }

    public void Pass(float seconds)
    {
        for (var i = 0; i < timers.Count; i++)
        {
            var timer = timers[i];
            if (timer.isRunning && (timer.left -= seconds) > 0) continue;
            timers.RemoveAt(i--);
            if (!timer.isRunning) continue;
            timer.isRunning = false;
            timer.call();
        }
    }
}
