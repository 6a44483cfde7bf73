/*
 * Plays the life inside a club: chatting, spending prestige, claiming a benefit and pinning a
 * message. OpenClub brings a player into a club by the given way and leaves him on its screen, and
 * the tests go on from there by taps. They compare the lists the game holds with what the server
 * answers, partly after requests were lost. Upgrade is the shared way to order a member slot and
 * leaves the outcome to its caller.
 */
namespace Journeys.Clubs;

public sealed class ClubLifeTests : IDisposable
{
    GamePlayer player = null!;

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    static List<ClubChatMessageDb> chat => global::Game.Clubs.instance!.clubChatMessages;

    /// <summary>
    /// The player is created before enter is called, so enter may use the field itself. The club is
    /// entered from the camp, and the club screen opens with the membership already there.
    /// </summary>
    void OpenClub(Func<ClubsHandler, Task<ClubDb>> enter)
    {
        player = GamePlayer.At(ScreenType.Camp);
        player.Finish(enter(ClubsHandler.instance!));
        player.Open(ScreenType.Club);
        player.WaitFor<ClubPanelWithClub>();
    }

    [Fact]
    public void AGreetingIsAnswered()
    {
        OpenClub(handler => handler.JoinClub(player.Finish(ServerApi.instance!.GetRecommendedClubs(""))![0].id));
        player.Tap("Chat");
        // A second tap at the same place would count for the first button.
        player.Play(1);
        player.Tap("Write a message");
        player.Type("...");
        player.Press(Key.Enter);
        player.Tap("close");
        // The text that was not sent has stayed in the field, and the typing goes on behind it.
        player.Tap("...");
        player.Type("Hello <b>all");
        // Loses each such request until it is set back to null, which has to happen before "Try
        // again".
        player.line.loses = static request => request.Contains("insertClubMessage");
        player.Press(Key.Enter);
        player.WaitFor("No connection");
        player.line.loses = null;
        player.Tap("Try again");
        // The chat looks for news by itself, and may know it before it is shown: an answer would come with it then.
        player.Until(static () => ScreenManager.instance!.currentScreen!.sceneObject.FindAll<ClubChatMessageBubblePlayer>()
            .Exists(static bubble => bubble.chatMessage.message == "...Hello <b>all"));
        // Single also shows that neither the three dots alone nor the lost attempt has become a
        // message of its own.
        var mine = chat.Single(static message => message.userId == me.id_user && message.messageType == ClubChatMessageType.PlayersMessage);

        player.MoveClock(TimeSpan.FromMinutes(2));
        // A higher id means a later message, so the greetings that were there before don't count
        // as an answer.
        player.Until(() => chat.Exists(message => message.id > mine.id && message.userId != me.id_user));
        var answer = chat.First(message => message.id > mine.id && message.userId != me.id_user);
        player.Tap("New messages");
        player.WaitFor(answer.message);
        // The first one may only put the pen away.
        player.Press(Key.Escape);
        player.Play(1);
        // Pressed again only if the first one has not led back, or it would leave the club as
        // well.
        if (GamePlayer.Find<ClubPanelWithClub>() == null) player.Press(Key.Escape);
        player.WaitFor<ClubPanelWithClub>();

        player.Restart();
        player.WaitForHome();
        player.Open(ScreenType.ClubChat);
        player.Until(() => chat.Exists(message => message.id == answer.id && message.message == answer.message));
        player.WaitFor(answer.message);
    }

    [Fact]
    public void TheLeaderSpendsWhatTheClubHas()
    {
        OpenClub(static handler => handler.CreateClub("Savers", "", "NLD", 0));
        // A new club has too little prestige, so this order is refused and no upgrade may be
        // noted.
        Upgrade();
        player.WaitFor("Not enough prestige");
        player.Tap("close");
        Assert.Empty(me.club!.currentUpgradeIds);

        // The others bring some every day.
        player.MoveClock(TimeSpan.FromDays(7));
        player.Until(static () => me.club!.prestige_points > 100, 90);
        // Prestige keeps coming in, so it is read right before the order.
        var (before, cost) = (me.club!.prestige_points, Defs.GetClubUpgradeDef(ClubUpgradeEffectType.MEMBER_SLOT, 1).cost);
        Upgrade();
        player.WaitFor("Your club has grown!");
        player.Tap("close");
        Assert.Equal((before - cost, 1), (me.club.prestige_points, me.club.currentUpgradeIds.Count));
        // The line above looks at the game's own copy. This one asks the server, which has to have
        // booked the same price.
        Assert.Equal(before - cost, player.Finish(ServerApi.instance!.GetPlayersClubDb())!.prestige_points);

        player.Tap("Benefits");
        player.Play(1);
        Scenes.Find<UpgradesPanel>()!.sceneObject.FindAll<ClubBenefitCard>()
            .First(static card => card.benefitDef.isClaimable).sceneObject.Find<PushButton>()!.Click();
        player.Tap("Yes");
        player.WaitFor("Done!");
        player.Tap("close");
        // Whoever is full comes back later.
        var energy = me.energy;
        // One below the limit leaves too little room for the benefit, so the first "Claim" must
        // not use it up. The old value is put back before the second.
        me.energy = me.totalMaxEnergyReward - 1;
        player.Tap("Claim");
        player.Tap("close");
        me.energy = energy;
        player.Tap("Claim");
        player.Until(() => me.energy > energy);
        // The next bath is ready in eight hours.
        player.WaitFor("7:59:");
    }

    [Fact]
    public void TheLeaderPinsAMessageAndTakesItOff()
    {
        OpenClub(static handler => handler.CreateClub("Pinners", "", "NLD", 0));
        player.Finish(ServerApi.instance!.SendClubChatMessages("Rules: no rules"));
        // The message went past the chat screen, so the game has to load it before it can be
        // pinned there.
        player.Finish(global::Game.Clubs.instance!.DownloadClubChatMessageDbs(0));
        player.Tap("Chat");
        player.Play(1);
        player.Tap("Pin");
        player.WaitFor("Pinned");
        Assert.Single(player.Finish(ServerApi.instance!.GetClubPinnedMessages())!);
        player.Play(1);

        // The same button takes the pin off. The request is lost once, and after the repetition
        // both the server's list and the game's chat have to be without it.
        player.line.loseRequest = "unpinClubMessage";
        player.Tap("Pin");
        player.Tap("Try again");
        player.Until(() => !player.Sees("Pinned"));
        Assert.Empty(player.Finish(ServerApi.instance!.GetClubPinnedMessages())!);
        Assert.DoesNotContain(chat, static message => message.isPinned);
    }

    /// <summary>
    /// Opens the list, picks the card by its type and clicks its button directly instead of tapping
    /// a place on the screen. It returns right after confirming, so the caller waits for success or
    /// refusal.
    /// </summary>
    void Upgrade()
    {
        player.Tap("Upgrades");
        player.WaitFor<ClubUpgradeCard>();
        player.Play(1);
        Scenes.Find<UpgradesPanel>()!.sceneObject.FindAll<ClubUpgradeCard>()
            .First(static card => card.upgradeDef.type == ClubUpgradeEffectType.MEMBER_SLOT).sceneObject.Find<PushButton>()!.Click();
        player.WaitFor<Dialog>();
        player.Tap("Upgrade");
    }
}
