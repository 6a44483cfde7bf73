using System.Diagnostics;

/// <summary>Folders for as long as this program runs. What a killed one leaves goes when the next one begins.</summary>
static class Scratch
{
    const string Prefix = "tarnwheel-run-";
    static readonly string own = Begin();

    public static string NewFolder() => Directory.CreateDirectory(Path.Combine(own, Path.GetRandomFileName())).FullName;

    static string Begin()
    {
        foreach (var left in Directory.GetDirectories(Path.GetTempPath(), $"{Prefix}*"))
            if (int.TryParse(Path.GetFileName(left)[Prefix.Length..], out var process) && !IsRunning(process)) Remove(left);
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Remove(own);
        return Path.Combine(Path.GetTempPath(), $"{Prefix}{Environment.ProcessId}");
    }

    static bool IsRunning(int process)
    {
        try
        {
            using var found = Process.GetProcessById(process);
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    /// <summary>Another program may be doing the same, and something may still write there.</summary>
    public static void Remove(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (IOException) { }
        catch (UnauthorizedAccessException) { }
    }
}
