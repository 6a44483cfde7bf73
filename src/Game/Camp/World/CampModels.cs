/*
 * Builds the meshes of the camp's main buildings from boxes, tubes and facets, with a level that
 * adds parts and, for some buildings, also sets the overall scale. Each public method draws into
 * the MeshBuilder it is given, usually between a Push and a Pop of a transform, and leaves details
 * to the private helpers; every Push needs its Pop. Colour and gloss live on the builder and stay
 * as last set, so the order of assignments and draw calls matters. Helpers such as Windows and
 * Wheels overwrite both, so a colour chosen before such a call does not survive it.
 */
namespace Game;

/// <summary>
/// The buildings of the camp. They stand on the ground at their own origin and look towards -z, where the camera is.
/// With each level something is added.
/// </summary>
static class CampModels
{
    static readonly Rgb ink = 0x14233B, white = 0xFFFFFF, yellow = 0xFFC928, red = 0xE8413C, blue = 0x2F7BE8, stone = 0xE9DCC2,
        pole = 0xF7F9FC, wood = 0xC98B55;
    /// <summary>
    /// Factors that mirror a part: mostly across x = 0, but also along z or y where the loop
    /// variable is called end or edge.
    /// </summary>
    static readonly int[] sides = [-1, 1];

    /// <summary>
    /// Here at is the centre of the board, size the edge of the picture, and cell selects the
    /// picture through WorldArt.Sign. The ink board is 12 percent larger than the picture and so
    /// frames it.
    /// </summary>
    public static void Sign(MeshBuilder b, Vector3 at, float size, int cell)
    {
        var half = size / 2;
        b.Push(at);
        (b.gloss, b.color) = (0, ink);
        b.Box(new(0, 0, 0.04f), new(size * 1.12f, size * 1.12f, 0.12f), 0.05f);
        b.gloss = 0.2f;
        // The front of the board lies at z = 0.04 - 0.12 / 2 = -0.02. The picture at -0.06 is
        // clear of it, so the two surfaces do not flicker through each other.
        b.Sign(new(-half, -half, -0.06f), new(half, -half, -0.06f), new(half, half, -0.06f), new(-half, half, -0.06f), WorldArt.Sign(cell));
        b.gloss = 0;
        b.Pop();
    }

    /// <summary>Where the team lives: a tent and a van at first, in the end a double-decker with flags.</summary>
    public static void Camp(MeshBuilder b, int level)
    {
        // Level 1 is a layout of its own and returns before the Push below, so it has nothing to
        // pop and is not scaled by 1.12.
        if (level == 1)
        {
            Tent(b, new(-1.6f, 0, 0.6f), 0xFF8A2B);
            Van(b);
            return;
        }
        b.Push(default, 0, 1.12f);
        // From level 2 on the parts add up: bus, awning and table first, bikes on the roof from 3,
        // bunting and a flag from 4, the upper deck and two more flags from 5.
        BusBody(b, level >= 5);
        // The bikes stand on the roof plate that BusBody draws. Its top is 3.98 + 0.07 = 4.05 with
        // an upper deck and 2.66 + 0.07 = 2.73 without, so these heights must follow any change
        // there.
        if (level >= 3) RoofBikes(b, level >= 5 ? 4.05f : 2.72f);
        Awning(b, red);
        Table(b, new(2.5f, 0, -0.5f));
        if (level >= 4)
        {
            Roadside.Bunting(b, new(1.1f, 3.1f, -2.9f), new(3.3f, 2.6f, -2.4f), 8, 0.2f);
            Roadside.Flag(b, new(3.25f, 0, 2.35f), 3.4f, blue);
        }
        if (level >= 5) foreach (var side in sides) Roadside.Flag(b, new(side, 4.1f, 3.2f), 1.8f, side > 0 ? yellow : red, 1.2f);
        b.Pop();
    }

