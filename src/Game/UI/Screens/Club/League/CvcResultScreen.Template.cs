/*
 * Builds the result screen with its place in the grid, its background, the two colours to choose
 * from and both panels. Both claim buttons lead to the same handler, so either panel can be the
 * one that stays.
 */
namespace Game;

partial class CvcResultScreen
{
    [Template("Screens/CvcResultScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.CvcResult);
        gridPosition = (place.column, place.row);
        // Once it is left, there is nothing to come back to.
        _defaultIntentFlags = IntentFlags.NoHistory;
        (bgWinColor, bgLoseColor) = (Hue.Legendary.bottom, Hue.Club.bottom);
        (winPanel, losePanel) = (Template.Make<CvcWinPanel>(), Template.Make<CvcLosePanel>());
        winPanel.claimButton.clicked += OnClickClaim;
        losePanel.claimButton.clicked += OnClickClaim;
        Add(background = new Image(Skins.Plain) { name = "Background" }.Fill(), winPanel, losePanel);
    }
}
