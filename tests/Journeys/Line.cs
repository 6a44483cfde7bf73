using System.Net;

namespace Journeys;

/// <summary>Between the game and its server, where things get lost and late.</summary>
public sealed class Line(HttpMessageHandler server) : DelegatingHandler(server)
{
    int count;

    /// <summary>The server is working on an answer.</summary>
    public bool isBusy => Volatile.Read(ref count) > 0;
    /// <summary>Nothing arrives.</summary>
    public bool isCut { get; set; }
    /// <summary>Seconds of play until an answer arrives.</summary>
    public float delay { get; set; }
    /// <summary>What the game asked for, in its order.</summary>
    public List<string> requests { get; } = [];

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var text = await request.Content!.ReadAsStringAsync(cancel);
        lock (requests) requests.Add(text);
        if (isCut) return new(HttpStatusCode.BadGateway);
        Interlocked.Increment(ref count);
        try
        {
            return await base.SendAsync(request, cancel);
        }
        finally
        {
            Interlocked.Decrement(ref count);
            if (delay > 0) await Late();
        }
    }

    async Task Late()
    {
        await MainThread.Switch();
        await Wait.Seconds(delay, Clock.Real);
    }
}