    /// <summary>
    /// Draws each half of the tent from the same corners mirrored by side, in slightly different
    /// shades so that the folds show without any texture.
    /// </summary>
    static void Tent(MeshBuilder b, Vector3 at, Rgb color)
    {
        b.Push(at);
        b.gloss = 0;
        Vector3 ridgeFront = new(0, 2.3f, -1.6f), ridgeBack = new(0, 2.3f, 1.6f);
        foreach (var side in sides)
        {
            Vector3 front = new(1.6f * side, 0, -1.6f), back = new(1.6f * side, 0, 1.6f);
            // Mirroring reverses the order of the corners, so the outward direction is passed
            // along with them; it need not have length 1.
            b.Facet(front, back, ridgeBack, ridgeFront, new Vector3(side, 1, 0), side > 0 ? color : color * 0.92f);
            b.Facet(back, new(0, 0, 1.6f), ridgeBack, Vector3.UnitZ, color * 0.8f);
            // The front halves stop at x = 0.45 on either side, which leaves an opening 0.9 wide
            // at the ground that closes towards the ridge.
            b.Facet(front, new(0.45f * side, 0, -1.6f), ridgeFront, -Vector3.UnitZ, color * 0.85f);
        }
        // The dark inside fills that opening. Its foot is 0.05 behind the front cloth, while its
        // tip shares the ridge point.
        b.Facet(new(-0.45f, 0, -1.55f), new(0.45f, 0, -1.55f), ridgeFront, -Vector3.UnitZ, 0x5A3420);
        b.Pop();
    }

    static void Van(MeshBuilder b)
    {
        b.Push(new Vector3(1.7f, 0, 0), 0, 0.9f);
        (b.gloss, b.color) = (0.5f, yellow);
        b.Box(new(0, 1.35f, 0.3f), new(2.1f, 1.9f, 3.8f), 0.25f);
        b.Box(new(0, 0.95f, -1.9f), new(2.0f, 1.1f, 1.2f), 0.25f);
        (b.gloss, b.color) = (1, 0x58B4EA);
        b.Box(new(0, 1.75f, -1.62f), new(1.7f, 0.7f, 0.1f), 0.04f);
        // One glass box runs through the whole van. At 2.16 wide against a body of 2.1 it stands
        // out 0.03 on each flank, which gives both side windows at once.
        b.Box(new(0, 1.7f, 0.2f), new(2.16f, 0.6f, 2.6f), 0.05f);
        Wheels(b, 0.95f, 0.38f, -1.6f, 1.4f);
        b.Pop();
    }

    /// <summary>
    /// Draws the bus with its wheels on y = 0 and its front at -z; the upper deck is shorter and
    /// set back by 0.3, so the roof plate moves with it.
    /// </summary>
    static void BusBody(MeshBuilder b, bool isDouble)
    {
        (b.gloss, b.color) = (0.5f, yellow);
        b.Box(new(0, 1.55f, 0), new(2.3f, 2.1f, 7.2f), 0.24f);
        b.color = ink;
        b.Box(new(0, 0.62f, 0), new(2.34f, 0.55f, 7.1f), 0.12f);
        Windows(b, 1.98f);
        if (isDouble)
        {
            b.color = yellow;
            b.Box(new(0, 3.25f, 0.3f), new(2.3f, 1.4f, 6.5f), 0.24f);
            Windows(b, 3.3f);
        }
        b.color = white;
        // The plate sinks slightly into the body below: that ends at 1.55 + 1.05 = 2.6, or 3.95
        // with two decks, and the plate begins at 2.59 or 3.91.
        b.Box(new(0, isDouble ? 3.98f : 2.66f, isDouble ? 0.3f : 0), new(2.1f, 0.14f, isDouble ? 6.2f : 6.8f), 0.05f);
        foreach (var side in sides)
        {
            var (x, left) = (1.165f * side, 2.6f * side);
            // The flank is at x = 1.15, so 1.165 keeps the strip just outside the paint.
            b.Sign(new(x, 0.88f, left), new(x, 0.88f, -left), new(x, 1.56f, -left), new(x, 1.56f, left), WorldArt.BusStrip);
            b.color = 0xFFF6D0;
            b.Ball(new(0.8f * side, 0.95f, -3.58f), new(0.17f, 0.17f, 0.08f), 7, 5);
            b.color = red;
            b.Box(new(0.9f * side, 1.0f, 3.58f), new(0.25f, 0.4f, 0.08f));
        }
        Wheels(b, 1.02f, 0.45f, -2.2f, 2.1f);
    }

