namespace Game;

/// <summary>Invites a player without a club to look for one.</summary>
public static partial class JoinClubPopup
{
    public static async Task Show()
    {
        if (await Dialog.Show(Keys.Join_club, Keys.Join_a_club_popup_text, Keys.Find_club) == DialogButton.First) ClubScreen.Open();
    }
}
