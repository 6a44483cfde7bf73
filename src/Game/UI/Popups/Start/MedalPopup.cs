/*
 * Shows the dialog for one medal and completes only when it is closed, so a loop that awaits it
 * shows medals one by one.
 */
namespace Game;

/// <summary>Tells of a medal that was won.</summary>
public static class MedalPopup
{
    public static async Task Show(MedalType type)
    {
        var dialog = await AbstractPopup.InTurn(() => Dialog.ShowAndGetDialog(Keys.Congratulations, MedalsManager.TypeToDescription(type), firstButtonText: Keys.Collect));
        dialog.SetIcon(Icons.Get("medalGold"));
        await dialog.WaitUntilClosed();
    }
}
