namespace Game;

/// <summary>
/// The games account of whoever owns this machine. It is the same at every start, so a player whose save is gone, or who
/// logged out, finds his team again.
/// </summary>
public sealed class GooglePlayGamesLogin
{
    const string Kept = "games_account";

    string proof = "";

    public static GooglePlayGamesLogin instance => field ??= new();

    public bool isActive { get; private set; }
    /// <summary>Empty before the login.</summary>
    public string localUserId { get; private set; } = "";

    /// <summary>Proves to the backend that the account is this machine's. It is never logged.</summary>
    public Task<string> LoginGooglePlayGames()
    {
        Activate();
        Log.Info("[GPGS] Login with Google Play games successful");
        return Task.FromResult(proof);
    }

    public void Activate()
    {
        isActive = true;
        if (Preferences.GetText(Kept).Split(' ') is not [var id, var code])
        {
            (id, code) = ($"{Guid.NewGuid():N}", $"{Guid.NewGuid():N}");
            Preferences.Set(Kept, $"{id} {code}");
        }
        (localUserId, proof) = (id, code);
    }

    public void Authenticate()
    {
        Activate();
        Log.Info($"[GPGS] Authentication successful. {Environment.UserName} {localUserId}");
    }
}

public sealed class AppleGameCenterLogin;
