/*
 * Starts the Firebase, Facebook, attribution and ads services, then repeats the sign-in until
 * there is a player with a session or the screen is gone. SignIn drives it: each round goes
 * through TryToSignIn to RegisterOrLogin, which uses the stored account's secret or else falls to
 * Register. Errors travel upwards as exceptions, and TryToSignIn turns them into a return value
 * that SignIn shows before the next round. The access token is set on ServerApi as soon as an
 * answer brings one, ahead of the linking or player creation that follows. Times spent on services
 * and on the games login are left in RuntimeStorage for the loading screen's report.
 */
using System.Diagnostics;

namespace Game;

/// <summary>Lets the player in: with the secret of this machine, or as a new player. Never without having a player in the end.</summary>
partial class SplashScreen
{
    /// <summary>
    /// The loading screen reads both values under the same literal keys, so a key changed here must
    /// be changed there too; otherwise its report falls back to -1.
    /// </summary>
    const string ServicesTime = "diag_services_init_time", StoreServicesTime = "diag_store_services_init_time";
    const string Platform = "android", Group = "-2";
    const float SilentVolume = 0.0001f;
    /// <summary>A service that doesn't answer must not keep the player from his game.</summary>
    static readonly TimeSpan longestServiceInit = TimeSpan.FromSeconds(8);

    /// <summary>Goes on until somebody plays. Lost connections have their own dialog; for all else there is one here.</summary>
    async Task SignIn()
    {
        // Stands outside the loop, so another try at signing in doesn't wait for the services
        // again.
        await InitServices();
        while (this.Exists())
        {
            var trouble = await TryToSignIn();
            // No exception doesn't yet mean success: Register returns null without throwing when
            // the server refuses. Hence the look at the player and the login flag; ShowTrouble
            // then gets null and shows the unknown error text.
            if (trouble == null && Player.instance != null && Login.loggedIn) return;
            await ShowTrouble(trouble);
        }
    }

    /// <summary>Returns what went wrong.</summary>
    async Task<Exception?> TryToSignIn()
    {
        try
        {
            await ConnectionLost.Try(async () =>
            {
                await RegisterOrLogin();
                return true;
            });
            return null;
        }
        catch (Exception error)
        {
            Log.Exception(error, "[REG] Signing in failed");
            return error;
        }
    }

    /// <summary>
    /// Both a missing account and a refused secret end in Register, but acceptance of the terms is
    /// sent only in the first case. Exceptions aren't caught here; they go up to ConnectionLost.Try
    /// and TryToSignIn.
    /// </summary>
    async Task RegisterOrLogin()
    {
        if (AccountManager.instance.localAccount is not { } account)
        {
            // The sequence has passed the terms before it signs in, so acceptance can be reported
            // now. A null means that no session came about, and nothing is sent.
            if (await Register() != null) await ServerApi.instance!.UpdateConsent(ConsentType.TOS, ConsentState.ACCEPTED);
        }
        else if (await ServerApi.instance!.LoginDevice(account.secret) is { isValid: true } response)
        {
            Log.Info("[REG] Login with stored account successful");
            ServerApi.instance!.SetAuthorization(response.access_token);
            TakeUserId(account, response.user_id);
            await LinkGamesAccount(account);
            await Login.StartSession(account);
        }
        else
        {
            Log.Exception(new RegisterLoginException(null, "Login with stored account failed"));
            await Register();
        }
        // Either branch may end without a login, for example when Register returns null; then the
        // stores below aren't made and SignIn goes round again.
        if (Login.loggedIn) await PrepareForPlayer();
    }

    /// <summary>
    /// The server's id wins over the stored one. If "a" is stored and the answer says "b", the
    /// account becomes "b" and both games ids are emptied, as they were noted for "a". With equal
    /// ids nothing is written.
    /// </summary>
    static void TakeUserId(Account account, string id)
    {
        if (account.id_user == id) return;
        (account.id_user, account.appleGameCenterUserId, account.googlePlayGamesUserId) = (id, "", "");
        AccountManager.instance.localAccount = account;
    }

