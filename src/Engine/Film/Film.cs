using SkiaSharp;

namespace Engine;

/// <summary>
/// Moving pictures made by code. A film is prepared once, then asked for its picture at any time; it needs no window, but what
/// a 3D world adds is missing without one.
/// </summary>
public abstract class Film : IDisposable
{
    public abstract int width { get; }
    public abstract int height { get; }
    /// <summary>In seconds.</summary>
    public abstract float length { get; }
    public virtual float frameRate => 30;

    /// <summary>Makes all that the pictures need.</summary>
    public virtual Task Prepare() => Task.CompletedTask;

    /// <summary>Moves on to a time, never backwards unless the film begins anew.</summary>
    public virtual void MoveTo(float time) { }

    /// <summary>The picture of the moment. It is the film's own and changes with the next one.</summary>
    public abstract SKImage Draw();

    public virtual void Dispose() => GC.SuppressFinalize(this);
}
