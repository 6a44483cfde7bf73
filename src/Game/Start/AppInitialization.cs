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

    /// <summary>Shows the game's face until the next splash screen takes it over.</summary>
    internal static async Task ShowFace()
    {
        await Scenes.Load("Face", static () => [MakeFace()]);
        face!.sceneObject.SurviveSceneLoads();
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
        return [MakeFace(), boot];
    }

    static SceneObject MakeFace()
    {
        picture = new SplashPicture().Fill();
        face = new Box { name = "Face" }.Fill().With(new Canvas(Layer.Loading), StartWidgets.Valley(), picture);
        return face.sceneObject;
    }
}
