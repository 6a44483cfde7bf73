/*
 * Plays the league of clubs: it ranks a club against its group, deals opponents to the player,
 * decides fights and pays for ended rounds. No timer runs here; SettleRounds catches up on ended
 * rounds when it is called, and CurrentLeague replaces the player's league data once the round has
 * changed. Points of real members are stored as Fight earns them, while those of simulated members
 * are worked out for a given moment by SetLeaguePoints. What reads the player's opponents, team or
 * boosters should therefore go through CurrentLeague first.
 */
namespace Backend;

/// <summary>Clubs against clubs, in rounds that follow one another for ever.</summary>
partial class Operations
{
    /// <summary>
    /// The opponents wanted in a deal, how many of the nearest are left out of the shuffle, the
    /// points for a lost fight, and the riders a team may hold.
    /// </summary>
    const int Opponents = 8, Closest = 2, PointsForLoss = 1, RidersInTeam = 4;

    CvcDef league => game.cvc;

    LeagueRounds rounds => new(league);

    /// <summary>The running round, or the next one between two.</summary>
    [Query]
    CvcRoundDb GetCurrentCvcRound() => rounds.At(rounds.LastEnded(now) + 1);

    /// <summary>The clubs that the club meets, best first: as many as a group has, with it.</summary>
    List<ClubDb> Group(ClubDb own, CvcRoundDb round, DateTime time)
    {
        var rivals = others.Rivals(own, round.id).ToHashSet();
        // The club itself stands first, and the sort below keeps the order of equals. With 12
        // points each, it is placed ahead of its rival.
        List<ClubDb> clubs = [own, .. SimulatedClubs().Where(club => rivals.Contains(club.id))];
        foreach (var club in clubs) SetLeaguePoints(club, round, time);
        return [.. clubs.OrderByDescending(club => club.league_points)];
    }

    /// <summary>
    /// Rank 0 means that the club is not in the league, so its points are left alone.
    /// </summary>
    ClubDb WithLeaguePoints(ClubDb club)
    {
        if (club.leagueRank > 0) SetLeaguePoints(club, GetCurrentCvcRound(), now);
        return club;
    }

    /// <summary>
    /// Overwrites the points and boosters of simulated members and leaves those of real ones. A
    /// real member with 7 points and simulated ones with 5 and 4 give the club 16.
    /// </summary>
    void SetLeaguePoints(ClubDb club, CvcRoundDb round, DateTime time)
    {
        foreach (var member in club.clubMembers!)
        {
            if (!others.IsSimulated(member.user)) continue;
            member.leaguePointsEarned = others.LeaguePoints(club.id, member.user, round, time);
            member.user.cvcBoosters = others.Boosters(member.user, round.id);
        }
        club.league_points = club.clubMembers.Sum(static member => member.leaguePointsEarned);
    }

    /// <summary>Pays what the rounds since the last look have brought.</summary>
    void SettleRounds(ClubData data)
    {
        var last = rounds.LastEnded(now);
        // At most the last 14 rounds are settled. With 3 settled and 40 ended it begins at 27;
        // with 38 settled only 39 and 40 follow.
        for (var id = Math.Max(data.settledRound + 1, last - 13); id <= last; id++) Settle(data, rounds.At(id));
        data.settledRound = last;
        if (data.club.leagueRank > 0) SetLeaguePoints(data.club, rounds.At(last + 1), now);
    }

