/*
 * Shows a rider's figures and skills and returns the button that the player chose.
 * ShowAndGetDialog loads the dialog and fills it at once, so a caller can use its widgets before
 * awaiting WaitUntilClosed, while Show does both in one call. What the answer leads to is up to
 * the caller, as nothing is changed here.
 */
namespace Game;

/// <summary>One rider up close: how strong he is, what he can do, and whether he shall ride.</summary>
public partial class PreplayCyclistDialog : AbstractDialog
{
    public RiderCard portrait;
    public Label powerText, levelText, tierText, skillsText;
    public PushButton upgradeCyclistButton;

    public static Task<DialogButton> Show(Cyclist cyclist, bool inTeam, bool isFirstButtonInteractable) =>
        ShowAndGetDialog(cyclist, inTeam, isFirstButtonInteractable).WaitUntilClosed();

    /// <summary>For callers that point at something in it first.</summary>
    public static PreplayCyclistDialog ShowAndGetDialog(Cyclist cyclist, bool inTeam, bool isFirstButtonInteractable)
    {
        var dialog = LoadDialog<PreplayCyclistDialog>();
        dialog.Init(cyclist, inTeam, isFirstButtonInteractable);
        return dialog;
    }

    public async Task<DialogButton> WaitUntilClosed()
    {
        // The result is read only after the popup is gone, so the caller goes on with the screen
        // free again.
        await WaitUntilGone();
        return result;
    }

    public void OnClickSecond() => OnClickButton(DialogButton.Second);

    void Init(Cyclist cyclist, bool inTeam, bool isFirstButtonInteractable)
    {
        window.headerText.text = cyclist.name ?? "";
        portrait.Show(cyclist);
        powerText.text = $"{cyclist.power:N0}";
        levelText.text = $"{cyclist.level} / {cyclist.maxLevel}";
        tierText.text = $"{cyclist.tier} / {cyclist.max_tier}";
        skillsText.text = CyclistCard.Describe(cyclist);
        firstButton.interactable = isFirstButtonInteractable;
        // The button was built as Add_to_team, so only a rider who is already in the team needs
        // another label.
        if (inTeam) firstButtonText.Say(Keys.Change);
        // Comes after the skills text is set, since the window's height is computed from it.
        FitHeight();
    }
}
