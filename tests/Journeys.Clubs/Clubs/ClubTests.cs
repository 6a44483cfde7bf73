using Backend;
using Localization;
using System.Text.Json;

namespace Journeys.Clubs;

public sealed class ClubTests : IDisposable
{
    GamePlayer player = null!;

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    static ClubMemberCardSmall CardOf(Func<ClubMemberDb, bool> whom) =>
        Scenes.Find<ClubPanelWithClub>()!.sceneObject.FindAll<ClubMemberCardSmall>().First(card => whom(card.member));

    /// <summary>Until the club is shown, and nothing more is asked for.</summary>
    void WaitForClub() => player.Until(static () => GamePlayer.Find<ClubPanelWithClub>() != null
        && GamePlayer.Find<ClubMemberCardSmall>() != null && !Modules.GraphQL.GraphQLClient.anyPending);

    [Fact]
    public void APlayerLooksAtClubsJoinsOneAndLeavesIt()
    {
        player = GamePlayer.At(ScreenType.Club);
        player.WaitFor<ClubCard>();
        var found = GamePlayer.Find<ClubCard>()!.club;
        player.Tap(found.name);
        player.Tap("Members");
        player.WaitFor<ClubMemberCardSmall>();
        player.Tap("Join");
        WaitForClub();
        Assert.Equal((found.id, ClubRole.Member), (me.club!.id, me.clubMember!.role));
        // No two look the same.
        Assert.Equal(me.club.member_count,
            me.club.clubMembers!.Select(static member => global::Game.Clubs.GetFace(me.club, member.user_id)).Distinct().Count());

        player.Tap("Upgrades");
        player.WaitFor<UpgradesPanel>();
        player.Play(0.5f);
        player.Press(Key.Escape);
        WaitForClub();

        player.Restart();
        player.WaitForHome();
        player.Open(ScreenType.Club);
        WaitForClub();
        Assert.Equal(found.id, me.club!.id);
        player.Tap("Leave club");
        player.Tap("Yes");
        player.WaitFor<ClubCard>();
        Assert.Null(me.club);
        player.Restart();
        player.WaitForHome();
        Assert.Null(me.club);
        Assert.DoesNotContain(player.errors, static error => error.Contains("Club"));
    }

    /// <summary>An hour before the clubs' day ends.</summary>
    void StandBeforeAFullChest()
    {
        player = GamePlayer.At(ScreenType.Camp);
        var now = ServerTime.UtcNow;
        player.MoveClock(now.AddHours(3).Date.AddHours(21) - now);
        player.Open(ScreenType.Club);
        player.WaitFor<ClubCard>();
        player.Finish(ClubsHandler.instance!.JoinClub(Scenes.Find<ClubPanelNoClub>()!.sceneObject.FindAll<ClubCard>()
            .Select(static card => card.club).First(static club => club.clubPoints > 400).id));
        player.Open(ScreenType.Camp);
        player.Open(ScreenType.Club);
        WaitForClub();
    }

    /// <summary>Without a connection the game goes on showing it.</summary>
    [Fact]
    public void AChestThatWasNotOpenedInTimeComesByMail()
    {
        StandBeforeAFullChest();
        player.line.isCut = true;
        player.MoveClock(TimeSpan.FromHours(54));
        player.line.isCut = false;
        player.Tap("WoodenChest");
        player.Until(static () => GamePlayer.Find<ClubChestPanel>()!.chestStatus == ChestStatus.Locked);
        player.Until(static () => GameCoreEngine.GameCore.instance.inboxRewardDbs.Exists(static letter =>
            letter.title == "An unopened chest" && letter.rewards.Exists(static item => item.type == ResourceType.gold)), 90);
        var items = me.merge_items.Sum(static item => item.amount);
        player.Restart();
        player.WaitForHome();
        Assert.True(me.merge_items.Sum(static item => item.amount) > items);
    }

    [Fact]
    public void AChestIsOpenedOnceADay()
    {
        StandBeforeAFullChest();
        var gold = me.gold;
        player.Tap("WoodenChest");
        player.Tap("Click to open");
        Assert.True(me.claimed_club_chests[0] && me.gold > gold);
        player.Tap("Claim");
        gold = me.gold;
        player.Tap("WoodenChest");
        player.Play(2);
        Assert.Equal(gold, me.gold);

        // The clubs' day ends while he looks.
        player.MoveClock(TimeSpan.FromHours(1.1));
        player.Until(static () => !me.claimed_club_chests[0] && GamePlayer.Find<ClubChestPanel>()!.chestStatus == ChestStatus.Locked, 90);
    }

