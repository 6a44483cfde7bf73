/*
 * Builds the widgets of the duel screen and places them for a narrow or a wide window. Build makes
 * the tables, team, crew and fights, connects them with the assembler and the header, and hands
 * Arrange to the Spread as its layout. Arrange sets positions and sizes from the constants below
 * and then lets team and crew lay out their own content. BuildFights and Fight make the buttons
 * and enter them in raceButtons, through which the rest of the screen sets prices and visibility.
 */
namespace Game;

partial class PvpScreen
{
    /// <summary>
    /// Distances from the top of a narrow page, where the parts stand one below the other; the
    /// fights end at 1420 + 226 = 1646. At takes such a distance negated, Top takes it as it is.
    /// </summary>
    const float TablesTop = 288, BandTop = 684, TeamTop = 820, CrewTop = 1090, EnergyTop = 1360, FightsTop = 1420, FightsHeight = 226;
    /// <summary>
    /// In a wide window the power band follows the team, so a change of PvpTeam.WideHeight moves it
    /// along.
    /// </summary>
    const float WideTeamTop = Spread.Top + 146, WideBandTop = WideTeamTop + PvpTeam.WideHeight + 30;

    NumberBand band;
    TitleRow title;
    Spread page;
    Image crewGround;
    Widget energy, races;

