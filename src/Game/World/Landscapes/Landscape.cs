namespace Game;

/// <summary>
/// A country to race through: its ground, what grows and stands there, its light. It repeats every 480 m, so everything
/// that depends on z must, too: use <see cref="Turn"/>.
/// </summary>
public abstract class Landscape
{
    public const float Period = 480;
    /// <summary>The flat strip along the road, each way from its middle.</summary>
    public const float FlatHalf = 9.5f;

    static readonly Dictionary<string, Func<Landscape>> known = new()
    {
        ["valley"] = () => new ValleyLandscape(), ["coast"] = () => new CoastLandscape(), ["mountains"] = () => new MountainLandscape(),
        ["autumn"] = () => new AutumnLandscape(), ["city"] = () => new CityLandscape(),
    };

    public static IReadOnlyCollection<string> names => known.Keys;

    /// <summary>By its name; any other text always gets the same one of them.</summary>
    public static Landscape Get(string name)
    {
        if (known.TryGetValue(name, out var make)) return make();
        var sum = 0;
        foreach (var letter in name) sum = (sum * 31 + letter) & 0xFFFFFF;
        return known.Values.ElementAt(sum % known.Count)();
    }

    public virtual Atmosphere air => new();
    public virtual SkyLook sky => SkyLook.Summer;
    public virtual Foliage leaves => Foliage.Summer;
    /// <summary>The verge between asphalt and meadow.</summary>
    public virtual Rgb verge => 0xD9CFB4;
    /// <summary>Towns have no trees in their first row.</summary>
    public virtual IReadOnlyList<Plant> firstRow => [Plant.Round, Plant.Round, Plant.Poplar];

    public abstract float Height(float x, float z);
    /// <summary>Colour of the ground; the shade wanders between 0 and 1.</summary>
    public abstract Rgb Ground(float x, float z, float shade);
    /// <summary>Puts things into the scenery, from z 0 to the period.</summary>
    public abstract void Furnish(Scenery scenery, Random random);

    /// <summary>z as an angle that comes back after the period, this many times.</summary>
    protected static float Turn(float z, int times) => z * (MathF.Tau / Period * times);

    /// <summary>0 to 1, in soft waves.</summary>
    internal static float Waves(float x, float z) =>
        0.5f + 0.25f * MathF.Sin(x * 0.14f + 1.3f * MathF.Sin(Turn(z, 4)))
        + 0.25f * MathF.Sin(Turn(z, 6) + 1.7f * MathF.Sin(x * 0.08f + 2));

    /// <summary>Hills that rise from the flat strip.</summary>
    protected static float Hills(float x, float z, float foot, float more, float reach = 55)
    {
        var away = MathF.Abs(x) - FlatHalf;
        if (away <= 0) return -0.06f;
        var part = MathF.Min(1, away / reach);
        return -0.06f + part * part * (3 - 2 * part) * (foot + more * Waves(x, z))
            + 0.3f * MathF.Min(1, away / 6) * MathF.Sin(Turn(z, 16) + x);
    }

    protected static Rgb Meadow(float shade) => ((Rgb)0x5DB548).Mix(0xA6D957, shade);

    /// <summary>Trees scattered over the hills, thinner far away.</summary>
    protected void Scatter(Scenery scenery, Random random, int count, float from, ReadOnlySpan<Plant> kinds,
        Func<float, float, bool>? isFree = null, float size = 1)
    {
        for (var i = 0; i < count; i++)
        {
            var (z, part) = (random.NextSingle() * Period, random.NextSingle());
            var x = (random.Next(2) * 2 - 1) * (from + 50 * part * part);
            var (kind, scale) = (kinds[random.Next(kinds.Length)], size * (0.9f + 0.5f * random.NextSingle()));
            if (isFree != null && !isFree(x, z)) continue;
            scenery.Add(x, z, (b, at, r) => Plants.Build(b, at - new Vector3(0, 0.15f, 0), kind, leaves, r, scale));
        }
    }

    /// <summary>Houses around a place, more of them near its middle.</summary>
    protected static void Village(Scenery scenery, Random random, float x, float z, int houses, float radius, Rgb? roof = null)
    {
        for (var i = 0; i < houses; i++)
        {
            var (turn, away) = (random.NextSingle() * MathF.Tau, radius * MathF.Sqrt(random.NextSingle()));
            Vector3 size = new(4 + 2 * random.NextSingle(), 3.4f + 2 * random.NextSingle(), 6 + 2 * random.NextSingle());
            var yaw = random.NextSingle() * 1.5f;
            scenery.Add(x + away * MathF.Sin(turn), z + away * MathF.Cos(turn),
                (b, at, r) => Buildings.House(b, at - new Vector3(0, 0.4f, 0), yaw, size, r, roof));
        }
    }
}
