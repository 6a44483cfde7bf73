/*
 * Lays out the delivery screen: a column for the cards, with a title bar and an awning at the top.
 * Build fills the fields that hold its movable parts, and Arrange fits title and list whenever the
 * Spread calls it.
 */
using SkiaSharp;

namespace Game;

partial class DeliveryScreen
{
    /// <summary>
    /// The awning starts at 150, 2 above the bar's lower edge, and ends at 326, which leaves 20
    /// before the list.
    /// </summary>
    const float BarHeight = 152, AwningHeight = 176, ListTop = 346;

    /// <summary>
    /// MovingStart pushes the awning from 0 to 14 and MovingEnd takes it from 14 back to 0 with an
    /// overshoot, so the two join without a jump once the first has run out.
    /// </summary>
    public Animator animator;
    public SmoothScrollToItem scroller;
    public Tiles awning;
    public Template<DeliveryCard> cardTemplate = Template.Of<DeliveryCard>();
    public RectTransform cardsContainer;
    public Plate trucksCountText;

    [Template("Screens/DeliveryScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Delivery);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        scroller = Kit.ColumnList(out cardsContainer, gap: 18);
        awning = Kit.Tiled("awning");
        trucksCountText = Kit.Chip("delivery", framed: true);
        var title = Kit.TitleRow(place.name, place.icon, GoBack, new Box { name = "Trucks" }.Sized(340, 108).With(
            trucksCountText.At(-124, 0, 0, 66, 1), Kit.IconButton("shop", ShopScreen.Open).At(0, 0, 108, 108, 1)));
        Add(Kit.Backdrop(place.hue), new Spread(Arrange).With(scroller.BehindBar(), awning.Top(BarHeight - 2, AwningHeight),
            new Image(shade) { name = "Shade", takesTouches = false }.Top(-100, BarHeight + 100, -2000, -2000), title),
            animator = new Animator(Clock.Real)
                .On(MovingStart, 0.12f, t => awning.shift = new(0, 14 * t))
                .On(MovingEnd, 0.3f, t => awning.shift = new(0, 14 * (1 - Ease.OutBack(t, 0.5f)))));

        void Arrange(bool isWide)
        {
            title.Lay(isWide);
            scroller.Fill(top: ListTop, bottom: BottomPanel.Height);
        }
    }

    /// <summary>Under the roof it is dark.</summary>
    static readonly Picture shade = new(static (canvas, size) =>
    {
        var b = new SkinBrush(canvas);
        b.Fill(Shape.Box(SKRect.Create(size)), Palette.BarTop, Palette.BarBottom);
        b.Fill(Shape.Box(0, size.Height - 10, size.Width, 10), Palette.White);
    });
}
