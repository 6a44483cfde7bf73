namespace Game;

/// <summary>The shop, changes of resources, counters of the player's row, achievements and codes.</summary>
public partial class ServerApi
{
    public Task<BaseResponse?> MakeTradeAuthorized(int id_trade) => Mutation("makeTrade", Args(("id", id_trade)));
    /// <summary>The store calls it for every purchase, before it tells the game. The same purchase can be reported again.</summary>
    public Task<BaseResponse?> ReportStorePurchase(string purchaseId, string productId) =>
        Mutation("storePurchase", Args(("purchaseId", purchaseId), ("productId", productId)));

    public Task<BaseResponse?> ClaimTradeAuthorized(int id_trade) => Mutation("claimTrade", Args(("id", id_trade)));

    /// <summary>Merge items and riders of the transaction are not sent. False when the server refuses.</summary>
    public async Task<bool> MakeTransactionAuthorized(Transaction transaction, string description) =>
        !(await Mutation("makeTransaction",
            Args(Resources("transaction", transaction.simpleResources), ("description", description))))!.hasError;

    /// <param name="value">The counter's new total.</param>
    public async Task<bool> SetAchievementAuthorized(AchievementType achievementType, int value) =>
        (await Mutation("updateUserAttributes", Args(($"{achievementType}".ToLowerInvariant(), value))))!.success;

    /// <param name="value">How many of these were watched today.</param>
    public async Task<bool> SetWatchedVidoeRewardInUtcDayAuthorized(int value, AdWatchedType adWatchedType) =>
        (await Mutation("updateUserAttributes", Args((adWatchedType switch
        {
            AdWatchedType.TrackWin => "rewarded_videos_in_utcday",
            AdWatchedType.FinalMerge => "rewarded_videos_merge_in_utcday",
            AdWatchedType.NewProspects => "rewarded_videos_new_prospects_in_utcday",
            _ => throw new ArgumentOutOfRangeException(nameof(adWatchedType), adWatchedType, "There is no counter for these ads"),
        }, value))))!.success;

    public async Task<bool> SetTutorialStateAuthorized(int newState) =>
        (await Repeatable("updateUserAttributes", Args(("tutorial_state", newState))))!.success;

    public Task<BaseResponse?> LevelUpAuthorzied(int newLevel, int newExperience) =>
        Repeatable("updateUserAttributes", Args(("level", newLevel), ("experience", newExperience)));

    public async Task<BaseResponse?> IncrementWatchedVideoRewardOnAuthClient()
    {
        var response = await Mutation("watchedAd", ("id_user", userId));
        if (response?.success != true) Log.Exception(new BaseResponseException(response));
        return response;
    }

    public Task<BaseResponse?> LevelUpAchievementAuthorized(AchievementType achievementType) =>
        Mutation("claimAchievement", Args(("achievement_type", $"{achievementType}")));

    /// <summary>
    /// The reward as it lies in the inbox now; null for a code that the server refuses, and the reason goes to the listener.
    /// </summary>
    public async Task<InboxRewardDb?> GetRedeemCodeAvailability(string redeemCode, Action<string?>? refused = null)
    {
        try
        {
            return await Mutation<InboxRewardDb>("applyRedeemCode", InboxRewardDb.GetQuerySection(), Args(("redeemCode", redeemCode)));
        }
        catch (GraphQLException error)
        {
            refused?.Invoke(error.Reason());
            Log.Error($"Apply of redeem code is unsuccessful. Code: {redeemCode}");
            return null;
        }
    }
}
