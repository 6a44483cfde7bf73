namespace Game;

/// <summary>Starts the game, in a window or without one.</summary>
public static class GameStart
{
    const float Settling = 0.3f;
    static Task? preparing;

    /// <summary>Begins on another thread with what the first picture needs, while the window opens.</summary>
    public static void Prepare() => preparing = Task.Run(static () =>
    {
        Registry.Add(typeof(GameStart).Assembly);
        _ = Registry.sceneNames;
        SplashPicture.Rehearse();
    });

    /// <summary>Everything that is found by a key, and the scene in which it begins.</summary>
    public static void Boot()
    {
        preparing?.Wait();
        (SystemPermissions.IsGranted, SystemPermissions.Request) =
            (static permission => Preferences.GetInt(permission) == 1, static permission => Preferences.Set(permission, 1));
        Registry.Add(typeof(GameStart).Assembly);
        Scenes.Load("Boot").Forget();
    }

    /// <summary>Shows a notice instead of the game.</summary>
    /// <param name="notice">One of the <see cref="MissingScenes"/>.</param>
    public static void SayWhatIsMissing(string notice)
    {
        Registry.Add(typeof(GameStart).Assembly);
        Localizer.SetLanguage(LanguagePacks.Read(LocalizationManager.GetSystemLanguageCode()));
        Scenes.Load(notice).Forget();
    }

    /// <summary>Starts the game anew, from the splash picture and with the same player.</summary>
    public static void Restart()
    {
        TakeDown();
        SceneLoader.Load(SceneLoader.metaScene, showLoading: false).Forget();
    }

    /// <summary>
    /// Starts it anew from the middle of the game. Whoever waits for a popup or a screen goes on
    /// when it is gone, and still needs the player then.
    /// </summary>
    public static async Task BeginAnew()
    {
        await AppInitialization.ShowFace();
        await Wait.Seconds(Settling, Clock.Real);
        AppStartPopupManager.firstLoad = true;
        Restart();
    }

    /// <summary>Ends all that belongs to the player who is logged in.</summary>
    internal static void TakeDown()
    {
        AnalyticsJournal.DiscardSingleton();
        SessionLyticsCollector.SessionEndStatic();
        AppManager.instance?.DiscardSingleton();
        GameCoreManager.instance?.StopLoopRefreshingData();
        GameCore.instance?.Dispose();
        MergeItems.DiscardSingleton();
        ServerApi.DisposeSingleton();
        Login.EndSession();
    }
}
