namespace Game;

/// <summary>
/// The very first thing in the very first scene. It shows the game's face before anything else is made, and opens the scene in
/// which the game begins.
/// </summary>
public sealed class AppInitialization : Component
{
    static Widget? face;
    static SplashPicture? picture;

    /// <summary>The splash screen goes on with the picture that is seen already; at a later start there is a new one.</summary>
    internal static SplashPicture TakePicture()
    {
        var taken = picture.Exists() ? picture : new SplashPicture();
        if (face.Exists()) face.sceneObject.Destroy();
        (face, picture) = (null, null);
        return taken;
    }

    protected override void OnCreated()
    {
        face!.sceneObject.SurviveSceneLoads();
        SceneLoader.Load(SceneLoader.metaScene, showLoading: false).Forget();
    }

    [Scene("Boot")]
    static IEnumerable<SceneObject> BuildScene()
    {
        var boot = new SceneObject("Boot");
        boot.Attach(new AppInitialization());
        picture = new SplashPicture().Fill();
        face = new Box { name = "Face" }.Fill().With(new Canvas(Layer.Loading), StartWidgets.Valley(), picture);
        return [face.sceneObject, boot];
    }
}
