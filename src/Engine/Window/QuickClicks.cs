using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Where the processor draws, a frame can last longer than a click, and the window's own events then show nothing of it. On X11 a
/// thread hears of every press; the window asks it for the clicks that it didn't hear of.
/// </summary>
static partial class QuickClicks
{
    const int RawButtonPress = 15, AllMasterDevices = 1, DataAt = 6, ButtonAt = 56;
    /// <summary>For that long a press may be on its way: a busy desktop first brings the window to the front.</summary>
    const int Patience = 150;
    static readonly Lock gate = new();
    /// <summary>Presses that the window hasn't heard of yet.</summary>
    static readonly Queue<(long at, Vector2 place)> waiting = [];
    /// <summary>Presses that the window heard of before the thread did.</summary>
    static int early;

    public static void Watch()
    {
        if (OperatingSystem.IsLinux()) new Thread(Look) { IsBackground = true, Name = "Clicks" }.Start();
    }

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

    static unsafe void Look()
    {
        try
        {
            var display = XOpenDisplay(0);
            var (major, minor) = (2, 0);
            if (display == 0 || XIQueryVersion(display, ref major, ref minor) != 0) return;
            var root = XDefaultRootWindow(display);
            var bits = 1 << RawButtonPress;
            var mask = new EventMask { device = AllMasterDevices, length = sizeof(int), bits = (nint)(&bits) };
            XISelectEvents(display, root, &mask, 1);
            // The event's own data lie behind a pointer, and there in the order of XIRawEvent.
            var happened = stackalloc nint[24];
            while (XNextEvent(display, happened) == 0)
            {
                if (XGetEventData(display, happened) == 0) continue;
                var button = *(int*)(happened[DataAt] + ButtonAt);
                XFreeEventData(display, happened);
                if (button != 1) continue;
                XQueryPointer(display, root, out _, out _, out var x, out var y, out _, out _, out _);
                lock (gate)
                    if (early > 0) early--;
                    else waiting.Enqueue((Environment.TickCount64, new(x, y)));
            }
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then there is no X11, and the usual way has to do.
        }
    }

    struct EventMask
    {
        public int device, length;
        public nint bits;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);
    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport("libX11.so.6")]
    private static unsafe partial int XNextEvent(nint display, nint* happened);
    [LibraryImport("libX11.so.6")]
    private static unsafe partial int XGetEventData(nint display, nint* happened);
    [LibraryImport("libX11.so.6")]
    private static unsafe partial void XFreeEventData(nint display, nint* happened);
    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(nint display, nint window, out nint root, out nint child, out int rootX, out int rootY,
        out int x, out int y, out uint buttons);
    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport("libXi.so.6")]
    private static unsafe partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
