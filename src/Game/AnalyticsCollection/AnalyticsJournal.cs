namespace Game;

/// <summary>Will keep what the analytics collect. So far there is none.</summary>
public static partial class AnalyticsJournal
{
    public static void DiscardSingleton() { }
}
