using System.Diagnostics.CodeAnalysis;

namespace GameCoreEngine;

/// <summary>
/// Definitions hold the keys of their texts, and only keys travel. Whoever reads one gets its text in the language of the moment,
/// so it follows a change of language by itself.
/// </summary>
public static class ContentTexts
{
    /// <summary>What is no key stays as it is. The model knows no languages; without the game around it there are only keys.</summary>
    public static Func<string, string> translate { get; set; } = static key => key;

    [return: NotNullIfNotNull(nameof(key))]
    internal static string? InWords(this string? key) => string.IsNullOrEmpty(key) ? key : translate(key);
}
