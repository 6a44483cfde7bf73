/*
 * Fills the crash notice once it has started, with a random message, the app's version and the
 * player's id, and answers its buttons. It relies on Build having set the fields first.
 */
namespace Game;

/// <summary>The game can't go on. Its data is safe; a new start mends it.</summary>
public sealed partial class UnrecoverableErrorNotice : Widget
{
    public StringList loadingMessagesList;
    public Label submessageText, versionText;
    public Widget userId;
    public InputField userIdSelectableText;
    public StringVariable discordURL, facebookURL;

    protected override void OnStarted()
    {
        // Next leaves out its upper bound, so five messages give an index from 0 to 4.
        submessageText.text = loadingMessagesList[Random.Shared.Next(loadingMessagesList.Count)].TryTranslate();
        versionText.text = MetaData.appVersionWithBuildNumber;
        SetUserId();
    }

    void SetUserId()
    {
        // Reading the account may itself fail here. The error is then logged and the id hidden,
        // and the notice stays usable.
        try
        {
            var account = AccountManager.instance.localAccount;
            userId.active = account != null;
            userIdSelectableText.text = account?.id_user ?? "";
        }
        catch (Exception error)
        {
            Log.Exception(error);
            userId.active = false;
        }
    }

    void OnClickDiscord() => Device.OpenUrl(discordURL);
    void OnClickFacebook() => Device.OpenUrl(facebookURL);

    /// <summary>From the very beginning, with everything fetched anew.</summary>
    void OnClickRestart() => GameStart.Restart();
}
