namespace Game;

/// <summary>How one session went. It says nothing of who played.</summary>
[Serializable]
public sealed class SessionLytics
{
    public const string folderPath = SprintLyticsCollector.folderPath, fileName = "SessionData";

    /// <summary>The server's number of the running session; -1 until one starts.</summary>
    public static long currentSessionId { get; internal set; } = -1;

    public string version = "";
    public long sessionId = -1;
    /// <summary>Milliseconds of the first load.</summary>
    public float? loadingTime;
    /// <summary>When the game last went to the background, or the player left.</summary>
    public DateTime? endTime;
    /// <summary>How often the shop was opened, whatever the name says.</summary>
    public int leaderboardSeen;
    public int powerInfoClickedTimes;

    public override string ToString() =>
        $"sessionId {sessionId}, loadingTime {loadingTime}, endTime {endTime}, leaderboard seen {leaderboardSeen}, power info "
            + $"clicked times {powerInfoClickedTimes}, version {version}";
}
