/*
 * Plays short scenes from a player's life against the server and compares the answers with what
 * GameContent promises. A scene registers a Client, gives the player what he needs through
 * MakeTransactionAuthorized and calls operations on client.api. Time passes by changing
 * client.server.clockOffset, which leaves the test's own DateTime.UtcNow as it is; what the time
 * brought is then looked for after a LogIn or in the inbox. Scenes about gifts and letters often
 * log in twice, since a second start must not deliver again. Refused is the common check for a
 * refusal with a certain code.
 */
namespace Backend.Tests;

public class SmallOperationTests
{
    [Fact]
    public async Task WhatHappensOnceInAPlayersLife()
    {
        using var client = new Client();
        var (user, api) = (await client.Register(), client.api);
        var rider = user.cyclists.Find(rider => rider.status == CyclistRecruitState.TeamMember)!;

        Assert.Equal("ITA", (await api.ChangeCyclistBio(rider.id, "ITA", generateName: true, null))!.country);
        Assert.True((await api.SetPlayerCountry("ITA"))!.success);
        await Refused("UNDEFINED", () => api.SetPlayerCountry("XXX"));
        Assert.True((await api.AdvanceSequenceTutorialProgress(TutorialType.Pvp, 2, false))!.success);
        Assert.Equal(2, Assert.Single((await api.GetRecordDbs()).handTutorials).completedStage);
        Assert.True(await api.SetMetaTutorialSubjectOrderAuthorized("gym", 1));
        Assert.True((await api.FixTrainingPoints($"{rider.id}", 0))!.success);
        Assert.NotEmpty((await api.GetTopClubsLeaderboard())!);
        Assert.NotNull((await api.GetClubForClubDetailPopup(1, clubData: true, membersData: true))!.clubMembers);
        await Refused("TRACK_NOT_LOCKED", () => api.UnlockTrack(1));
        await Refused("NO_ENOUGH_RESOURCES", api.BuyExtraGymSlot);
        // Fills the gems up to exactly 1000, which the slot uses up: the last check of the test
        // finds 0.
        Assert.True(await api.MakeTransactionAuthorized(new Transaction(gems: 1000 - user.gems), "reward"));
        Assert.True((await api.BuyExtraGymSlot())!.success);
        // No gem is left after the slot, so the cost of one cannot be paid, and the gold in the
        // same transaction does not help.
        await Refused("NO_ENOUGH_RESOURCES", () => api.MakeTransactionAuthorized(new Transaction(gold: 5, gems: -1), "reward"));

        var code = new GameContent().redeemCodes.Keys.First();
        // The code works in small letters too, and it puts an unclaimed reward into the inbox.
        // Asked again in its own spelling it gives null, just as an invented code does.
        var gift = (await api.GetRedeemCodeAvailability(code.ToLowerInvariant()))!;
        Assert.Contains((await api.GetInboxRewardDbs())!, reward => reward.id == gift.id && !reward.isClaimed);
        Assert.Null(await api.GetRedeemCodeAvailability(code));
        Assert.Null(await api.GetRedeemCodeAvailability("made up"));

        user = await client.LogIn();
        Assert.Equal((0, user.gold, 1), (user.gems, client.user.gold, user.extra_gym_slots));
    }

