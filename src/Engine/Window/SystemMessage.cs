/*
 * Brings a text to the player through the system, either as a passing notice (Show) or as an alert
 * (Alert). On Windows both call the system's own functions; elsewhere they start a small program
 * and don't wait for it. A Windows notice needs a tray icon, so ShowBalloon adds one, remembers it
 * in a static field and leaves its removal to a timer or to the next notice.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>What the system shows for the game: beside whatever else the player does, or where there is no window of its own.</summary>
public static unsafe partial class SystemMessage
{
    const string Name = "Tarnwheel";

    /// <summary>Shows a message that comes and goes by itself.</summary>
    public static void Show(string text)
    {
        if (!Window.isOpen) return;
        Log.Info($"To be read outside the window: {text}");
        // On macOS the text travels as an argument of the script, not inside it, so quotes in it
        // can't break the script. For notify-send, "--" keeps a text that begins with a dash from
        // being read as an option.
        if (OperatingSystem.IsWindows()) ShowBalloon(text);
        else if (OperatingSystem.IsMacOS()) Start("osascript", "-e", "on run told", "-e",
            "display notification (item 1 of told) with title (item 2 of told)", "-e", "end run", text, Name);
        else Start("notify-send", $"--app-name={Name}", "--", Name, text);
    }

    /// <summary>Says why there is no window. Whoever clicked an icon sees no console.</summary>
    internal static void Alert(string text)
    {
        Console.Error.WriteLine(text);
        // Elsewhere than on Windows and macOS, the chain ends at the first program that starts;
        // what becomes of it afterwards isn't looked at.
        if (OperatingSystem.IsWindows()) MessageBox(0, text, Name, 0x10);
        else if (OperatingSystem.IsMacOS()) Start("osascript", "-e", "on run told", "-e",
            "display alert (item 2 of told) message (item 1 of told)", "-e", "end run", text, Name);
        else _ = Start("zenity", "--error", "--no-markup", $"--title={Name}", $"--text={text}")
            || Start("kdialog", "--title", Name, "--error", text) || Start("xmessage", text);
    }

    /// <summary>Starts a program. False where there is none of that name.</summary>
    static bool Start(string program, params string[] arguments)
    {
        try
        {
            using var started = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true });
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    /// <summary>
    /// Starts with only its size filled in, so that the first HideBalloon has a structure to pass.
    /// </summary>
    static TrayIcon balloon = new() { size = (uint)sizeof(TrayIcon) };
    static Timer? lastBalloon;

    /// <summary>
    /// Add and Remove say what ChangeTray does; the others are bits for parts, here 2 + 4 + 16 =
    /// 22. Remove and HasIcon may therefore share the value 2.
    /// </summary>
    const uint Add = 0, Remove = 2, HasIcon = 2, HasTip = 4, HasText = 16;
    const int OwnIcon = 32512;

    /// <summary>Windows takes such words only from a program with an icon beside the clock. It goes when they were read.</summary>
    static void ShowBalloon(string text)
    {
        // Each icon has the same window and id 0, by which Windows tells icons apart, so the old
        // one goes before the new one is added.
        HideBalloon();
        var icon = new TrayIcon { size = (uint)sizeof(TrayIcon), window = (nint)Raylib.GetWindowHandle(),
            parts = HasIcon | HasTip | HasText, picture = LoadIcon(GetModuleHandle(0), OwnIcon) };
        Write(Name, new(icon.tip, 128));
        Write(Name, new(icon.title, 64));
        Write(text, new(icon.text, 256));
        ChangeTray(Add, &icon);
        balloon = icon;
        // Otherwise the older timer would cut the new notice short: with notices at 0 and 6
        // seconds, the second would go after 4.
        lastBalloon?.Dispose();
        lastBalloon = new Timer(static _ => HideBalloon(), null, TimeSpan.FromSeconds(10), Timeout.InfiniteTimeSpan);
    }

    static void HideBalloon()
    {
        // A local copy has a fixed address; that of a static field can't be taken without pinning.
        var icon = balloon;
        ChangeTray(Remove, &icon);
    }

    /// <summary>
    /// Cuts the text to leave a zero at the end of the zeroed buffer: of 300 characters, 255 go
    /// into text.
    /// </summary>
    static void Write(string text, Span<char> into) => text.AsSpan(0, Math.Min(text.Length, into.Length - 1)).CopyTo(into);

    /// <summary>
    /// Windows reads this memory directly, so order, types and array lengths of the fields must
    /// stay as they are.
    /// </summary>
    struct TrayIcon
    {
        public uint size;
        public nint window;
        public uint id, parts, message;
        public nint picture;
        public fixed char tip[128];
        public uint state, stateMask;
        public fixed char text[256];
        public uint version;
        public fixed char title[64];
        public uint kind;
        public Guid guid;
        public nint largePicture;
    }

    [LibraryImport("shell32", EntryPoint = "Shell_NotifyIconW")]
    private static partial int ChangeTray(uint change, TrayIcon* icon);

    [LibraryImport("user32", EntryPoint = "LoadIconW")]
    private static partial nint LoadIcon(nint program, nint name);

    [LibraryImport("kernel32", EntryPoint = "GetModuleHandleW")]
    private static partial nint GetModuleHandle(nint name);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
