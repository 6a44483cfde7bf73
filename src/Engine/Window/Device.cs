using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the game may know of the machine that it runs on.</summary>
public static class Device
{
    static string? folder;

    public static string appVersion { get; set; } = "1.0.0";
    public static string model { get; } = $"{RuntimeInformation.OSDescription.Trim()} {RuntimeInformation.OSArchitecture}";

    /// <summary>Never 0: the distance that turns a click into a drag follows from it.</summary>
    public static float dpi { get; internal set; } = 96;
    /// <summary>In pixels. The window measures it; a program without one chooses it.</summary>
    public static (int width, int height) screen { get; set; } = (1080, 1920);

    /// <summary>"en-GB"; null where the system doesn't say.</summary>
    public static string? language { get; set; } = CultureInfo.InstalledUICulture.Name is { Length: > 0 } name ? name : null;

    /// <summary>ISO 3166 code of three letters, or "---".</summary>
    public static string country
    {
        get
        {
            try
            {
                return new RegionInfo(CultureInfo.InstalledUICulture.Name).ThreeLetterISORegionName is { Length: 3 } code ? code : "---";
            }
            catch (ArgumentException)
            {
                return "---";
            }
        }
    }

    /// <summary>Where saves lie: TARNWHEEL_DATA, or a folder of the player's own.</summary>
    public static string dataFolder
    {
        get => folder ??= Environment.GetEnvironmentVariable("TARNWHEEL_DATA") is { Length: > 0 } asked
            ? Path.GetFullPath(asked)
            : Path.GetFullPath(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify), "Tarnwheel"));
        set => folder = value;
    }

    public static string clipboard
    {
        get => Window.isOpen ? Window.Clipboard : field;
        set
        {
            field = value;
            if (Window.isOpen) Window.Clipboard = value;
        }
    } = "";

    /// <summary>
    /// The C library of Linux keeps the room of freed pictures and meshes, the more the larger they were. With fixed limits the
    /// system gets it back at once: 40 MB less in the camp, and 60 at the peak of loading. What a frame needs for itself stays, or a
    /// processor that draws a large window would wait for it anew in each.
    /// </summary>
    internal static unsafe void LimitHeap()
    {
        const int TrimThreshold = -1, MapThreshold = -3;
        var set = (delegate* unmanaged<int, int, int>)FindInSystem("mallopt");
        if (set == null) return;
        set(MapThreshold, 256 << 10);
        set(TrimThreshold, 24 << 20);
    }

    /// <summary>
    /// Gives the system back what loading has left behind, which would stay for as long as hardly anything new is made, and the
    /// pictures of screens that aren't seen. It holds up the frame in which it is called.
    /// </summary>
    public static unsafe void ReturnMemory()
    {
        if (!Window.isOpen) return;
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        var trim = (delegate* unmanaged<nint, int>)FindInSystem("malloc_trim");
        if (trim != null) trim(0);
        PictureCache.forgetsUnseen = true;
    }

    internal static nint FindInSystem(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;

    /// <summary>Addresses come from texts too, so only web pages and mail are opened.</summary>
    public static bool OpenUrl(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Info($"Not opened: {address}");
            return false;
        }
        Log.Info($"Opening {uri.AbsoluteUri}");
        if (!Window.isOpen) return true;
        try
        {
            if (OperatingSystem.IsWindows()) Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            else Process.Start(new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { ArgumentList = { uri.AbsoluteUri },
                RedirectStandardError = true });
            return true;
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Log.Warning($"No program opens {uri.AbsoluteUri}: {error.Message}");
            return false;
        }
    }
}