    [Fact]
    public void AFounderHandsHisClubOverAndLeaves()
    {
        player = GamePlayer.At(ScreenType.Club);
        player.Tap("Create club");
        player.Tap("Club name");
        player.Type("No");
        var gold = me.gold;
        player.Tap("Price");
        player.Tap("close");
        player.Tap("No");
        player.Type(" <b>Mercy");
        player.Tap("Price");
        WaitForClub();
        Assert.Equal(("No <b>Mercy", ClubRole.Leader, gold - Defs.game.club.creationPrice), (me.club!.name, me.clubMember!.role, me.gold));
        player.WaitFor("No <b>Mercy");

        // Within an hour others come, without a word from the player.
        player.MoveClock(TimeSpan.FromHours(1));
        player.Until(static () => me.club!.member_count > 3
            && Scenes.Find<ClubPanelWithClub>()!.sceneObject.FindAll<ClubMemberCardSmall>().Count == me.club.member_count, 90);
        var heir = me.club!.clubMembers!.First(static member => member.role == ClubRole.Member).user_id;
        foreach (var (role, questions) in new[] { (ClubRole.Assistant, 1), (ClubRole.Leader, 2) })
        {
            CardOf(member => member.user_id == heir).sceneObject.Find<Button>()!.Click();
            player.Tap("Promote");
            for (var i = 0; i < questions; i++)
            {
                player.WaitFor<Dialog>();
                player.Tap("Yes");
                player.Until(static () => GamePlayer.Find<Dialog>() is not { state: PopupState.Closing });
            }
            player.Until(() => me.club!.clubMembers!.Find(member => member.user_id == heir)!.role == role);
        }
        Assert.Equal(ClubRole.Assistant, me.clubMember!.role);

        var left = me.club;
        player.Tap("Manage club");
        player.WaitFor<ClubManagementPopup>();
        player.Tap("Leave club");
        player.Tap("Yes");
        player.WaitFor<ClubCard>();
        Assert.Null(me.club);
        var now = player.Finish(ServerApi.instance!.GetClubDbById(left.id))!;
        Assert.Equal(heir, now.clubMembers!.Single(static member => member.role == ClubRole.Leader).user_id);
        Assert.DoesNotContain(now.clubMembers!, static member => member.user_id == me.id_user);
    }

    [Fact]
    public void WhatGetsLostOnTheWayCostsNothing()
    {
        player = GamePlayer.At(ScreenType.Camp);
        player.line.isCut = true;
        player.Open(ScreenType.Club);
        player.Until(() => player.TryTap("OK") && player.Sees("Try again"));
        player.line.isCut = false;
        player.Until(() => GamePlayer.Find<ClubCard>() != null || player.TryTap("OK", "Try again") && false);

        // The club is founded, but the round of its league can't be asked for.
        player.Tap("Create club");
        player.Tap("Club name");
        player.Type("L'Aube");
        player.line.loses = static request => request.Contains("getCurrentCvcRound");
        player.line.loseAnswer = "createClub";
        var gold = me.gold;
        player.Tap("Price");
        player.Tap("Try again");
        player.Tap("OK");
        player.line.loses = null;
        WaitForClub();
        Assert.Equal(("L’Aube", gold - Defs.game.club.creationPrice), (me.club!.name, me.gold));

        player.line.loseAnswer = "leaveClub";
        player.Tap("Manage club");
        player.Tap("Leave club");
        player.Tap("Yes");
        player.Tap("Try again");
        player.WaitFor("Create club");
        Assert.Null(me.club);
    }

    [Fact]
    public void WhoAcceptsAnInvitationOnABadLineIsInTheClub()
    {
        player = GamePlayer.At(ScreenType.Camp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            var club = new Others(content).Clubs(DateTime.UtcNow).First(static club => club.member_count < club.max_member_count);
            him.inbox.Add(new()
            {
                id = him.NextId(), typeId = InboxType.club_invite, timestamp = DateTime.UtcNow, title = "club",
                message = "you_were_invited_by_club",
                attributes = new() { invite_club_id = club.id, clubName = club.name },
            });
        });
        Assert.Null(me.club);
        InboxPopup.Show().Forget();
        player.Tap("Invitations");
        player.line.loseRequest = "getPlayersClub";
        player.Tap("Accept");
        player.Tap("Try again");
        player.Until(static () => me.club != null);
    }

    [Fact]
    public void WhoeverIsThrownOutHearsOfItAndFindsTheNextClub()
    {
        player = GamePlayer.Returning();
        var secret = SavedGame.Create(Path.Combine(player.folder, "backend.db"), LatePlayer.Become, isInClub: false);
        player.Start().WaitForHome();
        var token = Ask(null, $"mutation {{ loginDevice(loginDeviceInput: {{deviceSecret: \"{secret}\"}}) {{ access_token }} }}")
            .GetProperty("loginDevice").GetProperty("access_token").GetString();
        Ask(token,
            "mutation { createClub(args: {name: \"Short Stay\", description: \"\", country: \"NLD\", min_member_power: 0}) { id } }");

        player.Open(ScreenType.Club);
        player.Tap("Search for a club");
        player.Type("short");
        player.Press(Key.Enter);
        player.Tap("Short Stay");
        player.Tap("Join");
        WaitForClub();
        var (joined, kick) = (me.club!.id, $"mutation {{ kickFromClub(args: {{userId: \"{me.id_user}\"}}) {{ result }} }}");
        Ask(token, kick);
        // The game looks once a minute.
        player.Until(static () => me.club == null, 90);
        player.Tap("close");
        player.WaitFor<ClubCard>();

        // In the chat he doesn't wait for an answer that never comes.
        player.Finish(ClubsHandler.instance!.JoinClub(joined));
        player.Open(ScreenType.ClubChat);
        Ask(token, kick);
        player.Tap("close");
        player.WaitFor<ClubCard>();

        // Asking for it again is no way back in.
        var refused =
            Assert.Throws<Modules.GraphQL.GraphQLException>(() => player.Finish(ServerApi.instance!.SendClubChatMessages("Hey!")));
        Assert.Equal(Keys.you_are_not_club_member, refused.errors![0].message);
    }

    /// <summary>Another player's game, elsewhere.</summary>
    JsonElement Ask(string? token, string query)
    {
        using var client = new HttpClient(player.line, disposeHandler: false);
        if (token != null) client.DefaultRequestHeaders.Authorization = new("Bearer", token);
        var answer = player.Finish(Task.Run(async () =>
        {
            var reply = await client.PostAsync("http://server", new StringContent(JsonSerializer.Serialize(new { query })));
            return await reply.Content.ReadAsStringAsync();
        }));
        return JsonElement.Parse(answer).GetProperty("data");
    }
}
