/*
 * Presents the player's quest of one type and settles it. Init looks the quest up, fills the card
 * and lets Arrange lay it out. Claim, give and skip all end in Handle, which asks the server,
 * takes over the list of quests it returns, books cost and reward and calls Init again for the
 * next quest. Quests with a sink resource are met by handing that over; the others count progress,
 * and only those can be claimed.
 */
namespace Game;

/// <summary>Asks for one small thing after the other, each day anew: to do something, or to hand something over.</summary>
public sealed partial class QuestGiver : Widget
{
    /// <summary>One request at a time, whoever it is made to.</summary>
    static bool isHandling;

    public Label headerText, rewardText;
    public Bar progressText;
    public Plate exclamationMark;
    public PushButton claimButton, giveButton, skipButton;

    public QuestGiverType questGiverType { get; private set; }
    public QuestDb? questDb { get; private set; }

    public void Init(QuestGiverType questGiverType)
    {
        this.questGiverType = questGiverType;
        questDb = Player.instance.questDbs?.Find(quest => quest.questGiverType == questGiverType);
        // With a quest these are only first values; Show then decides on the claim button and the
        // mark.
        rewardText.active = exclamationMark.active = claimButton.active = questDb != null;
        if (questDb is { } quest) Show(quest);
        else (headerText.text, progressText.text, progressText.value) = (Keys.All_quests_done, Keys.More_tomorrow, 0);
        // Comes last because the layout depends on whether the claim button is active.
        Arrange();
    }

    /// <summary>
    /// Counts from where the quest began: a start value of 40 and a present value of 47 make 7.
    /// Quests that want a resource yield 0. Call it only while there is a quest.
    /// </summary>
    public int GetCurrentProgress(QuestObjectiveType type) =>
        QuestDb.GetSinkResourceType(type) == null ? QuestForPlayerLevelHandler.GetCurrentValueForQuestType(type) - questDb!.startValue : 0;

    public bool IsFinished() => questDb is { } quest && GetCurrentProgress(quest.type) >= quest.requiredProgress;

    void Show(QuestDb quest)
    {
        var (sink, needed) = (QuestDb.GetSinkResourceType(quest.type), quest.requiredProgress);
        headerText.text = quest.text.TryTranslate();
        var progress = GetCurrentProgress(quest.type);
        // Progress is capped for display: 12 of 10 reads 10/10.
        progressText.text = sink is { } wanted ? $"-{needed:N0} {wanted.Glyph()}" : $"{Math.Min(progress, needed):N0}/{needed:N0}";
        // Without the cast whole numbers would be divided, and 3 of 4 would give 0 instead of
        // 0.75.
        progressText.value = sink == null ? Math.Clamp(progress / (float)needed, 0, 1) : 0;
        rewardText.text = string.Join(' ', quest.rewards.Select(static reward => $"+{reward.amount:N0}{reward.type.Glyph()}"));
        skipButton.text = $"{Keys.Skip} {Defs.game.daily_quest_config.skipCost.amount}{ResourceType.gems.Glyph()}";
        claimButton.active = sink == null && IsFinished();
        exclamationMark.active = IsFinished() || sink != null;
    }

    void OnClickClaim() => Handle(null, skip: false).Forget();

    /// <summary>
    /// Needs a quest with a sink resource; Arrange shows the button only for such a quest.
    /// </summary>
    void OnClickGive() =>
        Handle(new Transaction(QuestDb.GetSinkResourceType(questDb!.type)!.Value, questDb.requiredProgress), skip: false).Forget();

    void OnClickSkip() => Handle(new Transaction(ResourceType.gems, Defs.game.daily_quest_config.skipCost.amount), skip: true).Forget();

    /// <summary>Nothing is paid or given here before the server has agreed.</summary>
    async Task Handle(Transaction? cost, bool skip)
    {
        if (isHandling || questDb is not { } quest || !ResourcesHandler.CheckRoomForEnergy(quest.rewards)) return;
        // No await lies between the check and this line, so a second press, even on another giver,
        // finds it set. The finally block frees it on every way out.
        isHandling = true;
        try
        {
            if (cost != null && !await ResourcesHandler.CheckEnoughResources(cost)) return;
            if (await touches.Ask(() => ServerApi.instance!.FinishDailyQuest(quest.id, skip)) is not { } quests) return;
            // Replaced before Init runs again, as that searches this list. The finished quest
            // lives on in the local, which still holds its rewards.
            Player.instance.questDbs = quests;
            if (cost != null) PlayerResources.Apply(cost, asCost: true);
            ApplyRewardsAndInitNew(quest);
        }
        finally
        {
            isHandling = false;
        }
    }

    void ApplyRewardsAndInitNew(QuestDb done)
    {
        Transaction reward = done.rewards;
        // The reward is booked even if the giver has gone meanwhile; only the show is dropped.
        PlayerResources.Apply(reward, isAnimated: this.Exists());
        if (!this.Exists()) return;
        RewardAnimator.instance?.Animate(reward, rectTransform);
        Init(questGiverType);
    }
}
