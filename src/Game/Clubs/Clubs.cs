namespace Game;

/// <summary>
/// What the player's club is about, beside its row: the chat, the rights of its members, their tasks, and its league. There is a new
/// one for each login. Nobody tells the game when something changes, so it looks now and then.
/// </summary>
public sealed partial class Clubs
{
    public static Clubs? instance { get; private set; }

    public readonly ClubDef clubDef;

    /// <summary>The player's club was downloaded anew, perhaps to find that he isn't in it any more.</summary>
    public event Action? clubDataRefreshed;

    static ServerApi api => ServerApi.instance!;
    static Player player => Player.instance;
    /// <summary>An answer can come when the player has logged out, or somebody else is there.</summary>
    bool isOver => instance != this || player == null;

    public Clubs(ClubDef clubDef)
    {
        this.clubDef = clubDef;
        instance = this;
    }

    public async Task RefreshClubInfo()
    {
        var asking = player;
        if (asking.clubMember == null) return;
        await ReadClub(asking);
        if (isOver) return;
        clubDataRefreshed?.Invoke();
        // Without a connection nobody has heard of the next round.
        if (TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.CVC_ROUND) is { isFinished: true })
            await SetCvcRound();
    }

    /// <summary>Fetches the player's club anew. He may join or leave one while the answer is on its way.</summary>
    public static async Task ReadClub(Player asking)
    {
        var before = asking.club;
        var club = await api.GetPlayersClubDb();
        if (asking.club != before) return;
        asking.club = club;
        if (asking == player) TimekeeperManager.instance.miscellaneous?.SetClubBenefitTimers();
    }

    /// <summary>Lists of clubs come without their members.</summary>
    public static async Task FillMembersData(ClubDb club)
    {
        if (await api.GetClubMembers(club.id) is { } found)
            (club.objective_status, club.clubMembers) = (found.objective_status, found.clubMembers);
    }

    public static int CountedPower(ClubDb club) => 
        (int)Math.Min(int.MaxValue, club.clubMembers?.Sum(static member => (long)member.user.highest_power) ?? 0);

    public static ClubMemberDb? FindMember(ClubDb club, string userId) => club.clubMembers?.Find(member => member.user_id == userId);

    public static ClubMemberDb CreateClubMember(string name, ClubRole role, string id_user, int id_club, int highest_power) => new()
    {
        user = new() { id = id_user, name = name, highest_power = highest_power },
        user_id = id_user, role = role, club_id = id_club, objective_status = [0, 0, 0],
    };
}
