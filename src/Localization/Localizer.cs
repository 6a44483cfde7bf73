using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;

namespace Localization;

/// <summary>Turns keys into texts: from the current language, else from the fallback language, which is built in.</summary>
public static partial class Localizer
{
    public static readonly IReadOnlyList<TagTextPair> defaultTags =
        [("{b}", "<b>"), ("{/b}", "</b>"), ("{i}", "<i>"), ("{/i}", "</i>"), ("{br}", "\n"), ("{ul}", "•")];

    /// <summary>The English texts are British, and so are their dates and numbers: "en" alone would write them as in America.</summary>
    const string British = "en-GB";

    static readonly ConcurrentDictionary<string, Regex?> patterns = new();

    /// <summary>The current language has changed. Texts are never kept, so whoever shows one asks again.</summary>
    public static event Action? languageChanged;

    public static Language? currentLanguage
    {
        get;
        set
        {
            field = value;
            if (value?.languageCode is not { } code) return;
            WriteNumbersAs(code);
            TextTags.signsStandApart = code == "fr";
        }
    }

    public static Language? fallbackLanguage
    {
        get => field ??= embeddedLanguage;
        set;
    }

    public static Language? embeddedLanguage => field ??= EmbeddedLanguages.Get(FallbackLanguageCode);

    public static string FallbackLanguageCode => LocalizationSettings.instance.defaultLanguageCode;

    /// <summary>A damaged pack is refused, and the language stays as it was.</summary>
    public static void SetLanguage(Language? language)
    {
        if (language != null && language == currentLanguage) return;
        if (language?.IsIntact() == false)
        {
            Log.Error($"[Localization] The texts of '{language.languageCode}' are damaged; the language stays as it was");
            return;
        }
        currentLanguage = language;
        if (language != null) languageChanged?.Invoke();
    }

    /// <summary>Numbers and dates as in the texts around them, and as in the player's own country if it speaks that language.</summary>
    static void WriteNumbersAs(string languageCode)
    {
        try
        {
            var own = CultureInfo.InstalledUICulture;
            CultureInfo.DefaultThreadCurrentCulture = own.TwoLetterISOLanguageName == languageCode ? own
                : CultureInfo.GetCultureInfo(languageCode == "en" ? British : languageCode);
        }
        catch (CultureNotFoundException)
        {
            // The formats stay as they were.
        }
    }

    public static string Translate(string? key, params IReadOnlyList<TagTextPair>? tagTextPairs) => key.Translate(tagTextPairs);

    /// <summary>
    /// False with the key in brackets when no language knows it. A key with a brace in it is a text already:
    /// only its tags are filled in.
    /// </summary>
    public static bool TryTranslate(string? key, out string translation, IReadOnlyList<TagTextPair>? tagTextPairs = null,
        bool useDefaultTags = true, bool removeSpecifyingTags = true)
    {
        var lookupKey = key?.ToLowerInvariant() ?? "";
        if (lookupKey.Contains('{')) translation = key!;
        else if (Find(lookupKey) is { } found) translation = found;
        else
        {
            translation = $"[{lookupKey}] {LocalizationSettings.instance.defaultMissingText}";
            return false;
        }
        if (tagTextPairs != null) translation = SubstituteTags(translation, tagTextPairs);
        if (useDefaultTags && translation.Contains('{')) translation = SubstituteTags(translation, defaultTags, all: true);
        if (removeSpecifyingTags) translation = RemoveSpecifyingTags(translation);
        return true;
    }

    static string? Find(string key)
    {
        if (currentLanguage?[key] is { } text) return text;
        text = fallbackLanguage?[key];
        currentLanguage ??= fallbackLanguage;
        return text;
    }

    /// <summary>One pair after the other, so a later one also sees what an earlier one put in.</summary>
    public static string SubstituteTags(string input, IReadOnlyList<TagTextPair> tagTextPairs, bool all = false)
    {
        foreach (var (tag, text) in tagTextPairs) input = Substitute(input, tag, text ?? "", all);
        return input;
    }

    static string Substitute(string input, string tag, string text, bool all)
    {
        if (patterns.GetOrAdd(tag, PatternOf) is { } pattern)
            return pattern.GetGroupNumbers().Length > 1 ? pattern.Replace(input, text, all ? -1 : 1)
                : pattern.Replace(input, _ => text, all ? -1 : 1);
        if (all) return input.Replace(tag, text, StringComparison.Ordinal);
        var at = input.IndexOf(tag, StringComparison.Ordinal);
        return at < 0 ? input : string.Concat(input.AsSpan(0, at), text, input.AsSpan(at + tag.Length));
    }

    /// <summary>Null for a plain placeholder, which needs no pattern: nearly all of them.</summary>
    static Regex? PatternOf(string tag) => PlainTag.IsMatch(tag) ? null : new Regex(tag);

    [GeneratedRegex(@"^\{/?[A-Za-z_]\w*\}$")]
    private static partial Regex PlainTag { get; }

    /// <summary>Takes out the notes for translators.</summary>
    public static string RemoveSpecifyingTags(string input) => input.Contains("<!--") ? SpecifyingTag.Replace(input, "") : input;

    [GeneratedRegex("<!--.*-->")]
    private static partial Regex SpecifyingTag { get; }

    /// <summary>Turns "{terms}our terms{/link}" into a link whose value stands under "{terms}".</summary>
    public static string SubstituteLinks(string input, IReadOnlyList<(string key, string value)> links)
    {
        foreach (var (key, value) in links)
            input = Regex.Replace(input, key + "(.*?){/link}", found => $"<link=\"{value}\"><u>{found.Groups[1].Value}</u></link>");
        return input;
    }

    /// <summary>The system's language, such as "en-GB"; null where it doesn't say.</summary>
    public static string? GetSystemLanguageCode() => Device.language;

    /// <summary>The game's language for a device's: looked up whole, then without its country.</summary>
    public static bool GetIsoToCustomLanguageCode(string? isoCode, out string? code)
    {
        code = null;
        if (string.IsNullOrEmpty(isoCode)) return false;
        var pairs = LanguagePacks.deviceLanguages;
        return pairs.TryGetValue(isoCode, out code) || pairs.TryGetValue(isoCode.Split('_', '-')[0], out code);
    }
}
