/*
 * Fetches pictures by relative path and shares one decoded image among those who ask for the same
 * path. GetTexture looks in memory first, then LoadTexture tries the folder on disk and after that
 * the network, and a downloaded picture is written to the folder for the next time. A result that
 * isn't null counts as one holder, and Release takes that holder off again; the last one disposes
 * the image. The dictionaries have no lock and are touched only outside Task.Run, so calls belong
 * on one thread.
 */
using SkiaSharp;

namespace Game;

/// <summary>
/// Pictures that are no part of the game. Each is fetched once an installation and held in memory once, as long as somebody
/// needs it: whoever gets one gives it back with Release.
/// </summary>
public static class ContentDownloader
{
    const int PixelsPerUnit = 100;
    static readonly Dictionary<string, SKImage> loadedTextures = [];
    static readonly Dictionary<string, int> refCounts = [];
    /// <summary>
    /// Holds a path only while it loads, so that later callers wait for the same work instead of
    /// starting their own.
    /// </summary>
    static readonly Dictionary<string, Task<SKImage?>> loadingTasks = [];

    /// <summary>Answers in place of the network, if it is set.</summary>
    public static HttpMessageHandler? server { get; set; }
    /// <summary>
    /// Joined to the relative path as it stands, so it has to end in a slash.
    /// </summary>
    public static string baseUrl { get; set; } = "http://content.tarnwheel.localhost/images/tarnwheel/images/";
    public static string dir => Path.Combine(Device.dataFolder, "images");

    /// <summary>
    /// Made at the first load and kept, so a server set after that has no effect. The handler stays
    /// with whoever set it, hence disposeHandler: false.
    /// </summary>
    static HttpClient client =>
        field ??= server == null ? new() { Timeout = TimeSpan.FromSeconds(30) } : new(server, disposeHandler: false);

    public static async Task<SKImage?> GetTexture(string? relativePath, bool generateMipMaps = false)
    {
        if (string.IsNullOrEmpty(relativePath)) return null;
        if (loadingTasks.TryGetValue(relativePath, out var underWay))
        {
            try
            {
                await underWay;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Whoever began it hears of it; this one tries again.
            }
        }
        // Looked up only after the wait, because the load waited for may have stored the picture.
        // If it failed, this caller starts a load of its own.
        if (loadedTextures.TryGetValue(relativePath, out var loaded))
        {
            IncreaseRefCount(relativePath);
            return loaded;
        }
        var loading = loadingTasks[relativePath] = LoadTexture(relativePath, generateMipMaps);
        try
        {
            return await loading;
        }
        finally
        {
            // When a load fails with two callers waiting, both start anew and the second replaces
            // the first's entry. The first must not remove what is no longer its own.
            if (loadingTasks.GetValueOrDefault(relativePath) == loading) loadingTasks.Remove(relativePath);
        }
    }

    /// <summary>
    /// Counts as a holder like GetTexture, so it is given back with Release and the same path.
    /// </summary>
    public static async Task<Picture?> GetSprite(string? relativePath) => ConvertTexToSprite(await GetTexture(relativePath, true));

    /// <summary>Makes a picture of a texture, at most <paramref name="maxWidth"/> canvas units wide.</summary>
    public static Picture? ConvertTexToSprite(SKImage? texture, int? maxWidth = null)
    {
        if (texture == null) return null;
        // A texture 400 wide with maxWidth 200 gets density 200 and scale 0.5, so it is shown 200
        // wide. Without maxWidth the comparison is false and the scale stays 1.
        var density = maxWidth < texture.Width ? texture.Width * PixelsPerUnit / maxWidth.Value : PixelsPerUnit;
        var scale = PixelsPerUnit / (float)density;
        var whole = Picture.Of(texture);
        return scale == 1 ? whole
            : new((canvas, box) => whole.Paint(canvas, SKRect.Create(box))) { size = new(texture.Width * scale, texture.Height * scale) };
    }

