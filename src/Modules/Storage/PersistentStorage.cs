using Modules.GraphQL;

namespace Modules;

/// <summary>
/// One object a file, written whole and replaced in one step. What is missing, empty or damaged loads as null, so the
/// caller begins anew. Nothing is kept in memory here.
/// </summary>
public static class PersistentStorage
{
    public static PersistentStorageSettings settings { get; } = new();
    public static bool verbose { get; set; }

    public static void Save<T>(T? data, string fileName, string? folder = null) where T : class
    {
        if (data == null)
        {
            ServiceLog.Error($"Trying to save null object to persistent storage file {fileName}");
            return;
        }
        var path = FilePath(fileName, folder);
        CreatePrivateFolder(settings.dataPath);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (verbose) ServiceLog.Info($"Saving data to {path}");
        settings.storageMethod.Save(path, data);
    }

    public static T? Load<T>(string fileName, string? folder = null) where T : class
    {
        var path = FilePath(fileName, folder);
        return File.Exists(path) ? settings.storageMethod.Load<T>(path) : null;
    }

    public static void DeleteFile(string fileName, string? folder = null)
    {
        var path = FilePath(fileName, folder);
        if (File.Exists(path)) File.Delete(path);
    }

    /// <summary>Keeps what a file holds, readable or not, under another name.</summary>
    public static void Copy(string fileName, string copyName, string? folder = null)
    {
        var path = FilePath(fileName, folder);
        if (File.Exists(path)) File.Copy(path, FilePath(copyName, folder), overwrite: true);
    }

    public static void Move(string fileName, string newName, string? folder = null)
    {
        var path = FilePath(fileName, folder);
        if (File.Exists(path)) File.Move(path, FilePath(newName, folder), overwrite: true);
    }

    static string FilePath(string fileName, string? folder) => Path.Combine(settings.dataPath, folder ?? "", fileName + settings.extension);

    /// <summary>The secret that logs the player in lies there.</summary>
    static void CreatePrivateFolder(string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}

public sealed class PersistentStorageSettings
{
    /// <summary>The app's folder for its data. The game sets it before anything is loaded.</summary>
    public static Func<string> appFolder { get; set; } = () => throw new InvalidOperationException("The folder for saves is not set");

    public string extension { get; } = ".dat";
    public string subfolder { get; } = "StoredData";
    public StorageMethodBinary storageMethod { get; } = new();
    public string dataPath => Path.Combine(appFolder(), subfolder);
}
