namespace Game;

/// <summary>Home: the ways to everything, over the living camp.</summary>
public sealed partial class CampScreen : UIScreen
{
    /// <summary>Of the camp's buildings the one that has no name: everybody knows it.</summary>
    const int TeamHome = 0;

    readonly List<CampLabel> labels = [];
    CampCameraController? view;

    bool isWorldThere => view?.world is { ready.IsCompleted: true };

    protected override void OnCreated()
    {
        base.OnCreated();
        view = Scenes.Find<CampCameraController>();
        veil.active = !isWorldThere;
        AudioPlayer.PlayMusic(AudioPlayer.library.mainTheme, forceRestart: false);
        AudioLibrary.instance.defaultSnapshot.TransitionTo(1);
    }

    protected override void OnStarted()
    {
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.campScreen);
        AudioPlayer.PlayAmbient(AudioPlayer.library.campAmbient);
        Run(AwaitWorld());
        if (Player.instance is { } player) Follow(() => player.levelCampChanged += ShowLevels, () => player.levelCampChanged -= ShowLevels);
        ShowLevels(0);
        if (view?.world is { } world) PaintBridge(world, 0);
    }

    protected override void OnDestroyed()
    {
        AudioPlayer.StopAmbient();
        base.OnDestroyed();
    }

    /// <summary>At home there is nothing to go back to.</summary>
    protected override void OnAndroidBackButton()
    {
        if (ScreenManager.instance?.CanGoBack() == true) GoBack();
    }

    protected override void OnLateFrame()
    {
        if (view?.world is not { } world) return;
        foreach (var label in labels) label.Follow(world);
    }

    void ShowLevels(int _)
    {
        if (view?.world is not { } world) return;
        world.buildings[TeamHome].level = Player.instance?.level_camp ?? 1;
        foreach (var label in labels) label.ShowLevel(world);
    }

    /// <summary>Until the camp stands, the valley of the loading screen stays.</summary>
    IEnumerator<Wait?> AwaitWorld()
    {
        const float Seconds = 0.3f;
        var isThere = isWorldThere;
        if (!isThere) yield return Wait.Until(() => isWorldThere);
        for (var time = 0f; !isThere && time < Seconds; time += Time.unscaledDeltaTime)
        {
            names.opacity = time / Seconds;
            veil.color = veil.color.WithOpacity(1 - names.opacity);
            yield return null;
        }
        names.opacity = 1;
        veil.active = false;
    }

    /// <summary>Whether the camp has grown. It can't yet.</summary>
    public static async Task<bool> UpgradeCamp()
    {
        await ComingScreen.Tell(Keys.Camp, "camp");
        return false;
    }

    static void OnClickInbox() => InboxPopup.Show().Forget();
    static void OnClickSettings() => SettingsPopup.Show().Forget();
    static void Visit(ScreenType type) => ScreenManager.instance?.ActivateScreen(type);
}
