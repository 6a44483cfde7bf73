namespace Game;

/// <summary>What happens behind the picture, one thing after the other. Every wait has an end or a button.</summary>
partial class SplashScreen
{
    /// <summary>The choice made at the terms; the ads service asks for it afterwards.</summary>
    bool marketingAllowed = true;

    async Task StartingSequence()
    {
        _ = new ServerApi();
        ServerApi.instance!.authClient.diagnosePerformance = true;
        var splash = PlaySplashVideo();
        var (status, roundTrip) = await FindServer();
        isServerFound = true;
        await LoadLanguage();
        if (!this.Exists() || !await MayGoOn(status, splash)) return;
        ServerTime.UpdateTime(status.time, roundTrip);
        TimekeeperManager.instance.Init();
        PushNotifications.Watch(AppManager.instance!.energyGenerator!);
        await AskForTerms(splash);
        await GatherGoogleConsentAsync();
        await SignIn();
        if (this.Exists()) GameCoreManager.instance!.DownloadAhead();
        RemoteCatalog.LoadCatalogAsync().Forget();
        await splash;
        if (!this.Exists()) return;
        Attribution.limitsDataSharing = !ConsentInformation.personalisedAds;
        Attribution.SetCustomUserId(AccountManager.instance.localAccount?.id_user);
        SetScreenContent(ScreenContent.loading);
        LoadingScreen.Open();
    }

    /// <summary>The first server may name another one.</summary>
    static async Task<(GameStatusResponse, float)> FindServer()
    {
        var found = await AskForStatus(AccountManager.LoadAndGetUserId());
        var api = ServerApi.instance!;
        var authUrl = Named(found.status.auth_api_url, api.authUrl);
        var backendUrl = Named(found.status.hasura_url, api.backendUrl);
        if (authUrl == api.authUrl && backendUrl == api.backendUrl) return found;
        ServerApi.DisposeSingleton();
        _ = new ServerApi(authUrl, backendUrl);
        return await AskForStatus(null);
    }

    /// <summary>An empty address means: stay.</summary>
    static string Named(string? url, string present) => string.IsNullOrEmpty(url) ? present : url;

    /// <summary>Goes on until there is an answer: perhaps another game has the saves open, or they can't be read.</summary>
    static async Task<(GameStatusResponse status, float roundTrip)> AskForStatus(string? userId)
    {
        while (true)
        {
            try
            {
                return await ConnectionLost.Try(async () =>
                {
                    var (status, roundTrip) = await ServerApi.instance!.GetGameStatus(Device.appVersion,
                        MetaData.instance.buildVersion, userId);
                    // Without an answer there is nothing to go on with; asking again is the same as for a lost connection.
                    return (status ?? throw new HttpRequestException("The server's status is empty"), roundTrip);
                });
            }
            catch (GraphQLException error)
            {
                Log.Exception(error);
                await ShowTrouble(error);
            }
        }
    }

    /// <summary>The server says what is wrong on its side, if it knows.</summary>
    static Task ShowTrouble(Exception? error) =>
        Dialog.ShowAlert(Keys.Info, (error as GraphQLException)?.Reason() ?? Keys.Unknown_error, Keys.Try_again,
            closeButtonIsOn: false);

    static async Task LoadLanguage()
    {
        try
        {
            await LocalizationManager.GetAllRemoteLanguageHashes();
            await LocalizationManager.CheckAndSetLanguage(AppLocalStorage.instance!.languageCode);
        }
        catch (Exception error)
        {
            Log.Exception(error, "The languages stay as they are");
        }
    }

    /// <summary>False where a notice has taken over: this version is too old, or the server is being looked after.</summary>
    async Task<bool> MayGoOn(GameStatusResponse status, Task splash)
    {
        var known = Version.TryParse(Device.appVersion, out var version);
        CreateGameCore(status, version ?? new(0, 0));
        if (!known) ReportOddVersion();
        else if (version < GameCore.instance.minimumSupportedVersion)
        {
            SetSplashSkippable();
            await splash;
            ForcedUpdateScreen.Open();
            return false;
        }
        else if (status.maintenance)
        {
            await splash;
            await SceneLoader.Load(SceneLoader.maintenance, showLoading: false);
            return false;
        }
        return true;
    }

    static void CreateGameCore(GameStatusResponse status, Version appVersion)
    {
        GameCoreManager.instance?.StopLoopRefreshingData();
        _ = new GameCoreManager(status.version ?? new(0, 0), appVersion);
    }

    static void ReportOddVersion()
    {
        Log.Error($"Could not parse version. Exception: '{Device.appVersion}' is none");
        Dialog.ShowAlert(Keys.Info, Keys.Could_not_parse_version).Forget();
    }

    async Task AskForTerms(Task splash)
    {
        var settings = AppLocalStorage.instance!;
        if (settings.correctConsent) settings.acceptedToS = true;
        if (settings.acceptedToS) return;
        SetSplashSkippable();
        await splash;
        SetScreenContent(ScreenContent.consent);
        await Wait.Until(() => AppLocalStorage.instance!.acceptedToS || !this.Exists());
        // Reading isn't loading.
        RuntimeStorage.SetValue(LaunchTime, Time.unscaledTime);
        SetScreenContent(ScreenContent.loading);
    }

    /// <summary>The question about ads was answered with the terms, so nobody is asked twice.</summary>
    async Task GatherGoogleConsentAsync()
    {
        ConsentInformation.form = _ => Task.FromResult(marketingAllowed);
        var gathered = new TaskCompletionSource<string?>();
        Consent.GatherGoogleConsent(gathered.SetResult);
        if (await gathered.Task is { Length: > 0 } problem) Log.Error($"Error while getting consent {problem}");
        ConsentInformation.form = static present => ManageDataPopup.Show(present);
    }
}
