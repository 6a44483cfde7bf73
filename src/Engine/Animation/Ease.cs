namespace Engine;

/// <summary>How a movement from 0 to 1 spreads over its time.</summary>
public static class Ease
{
    public static float In(float t) => t * t * t;
    public static float Out(float t) => 1 - In(1 - t);
    public static float InOut(float t) => t < 0.5f ? 4 * t * t * t : 1 - 4 * (1 - t) * (1 - t) * (1 - t);
    /// <summary>0 to 1 and back to 0.</summary>
    public static float Hop(float t) => 4 * t * (1 - t);

    /// <summary>For what arrives: goes beyond its place by that part of the way and comes back.</summary>
    public static float OutBack(float t, float overshoot = 0.06f)
    {
        // 1 + (s+1)u³ + su² with u = t-1 is highest at u = -2s / 3(s+1), by 4s³ / 27(s+1)².
        var s = Strength(overshoot);
        var u = t - 1;
        return 1 + (s + 1) * u * u * u + s * u * u;
    }

    static float Strength(float overshoot)
    {
        var s = 1.2f;
        for (var i = 0; i < 6; i++)
        {
            var above = 4 * s * s * s / (27 * (s + 1) * (s + 1)) - overshoot;
            s -= above * 27 * (s + 1) * (s + 1) * (s + 1) / (4 * s * s * (s + 3));
        }
        return Math.Max(s, 0);
    }
}
