/*
 * Draws one part of the workshop bicycle with everything that has been researched for it.
 * BuildPart picks the method for the group and passes it the set of finished researches, where
 * done[i] is the research at place i of that group. The methods change colours of a common look
 * before calling the ordinary builders of BikeModel, then add extra pieces on top. Pieces are
 * placed from the axles and tube ends of the bicycle, and each Push needs its Pop before something
 * is drawn in the coordinates outside it.
 */
namespace Game;

/// <summary>Which researches of a group are done, by their order in it.</summary>
public readonly record struct BikeWorks(int bits)
{
    /// <summary>
    /// One bit for each research. With bits 5, which is binary 101, researches 0 and 2 are done and
    /// 1 is not. Places run from 0 to 31; a shift by 32 would start again at 0.
    /// </summary>
    public bool this[int research] => (bits >> research & 1) != 0;
    /// <summary>
    /// Returns a new set and leaves this one as it is: 5 with research 1 becomes 7. Adding one
    /// twice changes nothing.
    /// </summary>
    public BikeWorks With(int research) => new(bits | 1 << research);
}

/// <summary>The big bicycle of the workshop in the parts that are researched. Each research adds something that one can see.</summary>
partial class BikeModel
{
    /// <summary>
    /// The look before any research. Each method takes a changed copy by "with", so one part never
    /// colours another.
    /// </summary>
    static readonly BikeLook workshop = new(0xFFC21A, 0x14233B, 0x14233B, 0x20304F, isHero: true);
    static readonly Rgb gold = 0xFFC23A, blue = 0x2F8BE8, red = 0xE8413C, green = 0x3FC24A, orange = 0xFF7A1A, purple = 0x8A4FE0,
        paper = 0xF4F6FA;
    /// <summary>
    /// Sides of a round tube, handed to the builders so that added pieces are as smooth as the
    /// frame.
    /// </summary>
    const int Round = 18;

    public static void BuildPart(MeshBuilder b, TechGroupType part, BikeWorks done)
    {
        b.gloss = 0.8f;
        // A group that is not named here gets the saddle, so a new group needs its own line.
        Action<MeshBuilder, BikeWorks> build = part switch
        {
            TechGroupType.CHAIN => BuildChain,
            TechGroupType.SHIFTGEAR => BuildShiftgear,
            TechGroupType.STEERING => BuildSteering,
            TechGroupType.PNEU => BuildTyres,
            TechGroupType.WHEELS => BuildWheels,
            TechGroupType.BACKBONE => BuildBackbone,
            TechGroupType.SPRING => BuildSpring,
            _ => BuildSaddle,
        };
        build(b, done);
    }

