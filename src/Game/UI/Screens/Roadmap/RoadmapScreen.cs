namespace Game;

/// <summary>One road of the world with its tracks.</summary>
public sealed partial class RoadmapScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Roadmap);
    public static void Open(Roadmap roadmap) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Roadmap, IntentFlags.ClearTop, (PayloadKeys.ROADMAP_ID, roadmap.id_roadmap));
    /// <summary>The first road, with a hand that points at the track to race.</summary>
    public static void OpenWithHint() =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Roadmap, (PayloadKeys.ROADMAP_TRACK_HINT, true), (PayloadKeys.ROADMAP_ID, Roadmap.INITIAL_ROADMAP_ID));
}
