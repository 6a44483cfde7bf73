/*
 * Builds the tree view and arranges it for narrow and wide windows. Arrange is the layout callback
 * of the page: it places the title, the arrows, the research count and the scrolled tree, and
 * tells the tree builder which way to grow. PlaceOfPart works out the room kept for the bicycle's
 * part, which the screen also uses to place the bicycle itself.
 */
namespace Game;

partial class TreeView
{
    /// <summary>The bicycle's part is seen above the first row.</summary>
    const float Top = 290;
    const float Edge = 40, Gap = 50;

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
            Kit.IconButton("prev", OnClickPreviousGroup, Look.Blue).At(28, 0, 104, 122, 0),
            Kit.IconButton("next", OnClickNextGroup, Look.Blue).At(-28, 0, 104, 122, 1));
        // Only the tree sits under treeOpacity, so the title and the arrows stay visible while one
        // group fades into another.
        var tree = new Box { name = "Tree" }.With(treeOpacity, treeScrollRect.Fill().BehindBar());
        Spread? page = null;
        this.Fill().Add(treeBuilder, page = new Spread(Arrange)
            .With(tree, arrows, titleRow = Kit.TitleRow("", "tech", () => backClicked?.Invoke()), researchesCountText));

        // In a wide window the tree grows from the bicycle's part to the right.
        void Arrange(bool isWide)
        {
            const float TreeTop = 285, TreeBottom = 36;
            titleRow.Lay(isWide, Edge, 900);
            if (isWide)
            {
                var whole = page!.rectTransform.size;
                var (middle, width) = PlaceOfPart(whole.X);
                tree.Fill(Edge + width + Gap, TreeTop, Edge, BottomPanel.Height);
                // This is the size of the area filled above, less TreeBottom: the width loses the
                // left inset Edge + width + Gap and the right inset Edge.
                treeBuilder.Lay(new(whole.X - 2 * Edge - width - Gap, whole.Y - TreeTop - BottomPanel.Height - TreeBottom));
                arrows.At(middle, -1090, width, 122, 0.5f, 1);
                researchesCountText.At(-Edge - 210, -Spread.Top - 30, 0, 58, 1, 1);
            }
            else
            {
                tree.Fill(top: Top, bottom: BottomPanel.Height);
                treeBuilder.Lay(null);
                arrows.Top(356, 122);
                researchesCountText.At(-28, -282, 0, 58, 1, 1);
            }
            // The camera has a different point for each layout, so it is aimed again. Before the
            // first SetGroup there is no part to look at.
            if (activeGroup != null) LookAtPart();
        }
    }

    /// <summary>Where the bicycle's part is shown in a wide window: its middle, from that of the window, and its width.</summary>
    public static (float middle, float width) PlaceOfPart(float windowWidth)
    {
        const float Most = 800, TreeWidth = 1560;
        // The tree gets its 1560 first and the part takes the rest, up to 800. A window of 2200
        // leaves 2200 - 1560 - 80 - 50 = 510, with the middle at 40 + (510 - 2200) / 2 = -805.
        var width = Math.Min(Most, windowWidth - TreeWidth - 2 * Edge - Gap);
        return (Edge + (width - windowWidth) / 2, width);
    }
}
