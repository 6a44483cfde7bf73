/*
 * Posts query texts as JSON to one endpoint and turns the replies into records or raw data. Both
 * Execute methods go through Exchange, which counts the request as pending, then Measure, which
 * times it if asked, then ExecuteInternalAsync, which repeats Attempt until one succeeds or the
 * retries run out. Process reads the reply only after that, so an answer that can't be read raises
 * processingDataFailed and isn't sent again. The pending count is shared by all clients, while
 * performance records belong to one.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json.Nodes;

namespace Modules.GraphQL;

/// <summary>
/// Sends requests to one endpoint. Its default headers go with every request. Awaits resume where the caller began,
/// and so do the events.
/// </summary>
public partial class GraphQLClient : HttpClient
{
    public delegate void RequestSucceededDelegate(object sender, Request request, Response response);
    public delegate void RequestFailedDelegate(object sender, Request request, Exception ex);
    public delegate void RequestRetriedDelegate(object sender, Request request, int attempt, Exception ex);

    public const string RequestId = "Idempotency-Key";
    /// <summary>
    /// Changed only through Interlocked, since clients on different threads share it.
    /// ExecuteInternalSync doesn't touch it.
    /// </summary>
    static int pending;

    /// <summary>
    /// Whether an answer is awaited anywhere. It changes where the caller began, right before he goes on: when he asks for more, there
    /// is no moment in between.
    /// </summary>
    public static bool anyPending => Volatile.Read(ref pending) > 0;

    /// <summary>Read afresh for every attempt.</summary>
    public string url { get; set; }
    /// <summary>Attempts after a failed one.</summary>
    public int requestAutoRetries { get; set; }
    /// <summary>
    /// Milliseconds between a failed attempt and the next, the same after each failure.
    /// </summary>
    public int retryDelay { get; set; } = 2000;
    /// <summary>Logs every exchange, not only the failed ones.</summary>
    public bool verbose { get; set; }
    public bool diagnosePerformance { get; set; }
    /// <summary>
    /// Also its own lock: adding and searching both take it, so other code that walks the list
    /// while requests run must lock it too.
    /// </summary>
    public List<PerformanceRecord> performanceRecords { get; } = [];

    /// <summary>
    /// Raised on a success status, before Process reads the reply. The same request can therefore
    /// still raise processingDataFailed afterwards.
    /// </summary>
    public event RequestSucceededDelegate? requestSucceeded;
    /// <summary>The last attempt failed.</summary>
    public event RequestFailedDelegate? requestFailed;
    /// <summary>
    /// The attempt number counts from 0 and is that of the attempt which just failed. Raised before
    /// the wait.
    /// </summary>
    public event RequestRetriedDelegate? requestRetried;
    /// <summary>The server answered, but with errors, without data, or with what can't be read.</summary>
    public event RequestFailedDelegate? processingDataFailed;

    public GraphQLClient(string url, bool verbose = false)
    {
        this.url = url;
        this.verbose = verbose;
        ServiceLog.Info($"Creating new GraphQL client for URL {url}");
    }

    public GraphQLClient(string url, HttpMessageHandler handler, bool verbose = false) : this(url, handler, true, verbose) { }

    public GraphQLClient(string url, HttpMessageHandler handler, bool disposeHandler, bool verbose = false) : base(handler, disposeHandler)
    {
        this.url = url;
        this.verbose = verbose;
    }

    /// <summary>
    /// The request gets the address of this moment, but sending uses the client's own url.
    /// </summary>
    public Request CreateRequest(QuerySection query, RequestType type, JsonObject? variables = null) => new(query, type, url, variables);
    public Request CreateRequest(string query, RequestType type, JsonObject? variables = null) => new(query, type, url, variables);

    /// <summary>One root field as a record; null when the reply lacks it or it doesn't fit.</summary>
    public async Task<T?> Execute<T>(Request request, string field)
    {
        // The request no longer counts as pending once this returns, so reading the reply isn't
        // covered by anyPending.
        var (response, record) = await Exchange(request);
        var watch = Stopwatch.StartNew();
        var result = Process(request, () => response.Process<T>(field));
        // Reached only if reading succeeded; otherwise parsingTime stays 0.
        if (record != null) record.parsingTime = watch.ElapsedMilliseconds;
        return result;
    }

    /// <summary>For a request with several root fields.</summary>
    public async Task<RawDataResponse> Execute(Request request)
    {
        var (response, _) = await Exchange(request);
        return Process(request, response.Process);
    }

    /// <summary>
    /// Gives the first record if a request was sent more than once, and null if diagnosePerformance
    /// was off when it was sent.
    /// </summary>
    public PerformanceRecord? FindPerformanceRecord(Request request)
    {
        lock (performanceRecords) return performanceRecords.Find(record => record.request == request);
    }

    async Task<(Response, PerformanceRecord?)> Exchange(Request request)
    {
        Interlocked.Increment(ref pending);
        try
        {
            return await Measure(request);
        }
        finally
        {
            // In a finally, so that a failed exchange is subtracted too; otherwise anyPending
            // would stay true for good. The count covers all attempts and the waits between them.
            Interlocked.Decrement(ref pending);
        }
    }

    async Task<(Response, PerformanceRecord?)> Measure(Request request)
    {
        if (!diagnosePerformance) return (await ExecuteInternalAsync(request), null);
        var record = new PerformanceRecord(request);
        // Added before sending, so a request that fails keeps a record with a responseTime of 0.
        lock (performanceRecords) performanceRecords.Add(record);
        var watch = new Stopwatch();
        var response = await ExecuteInternalAsync(request, watch);
        // Attempt restarts the watch each time, so this is the time of the last attempt alone,
        // without earlier failures or waits.
        record.responseTime = watch.ElapsedMilliseconds;
        return (response, record);
    }

    /// <summary>
    /// Runs the reader handed in by the awaited and the blocking methods alike, so both announce an
    /// unreadable reply the same way before the exception goes on.
    /// </summary>
    T Process<T>(Request request, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error)
        {
            processingDataFailed?.Invoke(this, request, error);
            throw;
        }
    }

    async Task<Response> ExecuteInternalAsync(Request request, Stopwatch? watch = null)
    {
        // Outside the try: a null request throws here at once, with no event and no retry.
        var body = Body(request);
        // One content for all attempts: a message that is disposed would take it along.
        var content = new StringContent(body, Encoding.UTF8, "application/json");
        // With requestAutoRetries at 2, attempts 0 and 1 end in requestRetried and a wait, and a
        // failure of attempt 2 in requestFailed and the exception.
        for (var attempt = 0; attempt <= requestAutoRetries; attempt++)
        {
            try
            {
                // A new message each time, because HttpClient refuses to send the same one twice.
                // The id stays the same, so that the server can recognise a repeat.
                var message = new HttpRequestMessage(HttpMethod.Post, url) { Content = content };
                if (request.id != null) message.Headers.Add(RequestId, request.id);
                var response = await Attempt(message, body, watch);
                requestSucceeded?.Invoke(this, request, response);
                return response;
            }
            catch (Exception error) when (attempt < requestAutoRetries)
            {
                requestRetried?.Invoke(this, request, attempt, error);
            }
            catch (Exception error)
            {
                requestFailed?.Invoke(this, request, error);
                throw;
            }
            await Task.Delay(retryDelay);
        }
        // Reached only when the loop ends without a result, as with a negative requestAutoRetries,
        // where nothing is sent.
        throw new HttpRequestException($"Request to {url} failed: request failed but did not throw");
    }

    async Task<Response> Attempt(HttpRequestMessage message, string body, Stopwatch? watch)
    {
        if (verbose)
        {
            ServiceLog.Info($"Request: {message.Method} {message.RequestUri}");
            ServiceLog.Info($"Request content: {body}");
        }
        watch?.Restart();
        using var reply = await SendAsync(message);
        watch?.Stop();
        // Read before the status is checked, because the log and the exception for a failure both
        // need the text.
        var text = await reply.Content.ReadAsStringAsync();
        LogReply(message, reply, text);
        if (!reply.IsSuccessStatusCode) throw HandleFailResponse(message, reply, text);
        return new Response(text);
    }

    void LogReply(HttpRequestMessage message, HttpResponseMessage reply, string text)
    {
        if (!verbose && reply.IsSuccessStatusCode) return;
        // Attempt logs the request beforehand only when verbose, so a quiet client names it here,
        // once it has failed.
        if (!verbose) ServiceLog.Info($"Request: {message.Method} {message.RequestUri}");
        ServiceLog.Info($"Response: {(int)reply.StatusCode} {reply.ReasonPhrase}");
        ServiceLog.Info($"Response content: {text}");
    }

    /// <summary>
    /// The status is given both as StatusCode and under "statusCode" in Data. A 503 reads "status
    /// code 503 ServiceUnavailable" in the message.
    /// </summary>
    static HttpRequestException HandleFailResponse(HttpRequestMessage message, HttpResponseMessage reply, string text)
    {
        var status = $"GraphQL request to {message.RequestUri} failed: status code {(int)reply.StatusCode} {reply.StatusCode}";
        return new HttpRequestException($"{status}\nResponse: {Secrets.Mask(text)}", null, reply.StatusCode)
        {
            Data = { ["statusCode"] = reply.StatusCode }
        };
    }

    /// <summary>
    /// Only the query text goes into the body; the request's variables stay behind.
    /// </summary>
    static string Body(Request request) =>
        Request.Body((request ?? throw new ArgumentNullException(nameof(request), "GraphQL request is null")).query);
}
