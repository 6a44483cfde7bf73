using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture for things in the 3D world, painted on any thread. It goes to the graphics card when it is first drawn.
/// Everything that has only a vertex colour uses a white patch in the upper left corner, so keep that corner free.
/// </summary>
public sealed unsafe class WorldTexture : IDisposable
{
    const int WrapAcross = 0x2802, WrapAlong = 0x2803, Magnify = 0x2800, Minify = 0x2801;
    const int Repeat = 0x2901, Clamp = 0x812F, Linear = 0x2601, LinearWithMipmaps = 0x2703, NearestMipmap = 0x2701, Anisotropy = 0x3000;
    /// <summary>Side of the white patch, as a part of the width.</summary>
    const float Patch = 8 / 1024f;

    readonly int width, height, levels;
    readonly bool repeats;
    readonly PixelFormat format = PixelFormat.UncompressedR8G8B8A8;
    /// <summary>How sharp it stays when it is seen from the side. Counts when it is first drawn.</summary>
    public int anisotropy = 8;
    uint* pixels;
    uint texture;

    WorldTexture(SKBitmap bitmap, bool repeats, bool mipmaps)
    {
        (width, height, this.repeats) = (bitmap.Width, bitmap.Height, repeats);
        levels = mipmaps ? 1 + (int)Math.Log2(Math.Max(width, height)) : 1;
        var count = 0L;
        for (var level = 0; level < levels; level++) count += (long)Math.Max(1, width >> level) * Math.Max(1, height >> level);
        pixels = (uint*)NativeMemory.Alloc((nuint)count * sizeof(uint));
        Buffer.MemoryCopy((void*)bitmap.GetPixels(), pixels, count * 4, (long)width * height * 4);
        var from = pixels;
        for (var level = 1; level < levels; level++) from = Halve(from, Math.Max(1, width >> (level - 1)),
            Math.Max(1, height >> (level - 1)));
    }

    /// <summary>White, as thick as the bitmap says: a quarter of the memory.</summary>
    public WorldTexture(SKBitmap thickness)
    {
        (width, height, levels, format) = (thickness.Width, thickness.Height, 1, PixelFormat.UncompressedGrayscale);
        pixels = (uint*)NativeMemory.Alloc((nuint)(width * height));
        thickness.GetPixelSpan().CopyTo(new(pixels, width * height));
    }

    ~WorldTexture() => NativeMemory.Free(pixels);

    public static WorldTexture Paint(int width, int height, Action<SKCanvas> paint, bool repeats = false, bool mipmaps = true,
        bool whitePatch = true)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(whitePatch ? SKColors.White : SKColors.Transparent);
        paint(canvas);
        if (whitePatch)
        {
            using var white = new SKPaint { Color = SKColors.White };
            canvas.DrawRect(0, 0, width * Patch, height * Patch, white);
        }
        canvas.Flush();
        return new(bitmap, repeats, mipmaps);
    }

    public void Dispose()
    {
        Free();
        if (texture != 0) Rlgl.UnloadTexture(texture);
        texture = 0;
        GC.SuppressFinalize(this);
    }

    internal uint id
    {
        get
        {
            if (pixels != null) Upload();
            return texture;
        }
    }

    /// <summary>Brings it to the graphics card now: a large one would hold up the first frame that shows it.</summary>
    public void Upload()
    {
        if (pixels == null) return;
        texture = Rlgl.LoadTexture(pixels, width, height, format, levels);
        Free();
        if (format == PixelFormat.UncompressedGrayscale) OpenGl.Swizzle(texture, OpenGl.Alpha, OpenGl.Red);
        Rlgl.TextureParameters(texture, WrapAcross, repeats ? Repeat : Clamp);
        Rlgl.TextureParameters(texture, WrapAlong, repeats ? Repeat : Clamp);
        Rlgl.TextureParameters(texture, Magnify, Linear);
        var soft = WorldQuality.isSoftwareRenderer;
        Rlgl.TextureParameters(texture, Minify, levels == 1 ? Linear : soft ? NearestMipmap : LinearWithMipmaps);
        // In software this filter costs seconds a frame.
        if (levels > 1 && !soft) Rlgl.TextureParameters(texture, Anisotropy, anisotropy);
    }

    void Free()
    {
        NativeMemory.Free(pixels);
        pixels = null;
    }

    /// <summary>Writes the next level behind this one and returns it.</summary>
    static uint* Halve(uint* from, int width, int height)
    {
        var to = from + width * height;
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        for (var y = 0; y < halfHeight; y++)
        {
            var upper = from + Math.Min(y * 2, height - 1) * width;
            var lower = from + Math.Min(y * 2 + 1, height - 1) * width;
            for (var x = 0; x < halfWidth; x++)
            {
                var (left, right) = (Math.Min(x * 2, width - 1), Math.Min(x * 2 + 1, width - 1));
                to[y * halfWidth + x] = Mean(Mean(upper[left], lower[right]), Mean(upper[right], lower[left]));
            }
        }
        return to;
    }

    /// <summary>The mean of two colours, of all four bytes at once.</summary>
    static uint Mean(uint a, uint b) => (a & b) + (((a ^ b) & 0xFEFEFEFE) >> 1);
}
