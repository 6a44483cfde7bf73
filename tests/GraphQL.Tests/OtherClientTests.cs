/*
 * Checks the HTTP helpers and the subscription socket against real listeners on the local machine.
 * The nested Server picks a free port, takes calls one at a time and passes each to the function
 * last given to Serve. In the subscription test that function hands the accepted socket to the
 * test through a TaskCompletionSource, after which the test plays the server's part.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Modules.GraphQL;

namespace GraphQL.Tests;

public class OtherClientTests
{
    static CancellationToken cancel => TestContext.Current.CancellationToken;

    /// <summary>
    /// The new parameter goes before the fragment. It is joined with &amp; as soon as there is a
    /// question mark, even when nothing follows that mark.
    /// </summary>
    [Theory]
    [InlineData("/p", "/p?k=v"), InlineData("/p#top", "/p?k=v#top"), InlineData("/p?a=1", "/p?a=1&k=v")]
    [InlineData("/p?a=1#top", "/p?a=1&k=v#top"), InlineData("/p?#top", "/p?&k=v#top")]
    public void ParametersJoinTheQueryThatIsThere(string uri, string expected) =>
        Assert.Equal(expected, JsonHttpClient.InsertQueryParameters(uri, "k=v"));

    [Fact]
    public async Task TheTokenStaysWithItsServer()
    {
        using var first = new Server();
        using var second = new Server();
        var seen = new List<string>();
        first.Serve(call =>
        {
            seen.Add($"1 {call.Request.Headers["Authorization"]}");
            // The current call is already in the list, so the first is sent on within this server
            // and the second to the other one.
            call.Response.Redirect(seen.Count == 1 ? "/again" : second.url);
        });
        second.Serve(call =>
        {
            seen.Add($"2 {call.Request.Headers["Authorization"]}");
            // Sending the body back shows that it survived both redirects.
            call.Response.OutputStream.Write(Encoding.UTF8.GetBytes(new StreamReader(call.Request.InputStream).ReadToEnd()));
        });
        Assert.Equal("""{"query":"{ a }"}""", await HttpHandler.PostAsync(first.url, "{ a }", "token"));
        // The token follows the redirect within its own server but is dropped when the port, and
        // so the server, changes.
        Assert.Equal(["1 Bearer token", "1 Bearer token", "2 "], seen);

        // This server redirects without end, so the handler must give up with an exception at some
        // point.
        first.Serve(call => call.Response.Redirect("/again"));
        await Assert.ThrowsAsync<WebException>(() => HttpHandler.PostAsync(first.url, "{ a }", null));
    }

    [Fact]
    public async Task ASubscriptionHearsItsMessagesWhole()
    {
        using var server = new Server();
        var started = new TaskCompletionSource<WebSocket>();
        var sent = new List<string>();
        server.Serve(async call =>
        {
            var socket = (await call.AcceptWebSocketAsync("graphql-wss")).WebSocket;
            var buffer = new byte[4096];
            while (sent.Count < 2) sent.Add(Encoding.UTF8.GetString(buffer, 0, (await socket.ReceiveAsync(buffer, cancel)).Count));
            // Completed only after both opening messages are in, so the list is finished before
            // the test goes on.
            started.SetResult(socket);
            // Keeps this call from returning, because Run would then close the response while the
            // socket is in use.
            await Task.Delay(-1, cancel);
        });
        var heard = new TaskCompletionSource<string>();
        var request = new GraphQLClient(server.url.Replace("http", "ws")).CreateRequest("subscription { é }", RequestType.subscription);
        await request.ExecuteSubscription("news", payload => heard.SetResult(((JsonElement)payload!).GetString()!));
        var socket = await started.Task;
        // An é takes two bytes in UTF-8, which makes 6000 bytes of text. A client that receives it
        // in pieces has to join them before decoding.
        var text = new string('é', 3000);
        // The first two messages only manage the connection. If one of them reached the callback,
        // it would complete the result with the wrong value.
        foreach (var message in new[] { """{"type":"connection_ack"}""", """{"type":"ka"}""",
            $$"""{"type":"data","id":"news","payload":"{{text}}"}""" })
            await socket.SendAsync(Encoding.UTF8.GetBytes(message), WebSocketMessageType.Text, true, cancel);
        Assert.Equal(text, await heard.Task.WaitAsync(TimeSpan.FromSeconds(10), cancel));
        Assert.Equal(["""{"type":"connection_init"}""", """{"id":"news","type":"start","payload":{"query":"subscription { é }"}}"""], sent);
    }

    sealed class Server : IDisposable
    {
        readonly HttpListener listener = new();
        Func<HttpListenerContext, Task> answer = _ => Task.CompletedTask;

        public string url { get; }

        public Server()
        {
            // HttpListener needs a definite port, so a socket on port 0 lets the system choose
            // one. That socket must be stopped before the listener can use the number.
            using var free = new TcpListener(IPAddress.Loopback, 0);
            free.Start();
            url = $"http://localhost:{((IPEndPoint)free.LocalEndpoint).Port}/";
            free.Stop();
            listener.Prefixes.Add(url);
            listener.Start();
            // Not awaited: the loop runs beside the test until Close makes the pending
            // GetContextAsync throw.
            _ = Run();
        }

        public void Serve(Action<HttpListenerContext> call) => answer = it => { call(it); return Task.CompletedTask; };
        /// <summary>
        /// Async lambdas bind to this overload, so Run waits for them to finish before it closes
        /// the response.
        /// </summary>
        public void Serve(Func<HttpListenerContext, Task> call) => answer = call;

        async Task Run()
        {
            while (listener.IsListening)
            {
                var call = await listener.GetContextAsync();
                // The function is read only once a call has come in, so Serve can replace it while
                // the loop is waiting.
                await answer(call);
                call.Response.Close();
            }
        }

        public void Dispose() => listener.Close();
    }
}
