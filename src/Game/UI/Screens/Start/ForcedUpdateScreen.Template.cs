/*
 * Builds the update notice over the valley; its text is left empty for OnCreated, and its button
 * leads to OnClickGoToStore.
 */
namespace Game;

partial class ForcedUpdateScreen
{
    [Template("Screens/ForcedUpdateScreen")]
    void Build()
    {
        (screenType, _defaultIntentFlags) = (ScreenType.ForcedUpdate, IntentFlags.NewRoot);
        forcedUpdateText = Kit.Text(default, align: TextAlign.Center);
        Add(StartWidgets.Valley(), NoticeWindow.Make("arrowUp", Keys.Update, forcedUpdateText,
            Kit.Button(Keys.Update, OnClickGoToStore), host: StartWidgets.Host()));
    }
}
