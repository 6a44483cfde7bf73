/*
 * Checks how labels on a scene take their text from the current language and change with it. The
 * Localizer and the scenes are static, so the constructor sets both up anew for each test and
 * Dispose empties them again.
 */
using Engine;
using Localization;

namespace Tests;

/// <summary>
/// Test classes of one xUnit collection don't run at the same time, which keeps others in it from
/// switching the shared language meanwhile.
/// </summary>
[Collection("languages")]
public class LocalizedTextTests : IDisposable
{
    readonly Language english = new("en", "English", new() { ["shop"] = "Shop", ["bye"] = "Bye, {name}!" });
    readonly Language german = new("de", "Deutsch", new() { ["shop"] = "Laden" });

    public LocalizedTextTests()
    {
        MainThread.Take();
        Scenes.Clear();
        Loop.Frame(0);
        Localizer.currentLanguage = Localizer.fallbackLanguage = english;
    }

    public void Dispose()
    {
        Scenes.Clear();
        Localizer.currentLanguage = Localizer.fallbackLanguage = null;
    }

    [Fact]
    public void ALabelFollowsTheLanguageWhileItIsActive()
    {
        var label = new Label();
        // The prefix is a backslash and an n, shown as a line break. The second phrase adds "shop"
        // in small letters, and the empty one adds nothing.
        label.Add(new LocalizedText { phrase = { key = "shop", prefix = "\\n" },
            phrases = [new() { key = "shop", uncapitalize = true }, new()] });
        Scenes.active.Add(label.sceneObject);
        Assert.Equal("\nShopshop", label.text);
        Localizer.SetLanguage(german);
        Assert.Equal("\nLadenladen", label.text);
        // An inactive label keeps its old text and catches up when it is activated.
        label.active = false;
        Localizer.SetLanguage(english);
        Assert.Equal("\nLadenladen", label.text);
        label.active = true;
        Assert.Equal("\nShopshop", label.text);
        Loop.Frame(0.1f);
    }

    [Fact]
    public void OnlyATextWithAKeyFollowsTheLanguage()
    {
        var label = new Label().Say(Keys.Shop);
        Scenes.active.Add(label.sceneObject);
        Localizer.SetLanguage(german);
        Assert.Equal("Laden", label.text);
        label.Say("Shop 24");
        Localizer.SetLanguage(english);
        Assert.Equal("Shop 24", label.text);
    }

    [Fact]
    public void ANameCannotBringTags()
    {
        const string name = "<size=900>{b}Al{name}";
        // The whole name must count as visible letters, 27 with "Bye, " and "!". The second pair
        // would show up if the "{name}" inside the name were filled in.
        var label = new Label("bye".Translate(("{name}", TextTags.Literal(name)), ("{name}", "nobody")));
        Assert.Equal($"Bye, {name}!".Length, label.characterCount);
    }
}
