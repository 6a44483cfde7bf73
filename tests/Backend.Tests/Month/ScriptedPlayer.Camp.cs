/*
 * Plays the camp: buildings, items to pick up, the merge board, research and deliveries. The
 * methods follow one pattern: Afford before the request, then the server's answer is asserted,
 * then Pay, Gain and the counters repeat the effect on the local player, user, board and tech
 * tree. Later prices and conditions are worked out from this local state, so a step left out here
 * makes later requests disagree with the server. Refused marks calls that the server must turn
 * down, mostly claims made before their time.
 */
namespace Backend.Tests;

partial class ScriptedPlayer
{
    async Task Build()
    {
        // Looks one level ahead. At the highest level Find returns null and Upgrade does nothing.
        await Upgrade(UpgradeDefs.camp.Find(row => row.level == player.level_camp + 1), api.UpgradeCampAuthorized,
            level => player.level_camp = level);
        await Upgrade(UpgradeDefs.merge.Find(row => row.level == player.level_merge + 1), api.UpgradeMergeAuthorized,
            level => player.level_merge = level);
        await Upgrade(UpgradeDefs.recruitment.Find(row => row.level == player.level_recruitment + 1), api.UpgradeRecruitmentAuthorized,
            level => player.level_recruitment = level);
        await Upgrade(UpgradeDefs.techtree.Find(row => row.level == player.level_techtree + 1), api.UpgradeTechtreeAuthorized,
            level => player.level_techtree = (short)level);
        await Upgrade(Row(UpgradeDefs.gym, player.level_gym + 1), api.UpgradeGymAuthorized, level => player.level_gym = level);
        await Upgrade(Row(UpgradeDefs.roadmap, player.level_roadmap + 1), pay => api.UpgradeRoadmapAuthorized(pay),
            level => player.level_roadmap = level);
        // Skips a level by naming the target. From level 4 the call above leads to 5, and this one
        // then asks for 7. The lambda reads level_roadmap before it is set, so the row and the
        // request agree.
        await Upgrade(Row(UpgradeDefs.roadmap, player.level_roadmap + 2),
            pay => api.UpgradeRoadmapAuthorized(pay, player.level_roadmap + 2), level => player.level_roadmap = level);

        // Gym and roadmap rows are of another type than the rest, so level and costs are copied
        // into the one that Upgrade takes. No row for the level gives null.
        UpgradeTypedDef? Row(List<UpgradeDef> rows, int level) =>
            rows.Find(row => row.level == level) is { } row
                ? new() { level = row.level, costGold = row.costGold, costGems = row.costGems }
                : null;
    }

    /// <summary>
    /// Pays in gems only if the row has a price in gems, and then in half of the cases by chance.
    /// The level is set from the server's answer, once that is known to be the one expected.
    /// </summary>
    async Task Upgrade(UpgradeTypedDef? next, Func<bool, Task<UpgradeResponse?>> upgrade, Action<int> set)
    {
        if (next == null) return;
        var payGems = next.costGems > 0 && random.Next(2) == 0;
        var (type, price) = payGems ? (ResourceType.gems, next.costGems) : (ResourceType.gold, next.costGold);
        await Afford(type, price);
        var built = (await upgrade(payGems))!;
        Assert.Equal(next.level, built.level);
        Pay(type, price);
        set(built.level);
        player.city_upgrade++;
    }

