namespace Game;

/// <summary>
/// The bubble over somebody who has something for the player. It follows him, waits at the edge while he is out of sight, and says
/// what it was when it is tapped.
/// </summary>
public sealed class CampRewardButton : Button
{
    public enum Direction { Up, Left, Down, Right }

    const string ACTIVATE_ANIMATION = "Show", TRIGGER_CLAIMED = "Claimed";
    const float Width = 112, Height = 138, ShowSeconds = 0.35f, ClaimSeconds = 1.1f, TextWay = 120;

    readonly Image bubble = new(Skins.Pin) { name = "Bubble" };
    readonly Image bubbleContent = Kit.Icon("campSmiley");
    readonly Label rewardText = new("", Lettering.Number.Sized(44).In(Palette.White).Outlined())
    {
        name = "Reward", align = TextAlign.Center, wraps = false, takesTouches = false
    };
    readonly Group textGroup = new();
    readonly Animator animator = new(Clock.Real);

    /// <summary>Off for a bubble that may leave the picture with its owner.</summary>
    public bool keepOnScreen = true;
    public Direction direction { get; private set; }
    /// <summary>Where the hand of a lesson clicks, and where the goods fly off.</summary>
    public Widget tutorialClickSpot => bubbleContent;
    public RectTransform rewardAnimationOrigin => bubbleContent.rectTransform;

    public event Action<CampRewardButton>? animationFinished;

    public CampRewardButton()
    {
        name = "Camp reward";
        targetGraphic = bubble;
        this.At(0, 0, Width, Height);
        rectTransform.pivot = new(0.5f, 0);
        var text = new Box { name = "Text", active = false }.At(0, 0, 420, 130, 0.5f, 1).With(textGroup, rewardText.Fill());
        Add(bubble.Fill().With(bubbleContent.At(0, 13, 66, 66)), text, animator
            .On(ACTIVATE_ANIMATION, ShowSeconds, t => bubble.scale = Ease.OutBack(t))
            .On(TRIGGER_CLAIMED, ClaimSeconds, t =>
            {
                text.active = true;
                bubble.scale = Math.Max(0, 1 - t * 5);
                text.shift = new(0, TextWay * Ease.Out(t));
                textGroup.opacity = Math.Min(1, (1 - t) * 4);
            }, () =>
            {
                text.active = false;
                OnDisappearAnimationFinished();
            }));
        bubble.rectTransform.pivot = new(0.5f, 0);
    }

    public void Activate()
    {
        active = interactable = true;
        animator.SetTrigger(ACTIVATE_ANIMATION);
    }

    public void OnClicked()
    {
        interactable = false;
        animator.SetTrigger(TRIGGER_CLAIMED);
    }

    void OnDisappearAnimationFinished()
    {
        active = false;
        animationFinished?.Invoke(this);
    }

    public void SetReward(Transaction reward) => rewardText.text = GetRewardText(reward);

    public static string GetRewardText(Transaction? reward)
    {
        if (reward == null) return "";
        var lines = reward.simpleResources.Where(static item => item.amount >= 1)
            .Select(static item => $"+{item.amount} {item.type.Glyph()}").ToList();
        if (reward.mergeItemsNoNulls is { Count: > 0 } items) lines.Add($"+{items.Count} {Keys.Merge_items}");
        return string.Join('\n', lines);
    }

    /// <param name="pixel">Of the window, where he is.</param>
    public void UpdatePosition(Vector2 pixel)
    {
        var container = sceneObject.parent!.rectTransform!;
        var local = container.FromScreen(pixel);
        var part = local / container.size;
        var beyond = 2 * Math.Max(Math.Abs(part.X), Math.Abs(part.Y));
        var isOutside = keepOnScreen && beyond > 1;
        SetDirection(!isOutside ? Direction.Up
            : (part.X / beyond) switch { < -0.499f => Direction.Right, > 0.499f => Direction.Left, _ => Direction.Up });
        rectTransform.anchoredPosition = isOutside ? local / beyond : local;
    }

    /// <summary>The tip turns, what is in the bubble stays upright.</summary>
    public void SetDirection(Direction towards)
    {
        if (direction == towards) return;
        direction = towards;
        angle = (int)towards * 90;
        bubbleContent.angle = -angle;
    }
}
