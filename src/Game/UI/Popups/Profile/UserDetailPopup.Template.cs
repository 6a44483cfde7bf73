/*
 * Builds the widgets of the player details and arranges them for a narrow or a wide window. Build
 * makes each part once and sorts the parts into arrays, and Arrange moves the same widgets between
 * the columns whenever the window's form changes. PlaceSeason decides where the season button
 * stands, which depends on both the width and the medals. It is therefore called from Arrange and
 * again from Init, once the data is there.
 */
namespace Game;

partial class UserDetailPopup
{
    const float Width = 1000, WideWidth = 1900, Side = 44, Gap = 16, ColumnGap = 36, CardHeight = 124, FactHeight = 88;

    /// <summary>
    /// In a narrow window first holds all parts and the other two are hidden. In a wide one first
    /// and second stand side by side, with below under them.
    /// </summary>
    readonly Box first = new() { name = "First" }, second = new() { name = "Second" }, below = new() { name = "Below" };
    /// <summary>All parts from above, and those that a wide window has at the left, at the right and below both.</summary>
    Widget[] all, left, right, under;
    PushButton season;
    readonly Label noMedals = Kit.Line(Keys.No_medals, Lettering.Label.In(Palette.Slate));

    [Template("Popups/UserDetailPopup")]
    void Build()
    {
        // The header and playerName are the same label, so whatever hides or changes one does so
        // to the other.
        var frame = Kit.Window(default, OnClickClose);
        (window, header, body, playerName) = (frame, frame.headerText, frame.body, frame.headerText);
        playerName.isLiteral = true;
        frame.At(0, -10, Width, 0)
            .Add(new Column { stretch = true, padding = new(Side, Skins.DialogHeader + 26, Side, 48) }, new SizeFitter());
        playerName.Free();
        frame.closeButton.Free();
        activeMedalsPanel = new(Keys.Active_medals) { hideMedalForZeroCount = true, showExpirationDate = true };
        allMedalsPanel = new(Keys.Lifetime_medals) { hideMedalForZeroCount = true };
        var (rank, places, riders, facts, invite) = (Rank(), InTwo(CardHeight, Club(), Road()), Riders(), Facts(), InviteButton());
        // The order in these arrays is the order on screen. A new part belongs in all and in
        // exactly one of the other three, or it would be missing or misplaced in one of the two
        // forms.
        all = [rank, places, activeMedalsPanel, allMedalsPanel, riders, facts, invite];
        (left, right, under) = ([rank, places, facts], [riders], [activeMedalsPanel, allMedalsPanel, invite]);
        body.Add(new Column { gap = 12, stretch = true },
            new Box { name = "Columns" }.With(new Row { gap = ColumnGap }, first.Flexible().With(new Column { gap = 12, stretch = true }),
                second.Flexible().With(new Column { gap = 12, stretch = true })),
            below.With(new Column { gap = 12, stretch = true }));
        season = Kit.IconButton("calendar", null);
        FeatureButton.On(season, LocalDefs.instance.seasonPassAvailability, OnClick);
        activeMedalsPanel.Add(new LayoutElement { minHeight = CardHeight }, season.At(-14, 0, 90, 94, 1).Free(),
            noMedals.At(188, 0, 800, 60, 0).Free());
        frame.arrange = Arrange;
        // Must come after the parts, the season button and the columns exist, since it touches all
        // of them. It gives the window a valid form before any data has come.
        Arrange(isWide: false);
        // A sibling of the window and not its child, because Show hides the window while the
        // spinner turns.
        loadingAnimator = Kit.Spinner().At(0, 0, 220, 220);
        AddWindow(frame);
        Add(loadingAnimator);
    }

    void Arrange(bool isWide)
    {
        window.rectTransform.width = isWide ? WideWidth : Width;
        second.active = below.active = isWide;
        // Narrow, a column is 1000 - 2 * 44 = 912 wide. Wide, each gets (1900 - 88 - 36) / 2 =
        // 888.
        foreach (var side in (Box[])[first, second])
            side.Get<LayoutElement>()!.preferredWidth = isWide ? (WideWidth - 2 * Side - ColumnGap) / 2 : Width - 2 * Side;
        Fill(first, isWide ? left : all);
        activeMedalsPanel.medalsContent.Get<Grid>()!.columns = isWide ? 12 : 5;
        PlaceSeason(isWide);
        // The parts are all in first by now, and the other columns are hidden.
        if (!isWide) return;
        Fill(second, right);
        Fill(below, under);

        static void Fill(Box column, Widget[] parts)
        {
            foreach (var part in parts)
            {
                // Add takes the part over from the column it was in. Moving it to the end each
                // time makes the order follow the array, also for parts that were already here.
                column.Add(part);
                part.sceneObject.SetAsLastSibling();
            }
        }
    }

