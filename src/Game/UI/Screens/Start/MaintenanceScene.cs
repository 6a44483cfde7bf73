namespace Game;

/// <summary>The server is being looked after. The player can ask again whenever he likes.</summary>
public sealed class MaintenanceScene : Widget
{
    [Scene(SceneLoader.maintenance)]
    static IEnumerable<SceneObject> BuildScene() => NoticeWindow.Scene(Template.Make<MaintenanceScene>());

    void Build() => Add(StartWidgets.Valley(), NoticeWindow.Make("toolbox", Keys.Maintenance,
        Kit.Text(Keys.Maintenance_message, align: TextAlign.Center), Kit.Button(Keys.Try_again, GameStart.Restart)));
}
