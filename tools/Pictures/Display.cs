using System.Diagnostics;
using System.Runtime.InteropServices;

/// <summary>The 3D worlds need a display. Where there is none, an unseen one is there as long as this program runs.</summary>
static partial class Display
{
    public static void Prepare()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }) return;
        // Xvfb looks for a free number itself, and tells it.
        var display = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "2560x2560x24", "-nolisten", "tcp"])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => display.Kill();
        SetVariable("DISPLAY", $":{display.StandardOutput.ReadLine()}", 1);
    }

    /// <summary>Native code doesn't see what .NET sets.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
