/*
 * Builds the stamina bar with its warning sign and recolors the bar. OnFrame calls Show with the
 * current stamina and the marker's place; Show also picks the colors by whether the player is
 * exposed to the wind, and blends towards them over several frames.
 */
using SkiaSharp;

namespace Game;

partial class StaminaManager
{
    static readonly (SKColor lower, SKColor upper) good = (new(0xFFA0E99A), new(0xFFCAF881)), draining = (new(0xFFFC686F), new(0xFFFF934C));

    public Animator outOfStaminaAnimator;
    public StaminaBar bar;
    /// <summary>Seconds in which the bar takes its new colors.</summary>
    public float fillColorTransitionDuration = 0.25f;

    (SKColor lower, SKColor upper) goal = good;
    /// <summary>
    /// How far the change of color has come; 1 means that it is done.
    /// </summary>
    float recolored = 1;

    void Build()
    {
        var sign = Kit.Line(Keys.Out_of_stamina, Lettering.Title.Outlined(Look.Red.lip), TextAlign.Center);
        sign.scale = 0;
        Add(
            Kit.Icon("heart", rimmed: true).At(0, 0, 46, 46, 0, 1),
            Kit.Line(Keys.Stamina, Lettering.Label.Outlined()).At(54, 0, 250, 46, 0, 1),
            bar = new StaminaBar { lower = good.lower, upper = good.upper }.At(0, -54, 310, 48, 0, 1),
            sign.At(0, 100, 760, 80, 0.5f, 1),
            outOfStaminaAnimator = new Animator()
                .On("Show", 0.3f, t => sign.scale = Ease.OutBack(t, 0.2f))
                .On("Hide", 0.15f, t => sign.scale *= 1 - t));
        this.Sized(310, 102);
    }

    void Show(float now, float before)
    {
        (bar.now, bar.before) = (now, before);
        var wanted = SprintManager.instance!.leeward.isExposed ? draining : good;
        // A new goal restarts the blend from the colors now on the bar, so a change halfway
        // doesn't jump.
        if (wanted != goal) (goal, recolored) = (wanted, 0);
        if (recolored >= 1) return;
        var left = 1 - recolored;
        recolored = MathF.Min(1, recolored + Time.deltaTime / fillColorTransitionDuration);
        // The share of what is still left: going from 0.5 to 0.75 covers half of the rest, and
        // reaching 1 lands on the goal.
        var part = 1 - (1 - recolored) / left;
        (bar.lower, bar.upper) = (Colors.Mix(bar.lower, goal.lower, part), Colors.Mix(bar.upper, goal.upper, part));
    }
}
