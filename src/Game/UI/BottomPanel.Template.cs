using MiscTimer = Game.BadgeAlertGroups.MiscTimer;
using TimekeeperGroup = Game.BadgeAlertGroups.TimekeeperGroup;

namespace Game;

partial class BottomPanel
{
    public const float Height = 196;
    const float Away = Height + 160;
    /// <summary>What the areas get at each side in a wide window.</summary>
    const float Aside = 450;

    Widget areas, lanes;

    void Build()
    {
        rectTransform.pivot = new(0.5f, 0);
        this.Bottom(0, Height);
        var tabs = new Box { name = "Areas" };
        tabs.Add(new Row { stretch = true, expand = true });
        Area(ScreenType.Shop);
        Alert(Area(ScreenType.Gym),
            BadgeAlertUI.For(BadgeAlertReceiver.CountMode.FinishedSources,
                times: [TimekeeperGroup.cyclistsTraining, TimekeeperGroup.quickTraining, TimekeeperGroup.maxTierUpgrading],
                timers: [MiscTimer.Recruitment]));
        Alert(Area(ScreenType.Camp), BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum, [AlertGroup.CampCyclists]));
        var roadmap = Area(ScreenType.Roadmap);
        // Over the foot of the icon: above the bar it would lie on the lists.
        // The longest "event" is no wider than its tab.
        var flag = Kit.Strip(Keys.Event, Look.Red);
        (flag.style, flag.padding) = (flag.style.Sized(25), new(16, 0, 16, 6));
        roadmap.Add(roadmap.flag = roadmapEventLabel = flag.At(0, -80, 0, 46, 0.5f, 1));
        Alert(roadmap, BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, [AlertGroup.Worldmap]));
        Alert(Area(ScreenType.Merge),
            BadgeAlertUI.For(BadgeAlertReceiver.CountMode.FinishedSources, [AlertGroup.Merge]));
        Alert(Area(ScreenType.Club),
            BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Sum,
                [AlertGroup.ClubChest, AlertGroup.ClubChatMessage, AlertGroup.ClubUpgrade, AlertGroup.ClubLeague]));

        quickMenu = Template.Make<QuickMenu>();
        showQuickMenuButton = ShowQuickMenuButton.For(quickMenu, Height);
        // What has no button outside the menu. From the camp the daily reward and the season are seen anyway.
        tabs.Add(showQuickMenuButton.button.Flexible()
            .With(OverIcon(BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation, [AlertGroup.SeasonPass, AlertGroup.PvpReward],
                [TimekeeperGroup.delivery, TimekeeperGroup.techtree], [MiscTimer.DailyReward]))));
        var bar = new Box { name = "Bar" }.Fill();
        bar.Add(new Image(Skins.BottomShade) { takesTouches = false }.Bottom(Height, 60, -3000, -3000),
            quickMenu,
            // In a wide window the bar goes on at its sides.
            new Image(Skins.BottomBar(1)) { takesTouches = true }.Fill(left: -3000, right: -3000),
            lanes = new Image(Skins.BottomBar(panelButtons.Count + 1)), areas = tabs);
        Lay(isWide = Spread.isWindowWide);
        Add(bar, animator = new Animator(Clock.Game)
            .Switch(SHOW_BOOL, 0.24f, t => bar.shift = new(0, -Away * (1 - Ease.Out(t))), on: "Shown", off: HIDDEN_STATE));
        bar.shift = new(0, -Away);
        var pulse = TechTreePretutorial.MakePulse();
        quickMenu.techTreeButton.button.Add(pulse);
        Add(new TechTreePretutorial { quickMenu = quickMenu, showQuickMenuButton = showQuickMenuButton, techTreeButtonTween = pulse });

        static void Alert(AreaTab tab, BadgeAlertUI badge) => tab.Get<FeatureButton>()!.AddBadge(OverIcon(badge));

        // Over the corner of the icon, not of the tab.
        static BadgeAlertUI OverIcon(BadgeAlertUI badge) => badge.At(46, -10, 50, 50, 0.5f, 1);

        AreaTab Area(ScreenType screen)
        {
            var place = Place.Of(screen);
            var tab = new AreaTab(place.icon, "");
            tab.label!.Say(place.name);
            var button = new BottomPanelButton
            {
                screenType = screen,
                additionalScreenTypes = [.. Enum.GetValues<ScreenType>().Where(type => type != screen && Place.AreaOf(type) == screen)],
                tab = tab
            };
            tab.Add(button, new Animator(Clock.Real).On("Pulse", 0.24f, t => tab.scale = 1 + 0.06f * Ease.Hop(t)));
            FeatureButton.On(tab, place.gate, button.OnClick, isAlwaysVisible: true).showWhenLocked?.At(44, -70, 54, 54, 0.5f, 1);
            panelButtons.Add(button);
            tabs.Add(tab.Flexible());
            return tab;
        }
    }

    /// <summary>
    /// In a wide window the areas have more room, the open one leaves what stands above the bar
    /// free, and the menu comes up over its own button.
    /// </summary>
    void Lay(bool isWide)
    {
        var more = isWide ? Aside : 0;
        scale = isWide ? Spread.Larger : 1;
        foreach (var part in new[] { areas, lanes }) part.Fill(left: -more, right: -more);
        foreach (var button in panelButtons) button.tab.rise = isWide ? AreaTab.LittleRise : AreaTab.Rise;
        quickMenu.rectTransform.anchoredPosition = quickMenu.rectTransform.anchoredPosition with { X = more };
    }
}
