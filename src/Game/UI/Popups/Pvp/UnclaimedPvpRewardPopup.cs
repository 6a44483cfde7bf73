/*
 * Tells the player that a prize is waiting and leads him to the PvP history; it claims nothing
 * itself. The button and the enter key both run OnClick, while closing the window leads nowhere.
 * Show ends only when the popup is gone.
 */
namespace Game;

/// <summary>A prize of a league that is over waits for the player.</summary>
public sealed class UnclaimedPvpRewardPopup : AbstractPopup
{
    public Image image;

    protected override SoundClip openingSound => AudioLibrary.contestPlaced;

    public static async Task Show() => await (await LoadGated<UnclaimedPvpRewardPopup>()).WaitUntilGone();

    static void OnClick() => PvpHistoryScreen.Open();

    protected override void OnEnter() => OnClick();

    [Template("Popups/UnclaimedPvpRewardPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Pvp, OnClickClose, height: 900);
        window.ShowFirst(Kit.LitPoster((image = Kit.Icon("trophy", rimmed: true)), 340, 0, 640, -40), 380, 380).body.Add(
            Kit.Text(Keys.Pvp_popup_unclaimed_body, Lettering.Body, TextAlign.Center).Bottom(190, 110, 40, 40),
            Kit.Button(Keys.Show_me, OnClick, icon: "gift").Alone());
        AddWindow(window);
    }
}
