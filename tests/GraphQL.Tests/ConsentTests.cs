/*
 * Leads the consent flow through a missing form, a failing one and a working one, and collects
 * what each run reports at its end.
 */
using Modules;

namespace GraphQL.Tests;

public sealed class ConsentTests : IDisposable
{
    public ConsentTests()
    {
        // Created outside the lambda, so that repeated calls of appFolder give the same folder.
        var folder = Scratch.NewFolder();
        PersistentStorageSettings.appFolder = () => folder;
    }

    /// <summary>
    /// The form is static and would otherwise stay set for later tests.
    /// </summary>
    public void Dispose() => ConsentInformation.form = null;

    [Fact]
    public void TheFormAsksOnceAndEveryRunReportsItsEnd()
    {
        var ends = new List<string?>();
        var asked = 0;
        Consent.GatherGoogleConsent(ends.Add);
        Assert.False(Consent.HasCollectedConsent());

        ConsentInformation.form = _ => throw new InvalidOperationException("no window");
        Consent.GatherGoogleConsent(ends.Add);
        Assert.False(Consent.IsConsentFlowCompleted());

        ConsentInformation.form = now => Task.FromResult(++asked > 0 && !now);
        Consent.GatherGoogleConsent(ends.Add);
        Consent.GatherGoogleConsent(ends.Add);
        Assert.True(Consent.HasCollectedConsent());
        Assert.True(ConsentInformation.personalisedAds);
        Consent.ShowPrivacyOptionsForm(ends.Add);
        Consent.ShowPrivacyOptionsForm();
        // The second gathering asks nothing, as consent is already there; the two privacy calls
        // ask again each time.
        Assert.Equal(3, asked);
        // A null means an end without error. The last privacy call passed no callback and adds no
        // entry.
        Assert.Equal(["There is no consent form", "no window", null, null, null], ends);
    }
}
