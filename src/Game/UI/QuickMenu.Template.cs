namespace Game;

partial class QuickMenu
{
    const float Width = 370;

    void Build()
    {
        var gates = LocalDefs.instance;
        this.At(0, 350, Width, 1100, 1, 0);
        var panel = new Image(Skins.Panel) { name = "Panel" }.Fill(0, 0, -60, 0);
        var (primary, secondary) = (Icons("First"), Icons("More"));
        (primaryIconsParent, secondaryIconsParent) = (primary.rectTransform, secondary.rectTransform);
        var list = Kit.List(out var container, gap: 18, side: 4);
        quickMenuIconsGroup = container.sceneObject.Get<Column>()!;
        container.sceneObject.Add(primary, secondary);

        Entry(primary, "delivery", Keys.Delivery, ScreenType.Delivery, gates.deliveryAvailability);
        Entry(primary, "calendar", Keys.Daily_reward, ScreenType.DailyReward, gates.dailyRewardAvailability);
        Entry(primary, "medal-gold", Keys.Achievements, ScreenType.Achievements, gates.achievementAvailability);
        Entry(primary, "podium", Keys.Leaderboard, ScreenType.Leaderboard, gates.leaderboardsAvailability);
        Entry(primary, "people", Keys.Recruitment, ScreenType.Recruitment, gates.recruitAvailability);
        techTreeButton = Entry(primary, "tech", Keys.Tech_tree, ScreenType.Techtree, gates.techtreeAvailability);
        Entry(secondary, "globe", Keys.World_map, ScreenType.Worldmap, gates.worldMapAvailability);
        Entry(secondary, "calendar", Keys.Season_pass, ScreenType.SeasonPass, gates.seasonPassAvailability);
        Entry(secondary, "pvp", Keys.Pvp, ScreenType.Pvp, gates.leaderboardsAvailability);
        legendaryChainButton = Entry(secondary, "chest", Keys.Legendary_chain, ScreenType.LegendaryChain, null);
        Entry(secondary, "trainer", Keys.Trainers, ScreenType.Trainers, gates.recruitAvailability);
        Entry(secondary, "trophy", Keys.Trophy_room, ScreenType.TrophyRoom, gates.worldMapAvailability);
        dailyGemsButton = Entry(secondary, "gem", Keys.Gems, ScreenType.Shop, dailyGems);
        dailyGemsButton.isWanted = false;

        Add(panel, list.Fill(6, 20, 6, 24), slideTween = new SlideTween
        {
            clock = Clock.Real, x = true, y = false, startPivot = new(0, 0), endPivot = new(1, 0), curve = Curve.Line(0, 0, 0.24f, 1),
        });
        active = false;

        Box Icons(string name)
        {
            var box = new Box { name = name };
            box.Add(new Grid { cell = new(132, 150), gap = new(34, 34), padding = new(14, 0, 14, 30) }, new SizeFitter(width: false));
            return box;
        }

        FeatureEntry Entry(Box parent, string icon, LocalText caption, ScreenType screen, FeatureAvailability? gate)
        {
            var button = Kit.SideButton(icon, caption, null);
            var entry = new FeatureEntry { button = button, availability = gate, visit = () => OnClickVisit(screen) };
            button.Add(entry);
            parent.Add(button);
            return entry;
        }
    }
}
