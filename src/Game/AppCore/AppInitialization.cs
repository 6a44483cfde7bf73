namespace Game;

/// <summary>The very first thing in the very first scene: it opens the one in which the game begins.</summary>
public sealed class AppInitialization : Component
{
    protected override void OnCreated() => SceneLoader.Load(SceneLoader.metaScene, showLoading: false).Forget();

    [Scene("Boot")]
    static IEnumerable<SceneObject> BuildScene()
    {
        var boot = new SceneObject("Boot");
        boot.Attach(new AppInitialization());
        return [boot];
    }
}
