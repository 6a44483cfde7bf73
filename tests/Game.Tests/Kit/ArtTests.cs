/*
 * Checks that icons, flags and portraits exist and differ where they should. Draw paints a picture
 * into memory and returns its raw pixels, which the tests compare or search. Most assertions
 * compare lists, so a failure names the missing items.
 */
using System.Reflection;
using Engine;
using Game;
using GameCoreEngine;
using SkiaSharp;

namespace Tests.Kit;

public class ArtTests
{
    static byte[] Draw(Picture picture, int size = 32)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        picture.Paint(surface.Canvas, SKRect.Create(size, size));
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    [Fact]
    public void EveryIconThatTextsAndModelNameIsThere()
    {
        var inTexts = typeof(TmpIcons).GetFields(BindingFlags.Static | BindingFlags.Public).Select(field => field.Name);
        // Each name must match an icon exactly. A medal needs two, the plain one and one ending in
        // "Dark".
        string[] wanted =
        [
            .. inTexts, .. Enum.GetNames<ResourceType>(), .. Enum.GetNames<AchievementType>(), .. Enum.GetNames<SkillType>(),
            .. Enum.GetNames<TechGroupType>(), .. Enum.GetNames<ClubBenefitEffectType>(), .. Enum.GetNames<CvCBoosterEffectType>(),
            .. Enum.GetNames<QuestObjectiveType>(),
            .. Enum.GetNames<MedalType>().Where(name => name != "Undefined").SelectMany(name => new[] { name, name + "Dark" }),
        ];
        Assert.Equal([], wanted.Where(name => !Icons.Exists(name)));
    }

    /// <summary>
    /// Any byte other than zero counts as drawn, and only "None" may stay blank.
    /// </summary>
    [Fact]
    public void EveryIconCanBeDrawnAndShowsSomething() =>
        Assert.Equal(["None"], Icons.names.Where(name => !Draw(Icons.GetRimmed(name)).Any(part => part != 0)));

    /// <summary>
    /// The index in the last check is 4 * (16 * 32 + 16) + 3 = 2115, the alpha byte of the pixel in
    /// column 16, row 16. It must be 255, fully opaque.
    /// </summary>
    [Fact]
    public void EveryCountryHasItsFlag()
    {
        Assert.Equal([], Countries.countryDefs.Select(country => country.iso3Code).Except(Flags.codes));
        Assert.Equal(Draw(Flags.Get("---")), Draw(Flags.Get("ATA")));
        // A sign that the table doesn't know, or with too few numbers, would fail or leave the field empty.
        Assert.Equal([], Flags.codes.Where(code => Draw(Flags.Get(code))[4 * (16 * 32 + 16) + 3] != 255));
    }

    [Fact]
    public void NoTwoFacesAreAlike()
    {
        var faces = Enumerable.Range(0, Portraits.count).Select(face => Convert.ToBase64String(Draw(Portraits.Get(face), 64))).ToArray();
        Assert.Equal(Faces.Count, faces.Distinct().Count());
        // Numbers past the end wrap around and give the very same object.
        Assert.Same(Portraits.Get(3), Portraits.Get(3 + Portraits.count));
    }
}
