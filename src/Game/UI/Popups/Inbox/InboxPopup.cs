/*
 * Lists letters, rewards and club invitations in three tabs and keeps track of which of them the
 * player has seen. OnCreated fills the lists from GameCore and picks the tab to start with, and
 * OnTabOpened notes which tabs were looked at. Closing stores the ids of those tabs in
 * AccountLocalStorage and only then raises inboxChecked, so that listeners read the new state. A
 * reward entry that is destroyed closes the popup by the same path and leads on to OthersPopup.
 */
namespace Game;

/// <summary>Letters, gifts that wait, and invitations.</summary>
public sealed partial class InboxPopup : AbstractPopup
{
    const int Messages = 0, Rewards = 1, Invitations = 2;

    public Tabs tabs;
    public Widget inboxPopupArrow;
    public RectTransform newsContent, rewardsContent, invitationsContent;
    public Widget newsNoMessagesText, rewardsNoMessagesText, invitationsNoMessagesText;
    public Template<InboxEntryUI> entryTemplate = Template.Of<InboxEntryUI>();
    public Template<InboxInvitationEntryUI> invitationTemplate = Template.Of<InboxInvitationEntryUI>();
    public Template<InboxEntryBonusMinigameUI> bonusTemplate = Template.Of<InboxEntryBonusMinigameUI>();
    /// <summary>
    /// Once set, these stay set while the popup lives. MarkAsSeen reads them at closing, so a tab
    /// that was never opened keeps its news.
    /// </summary>
    public bool messagesChecked, rewardsChecked, invitationsChecked;

    /// <summary>
    /// inboxRewardEntries keeps the order on screen, bonus rewards first. ShowNewest relies on
    /// this, as it uses the index to tell whether scrolling is needed.
    /// </summary>
    readonly List<Widget> inboxRewardEntries = [], inboxInvitationEntries = [];

    /// <summary>The player has looked into the inbox.</summary>
    public static event Action? inboxChecked;

    public static Task<InboxPopup> Show() => Open<InboxPopup>();

    protected override void OnCreated()
    {
        base.OnCreated();
        // Subscribed before a start tab is chosen below, so that an opening which follows from
        // that choice is noted too.
        tabs.tabOpened += OnTabOpened;
        if (GameCore.instance is not { isInitialized: true } core) return;
        ShowMessages(core);
        ShowRewards(core);
        // Rewards go before invitations. With neither, the tabs keep their own start.
        if (inboxRewardEntries.Count > 0) tabs.SetOpenTabAtStartIndex(Rewards);
        else if (inboxInvitationEntries.Count > 0) tabs.SetOpenTabAtStartIndex(Invitations);
        newsNoMessagesText.active = core.inboxDefs.Count == 0;
        rewardsNoMessagesText.active = inboxRewardEntries.Count == 0;
        invitationsNoMessagesText.active = inboxInvitationEntries.Count == 0;
        inboxPopupArrow.active = ScreenManager.instance?.currentScreenType == ScreenType.Camp;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Only the camp screen offers an inboxButton to follow, so on other screens nothing is
        // hooked to the window's placing.
        if (ScreenManager.instance?.currentScreen is CampScreen camp) window.placed += isWide => Run(Follow(camp.inboxButton, isWide));
        // The tallest of the three lists sets the height, so the window suits whichever tab is
        // open.
        window.FitWide(new[] { newsContent, rewardsContent, invitationsContent }.Max(static list => list.size.Y), TabsHeight);
    }

    void ShowMessages(GameCore core)
    {
        foreach (var message in core.inboxDefs)
        {
            // Club invitations arrive in the same list as letters, and only typeId tells them
            // apart. Ids divides them by the same test, and the two must agree, or a letter would
            // be marked as seen with the wrong tab.
            if (message.typeId != InboxType.club_invite)
            {
                entryTemplate.Instantiate(newsContent.sceneObject).Set(message).Forget();
                continue;
            }
            var invitation = invitationTemplate.Instantiate(invitationsContent.sceneObject);
            inboxInvitationEntries.Add(invitation);
            invitation.Set(message);
        }
    }

