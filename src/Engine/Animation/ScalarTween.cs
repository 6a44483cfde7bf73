/*
 * Moves a time along a curve frame by frame, keeps the curve's value in scalar and passes it to
 * the hook that operation selects; derived tweens override such hooks to drive something.
 * OnCreated saves the start value and Stop puts it back. Two flags steer this: shouldPlay lets
 * time advance, while isPlaying tells that a run has begun and stays true through a pause.
 */
namespace Engine;

public enum Operation { Set, Multiply, Add }

/// <summary>Moves one number along a curve, and with it whatever a kind of tween drives. Runs on game time unless told otherwise.</summary>
public class ScalarTween : Component
{
    public bool playOnStart, playOnEnable, looping = true;
    public Operation operation;
    public Curve curve = Curve.Constant(1);
    public Clock clock;
    /// <summary>Called once in each round, when it crosses <see cref="tweenEventNormalizedTime"/>.</summary>
    public Action? tweenEvent;
    public float tweenEventNormalizedTime;
    /// <summary>For a tween without a kind of its own: gets each value.</summary>
    public Action<float>? apply;

    protected float scalar;
    bool playForward = true, shouldPlay;
    float time;

    public event Action<ScalarTween>? endReached;

    public bool isPlaying { get; private set; }
    public bool isLooping => looping;
    public virtual float currentValue => scalar;
    public float tweenLength => curve.duration;

    public void Play(bool restartIfPlaying = true, bool playForward = true)
    {
        this.playForward = playForward;
        // The new direction already holds here, so a running tween turns round where it is even if
        // it isn't restarted.
        if (isPlaying && !restartIfPlaying) return;
        isPlaying = true;
        time = playForward ? 0 : tweenLength;
        scalar = Value();
        UpdateValue();
        shouldPlay = true;
    }

    public void Pause() => shouldPlay = false;
    public void Unpause() => shouldPlay = true;

    /// <summary>Back to how it was before the first play.</summary>
    public void Stop()
    {
        shouldPlay = false;
        ResetToStartValue();
        time = 0;
        isPlaying = false;
    }

    protected virtual void SetOperation() => apply?.Invoke(scalar);
    protected virtual void MultiplyOperation() => apply?.Invoke(scalar);
    protected virtual void AddOperation() => apply?.Invoke(scalar);
    protected virtual void SaveStartValue() => scalar = 0;
    protected virtual void ResetToStartValue() => scalar = 0;

    protected virtual void UpdateValue()
    {
        if (operation == Operation.Multiply) MultiplyOperation();
        else if (operation == Operation.Add) AddOperation();
        else SetOperation();
    }

    protected internal override void OnCreated() => SaveStartValue();

    protected internal override void OnActivated()
    {
        if (playOnEnable) Play();
    }

    protected internal override void OnStarted()
    {
        // Unlike Play, this writes no value yet; OnAnimate sets isPlaying and writes the first
        // one.
        if (playOnStart) shouldPlay = true;
    }

    protected internal override void OnAnimate()
    {
        var length = tweenLength;
        // Tested before time moves, so the end is announced a frame after the last value was
        // written. Clearing isPlaying keeps endReached to one call a run.
        if (!looping && (playForward ? time >= length : time <= 0))
        {
            if (!isPlaying) return;
            isPlaying = false;
            endReached?.Invoke(this);
            return;
        }
        if (!shouldPlay) return;
        isPlaying = true;
        var step = Time.Delta(clock);
        time += playForward ? step : -step;
        if (!looping) time = Math.Clamp(time, 0, length);
        if (tweenEvent != null && Crosses(step, length)) tweenEvent();
        scalar = Value();
        UpdateValue();
    }

    /// <summary>
    /// With length 2, step 0.1 and the event at 0.5, a forward move to 1.05 goes from 0.475 to
    /// 0.525 and fires; the next starts above 0.5 and doesn't.
    /// </summary>
    bool Crosses(float step, float length)
    {
        if (length <= 0) return false;
        // The exact end stays as it is, since the modulo would make it 0 and an event at 1 would
        // be missed.
        var at = time == length ? length : Curve.Modulo(time, length);
        return playForward
            ? at / length >= tweenEventNormalizedTime && (at - step) / length < tweenEventNormalizedTime
            : at / length <= tweenEventNormalizedTime && (at + step) / length > tweenEventNormalizedTime;
    }

    float Value()
    {
        // When looping, time runs on past the length, or below 0 backwards, and the curve has to
        // repeat.
        curve.ends = looping ? CurveEnd.Repeat : CurveEnd.Hold;
        return curve.At(time);
    }
}
