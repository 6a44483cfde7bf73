using System.Globalization;
using Engine;

namespace Tests.Window;

[Collection("engine")]
public class PreferencesTests
{
    /// <summary>Windows lie left of the first screen, too, and these countries write a minus of their own.</summary>
    [Theory, InlineData("he-IL"), InlineData("fa-IR")]
    public void NumbersBelowZeroAreReadInEveryCountry(string country)
    {
        var (own, folder) = (CultureInfo.CurrentCulture, Device.dataFolder);
        (CultureInfo.CurrentCulture, Device.dataFolder) = (CultureInfo.GetCultureInfo(country), Scratch.NewFolder());
        try
        {
            Preferences.Set("left", -60);
            Assert.Equal(-60, Preferences.GetInt("left"));
        }
        finally
        {
            (CultureInfo.CurrentCulture, Device.dataFolder) = (own, folder);
        }
    }
}
