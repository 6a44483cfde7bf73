namespace Localization;

/// <summary>The usual ways to ask for a text: Keys.place.Translate(("{number}", "3")).</summary>
public static class LocalizerExtensions
{
    /// <summary>For keys that must exist: a missing one is seen on the screen, in brackets.</summary>
    public static string Translate(this string? key, params IReadOnlyList<TagTextPair>? tagTextPairs)
    {
        Localizer.TryTranslate(key, out var translation, tagTextPairs);
        return translation;
    }

    /// <summary>For what may be a key or a ready text, such as the descriptions that the backend sends.</summary>
    public static string TryTranslate(this string? key, params IReadOnlyList<TagTextPair>? tagTextPairs) =>
        Localizer.TryTranslate(key, out var translation, tagTextPairs) ? translation : key ?? "";
}