    async Task PickUpInCamp()
    {
        await Wait(TimeSpan.FromMinutes(4));
        await api.SendCampItemSpawnedAuthorized(2, now);
        // Must compare with the old timestamp before the next line overwrites it, or the count of
        // claimed items would never start again on a new day.
        if (now.Date > user.timestamp_camp_item_spawned.Date) user.camp_items_claimed = 0;
        user.timestamp_camp_item_spawned = now;
        // Two rewards, gold and a merge item, for the two items announced above.
        foreach (var reward in new[] { new Transaction(gold: Defs.game.merge_camp_gold_amount),
            new Transaction(mergeItems: MergeItems.RandomMergeItem()) })
        {
            Assert.True((await api.ClaimCampCyclist(0, reward, resetSpawnedTime: true))!.success);
            Gain(reward);
            user.camp_items_claimed++;
            player.camp_item_picker++;
        }
        // Nobody comes before his time, whatever the client says.
        await api.SendCampItemSpawnedAuthorized(3, now);
        await Refused(() => api.ClaimCampCyclist(0, new Transaction(gold: 1), resetSpawnedTime: false));
        (user.camp_items_now_spawned, user.timestamp_camp_item_spawned) = (0, now);
    }

    /// <summary>Merges a pair and sells an item, as far as there are any.</summary>
    async Task Merge()
    {
        var board = MergeItems.instance;
        // Runs over a copy, because the loop changes the board. An item may have been removed or
        // replaced as the partner of an earlier one, so Contains checks that it is still there
        // before it is merged.
        foreach (var item in board.playersMergeItems.ToList())
        {
            if (board.playersMergeItems.Find(item.CanMerge) is not { } other || !board.playersMergeItems.Contains(item)) continue;
            var merged = item.Merge(other)!;
            board.RemoveMergeItem(item);
            board.ModifyMergeItem(other, merged);
            await Transfer("reward_merge", (ResourceType.gold, 5), (ResourceType.experience, 5));
            Assert.True(await api.SetAchievementAuthorized(AchievementType.merge_basic, player.merge_basic + 1));
            player.merge_basic++;
        }
        // Sells from the front of the list until at least 8 places are free, for 20 gold apiece.
        while (board.remainingStorageSpace < 8)
        {
            board.RemoveMergeItem(board.playersMergeItems[0]);
            await Transfer("sell_merge_item", (ResourceType.gold, 20));
        }
        // Merging gives experience, 5 for each pair, so levels may be due by now.
        await ClaimLevels();
    }

    async Task DoResearch()
    {
        var unlocked = Techtree.instance!.techGroupRecordDbs.Select(record => record.type).ToHashSet();
        if (Defs.techGroups.Values.FirstOrDefault(group => group.unlockCostGems > 0 && !unlocked.Contains(group.type)) is { } closed)
        {
            // The tech bikes are a condition and not a price: he must have them, but only the gems
            // are paid below.
            await Afford(ResourceType.tech_bike, closed.requiresTechBikeCount);
            var gems = ResearchPrices.Unlock(closed, player.level);
            await Afford(ResourceType.gems, gems);
            Assert.True((await api.UnlockTechGroupAuthorized(closed.type, jump_player_level: true))!.success);
            Pay(ResourceType.gems, gems);
            // Without this record the group would count as closed at the next call, and he would
            // try to unlock it twice.
            Techtree.instance.techGroupRecordDbs.Add(new() { type = closed.type });
        }
        // A node qualifies if it costs gems, has no record yet and its parent is researched. The
        // record added below keeps it from being chosen again.
        if (Defs.techTrees.Find(tech => tech.unlock_cost_gems > 0 && Record(tech) == null && IsReached(tech)) is { } locked)
        {
            var gems = ResearchPrices.Unlock(locked, player.level);
            await Afford(ResourceType.gems, gems);
            Assert.True((await api.UnlockTechTreeNodeAuthorized(locked.id, jump_player_level: true))!.success);
            Pay(ResourceType.gems, gems);
            Techtree.instance!.techTreeRecordDbs.Add(new() { techTreeId = locked.id });
        }
        // The filter runs while the loop does, so a tech that has just been researched can open a
        // child further on in the same round. At most three are taken.
        foreach (var tech in Techtree.UpgradeableTechs()!.Values.Where(IsReached).Take(3))
            await Research(tech, speedUp: random.Next(2) == 0);
    }

