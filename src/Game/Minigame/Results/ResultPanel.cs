/*
 * Takes a result panel from opening to closing. A derived panel passes its reward to SetRewards
 * and then calls Show, which chooses the button and sets the continue trigger. The animator's
 * motion then runs Appear, which raises the amounts through Count, and ends in OnPanelShown. Hide
 * sets the trigger whose motion ends in OnPanelHidden. The visibility property records these
 * stages and tells listeners of each change.
 */
using Visibility = Game.IResultPanel.Visibility;

namespace Game;

/// <summary>
/// What all results share: they close over the race like a shutter, tell the result on their band, and count up the reward.
/// </summary>
public abstract partial class ResultPanel : Widget
{
    protected const string CONTINUE_TRIGGER = "continue", HIDE_TRIGGER = "hide", BACKGROUND_ANIMATION = "TopBackground";

    /// <summary>Off where the screen itself slides in.</summary>
    public bool fullBackgroundAnimation;
    /// <summary>For those who didn't ride themselves.</summary>
    public Label tipText;
    public Animator animator;
    public Image backgroundTop, backgroundBottom;
    public RewardPanel rewardPanel;
    public PushButton continueButton, claimButton;

    protected Transaction reward = [];
    readonly List<(Label text, int amount, string glyph)> counters = [];
    Visibility _visibility;
    float counted;

    public event Action<ResultPanel, Visibility>? visibilityChanged;

    public Visibility visibility
    {
        get => _visibility;
        set
        {
            if (_visibility == value) return;
            // Stored before the event, so listeners that read the property get the new value.
            _visibility = value;
            visibilityChanged?.Invoke(this, value);
        }
    }

    /// <summary>Whether there is more to see than the first page.</summary>
    protected virtual bool hasNextPage => false;
    /// <summary>Whether something stands between the reward and the buttons.</summary>
    protected virtual bool hasMoreToSay => true;

    public void Hide()
    {
        animator.SetTrigger(HIDE_TRIGGER);
        visibility = Visibility.Hiding;
    }

    /// <summary>
    /// Show sets the same trigger first, which begins the appearance; TurnPage answers later ones
    /// by turning to the next page.
    /// </summary>
    public virtual void OnClickContinue() => animator.SetTrigger(CONTINUE_TRIGGER);

    public void OnPanelShown() => visibility = Visibility.Shown;
    public void OnPanelHidden() => visibility = Visibility.Hidden;

    protected ResultPanel() => page = new(Arrange);

    protected override void OnCreated()
    {
        // Must precede the motion calls, which use the margin and angle it computes.
        SetBackgroundAngle();
        Appear(0);
        if (fullBackgroundAnimation) ShutBackground(0);
        else animator.Play(BACKGROUND_ANIMATION, 1);
    }

    protected void Show(bool simulated)
    {
        tipText.active = simulated;
        LiftActions();
        continueButton.active = hasNextPage;
        claimButton.active = !hasNextPage;
        // OnCreated left the halves open in this case, so they close only now.
        if (fullBackgroundAnimation) animator.Play(BACKGROUND_ANIMATION);
        animator.SetTrigger(CONTINUE_TRIGGER);
        visibility = Visibility.Showing;
    }

    protected void SetRewards(Transaction reward)
    {
        this.reward = reward;
        SetRewards(reward.simpleResources.Select(static resource => (resource.amount, resource.type.Glyph())));
    }

    /// <summary>What is nothing has no line.</summary>
    protected void SetRewards(IEnumerable<(int amount, string glyph)> lines)
    {
        counters.Clear();
        // The next label's index is the count so far, so skipped amounts leave no gap: 50, 0 and 3
        // fill labels 0 and 1. Lines beyond the available labels are dropped.
        foreach (var (amount, glyph) in lines.Where(static line => line.amount >= 1).Take(rewardPanel.rewardTexts.Count))
            counters.Add((rewardPanel.GetText(counters.Count), amount, glyph));
        rewardPanel.SetRewardCount(counters.Count);
        // Makes Count(0) pass its equality check; after an earlier 0 the new labels would
        // otherwise keep their old text.
        counted = -1;
        Count(0);
    }

    /// <summary>
    /// Null when the type has no line, since Find then returns a default tuple.
    /// </summary>
    protected Label? RewardTextOf(ResourceType type) => counters.Find(counter => counter.glyph == type.Glyph()).text;

    protected static string Amount(int amount, ResourceType type) => Amount(amount, type.Glyph());
    static string Amount(int amount, string glyph) => $"{amount:N0} <size=1.2em>{glyph}";

    void Count(float part)
    {
        if (part == counted) return;
        counted = part;
        // Rounds halves to the even number: 5 at half way shows +2, and at 1 the full +5.
        foreach (var (text, amount, glyph) in counters) text.text = $"+{Amount((int)MathF.Round(amount * part), glyph)}";
    }
}
