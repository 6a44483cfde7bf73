/*
 * Leads the player to his first research as long as the tech tree isn't known to be closed and no
 * research is recorded. OnStarted wires up only the parts that are set, so one class serves both
 * places. Screen, menu and availability events all end in UpdateHandTutorial, which decides afresh
 * whether the single hand is there. The tree and its groups get pulses instead, collected in one
 * list and stopped together by the first node change that finds the lesson over.
 */
namespace Game;

/// <summary>
/// Until the first research the way to it is shown: at home a hand on the menu's button, then the menu's tech tree, and there what is open.
/// One lives beside the menu, another one in the workshop.
/// </summary>
public sealed class TechTreePretutorial : Component
{
    public ShowQuickMenuButton? showQuickMenuButton;
    public QuickMenu? quickMenu;
    public ScaleTween? techTreeButtonTween;
    public TreeBuilder? techTreeBuilder;
    public GroupsView? techTreeGroupView;
    readonly FeatureAvailability? techTreeAvailability = LocalDefs.instance.techtreeAvailability;
    readonly List<ScaleTween> pulses = [];
    TutorialHand? tutorialHand;

    /// <summary>Calls for a press, once it is played, and rests between two beats.</summary>
    public static ScaleTween MakePulse() =>
        new() { clock = Clock.Real, curve = new(new(0, 1), new(0.25f, 1.08f), new(0.5f, 1), new(1.4f, 1)) };

    /// <summary>
    /// No gate at all counts as open, because null is not false; no tech tree yet counts as nothing
    /// to teach.
    /// </summary>
    bool CanShowTutorial => techTreeAvailability?.isAvailable != false && Techtree.instance is { techTreeRecordDbs.Count: 0 };

    protected override void OnStarted()
    {
        if (quickMenu != null) FollowMenu(quickMenu);
        if (techTreeBuilder != null)
            Follow(() => techTreeBuilder.treeBuilt += PulseTechTreeNodes, () => techTreeBuilder.treeBuilt -= PulseTechTreeNodes);
        // The groups are pulsed once, here, whereas nodes are pulsed at each build of the tree.
        if (techTreeGroupView != null) PulseTechTreeGroups(techTreeGroupView.groups);
    }

    void FollowMenu(QuickMenu menu)
    {
        Follow(() => ScreenManager.screenTransitionFinished += HandleScreenChanged,
            () => ScreenManager.screenTransitionFinished -= HandleScreenChanged);
        Follow(() => menu.showStateChanged += HandleQuickMenuShowStateChanged,
            () => menu.showStateChanged -= HandleQuickMenuShowStateChanged);
        if (techTreeAvailability is { } gate)
            Follow(() => gate.availabilityChanged += HandleOpened, () => gate.availabilityChanged -= HandleOpened);
        // During a transition nothing is shown yet: its end raises screenTransitionFinished, which
        // makes the same call.
        if (ScreenManager.instance is { inTransition: false }) UpdateHandTutorial();
    }

    void HandleScreenChanged(UIScreen? _) => UpdateHandTutorial();
    void HandleOpened(FeatureAvailability _) => UpdateHandTutorial();

    void UpdateHandTutorial()
    {
        // With the menu open or the tech tree on screen the hand has done its work. Where
        // quickMenu is set, showQuickMenuButton must be too.
        if (CanShowTutorial && quickMenu is { showingOrShown: false } && ScreenManager.instance?.currentScreenType != ScreenType.Techtree)
            ShowHandHint(showQuickMenuButton!.button);
        else HideHandHint();
    }

    void ShowHandHint(Widget target)
    {
        // Several events may ask for the hand in a row; one that still exists is kept, so hands
        // don't pile up. On a hidden button none is made, and a later event tries again.
        if (tutorialHand.Exists() || !target.sceneObject.activeInHierarchy) return;
        tutorialHand = TutorialHand.InstantiateHand(target.transform, use: HandUse.Research);
        // The light would hide so small a button.
        tutorialHand.Set(showHandBackground: false);
        // The hand repeats by default, so it stays until HideHandHint disposes of it.
        tutorialHand.MoveToLocalTargetAndClick(target.transform.GetCenter(), destroyAfter: false);
    }

    void HideHandHint()
    {
        tutorialHand?.Dispose();
        tutorialHand = null;
    }

    void HandleQuickMenuShowStateChanged(bool showing)
    {
        UpdateHandTutorial();
        // Stopped first in either case: closing the menu ends the pulse, opening it starts a new
        // one if there is still something to teach.
        if (techTreeButtonTween!.isPlaying) techTreeButtonTween.Stop();
        if (showing && CanShowTutorial && ScreenManager.instance?.currentScreenType != ScreenType.Techtree) techTreeButtonTween.Play();
    }

    void PulseTechTreeGroups(List<GroupBox> groups)
    {
        if (CanShowTutorial) Pulse(groups.Where(static group => group.isUnlocked).Select(static group => group.pulse));
    }

    /// <summary>Until one of them is researched.</summary>
    void PulseTechTreeNodes(List<Node> nodes)
    {
        if (!CanShowTutorial) return;
        Pulse(nodes.Where(static node => node.state == Node.State.UpgradableIdle).Select(static node => node.uiManager.pulse));
        // Nodes that don't pulse are listened to as well, since a change of any of them may be the
        // first research.
        foreach (var node in nodes) node.stateChanged += HandleTechNodeStateChanged;
    }

    void HandleTechNodeStateChanged(Node _)
    {
        // A change that leaves the record empty lets the pulses go on; when the count goes from 0
        // to 1, they stop.
        if (CanShowTutorial) return;
        // A pulse may be gone with its node by now, hence the check before stopping it.
        foreach (var pulse in pulses)
            if (pulse.Exists()) pulse.Stop();
        pulses.Clear();
    }

    void Pulse(IEnumerable<ScaleTween> tweens)
    {
        foreach (var tween in tweens)
        {
            pulses.Add(tween);
            tween.Play();
        }
    }
}
