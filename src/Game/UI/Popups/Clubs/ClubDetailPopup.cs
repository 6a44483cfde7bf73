namespace Game;

/// <summary>What one wants to know of a club before joining it.</summary>
public static partial class ClubDetailPopup
{
    /// <param name="canDownloadMembers">Whoever needs the list of members gets it with the club.</param>
    public static async Task Show(ClubDb club, bool canDownloadClubData, bool canDownloadMembers)
    {
        try
        {
            if (canDownloadClubData && await ServerApi.instance!.GetClubForClubDetailPopup(club.id, true, canDownloadMembers).ShowLoadingBar() is { } found) club = found;
        }
        catch (Exception error)
        {
            Asking.Tell(error);
            return;
        }
        await Dialog.ShowFull(club.name, club.description, $"{ResourceType.power.Glyph()} {club.power:N0}    <sprite name=people> {club.member_count}/{club.max_member_count}");
    }
}
