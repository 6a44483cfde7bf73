/*
 * Plays what involves other players: tournament fights, leaderboards and the life of a club.
 * VisitClubs joins and leaves an offered club and then founds his own; LiveInClub expects him in a
 * club of at least five members and runs through chat, upgrades, chests, members and the war
 * between clubs. What the server answers is checked against the local player and user, or against
 * a second query about the same thing. The club in user.club is replaced by a fresh download after
 * steps that change it on the server.
 */
namespace Backend.Tests;

partial class ScriptedPlayer
{
    /// <summary>
    /// Fights once in each of three types and once in a series, then looks at the tables, claims
    /// past rewards and buys a bonus slot. Three riders of the team take part, and their summed
    /// power goes along with each fight.
    /// </summary>
    async Task Contest()
    {
        var riders = team.Take(3).ToList();
        var power = riders.Sum(rider => rider.power);
        Assert.NotEmpty((await api.GetPvpOpponents(riders))!);
        foreach (var (type, price) in new[]
            { (PvpFightType.Standard, Defs.game.pvp.pvp_energy_cost_standard),
                (PvpFightType.PowerDecrease, Defs.game.pvp.pvp_energy_cost_low),
                (PvpFightType.PowerBoost, Defs.game.pvp.pvp_energy_cost_high) })
        {
            await Afford(ResourceType.energy_champ, price);
            // Read anew before each fight, so that the rise in dailyScore can be compared with the
            // score of this fight alone. With 120 before and a score of 30, the team must show 150
            // afterwards.
            var before = (await api.GetPvpTeam())!.dailyScore;
            var fight = (await api.StartPvpFight(riders, type, power))!;
            Pay(ResourceType.energy_champ, price);
            player.tournament_arc++;
            // The player must appear exactly once among the results.
            var own = Assert.Single(fight.results, row => row.userId == user.id);
            Assert.Equal(before + own.score, (await api.GetPvpTeam())!.dailyScore);
        }
        var times = Defs.game.pvp.multifight_count;
        await Afford(ResourceType.energy_champ, times * Defs.game.pvp.pvp_energy_cost_standard);
        var fights = (await api.StartPvpMultiFight(riders, PvpFightType.Standard, power))!;
        // Each fight of the series has one winner, so the wins of all places add up to the number
        // of fights: for five fights, five wins.
        Assert.Equal(times, fights.placementResults.Sum(place => place.numberOfWins));
        Pay(ResourceType.energy_champ, times * Defs.game.pvp.pvp_energy_cost_standard);
        player.tournament_arc += times;

        foreach (var type in Enum.GetValues<PvpLeaderboardType>())
            Assert.Contains((await api.GetPvpLeaderboard(type))!, row => row.userId == user.id);
        foreach (var type in Enum.GetValues<PvpHistoryLeaderboardType>())
        {
            var history = (await api.GetPvpHistoryLeaderboard(type))!;
            // Without a reward, or with one already claimed, there is nothing to do for this
            // table. Otherwise the claim works once and is refused the second time.
            if (history.reward == null || history.rewardClaimed) continue;
            Assert.True((await api.ClaimPvpReward(type))!.success);
            Gain([history.reward]);
            await Refused(() => api.ClaimPvpReward(type));
        }
        // The number of unlocked slots is also the index of the next price: with none unlocked it
        // is the first. Once it reaches the length of the list there is nothing left to buy.
        if (user.pvp_bonus_slots_unlocked >= Defs.game.pvp.pvp_bonus_slot_prices_gems.Count) return;
        await Afford(ResourceType.gems, Defs.game.pvp.pvp_bonus_slot_prices_gems[user.pvp_bonus_slots_unlocked]);
        var slot = (await api.BuyBonusPvpSlot(ResourceType.gems))!;
        // Pays what the server says it took, not the price looked up above.
        Pay(slot.resource.type, slot.resource.amount);
        user.pvp_bonus_slots_unlocked = slot.slotsUnlocked;
    }

    /// <summary>Whoever a list names can be looked up, and is the same there.</summary>
    async Task LookAround()
    {
        foreach (var type in Enum.GetValues<LeaderboardType>())
        {
            // Joins the top, the neighbours and the country. He needs to be in only one of them,
            // so a low rank doesn't fail the check.
            List<LeaderboardResponse> rows =
                [.. (await api.GetTopTenLeaderboardsAuthorized(type))!, .. (await api.GetArroundYouLeaderboardsAuthorized(type))!,
                    .. (await api.GetCountryLeaderboardsAuthorized(type))!];
            Assert.Contains(rows, row => row.userId == user.id);
            // One row by chance stands for the whole list, and may be his own.
            var other = rows[random.Next(rows.Count)];
            var profile = (await api.GetOtherPlayerInfoAuthorized(other.userId))!;
            Assert.Equal((other.name, other.country, other.clubName), (profile.name, profile.country, profile.club?.name));
            // The profile gives a position only within the first hundred: placement 57 must come
            // back as 57, while 101 must come back as null.
            if (type == LeaderboardType.TOTAL_POWER)
                Assert.Equal((other.value, other.placement <= 100 ? other.placement : default(int?)),
                    (profile.highest_power, profile.topLeaderboardPosition));
            // Tracks of events don't count for the best one.
            Assert.All(rows, row => Assert.InRange(row.roadmapId ?? 0, 0, 99));
        }
        Assert.Contains((await api.GetLowLevelLeaderboardAuthorized())!, row => row.userId == user.id && row.value == user.highest_power);
        var roadmap = Worldmap.instance.roadmaps.First(static road => road.isEvent).id_roadmap;
        // The table of the event before is asked for, too: its road may still be looked at.
        foreach (var id in (int[])[roadmap, roadmap - 1])
            Assert.Contains((await api.GetEventLeaderboardData(id))!, row => row.userId == user.id);
        Assert.NotEmpty((await api.GetTopClubEventLeaderboardData(roadmap))!);
    }

