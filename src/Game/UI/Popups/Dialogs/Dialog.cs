/*
 * Shows a message with up to two buttons and reports which one ended it. The static methods load a
 * dialog in the wanted style and pass everything to Init, which calls Set to fill the widgets and
 * then creates the task that completes once the popup's state is Closed. Callers either await that
 * answer directly, or take the dialog from ShowAndGetDialog, change it through Set while it is
 * open and await WaitUntilClosed themselves. Set ends in FitHeight, so the window follows its new
 * content.
 */
namespace Game;

/// <summary>The message box of the whole game: header, text, up to two buttons.</summary>
public partial class Dialog : AbstractDialog
{
    public PushButton secondButton;
    public Label secondButtonText, headerText, descriptionText;
    public PushButton closeButton;
    public Row buttonsGroup;
    public Widget windowBottomBg, emptyBottom;
    public Image dialogIcon;
    Poster poster;

    /// <summary>
    /// Depends on the window's look, so the window must have been built before this is read. The
    /// red one is the alert.
    /// </summary>
    protected override SoundClip openingSound => window.look == Look.Red ? AudioLibrary.refusal : AudioLibrary.popup;

    public void OnClickSecond() => OnClickButton(DialogButton.Second);

    public static Task<DialogButton> Show(string? headerText, string? bodyText, string? firstButtonText = null,
        string? secondButtonText = null, ButtonStyle firstButtonStyle = ButtonStyle.Green,
        ButtonStyle secondButtonStyle = ButtonStyle.Green, bool closeButtonIsOn = true) =>
        ShowFull(headerText, bodyText, null, firstButtonText, secondButtonText, firstButtonStyle, secondButtonStyle, closeButtonIsOn);

    public static Task<DialogButton> ShowAlert(string? headerText, string? bodyText, string? firstButtonText = null,
        string? secondButtonText = null, ButtonStyle firstButtonStyle = ButtonStyle.Green,
        ButtonStyle secondButtonStyle = ButtonStyle.Green, bool closeButtonIsOn = true) =>
        ShowFull(headerText, bodyText, null, firstButtonText, secondButtonText, firstButtonStyle, secondButtonStyle, closeButtonIsOn,
            dialogStyle: DialogStyle.Alert);

    /// <summary>
    /// The other awaitable Show methods end here. The optional closeCondition lets the game close
    /// the dialog without the player, for instance when what it asks about has settled itself.
    /// </summary>
    public static async Task<DialogButton> ShowFull(string? headerText, string? bodyText, string? descriptionText,
        string? firstButtonText = null, string? secondButtonText = null, ButtonStyle firstButtonStyle = ButtonStyle.Green,
        ButtonStyle secondButtonStyle = ButtonStyle.Green, bool closeButtonIsOn = true, bool firstButtonIsOn = true,
        DialogStyle dialogStyle = DialogStyle.Default, Func<bool>? closeCondition = null)
    {
        var dialog = LoadDialog<Dialog>(dialogStyle);
        var pressed = dialog.Init(headerText, bodyText, descriptionText, firstButtonText, secondButtonText, firstButtonStyle,
            secondButtonStyle, closeButtonIsOn, firstButtonIsOn);
        // With no condition to watch, the player's answer is all there is to wait for.
        if (closeCondition == null) return await pressed;
        // Waits for whichever comes first. The pressed task is part of the test so that the wait
        // also ends when the player answers and the condition never comes true.
        await WaitForCloseCondition(() => pressed.IsCompleted || closeCondition());
        if (pressed.IsCompleted) return await pressed;
        // The condition came first: the dialog is closed as by its close button, and the await
        // below still waits until the state is Closed before the result is read.
        dialog.OnClickClose();
        return await pressed;
    }

    /// <summary>Where only yes and no are left, it means no.</summary>
    protected override void OnAndroidBackButton()
    {
        // Takes effect when the dialog has no close button, the first button is red and a second
        // one is shown. Back then counts as the second button, and otherwise the base class
        // decides.
        if (!closeButtonIsOn && firstButton.look == Look.Red && secondButton.active) secondButton.Click();
        else base.OnAndroidBackButton();
    }

    /// <summary>Nothing that can't be undone happens by Enter, and nothing is bought: purple is paid for with gems or money.</summary>
    protected override void OnEnter()
    {
        // A hidden purple button doesn't block Enter, since there is nothing to pay for. A red
        // first button passes Enter on to the second one, and with no second button nothing
        // happens.
        if (firstButton.active && firstButton.look == Look.Purple) return;
        if (!firstButton.active || firstButton.look != Look.Red) base.OnEnter();
        else if (secondButton.active) secondButton.Click();
    }

    /// <summary>For callers that change the dialog while it is open.</summary>
    public static Dialog ShowAndGetDialog(string? headerText = null, string? bodyText = null, string? descriptionText = null,
        string? firstButtonText = null, string? secondButtonText = null, ButtonStyle firstButtonStyle = ButtonStyle.Green,
        ButtonStyle secondButtonStyle = ButtonStyle.Green, bool closeButtonIsOn = true, DialogStyle dialogStyle = DialogStyle.Default)
    {
        var dialog = LoadDialog<Dialog>(dialogStyle);
        // Init fills the dialog before it returns its task, so the caller gets a finished dialog.
        // The task itself isn't needed here, as the caller can await WaitUntilClosed.
        dialog.Init(headerText, bodyText, descriptionText, firstButtonText, secondButtonText, firstButtonStyle, secondButtonStyle,
            closeButtonIsOn, true).Forget();
        return dialog;
    }

