/*
 * Checks what a club member meets outside the races: a refused change of name, and the way back
 * from the league's team screen. OpenClub enters a club by calling ClubsHandler directly, then
 * opens the Club screen for the taps that follow.
 */
namespace Journeys.Clubs;

public sealed class MemberTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.At(ScreenType.Camp);

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;

    /// <summary>
    /// The first recommended club; there has to be at least one.
    /// </summary>
    ClubDb FindClub() => player.Finish(ServerApi.instance!.GetRecommendedClubs(""))![0];

    void OpenClub(Func<ClubsHandler, Task<ClubDb>> enter)
    {
        player.Finish(enter(ClubsHandler.instance!));
        player.Open(ScreenType.Club);
        player.WaitFor<ClubPanelWithClub>();
    }

    [Fact]
    public void WhoIsRefusedANameStaysInHisClub()
    {
        var taken = FindClub().name;
        OpenClub(static handler => handler.CreateClub("Solo", "", "NLD", 0));
        player.Tap("Manage club");
        player.WaitFor<ClubManagementPopup>();
        player.Tap("Solo");
        player.Press(Key.End);
        // Deletes the old name from its end, one Backspace for each of its four letters, so that
        // only the new name is left in the field.
        foreach (var _ in "Solo") player.Press(Key.Backspace);
        player.Type(taken);
        player.Tap("Save changes");
        player.WaitFor("There is a club with this name already.");
        player.Press(Key.Escape);
        player.Play(1);
        Assert.True(me.club != null, $"Another club is called {taken}, and the leader has lost his own");
    }

    [Fact]
    public void FromTheLeaguesTeamBackLeadsThroughTheClubHome()
    {
        OpenClub(handler => handler.JoinClub(FindClub().id));
        CvcTeamScreen.Open();
        foreach (var screen in new[] { ScreenType.CvcPreplay, ScreenType.Club, ScreenType.Camp })
        {
            // Waits for the transition to end as well, so that Escape is pressed on a screen that
            // has settled.
            player.Until(() => ScreenManager.instance is { inTransition: false } screens && screens.currentScreenType == screen, 10);
            // The club's tabs are steps, too.
            while (ScreenManager.instance!.currentScreenType == screen && screen != ScreenType.Camp)
            {
                player.Press(Key.Escape);
                player.Play(1);
            }
        }
    }
}
