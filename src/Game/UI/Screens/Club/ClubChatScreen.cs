/*
 * Shows the chat of the player's club and keeps it up to date while it is open. Clubs holds the
 * messages; InstantiateChatMessages builds all bubbles anew from them whenever the list has to
 * change. Init shows or downloads what there is, follows the events of Clubs and starts a look for
 * news every ten seconds. New messages only bring up a button, whose press rebuilds the list. Much
 * here goes on across awaits, so the code asks afterwards whether the screen still exists.
 */
using SkiaSharp;

namespace Game;

/// <summary>What the members of a club write to each other, and under it what its managers have pinned.</summary>
public sealed partial class ClubChatScreen : UIScreen
{
    /// <summary>
    /// How many older messages are asked for at a time.
    /// </summary>
    const int OlderPage = 5;
    const float RoomAbove = 100, SecondsBetweenLooks = 10;

    /// <summary>Older messages are on their way, perhaps for a screen that has gone since.</summary>
    static bool loadingOlderMessages;

    public SKColor charactersCountColor = new(77, 77, 77), charactersOverLimitColor = new(204, 0, 0);
    /// <summary>
    /// In the order of the list, with the dividers and, at the end, the pinned messages.
    /// </summary>
    readonly List<ClubChatMessageBubble> chatMessageBubbles = [];
    ClubDb? club;
    bool messageInputShown;
    /// <summary>
    /// The first counts the builds of the list, so that an outdated one can give up. The second is
    /// the highest message id at the last build, or 0 for an empty list.
    /// </summary>
    int builds, newestShown;

