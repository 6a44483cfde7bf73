namespace Game;

partial class LegendaryChainScreen
{
    const float GearSize = 460;

    public SmoothScrollToItem scroller;
    public RectTransform container;
    readonly Image[] gears = new Image[6];
    Summary summary;

    [Template("Screens/LegendaryChainScreen")]
    void Build()
    {
        scroller = Kit.List(out container, gap: 0, side: 0);
        summary = Kit.Summary("chest", Keys.Chain_of_legends_subtitle);
        AddPage(ScreenType.LegendaryChain, scroller, Kit.IconButton("info", OnClickInfo).Sized(108, 108), summary);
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
}