    /// <summary>
    /// Closes one round for the club. It must run once for each round and in order, since the rank
    /// it leaves decides the group and prizes of the next.
    /// </summary>
    void Settle(ClubData data, CvcRoundDb round)
    {
        var club = data.club;
        // A club outside the league only enters here, if it has enough members, and wins nothing
        // for this round. A table of eight ranks puts it at rank 7, group 1: the highest number is
        // the lowest league.
        if (club.leagueRank == 0)
        {
            if (club.clubMembers!.Count >= ClubRules.MembersForLeague)
                (club.leagueRank, club.group) = (league.roundPlacementRewards.Count - 1, 1);
            return;
        }
        // The standings are taken at the round's end, so the simulated points don't depend on when
        // somebody looks.
        var group = Group(club, round, round.endAt);
        var place = group.IndexOf(club);
        // Prize reads the club's present rank, so both prizes must be found before LeagueAfter
        // changes it.
        var (prestige, coins) = (Prize(league.roundPlacementRewards), Prize(league.clubCoinsPlacementReward));
        club.lastRoundResult = new()
        {
            placement = place + 1, leagueRank = club.leagueRank, group = club.group, prestigePointsGain = prestige, clubCoinsGain = coins,
        };
        // Prestige gathers in the club until ClaimCvcRoundReward fetches it, whereas coins go
        // straight to the members below.
        club.claimablePrestigePointsAmount += prestige;
        var before = club.leagueRank;
        (club.leagueRank, club.group) = others.LeagueAfter(club.leagueRank, club.group, place + 1);
        // A smaller number is a better league, so going from 5 to 4 is "up".
        Remember(data, club.leagueRank < before ? "up" : club.leagueRank > before ? "down" : "stay", round.endAt, place + 1);
        // Clears points and challenges for the next round. This has to follow Group, which still
        // counts those points.
        foreach (var member in club.clubMembers!)
        {
            (member.leaguePointsEarned, member.cvc_challenged_players) = (0, []);
            if (store.players.Find(member.user_id) is { } real) real.user.club_coins += coins;
        }

        // The place counts from 0 here, so the winner takes the first entry. A rank or place
        // without an entry gives 0.
        int Prize(Dictionary<int, List<int>> prizes) => prizes.GetValueOrDefault(club.leagueRank)?.ElementAtOrDefault(place) ?? 0;
    }

    /// <summary>
    /// The player's own group is worked out with current points; other groups are picked from the
    /// simulated clubs by rank and group.
    /// </summary>
    [Query]
    List<ClubDb> GetLeagueGroupClubs(int leagueRank, int group) =>
        user.club is { } own && own.leagueRank == leagueRank && own.group == group
            ? Group(own, GetCurrentCvcRound(), now)
            : [.. SimulatedClubs().Where(club => club.leagueRank == leagueRank && club.group == group)];

    /// <summary>The player's own group as it stands.</summary>
    [Query]
    List<ClubDb> GetCvcLeagueGroupClubsV2() => user.club is { leagueRank: > 0 } own ? Group(own, GetCurrentCvcRound(), now) : [];

    /// <summary>A new round brings new opponents, and the boosters of the last one are gone.</summary>
    CvcData CurrentLeague()
    {
        // A change of round drops the opponents, team and reports together. The result is the
        // stored object itself, so callers change the player's data through it.
        var round = GetCurrentCvcRound();
        if (player.cvc.round != round.id) player.cvc = new() { round = round.id };
        user.cvcBoosters.RemoveAll(booster => booster.cvcRoundId != round.id);
        return player.cvc;
    }

    List<ClubMemberDb> Rivals() => user.club is { leagueRank: > 0 } own
        ? [.. Group(own, GetCurrentCvcRound(), now).Where(club => club != own).SelectMany(club => club.clubMembers!)]
        : [];

    [Query]
    List<ClubMemberDb> GetCvCOpponents()
    {
        // New opponents are dealt when none of the stored ones is among the rivals, which is also
        // so at the start of a round, when the list is empty.
        var (state, rivals) = (CurrentLeague(), Rivals());
        // Whoever has changed his club may be in another group.
        if (!rivals.Exists(rival => state.opponents.Contains(rival.id))) DealOpponents(state, rivals);
        // Those who are no longer among the rivals drop out, so the list may be shorter than the
        // deal.
        return [.. state.opponents.Select(id => rivals.Find(rival => rival.id == id)).OfType<ClubMemberDb>()];
    }

    [Query]
    List<ClubMemberDb> GetFightableCvCOpponents() =>
        [.. GetCvCOpponents().Where(opponent => !self.cvc_challenged_players.Contains(opponent.id))];

