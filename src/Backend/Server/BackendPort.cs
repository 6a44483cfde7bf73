using System.Net;
using System.Text;

namespace Backend;

/// <summary>
/// Lets a backend answer over a port of this machine: for a game in another process, and to try what lost connections do.
/// </summary>
public sealed class BackendPort : IDisposable
{
    const int LongestRequest = 4 * 1024 * 1024;
    readonly HttpListener listener = new();
    readonly BackendServer server;

    public string address { get; }

    public BackendPort(BackendServer server, int port)
    {
        this.server = server;
        address = $"http://127.0.0.1:{port}/";
        listener.Prefixes.Add(address);
        listener.Prefixes.Add($"http://localhost:{port}/");
        listener.Start();
        _ = Listen();
    }

    async Task Listen()
    {
        while (listener.IsListening)
        {
            try
            {
                _ = Answer(await listener.GetContextAsync().ConfigureAwait(false));
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    async Task Answer(HttpListenerContext context)
    {
        var (request, reply) = (context.Request, context.Response);
        try
        {
            // Web pages in a browser can reach this port too, but can't send the game's header.
            if (request.HttpMethod != "POST" || request.Headers["x-game-app"] != BackendSettings.instance!.applicationKey
                || await Read(request.InputStream).ConfigureAwait(false) is not { } body)
            {
                reply.StatusCode = (int)HttpStatusCode.Forbidden;
                reply.Close();
                return;
            }
            var token = request.Headers["Authorization"] is { } given && given.StartsWith("Bearer ", StringComparison.Ordinal)
                ? given[7..]
                : null;
            var answer = await server.Answer(body, token, request.Headers[GraphQLClient.RequestId]).ConfigureAwait(false);
            reply.ContentType = "application/json; charset=utf-8";
            reply.Close(answer, willBlock: false);
        }
        catch (Exception error) when (error is HttpListenerException or IOException or ObjectDisposedException)
        {
            // The caller has gone.
        }
    }

    /// <summary>Null where it is too long. It may come in pieces, without saying its length.</summary>
    static async Task<string?> Read(Stream request)
    {
        using var read = new MemoryStream();
        var piece = new byte[64 * 1024];
        while (await request.ReadAsync(piece).ConfigureAwait(false) is > 0 and var length)
        {
            if (read.Length + length > LongestRequest) return null;
            read.Write(piece, 0, length);
        }
        return Encoding.UTF8.GetString(read.GetBuffer(), 0, (int)read.Length);
    }

    public void Dispose() => listener.Close();
}