    /// <summary>
    /// A tech without a parent is open from the start. Otherwise the parent's record must have a
    /// level above 0; one that was merely unlocked doesn't open its children.
    /// </summary>
    static bool IsReached(TechTreeDef tech) =>
        tech.parentId is not { } parent
            || Techtree.instance!.techTreeRecordDbs.Exists(record => record.techTreeId == parent && record.level > 0);

    static TechTreeRecordDb? Record(TechTreeDef tech) => Techtree.instance!.techTreeRecordDbs.Find(record => record.techTreeId == tech.id);

    /// <summary>
    /// Starts one level of a tech and brings it to its end in one of three ways: at once if it has
    /// no cost_time, by paying gems, or by waiting. In each case the local level rises by one at
    /// the end.
    /// </summary>
    async Task Research(TechTreeDef tech, bool speedUp)
    {
        var (currency, price) = ResearchPrices.Level(tech, player.level_techtree, UpgradeDefs.techtree);
        // A GENIUS_SCIENTIST benefit of his club enters into the duration, so user.club has to be
        // up to date here.
        var duration = ResearchPrices.Duration(tech, player.level_techtree, UpgradeDefs.techtree,
            ClubRules.ActiveBenefit(user.club, ClubBenefitEffectType.GENIUS_SCIENTIST, now));
        await Afford(currency, price);
        // DateTime.MinValue stands for no finishing time, when there is nothing to wait for.
        var finish = duration > TimeSpan.Zero ? now + duration : DateTime.MinValue;
        Assert.True((await api.SendTechStartUpgradeAuthorized(tech.id, tech.cost_time != null, finish, price, currency))!.success);
        Pay(currency, price);
        if (Record(tech) is not { } record) Techtree.instance!.techTreeRecordDbs.Add(record = new() { techTreeId = tech.id });
        // A speed-up price of 0 doesn't match the pattern, so such a tech goes to the branch below
        // and is waited for.
        if (tech.cost_time != null && speedUp && ResearchPrices.SpeedUp(Defs.game, duration) is > 0 and var gems)
        {
            await Afford(ResourceType.gems, gems);
            // The same operation speeds up a running upgrade: sent again without a timer, with
            // gems as the price.
            Assert.True((await api.SendTechStartUpgradeAuthorized(tech.id, false, DateTime.MinValue, gems, ResourceType.gems))!.success);
            Pay(ResourceType.gems, gems);
        }
        else if (tech.cost_time != null)
        {
            // Only durations above ten seconds are tried too early; a shorter one could be over,
            // or nearly so, when the request arrives.
            if (duration > TimeSpan.FromSeconds(10)) await Refused(() => api.SendTechUpgradedAuthorized(tech.id));
            await Wait(duration);
            Assert.True((await api.SendTechUpgradedAuthorized(tech.id))!.success);
        }
        record.level++;
        player.techs_researched++;
    }

    /// <summary>
    /// Takes the first delivery that his level allows and that brings a simple resource, since Gain
    /// is given a SimpleResource below. If there is none, nothing is sent.
    /// </summary>
    async Task SendTruck()
    {
        if (Defs.deliveries.Find(def => def.requiresPlayerLevel <= player.level && def.reward_type.IsSimpleResource()) is not { } delivery)
            return;
        await Afford(ResourceType.gold, delivery.costGold);
        Assert.True((await api.SendStartDeliveryAuthorized(delivery.id, now.AddSeconds(delivery.costTimeSeconds), delivery.costGold,
            0))!.success);
        Pay(ResourceType.gold, delivery.costGold);
        player.the_courier++;
        // The truck is still on its way, so the claim must fail now and succeed after the wait for
        // the full delivery time.
        await Refused(() => api.SendClaimDeliveryAuthorized(delivery.id));
        await Wait(TimeSpan.FromSeconds(delivery.costTimeSeconds));
        Assert.True((await api.SendClaimDeliveryAuthorized(delivery.id))!.success);
        Gain([new SimpleResource(delivery.reward_type, delivery.rewardAmount)]);
    }
}
