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

    [AssetSource]
    static object? Find(string key, Type type) => type == typeof(NamesList) && key.StartsWith(Folder, StringComparison.Ordinal)
        ? all.Value.Find(list => list.nationality == key[Folder.Length..])
        : null;
}
