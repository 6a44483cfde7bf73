/*
 * Runs the recruitment building's page: riders on offer, ways to meet more, and the building's
 * upgrade. Init subscribes to the player and the recruitment timer first, then fills each box from
 * the present state; later changes of resources or level only refresh the prospects box. An
 * upgrade waits for the building's answer and then redraws what depends on the level. The scroll
 * position is static, so it outlives the closed screen and can be put back when the player returns
 * through the history.
 */
namespace Game;

/// <summary>Riders who would like to join, and the ways to meet others.</summary>
public sealed partial class RecruitmentScreen : UIScreen
{
    /// <summary>The building has grown.</summary>
    public static event Action? upgraded;
    static float scrolledPosition;

    Timer? timer;
    /// <summary>Whether new prospects were ready at the last look; null before the first.</summary>
    bool? prospectsReady;
    bool upgradeMaxed;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Recruitment);
    /// <summary>Opens the screen with a hand that points at the coach on a rider's card.</summary>
    public static void Open(Cyclist toCoach) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Recruitment, (PayloadKeys.RECRUITMENT_COACHING_HINT, toCoach));

    static Player player => Player.instance;
    static Building building => Building.Of(ScreenType.Recruitment);
    static int level => player.level_recruitment;

    public override void Init(Intent intent)
    {
        base.Init(intent);
        Listen();
        upgradeMaxed = building.next == null;
        // With recruit_buyer at 0 the box for generating prospects stays hidden.
        var beginner = player.recruit_buyer == 0;
        generateProspectsBox.active = !beginner;
        ShowWayToOthers();
        LoadMessages();
        CreateRecruitmentEntries();
        levelNumberChanger.SetNumber(level);
        upgradeButton.building = nextLevel.building = building;
        SetGenerateProspectBox();
        ShineUpgradeButton();
        if (intent.HasFlags(IntentFlags.LaunchedFromHistory)) Run(RestoreScrollPosition());
        if (!intent.TryGetExtra<Cyclist?>(PayloadKeys.RECRUITMENT_COACHING_HINT, out var toCoach)) return;
        // Taken out once read, so that the same intent used again does not bring the hand back.
        intent.RemoveExtra(PayloadKeys.RECRUITMENT_COACHING_HINT);
        Run(ShowCoachingHint(toCoach));
    }

    void Listen()
    {
        // Held in a local so that unsubscribing reaches the very object that was subscribed to,
        // whatever Player.instance is by then.
        var me = player;
        Follow(() => RecruitmentCyclistEntry.firstProspectHired += VisitFirstRecruitTutorialClick,
            () => RecruitmentCyclistEntry.firstProspectHired -= VisitFirstRecruitTutorialClick);
        Follow(() => me.resourcesChanged += HandleResources, () => me.resourcesChanged -= HandleResources);
        Follow(() => me.levelRecruitmentChanged += HandleLevel, () => me.levelRecruitmentChanged -= HandleLevel);
        timer = TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.RECRUITMENT);
        if (timer is not { } found) return;
        Follow(() => found.ticked += UpdateGenerateProspectsBox, () => found.ticked -= UpdateGenerateProspectsBox);
        // Fills the box at once; otherwise it would wait for the first tick.
        UpdateGenerateProspectsBox(found, found.remainingTime);
    }

    protected override void OnDestroyed()
    {
        scrolledPosition = view.verticalNormalizedPosition;
        tutorialHand?.Dispose();
        base.OnDestroyed();
    }

    /// <summary>The list gets its height with the next frame.</summary>
    IEnumerator<Wait?> RestoreScrollPosition()
    {
        yield return null;
        view.verticalNormalizedPosition = scrolledPosition;
    }

    void HandleResources(ResourceType type, int difference) => SetGenerateProspectBox();
    void HandleLevel(int difference) => SetGenerateProspectBox();

    public void OnClickUpgradeRecruitment() => UpgradeRecruitment().Forget();

    async Task UpgradeRecruitment()
    {
        if (!await building.Upgrade(inputGroup)) return;
        // Raised before the check below, so listeners hear of the upgrade even if the screen was
        // closed while the answer was awaited.
        upgraded?.Invoke();
        if (!this.Exists()) return;
        upgradeMaxed = building.next == null;
        ShowWayToOthers();
        MakeRoomForBox();
        levelNumberChanger.ChangeSingleSlow(level);
        FloatingText.ShowUpgraded(Keys.Recruitment_upgraded, 60, new(0, 600, 0), transform);
        SetGenerateProspectBox();
    }

    /// <summary>Calls for the next level while it is new and can be paid.</summary>
    void ShineUpgradeButton()
    {
        const int FromPlayerLevel = 3, LastLevel = 4;
        const float Delay = 3;
        // Gold equal to the price is enough: at player level 3 and building level 4, a next level
        // for 500 shines with exactly 500 gold. From building level 5 on it does not.
        if (player.level >= FromPlayerLevel && level <= LastLevel && building.next is { } next && player.gold >= next.costGold)
            upgradeButton.Shine(Delay);
    }
}
