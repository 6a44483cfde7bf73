namespace Game;

partial class LegendaryChainScreen
{
    const float GearSize = 460;

    public SmoothScrollToItem scroller;
    public RectTransform container;
    readonly Image[] gears = new Image[6];
    readonly Image check = Kit.Check();
    Summary summary;

    [Template("Screens/LegendaryChainScreen")]
    void Build()
    {
        scroller = Kit.List(out container, gap: 0, side: 0);
        summary = Kit.Summary("chest", Keys.Chain_of_legends_subtitle).With(check.At(78, -18, 50, 54, 0));
        AddPage(ScreenType.LegendaryChain, scroller, Kit.IconButton("info", OnClickInfo).Sized(108, 108), summary).placed += _ => LayBundles();
        scroller.Get<ScrollView>()!.changed += OnScrollRectValueChanged;
        var works = new Box { name = "Works" };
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
    }

    /// <summary>The chest that the chain comes out of.</summary>
    static Box MakeHead() => new Box { name = "Head" }.Sized(0, 330).With(
        Kit.Glow().At(LegendaryChainEntriesBundle.LeftMiddle - 320, 120, 640, 640, 0, 1),
        LegendaryChainEntriesBundle.PlaceLink(LegendaryChainEntriesBundle.MakeLink(), LegendaryChainEntriesBundle.LeftMiddle, -306, isAcross: false),
        new Image(Skins.OpenedChest(ChestKind.Golden)) { name = "Chest", takesTouches = false }.At(LegendaryChainEntriesBundle.LeftMiddle - 150, -6, 300, 300, 0, 1),
        Kit.Text(Keys.Legendary_chain_popup_text, Lettering.Heading.Sized(44).In(Palette.White).Outlined(Look.Yellow.lip), TextAlign.Center).At(586, -50, 440, 220, 0, 1));
}
