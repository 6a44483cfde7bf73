/*
 * Handles the riders that a player owns or may recruit: generating, storing, recruiting, selling,
 * renaming and upgrading them, and claiming what camp riders bring. All requests are mutations,
 * since even the recruitment timer is asked for that way. Costs and prices are passed in by the
 * caller and sent along, not worked out here. Errors aren't caught.
 */
namespace Game;

/// <summary>Recruiting, selling and upgrading riders, and the rewards that camp riders bring.</summary>
public partial class ServerApi
{
    public Task<BaseResponse?> BuyExtraGymSlot() => Mutation("buyExtraGymSlot");

    /// <summary>
    /// The buying method is sent as its number, so the order of that enum matters to the server.
    /// </summary>
    public Task<List<CyclistDb>?> GenerateProspects(BuyMethod buyMethod, int availableFacesCount) =>
        Mutation<List<CyclistDb>>("generateProspects", CyclistDb.GetQuerySection(), ("buyMethod", (int)buyMethod),
            ("availableFacesCount", availableFacesCount));

    /// <summary>Gives back only id, country and name.</summary>
    public Task<CyclistDb?> ChangeCyclistBio(int cyclistId, string country, bool generateName, string? name) =>
        Mutation<CyclistDb>("changeCyclistBio", CyclistDb.GetQuerySectionForChangeBio(),
            ("cyclistId", $"{cyclistId}"), ("country", country), ("name", name), ("generateName", generateName));

    public async Task<List<CyclistDb>?> AddCyclists(List<CyclistDb> newProspects)
    {
        // One array of arguments per rider, in the order of the list. The creation time is left
        // out of each row.
        var rows = new ArrayArgument("args", [.. newProspects.Select(row => row.GetInsertArgumentsNoCreatedAt().ToArray())]);
        var section = new QuerySection("insertPlayerCyclist", CyclistDb.GetQuerySection(), [rows]);
        // Logged before sending, so the rows can be read in the log even if the request fails.
        Log.Info($"insertPlayerCyclist {section}");
        return await Send<List<CyclistDb>>(RequestType.mutation, section);
    }

    /// <summary>The response's value is the rider's new CyclistRecruitState.</summary>
    public Task<BaseResponse?> RecruitProspectAuthorized(int id_cyclist) => Mutation("recruitCyclist", Args(("id", id_cyclist)));

    public Task<BaseResponse?> SellCyclistAuthorized(int idCyclist, int sellPrice) =>
        Mutation("sellCyclist", Args(("id", idCyclist), ("sell_price", sellPrice)));

    /// <summary>
    /// Takes the number of levels to add, not the level to reach: from 4 to 7 is 3.
    /// </summary>
    public Task<BaseResponse?> UpgradeCyclistLevelBatch(int idCyclist, int incrementLevels, int costGold, int costGems) =>
        Mutation("upgradeCyclistLevelBatch",
            Args(("id", idCyclist), ("levels_increment", incrementLevels), ("cost_gold", costGold), ("cost_gems", costGems)));

    /// <param name="skillPowerIncrements">What each skill gains, in the order of the rider's skills.</param>
    public Task<BaseResponse?> UpgradeCyclistTier(int idCyclist, int cost, ResourceType currency, List<int> skillPowerIncrements) =>
        Mutation("upgradeCyclistTier", Args(("id", idCyclist), ("upgrade_cost", cost), ("pay_gems", currency == ResourceType.gems),
            ("skill_power_increments", new Literal(RecordJson.Write(skillPowerIncrements)))));

    /// <summary>
    /// Sent as a mutation although the caller only gets a time back.
    /// </summary>
    public Task<TimeResponse?> GetRecruitmentTimerAuthorized() => Mutation<TimeResponse>("recruitTimer", TimeResponse.GetQuerySection());
    public Task<TimeResponse?> SpeedupNewProspectsAuthorized() =>
        Mutation<TimeResponse>("speedUpNewProspects", TimeResponse.GetQuerySection());

    public async Task<BaseResponse?> ClaimCampCyclist(int nowActiveCount, Transaction reward, bool resetSpawnedTime)
    {
        // Only the first merge item counts. Without one this is null, and the item argument below
        // becomes an empty text.
        var item = reward.mergeItemsNoNulls.FirstOrDefault()?.reward_type;
        return await Mutation("campItemClaimed", Args(("now_spawned", nowActiveCount), ("gold", reward.GetAmount(ResourceType.gold)),
            ("energy", Small(ResourceType.energy)), ("tech_points", Small(ResourceType.tech_points)),
            ("prestige_points", Small(ResourceType.prestige_points)), ("item", $"{item}"), ("resetSpawnedTime", resetSpawnedTime)));

        // The checked cast lets 32767 pass but throws an OverflowException for 40000, which an
        // unchecked cast from int would turn into -25536. It happens while the arguments are
        // built, so nothing has been sent by then. Gold doesn't go through here and isn't limited
        // this way.
        short Small(ResourceType type) => checked((short)reward.GetAmount(type));
    }
}
