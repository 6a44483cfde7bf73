namespace Backend;

/// <summary>What a player hears first on a day: what has happened while he was away, or else something to smile about.</summary>
partial class Operations
{
    const int MostNews = 3;
    static readonly TimeSpan longAway = TimeSpan.FromDays(2);

    [Query]
    List<ActiveFlashNewsDef> GetActiveFlashNews()
    {
        // Whoever asks twice on a day hears the same.
        if (player.newsAsked.Date < now.Date)
        {
            var last = player.newsAsked == default ? now.AddDays(-1) : player.newsAsked;
            player.news = string.Join("\n\n", HappenedSince(last > user.createdAt ? last : user.createdAt).Take(MostNews));
            player.newsAsked = now;
        }
        var news = content.FlashNews(now);
        foreach (var day in news) day.text = player.news == "" ? InWords(day.text) : player.news;
        return news;
    }

    /// <summary>
    /// The most important first. What waits every morning is no news, unless he was away for long: then all that he earned lies there.
    /// </summary>
    IEnumerable<string> HappenedSince(DateTime time)
    {
        var wasAway = now - time >= longAway;
        var hasLetters = player.inboxRewards.Exists(letter => letter.createdAt > time && !letter.isClaimed && !letter.IsExpired(now));
        if (BestPlace(time) is > 0 and var place) yield return InWords("happened_duels", ("{number}", place));
        if (wasAway && hasLetters) yield return InWords("happened_letters");
        if (content.Season(now).dateStart > time && IsWon(Openings.TrackForSeason))
            yield return InWords(player.hadPaidPass ? "happened_season_pass" : "happened_season");
        if (content.Roadmaps(now)
            .Find(road => road.startTime > time && road.startTime <= now && road.endTime > now && IsVisible(road)) is { } road)
            yield return InWords("happened_event", ("{name}", InWords(road.label)));
        if (content.LegendaryChain(now).dateStart > time && user.legendaryChainProgress?.endsAt > now)
            yield return InWords("happened_chain");
        if (user.club is { leagueRank: > 0 and var league })
        {
            // Nothing after the last news that is told is reached.
            var before = player.leagueTold;
            player.leagueTold = league;
            if (before > 0 && league != before) yield return InWords(league < before ? "happened_club_up" : "happened_club_down");
        }
        if (!wasAway && hasLetters) yield return InWords("happened_letters");
        if (!wasAway) yield break;
        if (player.deliveries.Exists(truck => HasPassed(truck.finishedAt))) yield return InWords("happened_truck");
        if (player.techs.Exists(tech => HasPassed(tech.upgradeFinishedAt))) yield return InWords("happened_research");
    }

    bool IsVisible(RoadmapDef road) => user.level >= road.player_level_visible && IsWon(road.required_track_id);

    /// <summary>
    /// In the duels that ended since then and whose prize still waits; 0 for none. Of a single day only a place with a medal counts.
    /// </summary>
    int BestPlace(DateTime time) =>
        new[] { PvpHistoryLeaderboardType.MONTH_1, PvpHistoryLeaderboardType.WEEK_1, PvpHistoryLeaderboardType.DAY_1 }
            .Where(type => EndedLeague(type).end > time && Scores(EndedLeague(type).type).scores.ContainsKey(EndedLeague(type).end))
            .Select(type => (type, history: GetPvpLeaderBoardHistory(type)))
            .Where(static past => past.history is { reward: not null, rewardClaimed: false }
                && (past.type != PvpHistoryLeaderboardType.DAY_1 || past.history.position <= PlacesWithMedal))
            .Select(static past => past.history.position).DefaultIfEmpty().Min();
}
