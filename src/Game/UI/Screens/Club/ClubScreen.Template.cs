/*
 * Builds the club screen from a locked notice and two panels, one for players with a club and one
 * for those without. Both panels are made at once and wired to the handlers in the rest of the
 * class, which later shows one of them. Spread calls Arrange for both, so the hidden one is also
 * laid out when its turn comes.
 */
namespace Game;

partial class ClubScreen
{
    public Widget lockedPanel;
    public ClubPanelNoClub noClubPanel;
    public ClubPanelWithClub withClubPanel;
    public FeatureAvailability? clubAvailability;

    [Template("Screens/ClubScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Club);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        clubAvailability = LocalDefs.instance.clubsAvailability;
        lockedPanel = new Box { name = "Locked", active = false }.Fill().With(Kit.TitleRow(place.name, place.icon),
            Kit.Empty("lock", Keys.locked_clubs_requirement_text.Translate(("{number}", $"{clubAvailability?.availableAt}")),
                Kit.Button(Keys.Race, RoadmapScreen.Open)).Fill());
        (noClubPanel, withClubPanel) = (Template.Make<ClubPanelNoClub>(), Template.Make<ClubPanelWithClub>());
        // With both inactive shownPanel is null, and ShowChanges ignores news until a panel has
        // been chosen.
        noClubPanel.active = withClubPanel.active = false;
        noClubPanel.clubCreated += PlayerBecameClubMember;
        noClubPanel.clubJoined += PlayerBecameClubMember;
        withClubPanel.clubLeaveClicked += OnClubLeave;
        foreach (var panel in new ClubPanel[] { noClubPanel, withClubPanel })
        {
            panel.tabClicked += AddToVisitedTabsHistory;
            panel.controlPanelButtonClicked = OnControlPanelButtonClicked;
        }
        Add(Kit.Backdrop(place.hue), lockedPanel, new Spread(Arrange).With(noClubPanel, withClubPanel));

        void Arrange(bool isWide)
        {
            noClubPanel.Arrange(isWide);
            withClubPanel.Arrange(isWide);
        }
    }
}
