namespace Game;

partial class TreeView
{
    /// <summary>The bicycle's part is seen above the first row.</summary>
    const float Top = 290;

    public TreeBuilder treeBuilder;
    public ScrollView treeScrollRect;
    public SmoothScrollToItem scroller;
    public Plate researchesCountText;
    TitleRow titleRow;
    readonly Group treeOpacity = new();
    Box arrows;

    void Build()
    {
        scroller = new();
        treeScrollRect = new ScrollView().With(scroller);
        treeBuilder = new() { content = treeScrollRect.content, padding = new(0, 0, 0, 60) };
        researchesCountText = Kit.Chip("flask", framed: true);
        arrows = new Box { name = "Arrows" }.Top(356, 122).With(
            Kit.IconButton("prev", OnClickPreviousGroup, Look.Blue).At(28, 0, 104, 122, 0), Kit.IconButton("next", OnClickNextGroup, Look.Blue).At(-28, 0, 104, 122, 1));
        this.Fill().Add(treeBuilder, new Box { name = "Tree" }.Fill(top: Top, bottom: BottomPanel.Height).With(treeOpacity, treeScrollRect.Fill().BehindBar()),
            arrows, titleRow = Kit.TitleRow("", "tech", () => backClicked?.Invoke()), researchesCountText.At(-28, -282, 0, 58, 1, 1));
    }
}
