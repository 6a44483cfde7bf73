/*
 * Asks the player to confirm turning a rider into a trainer, with the trainer's power, the price
 * and an optional warning. Show passes Init to Ask, which fills the built dialog and returns the
 * player's answer. Nothing is paid or promoted here; the caller acts on the button.
 */
namespace Game;

/// <summary>Asks before a rider hangs up his bike.</summary>
public sealed class PromoteToTrainerDialog : AbstractDialog
{
    public Label costText;

    [Template("Popups/Dialogs/PromoteToTrainerDialog")]
    void Build()
    {
        var window = Kit.Window(Keys.Promotion, OnClickClose, height: 860);
        dialogText = Kit.Text(default, align: TextAlign.Center);
        costText = Kit.Line(default, Lettering.RowTitle, TextAlign.Center);
        firstButton = Kit.Button(Keys.Promote, OnClickFirst);
        // Marks the first button as one that pays, like the one in Dialog.AskToPay.
        firstButton.spends = true;
        firstButtonText = firstButton.label!;
        // The window has a fixed height, so the places are fixed too: the text runs from 246 to
        // 416 and the cost line starts at 420.
        window.ShowFirst(Kit.Poster("skillTrainer")).body.Add(dialogText.Top(246, 170), costText.Top(420, 50), firstButton.Alone());
        AddDialog(window);
    }

    public static Task<DialogButton> Show(int trainerPower, int cost, string? warning = null) =>
        Ask<PromoteToTrainerDialog>(dialog => dialog.Init(trainerPower, cost, warning));

    void Init(int trainerPower, int cost, string? warning)
    {
        dialogText.text = Keys.trainer_promotion_are_you_sure.Translate(("{powerNumber}", $"{trainerPower:N0} {TmpIcons.power}"));
        // The warning goes on a line of its own below the question and shares its 170 units of
        // height.
        if (warning != null) dialogText.text += $"\n{warning}";
        costText.text = $"{Keys.cost.Translate()}: {cost:N0} {ResourceType.tier_upgraders.GlyphNamed(cost)}";
    }
}