    /// <summary>From 77 to 130 % of the player's power where there are enough, or else those who come closest.</summary>
    void DealOpponents(CvcData state, List<ClubMemberDb> rivals)
    {
        var byDistance = rivals.OrderBy(Distance).ToArray();
        // Takes the nearest rivals, between 8 and 24 if there are so many: 5 within the range
        // still give 8, and 30 give 24.
        var near = byDistance[..Math.Min(byDistance.Length,
            Math.Clamp(byDistance.Count(rival => Distance(rival) < Math.Log(1.3)), Opponents, Opponents * 3))];
        // The nearest two keep their places at the front; the rest are shuffled, so that another
        // deal can bring other opponents.
        random.Shuffle(near.AsSpan(Math.Min(Closest, near.Length)));
        state.opponents = [.. Faces.TakeDifferent(near, Opponents, static rival => rival.user_id).OrderBy(rival => rival.user.highest_power)
            .Select(rival => rival.id)];
        // A new deal makes everybody in it open to a challenge again.
        self.cvc_challenged_players = [];

        // The logarithm measures the ratio, so 130 and 77 are about equally far from 100, at 0.26
        // each. Adding 1 keeps a power of 0 from breaking the division or the logarithm.
        double Distance(ClubMemberDb rival) => Math.Abs(Math.Log((rival.user.highest_power + 1.0) / (user.highest_power + 1)));
    }

    [Mutation]
    BaseResponse UpdateCvcTeam(int[] cyclists)
    {
        CurrentLeague().team = [.. cyclists.Take(RidersInTeam)];
        return Done();
    }

    [Mutation]
    List<ClubMemberDb> ResetClubEnemyPlayers(bool shouldCostEnergy)
    {
        var state = CurrentLeague();
        // A free deal needs the booster and no opponent left to fight. Whoever asks for a free one
        // without that is told that the price has changed.
        var isFree = HasBooster(CvCBoosterEffectType.FULL_CLEAR) && GetFightableCvCOpponents().Count == 0;
        if (shouldCostEnergy) Pay(ResourceType.energy, league.cvcEnergyRefreshCost);
        else if (!isFree) throw new Refusal(Keys.price_has_changed);
        DealOpponents(state, Rivals());
        return GetCvCOpponents();
    }

    bool HasBooster(CvCBoosterEffectType type) => user.cvcBoosters.Exists(booster => booster.cvcBooster.type == type);

    [Mutation]
    CvcFightResultInfoDb CvcFight(int enemyClubMemberId, int playerPower) => new() { result = Fight(enemyClubMemberId, playerPower) };

    [Mutation]
    CvcFightResultsInfoDb CvcFightAll(List<CvcFightInputDb> args)
    {
        // Removes boosters of an earlier round first, so that HasBooster doesn't find them.
        CurrentLeague();
        if (!HasBooster(CvCBoosterEffectType.MULTIPLAY)) throw new Refusal(Keys.boosters_effects_info);
        // The fights run in the order given and each pays its own energy. A refusal in one ends
        // the whole call.
        return new() { results = [.. args.Select(fight => Fight(fight.enemyClubMemberId, fight.playerPower))] };
    }

