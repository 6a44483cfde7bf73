namespace GameCoreEngine;

public enum PvpLeaderboardType { DAY = 0, MONTH = -1, WEEKLY = 1 }

/// <summary>Days back, last month, last week.</summary>
public enum PvpHistoryLeaderboardType { DAY_1 = 1, DAY_2 = 2, DAY_3 = 3, MONTH_1 = -2, WEEK_1 = -3 }

public enum PvpFightType { Standard = 0, PowerDecrease = 1, PowerBoost = 2 }
