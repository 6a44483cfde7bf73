namespace Game;

public enum RewardState { Future, Ready, Claimed }

/// <summary>
/// Goods that wait on a road, in a chain or for a day: claimed ones fade behind a check mark, ready ones shine and have a button.
/// </summary>
public sealed class RewardCard : Image
{
    readonly Plate goods = new() { name = "Goods", gap = 14, autoSize = true };
    readonly Image icon = new() { name = "Icon", preserveAspect = true, takesTouches = false }, check = Kit.Check(),
        locked = Kit.Icon("lock");
    readonly Label amountText = new("", Lettering.BigNumber) { align = TextAlign.Center, autoSize = true };
    public readonly PushButton claimButton;
    /// <summary>Where it is claimed: the whole card, as long as it has no button.</summary>
    public Widget claimPlace => claimButton.active ? claimButton : this;
    readonly Group group = new();
    readonly Box all = new() { name = "All" };
    string resource = "", amount = "";
    RewardState state;

    public RewardCard(Action? claim = null)
    {
        claimButton = Kit.Button(Keys.Claim, claim);
        all.Add(group, goods, icon, amountText);
        Add(all.Fill(), claimButton.Bottom(-10, 80, 14, 14), check.At(16, 12, 60, 65, 1, 1), locked.At(-12, -12, 44, 44, 1, 1));
    }

    /// <summary>A locked one isn't paid for: it keeps its colors, so that one wants it.</summary>
    public void Show(string resource, string amount, RewardState state, bool isLocked = false)
    {
        (this.resource, this.amount, this.state) = (resource, amount, state);
        sprite = Skins.RewardTile(Tint.Of(resource), rays: state == RewardState.Ready);
        color = Palette.White.Fade(state == RewardState.Claimed ? 0.6f : 1);
        group.opacity = state == RewardState.Claimed ? 0.6f : 1;
        (claimButton.active, check.active, locked.active) = (state == RewardState.Ready, state == RewardState.Claimed, isLocked);
        Arrange();
    }

    protected override void OnActivated() => Arrange();

    /// <summary>Wide cards have the goods beside the amount, narrow ones above it; a button needs the lower part.</summary>
    void Arrange()
    {
        if (!isInScene || resource.Length == 0) return;
        var (width, height) = (rectTransform.size.X, rectTransform.size.Y);
        var room = height - 16 - (state == RewardState.Ready ? 64 : 0);
        // Very wide ones have room for a text in the middle, too.
        var (isWide, isText) = (width > 260, width < 600 && (amount.Length > 8 || amount.Contains(' ')));
        (goods.active, icon.active, amountText.active) =
            (isWide && !isText, !isWide || isText, !isWide && state != RewardState.Ready || isText);
        (goods.icon, icon.sprite, goods.text, amountText.text) = (Icons.Get(resource), Icons.Get(resource), amount, amount);
        goods.style = Lettering.BigNumber.Sized(48);
        goods.iconSize = Math.Min(88, room);
        goods.Top(6, room, 18, 18);
        amountText.align = isText ? TextAlign.Left : TextAlign.Center;
        amountText.style = isText ? Lettering.Label : Lettering.BigNumber.Sized(44);
        if (isWide)
        {
            icon.At(26, -6 - (room - 92) / 2, 92, 92, 0, 1);
            amountText.Top(6, room, 132, locked.active ? 62 : 16);
        }
        else
        {
            var size = Math.Min(84, room - 8);
            icon.At(0, state == RewardState.Ready ? -10 : -14, size, size, 0.5f, 1);
            amountText.Top(98, 54, 8, 8);
        }
    }
}

/// <summary>Where the road and the columns of its branches stand, the free one first. With more width all get more.</summary>
public sealed record RewardLayout(float road, params (float x, float width)[] columns)
{
    public const float Whole = 1080;
    public static readonly RewardLayout Two = new(504, (28, 420), (632, 420)),
        Three = new(276, (18, 228), (376, 328), (722, 328)) { wide = new(332, (10, 322), (414, 322), (748, 322)) };

    /// <summary>For a wide window, where all columns have room enough.</summary>
    RewardLayout? wide;

    /// <summary>As it is in the window's present shape.</summary>
    public RewardLayout shown => Spread.isWindowWide ? wide ?? this : this;

    /// <summary>The middle of the road, as a fraction of the whole width.</summary>
    public float middle => (shown.road + 36) / Whole;

    public (float from, float to) Part(int column)
    {
        var (x, width) = shown.columns[column];
        return (x / Whole, (x + width) / Whole);
    }
}

/// <summary>A level of the road, with a card in each branch. 194 high.</summary>
public sealed class RewardStep : Widget
{
    public const float Height = 194;
    const float Edge = 8, StepBack = 20, Gap = 9;
    readonly RewardLayout layout;
    readonly bool isLast;

