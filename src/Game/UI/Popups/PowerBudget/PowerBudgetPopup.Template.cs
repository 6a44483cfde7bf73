/*
 * Builds the window of the power budget and fits its height to the lines that are shown. Build
 * creates the entries in two blocs, one for lasting and one for temporary power, with a row of
 * buttons below. Init in the other part of the class fills the entries, which hide themselves when
 * they have no power, and then calls Arrange. That order matters, because Arrange counts only
 * active lines.
 */
namespace Game;

partial class PowerBudgetPopup
{
    const float TextHeight = 116, TitleHeight = 64, Gap = 20, ButtonHeight = 132, Frame = 222;

    public PowerBudgetEntry basePower, skillsPower, tracksAndSeasonPassPower, techTreePower, clubUpgradesPower, trainersPower;
    public PowerBudgetEntry temporarySeasonPass, temporaryEvent, temporaryOther;
    DialogWindow window;
    Label explanation;
    Image lasting, passing;
    Label passingTitle;
    Box buttons;

    [Template("Popups/PowerBudget/PowerBudgetPopup")]
    void Build()
    {
        window = Kit.Window(Keys.Team_power, OnClickClose);
        explanation = Kit.Text(default, Lettering.Body.Sized(32), TextAlign.Center);
        lasting = Bloc(basePower = new("crew", Keys.Base_power_from_cyclists), skillsPower = new("skills", Keys.Power_from_cyclist_skills),
            tracksAndSeasonPassPower = new("road", Keys.Power_from_tracks_and_seasonpass),
            techTreePower = new("tech", Keys.Power_from_tech_tree),
            clubUpgradesPower = new("club", Keys.Power_from_club_upgrades), trainersPower = new("trainer", Keys.Power_from_trainers));
        passingTitle = Kit.Heading(Keys.Temporary_power_ends_in);
        passing = Bloc(temporarySeasonPass = new("seasonPass", Keys.Temporary_power_from_seasonpass),
            temporaryEvent = new("eventToken", Keys.Temporary_power_from_event),
            temporaryOther = new("gift", Keys.Temporary_power_from_other_sources));
        buttons = new Box { name = "Buttons" }.With(new Row { gap = 24, stretch = true }, new SameSize(),
            Way(ScreenType.Techtree, OnClickShowTechTreeScreen), Way(ScreenType.SeasonPass, OnClickShowSeasonPassScreen));
        // The buttons hang from the lower edge, so Arrange only has to leave room for them.
        window.body.Add(explanation, lasting, passingTitle, passing, buttons.Bottom(0, ButtonHeight));
        AddWindow(window);
    }

    static Image Bloc(params PowerBudgetEntry[] entries) => Kit.Inset().With(new Column { stretch = true }).With(entries);

    /// <summary>A button that leads to where more power is to be had.</summary>
    static PushButton Way(ScreenType screen, Action go)
    {
        var place = Place.Of(screen);
        // The button gets no action of its own. The click goes through FeatureButton, together
        // with the gate of the place.
        var button = Kit.Button(place.name, null, Look.Blue, place.icon).Flexible();
        FeatureButton.On(button, place.gate, go, isAlwaysVisible: true);
        return button;
    }

    /// <summary>The window is as high as what there is to tell.</summary>
    void Arrange()
    {
        explanation.Top(0, TextHeight);
        // With three lasting lines and no temporary ones, top goes from 136 to 136 + 228 + 20 =
        // 384, and the window becomes 384 + 132 + 222 = 738 high. One temporary line puts the
        // title at 384 and its bloc at 448, which makes 544 and a height of 898.
        var top = TextHeight + Gap;
        top = Place(lasting, top);
        passingTitle.active = HeightOf(passing) > 0;
        if (passingTitle.active) passingTitle.Top(top, TitleHeight);
        top = Place(passing, passingTitle.active ? top + TitleHeight : top);
        window.height = top + ButtonHeight + Frame;

        // An empty bloc is hidden and gives back top unchanged, so it leaves no gap.
        static float Place(Image bloc, float top)
        {
            var height = HeightOf(bloc);
            bloc.active = height > 0;
            bloc.Top(top, height);
            return height > 0 ? top + height + Gap : top;
        }
    }

    /// <summary>
    /// Each active child counts as one row of 76, so a bloc should hold nothing but
    /// PowerBudgetEntry lines.
    /// </summary>
    static float HeightOf(Image bloc) => PowerBudgetEntry.Height * bloc.sceneObject.children.Count(static line => line.active);
}