    /// <summary>Two boards of one sponsor on the same day: his deal is bought for one of them.</summary>
    [Fact]
    public async Task ADealPaysForOneSprint()
    {
        using var client = new Client();
        await client.Register();
        var api = client.api;
        var left = (await api.RoadmapBonusMinigamePlayed(new(gold: 80), new(gold: 160), "road2", 910))!.id;
        var bought = (await api.RoadmapBonusMinigamePlayed(new(gold: 160), new(gold: 320), "road4", 910))!.id;
        // With two unpaid boards of the same sponsor, the purchase goes to the one played later;
        // the earlier one stays unpaid.
        Assert.True((await api.ReportStorePurchase("1", "tnw_stage_billboard"))!.success);
        Assert.Equal([(left, false), (bought, true)],
            (await api.GetRecordDbs()).minigameRewards.Select(static sprint => (sprint.id, sprint.isPremiumPaid)));
        Assert.Equal(320, Assert.Single((await api.ClaimBonusMinigameReward(bought, premium: true))!).amount);
        // Without payment the premium reward is refused, but the refusal does not use up the plain
        // one: the 80 gold can still be claimed afterwards.
        await Refused("UNDEFINED", () => api.ClaimBonusMinigameReward(left, premium: true));
        Assert.Equal(80, Assert.Single((await api.ClaimBonusMinigameReward(left, premium: false))!).amount);

        var last = (await api.RoadmapBonusMinigamePlayed(new(gold: 80), new(gold: 160), "road6", 910))!.id;
        Assert.True((await api.ReportStorePurchase("2", "tnw_stage_billboard"))!.success);
        // The board is paid, so it gives the 160 of the premium reward although the claim says
        // premium: false. The stored payment decides, not the argument.
        Assert.Equal(160, Assert.Single((await api.ClaimBonusMinigameReward(last, premium: false))!).amount);
    }

    /// <summary>The last ones ask for more and more, but give no more: nobody has to do them.</summary>
    [Fact]
    public async Task QuestsForWhoRidesOnComeToAnEnd()
    {
        using var client = new Client();
        await client.Register();
        var api = client.api;
        Assert.True(await api.MakeTransactionAuthorized(new Transaction(gold: 100_000, energy: 100), "reward"));
        List<QuestDb> done = [];
        // Ends when the list offers no NORMAL quest any more; if they never ran out, the test
        // would not end either.
        while ((await api.GetDailyQuests())!.Find(static quest => quest.questGiverType == QuestGiverType.NORMAL) is { } quest)
        {
            done.Add(quest);
            // Raises the counters together, so the type of the quest need not be known. The value
            // grows by a million with each quest, from 1,000,000 at the first to 12,000,000 at the
            // twelfth, so there is always new progress.
            foreach (var counter in new[] { AchievementType.races_play, AchievementType.races_simulate, AchievementType.camp_item_picker,
                AchievementType.spend_resource_energy, AchievementType.spend_resource_gold })
                Assert.True(await api.SetAchievementAuthorized(counter, done.Count * 1_000_000));
            await api.FinishDailyQuest(quest.id, payGems: false);
        }
        Assert.Equal(12, done.Count);
        // Looks at the sixth quest and those after it, type by type.
        foreach (var same in done.Skip(5).GroupBy(static quest => quest.type))
        {
            Assert.Single(same.Select(static quest => RecordJson.Write(quest.rewards)).Distinct());
            // The comparison is strict, so each type must occur at least twice among these last
            // seven: a single quest would be compared with itself and fail.
            Assert.True(same.Last().requiredProgress > same.First().requiredProgress);
        }
    }

    [Fact]
    public async Task NeighboursHaveDifferentFaces()
    {
        using var client = new Client();
        var (user, api) = (await client.Register(), client.api);
        Assert.True(await api.MakeTransactionAuthorized(new Transaction(gems: 5000), "reward"));
        var own = user.cyclists.Find(static rider => rider.status == CyclistRecruitState.TeamMember)!;
        for (var i = 0; i < 10; i++)
        {
            var offer = (await api.GenerateProspects(BuyMethod.Gem, Faces.Count))!;
            // The player's own rider is added to the offer, so no prospect may have his face
            // either. Only the first entry of the composition is compared.
            Assert.Distinct(offer.Append(own).Select(static rider => rider.face_composition[0]));
        }
        Assert.Distinct((await api.GetPvpOpponents([]))!.Select(static opponent => Faces.Of(opponent.userId)));
    }

    [Fact]
    public async Task WhoPaysForBetterRidersCanHireThemAll()
    {
        using var client = new Client();
        var user = await client.Register();
        // One epic refresher and 40 gems, to pay for one offer in each of the two ways below.
        Assert.True(await client.api.MakeTransactionAuthorized(
            new Transaction([(ResourceType.refreshers_epic, 1), (ResourceType.gems, 40)]), "reward"));
        // Either way of paying must bring only riders of the player's own recruitment level, none
        // that he would have to upgrade for.
        foreach (var way in new[] { BuyMethod.RefresherEpic, BuyMethod.Gem })
            Assert.All((await client.api.GenerateProspects(way, Faces.Count))!,
                rider => Assert.Equal(user.level_recruitment, rider.recruitment_level));
    }

