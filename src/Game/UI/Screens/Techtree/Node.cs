/*
 * Keeps the state of a technology in step with its definition, its record, the one above it and
 * the clock. Build makes uiManager, which Init needs. After Init, a change in the parent or the
 * end of the watched timer calls RefreshState, which gets the state from GetState, hands it to
 * NodeUI and raises stateChanged, so that a change runs down the tree. GroupBox counts with the
 * same static GetState, so a new rule there changes the boxes as well.
 */
namespace Game;

/// <summary>
/// A technology in its tree. What it is for the player follows from its definition, from what was researched, and from the one above it.
/// </summary>
public sealed partial class Node : Widget
{
    public enum State { Unavailable = 0, Locked = 1, NotUpgradable = 2, UpgradableIdle = 3, Max = 4, Upgrading = 5, Claim = 6 }

    public NodeUI uiManager;
    /// <summary>Whether another research may begin.</summary>
    public Func<Node, Task<bool>> checkUpgradePermission;
    TechTreeRecordDb? record;
    Timer? timer;

    public event Action<Node>? stateChanged, unlocked, levelChanged;

    public TechTreeDef definition { get; private set; }
    public Node? parent { get; private set; }
    public State state { get; private set; }
    public int maxLevel { get; private set; }
    /// <summary>A research was asked for, and the server hasn't answered.</summary>
    public bool awaitingUpgradeResponse { get; private set; }
    public int level => record?.level ?? 0;
    /// <summary>
    /// False for a root, since the pattern doesn't match a null parent.
    /// </summary>
    public bool IsParentAtZeroLevel => parent is { level: < 1 };

    static Player player => Player.instance;
    static TechtreeTimekeeper timekeeper => TimekeeperManager.instance.techtree!;

    /// <summary>
    /// The first rule that fits wins. A null record means neither unlocked nor researched; having
    /// one waives the level requirement and the gem price, but not the bikes or the parent. A root
    /// passes null for both parent values, and neither parent rule matches null.
    /// </summary>
    public static State GetState(TechTreeDef? definition, TechTreeRecordDb? record, int maxLevel, int playerLevel, int techBikeCount,
        State? parentState, int? parentLevel)
    {
        if (definition == null) return State.Unavailable;
        if (record == null && playerLevel < definition.requires_player_level) return State.Unavailable;
        if (techBikeCount < definition.requires_tech_bike_count) return State.Unavailable;
        if (parentState is State.Unavailable or State.Locked) return State.Unavailable;
        if (record == null && definition.unlock_cost_gems != null) return State.Locked;
        if (parentLevel < 1) return State.NotUpgradable;
        if (record == null) return State.UpgradableIdle;
        // A finish time outranks the level. At level 4 of 5 an ended research gives Claim; once
        // the time is cleared and the level is 5, the next line gives Max.
        if (record.upgradeFinishedAt is { } end) return end > ServerTime.UtcNow ? State.Upgrading : State.Claim;
        return record.level >= maxLevel ? State.Max : State.UpgradableIdle;
    }

    /// <summary>The one above it comes first.</summary>
    public void Init(TechTreeDef definition, Node? parent)
    {
        (this.definition, this.parent) = (definition, parent);
        name = definition.label;
        maxLevel = Techtree.GetMaxLevel(definition, player.tech_bike_count);
        uiManager.Init(definition, OnClick);
        if (parent != null)
        {
            parent.stateChanged += _ => RefreshState();
            // Needed beside stateChanged: an untimed research can lift the parent from level 0 to
            // 1 while it stays UpgradableIdle, and this technology would then remain
            // NotUpgradable.
            parent.levelChanged += _ => RefreshState();
        }
        RefreshState();
        Watch(timekeeper.GetTimer(definition.id));
    }

    /// <summary>
    /// The timer comes from the timekeeper and can outlive the node; without this it would go on
    /// calling a destroyed widget.
    /// </summary>
    protected override void OnDestroyed() => timer?.UnsubscribeEventHandlers(HandleFinished, ShowTime);

    public void RefreshState()
    {
        record ??= Techtree.instance!.techTreeRecordDbs.Find(record => record.techTreeId == definition.id);
        var before = state;
        state = GetState(definition, record, maxLevel, player.level, player.tech_bike_count, parent?.state, parent?.level);
        uiManager.SetState(this);
        if (state == State.Upgrading && timer != null) uiManager.ShowTime(timer.remainingTime);
        // Raised only on a real change, so the chain of refreshes stops at the first technology
        // that stays as it was.
        if (state != before) stateChanged?.Invoke(this);
    }

    /// <summary>Follows the time of a research that runs.</summary>
    void Watch(Timer? running)
    {
        // Lets through only a timer that exists and hasn't finished; otherwise the former timer is
        // kept.
        if (running is not { isFinished: false }) return;
        timer = running;
        running.SubscribeEventHandlers(HandleFinished, ShowTime);
        ShowTime(running, running.remainingTime);
    }

    void HandleFinished(Timer _) => RefreshState();
    void ShowTime(Timer _, TimeSpan remaining) => uiManager.ShowTime(remaining);

    void Build() => Add(uiManager = new());

    /// <summary>The answer of a server can come when another group is shown.</summary>
    bool IsActive => this.Exists() && sceneObject.activeInHierarchy;
}
