/*
 * Works through daily quests, level quests, the season pass, the sponsor's sprint and the store.
 * Prepare runs each of them within During, which books its gains. Quests are measured by Counter
 * against the value it had at their start. nextTier prices the next part of the season and,
 * through spareGems, holds those gems back from bottles. The claiming loops end when nothing is
 * left or Do gives null, and need player to be up to date after each call.
 */
using GameCoreEngine;

namespace Balance;

partial class Manager
{
    /// <summary>Finishes the quests that are done by playing, and those that want little. False when there was none.</summary>
    bool FinishQuests()
    {
        // The answer itself isn't used; the quests are read from player.dailyQuests afterwards.
        Do("getDailyQuests", new { }, "{ id }");
        var finished = 0;
        // A refusal has to end the loop, or Find would give the same quest again.
        while (player.dailyQuests.Find(IsDone) is { } quest
            && Do("finishDailyQuest", new { userDailyQuestId = quest.id, payGems = false }, "{ id }") != null)
        {
            Spend(4);
            finished++;
        }
        // Who rides on pays some gems to leave out what riding doesn't bring.
        if (hasLeisure && player.dailyQuests.Find(IsInTheWay) is { } other
            && Do("finishDailyQuest", new { userDailyQuestId = other.id, payGems = true }, "{ id }") != null)
            Spend(4);
        // A quest paid off with gems isn't counted, so this can be false although one is gone.
        return finished > 0;
    }

    static bool IsInTheWay(QuestDb quest) => quest is { questGiverType: QuestGiverType.NORMAL, level: > 2 }
        && quest.type is not (QuestObjectiveType.PLAY_RACE or QuestObjectiveType.SPEND_ENERGY or QuestObjectiveType.SPEND_GOLD);

    /// <summary>
    /// Quests that take something are judged by what he owns, so that enough remains: gold may cost
    /// a tenth, so 500 needs 5000; energy half; ten tier upgraders stay. Champion energy and tech
    /// points may go entirely. Others count from their start: with startValue 100 and 25 required,
    /// a counter of 125 is enough.
    /// </summary>
    bool IsDone(QuestDb quest) => quest.type switch
    {
        QuestObjectiveType.SINK_GOLD => quest.requiredProgress * 10 <= user.gold,
        QuestObjectiveType.SINK_ENERGY => quest.requiredProgress * 2 <= user.energy,
        QuestObjectiveType.SINK_CHAMP_ENERGY => quest.requiredProgress <= user.energy_champ,
        QuestObjectiveType.SINK_TECH_POINTS => quest.requiredProgress <= user.tech_points,
        QuestObjectiveType.SINK_TIER_UPGRADERS => user.tier_upgraders >= 10 + quest.requiredProgress,
        _ => Counter(quest.type) - quest.startValue >= quest.requiredProgress,
    };

    void FollowLevelQuest()
    {
        if (user.currentQuestForPlayerLevelProgress is { questState: QuestForPlayerLevelState.InProgress
            or QuestForPlayerLevelState.Completed } running)
        {
            var quest = content.levelQuests.Find(quest => quest.id == player.levelQuest)!;
            var isDone = Counter(quest.objectiveType) - running.startValue >= quest.requiredProgress;
            // Waits only while it is neither done nor expired. A quest that is done counts as
            // completed even after its time.
            if (!isDone && running.expiresAt > now) return;
            var state = isDone ? QuestForPlayerLevelState.Completed : QuestForPlayerLevelState.Expired;
            Do("updateCurrentQuestForPlayerLevelProgress", new { questProgressId = running.id, state = (int)state }, "{ id }");
            Do("claimCurrentQuestForPlayerLevel", new { questProgressId = running.id });
            Spend(4);
        }
        // Runs right after a claim too, so the next quest begins in the same call. It starts from
        // the present counter, so earlier play doesn't help.
        if (content.levelQuests.Find(quest => quest.level == user.level && !player.levelQuestsDone.Contains(quest.id)) is { } next)
            Do("acceptCurrentQuestForPlayerLevel", new { questId = next.id, startValue = Counter(next.objectiveType) }, "{ id }");
    }

    int Counter(QuestObjectiveType type) => QuestRules.Counter(user, type);

    void ClaimSeason()
    {
        Do("seasonPassEvaluate", new { }, "{ id }");
        // Bought before last is worked out, so that the new levels can be claimed at once.
        if (nextTier is { } cost && user.gems >= cost && Do("seasonPassBuyNextTier", new { }) != null) Spend(5);
        // Rewards end at the level reached or at the end of the bought tier, whichever is lower.
        // With level 14 reached, a tier up to 10 and 7 claimed, levels 8, 9 and 10 follow.
        var last = Math.Min(player.pass.finished_level, content.Season(now).tiers[player.pass.bought_tier].level);
        foreach (var branch in new[] { SeasonPassType.FREE, SeasonPassType.CLASSIC, SeasonPassType.TOUR })
            while (Claimed(branch) is { } claimed && claimed < last
                && Do("seasonPassClaimReward", new { seasonPassType = (int)branch, level = claimed + 1 }, "{ result json }") != null)
                Spend(2);
    }

