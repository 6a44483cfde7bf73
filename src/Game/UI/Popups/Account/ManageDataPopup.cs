/*
 * Asks whether the player's data may serve marketing and gives the answer back to the caller. Show
 * marks the caller's present choice, waits until the popup is gone and returns the field. The
 * buttons and Show itself all go through Choose, so the field and the colours agree.
 */
namespace Game;

/// <summary>Whether ads may suit the player.</summary>
public sealed partial class ManageDataPopup : AbstractPopup
{
    public PushButton allowedButtonImage, notAllowedButtonImage;
    public bool useForMarketingPurposes;

    /// <summary>The choice is kept by whoever asks.</summary>
    public static async Task<bool> Show(bool useForMarketingPurposes = false)
    {
        var popup = Load<ManageDataPopup>();
        popup.Choose(useForMarketingPurposes);
        await popup.WaitUntilGone();
        // The field outlives the closing. The window's own close and Confirm end alike: the choice
        // marked last counts, and there is no way to cancel.
        return popup.useForMarketingPurposes;
    }

    void OnClickAllowed() => Choose(true);
    void OnClickNotAllowed() => Choose(false);
    void OnClickConfirm() => OnClickClose();
    static void OnClickHyperlink(string id) => LegalPopup.Open(id);

    void Choose(bool allowed)
    {
        // Needs both buttons from Build. With true, Allowed turns yellow and Not allowed white;
        // with false it is the other way round.
        useForMarketingPurposes = allowed;
        (allowedButtonImage.look, notAllowedButtonImage.look) = allowed ? (Look.Yellow, Look.White) : (Look.White, Look.Yellow);
    }

    [Template("Popups/ManageDataPopup")]
    void Build()
    {
        const float Rest = 400;
        var window = Kit.Window(Keys.Manage_data_heading, OnClickClose, height: 1040);
        (allowedButtonImage, notAllowedButtonImage) =
            (Kit.Button(Keys.Allowed, OnClickAllowed), Kit.Button(Keys.Not_allowed, OnClickNotAllowed));
        var legal = Kit.Text(Keys.Manage_data_tos_text, Lettering.Body.Sized(32), TextAlign.Center);
        var links = new RichTextUiHyperlinks();
        links.linkEvent += OnClickHyperlink;
        legal.Add(links);
        var question = new Box { name = "Question" }.With(
            Kit.Heading(Keys.Manage_data_personalize_heading, TextAlign.Center).Top(0, 70),
            Kit.Text(Keys.Manage_data_consent_text, align: TextAlign.Center).Top(86, 210));
        var choice = new Box { name = "Choice" };
        window.placed += isWide =>
        {
            // In a wide window the choice takes 400 to 520 and the legal text starts at 536;
            // otherwise 320 to 440 and 470.
            choice.Top(isWide ? Rest : 320, 120);
            legal.Top(isWide ? Rest + 136 : 470, 110);
        };
        window.ShowFirst(question, 296, Rest, beside: 760, grows: false).body.Add(
            choice.With(new Row { gap = 18, stretch = true }, notAllowedButtonImage.Flexible(), allowedButtonImage.Flexible()),
            legal, Kit.Button(Keys.Confirm, OnClickConfirm).Alone());
        AddWindow(window);
    }
}
