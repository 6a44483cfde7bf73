/*
 * Follows a returning player who hires a second rider, wins a race with both and finds the team
 * again after a restart. The test goes through the screens as a player would, by tapping texts,
 * and waits for slides to end before it goes on. Team and gold are noted just before the restart
 * and compared after it.
 */
namespace Journeys.Riders;

/// <summary>How a team comes together.</summary>
public sealed class RecruitmentTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.Returning();

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    /// <summary>
    /// Sorted, so that two teams compare equal whatever order the riders come in.
    /// </summary>
    static string[] Team() => [.. Cyclists.instance.GetCurrentTeam().Select(static rider => $"{rider.id} {rider.name}").Order()];

    void ComeHome()
    {
        player.Start();
        player.WaitForHome();
        player.Until(static () => ScreenManager.instance is { inTransition: false });
    }

    /// <summary>
    /// A screen that is still sliding in doesn't count, since taps could go astray.
    /// </summary>
    void WaitForScreen<T>() where T : UIScreen => player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: T });

    /// <summary>Achievements can lie over it.</summary>
    void TapPast(string what) => player.Until(() => !player.TryTap("Collect") && player.TryTap(what), what: $"'{what}' to be tapped");

    [Fact]
    public void AfterTheFirstRaceASecondRiderIsHiredAndBothWinTheSecond()
    {
        ComeHome();
        var track = Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.trackNumber == 2);
        PreplayScreen.Open(track);
        WaitForScreen<PreplayScreen>();
        Assert.True(LocalDefs.instance.recruitAvailability!.isAvailable);
        TapPast("Visit");
        WaitForScreen<RecruitmentScreen>();
        // Both are read before the hire, because the gold and the list of unhired riders change
        // with it.
        var (gold, price) = (me.gold, Cyclists.instance.GetUnhiredProspects()[0].cost_gold);
        TapPast($"{price}");
        player.Until(static () => me.recruit_buyer == 1);
        Assert.Equal((2, gold - price), (Cyclists.instance.GetCurrentTeam().Count, me.gold));

        // For the first one there is an achievement.
        player.Tap("Collect");
        player.Until(static () => GamePlayer.Find<AbstractPopup>() == null);
        player.Press(Key.Escape);
        WaitForScreen<PreplayScreen>();
        // Copied, because frames run inside the loop and the crew may change meanwhile.
        foreach (var card in GamePlayer.Find<PreplayScreen>()!.crew.crewCards.ToList())
        {
            TapPast(card.name);
            player.Until(() => card.state == CyclistCard.State.Team);
        }
        // A round that tapped something counts as not done, so the buttons may come in any order.
        // It ends when none is left and the race is there.
        player.Until(() => !player.TryTap("Collect", "Race anyway", "Race") && GamePlayer.Find<MinigameCanvas>() != null);
        player.RideRace();
        player.Until(() => me.races_win >= 2);
        Assert.All(Cyclists.instance.GetCurrentTeam(), static rider => Assert.NotEqual(0, rider.races_played));
        player.Play(2);
        var (team, left) = (Team(), me.gold);

        player.Restart();
        player.WaitForHome();
        Assert.Equal(team, Team());
        Assert.Equal((2, left), (team.Length, me.gold));
    }
}
