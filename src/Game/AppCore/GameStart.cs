namespace Game;

/// <summary>Starts the game, in a window or without one.</summary>
public static class GameStart
{
    /// <summary>Everything that is found by a key, and the scene in which it begins.</summary>
    public static void Boot()
    {
        Registry.Add(typeof(GameStart).Assembly);
        Scenes.Load("Boot").Forget();
    }

    /// <summary>From the splash picture, with the same player.</summary>
    public static void Restart()
    {
        AppManager.instance?.DiscardSingleton();
        GameCoreManager.instance?.StopLoopRefreshingData();
        GameCore.instance?.Dispose();
        MergeItems.DiscardSingleton();
        ServerApi.DisposeSingleton();
        SceneLoader.Load(SceneLoader.metaScene, showLoading: false).Forget();
    }
}
