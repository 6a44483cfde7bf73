namespace Game;

partial class ShopScreen
{
    const float AwningBottom = 334;

    public SmoothScrollToItem scroller;
    public RectTransform categoryContainer;
    public Widget dailyRewardButton;

    [Template("Screens/ShopScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Shop);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        scroller = Kit.List(out categoryContainer, gap: 26);
        var column = categoryContainer.Get<Column>()!;
        column.padding = column.padding with { top = 70, bottom = 130 };
        dailyRewardButton = new Box { name = "More" }.Sized(0, 132).With(new Row { gap = 20, stretch = true },
            Kit.Button(Keys.Daily_reward, OnClickDailyReward, Look.Blue, "dailyReward").Flexible(),
            Kit.Button(Keys.Delivery, OnClickDelivery, Look.Blue, "delivery").Flexible(),
            Kit.Button(Keys.Terms_of_sale, OnClickToS, Look.White).Flexible());
        categoryContainer.Add(dailyRewardButton);
        Add(Kit.Backdrop(place.hue), new ShopHints { shopScreen = this }, scroller.Fill(top: AwningBottom - 60, bottom: BottomPanel.Height).BehindBar(),
            Kit.Tiled("awning").Top(128, AwningBottom - 128), Kit.Sign(place.name, place.icon).At(0, -176, 0, 116, 0.5f, 1));
    }
}
