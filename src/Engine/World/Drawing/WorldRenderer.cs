/*
 * Draws a world in passes: shadows first, then solid props near to far, the sky, and last what is
 * blended. The public drawing methods enclose this in Enter and Leave, which switch the OpenGL
 * state from raylib's to the world's and back. Lists, view, scene values and shadow pictures are
 * static and shared, so the passes rely on Draw filling them in its order, one world at a time. In
 * plain quality, what rests before a resting camera is kept as a picture and only copied.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws worlds with the one shader. Leaves the state that raylib and the interface expect.</summary>
static class WorldRenderer
{
    /// <summary>
    /// The shadow maps have texture units of their own, so slot 0 stays free for the textures of
    /// props. The ground mesh, the marks in shaded and the drawing of them all count on the same
    /// GroundCells.
    /// </summary>
    const int ShadowUnit = 10, WideShadowUnit = 11, GroundCells = 16;
    /// <summary>Pixels that a processor draws in a large window while the camera moves: nobody sees the others until it rests.</summary>
    const float MostWhileMoving = 1_100_000, SwaySpeed = 1.6f;
    static readonly Dictionary<string, WorldShader> shaders = [];
    static readonly List<Prop> resting = [], solids = [], clears = [];
    static readonly Vector4[] scene = new Vector4[9];
    /// <summary>
    /// Three rows for each matrix, so a prop can have 20 bones at most.
    /// </summary>
    static readonly Vector4[] rows = new Vector4[60];
    static readonly Mesh skyDome = new(MakeDome()), screen = new(MakeScreen()), ground = new(MakeGround());
    static readonly Comparison<(Prop prop, float distance)> nearFirst = static (a, b) => a.distance.CompareTo(b.distance);
    static readonly List<(Prop prop, float distance)> order = [];
    static readonly bool[] shaded = new bool[GroundCells * GroundCells];
    static Target? large, smaller, shadowMap, wideShadowMap, movingShadows, stillShadows, still;
    static int drawnStill, drawnResting, begun;
    static uint white;
    static View view, lastInWindow;
    /// <summary>
    /// How far leaves and flags are on their way to and fro, as an angle. In a picture that is kept they stand still, and go on from there.
    /// </summary>
    static float swayed;

    /// <summary>The triangles of the last world drawn, for the bench.</summary>
    public static int triangles { get; private set; }
    public static int draws { get; private set; }

    public static void DrawInWindow(World world, int width, int height)
    {
        var quality = WorldQuality.current;
        var now = world.MakeView(width, height);
        var rests = quality.isPlain && world.atmosphere.clouds == 0 && now == lastInWindow;
        lastInWindow = now;
        if (!rests)
        {
            swayed = (swayed + SwaySpeed * Time.deltaTime * world.breeze) % MathF.Tau;
            // The kept picture goes with the first movement, and its hash with it, or the next
            // rest could take an empty target for a finished one.
            drawnResting = 0;
            Target.Free(ref still);
        }
        Enter();
        // Also without smoothing: for the window itself a processor compiles all shaders anew, and
        // a race whose quality falls would stand still.
        var finest = rests || !quality.isPlain ? 1 : MathF.Min(1, MathF.Sqrt(MostWhileMoving / ((float)width * height)));
        // In plain quality at 1920 by 1080, while the camera moves, the root of 1,100,000 /
        // 2,073,600 is 0.728, which gives 1398 by 786 pixels. 1280 by 720 is below the limit and
        // stays whole.
        var (across, up) = ((int)(width * quality.scale * finest), (int)(height * quality.scale * finest));
        var target = finest < 1 ? Target.Fit(ref smaller, across, up) : Target.Fit(ref large, across, up);
        Draw(world, quality, target, rests);
        if (drawnStill == 0) Target.Free(ref stillShadows);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
        // What is enlarged is smooth already.
        Copy(target, quality.isPlain ? 0 : world.rush, quality.softensEdges && finest == 1);
        Leave(width, height);
    }

    /// <summary>What the last picture showed, as if all of it were fading.</summary>
    public static void DrawFading(World world, int width, int height)
    {
        // Takes solids, view and scene as the last Draw left them, so one must have come before.
        // Nothing is cleared: the props go over what the bound framebuffer holds.
        var quality = WorldQuality.current;
        Enter();
        foreach (var hasBones in (ReadOnlySpan<bool>)[false, true])
            DrawAll(solids, Variant(quality, hasBones, isHoley: true), hasBones, isHoley: false, world, quality);
        Leave(width, height);
    }

    public static void DrawInto(World world, Target target)
    {
        Enter();
        Draw(world, WorldQuality.current, target);
        Rlgl.DisableFramebuffer();
        Leave(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    /// <summary>Into the large picture first and from there into the small one, which smooths the edges.</summary>
    public static void DrawSmoothly(World world, Target large, Target small)
    {
        Enter();
        Draw(world, WorldQuality.current, large);
        small.Begin();
        Copy(large, world.rush);
        Rlgl.DisableFramebuffer();
        Leave(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    static void Draw(World world, WorldQuality quality, Target target, bool rests = false)
    {
        (triangles, draws, begun) = (0, 0, 0);
        // Comes first, for the scene, the culling and the choice of meshes are taken from this
        // view. The shadows follow before the target is bound, as they bind framebuffers of their
        // own.
        view = world.MakeView(target.width, target.height);
        DescribeScene(world);
        if (quality.isPlain) DrawFlatShadows(world, quality);
        else DrawShadowMap(world, quality);
        Sort(world, quality.isPlain, rests);
        // The kept picture brings its depth along, so moving props still vanish behind resting
        // ones. DrawResting runs first and may bind its own picture; BeginWith then binds the
        // target.
        if (resting.Count > 0) target.BeginWith(DrawResting(world, quality, target.width, target.height));
        else Begin(target);
        DrawSolids(solids, world, quality);
        if (resting.Count == 0 && world.sky is { } sky) DrawSky(sky);
        BeginClear();
        if (quality.isPlain)
        {
            // With resting props the still shadows are in the kept picture already; laid again
            // they would darken it twice.
            if (resting.Count == 0 && drawnStill != 0) LayShadows(world, stillShadows!, isMoving: false);
            LayShadows(world, movingShadows!, isMoving: true);
        }
        DrawAll(clears, "CLEAR", hasBones: false, isHoley: false, world, quality);
        foreach (var cloud in world.particles) DrawParticles(cloud, world, quality);
    }

    /// <summary>What doesn't move before a camera that doesn't either: drawn once, and kept until something of it changes.</summary>
    static Target DrawResting(World world, WorldQuality quality, int width, int height)
    {
        var hash = new HashCode();
        // If the view, the size, the still shadows, the sky or the look of a prop differs, the
        // picture is drawn again. Each look is up to date because Sort has just asked Rests.
        hash.Add((view, width, height));
        hash.Add(drawnStill);
        hash.Add(world.sky);
        foreach (var prop in resting) hash.Add((prop, prop.look));
        var now = hash.ToHashCode();
        var picture = Target.Fit(ref still, width, height);
        if (now == drawnResting) return picture;
        drawnResting = now;
        Begin(picture);
        DrawSolids(resting, world, quality);
        if (world.sky is { } sky) DrawSky(sky);
        BeginClear();
        if (drawnStill != 0) LayShadows(world, stillShadows!, isMoving: false);
        EndClear();
        return picture;
    }

    static void DrawSolids(List<Prop> props, World world, WorldQuality quality)
    {
        foreach (var isHoley in (ReadOnlySpan<bool>)[false, true])
            foreach (var hasBones in (ReadOnlySpan<bool>)[true, false])
                DrawAll(props, Variant(quality, hasBones, isHoley), hasBones, isHoley, world, quality);
    }

    /// <summary>
    /// The words become the shader's defines, and the whole string is its key in shaders: the same
    /// words in another order would make a second shader.
    /// </summary>
    static string Variant(WorldQuality quality, bool hasBones, bool isHoley) => (quality.isPlain, hasBones, isHoley) switch
    {
        (true, false, false) => "PLAIN",
        (true, true, false) => "PLAIN BONES",
        (true, false, true) => "PLAIN HOLES",
        (true, true, true) => "PLAIN BONES HOLES",
        (false, false, false) => "SHADOWS",
        (false, true, false) => "SHADOWS BONES",
        (false, false, true) => "SHADOWS HOLES",
        (false, true, true) => "SHADOWS BONES HOLES",
    };

    /// <summary>
    /// Depth is still tested, so solids hide what is clear, but not written, so clear things don't
    /// cut each other out. Both sides of a face show.
    /// </summary>
    static void BeginClear()
    {
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
    }

    static void EndClear()
    {
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>What moves by itself is drawn from it. The graphics card has floats only, and the game may stay open for weeks.</summary>
    static float SinceLoad() => (float)(Time.time - Scenes.loadedAt);

    static void DescribeScene(World world)
    {
        var air = world.atmosphere;
        scene[0] = new(view.eye, SinceLoad());
        scene[1] = new(Vector3.Normalize(air.sun), air.clouds);
        scene[2] = new(air.sunLight, 0);
        scene[3] = new(air.skyLight, swayed);
        scene[4] = new(air.groundLight, 0);
        scene[5] = new(air.haze, 0);
        scene[6] = new(air.sunnyHaze, 0);
        scene[7] = new(air.hazeReach, 0);
        scene[8] = new(view.bend, 0);
    }

    /// <summary>Near things first, so that what they hide costs nothing.</summary>
    static void Sort(World world, bool isPlain, bool rests)
    {
        order.Clear();
        foreach (var prop in world.props)
        {
            if (!prop.isVisible || (prop.isOnlyPlain && !isPlain) || !view.Sees(prop.bounds)) continue;
            // Measured to the nearest point of the bounds, not their middle: a wide prop that has
            // the eye inside its bounds is 0 away.
            order.Add((prop, Vector3.Distance(view.eye, Vector3.Clamp(view.eye, prop.bounds.min, prop.bounds.max))));
        }
        order.Sort(nearFirst);
        resting.Clear();
        solids.Clear();
        clears.Clear();
        // Rests counts a frame each time it is asked, so it may be asked only here, once a frame.
        // While the camera moves it isn't asked.
        foreach (var (prop, _) in order) (prop.material.isTransparent ? clears : rests && prop.Rests() ? resting : solids).Add(prop);
        // Blended things must go far to near, as each mixes with what is behind it.
        clears.Reverse();
    }

    static void DrawAll(List<Prop> props, string defines, bool hasBones, bool isHoley, World world, WorldQuality quality)
    {
        WorldShader? shader = null;
        uint texture = 0;
        foreach (var prop in props)
        {
            if ((prop.bones != null) != hasBones || prop.isHoley != isHoley || prop.presence <= 0) continue;
            if (shader == null)
            {
                shader = Shader(defines);
                shader.Use(view, scene);
                shader.UseShadows(shadowView, wideShadowView, ShadowUnit,
                    new(quality.shadowSize, world.shadowWidth * 0.0012f, world.wideShadowWidth * 0.0012f));
            }
            var wanted = prop.material.texture?.id ?? White();
            if (wanted != texture) Rlgl.EnableTexture(texture = wanted);
            SetPaint(shader, prop);
            SetPlaces(shader, prop);
            // With farther at 2.6, a prop 10 metres away takes the mesh for 26.
            var distance = Vector3.Distance(view.eye, Vector3.Clamp(view.eye, prop.bounds.min, prop.bounds.max));
            Draw(prop.At(distance * quality.farther, quality.skipsFinest));
            if (quality.isPlain) BeginPortion();
        }
    }

    /// <summary>
    /// Where the processors draw, they begin with the first part of a picture while the rest is still described. A whole one of many
    /// triangles doesn't fit into what they keep of it, and takes twice as long.
    /// </summary>
    static void BeginPortion()
    {
        const int Portion = 25_000;
        // The shadow shapes of the same Draw count too. With begun at 0, a prop that brings the
        // count to 26,000 flushes, and the next flush comes at 51,000 or later.
        if (triangles - begun < Portion) return;
        begun = triangles;
        OpenGl.Flush();
    }

    static void SetPaint(WorldShader shader, Prop prop)
    {
        var material = prop.material;
        var run = material.scroll * SinceLoad();
        // Only the fraction matters for a texture that repeats: 0.25 pictures a second for 10
        // seconds is 2.5, sent as 0.5. Floor keeps a negative run from 0 to 1, too: -0.3 becomes
        // 0.7.
        shader.SetPaint([new(material.tint, material.opacity * prop.presence), new(prop.glow, prop.shade),
            new(run.X - MathF.Floor(run.X), run.Y - MathF.Floor(run.Y), 0, 0)]);
    }

    static void SetPlaces(WorldShader shader, Prop prop)
    {
        if (prop.bones == null)
        {
            SetRows(0, prop.place);
            shader.SetBones(rows.AsSpan(0, 3));
            return;
        }
        for (var i = 0; i < prop.bones.Length; i++) SetRows(i * 3, prop.bones[i]);
        shader.SetBones(rows.AsSpan(0, prop.bones.Length * 3));
    }

    static void SetRows(int at, in Matrix4x4 place)
    {
        // Matrix4x4 keeps its shift in M41 to M43, so its columns become the rows here. Each gives
        // one coordinate as a dot product with (x, y, z, 1): a shift by 5 along x makes the first
        // row (1, 0, 0, 5).
        rows[at] = new(place.M11, place.M21, place.M31, place.M41);
        rows[at + 1] = new(place.M12, place.M22, place.M32, place.M42);
        rows[at + 2] = new(place.M13, place.M23, place.M33, place.M43);
    }

    static void Draw(Mesh mesh)
    {
        mesh.Draw();
        draws++;
        triangles += mesh.triangles;
    }

    static View shadowView, wideShadowView;
    static Vector3 shadowMiddle, lastMiddle;

    /// <summary>What throws its shape into a shadow map or picture, and where that lies.</summary>
    readonly record struct Casting(View from, Vector3 center, float width, bool coarsest, bool? isStill = null, bool isFlat = false)
    {
        /// <summary>
        /// With isStill true it takes still props, with false the moving ones, and with null both,
        /// since a bool never equals null. A painted shadow keeps a prop out of flat castings only.
        /// </summary>
        public bool Has(Prop prop) => prop.castsShadow && prop.isVisible && prop.isStill != !isStill && !(isFlat && prop.hasPaintedShadow);
    }

    /// <summary>A sharp one for what is near, and a wide one so that the country beyond has its shadows, too.</summary>
    static void DrawShadowMap(World world, WorldQuality quality)
    {
        var (sun, size, width) = (world.atmosphere.sun, quality.shadowSize, world.shadowWidth);
        shadowView = View.FromSun(sun, world.shadowCenter, width, size);
        DrawShadowMap(world, ref shadowMap, ShadowUnit, size, new(shadowView, world.shadowCenter, width, coarsest: false));
        width = world.wideShadowWidth;
        if (width == 0) return;
        var ahead = Vector3.Normalize((world.shadowCenter - view.eye) with { Y = 0 });
        // Where a side of the square lies along ahead, it reaches from 0.06 of its width behind
        // the eye to 0.94 before it: at 200 metres, 12 behind and 188 ahead.
        var center = (view.eye with { Y = 0 }) + ahead * (width * 0.44f);
        wideShadowView = View.FromSun(sun, center, width, size);
        DrawShadowMap(world, ref wideShadowMap, WideShadowUnit, size, new(wideShadowView, center, width, coarsest: true));
    }

    static void DrawShadowMap(World world, ref Target? target, int unit, int size, in Casting casting)
    {
        var map = Target.Fit(ref target, size, size, keepsDepth: true);
        Begin(map);
        DrawShapes(world, casting);
        // The map stays on its unit for the props drawn later. Slot 0 must be active again, since
        // their textures are bound without naming a slot.
        Rlgl.ActiveTextureSlot(unit);
        Rlgl.EnableTexture(map.texture);
        Rlgl.ActiveTextureSlot(0);
    }

    /// <summary>
    /// Without a graphics card: the casters laid flat on the ground, as a picture that then lies over it. Those that never
    /// move are drawn once and kept.
    /// </summary>
    static void DrawFlatShadows(World world, WorldQuality quality)
    {
        // FlatOnGround rounds this copy to whole pixels, so a centre that creeps by less than one
        // may still count as unmoved. LayShadows puts the ground at the same rounded place.
        shadowMiddle = world.shadowCenter;
        shadowView = View.FlatOnGround(world.atmosphere.sun, ref shadowMiddle, world.shadowWidth, quality.shadowSize);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        // Where the shadows follow the camera nothing can be kept.
        var still = shadowMiddle == lastMiddle ? DescribeStill(world) : 0;
        lastMiddle = shadowMiddle;
        Casting flat = new(shadowView, world.shadowCenter, world.shadowWidth, coarsest: true, isStill: true, isFlat: true);
        if (still != 0 && still != drawnStill)
        {
            Begin(Target.Fit(ref stillShadows, quality.shadowSize, quality.shadowSize, isFlat: true));
            DrawShapes(world, flat);
        }
        drawnStill = still;
        Begin(Target.Fit(ref movingShadows, quality.shadowSize, quality.shadowSize, isFlat: true));
        // Must come after the still shapes, which mark cells, too: only those of the moving
        // picture may be left for LayShadows.
        Array.Clear(shaded);
        DrawShapes(world, flat with { isStill = still == 0 ? null : false });
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    /// <summary>Another number when anything about the still casters has changed; 0 without any.</summary>
    static int DescribeStill(World world)
    {
        var (hash, any) = (new HashCode(), false);
        foreach (var prop in world.props)
        {
            if (!prop.isStill || !prop.castsShadow || prop.hasPaintedShadow || !prop.isVisible) continue;
            any = true;
            // This is the hash of the object itself, not of its place, as isStill promises that
            // the place stays. Adding, removing, hiding or showing a caster changes the result.
            hash.Add(prop.GetHashCode());
        }
        if (!any) return 0;
        hash.Add(world.shadowCenter);
        hash.Add(world.atmosphere.sun);
        // The lowest bit is set because 0 means that there are no still casters: 6 becomes 7.
        return hash.ToHashCode() | 1;
    }

    /// <summary>
    /// Needs depth writing on, because OpenGL clears depth only then. Alpha starts at 0, so
    /// untouched parts of a shadow picture hold nothing.
    /// </summary>
    static void Begin(Target picture)
    {
        picture.Begin();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    static void DrawShapes(World world, in Casting casting)
    {
        DrawShapes(world, Shader("SHAPE"), hasBones: false, casting);
        DrawShapes(world, Shader("SHAPE BONES"), hasBones: true, casting);
    }

    static void DrawShapes(World world, WorldShader shader, bool hasBones, in Casting casting)
    {
        var isReady = false;
        var reach = casting.width / 2 + 2;
        foreach (var prop in world.props)
        {
            if ((prop.bones != null) != hasBones || !casting.Has(prop)) continue;
            var away = Vector3.Abs(Vector3.Clamp(casting.center, prop.bounds.min, prop.bounds.max) - casting.center);
            if (away.X > reach || away.Z > reach) continue;
            if (!isReady) shader.Use(casting.from, scene);
            isReady = true;
            if (casting.isFlat) MarkShaded(prop.bounds);
            SetPlaces(shader, prop);
            Draw(casting.coarsest ? prop.coarsest : prop.At(away.Length(), false));
        }
    }

    /// <summary>The parts of the ground that a thing's shadow can reach.</summary>
    static void MarkShaded(in Bounds bounds)
    {
        var (middle, half) = (new Vector4(bounds.center, 1), bounds.size / 2);
        (int from, int to) Reach(Vector4 row)
        {
            // The picture runs from -1 to 1, and far is half the thing's extent in it plus a
            // little for rounding. With at 0.1 and far 0.16, the ends -0.06 and 0.26 fall in cells
            // 7 and 10. What lies outside is clamped to the border cells.
            var (at, far) = (Vector4.Dot(row, middle), Vector3.Dot(Vector3.Abs(new(row.X, row.Y, row.Z)), half) + 0.01f);
            int Cell(float place) => Math.Clamp((int)((place + 1) / 2 * GroundCells), 0, GroundCells - 1);
            return (Cell(at - far), Cell(at + far));
        }
        var (x, z) = (Reach(shadowView.clipX), Reach(shadowView.clipY));
        for (var row = z.from; row <= z.to; row++) Array.Fill(shaded, true, row * GroundCells + x.from, x.to - x.from + 1);
    }

    /// <summary>Moving shadows don't darken anew what lies in a still one, and only the cells that they reach are drawn.</summary>
    static void LayShadows(World world, Target shadows, bool isMoving)
    {
        var shader = Shader("CLEAR BLURRED");
        shader.Use(view, scene);
        Rlgl.ActiveTextureSlot(ShadowUnit);
        Rlgl.EnableTexture(isMoving && drawnStill != 0 ? stillShadows!.texture : 0);
        Rlgl.ActiveTextureSlot(0);
        shader.UseShadows(default, default, ShadowUnit, default);
        Rlgl.EnableTexture(shadows.texture);
        shader.SetPaint([new(world.atmosphere.shadow, 0.55f), default, new(0, 0, 1f / shadows.width, 1f / shadows.height)]);
        // The mesh is one metre wide: it is stretched to the width of the shadows and lifted 2.5
        // centimetres, so that it doesn't flicker in the ground.
        SetRows(0, Matrix4x4.CreateScale(world.shadowWidth, 1, world.shadowWidth)
            * Matrix4x4.CreateTranslation(shadowMiddle + new Vector3(0, 0.025f, 0)));
        shader.SetBones(rows.AsSpan(0, 3));
        if (!isMoving)
        {
            Draw(ground);
            return;
        }
        // Neighbouring marked cells go in one call, at six indices a cell: 5 to 7 give Draw(30,
        // 18). A run may go on from one row into the next, as the mesh is built in the same order.
        for (var first = 0; first < shaded.Length; first++)
        {
            var last = first;
            while (last < shaded.Length && shaded[last]) last++;
            if (last > first) ground.Draw(first * 6, (last - first) * 6);
            first = last;
        }
    }

    static void DrawSky(WorldTexture sky)
    {
        var shader = Shader("SKY");
        // The eye is inside the dome. As the dome writes no depth, it hides nothing that is drawn
        // later, while solids drawn before it stay in front.
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        shader.Use(view, scene);
        shader.SetPaint([Vector4.One, default, default]);
        Rlgl.EnableTexture(sky.id);
        Draw(skyDome);
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    static void DrawParticles(Particles cloud, World world, WorldQuality quality)
    {
        if (cloud.count == 0) return;
        var shader = Shader("CLEAR");
        shader.Use(view, scene);
        Rlgl.EnableTexture(cloud.texture?.id ?? White());
        shader.SetPaint([Vector4.One, default, default]);
        SetRows(0, Matrix4x4.Identity);
        shader.SetBones(rows.AsSpan(0, 3));
        triangles += cloud.Draw(view.eye, world.shot, quality.particles) * 2;
        draws++;
    }

    static void Copy(Target from, float rush, bool softens = false)
    {
        // Draw has left blending on and depth writing off. Here each pixel replaces what was
        // there, in the framebuffer that the caller has bound.
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthMask();
        Rlgl.DisableBackfaceCulling();
        var shader = Shader(softens ? "COPY SOFTEN" : rush > 0 ? "COPY RUSH" : "COPY");
        shader.Use(view, scene);
        shader.SetPaint([new(rush, 1f / from.width, 1f / from.height, 0), default, default]);
        Rlgl.EnableTexture(from.texture);
        screen.Draw();
    }

    static void Enter()
    {
        // raylib collects its drawings; what waits must go out before the state changes under it.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        Rlgl.DisableScissorTest();
        // rlgl skips a mode that it believes is set already. Going through another one makes sure
        // that the blending really reaches OpenGL.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.ActiveTextureSlot(0);
    }

    static void Leave(int width, int height)
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.Viewport(0, 0, width, height);
    }

    static WorldShader Shader(string defines)
    {
        if (!shaders.TryGetValue(defines, out var shader)) shaders[defines] = shader = new(defines.Split(' '));
        return shader;
    }

    static unsafe uint White()
    {
        // One white pixel stands for no texture, so that the same shader leaves the vertex colours
        // as they are. It is made once, at first use.
        if (white != 0) return white;
        var pixel = uint.MaxValue;
        return white = Rlgl.LoadTexture(&pixel, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    static MeshData MakeDome()
    {
        const int Around = 48, Rows = 8;
        const float Lowest = -6, Highest = 52;
        var builder = new MeshBuilder();
        Corner At(int i, int row)
        {
            // Row 0 lies at -6 degrees and each next one 7.25 higher, up to 52 at row 8. Row 9 is
            // the point overhead, where the quads close to triangles.
            var (turn, rise) = (MathF.Tau * i / Around, (Lowest + (Highest - Lowest) * row / Rows) * MathF.PI / 180);
            if (row > Rows) rise = MathF.PI / 2;
            var point = new Vector3(MathF.Sin(turn) * MathF.Cos(rise), MathF.Sin(rise), MathF.Cos(turn) * MathF.Cos(rise)) * 100;
            // The sky's picture repeats four times around. Corner 48 lies on corner 0 but reads at
            // 4.37 instead of 0.37, or the last quad would run back through all four.
            return new(point, -point, Rgb.White, new(4 * i / (float)Around + 0.37f, row > Rows ? 0 : 1 - row / (float)Rows));
        }
        for (var row = 0; row <= Rows; row++)
            for (var i = 0; i < Around; i++) builder.Quad(At(i, row), At(i + 1, row), At(i + 1, row + 1), At(i, row + 1));
        return builder.Build();
    }

    static MeshData MakeScreen()
    {
        var builder = new MeshBuilder();
        static Corner At(float x, float y) => new(new(x * 2 - 1, y * 2 - 1, 0), -Vector3.UnitZ, Rgb.White, new(x, y));
        builder.Quad(At(0, 0), At(1, 0), At(1, 1), At(0, 1));
        return builder.Build();
    }

    /// <summary>One metre each way, in cells that can follow the bend of the road.</summary>
    static MeshData MakeGround()
    {
        var builder = new MeshBuilder();
        static Corner At(int x, int z) =>
            new(new(x / (float)GroundCells - 0.5f, 0, z / (float)GroundCells - 0.5f), Vector3.UnitY, Rgb.White,
                new(x / (float)GroundCells, z / (float)GroundCells));
        // Row by row with x running first, the order in which MarkShaded and LayShadows count
        // cells. Place and texture run alike: corner (8, 8) is the middle of the mesh and reads
        // the texture at 0.5, 0.5.
        for (var z = 0; z < GroundCells; z++)
            for (var x = 0; x < GroundCells; x++) builder.Quad(At(x, z), At(x + 1, z), At(x + 1, z + 1), At(x, z + 1));
        return builder.Build();
    }
}
