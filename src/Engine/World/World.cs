using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// A 3D world: what stands in it, its light and its camera. x points right, y up, z forward, in metres.
/// Without a window everything in it moves on, undrawn.
/// </summary>
public class World : Component
{
    internal static readonly List<World> shown = [];
    static bool isListening;

    /// <summary>The one that was made last, or null.</summary>
    public static World? newest => shown.Count > 0 ? shown[^1] : null;

    /// <summary>What the last picture of a world cost.</summary>
    public static (int triangles, int draws) cost => (WorldRenderer.triangles, WorldRenderer.draws);

    public readonly List<Prop> props = [];
    public readonly List<Particles> particles = [];
    public Atmosphere atmosphere = new();
    /// <summary>A quarter of the horizon, from 6 degrees below it to 52 above; it repeats.</summary>
    public WorldTexture? sky;
    public Shot shot = new(new(0, 2, -5), default, 60);
    /// <summary>Moves the whole picture, in widths and heights of the window.</summary>
    public Vector2 shift;
    /// <summary>Far things move aside (x) and up (y) by this times their squared distance beyond z metres: a straight road winds.</summary>
    public Vector3 bend;
    /// <summary>Where things throw shadows: a square around the middle.</summary>
    public Vector3 shadowCenter;
    public float shadowWidth = 26;
    /// <summary>Beyond that square, with a graphics card: coarse shadows ahead of the camera in a square this wide, or none.</summary>
    public float wideShadowWidth;
    /// <summary>0 to 1: how much speed blurs the edges of the picture, where the graphics card can afford it.</summary>
    public float rush;
    /// <summary>How fast leaves and flags sway; 1 is a calm day.</summary>
    public float breeze = 1;
    /// <summary>Off for a world that is only seen in a <see cref="WorldPicture"/>.</summary>
    public bool isInWindow = true;

    /// <summary>
    /// Where a point is in the window, in pixels from its lower left corner; z is its distance, negative behind the camera.
    /// </summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var (width, height) = Window.size;
        var place = MakeView(width, height).Project(point);
        return new(place.X * width, place.Y * height, place.Z);
    }

    /// <summary>From the camera through a pixel of the window, counted from its lower left corner.</summary>
    public (Vector3 origin, Vector3 direction) Ray(Vector2 pixel)
    {
        var (width, height) = Window.size;
        return (shot.position, MakeView(width, height).Ray(pixel / new Vector2(width, height)));
    }

    /// <summary>Draws it unseen: a first picture takes many times longer than the next.</summary>
    /// <param name="withFading">Things in it will fade and vanish.</param>
    public void DrawAhead(bool withFading = false)
    {
        if (!Window.isOpen) return;
        var (width, height) = Window.size;
        WorldRenderer.DrawInWindow(this, width, height);
        if (withFading) WorldRenderer.DrawFading(this, width, height);
    }

    internal View MakeView(int width, int height) => new(shot, width / (float)Math.Max(1, height), shift, bend);

    protected internal override void OnActivated()
    {
        shown.Add(this);
        if (isListening) return;
        isListening = true;
        Speaker.listener = Listen;
        Window.drawWorld += DrawInWindow;
    }

    protected internal override void OnDeactivated() => shown.Remove(this);

    protected internal override void OnFrame()
    {
        foreach (var cloud in particles) cloud.Move(Time.deltaTime);
    }

    /// <summary>One hears from where one sees.</summary>
    static (Vector3, Vector3) Listen()
    {
        var shot = newest?.shot ?? new(default, Vector3.UnitZ, 60);
        return (shot.position, Vector3.Normalize(Vector3.Cross(shot.up, shot.target - shot.position)));
    }

    static void DrawInWindow()
    {
        if (shown.Count == 0 || Stage.hidesWorld || Raylib.IsWindowMinimized()) return;
        WorldQuality.Watch(Time.unscaledDeltaTime);
        var (width, height) = Window.size;
        foreach (var world in shown)
            if (world.isInWindow) WorldRenderer.DrawInWindow(world, width, height);
    }
}