    /// <summary>
    /// Puts a band of glass round one deck at height y. It leaves the builder on glossy yellow, the
    /// colour of the posts.
    /// </summary>
    static void Windows(MeshBuilder b, float y)
    {
        (b.gloss, b.color) = (1, 0x58B4EA);
        b.Box(new(0, y, 0.2f), new(2.36f, 0.72f, 5.9f), 0.06f);
        // A y above 3 means the upper deck, whose front wall is at 0.3 - 3.25 = -2.95; the lower
        // one ends at -3.6. The windscreen has to reach past the wall it belongs to.
        b.Box(new(0, y - 0.08f, y > 3 ? -2.95f : -3.55f), new(1.95f, 0.95f, 0.16f), 0.05f);
        (b.gloss, b.color) = (0.5f, yellow);
        // Posts at z = 2.0, 0.8, -0.4 and -1.6 cut the band into windows. They are 2.40 wide
        // against 2.36 for the glass, so they lie on top of it.
        for (var i = 0; i < 4; i++) b.Box(new(0, y, 2.0f - i * 1.2f), new(2.40f, 0.76f, 0.12f));
    }

    /// <summary>
    /// Takes the z of each axle and places a pair of wheels there, x from the middle. The centre is
    /// at height radius, so the tyres just touch the ground.
    /// </summary>
    static void Wheels(MeshBuilder b, float x, float radius, params ReadOnlySpan<float> axles)
    {
        foreach (var z in axles)
            foreach (var side in sides)
            {
                Vector3 at = new(x * side, radius, z);
                (b.gloss, b.color) = (0.1f, 0x18223A);
                b.Tube(at - new Vector3(0.16f, 0, 0), at + new Vector3(0.16f, 0, 0), radius, radius, 12);
                b.color = 0xE6ECF5;
                // The hub starts 0.165 from the wheel's centre, just beyond the tyre's end at
                // 0.16, and only on the outer side.
                b.Tube(at + new Vector3(0.165f * side, 0, 0), at + new Vector3(0.19f * side, 0, 0), radius * 0.53f, radius * 0.48f, 8);
            }
    }

    static void RoofBikes(MeshBuilder b, float y)
    {
        ReadOnlySpan<(int paint, int accent)> bikes = [(0xFFC928, 0x14233B), (0xE8413C, 0xFFFFFF), (0x2F7BE8, 0xFFFFFF)];
        for (var i = 0; i < bikes.Length; i++)
        {
            // Three bikes side by side at x = -0.6, 0 and 0.6, each built at its own origin and
            // moved by the transform.
            b.Push(new Vector3(-0.6f + i * 0.6f, y, 0.4f));
            BikeModel.BuildSmall(b, bikes[i].paint, bikes[i].accent);
            b.Pop();
        }
    }

    static void Awning(MeshBuilder b, Rgb color)
    {
        b.gloss = 0;
        for (var i = 0; i < 8; i++)
        {
            // Eight stripes of 0.6 cover z from -2.4 to 2.4. The cloth falls from 2.55 at the wall
            // of the bus to 2.1 at the outer edge.
            var (from, to) = (-2.4f + i * 0.6f, -1.8f + i * 0.6f);
            Rgb stripe = i % 2 == 0 ? color : white;
            Vector3 low = new(3.3f, 2.1f, from), lowNext = low with { Z = to };
            b.Cloth(new(1.15f, 2.55f, from), new(1.15f, 2.55f, to), lowNext, low, Vector3.UnitY, stripe, 0.7f);
            // The same stripe continues as a flap of 0.25 that hangs from the outer edge, built
            // from the same two corners so that no gap opens.
            b.Facet(low, lowNext, lowNext - new Vector3(0, 0.25f, 0), low - new Vector3(0, 0.25f, 0), Vector3.UnitX, stripe);
        }
        b.color = pole;
        foreach (var end in sides) b.Tube(new(3.25f, 0, 2.35f * end), new(3.25f, 2.1f, 2.35f * end), 0.04f, 0.04f, 4, false, false);
    }

    static void Table(MeshBuilder b, Vector3 at)
    {
        b.Push(at);
        b.color = wood;
        b.Box(new(0, 0.72f, 0), new(0.8f, 0.08f, 1.8f), 0.02f);
        b.Box(new(0, 0.35f, 0), new(0.1f, 0.7f, 1.3f));
        ReadOnlySpan<int> bottles = [0x2F7BE8, 0xFFC928, 0x2FB457, 0xFF5FA2];
        for (var i = 0; i < bottles.Length; i++)
        {
            // The foot is at the table top, 0.72 + 0.04 = 0.76. The lowest bit of i shifts every
            // second bottle, so x alternates between -0.15 and 0.10 and the row looks less stiff.
            Vector3 foot = new(-0.15f + 0.25f * (i & 1), 0.76f, -0.6f + i * 0.35f);
            b.color = bottles[i];
            b.Tube(foot, foot + new Vector3(0, 0.24f, 0), 0.07f, 0.06f, 5);
        }
        b.Pop();
    }

