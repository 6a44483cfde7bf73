using SelectionType = Game.SelectorGym.SelectionType;

namespace Game;

/// <summary>
/// What is taught about the features that open on the way, and where. Each step stands there only while the player is at the place where
/// he can take it; who finds the way himself has passed what led there.
/// </summary>
public sealed class Lessons : Component
{
    /// <param name="build">Gives the step its target and what it shows.</param>
    sealed record Step(TutorialType type, int stage, bool isFinal, Func<bool> isHere, Action<TutorialStage> build)
    {
        public SceneObject? shown;
    }

    /// <summary>Areas in the bar that are pointed at until the tutor has told of them there.</summary>
    static readonly (ScreenType place, MetaTutorial.Subject subject)[] areas =
        [(ScreenType.Camp, MetaTutorial.Subject.camp), (ScreenType.Club, MetaTutorial.Subject.club)];

    readonly List<Step> steps = [];
    TutorialHand? areaHand;
    ScreenType? shownArea;

    static LocalDefs gates => LocalDefs.instance;
    static ScreenManager screens => ScreenManager.instance!;
    static BottomPanel bar => screens.bottomPanel;
    static bool isMenuOpen => bar.quickMenu.showingOrShown;

    protected override void OnStarted() => Run(Begin());

    /// <summary>The home scene also shows the start, when nothing is known yet.</summary>
    IEnumerator<Wait?> Begin()
    {
        yield return Wait.Until(static () => GameCore.instance is { isInitialized: true } && TutorialStorage.instance != null
            && ScreenManager.IsInGameplayScreen());
        Teach(TutorialType.Merge, gates.mergeAvailability, ScreenType.Merge, [Tab(ScreenType.Merge)]);
        Teach(TutorialType.Achievements, gates.quickMenuAvailability, ScreenType.Achievements, InMenu(ScreenType.Achievements));
        Teach(TutorialType.Delivery, gates.deliveryAvailability, ScreenType.Delivery, InMenu(ScreenType.Delivery));
        Teach(TutorialType.SeasonPass, gates.seasonPassAvailability, ScreenType.SeasonPass, InMenu(ScreenType.SeasonPass));
        Teach(TutorialType.Pvp, gates.leaderboardsAvailability, ScreenType.Pvp, InMenu(ScreenType.Pvp));
        Teach(TutorialType.CyclistSkills, gates.skillUpgradesAvailability, ScreenType.Skills,
            [Tab(ScreenType.Gym), Rider(SelectionType.FirstCyclist),
                Panel(static rider => (rider.skillsPanel, rider.skillsPanel.upgradeButton.button))],
            static () => Best(SelectionType.FirstCyclist) is { tier: > 0 } first && first.skills.Exists(CanImprove));
        Teach(TutorialType.CyclistUpgradeMaxTier, gates.maxTierAvailability, null,
            [Tab(ScreenType.Gym), Rider(SelectionType.BestForMaxTierUpgrade),
                Panel(static rider => (rider.maxTierPanel, rider.maxTierPanel.upgradeButton))],
            static () => Best(SelectionType.BestForMaxTierUpgrade) is { isUpgradable: false } best
                && Cyclists.instance.GetCurrentTeam().Exists(rider => rider.tier > best.tier));
        Teach(TutorialType.PromoteToTrainer, gates.trainersAvailability, null,
            [Tab(ScreenType.Gym), Rider(SelectionType.BestForTrainer),
                Panel(static rider => (rider.promotePanel, rider.promotePanel.upgradeButton))],
            static () => Best(SelectionType.BestForTrainer) is { } best && PromotePanel.DoesSatisfyTierCondition(best));

        Follow(() => ScreenManager.screenChanged += Refresh, () => ScreenManager.screenChanged -= Refresh);
        Follow(() => ScreenManager.screenTransitionFinished += Refresh, () => ScreenManager.screenTransitionFinished -= Refresh);
        bar.quickMenu.showStateChanged += _ => Refresh(null);
        foreach (var (place, _) in areas)
            if (Place.Of(place).gate is { } gate)
                Follow(() => gate.availabilityChanged += HandleOpened, () => gate.availabilityChanged -= HandleOpened);
        Refresh(null);
    }

    /// <param name="goal">Whoever arrives there has learnt it. Null where the last step's button ends it.</param>
    /// <param name="canBeDone">Until then nobody is led there.</param>
    void Teach(TutorialType type, FeatureAvailability? gate, ScreenType? goal, List<(Func<bool> isHere, Action<TutorialStage> build)> way,
        Func<bool>? canBeDone = null)
    {
        if (gate == null) return;
        if (goal is { } end) way.Add((() => IsAt(end), static stage => stage.includesEarlierStages = true));
        for (var i = 0; i < way.Count; i++)
        {
            var (isHere, build) = way[i];
            steps.Add(new(type, i + 1, i == way.Count - 1, canBeDone == null ? isHere : () => isHere() && canBeDone(), build));
        }
        sceneObject.Add(new TutorialStarter { type = type, featureAvailability = gate });
    }

