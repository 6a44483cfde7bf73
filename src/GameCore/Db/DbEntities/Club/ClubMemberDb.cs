namespace GameCoreEngine;

public class ClubMemberDb : IComparable<ClubMemberDb>
{
    /// <summary>League fights name their opponent by it.</summary>
    public int id;
    public string user_id;
    public int club_id;
    public ClubRole role;
    public List<int> objective_status;
    public UserDb user;
    public List<ClubBenefitRecord>? clubBenefitRecords;
    /// <summary>The player's won races when the current track scout was hired.</summary>
    public int trackScoutBenefitStartCount;
    /// <summary>Members of other clubs whom this one has fought in the running round.</summary>
    public List<int> cvc_challenged_players = [];
    public int leaguePointsEarned;

    public void AddClubBenefitRecord(int clubBenefitId, DateTime claimedAt) =>
        (clubBenefitRecords ??= []).Add(new() { clubBenefitId = clubBenefitId, claimedAt = claimedAt });

    /// <summary>The strongest first, then by name.</summary>
    public int CompareTo(ClubMemberDb? other)
    {
        var byPower = other!.user.highest_power.CompareTo(user.highest_power);
        return byPower != 0 ? byPower : string.Compare(user.name, other.user.name, StringComparison.CurrentCulture);
    }

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "user_id", "club_id", "role", "objective_status",
        new("user", UserDb.GetQuerySectionForClubMember()),
        "leaguePointsEarned",
        new("clubBenefitRecords", ClubBenefitRecord.GetQuerySection()),
        "cvc_challenged_players", "trackScoutBenefitStartCount",
    ];

    public static List<QuerySection> GetQuerySectionForClubLeaderboard() =>
    [
        "id", "user_id", "club_id", "role", "objective_status",
        new("user", UserDb.GetQuerySectionForClubLeaderboard()),
        "leaguePointsEarned",
    ];
}
