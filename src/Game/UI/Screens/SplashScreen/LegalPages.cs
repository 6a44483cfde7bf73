namespace Game;

/// <summary>In Slovak for those who read it, else in English.</summary>
static class LegalPages
{
    const string Site = "https://tarnwheel.example/legal/";

    public static string PrivacyPolicy => $"{Site}{Language}/privacy";
    public static string TermsOfService => $"{Site}{Language}/terms";

    static string Language => LocalizationManager.GetSystemLanguageCode().ToLowerInvariant() is "cz" or "cze" or "sk" or "svk" ? "sk" : "en";
}
