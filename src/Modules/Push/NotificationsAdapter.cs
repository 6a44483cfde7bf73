/*
 * Defines how a device token and a notification are reported, with a version for GraphQL. Both of
 * its methods look at userId first: a negative one is logged as an error, and the call returns.
 * Otherwise they pass a mutation and its argument to Prepare, which creates the request and then
 * throws NotImplementedException.
 */
using Modules.GraphQL;

namespace Modules;

public interface INotificationsAdapter
{
    void RegisterFCMToken(string token);
    void TrackFCMNotification(string notification);
}

/// <summary>Would register tokens over a client of its own. The game does it with its other operations.</summary>
public sealed class NotificationsAdapterGraphQL(GraphQLClient client) : INotificationsAdapter
{
    const string NotSent =
        "This function's code must be updated because of changes in GraphQLClient. Call client.Execute<T>() instead of "
            + "request.Execute<T>()";

    /// <summary>
    /// Negative means that no user is known; 0 already counts as a user.
    /// </summary>
    public int userId { get; set; } = -1;

    public void RegisterFCMToken(string token)
    {
        if (userId < 0) ServiceLog.Error($"User ID : {userId} . FCM Notification Token not registered.");
        else Prepare("pushNotificationSetToken", ("device_token", token));
    }

    public void TrackFCMNotification(string notification)
    {
        if (userId < 0) ServiceLog.Error($"User ID : {userId} . FCM Notification {notification} not tracked.");
        else Prepare("pushNotificationTracking", ("notificationData", notification));
    }

    void Prepare(string mutation, Argument argument)
    {
        client.CreateRequest(new QuerySection(mutation, ["result"], [("id_user", userId), argument]), RequestType.mutation);
        throw new NotImplementedException(NotSent);
    }
}
