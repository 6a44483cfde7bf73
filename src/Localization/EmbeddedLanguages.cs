using Engine;

namespace Localization;

/// <summary>The languages that come with the game, for the time before any is downloaded and for keys that it lacks.</summary>
public static class EmbeddedLanguages
{
    public static Language? Get(string languageCode)
    {
        if (LanguagePacks.Get(languageCode) is { } language) return language;
        Log.Error($"[Localization] Missing language code: {languageCode}");
        return null;
    }

    public static IReadOnlyDictionary<string, string> GetAllLanguageNames() => LanguagePacks.names;
    public static List<string> GetAllCodes() => [.. LanguagePacks.names.Keys];
    public static List<Language> GetAllLanguages() => GetAllCodes().ConvertAll(code => LanguagePacks.Get(code)!);
}
