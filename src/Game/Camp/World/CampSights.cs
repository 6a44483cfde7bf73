/*
 * Builds the smaller places of the camp, each in one public method that draws into the given
 * MeshBuilder around the place's own origin, with the front towards -z. Signs come from
 * CampModels, flags from Roadside and bicycles from BikeModel, while Cup serves both the podium
 * and the event tent. Colour, gloss and detail are state of the builder and outlast a call:
 * helpers that use a special gloss set it back, and Cave restores the detail it changes.
 * Transforms are pushed and popped in pairs, so parts drawn after a Pop are placed in the outer
 * space again.
 */
namespace Game;

/// <summary>The camp's smaller places: shop, start of the road, winners' podium, cave, bridge, duel ring, event tent, fountain.</summary>
static class CampSights
{
    static readonly Rgb ink = 0x14233B, white = 0xFFFFFF, yellow = 0xFFC928, red = 0xE8413C, blue = 0x2F7BE8, stone = 0xE9DCC2,
        wood = 0xC98B55;
    static readonly int[] sides = [-1, 1];

    /// <summary>A market stall and the truck that brings the goods.</summary>
    public static void Shop(MeshBuilder b, int level)
    {
        (b.gloss, b.color) = (0, stone);
        b.Box(new(0, 0.08f, -0.2f), new(7.4f, 0.16f, 5.2f), 0.04f);
        // Everything up to the matching Pop belongs to the stall and is placed relative to it, on
        // top of the 0.16 slab.
        b.Push(new Vector3(-1.5f, 0.16f, 0.3f));
        b.color = wood;
        b.Box(new(0, 0.5f, -0.9f), new(3.4f, 1.0f, 0.8f), 0.05f);
        b.color = 0xFFF3DC;
        b.Box(new(0, 1.3f, 1.0f), new(3.4f, 2.6f, 0.2f));
        foreach (var side in sides) b.Box(new(1.65f * side, 1.3f, 0.2f), new(0.12f, 2.6f, 1.7f));
        for (var i = 0; i < 8; i++)
        {
            // Eight stripes of 0.475 cover x from -1.9 to 1.9, a little wider than the counter.
            // Each ends in a triangle that hangs from the same front edge.
            var (from, to) = (-1.9f + i * 0.475f, -1.425f + i * 0.475f);
            Rgb stripe = i % 2 == 0 ? 0x18B7C4 : white;
            b.Cloth(new(from, 2.9f, 1.2f), new(to, 2.9f, 1.2f), new(to, 2.35f, -1.6f), new(from, 2.35f, -1.6f), Vector3.UnitY, stripe,
                0.7f);
            b.Facet(new(from, 2.35f, -1.6f), new(to, 2.35f, -1.6f), new((from + to) / 2, 2.0f, -1.62f), -Vector3.UnitZ, stripe);
        }
        ReadOnlySpan<int> goods = [0xE8413C, 0xFFC928, 0x2FB457, 0xFF8A2B, 0x8A4FE0];
        for (var i = 0; i < goods.Length; i++)
        {
            b.color = goods[i];
            // The counter's top is at 1.0 and the goods reach down to 1.12 - 0.22 = 0.90, so they
            // sink in slightly instead of balancing on a point.
            b.Ball(new(-1.3f + i * 0.65f, 1.12f, -0.9f), new(0.27f, 0.22f, 0.27f), 7, 4);
        }
        CampModels.Sign(b, new(0, 3.3f, -0.4f), 1.2f, 7);
        b.Pop();
        // The stall's transform is gone by now, so this position is measured from the middle of
        // the shop.
        Truck(b, new(2.1f, 0.16f, 0.2f));
    }

