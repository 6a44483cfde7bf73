/*
 * Builds trees, bushes and tufts of grass on a MeshBuilder. Build sets place, turn, size and a
 * tint at random and hands over to one method per kind; all but Bush put up a Trunk and then add
 * crowns, cones or leaves. Movement is set after the trunk, so the trunk doesn't get the value
 * meant for the crown. Build and Tuft end with movement and gloss at 0 and with their Push undone,
 * so the next shape doesn't inherit them.
 */
namespace Game;

/// <summary>
/// A kind without its own case in Plants.Build comes out as a bush.
/// </summary>
public enum Plant { Round, Poplar, Fir, Bush, Palm, Birch }

/// <summary>Colours of the leaves of a landscape, below and above.</summary>
public sealed record Foliage(Rgb round, Rgb roundTop, Rgb poplar, Rgb poplarTop, Rgb fir, Rgb firTop)
{
    public static readonly Foliage Summer = new(0x3FA14F, 0xA6DC58, 0x2F8A50, 0x86CC5C, 0x1E6A4A, 0x5FAE5A);
    public static readonly Foliage Autumn = new(0xC4502E, 0xFFC04A, 0xB8862E, 0xFFE06A, 0x3F6B3E, 0x9DAA4C);
}

/// <summary>Trees and bushes with visible facets. Below half detail they are one simple crown each, for the distance.</summary>
static class Plants
{
    public static void Build(MeshBuilder b, Vector3 at, Plant kind, Foliage leaves, Random random, float size = 1)
    {
        // The caller's shade is put aside for the plant and returned at the end; movement and
        // gloss are not kept but go to 0.
        var shade = b.shade;
        (b.shade, b.gloss, b.phase) = (null, 0, random.NextSingle());
        b.Push(at, random.NextSingle() * 6, size * (0.85f + 0.3f * random.NextSingle()));
        var warmth = random.NextSingle() * 0.12f;
        // Up to 12 % towards a warm yellow or a dark green. One tone and one strength serve for
        // both colours of a plant, so low and top stay matched.
        Rgb tone = random.Next(2) == 0 ? 0xFFE27A : 0x0E4A3C;
        Rgb Vary(Rgb color) => color.Mix(tone, warmth);
        switch (kind)
        {
            case Plant.Round: Round(b, Vary(leaves.round), Vary(leaves.roundTop), random); break;
            case Plant.Birch: Birch(b, Vary(leaves.round), Vary(leaves.roundTop), random); break;
            case Plant.Poplar: Poplar(b, Vary(leaves.poplar), Vary(leaves.poplarTop), random); break;
            case Plant.Fir: Fir(b, Vary(leaves.fir), leaves.firTop); break;
            case Plant.Palm: Palm(b, random); break;
            default: Bush(b, Vary(leaves.round), Vary(leaves.roundTop), random); break;
        }
        (b.shade, b.movement, b.gloss) = (shade, 0, 0);
        b.Pop();
    }

    /// <summary>Three blades of grass in the colour of their ground, now and then with a flower.</summary>
    public static void Tuft(MeshBuilder b, Vector3 at, Rgb ground, Random random)
    {
        (b.gloss, b.movement, b.phase) = (0, -0.03f, random.NextSingle());
        b.Push(at, random.NextSingle() * MathF.PI);
        var height = 0.12f + 0.16f * random.NextSingle();
        for (var blade = -1; blade <= 1; blade++)
            Blade(b, new(0.05f * blade, 0, 0.03f * blade), new(0.11f * blade, height * (blade == 0 ? 1.3f : 1), 0), ground);
        // Drawn before the test for a flower, so a tuft takes the same number of values with or
        // without one.
        b.color = People.Cloth[random.Next(9)];
        // One tuft in seven on average. 1.4 puts the flower just above the middle blade, which
        // ends at 1.3 times the height.
        if (random.Next(7) == 0) b.Ball(new(0, height * 1.4f, 0), new(0.045f, 0.035f, 0.045f), 4, 2);
        b.movement = 0;
        b.Pop();
    }

    /// <summary>Lit like the ground it grows on, from both sides.</summary>
    static void Blade(MeshBuilder b, Vector3 foot, Vector3 tip, Rgb ground)
    {
        Vector3 half = new(0.028f, 0, 0);
        var (low, high) = (ground * 0.82f, ground.Mix(0xE9FF9A, 0.3f));
        foreach (var face in (ReadOnlySpan<int>)[-1, 1])
        {
            // Almost straight up, and of length 1: 0.96 * 0.96 + 0.28 * 0.28 = 1.
            Vector3 normal = new(0, 0.96f, 0.28f * face);
            b.Triangle(new(foot - half, normal, low), new(foot + half, normal, low), new(tip, normal, high));
        }
    }

    static bool IsFar(MeshBuilder b) => b.detail < 0.5f;

    /// <summary>A ball of leaves whose facets don't depend on the detail.</summary>
    static void Crown(MeshBuilder b, Vector3 at, Vector3 half, Rgb low, Rgb top, Random random, int segments, int rings,
        float roughness = 0.22f)
    {
        // The callers have already chosen segments and rings by distance, so detail is held at 1
        // meanwhile and then restored.
        var detail = b.detail;
        (b.detail, b.color) = (1, low);
        b.Ball(at, half, segments, rings, top, true, random, roughness);
        b.detail = detail;
    }

