/*
 * Keeps texts under string keys in a dictionary that comes from a JSON file at first use and then
 * answers from memory until the data folder changes. Set changes that dictionary, then writes the
 * whole of it to a neighbouring file, which is moved over the old one. Numbers are stored as text
 * in the invariant culture, which ToNumber reads back for GetInt.
 */
using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values of this installation, in one file that is replaced in one step.</summary>
public static class Preferences
{
    static Dictionary<string, string>? values;
    /// <summary>
    /// The path that values belongs to: once it differs from File, Values loads again.
    /// </summary>
    static string loadedFrom = "";

    static string File => Path.Combine(Device.dataFolder, "preferences.json");

    /// <summary>
    /// A missing key and a text that isn't a whole number both give otherwise.
    /// </summary>
    public static int GetInt(string key, int otherwise = 0) => ToNumber(Values().GetValueOrDefault(key)) ?? otherwise;
    public static string GetText(string key, string otherwise = "") => Values().GetValueOrDefault(key) ?? otherwise;

    public static void Set(string key, object value)
    {
        // Values() loads first, since the whole dictionary is written below. The new value holds
        // in memory even if writing fails.
        Values()[key] = FormattableString.Invariant($"{value}");
        try
        {
            Directory.CreateDirectory(Device.dataFolder);
            WritePrivately(File + ".new", JsonSerializer.SerializeToUtf8Bytes(values));
            System.IO.File.Move(File + ".new", File, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{File} can't be written: {error.Message}");
        }
    }

    /// <summary>What proves who the player is stands there, too.</summary>
    static void WritePrivately(string path, byte[] content)
    {
        // CreateNew fails on an existing file, and UnixCreateMode counts only for a file being
        // created, so a leftover must go first.
        System.IO.File.Delete(path);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(path, options);
        file.Write(content);
    }

    /// <summary>Null for other texts. A minus is read on every system, also where the country writes another one.</summary>
    internal static int? ToNumber(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : null;

    static Dictionary<string, string> Values()
    {
        if (values != null && loadedFrom == File) return values;
        // Noted before reading: after a failure the empty dictionary counts as loaded, and later
        // calls don't try again.
        loadedFrom = File;
        try
        {
            if (System.IO.File.Exists(File))
                return values = JsonSerializer.Deserialize<Dictionary<string, string>>(System.IO.File.ReadAllText(File)) ?? [];
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Warning($"{File} can't be read, so defaults hold: {error.Message}");
        }
        return values = [];
    }
}
