using System.Diagnostics;

namespace Engine;

/// <summary>
/// One frame after the other. The window calls <see cref="Frame"/> with the time that passed; tests and tools call it
/// themselves, with any time they like.
/// </summary>
public static class Loop
{
    const float LongestFrame = 0.25f;
    const int QuietFrames = 4;
    static readonly TimeSpan longestGoodbye = TimeSpan.FromSeconds(5);
    static float stepDebt;

    /// <summary>Parts of the engine that have their own place in the frame.</summary>
    public static event Action? input, physics, layout, draw;
    public static int stepCount { get; private set; }
    public static bool quitting { get; private set; }

    public static void Frame(float seconds)
    {
        MainThread.Take();
        Time.Advance(Math.Min(seconds, LongestFrame));
        Call(input);
        Lifecycle.StartPending();
        StepPhysics();
        Lifecycle.StartPending();
        MainThread.Pump();
        Lifecycle.CallFrame();
        Waits.Poll();
        Lifecycle.CallAnimate();
        Lifecycle.CallLate();
        Call(layout);
        Waits.PollEndOfFrame();
        Call(draw);
        Lifecycle.RemoveLeaving();
        Scenes.Replace();
    }

    /// <summary>Exactly one physics step now, whatever the clock says.</summary>
    public static void StepOnce()
    {
        stepCount++;
        Lifecycle.CallPhysics();
        Call(physics);
    }

    public static void Pause(bool paused) => Tell(c => c.OnAppPaused(paused));

    /// <summary>
    /// The game hears of the pause and of the end, and what it then sends gets a few seconds. An answer may bring the next request
    /// with it, so it is over only after some quiet frames.
    /// </summary>
    public static void SayGoodbye(Func<bool> isBusy, bool isPaused = false)
    {
        var watch = Stopwatch.StartNew();
        if (!isPaused) Pause(true);
        Settle();
        Quit();
        Settle();

        void Settle()
        {
            for (var quiet = 0; quiet < QuietFrames && watch.Elapsed < longestGoodbye; quiet = isBusy() ? 0 : quiet + 1)
            {
                Frame(0.01f);
                Thread.Sleep(1);
            }
        }
    }

    public static void Quit()
    {
        if (quitting) return;
        quitting = true;
        Tell(static c => c.OnAppQuit());
    }

    static void StepPhysics()
    {
        var step = Time.fixedDeltaTime;
        if (step <= 0 || Time.deltaTime <= 0) return;
        stepDebt += Time.deltaTime;
        while (stepDebt >= step)
        {
            stepDebt -= step;
            StepOnce();
        }
        Time.betweenSteps = stepDebt / step;
    }

    static void Tell(Action<Component> call)
    {
        foreach (var scene in new[] { Scenes.active, Scenes.persistent })
            foreach (var component in scene.FindAll<Component>())
                Lifecycle.Guard(component, call);
    }

    static void Call(Action? phase)
    {
        try
        {
            phase?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error, "the frame loop");
        }
    }
}
