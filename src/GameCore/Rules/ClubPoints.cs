namespace GameCoreEngine;

/// <summary>The points that a club earns each day with its tasks.</summary>
public static class ClubPoints
{
    public static int Total(ClubDef def, ClubDb club) => Enumerable.Range(0, def.objectiveIds.Count).Sum(index => OfTask(def, club, index));

    public static int OfTask(ClubDef def, ClubDb club, int index)
    {
        if (def.GetObjectiveDefinitionByIndex(index) is not { objectiveStatusMax: > 0 } task) return 0;
        return (int)((long)Math.Min(Status(club, index), task.objectiveStatusMax) * task.maxClubPoints / task.objectiveStatusMax);
    }

    /// <summary>What all members have done, with those who have left since.</summary>
    public static int Status(ClubDb club, int index) =>
        (int)Math.Min(int.MaxValue, Entry(club.objective_status, index) + (club.clubMembers?.Sum(member => Entry(member.objective_status, index)) ?? 0));

    static long Entry(List<int>? status, int index) => status != null && index < status.Count ? status[index] : 0;
}
