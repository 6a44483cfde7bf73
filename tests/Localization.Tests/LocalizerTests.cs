/*
 * Checks how the Localizer finds and fills in texts, switches languages and matches a device's
 * language, and how a pack is written. Each test starts with German as the current language and
 * English as the fallback, both static and therefore cleared in Dispose. The German pack holds
 * only one key, so the others show what the fallback does.
 */
using Localization;

namespace Tests;

[Collection("languages")]
public class LocalizerTests : IDisposable
{
    readonly Language english = new("en", "English", new()
    {
        ["place"] = "Place {number}<!-- of the race -->", ["sale"] = "{b}{price}{/b} instead of {price}{br}{b}today{/b}",
        ["only_english"] = "Tea", ["{odd}"] = "never found",
    });
    readonly Language german = new("de", "Deutsch", new() { ["place"] = "Platz {number}" });

    public LocalizerTests()
    {
        Localizer.fallbackLanguage = english;
        Localizer.currentLanguage = german;
    }

    public void Dispose() => Localizer.currentLanguage = Localizer.fallbackLanguage = null;

    /// <summary>
    /// Keys are found whatever their case, first in German and then in English. An unknown key
    /// comes back in small letters within brackets. A text with braces is no key but is formatted
    /// itself, so "{odd}" stays although English has an entry of that name.
    /// </summary>
    [Theory]
    [InlineData("Place", "Platz 3")]
    [InlineData("only_english", "Tea")]
    [InlineData("My_Key", "[my_key] ?")]
    [InlineData(null, "[] ?")]
    [InlineData("{b}Bonus{/b} {number}", "<b>Bonus</b> 3")]
    [InlineData("{odd}", "{odd}")]
    public void FindsTheTextOfAKey(string? key, string text) => Assert.Equal(text, key.Translate(("{number}", "3")));

    /// <summary>
    /// A pair fills only one place, so the second price goes to the second "{price}". With a plain
    /// tag "$0" is ordinary text; with a group in the tag, "$1" stands for what the group matched,
    /// here "price".
    /// </summary>
    [Theory]
    [InlineData("{price}", "$0.99", "<b>$0.99</b> instead of $1.99\ntoday")]
    [InlineData("{(price)}", "<$1>", "<b><price></b> instead of $1.99\ntoday")]
    public void OutsideTextsGoInAsTheyAre(string tag, string text, string shown) =>
        Assert.Equal(shown.Replace("today", "<b>today</b>"), "sale".Translate((tag, text), ("{price}", "$1.99")));

    [Fact]
    public void NotesForTranslatorsAreNotShown()
    {
        // Only the English text carries a note, so German would prove nothing here.
        Localizer.SetLanguage(english);
        Assert.Equal("Place 1", "place".Translate(("{number}", "1")));
    }

    /// <summary>
    /// Interpolation formats with the current culture, and the German separators are expected
    /// because the constructor made German the current language.
    /// </summary>
    [Fact]
    public void NumbersAreWrittenAsInTheTextsAroundThem() => Assert.Equal("1.234,5", $"{1234.5:N1}");

    [Fact]
    public void WhatIsNoKeyStaysAsItIs() => Assert.Equal("Wheel Suckers", "Wheel Suckers".TryTranslate());

    [Fact]
    public void ADamagedPackIsRefused()
    {
        var changes = 0;
        void Count() => changes++;
        Localizer.languageChanged += Count;
        // Eight characters of Base64 are six bytes, so the rest still decodes but has lost its
        // opening brace. The next pack has whole data with the hash of another.
        Localizer.SetLanguage(new() { languageCode = "en", dictionaryBase64 = english.dictionaryBase64![8..] });
        Localizer.SetLanguage(new() { languageCode = "en", dictionaryBase64 = english.dictionaryBase64, hash = german.GetHash() });
        Assert.Same(german, Localizer.currentLanguage);
        Localizer.SetLanguage(english);
        Localizer.SetLanguage(english);
        // Neither the same language again nor null raises the event, which leaves one change in
        // all.
        Localizer.SetLanguage(null);
        Localizer.languageChanged -= Count;
        Assert.Equal(1, changes);
    }

    [Theory]
    [InlineData("en", "en")]
    [InlineData("en-GB", "en")]
    [InlineData("en_US", "en")]
    [InlineData("tlh", null)]
    [InlineData("", null)]
    public void DevicesHaveALanguageOfTheGame(string device, string? code)
    {
        Assert.Equal(code != null, Localizer.GetIsoToCustomLanguageCode(device, out var found));
        Assert.Equal(code, found);
    }

    [Fact]
    public void TheFormOfAPackIsFixed()
    {
        var pack = new Language("x", "X", new() { ["b"] = "\"1\"\n", ["a"] = "é\u00a0😀" });
        Assert.Equal("{\n    \"b\": \"\\\"1\\\"\\u000a\",\n    \"a\": \"é\u00a0😀\"\n}",
            System.Text.Encoding.UTF8.GetString(Convert.FromBase64String(pack.dictionaryBase64!)));
        Assert.Equal(pack.Dictionary, new Language { dictionaryBase64 = pack.dictionaryBase64 }.Dictionary);
    }
}
