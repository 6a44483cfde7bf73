using Modules.GraphQL;

namespace Modules;

/// <summary>Whether the player was asked about personalised ads, and the two forms that ask.</summary>
[Serializable]
public sealed class Consent
{
    public static bool HasCollectedConsent() => ConsentInformation.status is ConsentStatus.NotRequired or ConsentStatus.Obtained;

    public static bool IsConsentFlowCompleted() => ConsentInformation.canRequestAds;

    /// <summary>Asks if need be, then calls back once: with null, or with what went wrong.</summary>
    public static void GatherGoogleConsent(Action<string?>? onComplete = null) =>
        Complete(ConsentInformation.ShowFormIfRequired(), onComplete);

    /// <summary>Lets the player change the answer.</summary>
    public static void ShowPrivacyOptionsForm(Action<string?>? onComplete = null) => Complete(ConsentInformation.ShowForm(), onComplete);

    static async void Complete(Task form, Action<string?>? onComplete)
    {
        string? problem = null;
        try
        {
            await form;
        }
        catch (Exception error)
        {
            problem = error.Message;
            ServiceLog.Error(problem);
        }
        onComplete?.Invoke(problem);
    }
}