    [Fact]
    public async Task TheLastRecruitmentBuildingLocksNobodyAway()
    {
        using var client = new Client();
        await client.Register();
        Assert.True(await client.api.MakeTransactionAuthorized(
            new Transaction([(ResourceType.gold, 50_000_000), (ResourceType.refreshers, 1)]), "reward"));
        var last = new GameContent().recruitmentUpgrades.Max(static row => row.level);
        // Starts at 2 because a new player has level 1. Each answer must name exactly the next
        // level, so no step is skipped on the way to the last.
        for (var level = 2; level <= last; level++) Assert.Equal(level, (await client.api.UpgradeRecruitmentAuthorized(false))!.level);
        Assert.All((await client.api.GenerateProspects(BuyMethod.Refresher, Faces.Count))!,
            rider => Assert.Equal(last, rider.recruitment_level));
    }

    /// <summary>Those on offer, in the shop, as rewards and of the first day.</summary>
    [Fact]
    public async Task WhoeverTrainsARiderToTheTopGetsThePowerThatWasPromised()
    {
        using var client = new Client();
        await client.Register();
        Assert.True(await client.api.MakeTransactionAuthorized(new Transaction(gems: 100), "reward"));
        var content = new GameContent();
        // Gathers riders from four places: the start, a paid offer, the trades and the first
        // rewards of the lasting roads. Missing reward lists count as empty, and OfType leaves out
        // rewards that are not riders.
        List<CyclistDb> riders =
        [
            .. content.start.cyclists, .. (await client.api.GenerateProspects(BuyMethod.Gem, Faces.Count))!,
            .. content.trades.SelectMany(static trade => trade.reward ?? []).Concat(content.lastingRoads
                .SelectMany(static road => road.sprint_tracks).SelectMany(static track => track.first_reward ?? []))
                .OfType<CyclistResource>().Select(static reward => reward.cyclist),
        ];
        Assert.All(riders, rider =>
        {
            // Adds up by hand what a full career brings, step by step, to compare it with the
            // promise of PotentialPower. The first step is the levels still missing in the present
            // tier.
            var (power, game) = (rider.power, content.game);
            power += (CyclistRules.MaxLevel(rider.tier) - rider.level) * game.cyclist_power_per_level;
            // Each further tier brings its own bonus and then its levels. A new tier begins at
            // level 1, so one level fewer than its maximum is gained. A rider of tier 2 with
            // max_tier 4 goes through this for tiers 3 and 4.
            for (var tier = rider.tier + 1; tier <= rider.max_tier; tier++)
                power += game.cyclist_power_per_tier + (CyclistRules.MaxLevel(tier) - 1) * game.cyclist_power_per_level;
            // The limit for training is that of the highest tier, and points he already has are
            // part of his present power, so only the rest is added.
            power += CyclistRules.MaxTrainingPoints(rider.max_tier, 0) - rider.training_points;
            Assert.Equal(CyclistRules.PotentialPower(game, rider, [], 0), power);
        });
    }

    /// <summary>One after the other, and none a second time.</summary>
    [Fact]
    public async Task WhatHappensIsWrittenOfOnce()
    {
        using var client = new Client();
        await client.Register();
        // A new player may already have letters, so only the growth of the inbox is counted.
        var before = (await client.api.GetInboxRewardDbs())!.Count;
        Assert.True(await client.api.UpdatePlayerDataAuthorized("races_win", 2));
        Assert.True(await client.api.UpdatePlayerDataAuthorized("races_lose", 3));
        List<int> letters = [];
        for (var i = 0; i < 4; i++)
        {
            await client.api.SynchronizeServerTime(30);
            letters.Add((await client.api.GetInboxRewardDbs())!.Count - before);
        }
        // Two events wait after the counters have changed, but each synchronization writes of one
        // only. The third and fourth find nothing new, so the number stays at 2.
        Assert.Equal([1, 2, 2, 2], letters);
    }

