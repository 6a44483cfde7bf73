namespace Game;

partial class CampScreen
{
    const float Edge = 24, FirstRow = 196, Row = 172;

    Backdrop veil;

    [Template("Screens/CampScreen")]
    void Build()
    {
        (screenType, showTopPanel, showBottomPanel) = (ScreenType.Camp, true, true);
        var ground = new Box { name = "Ground", takesTouches = true }.Fill(-2000, 0, -2000, 0);
        var touches = PointerEvents.Of(ground);
        touches.clicked += Press;
        touches.dragBegan += _ => view?.BeginDrag();
        touches.dragged += at => view?.Drag(at.delta.X);
        touches.dragEnded += _ => view?.EndDrag();
        Add(veil = Kit.Backdrop(Hue.Race), ground);

        Building(1, ScreenType.Gym, static player => player.level_gym);
        Building(2, ScreenType.Merge, static player => player.level_merge);
        Building(3, ScreenType.Techtree, static player => player.level_techtree);
        Building(5, ScreenType.Club);
        Building(6, ScreenType.Roadmap, static player => player.level_roadmap);
        Building(7, ScreenType.Shop);
        Building(8, ScreenType.Leaderboard);
        Building(9, ScreenType.Pvp);

        Side(ScreenType.DailyReward, Look.Yellow, 0, 0);
        Side(ScreenType.Achievements, Look.White, 0, 1);
        Side(ScreenType.SeasonPass, Look.Purple, 1, 0);
        Side(ScreenType.Leaderboard, Look.White, 1, 1);

        void Building(int index, ScreenType type, Func<Player, int>? level = null)
        {
            var label = new CampLabel(index, Place.Of(type), () => Visit(type), level);
            labels.Add(label);
            Add(label);
        }

        void Side(ScreenType type, Look look, int side, int row)
        {
            var place = Place.Of(type);
            Add(Kit.SideButton(place.icon, place.name, () => Visit(type), look)
                .At(side == 0 ? Edge : -Edge, -FirstRow - row * Row, 124, 128, side, 1));
        }
    }
}
