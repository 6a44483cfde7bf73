using SkiaSharp;

namespace Game;

/// <summary>What a hint system talks to: a bubble, or whoever has one.</summary>
public interface IHintDisplayer
{
    bool isDisplayed { get; }
    void Show(string message, bool highlight = false);
    void Hide();
}

public interface IPreplayHintDisplayer : IHintDisplayer
{
    /// <summary>A way to the gym, instead of words.</summary>
    void ShowGymHint();
}

/// <summary>
/// What a rider says, in a bubble over his head. It is never cut off: at the edge of the screen it moves aside, and only its tip stays
/// over him. Put it where the tip should end. Where there is no room above, it hangs below.
/// </summary>
public class BubbleHint : Widget, IHintDisplayer
{
    const string SHOW_BOOL = "show", SHOW_STATE = "Show";
    const float Delay = 0.5f, Longest = 440, Edge = 16, TipHeight = 30;

    public readonly Animator animator;
    public readonly Label messageText = new("", Lettering.Label.Sized(29)) { align = TextAlign.Center };
    public SKColor highlightedTextColor = Palette.Bad;
    readonly Image body = new(Skins.BlueCard) { name = "Body", takesTouches = false };
    readonly Group group = new() { opacity = 0, takesTouches = false };
    SKColor defaultTextColor;

    readonly Image speechTip = new(Skins.SpeechTip) { takesTouches = false };

    /// <summary>Below its tip, which then points up.</summary>
    public bool isBelow;

    public BubbleHint()
    {
        var all = new Box { name = "Bubble" }.At(0, 0, 0, 0);
        Add(new Canvas(order: 10), group,
            all.With(body.With(messageText.Fill(20, 14, 20, 22)), speechTip.At(0, 0, 52, TipHeight + 12, 0.5f, 0)),
            animator = new Animator(Clock.Real).Switch(SHOW_BOOL, 0.24f, t =>
            {
                all.scale = 0.6f + 0.4f * Ease.OutBack(t);
                group.opacity = Math.Min(1, t * 3);
            }, on: SHOW_STATE, off: "Hidden"));
        this.At(0, 0, 0, 0, 0.5f, 1);
    }

    public bool isDisplayed { get; private set; }

    public void Show(string message, bool highlight = false) => Show(message, Delay, highlight);

    public void Show(string message, float delay, bool highlight)
    {
        StopAll();
        Run(Appear(message, delay, highlight));
    }

    public void Hide()
    {
        StopAll();
        if (!isDisplayed) return;
        animator.SetBool(SHOW_BOOL, false);
        isDisplayed = false;
    }

    protected override void OnCreated() => defaultTextColor = messageText.color;

    IEnumerator<Wait?> Appear(string message, float delay, bool highlight)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        animator.SetBool(SHOW_BOOL, true);
        if (isDisplayed && message != messageText.text) animator.Play(SHOW_STATE);
        else if (!isDisplayed) AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.tutorialBubblePop);
        isDisplayed = true;
        messageText.text = message;
        messageText.color = highlight ? highlightedTextColor : defaultTextColor;
        FitBody();
    }

    void FitBody()
    {
        var width = Math.Min(messageText.laidOut.Measure().Width + 4, Longest);
        speechTip.angle = isBelow ? 180 : 0;
        body.At(0, isBelow ? -TipHeight : TipHeight, width + 40, messageText.HeightFor(width) + 36, 0.5f, isBelow ? 1 : 0);
    }

    /// <summary>Keeps the bubble over its rider, who may be in a list that moves.</summary>
    protected override void OnLateFrame()
    {
        if (!isDisplayed) return;
        var (tip, half) = (rectTransform.center.X, body.rectTransform.size.X / 2);
        var room = Screen.Width / 2 - Edge - half;
        body.shift = new(Math.Clamp(tip, -room, room) - tip, 0);
        group.enabled = true;
        body.sceneObject.parent!.active = MathF.Abs(tip) < Screen.Width / 2 && !ScrollView.IsScrolledAway(sceneObject);
    }
}
