/*
 * Sends the season pass, quest, daily reward and tutorial operations to the backend and keeps no
 * state of its own. The helper that a method picks decides what a lost answer means. On the game's
 * own instance, Mutation resends the same request under one id until the server replies, while
 * Repeatable and Query try once and let the failure reach the caller. A call that grants or spends
 * something therefore belongs in Mutation.
 */
namespace Game;

/// <summary>Season pass, daily rewards, quests, the legendary chain and tutorials.</summary>
public partial class ServerApi
{
    /// <summary>
    /// Kept apart from the sending because it is used both alone and in the batch of
    /// GetCurrentSeasonData, which finds its part of the answer by this same name.
    /// </summary>
    public QuerySection GetCurrentSeasonPassDbQuery() => new("getCurrentSeasonPass", SeasonPassDb.GetQuerySection());

    /// <summary>An empty pass after any failure, so that the game starts without one.</summary>
    public async Task<SeasonPassDb?> GetCurrentSeasonPassAuthorized()
    {
        try
        {
            // The await has to stay: with the bare task returned, a later failure would come after
            // the try block was left, and the catch would miss it.
            return await Send<SeasonPassDb>(RequestType.query, GetCurrentSeasonPassDbQuery());
        }
        catch (Exception error)
        {
            Log.Error(Secrets.Mask(error.Message));
            return new SeasonPassDb();
        }
    }

    public Task<SeasonPassDb?> EvaluateSeasonPassAuthorized() =>
        Repeatable<SeasonPassDb>("seasonPassEvaluate", SeasonPassDb.GetQuerySection());

    /// <summary>The response's json holds the resources that the server granted.</summary>
    public Task<JsonResponse?> ClaimSeasonPassRewardAuthorized(SeasonPassType type, int level) =>
        Mutation<JsonResponse>("seasonPassClaimReward", JsonResponse.GetQuerySection(), Args(("seasonPassType", type), ("level", level)));

    public Task<BaseResponse?> BuyNextSeasonPassTier() => Mutation("seasonPassBuyNextTier");

    /// <summary>
    /// The names read from the answer must equal those of the sections sent. The season arrives in
    /// a list and the first is taken; an empty list gives no season rather than an exception.
    /// </summary>
    public Task<(SeasonDef? season, List<SeasonRewardDef>? rewards, SeasonPassDb? pass)> GetCurrentSeasonData() =>
        Batch([GetCurrentSeasonDefQuery(), GetSeasonRewardDefsQuery(), GetCurrentSeasonPassDbQuery()], data => (
            data.GetParsed<List<SeasonDef>>("getSeasonDefs")!.FirstOrDefault(),
            data.GetParsed<List<SeasonRewardDef>>("getSeasonRewardsDefs"),
            data.GetParsed<SeasonPassDb>("getCurrentSeasonPass")));

    public async Task<BaseResponse?> GetDailyRewardAuthorized(Transaction reward) =>
        await Mutation("getDailyReward", Args(Resources("reward", reward)));

    public Task<List<QuestDb>?> GetDailyQuests() => Repeatable<List<QuestDb>>("getDailyQuests", QuestDb.GetQuerySection());

    /// <summary>Gives back all daily quests as they are now.</summary>
    public Task<List<QuestDb>?> FinishDailyQuest(int id, bool payGems) =>
        Mutation<List<QuestDb>>("finishDailyQuest", QuestDb.GetQuerySection(), Args(("userDailyQuestId", id), ("payGems", payGems)));

    public Task<QuestForPlayerLevelDef?> GetCurrentQuestForPlayerLevelDef() =>
        Query<QuestForPlayerLevelDef>("getCurrentQuestForPlayerLevelDef", QuestForPlayerLevelDef.GetQuerySection());

    public Task<QuestForPlayerLevelDb?> AcceptCurrentQuestForPlayerLevel(int questId, int startValue) =>
        Mutation<QuestForPlayerLevelDb>("acceptCurrentQuestForPlayerLevel", QuestForPlayerLevelDb.GetQuerySection(), ("questId", questId),
            ("startValue", startValue));

    public Task<BaseResponse?> ClaimCurrentQuestForPlayerLevel(int questProgressId) =>
        Mutation("claimCurrentQuestForPlayerLevel", ("questProgressId", questProgressId));

    /// <summary>
    /// The state travels as the enum member's name, not its number, so renaming a member changes
    /// what the server receives.
    /// </summary>
    public Task<QuestForPlayerLevelDb?> UpdateCurrentQuestForPlayerLevelProgress(int questProgressId, QuestForPlayerLevelState state) =>
        Mutation<QuestForPlayerLevelDb>("updateCurrentQuestForPlayerLevelProgress", QuestForPlayerLevelDb.GetQuerySection(),
            ("questProgressId", questProgressId), ("state", $"{state}"));

    public Task<BaseResponse?> ClaimLegendaryChainEntry(int order) => Mutation("claimLegendaryChainEntry", ("order", order));

    /// <summary>
    /// Tells which stage is finished instead of asking for one step forward, so a second sending
    /// says the same again.
    /// </summary>
    public Task<BaseResponse?> AdvanceSequenceTutorialProgress(TutorialType type, int stage, bool isFinalStage) =>
        Repeatable("advanceProgressHandTutorial", Args(("type", type), ("finishedStage", stage), ("isFinalStage", isFinalStage)));

    public async Task<bool> SetMetaTutorialSubjectOrderAuthorized(string subject, int order) =>
        (await Repeatable("insertUserTutorial", Args(("value", order), ("feature", subject))))!.success;
}
