/*
 * Builds the window with three ways to draw a skill, one for gold and two for gems, stacked in a
 * column. Build leaves the panels empty; they must be filled before FitHeight, which goes by their
 * visibility and height.
 */
namespace Game;

partial class ExtraSkillPopup
{
    const float Header = 174, Gap = 18, TextHeight = 64;

    public ExtraSkillChoiceOptionPanel goldChoicePanel, gemChoicePanel1, gemChoicePanel2;
    DialogWindow window;

    [Template("Popups/ExtraSkillPopup")]
    void Build()
    {
        (goldChoicePanel, gemChoicePanel1, gemChoicePanel2) = (new(), new(), new());
        window = Kit.Window(Keys.Extra_skill, OnClickClose, Look.Purple);
        var choices = new Box { name = "Choices" }.Fill(top: TextHeight);
        window.body.Add(Kit.Text(Keys.Draw_one_skill, Lettering.Body, TextAlign.Center).Top(-10, 56),
            choices.With(new Column { gap = Gap, stretch = true }, goldChoicePanel, gemChoicePanel1, gemChoicePanel2));
        Add(inputGroup);
        AddWindow(window);
    }

    /// <summary>Makes the popup as high as what there is to choose from.</summary>
    void FitHeight()
    {
        var choices = new[] { goldChoicePanel, gemChoicePanel1, gemChoicePanel2 }.Where(static choice => choice.active).ToList();
        // Hidden choices add neither height nor gap. Two choices of 250 and 140 give 174 + 64 +
        // 268 + 158 + 40 = 704.
        window.height = Header + TextHeight + choices.Sum(static choice => choice.rectTransform.sizeDelta.Y + Gap) + 40;
    }
}
