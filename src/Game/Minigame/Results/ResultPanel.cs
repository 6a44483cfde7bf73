using Visibility = Game.IResultPanel.Visibility;

namespace Game;

/// <summary>What both results share: they close over the race like a shutter, tell the result on their band, and count up the reward.</summary>
public abstract partial class ResultPanel : Widget, IResultPanel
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
    readonly List<(Label text, SimpleResource resource)> counters = [];
    Visibility _visibility;
    float counted;

    public event Action<IResultPanel, Visibility>? visibilityChanged;

    public Visibility visibility
    {
        get => _visibility;
        set
        {
            if (_visibility == value) return;
            _visibility = value;
            visibilityChanged?.Invoke(this, value);
        }
    }

    /// <summary>Whether there is more to see than the first page.</summary>
    protected virtual bool hasNextPage => false;

    public abstract void Init(Transaction reward, int place, bool simulated, TrackSubTrophyType subTrophy, int extraAdRewardMultiplier);

    public void Hide()
    {
        animator.SetTrigger(HIDE_TRIGGER);
        visibility = Visibility.Hiding;
    }

    public virtual void OnClickContinue() => animator.SetTrigger(CONTINUE_TRIGGER);

    public void OnPanelShown() => visibility = Visibility.Shown;
    public void OnPanelHidden() => visibility = Visibility.Hidden;

    protected override void OnCreated()
    {
        SetBackgroundAngle();
        Appear(0);
        if (fullBackgroundAnimation) ShutBackground(0);
        else animator.Play(BACKGROUND_ANIMATION, 1);
    }

    protected void Show(bool simulated)
    {
        tipText.active = simulated;
        continueButton.active = hasNextPage;
        claimButton.active = !hasNextPage;
        if (fullBackgroundAnimation) animator.Play(BACKGROUND_ANIMATION);
        animator.SetTrigger(CONTINUE_TRIGGER);
        visibility = Visibility.Showing;
    }

    protected void SetRewards(Transaction reward)
    {
        this.reward = reward;
        counters.Clear();
        foreach (var resource in reward.simpleResources.Where(static resource => resource.amount >= 1))
            counters.Add((rewardPanel.GetText(counters.Count), resource));
        rewardPanel.SetRewardCount(counters.Count);
        counted = -1;
        Count(0);
    }

    protected Label? RewardTextOf(ResourceType type) => counters.Find(counter => counter.resource.type == type).text;

    protected static string Amount(int amount, ResourceType type) => $"{amount:N0} <size=1.2em>{type.Glyph()}";

    void Count(float part)
    {
        if (part == counted) return;
        counted = part;
        foreach (var (text, resource) in counters) text.text = $"+{Amount((int)MathF.Round(resource.amount * part), resource.type)}";
    }
}