    /// <summary>A striped ring tent. Higher levels are wider, with more weights and flags.</summary>
    public static void Gym(MeshBuilder b, int level)
    {
        const int Parts = 16;
        const float Radius = 2.9f, High = 1.9f;
        // The whole tent grows with the level, from 0.91 at level 1 to 1.15 at level 5; all
        // numbers below are before this scale.
        b.Push(default, 0, 0.85f + 0.06f * level);
        (b.gloss, b.color) = (0, 0xF2DDB0);
        b.Tube(default, new(0, 0.16f, 0), 3.5f, 3.4f, 16, false);
        for (var i = 0; i < Parts; i++)
        {
            // Gives a point on the ring for panel i, with part running from 0 to 1 across the
            // panel. The half step puts the middle of panel 0 exactly at -z, so the door faces the
            // camera.
            Vector3 At(float radius, float y, float part)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i + part - 0.5f) / Parts);
                return new(radius * sin, y, -radius * cos);
            }
            Rgb stripe = i % 2 == 0 ? red : 0xFFF7EA;
            var outwards = At(1, 0, 0.5f);
            // Panels 15, 0 and 1 stay open. Together they span 33.75 degrees to either side of the
            // front; only their wall is left out, the roof goes on above them.
            var isDoor = i is 0 or 1 or Parts - 1;
            if (!isDoor) b.Cloth(At(Radius, 0.1f, 0), At(Radius, 0.1f, 1), At(Radius, High, 1), At(Radius, High, 0), outwards, stripe,
                0.55f);
            // The roof has two slopes that meet at radius 1.15 and height 3.15. Both rings must
            // use the same values or the roof tears open there.
            b.Facet(At(Radius + 0.35f, High - 0.05f, 0), At(Radius + 0.35f, High - 0.05f, 1), At(1.15f, High + 1.25f, 1),
                At(1.15f, High + 1.25f, 0), outwards + Vector3.UnitY, stripe);
            b.Facet(At(1.15f, High + 1.25f, 0), At(1.15f, High + 1.25f, 1), At(0.05f, High + 2.7f, 1), At(0.05f, High + 2.7f, 0),
                outwards + Vector3.UnitY, stripe);
            // One pennant per panel, a triangle whose tip at part 0.5 hangs below the middle of
            // the eave.
            b.Facet(At(Radius + 0.36f, High, 0), At(Radius + 0.36f, High, 1), At(Radius + 0.38f, High - 0.42f, 0.5f), outwards,
                i % 2 == 0 ? yellow : white);
        }
        Roadside.Flag(b, new(0, High + 2.5f, 0), 1.5f, yellow);
        b.color = pole;
        // The poles mark the edges of the doorway: 2.9 * sin(33.75°) is about 1.61 and 2.9 *
        // cos(33.75°) about 2.41. Another door width or Radius means moving them too.
        foreach (var side in sides) b.Tube(new(1.62f * side, 0, -2.42f), new(1.62f * side, High + 0.2f, -2.42f), 0.08f, 0.08f, 5, false,
            false);
        Sign(b, new(0, High + 0.75f, -2.95f), 1.45f, 0);
        b.Push(new Vector3(0, 0.16f, -1.3f), -1.2f);
        BikeModel.BuildSmall(b, blue, white);
        b.Pop();
        ReadOnlySpan<int> weights = [0xE8413C, 0x2F7BE8, 0x14233B, 0xFFC928, 0x2FB457];
        // One barbell for each level, in a row from z = -0.25 towards the front in steps of 0.75.
        // The level indexes weights directly, so it must not go beyond its five colours.
        for (var i = 0; i < level; i++) Barbell(b, new(3.6f + i * 0.1f, 0.22f, -1.0f - (i - 1) * 0.75f), weights[i]);
        if (level >= 4) foreach (var side in sides) Roadside.Flag(b, new(3.2f * side, 0, -2.2f), 3, side > 0 ? blue : red);
        b.Pop();
    }

    static void Barbell(MeshBuilder b, Vector3 at, Rgb color)
    {
        b.Push(at, -0.3f);
        (b.gloss, b.color) = (0.5f, 0xC4CDDC);
        b.Tube(new(-0.55f, 0, 0), new(0.55f, 0, 0), 0.04f, 0.04f, 5);
        b.color = color;
        foreach (var side in sides) b.Tube(new(0.30f * side, 0, 0), new(0.46f * side, 0, 0), 0.24f, 0.24f, 9);
        b.gloss = 0;
        b.Pop();
    }

    /// <summary>The workshop under its saw-tooth roof: one bay at first, three later.</summary>
    public static void Workshop(MeshBuilder b, int level)
    {
        const float Half = 2.7f, Deep = 2.0f, High = 2.5f;
        Rgb wall = 0x4F9BEA, roof = 0x1F4F9E;
        b.Push(default, 0, 0.92f + 0.04f * level);
        (b.gloss, b.color) = (0, stone);
        b.Box(new(0, 0.08f, -0.4f), new(6.4f, 0.16f, 5.6f), 0.04f);
        b.color = wall;
        b.Box(new(0, High / 2 + 0.1f, Deep), new(2 * Half, High, 0.2f));
        foreach (var side in sides)
        {
            b.Box(new(Half * side, High / 2 + 0.1f, 0), new(0.2f, High, 2 * Deep));
            // The front wall is two piers with a beam above; the piers reach inwards to x = 1.55
            // and leave an entrance 3.1 wide.
            b.Box(new(2.15f * side, High / 2 + 0.1f, -Deep), new(1.2f, High, 0.2f));
        }
        b.Box(new(0, 2.35f, -Deep), new(5.5f, 0.6f, 0.2f));
        b.color = white;
        b.Box(new(0, 2.04f, -Deep - 0.03f), new(3.3f, 0.12f, 0.24f));
        foreach (var side in sides) b.Box(new(1.6f * side, 1.05f, -Deep - 0.03f), new(0.12f, 2.0f, 0.24f));
        // Three bays of 1.9 run from x = -2.85 to 2.85. The first has its full rise at once, the
        // second from level 3, the third from level 4; until then a bay is a low roof of 0.35, so
        // the building is never open above.
        for (var i = 0; i < 3; i++) SawTooth(b, -Half - 0.15f + i * 1.9f, High + 0.1f, Deep + 0.2f, level > i + 1 || i == 0 ? 1.0f : 0.35f,
            roof);
        // Bike and stand share this transform. The stand reaches down to 0.5 - 0.35 = 0.15, just
        // into the floor slab, so the bike appears held up in the air.
        b.Push(new Vector3(0, 0.5f, -1.5f), -1.75f);
        b.color = red;
        b.Tube(new(0, -0.35f, -0.15f), new(0, 0.8f, -0.15f), 0.04f, 0.04f, 4);
        BikeModel.BuildSmall(b, 0xFF8A2B, white);
        b.Pop();
        Sign(b, new(0, 3.55f, -Deep - 0.38f), 1.35f, 1);
        for (var i = 0; i < level; i++)
        {
            // The left matrix applies first: the tyre is laid flat at the origin and then moved.
            // The step of 0.17 is twice the tube radius of 0.085, so the tyres of the pile, one
            // per level, touch exactly.
            b.Push(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(2.35f, 0.25f + i * 0.17f, -2.9f));
            b.color = i % 2 == 0 ? 0x18223A : 0x2B3855;
            b.Torus(default, 0.36f, 0.085f, 12, 5);
            b.Pop();
        }
        b.color = red;
        b.Box(new(-2.3f, 0.55f, -2.8f), new(0.9f, 0.8f, 0.5f), 0.05f);
        b.color = white;
        foreach (var y in new[] { 0.70f, 0.45f }) b.Box(new(-2.3f, y, -3.06f), new(0.7f, 0.05f, 0.04f));
        b.color = 0xDCE4F0;
        if (level >= 3) b.Tube(new(-1.9f, 3.0f, 1.2f), new(-1.9f, 4.3f, 1.2f), 0.16f, 0.16f, 7);
        b.Pop();
    }

    /// <summary>
    /// One bay: a slope rising from from to to, an upright pane at the high end and a white
    /// triangle at either end. The width of 1.9 must equal the step in Workshop's loop.
    /// </summary>
    static void SawTooth(MeshBuilder b, float from, float y, float deep, float rise, Rgb roof)
    {
        var to = from + 1.9f;
        b.gloss = 0;
        b.Facet(new(from, y, deep), new(from, y, -deep), new(to, y + rise, -deep), new(to, y + rise, deep), new Vector3(-1, 2, 0), roof);
        b.gloss = 0.8f;
        b.Facet(new(to, y, deep), new(to, y, -deep), new(to, y + rise, -deep), new(to, y + rise, deep), Vector3.UnitX, 0xBFE4F8);
        b.gloss = 0;
        foreach (var end in sides) b.Facet(new(from, y, deep * end), new(to, y, deep * end), new(to, y + rise, deep * end),
            new Vector3(0, 0, end), white);
    }

    /// <summary>The barn where things are merged; crates pile up in front of it.</summary>
    public static void Barn(MeshBuilder b, int level)
    {
        const float Half = 2.5f, Deep = 2.7f;
        Rgb wall = 0x8A4FE0, roof = 0x6A3CC4;
        // The outline runs from the bottom left to the right and back over the top. BarnRoof
        // relies on this direction and on the index of each edge.
        ReadOnlySpan<Vector2> gable = [new(-Half, 0.1f), new(Half, 0.1f), new(Half, 2.3f), new(1.7f, 3.7f), new(0, 4.6f), new(-1.7f, 3.7f),
            new(-Half, 2.3f)];
        b.Push(default, 0, 0.80f + 0.04f * level);
        (b.gloss, b.color) = (0, stone);
        b.Box(new(0, 0.08f, -0.5f), new(6.2f, 0.16f, 7.0f), 0.04f);
        b.color = wall;
        b.Prism(gable, -Deep, Deep);
        // Edges 2 to 5 are the four roof slopes; the ground and the two upright walls are left
        // out. The extra 0.35 makes the roof overhang both gables.
        for (var i = 2; i < 6; i++) BarnRoof(b, gable[i], gable[i + 1], i, Deep + 0.35f, roof);
        BarnDoor(b, -Deep - 0.02f);
        Sign(b, new(0, 3.18f, -Deep - 0.14f), 1.3f, 2);
        ReadOnlySpan<(float x, float z, float size, int color)> crates =
            [(-2.9f, -4.0f, 1.05f, 0x2F7BE8), (-1.95f, -4.2f, 0.75f, 0x2FB457), (-1.2f, -5.0f, 0.5f, 0xFFC928),
                (-1.8f, -5.05f, 0.5f, 0xFFC928), (2.2f, -4.4f, 0.8f, 0xE8413C)];
        // The list is in order of appearance, one crate per level, and Min keeps levels above five
        // from slicing past its end.
        foreach (var (x, z, size, color) in crates[..Math.Min(level, crates.Length)]) Crate(b, new(x, 0.16f + size / 2, z), size, color);
        b.Pop();
    }

    static void BarnRoof(MeshBuilder b, Vector2 from, Vector2 to, int part, float deep, Rgb roof)
    {
        // The edge turned by a right angle. For edge 2, from (2.5, 2.3) to (1.7, 3.7), this is
        // (1.4, 0.8) before normalizing, up and to the right; with the outline reversed it would
        // point into the barn.
        var outwards = Vector2.Normalize(new(to.Y - from.Y, from.X - to.X));
        var along = Vector2.Normalize(to - from) * 0.3f;
        // Only the lower end of each steep slope is lengthened, by 0.3, to form the eaves. The
        // other ends stay where neighbouring slopes meet.
        if (part == 2) from -= along;
        if (part == 5) to += along;
        var above = outwards * 0.17f;
        Rgb color = part is 3 or 4 ? roof : roof * 1.22f;
        b.Facet(new(from + above, deep), new(to + above, deep), new(to + above, -deep), new(from + above, -deep), new Vector3(outwards, 0),
            color);
        // Closes the 0.17 between the wall's outline and the raised roof at both gables, which
        // gives the white trim.
        foreach (var end in sides) b.Facet(new(from, deep * end), new(to, deep * end), new(to + above, deep * end),
            new(from + above, deep * end), new Vector3(0, 0, end), white);
    }

    /// <summary>
    /// Here z is just in front of the gable. A dark panel stands for the inside, with frame and
    /// open leaves set further forward.
    /// </summary>
    static void BarnDoor(MeshBuilder b, float z)
    {
        b.color = 0x3A1D70;
        b.Box(new(0, 1.15f, z), new(2.3f, 2.1f, 0.06f));
        foreach (var side in sides)
        {
            b.color = white;
            b.Box(new(1.2f * side, 1.15f, z - 0.04f), new(0.14f, 2.2f, 0.12f));
            // The leaf is turned about its own middle and then moved. With half its width at 0.55
            // the inner edge comes to x = 1.41 almost at the wall, and the outer edge swings about
            // 0.86 towards the camera.
            b.Push(Matrix4x4.CreateRotationY(0.9f * side) * Matrix4x4.CreateTranslation(1.75f * side, 1.12f, z - 0.45f));
            b.color = 0x9E6BEF;
            b.Box(default, new(1.1f, 2.0f, 0.09f));
            b.color = white;
            foreach (var edge in sides) b.Box(new(0, 0.95f * edge, -0.02f), new(1.1f, 0.1f, 0.1f));
            // The brace is tilted within the leaf's own space, so it needs a second transform and
            // both have to be popped.
            b.Push(Matrix4x4.CreateRotationZ(1.05f * side));
            b.Box(new(0, 0, -0.02f), new(1.9f, 0.1f, 0.1f));
            b.Pop();
            b.Pop();
        }
        b.color = white;
        b.Box(new(0, 2.24f, z - 0.04f), new(2.5f, 0.14f, 0.12f));
    }

    /// <summary>
    /// Here at is the middle of the crate, not its foot. The bands are whole boxes 3 percent larger
    /// than the crate, so one box shows on several faces at once.
    /// </summary>
    static void Crate(MeshBuilder b, Vector3 at, float size, Rgb color)
    {
        b.color = color;
        b.Box(at, new(size), 0.06f);
        b.color = white;
        b.Box(at, new(size * 1.03f, size * 0.16f, size * 1.03f));
        b.Box(at, new(size * 0.16f, size * 1.03f, size * 1.03f));
    }

    public static void Club(MeshBuilder b, int level)
    {
        b.Push(default, 0, 1.02f);
        (b.gloss, b.color) = (0, stone);
        b.Box(new(0, 0.1f, -0.9f), new(7.2f, 0.2f, 7.0f), 0.05f);
        // Two houses at right angles push into each other to form a cross. Each gets a fresh
        // Random with a fixed seed, so the club looks the same every time it is built.
        Buildings.House(b, new(0, 0.1f, 0.3f), MathF.PI / 2, new(4.2f, 4.4f, 6), new Random(3), 0x2E9E55, 0xFFF3DC);
        Buildings.House(b, new(0, 0.1f, -0.7f), 0, new(2.8f, 4.3f, 4.0f), new Random(3), 0x38B565, 0xFFF3DC);
        b.color = wood;
        b.Box(new(0, 2.45f, -3.1f), new(3.4f, 0.16f, 1.1f), 0.03f);
        b.color = white;
        // Seven bars from x = -1.6 to about 1.6 fill the height between the balcony floor and the
        // rail at 3.2.
        for (var i = 0; i < 7; i++) b.Box(new(-1.6f + i * 0.533f, 2.85f, -3.58f), new(0.07f, 0.7f, 0.07f));
        b.Box(new(0, 3.2f, -3.58f), new(3.4f, 0.09f, 0.12f));
        foreach (var side in sides)
        {
            b.color = white;
            b.Tube(new(1.55f * side, 0.2f, -3.5f), new(1.55f * side, 2.4f, -3.5f), 0.09f, 0.09f, 5, false, false);
            Roadside.Flag(b, new(2.6f * side, 5.2f, 0.3f), 2.2f, side > 0 ? red : blue);
            Cafe(b, new(2.45f * side, 0.2f, -3.2f), side > 0 ? 0x18B7C4 : 0xFF8A2B);
        }
        Sign(b, new(0, 4.55f, -2.78f), 1.25f, 4);
        b.Pop();
    }

    static void Cafe(MeshBuilder b, Vector3 at, Rgb color)
    {
        CoastLandscape.Parasol(b, at, color);
        b.color = 0xF1E3C6;
        b.Tube(at + new Vector3(0, 0.70f, 0), at + new Vector3(0, 0.76f, 0), 0.48f, 0.48f, 8);
        b.color = color;
        for (var i = 0; i < 3; i++)
        {
            // Steps of 2.1 radians are close to a third of a turn, so three stools stand evenly
            // around the table, 0.8 from its middle.
            var (sin, cos) = MathF.SinCos(i * 2.1f);
            var stool = at + new Vector3(0.8f * cos, 0, 0.8f * sin);
            b.Tube(stool, stool + new Vector3(0, 0.45f, 0), 0.17f, 0.19f, 5, false);
        }
    }
}
