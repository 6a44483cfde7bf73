/*
 * Shows one category of the shop with a header and rows of offers. Init sets the header and its
 * countdown, AddButton sorts each offer into its row, and LayRows gives the cards their shape once
 * the rows are filled. An offer must have been through its own Init before AddButton, which reads
 * its tags. When an offer expires, it leaves its row and LayRows runs again, so the remaining
 * cards grow and an empty category disappears.
 */
namespace Game;

/// <summary>A part of the shop: its name, how long it lasts, and its offers in rows.</summary>
public sealed class ShopCategoryPanel : Widget
{
    const int OpenFromTheStart = 2;
    const float RowGap = 22;

    public Plate categoryLabel;
    public PushButton infoButton;
    public TimerUI timerUI;
    public Label timerDescription;
    readonly SortedList<int, (Box box, Row row, List<OfferButton> buttons)> rows = [];
    /// <summary>
    /// Grows only: an expired offer leaves the list of its row but stays here. SetLock counts by
    /// this list.
    /// </summary>
    readonly List<OfferButton> buttons = [];
    /// <summary>
    /// Null if the category may not show a timer or nothing ends.
    /// GetRemainingDaysForEventShopAvailability then gives 0.
    /// </summary>
    DateTime? closestEndTime;
    Plate coins;
    Box header;
    readonly Image ground = new(Skins.Shade) { name = "Ground", takesTouches = false };

    /// <summary>Every second category lies on a ground of its own, so that one sees where it ends.</summary>
    public bool isRaised { set => ground.active = value; }

    public ShopCategory category { get; set; }
    static Player player => Player.instance;
    static DateTime now => ServerTime.UtcNow;

    void Build()
    {
        categoryLabel = Kit.Section(default);
        infoButton = Kit.IconButton("info", OnClickInfoButton);
        timerUI = new TimerUI { allowPulsing = false };
        timerDescription = Kit.Caption(Keys.Only_new_players, TextAlign.Right);
        coins = Kit.Chip("clubCoins");
        timerDescription.style = Lettering.Label.Sized(27).In(Palette.White);
        timerDescription.active = false;
        header = new Box { name = "Header" }.Sized(0, 92).With(
            categoryLabel.At(-28, -8, 0, 72, 0, 1), new Box { name = "Right" }.Fill(left: 480, top: 8).With(
                new Row { gap = 14, align = new(1, 0.5f) }, timerDescription, coins, timerUI.Sized(0, 50), infoButton.Sized(72, 76)));
        // The ground stands out by 28 at the sides and 26 below, and begins 26 under the upper
        // edge.
        Add(new Column { gap = RowGap, stretch = true }, new SizeFitter(), ground.Fill(-28, 26, -28, -26).Free(), header);
    }

    public void Init(ShopCategory category, PlayerObject playerJObject)
    {
        this.category = category;
        name = $"Category {category.id}";
        closestEndTime = category.isTimerAllowed ? FindEnd(playerJObject) : null;
        timerUI.active = closestEndTime != null;
        if (closestEndTime is { } end) timerUI.CountdownToTargetTime(end, TimeFormat.StringShort);
        infoButton.active = !string.IsNullOrEmpty(category.description);
        coins.active = category.type == CategoryType.CLUB_SHOP;
        RefreshLabelText();
        if (!coins.active) return;
        // Keeps the player of this moment, so that the handler is taken off the same object it was
        // added to, even if Player.instance changes.
        var me = player;
        Follow(() => me.clubCoinsChanged += HandleClubCoinsChanged, () => me.clubCoinsChanged -= HandleClubCoinsChanged);
    }

