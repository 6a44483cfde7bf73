namespace Backend;

/// <summary>A save is as quick after years as on its first day: what nothing asks for any more goes.</summary>
partial class Operations
{
    const int DaysOfPurchases = 30, DaysOfLeagues = 70, DaysOfRewards = 14, DaysOfLetters = 30, InvitationsKept = 3, SessionsKept = 30;

    void Tidy()
    {
        foreach (var (id, record) in player.trades) ForgetPurchases(content.trades.Find(trade => trade.id == id), record);
        ForgetEvents();
        user.temporary_resources.RemoveAll(resource => !resource.IsValid(now));
        foreach (var results in player.pvp.leagues.Values)
        {
            foreach (var end in results.scores.Keys.Where(IsLongOver).ToList()) results.scores.Remove(end);
            results.claimed.RemoveWhere(IsLongOver);
            results.awarded.RemoveWhere(IsLongOver);
        }
        player.inboxRewards.RemoveAll(reward => (reward.claimedAt ?? reward.expiredAt) < now.AddDays(-DaysOfRewards));
        player.inbox.RemoveAll(letter => letter is { typeId: InboxType.personal, attributes: not { isUrgent: true } }
            && letter.timestamp < now.AddDays(-DaysOfLetters));
        var invitations = player.inbox.FindAll(message => message.typeId == InboxType.club_invite);
        foreach (var old in invitations.SkipLast(InvitationsKept)) player.inbox.Remove(old);

        bool IsLongOver(DateTime end) => end < now.AddDays(-DaysOfLeagues);
    }

    /// <summary>
    /// Limits of a day and a chain look back some days; others count all purchases. The last one always tells that there was one.
    /// </summary>
    void ForgetPurchases(TradeDef? trade, TradeRecordDb record)
    {
        if (trade is { purchase_limit_count: not null } or { retention_days: > 0 } || record.purchased_at is not { Count: > 1 } purchases)
            return;
        var last = purchases[^1];
        purchases.RemoveAll(time => time < now.AddDays(-DaysOfPurchases) && time != last);
    }

    /// <summary>Each event has tracks of its own, and never comes back.</summary>
    void ForgetEvents()
    {
        var roadmaps = content.Roadmaps(now);
        var tracks = roadmaps.SelectMany(roadmap => roadmap.sprint_tracks).Select(track => track.id).ToHashSet();
        foreach (var id in player.tracks.Keys.Where(IsGone).ToList()) player.tracks.Remove(id);
        foreach (var id in player.trackTeams.Keys.Where(IsGone).ToList()) player.trackTeams.Remove(id);
        player.unlockedTracks.RemoveWhere(IsGone);
        player.eventsAwarded.RemoveWhere(IsOver);
        user.event_start_power.RemoveAll(entry => IsOver(entry.roadmapId));

        bool IsGone(int track) => track >= GameContent.FirstEventTrack && !tracks.Contains(track);
        bool IsOver(int roadmap) => !roadmaps.Exists(known => known.id == roadmap);
    }
}
