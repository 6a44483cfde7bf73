namespace Game;

/// <summary>
/// Belongs to a button in the camp. Each level of the player brings a quest with a time limit; the button is there as long as there is
/// one, with its countdown or with a mark when the player is asked.
/// </summary>
public sealed class QuestForPlayerLevelHandler : Component
{
    /// <summary>Seconds to wait after the quest's end, so that it is over by the server's clock too.</summary>
    const float ServerMargin = 3.1f;

    /// <summary>Kept from one visit to the next, for the player that it was meant for.</summary>
    static QuestForPlayerLevelDef? questForPlayerLevelDef;
    static Player? owner;

    public PushButton button;
    public BadgeAlertUI badgeAlert;
    public TimerUI timer;
    /// <summary>Calls for the player: again and again when he comes home, and once when the quest has changed.</summary>
    public ScalarTween attention;
    bool hasCalled;

    static Player player => Player.instance;
    /// <summary>An answer can come after the logout.</summary>
    static QuestForPlayerLevelDb? progress => Player.instance?.currentQuestForPlayerLevelProgress;

    protected override void OnCreated() => button.active = false;

    /// <summary>To be called once the camp is on the screen.</summary>
    public void Begin()
    {
        var listened = player;
        Follow(() => listened.leveledUp += HandleLevelUp, () => listened.leveledUp -= HandleLevelUp);
        button.clicked += () => OnClick().Forget("the quest of a level");
        Refresh();
    }

    void HandleLevelUp(int level, Transaction reward) => Refresh();
    void Refresh() => Init().Forget("the quest of a level");

    async Task Init()
    {
        await TryGetNewQuest();
        await CheckQuestDone();
        await CheckQuestExpired();
        if (this.Exists()) InitUIElements();
    }

    /// <summary>Asks for a quest of the player's level. One that wasn't accepted yet stays, whatever his level is by now.</summary>
    public static async Task TryGetNewQuest()
    {
        if (progress?.IsInFinalState() == true) player.currentQuestForPlayerLevelProgress = null;
        if (owner == player && questForPlayerLevelDef != null) return;
        var asked = player;
        var offered = await ServerApi.instance!.GetCurrentQuestForPlayerLevelDef();
        (questForPlayerLevelDef, owner) = (offered, asked);
    }

    public static async Task CheckQuestDone()
    {
        if (questForPlayerLevelDef is not { } quest || progress is not { questState: QuestForPlayerLevelState.InProgress } running
            || GetCurrentProgress(quest.objectiveType) < quest.requiredProgress)
            return;
        player.currentQuestForPlayerLevelProgress = await ServerApi.instance!.UpdateCurrentQuestForPlayerLevelProgress(running.id,
            QuestForPlayerLevelState.Completed);
    }

    static async Task CheckQuestExpired()
    {
        if (progress is { questState: QuestForPlayerLevelState.InProgress, expired: true } running)
            player.currentQuestForPlayerLevelProgress = await ServerApi.instance!.UpdateCurrentQuestForPlayerLevelProgress(running.id,
                QuestForPlayerLevelState.Expired);
    }

    /// <summary>What the player has done for the quest since he accepted it.</summary>
    public static int GetCurrentProgress(QuestObjectiveType type) => GetCurrentValueForQuestType(type) - (progress?.startValue ?? 0);

    /// <summary>How often the player has done it in his life.</summary>
    public static int GetCurrentValueForQuestType(QuestObjectiveType type) => player.GetQuestCounter(type);

    /// <summary>Forgets the quest: it was claimed, or the player has taken note of its end.</summary>
    public static void Forget() => questForPlayerLevelDef = null;

    void InitUIElements()
    {
        button.active = questForPlayerLevelDef != null;
        (attention.looping, hasCalled) = (!hasCalled, true);
        attention.Play();
        badgeAlert.SetBadgeExclamation(
            progress is null or { questState: QuestForPlayerLevelState.Available or QuestForPlayerLevelState.Completed }, red: true);
        timer.active = progress is { questState: QuestForPlayerLevelState.InProgress, expiresAt: not null };
        if (timer.active) timer.CountdownToTargetTime(progress!.expiresAt!.Value.AddSeconds(ServerMargin), TimeFormat.StringShort, Refresh);
    }

    async Task OnClick()
    {
        await CheckQuestDone();
        if (questForPlayerLevelDef is not { } quest) return;
        if (this.Exists()) InitUIElements();
        await GiverOfQuestForLevelPopup.Show(quest);
        if (this.Exists()) await Init();
    }
}
