/*
 * Sends this request's query over the shared socket, opening one when there is none, or stops an
 * id and closes that socket.
 */
namespace Modules.GraphQL;

public sealed partial class Request
{
    /// <summary>Calls back for every message of this subscription, which the field's name identifies.</summary>
    public async Task ExecuteSubscription(string field, Action<object?> callBack)
    {
        if (WebSocketHandler.connection == null) await WebSocketHandler.CreateWebsocket(url, null, "graphql-wss");
        await WebSocketHandler.Subscribe(field, query);
        // Subscribe rethrows its failures, so a callback is registered only once the start message
        // has been sent.
        WebSocketEventHandler.RegisterSubscriptionEvent(field, callBack);
    }
}

public partial class GraphQLClient
{
    public async void CancelSubscription(string socketId = "1")
    {
        try
        {
            await WebSocketHandler.WebsocketDisconnect(socketId);
        }
        catch (Exception error)
        {
            ServiceLog.Exception(error);
        }
    }
}
