namespace Modules;

public enum DependencyStatus { Available, UnavailableDisabled, UnavailableMissing, UnavailableOther }

public sealed class IdentityException(int code, string message) : Exception(message)
{
    public int code { get; } = code;
}

/// <summary>The signed-in user, as the service knows him.</summary>
public sealed record IdentityUser(string userId, string displayName, string providerId, bool isAnonymous);

public sealed record Credential(string provider, string token);

/// <summary>
/// The sign-in service of this machine. It has no network and knows one anonymous user, who stays the same until he signs out.
/// </summary>
public class IdentitySdk
{
    const string Kept = "Identity", Events = "Events", EventsFolder = "Analytics";
    const int EventsKept = 200;

    public IdentityUser? currentUser { get; protected set; }
    public bool collectsAnalytics { get; set; }

    public virtual Task<DependencyStatus> CheckAndFixDependencies()
    {
        if (PersistentStorage.Load<KeptIdentity>(Kept) is { userId.Length: > 0 } kept) currentUser = Anonymous(kept.userId);
        return Task.FromResult(DependencyStatus.Available);
    }

    public virtual Task<IdentityUser> SignInAnonymously()
    {
        currentUser = Anonymous(Guid.NewGuid().ToString("N"));
        PersistentStorage.Save(new KeptIdentity { userId = currentUser.userId }, Kept);
        return Task.FromResult(currentUser);
    }

    public virtual Task<IdentityUser> SignIn(Credential credential) =>
        Task.FromException<IdentityUser>(
            new AggregateException(new IdentityException(1, $"{credential.provider} can't be reached from here")));

    /// <summary>
    /// Nothing is sent anywhere: a list on this machine, for whoever wants to see what the game reports. The last ones are kept.
    /// </summary>
    public virtual void LogEvent(string name, IReadOnlyDictionary<string, string> parameters)
    {
        if (!collectsAnalytics) return;
        var events = PersistentStorage.Load<List<AnalyticsEvent>>(Events, EventsFolder) ?? [];
        events.Add(new() { time = DateTime.UtcNow, name = name,
            parameters = string.Join(", ", parameters.Select(static each => $"{each.Key}={each.Value}")) });
        if (events.Count > EventsKept) events.RemoveRange(0, events.Count - EventsKept);
        PersistentStorage.Save(events, Events, EventsFolder);
    }

    public virtual Task<string> GetToken(bool forceRefresh) => Task.FromResult(Guid.NewGuid().ToString("N"));

    public virtual void SignOut()
    {
        currentUser = null;
        PersistentStorage.DeleteFile(Kept);
    }

    static IdentityUser Anonymous(string id) => new(id, "", "anonymous", true);
}

[Serializable]
public sealed class AnalyticsEvent
{
    public DateTime time;
    public string name = "", parameters = "";
}

public sealed class KeptIdentity
{
    public string userId = "";
}
