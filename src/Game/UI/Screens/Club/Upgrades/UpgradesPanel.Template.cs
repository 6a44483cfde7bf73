/*
 * Builds the panel's two tab buttons, the tag for the club's prestige and the scrolling list that
 * the other half of the class fills with cards.
 */
namespace Game;

partial class UpgradesPanel
{
    readonly Group buttons = new();
    readonly Plate prestigePoints = Kit.Tag("prestige");
    RectTransform cards;
    PushButton upgradesButton, benefitsButton;

    /// <summary>What the club has to spend, and on what: for good, or for some days.</summary>
    void Build()
    {
        upgradesButton = Kit.Button(Keys.Upgrades, OnClickSwitchToUpgradesTab);
        benefitsButton = Kit.Button(Keys.Benefits, OnClickSwitchToBenefitsTab);
        var head = new Box { name = "Head" }.Top(20, 84, 28, 28)
            .With(upgradesButton.At(0, 0, 330, 80, 0), benefitsButton.At(346, 0, 330, 80, 0), prestigePoints.At(0, 0, 0, 70, 1));
        prestigePoints.style = Lettering.RowTitle;
        // The head ends at 104 and the list starts at 112. The head is added last, so it is drawn
        // above the list.
        Add(buttons, Kit.List(out cards, gap: 12).Get<ScrollView>()!.Fill(top: 112, bottom: BottomPanel.Height).BehindBar(), head);
    }
}
