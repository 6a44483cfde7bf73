using System.Numerics;

namespace Engine;

/// <summary>
/// Where the processor draws, a frame can last longer than a click, and the window's own events then show nothing of it. On X11 a
/// thread hears of every press; the window asks it for the clicks that it didn't hear of.
/// </summary>
static class QuickClicks
{
    const int RawButtonPress = 15, ButtonAt = 56;
    /// <summary>For that long a press may be on its way: a busy desktop first brings the window to the front.</summary>
    const int Patience = 150;
    static readonly Lock gate = new();
    /// <summary>Presses that the window hasn't heard of yet.</summary>
    static readonly Queue<(long at, Vector2 place)> waiting = [];
    /// <summary>Presses that the window heard of before the thread did.</summary>
    static int early;

    public static unsafe void Watch() => X11.Listen("Clicks", minor: 0, inWindow: false, [RawButtonPress], Hear);

    /// <summary>A press that came the usual way.</summary>
    public static void Hear()
    {
        lock (gate)
            if (!waiting.TryDequeue(out _)) early++;
    }

    /// <summary>Asked after each look at the events.</summary>
    public static bool TryTakeLost(out Vector2 place)
    {
        lock (gate)
        {
            place = default;
            if (!waiting.TryPeek(out var oldest) || Environment.TickCount64 < oldest.at + Patience) return false;
            place = waiting.Dequeue().place;
            return true;
        }
    }

    static unsafe void Hear(nint display, int kind, byte* data)
    {
        if (*(int*)(data + ButtonAt) != 1) return;
        var (x, y) = X11.FindPointer(display);
        lock (gate)
            if (early > 0) early--;
            else waiting.Enqueue((Environment.TickCount64, new(x, y)));
    }
}
