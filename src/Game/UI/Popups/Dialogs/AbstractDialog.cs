/*
 * Base for dialogs that answer with a DialogButton. A dialog is loaded from its template, filled
 * by the caller and awaited until it is gone; then its result is read. Presses end in
 * OnClickButton, which takes the first one, stores it and starts the closing animation.
 * StaticDialog follows the same path for templates that need no filling.
 */
namespace Game;

public enum DialogButton { Close, First, Second }
public enum DialogStyle { Default, Alert }
public enum ButtonStyle { Green, Purple, Red }

/// <summary>A popup that asks something. The first choice wins.</summary>
public abstract class AbstractDialog : AbstractPopup
{
    public Label dialogText;
    public Button background;
    public PushButton firstButton;
    public Label firstButtonText;
    public DialogButton result;
    /// <summary>Off: it can't be dismissed without a choice.</summary>
    public bool closeButtonIsOn = true;

    protected override bool isQuestion => true;
    protected override bool makesWay => closeButtonIsOn;

    public static T LoadDialog<T>(DialogStyle style = DialogStyle.Default) where T : AbstractDialog
    {
        // The style becomes a prefix of the type's name: Alert with a type called Dialog gives
        // "Popups/Dialogs/AlertDialog", while Default adds nothing.
        var key = $"Popups/Dialogs/{(style == DialogStyle.Default ? "" : style)}{typeof(T).Name}";
        return Address.Instantiate<T>(key) ?? throw new KeyNotFoundException($"{key} has no template");
    }

    /// <summary>
    /// The result is read only after the dialog is gone. If no button was ever accepted it is
    /// Close, the enum's zero value.
    /// </summary>
    protected static async Task<DialogButton> Ask<T>(Action<T> fill) where T : AbstractDialog
    {
        var dialog = LoadDialog<T>();
        fill(dialog);
        await dialog.WaitUntilGone();
        return dialog.result;
    }

    public override void OnClickClose() => OnClickButton(DialogButton.Close);
    public void OnClickFirst() => OnClickButton(DialogButton.First);

    protected void OnClickBackground() => OnClickClose();

    protected override void OnAndroidBackButton()
    {
        if (closeButtonIsOn) OnClickClose();
    }

    /// <summary>The first button, unless it spends something, or the end of a dialog that only tells something.</summary>
    protected override void OnEnter()
    {
        // A missing or hidden first button makes Enter act like the back button. A visible one
        // that costs something ignores Enter, so nothing is spent by a stray key.
        if (firstButton is not { sceneObject.activeInHierarchy: true }) OnAndroidBackButton();
        else if (!firstButton.costs) firstButton.Click();
    }

    /// <summary>A press beside the window closes it.</summary>
    protected void AddDialog(Widget window)
    {
        AddWindow(window);
        Add(background = new Button(OnClickBackground).FillWindow());
        // Second among its siblings, it lies above the first and below the later ones, so it
        // doesn't take the presses meant for those.
        background.sceneObject.siblingIndex = 1;
    }

    protected virtual void OnClickButton(DialogButton button)
    {
        // Presses during the opening animation are dropped, and so is any press after the first,
        // because state has left Opened by then.
        if (state != PopupState.Opened) return;
        state = PopupState.Closing;
        result = button;
        animator!.SetTrigger(closeTrigger);
    }
}

/// <summary>A dialog whose template has its own texts.</summary>
public partial class StaticDialog : AbstractDialog
{
    public void OnClickSecond() => OnClickButton(DialogButton.Second);

    /// <summary>The advice may stand in the second place.</summary>
    protected override void OnEnter() => BackButtonController.PressGreen();

    public static StaticDialog LoadDialog(string dialogName) =>
        Address.Instantiate<StaticDialog>("Popups/Dialogs/" + dialogName)
            ?? throw new KeyNotFoundException($"{dialogName} has no template");

    public static async Task<DialogButton> Show(string dialogName)
    {
        var dialog = LoadDialog(dialogName);
        await dialog.WaitUntilGone();
        // Releases the instance only if its destruction hasn't begun. The result is a plain field
        // and stays readable afterwards.
        if (!dialog.isBeingDestroyed) Address.ReleaseInstance(dialog);
        return dialog.result;
    }
}
