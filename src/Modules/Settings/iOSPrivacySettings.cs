namespace Modules;

/// <summary>What a phone of that make asks its owner with.</summary>
public sealed class iOSPrivacySettings
{
    static iOSPrivacySettings? loaded;

    public string appTrackingTransparencyDefaultMessage = "";

    public static iOSPrivacySettings? instance => loaded ??= SettingsAsset.LoadOrReport<iOSPrivacySettings>(nameof(iOSPrivacySettings));
}

public sealed class GoogleSignInSettings
{
    public string webClientId = "";
}
