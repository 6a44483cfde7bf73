namespace Game;

partial class MergeItemDraggable
{
    const float Faded = 0.25f, CopySize = 0.9f, TileSize = 176, CellSize = 192;

    /// <summary>In canvas units a second.</summary>
    public float returnMergeItemSpeed = 4800;
    /// <summary>In seconds.</summary>
    public float destroyAnimSpeed = 0.22f;
    /// <summary>The part of its distance from the finger that the tile makes up for in each frame.</summary>
    public float centeringSpeedPercentage = 0.12f;
    /// <summary>The box that moves over the board; the tile in it only turns and swells.</summary>
    public Box tileNode;
    /// <summary>Keeps the place of a tile that is in the air.</summary>
    public MergeTile copy;
    public Animator animator;
    MergeTile face;
    Canvas lift;
    Group visible;
    LayoutElement place;
    Image focus;
    bool isShrinking;
    float scaleBefore, angleBefore;

    void Build()
    {
        takesTouches = true;
        (copy, face) = (new MergeTile { name = "Copy", active = false }, new MergeTile { name = "Tile" });
        copy.Add(new Group { opacity = Faded, takesTouches = false });
        focus = new Image(Skins.CardGlow) { name = "Focus", active = false, takesTouches = false };
        tileNode = new Box { name = "Node" };
        Add(place = new(), visible = new(), copy, tileNode.With(lift = new Canvas(order: 5) { enabled = false }, focus, face),
            animator = new Animator()
                .On("Idle", 0.14f, t => Pose(t, 1, 0))
                .On("Select", 0.1f, t => Pose(t, 1.16f, 7))
                .On("PointAt", 0.16f, t => Pose(Ease.OutBack(t, 0.4f), 1.12f, 0))
                .On("Refuse", 0.1f, t => Pose(t, 0.94f, 0))
                .On("Bounce", 0.42f, t => face.scale = t < 0.25f ? 1 + 1.6f * t : 1.4f - 0.4f * Ease.OutBack((t - 0.25f) / 0.75f, 0.2f))
                .On("Shake", 0.6f, t => face.angle = 9 * MathF.Sin(t * 6 * MathF.PI) * (1 - t))
                .On("Arrive", 0.3f, t => face.scale = Ease.OutBack(t, 0.15f)));
        face.takesTouches = copy.takesTouches = false;
    }

    /// <summary>Moves the tile's face towards a size and an angle, from wherever it was.</summary>
    void Pose(float part, float scale, float angle)
    {
        if (part == 0) (scaleBefore, angleBefore) = (face.scale, face.angle);
        face.scale = scaleBefore + (scale - scaleBefore) * part;
        face.angle = angleBefore + (angle - angleBefore) * part;
    }

    void SetSize(float width, float gap)
    {
        var (size, shown) = (TileSize, width / CellSize);
        place.preferredHeight = width + gap;
        tileNode.At(0, -width / 2, 0, 0, 0.5f, 1);
        tileNode.scale = shown;
        face.At(0, 2, size, size);
        focus.At(0, 2, size + 24, size + 24);
        copy.At(0, -width / 2 + 2 * shown, size, size, 0.5f, 1);
        copy.rectTransform.pivot = new(0.5f);
        copy.scale = shown * CopySize;
    }

    public void UpdateRenderedItem(MergeItemResource item)
    {
        mergeItem = item;
        name = $"{item.reward_type} {item.level}";
        if (MergeItemIconAtlas.GetIcon(item) == null) Log.Error($"Sprite for {item.reward_type} level {item.level} was not found in atlas");
        else foreach (var tile in new[] { face, copy }) tile.Show($"{item.reward_type}", item.level);
    }

    /// <summary>The item in the hand would merge here.</summary>
    public bool matches { set => face.matches = value; }
    /// <summary>The keys are here.</summary>
    public bool isFocused { get => focus.active; set => focus.active = value; }

    public void Shake() => animator.SetTrigger("Shake");
    public void Arrive() => animator.SetTrigger("Arrive");
}
