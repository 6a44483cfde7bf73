/*
 * Joins a rider's portrait, a draggable surface, an info button and hints made on demand into one
 * card, and passes taps and drags on as events that carry the card or its rider. Init comes first:
 * it stores the rider, listens to the DraggingCard and enters the first state. After that SetState
 * moves the card between crew, team and transition, and keeps the leader mark, the team place and
 * the touch handling in line. The layout follows the card's size, which is checked in every late
 * frame.
 */
namespace Game;

/// <summary>
/// One of the player's riders as a card that is tapped and dragged: between the crew and the places of a team. It takes the size of
/// its place. What it says of the rider's skills is up to the screen, which puts it into <see cref="skillsPanel"/>.
/// </summary>
public partial class CyclistCard : Widget, IPreplayHintDisplayer
{
    public enum State { Crew, Team, Transition }

    const float HandWait = 0.5f;

    public RiderCard portrait;
    public DraggingCard draggingCard;
    public Button infoButton;
    public FadeTween glowInfoButton;
    public Box skillsPanel;
    Image infoGlow;
    BubbleHint? hint;
    PushButton? gymButton;
    static bool showTutorialHand;

    public Cyclist cyclist { get; private set; }
    public State state { get; private set; }
    /// <summary>The rider leads the team.</summary>
    public bool isMainCyclist { get; private set; }
    /// <summary>The place in the team, or -1.</summary>
    public int teamIndex { get; private set; } = -1;

    public event Action<CyclistCard>? stateChanged, clicked, onBeginCardDrag;
    /// <summary>Null when nobody saw where the card was let go.</summary>
    public event Action<CyclistCard, PointerEvent?>? onEndCardDrag;
    public event Action<Cyclist>? trainCyclistClicked, infoButtonClicked;

    public bool isDisplayed => hint?.isDisplayed == true;

    /// <summary>
    /// Call it once for a card: it adds handlers to draggingCard, and a second call would make one
    /// tap count twice.
    /// </summary>
    public void Init(Cyclist cyclist, bool inTeam, bool inTeamAsMain = false, int teamIndex = -1)
    {
        ArgumentNullException.ThrowIfNull(cyclist);
        this.cyclist = cyclist;
        draggingCard.onClick += OnClickCard;
        draggingCard.onBeginCardDrag += OnBeginCardDrag;
        draggingCard.onEndCardDrag += OnEndCardDrag;
        // Crew is the enum's zero value, so a new card already has it and SetState would return
        // early. Starting from Transition makes the first real state count as a change, which sets
        // selected and the touch handling.
        state = State.Transition;
        SetState(inTeam ? State.Team : State.Crew, inTeamAsMain, teamIndex);
        portrait.Show(cyclist);
        name = $"CyclistCard_{cyclist.name}";
    }

    public void SetState(State state, bool isMainCyclist = false, int teamIndex = -1)
    {
        this.isMainCyclist = isMainCyclist && state == State.Team;
        this.teamIndex = state == State.Team ? teamIndex : -1;
        portrait.leaderMark.active = this.isMainCyclist;
        // Leader and place are already updated here, so a card that goes from place 1 to 3 within
        // the team gets its new number without a stateChanged.
        if (state == this.state) return;
        this.state = state;
        draggingCard.selected = state == State.Team;
        draggingCard.SetInTransition(state == State.Transition);
        stateChanged?.Invoke(this);
    }

    public void OnClickCard()
    {
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.buttonClick);
        clicked?.Invoke(this);
    }

    public void OnClickTrain() => trainCyclistClicked?.Invoke(cyclist);
    public void OnClickInfo() => ShowSkills().Forget();

    public void UseInfoButtonGlowEffect(bool show)
    {
        infoGlow.active = show;
        // The tween has playOnEnable off, so making the glow visible doesn't start the fade.
        if (show) glowInfoButton.Play();
        else glowInfoButton.Stop();
    }

    public void Show(string message, bool highlight = false)
    {
        Bubble().Show(message, highlight);
        if (gymButton != null) gymButton.active = false;
    }

    public void Hide()
    {
        if (gymButton != null) gymButton.active = false;
        hint?.Hide();
    }

    public void ShowGymHint()
    {
        // The button is made at the first gym hint and then kept; Show and Hide only switch it
        // off.
        if (gymButton == null) portrait.Add((gymButton = Kit.IconButton("gym", OnClickTrain, Look.Green)).At(-8, -60, 92, 96, 1, 1));
        gymButton.active = true;
        Bubble().Show(Keys.train_me_in_the_gym.Translate());
    }

    protected override void OnActivated() => Arrange();
    /// <summary>
    /// The size changes while a card flies or is laid out anew. Arrange returns at once when it is
    /// the same as last time, so asking in every frame costs little.
    /// </summary>
    protected override void OnLateFrame() => Arrange();

    /// <summary>
    /// ShowSkills may still be waiting for its dialog when the card goes; with the events cleared,
    /// the answer reaches nobody.
    /// </summary>
    protected override void OnDestroyed()
    {
        stateChanged = clicked = onBeginCardDrag = null;
        onEndCardDrag = null;
        trainCyclistClicked = infoButtonClicked = null;
    }

    /// <summary>Few riders ever have something to say.</summary>
    BubbleHint Bubble()
    {
        if (hint == null) Add(hint = new BubbleHint().At(0, -50, 0, 0, 0.5f, 1));
        return hint;
    }

    void OnBeginCardDrag(PointerEvent at)
    {
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.foldOut);
        onBeginCardDrag?.Invoke(this);
    }

    void OnEndCardDrag(PointerEvent? at)
    {
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.foldIn);
        onEndCardDrag?.Invoke(this, at);
    }

    /// <summary>What the skills do, and the way to better ones. Who has never trained anybody is shown where.</summary>
    async Task ShowSkills()
    {
        infoButtonClicked?.Invoke(cyclist);
        // The flag is static and the hand reads it while it runs, so it is set before PointAt
        // starts. Clearing it after the dialog has closed makes the hand's condition false, also
        // when that happens within the first half second, before the hand has begun.
        showTutorialHand = Player.instance.cyclist_upgrade_level < 1;
        if (showTutorialHand) UseInfoButtonGlowEffect(false);
        var dialog = Dialog.ShowAndGetDialog(Keys.Skill_info, Describe(cyclist), firstButtonText: Keys.Train_cyclist);
        if (showTutorialHand) dialog.Run(PointAt(dialog.firstButton));
        var pressed = await dialog.WaitUntilClosed();
        showTutorialHand = false;
        if (pressed == DialogButton.First) trainCyclistClicked?.Invoke(cyclist);
    }

    public static string Describe(Cyclist cyclist) => string.Join("\n\n", cyclist.skills.Select(SkillHelper.GetDescriptionText));

    static IEnumerator<Wait?> PointAt(Widget button)
    {
        yield return Wait.Seconds(HandWait, Clock.Real);
        yield return Wait.For(button.Run(TutorialHand.PointWhile(static () => showTutorialHand, () => button)));
    }
}
