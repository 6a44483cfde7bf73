namespace Game;

partial class TrainersScreen
{
    const float Side = 28, TabsTop = 290, CardTop = 402, CardHeight = 126;

    public RectTransform container;
    public SmoothScrollToItem scroller;
    public Label totalPowerText;
    Label greeting;

    [Template("Screens/TrainersScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Trainers);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        scroller = Kit.List(out container, gap: 16);
        totalPowerText = Kit.Line(default, Lettering.BigNumber.In(Palette.Good), TextAlign.Right);
        greeting = Kit.Text(Keys.Trainers_screen_subheader, Lettering.Label.Sized(33).In(Palette.Slate));
        Add(Kit.Backdrop(place.hue), scroller.Get<ScrollView>()!.Fill(top: CardTop + CardHeight, bottom: BottomPanel.Height).BehindBar(),
            Kit.TitleRow(place.name, place.icon, GoBack), new TabSwitcherGym { selectedTabIndex = 2 }.Top(TabsTop, 98, Side, Side),
            Kit.Card(onColor: true).Top(CardTop, CardHeight, Side, Side).With(Kit.Icon(place.icon).At(20, 4, 84, 84, 0),
                greeting, totalPowerText.At(-28, 4, 260, 70, 1)));
    }
}
