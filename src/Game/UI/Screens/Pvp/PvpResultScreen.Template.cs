namespace Game;

partial class PvpResultScreen
{
    const float HeadTop = 168, FilmTop = 322, FilmAlone = 640, FilmHeight = 300, TableTop = 640, ActionsHeight = 230;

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
        tableColumnNames = new Box { name = "Columns" }.Top(TableTop, 40, 28, 28).With(
            Kit.Line(Keys.Position, Lettering.Label.Sized(28).In(Palette.White)).Fill(26, 0, 600, 0), Kit.Line(Keys.Points, Lettering.Label.Sized(28).In(Palette.White), TextAlign.Right).Fill(600, 0, 26, 0));
        trophy = new Box { name = "Trophy", active = false }.Top(FilmTop, FilmHeight).With(Kit.Glow().At(0, 0, 620, 620), Kit.Icon("trophy", rimmed: true).At(0, 0, 270, 270));
        resultTable = new PvpTable();
        claimButton = Kit.Button(default, Claim, Look.Green);
        claimButton.shines = true;
        outcome = new Box { name = "Outcome" }.Fill().With(resultText.Top(HeadTop, 140, 40, 40), tableColumnNames, resultTable.Fill(top: TableTop + 34, bottom: ActionsHeight - 14));
        Add(Kit.Backdrop(place.hue), trophy, (film = new()).Top(FilmTop, FilmHeight, 28, 28), outcome,
            new Box { name = "Actions" }.Bottom(0, ActionsHeight).With(new Image(Skins.ActionZone) { takesTouches = true }.Fill(-2000, 0, -2000, 0), claimButton.Bottom(44, 150, 190, 190)));
    }
}
