/*
 * Logs an event with its parameters, then hands it to the service; while auth is null only the log
 * line remains.
 */
namespace Game;

/// <summary>Named events for the analytics.</summary>
public static class FirebaseEvent
{
    public static void SendConvertedAFEvent(string name, Dictionary<string, string>? parameters = null)
    {
        Log.Info($"[Analytics] {name}{string.Concat((parameters ?? []).Select(static entry => $" {entry.Key}={entry.Value}"))}");
        FirebaseService.instance.auth?.LogEvent(name, parameters ?? []);
    }
}
