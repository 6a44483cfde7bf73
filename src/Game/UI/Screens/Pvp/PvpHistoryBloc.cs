/*
 * Loads one finished league by its kind and shows its table, the player's own result and the
 * button to claim the reward. Init can be called again on the same bloc; it shows a loading state,
 * waits for the history and then refills table, result and buttons from it. Claiming asks the
 * server, books the reward locally, marks the history record as claimed and then plays the
 * animation. As a kind such as DAY_1 means another league once the running one ends, validUntil
 * guards the claim.
 */
namespace Game;

/// <summary>One league that is over: its first places, and the player's own with what it has won.</summary>
public sealed class PvpHistoryBloc : Widget
{
    const float HeadHeight = 84, RewardHeight = 140, Gap = 10;

    public int tableRowLimit = 5;
    readonly Group buttons = new();
    readonly PvpTable table = new(scrolls: false);
    readonly Box playerResultsPanel = new() { name = "Own result" }, playerEntry = new() { name = "Own place" };
    readonly Label rewardText;
    readonly PushButton claimButton, claimedButton;
    PvpHistory? history;
    PvpHistoryLeaderboardType type;
    /// <summary>Until then the league is called "yesterday" or the like; later another one is.</summary>
    DateTime validUntil;

    static Pvp pvp => Pvp.instance!;

    public PvpHistoryBloc(LocalText title)
    {
        claimButton = Kit.Button(Keys.Claim, OnClickClaim, Look.Green, icon: "gift");
        claimedButton = Kit.Button(Keys.Claimed, OnClickAlreadyClaimed, Look.White, icon: "checkGreen");
        rewardText = Kit.Line(default, Lettering.BigNumber, TextAlign.Center);
        playerResultsPanel.Add(playerEntry.Top(0, PvpResultEntry.Height),
            new Image(Skins.Inset) { name = "Reward" }.Bottom(0, RewardHeight + 8, 20, 20)
                .With(rewardText.Fill(20, 8, 440, 0), claimButton.At(-16, -4, 420, 104, 1), claimedButton.At(-16, -4, 420, 104, 1)));
        Add(buttons, new Column { gap = Gap, stretch = true }, new SizeFitter(),
            new Box { name = "Title" }.Sized(0, HeadHeight).With(Kit.Section(title, "podium").At(-28, 0, 0, 72, 0)), table,
            playerResultsPanel);
    }

    /// <summary>Shows the league of a kind that ended last, or some days ago.</summary>
    public async Task Init(PvpHistoryLeaderboardType type)
    {
        this.type = type;
        active = true;
        ShowLoading();
        // Taken before the request is sent: if the league ends while the answer is on its way, the
        // bloc counts as outdated and a claim reloads it.
        validUntil = EndOfValidity();
        history = await pvp.GetHistory(type);
        if (!this.Exists()) return;
        // Before one's first day there was nothing.
        active = history is not { isValid: false };
        // A missing history gets here too and leaves the bloc visible; only one that is marked
        // invalid hides it.
        table.Init(history, tableRowLimit);
        SetPlayerResults(history);
        UpdateRewardButton(history);
    }

    /// <summary>The results whose reward can be claimed, if they are shown here.</summary>
    public Widget? waitingReward =>
        active && playerResultsPanel.active && history is { isRewardClaimed: false } ? playerResultsPanel : null;

    void ShowLoading()
    {
        table.ShowLoading(true);
        // Only the first load needs a height of its own; on a reload the earlier history is still
        // held and the table keeps its size.
        if (history == null) table.Sized(0, 300);
        playerResultsPanel.active = false;
    }

    /// <summary>
    /// Shown is a league that is over, but its name holds until the running league of the same
    /// length ends. The three day kinds all go by the daily league.
    /// </summary>
    DateTime EndOfValidity() => pvp.GetLeagueEndTime(type switch
    {
        PvpHistoryLeaderboardType.WEEK_1 => PvpLeaderboardType.WEEKLY,
        PvpHistoryLeaderboardType.MONTH_1 => PvpLeaderboardType.MONTH,
        _ => PvpLeaderboardType.DAY,
    }, ServerTime.UtcNow);

    void SetPlayerResults(PvpHistory? history)
    {
        playerResultsPanel.active = history is { reward: not null, self: not null, selfPosition: > 0 };
        if (!playerResultsPanel.active) return;
        rewardText.text = $"+{history!.reward!.amount:N0} {history.reward.type.Glyph().Big()}";
        // Init may run more than once, so the entry of the earlier load has to go before a new one
        // is added.
        foreach (var old in playerEntry.sceneObject.children) old.Destroy();
        // Among the first he stands in the table already.
        playerEntry.active = history.selfPosition > tableRowLimit;
        // With a limit of 5, place 6 gets a row of its own and the panel is 107 + 140 = 247 high;
        // place 3 is in the table already and leaves 8 + 140 = 148.
        playerResultsPanel.Sized(0, (playerEntry.active ? PvpResultEntry.Height : 8) + RewardHeight);
        if (playerEntry.active) playerEntry.Add(new PvpResultEntry(history.self!, isSelf: true).Fill());
    }

    void UpdateRewardButton(PvpHistory? history)
    {
        if (history == null) return;
        claimButton.active = !history.isRewardClaimed;
        claimedButton.active = history.isRewardClaimed;
    }

    void OnClickClaim() => Claim().Forget();

    async Task Claim()
    {
        // The record is held in a local, so that the one marked below is the one the player
        // pressed for, even if a reload replaces the field during the request.
        if (history is not { reward: { } reward } claimed) return;
        // The server is told only the kind, which by now stands for another league. The bloc is
        // loaded anew, and the player has to press again.
        if (ServerTime.UtcNow > validUntil)
        {
            await Init(type);
            return;
        }
        var answer = await buttons.Ask(() => ServerApi.instance!.ClaimPvpReward(type));
        // Without an answer nothing is booked or marked.
        if (answer == null)
        {
            Log.Warning($"Claim pvp history reward. Type: {type}, already claimed: {claimed.isRewardClaimed}");
            return;
        }
        // Booking and marking come before the check whether the bloc still exists, so the reward
        // counts even if the player has left meanwhile.
        var transaction = new Transaction([reward]);
        PlayerResources.Apply(transaction, isAnimated: true);
        claimed.ClaimReward();
        // There is no button left for the animation to start from, so the top panel is told to
        // finish the transaction without it.
        if (!this.Exists())
        {
            ScreenManager.instance?.topPanel.FinishAnimatedTransaction();
            return;
        }
        RewardAnimator.instance?.Animate(transaction, claimButton.rectTransform);
        UpdateRewardButton(claimed);
    }

    void OnClickAlreadyClaimed()
    {
        if (history is { isRewardClaimed: true }) Dialog.Show("", Keys.Reward_already_claimed).Forget();
    }
}
