/*
 * Plays the camp and the work that goes on by itself: merge items, rewards, trucks, achievements
 * and research. ClaimWhatWaits collects what has finished; Prepare and SendTruck set the next
 * things going. The merge board is a plain list in memory that Find fills and Merge empties, while
 * other progress goes through Do and is read back from user and player. Loops here therefore count
 * on those changing after a call, and take a null from Do as a refusal.
 */
using GameCoreEngine;

namespace Balance;

partial class Manager
{
    readonly List<(MergeItemDef family, int level)> board = [];
    DateTime lastPickUp = begin;

    int room => MergeRules.Capacity(game, content.mergeUpgrades, user.level_merge) - board.Count;

    /// <summary>A merge item, if there is room.</summary>
    void Find()
    {
        // On a full board the item is lost, and random isn't advanced for it. New items begin at
        // level 0.
        if (room > 0 && MergeRules.Draw(content.mergeItems, user.level, random) is { } family) board.Add((family, 0));
    }

    /// <summary>The bus passes every day: rewards, quests, achievements, finished work.</summary>
    void ClaimWhatWaits()
    {
        if (user.timestamp_daily_reward.Date < now.Date)
            During("daily reward", () =>
            {
                Do("getDailyReward", new { reward = "[]" });
                Spend(8);
            });
        During("inbox", () =>
        {
            // Copied first, because a claim may change the list while the loop runs over it.
            foreach (var reward in player.inboxRewards.Where(reward => !reward.isClaimed).ToList())
            {
                Do("claimInboxReward", new { id_user = id, reward.id });
                Spend(4);
            }
        });
        During("research", () =>
        {
            // StartResearch passes over a tech that has a finish time, so finished ones are
            // reported here before their next level can start.
            foreach (var tech in player.techs.Where(tech => tech.upgradeFinishedAt <= now).ToList())
                Do("techUpgraded", new { id_tech = tech.techTreeId });
        });
        During("deliveries", ReceiveTrucks);
        // Stands outside During, so it is booked on whatever activity is current.
        foreach (var rider in team.Where(rider => rider.max_tier_upgrade_finish_at <= now).ToList())
            Do("cyclistUpgradeMaxTier", new { id_cyclist = rider.id });
    }

    void ReceiveTrucks()
    {
        foreach (var truck in player.deliveries.Where(truck => truck.finishedAt <= now).ToList())
        {
            var def = content.deliveries.Find(def => def.id == truck.deliveryId)!;
            Do("deliveryFinished", new { id_delivery = truck.deliveryId });
            Spend(5);
            // The items must be put on the board here, one draw for each; those that find no room
            // are lost.
            if (def.reward_type == ResourceType.merge_item_random)
                for (var i = 0; i < def.rewardAmount; i++) Find();
        }
    }

    /// <summary>Picks up what people in the camp have for the team. False when nobody is there.</summary>
    bool VisitCamp()
    {
        var isEarly = user.camp_items_claimed < game.merge_camp_slower_limit;
        var interval = isEarly ? game.merge_camp_interval_seconds : game.merge_camp_interval_seconds_2;
        // Only whole intervals count: with 60 seconds each and 150 gone, 2 people wait.
        var waiting = Math.Min(game.camp_items_max_at_once, (int)((now - lastPickUp).TotalSeconds / interval));
        // Leaves before lastPickUp is set, so that short waits add up to a whole interval.
        if (waiting == 0) return false;
        // Starts the wait anew, which drops the rest of a begun interval and all beyond the limit.
        lastPickUp = now;
        for (var i = 0; i < waiting; i++)
        {
            // Of ten equal chances, 0 to 6 bring gold, 7 brings one energy, and 8 and 9 a merge
            // item.
            var luck = random.Next(10);
            if (luck > 7) Find();
            // The count doesn't hold this item yet, hence the 1: the tenth, twentieth and
            // thirtieth bring a tech point.
            var points = (user.camp_items_claimed + 1) is 10 or 20 or 30 && user.level >= game.unlock_tech_tree_at_level ? 1 : 0;
            var (gold, energy) = (luck < 7 ? game.merge_camp_gold_amount : 0, luck == 7 ? 1 : 0);
            Do("campItemClaimed", new
            {
                now_spawned = 0, gold, energy, tech_points = points, prestige_points = 0, item = "", resetSpawnedTime = true,
            });
            Spend(3);
        }
        return true;
    }

