using System.Runtime.InteropServices;

namespace Engine;

/// <summary>On X11 a thread with its own line to the server hears of what the window's own events don't tell.</summary>
static unsafe partial class X11
{
    const int AllMasterDevices = 1, KindAt = 36, DataAt = 6, Cardinal = 6;

    /// <summary>Gets the display and the event's own data.</summary>
    public delegate void Heard(nint display, int kind, byte* data);

    /// <param name="minor">Of the version 2 of the input extension: what is older is left alone.</param>
    /// <param name="inWindow">Only what happens over the game's own window, not everywhere.</param>
    public static void Listen(string name, int minor, bool inWindow, int[] kinds, Heard heard)
    {
        if (OperatingSystem.IsLinux())
            new Thread(() => Look(minor, inWindow, kinds, heard)) { IsBackground = true, Name = name }.Start();
    }

    public static (int x, int y) FindPointer(nint display)
    {
        XQueryPointer(display, XDefaultRootWindow(display), out _, out _, out var x, out var y, out _, out _, out _);
        return (x, y);
    }

    static void Look(int minor, bool inWindow, int[] kinds, Heard heard)
    {
        try
        {
            var display = XOpenDisplay(0);
            var (has, hasMinor) = (2, minor);
            if (display == 0 || XIQueryVersion(display, ref has, ref hasMinor) != 0 || hasMinor < minor) return;
            var window = inWindow ? FindOwnWindow(display) : XDefaultRootWindow(display);
            if (window == 0) return;
            var bits = kinds.Sum(static kind => 1L << kind);
            var mask = new EventMask { device = AllMasterDevices, length = sizeof(long), bits = (nint)(&bits) };
            XISelectEvents(display, window, &mask, 1);
            // The event's own data lie behind a pointer, and there in the order of their own structure.
            var happened = stackalloc nint[24];
            while (XNextEvent(display, happened) == 0)
            {
                if (XGetEventData(display, happened) == 0) continue;
                var data = (byte*)happened[DataAt];
                heard(display, *(int*)(data + KindAt), data);
                XFreeEventData(display, happened);
            }
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then there is no X11, and the usual way has to do.
        }
    }

    /// <summary>
    /// The newest windows lie on top. None of them may go while it is looked at: X11 ends a program that asks for it then.
    /// </summary>
    static nint FindOwnWindow(nint display)
    {
        XGrabServer(display);
        var found = Find(display, XDefaultRootWindow(display), XInternAtom(display, "_NET_WM_PID", 0), depth: 3);
        XUngrabServer(display);
        XFlush(display);
        return found;
    }

    /// <summary>A desktop puts its frame around the window, and some another one in between.</summary>
    static nint Find(nint display, nint above, nint processOf, int depth)
    {
        if (XQueryTree(display, above, out _, out _, out var windows, out var count) == 0) return 0;
        nint found = 0;
        for (var i = (int)count - 1; i >= 0 && found == 0; i--)
        {
            XGetWindowProperty(display, windows[i], processOf, 0, 1, 0, Cardinal, out _, out _, out var length, out _, out var process);
            if (length > 0 && *process == Environment.ProcessId) found = windows[i];
            else if (depth > 1) found = Find(display, windows[i], processOf, depth - 1);
            if (process != null) XFree(process);
        }
        if (windows != null) XFree(windows);
        return found;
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
    private static partial int XNextEvent(nint display, nint* happened);
    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, nint* happened);
    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, nint* happened);
    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(nint display, nint window, out nint root, out nint child, out int rootX, out int rootY,
        out int x, out int y, out uint buttons);
    [LibraryImport("libX11.so.6")]
    private static partial int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint* children, out uint count);
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfKnown);
    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowProperty(nint display, nint window, nint property, nint from, nint length, int delete, nint asked,
        out nint type, out int format, out nint count, out nint left, out nint* value);
    [LibraryImport("libX11.so.6")]
    private static partial int XFree(void* data);
    [LibraryImport("libX11.so.6")]
    private static partial int XGrabServer(nint display);
    [LibraryImport("libX11.so.6")]
    private static partial int XUngrabServer(nint display);
    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);
    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
