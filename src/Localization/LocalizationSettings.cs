namespace Localization;

public sealed class LocalizationSettings
{
    public static LocalizationSettings instance { get; } = new();

    public string defaultLanguageCode = "en";
    /// <summary>The text that stands behind a key that no language knows.</summary>
    public string defaultMissingText = "?";
    /// <summary>Whether a phrase without a key shows up as a missing text, or as nothing.</summary>
    public bool translateNullOrEmptyKeys;
}
