using System.Collections.Concurrent;

namespace Localization;

/// <summary>
/// The game's texts lie in a folder for each language, Texts/en and its neighbours, with a plain file for each area of the game. Packs with
/// their hashes are made of them at the first request, for the game and for its backend alike.
/// </summary>
public static class LanguagePacks
{
    static readonly ConcurrentDictionary<string, Lazy<Language?>> packs = new();

    /// <summary>Language codes with the names that the settings list.</summary>
    public static IReadOnlyDictionary<string, string> names { get; } = ReadTexts("Names/languages");

    /// <summary>Languages of devices with the game's language for each.</summary>
    public static IReadOnlyDictionary<string, string> deviceLanguages { get; } = ReadTexts("Names/devices");

    /// <summary>Legal pages, by their keys, also for languages that the game itself doesn't speak.</summary>
    public static IReadOnlyDictionary<string, string> GetLegalPages(string code) => ReadTexts($"Legal/{code}.txt");

    public static Language? Get(string code) => packs.GetOrAdd(code, made => new(() => Make(made))).Value;

    /// <summary>Without its hash, which can't be made on every machine.</summary>
    public static Language? Read(string code) =>
        names.TryGetValue(code, out var name) ? new Language(code, name, ReadTexts(code + "/")) : null;

    static Language? Make(string code)
    {
        var language = Read(code);
        language?.hash = language.GetHash();
        return language;
    }

    /// <summary>Lines of "key = text"; empty ones and those with a "#" in front are for the translator.</summary>
    static Dictionary<string, string> ReadTexts(string folder)
    {
        var assembly = typeof(LanguagePacks).Assembly;
        var texts = new Dictionary<string, string>();
        foreach (var file in assembly.GetManifestResourceNames()
            .Where(name => name.Replace('\\', '/').StartsWith($"Texts/{folder}", StringComparison.Ordinal)).Order(StringComparer.Ordinal))
        {
            using var reader = new StreamReader(assembly.GetManifestResourceStream(file)!);
            while (reader.ReadLine() is { } line)
            {
                if (line.Length == 0 || line[0] == '#') continue;
                var equals = line.IndexOf('=');
                if (equals < 0) throw new FormatException($"{file} has a line without '=': {line}");
                texts.Add(line[..equals].Trim(), line[(equals + 1)..].Trim());
            }
        }
        return texts;
    }
}
