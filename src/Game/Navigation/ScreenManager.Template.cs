/*
 * Lays out the home scene and the widgets that the screen manager works with. BuildScene yields
 * the objects of the scene that SceneLoader.Home loads, the screen manager among them. Build sets
 * container, cover and backStackHandler, which the rest of the class uses without a null check, so
 * it has to run before the first screen is activated.
 */
namespace Game;

partial class ScreenManager
{
    [Scene(SceneLoader.metaScene)]
    static IEnumerable<SceneObject> BuildScene()
    {
        yield return Template.Make<AppManager>().sceneObject;
        yield return Template.Make<BackButtonController>().sceneObject;
        yield return Template.Make<SetRenderPipeline>().sceneObject;
        yield return Template.Make<CampCameraController>().sceneObject;
        yield return Template.Make<ScreenManager>().sceneObject;
        yield return Template.Make<RewardAnimator>().sceneObject;
        yield return Template.Make<SessionLyticsCollector>().sceneObject;
        yield return Template.Make<AnalyticsJournal>().sceneObject;
        yield return Template.Make<ImpressionEventWatcher>(
            camp => camp.eventType = ImpressionEventWatcher.EventType.ImpressionCamp).sceneObject;
        yield return Template.Make<MidGamePopupManager>().sceneObject;
        yield return Template.Make<MetaTutorial>().sceneObject;
        yield return Template.Make<Lessons>().sceneObject;
        yield return Template.Make<AppStartPopupManager>().sceneObject;
    }

    void Build()
    {
        // Replaces the field's initial 1, so Slide spreads its way over 0.24 of summed deltaTime.
        transitionDuration = 0.24f;
        var screens = new Box { name = "Screens" }.Fill();
        container = screens.rectTransform;
        topPanel = Template.Make<TopPanel>();
        bottomPanel = Template.Make<BottomPanel>();
        // The cover begins inactive to agree with inTransition, whose setter switches both from
        // then on.
        this.Fill().Add(canvas = new Canvas(Layer.Screens), backStackHandler = new(), cameraManager = new(), screens,
            cover = new Box { name = "Cover", takesTouches = true, active = false }.Fill(),
            new Box { name = "Bars" }.Fill().With(new Canvas(Layer.Bars), topPanel, bottomPanel));
    }
}
