/*
 * Keeps the shown numbers apart from the player's real ones and brings them together again. Begin
 * waits for game and player, subscribes to their events and writes everything once with SetTexts;
 * after that a change starts UpdateDisplayedValues, which walks the shown number towards the real
 * one. While animatedTransactions is above zero these walks wait, and ApplyAnimatedResource moves
 * the numbers instead. When the count returns to zero, SetTexts writes the real values. Build must
 * have filled counters before any of this runs.
 */
namespace Game;

/// <summary>
/// The player's level and resources at the upper edge. Numbers walk to their new values; while rewards fly in, each
/// arriving icon adds its part, and at the end all numbers are the real ones.
/// </summary>
public partial class TopPanel : Widget
{
    /// <summary>One number that follows the player.</summary>
    sealed class Counter(ResourceType type, ResourcePill pill, bool inSecondRow, float left)
    {
        public readonly ResourceType type = type;
        public readonly ResourcePill pill = pill;
        public readonly bool inSecondRow = inSecondRow;
        public readonly float left = left;
        /// <summary>
        /// The number now written on the pill. It may lag behind the player's amount during a walk
        /// or a flight of rewards.
        /// </summary>
        public int displayed;
    }

    const string SHOW_BOOL = "Show", HIDDEN_STATE = "Hidden", levelTooltipShownBool = "LevelTooltipShown";
    /// <summary>
    /// The most steps that a walk takes. A step lasts two frames, so a gain is told within about 50
    /// frames and a cost within 30, however large they are.
    /// </summary>
    const int GainSteps = 25, CostSteps = 15;
    /// <summary>By how much a second row of counters moves the screen down.</summary>
    const float SecondRow = 50;

    /// <summary>
    /// Filled by Build and not changed afterwards. Experience has no entry, since the level badge
    /// shows it; methods that take a type therefore treat it first.
    /// </summary>
    readonly Dictionary<ResourceType, Counter> counters = [];
    public Animator animator, tooltipAnimator;
    public FeatureAvailability? pvpAvailability, tierUpgradingAvailability, worldMapAvailability;
    public LevelBadge levelBadge;
    public Label levelTooltipUserName, levelTooltipLevel, levelTooltipXP, medalsText;
    BackKey tooltipKey;
    PeriodicResourceGenerator? energyGenerator, energyChampGenerator;
    /// <summary>
    /// animatedTransactions counts the transactions whose rewards are still flying. At zero the
    /// numbers may follow the player directly; above it they belong to the arriving icons.
    /// </summary>
    int displayedExperience, displayedLevel, animatedTransactions;

    public bool isShown { get; private set; }

    protected override void OnStarted() => Begin().Forget();

    async Task Begin()
    {
        animator.SetBool(SHOW_BOOL, false);
        // The test for Exists ends the wait when the panel is destroyed meanwhile; the next line
        // then leaves before anything is subscribed.
        await Wait.Until(() => !this.Exists() || GameCore.instance is { isInitialized: true } && Player.instance != null);
        if (!this.Exists()) return;
        Follow(() => ScreenManager.screenChanged += SetTopPanel, () => ScreenManager.screenChanged -= SetTopPanel);
        // The panel may have come up, or have got a second row, while this screen was still on its way.
        Follow(() => ScreenManager.screenTransitionFinished += MakeRoom, () => ScreenManager.screenTransitionFinished -= MakeRoom);
        Follow(() => Transaction.applyingTransaction += StartAnimatedTransaction,
            () => Transaction.applyingTransaction -= StartAnimatedTransaction);
        FollowPlayer(Player.instance!);
        foreach (var gate in Gates()) Follow(() => gate.availabilityChanged += SetTexts, () => gate.availabilityChanged -= SetTexts);
        // A screen that opened before the subscription has raised its event unheard, so the
        // current one is asked for once.
        SetTopPanel(ScreenManager.instance?.currentScreen);
        SetTexts();
        (energyGenerator, energyChampGenerator) = (AppManager.instance?.energyGenerator, AppManager.instance?.energyChampGenerator);
        // Generators leaves out what is null. Without an AppManager nothing is followed here, and
        // UpdateTimers hides both timer texts.
        foreach (var generator in Generators())
        {
            Follow(() => generator.resourceGenerating += FlyIn, () => generator.resourceGenerating -= FlyIn);
            Follow(() => generator.timer.ticked += UpdateTimers, () => generator.timer.ticked -= UpdateTimers);
            Follow(() => generator.timer.cancelled += UpdateTimers, () => generator.timer.cancelled -= UpdateTimers);
        }
        UpdateTimers();
    }

