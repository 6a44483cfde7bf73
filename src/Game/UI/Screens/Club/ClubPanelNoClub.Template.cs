/*
 * Makes the title, the three tabs and their sections in Build, and places them for a narrow or a
 * wide window in Arrange. Build must come first, since Arrange and Init use widgets that are null
 * until then. Arrange may run again whenever the width changes, as it sets both cases in full.
 */
namespace Game;

partial class ClubPanelNoClub
{
    const float TabsTop = 290, SearchHeight = 92;

    public TextField searchInputField;
    public Label recommendedClubsText;
    public Widget noClubsFoundText, noAnswer;
    public PushButton createButton;
    TitleRow title;
    Widget clubsPanel, createPanel, rankingPanel;
    RectTransform clubsPanelClubsList, rankingPanelClubsList;
    readonly ClubForm form = new();
    readonly Group buttons = new();

    void Build()
    {
        var place = Place.Of(ScreenType.Club);
        this.Fill().Add(buttons);
        // The sections are stored while they are handed over, because PanelActivated compares
        // against these fields to know what to fill.
        AddTabs(TabsTop, (ClubList, Keys.Clubs, OnClickClubs, clubsPanel = BuildClubs()),
            (Create, Keys.Create_club, OnClickCreate, createPanel = BuildForm()),
            (Ranking, Keys.Top_clubs, OnClickRanking,
                rankingPanel = new Box { name = "Ranking" }.With(List(out rankingPanelClubsList, 0))));
        Add(title = Kit.TitleRow(Keys.Join_club, place.icon));
    }

    /// <summary>In a wide window the tabs stand beside the title, and the clubs in columns.</summary>
    public void Arrange(bool isWide)
    {
        const float Left = 40, TitleWidth = 900, FormWidth = 1800, FormScale = 1.35f;
        title.Lay(isWide, Left, TitleWidth);
        // In a wide window the tabs start at 940, right behind the title.
        PlaceTabs(isWide ? Spread.Top + 8 : TabsTop, isWide ? Left + TitleWidth : 0, isWide ? 12 : 0);
        // The panel is not kept in a field; it is found above the form, which BuildForm has put
        // into its body.
        var panel = form.sceneObject.FindAbove<Panel>()!;
        form.Arrange(inColumns: isWide);
        panel.scale = isWide ? FormScale : 1;
        if (isWide)
        {
            // The button stands under the second column.
            panel.At(0, -40, FormWidth, 600, 0.5f, 1);
            form.Fill();
        }
        else
        {
            panel.Top(26, 874, 28, 28);
            form.Top(0, ClubForm.Height);
        }
        createButton.Bottom(0, 132, isWide ? 18 : 0).Across(isWide ? 0.5f : 0, 1);
    }

    /// <summary>
    /// Hands out the content that cards are added to, and ends the list above the bottom panel.
    /// </summary>
    static ScrollView List(out RectTransform list, float top) =>
        Kit.ColumnList(out list, gap: 12).Get<ScrollView>()!.Fill(top: top, bottom: BottomPanel.Height).BehindBar();

    Box BuildClubs()
    {
        searchInputField = Kit.Prose(Keys.Search_for_club, "search");
        // Submitting and leaving the field share a handler, which ignores a text it has already
        // looked up, so one entry does not search twice.
        searchInputField.editEnded += OnDeselectSearchInput;
        searchInputField.submitted += OnDeselectSearchInput;
        recommendedClubsText = Kit.Line(default, Lettering.Heading.In(Palette.White).Outlined(Hue.Club.top));
        noClubsFoundText = Kit.Empty("search", Keys.No_clubs_found);
        // This lies in the same place as noClubsFoundText, so the code that fills the section
        // shows at most one of the two.
        noAnswer = Kit.Empty("club", Keys.Join_or_create_club, Kit.Button(Keys.Try_again, OnClickTryAgain));
        // The search field ends at 110 and the heading at 186, so the list can begin at 192.
        return new Box { name = "Clubs" }.With(List(out clubsPanelClubsList, SearchHeight + 100),
            searchInputField.Top(18, SearchHeight, 28, 28), recommendedClubsText.Top(SearchHeight + 34, 60, 40, 40),
            noClubsFoundText.Fill(top: 200, bottom: 500), noAnswer.Fill(top: 200, bottom: 500));
    }

    Box BuildForm()
    {
        // The text stays empty until Init writes the price on it.
        createButton = Kit.Button("", OnClickCreateButton);
        createButton.spends = true;
        var panel = Kit.Panel(Keys.Create_club);
        panel.body.Add(form.Top(0, ClubForm.Height), createButton.Bottom(0, 132));
        return new Box { name = "Create" }.With(panel);
    }
}
