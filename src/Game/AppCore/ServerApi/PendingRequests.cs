namespace Game;

/// <summary>Counts what the server hasn't answered yet: a window that closes waits for it.</summary>
public sealed class PendingRequests(HttpMessageHandler server) : DelegatingHandler(server)
{
    int count;

    public bool any => Volatile.Read(ref count) > 0;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        Interlocked.Increment(ref count);
        try
        {
            return await base.SendAsync(request, cancel);
        }
        finally
        {
            Interlocked.Decrement(ref count);
        }
    }
}