    static void Truck(MeshBuilder b, Vector3 at)
    {
        b.Push(at);
        (b.gloss, b.color) = (0.4f, white);
        b.Box(new(0, 1.45f, 0.5f), new(1.9f, 1.9f, 2.9f), 0.12f);
        b.color = 0x18B7C4;
        b.Box(new(0, 1.05f, -1.55f), new(1.8f, 1.3f, 1.1f), 0.22f);
        (b.gloss, b.color) = (1, 0x58B4EA);
        b.Box(new(0, 1.35f, -2.08f), new(1.5f, 0.55f, 0.1f), 0.04f);
        (b.gloss, b.color) = (0.1f, 0x18223A);
        // Height and radius are both 0.36, so the wheels touch the ground. They end at x = 0.98,
        // which is 0.03 outside the load box.
        foreach (var z in new[] { -1.4f, 1.2f })
            foreach (var side in sides) b.Tube(new(0.7f * side, 0.36f, z), new(0.98f * side, 0.36f, z), 0.36f, 0.36f, 10);
        b.gloss = 0;
        b.Pop();
    }

    /// <summary>The gate to the races, over the road that leaves the camp. Higher levels carry more flags.</summary>
    public static void RoadGate(MeshBuilder b, int level)
    {
        b.gloss = 0.25f;
        foreach (var side in sides)
        {
            b.color = side > 0 ? red : blue;
            b.Box(new(2.7f * side, 1.9f, 0), new(0.7f, 3.8f, 0.7f), 0.14f);
            b.color = ink;
            b.Box(new(2.7f * side, 0.25f, 0), new(0.95f, 0.5f, 0.95f), 0.08f);
        }
        b.color = yellow;
        b.Box(new(0, 4.2f, 0), new(6.4f, 1.1f, 0.7f), 0.14f);
        const int Squares = 14;
        for (var i = 0; i < Squares; i++)
            for (var row = 0; row < 2; row++)
            {
                // Centres the chequered band: 14 squares of 0.44 run from -3.08 to 3.08 on a beam
                // 6.4 wide. The float division keeps this right for an odd number of squares too.
                var x = (i - Squares / 2f) * 0.44f;
                // The beam's front is at z = -0.35, so the squares lie 0.02 before it.
                Vector3 corner = new(x, 3.82f + row * 0.38f, -0.37f);
                b.Facet(corner, corner + new Vector3(0.44f, 0, 0), corner + new Vector3(0.44f, 0.38f, 0), corner + new Vector3(0, 0.38f, 0),
                    -Vector3.UnitZ, (i + row) % 2 == 0 ? ink : white);
            }
        // Level 1 has two flags and each level one more, up to six at level 5, where the row
        // reaches x = 2.85, still on the beam. People.Cloth must hold at least six colours.
        for (var i = 0; i < Math.Min(level + 1, 6); i++) Roadside.Flag(b, new(-2.9f + i * 1.15f, 4.7f, 0), 1.5f, People.Cloth[i], 0.9f);
        b.gloss = 0;
    }

    /// <summary>Three steps and the cup.</summary>
    public static void Podium(MeshBuilder b, int level)
    {
        (b.gloss, b.color) = (0, stone);
        b.Tube(default, new(0, 0.16f, 0), 3.3f, 3.2f, 14, false);
        // The winner's step is in the middle, with the second and third beside it; 1.5 between the
        // middles against a width of 1.48 leaves a thin seam.
        ReadOnlySpan<(float x, float high, int color)> steps = [(0, 1.3f, 0xFFC928), (-1.5f, 0.95f, 0xC9D3E2), (1.5f, 0.7f, 0xE59A5C)];
        foreach (var (x, high, color) in steps)
        {
            b.color = color;
            b.Box(new(x, 0.16f + high / 2, 0), new(1.48f, high, 1.6f), 0.06f);
            b.color = white;
            b.Box(new(x, 0.16f + high / 2, -0.82f), new(0.8f, high * 0.5f, 0.05f));
        }
        // The cup's foot is at the top of the middle step, 0.16 + 1.3 = 1.46, and has to move if
        // that height changes.
        Cup(b, new(0, 1.46f, 0), 1.3f);
        CampModels.Sign(b, new(0, 3.6f, 1.6f), 1.5f, 3);
        b.color = 0xF7F9FC;
        foreach (var side in sides)
        {
            b.Tube(new(0.7f * side, 0, 1.7f), new(0.7f * side, 3, 1.7f), 0.07f, 0.07f, 4, false, false);
            Roadside.Flag(b, new(2.6f * side, 0.1f, 1.2f), 3.2f, side > 0 ? red : blue);
        }
    }

