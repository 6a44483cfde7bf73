namespace Game;

/// <summary>Begins and ends the time in which somebody plays.</summary>
public static class Login
{
    const string Platform = "android";

    public static bool loggedIn { get; private set; }
    /// <summary>The server's answer to the last session that began.</summary>
    public static SessionStartResponse? sessionData { get; private set; }

    /// <summary>Whether the player has chosen his name. Until then he has one that says that he is anonymous.</summary>
    public static bool IsUsernameChanged => Player.instance?.name is { } name && !IsAnonymous(name);

    /// <summary>The server gives such names to new players, so nobody can choose one.</summary>
    public static bool IsAnonymous(string name) => name.Contains("Anonymous", StringComparison.Ordinal);

    /// <summary>Null when the server doesn't let the player in; then nothing has changed here.</summary>
    public static async Task<SessionStartResponse?> StartSession(Account account)
    {
        CrashReports.SetUser(account.id_user);
        sessionData = await ServerApi.instance!.StartSession(Device.appVersion, Platform, AppLocalStorage.instance?.languageCode ?? "en");
        if (sessionData is not { isValid: true, user: { } user })
        {
            Log.Error("Starting session failed");
            return null;
        }
        Log.Info($"<color=lime>Login returned</color> (name: {user.name}, id_user: {account.id_user}, "
            + $"id_session: {sessionData.id}, player: [gems: {user.gems}, gold: {user.gold}])");
        // The stores of this player, not of whoever played before.
        AccountLocalStorage.Forget();
        DailyRaceLocalStorage.Forget();
        PvpLocalStorage.Forget();
        account.player = new Player(user, account.id_user);
        AccountManager.instance.localAccount = account;
        FirebaseEvent.SendConvertedAFEvent("af_login");
        loggedIn = true;
        return sessionData;
    }

    /// <summary>The next start needs a new one, also with the same player.</summary>
    internal static void EndSession() => (loggedIn, sessionData) = (false, null);

    /// <summary>Takes down all that belongs to the player, and starts the game again: for another account, if one is given.</summary>
    public static void Logout(Account? account = null, string? nextScene = null, bool showLoading = false)
    {
        // The storage writes to the file of the player who leaves, so the next one needs another.
        if (AccountLocalStorage.instance != null)
        {
            Log.Info("Creating new AccountLocalStorage on logout");
            AccountLocalStorage.instance = new();
        }
        AccountManager.LogOutAccount();
        // While the server is known, because its kind decides on the file.
        if (account != null) AccountManager.instance.localAccount = account;
        GameStart.TakeDown();
        if (account != null || nextScene == SceneLoader.accountDeleted) AnalyticsJournal.ForgetSessions();
        Attribution.SetCustomUserId(null);
        AccountLocalStorage.Forget();
        DailyRaceLocalStorage.Forget();
        PvpLocalStorage.Forget();
        SceneLoader.Load(nextScene ?? SceneLoader.metaScene, showLoading).Forget();
    }
}