    [Template("Screens/PvpScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Pvp);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        (dailyTable, weeklyTable, monthlyTable) = (League(Keys.Daily_score, Look.Yellow, PvpLeaderboardType.DAY),
            League(Keys.Weekly_score, Look.Blue, PvpLeaderboardType.WEEKLY),
            League(Keys.Monthly_score, Look.Purple, PvpLeaderboardType.MONTH));
        team = Template.Make<PvpTeam>();
        crew = Template.Make<Crew>(static crew => crew.cardTemplate = PvpCyclistCardUI.card);
        (crew.cardSize, crew.endsWithRecruiting, crew.row.gap) = (new(PvpCyclistCardUI.Width, PvpCyclistCardUI.Height), false, new(18));
        crew.scrollingPanel.mask.insets = new(-2000, -30, -2000, -30);
        var cardAnimator = Template.Make<PreplayCardAnimator>();
        // The assembler works on these very objects, so all three have to be made before it.
        teamAssembler = new() { team = team, crew = crew, cardAnimator = cardAnimator };
        band = Kit.NumberBand("power", "0", Keys.Team_power);
        teamPowerText = band.numberText;
        var (energyText, energyGenerationText) = (Kit.Chip("energyChamp", framed: true), Kit.Chip());
        energyGenerationText.name = "Timer";
        // The header writes into the labels of the tables and chips made above; it has none of its
        // own here.
        headerUI = new()
        {
            dailyScoreText = dailyTable.scoreText, weeklyScoreText = weeklyTable.scoreText, monthlyScoreText = monthlyTable.scoreText,
            energyText = energyText, energyGenerationText = energyGenerationText,
        };
        crewGround = new Image(Skins.Inset) { name = "Crew", color = Palette.White.WithAlpha(90) };
        Add(Kit.Backdrop(place.hue), teamAssembler, headerUI,
            page = new Spread(Arrange).With(band, title = Kit.TitleRow(place.name, place.icon, GoBack, Kit.TitleButtons(
                    Kit.IconButton("calendar", OnClickShowLeagues)
                        .With(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum, [AlertGroup.PvpReward])),
                    Kit.IconButton("gift", OnClickShowRewards), Kit.IconButton("people", OnClickShowNextOpponents))),
                dailyTable, weeklyTable, monthlyTable, crewGround, crew, team,
                energy = new Button(PvpHeaderUI.OnClickChampEnergy) { name = "Champion energy" }.With(
                    new Row { gap = 14, align = new(0, 0.5f) }, energyText, energyGenerationText),
                races = BuildFights(), cardAnimator));
    }

    /// <summary>In a wide window the team and its fights stand on the left, the leagues and the crew beside them.</summary>
    void Arrange(bool isWide)
    {
        const float Left = 1020, WideTablesTop = Spread.Top + 12, TableHeight = 404, WideCrewTop = WideTablesTop + TableHeight + 24;
        // Cards in flight are settled first, because the places they are heading for move below.
        teamAssembler.Finish();
        foreach (var (column, table) in new[] { dailyTable, weeklyTable, monthlyTable }.Index())
        {
            // A step is a table and its gap of 14. On a wide page of 1920 it is (1920 - 1020 - 14)
            // / 3 = 295.3, and the last table ends at 1892, which leaves 28 at the right. Narrow
            // tables start at 28, 374 and 720 and end at 1052.
            var step = isWide ? (page.rectTransform.size.X - Left - 14) / 3 : 346;
            table.At((isWide ? Left : 28) + column * step, isWide ? -WideTablesTop : -TablesTop, step - 14, TableHeight, 0, 1);
        }
        band.runsOff = !isWide;
        title.Lay(isWide, 28, Left - 56);
        // Negative insets let the cards show beyond the panel. In a wide window the sides get just
        // 20, as the leagues and the crew stand right beside the team.
        team.teamPanelScroller.Get<ScrollView>()!.mask.insets = new(isWide ? -20 : -2000, -30, -2000, -40);
        if (isWide)
        {
            // The band starts as far left of the page as it is made wider, so its right end stays
            // at Left - 14 = 1006.
            band.At(-page.beyond, -WideBandTop, Left - 14 + page.beyond, 150, 0, 1);
            // Measured from the bottom here: the fights reach up to 24 + 226 = 250 above the
            // bottom panel, and the energy starts at 266.
            energy.At(28, BottomPanel.Height + FightsHeight + 40, 480, 54, 0, 0);
            races.At(28, BottomPanel.Height + 24, Left - 56, FightsHeight, 0, 0);
            crewGround.Fill(Left, WideCrewTop, 28, BottomPanel.Height + 24);
            team.At(0, -WideTeamTop, Left, PvpTeam.WideHeight, 0, 1);
            crew.Fill(Left, WideCrewTop + 20, 28, BottomPanel.Height + 24);
        }
        else
        {
            band.Top(BandTop, 150);
            energy.At(28, -EnergyTop, 480, 54, 0, 1);
            races.Top(FightsTop, FightsHeight, 28, 28);
            crewGround.Top(CrewTop, 262, -2000, -2000);
            team.Top(TeamTop + 4, PvpCyclistCardUI.Height + 10);
            crew.Top(CrewTop - 1, 264);
        }
        team.Lay(isWide);
        crew.row.gap = new(isWide ? 14 : 18);
        // ScaleForCrew reads the rectangle and the gap of the crew, so both have to be set before
        // this line.
        crew.cardSize = new Vector2(PvpCyclistCardUI.Width, PvpCyclistCardUI.Height) * (isWide ? ScaleForCrew() : 1);
        crew.Lay(isWide);
    }

    /// <summary>The largest scale of the cards at which the whole crew is seen at once; 1 where it is too large.</summary>
    float ScaleForCrew()
    {
        const float Largest = 1.7f;
        var (room, gap) = (crew.rectTransform.size, crew.row.gap);
        // For a scale the function gives how many cards fit side by side and how high a row is. A
        // row of n cards has n - 1 gaps, hence the gap added to the room: with a room of 836, a
        // gap of 14 and cards of 150 it is (800 + 14) / 164 = 4.96, so four whole cards.
        return Spread.FindScale(Largest, Cyclists.instance.GetCurrentTeam().Count + 1, room.Y,
            scale => ((room.X - 36 + gap.X) / (PvpCyclistCardUI.Width * scale + gap.X), PvpCyclistCardUI.Height * scale + gap.Y));
    }

    /// <summary>
    /// The type is captured by both handlers, so the three tables can share OnClickLeader, which
    /// gets just the place from the table.
    /// </summary>
    Standings League(LocalText name, Look look, PvpLeaderboardType type)
    {
        var table = Kit.Standings(name, look);
        (table.scoreText.icon, table.scoreText.iconSize) = (Icons.Get("pvpScore"), 46);
        table.clicked += () => PvpTablePopup.Show(type).Forget();
        table.leaderClicked += place => OnClickLeader(type, place);
        return table;
    }

    /// <summary>
    /// Both panels are built in the same box, and Init shows one of them. Being made here, they
    /// must exist before Init runs.
    /// </summary>
    Box BuildFights()
    {
        advancedRacePanel = new Box { name = "Fights" }.Fill().With(new Row { gap = 14, stretch = true, expand = true },
            Fight(PvpFightType.PowerDecrease, Keys.Pvp_easy, Look.Yellow), Fight(PvpFightType.Standard, Keys.Pvp_normal, Look.Green),
            Fight(PvpFightType.PowerBoost, Keys.Pvp_all_in, Look.Yellow));
        noviceRacePanel = new Box { name = "First fights" }.Fill(200, 0, 200, 0)
            .With(new Row { stretch = true, expand = true }, Fight(PvpFightType.Standard, Keys.Race, Look.Green));
        return new Box { name = "Races" }.With(fights, advancedRacePanel, noviceRacePanel);
    }

    /// <summary>
    /// The single fight takes 140, the several ones start at 148 and are 78 high: together 226,
    /// which is FightsHeight.
    /// </summary>
    Box Fight(PvpFightType type, LocalText name, Look look)
    {
        return new Box { name = $"{type}" }.Flexible()
            .With(Make(name, isMulti: false).Top(0, 140), Make("5x", isMulti: true).Top(148, 78, 30, 30));

        PushButton Make(LocalText text, bool isMulti)
        {
            var button = Kit.Button(text, () => StartCompetition(type, isMulti).Forget(), look, "energyChamp", "", stacked: !isMulti);
            // ShowCosts finds the button here to write its price and, for several fights, its
            // count. One build enters eight: six for the three advanced fights, two for the novice
            // one.
            raceButtons.Add((type, isMulti, button));
            return button;
        }
    }
}