    /// <summary>
    /// Here at is the middle of the foot, and size scales the whole cup, which is 1.3 high at size
    /// 1.
    /// </summary>
    public static void Cup(MeshBuilder b, Vector3 at, float size)
    {
        b.Push(at, -0.5f, size);
        (b.gloss, b.color) = (1, 0xFFCB2E);
        // Pairs of radius and height, turned around the upright axis. They climb the outside to
        // the rim at 1.3 and then go down the inside to 0.75, which makes the bowl hollow.
        b.Lathe(default, [new(0.42f, 0), new(0.42f, 0.14f), new(0.16f, 0.22f), new(0.11f, 0.5f), new(0.20f, 0.62f), new(0.46f, 0.85f),
            new(0.55f, 1.3f), new(0.50f, 1.3f), new(0.38f, 0.9f), new(0.01f, 0.75f)], 14);
        foreach (var side in sides)
        {
            // The ring is turned to face front and back and centred on the rim's radius, so its
            // outer half stands out as a handle.
            b.Push(Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.55f * side, 1.05f, 0));
            b.Torus(default, 0.20f, 0.05f, 10, 5);
            b.Pop();
        }
        b.gloss = 0;
        b.Pop();
    }

    /// <summary>A mountain with golden light in its mouth. Somebody lives there.</summary>
    public static void Cave(MeshBuilder b, int level)
    {
        // A fixed seed makes the mountain the same on every build. Rocks and grass share the one
        // sequence, so adding or reordering a rock can reshape those after it.
        var random = new Random(21);
        var detail = b.detail;
        (b.gloss, b.color) = (0, 0x7E8CA8);
        ReadOnlySpan<(float x, float y, float z, float size)> rocks = [(-3.0f, 1.2f, 0.2f, 2.3f), (3.1f, 1.1f, 0.3f, 2.2f),
            (0, 3.9f, 1.4f, 2.7f), (-1.9f, 3.0f, 0.9f, 2.1f), (2.0f, 2.9f, 0.9f, 2.1f),
            (0, 2.2f, 3.6f, 3.4f), (-4.2f, 0.8f, 2.2f, 2.4f), (4.3f, 0.8f, 2.4f, 2.4f), (0.6f, 5.5f, 2.9f, 2.2f)];
        b.detail = 1;
        // The number of segments comes from the caller's detail, saved above, while the builder
        // itself works at 1: below 0.8 a rock gets 7 by 4, otherwise 8 by 6.
        foreach (var (x, y, z, size) in rocks) b.Ball(new(x, y, z), new(size, size, size * 0.85f), detail < 0.8f ? 7 : 8,
            detail < 0.8f ? 4 : 6, 0xC9D3E2, true, random, 0.20f);
        b.color = 0x4FA84A;
        foreach (var (x, y, z, size) in new[] { (0.5f, 7.1f, 2.9f, 1.4f), (-3.9f, 2.7f, 1.9f, 1.2f), (4.2f, 2.8f, 2.2f, 1.2f) })
            b.Ball(new(x, y, z), new(size, 0.45f, size * 0.8f), 7, 3, 0xA6D957, true, random, 0.2f);
        // Three layers, each smaller than the last and reaching further forward: the fronts are at
        // -1.15, -1.20 and -1.24. So each inner shape shows before the outer one, and the light
        // grows paler towards the middle.
        Mouth(b, 1, 1, -0.4f, -1.15f, 0x3B2A4E, 0);
        Mouth(b, 0.86f, 0.92f, -1.0f, -1.2f, 0xFFB326, -1);
        Mouth(b, 0.62f, 0.74f, -1.1f, -1.24f, 0xFFE58A, -1);
        for (var i = 0; i <= 10; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 10);
            b.color = i % 2 == 0 ? 0xDDE4EF : 0xB7C2D6;
            // Eleven stones, 18 degrees apart, follow the arch of the mouth. Each is turned by its
            // own angle first and moved second, so that it points away from the centre.
            b.Push(Matrix4x4.CreateRotationZ(MathF.PI * i / 10) * Matrix4x4.CreateTranslation(1.72f * cos, 1.5f + 1.62f * sin, -1.2f));
            b.Box(default, new(0.50f, 0.52f, 0.6f), 0.08f);
            b.Pop();
        }
        foreach (var side in sides)
        {
            for (var i = 0; i < 3; i++)
            {
                // The colours start the other way round from those of the arch. The top stone here
                // is the darker one and the arch begins with the lighter, so the pattern carries
                // on across the joint.
                b.color = i % 2 == 0 ? 0xB7C2D6 : 0xDDE4EF;
                b.Box(new(1.75f * side, 0.27f + i * 0.5f, -1.2f), new(0.55f, 0.48f, 0.6f), 0.08f);
            }
            Torch(b, new(2.5f * side, 0, -2.0f));
        }
        // Gives the caller its detail back; a return before this point would leave the builder at
        // 1 for what is drawn next.
        b.detail = detail;
    }

    /// <summary>
    /// Draws an arched slab between two depths; wide and high shrink the outline towards the middle
    /// of the ground line, so the foot stays at y = 0.
    /// </summary>
    static void Mouth(MeshBuilder b, float wide, float high, float from, float to, Rgb color, float gloss)
    {
        Span<Vector2> outline = stackalloc Vector2[13];
        for (var i = 0; i <= 10; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 10);
            // Eleven points lead from (1.55, 1.5) over the top at (0, 2.95) to (-1.55, 1.5), all
            // before scaling. The last two places of the outline are kept for the corners on the
            // ground.
            outline[i] = new(1.55f * cos * wide, (1.5f + 1.45f * sin) * high);
        }
        (outline[11], outline[12]) = (new(-1.55f * wide, 0), new(1.55f * wide, 0));
        (b.gloss, b.color) = (gloss, color);
        b.Prism(outline, from, to);
        b.gloss = 0;
    }

    static void Torch(MeshBuilder b, Vector3 at)
    {
        b.color = 0x8A5B3C;
        b.Tube(at, at + new Vector3(0, 1.4f, 0), 0.07f, 0.09f, 4, false);
        (b.gloss, b.color) = (-1, 0xFF8A2B);
        // The flame reaches down to 1.62 - 0.30 = 1.32 and so covers the end of the stick at 1.4.
        b.Ball(at + new Vector3(0, 1.62f, 0), new(0.17f, 0.30f, 0.17f), 5, 4, 0xFFE27A, true);
        b.gloss = 0;
    }

    /// <summary>Both parapets of the bridge; their stones take its colour.</summary>
    public static void Bridge(MeshBuilder b, Rgb color)
    {
        b.gloss = 0;
        foreach (var side in sides)
            for (var i = 0; i < 8; i++)
            {
                b.color = i % 2 == 0 ? color : color.Mix(white, 0.35f);
                // The sine lifts the stones into a gentle arch, from about 0.46 at the ends to
                // 0.64 in the middle. The half step makes stones 0 and 7 equally high, and 0.84 of
                // length per 0.86 leaves narrow joints.
                b.Box(new(1.72f * side, 0.42f + 0.22f * MathF.Sin(MathF.PI * (i + 0.5f) / 8), -3.0f + i * 0.86f), new(0.42f, 0.9f, 0.84f),
                    0.06f);
            }
    }

    /// <summary>A ring cut in two, with rollers on which two riders race each other.</summary>
    public static void Duel(MeshBuilder b, int level)
    {
        b.gloss = 0;
        const int Parts = 20;
        for (var i = 0; i < Parts; i++)
        {
            var (a, c) = (MathF.Tau * i / Parts, MathF.Tau * (i + 1) / Parts);
            // The first ten parts turn from the front over +x to the back, so red lies on the +x
            // side, where the red bike stands.
            Rgb half = i < Parts / 2 ? red : blue;
            Vector3 At(float turn, float radius, float y) => new(radius * MathF.Sin(turn), y, -radius * MathF.Cos(turn));
            b.Facet(new(0, 0.35f, 0), At(a, 3, 0.35f), At(c, 3, 0.35f), Vector3.UnitY, half);
            // The rim's outward direction is taken at the start of the part, which is close enough
            // at 18 degrees per part.
            b.Facet(At(a, 3, 0), At(c, 3, 0), At(c, 3, 0.35f), At(a, 3, 0.35f), At(a, 1, 0), i % 2 == 0 ? white : ink);
        }
        foreach (var side in sides)
        {
            // Roller and bike share this transform and turn together, mirrored in angle as well as
            // in place.
            b.Push(new Vector3(1.3f * side, 0.42f, 0), 0.25f * side);
            b.color = ink;
            b.Box(new(0, 0, -0.4f), new(0.5f, 0.12f, 0.5f));
            BikeModel.BuildSmall(b, side > 0 ? red : blue, white);
            b.Pop();
            Roadside.Flag(b, new(2.5f * side, 0.3f, 1.6f), 3.4f, side > 0 ? red : blue, 1.5f);
        }
        b.color = yellow;
        b.Push(new Vector3(0, 2.6f, 1.8f));
        b.Box(new(0, 0, 0), new(0.35f, 2.4f, 0.3f), 0.08f);
        b.Pop();
        CampModels.Sign(b, new(0, 4.0f, 1.6f), 1.3f, 5);
    }

    /// <summary>A pointed pavilion with a star.</summary>
    public static void EventTent(MeshBuilder b, int level)
    {
        (b.gloss, b.color) = (0, stone);
        b.Box(new(0, 0.08f, 0), new(5.4f, 0.16f, 5.4f), 0.05f);
        foreach (var (x, z) in new[] { (-2.1f, -2.1f), (2.1f, -2.1f), (-2.1f, 2.1f), (2.1f, 2.1f) })
        {
            b.color = white;
            b.Tube(new(x, 0, z), new(x, 2.5f, z), 0.08f, 0.08f, 5, false, false);
        }
        for (var i = 0; i < 8; i++)
        {
            // Corner of the eight-sided roof. The half step puts a flat side, not a corner,
            // towards the front, and corner 8 falls on corner 0 again and closes the ring.
            Vector3 Edge(int at)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (at + 0.5f) / 8);
                return new(2.9f * sin, 2.45f, 2.9f * cos);
            }
            Rgb stripe = i % 2 == 0 ? 0xFF8A2B : white;
            // The sum of two neighbouring corners points out through the middle of the side, and
            // up as well because both have a height. The flap below hangs straight, so there the
            // height is taken out.
            b.Facet(Edge(i), Edge(i + 1), new(0, 4.6f, 0), Edge(i) + Edge(i + 1), stripe);
            b.Facet(Edge(i), Edge(i + 1), Edge(i + 1) - new Vector3(0, 0.45f, 0), Edge(i) - new Vector3(0, 0.45f, 0),
                (Edge(i) + Edge(i + 1)) with { Y = 0 }, stripe * 0.95f);
        }
        Roadside.Flag(b, new(0, 4.4f, 0), 1.5f, red);
        // The flat front of the roof is 2.9 * cos(22.5°), about 2.68, from the middle, so the sign
        // sits right at its edge.
        CampModels.Sign(b, new(0, 3.1f, -2.7f), 1.3f, 6);
        b.color = wood;
        b.Box(new(0, 0.55f, 0), new(2.4f, 0.8f, 1.2f), 0.05f);
        // The cup stands on the chest, whose top is 0.55 + 0.4 = 0.95.
        Cup(b, new(0, 0.95f, 0), 0.8f);
    }

    /// <summary>The bicycle that the camp is proud of, in the middle of the water.</summary>
    public static void Fountain(MeshBuilder b)
    {
        b.Push(default, 0, 1.1f);
        (b.gloss, b.color) = (0, 0xF1E6CE);
        b.Tube(default, new(0, 0.16f, 0), 4.3f, 4.2f, 24, false);
        for (var i = 0; i < 24; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 24);
            b.color = i % 2 == 0 ? 0xE3D2AE : 0xFFF8E8;
            // The turn by the negative angle keeps the short side of 0.5 pointing to the middle
            // and the long side of 0.8 along the ring.
            b.Push(new Vector3(3.7f * cos, 0.17f, 3.7f * sin), -MathF.Tau * i / 24);
            b.Box(default, new(0.5f, 0.04f, 0.8f));
            b.Pop();
        }
        b.color = white;
        // The profile goes up the outer wall, over the rim at 0.72 and down the inside to 0.3, so
        // the basin is open for the water.
        b.Lathe(default, [new(2.6f, 0.1f), new(2.6f, 0.62f), new(2.5f, 0.72f), new(2.25f, 0.72f), new(2.2f, 0.6f), new(2.2f, 0.3f)], 20);
        (b.gloss, b.color) = (1, 0x49BDF0);
        // A radius of 2.22 against an inner wall of 2.2 lets the water run into the stone and
        // leaves no gap.
        b.Tube(new(0, 0.2f, 0), new(0, 0.5f, 0), 2.22f, 2.22f, 20, false);
        (b.gloss, b.color) = (0, 0xBDEBFF);
        for (var i = 0; i < 3; i++)
        {
            // Lays the ripples flat, 0.01 above the water at 0.5, so that part of each ring stays
            // visible.
            b.Push(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.51f, 0));
            b.Torus(default, 1.1f + i * 0.4f, 0.025f, 20, 3);
            b.Pop();
        }
        b.color = white;
        b.Tube(new(0, 0.2f, 0), new(0, 1.25f, 0), 0.85f, 0.65f, 12, false);
        b.color = ink;
        b.Tube(new(0, 1.25f, 0), new(0, 1.42f, 0), 0.82f, 0.82f, 12, false);
        // The bike stands on the cap of the plinth, which ends at 1.42.
        b.Push(new Vector3(0, 1.42f, -0.15f), -1.15f, 1.75f);
        BikeModel.Build(b, new(0xFFC21A, 0xFFE27A, white, 0xFFC21A), bones: false);
        b.Pop();
        b.color = 0xD4F3FF;
        for (var i = 0; i < 8; i++) Jet(b, MathF.Tau * i / 8 + 0.2f);
        b.Pop();
    }

    /// <summary>
    /// Draws one arc of water in the colour the caller has set, from near the rim inwards; turn is
    /// its direction in radians.
    /// </summary>
    static void Jet(MeshBuilder b, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Span<Vector3> way = stackalloc Vector3[7];
        for (var i = 0; i < way.Length; i++)
        {
            // The divisor is one less than the number of points, so part runs from exactly 0 to
            // exactly 1.
            var part = i / 6f;
            var radius = 1.95f - part;
            // A parabola: the jet leaves the water at 0.5, peaks at 1.6 halfway and comes down
            // again at 0.5, at radius 0.95, still outside the plinth.
            way[i] = new(radius * cos, 0.5f + 4.4f * part * (1 - part), radius * sin);
        }
        b.Pipe(way, 0.05f, 0.035f, 5);
    }
}
