/*
 * Keeps the inbox badges up to date, fetches new post at intervals and shows urgent letters as
 * dialogs. The constructor starts Init, which waits for the game to be ready, subscribes, sets
 * both badges, shows the urgent letters and then polls until Dispose sets the disposed flag.
 * InboxPopup writes the seen ids into AccountLocalStorage and raises inboxChecked, upon which the
 * badge is worked out anew. The asynchronous methods check disposed after their waits, because the
 * handler may be gone by then.
 */
namespace Game;

/// <summary>Knows whether something new waits in the inbox, and brings what can't wait.</summary>
public sealed class OthersHandler : IDisposable
{
    /// <summary>Seconds between two looks for new post.</summary>
    const float PostInterval = 60;

    readonly BadgeAlertSource inboxAlertSource = new(AlertGroup.Inbox), inboxMinigameRewardAlertSource = new(AlertGroup.Inbox);
    /// <summary>
    /// Null until Init has got past gameReady. Dispose uses this to tell whether there is anything
    /// to unsubscribe from.
    /// </summary>
    BonusMinigameRewards? rewards;
    bool disposed;

    public OthersHandler() => Init().Forget();

    public void OnInboxChecked()
    {
        if (AccountLocalStorage.instance is not { } seen) return;
        // One unseen id is enough to light the badge. Invitations and letters have separate sets
        // of seen ids, so the type decides which set is asked.
        inboxAlertSource.isOn = GameCore.instance.inboxDefs.Exists(message =>
                !(message.typeId == InboxType.club_invite ? seen.seenInboxInvitationIds : seen.seenInboxMessageIds).Contains(message.id))
            || GameCore.instance.inboxRewardDbs.Exists(reward => !seen.seenInboxRewardIds.Contains(reward.id));
    }

    /// <summary>
    /// Needs rewards, so it may only be called once Init has set it.
    /// </summary>
    public void HandleMinigameRewardsChanged() => inboxMinigameRewardAlertSource.isOn = rewards!.unclaimedRewards.Count > 0;

    public void Dispose()
    {
        // Set first, as it is what ends the loop in Init. Removing handlers that were never added
        // does no harm, so this also works before the game is ready.
        disposed = true;
        InboxPopup.inboxChecked -= OnInboxChecked;
        Localizer.languageChanged -= OnLanguageChanged;
        if (rewards != null) rewards.rewardsChanged -= HandleMinigameRewardsChanged;
        inboxAlertSource.Dispose();
        inboxMinigameRewardAlertSource.Dispose();
    }

    async Task Init()
    {
        await GameCoreManager.gameReady;
        if (disposed) return;
        rewards = GameCore.instance.bonusMinigameRewards;
        InboxPopup.inboxChecked += OnInboxChecked;
        Localizer.languageChanged += OnLanguageChanged;
        rewards.rewardsChanged += HandleMinigameRewardsChanged;
        // The events only tell of later changes, so both badges need a first look here.
        OnInboxChecked();
        HandleMinigameRewardsChanged();
        // Polling starts only after the player has closed the last urgent letter.
        await ShowUrgentLetters();
        while (!disposed)
        {
            await Wait.Seconds(PostInterval, Clock.Real);
            // Nothing is fetched during gameplay. That turn is skipped, and the next look comes 60
            // seconds later.
            if (ScreenManager.IsInGameplayScreen()) await FetchPost();
        }
    }

    /// <summary>Letters and the sponsors' pictures come from the server, in the language that it knows of.</summary>
    async void OnLanguageChanged()
    {
        if (Localizer.currentLanguage?.languageCode is not { } code) return;
        // Nobody awaits an async void method, so an exception has to be caught here. The server
        // must know the language before the letters are fetched, or they would come in the old
        // one.
        try
        {
            await ServerApi.instance!.UpdatePlayerDataAuthorized("language", code);
            await FetchPost();
            if (DynamicBannersHandler.instance is { initialized: true } banners) await banners.UpdateDefinitions();
        }
        catch (Exception error)
        {
            Log.Exception(error, "The letters stay in the language before");
        }
    }

    /// <summary>Some letters are written because of what the player has just done.</summary>
    async Task FetchPost()
    {
        if (disposed || GameCoreManager.instance is not { } core) return;
        try
        {
            // Both downloads must succeed before either list is replaced. After a network or
            // GraphQL error the old lists stay in use.
            await Task.WhenAll(core.DownloadInboxDefs(), core.DownloadInboxRewardDbs());
        }
        catch (Exception error) when (error is HttpRequestException or GraphQLException)
        {
            Log.Warning($"No post today: {error.Message}");
            return;
        }
        // The game may have ended meanwhile, or begun anew.
        if (disposed || GameCoreManager.instance != core) return;
        // A gift may have been claimed while the list was on its way.
        foreach (var gift in core.rawInboxRewardDbs)
            gift.claimedAt ??= GameCore.instance.inboxRewardDbs.Find(known => known.id == gift.id)?.claimedAt;
        (GameCore.instance.inboxDefs, GameCore.instance.inboxRewardDbs) = (core.rawInboxDefs, core.rawInboxRewardDbs);
        // The lists are new, so the badge must be judged again.
        OnInboxChecked();
    }

    /// <summary>Once each. They stay in the inbox.</summary>
    async Task ShowUrgentLetters()
    {
        if (AccountLocalStorage.instance is not { } seen) return;
        // FindAll makes a list of its own, so the loop goes on undisturbed when FetchPost replaces
        // inboxDefs during a dialog.
        foreach (var letter in GameCore.instance.inboxDefs.FindAll(
            letter => letter.attributes?.isUrgent == true && !seen.seenInboxMessageIds.Contains(letter.id)))
        {
            await Wait.Until(() => disposed || ScreenManager.instance is { currentScreenType: not ScreenType.None });
            if (disposed) return;
            await Dialog.ShowAlert(letter.title, letter.message, Keys.Ok);
            // Marked and saved only once the dialog is closed, letter by letter. If the game ends
            // before that, the letter is shown again next time.
            seen.seenInboxMessageIds.Add(letter.id);
            AccountLocalStorage.Save();
        }
        OnInboxChecked();
    }
}
