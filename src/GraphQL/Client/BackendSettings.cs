namespace Modules.GraphQL;

/// <summary>Where the backend is and with which key this build speaks to it: BackendSettings.json, built into the game.</summary>
public sealed class BackendSettings
{
    static BackendSettings? loaded;

    public string releaseBuildUrl = "";
    public string releaseBuildAuthenticationUrl = "";
    /// <summary>Sent with every request, never logged.</summary>
    public string applicationKey = "";
    /// <summary>For the administrator's operations. Players' builds have none.</summary>
    public string administratorPass = "";

    /// <summary>Parts of the addresses where players' accounts live: of the real server, and of the one for the last tests.</summary>
    public string liveServerName = "", acceptanceServerName = "";
    /// <summary>The same of the server for everyday tests.</summary>
    public string testServerName = "";

    public string url => releaseBuildUrl;
    public string authenticationUrl => releaseBuildAuthenticationUrl;

    public static BackendSettings? instance => loaded ??= Load();

    /// <summary>Any other server is one for development.</summary>
    public bool IsPlayersServer(string address) =>
        new[] { liveServerName, acceptanceServerName }
            .Any(name => name.Length > 0 && address.Contains(name, StringComparison.OrdinalIgnoreCase));

    static BackendSettings? Load()
    {
        using var file = typeof(BackendSettings).Assembly.GetManifestResourceStream("BackendSettings");
        if (file == null)
        {
            ServiceLog.Error("Could not load BackendSettings from Resources");
            return null;
        }
        using var reader = new StreamReader(file);
        return RecordJson.Read<BackendSettings>(reader.ReadToEnd());
    }
}
