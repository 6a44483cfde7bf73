/*
 * Builds both result panels before the race is decided, wires their buttons and puts them in a
 * hidden box, which ShowResult switches on after ChoosePanel has destroyed the panel not needed.
 */
namespace Game;

partial class Debriefing
{
    void Build()
    {
        winPanel = Template.Make<WinPanel>();
        losePanel = Template.Make<LosePanel>();
        foreach (var panel in new ResultPanel[] { winPanel, losePanel })
        {
            panel.fullBackgroundAnimation = true;
            panel.claimButton.clicked += OnClickClaim;
        }
        losePanel.againButton.clicked += OnClickAgain;
        canvas = new Box { name = "Result", active = false }.Fill().With(winPanel, losePanel);
        this.Fill().Add(new Canvas(Layer.Popups), afterPlay = new AfterPlay(), review = new RaceReview(), canvas);
    }
}
