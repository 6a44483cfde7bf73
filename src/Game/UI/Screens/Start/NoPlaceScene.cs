/*
 * Shows a red notice over the valley that names the data folder, and offers only a button that
 * calls Window.Close, with no way on.
 */
namespace Game;

/// <summary>Nothing can be saved on this machine, so nothing begins.</summary>
public sealed class NoPlaceScene : Widget
{
    public const string Key = "NoPlace";

    [Scene(Key)]
    static IEnumerable<SceneObject> BuildScene() => NoticeWindow.Scene(Template.Make<NoPlaceScene>());

    void Build() => Add(StartWidgets.Valley(), NoticeWindow.Make("toolbox", Keys.Error,
        Kit.Text(Keys.Save_has_no_place.Translate(("{folder}", Device.dataFolder)), align: TextAlign.Center),
        Kit.Button(Keys.Ok, Window.Close), Look.Red));
}
