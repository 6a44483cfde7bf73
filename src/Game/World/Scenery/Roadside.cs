/*
 * Builds things along and across the road, with x measured from its middle and z along it. Methods
 * that take a side multiply x by it, so -1 and 1 give mirrored places, while signs swap their ends
 * to stay readable. Colour, gloss and movement stay in the builder until changed, so methods reset
 * what would spill over into the next shape. Arch puts BigWheel and Flag on top of itself,
 * FlagLine hangs up a Bunting, and Stand fills its rows through People.
 */
namespace Game;

/// <summary>What an event puts along the road: barriers, flags, bunting, the arch, stands, paint, balloons.</summary>
static class Roadside
{
    static readonly Rgb ink = 0x14233B, yellow = 0xFFC928, pole = 0xF7F9FC;
    static readonly int[] sides = [-1, 1];

    /// <summary>2 m of fence with a painted board that looks at the road. Side -1 stands left, 1 right.</summary>
    public static void Barrier(MeshBuilder b, int side, float x, float z, int board)
    {
        const float Length = 1.94f;
        var at = x * side;
        if (b.detail >= 0.8f)
        {
            (b.gloss, b.color) = (0.1f, 0xDDE4EE);
            b.Box(new(at + 0.03f * side, 0.57f, z), new(0.045f, 0.92f, Length));
            b.color = 0x8C97AC;
            foreach (var foot in sides) b.Box(new(at + 0.05f * side, 0.05f, z + foot * 0.7f), new(0.55f, 0.05f, 0.06f));
            b.color = pole;
            b.Tube(new(at, 1.07f, z - Length / 2), new(at, 1.07f, z + Length / 2), 0.032f, 0.032f, 5, false, false);
        }
        else
        {
            (b.gloss, b.color) = (0.1f, pole);
            b.Facet(new(at, 1.01f, z - 1), new(at, 1.01f, z + 1), new(at + 0.12f * side, 1.05f, z + 1),
                new(at + 0.12f * side, 1.05f, z - 1), Vector3.UnitY);
        }
        // The box begins 0.0075 behind at, so 0.004 puts the board just in front of it. Further
        // back it would vanish inside the box.
        Board(b, side, at + 0.004f * side, z, Length / 2, 0.13f, 1.01f, WorldArt.Board(board));
    }

    static void Board(MeshBuilder b, int side, float x, float z, float half, float low, float high, UvBox cell)
    {
        b.gloss = 0.15f;
        // Who looks from the road sees the far end of the right side at the left.
        var (left, right) = (z + half * side, z - half * side);
        b.Sign(new(x, low, left), new(x, low, right), new(x, high, right), new(x, high, left), cell);
        b.gloss = 0;
    }

    /// <summary>
    /// The pole stands on at, and the cloth spreads from its top towards positive x. The phase
    /// comes from at.X, so flags at different x are out of step, but a pair at x and -x shares one.
    /// </summary>
    public static void Flag(MeshBuilder b, Vector3 at, float height, Rgb color, float width = 1.1f)
    {
        (b.gloss, b.color) = (0, pole);
        b.Tube(at, at + new Vector3(0, height, 0), 0.035f, 0.03f, b.detail < 0.5f ? 3 : 5, false, false);
        (b.movement, b.phase) = (-0.05f, MathF.Abs(at.X * 0.37f) % 1);
        var waves = b.detail < 0.5f ? 1 : 4;
        for (var i = 0; i < waves; i++)
        {
            Vector3 At(int column, float down)
            {
                // Bend goes from 0 to 4 whatever the number of strips, so the single far strip
                // ends at the same point as the four near ones.
                var bend = column * 4f / waves;
                return at + new Vector3(width * column / waves, height - 0.05f - down * 0.62f * width + 0.05f * MathF.Sin(bend * 1.6f),
                    -0.12f * MathF.Sin(bend * 1.7f));
            }
            b.Cloth(At(i, 1), At(i + 1, 1), At(i + 1, 0), At(i, 0), -Vector3.UnitZ, color, 0.9f);
        }
        b.movement = 0;
    }

