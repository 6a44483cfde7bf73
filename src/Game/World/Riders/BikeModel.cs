/*
 * Build writes the bicycle into a MeshBuilder, part by part, from a few fixed points and the
 * colours in a BikeLook. The builder carries state from call to call: colour, gloss, bone and a
 * stack of transforms, so each part sets what it needs before it adds shapes. The frame, seat and
 * bottle come first, then the steering parts, then the wheels and the crank through Turning, which
 * places each about its own axle. BuildSmall runs the same path at reduced detail and without
 * bones. The hero flag chooses finer shapes and calls BikeDetails, while the builder's detail
 * decides which small parts are left out.
 */
namespace Game;

/// <summary>Colours of a bicycle and how finely it is made.</summary>
public readonly record struct BikeLook(Rgb paint, Rgb accent, Rgb tape, Rgb rim, bool isHero = false)
{
    /// <summary>
    /// The colours below are defaults that a caller may replace in an object initialiser. They are
    /// set by the constructor, so default(BikeLook) does not have them.
    /// </summary>
    public Rgb saddle { get; init; } = 0x22304D;
    public Rgb tyreWall { get; init; } = 0xC79A63;
    public Rgb spokes { get; init; } = 0xF2F5FA;
    public Rgb hub { get; init; } = 0x2A3346;
    public Rgb chain { get; init; } = 0xC4CDDC;
    public Rgb chainring { get; init; } = 0xC4CDDC;
    public Rgb cogs { get; init; } = 0xB9C2D2;
    public Rgb shifter { get; init; } = 0x1C2740;
}

/// <summary>
/// The racing bicycle. Its origin lies on the ground below the bottom bracket. Measures in metres; the tubes are about a
/// fifth thicker than real ones, so that they read at a distance.
/// </summary>
public static partial class BikeModel
{
    /// <summary>
    /// The tyre in BuildTyre reaches 0.323 + 0.022 = 0.345, which is WheelRadius. Change them
    /// together, or the wheels float above the ground or sink into it. CrankLength is shared by the
    /// crank arms and the pedals, which must meet.
    /// </summary>
    public const float WheelRadius = 0.345f, CrankLength = 0.172f;
    /// <summary>Bones of everything that turns by itself.</summary>
    public const int Frame = 0, RearWheel = 1, Steering = 2, FrontWheel = 3, Crank = 4;

    /// <summary>
    /// Forward is +Z and the ground is y = 0. Both axles lie one wheel radius up, 0.41 behind and
    /// 0.605 ahead of the bottom bracket, so the wheelbase is 1.015.
    /// </summary>
    public static readonly Vector3 bottomBracket = new(0, 0.275f, 0), rearAxle = new(0, WheelRadius, -0.41f),
        frontAxle = new(0, WheelRadius, 0.605f);
    public static readonly Vector3 headTop = new(0, 0.845f, 0.395f), headBottom = new(0, 0.69f, 0.447f);
    /// <summary>
    /// Points up and back, about (0, 0.948, -0.318). Static fields are set in the order they are
    /// written, so this must stay below headTop and headBottom; above them it would normalise a
    /// zero vector.
    /// </summary>
    public static readonly Vector3 steeringAxis = Vector3.Normalize(headTop - headBottom);

    /// <summary>How a bicycle that stands holds its pedals.</summary>
    const float Standing = 2.05f;

    static readonly Rgb carbon = 0x1C2740, steel = 0xC4CDDC, white = 0xFFFFFF;
    /// <summary>
    /// Multiplying x by these mirrors a part to both sides. +X is the side of the chainring and the
    /// cogs.
    /// </summary>
    static readonly int[] sides = [-1, 1];

