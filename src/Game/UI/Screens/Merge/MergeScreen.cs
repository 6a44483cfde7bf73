namespace Game;

/// <summary>The board on which parts grow into better ones.</summary>
public sealed partial class MergeScreen : UIScreen
{
    const int WordSize = 60, UpgradeFromPlayerLevel = 3, LastShiningLevel = 4, FewFreePlaces = 4, LastFullHintLevel = 6;
    /// <summary>Beginners with hardly anything on the board are told where items come from.</summary>
    const int LastGetItemsLevel = 3, FewItems = 4;
    const float ShineDelay = 3, AlmostFull = 0.8f;

    /// <summary>How many tiles fit one below the other, by the number of columns.</summary>
    readonly SortedDictionary<int, int> maxItemsInOneColumnDict = [];
    readonly List<MergeItemDraggable> mergeItemsObjects = [];
    readonly HashSet<MergeItemResource> seen = [];
    readonly Group inputGroup = new();
    Image[,] cells = new Image[0, 0];
    Box? columns;
    Vector2 measured;
    float timeFromLastShake;
    bool isRenderDue, isQuitting;

    /// <summary>The player leaves the board.</summary>
    public static event Action? disabled;
    public static BadgeAlertFeatureSource? badgeAlertSource { get; private set; }
    public static MergeItemsLayout? mergeItemsLayout { get; private set; }
    public static int level => player.level_merge;

    public MergeItems mergeItems { get; private set; }

