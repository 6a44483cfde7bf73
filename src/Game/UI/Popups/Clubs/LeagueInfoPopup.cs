namespace Game;

/// <summary>What a league is about, and where one stands in it. Until it can, it says so.</summary>
public static class LeagueInfoPopup
{
    public static Task Show(int league, int group) =>
        ComingScreen.Tell($"{Clubs.LeagueToString(league, noviceLeagueDistinguisher: true)} {Clubs.GroupToString(group)}", Clubs.LeagueToSpriteString(league));
}
