/*
 * Leads the quest of a level from Available through InProgress to Completed or Expired, and from
 * there to its prize. The state lives in the player's progress record, which outlasts the popup.
 * Init draws that record; Accept and CheckQuestExpired replace it with the server's answer and
 * call Init again, while Claim marks it as final and closes. The requests go through
 * inputGroup.Ask, and without an answer the state stays as it was.
 */
namespace Game;

/// <summary>
/// The quest of the player's level: he accepts it, sees how far he is, and takes what it gives, or a little comfort when it was too long.
/// </summary>
public sealed partial class GiverOfQuestForLevelPopup : AbstractPopup
{
    const float ServerMargin = 3, Height = 884, ButtonHeight = 160;

    readonly Group inputGroup = new();
    QuestForPlayerLevelDef currentQuestDef;

    static Player player => Player.instance;
    static ServerApi server => ServerApi.instance!;

    /// <summary>
    /// Relies on a record being there, which Show makes sure of before it calls Init.
    /// </summary>
    static QuestForPlayerLevelDb progress
    {
        get => player.currentQuestForPlayerLevelProgress!;
        set => player.currentQuestForPlayerLevelProgress = value;
    }

    /// <summary>Shows the quest until the popup is closed.</summary>
    public static async Task Show(QuestForPlayerLevelDef quest)
    {
        var popup = Load<GiverOfQuestForLevelPopup>();
        popup.currentQuestDef = quest;
        // A record that exists is kept, as it may belong to a quest already running.
        player.currentQuestForPlayerLevelProgress ??= new(QuestForPlayerLevelHandler.GetCurrentValueForQuestType(quest.objectiveType));
        popup.Init();
        await popup.WaitUntilGone();
    }

    void Init()
    {
        var state = progress.questState;
        // After a claim there is nothing left to show, so the popup closes before anything is
        // drawn.
        if (progress.IsInFinalState())
        {
            OnClickClose();
            return;
        }
        var (isOver, isDone) = (state == QuestForPlayerLevelState.Expired, state == QuestForPlayerLevelState.Completed);
        smileImage.sprite = Icons.GetRimmed(isOver ? "sadSmiley" : "campSmiley");
        questTypeText.text = currentQuestDef.text.TryTranslate();
        rewardLabelText.text = $"{(isOver ? Keys.Consolation_price : Keys.Reward)}:";
        rewardText.text = string.Join("    ", (isOver ? currentQuestDef.consolationPrize : currentQuestDef.rewards)
            .Select(static item => $"+{item.amount:N0}{item.type.Glyph()}"));
        UpdateProgressText(isOver ? Look.Red : isDone ? Look.Green : Look.Blue);
        // A running quest offers nothing to press, so the window shrinks from 884 to 724.
        button.active = state != QuestForPlayerLevelState.InProgress;
        window.height = button.active ? Height : Height - ButtonHeight;
        button.text = state == QuestForPlayerLevelState.Available ? Keys.Accept_quest : Keys.Claim;
        // The countdown ends ServerMargin after the quest: with an end at 12:00:00, QuestExpired
        // is called at 12:00:03.
        if (state == QuestForPlayerLevelState.InProgress && progress.expiresAt is { } end)
            timer.CountdownToTargetTime(end.AddSeconds(ServerMargin), TimeFormat.StringShort, QuestExpired);
        else timer.SetCustomText(isDone ? Keys.Completed : isOver ? Keys.Times_up : $"{currentQuestDef.hoursToComplete}h", run: false);
    }

    void UpdateProgressText(Look look)
    {
        var needed = currentQuestDef.requiredProgress;
        // Before the quest is accepted nothing counts yet, whatever the player has done. Later 12
        // of 10 reads "10/10" with a full bar, and the cast to float keeps 3 of 10 from becoming
        // 0.
        var reached = progress.questState == QuestForPlayerLevelState.Available ? 0
            : QuestForPlayerLevelHandler.GetCurrentProgress(currentQuestDef.objectiveType);
        (progressText.text, progressText.value, progressText.look) =
            ($"{Math.Min(reached, needed):N0}/{needed:N0}", Math.Clamp(reached / (float)needed, 0, 1), look);
    }

    void QuestExpired() => CheckQuestExpired().Forget("the end of a quest");

    /// <summary>What was completed in time stays completed.</summary>
    async Task CheckQuestExpired()
    {
        // The countdown may end when the quest is no longer running, so only a record still in
        // progress and past its time is reported.
        if (progress is not { questState: QuestForPlayerLevelState.InProgress, expired: true } running) return;
        if (await inputGroup.Ask(
            () => server.UpdateCurrentQuestForPlayerLevelProgress(running.id, QuestForPlayerLevelState.Expired)) is not { } answer) return;
        progress = answer;
        if (this.Exists()) Init();
    }

    void OnClickButton() => (progress.questState == QuestForPlayerLevelState.Available ? Accept() : Claim()).Forget("a quest");

    async Task Accept()
    {
        // Read at the moment of the press, so that the server gets the value from which the quest
        // starts.
        var start = QuestForPlayerLevelHandler.GetCurrentValueForQuestType(currentQuestDef.objectiveType);
        if (await inputGroup.Ask(() => server.AcceptCurrentQuestForPlayerLevel(currentQuestDef.id, start)) is not { } accepted) return;
        progress = accepted;
        if (this.Exists()) Init();
    }

    async Task Claim()
    {
        // Held across the request, so that prize and new state concern the record that was claimed
        // even if progress has been replaced meanwhile.
        var running = progress;
        if (await inputGroup.Ask(() => server.ClaimCurrentQuestForPlayerLevel(running.id)) is not { result: true }) return;
        // Read before questState is overwritten below, since it decides both the prize and the
        // final state.
        var isOver = running.questState == QuestForPlayerLevelState.Expired;
        Transaction reward = isOver ? currentQuestDef.consolationPrize : currentQuestDef.rewards;
        running.questState = isOver ? QuestForPlayerLevelState.ExpirationConfirmed : QuestForPlayerLevelState.Claimed;
        QuestForPlayerLevelHandler.Forget();
        PlayerResources.Apply(reward, isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
        // The prize is booked even if the popup is gone by now; only the closing needs it.
        if (this.Exists()) OnClickClose();
    }
}
