namespace Game;

/// <summary>Lays out the technologies of a group in rows and five columns, with lines from each to the one that it needs.</summary>
public sealed class TreeBuilder : Component
{
    const int ColumnCount = 5;

    public RectTransform content;
    public float rowHeight = 284;
    public Edges padding;
    readonly TechLines lines = new() { name = "Lines" };

    /// <summary>The shown technologies.</summary>
    public event Action<List<Node>>? treeBuilt;
    public List<Node> tree { get; } = [];

    public void BuildTree(TechGroupDef group, Action<Node> set)
    {
        foreach (var old in tree) old.sceneObject.Destroy();
        tree.Clear();
        if (lines.sceneObject.parent == null) content.Add(lines.Fill());
        var definitions = Defs.techTrees.Where(def => def.tech_group_type == group.type).ToList();
        content.sizeDelta = new(0, padding.top + rowHeight * definitions.Max(static def => def.y) + TechNode.Height + padding.bottom);
        // Each is told of the one above it, so that one is made first.
        foreach (var root in definitions.Where(static def => def.parentId == null)) Place(root, null);
        LayLines();
        treeBuilt?.Invoke(tree);

        void Place(TechTreeDef definition, Node? parent)
        {
            var node = Template.Make<Node>();
            set(node);
            node.At(SlotX(definition) - TechNode.Width / 2, -padding.top - rowHeight * definition.y, TechNode.Width, TechNode.Height, 0, 1);
            tree.Add(node);
            node.Init(definition, parent);
            node.stateChanged += _ => LayLines();
            content.Add(node);
            foreach (var next in definitions.Where(def => def.parentId == definition.id)) Place(next, node);
        }
    }

    static float SlotX(TechTreeDef definition) => Screen.Width / (ColumnCount + 1) * (definition.x + 1);

    Vector2 MiddleOf(Node node) => new(SlotX(node.definition), padding.top + rowHeight * node.definition.y + TechNode.Middle);

    void LayLines() => lines.Lay([.. tree.Where(static node => node.parent != null && node.uiManager.active).Select(node => (MiddleOf(node.parent!), MiddleOf(node), StateOf(node)))]);

    static NodeState StateOf(Node node) => node.state is Node.State.Unavailable or Node.State.Locked or Node.State.NotUpgradable ? NodeState.Locked
        : node.parent!.state == Node.State.Max ? NodeState.Done : NodeState.Open;
}