    /// <summary>
    /// Links only while no Google Play Games id is stored. A failed games login is logged and the
    /// sign-in goes on without it, but an HttpRequestException passes through to
    /// ConnectionLost.Try, and then no time is stored.
    /// </summary>
    static async Task LinkGamesAccount(Account account)
    {
        var watch = Stopwatch.StartNew();
        if (string.IsNullOrEmpty(account.googlePlayGamesUserId))
        {
            try
            {
                Log.Info("[REG] Linking User to Google Play Games");
                var code = await GooglePlayGamesLogin.instance.LoginGooglePlayGames();
                var id = GooglePlayGamesLogin.instance.localUserId;
                // The id is kept only after the server has confirmed the link; without that it
                // stays empty and a later login tries again.
                if ((await ServerApi.instance!.LinkGooglePlayGamesToUser(code, id)).success)
                {
                    account.googlePlayGamesUserId = id;
                    AccountManager.instance.localAccount = account;
                }
            }
            catch (Exception error) when (error is not HttpRequestException)
            {
                ReportGamesLogin(error);
            }
        }
        RuntimeStorage.SetValue(StoreServicesTime, (int)watch.ElapsedMilliseconds);
    }

    /// <summary>
    /// Gives null if the server refuses or the player can't be created, otherwise what StartSession
    /// returns. The same call serves new and returning players; new_user in the answer tells them
    /// apart.
    /// </summary>
    static async Task<SessionStartResponse?> Register()
    {
        Log.Info("[REG] No local account found - starting anonymous registration");
        var (code, gamesId) = await LogInToGames();
        var response = await ServerApi.instance!.RegisterOrLoginDevice(Device.model, code, gamesId);
        if (response is not { isValid: true })
        {
            Log.Exception(new RegisterLoginException(response, "[REG] Anonymous registration failed"));
            return null;
        }
        CrashReports.SetUser(response.user_id);
        var (google, apple) =
            (response.linked_accounts.HasFlag(LinkedAccounts.Google), response.linked_accounts.HasFlag(LinkedAccounts.Apple));
        Log.Info($"[REG] Registration successful. New user: {response.new_user}. Linked to GPGS: {google}. Linked to Apple: {apple}");
        // Must come before CreatePlayer, whose request is given no user of its own.
        ServerApi.instance!.SetAuthorization(response.access_token);
        // The order of the condition matters: CreatePlayer runs for new users only, so a returning
        // player's game data isn't set up a second time.
        if (response.new_user && !await CreatePlayer()) return null;
        Log.Info("[REG] Player creation successful");
        // The games id goes into the account only if the server reports a Google link. An id "g1"
        // without that flag is passed on as an empty text.
        var session = await Login.StartSession(new Account(response, google ? gamesId : "", ""));
        // Whoever comes back hears what he has chosen.
        if (session != null && response.new_user) SetFirstVolumes();
        return session;
    }

    /// <summary>
    /// Here every exception is swallowed, a lost connection too: the empty pair lets registration
    /// go on with the device alone.
    /// </summary>
    static async Task<(string code, string id)> LogInToGames()
    {
        var watch = Stopwatch.StartNew();
        try
        {
            Log.Info("[REG] Logging to Google Play Games");
            var code = await GooglePlayGamesLogin.instance.LoginGooglePlayGames();
            Log.Info($"[REG] Google play games User ID: {GooglePlayGamesLogin.instance.localUserId}");
            return (code, GooglePlayGamesLogin.instance.localUserId);
        }
        catch (Exception error)
        {
            ReportGamesLogin(error);
            return ("", "");
        }
        finally
        {
            // In the finally block, so that a failed login is timed as well. LinkGamesAccount
            // writes the same key, and the later value stands.
            RuntimeStorage.SetValue(StoreServicesTime, (int)watch.ElapsedMilliseconds);
        }
    }

    static void ReportGamesLogin(Exception error)
    {
        error.Data["[REG]"] = "[REG] Google play games login failed.";
        Log.Exception(error, "[REG] Google play games login failed.");
    }

