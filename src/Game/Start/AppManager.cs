namespace Game;

/// <summary>
/// Lives from the first scene to the logout, and owns what works for the player on every screen. It counts the time of play and
/// keeps the game's clock with the server's.
/// </summary>
public sealed class AppManager : Component
{
    const int Tick = 5, SyncInterval = 30;
    const float LongestAnswer = 5;
    static readonly TimeSpan longRest = TimeSpan.FromMinutes(30);

    /// <summary>All that works for this player. At his logout each of them ends.</summary>
    IDisposable[] handlers = [];
    CountsHandler? countsHandler;
    GraphQLClient? watched;
    bool isSignedOutShown, isTroubleShown, isDayOver;
    readonly DateTime firstDay = ServerTime.UtcNow.Date;
    DateTime lastUse = Input.usedAt;

    public static AppManager? instance { get; set; }

    public EnergyGenerator? energyGenerator { get; set; }
    public EnergyChampGenerator? energyChampGenerator { get; set; }
    public MergeItemsHandler? mergeItemsHandler { get; set; }
    /// <summary>Seconds of play that the server hasn't been told.</summary>
    public int timeFromLastSync;

    public static void SetTimeScale(float scale, bool affectAudio)
    {
        Time.timeScale = scale;
        if (affectAudio) AudioPlayer.OnTimeScaleChange();
    }

    protected override void OnCreated()
    {
        // Every race brings the scene back, and with it another one.
        if (instance != null)
        {
            sceneObject.Destroy();
            return;
        }
        instance = this;
        sceneObject.SurviveSceneLoads();
        // Handlers may listen to each other, so their order matters.
        handlers =
        [
            new AchievementsHandler(), new ResourcesHandler(), new OthersHandler(), new ClubsHandler(), energyGenerator = new(),
            energyChampGenerator = new(), new SeasonPassHandler(), mergeItemsHandler = new(), new PlayerHandler(), new CyclistsHandler(),
            new MedalsManager(), new DynamicBannersHandler(), countsHandler = new(),
        ];
        Follow(() => TrackButtonSimple.globalFirstRewardClaimed += OnTrackRewardClaimed,
            () => TrackButtonSimple.globalFirstRewardClaimed -= OnTrackRewardClaimed);
    }

    protected override void OnActivated()
    {
        if (instance == this) Run(PlayTime());
    }

    protected override void OnFrame()
    {
        if (instance != this) return;
        // The server's address can change while the game starts.
        if (ServerApi.instance?.authClient is { } client && client != watched) Watch(client);
        isDayOver |= Input.usedAt - lastUse > longRest && ServerTime.UtcNow.Date > firstDay;
        lastUse = Input.usedAt;
        // Whoever comes back to an open race rides it first, and takes what it brings.
        if (!isDayOver || isSignedOutShown || !Login.loggedIn || !ScreenManager.IsInGameplayScreen() || ScreenManager.IsResultShown()
            || LoadingBar.isShown) return;
        isDayOver = false;
        BeginDay().Forget("a new day");
    }

    /// <summary>
    /// Letters, medals, gifts, events and the day's news come with a start. Whoever has left the game open and comes back on another day
    /// finds them too.
    /// </summary>
    async Task BeginDay()
    {
        Log.Info("Somebody comes back on another day");
        await Settle().ShowLoadingBar();
        if (instance == this) await GameStart.BeginAnew();
    }

    static async Task Settle()
    {
        await SendWhatWaits();
        for (var began = Time.unscaledTime; GraphQLClient.anyPending && Time.unscaledTime < began + LongestAnswer;) await Wait.Frame;
    }

    /// <summary>Sends what the server hasn't heard of yet: it would be lost with the session.</summary>
    public static async Task SendWhatWaits()
    {
        await UpgradeBuffer.SendAll();
        if (instance?.mergeItemsHandler is { } items) await items.SendMergeItemsStatusTask();
    }

    protected override void OnAppPaused(bool paused)
    {
        if (instance != this) return;
        Log.Info($"Paused: {paused}");
        if (!paused) return;
        if (AppLocalStorage.instance is { } settings) settings.playtimeNotSent = timeFromLastSync;
        mergeItemsHandler?.SendMergeItemsStatusTask().Forget();
    }

    protected override void OnDestroyed()
    {
        if (energyGenerator != null) Watch(null);
    }

