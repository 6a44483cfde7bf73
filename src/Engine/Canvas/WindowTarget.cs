using SkiaSharp;

namespace Engine;

/// <summary>How the interface gets into the window that raylib opened.</summary>
abstract class WindowTarget : IDisposable
{
    /// <summary>Without a graphics card Skia alone is several times faster than Skia over a processor that plays one.</summary>
    public static WindowTarget Open() => WorldQuality.isSoftwareRenderer ? new BitmapTarget() : new OpenGlTarget();

    public virtual GRContext? context => null;

    public abstract SKSurface CreateSurface(int width, int height);
    /// <summary>Before a frame's interface is drawn, and after it.</summary>
    public abstract void Enter();
    public abstract void Leave(SKSurface surface);

    /// <summary>What raylib drew so far, where the surface doesn't hold it already. Dispose it.</summary>
    public virtual SKImage? ReadWorld() => null;

    public abstract void Dispose();
}
