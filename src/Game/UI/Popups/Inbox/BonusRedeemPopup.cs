/*
 * Asks for a code, sends it to the server and shows the outcome in one window. ShowState switches
 * between three bodies: the form, the waiting sign and the refusal. OnClickRedeem leads from the
 * form to waiting, and from there to the inbox with the new reward or to the refusal, whose button
 * goes back to the form. The popup may be closed during the request, so it is closed or switched
 * afterwards only if it still exists.
 */
namespace Game;

/// <summary>Takes a code, and brings its gift into the inbox.</summary>
public sealed partial class BonusRedeemPopup : AbstractPopup
{
    public enum BonusPopupState { Input = 0, Claiming = 1, ClaimDenied = 2 }

    /// <summary>So that the answer isn't over before one has seen the question.</summary>
    const int LeastWait = 1000;

    public Widget mainBody, invalidRedeemCodeBody, loadingAnimator;
    public RectTransform window;
    public TextField redeemInputField;
    Label reasonText;
    Poster poster;
    Image picture;

    public static Task Show() => Open<BonusRedeemPopup>(popup => popup.Init());

    public void Init() => ShowState(BonusPopupState.Input);

    public void ShowState(BonusPopupState state)
    {
        mainBody.active = state == BonusPopupState.Input;
        loadingAnimator.active = state == BonusPopupState.Claiming;
        invalidRedeemCodeBody.active = state == BonusPopupState.ClaimDenied;
        picture.sprite = Icons.GetRimmed(state == BonusPopupState.ClaimDenied ? "sadSmiley" : "key");
        // In a wide window the poster stands beside all this.
        poster.active = state != BonusPopupState.Claiming || Spread.isWindowWide;
        if (mainBody.active) redeemInputField.Focus();
    }

    void OnClickTryAgain() => ShowState(BonusPopupState.Input);

    async Task OnClickRedeem()
    {
        // Both the text field and the button lead here. Once the form is hidden a code is on its
        // way, and a second call is ignored.
        if (!mainBody.active) return;
        var code = redeemInputField.text;
        // This is the reason shown unless the server names another; a null reason leaves it
        // standing.
        reasonText.Say(Keys.Redeem_code_unknown);
        // The request starts before the wait, so the two run side by side. An empty code is
        // refused without asking the server.
        var request = code.Length == 0 ? Task.FromResult<InboxRewardDb?>(null)
            : Redeem(code, reason => reasonText.Say(reason ?? reasonText.text));
        ShowState(BonusPopupState.Claiming);
        // An answer after 0.3 seconds is shown after 1 second, one after 1.5 seconds as soon as it
        // comes.
        await Wait.Seconds(LeastWait / 1000f, Clock.Real);
        if (await request is { } reward)
        {
            // The reward goes into the inbox even if this popup has been closed meanwhile;
            // otherwise a redeemed gift wouldn't be listed there.
            GameCore.instance.inboxRewardDbs.Add(reward);
            InboxPopup.Show().Forget();
            if (this.Exists()) OnClickClose();
        }
        else if (this.Exists()) ShowState(BonusPopupState.ClaimDenied);
    }

    /// <summary>Null also without a connection: the code is still good then, and can be sent again.</summary>
    static async Task<InboxRewardDb?> Redeem(string code, Action<string?> refused)
    {
        // Failures end here as a null result, so the caller treats them like a refusal and never
        // stays in the waiting state because of one.
        try
        {
            return await ServerApi.instance!.GetRedeemCodeAvailability(code, refused);
        }
        catch (Exception error)
        {
            Log.Exception(error, "The code could not be redeemed");
            refused(Keys.No_internet);
            return null;
        }
    }

    [Template("Popups/BonusRedeemPopup")]
    void Build()
    {
        var shown = Kit.Window(Keys.Redeem_bonuses, OnClickClose, height: 900);
        window = shown.rectTransform;
        redeemInputField = Kit.Field(Keys.Enter_redeem_code, "key", _ => OnClickRedeem().Forget());
        redeemInputField.characterLimit = 40;
        reasonText = Kit.Text(Keys.Redeem_code_unknown, align: TextAlign.Center);
        mainBody = new Box { name = "Form" }.Fill().With(Kit.Text(Keys.Redeem_bonuses_info_text, align: TextAlign.Center).Top(270, 110),
            redeemInputField.Top(396, 92), Kit.Button(Keys.Redeem, () => OnClickRedeem().Forget()).Alone());
        loadingAnimator = new Box { name = "Waiting" }.Fill()
            .With(Kit.Spinner().At(0, 30, 240, 240), Kit.Line(Keys.Processing, Lettering.Heading, TextAlign.Center).At(0, -160, 700, 70));
        invalidRedeemCodeBody = new Box { name = "Refused" }.Fill().With(reasonText.Top(290, 160),
            Kit.Button(Keys.Try_again, OnClickTryAgain, Look.Yellow).Alone());
        shown.ShowFirst(poster = Kit.Poster(picture = Kit.Icon("key", rimmed: true))).body.Add(mainBody, loadingAnimator,
            invalidRedeemCodeBody);
        shown.placed += isWide => loadingAnimator.Fill(top: isWide ? 250 : 0);
        AddWindow(shown);
    }
}