    void ShowRewards(GameCore core)
    {
        foreach (var reward in core.bonusMinigameRewards.unclaimedRewards)
        {
            var entry = bonusTemplate.Instantiate(rewardsContent.sceneObject);
            inboxRewardEntries.Add(entry);
            entry.rewardEntryDestroyed += OnInboxMinigameRewardEntryDestroyed;
            entry.Set(reward);
        }
        // Claimed and expired rewards are left out, and the highest id comes first. ShowNewest
        // takes the first unseen entry, which is therefore the unseen one with the highest id.
        foreach (var reward in core.inboxRewardDbs.Where(static reward => !reward.isClaimed && !reward.IsExpired(ServerTime.UtcNow))
            .OrderByDescending(static reward => reward.id))
        {
            var entry = entryTemplate.Instantiate(rewardsContent.sceneObject);
            inboxRewardEntries.Add(entry);
            entry.rewardEntryDestroyed += OnInboxRewardEntryDestroyed;
            entry.Set(reward).Forget();
        }
    }

    void OnTabOpened(int index)
    {
        // The |= keeps a flag that is already set when another tab is opened later.
        messagesChecked |= index == Messages;
        rewardsChecked |= index == Rewards;
        invitationsChecked |= index == Invitations;
        if (index == Rewards) Run(ShowNewest());
    }

    /// <summary>What has just come is seen, wherever it lies.</summary>
    IEnumerator<Wait?> ShowNewest()
    {
        // Lets one step pass before the entries are searched and scrolled to.
        yield return null;
        var seen = AccountLocalStorage.instance?.seenInboxRewardIds;
        // Bonus entries never match but still count in the index. With two of them and an unseen
        // first reward the result is 2. Without a store, seen is null, the comparison is false and
        // nothing is found.
        var entry = inboxRewardEntries.FindIndex(
            entry => entry is InboxEntryUI { inboxRewardDb: { } reward } && seen?.Contains(reward.id) == false);
        // Index 0 already stands at the top and -1 means nothing unseen, so neither scrolls.
        if (entry > 0) rewardsContent.sceneObject.FindAbove<SmoothScrollToItem>()
            ?.AnimateToItem(inboxRewardEntries[entry].rectTransform, strategy: SmoothScrollToItem.Strategy.LeastEnergy);
    }

    void OnInboxRewardEntryDestroyed(InboxEntryUI entry)
    {
        entry.rewardEntryDestroyed -= OnInboxRewardEntryDestroyed;
        OnInboxEntryDestroyed(entry);
    }

    void OnInboxMinigameRewardEntryDestroyed(InboxEntryBonusMinigameUI entry)
    {
        entry.rewardEntryDestroyed -= OnInboxMinigameRewardEntryDestroyed;
        OnInboxEntryDestroyed(entry);
    }

    /// <summary>The gift flies to its place, so the view has to be free.</summary>
    void OnInboxEntryDestroyed(Widget entry)
    {
        // An entry may also be destroyed together with the popup, and then there is nothing left
        // to update or close.
        if (!this.Exists()) return;
        inboxRewardEntries.Remove(entry);
        rewardsNoMessagesText.active = inboxRewardEntries.Count == 0;
        OnClickClose();
        OthersPopup.Show().Forget();
    }

    public override void OnClickClose()
    {
        // A second call while the popup is opening or closing does nothing, so the ids are stored
        // and inboxChecked is raised once per closing.
        if (state != PopupState.Opened) return;
        MarkAsSeen();
        base.OnClickClose();
        inboxChecked?.Invoke();
    }

    /// <summary>Only what lies in a tab that was opened.</summary>
    void MarkAsSeen()
    {
        if (AccountLocalStorage.instance is not { } store || GameCore.instance is not { isInitialized: true } core) return;
        var (letters, invitations) = (Ids(core, isInvitation: false), Ids(core, isInvitation: true));
        var changed = messagesChecked && Add(store.seenInboxMessageIds, letters);
        // All reward ids are stored, also those of claimed or expired rewards that the tab leaves
        // out. OthersHandler looks at the whole list, and its badge would otherwise stay lit. The
        // |= doesn't short-circuit, so this runs even if letters have already changed something.
        changed |= rewardsChecked && Add(store.seenInboxRewardIds, core.inboxRewardDbs.ConvertAll(static reward => reward.id));
        changed |= invitationsChecked && Add(store.seenInboxInvitationIds, invitations);
        if (changed) AccountLocalStorage.Save();
    }

    static List<int> Ids(GameCore core, bool isInvitation) =>
        [.. core.inboxDefs.Where(message => message.typeId == InboxType.club_invite == isInvitation).Select(static message => message.id)];

    static bool Add(HashSet<int> seen, List<int> ids)
    {
        // A set ignores ids it already has, so a larger count means news: {1, 2} with [2, 3] grows
        // from 2 to 3 and gives true, with [1, 2] it stays at 2 and gives false.
        var before = seen.Count;
        seen.UnionWith(ids);
        return seen.Count > before;
    }
}
