using System.Text.Json;

namespace Game;

/// <summary>What riders of one country are called: "Names/NOR".</summary>
public sealed record NamesList(string nationality, List<string> firstNames, List<string> lastNames)
{
    const string Folder = "Names/";

    static readonly Lazy<List<NamesList>> all = new(static () =>
    {
        using var file = typeof(NamesList).Assembly.GetManifestResourceStream("names.json")!;
        var options = new JsonSerializerOptions { ReadCommentHandling = JsonCommentHandling.Skip };
        return JsonSerializer.Deserialize<List<NamesList>>(file, options)!;
    });

    /// <summary>A country without a list of its own gets the names that serve everywhere.</summary>
    [AssetSource]
    static object? Find(string key, Type type) => type == typeof(NamesList) && key.StartsWith(Folder, StringComparison.Ordinal)
        ? Of(key[Folder.Length..]) ?? Of(CyclistNames.FALLBACK_COUNTRY)
        : null;

    static NamesList? Of(string country) => all.Value.Find(list => list.nationality == country);
}
