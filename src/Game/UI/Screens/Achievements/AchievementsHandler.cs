namespace Game;

/// <summary>Claims the next level of an achievement as soon as its counter is there, and shows what it brings.</summary>
public sealed class AchievementsHandler : IDisposable
{
    const float PauseBeforeClaim = 1.5f, Rest = 1.8f, NameHeight = 260;
    const int NameSize = 84;
    /// <summary>One claim at a time, or a level could be claimed twice.</summary>
    readonly SemaphoreSlim claiming = new(1, 1);

    bool disposed;

    public static AchievementsHandler? instance { get; private set; }

    public AchievementsHandler()
    {
        instance = this;
        Init().Forget();
    }

    public void Dispose()
    {
        disposed = true;
        if (Achievements.instance != null) Achievements.instance.achievementAwarded -= OnAchievementAwarded;
    }

    public void CheckAchievement(Achievement achievement) => Check(achievement).Forget();
    public void OnAchievementAwarded(AchievementType type, int newLevel, Transaction reward) => ShowAward(type, newLevel, reward).Forget();

    async Task Init()
    {
        await GameCoreManager.gameReady;
        if (disposed) return;
        Player.instance.achievementChanged += CheckAchievement;
        Achievements.instance.achievementAwarded += OnAchievementAwarded;
    }

    /// <summary>A counter can pass several levels at once: they are claimed one by one.</summary>
    async Task Check(Achievement achievement)
    {
        while (achievement.level < achievement.values.Length && await Claim(achievement))
            Achievements.instance.LevelUpAchievement(achievement);
    }

    async Task<bool> Claim(Achievement achievement)
    {
        await claiming.WaitAsync();
        try
        {
            if (disposed || !Achievements.instance.IsLevelThresholdReached(achievement)) return false;
            if (achievement.type is not (AchievementType.spend_resource_gold or AchievementType.spend_resource_gems))
                await Wait.Seconds(PauseBeforeClaim, Clock.Real);
            if (disposed) return false;
            await ServerApi.instance!.LevelUpAchievementAuthorized(achievement.type);
            return !disposed;
        }
        catch (GraphQLException error)
        {
            Log.Error($"Achievement level up denied.\n{achievement.Serialize()}");
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            return false;
        }
        finally
        {
            claiming.Release();
        }
    }

    async Task ShowAward(AchievementType type, int newLevel, Transaction reward)
    {
        // The rest lies with the server already, and the game may end while the player reads.
        PlayerResources.Apply(new Transaction(reward.mergeItemsNoNulls));
        AppManager.instance?.mergeItemsHandler?.SendMergeItemsStatus();
        await PlayerResources.UntilRead(reward, TellOfAward(type, newLevel, reward));
        // Whoever signs in next has it already.
        if (disposed) return;
        PlayerResources.Apply(new Transaction(reward.simpleResources), isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
        if (ReviewPopup.ShouldShow(type, newLevel)) await ReviewPopup.Show();
    }

    async Task TellOfAward(AchievementType type, int newLevel, Transaction reward)
    {
        await Wait.Until(static () => ScreenManager.IsInGameplayScreen()
            && ScreenManager.instance?.currentScreen?.screenType != ScreenType.AfterSimulation
            && !RuntimeStorage.GetBool(RaceKeys.Debriefing, false));
        await UntilHandsRest();
        if (disposed) return;
        // Whoever can't look at his achievements yet is not stopped for each of them. He only reads what the reward is for.
        if (Place.Of(ScreenType.Achievements).gate?.isAvailable != false) await AchievementPopup.ShowAchievement(type, newLevel, reward);
        else ShowName(type);
    }

    /// <summary>Nobody who trains, collects or merges is interrupted, and no press meant for that hits the reward.</summary>
    static async Task UntilHandsRest()
    {
        for (var since = Time.unscaledTime; Time.unscaledTime - since < Rest; await Wait.Frame)
            if (Pointer.isDown || Pointer.pressedThisFrame || Pointer.releasedThisFrame) since = Time.unscaledTime;
    }

    static void ShowName(AchievementType type)
    {
        if (RewardAnimator.instance is not { } flights) return;
        var text = $"<size=0.6em>{Keys.Achievement_unlocked}</size>\n{Achievements.instance.achievements[type].name}";
        FloatingText.Show(text, NameSize, new(0, NameHeight, 0), flights.transform);
    }
}
