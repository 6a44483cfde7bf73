using System.Collections.Concurrent;
using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Backend;

/// <summary>
/// The game's server. As the message handler of the game's HTTP client it works in the game's own process; BackendPort lets it
/// listen for others. One worker answers the requests in the order of their arrival.
/// </summary>
public sealed class BackendServer : HttpMessageHandler
{
    readonly record struct Request(string body, string? token, string? id, TaskCompletionSource<byte[]> answer);

    static readonly TimeSpan whenIdle = TimeSpan.FromSeconds(1);

    readonly BlockingCollection<Request> requests = [];
    readonly Thread worker;
    readonly ServerOptions options;

    /// <summary>Where something went wrong that the player's answer doesn't tell in full. Never holds secrets.</summary>
    public event Action<string>? problem;

    public BackendServer(ServerOptions? options = null)
    {
        this.options = options ?? new();
        clockOffset = this.options.clockOffset;
        worker = new Thread(Work) { Name = "Backend", IsBackground = true };
        worker.Start();
    }

    /// <summary>Takes effect with the next request.</summary>
    public TimeSpan clockOffset { get; set; }

    /// <summary>The answer to one request, as text. With the same id it is done only once.</summary>
    public Task<byte[]> Answer(string body, string? token, string? id = null)
    {
        // A caller on the game's main thread gets its answers in order: they are only posted there. Anybody else would go on
        // working on the server's thread, so he goes on elsewhere.
        var answer = new TaskCompletionSource<byte[]>(
            SynchronizationContext.Current == null ? TaskCreationOptions.RunContinuationsAsynchronously : TaskCreationOptions.None);
        requests.Add(new(body, token, id, answer));
        return answer.Task;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        using var reader = new StreamReader(request.Content!.ReadAsStream(cancel), Encoding.UTF8);
        var id = request.Headers.TryGetValues(GraphQLClient.RequestId, out var ids) ? ids.First() : null;
        var answer = await Answer(reader.ReadToEnd(), request.Headers.Authorization?.Parameter, id).ConfigureAwait(false);
        return new(HttpStatusCode.OK)
        {
            RequestMessage = request,
            Content = new ByteArrayContent(answer) { Headers = { ContentType = new MediaTypeHeaderValue("application/json", "utf-8") } },
        };
    }

    void Work()
    {
        var handler = Start(out var failure);
        while (!requests.IsCompleted)
        {
            var isAsked = requests.TryTake(out var request, whenIdle);
            // Another game may have closed the file, or the disk have room again.
            if (isAsked) handler ??= Start(out failure);
            if (handler == null)
            {
                if (isAsked) request.answer.SetResult(RequestHandler.Refuse(null, failure, ErrorCode.INTERNAL_SERVER_ERROR));
                continue;
            }
            var now = handler.store.clock.At(DateTime.UtcNow + clockOffset);
            if (isAsked) request.answer.SetResult(handler.Answer(now, request.body, request.token, request.id));
            else handler.Prepare(now);
            if (!handler.isBroken) continue;
            handler.Dispose();
            handler = null;
        }
        handler?.Dispose();
    }

    RequestHandler? Start(out string failure)
    {
        failure = "";
        try
        {
            return new(options, text => problem?.Invoke(text));
        }
        catch (Exception error)
        {
            failure = error is IOException ? error.Message : Keys.save_cant_be_opened;
            problem?.Invoke(error.ToString());
            return null;
        }
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing && !requests.IsAddingCompleted)
        {
            requests.CompleteAdding();
            if (Thread.CurrentThread != worker) worker.Join();
        }
        base.Dispose(disposing);
    }
}
