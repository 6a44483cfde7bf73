/*
 * Renders a film into one surface that is used again for each picture. MoveTo only stores the
 * time; Draw then lets the subclass paint for that time and takes a snapshot. Draw does not clear
 * the surface, so Paint must cover what the picture before left there.
 */
using SkiaSharp;

namespace Game;

/// <summary>A film without a world: each of its pictures is drawn flat, from the time alone.</summary>
abstract class DrawnFilm : Film
{
    readonly SKSurface surface;
    SKImage? last;

    protected DrawnFilm(int width, int height)
    {
        (this.width, this.height) = (width, height);
        surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        pen = new(surface.Canvas);
    }

    public override int width { get; }
    public override int height { get; }
    protected Pen pen { get; }
    protected float time { get; private set; }

    public override void MoveTo(float time) => this.time = time;

    protected abstract void Paint();

    public override SKImage Draw()
    {
        Paint();
        // The film owns its pictures: each one is valid only until the next Draw or Dispose.
        last?.Dispose();
        return last = surface.Snapshot();
    }

    public override void Dispose()
    {
        last?.Dispose();
        surface.Dispose();
    }
}
