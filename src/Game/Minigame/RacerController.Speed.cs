/*
 * Moves a rider's speed addend along timed straight lines. LerpToAddend stores one pending change,
 * and Move advances it through ChangeSpeed at the start of each physics step, before it reads
 * currentSpeed. StartSprint and EndSprint bracket the sprint: both raise an event, set the posture
 * and start such a change. EndSprint then locks the addend, so later calls to LerpToAddend,
 * StopMovement's included, are dropped while its own change runs out.
 */
using System.Diagnostics;

namespace Game;

partial class RacerController
{
    /// <summary>Seconds to the full sprint, and from it to exhaustion.</summary>
    public float sprintAccelerationDuration = 2, sprintDeaccelerationDuration = 2;
    public float fullSprintSpeedAddend = 10, wornOutSpeedAddend = -3;

    /// <summary>Runs for the player's rider only.</summary>
    readonly Stopwatch phasesDurationStopwatch = new();
    (float from, float to, float seconds, float time, Action<float>? percentageChanged, Action? finished)? change;

    public event Action? sprintStarted, sprintEnded;

    /// <summary>m/s above the base speed.</summary>
    public float speedAddend;
    /// <summary>Once true, it stays so; a change that runs goes on.</summary>
    public bool forbidNextAddendChanges;
    public bool isSprinting { get; private set; }

    /// <summary>
    /// Never negative: an addend below -baseSpeed means standing still, not riding backwards.
    /// </summary>
    public float currentSpeed => MathF.Max(baseSpeed + speedAddend, 0);
    public float maxSpeed => baseSpeed + fullSprintSpeedAddend;
    public float maxAddend => fullSprintSpeedAddend;
    public float relativeSpeed => currentSpeed / maxSpeed;
    public float currentSpeedPercentage => relativeSpeed;

    /// <summary>Changes the speed evenly. A new change replaces the one that runs.</summary>
    public void LerpToAddend(float target, float seconds, Action<float>? percentageChanged = null, Action? finished = null)
    {
        if (forbidNextAddendChanges) return;
        // Starts from the present addend, so replacing a running change makes no jump; the
        // replaced change's finished callback is never called.
        change = (speedAddend, target, seconds, 0, percentageChanged, finished);
        if (seconds <= 0) ChangeSpeed(0);
    }

    /// <summary>
    /// Turns a rate into a duration: from 0 to -5 at 0.5 a second takes 10 seconds. The rate must
    /// be positive, as a negative one gives a negative duration, which ends at once.
    /// </summary>
    public void LerpToAddendByStep(float target, float stepPerSecond, Action<float>? percentageChanged = null, Action? finished = null) =>
        LerpToAddend(target, MathF.Abs(speedAddend - target) / stepPerSecond, percentageChanged, finished);

    public void StopMovement()
    {
        if (phasesDurationStopwatch.IsRunning) phasesDurationStopwatch.DeltaMs(log: true, "Time in sprint phase");
        phasesDurationStopwatch.Stop();
        figure.pace = 1;
        // Braking time is speed over stoppingSpeed: 20 m/s at 8 m/s² takes 2.5 seconds.
        LerpToAddend(-baseSpeed, MathF.Abs((baseSpeed + speedAddend) / stoppingSpeed));
    }

    public virtual void StartSprint()
    {
        if (isSprinting) return;
        if (cyclistAudioSource != null) AudioPlayer.Play(cyclistAudioSource, AudioLibrary.cyclistPanting);
        isSprinting = true;
        figure.pace = 1;
        sprintStarted?.Invoke();
        if (phasesDurationStopwatch.IsRunning) phasesDurationStopwatch.DeltaMs(log: true, "Time in follow + opening phase");
        posture = (1, sprintAccelerationDuration);
        LerpToAddend(fullSprintSpeedAddend, sprintAccelerationDuration);
    }

    public void EndSprint() => EndSprint(sprintDeaccelerationDuration);

    public void EndSprint(float duration)
    {
        if (!isSprinting) return;
        // Handlers still see isSprinting as true here, whereas those of sprintStarted run after
        // the flag has changed.
        sprintEnded?.Invoke();
        isSprinting = false;
        posture = (0, duration);
        LerpToAddend(wornOutSpeedAddend, duration);
        // Must follow LerpToAddend, which would otherwise return before storing the slowdown.
        forbidNextAddendChanges = true;
    }

    void ChangeSpeed(float seconds)
    {
        if (change is not { } now) return;
        now.time = MathF.Min(now.time + seconds, now.seconds);
        var part = now.seconds > 0 ? now.time / now.seconds : 1;
        speedAddend = MathF.Min(now.from + part * (now.to - now.from), fullSprintSpeedAddend);
        // Stored before the callbacks run, so that a callback may start a new change without
        // having it overwritten here.
        change = part < 1 ? now : null;
        now.percentageChanged?.Invoke(part);
        if (part >= 1) now.finished?.Invoke();
    }
}
