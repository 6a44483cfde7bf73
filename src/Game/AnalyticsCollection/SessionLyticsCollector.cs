/*
 * Writes one record per play session into a saved list, and rewrites it as more becomes known.
 * Begin waits for consent and then for the login; SessionStart makes the record, FirstLoadEnd adds
 * the loading time, and SessionEnd the end time and counters. They go through SaveSessionLytics,
 * which saves the whole list again. The sessionLytics field is null until a session starts, so the
 * later steps wait for it or do nothing.
 */
using System.Diagnostics;

namespace Game;

/// <summary>Keeps the record of the running session, once the player has agreed to it.</summary>
public sealed class SessionLyticsCollector : Component
{
    public static SessionLyticsCollector? instance { get => field.Exists() ? field : null; private set; }

    AnalyticsJournal? journal;
    SessionLytics? sessionLytics;
    Stopwatch loadingStopwatch = new();
    bool isInitialized;

    protected override void OnStarted() => Run(Begin());

    protected override void OnAppPaused(bool paused)
    {
        if (paused) SessionEnd();
    }

    protected override void OnDestroyed()
    {
        if (journal != null) journal.sessionStart -= SessionStart;
    }

    IEnumerator<Wait?> Begin()
    {
        yield return Wait.Until(Consent.HasCollectedConsent);
        if (isInitialized) yield break;
        // Each race brings the scene back, and with it another one.
        if (instance != null)
        {
            sceneObject.Destroy();
            yield break;
        }
        instance = this;
        sceneObject.SurviveSceneLoads();
        isInitialized = true;
        FirstLoadStart();
        yield return Wait.Until(static () => AnalyticsJournal.instance != null && Login.sessionData != null);
        journal = AnalyticsJournal.instance!;
        // Subscribed before the notification below, so that this collector hears of the session it
        // announces.
        journal.sessionStart += SessionStart;
        journal.NotifySessionStart(Login.sessionData!.id);
    }

    public void SessionStart(long id)
    {
        sessionLytics = new() { version = Device.appVersion, sessionId = id };
        SessionLytics.currentSessionId = id;
        SaveSessionLytics(sessionLytics);
    }

    public void SaveSessionLytics(SessionLytics record)
    {
        var all = AnalyticsJournal.Load();
        // A record with the same sessionId is replaced, so saving one session five times still
        // leaves one entry.
        var index = all.FindIndex(other => other.sessionId == record.sessionId);
        if (index < 0) all.Add(record);
        else all[index] = record;
        PersistentStorage.Save(all, SessionLytics.fileName, SessionLytics.folderPath);
    }

    public void FirstLoadStart() => loadingStopwatch = Stopwatch.StartNew();

    public void FirstLoadEnd()
    {
        if (!loadingStopwatch.IsRunning) return;
        // Read while the watch still runs, since DeltaMs warns about a stopped one. Stopping it
        // afterwards makes a second call return above.
        var time = loadingStopwatch.DeltaMs();
        loadingStopwatch.Stop();
        Run(Note(time));
    }

    IEnumerator<Wait?> Note(long loadingTime)
    {
        // The load can end before the login has brought a session; the time, measured already,
        // waits here.
        if (sessionLytics == null) yield return Wait.Until(() => sessionLytics != null);
        sessionLytics!.loadingTime = loadingTime;
        SaveSessionLytics(sessionLytics);
    }

    public void SessionEnd()
    {
        if (sessionLytics == null) return;
        // Each pause overwrites this, so the last one before the game closes stands.
        sessionLytics.endTime = ServerTime.UtcNow;
        (sessionLytics.leaderboardSeen, sessionLytics.powerInfoClickedTimes) =
            (ShopScreen.screenSeenTimes, PreplayPowerPanel.powerInfoClickedTimes);
        SaveSessionLytics(sessionLytics);
    }

    /// <summary>The next scene brings a new one.</summary>
    public static void SessionEndStatic()
    {
        if (instance is not { } live) return;
        live.SessionEnd();
        DestroyInstance();
    }

    public static void DestroyInstance()
    {
        instance?.sceneObject.Destroy();
        instance = null;
        SessionLytics.currentSessionId = -1;
    }
}
