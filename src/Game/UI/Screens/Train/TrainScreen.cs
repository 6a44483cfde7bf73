/*
 * Shows one rider with the panels that train, upgrade, promote or sell him, and steps through the
 * team sorted by power. Init picks the rider from the intent, SetCyclist hands him to the panels,
 * and Listen ties their events to the handlers. Those handlers compare the rider of the event with
 * the one on show, as an answer can arrive after a switch or after the screen is gone.
 * UpdatePanels then refreshes the panels and the power in the title. The sorted team and
 * cyclistIndex belong together: when the team changes, both must be found anew.
 */
namespace Game;

/// <summary>One rider up close, and every way to make him better. Arrows and swipes lead through the team, the strongest first.</summary>
public sealed partial class TrainScreen : UIScreen
{
    const int GainSize = 90;

    /// <summary>With one rider there is nobody to step to or to sell.</summary>
    public FeatureAvailability? buttonsAvailability = LocalDefs.instance.cyclistsAvailability;
    Cyclist cyclist;
    List<Cyclist> team = [];
    /// <summary>
    /// The index is -1 while the shown rider isn't found in the team. currentPower is the power
    /// last shown, from which the next gain is taken; gained is the sum in the floating text and
    /// counts only while that text exists.
    /// </summary>
    int cyclistIndex = -1, currentPower, gained;
    FloatingText? gainText;

