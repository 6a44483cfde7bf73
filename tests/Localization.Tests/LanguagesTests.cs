/*
 * Checks the language packs against each other, with English as the measure for keys and
 * placeholders. One test goes through the packs of all listed languages and gathers its findings
 * in a list, so that a single run names them together. The other checks each pack's data against
 * its hash.
 */
using System.Text.RegularExpressions;
using Localization;

namespace Tests;

public partial class LanguagesTests
{
    /// <summary>What the game fills in, and the tags of formats and links.</summary>
    [GeneratedRegex(@"\{/?\w+\}|</?\w+[^<>]*>")]
    private static partial Regex Tag { get; }

    [GeneratedRegex(" [!?:;%]")]
    private static partial Regex SpacedMark { get; }

    /// <summary>
    /// Sorted, because a translation may place its tags in another order; a tag used twice must
    /// still be there twice.
    /// </summary>
    static string[] Tags(string text) => [.. Tag.Matches(text).Select(found => found.Value).Order()];

    [Fact]
    public void AllLanguagesHoldTheSameTexts()
    {
        var english = LanguagePacks.Get("en")!.Dictionary!;
        var faults = new List<string>();
        foreach (var code in LanguagePacks.names.Keys)
        {
            var texts = LanguagePacks.Get(code)!.Dictionary!;
            faults.AddRange(english.Keys.Except(texts.Keys).Select(key => $"{code} lacks {key}"));
            faults.AddRange(texts.Keys.Except(english.Keys).Select(key => $"{code} has {key}, which English lacks"));
            foreach (var (key, text) in texts)
            {
                // A key that English lacks is compared with its own text, so it is reported above
                // only and not here again.
                if (!Tags(text).SequenceEqual(Tags(english.GetValueOrDefault(key, text))))
                    faults.Add($"{code} {key} has other placeholders: {text}");
                if (!IsWellFormed(text)) faults.Add($"{code} {key} has a broken tag: {text}");
                // With an ordinary space the mark can begin a line of its own.
                if (SpacedMark.IsMatch(text)) faults.Add($"{code} {key} needs a hard space before the mark: {text}");
            }
        }
        Assert.Empty(faults);
    }

    static bool IsWellFormed(string text)
    {
        var open = new Stack<string>();
        foreach (Match tag in Tag.Matches(text))
        {
            // Both kinds of brackets are treated alike: "{/b}" becomes "/b" and "<link=x>" becomes
            // "link". A closing tag must match the one opened last, so "<b><i></b></i>" fails at
            // "/b", where "i" is popped. Placeholders such as "{number}" are passed over.
            var name = tag.Value.Trim('<', '>', '{', '}').Split('=')[0];
            if (name is "b" or "i" or "u" or "link") open.Push(name);
            else if (name[0] == '/' && (!open.TryPop(out var last) || last != name[1..])) return false;
        }
        // Nothing may be left open, and a bracket that remains without the tags, as in "{b",
        // belongs to none.
        return open.Count == 0 && Tag.Replace(text, "").IndexOfAny(['{', '}', '<', '>']) < 0;
    }

    [Fact]
    public void APackIsWhatItsHashSays() => Assert.All(LanguagePacks.names.Keys, code =>
    {
        var pack = LanguagePacks.Get(code)!;
        Assert.True(new Language { dictionaryBase64 = pack.dictionaryBase64, hash = pack.hash }.IsIntact());
    });
}
