/*
 * Plays what involves other players, and notes how strong the opponents of the league are.
 * RaceForClub joins a club if needed, opens chests, fights rivals and spends club coins; Contest
 * claims old places and then rides. Both read user and player again after Do, so a step sees what
 * the one before it changed. The first five of team ride in either case.
 */
using System.Text.Json;
using GameCoreEngine;

namespace Balance;

/// <summary>What the player does with others: his club and its league, and contests.</summary>
partial class Manager
{
    /// <summary>Races for the club, against members of other clubs who are not stronger.</summary>
    void RaceForClub() => During("club", () =>
    {
        if (player.clubId == 0 && Do("getClubRecommendations", new { }, "{ id }", "query") is { } clubs)
            foreach (var club in clubs.EnumerateArray())
                if (Do("joinClub", new { id = club.GetProperty("id").GetInt32() }, "{ id }") != null) break;
        // Asked again, because the join above may have changed it or every club may have refused.
        if (player.clubId == 0) return;
        for (var chest = 0; chest < 3; chest++)
            if (!user.claimed_club_chests[chest] && user.club!.clubPoints >= game.club.chestDefinitions[chest].clubPointsRequired
                && Do("claimClubChest", new { chest_type = chest }, "{ gold }") != null) Spend(4);
        var power = Power([.. team.Take(5)]);
        LookAtOpponents();
        if (Do("getFightableCvCOpponents", new { }, "{ id user { highest_power } }", "query") is { } rivals)
            foreach (var rival in rivals.EnumerateArray())
                if (rival.GetProperty("user").GetProperty("highest_power").GetInt32() <= power && HasEnergy(game.cvc.fightEnergyCost)
                    && Do("cvcFight", new { enemyClubMemberId = rival.GetProperty("id").GetInt32(), playerPower = power },
                        "{ result { hasWon } }") != null) Spend(10);
        // Two trades are on offer from the start, and the club's upgrade adds its value to that.
        var shelves = 2 + (ClubRules.CurrentUpgrade(user.club!, ClubUpgradeEffectType.CLUB_SHOP_UNLOCK, content.clubUpgrades)?.value ?? 0);
        foreach (var trade in content.trades.Where(trade => trade.type == "CLUB_SHOP_TRADE").Take(shelves))
            while (user.club_coins >= trade.cost![0].amount && BoughtToday(trade) < trade.limit_per_day
                && Do("makeTrade", new { trade.id }) != null) Spend(3);
    });

    /// <summary>By day: how strong the league's opponents are beside him, and the league of his club.</summary>
    public readonly List<(int day, double[] strengths, int league)> opponents = [];

    void LookAtOpponents()
    {
        // One look a day, and none without a club or a league. A failed request leaves no entry,
        // so it is tried again the same day.
        if (user.club is not { leagueRank: > 0 and var league } || opponents.Exists(look => look.day == day)) return;
        if (Do("getCvCOpponents", new { }, "{ user { highest_power } }", "query") is not { } rivals) return;
        // Strength is a share of his own: a rival with 900 against his 1200 is 0.75.
        opponents.Add((day, [.. rivals.EnumerateArray()
            .Select(rival => rival.GetProperty("user").GetProperty("highest_power").GetInt32() / (double)user.highest_power)], league));
    }

    int BoughtToday(TradeDef trade) => player.trades.GetValueOrDefault(trade.id)?.purchased_at?.Count(time => time.Date == now.Date) ?? 0;

    /// <summary>Rides a contest against nine others. False without champion energy.</summary>
    bool Contest()
    {
        Do("generateEnergyChamp", new { }, "{ energy_champ }");
        // Places are claimed before the energy is checked, so rewards come even on a visit without
        // a race.
        foreach (var league in Enum.GetValues<PvpHistoryLeaderboardType>()) ClaimPlace(league);
        if (user.energy_champ < game.pvp.pvp_energy_cost_standard) return false;
        var riders = team.Take(5).ToList();
        var power = Power(riders);
        var fight = new { args = riders.Select(rider => rider.id), pvpFightType = 0, teamPower = power };
        if (Do("pvpFightSingle", fight, "{ results { position } }") == null) return false;
        Spend(10);
        return true;
    }

    readonly HashSet<(PvpHistoryLeaderboardType, DateTime)> asked = [];

    void ClaimPlace(PvpHistoryLeaderboardType league)
    {
        // Noted before the question is sent, so each league is asked about once a day even if the
        // request fails.
        if (!asked.Add((league, now.Date))) return;
        if (Do("getPvpLeaderBoardHistory", new { type = (int)league }, "{ reward rewardClaimed }", "query") is not { } history) return;
        // Without a place the reward is null, and nothing is claimed.
        if (history.GetProperty("reward").ValueKind == JsonValueKind.Null || history.GetProperty("rewardClaimed").GetBoolean()) return;
        Do("claimHistoryReward", new { type = (int)league });
        Spend(4);
    }
}
