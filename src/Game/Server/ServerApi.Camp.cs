/*
 * Sends what the player does in the camp: upgrading buildings, collecting energy, unlocking and
 * upgrading tech, running deliveries and arranging the merge board. The building upgrades share
 * the helper Upgrade; the others name their server field themselves. Nothing is caught here, so a
 * GraphQLException reaches the caller. The merge board goes out as one complete list, so an item
 * missing from it is missing from the new board too.
 */
namespace Game;

/// <summary>Buildings, energy, research, deliveries and the merge board.</summary>
public partial class ServerApi
{
    /// <summary>
    /// The five building upgrades differ only in the server field that they name; the rest is done
    /// by Upgrade.
    /// </summary>
    public Task<UpgradeResponse?> UpgradeCampAuthorized(bool payWithGems) => Upgrade("upgradeCamp", payWithGems);
    public Task<UpgradeResponse?> UpgradeRecruitmentAuthorized(bool payWithGems) => Upgrade("upgradeRecruitment", payWithGems);
    public Task<UpgradeResponse?> UpgradeGymAuthorized(bool payWithGems) => Upgrade("upgradeGym", payWithGems);
    public Task<UpgradeResponse?> UpgradeMergeAuthorized(bool payWithGems) => Upgrade("upgradeMerge", payWithGems);
    public Task<UpgradeResponse?> UpgradeTechtreeAuthorized(bool payWithGems) => Upgrade("upgradeTechTree", payWithGems);

    /// <summary>
    /// Sends the number of items now active, not the change since the last call.
    /// </summary>
    public Task<BaseResponse?> SendCampItemSpawnedAuthorized(int nowActiveCount, DateTime lastSpawnTime) =>
        Repeatable("campItemSpawned", Args(("now_spawned", nowActiveCount), ("time_spawned", lastSpawnTime)));

    /// <summary>The player's own row without its lists, with the energy that has built up.</summary>
    public Task<UserDb?> GetCounts() => Repeatable<UserDb>("generateEnergy", UserDb.GetQuerySectionWithoutLists());

    /// <summary>The energy that has built up, and since when the next is on its way.</summary>
    public async Task<(int energy, DateTime produced)> GenerateEnergy()
    {
        // Asks the same field as GetCounts with another selection. Only the energy and its time
        // are read, so nothing else of this UserDb should be relied on.
        var user = await Repeatable<UserDb>("generateEnergy", UserDb.GetQuerySectionEnergyGenerated());
        return (user!.energy, user.time_energy_produced);
    }

    /// <summary>
    /// The counterpart of GenerateEnergy for the champ energy, which has its own server field,
    /// amount and time.
    /// </summary>
    public async Task<(int energy, DateTime produced)> GenerateEnergyChamp()
    {
        var user = await Repeatable<UserDb>("generateEnergyChamp", UserDb.GetQuerySectionEnergyChampGenerated());
        return (user!.energy_champ, user.time_energy_champ_produced);
    }

    /// <param name="jump_player_level">The player pays to have it before the level that it asks for.</param>
    public Task<BaseResponse?> UnlockTechGroupAuthorized(TechGroupType group_type, bool jump_player_level) =>
        Mutation("unlockTechGroup", Args(("group_type", $"{group_type}"), ("jump_player_level", jump_player_level)));

    public Task<BaseResponse?> UnlockTechTreeNodeAuthorized(int id_tech, bool jump_player_level) =>
        Mutation("unlockTech", Args(("id_tech", id_tech), ("jump_player_level", jump_player_level)));

    /// <summary>
    /// The cost lands in the one argument that fits the currency, and the others get 0. A cost of
    /// 50 in gems is sent as cost_gold 0, cost_points 0, cost_gems 50. A currency other than these
    /// three would send 0 in all of them.
    /// </summary>
    public Task<BaseResponse?> SendTechStartUpgradeAuthorized(int id_tech, bool timed_upgrade, DateTime finishTime, int cost,
        ResourceType currency) =>
        Mutation("techStartUpgrading", Args(("id_tech", id_tech), ("timed_upgrade", timed_upgrade), ("finish_at", finishTime),
            ("cost_gold", currency == ResourceType.gold ? cost : 0), ("cost_points", currency == ResourceType.tech_points ? cost : 0),
            ("cost_gems", currency == ResourceType.gems ? cost : 0)));

    public Task<BaseResponse?> SendTechUpgradedAuthorized(int id_tech) => Mutation("techUpgraded", Args(("id_tech", id_tech)));

    public Task<BaseResponse?> SendStartDeliveryAuthorized(int id, DateTime finishTime, int costGold, int costGems) =>
        Mutation("deliveryStart", Args(("id_delivery", id), ("finish_at", finishTime), ("cost_gold", costGold), ("cost_gems", costGems)));

    public Task<BaseResponse?> SendClaimDeliveryAuthorized(int id_delivery) =>
        Mutation("deliveryFinished", Args(("id_delivery", id_delivery)));

    /// <summary>The whole board; it takes the place of the stored one.</summary>
    public async Task<BaseResponse?> SendMergeItemsChangeAuthorized(List<MergeItemDb> items) =>
        await Repeatable("refreshMergeItems", new ArrayArgument("args", [.. items.Select(item => item.GetInsertArguments())]));

    /// <summary>
    /// Sends only whether gems are used; neither a price nor a level is part of the request.
    /// </summary>
    Task<UpgradeResponse?> Upgrade(string field, bool payWithGems) =>
        Mutation<UpgradeResponse>(field, UpgradeResponse.GetQuerySection(), Args(("pay_gems", payWithGems)));
}
