namespace GameCoreEngine;

public static partial class Extensions
{
    /// <summary>To the nearest half step of the second digit: 1234 gives 1250, 157 gives 155.</summary>
    public static int RoundToFirstTwoDigitsHalfway(this int n)
    {
        var exponent = n >= 1 ? Mathc.FloorToInt(Mathc.Log10(n)) - 1 : -1;
        var power = Mathc.Pow(10, Mathc.Max(0, exponent));
        var halfSteps = MathF.Round(2f * n / power, MidpointRounding.AwayFromZero);
        return Mathc.RoundToInt(power * halfSteps * 0.5f);
    }

    public static int Range(this Random random, int minInclusive, int maxExclusive) => random.Next(minInclusive, maxExclusive);

    /// <summary>A new sequence in random order.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> items, Random? random = null)
    {
        random ??= new Random(DateTime.Now.Millisecond);
        return items.Select(item => (item, key: random.Next(int.MinValue, int.MaxValue))).ToList().OrderBy(it => it.key).Select(it => it.item);
    }
}
