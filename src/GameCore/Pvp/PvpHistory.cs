namespace GameCoreEngine;

/// <summary>A league period that is over, with the reward to claim.</summary>
public class PvpHistory
{
    public event Action<PvpHistory>? rewardClaimed;

    public readonly PvpHistoryDb data;

    public PvpHistory(PvpHistoryLeaderboardType type, PvpHistoryDb data)
    {
        this.data = data;
        this.type = type;
        reward = data.reward;
        date = new(data.year, data.month, data.day);
        // Without a reward the player had no place, whatever the server says.
        if (reward == null) data.position = -1;
        contestants = [.. data.leaderboard.OrderBy(row => row.position).Select(row => new PvpContestant(row, type))];
        self = contestants.Find(contestant => contestant.userId == Player.instance?.id_user);
    }

    public Resource? reward { get; }
    public DateTime date { get; }
    public PvpHistoryLeaderboardType type { get; }
    /// <summary>In the order of their places.</summary>
    public List<PvpContestant> contestants { get; }
    public PvpContestant? self { get; }

    public int selfPosition => data.position;
    public bool isValid => contestants.Count > 0;
    public bool isRewardClaimed { get => data.rewardClaimed; set => data.rewardClaimed = value; }

    /// <summary>Marks the reward as claimed, after the server has given it.</summary>
    public void ClaimReward()
    {
        isRewardClaimed = true;
        rewardClaimed?.Invoke(this);
    }
}
