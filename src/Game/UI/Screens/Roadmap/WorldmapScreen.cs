/*
 * Opens the world map through the ScreenManager, either plainly or with a payload that names a
 * road or asks for the events; without a ScreenManager nothing happens.
 */
namespace Game;

/// <summary>All roads of the world, and the events among them.</summary>
public sealed partial class WorldmapScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Worldmap);
    public static void Open(Roadmap roadmap) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Worldmap, IntentFlags.ClearTop, (PayloadKeys.ROADMAP_ID, roadmap.id_roadmap));
    public static void OpenAtEvents() => ScreenManager.instance?.ActivateScreen(ScreenType.Worldmap, (PayloadKeys.FOCUS_EVENTS, true));
}
