namespace Game;

/// <summary>Will measure how a session went. So far nobody makes one.</summary>
public partial class SessionLyticsCollector
{
    public static SessionLyticsCollector? instance { get; private set; }
    /// <summary>-1 until a session starts.</summary>
    public static long currentSessionId { get; private set; } = -1;

    public void FirstLoadEnd() { }
    public static void SessionEndStatic() => instance = null;
}
