using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// One place for the pixels of all kept pictures. They come and go in every size; between everything else that the program keeps they
/// would leave holes that nothing fits into, and it would grow from screen to screen.
/// </summary>
static unsafe class PixelMemory
{
    const long Size = 160 << 20;
    /// <summary>The system takes back whole pages only, and what else lies on one would go with it.</summary>
    static readonly long page = Environment.SystemPageSize;
    static readonly Lock gate = new();
    static readonly List<(long at, long length)> free = [(0, Size)];
    /// <summary>The system gives the memory only where something is written.</summary>
    static readonly byte* start = (byte*)NativeMemory.AlignedAlloc((nuint)Size, (nuint)page);

    /// <summary>Draws an image. What finds no room any more lies elsewhere.</summary>
    public static SKImage Paint(SKImageInfo info, Action<SKCanvas> paint)
    {
        var length = (info.BytesSize64 + page - 1) / page * page;
        if (Take(length) is not { } at)
        {
            using var surface = SKSurface.Create(info)
                ?? throw new InvalidOperationException($"No memory for {info.Width} x {info.Height}");
            paint(surface.Canvas);
            return surface.Snapshot();
        }
        try
        {
            using var surface = SKSurface.Create(info, (nint)(start + at), info.RowBytes);
            surface.Canvas.Clear();
            paint(surface.Canvas);
        }
        catch
        {
            Return(at, length);
            throw;
        }
        using var pixels = new SKPixmap(info, (nint)(start + at), info.RowBytes);
        return SKImage.FromPixels(pixels, (_, _) => Return(at, length));
    }

    /// <summary>The system takes back the pages that hold nothing now.</summary>
    public static void ReturnHoles()
    {
        const int DontNeed = 4;
        var advise = (delegate* unmanaged<byte*, nint, int, int>)Device.FindInSystem("madvise");
        if (advise == null) return;
        lock (gate)
            foreach (var (at, length) in free) advise(start + at, (nint)length, DontNeed);
    }

    static long? Take(long length)
    {
        lock (gate)
        {
            var i = free.FindIndex(hole => hole.length >= length);
            if (i < 0) return null;
            var (at, room) = free[i];
            if (room == length) free.RemoveAt(i);
            else free[i] = (at + length, room - length);
            return at;
        }
    }

    static void Return(long at, long length)
    {
        lock (gate)
        {
            var i = free.FindIndex(hole => hole.at > at);
            if (i < 0) i = free.Count;
            if (i < free.Count && free[i].at == at + length)
            {
                length += free[i].length;
                free.RemoveAt(i);
            }
            if (i > 0 && free[i - 1].at + free[i - 1].length == at) free[i - 1] = (free[i - 1].at, free[i - 1].length + length);
            else free.Insert(i, (at, length));
        }
    }
}
