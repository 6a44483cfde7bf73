/*
 * Builds one spectator in coordinates of their own, with the feet at zero. Build draws size,
 * colours, hat and pose first and then picks one of four shapes by b.detail: Speck, Dot, Figure,
 * or Body with Head and two Arms. As no draw comes after that choice, a person keeps colours and
 * pose from level to level, and random goes on from the same point whatever the detail. The shapes
 * share the builder's colour and movement; Build clears movement at the end.
 */
namespace Game;

/// <summary>Spectators. They look towards z; near ones have faces, hats and flags, far ones are a coat and a head.</summary>
static class People
{
    /// <summary>
    /// Other classes index this with their own fixed numbers, up to Next(9), so it must keep at
    /// least nine colours.
    /// </summary>
    public static readonly Rgb[] Cloth = [0xFFC928, 0xE8413C, 0x2F7BE8, 0xFFFFFF, 0x2FB457, 0xFF8A2B, 0x8A4FE0, 0xFF7FB2, 0x18B7C4];
    static readonly Rgb[] trousers = [0x2B4C86, 0x31405E, 0xE9DCC2, 0x5B6B8C], hairs = [0x3A2A22, 0x7A4A24, 0xE8C15A, 0x20242E, 0xB5562B];
    static readonly int[] sides = [-1, 1];

    public static void Build(MeshBuilder b, Vector3 at, float yaw, Random random, bool isCalm = false)
    {
        b.Push(at, yaw, 0.92f + 0.2f * random.NextSingle());
        (b.gloss, b.phase) = (0, random.NextSingle());
        var jump = random.Next(3) == 0 ? 0.03f : 0.10f + 0.14f * random.NextSingle();
        // The jump is drawn even for calm people, so isCalm doesn't shift the draws that follow.
        b.movement = isCalm ? 0 : jump;
        Rgb skin = Outfit.Skins[random.Next(6)], shirt = Cloth[random.Next(9)], legs = trousers[random.Next(4)],
            hair = hairs[random.Next(5)], extra = Cloth[random.Next(9)];
        var (hat, pose) = (random.Next(5), random.Next(4));
        // The crowd's levels 0.18, 0.34, 0.6 and 1 land in Speck, Dot, Figure and the full body in
        // turn. In Dot and Figure, hats 0 to 2 become the extra colour on top of the head, 3 and 4
        // the hair.
        if (b.detail < 0.2f) Speck(b, skin, shirt, legs);
        else if (b.detail < 0.35f) Dot(b, skin, shirt, legs, hat < 3 ? extra : hair, pose);
        else if (b.detail < 0.8f) Figure(b, skin, shirt, legs, hat < 3 ? extra : hair, pose);
        else
        {
            Body(b, shirt, legs);
            Head(b, skin, hair, extra, hat);
            foreach (var side in sides) Arm(b, side, skin, shirt, extra, pose);
        }
        b.movement = 0;
        b.Pop();
    }

    /// <summary>6 triangles, for those who are only colours any more.</summary>
    static void Speck(MeshBuilder b, Rgb skin, Rgb shirt, Rgb legs)
    {
        Vector3 left = new(-0.22f, 0, 0), right = new(0.22f, 0, 0), front = new(0, 0, 0.2f), neck = new(0, 1.42f, 0);
        // Two walls meet in an edge at the front, with the back left open; edge + front points out
        // of each.
        foreach (var edge in (ReadOnlySpan<Vector3>)[left, right])
            b.Facet(edge + new Vector3(0, 0.3f, 0), front + new Vector3(0, 0.3f, 0), front + neck, edge + neck, edge + front,
                edge.X < 0 ? shirt : shirt.Mix(legs, 0.2f));
        b.Facet(left * 0.6f + neck, right * 0.6f + neck, right * 0.5f + neck * 1.27f, left * 0.5f + neck * 1.27f, Vector3.UnitZ, skin);
    }

    /// <summary>16 triangles: enough to make a crowd.</summary>
    static void Dot(MeshBuilder b, Rgb skin, Rgb shirt, Rgb legs, Rgb top, int pose)
    {
        const float Belt = 0.72f, Neck = 1.40f;
        // A triangle around the origin, so the sum of two neighbours points out of the side
        // between them. Side 0 is the front.
        Span<Vector3> corners = [new(-0.17f, 0, 0.1f), new(0.17f, 0, 0.1f), new(0, 0, -0.15f)];
        for (var i = 0; i < corners.Length; i++)
        {
            var (left, right) = (corners[i], corners[(i + 1) % corners.Length]);
            Vector3 outwards = left + right, belt = new(0, Belt, 0), neck = new(0, Neck, 0), head = new(0, 1.78f, 0);
            if (i == 0) b.Facet(left * 0.6f, right * 0.6f, right + belt, left + belt, outwards, legs * 0.85f);
            // Only the front shows trousers up to the belt; the other two sides start the shirt at
            // 0.4 * 0.72 = 0.29 and get by without legs.
            b.Facet(left + belt * (i == 0 ? 1 : 0.4f), right + belt * (i == 0 ? 1 : 0.4f), right * 1.25f + neck, left * 1.25f + neck,
                outwards, i == 0 ? shirt : shirt * 0.85f);
            b.Facet(left * 0.85f + neck, right * 0.85f + neck, right * 0.6f + head, left * 0.6f + head, outwards, i == 0 ? skin : top);
        }
        // Poses 0 and 3 have both arms up, which brings the count from 14 triangles to 16.
        if (pose is 1 or 2) return;
        foreach (var side in sides)
            b.Facet(new(0.14f * side, 1.36f, 0.1f), new(0.28f * side, 1.30f, 0.1f), new(0.27f * side, 1.9f, 0.12f), Vector3.UnitZ, skin);
    }

