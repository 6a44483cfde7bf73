/*
 * Stacks as many text lines as the constructor is told, for the owner to fill through
 * resourceRewardTexts. Each activation plays a fade and a slide together, 0.3 seconds on real
 * time.
 */
namespace Game;

/// <summary>So many rewards as lines of text. They fade in and rise whenever they are shown.</summary>
public sealed class RewardTextPanel : Widget
{
    const float LineHeight = 90, Seconds = 0.3f;

    readonly FadeTween fadeTween = new() { looping = false, clock = Clock.Real, curve = Curve.Line(0, 0, Seconds, 1) };
    /// <summary>
    /// A higher pivot hangs the panel lower, so moving it from 0.8 to 0.5 lifts the panel by 0.3 of
    /// its height: 54 for two lines.
    /// </summary>
    readonly SlideTween slideTween =
        new() { clock = Clock.Real, curve = Curve.Eased(Seconds, Ease.Out), startPivot = new(0.5f, 0.8f), endPivot = new(0.5f, 0.5f) };
    public readonly IReadOnlyList<Label> resourceRewardTexts;

    public RewardTextPanel() : this(1) { }

    public RewardTextPanel(int lines)
    {
        resourceRewardTexts = [.. Enumerable.Range(0, lines)
            .Select(static _ => Kit.Line("", Lettering.BigNumber.In(Palette.White).Outlined(), TextAlign.Center).Sized(0, LineHeight))];
        Add(new Group(), new Column { stretch = true, align = new(0.5f, 0.5f) }, fadeTween, slideTween);
        foreach (var text in resourceRewardTexts) Add(text);
        this.Sized(0, LineHeight * lines);
    }

    protected override void OnActivated()
    {
        fadeTween.Play();
        slideTween.Play(SlideTween.Direction.Forward);
    }
}
