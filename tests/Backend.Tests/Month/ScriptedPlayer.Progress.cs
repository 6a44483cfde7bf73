/*
 * Collects what the player has earned or can buy: the daily reward, achievements, quests, the
 * season pass, shop offers, the legendary chain and the inbox. A claim goes to the server first,
 * and only after its consent are the reward and the progress booked locally. Many claims are then
 * repeated to see that nothing is given twice. Rewards can bring further levels, so several
 * methods end with ClaimLevels.
 */
namespace Backend.Tests;

partial class ScriptedPlayer
{
    async Task ClaimDailyReward()
    {
        // The orders count from 1 and daily_chain_day from 0, so day 0 takes the step with order
        // 1.
        var step = Defs.dailyChains.Find(step => step.order == user.daily_chain_day + 1)!;
        var reward = PlayerResources.ApplyConditions(new Transaction(step.resources));
        // Only gold grows with the level: 100 gold at level 7 become 700. The server is sent the
        // finished sum, so this has to happen before the request.
        foreach (var gold in reward.resourcesNoNulls.Where(item => item.type == ResourceType.gold)) gold.amount *= player.level;
        Assert.True((await api.GetDailyRewardAuthorized(reward))!.success);
        Gain(reward);
        // Starts again after the last step: in a chain of seven, day 6 is followed by day 0.
        user.daily_chain_day = (user.daily_chain_day + 1) % Defs.dailyChains.Count;
        user.timestamp_daily_reward = now;
        player.pick_daily_rewards++;
        await Refused(() => api.GetDailyRewardAuthorized(reward));
    }

    /// <summary>The rewards come in the order in which the achievements are reached, and may reach others.</summary>
    async Task ClaimAchievements()
    {
        foreach (var achievement in Achievements.instance.achievements.Values)
        {
            // One achievement may have passed several thresholds, so it is raised until the next
            // one is out of reach. Rewards may also push an achievement that the outer loop has
            // left behind; that one waits for the next call.
            while (Achievements.instance.IsLevelThresholdReached(achievement))
            {
                Assert.True((await api.LevelUpAchievementAuthorized(achievement.type))!.success, $"{achievement.type}");
                Transaction? reward = null;
                // LevelUpAchievement hands out the reward only through this event. Take is
                // attached just for the call, so that it hears no other award and isn't left
                // behind for the next round.
                Achievements.instance.achievementAwarded += Take;
                Achievements.instance.LevelUpAchievement(achievement);
                Achievements.instance.achievementAwarded -= Take;
                Gain(reward!);

                void Take(AchievementType type, int level, Transaction given) => reward = given;
            }
        }
        await ClaimLevels();
    }

    async Task FinishQuests()
    {
        quests = (await api.GetDailyQuests())!;
        var quest = quests[0];
        var price = Defs.game.daily_quest_config.skipCost.amount;
        await Afford(ResourceType.gems, price);
        // Replaces the whole list by the server's answer. The finished quest is kept in its own
        // variable, so its rewards can still be read.
        quests = (await api.FinishDailyQuest(quest.id, payGems: true))!;
        Pay(ResourceType.gems, price);
        Gain(quest.rewards);

        if ((await api.GetCurrentQuestForPlayerLevelDef()) is not { } offered) return;
        var progress = (await api.AcceptCurrentQuestForPlayerLevel(offered.id, 0))!;
        progress = (await api.UpdateCurrentQuestForPlayerLevelProgress(progress.id, QuestForPlayerLevelState.Completed))!;
        player.currentQuestForPlayerLevelProgress = progress;
        // He asks for Completed, but the server may answer with another state if the time is up.
        // The claim works either way and gives the rewards or the consolation prize.
        var isInTime = progress.questState == QuestForPlayerLevelState.Completed;
        Assert.True((await api.ClaimCurrentQuestForPlayerLevel(progress.id))!.success);
        Gain(isInTime ? offered.rewards : offered.consolationPrize);
        progress.questState = isInTime ? QuestForPlayerLevelState.Claimed : QuestForPlayerLevelState.ExpirationConfirmed;
        await ClaimLevels();
    }

    async Task ClaimSeason()
    {
        // The passes are bought before the loop, so that the rewards of the paid tracks can be
        // claimed in it.
        if (!player.currentSeasonPass.boughtClassic)
            foreach (var trade in GameCore.instance.trades.Where(trade => trade.type == TradeType.SEASON_PASS)) await BuyInStore(trade);
        foreach (var type in new[] { SeasonPassType.FREE, SeasonPassType.CLASSIC, SeasonPassType.TOUR })
        {
            // Asked for again with each track, because rewards of the one before may have raised
            // finished_level.
            player.currentSeasonPass = (await api.EvaluateSeasonPassAuthorized())!;
            var last = Math.Min(player.currentSeasonPass.finished_level, SeasonPass.currentLastLevel);
            // Goes on after the last reward taken from this track. With 3 picked and 6 finished,
            // levels 4, 5 and 6 are claimed, in this order.
            for (var level = Picked(type) + 1; level <= last; level++)
            {
                var claimed = (await api.ClaimSeasonPassRewardAuthorized(type, level))!;
                // An empty json means a level that is claimed but gives nothing to book.
                if (!string.IsNullOrEmpty(claimed.json)) Gain(RecordJson.Read<List<Resource>>(claimed.json)!);
                player.season_claimer++;
                if (level == SeasonPass.currentLastLevel) player.season_finisher++;
                player.currentSeasonPass = (await api.EvaluateSeasonPassAuthorized())!;
            }
        }
        // Buys the next tier only if there is one and the free track is at most five levels from
        // the end: with 30 levels, from 25 picked ones on.
        var pass = player.currentSeasonPass;
        if (pass.bought_tier + 1 >= Defs.currentSeason.tiers.Length || pass.picked_reward_index_free + 5 < SeasonPass.currentLastLevel)
            return;
        // The amounts are turned round for Afford: a cost noted as -500 asks for 500.
        foreach (var item in Defs.currentSeason.tiers[pass.bought_tier + 1].cost) await Afford(item.type, -item.amount);
        Assert.True((await api.BuyNextSeasonPassTier())!.success);
        Assert.True(SeasonPass.BuyNextTier());
    }