    void FollowPlayer(Player player)
    {
        Follow(() => player.resourcesChanged += UpdateResourceText, () => player.resourcesChanged -= UpdateResourceText);
        Follow(() => player.temporaryResourcesChanged += UpdateResourceTextTemp,
            () => player.temporaryResourcesChanged -= UpdateResourceTextTemp);
        Follow(() => player.levelChanged += SetLevelText, () => player.levelChanged -= SetLevelText);
        // The limits are part of the energy texts, so a change of one rewrites the texts at once,
        // without a walk.
        Follow(() => player.totalMaxEnergyChanged += SetEnergyText, () => player.totalMaxEnergyChanged -= SetEnergyText);
        Follow(() => player.totalMaxEnergyChampChanged += SetEnergyText, () => player.totalMaxEnergyChampChanged -= SetEnergyText);
    }

    IEnumerable<PeriodicResourceGenerator> Generators() =>
        new PeriodicResourceGenerator?[] { energyGenerator, energyChampGenerator }.OfType<PeriodicResourceGenerator>();

    IEnumerable<FeatureAvailability> Gates() =>
        new[] { pvpAvailability, tierUpgradingAvailability, worldMapAvailability }.OfType<FeatureAvailability>();

    // Rewards that fly in

    public void StartAnimatedTransaction(Transaction transaction, bool shouldAnimate)
    {
        // Each transaction counted here needs one call of FinishAnimatedTransaction. Until then
        // the walks wait, unless the panel hides and resets the count.
        if (shouldAnimate) animatedTransactions++;
    }

    public void FinishAnimatedTransaction(bool reset = false)
    {
        // Never falls below zero. If hiding has reset a count of 2, the two finishes that come
        // later leave it at 0; at -2 the tests for zero would fail and the walks would wait on.
        animatedTransactions = reset ? 0 : Math.Max(animatedTransactions - 1, 0);
        // Only the last one to finish writes the real values; before that, other icons still have
        // their parts to add.
        if (animatedTransactions == 0) SetTexts();
    }

    public void ApplyAnimatedResource(Resource resource)
    {
        // With no transaction open the numbers are already the real ones, and an icon that lands
        // late would add its amount a second time.
        if (animatedTransactions == 0) return;
        AddToDisplayedValue(resource.type, resource.amount);
        // Experience has no pill, so its number changes without a hop.
        if (counters.TryGetValue(resource.type, out var counter)) counter.pill.hop.SetTrigger("Hop");
    }

    public void OnHideAnimEventResetAnimatedTransaction() => FinishAnimatedTransaction(reset: true);

    /// <summary>
    /// The target for flying icons: the badge for experience, the pill's icon for the rest. A type
    /// without a counter throws.
    /// </summary>
    public Vector2 GetIconWorldPosition(ResourceType type) => type == ResourceType.experience
        ? levelBadge.rectTransform.center
        : counters.TryGetValue(type, out var counter) ? counter.pill.icon.rectTransform.center
        : throw new ArgumentOutOfRangeException(nameof(type), type, null);

    public Transform GetResourceTextTransform(ResourceType type) =>
        type == ResourceType.experience ? levelBadge.transform : Find(type).pill.amountText.transform;

    // Numbers

    void SetTexts(FeatureAvailability _) => SetTexts();

