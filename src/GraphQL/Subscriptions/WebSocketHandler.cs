/*
 * Carries subscriptions as JSON text messages over a shared socket. CreateWebsocket connects,
 * sends connection_init and starts the read loop; Subscribe needs that connection and sends a
 * start message with the query. The loop joins the parts of a message in Receive, and Handle
 * decides by its type whether to pass it to WebSocketEventHandler, read on or stop.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;

namespace Modules.GraphQL;

/// <summary>The one socket of the process, over which all subscriptions run. Closing it ends them all.</summary>
public static class WebSocketHandler
{
    public static ClientWebSocket? connection { get; private set; }

    public static async Task CreateWebsocket(string subscriptionUrl, string? authToken, string protocol)
    {
        var address = new Uri(subscriptionUrl.Replace("https", "wss"));
        connection = new ClientWebSocket();
        // Protocol and header must be set before ConnectAsync, as the options can't be changed
        // once connecting has begun.
        connection.Options.AddSubProtocol(protocol);
        if (!string.IsNullOrEmpty(authToken)) connection.Options.SetRequestHeader("Authorization", $"Bearer {authToken}");
        try
        {
            await connection.ConnectAsync(address, default);
            if (connection.State == WebSocketState.Open) ServiceLog.Info("connected");
            await WebsocketInit(connection);
        }
        catch (Exception error)
        {
            // Not rethrown: a caller learns of a failed connection when Subscribe tries to send on
            // a socket that isn't open.
            ServiceLog.Info($"woe {error.Message}");
        }
    }

    public static async Task Subscribe(string? id, string? details)
    {
        try
        {
            if (connection == null) throw new InvalidOperationException("There is no connection");
            await Send(connection,
                RecordJson.Write(new StartMessage { id = id ?? "", payload = new Request.SerializeQuery { query = details } }));
        }
        catch (Exception error)
        {
            ServiceLog.Error($"Connection probably not initialized\n{error}");
            // Passed on so that ExecuteSubscription doesn't register a callback for a subscription
            // that never started.
            throw;
        }
    }

    public static async Task WebsocketDisconnect(string socketId)
    {
        if (connection == null) return;
        // Goes out before the close, after which nothing more can be sent.
        await Send(connection, $$"""{"type":"stop","id":"{{socketId}}"}""");
        await connection.CloseAsync(WebSocketCloseStatus.NormalClosure, "Closed", default);
    }

    static async Task WebsocketInit(ClientWebSocket socket)
    {
        await Send(socket, """{"type":"connection_init"}""");
        // Returns at its first wait for a message, so the caller can subscribe while the loop
        // reads on.
        GetWsReturn(socket);
    }

    static Task Send(ClientWebSocket socket, string text) =>
        socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);

    /// <summary>Reads until a message ends it. Nobody awaits this, so failures end in the log.</summary>
    static async void GetWsReturn(ClientWebSocket socket)
    {
        try
        {
            while (Handle(await Receive(socket))) { }
        }
        catch (Exception error)
        {
            ServiceLog.Exception(error);
        }
    }

    static async Task<string> Receive(ClientWebSocket socket)
    {
        var buffer = new byte[1024];
        using var message = new MemoryStream();
        WebSocketReceiveResult part;
        do
        {
            // One call fills at most the 1024 bytes: a message of 2500 takes three or more rounds.
            part = await socket.ReceiveAsync(buffer, default);
            message.Write(buffer, 0, part.Count);
        }
        while (!part.EndOfMessage);
        // Decoded only when whole, since a character of several bytes may be split between two
        // parts. GetBuffer can be longer than what was written, hence the length.
        return Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length);
    }

    /// <summary>False when nothing more is to be read.</summary>
    static bool Handle(string text)
    {
        // A close frame has no bytes and counts as a whole message, so Receive returns "" for it
        // and the loop ends here.
        if (text == "") return false;
        var type = JsonElement.Parse(text).TryGetProperty("type", out var member) ? member.GetString() : null;
        switch (type)
        {
            case "connection_ack":
                ServiceLog.Info("init_success, the handshake is complete");
                return true;
            case "data":
                WebSocketEventHandler.OnEventTrigger(text);
                return true;
            case "ka":
                return true;
            case "error" or "connection_error":
                // Ends the reading too: GetWsReturn catches it outside its loop and logs it.
                throw new ApplicationException($"The handshake failed. Error: {text}");
            case "subscription_fail":
                throw new ApplicationException("The subscription data failed");
            default:
                // An unknown type, or a message without one, ends the reading without a log entry.
                return false;
        }
    }

    /// <summary>
    /// RecordJson writes these fields by their exact names, so renaming one changes the message
    /// that the server gets.
    /// </summary>
    class StartMessage
    {
        public string? id;
        public string type = "start";
        public Request.SerializeQuery? payload;
    }
}
