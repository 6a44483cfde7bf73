/*
 * Builds the widgets of the pre-race screen and places them for a narrow or a wide window. Build
 * makes the parts once and hands the same team to the power panel, the skill tags and the
 * assembler; Init later fills them with a track. Arrange is handed to Spread and lays out the
 * parts for the shape it is given, which can happen before Init has set the track. PlaceInfo
 * decides whether the selection hint is wanted and fits, and runs from Arrange as well as from
 * each update of the team's power.
 */
namespace Game;

partial class PreplayScreen
{
    /// <summary>
    /// The sheet and the menu reach a few units into the actions zone: with ActionsHeight 257 the
    /// sheet ends 251 above the bottom, so that no gap shows between them.
    /// </summary>
    const float SheetTop = 1034, SheetHeader = 88, ActionsHeight = 257, ButtonHeight = 155;

    TitleRow titleRow;
    SkillTagsPanel skillTags;
    Label crewCount;
    ScalarTween pulse;
    Spread spread;
    Widget sheet, actions, buttons;
    QuickMenuHandler menu;

    [Template("Screens/PreplayScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Preplay);
        (gridPosition, showTopPanel) = ((place.column, place.row), true);
        // The team comes first, as the panel, the tags and the assembler below are given this very
        // instance.
        team = Template.Make<PreplayTeam>();
        powerPanel = Template.Make<PreplayPowerPanel>(panel => panel.team = team);
        skillTags = Template.Make<SkillTagsPanel>(panel => panel.team = team);
        crew = Template.Make<Crew>(crew => crew.cardTemplate = PreplayCyclistCardUI.card);
        var cardAnimator = Template.Make<PreplayCardAnimator>();
        teamAssembler = new() { team = team, crew = crew, cardAnimator = cardAnimator };
        menu = new();
        var info = Kit.IconButton("info", () => powerPanel.OnClickInfo());
        // Later children lie over earlier ones: the actions cover the sheet's lower edge, and the
        // card animator comes last, over everything else in the spread.
        Add(Kit.Backdrop(place.hue), teamAssembler, spread = new Spread(Arrange).With(
            titleRow = Kit.TitleRow(default, "podium", GoBack,
                menu.isQuickMenuButtonActive ? Kit.TitleButtons(menu.toggle, info) : Kit.TitleButtons(info)),
            powerPanel, infoPanel = Info(), sheet = BuildCrew(), team, skillTags, menu, actions = BuildActions(), cardAnimator));
        // Made after the widgets, because it is handed the whole screen.
        hints =
            new() { screen = this, tierUpgradingAvailability = LocalDefs.instance.tierUpgradingAvailability, maxLevelAddDomestique = 6 };
        Add(hints);
    }

    /// <summary>In a wide window the team stands on the left and the crew beside it.</summary>
    void Arrange(bool isWide)
    {
        const float Left = 40, TeamWidth = 1042, TeamTop = 492, WideActions = 208;
        // Cards still on their way are brought to an end before the places they head for move.
        teamAssembler.Finish();
        titleRow.Lay(isWide, Left, TeamWidth);
        if (isWide)
        {
            powerPanel.At(Left, -(Spread.Top + 122), TeamWidth, 200, 0, 1);
            team.At(Left, -TeamTop, TeamWidth, 860, 0, 1);
            skillTags.At(Left + 582, -TeamTop, 460, 62, 0, 1);
            sheet.Fill(Left + TeamWidth + 44, Spread.Top, Left, WideActions - 6);
            actions.Bottom(0, WideActions);
            buttons.At(0, 28, 1500, ButtonHeight, 0.5f, 0);
            // Centres a menu of full screen width on the team's column: with Screen.Width 1242 it
            // starts at 40 + (1042 - 1242) / 2 = -60, and both middles lie at 561.
            menu.At(Left + (TeamWidth - Screen.Width) / 2, WideActions - 10, Screen.Width, 0, 0, 0);
        }
        else
        {
            powerPanel.Top(304, 200, 28, 28);
            team.Top(538, PreplayTeam.Height);
            skillTags.Top(566, 62, left: 318, right: 16);
            sheet.Fill(top: SheetTop, bottom: ActionsHeight - 6);
            actions.Bottom(0, ActionsHeight);
            buttons.Bottom(52, ButtonHeight, 28, 28);
            menu.Bottom(ActionsHeight - 10, 0);
        }
        team.Lay(isWide);
        crew.Lay(isWide);
        // Before Init there is no track, and PlaceInfo reads its roadmap.
        if (track != null) PlaceInfo();
    }

    Widget Info()
    {
        infoText = Kit.Text(default, Lettering.Small.Sized(28).In(Palette.White));
        return new Box { name = "Info" }.With(Kit.Icon("hand", rimmed: true).At(0, 0, 74, 74, 0), infoText.Fill(left: 92));
    }

    /// <summary>
    /// The title and the count share one row, so the count moves along with the length of the
    /// title. UpdateCrewTitle fills both.
    /// </summary>
    Widget BuildCrew()
    {
        pickFromTheseText = Kit.Line(default, Lettering.Heading);
        crewCount = Kit.Line(default, Lettering.Heading.In(Palette.Slate));
        minimumPowerText = Kit.Line(default, Lettering.Number.Sized(34), TextAlign.Right);
        return new Image(Skins.Sheet(SheetHeader)) { name = "Sheet" }.With(
            new Box { name = "Title" }.Top(0, SheetHeader, left: 172, right: 400)
                .With(new Row { gap = 22, align = new(0, 0.5f) }, pickFromTheseText, crewCount),
            minimumPowerText.Top(0, SheetHeader, left: 640, right: 34), crew.Fill(top: SheetHeader + 26, bottom: 12));
    }

    /// <summary>The leader, who could ride the first races without the player.</summary>
    Image simulateCyclistImage;

    Widget BuildActions()
    {
        multiSimulateButton = new MultiSimulateButton();
        simulateButton = Kit.Button(Keys.Simulate, OnClickSimulate, Look.Yellow, icon: "simulate");
        startButton = Kit.Button(Keys.Race, OnClickStart, Look.Green, "energy", default(LocalText));
        simulateButton.Add(pulse = Motion.Pulse(simulateButton));
        // Off until UpdateBottomPanelButtons finds optimal power on one of the first tracks.
        pulse.enabled = false;
        // Starts with face 0; UpdateBottomPanelButtons swaps in the face of the rider in the main
        // slot.
        simulateCyclistImage = Kit.Face(0, PortraitForm.Round);
        simulateButton.Add(simulateCyclistImage.At(-16, 46, 92, 92, 1, 1));
        // The zone reaches 2000 past both sides and takes touches itself, so a tap between the
        // buttons doesn't land on what lies behind.
        return new Box { name = "Actions" }.With(new Image(Skins.ActionZone) { takesTouches = true }.Fill(-2000, 0, -2000, 0),
            buttons = new Box { name = "Buttons" }.With(new Row { gap = 18, stretch = true },
                superTrackInfoPanel = BuildSuperTrack().Sized(396, 0), multiSimulateButton.Sized(196, 0), simulateButton, startButton));
    }

    Widget BuildSuperTrack()
    {
        superTrackProgressText = Kit.Line(default, Lettering.Number.Sized(52).In(Palette.GoodOnInk));
        additionalInfoText = Kit.Text(default, Lettering.Small.Sized(27).In(Palette.LabelOnInk));
        superTrackIcon = Kit.Icon("gold", rimmed: true);
        return new Button(ShowHintMustSimulate) { name = "Super track" }.With(new Image(Skins.RacePanel) { takesTouches = false }.Fill(),
            superTrackIcon.At(20, 0, 92, 92, 0), superTrackProgressText.Top(10, 56, left: 128, right: 16),
            additionalInfoText.Top(66, 72, left: 128, right: 16));
    }

    /// <summary>Beside the places of a small team, as long as one is free.</summary>
    void PlaceInfo()
    {
        // The least width for the hint in a narrow window. Two open places end at 318 + 190 = 508,
        // so the hint starts at 532 and needs a Screen.Width of at least 532 + 250 + 40 = 822.
        const float Least = 250;
        var left = team.rightEdge + 24;
        var hasRoom = spread.isWide ? team.hasOneRow : Screen.Width - 40 - left >= Least;
        // The order of the tests matters: isSecondTrackWon needs a roadmap, and it is asked just
        // after isOnInitialRoadmap has shown that there is one.
        infoPanel.active = superTrack == null && (!isOnInitialRoadmap || isSecondTrackWon) && team.HasFreeSlot && hasRoom
            && crew.crewCards.Count > 0;
        if (spread.isWide) infoPanel.At(622, -980, 460, 220, 0, 1);
        else infoPanel.Top(700, 220, left, 40);
    }
}
