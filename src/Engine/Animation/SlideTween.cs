/*
 * Runs a coroutine that moves a time between the curve's first key and its duration and turns it
 * into a pivot between startPivot and endPivot. Play picks the start, from an end or from where
 * the pivot is now, and SetTime does the writing. If the component is inactive, or is switched off
 * during a slide, it jumps to the end instead, so the panel isn't left half-way.
 */
using System.Numerics;

namespace Engine;

/// <summary>Slides a panel by moving its pivot: away from an edge that its anchors lie on, and back.</summary>
public sealed class SlideTween : Component
{
    public enum Direction { Forward, Backward }

    public Curve curve = Curve.Line(0, 0, 1, 1);
    public Vector2 startPivot = new(0.5f, 1), endPivot = new(0.5f, 0);
    public bool x, y = true;
    public Clock clock;

    public event Action<SlideTween>? endReached;

    public Direction direction { get; private set; }
    public bool isPlaying { get; private set; }
    public float progress { get; private set; }
    public float time { get; private set; }
    public float timeToFinish => direction == Direction.Forward ? maxTime - time : time - minTime;

    /// <summary>
    /// Needs a curve with at least one key.
    /// </summary>
    float minTime => curve.keys[0].time;
    float maxTime => curve.duration;

    public void Play(Direction direction, bool fromStart = false, bool immediate = false)
    {
        this.direction = direction;
        StopAll();
        if (!isActiveAndEnabled || immediate)
        {
            isPlaying = false;
            JumpToEnd();
            return;
        }
        var start = fromStart ? direction == Direction.Forward ? minTime : maxTime : TimeOfPivot();
        Run(Slide(start));
    }

    /// <summary>Back to the start, without a word.</summary>
    public void Stop()
    {
        StopAll();
        isPlaying = false;
        SetTime(minTime, useCurve: true);
    }

    protected internal override void OnDeactivated()
    {
        if (!isPlaying) return;
        isPlaying = false;
        JumpToEnd();
    }

    IEnumerator<Wait?> Slide(float start)
    {
        isPlaying = true;
        time = start;
        SetTime(start, useCurve: false);
        // A slide that is turned half-way goes on evenly: on the curve it would jump.
        var useCurve = time == minTime || time == maxTime;
        // A slide that starts at its goal skips the loop and reports its end at once. isPlaying is
        // cleared before the event, so a handler sees a finished slide.
        while (direction == Direction.Forward ? time < maxTime : time > minTime)
        {
            SetTime(time + (direction == Direction.Forward ? Time.Delta(clock) : -Time.Delta(clock)), useCurve);
            yield return null;
        }
        isPlaying = false;
        endReached?.Invoke(this);
    }

    void SetTime(float to, bool useCurve)
    {
        time = Math.Clamp(to, minTime, maxTime);
        // A curve without extent would divide by zero, so its progress is 0.
        progress = maxTime > minTime ? Math.Clamp((to - minTime) / (maxTime - minTime), 0, 1) : 0;
        var value = useCurve ? curve.At(time) : progress;
        var pivot = startPivot + (endPivot - startPivot) * value;
        rectTransform.pivot = new(x ? pivot.X : rectTransform.pivot.X, y ? pivot.Y : rectTransform.pivot.Y);
    }

    /// <summary>
    /// Undoes the even mapping of SetTime, on x if that is driven, otherwise on y. With pivots from
    /// 1 to 0 and the panel at 0.25, the part is 0.75, so a reversed slide goes on from there.
    /// </summary>
    float TimeOfPivot()
    {
        var axis = x ? 0 : 1;
        var way = endPivot[axis] - startPivot[axis];
        var part = way == 0 ? 0 : Math.Clamp((rectTransform.pivot[axis] - startPivot[axis]) / way, 0, 1);
        return minTime + part * (maxTime - minTime);
    }

    void JumpToEnd()
    {
        var before = time;
        SetTime(direction == Direction.Forward ? maxTime : minTime, useCurve: true);
        // Listeners hear of a jump only if it moved the time.
        if (time != before) endReached?.Invoke(this);
    }
}
