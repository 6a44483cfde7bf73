/*
 * Builds the screen where the club's team is picked and lays it out for narrow and wide windows.
 * Build makes the team, the crew and the card animator and hands them to the assembler, and
 * Arrange, given to the Spread, places the same widgets anew for the width it is told.
 */
namespace Game;

partial class CvcTeamScreen
{
    /// <summary>
    /// In the narrow layout the band runs from 300 to 450, the team from 486 to 946, and the sheet
    /// starts at 1010. Move one and check the gaps to the others.
    /// </summary>
    const float BandTop = 300, TeamTop = 486, SheetTop = 1010, WideTeamTop = 470, SheetHeader = 88;

    [Template("Screens/CvcPreplayScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.CvcPreplay);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        team = Template.Make<CvcTeam>();
        crew = Template.Make<Crew>(static crew => crew.cardTemplate = PreplayCyclistCardUI.card);
        var cardAnimator = Template.Make<PreplayCardAnimator>();
        teamAssembler = new() { team = team, crew = crew, cardAnimator = cardAnimator };
        var band = Kit.NumberBand("power", "0", Keys.Team_power);
        playerPowerText = band.numberText;
        var title = Kit.TitleRow(Keys.Team, "crew", GoBack, Kit.IconButton("info", OnClickInfo).Sized(106, 108));
        var sheet = new Image(Skins.Sheet(SheetHeader)) { name = "Sheet" }
            .With(Kit.Line(Keys.Crew, Lettering.Heading).Top(0, SheetHeader, 172, 400), crew);
        // Declared ahead of its value because Arrange reads it and is itself an argument of the
        // constructor. The wide branch needs it to be set.
        Spread? page = null;
        Add(Kit.Backdrop(place.hue), teamAssembler, page = new Spread(Arrange).With(title, sheet, team, band, cardAnimator));

        // In a wide window the team stands on the left and the crew beside it.
        void Arrange(bool isWide)
        {
            const float Left = 40, TeamWidth = 1000;
            // Settles cards still in flight before the places they fly between are moved.
            teamAssembler.Finish();
            band.runsOff = !isWide;
            title.Lay(isWide, Left, TeamWidth);
            if (isWide)
            {
                // Starts beyond the page's left edge and is wider by the same amount, so its right
                // end stays at 1060 however large beyond is. The sheet begins at 1084.
                band.At(-page!.beyond, -BandTop + 10, Left + TeamWidth + 20 + page.beyond, 150, 0, 1);
                team.At(Left, -WideTeamTop, TeamWidth, 860, 0, 1);
                sheet.Fill(Left + TeamWidth + 44, Spread.Top, Left, BottomPanel.Height - 6);
                crew.Fill(top: SheetHeader + 26, bottom: 12);
            }
            else
            {
                band.Top(BandTop, 150);
                team.Top(TeamTop, CvcTeam.RowHeight);
                sheet.Fill(top: SheetTop);
                crew.Top(SheetHeader + 40, Crew.Height + 10);
            }
            team.Lay(isWide);
            crew.Lay(isWide);
        }
    }
}
