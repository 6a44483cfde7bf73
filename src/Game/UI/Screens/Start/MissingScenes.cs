/*
 * Builds two scenes that only tell what is missing, the place for saves or OpenSSL: each hands its
 * text to Build, which makes a red notice whose one button closes the window.
 */
namespace Game;

/// <summary>Something is missing on this machine, so nothing begins.</summary>
public static class MissingScenes
{
    public const string Place = "NoPlace", OpenSsl = "NoOpenSsl";

    [Scene(Place)]
    static IEnumerable<SceneObject> BuildPlace() => Build(Keys.Save_has_no_place.Translate(("{folder}", Device.dataFolder)));

    [Scene(OpenSsl)]
    static IEnumerable<SceneObject> BuildOpenSsl() => Build(Keys.Openssl_is_missing);

    static SceneObject[] Build(LocalText reason) => NoticeWindow.Scene(new Box().With(StartWidgets.Valley(),
        NoticeWindow.Make("toolbox", Keys.Error, Kit.Text(reason, align: TextAlign.Center), Kit.Button(Keys.Ok, Window.Close), Look.Red)));
}
