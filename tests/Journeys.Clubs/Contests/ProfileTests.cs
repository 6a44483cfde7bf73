/*
 * Taps people's names in different places of the game and checks that the profile that opens
 * belongs to the person who was tapped. Each test first sets the player field, which all helpers
 * drive and Dispose ends. Look opens one profile on top of whatever is open and hands it back;
 * Close takes away one popup, so a test closes as many times as popups lie on one another. The
 * other tests cut the line under two quick taps, and let a leader invite somebody from a profile.
 */
namespace Journeys.Contests;

/// <summary>A tap on a name shows who that is.</summary>
public sealed class ProfileTests : IDisposable
{
    GamePlayer player = null!;

    public void Dispose() => player.Dispose();

    /// <summary>
    /// The search is lazy, so each Count, Any or Last walks the scene as it is at that moment. That
    /// is why a condition given to Until notices popups that open later.
    /// </summary>
    static IEnumerable<T> All<T>() where T : Component => Scenes.active.roots.SelectMany(static root => root.FindAll<T>());

    /// <summary>
    /// Skips as many profiles as were open before the tap, so an older profile of the same person
    /// can't end the wait. With one open already, only a second one with the right name counts.
    /// </summary>
    UserDetailPopup Look(Widget at, string name)
    {
        player.Play(0.6f);
        // Has to be counted before the tap, or the new profile could be among those skipped.
        var open = All<UserDetailPopup>().Count();
        player.Tap(at);
        player.Until(() => All<UserDetailPopup>().Skip(open).Any(popup => popup.window.active && popup.playerName.text == name),
            what: $"the profile of {name}");
        player.Play(0.4f);
        // Relies, like the Skip above, on a newer popup being found after the older ones.
        return All<UserDetailPopup>().Last();
    }

    /// <summary>The first of a list in a popup, and away again.</summary>
    void LookAtFirst<T>() where T : AbstractPopup
    {
        player.WaitFor<T>();
        // The popup can be there before its rows, so the first row gets a wait of its own.
        player.Until(static () => GamePlayer.Find<PersonRow>() != null);
        var row = GamePlayer.Find<PersonRow>()!;
        // The row's text may have markup after the name, and the profile shows the bare name: "Ann
        // <b>7</b>" is cut to "Ann".
        Look(row, row.nameText.text.Split('<')[0].Trim());
        // The first call takes away the profile, the second the popup with the list.
        Close();
        Close();
    }

    void Close()
    {
        // Needs an open popup, since the count can't fall below zero. Waiting for it to fall makes
        // several calls in a row close one popup each.
        var open = All<AbstractPopup>().Count();
        player.Press(Key.Escape);
        player.Until(() => All<AbstractPopup>().Count() < open);
    }

    [Fact]
    public void SomebodyIsTheSameWhereverHeIsMet()
    {
        player = GamePlayer.At(ScreenType.Leaderboard);
        player.WaitFor<LeaderboardEntry>();
        // The way goes on through the club's name, so an entry without a club won't do.
        var entry = All<LeaderboardEntry>().First(static entry => entry.data.clubName != null);
        var profile = Look(entry, entry.data.name);
        Assert.Equal(($"{entry.data.value:N0} {TmpIcons.power}", $"{entry.data.placement}", entry.data.clubName),
            (profile.playerPower.text, profile.playerPosition.text, profile.clubName.text));
        player.TakePicture("profile");

        // From the profile to the player's club, and from there to a member.
        player.Tap(entry.data.clubName!);
        player.WaitFor<ClubMemberCardSmall>();
        var member = GamePlayer.Find<ClubMemberCardSmall>()!;
        profile = Look(member, member.member.user.name);
        Assert.Equal(entry.data.clubName, profile.clubName.text);
        // The member's profile, the club and the first profile lie on one another.
        for (var i = 0; i < 3; i++) Close();

        player.Open(ScreenType.PvpHistory);
        player.WaitFor<PvpResultEntry>();
        var winner = GamePlayer.Find<PvpResultEntry>()!;
        Look(winner, winner.data.name);
        Close();

        // With no opponents known and a slow answer, the popup must show that it is loading, and
        // not yet say that there are none.
        PvpNextOpponentsPopup.SetNextOpponents([]);
        player.line.delay = 2;
        player.Open(ScreenType.Pvp);
        player.Tap("people");
        player.Play(0.5f);
        Assert.True(GamePlayer.Find<PvpNextOpponentsPopup>() is { loadingAnimation.active: true, noOpponentsText.active: false });
        player.line.delay = 0;
        LookAtFirst<PvpNextOpponentsPopup>();
        // Nobody awaits the popup here; LookAtFirst waits until it is there.
        EventLeaderboardPopup.Show(Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.IsAvailable())!).Forget();
        LookAtFirst<EventLeaderboardPopup>();

