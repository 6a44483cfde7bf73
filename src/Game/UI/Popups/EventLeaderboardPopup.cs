namespace Game;

/// <summary>Who has won the most on an event.</summary>
public static class EventLeaderboardPopup
{
    public static Task Show(Roadmap roadmap) => ComingScreen.Tell(Keys.Leaderboard, "podium");
}
