namespace Game;

/// <summary>Which kind of race a team's power is reckoned for.</summary>
public enum GameMode { Standard = 0, PvP = 1, CvC = 2 }
