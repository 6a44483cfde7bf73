/*
 * Builds the widgets of the quest popup once, with empty texts and a neutral look. Init fills them
 * afterwards and does so again after each change of state, so whatever depends on the state
 * belongs there.
 */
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
        // The full height, with room for the button; Init takes that room away while the quest
        // runs.
        window = Kit.Window(Keys.Quest, OnClickClose, height: Height);
        smileImage = Kit.Icon("campSmiley", rimmed: true);
        questTypeText = Kit.Line("", Lettering.Heading, TextAlign.Center);
        progressText = Kit.Bar(Look.Blue);
        rewardLabelText = Kit.Line("", Lettering.RowTitle.In(Palette.Slate));
        rewardText = Kit.Line("", Lettering.BigNumber, TextAlign.Right);
        timer = new() { allowPulsing = false };
        // OnClickButton goes by the state of the quest and not by this label, which Init changes.
        button = Kit.Button(Keys.Accept_quest, OnClickButton);
        window.ShowFirst(Kit.Poster(smileImage).With(timer.At(-18, -16, 0, 50, 1, 1))).body.Add(inputGroup,
            questTypeText.Top(246, 64, 12, 12), progressText.Top(320, 56, 12, 12),
            Kit.Inset().Top(396, 110).With(rewardLabelText.Fill(28, 0, 560, 0), rewardText.Fill(280, 0, 28, 0)),
            button.Alone());
        AddWindow(window);
    }
}