    void Merge()
    {
        // Two items are the same when family and level agree. Each round takes two and adds at
        // most one, so the loop ends.
        while (board.GroupBy(item => item).FirstOrDefault(same => same.Count() > 1) is { } pair)
        {
            var (family, level) = pair.Key;
            board.Remove(pair.Key);
            board.Remove(pair.Key);
            Spend(2);
            // With a maxLevel of 3, pairs of level 0 and 1 become one item of the next level, and
            // a pair of level 2 gives the family's reward.
            if (level + 1 < family.maxLevel)
            {
                board.Add((family, level + 1));
                Transfer("reward_merge", (ResourceType.gold, 5), (ResourceType.experience, 5));
                Do("updateUserAttributes", new { merge_basic = user.merge_basic + 1 });
            }
            else
            {
                Transfer("reward_merge_final", (family.reward_type, family.rewardAmount));
                Do("updateUserAttributes", new { merge_final = user.merge_final + 1 });
                Say($"merged {family.rewardAmount} {family.reward_type}");
                // A sponsor's spot brings one more item.
                if (room > 0) board.Add((family, family.maxLevel - 2));
                Spend(12);
            }
        }
        // Keeps four places free for new finds from level 4 on. It comes after merging, so no pair
        // is sold, and the lowest item goes first.
        while (room < 4 && user.level >= 4)
        {
            board.Remove(board.MinBy(item => item.level));
            Transfer("sell_merge_item", (ResourceType.gold, 20));
        }
    }

    /// <summary>What can go on while nobody plays.</summary>
    void Prepare()
    {
        During("achievements", ClaimAchievements);
        // Comes before the quests, so research has first call on tech points that a quest might
        // take.
        During("research", StartResearch);
        During("daily quests", FinishQuests);
        During("level quests", FollowLevelQuest);
        During("season pass", ClaimSeason);
        // The store has no entry in gates, so it is open unless without names it.
        During("store", BuyInStore);
        During("sponsor's sprint", RideForSponsor);
    }

    /// <summary>What is worth most, for no more than a tenth of what a day brings.</summary>
    void SendTruck()
    {
        if (player.deliveries.Count > 0) return;
        // Whoever earned 40000 gold by day 4 has 10000 a day and may pay 1000. The first day
        // counts as 1, so there is no division by zero.
        var affordable =
            content.deliveries.Where(def => def.requiresPlayerLevel <= user.level && def.costGold <= user.earn_resource_gold / day / 10);
        // If the best truck costs more than he has now, none is sent: he saves for it and takes no
        // cheaper one.
        if (affordable.MaxBy(Worth) is not { } truck || truck.costGold > user.gold) return;
        var finish = now.AddSeconds(truck.costTimeSeconds);
        Do("deliveryStart", new { id_delivery = truck.id, finish_at = finish, cost_gold = truck.costGold, cost_gems = 0 });
        Spend(5);
    }

    /// <summary>About what the shop asks for it in gems, and less where he has plenty.</summary>
    double Worth(DeliveryDef truck) => truck.reward_type switch
    {
        ResourceType.merge_item_random => 3 * truck.rewardAmount,
        ResourceType.gems => truck.rewardAmount,
        var type => 25.0 * truck.rewardAmount / (1 + ResourceRules.Amount(user, type) / 30),
    };

    void ClaimAchievements()
    {
        foreach (var def in content.achievements)
        {
            var type = Enum.Parse<AchievementType>(def.gameAchievementType.type);
            // Level and counter are read again after each claim, so several levels can be claimed
            // in a row. Without the break a refused claim would repeat for ever.
            while (AchievementRules.IsReached(def, AchievementRules.Level(user, type), AchievementRules.Counter(user, type)))
            {
                if (Do("claimAchievement", new { achievement_type = $"{type}" }) == null) break;
                Spend(2);
            }
        }
    }

    void StartResearch()
    {
        var open = research.Upgradeable(content.techGroups, player.techGroups, user.tech_bike_count, user.level).Values
            .Where(tech => player.techs.Find(record => record.techTreeId == tech.id)?.upgradeFinishedAt == null);
        // First come techs that cost at most a third of his tech points, then power skills, then
        // the cheapest in gold. The order is fixed here, but the loop checks each price against
        // what is left.
        foreach (var tech in open.OrderBy(tech => tech.cost_tech_points * 3 <= user.tech_points ? 0 : 1)
            .ThenBy(tech => tech.skill_type is SkillType.POWER or SkillType.POWER_TEAM ? 0 : 1).ThenBy(tech => tech.cost_gold).ToList())
        {
            var (currency, price) = ResearchPrices.Level(tech, user.level_techtree, content.techtreeUpgrades);
            if (price > (currency == ResourceType.gold ? free / 2 : user.tech_points)) continue;
            var finish = now + ResearchPrices.Duration(tech, user.level_techtree, content.techtreeUpgrades, null);
            var (gold, points) = currency == ResourceType.gold ? (price, 0) : (0, price);
            var isTimed = tech.cost_time != null;
            var started = Do("techStartUpgrading", new
            {
                id_tech = tech.id, timed_upgrade = isTimed, finish_at = finish, cost_gold = gold, cost_points = points, cost_gems = 0,
            });
            // A price out of reach skips one tech; a refused start ends the round.
            if (started == null) return;
        }
    }
}
