using SkiaSharp;

namespace Game;

/// <summary>Replaces the running scene by name, behind the loading bar if asked.</summary>
public static class SceneLoader
{
    public const string metaScene = "MainZel", fallbackTrackName = "Level1", accountDeleted = "AccountDeleted", maintenance = "Maintenance",
        crash = "UnrecoverableError";
    /// <summary>What the home scene opens first, handed over in the <see cref="RuntimeStorage"/>.</summary>
    public const string startScreen = "start_screen", startScreenPayload = "start_screen_payload";

    public static Task Load(string sceneName, bool showLoading = true, SKImage? customBg = null)
    {
        var task = LoadOrFallBack(sceneName);
        return showLoading ? task.ShowLoadingBar(Keys.Loading, delay: 0, fadeInDuration: 0, alpha: 1, customBg: customBg) : task;
    }

    /// <summary>Back to the home scene, and there to a screen.</summary>
    public static Task Home(ScreenType screen, params (string key, object? value)[] payload)
    {
        var extras = new Bundle();
        foreach (var (key, value) in payload) extras.PutData(key, value);
        RuntimeStorage.SetValue(startScreen, screen);
        RuntimeStorage.SetValue(startScreenPayload, extras);
        return Load(metaScene, showLoading: false);
    }

    static async Task<Scene> LoadOrFallBack(string sceneName)
    {
        try
        {
            return await Scenes.Load(sceneName);
        }
        catch (Exception error) when (sceneName != fallbackTrackName)
        {
            Log.Warning($"Loading scene '{sceneName}' failed, loading fallback track scene");
            if (Scenes.Exists(sceneName)) Log.Exception(error);
            return await Scenes.Load(fallbackTrackName);
        }
    }
}
