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
        arrows = new Box { name = "Arrows" }.With(
            Kit.IconButton("prev", OnClickPreviousGroup, Look.Blue).At(28, 0, 104, 122, 0), Kit.IconButton("next", OnClickNextGroup, Look.Blue).At(-28, 0, 104, 122, 1));
        var tree = new Box { name = "Tree" }.With(treeOpacity, treeScrollRect.Fill().BehindBar());
        Spread? page = null;
        this.Fill().Add(treeBuilder, page = new Spread(Arrange).With(tree, arrows, titleRow = Kit.TitleRow("", "tech", () => backClicked?.Invoke()), researchesCountText));

        // In a wide window the tree keeps to the middle, and the ways to the other parts lie beside it.
        void Arrange(bool isWide)
        {
            const float Left = 40, ArrowsWidth = 1500;
            var side = isWide ? (page!.rectTransform.size.X - Screen.Width) / 2 : 0;
            titleRow.Lay(isWide, Left, 900);
            tree.Fill(side, isWide ? Top - 100 : Top, side, BottomPanel.Height);
            if (isWide)
            {
                arrows.At(0, -640, ArrowsWidth, 122, 0.5f, 1);
                researchesCountText.At(-Left - 210, -Spread.Top - 30, 0, 58, 1, 1);
            }
            else
            {
                arrows.Top(356, 122);
                researchesCountText.At(-28, -282, 0, 58, 1, 1);
            }
        }
    }
}
