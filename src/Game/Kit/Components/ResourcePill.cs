/*
 * Stacks timer, ground, icon, amount and plus sign under one button that covers the whole pill and
 * takes the press for all of them. Callers write the amount and switch the timer on; hop plays on
 * the pill's own scale.
 */
namespace Game;

/// <summary>An amount of a resource at the top of the screen, with a plus button and a timer below if it has them.</summary>
public class ResourcePill : Widget
{
    public readonly Label amountText = new("", Lettering.Label.Sized(31)) { align = TextAlign.Center, wraps = false, autoSize = true };
    public readonly Image icon = new() { name = "Icon", takesTouches = false };
    public readonly Plate timerText =
        new() { name = "Timer", ground = Skins.TimerTab, style = Lettering.Small.In(Palette.White), active = false };
    public readonly Button button = new() { name = "Plus" };
    readonly Image plus = new(Skins.PlusButton(Look.Green)) { name = "Plus" };

    public ResourcePill() : this("gold") { }

    public ResourcePill(string resource, Action? buy = null)
    {
        icon.sprite = Icons.Get(resource);
        // Without an action the plus is hidden and the amount gets its room, with 14 instead of 62
        // free at the right.
        if (buy != null) button.clicked += buy;
        plus.active = buy != null;
        Add(timerText.Bottom(-34, 36, left: 34, right: 34),
            new Image(Skins.ResourcePill).Fill(),
            icon.At(-18, 3, 68, 68, 0),
            amountText.Fill(left: 54, right: buy != null ? 62 : 14, bottom: 6),
            plus.At(-9, 2, 44, 48, 1),
            button.Fill());
        button.takesTouches = true;
        // Only the plus gives way, down to 0.9 of its size at t = 1.
        button.pose = t => plus.scale = 1 - 0.1f * t;
    }

    /// <summary>When one of it arrives.</summary>
    public Animator hop => Get<Animator>() ?? Attach(new Animator(Clock.Real).On("Hop", 0.2f, t => scale = 1 + 0.15f * Ease.Hop(t)));

    /// <summary>
    /// Adds the animator to the pill, so that the next hop finds it by Get instead of making
    /// another.
    /// </summary>
    Animator Attach(Animator made)
    {
        Add(made);
        return made;
    }
}
