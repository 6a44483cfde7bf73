/*
 * Sends GET and POST requests to JSON services and returns the reply as text or as a deserialized
 * value. The public methods all end in SendJsonRequestAsync, which builds the body once and
 * repeats Attempt until one succeeds or the retries run out. The generic ones pass through Typed,
 * which deserializes after that loop, so a reply that can't be read isn't requested again.
 * Failures are announced by event and then thrown.
 */
using System.Globalization;
using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Modules.GraphQL;

/// <summary>A client for plain JSON services, with the habits of GraphQLClient.</summary>
public partial class JsonHttpClient : HttpClient
{
    public delegate void RequestFailedDelegate(object? payload, string uri, HttpMethod method, Exception exception);
    public delegate void RequestRetriedDelegate(object? payload, string uri, HttpMethod method, int attempt, Exception exception);

    /// <summary>
    /// The serializer skips public fields by default; this makes it write and read them.
    /// </summary>
    static readonly JsonSerializerOptions json = new() { IncludeFields = true };

    public int requestAutoRetries { get; set; }
    public int retryDelay { get; set; } = 2000;
    public bool verbose { get; set; }

    /// <summary>
    /// Raised once for a call that fails: on a refused method, on the last failed attempt, or on a
    /// reply that Typed can't read.
    /// </summary>
    public event RequestFailedDelegate? requestFailed;
    public event RequestRetriedDelegate? requestRetried;

    public JsonHttpClient(bool verbose = false) => this.verbose = verbose;
    public JsonHttpClient(HttpMessageHandler handler, bool verbose = false) : this(handler, true, verbose) { }
    public JsonHttpClient(HttpMessageHandler handler, bool disposeHandler, bool verbose = false) : base(handler, disposeHandler) =>
        this.verbose = verbose;

    public Task<string> GetJsonAsync(string uri, Dictionary<string, object?>? parameters = null) =>
        SendJsonRequestAsync(HttpMethod.Get, WithParameters(uri, parameters), null);

    public Task<T?> GetJsonAsync<T>(string uri, Dictionary<string, object?>? parameters = null) =>
        Typed<T>(HttpMethod.Get, WithParameters(uri, parameters), null);

    public Task<string> PostJsonAsync(string uri, object? payload = null) => SendJsonRequestAsync(HttpMethod.Post, uri, payload);
    public Task<T?> PostJsonAsync<T>(string uri, object? payload = null) => Typed<T>(HttpMethod.Post, uri, payload);

    /// <summary>
    /// Names and values are encoded and numbers ignore the culture: a = 1.5 and b = "x y" give
    /// "a=1.5&amp;b=x+y". A null value is logged and sent as "b=".
    /// </summary>
    public static string CreateQueryParameters(Dictionary<string, object?> parameters) => string.Join('&', parameters.Select(parameter =>
    {
        if (parameter.Value == null) ServiceLog.Warning($"Parameter for GET query is null: {parameter.Key}");
        var value = Convert.ToString(parameter.Value, CultureInfo.InvariantCulture);
        return $"{WebUtility.UrlEncode(parameter.Key)}={WebUtility.UrlEncode(value)}";
    }));

    /// <summary>Adds to the query that is there, and always before the fragment.</summary>
    public static string InsertQueryParameters(string uri, string parameters)
    {
        // The match tells the cases apart. With p to insert, "a" becomes "a?p", "a#f" becomes
        // "a?p#f" and "a?x=1" becomes "a?x=1&p".
        var match = queryOrFragment.Match(uri);
        if (!match.Success) return $"{uri}?{parameters}";
        if (match.Value == "#") return $"{uri[..match.Index]}?{parameters}{uri[match.Index..]}";
        if (match.Value == "?") return $"{uri}&{parameters}";
        // Here the match runs from the question mark to the "#", and last is the index of that
        // "#". In "a?x=1#f" the match "?x=1#" starts at 1 and is 5 long, so last is 5 and the
        // result is "a?x=1&p#f".
        var last = match.Index + match.Length - 1;
        return $"{uri[..last]}&{parameters}{uri[last..]}";
    }

