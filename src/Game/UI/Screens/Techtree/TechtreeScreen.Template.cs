/*
 * Builds the widgets of the workshop screen and moves it between the groups and the tree of one
 * group. The animator's "TreeView" switch yields one value from 0 to 1, which fades the views,
 * decides which one is active and is kept in treeShown. PlaceBicycle derives the bicycle's place
 * from that value and from the window's shape, so both the animation and the page's layout
 * callback call it.
 */
namespace Game;

partial class TechtreeScreen
{
    public Animator animator;
    public BikeView cameraRenderingTarget;
    public BicycleHandler bicycleHandler;
    public GroupsView techGroupsView;
    public TreeView techTreeView;
    public ChangingNumber techpointsValueChanger;

    [Template("Screens/TechtreeScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Techtree);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        techGroupsView = Template.Make<GroupsView>();
        techTreeView = Template.Make<TreeView>();
        techGroupsView.view = cameraRenderingTarget = new BikeView().Top(BikeView.Top, BikeView.Height);
        // The stats panel subscribes to this view in its Init, so it has to be given here, while
        // the screen is built.
        techGroupsView.statsPanel.treeView = techTreeView;
        bicycleHandler = new() { bicycleRarityText = techGroupsView.bicycleRarityText };
        techpointsValueChanger = new() { align = TextAlign.Left };
        var points = Kit.Card(onColor: true).Sized(190, 104)
            .With(Kit.Icon("techPoint").At(16, 4, 74, 74, 0), techpointsValueChanger.Fill(104, 0, 14, 8));
        var amount = Kit.Pressable(points, OnClickTechpointsPanel);
        Group groupsOpacity = new(), treeOpacity = new();
        techGroupsView.Add(groupsOpacity);
        techTreeView.Add(treeOpacity);
        var treeShown = 0f;
        Spread? page = null;
        var glow = Kit.Glow();
        animator = new Animator(Clock.Real).Switch("TreeView", 0.4f, t =>
        {
            // The groups fade out in the first half and the tree fades in during the second. At t
            // = 0.25 the opacities are 0.5 and 0, and at 0.5 both are 0, so the views change
            // places while neither can be seen.
            treeShown = t;
            (groupsOpacity.opacity, treeOpacity.opacity) = (Math.Clamp(1 - 2 * t, 0, 1), Math.Clamp(2 * t - 1, 0, 1));
            (techGroupsView.active, techTreeView.active) = (t < 0.5f, t >= 0.5f);
            PlaceBicycle();
        });
        Add(inputGroup, new TechTreePretutorial { techTreeBuilder = techTreeView.treeBuilder, techTreeGroupView = techGroupsView },
            bicycleHandler, animator, Kit.Backdrop(place.hue), glow.At(0, 20, 1060, 1060), cameraRenderingTarget,
            techGroupsView, techTreeView, page = new Spread(isWide =>
            {
                amount.At(isWide ? -40 : -24, isWide ? -Spread.Top - 4 : -162, 190, 104, 1, 1);
                PlaceBicycle();
            }).With(amount));

        // The bicycle goes up behind the tree; in a wide window it goes aside, into a panel.
        void PlaceBicycle()
        {
            // The page is assigned only when its constructor has returned, and a call that comes
            // earlier has no size to measure.
            if (page == null) return;
            var (view, way) = (cameraRenderingTarget, Ease.InOut(treeShown));
            var (middle, width) = TreeView.PlaceOfPart(page.rectTransform.size.X);
            // Up to the edge of the window, also where the bar above takes more room.
            view.shift = page.isWide ? new(middle * Spread.Larger * way, -30 * way)
                : new(0, (BikeView.Top - rectTransform.offsetMax.Y) * way);
            // Only the narrow layout dissolves the bicycle behind the tree; the wide one keeps it
            // whole in its panel.
            view.dissolved = page.isWide ? 0 : treeShown;
            // The width runs from WholeWidth to that of the panel: halfway it is the mean of the
            // two. Zero is given in a narrow window and while only the groups are shown.
            view.panelWidth = page.isWide && treeShown > 0 ? BikeView.WholeWidth + (width * Spread.Larger - BikeView.WholeWidth) * way : 0;
            view.panelOpacity = way;
            glow.active = !page.isWide || treeShown < 1;
        }
    }
}