    /// <summary>Done is behind the player, Open is where he stands. Beyond the last one lies nothing.</summary>
    public RewardStep(int level, NodeState state, RewardLayout? layout = null, bool isLast = false)
    {
        (this.layout, this.isLast) = (layout ?? RewardLayout.Three, isLast);
        var look = state switch { NodeState.Done => Look.Green, NodeState.Open => Look.Yellow, _ => Look.Navy };
        var middle = this.layout.middle;
        Add(new Image(Skins.RoadPiece(state)) { takesTouches = false }.At(-36, 0, 72, isLast ? Height / 2 : Height, 0, 1)
            .Across(middle, middle),
            state == NodeState.Open ? new Image(Skins.Halo) { takesTouches = false }.At(-130, 0, 260, 260, 0).Across(middle, middle) : null,
            new Image(Skins.TechNode(state)) { takesTouches = false }.At(-58, 0, 116, 122, 0).Across(middle, middle).With(
                Kit.Line(level.ToString(), Lettering.Number.Sized(46).Outlined(look.lip), TextAlign.Center).Fill(10, 6, 10, 16)));
        this.Sized(0, Height);
    }

    /// <summary>A branch's own road leads from card to card.</summary>
    public void PutRoad(int branch, bool isReached, bool isPassed)
    {
        var (from, to) = layout.Part(branch);
        Add(Piece(isReached, 1), isLast ? null : Piece(isPassed, 0));

        Widget Piece(bool isDone, float edge) => new Image(Skins.Plain) { takesTouches = false }.At(-36, 0, 72, Gap, 0, edge)
            .Across((from + to) / 2, (from + to) / 2)
            .With(new Image(Skins.Plain) { color = isDone ? Look.Green.face : Skins.Asphalt, takesTouches = false }.Fill(7, 0, 7, 0));
    }

    /// <summary>From 0, the free one at the left, to 2. A press beside the button may tell more.</summary>
    public RewardCard Put(int branch, string resource, string amount, RewardState state, Action? claim = null, bool isLocked = false,
        Action? tell = null)
    {
        var card = new RewardCard(claim);
        // What was claimed steps back from the road.
        var back = state == RewardState.Claimed && branch < 2 ? StepBack : 0;
        var (from, to) = layout.Part(branch);
        Add((tell == null ? (Widget)card : Kit.Pressable(card, tell))
            .At(Edge + branch * back, 0, -2 * Edge - back, Height - 2 * Gap, 0).Across(from, to));
        card.Show(resource, amount, state, isLocked);
        return card;
    }
}

/// <summary>One road of levels between the free and the paid branches. The heads of the branches stay, the levels scroll.</summary>
public sealed class RewardRoad : Widget
{
    const float HeadHeight = 116, TabHeight = 96;
    public readonly LongList levels = new(0);
    readonly Image ground = new() { name = "Columns", takesTouches = false }, before = new() { name = "Road", takesTouches = false };
    int done;
    Action? fill;
    float filledFor;

    public RewardRoad()
    {
        Add(ground.Fill(top: HeadHeight - 40, bottom: -BottomPanel.Height), before, levels.Fill(top: HeadHeight).BehindBar());
        layout = RewardLayout.Three;
    }

    /// <summary>Set the heads and the levels anew after a change.</summary>
    public RewardLayout layout
    {
        get;
        set
        {
            field = value;
            ground.sprite = Skins.RewardColumns(value.shown);
            for (var branch = 0; branch < 3; branch++) sceneObject.FindChild($"Head {branch}")?.Destroy();
        }
    }

    /// <summary>How many lines there are, and how many levels the player has behind him.</summary>
    public void Set(int count, int done, Func<int, Widget> make)
    {
        this.done = done;
        fill = () => levels.Set(count, RewardStep.Height, make, gap: 0);
        FillLevels();
    }

    void FillLevels()
    {
        filledFor = rectTransform.size.X;
        ground.sprite = Skins.RewardColumns(layout.shown);
        for (var branch = 0; branch < layout.columns.Length; branch++)
        {
            var (from, to) = layout.Part(branch);
            sceneObject.FindChild($"Head {branch}")?.Get<Widget>()?.Across(from, to);
        }
        // The filled part of the road comes from behind the summary, unless that stands beside it.
        var above = filledFor > RewardLayout.Whole ? 0 : 60;
        before.At(-36, above, 72, HeadHeight + above + 12, 0, 1).Across(layout.middle, layout.middle);
        fill?.Invoke();
    }

    /// <summary>The road between the heads belongs to the level that is about to scroll away.</summary>
    protected override void OnLateFrame()
    {
        // Cards look otherwise where they are wide.
        if (filledFor != rectTransform.size.X) FillLevels();
        before.sprite = Skins.RoadPiece(levels.scroll.content.anchoredPosition.Y < done * RewardStep.Height ? NodeState.Done
            : NodeState.Locked);
    }

    /// <summary>What the player has: white on navy for the free branch, yellow for one that is paid.</summary>
    public void SetHead(int branch, LocalText text, bool isLit) => Put(branch, new Image(Skins.Tab(isLit)).With(
        Kit.Line(text, Lettering.Heading.In(isLit ? Palette.Ink : Palette.White), TextAlign.Center).Fill(10, 0, 10, 0)), TabHeight);

    /// <summary>A branch that isn't bought has the button for it as its head. Its face is as high as the other heads.</summary>
    public void SetHead(int branch, PushButton buy) => Put(branch, buy, TabHeight + Skins.ButtonLip);

    void Put(int branch, Widget head, float height)
    {
        head.name = $"Head {branch}";
        sceneObject.FindChild(head.name)?.Destroy();
        var (from, to) = layout.Part(branch);
        Add(head.At(0, TabHeight - HeadHeight, 0, height, 0, 1).Across(from, to));
    }
}