    /// <summary>With bones each turning part is built around its own axle; without, in its place.</summary>
    public static void Build(MeshBuilder b, in BikeLook look, bool bones = true)
    {
        // Segments around a tube. FrameTube also takes 12 or more as the sign that it may draw the
        // hero's panel.
        var round = look.isHero ? 18 : 7;
        b.gloss = 0.8f;
        BuildFrame(b, look, round);
        BuildSeat(b, look, round);
        BuildBottle(b, look, round);
        // Has to come before the bone changes to Steering, so that it belongs to the same bone as
        // the frame.
        if (look.isHero) BikeDetails.BuildDrive(b, look);
        // The fork and the bar are built in their place on the bicycle with bones or without; just
        // the wheels and the crank move to their own axles.
        b.bone = Steering;
        BuildFork(b, look, round);
        BuildBar(b, look, round);
        Turning(b, RearWheel, bones ? Matrix4x4.Identity : Matrix4x4.CreateTranslation(rearAxle), look, BuildRearWheel);
        Turning(b, FrontWheel, bones ? Matrix4x4.Identity : Matrix4x4.CreateTranslation(frontAxle), look, BuildWheel);
        // Turns first and moves second, as row vectors go through a product from left to right.
        // The other way round the crank would swing about the origin on the ground.
        Turning(b, Crank, bones ? Matrix4x4.Identity : Matrix4x4.CreateRotationX(Standing) * Matrix4x4.CreateTranslation(bottomBracket),
            look, BuildCrank);
        // Runs after Turning has popped its transform, so the pedals are placed in the bicycle's
        // own space. They still carry the bone Crank.
        if (!bones) BuildPedals(b, Standing, carbon);
        (b.bone, b.gloss) = (Frame, 0);
    }

    /// <summary>A simple one of few triangles, for roofs and stands.</summary>
    public static void BuildSmall(MeshBuilder b, Rgb paint, Rgb accent)
    {
        // The detail is kept and put back, since the caller goes on using the same builder. From a
        // detail of 1 it falls to 0.45, below both limits used here, 0.7 and 0.5, which drops the
        // bottle's cap and bands, the brake levers and the hub flanges.
        var detail = b.detail;
        b.detail *= 0.45f;
        Build(b, new(paint, accent, white, paint), bones: false);
        b.detail = detail;
    }

    /// <summary>
    /// The delegate takes the look by value, so the methods handed in here cannot declare it as an
    /// "in" parameter.
    /// </summary>
    static void Turning(MeshBuilder b, int bone, in Matrix4x4 place, in BikeLook look, Action<MeshBuilder, BikeLook> build)
    {
        b.bone = bone;
        b.Push(place);
        build(b, look);
        b.Pop();
    }

    /// <summary>
    /// Joins the fixed points with tubes that lie in the middle plane, then adds two thin stays on
    /// each side that run to the rear axle. Without the hero's panel the second colour goes to the
    /// far end of the top and seat tubes and to the upper stays.
    /// </summary>
    static void BuildFrame(MeshBuilder b, in BikeLook look, int round)
    {
        var (paint, accent) = (look.paint, look.accent);
        var top = headBottom + new Vector3(0, 0.008f, -0.006f);
        var bottom = bottomBracket + new Vector3(0, 0.005f, 0.01f);
        FrameTube(b, top, bottom, 0.036f, 0.038f, 0.82f, paint, paint, round);
        if (look.isHero) BikeDetails.BuildLettering(b, top, bottom);
        FrameTube(b, new(0, 0.815f, 0.402f), new(0, 0.765f, -0.155f), 0.025f, 0.021f, 0.9f, paint, look.isHero ? paint : accent, round);
        FrameTube(b, bottomBracket, new(0, 0.815f, -0.168f), 0.030f, 0.022f, 0.72f, paint, accent, round);
        FrameTube(b, headBottom, headTop, 0.034f, 0.029f, 0.85f, paint, paint, round);
        foreach (var side in sides)
        {
            b.color = look.isHero ? paint : accent;
            b.Pipe([new(0.014f * side, 0.705f, -0.140f), new(0.045f * side, 0.60f, -0.22f),
                new(0.056f * side, WheelRadius + 0.01f, -0.405f)], 0.013f, 0.010f, round - 1);
            b.color = paint;
            b.Pipe([new(0.030f * side, 0.275f, -0.015f), new(0.050f * side, 0.290f, -0.12f), new(0.058f * side, WheelRadius, -0.41f)],
                0.018f, 0.012f, round - 1);
        }
    }

