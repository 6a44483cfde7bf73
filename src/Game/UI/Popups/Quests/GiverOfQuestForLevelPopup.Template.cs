namespace Game;

partial class GiverOfQuestForLevelPopup
{
    public Label questTypeText, rewardLabelText, rewardText;
    public Bar progressText;
    public Image smileImage;
    public TimerUI timer;
    public PushButton button;
    DialogWindow window;

    [Template("Popups/GiverOfQuestForLevelPopup")]
    void Build()
    {
        window = Kit.Window(Keys.Quest, OnClickClose, height: Height);
        smileImage = Kit.Icon("campSmiley");
        questTypeText = Kit.Text("", Lettering.RowTitle);
        progressText = Kit.Bar(Look.Blue);
        rewardLabelText = Kit.Text("", Lettering.Caption);
        rewardText = Kit.Line("", Lettering.BigNumber);
        timer = new() { allowPulsing = false };
        button = Kit.Button(Keys.Accept_quest, OnClickButton);
        window.body.Add(inputGroup,
            smileImage.At(12, -10, 180, 180, 0, 1), questTypeText.Top(14, 100, 216, 12), timer.At(216, -128, 0, 50, 0, 1),
            progressText.Top(210, 56, 12, 12),
            Kit.Inset().Top(292, 124).With(rewardLabelText.At(26, 0, 270, 60, 0), rewardText.Top(24, 76, 310, 20)),
            button.Alone());
        smileImage.rectTransform.pivot = timer.rectTransform.pivot = new(0, 1);
        AddWindow(window);
    }
}
