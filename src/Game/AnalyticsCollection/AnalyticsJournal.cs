namespace Game;

/// <summary>Gives the records of earlier sessions to the server, which lies on this machine too, and tells of a new session.</summary>
public sealed class AnalyticsJournal : Component
{
    public static AnalyticsJournal? instance { get => field.Exists() ? field : null; private set; }

    public event Action<long>? sessionStart;

    protected override void OnStarted()
    {
        if (instance == null) Run(Begin());
        else sceneObject.Destroy();
    }

    IEnumerator<Wait?> Begin()
    {
        yield return Wait.Until(static () => ServerApi.instance is { authorized: true } && Login.loggedIn);
        SendAllSessionsData().Forget();
        yield return GameCoreManager.gameReady;
        if (instance != null)
        {
            sceneObject.Destroy();
            yield break;
        }
        instance = this;
        sceneObject.SurviveSceneLoads();
    }

    public void NotifySessionStart(long id) => sessionStart?.Invoke(id);

    internal static List<SessionLytics> Load() =>
        PersistentStorage.Load<List<SessionLytics>>(SessionLytics.fileName, SessionLytics.folderPath) ?? [];

    /// <summary>What is written meanwhile stays for the next time. Without an answer all of them do.</summary>
    public static async Task SendAllSessionsData()
    {
        var sent = Load();
        if (sent.Count == 0) return;
        await Task.WhenAll(sent.Select(Send));
        var left = Load().FindAll(record => !sent.Exists(other => other.sessionId == record.sessionId && other.endTime == record.endTime));
        if (left.Count > 0) PersistentStorage.Save(left, SessionLytics.fileName, SessionLytics.folderPath);
        else ForgetSessions();
    }

    static Task Send(SessionLytics record)
    {
        if (record.sessionId == -1)
        {
            Log.Warning("There was a session log with session id -1. Discarding this record.");
            return Task.CompletedTask;
        }
        Log.Info($"Session update will be sent for {record}");
        return ServerApi.instance!.SendUpdateSessionAuthorized(record.sessionId, record.leaderboardSeen, record.powerInfoClickedTimes,
            record.loadingTime, record.endTime);
    }

    /// <summary>For who leaves this machine: the numbers of his sessions would mean others of the next player.</summary>
    public static void ForgetSessions() => PersistentStorage.DeleteFile(SessionLytics.fileName, SessionLytics.folderPath);

    public static void DiscardSingleton()
    {
        instance?.sceneObject.Destroy();
        instance = null;
    }
}