    /// <summary>The stronger one wins, unless the two are close.</summary>
    CvcFightResultDb Fight(int enemyId, int power)
    {
        // The checks come before the payment, so a refused fight costs no energy.
        var round = GetCurrentCvcRound();
        if (!round.IsActive(now)) throw new Refusal(Keys.cvc_round_resetting);
        var opponent = GetCvCOpponents().Find(opponent => opponent.id == enemyId)
            ?? throw new Refusal(Keys.error_cvc_invalid_opponent, ErrorCode.CVC_INVALID_OPPONENT);
        if (self.cvc_challenged_players.Contains(enemyId)) throw new Refusal(Keys.you_can_not_challenge_this_player);
        RequirePossible(power);
        Pay(ResourceType.energy, league.fightEnergyCost);

        // Chance scales the power by 0.9 to 1.1. With 1000, an opponent of up to 900 is beaten,
        // one of 1100 is not, and between them luck decides.
        var isWon = power * (0.9 + 0.2 * random.NextDouble()) >= opponent.user.highest_power;
        // Explorer points are added to a defeat as well as to a win.
        var points = (isWon ? Others.PointsForWin(opponent.user.highest_power) : PointsForLoss) + ExplorerPoints();
        var rewards = Grant([Item(ResourceType.club_coins, isWon ? league.clubCoinsFightReward.win : league.clubCoinsFightReward.lose)]);
        if (isWon && HasBooster(CvCBoosterEffectType.VIP_PRESTIGE)) rewards.AddRange(Grant([Item(ResourceType.prestige_points, 1)]));
        // Noted after a defeat too: an opponent can be fought once until the next deal.
        self.cvc_challenged_players.Add(enemyId);
        self.leaguePointsEarned += points;
        Count(AchievementType.club_mvp);
        var report = new CvcReportDb
        {
            cvcRoundId = round.id,
            cvcRound = round,
            challengerId = self.id,
            opponentUserId = opponent.user_id,
            isWin = isWon,
            leaguePointsGain = points,
            createdAt = now,
        };
        // The newest report comes first.
        player.cvc.reports.Insert(0, report);
        return new() { hasWon = isWon, leaguePointsGain = points, rewards = rewards, report = WithPeople(report) };
    }

    /// <summary>With the booster, explorers in the team find further points.</summary>
    int ExplorerPoints() => HasBooster(CvCBoosterEffectType.POINT_EXPLORATION)
        ? team.Count(rider => player.cvc.team.Contains(rider.id) && ((Rider)rider).Has(SkillType.EXPLORER))
        : 0;

    /// <summary>
    /// Makes a copy with both people filled in. The stored report keeps only their ids, so they are
    /// looked up anew for each answer.
    /// </summary>
    CvcReportDb WithPeople(CvcReportDb report) => new()
    {
        cvcRoundId = report.cvcRoundId,
        cvcRound = report.cvcRound,
        challengerId = report.challengerId,
        challenger = self,
        opponentUserId = report.opponentUserId,
        opponent = Person(report.opponentUserId)!,
        isWin = report.isWin,
        leaguePointsGain = report.leaguePointsGain,
        createdAt = report.createdAt,
    };

    /// <summary>
    /// Reports on opponents who can't be found any more are left out, because WithPeople relies on
    /// finding them.
    /// </summary>
    [Query]
    List<CvcReportDb> GetCvCReports() => user.club == null
        ? []
        : [.. CurrentLeague().reports.Where(report => Person(report.opponentUserId) != null).Select(WithPeople)];

    [Mutation]
    CvcBoosterDb BuyCvCBooster(CvCBoosterEffectType cvcBoosterType)
    {
        // Boosters of the last round must go first, or one of them would count as already bought.
        var state = CurrentLeague();
        var def = content.cvcBoosters.Find(def => def.type == cvcBoosterType) ?? throw new Refusal("There is no such booster.");
        if (HasBooster(cvcBoosterType)) throw new Refusal(Keys.this_booster_is_already_bought_for_this_league_round);
        RequireLevel(def.levelRequired ?? 0);
        Pay(def.resourceCost);
        // The round's id limits the booster: CurrentLeague removes it once another round is
        // running.
        var bought = new CvcBoosterDb { userId = userId!, cvcBoosterId = def.id, cvcRoundId = state.round, cvcBooster = def };
        user.cvcBoosters.Add(bought);
        return bought;
    }

    [Query]
    Resource GetClubCoins() => Item(ResourceType.club_coins, user.club_coins);

    [Mutation]
    Resource? ClaimCvcRoundReward()
    {
        RequireManager();
        var own = club.club;
        // Nothing to fetch is no error and gives null. Otherwise the whole sum, perhaps from
        // several rounds, is paid at once and set to 0, so a second claim finds nothing.
        if (own.claimablePrestigePointsAmount == 0) return null;
        var reward = Item(ResourceType.prestige_points, own.claimablePrestigePointsAmount);
        own.claimablePrestigePointsAmount = 0;
        Give(reward);
        return reward;
    }
}
