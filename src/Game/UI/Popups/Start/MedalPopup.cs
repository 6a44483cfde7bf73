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

/// <summary>A prize of a league that is over waits for the player.</summary>
public static class UnclaimedPvpRewardPopup
{
    public static async Task Show()
    {
        var dialog = await AbstractPopup.InTurn(static () => Dialog.ShowAndGetDialog(Keys.Pvp, Keys.Pvp_popup_unclaimed_body, firstButtonText: Keys.Show_me));
        dialog.SetIcon(Icons.Get("pvp"));
        if (await dialog.WaitUntilClosed() == DialogButton.First) PvpHistoryScreen.Open();
    }
}
