namespace GameCoreEngine;

/// <summary>The table of a running league period as it was last fetched.</summary>
public class PvpLeaderboard
{
    public PvpLeaderboard(PvpLeaderboardType type, List<PvpTeamDb> rows, DateTime creationTime)
    {
        this.type = type;
        this.creationTime = creationTime;
        contestants = [.. rows.OrderBy(row => row.position).Select(row => new PvpContestant(row, type))];
        self = contestants.Find(contestant => contestant.userId == Player.instance?.id_user);
    }

    public PvpLeaderboardType type { get; set; }
    /// <summary>In the order of their places.</summary>
    public List<PvpContestant> contestants { get; set; }
    public DateTime creationTime { get; set; }
    public PvpContestant? self { get; set; }

    public int selfPosition => self?.position ?? -1;

    /// <summary>True when the board must be fetched again: the player is not on it, or has changed places.</summary>
    public bool SetSelfScore(int score)
    {
        if (self == null) return true;
        self.score = score;
        var hasMoved = GetBetterContestant()?.score < score || GetWorseContestant()?.score > score;
        if (hasMoved) RefreshOrder();
        return hasMoved;
    }

    public PvpContestant? GetBetterContestant() => contestants.ElementAtOrDefault(IndexOfSelf() - 1);

    public PvpContestant? GetWorseContestant() => IndexOfSelf() is >= 0 and var index ? contestants.ElementAtOrDefault(index + 1) : null;

    int IndexOfSelf() => self == null ? -1 : contestants.IndexOf(self);

    public void RefreshOrder()
    {
        contestants = [.. contestants.OrderByDescending(contestant => contestant.score)];
        for (var i = 0; i < contestants.Count; i++) contestants[i].position = i + 1;
    }

    public PvpContestant? GetContestantByPosition(int position) => contestants.ElementAtOrDefault(position - 1);
}
