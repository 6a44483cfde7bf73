using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Awaited code that began on the main thread goes on there, once a frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly ConcurrentQueue<(SendOrPostCallback call, object? state)> queue = new();
    static int id = Environment.CurrentManagedThreadId;

    public static bool isCurrent => Environment.CurrentManagedThreadId == id;

    /// <summary>Makes the calling thread the main one.</summary>
    public static void Take()
    {
        id = Environment.CurrentManagedThreadId;
        if (Current is not MainThread) SetSynchronizationContext(new MainThread());
    }

    public static void Post(Action action) => queue.Enqueue((static state => ((Action)state!)(), action));

    /// <summary>await MainThread.Switch(): goes on at once when already there.</summary>
    public static SwitchAwaitable Switch() => default;

    public override void Post(SendOrPostCallback call, object? state) => queue.Enqueue((call, state));

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (isCurrent)
        {
            call(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        queue.Enqueue((_ =>
        {
            try { call(state); }
            finally { done.Set(); }
        }, null));
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    internal static void Check()
    {
        if (!isCurrent)
            throw new InvalidOperationException("Waits of the game run on its main thread only. Call MainThread.Switch() first");
    }

    /// <summary>What a call posts runs in the same go, so a chain of awaits doesn't cost a frame for each link.</summary>
    internal static void Pump()
    {
        for (var left = 10_000; left > 0 && queue.TryDequeue(out var post); left--)
        {
            try
            {
                post.call(post.state);
            }
            catch (Exception error)
            {
                Log.Exception(error, "posted to the main thread");
            }
        }
    }

    public readonly struct SwitchAwaitable : INotifyCompletion
    {
        public SwitchAwaitable GetAwaiter() => this;
        public bool IsCompleted => isCurrent;
        public void GetResult() { }
        public void OnCompleted(Action continuation) => MainThread.Post(continuation);
    }
}

public static class TaskExtensions
{
    /// <summary>For work whose failure must not stop what comes after it: it is logged and ends there.</summary>
    public static async Task Logged(this Task task, string? where = null)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException error) when (error is not TaskCanceledException)
        {
            // The work was given up: nobody wants its result any more.
        }
        catch (Exception error)
        {
            Log.Exception(error, where);
        }
    }

    /// <summary>For work that nobody awaits.</summary>
    public static void Forget(this Task task, string? where = null) => _ = task.Logged(where);
}