    int Picked(SeasonPassType type) => type switch
    {
        SeasonPassType.CLASSIC => player.currentSeasonPass.picked_reward_index_classic,
        SeasonPassType.TOUR => player.currentSeasonPass.picked_reward_index_tour,
        _ => player.currentSeasonPass.picked_reward_index_free,
    };

    async Task Shop()
    {
        // These two types are left to ClaimSeason and ClaimLegendaryChain.
        foreach (var trade in GameCore.instance.trades
            .Where(trade => trade.type != TradeType.SEASON_PASS && trade.type != TradeType.LEGENDARY_CHAIN))
        {
            if (!trade.isWithinTimeBounds || trade.IsPurchaseLimitReached() || trade.IsLimitFromDateReached()) continue;
            var isShown = trade.EvaluateShowCondition(Trade.GetPlayerObject());
            // Store purchases go through BuyInStore. Others are made only if they cost an ad or a
            // resource, or are of one of the three types named below; a trade without a price is
            // otherwise left alone.
            if (isShown && trade.isIap) await BuyInStore(trade);
            else if (isShown && (trade.cost_ad > 0 || trade.cost.resourcesNoNulls.Count > 0
                || trade.type is TradeType.MINIGAME or TradeType.EMAIL_PROTECT_ACCOUNT or TradeType.SOCIALS))
            {
                foreach (var item in trade.cost.resourcesNoNulls) await Afford(item.type, item.amount);
                Assert.True((await api.MakeTradeAuthorized(trade.id_trade))!.success);
                Mirror(trade);
                // The limit is read after Mirror has booked the purchase, so it is this very trade
                // that may have used it up.
                if (trade.IsPurchaseLimitReached()) await Refused(() => api.MakeTradeAuthorized(trade.id_trade));
            }
            // Stands apart from the purchase and comes after it, so a trade bought a moment ago
            // can already give today's part.
            if (trade.canRetentionBeClaimedToday)
            {
                Assert.True((await api.ClaimTradeAuthorized(trade.id_trade))!.success);
                trade.Claim();
                Gain(trade.rewardPeriodic);
                await Refused(() => api.ClaimTradeAuthorized(trade.id_trade));
            }
            // Cyclists aren't booked by hand but loaded from the server.
            if (trade.cyclistReward != null) Cyclists.instance.SetCyclists((await api.GetPlayerCyclistsAuthorized())!);
        }
        Assert.True((await api.IncrementWatchedVideoRewardOnAuthClient())!.success);
        foreach (var kind in new[] { AdWatchedType.TrackWin, AdWatchedType.FinalMerge, AdWatchedType.NewProspects })
            Assert.True(await api.SetWatchedVidoeRewardInUtcDayAuthorized(1, kind));
        // The local counters are set to the 1 that was sent, with the same time for all three.
        user.rewarded_videos_in_utcday = user.rewarded_videos_merge_in_utcday = user.rewarded_videos_new_prospects_in_utcday = 1;
        user.last_rewarded_video_datestamp = user.last_rewarded_video_merge_datestamp = user.last_rewarded_video_new_prospects_datestamp =
            now;
        await ClaimLevels();
    }

    /// <summary>
    /// Takes the entries by their order and skips those claimed before. Does nothing if the chain
    /// isn't active for him.
    /// </summary>
    async Task ClaimLegendaryChain()
    {
        if (user.legendaryChainProgress?.isActiveForPlayer != true) return;
        foreach (var entry in Defs.currentLegendaryChain.legendaryChainEntries.OrderBy(entry => entry.order))
        {
            if (user.legendaryChainProgress.entryOrdersClaimed.Contains(entry.order)) continue;
            if (entry.priceType == LegendaryChainPriceType.PREMIUM)
            {
                // A premium entry can't be claimed until its trade is bought, so the same claim
                // fails here and works below.
                Assert.False((await api.ClaimLegendaryChainEntry(entry.order))!.success);
                await BuyInStore(GameCore.instance.trades.Find(trade => trade.id_trade == entry.tradeId)!);
            }
            Assert.True((await api.ClaimLegendaryChainEntry(entry.order))!.success);
            user.legendaryChainProgress.entryOrdersClaimed.Add(entry.order);
            Gain([entry.reward]);
        }
    }

    async Task ReadInbox()
    {
        foreach (var reward in (await api.GetInboxRewardDbs())!.Where(reward => !reward.isClaimed))
        {
            Assert.True((await api.ClaimInboxReward(reward.id))!.success);
            Gain(reward.rewards);
            // A second claim of the same reward is answered with success false.
            Assert.False((await api.ClaimInboxReward(reward.id))!.success);
        }
        // Turns invitations down, so that he stays in the club he has.
        foreach (var invitation in (await api.GetInboxDefs())!.Where(message => message.typeId == InboxType.club_invite))
            await api.RespondToClubInvite($"{invitation.id}", accept: false);
        // The array has one element, so each of the two calls is made once.
        foreach (var _ in new[] { await api.GetEventInboxDefs() }) Assert.NotNull(await api.GetActiveFlashNews());
        Assert.NotNull(await api.GetTrophyRoom());
        Assert.NotNull(await api.GetUserMedals());
        Assert.NotNull(await api.GetDynamicBannerDefs());
        await api.GetCurrentSeasonData();
    }
}