    public static void Bunting(MeshBuilder b, Vector3 from, Vector3 to, int flags, float sag)
    {
        // 4 * part * (1 - part) is 0 at both ends and 1 in the middle, so sag is the depth there:
        // 0.7 in FlagLine lowers 5.5 to 4.8.
        Vector3 At(float part) => Vector3.Lerp(from, to, part) - new Vector3(0, sag * 4 * part * (1 - part), 0);
        var along = Vector3.Normalize(to - from);
        // From and to must differ and must not lie one above the other, or there is no direction
        // to normalize.
        var across = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitY));
        // A flag fills 0.8 of its share of the line. For 12.6 m and 22 flags half is 0.23.
        var half = Vector3.Distance(from, to) / flags * 0.40f;
        b.gloss = 0;
        for (var i = 0; i < flags; i++)
        {
            var (a, c) = (At(i / (float)flags), At((i + 1f) / flags));
            if (b.detail >= 0.5f) b.Cloth(a, c, c + new Vector3(0, 0.025f, 0), a + new Vector3(0, 0.025f, 0), across, pole, 1);
            var middle = At((i + 0.5f) / flags);
            foreach (var face in sides)
                b.Facet(middle - along * half, middle + along * half, middle - new Vector3(0, half * 2.1f, 0), across * face,
                    People.Cloth[i % 7]);
        }
    }

    /// <summary>Two poles and flags across the road.</summary>
    public static void FlagLine(MeshBuilder b, float z)
    {
        (b.gloss, b.color) = (0, pole);
        foreach (var side in sides) b.Tube(new(6.3f * side, 0, z), new(6.3f * side, 5.6f, z), 0.07f, 0.05f, 5, false);
        Bunting(b, new(-6.3f, 5.5f, z), new(6.3f, 5.5f, z), 22, 0.7f);
    }

    /// <summary>The finish: it reads on both sides, and a big wheel stands on it.</summary>
    public static void Arch(MeshBuilder b, float z)
    {
        b.Push(new Vector3(0, 0, z));
        b.gloss = 0.25f;
        foreach (var side in sides)
        {
            b.color = yellow;
            b.Box(new(6.35f * side, 2.6f, 0), new(1.15f, 5.2f, 1.15f), 0.22f);
            b.color = ink;
            b.Box(new(6.35f * side, 0.35f, 0), new(1.4f, 0.7f, 1.4f), 0.12f);
            b.color = Rgb.White;
            for (var i = 0; i < 3; i++) b.Box(new(6.35f * side, 1.5f + i * 1.1f, 0), new(1.19f, 0.30f, 1.19f), 0.20f);
        }
        b.color = yellow;
        b.Box(new(0, 5.95f, 0), new(13.9f, 1.75f, 1.15f), 0.2f);
        b.color = ink;
        foreach (var y in new[] { 5.02f, 6.86f }) b.Box(new(0, y, 0), new(13.9f, 0.14f, 1.2f), 0.03f);
        // Face turns x and z together, which is half a turn and not a mirror image, so the text
        // reads the same from both directions. At 0.59 it lies just outside the beam, which ends
        // at 0.575.
        foreach (var face in sides)
            b.Sign(new(6.5f * face, 5.14f, 0.59f * face), new(-6.5f * face, 5.14f, 0.59f * face), new(-6.5f * face, 6.76f, 0.59f * face),
                new(6.5f * face, 6.76f, 0.59f * face), WorldArt.Arch);
        // The wheel is built upright in the yz plane; a quarter turn makes it face along the road.
        // With its outer radius of 1.14 it reaches from 8.05 down to 6.91, onto the upper edge of
        // the beam.
        b.Push(Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 8.05f, 0));
        BigWheel(b);
        b.Pop();
        foreach (var side in sides)
            for (var i = 0; i < 2; i++) Flag(b, new(side * (3.0f + i * 2.6f), 6.9f, 0), 2.2f, People.Cloth[(i * 3 + side + 2) % 7]);
        b.gloss = 0;
        b.Pop();
    }

    static void BigWheel(MeshBuilder b)
    {
        b.color = ink;
        b.Torus(default, 1.0f, 0.14f, 24, 7);
        b.color = Rgb.White;
        b.Torus(default, 0.83f, 0.05f, 24, 4);
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 10);
            b.Tube(default, new(0, 0.85f * cos, 0.85f * sin), 0.03f, 0.03f, 3, false, false);
        }
        b.color = 0xE8413C;
        b.Ball(default, new(0.18f), 8, 6);
    }

    /// <summary>2 m of a roofed stand with four rows of people. Side -1 stands left, 1 right.</summary>
    public static void Stand(MeshBuilder b, int side, float z, Random random)
    {
        b.gloss = 0;
        // Nobody looks closely at those up there.
        var detail = b.detail;
        // The factors push the crowd's levels to simpler people: 1 becomes 0.55 and gives a
        // Figure, 0.6 becomes 0.33 and gives a Dot, 0.34 becomes 0.17 and gives a Speck. The
        // caller's value must come back afterwards, as the next shapes on this builder use it.
        b.detail *= b.detail > 0.5f ? 0.55f : 0.5f;
        for (var row = 0; row < 4; row++)
        {
            // Rows lie 0.95 apart, twice the 0.475 used below, so each step ends where the next
            // one rises.
            var (x, height) = (9.4f + row * 0.95f, 0.55f + row * 0.62f);
            b.color = row % 2 == 0 ? 0x2F7BE8 : 0x4B92F2;
            b.Facet(new((x - 0.475f) * side, 0, z - 1), new((x - 0.475f) * side, 0, z + 1), new((x - 0.475f) * side, height, z + 1),
                new((x - 0.475f) * side, height, z - 1), new Vector3(-side, 0, 0));
            b.Facet(new((x - 0.475f) * side, height, z - 1), new((x - 0.475f) * side, height, z + 1),
                new((x + 0.475f) * side, height, z + 1), new((x + 0.475f) * side, height, z - 1), Vector3.UnitY);
            for (var i = 0; i < 3; i++)
                if (random.Next(7) > 0)
                    People.Build(b, new(side * x, height, z + (i - 1) * 0.66f + (random.NextSingle() - 0.5f) * 0.2f),
                        side * (-MathF.PI / 2 - 0.4f), random);
        }
        b.detail = detail;
        b.color = pole;
        b.Facet(new(13.5f * side, 0, z - 1), new(13.5f * side, 0, z + 1), new(13.5f * side, 5.8f, z + 1), new(13.5f * side, 5.8f, z - 1),
            new Vector3(-side, 0, 0));
        // Floor and not a plain cast: with a cast, z of 1 and -1 would both give 0 and so two
        // yellow stripes side by side.
        Rgb stripe = (int)MathF.Floor(z / 2) % 2 == 0 ? yellow : Rgb.White;
        b.Cloth(new(13.7f * side, 5.8f, z - 1), new(13.7f * side, 5.8f, z + 1), new(9.6f * side, 5.2f, z + 1),
            new(9.6f * side, 5.2f, z - 1), Vector3.UnitY, stripe, 0.75f);
        b.Facet(new(9.6f * side, 5.2f, z - 1), new(9.6f * side, 5.2f, z + 1), new(9.6f * side, 4.75f, z + 1),
            new(9.6f * side, 4.75f, z - 1), new Vector3(-side, 0, 0), stripe);
    }

    /// <summary>Painted on the asphalt; in two halves, so that it follows the bend.</summary>
    public static void Paint(MeshBuilder b, float z, float width, float length, int cell)
    {
        const int Halves = 2;
        b.gloss = 0;
        var whole = WorldArt.Paint(cell);
        for (var i = 0; i < Halves; i++)
        {
            var (near, far) = (z + length * i / Halves, z + length * (i + 1) / Halves);
            // The near half takes the picture from 0.5 to 1, the far half from 0 to 0.5. The 1f
            // and the cast keep the divisions from being whole-number ones.
            UvBox part = new(whole.left, whole.At(0, 1 - (i + 1f) / Halves).Y, whole.right, whole.At(0, 1 - i / (float)Halves).Y);
            b.Sign(new(-width / 2, 0.012f, near), new(width / 2, 0.012f, near), new(width / 2, 0.012f, far), new(-width / 2, 0.012f, far),
                part);
        }
    }

    public static void Balloon(MeshBuilder b, Vector3 at, float size, Rgb one, Rgb other)
    {
        // Radius and height, from the opening upwards. The last radius is 0, which closes the top:
        // the facets there shrink to triangles.
        ReadOnlySpan<Vector2> profile = [new(0.35f, 0), new(0.9f, 0.9f), new(1.55f, 2.0f), new(1.85f, 3.1f), new(1.7f, 4.1f),
            new(1.15f, 4.85f), new(0.45f, 5.2f), new(0, 5.25f)];
        const int Stripes = 12;
        b.Push(at, 0.4f, size);
        b.gloss = 0;
        for (var i = 0; i < Stripes; i++)
            for (var j = 0; j + 1 < profile.Length; j++)
            {
                Vector3 At(Vector2 point, float turn)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * turn / Stripes);
                    return new(point.X * cos, point.Y, point.X * sin);
                }
                var (low, high) = (profile[j], profile[j + 1]);
                // Points out from the middle of the stripe, tilted down below a height of 2.6 and
                // up above it. It uses low because high has radius 0 in the last band and would
                // give no sideways direction.
                var outwards = At(low, i + 0.5f) + new Vector3(0, (low.Y - 2.6f) * 0.4f, 0);
                b.Facet(At(low, i), At(low, i + 1), At(high, i + 1), At(high, i), outwards, i % 2 == 0 ? one : other);
            }
        b.color = 0xB5743F;
        // The basket hangs below the origin, down to -1.35 times size, so at is the mouth of the
        // balloon and not its lowest point.
        b.Box(new(0, -1.1f, 0), new(0.62f, 0.5f, 0.62f), 0.06f);
        b.color = 0x6E4A32;
        foreach (var x in sides)
            foreach (var z in sides) b.Tube(new(0.28f * x, -0.9f, 0.28f * z), new(0.25f * x, 0.05f, 0.25f * z), 0.015f, 0.015f, 3, false,
                false);
        b.Pop();
    }

    public static void Lamp(MeshBuilder b, Vector3 at, float height = 2.3f)
    {
        (b.gloss, b.color) = (0, 0x2C3E63);
        b.Tube(at, at + Vector3.UnitY * height, 0.06f, 0.045f, 5, false, false);
        (b.gloss, b.color) = (-0.8f, 0xFFF0B0);
        // The centre is 0.15 above the post and the radius 0.19, so the ball takes in the end of
        // the post.
        b.Ball(at + Vector3.UnitY * (height + 0.15f), new(0.19f), 7, 5);
        b.gloss = 0;
    }
}