    /// <summary>What was written to him alone takes its place among what everybody gets, and goes as that does.</summary>
    [Fact]
    public async Task NoOldLetterStaysOnTop()
    {
        using var client = new Client();
        await client.Register();
        await client.api.JoinClub((await client.api.GetRecommendedClubs(""))![0].id);
        foreach (var (day, isThere) in new[] { (3, true), (13, true), (60, false) })
        {
            // The offset is set, not added to, so the days 3, 13 and 60 are all counted from the
            // beginning of the test.
            client.server.clockOffset = TimeSpan.FromDays(day);
            await client.LogIn();
            var letters = (await client.api.GetInboxDefs())!;
            Assert.Equal(isThere, letters.Exists(static letter => letter.title == "You are an assistant now"));
            // Newest first. The personal letter must fit in by its time, and an old one at the top
            // would break the order.
            Assert.Equal(letters.OrderByDescending(static letter => letter.timestamp), letters);
        }
    }

    /// <summary>Levels that were reached just before the end, and a gift of the chain that was paid, but never taken.</summary>
    [Fact]
    public async Task WhatWasEarnedComesByMailWhenItsTimeIsOver()
    {
        using var client = new Client();
        await client.Register();
        var before = (await client.api.GetInboxRewardDbs())!.Count;
        foreach (var counter in new[] { "races_win", "merge_basic", "spend_resource_energy" })
            Assert.True(await client.api.UpdatePlayerDataAuthorized(counter, 20));
        // The first gift of the chain that costs real money. It is bought below but never claimed,
        // so it has to come by mail.
        var gift = new GameContent().LegendaryChain(DateTime.UtcNow).legendaryChainEntries.First(
            static entry => entry.priceType == LegendaryChainPriceType.PREMIUM);
        Assert.True((await client.api.ReportStorePurchase("1", "tnw_chain_1"))!.success);
        client.server.clockOffset = TimeSpan.FromDays(28);
        // The second start must find the same letters and no further ones, which is why
        // Assert.Single is repeated in both passes.
        for (var start = 0; start < 2; start++)
        {
            await client.LogIn();
            // Skipping relies on the letters from before standing first in the list.
            var letters = (await client.api.GetInboxRewardDbs())!.Skip(before).ToList();
            // The pattern demands exactly one reward in the letter, and it must be the gift that
            // was paid for, in type and amount.
            Assert.Single(letters, letter => letter.title == "The chain is over" && letter.rewards is [{ } item]
                && (item.type, item.amount) == (gift.reward.type, gift.reward.amount));
            // What he had earned and the bottles for his return are one letter, which names both.
            var together = Assert.Single(letters, static letter => letter.title == "While you were away");
            Assert.EndsWith("\n• You are back!\n• The season is over", together.message);
            Assert.Contains(together.rewards, static item => item.type == ResourceType.energy);
            Assert.Contains(together.rewards, static item => item.type == ResourceType.gold);
        }
    }

    /// <summary>Bottles wait for him each time, more than one letter can hold.</summary>
    [Fact]
    public async Task WhoeverPlaysOnceAWeekFindsNoLetterForEachOfThem()
    {
        using var client = new Client();
        await client.Register();
        for (var week = 1; week <= 9; week++)
        {
            // A little more than a week each time, by about 14 minutes, so that a full week has
            // surely passed between two visits.
            client.server.clockOffset = TimeSpan.FromDays(7.01 * week);
            await client.LogIn();
        }
        // Letters without energy count as 0 and drop out together with those that hold fewer than
        // 40 bottles.
        var bottles = (await client.api.GetInboxRewardDbs())!
            .Select(static letter => letter.rewards.Find(static item => item.type == ResourceType.energy)?.amount ?? 0)
            .Where(static energy => energy >= 40).ToList();
        // Nine returns end up in three letters. Their 360 bottles are 40 for each return, so
        // nothing is lost by putting them together.
        Assert.Equal([120, 120, 120], bottles);
    }

