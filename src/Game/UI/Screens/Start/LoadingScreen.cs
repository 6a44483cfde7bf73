/*
 * Loads the game behind a progress bar, or only plays the bar when Init is told of a change of
 * language. Load awaits LoadGame, which downloads through GameCoreManager, sends the initial
 * values and the performance report, and then opens home or the first race. Download steps come
 * back through HandleGameCoreProgressUpdate and are merged into the progress field, from which
 * UpdateProgress sets the bar going. A failure on the way is logged by Report and leads to the
 * crash scene.
 */
namespace Game;

/// <summary>Fetches all that the game needs, and opens the first screen: home, or the first race for a new player.</summary>
public sealed partial class LoadingScreen : UIScreen
{
    /// <summary>A preference: how often the game was loaded on this machine.</summary>
    public const string LoadNumber = "load_number";
    /// <summary>The bar is full only when all is done.</summary>
    const float NearlyFull = 0.99f;
    /// <summary>
    /// In seconds, counted from the moment AwaitCamp begins.
    /// </summary>
    const float LongestCampWait = 4;

    public Bar progressBar;
    public Label progressText, loadErrorsText;
    public InputField userIdSelectableText, versionText;
    /// <summary>
    /// Seconds for a whole bar and not for one step: with five steps, each fifth is crept over in 3
    /// seconds.
    /// </summary>
    public float fakeLoadingDuration = 15;
    public Toggle gdTestToggle;

    Routine? fakeProgressAnimation;
    /// <summary>
    /// The last known count. Downloads and this screen each replace their own half and leave the
    /// other as it is.
    /// </summary>
    Progress progress;

    /// <summary>Steps of the downloads, and of what this screen does itself.</summary>
    public readonly record struct Progress(int finishedStepsGameCore, int totalStepsGameCore, int finishedStepsLoading,
        int totalStepsLoading)
    {
        public int finishedSteps => finishedStepsGameCore + finishedStepsLoading;
        public int totalSteps => totalStepsGameCore + totalStepsLoading;
    }