    /// <summary>
    /// Width scales the radius sideways alone: halfway down a tube from 0.036 to 0.038 with width
    /// 0.82 the radius is 0.037 and the half width 0.030. The tube must not run along X, or the
    /// cross product is zero and cannot be normalised.
    /// </summary>
    static void FrameTube(MeshBuilder b, Vector3 from, Vector3 to, float radiusA, float radiusB, float width, Rgb colorA, Rgb colorB,
        int round)
    {
        var across = Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitX));
        Ring At(float part, Rgb color)
        {
            var radius = radiusA + (radiusB - radiusA) * part;
            return new(Vector3.Lerp(from, to, part), Vector3.UnitX * (radius * width), across * radius, color);
        }
        // The panel needs two different colours, which among the hero's tubes just the seat tube
        // has. Its rings stand in pairs a thousandth of the length apart, so that each colour ends
        // sharply instead of running into the next.
        if (round < 12 || colorA == colorB)
        {
            b.Loft([At(0, colorA), At(1, colorB)], round);
            return;
        }
        // The hero's second colour is a panel between white lines.
        b.Loft([At(0, colorA), At(0.46f, colorA), At(0.461f, white), At(0.50f, white), At(0.501f, colorB), At(0.80f, colorB),
            At(0.801f, white), At(0.82f, white), At(0.821f, colorA), At(1, colorA)], round);
    }

    /// <summary>
    /// The look comes by value because the local function reads it, and C# does not let a local
    /// function capture an "in" parameter.
    /// </summary>
    static void BuildSeat(MeshBuilder b, BikeLook look, int round)
    {
        (b.gloss, b.color) = (0.5f, carbon);
        b.Tube(new(0, 0.80f, -0.165f), new(0, 0.935f, -0.203f), 0.0155f, 0.0155f, round);
        (b.gloss, b.color) = (0.35f, look.saddle);
        Ring At(float z, float y, float width, float height) =>
            new(new(0, y, z), Vector3.UnitX * width, Vector3.UnitY * height, look.saddle);
        // Rings run from the wide tail to the narrow nose. At least eight segments are used, as
        // the plain bicycle's seven would be fewer than the saddle asks for.
        b.Loft([At(-0.345f, 0.972f, 0.050f, 0.010f), At(-0.325f, 0.968f, 0.074f, 0.022f), At(-0.27f, 0.962f, 0.066f, 0.025f),
            At(-0.20f, 0.958f, 0.034f, 0.022f), At(-0.11f, 0.956f, 0.021f, 0.017f), At(-0.075f, 0.952f, 0.012f, 0.010f)],
                Math.Max(8, round));
    }

    static void BuildBottle(MeshBuilder b, in BikeLook look, int round)
    {
        var along = Vector3.Normalize(headBottom - bottomBracket);
        var above = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitX));
        // The foot stands 0.17 up the down tube and 0.07 off its line. Crossing the tube's
        // direction with X gives the side that looks up and back, into the frame.
        var foot = bottomBracket + along * 0.17f + above * 0.070f;
        void Part(float from, float to, float radiusA, float radiusB, Rgb color)
        {
            b.color = color;
            b.Tube(foot + along * from, foot + along * to, radiusA, radiusB, round + 2);
        }
        b.gloss = 0.3f;
        Part(0, 0.14f, 0.036f, 0.036f, look.isHero ? 0xE8413C : look.accent);
        Part(0.14f, 0.165f, 0.036f, 0.022f, white);
        if (b.detail < 0.5f) return;
        Part(0.165f, 0.188f, 0.012f, 0.012f, carbon);
        // The two bands have a radius of 0.0385 against the bottle's 0.036, so they stand out from
        // it instead of sharing its surface.
        Part(0.028f, 0.042f, 0.0385f, 0.0385f, carbon);
        Part(0.088f, 0.100f, 0.0385f, 0.0385f, carbon);
    }

    static void BuildFork(MeshBuilder b, in BikeLook look, int round)
    {
        (b.gloss, b.color) = (0.8f, look.paint);
        b.Ball(headBottom + new Vector3(0, -0.022f, 0.006f), new(0.047f, 0.033f, 0.022f), round + 1, 6);
        foreach (var side in sides)
        {
            var top = headBottom + new Vector3(0.038f * side, -0.02f, 0.008f);
            var end = frontAxle + new Vector3(0.056f * side, 0, 0);
            Ring At(Vector3 at, float width, float depth, Rgb color) => new(at, Vector3.UnitX * width, Vector3.UnitZ * depth, color);
            // The middle ring is set back 8 mm, which bends the leg forward towards its end. There
            // the inner face lies at 0.056 - 0.008 = 0.048, just outside the hub's end at 0.045.
            b.Loft([At(top, 0.013f, 0.023f, look.paint),
                At(Vector3.Lerp(top, end, 0.6f) - new Vector3(0, 0, 0.008f), 0.011f, 0.019f, look.paint),
                At(end, 0.008f, 0.012f, look.accent)], round);
        }
    }

    static void BuildBar(MeshBuilder b, in BikeLook look, int round)
    {
        (b.gloss, b.color) = (0.5f, carbon);
        Vector3 clamp = new(0, 0.897f, 0.492f);
        b.Tube(headTop, headTop + steeringAxis * 0.035f, 0.026f, 0.022f, round);
        // Starts 0.024 along the axis, inside the first piece, which is 0.035 long, so no gap
        // opens where the stem bends forward.
        b.Tube(headTop + steeringAxis * 0.024f, clamp, 0.020f, 0.019f, round);
        var steps = look.isHero ? 8 : b.detail < 0.7f ? 1 : 2;
        foreach (var side in sides)
        {
            // Mind the order of the arguments: sideways, forward, up. The tape starts at the very
            // point where the bare bar ends.
            Vector3 At(float x, float z, float y) => new(x * side, y, z);
            (b.gloss, b.color) = (0.5f, carbon);
            b.Pipe([clamp, At(0.10f, 0.494f, 0.897f)], 0.0155f, 0.0155f, round);
            (b.gloss, b.color) = (0.2f, look.tape);
            b.Pipe(MeshBuilder.Curve(steps, false, At(0.10f, 0.494f, 0.897f), At(0.19f, 0.50f, 0.897f), At(0.212f, 0.545f, 0.895f),
                At(0.214f, 0.600f, 0.868f),
                At(0.216f, 0.607f, 0.820f), At(0.219f, 0.565f, 0.776f), At(0.222f, 0.485f, 0.770f)), 0.0165f, 0.0165f, round);
            b.color = carbon;
            b.Pipe(MeshBuilder.Curve(Math.Min(steps, 2), false, At(0.213f, 0.545f, 0.902f), At(0.213f, 0.60f, 0.915f),
                At(0.213f, 0.638f, 0.945f), At(0.213f, 0.652f, 0.962f)),
                0.020f, 0.013f, round);
            // The brake levers are the last thing in the loop, so skipping them loses nothing
            // else.
            if (b.detail < 0.7f) continue;
            (b.gloss, b.color) = (0.8f, 0x8C96AB);
            b.Pipe(MeshBuilder.Curve(Math.Min(steps, 2), false, At(0.214f, 0.650f, 0.93f), At(0.217f, 0.660f, 0.87f),
                At(0.220f, 0.642f, 0.81f)), 0.009f, 0.006f, 5);
        }
    }

    static void BuildWheel(MeshBuilder b, BikeLook look)
    {
        BuildTyre(b, look);
        BuildRim(b, look);
    }

    static void BuildTyre(MeshBuilder b, in BikeLook look)
    {
        var (round, hero) = (look.isHero ? 48 : 24, look.isHero);
        (b.gloss, b.color) = (0.1f, 0x18223A);
        b.Torus(Vector3.Zero, 0.323f, 0.022f, round, hero ? 9 : 6, 0.9f);
        if (!hero) return;
        b.color = look.tyreWall;
        // Reaches from 0.2915 to 0.3325 while the dark tyre reaches from 0.301 to 0.345, so the
        // tread stays dark and the wall shows towards the rim.
        b.Torus(Vector3.Zero, 0.312f, 0.0205f, round, 8, 1);
    }

    static void BuildRim(MeshBuilder b, in BikeLook look)
    {
        var (round, hero) = (look.isHero ? 48 : 24, look.isHero);
        (b.gloss, b.color) = (0.7f, look.rim);
        // The profile is given as radius and height around Y; the quarter turn lays that axis
        // along X, the axle. It is popped before the spokes and hub, which are already laid out
        // around X.
        b.Push(Matrix4x4.CreateRotationZ(MathF.PI / 2));
        if (b.detail < 0.5f) b.Lathe(Vector3.Zero, [new(0.308f, 0.013f), new(0.256f, 0.006f), new(0.256f, -0.006f), new(0.308f, -0.013f)],
            round);
        else
            b.Lathe(Vector3.Zero, [new(0.308f, 0.013f), new(0.285f, 0.0155f), new(0.262f, 0.010f), new(0.254f, 0), new(0.262f, -0.010f),
                new(0.285f, -0.0155f), new(0.308f, -0.013f)], round);
        b.Pop();
        BuildSpokes(b, hero, look.spokes);
        b.color = look.hub;
        b.Tube(new(-0.045f, 0, 0), new(0.045f, 0, 0), 0.017f, 0.017f, 8);
        if (b.detail < 0.7f) return;
        foreach (var side in sides) b.Tube(new(0.020f * side, 0, 0), new(0.028f * side, 0, 0), 0.030f, 0.030f, hero ? 12 : 10);
        if (hero) BikeDetails.BuildBrakeDisc(b);
    }

    static void BuildSpokes(MeshBuilder b, bool hero, Rgb color)
    {
        b.color = color;
        // Fewer spokes are made thicker: 20 of 0.0018 and 6 of 0.006 both add up to 0.036.
        var (count, radius) = (hero ? 20 : b.detail < 0.5f ? 6 : 12, hero ? 0.0018f : b.detail < 0.5f ? 0.006f : 0.0036f);
        for (var i = 0; i < count; i++)
        {
            var turn = MathF.Tau * i / count;
            // Even spokes start on the +X side of the hub, odd ones on the other. Pairs lean in
            // turn by one radian forward or back, so they cross: spokes 0 and 1 by +1, 2 and 3 by
            // -1. The ends at 0.024 fall within the hub flanges, which span 0.020 to 0.028.
            var (hub, crossed) = (i % 2 == 0 ? 0.024f : -0.024f, turn + (i % 4 < 2 ? 1 : -1));
            Vector3 inner = new(hub, 0.02f * MathF.Cos(crossed), 0.02f * MathF.Sin(crossed));
            // Ends at 0.258, slightly inside the rim, whose inner edge is at 0.254 or 0.256.
            Vector3 outer = new(0, 0.258f * MathF.Cos(turn), 0.258f * MathF.Sin(turn));
            if (hero) b.Tube(inner, outer, radius, radius, 4, false, false);
            else
            {
                // Flat blades, seen from both sides, are enough at a distance.
                var wide = Vector3.Normalize(Vector3.Cross(outer - inner, Vector3.UnitX)) * radius;
                b.Cloth(inner - wide, inner + wide, outer + wide, outer - wide, Vector3.UnitX, back: 1);
            }
        }
    }

    static void BuildRearWheel(MeshBuilder b, BikeLook look)
    {
        BuildWheel(b, look);
        BuildCogs(b, look);
    }

    static void BuildCogs(MeshBuilder b, in BikeLook look, int? wanted = null)
    {
        b.gloss = 0.9f;
        // A given count replaces the usual one. Keep it small, since the radius shrinks with each
        // cog: the plain step of 0.02 leaves 0.002 for the fourth and goes negative at the fifth.
        var count = wanted ?? (look.isHero ? 8 : b.detail < 0.7f ? 1 : 2);
        for (var i = 0; i < count; i++)
        {
            b.color = i % 2 == 0 ? look.cogs : look.cogs * 0.76f;
            // Cogs get smaller outwards. The hero's eighth has 0.062 - 7 * 0.0052 = 0.0256. Each
            // is 0.0025 thick at a spacing of 0.0036, which leaves a gap between them.
            var (radius, x) = (0.062f - i * (look.isHero ? 0.0052f : 0.02f), 0.030f + i * 0.0036f);
            b.Tube(new(x, 0, 0), new(x + 0.0025f, 0, 0), radius, radius, look.isHero ? 26 : 12);
        }
    }

    static void BuildCrank(MeshBuilder b, BikeLook look)
    {
        var (round, hero) = (look.isHero ? 18 : 6, look.isHero);
        (b.gloss, b.color) = (0.9f, look.chainring);
        b.Push(Matrix4x4.CreateRotationZ(-MathF.PI / 2));
        // The hero's chainring is an open ring, its profile closed by repeating the first point,
        // and the four arms below reach 0.080 out into it. The plain one is a full disc and needs
        // no arms.
        if (hero) b.Lathe(Vector3.Zero,
            [new(0.072f, 0.050f), new(0.072f, 0.045f), new(0.096f, 0.045f), new(0.096f, 0.050f), new(0.072f, 0.050f)], 48);
        else b.Tube(new(0, 0.045f, 0), new(0, 0.050f, 0), 0.096f, 0.096f, 14);
        b.Pop();
        if (hero) BikeDetails.BuildTeeth(b);
        (b.gloss, b.color) = (0.6f, carbon);
        for (var i = 0; hero && i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 4 + 0.4f);
            b.Tube(new(0.050f, 0, 0), new(0.050f, 0.080f * cos, 0.080f * sin), 0.015f, 0.009f, round / 2);
        }
        b.Tube(new(-0.065f, 0, 0), new(0.065f, 0, 0), 0.020f, 0.020f, round);
        b.color = 0x2A3346;
        // At rest the arm on the +X side points straight up and the other straight down. A
        // positive turn about X carries the upper one forward.
        b.Tube(new(0.066f, 0, 0), new(0.076f, CrankLength, 0), 0.016f, 0.012f, round);
        b.Tube(new(-0.066f, 0, 0), new(-0.076f, -CrankLength, 0), 0.016f, 0.012f, round);
    }

    /// <summary>
    /// Sine and cosine repeat the crank's rotation, while the boxes themselves stay level. At 2.05
    /// the +X pedal lies 0.153 ahead of the bottom bracket and 0.079 below it; multiplying the
    /// whole offset by -1 puts the other one opposite.
    /// </summary>
    static void BuildPedals(MeshBuilder b, float turn, Rgb color)
    {
        b.color = color;
        var (sin, cos) = MathF.SinCos(turn);
        foreach (var side in sides)
            b.Box(bottomBracket + new Vector3(0.112f, CrankLength * cos, CrankLength * sin) * side, new(0.055f, 0.014f, 0.075f), 0.005f);
    }
}
