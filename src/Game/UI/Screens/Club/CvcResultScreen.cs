/*
 * Opens the result screen with one fight or with several, each under its own payload key, and does
 * nothing without a ScreenManager.
 */
namespace Game;

/// <summary>How a race for the club has ended.</summary>
public sealed partial class CvcResultScreen : UIScreen
{
    public static void Open(CvcFightResultInfoDb fight) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.CvcResult, (PayloadKeys.CVC_FIGHT_RESULT, fight));
    public static void Open(CvcFightResultsInfoDb fights) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.CvcResult, (PayloadKeys.CVC_FIGHT_RESULTS, fights));
}
