/*
 * Builds the result screen and works out where everything on it stands, for narrow and wide
 * windows. Build creates the parts and hands Arrange to the page; Init in the other half of the
 * class calls Arrange too, once it knows the number of rows. PlaceFilm moves the film along a path
 * from 0, between the teams, to 1, beside or above the result, and keeps the last value so that
 * Arrange can place it again.
 */
namespace Game;

partial class PvpResultScreen
{
    const float TeamsTop = 160, HeadTop = 144, FilmTop = 262, FilmHeight = 262, TableTop = 530, RowHeight = 99, ActionsHeight = 230,
        WideTop = 300, WideFilmTop = 460;
    /// <summary>
    /// Number of contestants or contests in the table. It decides the table's size in a wide
    /// window, so Init sets it before calling Arrange.
    /// </summary>
    int rows = 1;

    /// <summary>The player's result, hidden while the riders still ride.</summary>
    Box outcome;
    Spread page;

    [Template("Screens/PvpResultScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.PvpResult);
        (gridPosition, showTopPanel) = ((place.column, place.row), true);
        // Once it is left, there is nothing to come back to.
        _defaultIntentFlags = IntentFlags.NoHistory;
        resultText = Kit.Line(default, Lettering.Display.Sized(104).Outlined(Look.Red.lip), TextAlign.Center);
        tableColumnNames = new Box { name = "Columns" }.With(
            Kit.Line(Keys.Position, Lettering.Label.Sized(28).In(Palette.White)).Fill(26, 0, 600, 0),
            Kit.Line(Keys.Points, Lettering.Label.Sized(28).In(Palette.White), TextAlign.Right).Fill(600, 0, 26, 0));
        trophy = new Box { name = "Trophy", active = false }
            .With(Kit.Glow().At(0, 0, 620, 620), Kit.Icon("trophy", rimmed: true).At(0, 0, 270, 270));
        resultTable = new PvpTable { rowHeight = RowHeight };
        claimButton = Kit.Button(default, Claim, Look.Green);
        // The caption is left empty here, as Init and later Tell set it to skipping or to the
        // points.
        claimButton.shines = true;
        outcome = new Box { name = "Outcome" }.Fill().With(resultText, tableColumnNames, resultTable);
        Add(Kit.Backdrop(place.hue), page = new Spread(Arrange).With(trophy, teams = new(), film = new(), outcome,
            new Box { name = "Actions" }.Bottom(0, ActionsHeight).With(
                new Image(Skins.ActionZone) { takesTouches = true }.Fill(-2000, 0, -2000, 0), claimButton.At(0, 44, 700, 150, 0.5f, 0))));
    }

    /// <summary>In a wide window the result stands on the left, over the film, and the table beside it.</summary>
    void Arrange(bool isWide)
    {
        const float Side = 40;
        // Half the page, the width of the left column; used only in a wide window.
        var left = isWide ? page.rectTransform.size.X / 2 : 0;
        teams.Fill(isWide ? Side : 28, isWide ? Spread.Top : TeamsTop, isWide ? Side : 28);
        teams.Lay(isWide);
        trophy.scale = isWide ? 1.7f : 1;
        if (isWide)
        {
            resultText.At(Side, -WideTop, left - 2 * Side, 130, 0, 1);
            trophy.At(Side, -WideFilmTop - 60, left - 2 * Side, 500, 0, 1);
            // Few rows are larger, and as high as the film beside them; many need the whole height.
            var top = rows > 8 ? Spread.Top + 10 : rows > 5 ? WideTop : WideFilmTop - 50;
            // The height between the top of the table and the strip with the button.
            var room = page.rectTransform.size.Y - top - ActionsHeight;
            resultTable.rowHeight = rows > 8 ? RowHeight : PvpResultEntry.Height;
            // Grows the table to fill the room, but never shrinks it. With a room of 700, 4 rows
            // need 4 * 115 + 60 = 520 and grow by 1.35; a single row would reach 4 and is held at
            // 1.75; 20 rows stay at 1.
            var grown = Math.Clamp(room / (rows * (resultTable.rowHeight + 8) + 60), 1, 1.75f);
            // Sizes are divided by the scale that is applied afterwards, so that the scaled
            // columns and table still fill just their half of the page.
            tableColumnNames.At(-Side, -top, (left - Side) / grown, 34, 1, 1).scale = grown;
            resultTable.At(-Side, -top - 30 * grown, (left - Side) / grown, room / grown - 30, 1, 1).scale = grown;
        }
        else
        {
            resultText.Top(HeadTop, 118, 40, 40);
            trophy.Top(FilmTop, 300);
            // Undoes the growth a wide window may have left behind.
            tableColumnNames.scale = resultTable.scale = 1;
            resultTable.rowHeight = RowHeight;
            tableColumnNames.Top(TableTop, 34, 28, 28);
            resultTable.Fill(top: TableTop + 26, bottom: ActionsHeight - 14);
        }
        // The film's path depends on the window too, so it is placed anew at the point it had
        // reached.
        PlaceFilm(filmPlace);
    }

    float filmPlace;

    /// <summary>Moves the film from between the teams to where the result is told.</summary>
    void PlaceFilm(float part)
    {
        filmPlace = part;
        // In a narrow window the top goes from 160 + 434 = 594 to 262 and is 428 halfway, while
        // the height changes from the film's own to 262.
        var (top, height) = (TeamsTop + ContestTeams.RoadTop, ContestFilm.Height);
        if (page.isWide)
        {
            var start = Spread.Top + ContestTeams.WideRoadTop;
            start += (WideFilmTop - start) * part;
            // The lower edge stays 30 above the button strip, and the right margin grows by half
            // the page, so a film across the full width ends up in the left column.
            film.Top(start, page.rectTransform.size.Y - ActionsHeight - 30 - start, 40, 40 + page.rectTransform.size.X / 2 * part);
        }
        else film.Top(top + (FilmTop - top) * part, height + (FilmHeight - height) * part, 28, 28);
    }
}
