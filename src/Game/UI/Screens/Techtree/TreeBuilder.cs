namespace Game;

/// <summary>
/// Lays out the technologies of a group in rows and five columns, with lines from each to the one that it needs. In a wide window the tree
/// grows from the left to the right.
/// </summary>
public sealed class TreeBuilder : Component
{
    const int ColumnCount = 5;

    public RectTransform content;
    public float rowHeight = 284;
    public Edges padding;
    readonly TechLines lines = new() { name = "Lines" };
    /// <summary>The room of a tree that grows to the right; null for one that grows down.</summary>
    Vector2? room;

    /// <summary>The shown technologies.</summary>
    public event Action<List<Node>>? treeBuilt;
    public List<Node> tree { get; } = [];

    public void BuildTree(TechGroupDef group, Action<Node> set)
    {
        foreach (var old in tree) old.sceneObject.Destroy();
        tree.Clear();
        if (lines.sceneObject.parent == null) content.Add(lines.Fill());
        var definitions = Defs.techTrees.Where(def => def.tech_group_type == group.type).ToList();
        // Each is told of the one above it, so that one is made first.
        foreach (var root in definitions.Where(static def => def.parentId == null)) Place(root, null);
        LayNodes();
        treeBuilt?.Invoke(tree);

        void Place(TechTreeDef definition, Node? parent)
        {
            var node = Template.Make<Node>();
            set(node);
            tree.Add(node);
            node.Init(definition, parent);
            node.stateChanged += _ => LayLines();
            content.Add(node);
            foreach (var next in definitions.Where(def => def.parentId == definition.id)) Place(next, node);
        }
    }

    /// <summary>Places the technologies.</summary>
    /// <param name="room">For a tree that grows to the right.</param>
    public void Lay(Vector2? room)
    {
        this.room = room;
        lines.growsRight = room != null;
        if (tree.Count > 0) LayNodes();
    }

    void LayNodes()
    {
        var last = tree.Max(static node => node.definition.y);
        content.sizeDelta = new(0, room?.Y ?? padding.top + rowHeight * last + TechNode.Height + padding.bottom);
        foreach (var node in tree)
        {
            var middle = MiddleOf(node);
            node.At(middle.X - TechNode.Width / 2, TechNode.Middle - middle.Y, TechNode.Width, TechNode.Height, 0, 1);
        }
        LayLines();
    }

    /// <summary>The middle of a node's hexagon, with y down.</summary>
    Vector2 MiddleOf(Node node)
    {
        var (column, row) = (node.definition.x, node.definition.y);
        if (room is not { } wide)
            return new(Screen.Width / (ColumnCount + 1) * (column + 1), padding.top + rowHeight * row + TechNode.Middle);
        var (first, last) = (tree.Min(static node => node.definition.y), tree.Max(static node => node.definition.y));
        var (upper, lower) = (tree.Min(static node => node.definition.x), tree.Max(static node => node.definition.x));
        var step = new Vector2((wide.X - TechNode.Width) / Math.Max(last - first, 1),
            (wide.Y - TechNode.Height) / Math.Max(lower - upper, 1));
        return new Vector2(TechNode.Width / 2, TechNode.Middle) + step * new Vector2(row - first, column - upper);
    }

    void LayLines() => lines.Lay([.. tree.Where(static node => node.parent != null && node.uiManager.active)
        .Select(node => (MiddleOf(node.parent!), MiddleOf(node), StateOf(node)))]);

    static NodeState StateOf(Node node) => node.state is Node.State.Unavailable or Node.State.Locked or Node.State.NotUpgradable
        ? NodeState.Locked
        : node.parent!.state == Node.State.Max ? NodeState.Done : NodeState.Open;
}
