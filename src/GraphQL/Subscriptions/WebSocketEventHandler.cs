/*
 * Keeps callbacks by subscription id: RegisterSubscriptionEvent fills the lists, and
 * WebSocketHandler's read loop hands data messages to OnEventTrigger, which picks the list by the
 * message's id.
 */
using System.Text.Json;

namespace Modules.GraphQL;

/// <summary>The handlers of each subscription.</summary>
public static class WebSocketEventHandler
{
    static readonly Dictionary<string, List<Action<object?>>> eventsPool = [];

    public static void RegisterSubscriptionEvent(string id, Action<object?> callBack)
    {
        if (!eventsPool.TryGetValue(id, out var calls)) eventsPool[id] = calls = [];
        calls.Add(callBack);
        ServiceLog.Error($"Registered: {calls}");
    }

    public static void OnEventTrigger(string result)
    {
        var message = RecordJson.Read<SocketResult>(result);
        if (!eventsPool.TryGetValue(message.id!, out var calls))
        {
            ServiceLog.Error("No actions to trigger were found");
            return;
        }
        // Runs over a copy, so a callback may register another for the same id without breaking
        // the loop.
        foreach (var call in calls.ToArray()) call(message.payload);
    }
}

public struct SocketResult
{
    public string? id;
    public string? type;
    public JsonElement? payload;
}
