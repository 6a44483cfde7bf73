/*
 * Checks the club's data, timers and requests through a Rider, without playing the screens. Join
 * comes first in each test: it starts the timekeepers, moves the clock into a round and enters a
 * club, on which the shared clubs and timers then depend. Finish runs a task to its end, while
 * Until waits for what the game does by itself. Tests that need another time call MoveClockTo,
 * which moves server and game together.
 */
namespace Journeys.Clubs;

/// <summary>The club without its screens.</summary>
public sealed class ClubModelTests : IDisposable
{
    readonly Rider rider = new();

    public void Dispose() => rider.Dispose();

    static Game.Clubs clubs => Game.Clubs.instance!;
    static MiscellaneousTimekeeper timers => TimekeeperManager.instance.miscellaneous!;

    /// <summary>
    /// Sets both clocks to the given time. The offset is counted from the real time, so a later
    /// call replaces an earlier one and does not add to it. Moving only one would let the game and
    /// the server disagree about the round.
    /// </summary>
    void MoveClockTo(DateTime time)
    {
        rider.server.clockOffset = time - DateTime.UtcNow;
        ServerTime.UpdateTime(time, 0);
    }

    /// <summary>Joins a club one hour after a round has begun.</summary>
    ClubDb Join()
    {
        TimekeeperManager.instance.Init();
        var round = rider.Finish(ServerApi.instance!.GetCurrentCvcRound())!;
        // Counted from the end of the round that was current, so the club is joined during a later
        // one.
        MoveClockTo(round.endAt.AddHours(3));
        // Takes the first club that has a rank in the league, and throws if none is offered.
        var open = rider.Finish(ServerApi.instance!.GetRecommendedClubs(""))!.First(static club => club.leagueRank > 0);
        return rider.Finish(new ClubsHandler().JoinClub(open.id));
    }

    [Fact]
    public void AFightCostsItsEnergyOnceAndOnlyWhenTheServerHasAnswered()
    {
        Join();
        Assert.True(clubs.currentRound!.isActive);
        Assert.Equal(clubs.currentRound.endAt, timers.GetTimer(MiscellaneousTimekeeper.CVC_ROUND)!.finishTime);
        var (opponent, energy) = (clubs.allOpponents![0], Player.instance.energy);
        rider.line.loseRequest = "cvcFight";
        // The task is not waited for here: it can't end before the popup about the lost connection
        // has been answered below.
        var fighting = clubs.ChallengeCvCPlayer(opponent, 50);
        rider.Until(static () => Scenes.Find<ConnectionLost>() is { state: PopupState.Opened });
        Assert.Equal(energy, Player.instance.energy);
        Scenes.Find<ConnectionLost>()!.OnClickFirst();
        var fight = rider.Finish(fighting)!;
        // After the repetition the energy is paid once, and there is exactly one report.
        Assert.Equal((energy - Defs.game.cvc.fightEnergyCost, fight.result.report),
            (Player.instance.energy, Assert.Single(clubs.cvcReports)));

        // Also after a look at the opponents and the next start of the game.
        rider.Finish(clubs.DownloadCvcOpponents());
        Assert.Equal([opponent.id], Player.instance.clubMember!.cvc_challenged_players);
        rider.Finish(rider.LogIn());
        Assert.Equal([opponent.id], Player.instance.clubMember!.cvc_challenged_players);
    }

    [Fact]
    public void TheChatHoldsEveryMessageOnce()
    {
        Join();
        var before = clubs.clubChatMessages.Count;
        var mine = rider.Finish(ServerApi.instance!.SendClubChatMessages("Hello!"))!;
        // The player's screen loads the chat while the look of every minute is under way.
        rider.Finish(Task.WhenAll(clubs.RefreshClubChatMessages(), clubs.DownloadClubChatMessageDbs(mine.id),
            clubs.RefreshClubChatMessages()));
        Assert.Single(clubs.clubChatMessages, message => message.id == mine.id);
        // The sorted ids without duplicates equal the list as it stands only if it is in rising
        // order and holds none twice.
        Assert.Equal(clubs.clubChatMessages.Select(static message => message.id).Order().Distinct(),
            clubs.clubChatMessages.Select(static message => message.id));
        Assert.True(before > 0 && ClubsHandler.UnreadMessages());
    }

    [Fact]
    public void ARoundThatEndsIsFollowedByTheNext()
    {
        Join();
        var round = clubs.currentRound!;
        MoveClockTo(round.endAt.AddSeconds(1));
        // The timer first ran to the end of the round. One second later it has to run to the end
        // of the pause.
        var pause = round.endAt.AddSeconds(Defs.game.cvc.resetDurationSeconds + 12);
        rider.Until(() => timers.GetTimer(MiscellaneousTimekeeper.CVC_ROUND)!.finishTime == pause);
        MoveClockTo(pause.AddSeconds(1));
        // The new round has to be active and to follow directly: after number 7 comes 8, for
        // example.
        rider.Until(() => clubs.currentRound is { isActive: true } next && next.id == round.id + 1);
    }

    [Fact]
    public void ANewSpaMembershipBeginsWithABath()
    {
        Join();
        timers.SetClubBenefitSpaMembershipClaimTimer(nowClaimed: true);
        // The timer is kept and asked again after the refresh, so the refresh has to change this
        // same object.
        var next = timers.GetTimer(MiscellaneousTimekeeper.CLUB_BENEFIT_SPA_MEMBERSHIP_CLAIM)!;
        Assert.False(next.isFinished);
        // The server forgets the claims of the last one when the club renews it.
        rider.Finish(clubs.RefreshClubInfo());
        Assert.True(next.isFinished);
    }
}
