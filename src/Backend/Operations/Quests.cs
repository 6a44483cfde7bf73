namespace Backend;

partial class Operations
{
    [Mutation]
    List<QuestDb> GetDailyQuests() => player.dailyQuests;
}
