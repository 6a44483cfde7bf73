namespace Game;

partial class MergeScreen
{
    const float CardTop = 20, CardHeight = 108, BoardTop = 150, ActionRow = 156;
    /// <summary>From the edge of the wood to the first tile.</summary>
    const float Side = 24, Rim = 24, Lip = 38;

    const int Fewest = 4, FewestInWide = 6;
    public int minColumns = Fewest, maxColumns = 10;
    /// <summary>In seconds.</summary>
    public float timeBetweenTutorialHands = 3, timeBetweenMergeItemsShakes = 5;
    /// <summary>Between two columns, and between two tiles of a column.</summary>
    public float gap = 8;
    public UpgradeButton upgradeButton;
    public ChangingNumber levelNumberChanger;
    public Bar storageBar;
    public Label itemsCountText;
    public Button storageFullHintText;
    public Plate getItemsHintText;
    public FeatureAvailability? seasonPassAvailability = LocalDefs.instance.seasonPassAvailability;
    public PushButton autoMergePanel;
    public AutoMerger autoMerger;
    /// <summary>Where the columns lie.</summary>
    public Box baseLayoutGroup;
    public Template<MergeItemDraggable> mergeItemDragableTemplate = Template.Of<MergeItemDraggable>();
    readonly NextLevelCard nextLevel = new();
    Box room;
    Image board;

    [Template("Screens/MergeScreen")]
    void Build()
    {
        upgradeButton = new(OnClickUpgrade) { name = "Upgrade" };
        autoMergePanel = Kit.Button(Keys.Automerge, () => autoMerger.OnClick(), Look.Purple, "merge");
        board = new Image(Skins.MergeBoard) { name = "Board" };
        PointerEvents.Of(board).down += _ => autoMerger.StopAutoMerge();
        var storage = BuildStorage();
        room = new Box { name = "Room" }.With(board.With(baseLayoutGroup = new() { name = "Tiles" }, BuildHints()));
        var page = AddPage(ScreenType.Merge, new Box { name = "Content" }.With(storage, room, autoMergePanel),
            upgradeButton.Sized(300, 112), beside: true);
        page.Add(nextLevel);
        page.placed += isWide =>
        {
            // In a wide window the board has all the room beside the title, and the rest stands below that.
            const float Aside = -980, Width = 960;
            minColumns = isWide ? FewestInWide : Fewest;
            PlaceAside(nextLevel, isWide, Spread.Top + 290 + 116 + 20, NextLevelCard.Height);
            if (isWide)
            {
                storage.At(Aside, -140, Width, CardHeight, 0, 1);
                autoMergePanel.At(Aside, -290, Width, 116, 0, 1);
                room.Fill(0, 10, 10, 24);
            }
            else
            {
                storage.Top(CardTop, CardHeight, 28, 28);
                autoMergePanel.At(0, 24, 560, 116, 0.5f, 0);
                room.Fill(18, BoardTop, 18, ActionRow);
            }
        };
        baseLayoutGroup.Fill(Side, Rim, Side, Lip);
        Add(inputGroup, autoMerger = new AutoMerger(), new MergeKeys());
    }

    Image BuildStorage()
    {
        levelNumberChanger = new(Lettering.RowTitle) { name = "Level", align = TextAlign.Left, prefix = $"{Keys.Level} " };
        storageBar = Kit.Bar();
        itemsCountText = storageBar.label;
        return Kit.Card(onColor: true).With(
            Kit.Icon("mergeBox").At(22, 4, 80, 80, 0), levelNumberChanger.At(120, 4, 210, 50, 0), storageBar.Fill(340, 26, 30, 34));
    }

    /// <summary>The two hints that hang over the upper and the lower edge of the board.</summary>
    Box BuildHints()
    {
        var full = Kit.Strip(Keys.Merge_storage_is_full_upgrade);
        storageFullHintText = new Button(OnClickFullStorageInfo) { name = "Board full", targetGraphic = full };
        getItemsHintText = Kit.Hint(Keys.Hint_get_items);
        // A hint that is hidden couldn't show itself again.
        return new Box { name = "Hints" }.Fill().With(fullHint = Shows(storageFullHintText), getItemsHint = Shows(getItemsHintText),
            storageFullHintText.At(0, 34, 940, 70, 0.5f, 1).With(full.At(0, 0, 0, 56)),
            getItemsHintText.At(0, 60, 0, 66, 0.5f, 0));
    }

    Animator fullHint, getItemsHint;

    /// <summary>A hint pops up, and shrinks away.</summary>
    static Animator Shows(Widget hint) => new Animator(Clock.Real).Switch("Shown", 0.2f, t =>
    {
        hint.scale = Ease.OutBack(t, 0.1f);
        hint.active = t > 0;
    });

    /// <summary>The sunken places, as many as the board has room for.</summary>
    void DrawCells(Box columns, int count, int rows, float width)
    {
        cells = new Image[count, rows];
        for (var column = 0; column < count; column++)
            for (var row = 0; row < rows; row++)
                columns.Add(cells[column, row] = new Image(Skins.MergeCell) { name = "Cell", takesTouches = false }
                    .At(column * (width + gap), -row * (width + gap), width, width, 0, 1));
    }
}
