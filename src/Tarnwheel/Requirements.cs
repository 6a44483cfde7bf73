using System.Runtime.InteropServices;
using Engine;

/// <summary>Looks at what the system lacks, before anything else runs.</summary>
static class Requirements
{
    const int OldestCultures = 50, NewestCultures = 120;

    /// <summary>The runtime would end the program at the first number. So numbers are written in one way for all languages.</summary>
    public static void FindCultures()
    {
        if (OperatingSystem.IsLinux() && !HasCultures()) AppContext.SetSwitch("System.Globalization.Invariant", true);
    }

    /// <summary>Whether the system has the library for cultures. Its name ends with a version that nobody knows beforehand.</summary>
    static bool HasCultures()
    {
        for (var version = OldestCultures; version <= NewestCultures; version++)
            if (NativeLibrary.TryLoad($"libicuuc.so.{version}", out _)) return true;
        return NativeLibrary.TryLoad("libicuuc.so", out _);
    }

    /// <summary>On Linux every hash comes from it; the runtime would end the program at the first one.</summary>
    public static unsafe bool HasOpenSsl()
    {
        if (!OperatingSystem.IsLinux()
            || !NativeLibrary.TryLoad("libSystem.Security.Cryptography.Native.OpenSsl", typeof(object).Assembly, null, out var runtime)
            || !NativeLibrary.TryGetExport(runtime, "CryptoNative_OpenSslAvailable", out var isAvailable)
            || ((delegate* unmanaged<int>)isAvailable)() != 0) return true;
        Console.Error.WriteLine("Tarnwheel needs OpenSSL. Install the package \"openssl\".");
        return false;
    }

    /// <summary>Says why, where there is a console.</summary>
    public static bool CanSave()
    {
        try
        {
            Directory.CreateDirectory(Device.dataFolder);
            using var probe = new FileStream(Path.Combine(Device.dataFolder, $".{Environment.ProcessId}"), FileMode.Create,
                FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(
                $"Tarnwheel can't save in {Device.dataFolder}: {error.Message} Set TARNWHEEL_DATA to a folder of your own.");
            return false;
        }
    }
}
