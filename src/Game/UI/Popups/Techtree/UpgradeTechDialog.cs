/*
 * Shows one technology and, when it asks, returns the player's yes or no. Each static method loads
 * the dialog through Open, sets up the widgets its case needs and waits until the popup is gone.
 * OnClickPositive notes the yes in a field that GetAnswer reads after the wait, so closing in
 * another way answers false. Nothing is paid or researched here; that is left to the caller.
 */
namespace Game;

/// <summary>One technology: what it does, how far it is, and the question whether it is researched or its research ended at once.</summary>
public sealed partial class UpgradeTechDialog : AbstractPopup
{
    public Label techLabelText, techLevelText, descriptionText;
    public PushButton upgradeButton, speedupButton;
    public Widget timeObject, doneIcon;
    public Label timeText;
    bool result;

    public static Task<bool> AskToResearch(Node node, int cost, ResourceType currency, TimeSpan time)
    {
        var dialog = Open(node);
        dialog.upgradeButton.active = true;
        dialog.upgradeButton.price.icon = Icons.Get(cost == 0 ? "free" : $"{currency}");
        dialog.upgradeButton.price.text = cost == 0 ? Keys.Free : $"{cost:N0}";
        // The transaction is only tried out for the mark on the button, not applied.
        dialog.upgradeButton.tooDear = !new Transaction(currency, cost).CanApply(asCost: true);
        dialog.timeObject.active = time > TimeSpan.Zero;
        dialog.ShowTime(time);
        return dialog.GetAnswer();
    }

    /// <summary>In the last seconds there is nothing to pay for any more.</summary>
    public static Task<bool> AskToSpeedUp(Node node, int cost, Timer running)
    {
        var dialog = Open(node);
        dialog.timeObject.active = true;
        // Written once at the start, so that the time is there before the timer's first tick.
        dialog.ShowTime(running.remainingTime);
        // The timer isn't the dialog's own, so the subscription is handed over together with its
        // undoing.
        dialog.Follow(() => running.ticked += dialog.ShowTime, () => running.ticked -= dialog.ShowTime);
        dialog.speedupButton.active = cost > 0;
        dialog.speedupButton.price.text = $"{cost:N0}";
        dialog.speedupButton.tooDear = Player.instance.gems < cost;
        return dialog.GetAnswer();
    }

    public static Task ShowMaxed(Node node)
    {
        var dialog = Open(node);
        dialog.doneIcon.active = true;
        return dialog.WaitUntilGone();
    }

    void ShowTime(Timer _, TimeSpan remaining) => ShowTime(remaining);
    void ShowTime(TimeSpan time) => timeText.text = Formatting.TimeSpanString(time, 2);

    static UpgradeTechDialog Open(Node node)
    {
        var dialog = Load<UpgradeTechDialog>();
        dialog.icon.sprite = Icons.Get($"{node.definition.skill_type}");
        dialog.techLabelText.text = node.definition.label;
        // A level beyond the top is shown as the top: 7 of 5 reads 5 / 5.
        dialog.techLevelText.text = $"{Keys.Level} {Math.Clamp(node.level, 0, node.maxLevel)} / {node.maxLevel}";
        dialog.descriptionText.text = node.description;
        return dialog;
    }

    async Task<bool> GetAnswer()
    {
        await WaitUntilGone();
        return result;
    }

    public void OnClickPositive()
    {
        // A press counts only while the popup is fully open. The result has to be set before
        // closing, as GetAnswer reads it once the popup is gone.
        if (state != PopupState.Opened) return;
        result = true;
        OnClickClose();
    }
}