    /// <summary>
    /// Order matters here: the chat is tried while he has no club, and his own club is founded only
    /// after he has left the other.
    /// </summary>
    async Task VisitClubs()
    {
        var offered = (await api.GetRecommendedClubs(user.country))!;
        Assert.NotEmpty(offered);
        var joined = (await api.JoinClub(offered[0].id))!;
        Assert.Contains(joined.clubMembers!, member => member.user_id == user.id);
        Assert.Contains((await api.SearchForClubs(offered[0].name))!, club => club.id == joined.id);
        Assert.True((await api.LeaveClub())!.success);
        // Leaving without a club is answered with success false, unlike the chat message below,
        // which is refused.
        Assert.False((await api.LeaveClub())!.success);
        Assert.Null(await api.GetPlayersClubDb());
        await Refused(() => api.SendClubChatMessages("Hello"));

        await Afford(ResourceType.gold, Defs.game.club.creationPrice);
        user.club = (await api.CreateClub("Test club 1", "We ride", "NLD", 0))!;
        Pay(ResourceType.gold, Defs.game.club.creationPrice);
        // The name is changed while the third argument is null. Only the new name is checked.
        Assert.Equal("Test club 2", (await api.UpdateClubParameters(user.club.id, "Test club 2", null, "ITA", 0))!.name);
        await Wait(TimeSpan.FromHours(2));
    }

    /// <summary>
    /// Needs a club with at least five members, one of them with the role Member, since he is
    /// promoted and kicked below. The local club is the state at the start; user.club moves on with
    /// each download.
    /// </summary>
    async Task LiveInClub()
    {
        var club = (await api.GetPlayersClubDb())!;
        user.club = club;
        Assert.True(club.clubMembers!.Count >= 5, $"{club.clubMembers.Count} members");
        // Markup, quotes and a line break are in the text on purpose of the check below: the chat
        // must return the message just as the server answered it when it was sent.
        var message = (await api.SendClubChatMessages("Who races <b>today</b>?\n\"I\" do"))!;
        Assert.Contains(await api.GetClubChatMessagesGreaterEqualThanId(message.id), sent => sent.message == message.message);
        // The first query includes the given id, this one must stop short of it.
        Assert.DoesNotContain(await api.GetClubChatMessagesBeforeGivenId(message.id, 5), sent => sent.id >= message.id);
        Assert.True((await api.PinClubChatMessages(message.id))!.isPinned);
        Assert.Contains((await api.GetClubPinnedMessages())!, pinned => pinned.id == message.id);
        Assert.False((await api.UnpinClubChatMessages(message.id))!.isPinned);

        // Downloads the club too, so the points compared below are the server's.
        await GainPrestige();
        var upgrades = Enum.GetValues<ClubUpgradeEffectType>()
            .Select(type => ClubRules.NextUpgrade(user.club!, type, Defs.clubUpgradeDefs));
        // An effect without a next upgrade gives null, and a comparison with null is false, so it
        // is passed over.
        if (upgrades.FirstOrDefault(next => next?.cost <= user.club!.prestige_points) is { } upgrade)
            Assert.True((await api.BuyClubUpgrade(upgrade.type, upgrade.level))!.success);
        // The upgrade may have used up the points that the benefit needs.
        await GainPrestige();
        // Bought only if none is active. The purchase can be claimed once, and a second claim must
        // be refused.
        if (ClubRules.ActiveBenefit(club, ClubBenefitEffectType.SPA_MEMBERSHIP, now) == null)
        {
            var spa = (await api.BuyClubBenefit(ClubBenefitEffectType.SPA_MEMBERSHIP))!;
            Gain((await api.ClaimClubBenefit(spa.clubBenefit.id))!);
            await Refused(() => api.ClaimClubBenefit(spa.clubBenefit.id));
        }
        await OpenChests();
        var other = club.clubMembers.Find(member => member.role == ClubRole.Member)!;
        // The same member is promoted, kicked and invited back, in this order: he must be in the
        // club for the first two and out of it for the invitation.
        Assert.True((await api.PromoteClubMember(other))!.success);
        Assert.True((await api.KickMemberFromClub(other.user_id))!.success);
        await api.InviteClub(other.user_id, club.id);
        await FightForClub();
        user.club = await api.GetPlayersClubDb();
    }

