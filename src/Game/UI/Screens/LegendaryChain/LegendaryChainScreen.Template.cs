/*
 * Builds and arranges the fixed parts of the chain screen: list, summary, turning gears and the
 * head with the chest. Build runs without any bundles; the head is made only when the bundles are,
 * and joins the list before them. LayBundles fits everything to the width of the container, both
 * when the page is placed and right after the bundles are created.
 */
namespace Game;

partial class LegendaryChainScreen
{
    const float GearSize = 460;

    public SmoothScrollToItem scroller;
    public RectTransform container;
    readonly Image[] gears = new Image[6];
    readonly Image check = Kit.Check();
    readonly Image chest = new(Skins.OpenedChest(ChestKind.Golden)) { name = "Chest", takesTouches = false },
        headLink = LegendaryChainEntriesBundle.MakeLink();
    readonly Widget glow = Kit.Glow();
    static readonly TextStyle sloganStyle = Lettering.Heading.In(Palette.White).Outlined(Look.Yellow.lip);
    readonly Label slogan = Kit.Text(Keys.Legendary_chain_popup_text, sloganStyle, TextAlign.Center);
    Box head;
    Summary summary;

    [Template("Screens/LegendaryChainScreen")]
    void Build()
    {
        scroller = Kit.List(out container, gap: 0, side: 0);
        summary = Kit.Summary("chest", Keys.Chain_of_legends_subtitle).With(check.At(78, -18, 50, 54, 0));
        AddPage(ScreenType.LegendaryChain, scroller, Kit.IconButton("info", OnClickInfo).Sized(108, 108), summary).placed +=
            _ => LayBundles();
        scroller.Get<ScrollView>()!.changed += OnScrollRectValueChanged;
        var works = new Box { name = "Works" };
        // Even gears stand at the left edge, odd ones at the right, each 300 lower than the last:
        // -560, -860 and so on to -2060. The pivot in the middle lets them turn on the spot.
        for (var i = 0; i < gears.Length; i++)
        {
            gears[i] = new Image(Icons.Get("gear")) { name = "Gear", takesTouches = false, color = Palette.White.Fade(0.15f) };
            gears[i].rectTransform.pivot = new(0.5f);
            works.Add(gears[i].At(i % 2 == 0 ? 60 : -60, -560 - 300 * i, GearSize, GearSize, i % 2, 1));
        }
        Add(works.Fill());
        works.sceneObject.siblingIndex = 1;
    }

    void LayBundles()
    {
        foreach (var bundle in bundles) bundle.Lay(container.size.X);
        // The page can be placed before there are bundles, and then there is no head to lay
        // either.
        if (bundles.Count > 0) LayHead(bundles[0].firstMiddle);
    }

    /// <summary>The chest that the chain comes out of.</summary>
    Box MakeHead() => (head = new Box { name = "Head" }).With(glow, headLink, chest, slogan);

    /// <summary>In a wide window one line beside the chest has room enough, and the chain begins higher.</summary>
    void LayHead(float middle)
    {
        var (isWide, size) = (Spread.isWindowWide, Spread.isWindowWide ? 210 : 300);
        head.Sized(0, size + 30);
        glow.At(middle - 320, isWide ? 210 : 120, 640, 640, 0, 1);
        // The link's middle lies on the lower edge of the chest, which begins at -6: with size 210
        // that is -216, with 300 it is -306.
        LegendaryChainEntriesBundle.PlaceLink(headLink, middle, -size - 6, isAcross: false);
        chest.At(middle - size / 2, -6, size, size, 0, 1);
        (slogan.align, slogan.style) = (isWide ? TextAlign.Left : TextAlign.Center, sloganStyle.Sized(isWide ? 66 : 44));
        // Begins 40 to the right of the chest: with the middle at 264 and a chest of 210 that is
        // 264 + 105 + 40 = 409.
        if (isWide) slogan.Top(50, 130, middle + size / 2 + 40, 40);
        else slogan.At(586, -50, 440, 220, 0, 1);
    }
}
