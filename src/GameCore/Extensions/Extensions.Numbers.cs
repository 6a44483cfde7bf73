/*
 * Small arithmetic, conversions of speed, and random choice, as extension methods that keep no
 * state. Whoever needs repeatable draws passes his own Random; without one, Shuffle and
 * RandomElement seed a new one from the millisecond of the clock.
 */
using System.Diagnostics.CodeAnalysis;

namespace GameCoreEngine;

public static partial class Extensions
{
    const float KmphPerMps = 3.6f, MilesPerKilometre = 0.6213712f;

    /// <summary>To the nearest half step of the second digit: 1234 gives 1250, 157 gives 155.</summary>
    public static int RoundToFirstTwoDigitsHalfway(this int n)
    {
        // For 1234 the exponent is 2 and the power 100; 24.68 half steps round to 25, which gives
        // 1250. Numbers below 1 skip the logarithm, and with a power of 1 all numbers below 100
        // come back unchanged.
        var exponent = n >= 1 ? Mathc.FloorToInt(Mathc.Log10(n)) - 1 : -1;
        var power = Mathc.Pow(10, Mathc.Max(0, exponent));
        var halfSteps = MathF.Round(2f * n / power, MidpointRounding.AwayFromZero);
        return Mathc.RoundToInt(power * halfSteps * 0.5f);
    }

    /// <summary>
    /// Exact to the tick, while the float version rounds to about seven digits, some milliseconds
    /// for a day, and cuts off the fraction of a tick.
    /// </summary>
    public static TimeSpan Multiply(this TimeSpan span, int by) => new(span.Ticks * by);
    public static TimeSpan Multiply(this TimeSpan span, float by) => new((long)(span.Ticks * by));

    /// <summary>Never negative for a positive m, unlike the operator.</summary>
    public static int Mod(this int x, int m) => (x % m + m) % m;
    public static float Mod(this float x, float m) => (x % m + m) % m;

    public static int Sgn(this int x) => Math.Sign(x);
    /// <summary>
    /// NaN gives 0 here, where Math.Sign would throw.
    /// </summary>
    public static float Sgn(this float x) => x > 0 ? 1 : x < 0 ? -1 : 0;
    /// <summary>
    /// Gives -1 for negative odd numbers, so compare it with 0 rather than with 1.
    /// </summary>
    public static int Odd(this int x) => x % 2;

    public static float MpsToKmph(this float speed) => speed * KmphPerMps;
    public static float KmphToMps(this float speed) => speed / KmphPerMps;
    public static float KmphToMiph(this float speed) => speed * MilesPerKilometre;
    public static float MpsToMiph(this float speed) => speed * KmphPerMps * MilesPerKilometre;

    /// <summary>0 before a, 1 from b on, and a smooth rise between them.</summary>
    public static float SmoothStep(float a, float b, float x)
    {
        if (x < a) return 0;
        if (x >= b) return 1;
        // With a equal to b the two tests above have already answered, so this doesn't divide by
        // 0. A quarter of the way gives 0.15625, half of it 0.5.
        var t = (x - a) / (b - a);
        return t * t * (3 - 2 * t);
    }

    public static float Value(this Random random) => random.NextSingle();
    public static int Range(this Random random, int minInclusive, int maxExclusive) => random.Next(minInclusive, maxExclusive);
    public static float Range(this Random random, float min, float max) => min + (max - min) * random.NextSingle();

    /// <summary>In random order, another one each time it is read.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> items, Random? random = null)
    {
        random ??= new Random(DateTime.Now.Millisecond);
        return items.OrderBy(_ => random.Next(int.MinValue, int.MaxValue));
    }

    public static T RandomElement<T>(this IEnumerable<T> items, Random? random = null)
    {
        // Anything without an index is copied first, so a lazy sequence is read just once.
        var all = items as IReadOnlyList<T> ?? [.. items];
        return all.Count > 0
            ? all[(random ?? new Random(DateTime.Now.Millisecond)).Next(all.Count)]
            : throw new ArgumentOutOfRangeException(nameof(items), "There is nothing to choose from");
    }

    /// <summary>False also where the test itself fails.</summary>
    public static bool TryGetFirst<T>(this IEnumerable<T> items, [MaybeNullWhen(false)] out T result, Func<T, bool> predicate)
    {
        try
        {
            // First throws where nothing matches, so the catch is the normal way to false and each
            // miss costs an exception.
            result = items.First(predicate);
            return true;
        }
        catch
        {
            result = default;
            return false;
        }
    }
}