    void SetTexts()
    {
        // Whoever has just signed in has no season yet, and so no limits.
        if (GameCore.instance is not { isInitialized: true }) return;
        // IsShown also switches the pill on or off, so this loop brings the visibility up to date
        // as well as the numbers.
        foreach (var counter in counters.Values)
            if (IsShown(counter)) SetDisplayedValue(counter.type, GetRealValue(counter.type));
        displayedExperience = GetRealValue(ResourceType.experience);
        // Must be set before UpdateExperiencePanel, which looks up the next level by it.
        displayedLevel = Player.instance.level;
        // A difference of 0 refreshes the level on the badge without starting a walk of the
        // experience.
        SetLevelText(0);
        UpdateExperiencePanel();
        UpdateTimers();
    }

    /// <summary>Whether a counter is shown. Makes room for the second row where there is one now.</summary>
    bool IsShown(Counter counter)
    {
        var shown = IsVisible(counter.type);
        // Nothing is laid out again unless the visibility has really changed, so callers may ask
        // as often as they like.
        if (counter.pill.active == shown) return shown;
        counter.pill.active = shown;
        if (counter.inSecondRow) MakeRoom(ScreenManager.instance?.currentScreen);
        return shown;
    }

    /// <summary>
    /// Lays out the counters and tells the screen how far to move down: by SecondRow if there are
    /// two rows, the screen shows the panel and at least one pill of the second row is active,
    /// otherwise by 0. Without a screen only the counters are arranged.
    /// </summary>
    void MakeRoom(UIScreen? screen)
    {
        Arrange();
        screen?.SetTopInset(!isOneRow && screen.showTopPanel
            && counters.Values.Any(static counter => counter.inSecondRow && counter.pill.active) ? SecondRow : 0);
    }

    /// <summary>
    /// A gate that is missing counts as open, because null != false is true. Temporary power and
    /// event tokens also need an amount above zero, and the tokens an event among the roadmaps.
    /// </summary>
    bool IsVisible(ResourceType type) => type switch
    {
        ResourceType.tier_upgraders => tierUpgradingAvailability?.isAvailable != false,
        ResourceType.power => GetRealValue(type) > 0,
        ResourceType.energy_champ => pvpAvailability?.isAvailable != false,
        ResourceType.event_tokens => worldMapAvailability?.isAvailable != false
            && Worldmap.instance?.roadmaps.Exists(static roadmap => roadmap.isEvent) == true && GetRealValue(type) > 0,
        _ => true,
    };

    void UpdateResourceText(ResourceType type, int diff)
    {
        if (type.IsInTopPanel()) Run(UpdateDisplayedValues(type, diff));
    }

    void UpdateResourceTextTemp(ResourceType type, int diff, DateTime? expiry)
    {
        // Power is the one number that is read from the temporary amounts, see GetRealValue; other
        // temporary resources have nothing to update here.
        if (type == ResourceType.power) Run(UpdateDisplayedValues(type, diff));
    }

    void SetEnergyText(int _) => SetTexts();

    /// <summary>A gain waits a moment, so that the eye finds the number first; a cost is seen at once.</summary>
    IEnumerator<Wait?> UpdateDisplayedValues(ResourceType type, int diff)
    {
        if (animatedTransactions > 0) yield return Wait.Until(() => animatedTransactions == 0);
        if (diff == 0) yield break;
        // Experience is tested first, because Find throws for a type without a pill.
        if (type != ResourceType.experience && !IsShown(Find(type))) yield break;
        // After a wait for flying rewards this is the usual end, since SetTexts has already
        // written the real value.
        if (GetRealValue(type) == GetDisplayedValue(type)) yield break;
        var limit = diff > 0 ? GainSteps : CostSteps;
        // A small change goes by ones: -8 takes 8 steps of -1. A larger one is divided by the
        // limit: 130 gives 25 steps of 5, which makes 125, and the last 5 are added after the
        // loop.
        var (steps, step) = Math.Abs(diff) > limit ? (limit, diff / limit) : (Math.Abs(diff), Math.Sign(diff));
        if (diff > 0) yield return Wait.Seconds(1);
        for (var i = 0; i < steps; i++)
        {
            var (displayed, real) = (GetDisplayedValue(type), GetRealValue(type));
            // Both values are read anew in each step, as another change may come during the walk.
            // Once the number has reached or passed the real one, it is set to it and the walk
            // ends. While rewards fly this test is left out, because the real value then already
            // holds what the icons have yet to bring.
            if (animatedTransactions == 0 && (step > 0 ? displayed >= real : displayed <= real))
            {
                SetDisplayedValue(type, real);
                yield break;
            }
            AddToDisplayedValue(type, step);
            yield return Wait.Frames(2);
        }
        // Adds what the whole-number division left over, 130 - 5 * 25 = 5 in the example. It is
        // skipped if the number is already right, perhaps through another walk.
        if (GetDisplayedValue(type) != GetRealValue(type)) AddToDisplayedValue(type, diff - step * steps);
    }