    /// <summary>
    /// Takes both the mark on the player and the local switch; a missing player or store counts as
    /// no.
    /// </summary>
    static bool isTester => Player.instance?.gd_tester == true && AppLocalStorage.instance?.gdTest == true;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Loading);
    /// <summary>Covers the moment in which another language is put on. Nothing is fetched.</summary>
    public static void OpenForLanguage() => ScreenManager.instance?.ActivateScreen(ScreenType.Loading, (PayloadKeys.FAKE_RELOAD, true));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        SetProgress(0);
        if (intent.GetExtra(PayloadKeys.FAKE_RELOAD, false)) Run(DoFakeReload());
        else Load().Forget();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (isTester) gdTestToggle.SetWithoutNotify(true);
        else gdTestToggle.sceneObject.Destroy();
        versionText.text = MetaData.appVersionWithBuildNumber;
        userIdSelectableText.text = Player.instance?.id_user ?? "";
    }

    protected override void OnAppPaused(bool paused)
    {
        if (paused) RuntimeStorage.SetValue("diag_load_interrupted", true);
    }

    /// <summary>Halfway there is no screen to go back to.</summary>
    public override void GoBack() { }

    /// <summary>
    /// Nobody awaits this task, so it has to catch its failures itself.
    /// </summary>
    async Task Load()
    {
        try
        {
            await LoadGame();
            if (!Player.instance.IsTutorialComplete(TutorialState.MinigameTutorialFinished)) await StartFirstRace();
            else
            {
                await AwaitCamp();
                ScreenManager.instance?.ActivateRootScreen();
            }
            // Reached on both ways, once the first screen or race has been opened.
            SessionLyticsCollector.instance?.FirstLoadEnd();
        }
        catch (Exception error)
        {
            Report(error);
            ShowCrashScreen();
        }
    }

    /// <summary>Home opens with its camp in place, unless that takes too long.</summary>
    static async Task AwaitCamp()
    {
        var (camp, deadline) = (Scenes.Find<CampCameraController>(), Time.unscaledTime + LongestCampWait);
        // Waits only for a world that is there and not ready. Without a camp or a world the
        // pattern doesn't match and the wait ends at once.
        await Wait.Until(() => camp?.world is not { ready.IsCompleted: false } || Time.unscaledTime > deadline);
    }

    async Task LoadGame()
    {
        // The one step of its own keeps the bar from being full when the downloads are done: with
        // four of four downloaded it stands at 4 of 5.
        progress = new(0, 0, 0, 1);
        try
        {
            await GameCoreManager.instance!.Init(HandleGameCoreProgressUpdate);
            await SendInitialValues();
            SendPerformanceRecords(ServerApi.instance!.authClient.performanceRecords);
            UpdateProgress(progress with { finishedStepsLoading = 1 });
            // Gives the full bar a frame before the next screen is opened.
            await Wait.Frame;
        }
        finally
        {
            // The splash screen switched the measuring on; in the finally block it ends after a
            // failed load as well. The records have been read by then if all went well.
            if (ServerApi.instance?.authClient is { } client) client.diagnosePerformance = false;
        }
    }

    /// <summary>The items first: once the record says that the player has them, nobody gives them again.</summary>
    static async Task SendInitialValues()
    {
        // The tutorial record makes this a one-time step; later loads leave here.
        if (Player.instance.IsTutorialComplete(TutorialState.InitialValuesSet)) return;
        await ServerApi.instance!.SendMergeItemsChangeAuthorized(Player.instance.merge_items);
        MergeItems.instance.mergeItemsAltered = false;
        await PlayerHandler.SetTutorialComplete(TutorialState.InitialValuesSet);
    }

    /// <summary>A new player is on the road before he has seen a menu.</summary>
    static async Task StartFirstRace()
    {
        var track = Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.isTutorial);
        // A missing race is thrown as an error, which Load catches and answers with the crash
        // scene.
        track.SetMinigameDefs(await ServerApi.instance!.GetMinigameDefs(track.id_track)
            ?? throw new InvalidDataException("The first track has no race"));
        var rider = Cyclists.instance.GetCurrentTeam()[0];
        List<Cyclist> team = [rider];
        TrackHelper.SaveTeam(track, team!).Forget();
        // Local copies, because the call below changes both through ref; HandOver must therefore
        // come after it.
        var (minPower, power) = (track.minPower, 0f);
        RaceStarter.GetCyclistPowerContribution(rider, true, 0, ref minPower, ref power, GameMode.Standard);
        RaceStarter.HandOver(track, team, (int)power, 0, minPower);
        await SceneLoader.Load(RaceStarter.GetMinigameLevelName(track), showLoading: true);
    }

    void Report(Exception error)
    {
        // Unpacks an AggregateException so that each cause is logged by itself; any other
        // exception becomes a list of one.
        var errors = error is AggregateException { InnerExceptions: var all } ? all : [error];
        Log.Error(error is AggregateException ? $"Data downloading failed with {errors.Count} errors!"
            : "Data downloading failed with a single errors!");
        foreach (var each in errors)
        {
            Log.Exception(each);
            // Only testers see the messages, and only while the screen is there.
            if (isTester && this.Exists()) loadErrorsText.text += each.Message + "\n";
        }
    }

    static void ShowCrashScreen() => SceneLoader.Load(SceneLoader.crash, showLoading: false).Forget();

    void HandleGameCoreProgressUpdate(int finished, int total) =>
        UpdateProgress(progress with { finishedStepsGameCore = finished, totalStepsGameCore = total });

    /// <summary>Between two steps the bar creeps on, so that it never stands still.</summary>
    void UpdateProgress(Progress p)
    {
        // Stored even if the screen is gone, so that the next partial update builds on the right
        // count.
        progress = p;
        if (!this.Exists()) return;
        // Two animations at once would both write to the bar, so the old one is stopped first.
        fakeProgressAnimation?.Stop();
        fakeProgressAnimation = null;
        // Also catches a total of zero, which would otherwise be divided by below.
        if (p.finishedSteps >= p.totalSteps)
        {
            SetProgress(1);
            return;
        }
        // With 2 of 5 steps done the bar creeps from 0.4 to 0.6. With 4 of 5 it would reach 1, so
        // it is held at 0.99.
        var (from, step) = (p.finishedSteps / (float)p.totalSteps, 1f / p.totalSteps);
        fakeProgressAnimation = Run(FakeProgress(from, Math.Min(from + step, NearlyFull), fakeLoadingDuration));
    }

    IEnumerator<Wait?> FakeProgress(float current, float target, float duration)
    {
        for (; current < target; current += Time.deltaTime / duration)
        {
            SetProgress(current);
            yield return null;
        }
        // The loop ends before the target is shown, so it is set exactly here.
        SetProgress(target);
        fakeProgressAnimation = null;
    }

    /// <summary>
    /// Takes a share from 0 to 1: 0.4 fills the bar to that part and reads as 40 percent.
    /// </summary>
    void SetProgress(float value)
    {
        progressBar.value = value;
        progressText.text = Formatting.Percent(value * 100);
    }

    /// <summary>Covers the moment in which another language is put on.</summary>
    IEnumerator<Wait?> DoFakeReload()
    {
        intent.SetFlags(IntentFlags.NoHistory);
        // Adds up frame times, so the bar fills in about one second whatever the frame rate.
        for (var time = 0f; time < 1; time += Time.deltaTime)
        {
            SetProgress(time);
            yield return null;
        }
        SetProgress(1);
        // Goes back through the manager, as this screen's own GoBack is empty.
        ScreenManager.instance?.GoBack();
        SessionLyticsCollector.instance?.FirstLoadEnd();
    }

    void OnCheckGDTest(bool on) => AppLocalStorage.instance!.gdTest = on;

    static void SendPerformanceRecords(List<PerformanceRecord> records)
    {
        // In seconds, so a launch at 2 and a report at 7.5 give 5500 milliseconds. If no launch
        // time is stored, the large default makes the result so far negative that the clamp yields
        // int.MinValue.
        var launched = RuntimeStorage.GetValue("diag_launch_time", (double)int.MaxValue);
        var batch = new PerformanceBatch
        {
            loadingInterrupted = RuntimeStorage.GetBool("diag_load_interrupted", false),
            totalTime = (int)Math.Clamp(Math.Round((Time.unscaledTime - launched) * 1000), int.MinValue, int.MaxValue),
            servicesInitTime = RuntimeStorage.GetInt("diag_services_init_time", -1),
            storeServiceInitTime = RuntimeStorage.GetInt("diag_store_services_init_time", -1),
            records = records.ConvertAll(
                static record => new PerformanceBatch.Record(record.request.name, record.responseTime, record.parsingTime)),
        };
        // The report carries the number as it was before this load; the raised one is stored
        // afterwards, without waiting for the sending.
        var number = Preferences.GetInt(LoadNumber);
        ServerApi.instance!.SendPerformanceReport(batch.Serialize(), Device.model, number).Forget();
        Preferences.Set(LoadNumber, number + 1);
    }

    /// <summary>How long this start took, and what of it. In milliseconds.</summary>
    sealed class PerformanceBatch
    {
        public bool loadingInterrupted;
        public int totalTime, servicesInitTime, storeServiceInitTime;
        public List<Record> records = [];

        public sealed record Record(string query, long responseTime, long parsingTime);
    }
}
