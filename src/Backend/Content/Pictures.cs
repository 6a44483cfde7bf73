namespace Backend;

/// <summary>
/// Pictures that come with the content and not with the game, such as an event's emblem: a file each in the folder pictures, whose
/// form the game's IconText knows. The content calls them by their file's name, like the game's own icons.
/// </summary>
static class Pictures
{
    const string Folder = "Pictures/";

    public static Dictionary<string, AssetDef> all { get; } = typeof(Pictures).Assembly.GetManifestResourceNames()
        .Where(static file => file.StartsWith(Folder, StringComparison.Ordinal)).Order(StringComparer.Ordinal)
        .Select(static file => Read(file)).ToDictionary(static picture => picture.name);

    static AssetDef Read(string file)
    {
        using var reader = new StreamReader(typeof(Pictures).Assembly.GetManifestResourceStream(file)!);
        return new(file[Folder.Length..], reader.ReadToEnd());
    }
}
