namespace Game;

partial class GymScreen
{
    const int FewestColumns = 4;
    const float Side = 28, Gap = 14, Column = GymCyclistEntry.Width + Gap, TabsTop = 290, CardTop = 402, CardHeight = 126;

    public UpgradeButton upgradeButton;
    public ChangingNumber gymLevelChanger;
    public Label cyclistPoolValueText;
    readonly NextLevelCard nextLevel = new();
    LongList list;
    Spread page;
    /// <summary>Cards in a row; a wide window has room for more.</summary>
    int columns;
    readonly List<(CrewOrder order, PushButton button)> orders = [];

    [Template("Screens/GymScreen")]
    void Build()
    {
        list = Kit.LongList(Side);
        Add(inputGroup);
        page = AddPage(ScreenType.Gym, list, Kit.TitleButtons(Order(CrewOrder.Power, "power"), Order(CrewOrder.Tier, "tierStar"),
            Order(CrewOrder.Time, "clock")), beside: true,
            contentTop: CardTop + CardHeight, (new TabSwitcherGym { selectedTabIndex = 0 }, TabsTop, 98),
            (BuildBuilding(), CardTop, CardHeight));
        page.Add(nextLevel);
        page.placed += isWide =>
        {
            PlaceAside(nextLevel, isWide, CardTop + CardHeight + 14, NextLevelCard.Height);
            // Another width has room for more or fewer in a row, or for more between them.
            if (columns > 0) ShowTeam();
        };
        pageTitle.band.Say(Keys.Gym);
    }

    /// <summary>How many there are, and the building that makes room for more.</summary>
    Image BuildBuilding()
    {
        cyclistPoolValueText = Kit.Line(default, Lettering.BigNumber);
        gymLevelChanger = new(Lettering.BigNumber) { name = "Level", align = TextAlign.Left };
        upgradeButton = new(OnClickUpgradeGym) { name = "Upgrade" };
        return Kit.Card(onColor: true).With(
            Kit.Icon("people").At(20, 4, 84, 84, 0), cyclistPoolValueText.At(118, 18, 190, 58, 0),
            Kit.Caption(Keys.Cyclists).At(118, -26, 190, 36, 0), Kit.Icon("gym").At(322, 4, 84, 84, 0),
            gymLevelChanger.At(420, 18, 210, 58, 0), Kit.Caption(Keys.Gym_level).At(420, -26, 196, 36, 0),
            upgradeButton.At(-14, 1, 320, 112, 1));
    }

    PushButton Order(CrewOrder order, string icon)
    {
        var button = Kit.IconButton(icon, () => Choose(order));
        orders.Add((order, button));
        return button;
    }

    void ShowOrder()
    {
        foreach (var (order, button) in orders) button.look = order == CrewOrders.current ? Look.Yellow : Look.White;
    }

    /// <summary>Only the rows near the window exist.</summary>
    void FillList(int places)
    {
        if (page.isWide) Spread.Enlarge(list, ScaleFor(places));
        const float WidestGap = 80;
        columns = ColumnsInWindow();
        // A few stand in the middle of a wide window, in rows of the same length.
        var rows = (places + columns - 1) / columns;
        if (page.isWide) columns = (places + rows - 1) / rows;
        // What is left of a wide row lies between its cards.
        var gap = !page.isWide ? Gap : Math.Min((rowWidth - columns * GymCyclistEntry.Width) / Math.Max(columns - 1, 1), WidestGap);
        var side = page.isWide ? (rowWidth - columns * (GymCyclistEntry.Width + gap) + gap) / 2 : 0;
        list.Set(rows, GymCyclistEntry.Height, row =>
        {
            var line = new Box { name = "Row" }.With(new Row { gap = gap, padding = new(side, 0, 0, 0) });
            for (var i = row * columns; i < Math.Min(places, (row + 1) * columns); i++)
                line.Add(MakePlace(i, places).Sized(GymCyclistEntry.Width, GymCyclistEntry.Height));
            return line;
        }, gap: Gap);
    }

    /// <summary>The largest scale at which all places are seen at once in a wide window; 1 where there are too many.</summary>
    float ScaleFor(int places)
    {
        const float Largest = 1.6f;
        var room = list.rectTransform.size * list.scale;
        return Spread.FindScale(Largest, places, room.Y,
            scale => ((room.X / scale - 2 * Side + Gap) / Column, (GymCyclistEntry.Height + Gap) * scale));
    }

    float rowWidth => list.rectTransform.size.X - 2 * Side;
    int ColumnsInWindow() => Math.Max(FewestColumns, (int)((rowWidth + Gap) / Column));

    Widget MakePlace(int index, int places)
    {
        if (index < team.Count) return new GymCyclistEntry(team[index]) { greeting = hint?.cyclist == team[index] ? hint.message : null };
        var isOffer = canBuyPlace && index == places - 1;
        return new Box { name = "Place" }.With((isOffer ? MakeOffer() : MakeFreePlace()).Fill(12, 12, 12, 110));
    }

    static Button MakeFreePlace()
    {
        var slot = Kit.RiderSlot(null, Keys.Gym_go_to_recruit);
        FeatureButton.On(slot, Place.Of(ScreenType.Recruitment).gate, RecruitmentScreen.Open, isAlwaysVisible: true);
        return slot;
    }

    Button MakeOffer() => Kit.RiderSlot(OnClickBuyExtraSlot, default,
        Kit.Button($"{RiderPrices.ExtraPlace(player.extra_gym_slots):N0}", OnClickBuyExtraSlot, Look.Purple, icon: "gem"))
        .With(Kit.Line(Keys.Extra_slot, Lettering.Label.Outlined(), TextAlign.Center).Top(22, 40, 12, 12));
}
