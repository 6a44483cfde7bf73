/*
 * Sends the steps of a rider's development: timed training and tier upgrades, skills, and the
 * change from rider to trainer. The timed ones take two calls, a start with its finish time and
 * costs, then a completion that carries no cost. Most calls go through Mutation, because they
 * spend or grant something and must survive a lost answer without being done twice.
 */
namespace Game;

/// <summary>Training, higher tiers, skills and trainers. A speed-up is the start sent again with the present time as its end.</summary>
public partial class ServerApi
{
    /// <summary>
    /// Each call gets a request id of its own, and only the resends within one call share it. A
    /// speed-up is therefore a new request to the server, not a repetition of the first start.
    /// </summary>
    public Task<BaseResponse?> SendCyclistStartTrainingAuthorized(int id_cyclist, DateTime finishTime, int costGold, int costGems,
        int times_trained) =>
        Mutation("cyclistStartTraining",
            Args(("id_cyclist", id_cyclist), ("finish_at", finishTime), ("cost_gold", costGold), ("cost_gems", costGems),
                ("times_trained", times_trained)));

    /// <summary>
    /// Sends a number of points rather than a difference, through Repeatable, so a failure reaches
    /// the caller, who may send it again.
    /// </summary>
    public Task<BaseResponse?> FixTrainingPoints(string id_cyclist, int trainingPoints) =>
        Repeatable("fixTrainingPoints", Args(("cyclistId", id_cyclist), ("trainingPoints", trainingPoints)));

    public Task<BaseResponse?> SendCyclistTrainedAuthorized(int id_cyclist, int times_trained) =>
        Mutation("cyclistTrainedAuthorized", Args(("id_cyclist", id_cyclist), ("times_trained", times_trained)));

    public Task<BaseResponse?> InstantlyTrainCyclist(int id_cyclist, int amount) =>
        Mutation("instantlyTrainCyclist", Args(("id_cyclist", id_cyclist), ("amount", amount)));

    public Task<BaseResponse?> SendCyclistStartUpgradingMaxTierAuthorized(int id_cyclist, DateTime finishTime, int costTierUpgraders,
        int costGems) =>
        Mutation("cyclistStartUpgradingMaxTier",
            Args(("id_cyclist", id_cyclist), ("finish_at", finishTime), ("cost_tier_upgraders", costTierUpgraders),
                ("cost_gems", costGems)));

    public Task<BaseResponse?> SendCyclistUpgradeMaxTierAuthorized(int id_cyclist) =>
        Mutation("cyclistUpgradeMaxTier", Args(("id_cyclist", id_cyclist)));

    public Task<BaseResponse?> SendQuickTrainCyclist(int id_cyclist) => Mutation("cyclistQuickTrain", Args(("id_cyclist", id_cyclist)));

    /// <summary>
    /// Only the way of paying is sent, not the price, unlike the starts of training and tier
    /// upgrades, which state their costs.
    /// </summary>
    public Task<BaseResponse?> UpgradeSkillAuthorized(int id_cyclist, int id_skill, bool payWithGems) =>
        Mutation("upgradeCyclistSkill", Args(("id", id_cyclist), ("id_skill", id_skill), ("pay_gems", payWithGems)));

    public Task<BaseResponse?> CoachCyclistAuthorized(int id_cyclist, bool payWithGems) =>
        Mutation("coachCyclist", Args(("id_cyclist", id_cyclist), ("pay_gems", payWithGems)));

    /// <summary>
    /// A query by type, yet sent through Once instead of Query: after a lost answer the same
    /// request id goes out again, so the server can tell a resend from a wish for another skill.
    /// </summary>
    public Task<SkillDb?> GenerateExtraSkill(int cyclistId, ExtraSkillChoiceCategory category) =>
        Once<SkillDb>(RequestType.query,
            new("generateExtraSkill", SkillDb.GetQuerySection(), [("cyclistId", $"{cyclistId}"), ("category", (int)category)]));

    /// <summary>Null when none waits for an answer.</summary>
    public Task<SkillDb?> GetOfferedSkill(int cyclistId) =>
        Query<SkillDb>("getOfferedSkill", SkillDb.GetQuerySection(), ("cyclistId", $"{cyclistId}"));

    public Task<BaseResponse?> DiscardExtraSkill(int cyclistId) => Repeatable("discardExtraSkill", ("cyclistId", $"{cyclistId}"));

    /// <summary>
    /// Sends the skill's own values, not just an id, so the object passed in determines what the
    /// server is asked to bind.
    /// </summary>
    public async Task<BaseResponse?> BindExtraSkill(int cyclistId, SkillDb skill) =>
        await Mutation("bindExtraSkill", ("cyclistId", $"{cyclistId}"), Input("skill", skill.GetInsertArguments()));

    /// <summary>
    /// The id goes out as text here, 42 as "42", while the training calls send it as a number.
    /// </summary>
    public Task<BaseResponse?> PromoteCyclistToTrainer(int id_cyclist) =>
        Mutation("promoteCyclistToTrainer", Args(("cyclistId", $"{id_cyclist}")));

    public Task<List<Resource>?> DismissTrainer(int id_cyclist) =>
        Mutation<List<Resource>>("dismissTrainerGetRewards", Resource.GetQuerySection(), Args(("cyclistId", $"{id_cyclist}")));

    public Task<BaseResponse?> UnlockTrainerSlot(bool payWithGems, int slotIndex) =>
        Mutation("unlockTrainerSlot", Args(("payWithGems", payWithGems), ("slotIndex", slotIndex)));
}