    /// <summary>How many rewards of a branch the player has claimed; null for one that he doesn't have.</summary>
    int? Claimed(SeasonPassType branch) => branch switch
    {
        SeasonPassType.CLASSIC => player.pass.boughtClassic ? player.pass.picked_reward_index_classic : null,
        SeasonPassType.TOUR => player.pass.boughtTour ? player.pass.picked_reward_index_tour : null,
        _ => player.pass.picked_reward_index_free,
    };

    /// <summary>The price in gems of the season's next levels, once he has reached them.</summary>
    int? nextTier
    {
        get
        {
            var (pass, tiers) = (player.pass, content.Season(now).tiers);
            if (without.Contains("season pass") || pass.bought_tier + 1 >= tiers.Length) return null;
            // He pays only when three levels past the bought tier: if it ends at 10, from level
            // 13.
            if (pass.finished_level < tiers[pass.bought_tier].level + 3) return null;
            // A tier's cost is kept as a negative amount, unlike that of a trade, so the sign is
            // turned.
            return -tiers[pass.bought_tier + 1].cost[0].amount;
        }
    }

    /// <summary>Other gems are for bottles and upgraders.</summary>
    int spareGems => nextTier ?? 30;

    /// <summary>
    /// Counts the sponsor's deals taken so far and picks the sprint.
    /// </summary>
    int deals;
    DateTime lastSprint;

    /// <summary>Once a day. Whoever takes the sponsor's deal has the multiple, and a richer sprint on the next day.</summary>
    bool RideForSponsor()
    {
        if (lastSprint == now.Date) return false;
        lastSprint = now.Date;
        var isDeal = Uses("store");
        // Deals use sprints 0, 1, 2 and then 2 again. Without the store it is sprint 0 each day,
        // and the count stands still.
        var sprint = BonusSprint.all[isDeal ? Math.Min(deals++, 2) : 0];
        Transfer("sponsor's sprint", [.. sprint.rewards.Select(gate => (gate.type, sprint.Most(gate.type, isDeal)))]);
        Spend(RideSeconds);
        return true;
    }

    /// <summary>Nobody is charged in the store, so a player may press every button that he sees, once a day.</summary>
    void BuyInStore()
    {
        foreach (var trade in content.trades.Where(trade => trade.store_id != null && IsShown(trade)))
        {
            if (trade.retention_days > 0) Do("claimTrade", new { trade.id });
            // TradeRules gets only the trade, so the player's record must be attached before the
            // checks, and after the claim above so that it holds that too.
            trade.record = player.trades.GetValueOrDefault(trade.id);
            if (BoughtToday(trade) > 0 || TradeRules.IsDailyLimitReached(trade, now) || TradeRules.IsLimitFromDateReached(trade)) continue;
            if (trade.type == "SEASON_PASS" && player.pass is { boughtClassic: true, boughtTour: true }) continue;
            // A trade that pays out over days is bought again only once it is used up.
            if (trade.retention_days > 0 && !TradeRules.IsRetentionDepleted(trade)) continue;
            // The time makes the id differ from that of an earlier purchase of the same trade.
            Do("storePurchase", new { purchaseId = $"{trade.id} {now:O}", productId = trade.store_id });
            Spend(5);
        }
    }

    /// <summary>Knows the conditions on levels, days and months.</summary>
    bool IsShown(TradeDef trade) => (trade.show_condition ?? []).TrueForAll(condition =>
        (!Number(condition, "level >= ", out var level) || user.level >= level)
            && (!condition.Contains("level <") || trade.type == "SEASON_PASS")
        && (!Number(condition, "dayOfWeek == ", out var day) || (int)now.DayOfWeek == day)
        && (!Number(condition, "month == ", out var month) || now.Month == month)
        && (!Number(condition, "playerHoursSinceReg < ", out var hours) || now - begin < TimeSpan.FromHours(hours)));

    /// <summary>
    /// Reads the digits right after the given text: "level &gt;= 12" gives 12. False when the text
    /// or the digits are missing, which IsShown takes as no such condition. The spaces in the text
    /// must match exactly.
    /// </summary>
    static bool Number(string condition, string after, out int number)
    {
        number = 0;
        var at = condition.IndexOf(after, StringComparison.Ordinal);
        return at >= 0 && int.TryParse(string.Concat(condition[(at + after.Length)..].TakeWhile(char.IsAsciiDigit)), out number);
    }
}
