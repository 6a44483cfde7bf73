/*
 * Builds the scene for a deleted account, a notice over the valley whose button starts the game
 * anew through GameStart.Restart.
 */
namespace Game;

partial class AccountDeletedScene
{
    [Scene(SceneLoader.accountDeleted)]
    static IEnumerable<SceneObject> BuildScene() => NoticeWindow.Scene(Template.Make<AccountDeletedScene>());

    void Build() => Add(StartWidgets.Valley(), NoticeWindow.Make("bike", Keys.Account_deleted,
        Kit.Text(Keys.Account_deleted_message, align: TextAlign.Center),
        Kit.Button(Keys.Start_anew, GameStart.Restart)));
}
