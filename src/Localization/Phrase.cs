using System.Text.RegularExpressions;

namespace Localization;

/// <summary>A key where no other string may stand.</summary>
public readonly record struct LocalizationKey(string? key)
{
    public static implicit operator LocalizationKey(string? key) => new(key);
    public static implicit operator string(LocalizationKey key) => key.ToString();
    public override string ToString() => key ?? "";
}

/// <summary>One text with what belongs to it. Prefix and suffix know escapes: "\n" is a new line.</summary>
public sealed class Phrase
{
    public LocalizationKey key;
    public bool uncapitalize;
    public string prefix = "";
    public string suffix = "";
    public List<TagTextPair> tagTextPairs = [];

    public string Translate()
    {
        if (string.IsNullOrEmpty(key) && !LocalizationSettings.instance.translateNullOrEmptyKeys) return "";
        var text = Localizer.Translate(key, tagTextPairs);
        if (uncapitalize && text.Length > 0) text = char.ToLower(text[0]) + text[1..];
        return Regex.Unescape(prefix) + text + Regex.Unescape(suffix);
    }
}
