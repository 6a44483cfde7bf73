namespace Game;

partial class BottomPanel
{
    const float Height = 196;

    void Build()
    {
        this.Bottom(0, Height);
        var bar = new Box { name = "Bar" }.Fill();
        bar.Add(new Image(Skins.BottomBar(6)).Fill(), new Image(Skins.BottomShade) { takesTouches = false }.Bottom(Height, 60));
        var tabs = new Box { name = "Areas" }.Fill();
        tabs.Add(new Row { stretch = true, expand = true });
        bar.Add(tabs);
        Area(ScreenType.Shop, "shop", Keys.Shop);
        Area(ScreenType.Gym, "crew", Keys.Crew, ScreenType.Train, ScreenType.Recruitment, ScreenType.Skills, ScreenType.Trainers);
        Area(ScreenType.Camp, "camp", Keys.Camp);
        var roadmap = Area(ScreenType.Roadmap, "road", Keys.Race, ScreenType.Worldmap, ScreenType.TrophyRoom);
        Area(ScreenType.Merge, "merge", Keys.Merge, ScreenType.Techtree);
        Area(ScreenType.Club, "club", Keys.Club, ScreenType.ClubChat, ScreenType.CvcPreplay, ScreenType.CvcResult);
        roadmap.Add(roadmapEventLabel = Kit.Strip(Keys.Event, Look.Red).At(0, 34, 0, 56, 0.5f, 1));

        quickMenu = Template.Make<QuickMenu>();
        var toggle = Kit.IconButton("menu", null, Look.Blue);
        showQuickMenuButton = new() { button = toggle };
        toggle.clicked += showQuickMenuButton.OnClick;
        var menuTouches = new Group();
        quickMenu.Add(menuTouches);
        toggle.At(-14, Height + 40, 104, 108, 1, 0).Add(showQuickMenuButton,
            new QuickMenuDragging { quickMenu = quickMenu, quickMenuCanvasGroup = menuTouches });
        bar.Add(quickMenu, toggle);
        Add(bar, animator = new Animator(Clock.Game).Switch(SHOW_BOOL, 0.24f, t => bar.shift = new(0, -(Height + 420) * (1 - Ease.Out(t))), on: "Shown", off: HIDDEN_STATE));
        bar.shift = new(0, -(Height + 420));

        AreaTab Area(ScreenType screen, string icon, LocalText text, params ScreenType[] others)
        {
            var tab = new AreaTab(icon, "");
            tab.label!.Say(text);
            var button = new BottomPanelButton { screenType = screen, additionalScreenTypes = [.. others], tab = tab };
            tab.clicked += button.OnClick;
            tab.Add(button, new Animator(Clock.Real).On("Pulse", 0.24f, t => tab.scale = 1 + 0.06f * Ease.Hop(t)));
            panelButtons.Add(button);
            tabs.Add(tab.Flexible());
            return tab;
        }
    }
}
