namespace Game;

/// <summary>
/// Keeps the downloaded languages on this machine. One is fetched again only when the server has another version of it.
/// </summary>
public static class LocalizationManager
{
    /// <summary>What the player can choose from, by code.</summary>
    public static readonly Dictionary<string, string> languageNames = [];

    public static LocalizationStorage storage
    {
        get => field ??= LocalizationStorage.Load() ?? CreateStorage();
        set
        {
            field = value;
            value.Save();
        }
    }

    public static async Task GetAllRemoteLanguageHashes()
    {
        foreach (var language in await ServerApi.instance!.GetAllLanguageHashes() ?? [])
        {
            storage.localizationHashEntries[language.languageCode!] = language;
            languageNames[language.languageCode!] = language.languageName!;
        }
        storage.Save();
    }

    public static async Task CheckAndSetLanguage(string languageCode)
    {
        if (await FindCurrent(languageCode) is { } language) Localizer.SetLanguage(language);
    }

    public static async Task CheckAndSetFallbackLanguage(string fallbackLanguageCode)
    {
        if (fallbackLanguageCode == AppLocalStorage.instance?.languageCode)
        {
            Localizer.fallbackLanguage = fallbackLanguageCode == Localizer.FallbackLanguageCode
                ? EmbeddedLanguages.Get(fallbackLanguageCode)
                : Localizer.currentLanguage;
        }
        else if (await FindCurrent(fallbackLanguageCode) is { } language) Localizer.fallbackLanguage = language;
    }

    /// <summary>Null when the server has no such language.</summary>
    public static Task<Language?> GetLanguage(string code) => GameCore.instance is { isInitialized: true }
        ? ServerApi.instance!.GetLanguageAuthorized(code)
        : ServerApi.instance!.GetLanguage(code);

    public static void UseEmbeddedLanguages() => Localizer.SetLanguage(Localizer.embeddedLanguage);

    /// <summary>
    /// English where the game doesn't speak the machine's language. A machine without one (the locale C) is nothing to warn of.
    /// </summary>
    public static string GetSystemLanguageCode()
    {
        var language = Localizer.GetSystemLanguageCode();
        if (Localizer.GetIsoToCustomLanguageCode(language, out var code) && code != null) return code;
        if (language != null) Log.Warning("Could not translate system lang to server lang, defaulting to EN");
        return "en";
    }

    /// <summary>A pack that arrives damaged does not take the place of an older one.</summary>
    static async Task<Language?> FindCurrent(string code)
    {
        var newest = storage.localizationHashEntries.GetValueOrDefault(code)?.hash ?? "";
        var stored = storage.localizationEntries.GetValueOrDefault(code) is { } known && IsUsable(known) ? known : null;
        if (stored?.hash == newest) return stored;
        var language = await GetLanguage(code);
        if (language == null) return null;
        if (!IsUsable(language))
        {
            Log.Error($"[Localization] The texts of '{code}' arrived damaged");
            return stored;
        }
        storage.localizationEntries[code] = language;
        storage.Save();
        return language;
    }

    static bool IsUsable(Language language) => language.IsIntact() && language.Dictionary != null;

    static LocalizationStorage CreateStorage()
    {
        Log.Info("Creating new LocalizationStorage");
        return new();
    }

    [Serializable]
    public sealed class LocalizationStorage
    {
        public const string FILE_NAME = nameof(LocalizationStorage);

        /// <summary>Whole languages, and the identities of all that the server has.</summary>
        public Dictionary<string, Language> localizationEntries = [], localizationHashEntries = [];

        public static LocalizationStorage? Load() => PersistentStorage.Load<LocalizationStorage>(FILE_NAME);
        public void Save() => PersistentStorage.Save(this, FILE_NAME);
    }
}
