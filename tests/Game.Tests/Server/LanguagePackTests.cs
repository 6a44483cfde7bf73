/*
 * Checks that a language pack is taken over only when it arrives whole, and that the stored one
 * survives otherwise. Offer plays the server: it lists one pack, sends another and runs the
 * update. The constructor points storage and server at test doubles, and Dispose puts the former
 * ones back.
 */
using Engine;
using Localization;
using Modules.GraphQL;

namespace Game.Tests;

[Collection("Log")]
public sealed class LanguagePackTests : IDisposable
{
    readonly FakeBackend backend = new();
    /// <summary>
    /// Field initializers run before the constructor's body, so the former folder is noted before
    /// it is replaced.
    /// </summary>
    readonly string saves = Device.dataFolder, folder = Scratch.NewFolder();
    readonly Language? language = Localizer.currentLanguage;

    public LanguagePackTests()
    {
        Device.dataFolder = folder;
        ServerApi.backend = backend;
        _ = new ServerApi();
        LocalizationManager.storage = new();
    }

    public void Dispose()
    {
        Localizer.SetLanguage(language);
        LocalizationManager.storage = new();
        ServerApi.DisposeSingleton();
        ServerApi.backend = null;
        Device.dataFolder = saves;
    }

    [Fact]
    public async Task ADamagedPackLeavesTheOldOne()
    {
        var old = Pack("old");
        await Offer(old, old);
        Assert.Equal("old", "pack_test".TryTranslate());
        var newer = Pack("new");
        // Cut short, whole but not fitting the listed hash, not base64 at all, and missing.
        foreach (var packed in new[] { newer.dictionaryBase64![..^8], old.dictionaryBase64, "%", null })
        {
            // With no language in memory, "old" can only come back from the stored pack.
            Localizer.SetLanguage(null);
            await Offer(newer, new Language { languageCode = "xx", hash = newer.hash, dictionaryBase64 = packed });
            Assert.Equal("old", Localizer.currentLanguage?["pack_test"]);
            Assert.Equal(old.hash, LocalizationManager.LocalizationStorage.Load()!.localizationEntries["xx"].hash);
        }
        await Offer(newer, newer);
        Assert.Equal("new", "pack_test".TryTranslate());
    }

    static Language Pack(string text)
    {
        var pack = new Language("xx", "Test", new() { ["pack_test"] = text });
        // The hash covers the content, so it is taken once the text is in.
        pack.hash = pack.GetHash();
        return pack;
    }

    /// <summary>The server lists one pack, and sends another.</summary>
    async Task Offer(Language listed, Language sent)
    {
        LocalizationManager.storage.localizationHashEntries["xx"] = listed;
        backend.answer = $$"""{"data": {"localization": [{{RecordJson.Write(sent)}}]} }""";
        await LocalizationManager.CheckAndSetLanguage("xx");
    }
}