    /// <summary>At logout: the next scene brings a new one.</summary>
    public void DiscardSingleton()
    {
        foreach (var handler in handlers) handler.Dispose();
        if (this.Exists()) sceneObject.Destroy();
        instance = null;
    }

    void Watch(GraphQLClient? client)
    {
        if (watched != null) watched.processingDataFailed -= OnProcessingDataFailed;
        watched = client;
        if (client != null) client.processingDataFailed += OnProcessingDataFailed;
    }

    IEnumerator<Wait?> PlayTime()
    {
        yield return Wait.Until(static () => Player.instance != null && Login.loggedIn);
        if (timeFromLastSync == 0 && AppLocalStorage.instance is { } settings)
        {
            timeFromLastSync = Math.Min(settings.playtimeNotSent, SyncInterval);
            settings.playtimeNotSent = 0;
        }
        while (true)
        {
            yield return Wait.Seconds(Tick, Clock.Real);
            // In a race there are no screens.
            if (ScreenManager.instance.Exists() && !ScreenManager.IsInGameplayScreen()) continue;
            timeFromLastSync += Tick;
            Player.instance.play_time += Tick;
            if (timeFromLastSync % SyncInterval != 0) continue;
            SyncTime().Forget();
            timeFromLastSync = 0;
        }
    }

    /// <summary>The server writes at each of these, so its refusal tells that it can't save any more: the disk may be full.</summary>
    async Task SyncTime()
    {
        try
        {
            await ExchangeTime();
        }
        catch (GraphQLException refusal)
        {
            // The request was on its way when the player signed out, or he is told that he is.
            if (instance != this || IsSignedOut(refusal)) return;
            Log.Exception(refusal);
            if (isTroubleShown) return;
            isTroubleShown = true;
            await Dialog.ShowAlert(Keys.Info, refusal.Reason() ?? Keys.Unknown_error, Keys.Ok);
            isTroubleShown = false;
        }
    }

    async Task ExchangeTime()
    {
        var played = timeFromLastSync;
        var exchange = ServerApi.instance!.SynchronizeServerTime(played);
        try
        {
            await exchange;
        }
        catch
        {
            // It counts with the next exchange.
            timeFromLastSync += played;
            throw;
        }
        var (response, roundTrip) = await exchange;
        if (response is not { result: true })
        {
            Log.Error($"SyncTime.\n{response}");
            Log.Exception(new TimeResponseException(response));
        }
        // A refusal without a time must not put the clock back to the year 1.
        if (response != null && response.time > DateTime.UnixEpoch) ServerTime.UpdateTime(response.time, roundTrip);
    }

    static async void OnTrackRewardClaimed(Track track)
    {
        if (track is not { trackNumber: 12, roadmap.isInitialRoadmap: true }) return;
        // The server's answer may have taken its time, and the player has opened something else, or begun a race.
        await Wait.Until(static () => ScreenManager.IsInGameplayScreen() && !AppStartPopupManager.IsBusy());
        if (!SettingsPopup.IsPushNotificationAvailable && PermissionPopup.ShouldShow(PermissionPopup.PermissionType.PushNotifications))
            await PermissionPopup.Show(PermissionPopup.PermissionType.PushNotifications);
    }

    static bool IsSignedOut(GraphQLException refusal) => new GraphQLExceptionTW(refusal, logErorrs: false).errors
        .Exists(static each => each.extensions?.code == ErrorCode.LOGGED_IN_ON_ANOTHER_DEVICE);

    /// <summary>The large downloads report from other threads.</summary>
    async void OnProcessingDataFailed(object sender, Request request, Exception exception)
    {
        if (exception is not GraphQLException error) return;
        if (!IsSignedOut(error))
        {
            if (request.type == RequestType.mutation) countsHandler?.OnRefused();
            return;
        }
        await MainThread.Switch();
        if (isSignedOutShown) return;
        isSignedOutShown = true;
        var notice = Dialog.ShowAndGetDialog();
        notice.Set(Keys.Logged_out, Keys.Logged_out_info, null, null, null, default, default, closeButtonOn: false, firstButtonIsOn: false);
        // Whoever asked the server tells that it went wrong, too.
        notice.Get<Canvas>()!.order = 1;
        // A race that is under way leads home by itself.
        notice.sceneObject.SurviveSceneLoads();
    }
}