    /// <summary>
    /// Order matters: the alternatives that reach from "?" to "#" come first, so a lone "?" is
    /// matched only if no "#" follows. Otherwise the parameters would land behind the fragment.
    /// </summary>
    [GeneratedRegex(@"\?\#|\?.+\#|[^\?\S]*\#|[^\#\S]*\?")]
    private static partial Regex queryOrFragment { get; }

    /// <summary>
    /// Null leaves the address as it is; an empty dictionary still goes through the insertion.
    /// </summary>
    static string WithParameters(string uri, Dictionary<string, object?>? parameters) =>
        parameters == null ? uri : InsertQueryParameters(uri, CreateQueryParameters(parameters));

    async Task<T?> Typed<T>(HttpMethod method, string uri, object? payload)
    {
        var text = await SendJsonRequestAsync(method, uri, payload);
        try
        {
            // The JSON text "null" gives a null result for a class, not an exception.
            return JsonSerializer.Deserialize<T>(text, json);
        }
        catch (Exception error)
        {
            requestFailed?.Invoke(payload, uri, method, error);
            throw;
        }
    }

    internal async Task<string> SendJsonRequestAsync(HttpMethod method, string uri, object? payload)
    {
        // Refused before anything is sent, and without retries, since repeating couldn't help.
        if (method != HttpMethod.Get && method != HttpMethod.Post)
        {
            var refusal = new HttpRequestException($"Method {method} not supported by {nameof(JsonHttpClient)}");
            requestFailed?.Invoke(payload, uri, method, refusal);
            throw refusal;
        }
        // A GET ignores its payload, and a POST without one has no content. An empty string as
        // payload still has a body, since it serializes to two quotes.
        var body = method == HttpMethod.Post && payload != null ? JsonSerializer.Serialize(payload, json) : "";
        var content = body == "" ? null : new StringContent(body, Encoding.UTF8, "application/json");
        for (var attempt = 0; attempt <= requestAutoRetries; attempt++)
        {
            try
            {
                // The await is needed: returning the task itself would let its exception pass by
                // the catch blocks, with no retry and no event.
                return await Attempt(new HttpRequestMessage(method, uri) { Content = content }, body);
            }
            catch (Exception error) when (attempt < requestAutoRetries)
            {
                requestRetried?.Invoke(payload, uri, method, attempt, error);
            }
            catch (Exception error)
            {
                requestFailed?.Invoke(payload, uri, method, error);
                throw;
            }
            await Task.Delay(retryDelay);
        }
        // Reached only when the loop ends without a result, as with a negative requestAutoRetries.
        throw new HttpRequestException($"Request to {uri} failed: request failed but did not throw");
    }

    async Task<string> Attempt(HttpRequestMessage message, string body)
    {
        if (verbose) LogRequest(message, body);
        using var reply = await SendAsync(message);
        var logged = verbose || !reply.IsSuccessStatusCode;
        // A quiet client logs the request only now, when the status shows that it failed.
        if (logged && !verbose) LogRequest(message, body);
        if (logged) ServiceLog.Info($"Response: {(int)reply.StatusCode} {reply.ReasonPhrase}");
        var text = await reply.Content.ReadAsStringAsync();
        if (logged) ServiceLog.Info($"Response content: {text}");
        if (reply.IsSuccessStatusCode) return text;
        // Takes the address from the reply, which may differ from the one asked for after a
        // redirect. The reply's text goes only to the log, not into the message.
        throw new HttpRequestException(
            $"{message.Method} request to {reply.RequestMessage?.RequestUri} failed: status code {(int)reply.StatusCode} "
                + $"{reply.StatusCode}",
            null, reply.StatusCode);
    }

    static void LogRequest(HttpRequestMessage message, string body)
    {
        ServiceLog.Info($"Request: {message.Method} {message.RequestUri}");
        ServiceLog.Info($"Request content: {body}");
    }
}