    [Fact]
    public async Task WhoeverPaysForDoubleTokensGetsThem()
    {
        using var client = new Client();
        var (user, api) = (await client.Register(), client.api);
        List<Cyclist> team = [new(user.cyclists.Find(static rider => rider.status == CyclistRecruitState.TeamMember)!)];
        var track = new GameContent().Roadmaps(DateTime.UtcNow)
            .First(static road => road.startTime <= DateTime.UtcNow && road.endTime > DateTime.UtcNow).sprint_tracks[0];
        Assert.True((await api.LevelUpAuthorzied(8, 0))!.success);
        Assert.True(await api.MakeTransactionAuthorized(new Transaction(gems: 500), "reward"));
        // The trade has to be bought before the reward is claimed, as it is the claim that must
        // pay double.
        Assert.True((await api.MakeTradeAuthorized(601))!.success);
        Assert.True((await api.MinigameCompleted(track.id, new(), team, 1, 100, 100))!.success);

        var reward = RecordJson.Read<List<Resource>>((await api.ClaimTrackFirstRewardAuthorized(track.id, track.first_reward))!.json!)!;
        // Twice what the track itself promises: with 30 tokens in its first reward, 60 are
        // expected.
        var promised = 2 * track.first_reward!.Find(static item => item.type == ResourceType.event_tokens)!.amount;
        Assert.Equal(promised, reward.Find(static item => item.type == ResourceType.event_tokens)!.amount);
        // The balance after a new start must match the answer of the claim. As it equals the
        // promise exactly, neither the registration nor the race may have added tokens of their
        // own.
        Assert.Equal(promised, (await client.LogIn()).event_tokens);
    }

    /// <summary>Its road was still open on the screen.</summary>
    [Fact]
    public async Task NoTrackIsSoldWhoseEventIsOver()
    {
        using var client = new Client();
        await client.Register();
        // Gives him gems beforehand, so that the refusal is less likely to come from an empty
        // purse than from the end of the event.
        Assert.True(await client.api.MakeTransactionAuthorized(new Transaction(gems: 500), "reward"));
        var road = new GameContent().Roadmaps(DateTime.UtcNow)
            .First(static road => road.startTime <= DateTime.UtcNow && road.endTime > DateTime.UtcNow);
        // Puts the server one minute past the end of the road that is running now.
        client.server.clockOffset = road.endTime!.Value.AddMinutes(1) - DateTime.UtcNow;
        // Takes a track that has a price, since one without unlockCost could not be sold anyway.
        // Any refusal by the server will do here, its code is not compared.
        await Assert.ThrowsAsync<GraphQLException>(
            () => client.api.UnlockTrack(road.sprint_tracks.Find(static track => track.unlockCost != null)!.id));
    }

    /// <summary>The event ended during the race, and weeks pass until he looks again.</summary>
    [Fact]
    public async Task WhatTheLastRaceOfAnEventWonComesByMailOnce()
    {
        using var client = new Client();
        var user = await client.Register();
        List<Cyclist> team = [new(user.cyclists.Find(static rider => rider.status == CyclistRecruitState.TeamMember)!)];
        var track = new GameContent().Roadmaps(DateTime.UtcNow)
            .First(static road => road.startTime <= DateTime.UtcNow && road.endTime > DateTime.UtcNow).sprint_tracks[0];
        Assert.True((await client.api.MinigameCompleted(track.id, new(), team, 1, 100, 100))!.success);
        client.server.clockOffset = TimeSpan.FromDays(25);
        // The reward was never claimed during the event. Both starts must find exactly one letter
        // about it, so the second may not send it again.
        for (var start = 0; start < 2; start++)
        {
            await client.LogIn();
            var letter = Assert.Single((await client.api.GetInboxRewardDbs())!,
                static letter => letter.message.Contains("Won at the event"));
            Assert.Single(letter.rewards, static item => item.type == ResourceType.event_tokens);
        }
    }