    /// <summary>The game's copy of the club is downloaded anew, so only the server's counts.</summary>
    async Task GainPrestige()
    {
        Assert.True(await api.MakeTransactionAuthorized(new Transaction(prestige_points: 10_000), "reward"));
        user.club = await api.GetPlayersClubDb();
    }

    /// <summary>One that he leaves unopened until the clubs' day ends comes by mail, with items for his board.</summary>
    async Task OpenChests()
    {
        // The server is asked as well, because user.club may be out of date. Without a club on
        // either side there are no chests.
        if (user.club == null || await api.GetPlayersClubDb() is not { } club) return;
        foreach (var chest in Defs.game.club.chestDefinitions)
        {
            // Comes before the check for claimed chests, so a chest with too few points is always
            // tried and must be refused. With 400 points, one that requires 500 is refused and one
            // that requires 400 is opened.
            if (ClubPoints.Total(Defs.game.club, club) < chest.clubPointsRequired)
            {
                await Refused(() => api.ClaimChest(chest.type));
                continue;
            }
            if (user.claimed_club_chests[(int)chest.type]) continue;
            // The free places on the board are passed along when the answer is turned into a
            // reward, so the board must match the server's by now.
            Gain(PlayerResources.GetRewardObject((await api.ClaimChest(chest.type))!, MergeItems.instance.remainingStorageSpace));
            user.claimed_club_chests[(int)chest.type] = true;
            player.treasure_hunter++;
        }
        await ClaimLevels();
    }

    /// <summary>
    /// Wins one fight, loses one and wins a third through FightAllCvc, with boosters bought in
    /// between. Ends early if there are fewer than three opponents, since each fight takes another
    /// one.
    /// </summary>
    async Task FightForClub()
    {
        var round = (await api.GetCurrentCvcRound())!;
        Assert.True(round.endAt > now);
        // The round hasn't ended, so an inactive one is still to come. If it starts in three
        // hours, he waits three hours and one minute.
        if (!round.IsActive(now)) await Wait(round.startAt - now + TimeSpan.FromMinutes(1));
        Assert.NotNull(await api.GetClubsInLeagueAndGroupLastRound());
        if ((await api.GetCvCOpponents()) is not { Count: > 2 } opponents) return;
        // Starts from the server's amount, so the comparison after the fights tests only what
        // happened in between.
        player.club_coins = (await api.GetClubCoins())!.amount;
        var cost = Defs.game.cvc.fightEnergyCost;
        // Energy for the three fights and the refresh at the end. At 10 for a fight and 20 for the
        // refresh, that is 50.
        await Afford(ResourceType.energy, cost * 3 + Defs.game.cvc.cvcEnergyRefreshCost);
        await Fight(opponents[0], Enough(opponents[0]), wins: true);
        await Fight(opponents[1], 1, wins: false);
        // He has already fought this opponent, and lost; a second try must be refused.
        await Refused(() => api.FightCvC(new(opponents[1].id, 1, 1)));
        // The latest fight must be the first of the reports.
        Assert.Equal(opponents[1].user_id, (await api.GetCvCReports())![0].opponent.id);

        // Leaves out boosters above his level and those he already has for this round. One from an
        // earlier round doesn't count.
        foreach (var booster in Defs.cvcBoosterDefs
            .Where(booster => !(booster.levelRequired > player.level)
            && !user.cvcBoosters.Exists(own => own.cvcBoosterId == booster.id && own.cvcRoundId == round.id)))
        {
            await Afford(booster.resourceCost.type, booster.resourceCost.amount);
            user.cvcBoosters.Add((await api.BuyCvCBooster(booster.type))!);
            Pay(booster.resourceCost.type, booster.resourceCost.amount);
        }
        var all = (await api.FightAllCvc([new(opponents[2].id, Enough(opponents[2]), 1)]))!;
        Mirror(all.results[0]);
        // Holds only if the rewards of all three fights and the prices of the boosters were booked
        // locally as on the server.
        Assert.Equal(player.club_coins, (await api.GetClubCoins())!.amount);
        Assert.NotEmpty((await api.ResetClubEnemyPlayers(shouldCostEnergy: true))!);
        Pay(ResourceType.energy, Defs.game.cvc.cvcEnergyRefreshCost);
        await api.ClaimPrestigePoints();
    }

    /// <summary>
    /// Twice the opponent's highest power, for a sure win: 3000 against 1500.
    /// </summary>
    static int Enough(ClubMemberDb opponent) => 2 * opponent.user.highest_power;

    async Task Fight(ClubMemberDb opponent, int power, bool wins)
    {
        var fight = (await api.FightCvC(new(opponent.id, power, opponent.user.highest_power)))!;
        Assert.Equal(wins, fight.result.hasWon);
        Mirror(fight.result);
    }

    /// <summary>
    /// Energy is paid and club_mvp rises for a lost fight as well as for a won one; only the
    /// rewards depend on the result.
    /// </summary>
    static void Mirror(CvcFightResultDb fight)
    {
        Pay(ResourceType.energy, Defs.game.cvc.fightEnergyCost);
        Gain(fight.rewards);
        player.club_mvp++;
    }
}
