/*
 * Runs the start of a race as one coroutine: it waits until SprintManager says the race is on,
 * counts down, lets all riders follow and tells the listeners. A little later it also ends the
 * leader's delay, then switches itself off.
 */
namespace Game;

/// <summary>Three, two, one: then the riders are let go.</summary>
public sealed class OpeningHandler : Component
{
    static readonly Wait second = Wait.Seconds(1);

    /// <summary>Seconds that are counted down.</summary>
    public int duration = 3;
    /// <summary>
    /// Counted from openingFinished, so with a duration of 3 the leader's delay ends 3 + 1 = 4
    /// seconds after the race began.
    /// </summary>
    public float mainAIStartEvadingAfterSeconds = 1;

    /// <summary>With the seconds that are left.</summary>
    public event Action<int>? secondPassed;
    public event Action? openingFinished;

    protected override void OnStarted() => Run(CountDown());

    IEnumerator<Wait?> CountDown()
    {
        yield return Wait.Frame;
        var manager = SprintManager.instance!;
        if (!manager.isRacing) yield return Wait.Until(() => manager.isRacing);
        for (var left = duration; left >= 1; left--)
        {
            secondPassed?.Invoke(left);
            yield return second;
        }
        foreach (var racer in Racer.racers) racer.Follow();
        openingFinished?.Invoke();
        yield return Wait.Seconds(mainAIStartEvadingAfterSeconds);
        foreach (var racer in Racer.racers)
            if (racer is RacerAIMain leader) leader.followPhaseDelay = false;
        enabled = false;
    }
}
