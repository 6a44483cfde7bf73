using System.Net;

namespace Journeys;

/// <summary>Between the game and its server, where things get lost and late.</summary>
public sealed class Line(HttpMessageHandler server) : DelegatingHandler(server)
{
    const string refusal = """{"data":null,"errors":[{"message":"No","extensions":{"code":"UNDEFINED"}}]}""";
    int count;

    /// <summary>The server is working on an answer.</summary>
    public bool isBusy => Volatile.Read(ref count) > 0;
    /// <summary>Nothing arrives.</summary>
    public bool isCut { get; set; }
    /// <summary>Seconds of play until an answer arrives.</summary>
    public float delay { get; set; }
    /// <summary>Changes an answer on its way: it gets the request and the answer.</summary>
    public Func<string, string, string>? edit { get; set; }
    /// <summary>Whether a request is lost on its way.</summary>
    public Func<string, bool>? loses { get; set; }
    /// <summary>Whether the server does what it was asked for, but nobody hears of it.</summary>
    public Func<string, bool>? losesAnswer { get; set; }
    /// <summary>Whether the server does nothing of it and says no.</summary>
    public Func<string, bool>? refuses { get; set; }
    /// <summary>The next request with this text never arrives, or its answer doesn't.</summary>
    public string? loseRequest, loseAnswer;
    /// <summary>What the game asked for, in its order.</summary>
    public List<string> requests { get; } = [];

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var text = await request.Content!.ReadAsStringAsync(cancel);
        lock (requests) requests.Add(text);
        if (isCut || loses?.Invoke(text) == true || IsNext(ref loseRequest, text)) return new(HttpStatusCode.BadGateway);
        if (refuses?.Invoke(text) == true) return new(HttpStatusCode.OK) { Content = new StringContent(refusal, null, "application/json") };
        try
        {
            // Through another thread it would come some frames later, or even when the next journey has begun.
            var answer = await Ask(request, cancel).ConfigureAwait(false);
            if (losesAnswer?.Invoke(text) == true || IsNext(ref loseAnswer, text)) return new(HttpStatusCode.BadGateway);
            if (edit != null) answer.Content = new StringContent(
                edit(text, await answer.Content.ReadAsStringAsync(cancel).ConfigureAwait(false)), null, "application/json");
            return answer;
        }
        finally
        {
            if (delay > 0) await Late();
        }
    }

    Task<HttpResponseMessage> Ask(HttpRequestMessage request, CancellationToken cancel)
    {
        var answer = new TaskCompletionSource<HttpResponseMessage>();
        Interlocked.Increment(ref count);
        _ = Forward();
        return answer.Task;

        // On the server's thread: it is done when the answer lies ready for the next frame, not when somebody has taken it.
        async Task Forward()
        {
            try
            {
                answer.SetResult(await base.SendAsync(request, cancel).ConfigureAwait(false));
            }
            catch (Exception error)
            {
                answer.SetException(error);
            }
            finally
            {
                Interlocked.Decrement(ref count);
            }
        }
    }

    static bool IsNext(ref string? lost, string text)
    {
        if (lost == null || !text.Contains(lost)) return false;
        lost = null;
        return true;
    }

    async Task Late()
    {
        await MainThread.Switch();
        await Wait.Seconds(delay, Clock.Real);
    }
}