    static async Task<bool> CreatePlayer()
    {
        if (!await ServerApi.instance!.InitUserGameData(Platform, Group, Device.appVersion))
        {
            Log.Error("[REG] Player creation failed");
            return false;
        }
        // Sent only after the server has made the player, so failed attempts aren't counted as
        // registrations.
        FirebaseEvent.SendConvertedAFEvent("af_complete_registration", new() { ["af_registration_method"] = "Anonymous" });
        return true;
    }

    /// <summary>
    /// Reads the player's test group, so it has to follow StartSession. With abTestNoAudio both
    /// switches are off and both volumes 0.0001; without it they are on and 1.
    /// </summary>
    static void SetFirstVolumes()
    {
        var on = !Player.instance.abTestNoAudio;
        (AudioPlayer.soundsOn, AudioPlayer.musicOn) = (on, on);
        AudioPlayer.soundsVolume = AudioPlayer.musicVolume = on ? 1 : SilentVolume;
    }

    static async Task PrepareForPlayer()
    {
        if (AppLocalStorage.instance!.notificationsOn && SettingsPopup.IsPushNotificationAvailable)
        {
            // Init is awaited before the token is asked for; the token's update itself runs on and
            // doesn't hold up the sign-in.
            await PushNotifications.Init(true);
            PushNotifications.UpdateToken().Forget();
        }
        Ensure<AccountLocalStorage>();
        Ensure<DailyRaceLocalStorage>();
        Ensure<PvpLocalStorage>();
    }

    /// <summary>
    /// Keeps a store that is already there. The static instance belongs to the closed type, so each
    /// T has its own.
    /// </summary>
    static void Ensure<T>() where T : LocalStore<T>, IStoreName, new()
    {
        if (LocalStore<T>.instance != null) return;
        Log.Info($"Creating new {typeof(T).Name}");
        LocalStore<T>.instance = new();
    }

    /// <summary>Once in the life of the process.</summary>
    async Task InitServices()
    {
        var watch = Stopwatch.StartNew();
        if (!startedServiceInit)
        {
            // Set before the first Init: the flag is static, so a second splash screen in the same
            // process neither subscribes nor starts the services again, and stores a time near
            // zero.
            startedServiceInit = true;
            var consent = Consent.HasCollectedConsent();
            // One for each of Firebase, Facebook and ads; attribution reports nothing back here.
            // Count and handlers are in place before each Init, so an answer that comes at once is
            // counted too.
            servicesInitializing = 3;
            FirebaseService.instance.initDone += OnFirebaseInitDone;
            FirebaseService.instance.Init(consent);
            FacebookSDK.instance.initDone += OnFacebookInitDone;
            FacebookSDK.instance.Init(consent);
            Attribution.SetCustomUserId(AccountManager.instance.localAccount?.id_user);
            Attribution.Init();
            AdsHandler.instance.initDone += OnAdsInitDone;
            AdsHandler.instance.Init(consent);
            // With two answers the count stands at 1 and the wait ends after eight seconds. A late
            // answer still reaches its handler and is logged.
            await Wait.Until(() => servicesInitializing <= 0 || watch.Elapsed > longestServiceInit);
        }
        RuntimeStorage.SetValue(ServicesTime, (int)watch.ElapsedMilliseconds);
    }

    /// <summary>
    /// Takes itself off the event first, so that one service can't lower the count twice. The other
    /// two handlers do the same.
    /// </summary>
    void OnFirebaseInitDone(object sender, bool success, string? error)
    {
        FirebaseService.instance.initDone -= OnFirebaseInitDone;
        if (FirebaseService.instance.auth is { } auth) auth.collectsAnalytics = true;
        Report("Firebase init", success, error);
    }

    void OnFacebookInitDone(object sender, bool success, string? error)
    {
        FacebookSDK.instance.initDone -= OnFacebookInitDone;
        Report("Facebook SDK init", success, error);
    }

    void OnAdsInitDone(object sender, bool success, string? error)
    {
        AdsHandler.instance.initDone -= OnAdsInitDone;
        Report("Ads init", success, error);
    }

    void Report(string what, bool success, string? error)
    {
        // Failure counts like success, since the wait asks only whether a service has answered.
        servicesInitializing--;
        if (success) Log.Info($"{what} successful");
        else Log.Error($"{what} failed. Error: {error}");
    }
}