    static Player player => Player.instance;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Merge);

    /// <summary>The badge says how many merges could be made. Once for every board.</summary>
    public static void InitBadgeAlertSource(MergeItems board)
    {
        badgeAlertSource?.Dispose();
        var badge =
            badgeAlertSource = new(LocalDefs.instance.mergeAvailability, AlertGroup.Merge) { count = board.GetPossibleMergeCount() };
        board.mergeItemsChanged += (_, _) => badge.count = board.GetPossibleMergeCount();
    }

    public override void Init(Intent intent)
    {
        base.Init(intent);
        var (board, owner) = (MergeItems.instance, player);
        mergeItems = board;
        if (mergeItemsLayout?.board != board) mergeItemsLayout = new(board);
        Follow(() => board.mergeItemsChanged += HandleBoardChange, () => board.mergeItemsChanged -= HandleBoardChange);
        Follow(() => owner.levelChanged += UpdatePlayerLevel, () => owner.levelChanged -= UpdatePlayerLevel);
        upgradeButton.building = nextLevel.building = Building.Of(ScreenType.Merge);
        Render();
        levelNumberChanger.SetNumber(level);
        UpdatePlayerLevel(0);
        ShineUpgradeButton();
        if (!player.IsTutorialComplete(TutorialState.MergeTutorialFinished)) Run(ShowMerging());
    }

    protected override void OnAppQuit() => isQuitting = true;

    protected override void OnDeactivated()
    {
        MergeItemDraggable.Release();
        if (!isQuitting) disabled?.Invoke();
    }

    protected override void OnFrame()
    {
        // The bar above may have taken more room, or the window has another size.
        if (room.rectTransform.size != measured && MergeItemDraggable.draggingItem == null) Render();
        ShakePair();
    }

    /// <summary>First it puts down what is in the air.</summary>
    protected override void OnAndroidBackButton()
    {
        if (autoMerger.isRunning) autoMerger.StopAutoMerge();
        else if (MergeItemDraggable.draggingItem != null) MergeItemDraggable.Release();
        else GoBack();
    }

    /// <summary>Enter belongs to the board here: it takes a tile and lets it go.</summary>
    protected override void OnEnter() { }

    // The board

    void Render()
    {
        Measure();
        var count = ChooseColumnCount(mergeItems.playersMergeItems.Count, maxItemsInOneColumnDict);
        var rows = maxItemsInOneColumnDict[count];
        var width = (measured.X - 2 * Side - gap * (count - 1)) / count;
        // The wood is as high as its rows.
        board.At(0, 0, measured.X, Rim + Lip + rows * (width + gap) - gap);
        if (columns != null)
        {
            columns.active = false;
            columns.sceneObject.Destroy();
        }
        mergeItemsObjects.Clear();
        baseLayoutGroup.Add(columns = new Box { name = "Columns" }.Fill());
        DrawCells(columns, count, rows, width);
        var row = new Box { name = "Row" }.Fill().With(new Row { gap = gap, stretch = true });
        columns.Add(row);
        var isFirst = seen.Count == 0;
        foreach (var items in mergeItemsLayout!.GetMergeItemsForColumns(count,
            Math.Max(rows, (mergeItems.playersMergeItems.Count + count - 1) / count)))
        {
            var column = new Box { name = "Column" }.Sized(width).With(new Column { stretch = true });
            row.Add(column);
            foreach (var item in items) AddTile(item, column, width, arrives: seen.Add(item) && !isFirst);
        }
        SetAutomergeButton();
        RefreshMergeScreenInfo();
    }

    void AddTile(MergeItemResource item, Box column, float width, bool arrives)
    {
        var tile = mergeItemDragableTemplate.Instantiate(column);
        tile.Init(item, this, width, gap);
        mergeItemsObjects.Add(tile);
        if (arrives) tile.Arrive();
    }

    void Measure()
    {
        measured = room.rectTransform.size;
        var (width, height) = (measured.X - 2 * Side, measured.Y - Rim - Lip);
        maxItemsInOneColumnDict.Clear();
        for (var count = minColumns; count <= maxColumns; count++)
        {
            // A tile is as high as it is wide, and the last one needs no gap below it.
            var cell = (width - gap * (count - 1)) / count + gap;
            maxItemsInOneColumnDict[count] = Math.Max(1, (int)((height + gap) / cell));
        }
    }

    /// <summary>
    /// The one that leaves the fewest places empty. A board that holds more than any of them takes the one with the most.
    /// </summary>
    public static int ChooseColumnCount(int items, IReadOnlyDictionary<int, int> rows)
    {
        var fitting = rows.Where(pair => pair.Key * pair.Value >= items).ToList();
        if (fitting.Count > 0) return fitting.MinBy(static pair => pair.Key * pair.Value).Key;
        Log.Error($"The maxItemsInOneColumnDict has no record that can fit in {items} items!");
        return rows.MaxBy(static pair => pair.Key * pair.Value).Key;
    }

    /// <summary>One frame later, so that whoever changes several things has done so.</summary>
    void HandleBoardChange(MergeItems.PerformedAction action, List<MergeItemResource> items)
    {
        if (action == MergeItems.PerformedAction.Add)
        {
            // All tiles will be new ones. Whatever is in the air is put down.
            foreach (var tile in mergeItemsObjects) tile.isToBeDestroyed = true;
            MergeItemDraggable.Release();
            isRenderDue = true;
        }
        else if (action == MergeItems.PerformedAction.Modify) seen.UnionWith(items);
        Run(FollowBoard(action, items));
    }

    IEnumerator<Wait?> FollowBoard(MergeItems.PerformedAction action, List<MergeItemResource> items)
    {
        yield return null;
        timeFromLastShake = 0;
        if (action == MergeItems.PerformedAction.Remove) mergeItemsObjects.RemoveAll(tile => items.Contains(tile.mergeItem));
        if (isRenderDue)
        {
            isRenderDue = false;
            Render();
        }
        UpdateGetItemsHint();
        RefreshMergeScreenInfo();
    }

    // Hints

    public void RefreshMergeScreenInfo()
    {
        var (capacity, count) = (mergeItems.capacity, mergeItems.playersMergeItems.Count);
        itemsCountText.text = $"{Keys.Merge_storage}: {count}/{capacity}";
        var filled = (float)count / capacity;
        storageBar.value = Math.Min(1, filled);
        storageBar.look = filled >= 1 ? Look.Red : filled >= AlmostFull ? Look.Yellow : Look.Green;
        if (level <= LastFullHintLevel) fullHint.SetBool("Shown", filled >= 1);
        ShowCells(capacity - count);
    }

    /// <summary>Places that the board hasn't got yet are flat wood.</summary>
    void ShowCells(int free)
    {
        for (var row = 0; row < cells.GetLength(1); row++)
            for (var column = 0; column < cells.GetLength(0); column++)
                cells[column, row].active = row < mergeItemsLayout!.columns[column].Count || free-- > 0;
    }

    void UpdatePlayerLevel(int difference)
    {
        upgradeButton.SetLocked(player.level < UpgradeFromPlayerLevel);
        UpdateGetItemsHint();
    }

    void UpdateGetItemsHint() => getItemsHint.SetBool("Shown",
        player.level <= LastGetItemsLevel && mergeItems.playersMergeItems.Count <= FewItems && mergeItems.GetPossibleMergeCount() == 0);

    /// <summary>Lets the upgrade button shine while room is short and more can be paid.</summary>
    void ShineUpgradeButton()
    {
        if (player.level >= UpgradeFromPlayerLevel && level <= LastShiningLevel
            && Building.Of(ScreenType.Merge).next?.costGold <= player.gold && mergeItems.remainingStorageSpace <= FewFreePlaces)
            upgradeButton.Shine(ShineDelay);
    }

    public void OnClickUpgrade() => (upgradeButton.locked ? Building.ExplainLevel(UpgradeFromPlayerLevel) : UpgradeMerge()).Forget();

    public async Task<bool> UpgradeMerge()
    {
        if (!await Building.Of(ScreenType.Merge).Upgrade(inputGroup)) return false;
        if (!this.Exists()) return true;
        levelNumberChanger.ChangeSingleSlow(level);
        RefreshMergeScreenInfo();
        FloatingText.ShowUpgraded(Keys.Merge_upgraded, WordSize, new(0, 600, 0), transform);
        return true;
    }

    // Pairs

    /// <summary>Two tiles that can merge, or nothing.</summary>
    /// <param name="includeTopLevel">Also those whose merge would be the last one.</param>
    public (MergeItemDraggable? moving, MergeItemDraggable? target) FindMergableTuple(bool shuffle, bool includeTopLevel)
    {
        var tiles = mergeItemsObjects.FindAll(static tile => tile.Exists() && !tile.isGone);
        if (shuffle) tiles = [.. tiles.OrderBy(static _ => Random.Shared.Next())];
        for (var i = 1; i < tiles.Count; i++)
        {
            if (!includeTopLevel && tiles[i].mergeItem.level >= tiles[i].mergeItem.maxLevel - 1) continue;
            for (var j = 0; j < i; j++)
                if (MergeItems.CanMerge(tiles[i].mergeItem, tiles[j].mergeItem)) return (tiles[i], tiles[j]);
        }
        return default;
    }

    /// <summary>Frames round all that the item in the hand would merge with; null takes them away.</summary>
    public void ShowMatches(MergeItemResource? held)
    {
        foreach (var tile in mergeItemsObjects)
            if (tile.Exists()) tile.matches = MergeItems.CanMerge(held, tile.mergeItem);
    }

    public void SetItemsInteractable(bool interactable, bool lowerAlpha = false)
    {
        foreach (var tile in mergeItemsObjects) tile.SetInteractable(interactable, lowerAlpha);
    }

    public void SetAutomergeButton(bool forceGrey = false)
    {
        autoMergePanel.active = seasonPassAvailability?.isAvailable != false;
        autoMergePanel.look = autoMerger.isRunning ? Look.Red : Look.Purple;
        autoMergePanel.label!.Say(autoMerger.isRunning ? Keys.Automerge_stop : Keys.Automerge);
        autoMergePanel.icon = AutoMerger.isOwned ? "merge" : "lock";
        autoMergePanel.greyed = !autoMerger.isRunning
            && (forceGrey || !AutoMerger.isOwned || FindMergableTuple(shuffle: true, includeTopLevel: false).moving == null);
    }

    /// <summary>After a while without a merge a pair that fits trembles.</summary>
    void ShakePair()
    {
        timeFromLastShake = MergeItemDraggable.draggingItem == null ? timeFromLastShake + Time.deltaTime : 0;
        if (timeFromLastShake < timeBetweenMergeItemsShakes) return;
        timeFromLastShake = 0;
        var (moving, target) = FindMergableTuple(shuffle: false, includeTopLevel: true);
        moving?.Shake();
        target?.Shake();
    }
}