    static bool IsAt(ScreenType type) => screens is { inTransition: false, currentScreen: { } shown } && shown.screenType == type;
    /// <summary>Whether the player is at home or on a road. Elsewhere he is busy with something.</summary>
    static bool IsHome() => (IsAt(ScreenType.Camp) || IsAt(ScreenType.Roadmap)) && !isMenuOpen;

    /// <summary>The rider whom the gym's lesson will be about.</summary>
    static Cyclist? Best(SelectionType which) =>
        SelectorGym.Choose(CrewOrders.Sort(Cyclists.instance.GetCurrentTeam(), CrewOrders.current), which);

    static bool CanImprove(Skill skill) => SkillPointRules.HasPoints(skill.type)
        && SkillPoints.instance.GetPoints(skill.type) >= RiderPrices.SkillPoints(Defs.game, skill.skillDef, skill.level);

    static (Func<bool>, Action<TutorialStage>) Tab(ScreenType area) => (IsHome, stage => PointAt(stage, () => bar.GetButton(area)?.tab));

    static List<(Func<bool>, Action<TutorialStage>)> InMenu(ScreenType place) =>
    [
        (IsHome, static stage => PointAt(stage, static () => bar.showQuickMenuButton.button)),
        (static () => isMenuOpen, stage =>
        {
            stage.includesEarlierStages = true;
            PointAt(stage, () => bar.quickMenu.GetButton(place)?.button);
        }),
    ];

    static (Func<bool>, Action<TutorialStage>) Rider(SelectionType which) => (static () => IsAt(ScreenType.Gym), stage =>
    {
        stage.includesEarlierStages = true;
        PointAt(stage, new SelectorGym { gym = (GymScreen)screens.currentScreen!, selectionType = which });
    });

    /// <summary>Part of a rider's own screen. Not every rider has it to offer, and who looks at another one is left alone.</summary>
    static (Func<bool>, Action<TutorialStage>) Panel(Func<TrainScreen, (Widget panel, Button? button)> find) =>
        (static () => IsAt(ScreenType.Train), stage =>
        {
            var screen = (TrainScreen)screens.currentScreen!;
            var (panel, button) = find(screen);
            stage.includesEarlierStages = button is { sceneObject.activeInHierarchy: true };
            var scroll = new ActionScrollTo
            {
                scroller = screen.scroller, target = panel.rectTransform, scrollStrategy = SmoothScrollToItem.Strategy.Center
            };
            stage.Add(scroll);
            stage.actions.Add(scroll);
            PointAt(stage, () => button);
        });

    static void PointAt(TutorialStage stage, Func<Button?> find) => PointAt(stage, new SelectorScreen { find = find });

    static void PointAt(TutorialStage stage, TargetSelector target)
    {
        var hand = new ActionHandHint { targetSelector = target };
        stage.Add(target, hand);
        stage.targetSelector = target;
        stage.actions.Add(hand);
    }

    void HandleOpened(FeatureAvailability _) => Refresh(null);

    void Refresh(UIScreen? _)
    {
        foreach (var step in steps)
        {
            var isHere = step.isHere();
            if (isHere == (step.shown != null)) continue;
            if (isHere) Show(step);
            else Hide(step);
        }
        PointAtNewArea();
    }

    void Show(Step step)
    {
        var stage = new TutorialStage { type = step.type, stage = step.stage, isFinalStage = step.isFinal };
        step.shown = new($"{step.type} {step.stage}");
        step.shown.Attach(stage);
        step.build(stage);
        step.shown.SetParent(sceneObject);
    }

    /// <summary>
    /// Takes the step's hand away. The player may be back before the frame ends; until then the press that led away still counts.
    /// </summary>
    static void Hide(Step step)
    {
        step.shown!.Destroy();
        step.shown = null;
    }

    void PointAtNewArea()
    {
        ScreenType? next = null;
        if (IsHome())
            foreach (var (place, subject) in areas)
                if (!MetaTutorial.IsStepFinished(subject) && !IsAt(place) && Place.Of(place).gate?.isAvailable != false) next ??= place;
        if (next == shownArea) return;
        areaHand?.Dispose();
        (shownArea, areaHand) = (next, null);
        if (next is not { } area || bar.GetButton(area)?.tab.rectTransform is not { } tab) return;
        areaHand = TutorialHand.InstantiateHand(tab, use: HandUse.Area);
        areaHand.MoveToLocalTargetAndClick(tab.GetCenter());
    }
}
