/*
 * Lets Skia paint the interface into native memory and lays the result over the window through a
 * raylib texture of the same size. CreateSurface allocates both and must come first; then each
 * frame runs Enter, which wipes the memory, the drawing by Skia, and Leave, which uploads strips
 * of rows and draws just the tiles that hold something. Skia's surface paints straight into that
 * memory, so it must no longer be used once Free has run.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>The interface is drawn in memory and laid over the window as a texture, only where there is something to see.</summary>
sealed unsafe class BitmapTarget : WindowTarget
{
    const int Tile = 64;
    uint* pixels;
    int width, height;
    Texture2D texture;

    public override SKSurface CreateSurface(int width, int height)
    {
        Free();
        (this.width, this.height) = (width, height);
        pixels = (uint*)NativeMemory.AllocZeroed((nuint)(width * height), sizeof(uint));
        texture = new()
        {
            Id = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1), Width = width, Height = height, Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        // Skia is fastest with blue first, raylib knows only red first: the texture turns them as it is read.
        if (SKImageInfo.PlatformColorType == SKColorType.Bgra8888)
        {
            OpenGl.Swizzle(texture.Id, OpenGl.Red, OpenGl.Blue);
            OpenGl.Swizzle(texture.Id, OpenGl.Blue, OpenGl.Red);
        }
        return SKSurface.Create(CanvasSurface.Format(width, height), (nint)pixels, width * sizeof(uint));
    }

    public override void Enter()
    {
        // The other processors finish the world while this one draws the interface.
        OpenGl.Flush();
        // Leave takes a pixel of 0 for nothing to show, so what the last frame painted has to go
        // first.
        new Span<uint>(pixels, width * height).Clear();
    }

    public override void Leave(SKSurface surface)
    {
        // In units of the window, which can hold several pixels each.
        var unit = (float)Raylib.GetScreenWidth() / width;
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        for (var top = 0; top < height; top += Tile)
        {
            var rows = Math.Min(Tile, height - top);
            // A strip of zeros is neither uploaded nor drawn. The texture may keep older rows
            // there, which stay unseen because no tile of them is shown.
            if (new Span<uint>(pixels + top * width, rows * width).IndexOfAnyExcept(0u) < 0) continue;
            Rlgl.UpdateTexture(texture.Id, 0, top, width, rows, PixelFormat.UncompressedR8G8B8A8, pixels + top * width);
            for (var left = 0; left < width;)
            {
                var right = left;
                while (right < width && !IsEmpty(right, top, rows)) right += Tile;
                // Neighbouring tiles become one rectangle. At a width of 1000, a run from 960 ends
                // at 1024 and is cut to 1000, so it is 40 pixels wide.
                if (right > left) Show(new(left, top, Math.Min(right, width) - left, rows), unit);
                // The tile at right is empty or past the edge, so the search goes on behind it.
                left = right + Tile;
            }
        }
        Raylib.EndBlendMode();
    }

    public override SKImage ReadWorld()
    {
        Rlgl.DrawRenderBatchActive();
        var read = Rlgl.ReadScreenPixels(width, height);
        // The pixels are copied, so raylib's buffer can be freed at once.
        var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)read);
        Raylib.MemFree(read);
        return image;
    }

    public override void Dispose() => Free();

    void Show(Rectangle part, float unit)
    {
        var place = new Rectangle(part.X * unit, part.Y * unit, part.Width * unit, part.Height * unit);
        Raylib.DrawTexturePro(texture, part, place, Vector2.Zero, 0, Color.White);
    }

    bool IsEmpty(int left, int top, int rows)
    {
        var length = Math.Min(Tile, width - left);
        for (var y = top; y < top + rows; y++)
            if (new Span<uint>(pixels + y * width + left, length).IndexOfAnyExcept(0u) >= 0) return false;
        return true;
    }

    void Free()
    {
        if (pixels == null) return;
        NativeMemory.Free(pixels);
        pixels = null;
        Rlgl.UnloadTexture(texture.Id);
    }
}
