/*
 * Puts the shop screen together: a scrolling list of columns under an awning with the screen's
 * sign. Build makes the parts once and leaves their places to Arrange, which gets told whether the
 * screen is wide. The categories' container already holds the note about charges and the row of
 * ways to other screens before any category is added.
 */
namespace Game;

partial class ShopScreen
{
    /// <summary>
    /// Holds for the layout that isn't wide: there the awning begins at 128 and is 206 high.
    /// </summary>
    const float AwningBottom = 334;

    public SmoothScrollToItem scroller;
    public RectTransform categoryContainer;
    public Widget dailyRewardButton;
    ScalarTween swing;

    [Template("Screens/ShopScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Shop);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        scroller = Kit.ColumnList(out categoryContainer, gap: 26);
        var columns = categoryContainer.Get<Columns>()!;
        // The note stands above all columns.
        columns.padding = columns.padding with { top = 176, bottom = 130 };
        // Ends at 70 + 80 = 150 and so fits into the upper padding of 176.
        categoryContainer.Add(Kit.Text(Keys.Store_charges_nobody, Lettering.Label.In(Palette.White), TextAlign.Center)
            .Top(70, 80, 28, 28).Free());
        // Holds the whole row, with the delivery and the terms of sale as well as the daily
        // reward.
        dailyRewardButton = new Box { name = "More" }.Sized(0, 132).With(new Row { gap = 20, stretch = true },
            WayTo(ScreenType.DailyReward, Keys.Daily, "dailyReward", OnClickDailyReward),
            WayTo(ScreenType.Delivery, Keys.Delivery, "delivery", OnClickDelivery),
            Kit.Button(Keys.Terms_of_sale, OnClickToS, Look.White).Flexible());
        categoryContainer.Add(dailyRewardButton);
        var (awning, sign) = (Kit.Tiled("awning"), Kit.Sign(place.name, place.icon));
        // The angle has to end at 0, or the sign would stay crooked after the swing.
        swing = new() { looping = false, clock = Clock.Real, apply = angle => sign.angle = angle,
            curve = new(new(0, 0), new(0.14f, 4), new(0.4f, -3), new(0.66f, 1.5f), new(0.9f, 0)) };
        Add(swing, Kit.Backdrop(place.hue), new ShopHints { shopScreen = this }, new Spread(Arrange).With(scroller.BehindBar()),
            awning, sign);

        void Arrange(bool isWide)
        {
            var top = isWide ? 154 : 128;
            awning.Top(top, AwningBottom - 128);
            sign.At(0, -top - 48, 0, 116, 0.5f, 1);
            // The list begins above the awning's lower edge, at 274 against 334 when not wide, so
            // it runs on beneath the awning without a gap.
            scroller.Fill(isWide ? 12 : 0, isWide ? 246 : AwningBottom - 60, isWide ? 12 : 0, BottomPanel.Height);
        }

        static PushButton WayTo(ScreenType screen, LocalText name, string icon, Action visit)
        {
            // Made without an action, because FeatureButton takes the visit together with the gate
            // of the place.
            var button = Kit.Button(name, null, Look.Blue, icon);
            FeatureButton.On(button, Place.Of(screen).gate, visit);
            return button.Flexible();
        }
    }
}
