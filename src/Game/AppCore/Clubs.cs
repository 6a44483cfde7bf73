namespace Game;

/// <summary>The player's club. Only what the start needs of it so far.</summary>
public partial class Clubs
{
    public static Clubs? instance { get; private set; }

    public readonly ClubDef clubDef;

    public event Action? clubDataRefreshed;

    public Clubs(ClubDef clubDef)
    {
        this.clubDef = clubDef;
        instance = this;
    }

    public async Task RefreshClubInfo()
    {
        if (Player.instance.club == null) return;
        Player.instance.club = await ServerApi.instance!.GetPlayersClubDb();
        clubDataRefreshed?.Invoke();
    }

    public Task RefreshClubChatMessages() => Task.CompletedTask;
}