    /// <summary>
    /// Call it once for each picture received, and not after a null: that would take away somebody
    /// else's hold. A path that isn't held changes nothing.
    /// </summary>
    public static void Release(string? relativePath)
    {
        if (string.IsNullOrEmpty(relativePath)) return;
        if (refCounts.TryGetValue(relativePath, out var count))
        {
            refCounts[relativePath] = --count;
            if (count > 0) return;
            if (loadedTextures.TryGetValue(relativePath, out var texture)) texture.Dispose();
        }
        loadedTextures.Remove(relativePath);
        refCounts.Remove(relativePath);
    }

    /// <summary>
    /// Disposes whatever the counts say, so nobody may still be drawing one of these images. The
    /// files on disk stay.
    /// </summary>
    public static void ReleaseAll()
    {
        foreach (var texture in loadedTextures.Values) texture.Dispose();
        loadedTextures.Clear();
        refCounts.Clear();
    }

    static async Task<SKImage?> LoadTexture(string relativePath, bool generateMipMaps)
    {
        var url = baseUrl + relativePath;
        if (FileName(relativePath) is not { } name)
        {
            Log.Error($"A picture's path ends in no file name: {relativePath}");
            return null;
        }
        var (file, source) = (Path.Combine(dir, name), client);
        // Unpacking takes a frame or two.
        var texture = await Task.Run(
            async () => LoadTextureFromFile(file, generateMipMaps) ?? await DownloadTextureFromUrl(source, url, file));
        if (texture == null) return null;
        IncreaseRefCount(relativePath);
        // Of two loads of one path, the later throws its own copy away and returns the stored one.
        // Both have been counted by then, so the count is 2.
        if (!loadedTextures.TryAdd(relativePath, texture)) texture.Dispose();
        return loadedTextures[relativePath];
    }

    /// <summary>The path comes from the server, and must not leave the folder.</summary>
    static string? FileName(string relativePath)
    {
        var name = relativePath[(relativePath.LastIndexOf('/') + 1)..];
        // "events/a.png" gives "a.png", and "events/" gives null. Backslash and colon are named
        // because not every platform lists them as invalid.
        return name is "" or "." or ".." || name.IndexOfAny([.. Path.GetInvalidFileNameChars(), '\\', ':']) >= 0 ? null : name;
    }

    /// <summary>Null for a file that is no picture. It goes, so that it is fetched again.</summary>
    static SKImage? LoadTextureFromFile(string filePath, bool generateMipMaps)
    {
        if (!File.Exists(filePath)) return null;
        if (Decode(File.ReadAllBytes(filePath)) is { } texture) return texture;
        File.Delete(filePath);
        return null;
    }

    static async Task<SKImage?> DownloadTextureFromUrl(HttpClient source, string url, string persistentFilePath)
    {
        if (Directory.Exists(persistentFilePath))
        {
            Log.Error("DownloadTextureFromUrl returned null. The file path is a directory. Cannot write to file");
            return null;
        }
        try
        {
            var content = await source.GetByteArrayAsync(url);
            // Decoded before it is kept, so that an answer that is no picture never reaches the
            // disk.
            var texture = Decode(content) ?? throw new InvalidDataException("This is no picture");
            Keep(content, persistentFilePath);
            return texture;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or InvalidDataException)
        {
            // A timeout ends here too, as TaskCanceledException. The failure isn't remembered, so
            // the next request for the path tries again.
            Log.Error($"DownloadTextureFromUrl returned null. {error.Message} URL: {url}");
            return null;
        }
    }

    static SKImage? Decode(byte[] content)
    {
        using var bitmap = SKBitmap.Decode(content);
        return bitmap == null ? null : SKImage.FromBitmap(bitmap);
    }

    /// <summary>The picture is shown also where the disk is full.</summary>
    static void Keep(byte[] content, string file)
    {
        try
        {
            Directory.CreateDirectory(dir);
            // Written under another name and then moved, so that a write that breaks off leaves no
            // half picture under the name that LoadTextureFromFile reads.
            File.WriteAllBytes(file + ".new", content);
            File.Move(file + ".new", file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} can't be kept: {error.Message}");
        }
    }

    static void IncreaseRefCount(string key) => refCounts[key] = refCounts.GetValueOrDefault(key) + 1;
}
