using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows an image as it is: a downloaded photo, a film or what a 3D camera sees.</summary>
public class RawImage : Graphic
{
    public RawImage() => takesTouches = true;

    public SKImage? texture;
    /// <summary>For what changes with every frame. Asked when it is drawn.</summary>
    public Func<SKImage?>? source;
    /// <summary>The part of the texture that is seen, as fractions from its lower left corner. Beyond 0 and 1 it repeats.</summary>
    public (Vector2 position, Vector2 size) uvRect = (Vector2.Zero, Vector2.One);

    protected internal override float PreferredWidth() => texture?.Width ?? 0;
    protected internal override float PreferredHeight(float width) => texture?.Height ?? 0;

    protected internal override void Draw(CanvasSurface surface, SKRect box)
    {
        if ((source?.Invoke() ?? texture) is not { } image || color.Alpha == 0) return;
        var (position, size) = uvRect;
        if (position.X >= 0 && position.Y >= 0 && position.X + size.X <= 1 && position.Y + size.Y <= 1)
        {
            var part = SKRect.Create(position.X * image.Width, (1 - position.Y - size.Y) * image.Height, size.X * image.Width,
                size.Y * image.Height);
            surface.Draw(image, box, part, shownColor, grey);
            return;
        }
        DrawRepeated(surface, image, box, position, size);
    }

    void DrawRepeated(CanvasSurface surface, SKImage image, SKRect box, Vector2 position, Vector2 size)
    {
        if (size.X <= 0 || size.Y <= 0) return;
        var whole = new Vector2(box.Width, box.Height) / size;
        if (whole.X < 1 || whole.Y < 1) return;
        var left = box.Left - Curve.Modulo(position.X, 1) * whole.X;
        var bottom = box.Bottom + Curve.Modulo(position.Y, 1) * whole.Y;
        surface.Save();
        surface.Clip(box);
        for (var y = bottom; y > box.Top; y -= whole.Y)
            for (var x = left; x < box.Right; x += whole.X)
                surface.Draw(image, SKRect.Create(x, y - whole.Y, whole.X, whole.Y), null, shownColor, grey);
        surface.Restore();
    }
}