    /// <summary>Offers something for what the player has saved up. Enter doesn't pay.</summary>
    /// <param name="other">The other way to pay, or a refusal in red.</param>
    public static Task<DialogButton> AskToPay(string header, string body, string pay, string? other = null,
        ButtonStyle payStyle = ButtonStyle.Green, ButtonStyle otherStyle = ButtonStyle.Purple, string? description = null)
    {
        var dialog = ShowAndGetDialog(header, body, description, pay, other, payStyle, otherStyle);
        // Marks the button as one that pays. This has to be set on the open dialog because Init
        // has no parameter for it.
        dialog.firstButton.spends = true;
        return dialog.WaitUntilClosed();
    }

    public static async Task WaitForCloseCondition(Func<bool> condition) => await Wait.Until(condition);

    public Task<DialogButton> Init(string? headerText, string? bodyText, string? descriptionText, string? firstButtonText,
        string? secondButtonText, ButtonStyle firstButtonStyle, ButtonStyle secondButtonStyle, bool closeButtonIsOn, bool firstButtonIsOn)
    {
        Set(headerText, bodyText, descriptionText, firstButtonText, secondButtonText, firstButtonStyle, secondButtonStyle, closeButtonIsOn,
            firstButtonIsOn);
        // Kept in a field so that Init and later callers of WaitUntilClosed await the same task.
        // It follows Set, so the texts are in place before anyone waits.
        waitUntilClosed = Wait.Until(() => state == PopupState.Closed);
        return WaitUntilClosed();
    }

    /// <summary>
    /// Needs Init to have run, since that creates the task. The result is read after the wait, when
    /// the closing click has already stored it.
    /// </summary>
    public async Task<DialogButton> WaitUntilClosed()
    {
        await waitUntilClosed;
        return result;
    }

    /// <summary>
    /// Can be called again while the dialog is open, as EnergyUpsale does when the offer changes.
    /// Each call sets the texts, buttons and close button anew, so everything that shall stay must
    /// be passed again.
    /// </summary>
    public void Set(string? header, string? body, string? description, string? first, string? second, ButtonStyle firstStyle,
        ButtonStyle secondStyle, bool closeButtonOn, bool firstButtonIsOn)
    {
        closeButtonIsOn = closeButtonOn;
        headerText.text = header ?? "";
        // The sign takes the place of a missing title, so exactly one of the two is seen.
        sign.active = string.IsNullOrEmpty(header);
        Show(descriptionText, description);
        Show(dialogText, body);
        // Without a text the first button keeps its present label and look, which is Ok after
        // building. It is then shown only if the close button is off and firstButtonIsOn is true,
        // so a plain notice with a close button has no buttons at all.
        if (!string.IsNullOrEmpty(first)) Label(firstButton, firstButtonText, first, firstStyle);
        else firstButton.active = firstButtonIsOn && !closeButtonOn;
        if (!string.IsNullOrEmpty(second)) Label(secondButton, secondButtonText, second, secondStyle);
        else secondButton.active = false;
        // A red window stays red whatever the buttons look like. Otherwise the look follows the
        // first button on each call, so an offer that turns from purple to green also turns the
        // window from purple to blue.
        if (window.look != Look.Red) window.look = firstStyle == ButtonStyle.Purple ? Look.Purple : Look.Blue;
        // Refusal is narrower than agreement, and stands at the left.
        (secondStyle == ButtonStyle.Red ? secondButton : firstButton).sceneObject.SetAsFirstSibling();
        // The shares are 2 to 3 if just one of the two styles is red, and 3 to 3 if both or
        // neither are. With a red second button and a green first one, the second stands left with
        // 2 of 5 parts.
        firstButton.Flexible(firstStyle == ButtonStyle.Red && secondStyle != ButtonStyle.Red ? 2 : 3);
        secondButton.Flexible(secondStyle == ButtonStyle.Red && firstStyle != ButtonStyle.Red ? 2 : 3);
        // The background is switched together with the close button, so a dialog that demands an
        // answer has neither.
        closeButton.active = background.enabled = closeButtonOn;
        var hasButtons = firstButton.active || secondButton.active;
        windowBottomBg.active = hasButtons;
        emptyBottom.active = !hasButtons;
        // Must stay last, because the height depends on the texts and on which widgets are active.
        FitHeight();
    }

    /// <summary>
    /// Styles other than red and purple become green.
    /// </summary>
    public static void SetButtonStyle(PushButton button, ButtonStyle style) => button.look = style switch
    {
        ButtonStyle.Red => Look.Red,
        ButtonStyle.Purple => Look.Purple,
        _ => Look.Green,
    };

    static void Label(PushButton button, Label label, string text, ButtonStyle style)
    {
        button.active = true;
        label.Say(text);
        SetButtonStyle(button, style);
    }

    /// <summary>
    /// An empty text hides its label, and FitHeight then leaves no gap for it.
    /// </summary>
    static void Show(Label label, string? text)
    {
        label.active = !string.IsNullOrEmpty(text);
        label.text = text ?? "";
    }
}
