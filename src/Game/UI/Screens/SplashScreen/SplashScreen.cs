/*
 * Shows the picture, the terms or the loading bar while the game is started behind them. OnCreated
 * readies the local settings and takes over the picture, and OnStarted applies the settings and
 * sets off StartingSequence without waiting for it. That sequence runs beside PlaySplashVideo: it
 * tells the film through isServerFound and isIntroSkippable when to begin and whether it may be
 * skipped. The screen can vanish during a wait, so code that goes on afterwards asks Exists first.
 */
namespace Game;

/// <summary>
/// The first thing that the player sees. Behind its picture the game is started: up to the loading screen, or to a notice that
/// says why it can't go on.
/// </summary>
public sealed partial class SplashScreen : UIScreen
{
    public enum ScreenContent { splashVideo = 0, consent = 1, loading = 2 }

    const string LaunchTime = "diag_launch_time", LoadInterrupted = "diag_load_interrupted";
    const float PictureSeconds = 3;

    /// <summary>
    /// Static, because the services are started once for the process and not once for each screen.
    /// </summary>
    static bool startedServiceInit;

    public Widget splashObject, gdpr, userId, loadingBar;
    public PushButton acceptButton;
    public InputField versionText, userIdSelectableText;
    public Template<IntroVideoManager> introVideoReference;

    /// <summary>
    /// Services that haven't answered yet; InitServices waits for zero.
    /// </summary>
    int servicesInitializing;
    IntroVideoManager? introVideoManager;
    SplashPicture picture;
    bool isIntroSkippable, isServerFound;

    public override void Init(Intent intent)
    {
        base.Init(intent);
        versionText.text = MetaData.appVersionWithBuildNumber;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // In seconds. The loading screen subtracts it to get the total time, and AskForTerms sets
        // it anew once the terms are accepted.
        RuntimeStorage.SetValue(LaunchTime, Time.unscaledTime);
        LocalDefs.instance.Init();
        if (AppLocalStorage.instance == null)
        {
            Log.Info("Creating new AppLocalStorage");
            AppLocalStorage.instance = new();
            AppLocalStorage.instance!.languageCode = LocalizationManager.GetSystemLanguageCode();
        }
        AppLocalStorage.instance!.sessionCounter++;
        // The picture may have been made earlier; PlaySplashVideo takes its age off the waiting
        // time.
        splashObject.Add((picture = AppInitialization.TakePicture()).Fill());
        var accounts = AccountManager.instance;
        Follow(() => accounts.accountSet += OnAccountSet, () => accounts.accountSet -= OnAccountSet);
        gdpr.active = false;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        var settings = AppLocalStorage.instance!;
        (AudioPlayer.soundsOn, AudioPlayer.soundsVolume) = (settings.soundsOn, settings.soundsVolume);
        (AudioPlayer.musicOn, AudioPlayer.musicVolume) = (settings.musicOn, settings.musicVolume);
        // The fallback isn't stored, so a country found on an earlier start is kept.
        if (Device.country is { } country && country != Countries.FALLBACK_COUNTRY) settings.deviceCountry = country;
        StartingSequence().Forget();
        Log.Info($"Attribution device id: {Attribution.deviceId}");
    }

    protected override void OnAppPaused(bool paused)
    {
        // Only true is written: coming back doesn't undo it, and the report shows that the start
        // was interrupted.
        if (paused) RuntimeStorage.SetValue(LoadInterrupted, true);
    }

    /// <summary>Nothing is left to go back to.</summary>
    public override void GoBack() { }

    void SetScreenContent(ScreenContent content)
    {
        if (!this.Exists()) return;
        // The film destroys the picture's box when it starts, so the box can be gone while the
        // screen still lives.
        if (splashObject.Exists()) splashObject.active = content == ScreenContent.splashVideo;
        gdpr.active = content == ScreenContent.consent;
        loadingBar.active = content == ScreenContent.loading;
    }

    void OnAccountSet(Account? account)
    {
        userIdSelectableText.text = account?.id_user ?? "";
        userId.active = true;
    }

    /// <summary>Players who know the game see the picture for a moment; new ones get the film after it.</summary>
    async Task PlaySplashVideo()
    {
        SetScreenContent(ScreenContent.splashVideo);
        // The film is prepared under the same condition under which it is played below.
        if (!Consent.HasCollectedConsent()) IntroFilm.Warm();
        // A picture that is already 2 seconds old stays for 1 more.
        await Wait.Seconds(PictureSeconds - (float)picture.seconds, Clock.Real);
        if (Consent.HasCollectedConsent() || !this.Exists()) return;
        // Without a connection there is a question over the picture, and nobody would see the film.
        await Wait.Until(() => isServerFound || !this.Exists());
        if (!this.Exists()) return;
        introVideoManager = introVideoReference.Instantiate(this);
        // Skipping may have been allowed before the film existed; the flag carries that over.
        introVideoManager.SetSkippable(isIntroSkippable);
        // The picture goes only when the film has really started, so there is no gap between them.
        introVideoManager.started += () => splashObject.sceneObject.Destroy();
        await introVideoManager.Play();
        introVideoManager.sceneObject.Destroy();
        introVideoManager = null;
    }

    /// <summary>
    /// Works before and during the film: the flag serves a film yet to be made, the call one that
    /// is playing.
    /// </summary>
    void SetSplashSkippable()
    {
        isIntroSkippable = true;
        introVideoManager?.SetSkippable(true);
    }

    /// <summary>
    /// This value is what AskForTerms waits for; setting it lets the sequence go on.
    /// </summary>
    void OnClickAccept() => AppLocalStorage.instance!.acceptedToS = true;

    /// <summary>
    /// The last answer is handed in as the present state, and the new one is later passed on by
    /// GatherGoogleConsentAsync.
    /// </summary>
    async void OnClickManageData() => marketingAllowed = await ManageDataPopup.Show(marketingAllowed);

    static void OnClickHyperlink(string id) => LegalPopup.Open(id);
}