        // The inner request has to be finished first, as its first club is the one to join.
        player.Finish(ClubsHandler.instance!.JoinClub(player.Finish(ServerApi.instance!.GetRecommendedClubs(""))![0].id));
        player.Open(ScreenType.ClubChat);
        player.Until(static () => All<ClubChatMessageBubblePlayer>().Any());
        // Bubbles without a sender have no profile to open.
        var message = All<ClubChatMessageBubblePlayer>().Last(static bubble => bubble.sender != null);
        player.TakePicture("profile-chat");
        player.Tap(message.sender!.user.name);
        player.Until(() => GamePlayer.Find<UserDetailPopup>()?.playerName.text == message.sender.user.name);
    }

    [Fact]
    public void TwoTapsAndALostConnection()
    {
        player = GamePlayer.At(ScreenType.Leaderboard);
        player.WaitFor<LeaderboardEntry>();
        // Keeps the place and not the entry, because the list is left and shown again before the
        // same spot is tapped once more.
        var place = Eyes.PlaceOf(GamePlayer.Find<LeaderboardEntry>()!);
        player.Play(0.6f);
        player.line.isCut = true;
        player.Tap(place);
        player.Tap(place);
        player.WaitFor("connection", 60);
        player.TakePicture("profile-lost");
        player.Tap("OK");
        // One OK has to be enough, although two taps asked for the profile.
        player.Until(static () => !AbstractPopup.isAnyOpen);
        player.Tap("Top clubs");
        player.WaitFor("We are still counting", 60);
        player.Tap("Top 10");
        player.Play(0.6f);
        player.line.isCut = false;
        player.Tap(place);
        player.Tap(place);
        player.WaitFor<UserDetailCyclistCard>();
        // The card shows that the profile has been filled; by then the second tap must not have
        // opened another.
        Assert.Single(All<UserDetailPopup>());
        player.Tap("calendar");
        // The calendar has to do both: lead to the season and take the profile away.
        player.Until(static () => ScreenManager.instance!.currentScreenType == ScreenType.SeasonPass && !All<UserDetailPopup>().Any());
    }

    [Fact]
    public void ALeaderInvitesSomebodyWithoutAClub()
    {
        // The best come to strong players only.
        player = GamePlayer.At(ScreenType.Leaderboard, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            him.user.highest_power = 5000;
        });
        // Founding a club makes him its leader, and a club of his own is what he invites to.
        player.Finish(ClubsHandler.instance!.CreateClub("Alone", "", "NLD", 0));
        player.WaitFor<LeaderboardEntry>();
        var (member, free) = (All<LeaderboardEntry>().First(static entry => entry.data.clubName != null),
            All<LeaderboardEntry>().First(static entry => entry.data.clubName == null));
        // A member of another club can't be invited.
        Assert.False(Look(member, member.data.name).inviteToClubPanel.interactable);
        Close();
        var profile = Look(free, free.data.name);
        player.TakePicture("profile-invite");
        // The first invitation gets lost on its way, so he is asked to try again, and the second
        // attempt has to succeed.
        player.line.loseRequest = "inviteUserToClub";
        player.Tap("Invite to your club");
        player.Tap("Invite");
        player.Tap("Try again");
        player.WaitFor("The invitation is on its way.");
        player.Press(Key.Escape);
        player.Play(0.5f);
        // Looks at the same profile as before: once somebody is invited, the panel can't be used
        // again.
        Assert.False(profile.inviteToClubPanel.interactable);

        player.MoveClock(TimeSpan.FromMinutes(6));
        player.Until(() => Player.instance.club!.clubMembers!.Exists(member => member.user_id == free.data.userId), 120);
    }
}