    /// <summary>A wide window shows no empty line of medals: the way to the season then stands beside all medals.</summary>
    void PlaceSeason(bool isWide)
    {
        const float Room = 130, Edge = 10;
        // True only when the window is wide and there are medals of which none is active. Before
        // Init userDetailData is null, the pattern fails and the button stays with the active
        // medals.
        var isMoved = isWide && userDetailData?.medals is { Count: > 0 } medals && !medals.Exists(static medal => medal.isActive);
        activeMedalsPanel.active = !isMoved;
        // With no medals at all isMoved is false, so the panel that carries this text is visible.
        noMedals.active = isWide && userDetailData?.medals is { Count: 0 };
        (isMoved ? allMedalsPanel : activeMedalsPanel).Add(season);
        var column = allMedalsPanel.Get<Column>()!;
        // The wider right edge keeps the medals clear of the season button. It has to be set back
        // when the button leaves.
        column.padding = column.padding with { right = isMoved ? Room : Edge };
    }

    Box Rank()
    {
        // Gold, silver, bronze: ShowPosition takes the picture at place - 1, so the order must
        // stay.
        positionImages = [Icons.Get("medalGold"), Icons.Get("medalSilver"), Icons.Get("medalBronze")];
        face = Kit.Face(0, PortraitForm.Round);
        playerPositionImage = Kit.Icon("medalGold");
        playerPosition = Kit.Line(default, Lettering.Display.Sized(92));
        countryFlag = Kit.Flag(null);
        playerPower = Kit.Line(default, Lettering.Display.Sized(88), TextAlign.Right);
        // The flag sits in a box of fixed size, so the row keeps its measure when the flag is
        // hidden.
        return new Box { name = "Rank" }.Sized(0, 116).With(
            new Box { name = "Place" }.At(0, 0, 480, 116, 0)
                .With(new Row { gap = 20, align = new(0, 0.5f) }, face.Sized(116, 116), playerPositionImage.Sized(104, 104), playerPosition,
                    new Box { name = "Country" }.Sized(100, 62).With(countryFlag.At(0, 0, 90, 62, 1))),
            playerPower.At(0, 0, 420, 104, 1));
    }

    Widget Club()
    {
        // The badge lies over the plain club icon. When ShowClub hides it for someone without a
        // club, the icon is what remains.
        leagueBadge = new LeagueBadge(84);
        (clubName, clubPosition) = (CardName(), CardValue());
        return Kit.Pressable(
            Kit.Card().With(Kit.Icon("club").At(14, 4, 92, 92, 0), leagueBadge.At(16, 4, 84, 96, 0), clubName, clubPosition), OnClickClub);
    }

    Widget Road()
    {
        // Grey from the start. ShowTrack gives the trophy its colour only if there is a finished
        // track to show.
        trophyImage = new() { sprite = Icons.Get("trophy"), grey = 0.85f };
        (roadmapLabel, bestRoadmapFinishedTrack) = (CardName(), CardValue());
        return Kit.Card().With(trophyImage.At(14, 4, 96, 96, 0), roadmapLabel, bestRoadmapFinishedTrack);
    }

    static Label CardName() => Kit.Line(default, Lettering.RowTitle).Top(16, 46, 122, 16);
    static Label CardValue() => Kit.Line(default, Lettering.Number.Sized(36).In(Palette.Link)).Top(60, 44, 122, 16);

    static Box InTwo(float height, Widget left, Widget right) =>
        new Box { name = "Places" }.Sized(0, height).With(new Row { gap = Gap, stretch = true }, left.Flexible(), right.Flexible());

    Box Riders()
    {
        // Four cards make two rows of two. They begin hidden, and ShowCyclists wakes only as many
        // as there are riders.
        cyclistCards = [.. Enumerable.Range(0, 4).Select(static _ => new UserDetailCyclistCard { active = false })];
        return new Box { name = "Riders" }.With(
            [new Grid { columns = 2, fill = true, gap = new(Gap, 10), cell = new(0, UserDetailCyclistCard.Height) }, .. cyclistCards]);
    }

    Box Facts() => new Box { name = "Facts" }.Sized(0, FactHeight).With(new Row { gap = 8, stretch = true, expand = true },
        Fact("achievements", Keys.Achievements, out achievementsText), Fact("techTree", Keys.Tech_tree, out completedTechTrees),
        Fact("pvp", Keys.Pvp_champ, out pvpChamps));

    /// <summary>
    /// The label is handed out through value while the box is being built, so that Facts can store
    /// it in the field that ShowStatistics fills.
    /// </summary>
    static Box Fact(string icon, LocalText name, out Label value) => new Box { name = icon }.With(
        Kit.Icon(icon).At(0, 0, 78, 78, 0), (value = Kit.Line(default, Lettering.RowTitle)).Top(4, 44, 88),
        Kit.Caption(name).Top(46, 36, 88));

    Box InviteButton()
    {
        // The group belongs to the whole box. Init hides the box through the group's sceneObject,
        // and Invite locks the button through its interactable.
        inviteToClubPanel = new();
        return new Box { name = "Invite" }.Sized(0, 136)
            .With(inviteToClubPanel, Kit.Button(Keys.Invite_this_player_to_your_club, OnClickInvitePlayerToClub, icon: "club").Alone());
    }
}
