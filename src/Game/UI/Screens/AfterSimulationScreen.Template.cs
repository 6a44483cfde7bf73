/*
 * Builds the result screen with both panels, of which ChoosePanel later keeps one.
 */
namespace Game;

partial class AfterSimulationScreen
{
    [Template("Screens/AfterSimulationScreen")]
    void Build()
    {
        (screenType, gridPosition) = (ScreenType.AfterSimulation, (3, 0));
        // Once it is left, there is nothing to come back to.
        _defaultIntentFlags = IntentFlags.NoHistory;
        (bgWinColor, bgLoseColor) = (Hue.Legendary.bottom, Hue.Club.bottom);
        (winPanel, losePanel) = (Template.Make<WinPanel>(), Template.Make<LosePanel>());
        // Both buttons share one handler, which tells victory from defeat by the panel that
        // ChoosePanel stored in resultPanel.
        winPanel.claimButton.clicked += OnClickClaim;
        losePanel.claimButton.clicked += OnClickClaim;
        Add(afterPlay = new AfterPlay(), background = new Image(Skins.Plain) { name = "Background" }.Fill(), winPanel, losePanel);
    }
}
