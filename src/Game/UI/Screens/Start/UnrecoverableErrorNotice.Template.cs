/*
 * Builds the crash scene: a red notice with a restart button, two links hanging below it, and the
 * corners for version and player. Build only creates the widgets and the list of messages;
 * OnStarted then writes the texts into them.
 */
namespace Game;

partial class UnrecoverableErrorNotice
{
    [Scene(SceneLoader.crash)]
    static IEnumerable<SceneObject> BuildScene() => NoticeWindow.Scene(Template.Make<UnrecoverableErrorNotice>());

    void Build()
    {
        loadingMessagesList = new(Keys.crash_message_1, Keys.crash_message_2, Keys.crash_message_3, Keys.crash_message_4,
            Keys.crash_message_5);
        (discordURL, facebookURL) = (StringVariable.discordURL, StringVariable.facebookURL);
        // Empty until OnStarted picks a message.
        submessageText = Kit.Text(default, align: TextAlign.Center);
        Add(StartWidgets.Valley(), NoticeWindow.Make("sadSmiley", Keys.Error, submessageText,
            Kit.Button(Keys.Restart_game, OnClickRestart), Look.Red,
            below: [Kit.Button("Discord", OnClickDiscord, Look.Blue).At(-190, -138, 340, 116, 0.5f, 0),
                Kit.Button("Facebook", OnClickFacebook, Look.Blue).At(190, -138, 340, 116, 0.5f, 0)]));
        (var version, userId, userIdSelectableText) = StartWidgets.Corners(this);
        // Only the label is kept, as nothing but its text is set later.
        versionText = version.label;
    }
}
