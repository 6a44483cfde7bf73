/*
 * Reports finished races and minigames, claims their rewards, and stores track teams and roadmap
 * upgrades. The caller works out place, power and reward beforehand; nothing here checks or
 * recalculates them. Results, claims and upgrades are not to be counted twice, so they go through
 * Mutation, which keeps one request id over its resends. Saving a track team replaces nothing but
 * the line-up and goes through Repeatable, which tries once and leaves a new attempt to the
 * caller.
 */
namespace Game;

/// <summary>Results and rewards of races, which the client works out, and the roadmap's team slots.</summary>
public partial class ServerApi
{
    /// <summary>
    /// Only the simpleResources of the reward are sent, so anything else in the transaction doesn't
    /// reach the server by this call. The reward isn't multiplied by times_simulated: 100 gold with
    /// 5 simulations goes out as 100 and 5, and the caller must know which total it means.
    /// </summary>
    public async Task<BaseResponse?> TrackSimulated(
        int id_track, Transaction reward, List<Cyclist> cyclists, int place, int power, int permanentPower, int times_simulated = 1) =>
        await Mutation("trackSimulated", Args(("id", id_track), Ids("cyclists", cyclists), ("place", place),
            Resources("reward", reward.simpleResources), ("power", power), ("permanentPower", permanentPower),
            ("times_simulated", times_simulated)));

    /// <summary>
    /// Carries the same values as TrackSimulated except times_simulated, so one call stands for one
    /// game played.
    /// </summary>
    public async Task<BaseResponse?> MinigameCompleted(int id_track, Transaction reward, List<Cyclist> cyclists, int place, int power,
        int permanentPower) =>
        await Mutation("minigameCompleted", Args(("id", id_track), Ids("cyclists", cyclists), ("place", place),
            Resources("reward", reward.simpleResources), ("power", power), ("permanentPower", permanentPower)));

    /// <summary>The response's json holds the resources that the server granted.</summary>
    public Task<JsonResponse?> ClaimTrackFirstRewardAuthorized(int id_track, List<Resource>? first_reward = null) =>
        Mutation<JsonResponse>("claimTrackFirstReward", JsonResponse.GetQuerySection(),
            Args(("id", id_track), Resources("reward", first_reward)));

    /// <summary>
    /// The track's id is called "trackId" here and stands outside "args", unlike the "id" of the
    /// other track operations.
    /// </summary>
    public Task<BaseResponse?> UnlockTrack(int id_track) => Mutation("unlockTrackTailored", ("trackId", id_track));

    /// <summary>Gives back only the id.</summary>
    public async Task<BonusMinigameRewardDb?> BonusMinigamePlayed(Transaction freeReward, Transaction premiumReward, int premiumTradeId) =>
        await Mutation<BonusMinigameRewardDb>("bonusMinigamePlayedV2", BonusMinigameRewardDb.GetQuerySectionIdOnly(),
            Resources("freeReward", freeReward.simpleResources), Resources("premiumReward", premiumReward.simpleResources),
            ("premiumTradeId", premiumTradeId));

    /// <summary>Gives back only the id.</summary>
    public async Task<BonusMinigameRewardDb?> RoadmapBonusMinigamePlayed(
        Transaction freeReward, Transaction premiumReward, string commercialPlaceId, int premiumTradeId) =>
        await Mutation<BonusMinigameRewardDb>("roadmapBonusMinigamePlayed", BonusMinigameRewardDb.GetQuerySectionIdOnly(),
            Resources("freeReward", freeReward.simpleResources), Resources("premiumReward", premiumReward.simpleResources),
            ("commercialPlaceId", commercialPlaceId), ("premiumTradeId", premiumTradeId));

    /// <summary>
    /// Sends no amounts, only which minigame and whether the premium reward is meant. What was
    /// granted comes back as the server's list, whereas the two methods that report a bonus
    /// minigame send both rewards along.
    /// </summary>
    public Task<List<Resource>?> ClaimBonusMinigameReward(int minigameId, bool premium) =>
        Mutation<List<Resource>>("claimBonusMinigameReward", Resource.GetQuerySection(), ("id", minigameId), ("premium", premium));

    /// <param name="team">Riders by slot, -1 for an empty one.</param>
    public async Task<BaseResponse?> UpdateTrackTeamAuthorized(int[] team, int id_track) =>
        await Repeatable("insertTrackTeam", Args(("id", id_track), Ids("cyclistIds", team)));

    /// <param name="upgradeToLevelOverride">Above 0: straight to this level.</param>
    public Task<UpgradeResponse?> UpgradeRoadmapAuthorized(bool payWithGems, int upgradeToLevelOverride = 0) =>
        upgradeToLevelOverride > 0
            ? Mutation<UpgradeResponse>("upgradeRoadmapToLevel", UpgradeResponse.GetQuerySection(),
                Args(("pay_gems", payWithGems), ("level", upgradeToLevelOverride)))
            : Upgrade("upgradeRoadmap", payWithGems);
}