    /// <summary>
    /// Temporary power is kept apart from the ordinary resources and has its own getter.
    /// </summary>
    int GetRealValue(ResourceType type) => type == ResourceType.power
        ? Player.instance!.GetTemporaryResourceAmount(type)
        : Player.instance!.GetResourceAmount(type);

    int GetDisplayedValue(ResourceType type) => type == ResourceType.experience ? displayedExperience : Find(type).displayed;
    void AddToDisplayedValue(ResourceType type, int diff) => SetDisplayedValue(type, GetDisplayedValue(type) + diff);

    void SetDisplayedValue(ResourceType type, int value)
    {
        // Experience is drawn by the badge's bar and the tooltip, not by a pill.
        if (type == ResourceType.experience)
        {
            displayedExperience = value;
            UpdateExperiencePanel();
            return;
        }
        var counter = Find(type);
        counter.displayed = value;
        var cap = type switch
        {
            ResourceType.energy => Player.instance!.totalMaxEnergy,
            ResourceType.energy_champ => Player.instance!.totalMaxEnergyChamp,
            _ => 0,
        };
        // With a cap both numbers are shown, such as 30/50. A cap of 0 means that there is none,
        // and the number alone is fitted to the pill's width.
        counter.pill.amountText.text = cap > 0 ? $"{value:N0}/{cap}" : Write(value, counter.pill.rectTransform.width);
        // Whoever has just begun has more than he can hold, and shouldn't wonder.
        var isOver = cap > 0 && value > cap && (type == ResourceType.energy_champ || Player.instance!.level > 1);
        // Champion energy above its cap is coloured at any level, ordinary energy only from level
        // 2 on.
        counter.pill.amountText.color = isOver ? Palette.Good : Palette.Ink;
    }

    /// <summary>A fortune that has no room beside the plus button is told in thousands.</summary>
    static string Write(int value, float width)
    {
        const float Wide = 200;
        // In a pill 188 wide, 123456 becomes 123k, while one 222 wide still writes it in full and
        // changes to thousands at a million. The division drops the rest, so the text never claims
        // more than the player has.
        return value < (width > Wide ? 1_000_000 : 100_000) ? $"{value:N0}" : $"{value / 1000:N0}k";
    }

    /// <summary>
    /// Throws for a type that has no pill, experience among them.
    /// </summary>
    Counter Find(ResourceType type) => counters.GetValueOrDefault(type) ?? throw new ArgumentException("Resource not present in top panel");

    // Level

    void SetLevelText(int levelDiff) => FollowLevel(levelDiff).Forget();

    async Task FollowLevel(int levelDiff)
    {
        // The badge keeps the old level until the flying rewards have landed. The wait also ends
        // when the panel is destroyed, which the next line checks.
        if (animatedTransactions > 0) await Wait.Until(() => animatedTransactions == 0 || !this.Exists());
        if (!this.Exists() || Player.instance == null) return;
        displayedLevel = Player.instance.level;
        levelBadge.levelText.text = $"{displayedLevel:N0}";
        if (levelDiff == 0 || NextLevel() is not { } next) return;
        var old = displayedExperience;
        // After a change of level the bar is first drawn full and then walks down to the real
        // experience. With 190 shown, 300 needed next and 210 real, it starts at 300 with a
        // difference of -110, falls by 7 a step and is set to 210 once it has passed it.
        displayedExperience = next.reqXp;
        UpdateExperiencePanel();
        UpdateResourceText(ResourceType.experience, old - next.reqXp);
    }

