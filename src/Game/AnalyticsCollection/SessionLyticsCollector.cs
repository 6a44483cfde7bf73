namespace Game;

/// <summary>Will measure how a session went. So far nobody makes one.</summary>
public partial class SessionLyticsCollector
{
    public static SessionLyticsCollector? instance { get; private set; }

    public void FirstLoadEnd() { }
    public static void SessionEndStatic() => instance = null;
}