    /// <summary>The player has seen everything that there is.</summary>
    public static event Action? messagesRead;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.ClubChat);

    static Clubs clubs => Clubs.instance!;
    static ClubDef clubDefs => clubs.clubDef;

    /// <summary>
    /// Kept in the account's local storage. Without one it reads as 0, so every message with a
    /// positive id counts as unread, and what is set is lost.
    /// </summary>
    static int lastSeenMessage
    {
        get => AccountLocalStorage.instance?.lastSeenChatMessageId ?? 0;
        set
        {
            if (AccountLocalStorage.instance is { } seen) seen.lastSeenChatMessageId = value;
        }
    }

    public override void Init(Intent intent)
    {
        base.Init(intent);
        club = Player.instance.club;
        ShowClub();
        messages.loadOlderClubChatMessages += () => LoadOlderChatMessages().Forget();
        // Without a club there is nothing to download, and the list is shown as it is.
        if (clubs.clubChatMessages.Count > 0 || club == null) ShowAll();
        else Download().Forget();
        // Held in a local, so that the handlers are taken off the same object they were added to,
        // even if Clubs.instance has changed by then.
        var chat = clubs;
        Follow(() => chat.messagesRefreshed += TellOfNewMessages, () => chat.messagesRefreshed -= TellOfNewMessages);
        Follow(() => chat.clubDataRefreshed += ShowWhetherMember, () => chat.clubDataRefreshed -= ShowWhetherMember);
        Run(LookForAnswers());
    }

    void ShowAll()
    {
        InstantiateChatMessages(null, dontScroll: false).Forget();
        MarkAsRead();
    }

    /// <summary>Who comes straight here is faster than the look at the start of the game.</summary>
    async Task Download()
    {
        await clubs.DownloadClubChatMessageDbs(lastSeenMessage).ShowLoadingBar().TryOnce();
        if (this.Exists()) ShowAll();
    }

    public override void GoBack() => ClubScreen.Return(ClubTab.Info);

    static void MarkAsRead()
    {
        // Max throws on an empty list, hence the check. The event is raised in either case.
        if (clubs.clubChatMessages.Count > 0) lastSeenMessage = clubs.clubChatMessages.Max(static message => message.id);
        messagesRead?.Invoke();
    }

    /// <summary>Who writes waits for an answer, so the game looks more often than elsewhere.</summary>
    static IEnumerator<Wait?> LookForAnswers()
    {
        while (true)
        {
            // The wait comes first, so the first look is ten seconds after opening. A look isn't
            // waited for, so a slow answer doesn't delay the next one.
            yield return Wait.Seconds(SecondsBetweenLooks);
            LookForNews().Forget();
        }
    }

    /// <summary>Who isn't a member any more gets no messages, and shall hear why.</summary>
    static async Task LookForNews()
    {
        try
        {
            await clubs.RefreshClubChatMessages();
        }
        catch (GraphQLException)
        {
            // A refused request may mean that the player is out of the club. Once
            // clubDataRefreshed is raised and the player has no club, ShowWhetherMember leaves the
            // screen.
            await clubs.RefreshClubInfo();
        }
    }

    void ShowWhetherMember()
    {
        if (Player.instance.club is { } current)
        {
            club = current;
            ShowClub();
        }
        else if (club != null) Leave().Forget();
    }

    /// <summary>A member who is looked at stays open while the others are still the same.</summary>
    void ShowClub()
    {
        // Only a wide page has the aside, and it stays as it is until the members are loaded.
        if (!page.isWide || club?.clubMembers is not { } all) return;
        (pageFigure.active, banner.active) = (false, true);
        banner.Show(club);
        all.Sort();
        var cards = members.sceneObject.FindAll<ClubMemberCardSmall>().ToList();
        // Cards are kept only if the same members stand in the same order. A change of rank alone
        // makes new ones too; otherwise the old cards just get the new values below.
        if (!cards.Select(static card => card.member.user_id).SequenceEqual(all.Select(static member => member.user_id)))
        {
            foreach (var old in cards) old.sceneObject.Destroy();
            cards = [.. all.Select(static _ => new ClubMemberCardSmall())];
            members.sceneObject.Add([.. cards]);
        }
        var sums = clubs.GetObjectiveStatusesNotClamped(club);
        foreach (var (i, card) in cards.Index()) card.Init(all[i], i + 1, sums, inInfoPanel: false);
    }

    async Task Leave()
    {
        // Cleared before the first await, so that another refresh in the meantime doesn't start
        // leaving a second time.
        club = null;
        await ClubScreen.HandleThrownOut();
        if (this.Exists()) GoBack();
    }

    /// <summary>The list stays where the player reads; he sees that there is more.</summary>
    void TellOfNewMessages()
    {
        // If the list was built up to id 40, a message 41 from somebody else brings up the button,
        // but one by the player doesn't.
        newMessagesButton.active =
            clubs.clubChatMessages.Exists(message => message.id > newestShown && message.userId != Player.instance.id_user);
        MakeRoom();
    }

    void ShowNewMessages() => ShowAndRead().Forget();

    async Task ShowAndRead()
    {
        // Waited for, because the build still compares with lastSeenMessage after its frame.
        // Marking first would leave no divider for new messages.
        await InstantiateChatMessages(null, dontScroll: false);
        MarkAsRead();
    }

    /// <summary>The messages are there at once; what parts them comes a frame later, as soon as everything has its place.</summary>
    async Task InstantiateChatMessages(ClubChatMessageDb? scrollToMessage, bool dontScroll)
    {
        // Only the latest build may go on after the frame; an earlier one would put its dividers
        // and pinned messages into a list that is no longer its own.
        var build = ++builds;
        // Goes over a copy, since destroying changes the children.
        foreach (var old in messages.content.sceneObject.children.ToArray())
            if (old != keyboardSpacer.sceneObject) old.Destroy();
        chatMessageBubbles.Clear();
        newestShown = clubs.clubChatMessages.Count == 0 ? 0 : clubs.clubChatMessages.Max(static message => message.id);
        newMessagesButton.active = false;
        // Comes after the button is hidden, because the room depends on it.
        MakeRoom();
        silence.active = clubs.clubChatMessages.Count + clubs.pinnedClubChatMessages.Count == 0;
        foreach (var message in clubs.clubChatMessages) Append(MakeBubble(message), message);
        await Wait.Frame;
        if (!this.Exists() || build != builds) return;

        // With 40 as the last one seen and messages 39, 42 and 43, the divider goes before 42.
        if (chatMessageBubbles.Find(static bubble => bubble.chatMessage.id > lastSeenMessage) is { } unread)
        {
            var divider = Insert(Keys.New_messages, unread, ClubChatMessageBubble.Divider("alert", Skins.Badge(Look.Red)));
            // A message asked for by the caller goes before the first unread one.
            scrollToMessage ??= divider.chatMessage;
        }
        var today = ServerTime.UtcNow.ToLocalTime().Date;
        // The divider for new messages bears the time of the message after it. If that message is
        // also the first of today, this one therefore lands above both.
        if (chatMessageBubbles.Find(bubble => bubble.chatMessage.createdAt.ToLocalTime().Date == today) is { } first)
            Insert(Keys.Today, first, ClubChatMessageBubble.Divider(null, Skins.Chip()));
        // Copied before the pinned messages are appended, so the search by id below can't end at a
        // pinned copy of the same message. They also come too late to be taken for unread or for
        // the first of today.
        var stream = chatMessageBubbles.ToList();
        ShowPinned();
        // The bubbles were added behind the spacer, which has to be last to keep the end of the
        // list free.
        keyboardSpacer.sceneObject.siblingIndex = messages.content.sceneObject.children.Count - 1;
        if (dontScroll) return;
        if (scrollToMessage == null) await messages.ScrollToBottom();
        else messages.ScrollInstantlyToBubble(stream.Find(bubble => bubble.chatMessage.id == scrollToMessage.id), RoomAbove);
    }

    void ShowPinned()
    {
        if (clubs.pinnedClubChatMessages.Count == 0) return;
        Append(ClubChatMessageBubble.Divider("pin", Skins.Chip()), Note(Keys.Pinned, newestShown, ServerTime.UtcNow));
        foreach (var message in clubs.pinnedClubChatMessages) Append(MakeBubble(message), message);
    }

    ClubChatMessageBubble MakeBubble(ClubChatMessageDb message)
    {
        if (message.messageType != ClubChatMessageType.PlayersMessage) return new ClubChatMessageBubbleSystem();
        // A sender who isn't found among the members counts as somebody else.
        var bubble = new ClubChatMessageBubblePlayer(own: SenderOf(message) is { } sender && Clubs.IsPlayer(sender));
        bubble.messagePinToggled += MessagePinToggleClicked;
        return bubble;
    }

    ClubMemberDb? SenderOf(ClubChatMessageDb message) => club == null ? null : Clubs.FindMember(club, message.userId);

    /// <summary>
    /// Puts the bubble at the end of both the visible list and chatMessageBubbles, whose orders
    /// must agree.
    /// </summary>
    void Append(ClubChatMessageBubble bubble, ClubChatMessageDb message)
    {
        bubble.Init(SenderOf(message), message.name, message);
        messages.content.sceneObject.Add(bubble);
        chatMessageBubbles.Add(bubble);
    }

    ClubChatMessageBubble Insert(string text, ClubChatMessageBubble before, ClubChatMessageBubble divider)
    {
        divider.Init(null, null, Note(text, before.chatMessage.id - 1, before.chatMessage.createdAt));
        messages.content.sceneObject.Add(divider);
        // Taking the index of the other bubble pushes that one down by one; the line below does
        // the same in chatMessageBubbles.
        divider.sceneObject.siblingIndex = before.sceneObject.siblingIndex;
        chatMessageBubbles.Insert(chatMessageBubbles.IndexOf(before), divider);
        return divider;
    }

    static ClubChatMessageDb Note(string text, int id, DateTime at) =>
        new() { id = id, createdAt = at, message = text, messageType = ClubChatMessageType.AdditionalInfo };

    /// <summary>The same message may be held twice.</summary>
    void MessagePinToggleClicked(ClubChatMessageDb toggled)
    {
        foreach (var held in clubs.clubChatMessages.Concat(clubs.pinnedClubChatMessages))
            if (held.id == toggled.id) held.isPinned = toggled.isPinned;
        // Taken out first in any case, so that a message pinned again isn't in the list twice.
        clubs.pinnedClubChatMessages.RemoveAll(message => message.id == toggled.id);
        if (toggled.isPinned) clubs.pinnedClubChatMessages.Add(toggled);
        clubs.pinnedClubChatMessages.Sort();
        // The player has just pressed something in the list, so it is rebuilt without scrolling.
        if (this.Exists()) InstantiateChatMessages(null, dontScroll: true).Forget();
    }

    async Task LoadOlderChatMessages()
    {
        // One request at a time, for all screens together, since the flag is static. Without any
        // message there is no id to ask before, and Min would throw.
        if (loadingOlderMessages || clubs.clubChatMessages.Count == 0) return;
        loadingOlderMessages = true;
        try
        {
            // If the oldest message held is 120, this asks for up to five before 120.
            var older = await ServerApi.instance!.GetClubChatMessagesBeforeGivenId(clubs.clubChatMessages.Min(static message => message.id),
                OlderPage).ShowLoadingBar();
            if (older is not { Count: > 0 }) return;
            clubs.SetChatMessages([.. older, .. clubs.clubChatMessages]);
            // Scrolls to the first of the added messages, as a rebuilt list would otherwise go to
            // the unread ones or to its end.
            if (this.Exists()) await InstantiateChatMessages(older[0], dontScroll: false);
        }
        finally
        {
            // Also reached after an empty answer or a failure, so the next pull can ask again.
            loadingOlderMessages = false;
        }
    }
}