    static void Trunk(MeshBuilder b, Vector3 from, Vector3 to, float low, float high, Rgb color)
    {
        b.color = color;
        b.Tube(from, to, low, high, IsFar(b) ? 3 : 5, false, false, true);
    }

    static void Round(MeshBuilder b, Rgb low, Rgb top, Random random)
    {
        Trunk(b, default, new(0.05f, 2.1f, 0), 0.20f, 0.13f, 0x8A5B3C);
        b.movement = -0.05f;
        if (IsFar(b))
        {
            // Reaches up to 4.9 like the four crowns below, so the tree keeps its height when the
            // level changes.
            Crown(b, new(0, 3.35f, 0), new(1.75f, 1.55f, 1.7f), low, top, random, 6, 3, 0.3f);
            return;
        }
        Crown(b, new(0, 3.2f, 0), new(1.45f, 1.25f, 1.45f), low, top, random, 8, 5);
        Crown(b, new(0.85f, 2.75f, 0.35f), new(0.95f, 0.8f, 0.95f), low, top, random, 6, 4);
        Crown(b, new(-0.8f, 2.8f, -0.3f), new(0.95f, 0.85f, 0.9f), low, top, random, 6, 4);
        Crown(b, new(0.1f, 4.1f, 0.1f), new(0.95f, 0.8f, 0.95f), low, top, random, 6, 4);
    }

    static void Birch(MeshBuilder b, Rgb low, Rgb top, Random random)
    {
        Trunk(b, default, new(0.1f, 3.2f, 0), 0.13f, 0.08f, 0xF1EFE6);
        b.movement = -0.06f;
        Crown(b, new(0.1f, 3.9f, 0), new(1.05f, 1.6f, 1.0f), low, top, random, IsFar(b) ? 5 : 7, IsFar(b) ? 3 : 5, 0.28f);
        if (!IsFar(b)) Crown(b, new(0.5f, 2.9f, 0.2f), new(0.75f, 0.8f, 0.7f), low, top, random, 6, 4);
    }

    static void Poplar(MeshBuilder b, Rgb low, Rgb top, Random random)
    {
        Trunk(b, default, new(0, 0.9f, 0), 0.14f, 0.11f, 0x7A5236);
        b.movement = -0.07f;
        // The crown begins at about 0.5, below the trunk's end at 0.9, and hides it.
        Crown(b, new(0, 3.4f, 0), new(0.72f, 2.9f, 0.72f), low, top, random, IsFar(b) ? 5 : 7, IsFar(b) ? 3 : 6, 0.16f);
    }

    static void Fir(MeshBuilder b, Rgb low, Rgb top)
    {
        Trunk(b, default, new(0, 0.8f, 0), 0.15f, 0.12f, 0x6E4A32);
        b.movement = -0.04f;
        // Four cones start 0.85 apart and are 1.5 high, so each reaches into the next; the two for
        // the distance start 1.7 apart and are 2.85 high.
        var steps = IsFar(b) ? 2 : 4;
        for (var i = 0; i < steps; i++)
        {
            b.color = low.Mix(top, i * 0.8f / steps);
            var y = 0.7f + i * 3.4f / steps;
            b.Tube(new(0, y, 0), new(0, y + 5.4f / steps + 0.15f, 0), 1.25f - i * 1.04f / steps, 0.03f, IsFar(b) ? 12 : 8, !IsFar(b), false,
                true);
        }
    }

    static void Palm(MeshBuilder b, Random random)
    {
        Vector3 top = new(0.7f, 5.0f, 0.2f);
        Trunk(b, default, new(0.25f, 2.6f, 0), 0.19f, 0.15f, 0xA87B4F);
        Trunk(b, new(0.25f, 2.55f, 0), top, 0.15f, 0.11f, 0xB98D5E);
        // Seen from below, against the light: it shines through them.
        (b.movement, b.gloss) = (-0.10f, -0.55f);
        var leaves = IsFar(b) ? 6 : 9;
        for (var i = 0; i < leaves; i++)
        {
            // The leaves are spread over a full turn. The shift of up to 0.4 stays below the step
            // of 0.70 between nine leaves, so they keep their order.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / leaves + random.NextSingle() * 0.4f);
            Vector3 along = new(cos, 0, sin), aside = new Vector3(-sin, 0, cos) * 0.34f;
            var (middle, tip) = (top + along * 1.15f + Vector3.UnitY * 0.38f, top + along * 2.3f - Vector3.UnitY * 0.55f);
            Rgb color = i % 2 == 0 ? 0x4DB35C : 0x74CB5E;
            b.Cloth(top, middle - aside, tip, middle + aside, Vector3.UnitY, color, back: 0.88f);
        }
    }

    static void Bush(MeshBuilder b, Rgb low, Rgb top, Random random)
    {
        b.movement = -0.02f;
        // The half height exceeds the height of the centre, 0.55 against 0.38, so the bush is sunk
        // into the ground.
        Crown(b, new(0, 0.38f, 0), new(0.75f, 0.55f, 0.65f), low, top, random, IsFar(b) ? 5 : 7, IsFar(b) ? 3 : 4, 0.25f);
        if (!IsFar(b)) Crown(b, new(0.55f, 0.28f, 0.2f), new(0.5f, 0.4f, 0.5f), low, top, random, 6, 3, 0.25f);
    }
}
