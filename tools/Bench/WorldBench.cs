/*
 * Measures how long frames of the 3D worlds take in a real window. Run paints the textures first,
 * so that no scene pays for them while it is built. Then the same number of balls is drawn twice,
 * by raylib alone and as props of a world, to show what light and haze cost. Scenes3D sends a list
 * of races and the camp through Scene at two qualities. WorldQuality.current is shared state that
 * stays as last set, and scenes are cleared after each measurement.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Game;
using Raylib_cs;

/// <summary>Frames of the 3D worlds in a window of 540 x 960, as this machine draws them.</summary>
static class WorldBench
{
    const int Width = 540, Height = 960, Frames = 60, Balls = 14, Rings = 40, Slices = 40;

    public static void Run()
    {
        Window.Open("Bench");
        // Zero lifts raylib's limit on the frame rate; with a limit the waiting would be measured
        // instead of the drawing.
        Raylib.SetTargetFPS(0);
        Raylib.SetWindowSize(Width, Height);
        Window.DrawFrame();
        Console.WriteLine($"  software renderer: {WorldQuality.isSoftwareRenderer}");
        Measure.Once("all textures of the worlds, painted", () => WorldArt.Prepare().Wait());
        DrawPlainly(Balls);
        DrawAsWorld(Balls);
        Scenes3D(WorldQuality.Middle);
        Scenes3D(WorldQuality.Low);
    }

    static void Scenes3D(WorldQuality quality)
    {
        WorldQuality.current = quality;
        Console.WriteLine($"  {(quality == WorldQuality.Low ? "low" : "middle")} quality");
        foreach (var moment in new[] { "follow", "sprint", "victory" }) Scene("race, " + moment,
            () => WorldPictures.Race("valley", moment));
        Scene("camp", () => WorldPictures.Camp(1, 4));
        foreach (var land in new[] { "coast", "mountains", "autumn", "city" }) Scene(land, () => WorldPictures.Race(land, "follow"));
    }

    /// <summary>For comparison: balls by raylib's own call, in one colour and without light.</summary>
    static void DrawPlainly(int balls)
    {
        var sphere = Raylib.GenMeshSphere(1, Rings, Slices);
        var material = Raylib.LoadMaterialDefault();
        var camera = new Camera3D(new(0, 8, 22), default, new(0, 1, 0), 50, CameraProjection.Perspective);
        Measure.Each($"raylib alone, {balls * sphere.TriangleCount} plain triangles", () =>
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Color.SkyBlue);
            Raylib.BeginMode3D(camera);
            // Rows of five: ball 7 has column 2 and row 1, so it stands at x = 2 * 3 - 6 = 0 and z
            // = -3. The matrix is transposed because System.Numerics keeps the translation in the
            // last row and raylib expects it in the last column.
            for (var i = 0; i < balls; i++)
                Raylib.DrawMesh(sphere, material, Matrix4x4.Transpose(Matrix4x4.CreateTranslation(i % 5 * 3 - 6, 0, i / 5 * -3)));
            Raylib.EndMode3D();
            Raylib.EndDrawing();
        }, Frames);
        Raylib.UnloadMesh(sphere);
    }

    /// <summary>The same balls as props of a world, with its light and haze.</summary>
    static void DrawAsWorld(int balls)
    {
        WorldQuality.current = WorldQuality.Low;
        // The camera looks from -22 here and the rows run towards positive z, the mirror image of
        // DrawPlainly, so the balls are equally far away in both.
        var world = new World { shot = new(new(0, 8, -22), default, 50) };
        var builder = new MeshBuilder();
        builder.Ball(default, Vector3.One, Slices, Rings);
        var (mesh, material) = (new Engine.Mesh(builder.Build()), new Engine.Material());
        for (var i = 0; i < balls; i++)
            world.props.Add(new(mesh, material) { place = Matrix4x4.CreateTranslation(i % 5 * 3 - 6, 0, i / 5 * 3) });
        var holder = new SceneObject("balls");
        holder.Attach(world);
        Scenes.active.Add(holder);
        // One frame has to be drawn before the measurement, since its title already reads the
        // triangles from World.cost.
        Window.DrawFrame();
        Measure.Each($"the same as a world, {World.cost.triangles} lit triangles", () =>
        {
            Loop.Frame(1 / 60f);
            Window.DrawFrame();
        }, Frames);
        // The props still use the mesh, so the scene goes before the mesh is disposed.
        Scenes.Clear();
        mesh.Dispose();
    }

    static void Scene(string name, Func<World> build)
    {
        var clock = Stopwatch.StartNew();
        var world = build();
        while (world is RaceWorld { isReady: false } or CampWorld { isReady: false }) WorldPictures.Turn(1);
        var built = clock.ElapsedMilliseconds;
        // Some turns and five drawn frames pass unmeasured, so that what happens only at the start
        // doesn't distort the times.
        WorldPictures.Turn(20);
        for (var i = 0; i < 5; i++) Window.DrawFrame();
        var times = new double[Frames];
        var loop = 0.0;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60f);
            // Taken halfway through the frame: loop holds the part before drawing, while times[i]
            // runs from the same start and includes both.
            loop += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            Window.DrawFrame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // Counts what this thread allocated, so work on other threads doesn't show up here.
        allocated = (GC.GetAllocatedBytesForCurrentThread() - allocated) / Frames;
        // Sorted for the percentile: with 60 frames the index is 60 * 95 / 100 = 57, which leaves
        // two slower frames above it.
        Array.Sort(times);
        var (triangles, draws) = World.cost;
        Console.WriteLine(
            $"  {name,-20}{times.Average(),6:0.0} ms on average, {times[Frames * 95 / 100],5:0.0} at the 95th percentile, "
                + $"{loop / Frames,4:0.0} of it before drawing; {triangles,7} triangles, {draws,3} draws, {allocated,5} B a frame; "
                + $"built in {built} ms");
        Scenes.Clear();
    }
}
