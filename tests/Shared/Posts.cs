using System.Collections.Concurrent;

/// <summary>What other threads have to tell waits until the test takes it, as on the game's main thread.</summary>
sealed class Posts : SynchronizationContext, IDisposable
{
    readonly SynchronizationContext? before = Current;
    readonly BlockingCollection<Action> queue = [];

    public Posts() => SetSynchronizationContext(this);

    public override void Post(SendOrPostCallback callback, object? state) => queue.Add(() => callback(state));

    public void TakeUntil(Func<bool> isDone)
    {
        while (!isDone()) queue.Take(TestContext.Current.CancellationToken)();
    }

    public void Dispose() => SetSynchronizationContext(before);
}
