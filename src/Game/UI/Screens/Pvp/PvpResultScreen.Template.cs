namespace Game;

partial class PvpResultScreen
{
    const float TeamsTop = 160, HeadTop = 144, FilmTop = 262, FilmHeight = 262, TableTop = 530, RowHeight = 99, ActionsHeight = 230;

    /// <summary>Nobody knows it while they still ride.</summary>
    Box outcome;

    [Template("Screens/PvpResultScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.PvpResult);
        (gridPosition, showTopPanel) = ((place.column, place.row), true);
        // Once it is left, there is nothing to come back to.
        _defaultIntentFlags = IntentFlags.NoHistory;
        resultText = Kit.Line(default, Lettering.Display.Sized(104).Outlined(Look.Red.lip), TextAlign.Center);
        tableColumnNames = new Box { name = "Columns" }.Top(TableTop, 34, 28, 28).With(
            Kit.Line(Keys.Position, Lettering.Label.Sized(28).In(Palette.White)).Fill(26, 0, 600, 0), Kit.Line(Keys.Points, Lettering.Label.Sized(28).In(Palette.White), TextAlign.Right).Fill(600, 0, 26, 0));
        trophy = new Box { name = "Trophy", active = false }.Top(FilmTop, 300).With(Kit.Glow().At(0, 0, 620, 620), Kit.Icon("trophy", rimmed: true).At(0, 0, 270, 270));
        resultTable = new PvpTable { rowHeight = RowHeight };
        claimButton = Kit.Button(default, Claim, Look.Green);
        claimButton.shines = true;
        outcome = new Box { name = "Outcome" }.Fill().With(resultText.Top(HeadTop, 118, 40, 40), tableColumnNames, resultTable.Fill(top: TableTop + 26, bottom: ActionsHeight - 14));
        Add(Kit.Backdrop(place.hue), trophy, (teams = new()).Fill(28, TeamsTop, 28, 0), film = new(), outcome,
            new Box { name = "Actions" }.Bottom(0, ActionsHeight).With(new Image(Skins.ActionZone) { takesTouches = true }.Fill(-2000, 0, -2000, 0), claimButton.Bottom(44, 150, 190, 190)));
    }
}
