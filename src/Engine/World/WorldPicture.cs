using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A world drawn into a picture for the interface, on a clear ground unless the world has a sky. Without a window the
/// picture stays empty, in the right size.
/// </summary>
public sealed unsafe class WorldPicture(int width, int height) : IDisposable
{
    const int Smoothing = 2;
    const uint RedFirst = 0x1908, BlueFirst = 0x80E1, Bytes = 0x1401;
    static readonly delegate* unmanaged<int, int, int, int, uint, uint, byte*, void> readPixels =
        (delegate* unmanaged<int, int, int, int, uint, uint, byte*, void>)OpenGl.Find("glReadPixels");
    readonly SKBitmap pixels = new(CanvasSurface.Format(width, height));
    byte* read;
    Target? large, small;
    SKImage? drawn;

    public int width { get; } = width;
    public int height { get; } = height;

    /// <summary>As it was at the last <see cref="Refresh"/>. Don't keep it beyond the next one.</summary>
    public SKImage image => drawn ??= SKImage.FromBitmap(pixels);

    /// <summary>Where a point of the world is in the picture, 0 to 1 from its lower left corner; z is its distance.</summary>
    public Vector3 Place(World world, Vector3 point) => world.MakeView(width, height).Project(point);

    /// <summary>
    /// Draws the world as it is now. Call it once a frame at most, and only while the picture is seen. What moves may do
    /// without smooth edges where the processor draws.
    /// </summary>
    public void Refresh(World world, bool isMoving = false)
    {
        if (!Window.isOpen) return;
        var picture = Target.Fit(ref small, width, height);
        if (isMoving && WorldQuality.current.scale == 1) WorldRenderer.DrawInto(world, picture);
        else WorldRenderer.DrawSmoothly(world, Target.Fit(ref large, width * Smoothing, height * Smoothing), picture);
        Read(picture);
        var to = (byte*)pixels.GetPixels();
        var row = width * 4;
        // The graphics card counts rows from below.
        for (var y = 0; y < height; y++) Buffer.MemoryCopy(read + (height - 1 - y) * row, to + y * row, row, row);
        pixels.NotifyPixelsChanged();
        drawn?.Dispose();
        drawn = null;
    }

    /// <summary>Many times faster than a whole texture, and in the order in which Skia wants the colours.</summary>
    void Read(Target from)
    {
        if (read == null) read = (byte*)NativeMemory.Alloc((nuint)(width * height), 4);
        from.Begin();
        readPixels(0, 0, width, height, SKImageInfo.PlatformColorType == SKColorType.Bgra8888 ? BlueFirst : RedFirst, Bytes, read);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    public void SavePng(string file)
    {
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    public void Dispose()
    {
        large?.Dispose();
        small?.Dispose();
        drawn?.Dispose();
        pixels.Dispose();
        NativeMemory.Free(read);
        read = null;
    }
}
