namespace Game;

/// <summary>How far the club is with its tasks of the day, and what each member has done for them.</summary>
partial class Clubs
{
    public static int GetObjectiveStatusNotClamped(ClubDb club, int index) => ClubPoints.Status(club, index);

    public List<int> GetObjectiveStatusesNotClamped(ClubDb club) =>
        [.. clubDef.objectiveIds.Select((_, index) => GetObjectiveStatusNotClamped(club, index))];

    public static int GetObjectiveStatus(ClubDb club, ClubObjectiveDef definition, int index) =>
        Math.Min(GetObjectiveStatusNotClamped(club, index), definition.objectiveStatusMax);

    public static int GetObjectiveClubPoints(ClubDb club, ClubObjectiveDef definition, int index) =>
        ClubPoints.OfTask(definition, GetObjectiveStatusNotClamped(club, index));

    public int GetClubPoints(ClubDb club) => ClubPoints.Total(clubDef, club);

    /// <summary>The member's part of what a task has brought.</summary>
    public int GetObjectiveClubPoints(ClubMemberDb member, int index, int objectiveStatusMembersSum) =>
        ClubPoints.OfMember(clubDef.GetObjectiveDefinitionByIndex(index), member, index, objectiveStatusMembersSum);

    public int GetClubPointsContribution(ClubMemberDb member, List<int> objectiveStatusMembersSum) =>
        clubDef.objectiveIds.Select((_, index) => GetObjectiveClubPoints(member, index, objectiveStatusMembersSum[index])).Sum();
}
