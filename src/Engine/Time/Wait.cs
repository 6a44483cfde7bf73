using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A wait, to be awaited or yielded by a routine. It is looked at once a frame, in the order in which the waits began,
/// and its caller goes on at once, before the next wait is looked at.
/// Awaited code goes on after its object is gone: it asks Exists() itself.
/// </summary>
public sealed class Wait
{
    /// <summary>A wait of two frames' length ends after two frames, however their lengths are rounded.</summary>
    const double Rounding = 0.0001;

    enum Kind { Frames, Seconds, Until, EndOfFrame, Steps }

    readonly Kind kind;
    readonly float amount;
    readonly Clock clock;
    readonly Func<bool>? test;

    Wait(Kind kind, float amount = 1, Clock clock = Clock.Game, Func<bool>? test = null) =>
        (this.kind, this.amount, this.clock, this.test) = (kind, amount, clock, test);

    public static Wait Frame { get; } = new(Kind.Frames);
    /// <summary>After layout and before drawing.</summary>
    public static Wait EndOfFrame { get; } = new(Kind.EndOfFrame);
    public static Wait Frames(int count) => new(Kind.Frames, count);
    public static Wait PhysicsSteps(int count) => new(Kind.Steps, count);
    public static Wait Seconds(float seconds, Clock clock = Clock.Game) => new(Kind.Seconds, seconds, clock);
    public static Wait Until(Func<bool> test) => new(Kind.Until, test: test);
    public static Wait While(Func<bool> test) => new(Kind.Until, test: () => !test());
    public static Wait For(Task task) => Until(() => task.IsCompleted);
    public static Wait For(Routine routine) => Until(() => !routine.running);

    public Awaiter GetAwaiter() => new(this);

    /// <summary>Calls something when the wait is over.</summary>
    public void Then(Action next) => Waits.Add(this, next, null);

    internal bool IsEndOfFrame => kind == Kind.EndOfFrame;

    internal double Due() => kind switch
    {
        Kind.Frames => Time.frameCount + (int)amount,
        Kind.Steps => Loop.stepCount + (int)amount,
        Kind.Seconds => Time.Now(clock) + amount - Rounding,
        _ => 0,
    };

    internal bool IsOver(double due) => kind switch
    {
        Kind.Frames => Time.frameCount >= due,
        Kind.Steps => Loop.stepCount >= due,
        Kind.Seconds => Time.Now(clock) >= due,
        Kind.Until => test!(),
        _ => true,
    };

    public readonly struct Awaiter(Wait wait) : INotifyCompletion
    {
        public bool IsCompleted => false;
        public void GetResult() { }
        public void OnCompleted(Action continuation) => Waits.Add(wait, continuation, null);
    }
}

static class Waits
{
    record struct Pending(Wait wait, double due, Action? resume, Routine? routine);

    static readonly List<Pending> frame = [], endOfFrame = [];

    public static void Add(Wait wait, Action resume, Routine? routine)
    {
        MainThread.Check();
        (wait.IsEndOfFrame ? endOfFrame : frame).Add(new(wait, wait.Due(), resume, routine));
    }

    public static void Poll() => Poll(frame);
    public static void PollEndOfFrame() => Poll(endOfFrame);

    public static void Clear()
    {
        frame.Clear();
        endOfFrame.Clear();
    }

    static void Poll(List<Pending> list)
    {
        var count = list.Count;
        for (var i = 0; i < count; i++)
        {
            var (wait, due, resume, routine) = list[i];
            try
            {
                if (routine is not { running: false } && !wait.IsOver(due)) continue;
                list[i] = default;
                resume!();
            }
            catch (Exception error)
            {
                list[i] = default;
                Log.Exception(error, routine?.ToString() ?? "a wait");
            }
        }
        list.RemoveAll(static p => p.resume == null);
    }
}
