namespace Backend;

/// <summary>Chance that can be asked again: the same question always has the same answer, on every machine.</summary>
static class Dice
{
    /// <summary>From 0 to below 1, for somebody or something and a question about it.</summary>
    public static double Roll(int who, int what, int when = 0)
    {
        var mixed = Mix(Mix(Mix((uint)who + 0x9E3779B97F4A7C15) ^ (uint)what) ^ (uint)when);
        return (mixed >> 11) * (1.0 / (1UL << 53));
    }

    public static int Next(int below, int who, int what, int when = 0) => (int)(Roll(who, what, when) * below);

    public static T Pick<T>(IReadOnlyList<T> list, int who, int what, int when = 0) => list[Next(list.Count, who, what, when)];

    static ulong Mix(ulong value)
    {
        value = (value ^ (value >> 30)) * 0xBF58476D1CE4E5B9;
        value = (value ^ (value >> 27)) * 0x94D049BB133111EB;
        return value ^ (value >> 31);
    }
}
