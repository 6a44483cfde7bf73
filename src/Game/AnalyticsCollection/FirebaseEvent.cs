namespace Game;

/// <summary>Named events for the analytics. So far they only reach the log.</summary>
public static partial class FirebaseEvent
{
    public static void SendConvertedAFEvent(string name, Dictionary<string, string>? parameters = null) =>
        Log.Info($"[Analytics] {name}{string.Concat((parameters ?? []).Select(static entry => $" {entry.Key}={entry.Value}"))}");
}