    static void Figure(MeshBuilder b, Rgb skin, Rgb shirt, Rgb legs, Rgb top, int pose)
    {
        var detail = b.detail;
        // Held at 1, as in Plants.Crown, so that the facets don't depend on the detail; the
        // caller's value goes back at the end.
        b.detail = 1;
        b.color = legs * 0.9f;
        foreach (var side in sides) b.Tube(new(0.09f * side, 0, 0), new(0.075f * side, 0.7f, 0), 0.055f, 0.09f, 3, false, false);
        b.color = shirt;
        b.Tube(new(0, 0.66f, 0), new(0, 1.30f, 0), 0.155f, 0.19f, 6, false, false);
        b.Tube(new(0, 1.30f, 0), new(0, 1.46f, 0), 0.19f, 0.06f, 6, false, false);
        b.color = skin;
        b.Ball(new(0, 1.61f, 0), new(0.135f, 0.16f, 0.135f), 6, 4, top);
        // Pose 1 lifts both arms here, while Arm lifts only one.
        if (pose != 2)
            foreach (var side in sides)
            {
                b.color = skin;
                b.Tube(new(0.2f * side, 1.32f, 0), new(0.27f * side, 1.86f, 0.12f), 0.055f, 0.04f, 3, false, false);
            }
        b.detail = detail;
    }

    static void Body(MeshBuilder b, Rgb shirt, Rgb legs)
    {
        foreach (var side in sides)
        {
            b.color = legs;
            b.Tube(new(0.085f * side, 0, 0), new(0.08f * side, 0.80f, 0), 0.058f, 0.085f, 5, false, false);
            b.color = 0xF3F5F9;
            b.Box(new(0.085f * side, 0.04f, 0.04f), new(0.10f, 0.08f, 0.22f));
        }
        Ring At(float y, float width, float depth, Rgb color) => new(new(0, y, 0), Vector3.UnitX * width, Vector3.UnitZ * depth, color);
        // Trousers turn into shirt between 0.74 and 0.84. The legs go up to 0.80 and so end inside
        // the trunk, without a gap.
        b.Loft([At(0.74f, 0.155f, 0.11f, legs), At(0.84f, 0.165f, 0.12f, shirt), At(1.10f, 0.165f, 0.115f, shirt),
            At(1.34f, 0.205f, 0.11f, shirt), At(1.44f, 0.09f, 0.07f, shirt)], 7, false);
    }

    static void Head(MeshBuilder b, Rgb skin, Rgb hair, Rgb cap, int hat)
    {
        b.color = skin;
        b.Ball(new(0, 1.62f, 0.01f), new(0.135f, 0.155f, 0.14f), 7, 5);
        if (hat < 2)
        {
            b.color = cap;
            b.Ball(new(0, 1.68f, -0.005f), new(0.148f, 0.12f, 0.152f), 7, 4, cutBelow: 0);
            b.Box(new(0, 1.685f, 0.16f), new(0.20f, 0.02f, 0.14f));
        }
        else if (hat == 2)
        {
            b.color = 0xF2D58A;
            b.Tube(new(0, 1.685f, 0), new(0, 1.70f, 0), 0.27f, 0.26f, 9);
            b.Tube(new(0, 1.70f, 0), new(0, 1.82f, 0), 0.145f, 0.11f, 7);
        }
        else
        {
            b.color = hair;
            b.Ball(new(0, 1.665f, -0.025f), new(0.150f, 0.145f, 0.150f), 7, 5, cutBelow: -0.25f);
        }
        b.color = 0x14233B;
        foreach (var side in sides) b.Box(new(0.05f * side, 1.625f, 0.143f), new(0.026f, 0.034f, 0.012f));
    }

    static void Arm(MeshBuilder b, int side, Rgb skin, Rgb shirt, Rgb flag, int pose)
    {
        // Poses 0 and 3 raise both arms, 1 only the one at positive x, which holds the flag, and 2
        // none.
        var (isUp, waves) = (pose is 0 or 3 || (pose == 1 && side > 0), pose == 1 && side > 0);
        Vector3 shoulder = new(0.20f * side, 1.33f, 0);
        var elbow = isUp ? new Vector3(0.30f * side, 1.56f, 0.10f) : new(0.27f * side, 1.10f, 0.06f);
        var hand = isUp ? new Vector3(0.24f * side + 0.04f, 1.84f, 0.14f) : new(0.10f * side, 1.16f, 0.25f);
        b.color = shirt;
        b.Tube(shoulder, elbow, 0.062f, 0.05f, 4, true, false);
        b.color = skin;
        b.Tube(elbow, hand, 0.045f, 0.040f, 4, false, true);
        if (!waves) return;
        b.color = 0xF6F2E6;
        b.Tube(hand - new Vector3(0, 0.05f, 0), hand + new Vector3(0, 0.55f, 0), 0.012f, 0.012f, 3);
        var corner = hand + new Vector3(0, 0.28f, 0);
        // At the stick the cloth ends 0.28 + 0.27 = 0.55 above the hand, level with the tip.
        b.Cloth(corner, corner + new Vector3(0.42f, 0.04f, 0.05f), corner + new Vector3(0.42f, 0.28f, 0.05f),
            corner + new Vector3(0, 0.27f, 0), Vector3.UnitZ, flag, back: 1);
    }
}
