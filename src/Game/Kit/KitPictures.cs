namespace Game;

/// <summary>
/// Lets pictures be asked for by the keys that data holds: an icon's name, with or without a folder and an ending, or a face.
/// </summary>
static class KitPictures
{
    const string Face = "Portrait";

    [AssetSource]
    static object? Find(string key, Type type)
    {
        if (type != typeof(Picture)) return null;
        var name = Path.GetFileNameWithoutExtension(key);
        if (name.StartsWith(Face, StringComparison.Ordinal) && int.TryParse(name.AsSpan(Face.Length), out var face))
            return Portraits.Get(face);
        return Icons.Exists(name) ? Icons.Get(name) : null;
    }
}