    /// <summary>The end of the time in which somebody is new, or of the first trade of this kind that ends.</summary>
    DateTime? FindEnd(PlayerObject playerJObject)
    {
        // Looks at all trades of the same category type, not just at those in this panel.
        var alike = GameCore.instance.trades.FindAll(trade => trade.category.type == category.type);
        var endOfBeginning = player.createdAt.AddHours(Defs.game.new_player_offer_limit_hours);
        // Trades without an end fail the comparison with now, and Min gives null when none is
        // left, so no timer appears.
        if (category.type != CategoryType.BASIC_PACKS || now >= endOfBeginning)
            return alike.Where(static trade => trade.endsAt > now).Min(static trade => trade.endsAt);
        // For a new player the countdown appears only if a trade with an old reward may be shown
        // to them. Otherwise there is none, even if some trade has an end.
        timerDescription.active = alike.Exists(trade => trade.oldReward != -1 && trade.EvaluateShowCondition(playerJObject));
        return timerDescription.active ? endOfBeginning : null;
    }

    public void RefreshLabelText()
    {
        categoryLabel.text = category.label?.TryTranslate() ?? "";
        coins.text = $"{Keys.Storage}: {player.club_coins:N0}";
    }

    /// <summary>
    /// Ignores the change and reads the player's total again.
    /// </summary>
    void HandleClubCoinsChanged(int change) => RefreshLabelText();

    public void AddButton(OfferButton button, int rowIndex)
    {
        if (!rows.TryGetValue(rowIndex, out var line))
        {
            line = (new Box { name = $"Row {rowIndex}" }, new Row { gap = 20, stretch = true }, []);
            rows[rowIndex] = line;
            Add(line.box.With(line.row));
        }
        line.box.Add(button);
        line.buttons.Add(button);
        buttons.Add(button);
        // The row takes the largest padding of its cards: one with a tag raises it from 0 to 28
        // for all, and it doesn't shrink when that card goes.
        line.row.padding = line.row.padding with { top = Math.Max(line.row.padding.top, button.GetNecessaryTopPadding()) };
        // Has to follow buttons.Add, because SetLock takes the count as the place of this button.
        if (button is ClubShopOfferButton shared) SetLock(shared);
        // OfferButton raises expired before it destroys itself, so the card must be out of the
        // list before the rows are laid again. Otherwise it would still count for the shape of its
        // neighbours.
        button.expired += gone =>
        {
            line.buttons.Remove(gone);
            LayRows();
        };
    }

    /// <summary>The club opens one after the other.</summary>
    void SetLock(ClubShopOfferButton button)
    {
        // Without a club nothing is open. With one it is two offers plus the value of the upgrade:
        // a value of 3 opens five, and the sixth button added is locked.
        var open = player.club is { } club
            ? OpenFromTheStart + (club.GetCurrentUpgradeDefOfType(ClubUpgradeEffectType.CLUB_SHOP_UNLOCK)?.value ?? 0) : 0;
        button.SetLock(buttons.Count > open, player.club != null);
    }

    /// <summary>The fewer offers stand in a row, the larger they are.</summary>
    public void LayRows()
    {
        foreach (var (box, _, inRow) in rows.Values)
        {
            // Three or more are narrow. When one of three expires, the other two become half
            // cards, and the last one left becomes wide.
            var shape = inRow.Count switch { 1 => OfferShape.Wide, 2 => OfferShape.Half, _ => OfferShape.Narrow };
            foreach (var button in inRow) button.Lay(shape);
            box.active = inRow.Count > 0;
        }
        active = rows.Values.Any(static row => row.buttons.Count > 0);
    }

    /// <summary>How long the event's shop stays open after the event.</summary>
    public int GetRemainingDaysForEventShopAvailability() =>
        Worldmap.instance.roadmaps.Find(static road => road.isEvent)?.end_time is { } end && closestEndTime is { } closes
            ? (closes - end).Days : 0;

    /// <summary>
    /// The number in the description counts whole days, so 60 hours between the two ends give 2.
    /// </summary>
    public void OnClickInfoButton() => Dialog.Show(category.label?.TryTranslate(),
        category.description?.TryTranslate([("{number}", $"{GetRemainingDaysForEventShopAvailability()}")]))
        .Forget("a category of the shop");
}
