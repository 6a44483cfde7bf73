using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace GameCoreEngine;

public static partial class Extensions
{
    public const string specialChars = "~`!@#$%^&*()-_+={}[]|\\/:;\"'<>,.?\n";
    /// <summary>Not allowed in the names and descriptions of clubs, nor is what can't be seen.</summary>
    public const string forbiddenChars = "`\\'\"\n";

    static readonly ConcurrentDictionary<string, Regex> patterns = new();

    /// <summary>
    /// Fills in the first place of each key. Keys and texts are patterns: "$" in a text is written "$$".
    /// One pair after the other, so a later one also sees what an earlier one put in.
    /// </summary>
    public static string Substitute(this string input, params IEnumerable<(string key, string text)> pairs) => Replace(input, pairs, 1);

    public static string Substitute(this string input, IEnumerable<KeyValuePair<string, string>> pairs, int count = 1) =>
        Replace(input, pairs.Select(pair => (pair.Key, pair.Value)), count);

    public static string SubstituteAll(this string input, params IEnumerable<(string key, string text)> pairs) => Replace(input, pairs, -1);

    public static string SubstituteAll(this string input, IEnumerable<KeyValuePair<string, string>> pairs) =>
        Replace(input, pairs.Select(pair => (pair.Key, pair.Value)), -1);

    static string Replace(string input, IEnumerable<(string key, string text)> pairs, int count)
    {
        foreach (var (key, text) in pairs) input = patterns.GetOrAdd(key, static it => new(it)).Replace(input, text, count);
        return input;
    }

    public static string? Capitalize(this string? text) => string.IsNullOrEmpty(text) ? text : char.ToUpper(text[0]) + text[1..];
    public static string? Uncapitalize(this string? text) => string.IsNullOrEmpty(text) ? text : char.ToLower(text[0]) + text[1..];

    /// <summary>In another size than the text around it, in percent.</summary>
    public static string Big(this string text, int size = 125) => $"<size={size}%>{text}</size>";

    /// <summary>With its type, as stored keys spell it.</summary>
    public static string FullName<T>(this T value) where T : struct, Enum => $"{typeof(T).FullName}.{value}";

    public static bool ContainsSpecialChars(this string text) => text.AsSpan().IndexOfAny(specialChars) >= 0;
    public static bool ContainsForbiddenChars(this string text) =>
        text.AsSpan().IndexOfAny(forbiddenChars) >= 0 || text.ContainsInvisibleChars();

    /// <summary>
    /// They make two names look the same, or turn the line around them. Only what joins several emoji to one is none of them.
    /// </summary>
    public static bool ContainsInvisibleChars(this string text)
    {
        const int Joiner = 0x200D;
        var isEmoji = false;
        foreach (var letter in text.EnumerateRunes())
            switch (Rune.GetUnicodeCategory(letter))
            {
                case UnicodeCategory.Format when isEmoji && letter.Value == Joiner: break;
                case UnicodeCategory.Control or UnicodeCategory.Format: return true;
                case UnicodeCategory.NonSpacingMark: break;
                case var kind: isEmoji = kind is UnicodeCategory.OtherSymbol or UnicodeCategory.ModifierSymbol; break;
            }
        return false;
    }

    public static bool IsPunctuation(this string text) => text.Any(char.IsPunctuation);
}
