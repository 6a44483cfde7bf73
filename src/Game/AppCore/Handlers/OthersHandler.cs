/*
 * Switches the inbox badges on and off and shows unread urgent letters as dialogs. The constructor
 * starts Init, which waits until the game is ready, subscribes to both events, sets each badge
 * once and then goes through the letters. Dispose can come while it waits, which is what the
 * disposed flag is for.
 */
namespace Game;

/// <summary>Knows whether something new waits in the inbox, and brings what can't wait.</summary>
public sealed class OthersHandler : IDisposable
{
    static readonly BadgeAlertSource inboxAlertSource = new(AlertGroup.Inbox), inboxMinigameRewardAlertSource = new(AlertGroup.Inbox);

    BonusMinigameRewards? rewards;
    bool disposed;

    public OthersHandler() => Init().Forget();

    public void OnInboxChecked()
    {
        if (AccountLocalStorage.instance is not { } seen) return;
        inboxAlertSource.isOn = GameCore.instance.inboxDefs.Exists(message => !seen.seenInboxMessageIds.Contains(message.id))
            || GameCore.instance.inboxRewardDbs.Exists(reward => !seen.seenInboxRewardIds.Contains(reward.id));
    }

    /// <summary>
    /// Needs the rewards that Init sets, so it must not be called before the game is ready.
    /// </summary>
    public void HandleMinigameRewardsChanged() => inboxMinigameRewardAlertSource.isOn = rewards!.unclaimedRewards.Count > 0;

    public void Dispose()
    {
        disposed = true;
        InboxPopup.inboxChecked -= OnInboxChecked;
        // Null when disposed before Init got its rewards.
        if (rewards != null) rewards.rewardsChanged -= HandleMinigameRewardsChanged;
    }

    async Task Init()
    {
        await GameCoreManager.gameReady;
        if (disposed) return;
        rewards = GameCore.instance.bonusMinigameRewards;
        InboxPopup.inboxChecked += OnInboxChecked;
        rewards.rewardsChanged += HandleMinigameRewardsChanged;
        OnInboxChecked();
        HandleMinigameRewardsChanged();
        await ShowUrgentLetters();
    }

    /// <summary>Once each. They stay in the inbox.</summary>
    async Task ShowUrgentLetters()
    {
        if (AccountLocalStorage.instance is not { } seen) return;
        foreach (var letter in GameCore.instance.inboxDefs.FindAll(letter => letter.attributes?.isUrgent == true && !seen.seenInboxMessageIds.Contains(letter.id)))
        {
            await Wait.Until(() => disposed || ScreenManager.instance is { currentScreenType: not ScreenType.None });
            if (disposed) return;
            await Dialog.ShowAlert(letter.title, letter.message, Keys.Ok);
            // Marked and saved letter by letter, after its dialog: one that wasn't reached is
            // still unread and comes again next time.
            seen.seenInboxMessageIds.Add(letter.id);
            AccountLocalStorage.Save();
        }
        OnInboxChecked();
    }
}