    /// <summary>Waxed links, clean cogs, a lucky link, silent pedals, gold, titanium rivets, and a chain reaction.</summary>
    static void BuildChain(MeshBuilder b, BikeWorks done)
    {
        // Later researches win: gold hides the waxed links. The lucky link keeps its green on
        // either, since its colour is passed separately.
        BikeDetails.BuildChain(b, done[4] ? gold : done[0] ? 0xE6ECF5 : 0x8B95A8, done[2] ? green : null);
        // First the turn, then the move to the bottom bracket. The other way round, the crank
        // would swing around the origin of the bicycle.
        b.Push(Matrix4x4.CreateRotationX(Standing) * Matrix4x4.CreateTranslation(bottomBracket));
        BuildCrank(b, workshop with { chainring = done[6] ? orange : done[1] ? blue : workshop.chainring });
        (b.gloss, b.color) = (0.9f, gold);
        // The research stands in the loop condition, so without it no rivet is drawn. The four sit
        // a quarter turn apart, 0.083 from the axle.
        for (var i = 0; done[5] && i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 4 + 0.4f);
            b.Ball(new(0.055f, 0.083f * cos, 0.083f * sin), new(0.006f, 0.010f, 0.010f));
        }
        b.Pop();
        // Comes after the Pop, because the pedals get the angle of the crank as an argument and
        // are placed in the coordinates of the bicycle.
        BuildPedals(b, Standing, done[3] ? red : carbon);
    }

    /// <summary>Smooth shifting, eleven and twelve speeds, a motor, one more gear, one for mountains, and a hidden one.</summary>
    static void BuildShiftgear(MeshBuilder b, BikeWorks done)
    {
        // From five cogs up to eight. Researches 1 and 4 without 2 give seven.
        var cogs = 5 + (done[1] ? 1 : 0) + (done[2] ? 1 : 0) + (done[4] ? 1 : 0);
        b.Push(rearAxle);
        BuildCogs(b, workshop with { cogs = done[2] ? gold : done[1] ? 0xE6ECF5 : workshop.cogs }, cogs);
        // The extra cogs are measured from the rear axle and must be drawn before the Pop. The red
        // one is large and close to the wheel, the purple one small and far outside.
        if (done[5]) Cog(0.024f, 0.082f, red);
        if (done[6]) Cog(0.060f, 0.019f, purple);
        b.Pop();
        BikeDetails.BuildShifter(b, done[0] ? blue : workshop.shifter);
        // What follows belongs to the motor alone: a box beside the upper chain wheel and a green
        // lamp. The box ends 0.030 out from the wheel and the lamp is centred at 0.031, so it
        // stands out.
        if (!done[3]) return;
        (b.gloss, b.color) = (0.5f, paper);
        b.Box(BikeDetails.guide + new Vector3(0.020f, 0.030f, -0.030f), new(0.020f, 0.040f, 0.034f), 0.005f);
        (b.gloss, b.color) = (-1, green);
        b.Ball(BikeDetails.guide + new Vector3(0.031f, 0.034f, -0.030f), new(0.004f, 0.007f, 0.007f));

        void Cog(float x, float radius, Rgb color)
        {
            b.color = color;
            b.Tube(new(x, 0, 0), new(x + 0.003f, 0, 0), radius, radius, 28);
        }
    }

    /// <summary>Fresh tape, a map, a computer, narrow hoods, the golden bell, and bars to lie on.</summary>
    static void BuildSteering(MeshBuilder b, BikeWorks done)
    {
        BuildBar(b, workshop with { tape = done[0] ? red : workshop.tape }, Round);
        if (done[1])
        {
            // Tilts the map around its own middle and then lifts it over the bars. The route
            // strokes inside are placed on the map and tilt with it.
            b.Push(Matrix4x4.CreateRotationX(0.25f) * Matrix4x4.CreateTranslation(0, 0.935f, 0.54f));
            (b.gloss, b.color) = (0.1f, paper);
            b.Box(default, new(0.13f, 0.004f, 0.10f));
            b.color = red;
            foreach (var (x, z, turn) in new[] { (-0.03f, -0.02f, 0.6f), (0.005f, 0.005f, -0.5f), (0.035f, 0.02f, 0.7f) })
            {
                // A second Push within the first: place and turn count from the middle of the map.
                // At height 0.003 the stroke cuts into the paper and rises 2.5 mm above it.
                b.Push(new Vector3(x, 0.003f, z), turn);
                b.Box(default, new(0.008f, 0.003f, 0.045f));
                b.Pop();
            }
            b.Pop();
        }
        if (done[2])
        {
            (b.gloss, b.color) = (0.6f, carbon);
            b.Box(new(0.075f, 0.925f, 0.485f), new(0.052f, 0.016f, 0.075f), 0.005f);
            (b.gloss, b.color) = (-1, 0x6FE3FF);
            // The case ends at 0.925 + 0.008 = 0.933, and the display begins just there, so it
            // lies on top.
            b.Box(new(0.075f, 0.934f, 0.488f), new(0.040f, 0.002f, 0.050f));
        }
        foreach (var side in sides)
        {
            (b.gloss, b.color) = (0.5f, gold);
            if (done[3]) b.Ball(new(0.222f * side, 0.770f, 0.480f), new(0.020f, 0.020f, 0.016f));
            // Leaves out only the bars to lie on; the loop still goes on to the other hood.
            if (!done[5]) continue;
            b.color = carbon;
            b.Pipe(MeshBuilder.Curve(6, false, new(0.055f * side, 0.915f, 0.480f), new(0.050f * side, 0.930f, 0.60f),
                new(0.045f * side, 0.945f, 0.70f), new(0.042f * side, 0.985f, 0.755f)), 0.013f, 0.013f, Round);
            b.color = red;
            b.Box(new(0.065f * side, 0.940f, 0.465f), new(0.055f, 0.018f, 0.085f), 0.008f);
        }
        // Outside the loop, since there is one bell and not one for each side.
        if (!done[4]) return;
        (b.gloss, b.color) = (0.9f, gold);
        b.Ball(new(0.130f, 0.925f, 0.500f), new(0.026f, 0.022f, 0.026f), Round, 8);
    }

    /// <summary>The right pressure, a lucky puncture, soft rubber, tread, gold dust, rain grooves, and sealant.</summary>
    static void BuildTyres(MeshBuilder b, BikeWorks done)
    {
        foreach (var axle in new[] { rearAxle, frontAxle })
        {
            b.Push(axle);
            BuildTyre(b, workshop with { tyreWall = done[2] ? 0xF3DDB4 : workshop.tyreWall });
            foreach (var side in sides)
            {
                b.gloss = 0.8f;
                // Both stripes lie on the tyre wall at different radii, so gold and blue can be
                // seen together.
                if (done[4]) Stripe(0.334f, gold);
                if (done[5]) Stripe(0.300f, blue);

                void Stripe(float radius, Rgb color)
                {
                    b.color = color;
                    b.Torus(new(0.0165f * side, 0, 0), radius, 0.004f, 48, 5);
                }
            }
            // The same helper makes 48 blocks of tread, 4.5 cm apart, six green lumps, and one
            // gold stem that from turns away from the top.
            if (done[3]) Around(48, 0.345f, new(0.026f, 0.008f, 0.016f), 0x2C3A58);
            if (done[6]) Around(6, 0.313f, new(0.046f, 0.014f, 0.014f), green);
            if (done[0]) Around(1, 0.236f, new(0.007f, 0.050f, 0.007f), gold, from: 2.6f);
            b.Pop();
        }
        if (!done[1]) return;
        // Only the front tyre gets the plaster, so it is drawn after the loop, turned 0.9 radians
        // around the front axle.
        b.Push(Matrix4x4.CreateRotationX(0.9f) * Matrix4x4.CreateTranslation(frontAxle));
        (b.gloss, b.color) = (0.1f, 0xF5BE96);
        b.Box(new(0.019f, 0.322f, 0), new(0.010f, 0.024f, 0.070f), 0.003f);
        b.color = paper;
        // The white pad reaches x 0.0255 and the plaster 0.024, so the pad shows on its outer
        // face.
        b.Box(new(0.020f, 0.322f, 0), new(0.011f, 0.022f, 0.024f));
        b.Pop();

        void Around(int count, float radius, Vector3 size, Rgb color, float from = 0)
        {
            (b.gloss, b.color) = (0.1f, color);
            for (var i = 0; i < count; i++)
            {
                // Turns a block that is drawn at the top to its place on the circle. It adds to
                // the Push of the axle, so this must be called before that one's Pop.
                b.Push(Matrix4x4.CreateRotationX(from + MathF.Tau * i / count));
                b.Box(new(0, radius, 0), size, size.X / 8);
                b.Pop();
            }
        }
    }

    /// <summary>True spokes, ceramic bearings, aero rims, the wheel of fortune, deep rims, and a disc behind.</summary>
    static void BuildWheels(MeshBuilder b, BikeWorks done)
    {
        // These three researches only change colours, so they can be combined freely; those below
        // add shapes.
        var look = workshop with
        {
            spokes = done[0] ? 0xFFE07A : workshop.spokes, hub = done[1] ? orange : workshop.hub, rim = done[2] ? 0x1D5FB4 : workshop.rim
        };
        foreach (var axle in new[] { rearAxle, frontAxle })
        {
            b.Push(axle);
            BuildRim(b, look);
            // The lathe turns around y, a wheel around x. Only the lathed pieces need this turn,
            // so it is undone before the balls.
            b.Push(Matrix4x4.CreateRotationZ(MathF.PI / 2));
            (b.gloss, b.color) = (0.8f, look.rim);
            // The profile narrows from 0.022 at the rim to 0.006 at radius 0.205, which gives the
            // rim its depth.
            if (done[4]) b.Lathe(default, [new(0.264f, 0.011f), new(0.205f, 0.003f), new(0.205f, -0.003f), new(0.264f, -0.011f)], 48);
            b.color = paper;
            // The disc covers the rear wheel only. The exact comparison works because the loop
            // copies the very same field.
            if (done[5] && axle == rearAxle)
                b.Lathe(default, [new(0.262f, 0.011f), new(0.070f, 0.020f), new(0.070f, -0.020f), new(0.262f, -0.011f)], 48);
            b.Pop();
            for (var i = 0; done[3] && i < 10; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 10);
                // Five colours for ten balls, so each comes twice, half a turn apart. Odd balls
                // sit at 0.20 and even ones at 0.15, so one of each pair is further out.
                b.color = (i % 5) switch { 0 => red, 1 => gold, 2 => green, 3 => blue, _ => purple };
                b.Ball(new(0, (0.15f + i % 2 * 0.05f) * cos, (0.15f + i % 2 * 0.05f) * sin), new(0.022f, 0.016f, 0.016f));
            }
            b.Pop();
        }
        // Belongs to the part without any research, and is drawn last, when the builder is back in
        // the coordinates of the bicycle.
        BikeDetails.BuildBrakes(b);
    }

    /// <summary>Lighter tubes, a stiffer bracket, the magnet for talents, golden paint, a shell, and the frame of dreams.</summary>
    static void BuildBackbone(MeshBuilder b, BikeWorks done)
    {
        var look = workshop with { accent = done[0] ? blue : workshop.accent, paint = done[3] ? 0xF0A000 : workshop.paint };
        BuildFrame(b, look, Round);
        BuildBottle(b, look, Round);
        (b.gloss, b.color) = (0.9f, paper);
        // A sleeve around the bracket. It ends at x 0.040 on the chain side, short of the
        // chainring at 0.047.
        if (done[1]) b.Tube(bottomBracket - new Vector3(0.044f, 0, 0), bottomBracket + new Vector3(0.040f, 0, 0), 0.046f, 0.046f, 28);
        if (done[2])
        {
            // Places a point of the magnet along the slanted front of the frame: 0.030 higher also
            // means 0.0099 further back.
            Vector3 At(float x, float y) => new(x, 0.775f + y, 0.462f - y * 0.33f);
            b.color = red;
            b.Pipe(MeshBuilder.Curve(5, false, At(-0.028f, 0.030f), At(-0.024f, -0.010f), At(0, -0.030f), At(0.024f, -0.010f),
                At(0.028f, 0.030f)),
                0.010f, 0.010f, Round);
            b.color = paper;
            // The white tips start where the red bow ends and are half a millimetre thicker, so
            // they cover its ends.
            foreach (var side in sides) b.Tube(At(0.028f * side, 0.030f), At(0.028f * side, 0.048f), 0.0105f, 0.0105f, Round);
        }
        (b.gloss, b.color) = (0.8f, look.accent);
        if (done[4])
        {
            b.Cloth(new(0, 0.77f, -0.150f), new(0, 0.775f, 0.030f), new(0, 0.745f, -0.100f), new(0, 0.60f, -0.115f),
                Vector3.UnitX, back: 1);
            b.Cloth(new(0, 0.79f, 0.390f), new(0, 0.785f, 0.240f), new(0, 0.740f, 0.330f), new(0, 0.64f, 0.385f), Vector3.UnitX, back: 1);
        }
        if (!done[5]) return;
        Vector3 front = new(0, 0.815f, 0.402f), back = new(0, 0.765f, -0.155f);
        // Five rings along the top of the frame, each 4 % of its length with 0.5 % between them.
        // The first begins at 32 %, the last ends at 54 %.
        foreach (var (color, i) in new[] { red, orange, green, blue, purple }.Select(static (color, i) => (color, i)))
        {
            b.color = color;
            b.Tube(Vector3.Lerp(front, back, 0.32f + i * 0.045f), Vector3.Lerp(front, back, 0.36f + i * 0.045f), 0.0262f, 0.0262f, Round);
        }
    }

    /// <summary>New springs, bounce control, the lockout lever, what tames cobbles, and a floating ride.</summary>
    static void BuildSpring(MeshBuilder b, BikeWorks done)
    {
        // The floating ride recolours the whole fork, so it is settled here, before springs and
        // caps are put on.
        BuildFork(b, workshop with { accent = done[4] ? blue : workshop.accent, paint = done[4] ? paper : workshop.paint }, Round);
        foreach (var side in sides)
        {
            var top = headBottom + new Vector3(0.038f * side, -0.02f, 0.008f);
            var end = frontAxle + new Vector3(0.056f * side, 0, 0);
            (b.gloss, b.color) = (0.9f, red);
            // The spring covers the leg from 10 % to 52 % of its length and is deeper than wide.
            if (done[0]) Coil(Vector3.Lerp(top, end, 0.10f), Vector3.Lerp(top, end, 0.52f), 0.021f, 0.028f);
            b.color = blue;
            if (done[1]) b.Tube(top + new Vector3(0, 0.004f, 0), top + new Vector3(0, 0.034f, -0.008f), 0.017f, 0.013f, Round);
        }
        (b.gloss, b.color) = (0.9f, green);
        // The lever sits on one side only and therefore outside the loop.
        if (done[2]) b.Pipe([headBottom + new Vector3(0.045f, 0, 0.02f), headBottom + new Vector3(0.075f, 0.012f, 0.03f),
            headBottom + new Vector3(0.09f, 0.035f, 0.045f)],
            0.008f, 0.006f, Round);
        if (!done[3]) return;
        // Both ends of the shock absorber: the steel rod and the coil around it share them, so
        // they move together.
        Vector3 upper = new(0, 0.680f, -0.165f), lower = new(0, 0.545f, -0.225f);
        b.color = steel;
        b.Tube(upper, lower, 0.011f, 0.011f, Round);
        b.color = red;
        Coil(upper, lower, 0.020f, 0.020f);

        // Winds a wire around the line between two points. Its circles lie level rather than
        // square to the line, which suits steep springs like these.
        void Coil(Vector3 from, Vector3 to, float wide, float deep)
        {
            const int Turns = 7, Steps = 10;
            // Seven turns of ten steps need 71 points. Dividing by 70 puts the first exactly at
            // one end and the last at the other.
            var path = new Vector3[Turns * Steps + 1];
            for (var i = 0; i < path.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Steps);
                path[i] = Vector3.Lerp(from, to, i / (path.Length - 1f)) + new Vector3(wide * cos, 0, deep * sin);
            }
            b.Pipe(path, 0.0042f, 0.0042f, 6);
        }
    }

    /// <summary>A softer saddle, the perfect height, gel, carbon rails, the coach's bag, and a throne.</summary>
    static void BuildSaddle(MeshBuilder b, BikeWorks done)
    {
        // The throne's purple wins over the softer saddle's brown.
        BuildSeat(b, workshop with { saddle = done[5] ? purple : done[0] ? 0xB06A34 : workshop.saddle }, Round);
        Vector3 foot = new(0, 0.80f, -0.165f), head = new(0, 0.935f, -0.203f);
        (b.gloss, b.color) = (0.6f, paper);
        // Four marks up the seat post, each 4 % of its length: the first begins at 20 %, the last
        // at 65 %.
        for (var i = 0; done[1] && i < 4; i++)
            b.Tube(Vector3.Lerp(foot, head, 0.2f + i * 0.15f), Vector3.Lerp(foot, head, 0.24f + i * 0.15f), 0.0165f, 0.0165f, Round);
        b.color = 0x59C7FF;
        if (done[2]) b.Ball(new(0, 0.983f, -0.285f), new(0.046f, 0.010f, 0.046f), Round, 8);
        foreach (var side in sides)
        {
            (b.gloss, b.color) = (0.8f, red);
            if (done[3]) b.Pipe([new(0.024f * side, 0.950f, -0.320f), new(0.022f * side, 0.928f, -0.270f),
                new(0.018f * side, 0.926f, -0.160f), new(0.012f * side, 0.950f, -0.110f)],
                0.0055f, 0.0055f, Round);
            b.color = gold;
            for (var i = 0; done[5] && i < 5; i++)
                b.Ball(new((0.068f - i * i * 0.0028f) * side, 0.972f, -0.325f + i * 0.045f), new(0.008f, 0.008f, 0.008f));
        }
        if (!done[4]) return;
        (b.gloss, b.color) = (0.2f, red);
        b.Box(new(0, 0.905f, -0.300f), new(0.075f, 0.055f, 0.100f), 0.015f);
        b.color = paper;
        // The band is 2 mm wider and longer than the bag, so it stands out by 1 mm all round.
        b.Box(new(0, 0.905f, -0.300f), new(0.077f, 0.012f, 0.102f));
    }
}