    /// <summary>
    /// Null when there is no level above the displayed one. The bar is then empty and the tooltip
    /// shows the experience without a goal.
    /// </summary>
    LevelUpDef? NextLevel() => Defs.levelUps.Find(row => row.level == displayedLevel + 1);

    void UpdateExperiencePanel()
    {
        var next = NextLevel();
        // The cast keeps the fraction, which a division of whole numbers would lose. The clamp
        // holds the bar within its ends when the experience lies beyond the goal.
        levelBadge.bar.value = next == null ? 0 : Math.Clamp((float)displayedExperience / next.reqXp, 0, 1);
        // DefaultIfEmpty gives 1 when no levels are defined; Max would throw on an empty list.
        levelTooltipLevel.text =
            $"{Keys.Level}: <b>{displayedLevel:N0} / {Defs.levelUps.Select(row => row.level).DefaultIfEmpty(1).Max():N0}</b>";
        levelTooltipXP.text =
            $"{displayedExperience}{(next == null ? "" : $"/{next.reqXp}")} <size=160%>{ResourceType.experience.Glyph()}</size>";
    }

    // Showing

    void SetTopPanel(UIScreen? screen)
    {
        isShown = screen is { showTopPanel: true };
        // Takes the screen from the event, so that the inset goes to the one that is being opened.
        // A null screen hides the panel.
        MakeRoom(screen);
        animator.SetBool(SHOW_BOOL, isShown);
        // The tooltip hangs on the bar, so it closes with it and isn't found open when the bar
        // returns.
        if (!isShown) tooltipAnimator.SetBool(levelTooltipShownBool, false);
    }

    void UpdateTimers(Timer _) => UpdateTimers();
    void UpdateTimers(Timer _, TimeSpan remaining) => UpdateTimers();

    /// <summary>Shows under the bottles when the next one is full.</summary>
    void UpdateTimers()
    {
        Show(energyGenerator?.timer, ResourceType.energy);
        Show(energyChampGenerator?.timer, ResourceType.energy_champ);

        void Show(Timer? timer, ResourceType type)
        {
            var text = counters[type].pill.timerText;
            // In two rows temporary power stands where champion energy has its timer.
            var runs = timer is { isFinished: false }
                && (type != ResourceType.energy_champ || isOneRow || !counters[ResourceType.power].pill.active);
            // This is called at every tick of both timers, so the text is switched only when its
            // state changes.
            if (text.active != runs) text.active = runs;
            if (runs) text.text = WriteNextEnergyTime(timer!.remainingTime);
        }
    }

    /// <summary>A second that has begun counts as one.</summary>
    public static string WriteNextEnergyTime(TimeSpan left)
    {
        // Rounds up to whole seconds: 0.3 seconds read as 1s, exactly 4 stay 4s, and 59.2 become
        // 1m 0s. Hours aren't split off, so 75 minutes read as 75m 0s.
        left += TimeSpan.FromMilliseconds(999);
        return left.TotalMinutes >= 1 ? $"({(int)left.TotalMinutes}m {left.Seconds}s)" : $"({left.Seconds}s)";
    }

    void FlyIn(PeriodicResourceGenerator _, ResourceType type, int amount)
    {
        // Champion energy doesn't fly in while its gate is closed, since its pill is hidden then
        // and there is no icon to fly to.
        if (type == ResourceType.energy_champ && pvpAvailability?.isAvailable == false) return;
        RewardAnimator.instance?.AnimatePeriodicEnergyReward(new Transaction(type, amount));
    }
}
