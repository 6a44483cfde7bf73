/*
 * Posts one query text, with a bearer token if there is one, and returns the reply's text
 * unparsed. PostAsync follows redirects itself so that it can repeat the POST and decide about the
 * token at each step, while PostSync blocks and leaves redirects to its client. GraphApi is
 * separate: its first instance creates the GraphQLClient that all later ones use.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Modules.GraphQL;

/// <summary>Posts a single query text, without a client of its own to keep.</summary>
public static class HttpHandler
{
    const int mostRedirects = 10;

    /// <summary>
    /// Automatic redirects are off because the handler would turn a POST into a GET on 301 or 302
    /// and lose the query.
    /// </summary>
    static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false });
    static readonly HttpClient following = new();

    public static async Task<string> PostAsync(string url, string details, string? authToken)
    {
        var address = new Uri(url);
        for (var redirects = 0; ; redirects++)
        {
            using var reply = await client.SendAsync(Message(address, details, authToken));
            var text = await reply.Content.ReadAsStringAsync();
            // Only 200 counts as success; any other status, 204 included, throws unless it is a
            // 301 or 302 with a Location.
            if (reply.StatusCode == HttpStatusCode.OK) return text;
            var moved = reply.StatusCode is HttpStatusCode.MovedPermanently or HttpStatusCode.Found;
            // The check comes after sending, so at most eleven requests go out: the first and ten
            // redirects.
            if (!moved || reply.Headers.Location == null || redirects == mostRedirects)
                throw new WebException($"Request did not succeed: {reply.StatusCode} {reply.ReasonPhrase}\nResponse: {text}");
            // A relative Location is resolved against the current address, so "/v2" stays on the
            // same server.
            var next = new Uri(address, reply.Headers.Location);
            // The token is for this server alone.
            if (Uri.Compare(address, next, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) != 0)
                authToken = null;
            // Must follow the comparison, which needs the old address. A dropped token stays
            // dropped, even if a later redirect leads back.
            address = next;
        }
    }

    /// <summary>
    /// Accepts any 2xx status and throws HttpRequestException otherwise, where PostAsync throws
    /// WebException.
    /// </summary>
    public static string PostSync(string url, string details, string? authToken)
    {
        using var reply = following.Send(Message(new Uri(url), details, authToken));
        reply.EnsureSuccessStatusCode();
        using var reader = new StreamReader(reply.Content.ReadAsStream());
        return reader.ReadToEnd();
    }

    static HttpRequestMessage Message(Uri address, string details, string? authToken)
    {
        var body = Request.Body(details);
        var content = new StringContent(body, Encoding.UTF8, new MediaTypeHeaderValue("application/json"));
        var message = new HttpRequestMessage(HttpMethod.Post, address) { Content = content };
        if (!string.IsNullOrEmpty(authToken)) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", authToken);
        return message;
    }
}

/// <summary>Base of classes that share one client.</summary>
public abstract class GraphApi
{
    static GraphQLClient? sharedClient;

    /// <summary>
    /// Runs before the constructor of a derived class, so client is set there. Without settings it
    /// throws, and no instance comes about.
    /// </summary>
    protected GraphApi() => sharedClient ??= new GraphQLClient(BackendSettings.instance?.releaseBuildUrl
        ?? throw new InvalidOperationException("There are no backend settings"));

    public GraphQLClient client => sharedClient!;
}
