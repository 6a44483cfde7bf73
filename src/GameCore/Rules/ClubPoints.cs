namespace GameCoreEngine;

/// <summary>The points that a club earns each day with its tasks.</summary>
public static class ClubPoints
{
    public static int Total(ClubDef def, ClubDb club) =>
        Enumerable.Range(0, def.objectiveIds.Count).Sum(index => OfTask(def.GetObjectiveDefinitionByIndex(index), Status(club, index)));

    public static int OfTask(ClubObjectiveDef? task, int status) => Share(task, status, task?.objectiveStatusMax ?? 0);

    /// <summary>When the members have done more than was asked for, each of them has the smaller share.</summary>
    public static int OfMember(ClubObjectiveDef? task, ClubMemberDb member, int index, int doneByAll) =>
        Share(task, Entry(member.objective_status, index), Math.Max(task?.objectiveStatusMax ?? 0, doneByAll));

    /// <summary>What all members have done, with those who have left since.</summary>
    public static int Status(ClubDb club, int index) =>
        (int)Math.Min(int.MaxValue,
            Entry(club.objective_status, index) + (club.clubMembers?.Sum(member => Entry(member.objective_status, index)) ?? 0));

    /// <summary>In whole numbers: a finished task is worth all of its points.</summary>
    static int Share(ClubObjectiveDef? task, long done, int whole) =>
        task == null || whole <= 0 ? 0 : (int)(Math.Clamp(done, 0, whole) * task.maxClubPoints / whole);

    static long Entry(List<int>? status, int index) => status != null && index < status.Count ? status[index] : 0;
}
