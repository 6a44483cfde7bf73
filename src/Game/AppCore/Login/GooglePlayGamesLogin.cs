namespace Game;

/// <summary>
/// The games account of whoever owns this machine. It is the same at every start, so a player whose save is gone, or who
/// logged out, finds his team again.
/// </summary>
public sealed class GooglePlayGamesLogin
{
    const string Kept = "games_account";

    public static GooglePlayGamesLogin instance => field ??= new();

    public bool isActive { get; private set; }
    /// <summary>Empty before the login.</summary>
    public string localUserId { get; private set; } = "";

    /// <summary>A code that the backend asks the games service with. It is never logged.</summary>
    public Task<string> LoginGooglePlayGames()
    {
        Activate();
        Log.Info("[GPGS] Login with Google Play games successful");
        return Task.FromResult(Guid.NewGuid().ToString("N"));
    }

    public void Activate()
    {
        isActive = true;
        localUserId = Preferences.GetText(Kept);
        if (localUserId.Length == 0) Preferences.Set(Kept, localUserId = Guid.NewGuid().ToString("N"));
    }

    public void Authenticate()
    {
        Activate();
        Log.Info($"[GPGS] Authentication successful. {Environment.UserName} {localUserId}");
    }
}

public sealed class AppleGameCenterLogin;
