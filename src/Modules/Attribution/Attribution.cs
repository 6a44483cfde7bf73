using Modules.GraphQL;

namespace Modules;

/// <summary>The attribution service that the game itself reports to. Here it only writes a log.</summary>
public static class Attribution
{
    public static string? customUserId { get; private set; }
    public static bool limitsDataSharing { get; set; }
    public static string deviceId => RunningOn.deviceUniqueId;
    public static bool isInitialized { get; private set; }

    public static void Init() => isInitialized = true;

    /// <summary>Null clears it, for a player who logs out.</summary>
    public static void SetCustomUserId(string? id) => customUserId = id;

    public static void Event(string name) => ServiceLog.Info($"[Attribution] {name}");
}

/// <summary>What a report of a crash says about the player.</summary>
public static class CrashReports
{
    public static string? userId { get; private set; }
    public static Dictionary<string, string> metadata { get; } = [];

    public static void SetUser(string id) => metadata["id_user"] = userId = id;
}
