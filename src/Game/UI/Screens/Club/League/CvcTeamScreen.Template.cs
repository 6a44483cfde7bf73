namespace Game;

partial class CvcTeamScreen
{
    const float BandTop = 300, TeamTop = 486, SheetTop = 1010, SheetHeader = 88;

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
        Add(Kit.Backdrop(place.hue), teamAssembler, Kit.TitleRow(Keys.Team, "crew", GoBack, Kit.IconButton("info", OnClickInfo).Sized(106, 108)),
            new Image(Skins.Sheet(SheetHeader)) { name = "Sheet" }.Fill(top: SheetTop).With(Kit.Line(Keys.Crew, Lettering.Heading).Top(0, SheetHeader, 172, 400), crew.Top(SheetHeader + 40, Crew.Height + 10)),
            team.Top(TeamTop, CvcTeam.RowHeight), band.Top(BandTop, 150), cardAnimator);
    }
}
