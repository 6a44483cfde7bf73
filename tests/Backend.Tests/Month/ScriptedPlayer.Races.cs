/*
 * Races the scripted player on sprint and super tracks and in the bonus stage, and repeats in the
 * game's model what the server was told. Race picks the tracks and hands them to Ride or Simulate.
 * Both work out the reward before the server call that reports it, then end in Record, which
 * updates the counters, books the reward and claims levels. The win count of the day goes into the
 * reward, so it has to be raised before the reward is computed.
 */
namespace Backend.Tests;

partial class ScriptedPlayer
{
    /// <summary>
    /// Wins on the date in today, ridden and simulated together; Race sets it back to 0 when the
    /// date changes.
    /// </summary>
    int winsToday;
    DateTime today;

    /// <summary>
    /// Sorted anew at each access, strongest first, so a position can mean another rider once power
    /// changes; Ride and Simulate therefore take a list and keep to it.
    /// </summary>
    List<Cyclist> team => [.. Cyclists.instance.GetCurrentTeam().OrderByDescending(rider => rider.power)];

    static Track? nextTrack => Worldmap.instance.initialRoadmap!.sprintTracks.Find(track => track.state == TrackState.Ready);

    /// <summary>Wins the next track by riding, and a few known ones by simulation.</summary>
    async Task Race()
    {
        if (today != now.Date) (today, winsToday) = (now.Date, 0);
        if (nextTrack is { } next)
        {
            await Ride(next, place: random.Next(3) == 0 ? 3 : 1);
            if (next.won > 0) await ClaimFirstReward(next);
        }
        var known = Worldmap.instance.initialRoadmap!.sprintTracks.FindLast(track => track.won > 0);
        if (known != null) await Simulate(known, 1);
        // Three rounds of at least one win: a multi_quick_win of 0 gives 3 wins in all, 5 gives
        // 15.
        if (Worldmap.instance.initialRoadmap.superTracks
            .Find(track => track.state is TrackState.Ready or TrackState.InProgress) is { } super)
            for (var i = 0; i < 3; i++) await Simulate(super, Math.Max(1, player.currentSeasonPass.multi_quick_win));
    }

    async Task Ride(Track track, int place)
    {
        await Afford(ResourceType.energy, track.energy_cost);
        Assert.NotNull(await api.GetMinigameDefs(track.id_track));
        // Transfer changes server and model together, so no Pay follows here, unlike in Simulate.
        await Transfer("minigame_energy_cost", (ResourceType.energy, -track.energy_cost));
        var riders = team.Take(2).ToList();
        Assert.True((await api.UpdateTrackTeamAuthorized([riders[0].id, -1], track.id_track))!.success);
        // The count rises before it is passed: the first win of the day passes 1, while a third
        // place passes 0 and leaves the count alone.
        var reward = track.GetReward(place, false, riders, MergeItems.instance.remainingStorageSpace, place == 1 ? ++winsToday : 0, 1);
        var power = riders.Sum(rider => rider.power);
        Assert.True((await api.MinigameCompleted(track.id_track, reward, riders, place, power, power))!.success);
        await Record(track, riders, place, reward, power, simulated: false, 1);
        // A reward of 100 gold brings 400 more after a win, booked apart from the race itself.
        if (place == 1) await Transfer("reward_ad_after_race", (ResourceType.gold, reward.GetAmount(ResourceType.gold) * 4));
    }

    async Task Simulate(Track track, int times)
    {
        await Afford(ResourceType.energy, track.energy_cost * times);
        var riders = team.Take(1).ToList();
        winsToday += times;
        var reward = track.GetReward(1, true, riders, MergeItems.instance.remainingStorageSpace, winsToday, times);
        // Asks about the next win, so it must run before Record saves these wins.
        var fillsCycle = track is SuperTrack super && super.IsNextWinFinalCounterWin(times);
        Assert.True((await api.TrackSimulated(track.id_track, reward, riders, 1, riders[0].power, riders[0].power, times))!.success);
        Pay(ResourceType.energy, track.energy_cost * times);
        await Record(track, riders, 1, reward, riders[0].power, simulated: true, times);
        if (!fillsCycle) return;
        var (gold, gems) = ((SuperTrack)track).CurrentFinalReward(previousCycle: !track.isCompleted);
        Gain(new Transaction(gold, gems));
    }

    async Task Record(Track track, List<Cyclist> riders, int place, Transaction reward, int power, bool simulated, int times)
    {
        // Must be read before SaveTrackPlayed books the play, as it rests on won still being 0.
        var isFirstWin = place == 1 && track.won == 0 && !track.isSuperTrack;
        player.SaveTrackPlayed(track, place == 1, simulated, power, times);
        if (isFirstWin) user.lastFinishedTrackId = track.id_track;
        foreach (var rider in riders)
        {
            rider.races_played += times;
            if (place == 1) rider.races_won += times;
        }
        if (simulated) player.races_simulate += times;
        else player.races_play++;
        if (place == 1) player.races_win += times;
        else player.races_lose += times;
        Gain(reward);
        await ClaimLevels();
    }

    async Task ClaimFirstReward(Track track)
    {
        var claimed = (await api.ClaimTrackFirstRewardAuthorized(track.id_track))!;
        Assert.True(claimed.success, claimed.error);
        Gain(RecordJson.Read<List<Resource>>(claimed.json!)!);
        ((SprintTrack)track).SetFirstRewardClaimed();
        // A second claim is answered with success false, not with an exception, so Refused would
        // not fit here.
        Assert.False((await api.ClaimTrackFirstRewardAuthorized(track.id_track))!.success);
        await ClaimLevels();
    }

    async Task RideBonusStage()
    {
        var (free, premium) = (new Transaction(gold: 240, gems: 1), new Transaction(gold: 480, gems: 2));
        var premiumTrade = Defs.game.bonus_minigame.premium_trades[0];
        var stage = (await api.BonusMinigamePlayed(free, premium, -1))!;
        Gain((await api.ClaimBonusMinigameReward(stage.id, premium: false))!);
        var boards = Worldmap.instance.roadmaps.SelectMany(roadmap => roadmap.bonusMinigameCommercialPlaces ?? [])
            .Select(place => place.id);
        if (boards.FirstOrDefault(id => !user.bonusMinigameCommercialPlacesIdsPlayed.Contains(id)) is not { } board) return;
        var billboard = (await api.RoadmapBonusMinigamePlayed(free, premium, board, premiumTrade))!;
        user.bonusMinigameCommercialPlacesIdsPlayed.Add(board);
        // Buys the same trade that was named when the stage was played, before the premium reward
        // is claimed.
        await BuyInStore(GameCore.instance.trades.Find(trade => trade.id_trade == premiumTrade)!);
        Gain((await api.ClaimBonusMinigameReward(billboard.id, premium: true))!);
        await Refused(() => api.ClaimBonusMinigameReward(billboard.id, premium: true));
    }

    /// <summary>
    /// Passes if the operation throws exactly GraphQLException and its raw JSON holds a code; an
    /// answer with success false fails here.
    /// </summary>
    static async Task Refused(Func<Task> operation)
    {
        var refusal = await Assert.ThrowsAsync<GraphQLException>(operation);
        Assert.Contains("\"code\":", refusal.rawJson);
    }
}
