/*
 * Asks the player object to mark the tutorial complete, then sends the combined flags to the
 * server; a local false yields true without a request.
 */
namespace Game;

/// <summary>Records which tutorials the player is through.</summary>
public sealed class PlayerHandler : IDisposable
{
    public static async Task<bool> SetTutorialComplete(TutorialState tutorialState)
    {
        var player = Player.instance;
        return !player.SetTutorialComplete(tutorialState)
            || await ServerApi.instance!.SetTutorialStateAuthorized(player.tutorial_state | (int)tutorialState);
    }

    public void Dispose() { }
}
