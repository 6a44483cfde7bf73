namespace Game;

/// <summary>The messages of the club that this machine knows, oldest first.</summary>
partial class Clubs
{
    const int KnownBefore = 5;

    /// <summary>New messages were looked for, and perhaps found.</summary>
    public event Action? messagesRefreshed;

    public List<ClubChatMessageDb> clubChatMessages { get; set => field = value ?? []; } = [];
    public List<ClubChatMessageDb> pinnedClubChatMessages { get; set => field = value ?? []; } = [];

    public void SetChatMessages(List<ClubChatMessageDb>? messages) => clubChatMessages = messages!;
    public void SetPinnedChatMessages(List<ClubChatMessageDb>? messages) => pinnedClubChatMessages = messages!;

    /// <summary>From the last message that the player has seen on, with some before it.</summary>
    public async Task<List<ClubChatMessageDb>> DownloadClubChatMessageDbs(int lastSeenMessageId)
    {
        var (later, earlier, pinned) = (api.GetClubChatMessagesGreaterEqualThanId(lastSeenMessageId),
            api.GetClubChatMessagesBeforeGivenId(lastSeenMessageId, KnownBefore), api.GetClubPinnedMessages());
        await Task.WhenAll(later, earlier, (Task)pinned);
        SetPinnedChatMessages(await pinned);
        SetChatMessages([.. await earlier, .. await later]);
        return clubChatMessages;
    }

    public async Task RefreshClubChatMessages()
    {
        if (player.clubMember == null) return;
        var newest = clubChatMessages.Count == 0 ? 0 : clubChatMessages.Max(static message => message.id);
        if (await api.GetClubChatMessagesGreaterEqualThanId(newest + 1) is not { } found || isOver) return;
        // The chat may have been downloaded meanwhile, or show what the player has written.
        AddUnknown(clubChatMessages, found);
        AddUnknown(pinnedClubChatMessages, found.FindAll(static message => message.isPinned));
        messagesRefreshed?.Invoke();
    }

    static void AddUnknown(List<ClubChatMessageDb> known, List<ClubChatMessageDb> found)
    {
        known.AddRange(found.FindAll(message => !known.Exists(other => other.id == message.id)));
        known.Sort();
    }
}