    public static void Open(Cyclist rider) => ScreenManager.instance?.ActivateScreen(ScreenType.Train, (PayloadKeys.CYCLIST_DATA, rider));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        // Sorted first, since GetCyclistFromIntent falls back on the head of this list and
        // SetCyclist reads its count.
        SortTeam();
        if (GetCyclistFromIntent() is not { } shown)
        {
            GoBack();
            return;
        }
        SetCyclist(shown);
        FindIndex();
        Listen();
        // At most one panel is called, and a waiting claim goes before a possible tier upgrade.
        if (trainingPanel.mode == TrainingPanel.Mode.Claim) CallTo(trainingPanel, SmoothScrollToItem.Strategy.Center).Forget();
        else if (maxTierPanel.mode == MaxTierPanel.Mode.Claim) CallTo(maxTierPanel, SmoothScrollToItem.Strategy.Center).Forget();
        else if (UpgradeTierPanel.IsReady(shown)) CallTo(upgradeTierPanel, SmoothScrollToItem.Strategy.LeastEnergy).Forget();
    }

    void Listen()
    {
        var player = Player.instance;
        // The player is shared beyond this screen, so the subscription is handed over together
        // with its removal.
        Follow(() => player.resourcesChanged += ShowWhatCanBePaid, () => player.resourcesChanged -= ShowWhatCanBePaid);
        upgradeLevelPanel.cyclistUpgraded += (_, upgraded) => HandleLevelUpgraded(upgraded).Forget();
        upgradeLevelPanel.upgradeRefused += (_, refused) => TakeBack(refused);
        upgradeTierPanel.cyclistUpgraded += (_, upgraded) => HandleTierUpgraded(upgraded);
        maxTierPanel.maxTierUpgraded += (_, upgraded) => HandleMaxTierUpgraded(upgraded);
        trainingOfferPanel.cyclistTrained += (_, trained) => UpdatePanels(trained, confetti: true);
        trainingPanel.cyclistTrained += (_, trained) => UpdatePanels(trained, confetti: false);
        trainingPanel.cyclistTrainingStarted += (_, trained) => UpdatePanels(trained, confetti: false);
        instaTrainingPanel.cyclistTrained += trained => UpdatePanels(trained, confetti: false);
        promotePanel.promoted += (_, promoted) => HandlePromoted(promoted);
        sellPanel.cyclistSold += (_, sold) => HandleCyclistSold(sold);
    }

    /// <summary>Shows anew which steps can be paid. Panels know by themselves of what is spent in them.</summary>
    void ShowWhatCanBePaid(ResourceType type, int gain)
    {
        // The "or" joins only the patterns, so the gain must be positive for all three types: gems
        // with -50 refresh nothing.
        if (gain > 0 && type is ResourceType.gold or ResourceType.gems or ResourceType.tier_upgraders)
            foreach (var panel in panels) panel.Refresh();
    }

    /// <summary>Whoever was sold or has become a trainer meanwhile is replaced by the strongest one. Null where nobody is left.</summary>
    Cyclist? GetCyclistFromIntent()
    {
        var wanted = intent.GetExtra<Cyclist?>(PayloadKeys.CYCLIST_DATA, null);
        // The pattern also fails on null, so an intent without a rider leads to the strongest one
        // too, who is then stored in the intent.
        if (wanted is { isDisposed: false, isTrainer: false }) return wanted;
        var strongest = team.FirstOrDefault();
        intent.PutExtra(PayloadKeys.CYCLIST_DATA, strongest);
        return strongest;
    }

    void SortTeam() => team = [.. Cyclists.instance.GetCurrentTeam().OrderByDescending(static member => member.power)];

    void FindIndex() => cyclistIndex = team.FindIndex(member => member.id == cyclist.id);

    void FindTeam()
    {
        SortTeam();
        FindIndex();
    }

    void SetCyclist(Cyclist shown)
    {
        cyclist = shown;
        foreach (var panel in panels) panel.Init(shown);
        // A missing availability counts as available, because null != false is true.
        var hasOthers = buttonsAvailability?.isAvailable != false;
        sellPanel.active = hasOthers;
        leftRightSwitchPanel.active = hasOthers && team.Count > 1;
        ShowRider();
        SetTopPanel(refreshing: false);
    }

    void SetTopPanel(bool refreshing)
    {
        titleRow.title = cyclist.name ?? "";
        // Must be taken before currentPower is overwritten. After a switch it would compare two
        // different riders, so the branch below drops it and removes the floating text of the
        // former one.
        var gain = cyclist.power - currentPower;
        currentPower = cyclist.power;
        if (!refreshing)
        {
            powerTextChanger.SetNumber(currentPower);
            if (gainText.Exists()) gainText.sceneObject.Destroy();
            return;
        }
        powerTextChanger.ChangeNumber(currentPower);
        if (gain != 0) ShowGain(gain);
    }

    /// <summary>Lets the gain rise over the face. Gains of quick taps add up in one number, and so do those that are taken back.</summary>
    void ShowGain(int gain)
    {
        // With +30 still in sight, a gain of 12 shows +42, while a loss of 12 starts anew at -12.
        // Once the text is gone, the old sum no longer counts.
        gained = gainText.Exists() && gained > 0 == gain > 0 ? gained + gain : gain;
        if (gainText.Exists()) gainText.sceneObject.Destroy();
        // Up there it would pass behind the title.
        var isBandUp = !spread.isWide && band.shift.Y > (BandAtTop - BandBelowFace) / 2;
        gainText = FloatingText.Show($"{gained:+0;-0}", gained < 0 ? Palette.BadOnInk : FloatingText.green, GainSize,
            new(0, isBandUp ? -310 : 60, 0), band.transform);
    }

    bool IsShown(Cyclist changed) => this.Exists() && changed == cyclist;

    /// <summary>Levels that the player has seen don't go without a word.</summary>
    void TakeBack(Cyclist refused)
    {
        // Goes before the popup, so that a drop in power already shows as a loss behind it.
        UpdatePanels(refused, confetti: false);
        if (IsShown(refused)) ServerErrorPopup.ShowAtOnce(Keys.Unknown_error);
    }

    void UpdatePanels(Cyclist changed, bool confetti)
    {
        if (!IsShown(changed)) return;
        foreach (var panel in panels)
        {
            // The rider may be ready for training now.
            if (confetti && panel == trainingPanel) panel.Init(cyclist);
            else panel.Refresh();
        }
        SetTopPanel(refreshing: true);
        if (confetti) Add(new Confetti().At(0, 420, 10, 10));
    }

    async Task HandleLevelUpgraded(Cyclist upgraded)
    {
        if (!IsShown(upgraded)) return;
        var reached = upgraded.level == upgraded.maxLevel;
        UpdatePanels(upgraded, confetti: reached);
        if (!reached) return;
        // At the top level, a rider of tier 3 with a max_tier of 5 is led to the tier panel. With
        // 5 of 5 he is led to training, and the max tier panel hops 0.2 seconds later unless it is
        // disabled.
        if (upgraded.tier < upgraded.max_tier)
        {
            await CallTo(upgradeTierPanel, SmoothScrollToItem.Strategy.Center);
            return;
        }
        await CallTo(trainingPanel, SmoothScrollToItem.Strategy.AlwaysOnTop);
        if (maxTierPanel.mode == MaxTierPanel.Mode.Disabled) return;
        await Wait.Seconds(0.2f);
        if (maxTierPanel.Exists()) maxTierPanel.PlayTrainingPanelScaleTween();
    }

    void HandleTierUpgraded(Cyclist upgraded)
    {
        if (!IsShown(upgraded)) return;
        UpdatePanels(upgraded, confetti: true);
        CallTo(upgradeLevelPanel, SmoothScrollToItem.Strategy.LeastEnergy).Forget();
    }

    void HandleMaxTierUpgraded(Cyclist upgraded)
    {
        if (!IsShown(upgraded)) return;
        UpdatePanels(upgraded, confetti: true);
        upgradeTierPanel.PlayTrainingPanelScaleTween();
    }

    /// <summary>For the new trainer himself the panel leads on.</summary>
    void HandlePromoted(Cyclist promoted)
    {
        if (this.Exists() && promoted != cyclist) FindTeam();
    }

    /// <summary>
    /// A sale of the shown rider closes the screen. Any other sale shifts the list, so the index is
    /// searched again, or SwitchCyclist would step from the wrong place.
    /// </summary>
    void HandleCyclistSold(Cyclist sold)
    {
        if (!this.Exists()) return;
        if (sold == cyclist) GoBack();
        else FindTeam();
    }

    /// <summary>Brings a panel into sight, and then it hops.</summary>
    async Task CallTo(RiderPanel panel, SmoothScrollToItem.Strategy strategy)
    {
        // The player can leave during these waits, so the scroller and the panel are each checked
        // before use.
        await Wait.Seconds(0.2f);
        if (scroller.Exists()) scroller.AnimateToItem(panel.rectTransform, new Vector2(0, BandHeight / 2 + 24), strategy: strategy);
        await Wait.Seconds(0.1f);
        if (panel.Exists()) panel.PlayTrainingPanelScaleTween();
    }

    public void SwitchCyclist(bool next)
    {
        if (!leftRightSwitchPanel.active) return;
        // Adding the count keeps a step back from going negative: from 0 in a team of 5 it gives
        // (0 - 1 + 5) % 5 = 4.
        cyclistIndex = (cyclistIndex + (next ? 1 : -1) + team.Count) % team.Count;
        slideFrom = next ? 1 : -1;
        SetCyclist(team[cyclistIndex]);
        // Keeps the intent in step, so that reading it again gives this rider and not the one the
        // screen was opened with.
        intent.PutExtra(PayloadKeys.CYCLIST_DATA, cyclist);
    }
}
