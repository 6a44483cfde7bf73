using System.Runtime.InteropServices;
using Engine;

/// <summary>Looks at what the system lacks, before anything else runs.</summary>
static class Requirements
{
    const int OldestCultures = 50, NewestCultures = 120;

    public static void Check()
    {
        // The runtime would end the program at the first number. So numbers are written in one way for all languages.
        if (OperatingSystem.IsLinux() && !HasCultures()) AppContext.SetSwitch("System.Globalization.Invariant", true);
        if (FindTrouble() is not { } trouble) return;
        Console.Error.WriteLine($"Tarnwheel can't save in {Device.dataFolder}: {trouble} Set TARNWHEEL_DATA to a folder of your own.");
        Environment.Exit(1);
    }

    /// <summary>Its name ends with a version that nobody knows beforehand.</summary>
    static bool HasCultures()
    {
        for (var version = OldestCultures; version <= NewestCultures; version++)
            if (NativeLibrary.TryLoad($"libicuuc.so.{version}", out _)) return true;
        return NativeLibrary.TryLoad("libicuuc.so", out _);
    }

    static string? FindTrouble()
    {
        try
        {
            Directory.CreateDirectory(Device.dataFolder);
            using var probe = new FileStream(Path.Combine(Device.dataFolder, $".{Environment.ProcessId}"), FileMode.Create, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error.Message;
        }
    }
}