    /// <summary>The tables of two days, which nobody can look at any more.</summary>
    [Fact]
    public async Task PrizesOfPastDuelsWaitInOneLetter()
    {
        using var client = new Client();
        var user = await client.Register();
        List<Cyclist> team = [new(user.cyclists.Find(static rider => rider.status == CyclistRecruitState.TeamMember)!)];
        Assert.True(await client.api.MakeTransactionAuthorized(new Transaction(ResourceType.energy_champ, 60), "reward"));
        List<int> prizes = [];
        for (var duel = 0; duel < 2; duel++)
        {
            for (var fight = 0; fight < 2; fight++) Assert.NotNull(await client.api.StartPvpMultiFight(team, PvpFightType.Standard, 1000));
            // Four days after the fights their table is long over, and the next start turns its
            // result into a prize.
            client.server.clockOffset += TimeSpan.FromDays(4);
            await client.LogIn();
            // After the second round there must still be one letter only, and its sum is noted
            // each time.
            prizes.Add(Assert.Single((await client.api.GetInboxRewardDbs())!, static letter => letter.title == "Won in duels").rewards.Sum(
                static item => item.amount));
        }
        // The second sum is larger because the new prize joined the unclaimed first one in the
        // same letter.
        Assert.True(prizes[1] > prizes[0] && prizes[0] > 0);
    }

    /// <summary>The game was killed between the new level and its reward.</summary>
    [Fact]
    public async Task ALevelIsPaidOnceWhateverHappens()
    {
        using var client = new Client();
        var gold = (await client.Register()).gold;
        var def = new GameContent().levelUps[0];
        // The level is reported, but its reward is not claimed: this is the moment at which the
        // game stops.
        await client.api.LevelUpAuthorzied(def.level, 0);
        Assert.Equal(gold + def.gold, (await client.LogIn()).gold);
        // The login has already paid the level, so a late claim by the game must be refused, and
        // the gold is compared once more to see that nothing was added.
        await Refused("MAX_CLAIMS_REACHED",
            () => client.api.MakeTransactionAuthorized(new Transaction(def.gold, def.gems, def.energy), "level_up"));
        Assert.Equal(gold + def.gold, (await client.LogIn()).gold);
        // The sum is exactly that of this level, so a new player starts with no merge items.
        Assert.Equal(def.merge_count, client.user.userMergeItems.Sum(item => item.amount));

        // Or while he still read what the level brings: its merge items come with the board, which was not sent.
        var next = new GameContent().levelUps[1];
        await client.api.LevelUpAuthorzied(next.level, 0);
        // Here the game claims the reward itself before any login, and it is accepted because
        // nobody has paid this level yet.
        Assert.True(await client.api.MakeTransactionAuthorized(new Transaction(next.gold, next.gems, next.energy), "level_up"));
        // The merge items of both levels must be there after each start: the first login adds the
        // missing ones, the second must not add them again.
        for (var start = 0; start < 2; start++)
            Assert.Equal(def.merge_count + next.merge_count, (await client.LogIn()).userMergeItems.Sum(item => item.amount));
    }

    /// <summary>The game hears of those of an unopened chest only at its next start, and draws those of an opened one itself.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public async Task NoMergeItemOfAChestIsLost(bool isOpened)
    {
        // Date plus 45 hours is 21:00 on the next day, so the server begins the test at that hour
        // whatever the time is now. The two hours added later lead to 23:00, still on the same
        // day.
        using var client = new Client(clock: DateTime.UtcNow.Date.AddHours(45) - DateTime.UtcNow);
        var before = (await client.Register()).userMergeItems.Sum(static item => item.amount);
        await client.api.JoinClub((await client.api.GetRecommendedClubs(""))!.MaxBy(static club => club.clubPoints)!.id);
        // The answer tells how many merge items the chest held. They are not sent back with a
        // board, as if the game had been closed, and the next start must still show exactly that
        // many more.
        if (isOpened) before += (await client.api.ClaimChest(ChestType.WoodenChest))!.merge!.Value;
        else
        {
            client.server.clockOffset += TimeSpan.FromHours(2);
            await client.api.GetPlayersClubDb();
            // The game sends the board it knows, which has nothing from the unopened chest. This
            // must not wipe out items that the server has added meanwhile.
            await client.api.SendMergeItemsChangeAuthorized(client.user.userMergeItems);
        }
        var after = (await client.LogIn()).userMergeItems.Sum(static item => item.amount);
        // For an opened chest the number is known and must match; for an unopened one it is only
        // certain that there are more than before.
        Assert.True(isOpened ? after == before : after > before, $"{before} items have become {after}");
    }

