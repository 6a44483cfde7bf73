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
        techGroupsView.statsPanel.treeView = techTreeView;
        bicycleHandler = new() { bicycleRarityText = techGroupsView.bicycleRarityText };
        techpointsValueChanger = new() { align = TextAlign.Left };
        var points = Kit.Card(onColor: true).Sized(190, 104).With(Kit.Icon("techPoint").At(16, 4, 74, 74, 0), techpointsValueChanger.Fill(104, 0, 14, 8));
        var amount = Kit.Pressable(points, OnClickTechpointsPanel);
        Group groupsOpacity = new(), treeOpacity = new();
        techGroupsView.Add(groupsOpacity);
        techTreeView.Add(treeOpacity);
        animator = new Animator(Clock.Real).Switch("TreeView", 0.4f, t =>
        {
            (groupsOpacity.opacity, treeOpacity.opacity) = (Math.Clamp(1 - 2 * t, 0, 1), Math.Clamp(2 * t - 1, 0, 1));
            (techGroupsView.active, techTreeView.active) = (t < 0.5f, t >= 0.5f);
            // Up to the edge of the window, also where the bar above takes more room.
            cameraRenderingTarget.shift = new(0, (BikeView.Top - rectTransform.offsetMax.Y) * Ease.InOut(t));
            cameraRenderingTarget.dissolved = t;
        });
        Add(inputGroup, new TechTreePretutorial { techTreeBuilder = techTreeView.treeBuilder, techTreeGroupView = techGroupsView }, bicycleHandler, animator, Kit.Backdrop(place.hue), Kit.Glow().At(0, 20, 1060, 1060), cameraRenderingTarget, techGroupsView, techTreeView,
            new Spread(isWide => amount.At(isWide ? -40 : -24, isWide ? -Spread.Top - 4 : -162, 190, 104, 1, 1)).With(amount));
    }
}
