namespace GameCoreEngine;

/// <summary>Read before the login.</summary>
public class GameStatusResponse
{
    public DateTime time;
    /// <summary>The lowest version of the game that the server still serves.</summary>
    public Version version;
    public bool maintenance;
    /// <summary>The address to use from now on; empty to stay.</summary>
    public string? hasura_url;
    /// <summary>The address for logging in from now on; empty to stay.</summary>
    public string? auth_api_url;

    public static List<QuerySection> GetQuerySection() => ["time", "version", "maintenance", "hasura_url", "auth_api_url"];
}