    /// <summary>A day of rest with full bottles must not fill the next ones too.</summary>
    [Fact]
    public async Task EnergyComesBackFromTheMomentWhenItIsSpent()
    {
        using var client = new Client();
        var full = (await client.Register()).energy;
        client.server.clockOffset += TimeSpan.FromDays(1);
        // The bottles were full for a whole day before these 20 are spent. If that day counted,
        // they would all be back at once.
        Assert.True(await client.api.MakeTransactionAuthorized(new Transaction(energy: -20), "minigame_energy_cost"));
        client.server.clockOffset += TimeSpan.FromMinutes(11);
        // Of the 20 spent, 2 have come back in the 11 minutes since, which leaves 18 missing.
        Assert.Equal(full - 18, (await client.api.GenerateEnergy()).energy);
    }

    /// <summary>Some come back each week; some are for this player, one after the other.</summary>
    [Fact]
    public async Task OffersComeAndGo()
    {
        const int WeekendBottles = 417;
        var content = new GameContent();
        var monday = new DateTime(2026, 5, 18, 0, 0, 0, DateTimeKind.Utc);
        // Day 0 is a Monday, so the expected 5 and 6 are Saturday and Sunday.
        var days = Enumerable.Range(0, 7).Where(day => IsOffered(WeekendBottles, monday.AddDays(day)));
        Assert.Equal([5, 6], days);

        using var client = new Client();
        await client.Register();
        await client.api.LevelUpAuthorzied(30, 0);
        HashSet<int> seen = [];
        for (var week = 0; week < 4; week++)
        {
            client.server.clockOffset += TimeSpan.FromDays(7);
            // The end is compared with the server's time, UtcNow plus the offset. Specials of
            // earlier weeks may still be in the list, but only one may be running.
            var running = Assert.Single((await client.LogIn()).activeTrades,
                special => special.endTime > DateTime.UtcNow + client.server.clockOffset);
            seen.Add(running.tradeId);
        }
        // A set keeps each id once, so four entries after four weeks mean that no offer came back.
        Assert.Equal(4, seen.Count);

        // The trade has to be in the list on every day asked about; whether it is on offer is seen
        // from an end that lies after the beginning of that day.
        bool IsOffered(int id, DateTime day) => content.Trades(day).Find(trade => trade.id == id)!.endsAt > day;
    }

    /// <summary>
    /// Runs the operation and demands a GraphQLException whose raw answer holds exactly this code.
    /// An operation that succeeds fails the test, as does a refusal for another reason.
    /// </summary>
    static async Task Refused(string code, Func<Task> operation)
    {
        var refusal = await Assert.ThrowsAsync<GraphQLException>(operation);
        Assert.Contains($"\"code\":\"{code}\"", refusal.rawJson);
    }

    [Fact]
    public async Task TheMainThreadGetsItsAnswersInOrder()
    {
        using var client = new Client();
        await client.Register();
        using var posts = new Posts();
        List<int> answered = [];
        // Starts all 200 requests without waiting for any, so that many are under way together and
        // could overtake one another.
        for (var i = 0; i < 200; i++) _ = Ask(i);
        // Waits for the last answer. A request that failed would never add its number, so the
        // count would stay below 200.
        posts.TakeUntil(() => answered.Count == 200);
        Assert.Equal(Enumerable.Range(0, 200), answered);

        // Even numbers change the player and odd ones only read, so two kinds of work alternate.
        // The number is noted after the answer, and the plain list has no lock, so these
        // continuations must run one at a time.
        async Task Ask(int number)
        {
            if (number % 2 == 0) await client.api.MakeTransactionAuthorized(new Transaction(gold: 1), "reward");
            else await client.api.GetUserMedals();
            answered.Add(number);
        }
    }
}
