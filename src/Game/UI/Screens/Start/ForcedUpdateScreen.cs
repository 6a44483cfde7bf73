/*
 * Names the version that is needed and the one installed, and opens the update address on request;
 * back does nothing, so the notice can't be left that way.
 */
namespace Game;

/// <summary>This version is too old for the server.</summary>
public sealed partial class ForcedUpdateScreen : UIScreen
{
    public Label forcedUpdateText;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.ForcedUpdate);

    protected override void OnCreated()
    {
        base.OnCreated();
        forcedUpdateText.text = Keys.forced_update_text_with_data.Translate(
            ("{newAppVersion}", $"{GameCore.instance?.minimumSupportedVersion}"), ("{actualAppVersion}", Device.appVersion));
    }

    public override void GoBack() { }

    void OnClickGoToStore() => Device.OpenUrl(StringVariable.updateURL);
}
