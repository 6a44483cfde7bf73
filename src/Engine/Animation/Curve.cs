namespace Engine;

/// <summary>A point of a curve, with the slopes at which the curve comes in and goes out.</summary>
public readonly record struct CurveKey(float time, float value, float inTangent = 0, float outTangent = 0);

public enum CurveEnd { Hold, Repeat, PingPong }

/// <summary>A smooth line through keys, in order of time.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public static Curve Constant(float value, float seconds = 1) => new(new(0, value), new(seconds, value));

    public static Curve Line(float fromTime, float from, float toTime, float to)
    {
        var slope = (to - from) / (toTime - fromTime);
        return new(new(fromTime, from, slope, slope), new(toTime, to, slope, slope));
    }

    /// <summary>From 0 to 1 in that time, as an easing of <see cref="Ease"/> goes.</summary>
    public static Curve Eased(float seconds, Func<float, float> ease, float from = 0, float to = 1)
    {
        const int Steps = 16;
        const float Near = 0.001f;
        var keys = new CurveKey[Steps + 1];
        for (var i = 0; i <= Steps; i++)
        {
            var t = i / (float)Steps;
            var (before, after) = (Math.Max(t - Near, 0), Math.Min(t + Near, 1));
            var slope = (ease(after) - ease(before)) / (after - before) * (to - from) / seconds;
            keys[i] = new(t * seconds, from + ease(t) * (to - from), slope, slope);
        }
        return new(keys);
    }

    public IReadOnlyList<CurveKey> keys { get; } = keys;
    /// <summary>What holds outside the keys.</summary>
    public CurveEnd ends = CurveEnd.Hold;

    /// <summary>Time of the last key; 0 without keys.</summary>
    public float duration => keys.Count == 0 ? 0 : keys[^1].time;
    /// <summary>Value of the last key; -1 without keys.</summary>
    public float finalValue => keys.Count == 0 ? -1 : keys[^1].value;

    public float At(float time)
    {
        if (keys.Count == 0) return 0;
        var (first, last) = (keys[0], keys[^1]);
        var length = last.time - first.time;
        if (ends != CurveEnd.Hold && length > 0 && (time < first.time || time > last.time))
            time = first.time + (ends == CurveEnd.Repeat ? Modulo(time - first.time, length)
                : length - MathF.Abs(Modulo(time - first.time, 2 * length) - length));
        if (time <= first.time) return first.value;
        if (time >= last.time) return last.value;
        var next = 1;
        while (keys[next].time < time) next++;
        return Between(keys[next - 1], keys[next], time);
    }

    static float Between(in CurveKey a, in CurveKey b, float time)
    {
        var span = b.time - a.time;
        if (float.IsInfinity(a.outTangent) || float.IsInfinity(b.inTangent)) return a.value;
        var t = (time - a.time) / span;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * span * a.outTangent + (3 * t2 - 2 * t3) * b.value
            + (t3 - t2) * span * b.inTangent;
    }

    internal static float Modulo(float value, float by) => (value % by + by) % by;
}
