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
        firstButtonText = firstButton.label!;
        window.body.Add(Kit.Poster("skillTrainer"), dialogText.Top(246, 170), costText.Top(420, 50), firstButton.Alone());
        background = new Button(OnClickBackground) { takesTouches = true }.Fill(-2000, 0, -2000, 0);
        AddWindow(window);
        background.sceneObject.SetParent(sceneObject);
        background.sceneObject.siblingIndex = 1;
    }

    public static async Task<DialogButton> Show(int trainerPower, int cost, string? warning = null)
    {
        var dialog = LoadDialog<PromoteToTrainerDialog>();
        dialog.Init(trainerPower, cost, warning);
        await dialog.WaitUntilGone();
        return dialog.result;
    }

    void Init(int trainerPower, int cost, string? warning)
    {
        dialogText.text = Keys.trainer_promotion_are_you_sure.Translate(("{powerNumber}", $"{trainerPower:N0} {TmpIcons.power}"));
        if (warning != null) dialogText.text += $"\n{warning}";
        costText.text = $"{Keys.cost.Translate()}: {cost:N0} {ResourceType.tier_upgraders.GlyphNamedBig()}";
    }
}
