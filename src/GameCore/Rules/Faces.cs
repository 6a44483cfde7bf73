namespace GameCoreEngine;

/// <summary>Everybody has one of the portraits, by its number, and keeps it.</summary>
public static class Faces
{
    public const int Count = 49;

    /// <summary>The face of another player, which follows from who he is.</summary>
    public static int Of(string userId) =>
        (userId.Aggregate(17, static (sum, letter) => unchecked(31 * sum + letter)) & int.MaxValue) % Count;

    /// <summary>Takes as many people as are wanted, in their order. Two with the same face only come where there are no others.</summary>
    public static List<T> TakeDifferent<T>(IReadOnlyCollection<T> from, int count, Func<T, string> userId)
    {
        var different = from.DistinctBy(one => Of(userId(one))).Take(count).ToHashSet();
        return [.. different, .. from.Where(one => !different.Contains(one)).Take(count - different.Count)];
    }
}
