/*
 * Fetches single pieces of content while the game runs, mostly with one Query per method and
 * without catching errors. The inbox rewards are tied to the player through userId, so a login
 * must have set it before they are read or claimed. The dynamic banners reuse the section that
 * also goes into the big download at the start.
 */
namespace Game;

/// <summary>What is looked up while the game runs: riders, tracks, messages, shop and trophies.</summary>
public partial class ServerApi
{
    public Task<List<CyclistDb>?> GetPlayerCyclistsAuthorized() => Query<List<CyclistDb>>("getCyclists", CyclistDb.GetQuerySection());

    /// <summary>Only how the race of this track is tuned.</summary>
    public Task<SprintTrackDef?> GetMinigameDefs(int trackId) =>
        Query<SprintTrackDef>("getTrack", SprintTrackDef.GetMinigameDefsQuerySection(), ("trackId", trackId));

    /// <summary>
    /// The section comes from GetDynamicBannerDefsQuery, which GetDefinitions uses too. This
    /// fetches the banners again without the other tables, and a change to the section reaches
    /// both.
    /// </summary>
    public Task<List<DynamicBannerDef>?> GetDynamicBannerDefs() =>
        Send<List<DynamicBannerDef>>(RequestType.query, GetDynamicBannerDefsQuery());
    public Task<List<MedalDb>?> GetUserMedals() => Query<List<MedalDb>>("getUserMedals", MedalDb.GetQuerySection());
    public Task<List<ActiveFlashNewsDef>?> GetActiveFlashNews() =>
        Query<List<ActiveFlashNewsDef>>("getActiveFlashNews", ActiveFlashNewsDef.GetQuerySection());
    public Task<List<InboxDef>?> GetInboxDefs() => Query<List<InboxDef>>("getInbox", InboxDef.GetQuerySection());
    /// <summary>
    /// Gives the same type and selection as GetInboxDefs, but from a separate field; neither list
    /// is merged into the other here.
    /// </summary>
    public Task<List<InboxDef>?> GetEventInboxDefs() => Query<List<InboxDef>>("getEventInbox", InboxDef.GetQuerySection());

    public Task<List<InboxRewardDb>?> GetInboxRewardDbs() =>
        Query<List<InboxRewardDb>>("userInboxRewards", InboxRewardDb.GetQuerySection(), ("id_user", userId));

    /// <summary>
    /// Sends the stored userId together with the reward's id, wrapped in the input that the field
    /// expects.
    /// </summary>
    public Task<BaseResponse?> ClaimInboxReward(int id) =>
        Mutation("claimInboxReward", Input("claimInboxRewardInput", ("id_user", userId), ("id", id)));

    public Task<List<TradeDef>?> GetTradeDefsAuthorized(string version) =>
        Query<List<TradeDef>>("getTrades", TradeDef.GetQuerySection(), ("version", version));

    /// <summary>Only the names and hashes.</summary>
    public Task<List<AssetDef>?> GetAssetCatalog() => Query<List<AssetDef>>("getAssets", AssetDef.GetCatalogQuerySection());

    /// <summary>
    /// The names are already written out as a list by RecordJson, so the argument is told not to
    /// process the text again.
    /// </summary>
    public Task<List<AssetDef>?> GetAssets(List<string> names) =>
        Query<List<AssetDef>>("getAssets", AssetDef.GetQuerySection(),
            new SimpleArgument("names", RecordJson.Write(names), processValue: false));

    public Task<List<TrophyDef>?> GetTrophyRoom() => Query<List<TrophyDef>>("getTrophyRoom", TrophyDef.GetQuerySection());
}
