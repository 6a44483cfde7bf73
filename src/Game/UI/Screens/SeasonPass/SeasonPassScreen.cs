namespace Game;

/// <summary>The rewards of a season, and the passes that bring more of them.</summary>
public sealed partial class SeasonPassScreen : UIScreen
{
    /// <summary>So many levels are shown, and more only as far as the player has come.</summary>
    const int LevelsShown = 40;
    const string ManyWins = "multi_quick_win", ManyTrainings = "multi_train";
    static readonly TimeSpan endsSoon = TimeSpan.FromDays(3);

    /// <summary>A subject that is to be explained, and one whose rewards glow.</summary>
    public const string ShowTutorial = "ShowTutorial", Pulse = "Pulse";

    public static event Action? rewardClaimed;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass);

    /// <summary>For somebody who lacks what a pass allows. Whoever has none yet is told what it is.</summary>
    public static void Open(MetaTutorial.Subject perk, bool explain)
    {
        if (explain) ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass, (Pulse, perk), (ShowTutorial, perk));
        else ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass, (Pulse, perk));
    }

    /// <summary>Opens the screen with a hand that points at the Tour.</summary>
    public static void OpenAtTour() =>
        ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass, (PayloadKeys.SEASON_PASS_BUY_PREMIUM_HINT, true));

    /// <summary>Opens the screen with a hand that points at the reward for simulating several races at once.</summary>
    public static void OpenAtSimulations() =>
        ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass, (PayloadKeys.SEASON_PASS_BUY_MULTI_SIMULATE, true));

    bool isTourWanted;

    static SeasonPassDb currentSeasonPass => Player.instance.currentSeasonPass;

    /// <summary>The levels that have a row now: only those near the window.</summary>
    IEnumerable<SeasonPassEntry> entries => road.sceneObject.FindAll<SeasonPassEntry>();

    /// <summary>The third column is that of the Tour.</summary>
    bool use3ColumnLayout => road.layout == RewardLayout.Three;

    public override void Init(Intent intent)
    {
        base.Init(intent);
        var player = Player.instance;
        Follow(() => player.seasonPassChanged += ShowNextSeason, () => player.seasonPassChanged -= ShowNextSeason);
        Follow(() => SeasonPass.premiumActivated += HandlePremiumActivated, () => SeasonPass.premiumActivated -= HandlePremiumActivated);
        Follow(() => SeasonPassEntry.rewardClaimed += OnRewardClaimed, () => SeasonPassEntry.rewardClaimed -= OnRewardClaimed);
        Follow(() => SeasonPassEntry.inactiveClassicClaimClicked += OnClickActivateClassic,
            () => SeasonPassEntry.inactiveClassicClaimClicked -= OnClickActivateClassic);
        Follow(() => SeasonPassEntry.inactiveTourClaimClicked += OnClickActivateTour,
            () => SeasonPassEntry.inactiveTourClaimClicked -= OnClickActivateTour);
        Add(purchases);
        isTourWanted = intent.HasExtra(PayloadKeys.SEASON_PASS_BUY_PREMIUM_HINT);
        CreateScreen();
    }

    /// <summary>The next season begins while the player looks.</summary>
    void ShowNextSeason()
    {
        CreateScreen();
        AppStartPopupManager.ShowSeasonPassPopup(unclaimedReward: false, showSeasonPassSumary: false).Forget("the next season");
    }

    void CreateScreen()
    {
        ShowSeason(Defs.currentSeason != null && currentSeasonPass is { id: > 0 });
        if (!road.active) return;
        SeasonPass.EvaluateSeasonPass();
        ShowObjective();
        RecreateEntries();
        road.levels.GoTo(FindScrollTarget());
    }

    void ShowObjective()
    {
        var (season, pass) = (Defs.currentSeason, currentSeasonPass);
        var isDone = pass.finished_level >= SeasonPass.currentLastLevel;
        var target = isDone ? season.objectives[^1] : season.objectives[pass.finished_level];
        objectiveIcon.sprite = Icons.Get(
            season.seasonObjectiveType.type switch { "merge_basic" => "merge", "spend_resource_energy" => "energy", _ => "podium" });
        objectiveText.text = $"{Keys.Objective}: {season.seasonObjectiveType.description.TryTranslate()}";
        progressDoneIcon.active = isDone;
        progressBar.value = isDone ? 1 : (float)pass.progress / target;
        progressBar.text = isDone ? "" : $"{pass.progress:N0} / {target:N0}";
        ShowGain(pass, isDone ? 0 : target);
        timerEndSoonPanel.active = season.dateEnd - ServerTime.UtcNow <= endsSoon;
        timerUI.active = true;
        timerUI.CountdownToTargetTime(season.dateEnd, TimeFormat.StringShort);
    }

    /// <summary>Shows the progress since the player last looked.</summary>
    void ShowGain(SeasonPassDb pass, int target)
    {
        if (AccountLocalStorage.instance is not { } seen) return;
        var gain = seen.seasonSeen == pass.id ? pass.progress - seen.seasonProgressSeen : 0;
        (seen.seasonSeen, seen.seasonProgressSeen) = (pass.id, pass.progress);
        gainText.active = gain > 0 && target > 0;
        if (!gainText.active) return;
        gainText.text = $"+{gain:N0}";
        progressBar.Add(new ScalarTween
        {
            playOnEnable = true, looping = false, clock = Clock.Real, curve = new(new(0, 0), new(0.5f, 0), new(1.3f, 1)),
            apply = part => (progressBar.value, gainText.scale) =
                ((pass.progress - gain * (1 - Ease.Out(part))) / target, Ease.OutBack(part)),
        });
    }

    void RecreateEntries()
    {
        SetBranchHeaders();
        CreateEntries();
    }

    /// <summary>The Tour is for those who know what a pass is: they have one, had one in an earlier season, or come for it.</summary>
    void SetBranchHeaders()
    {
        road.layout = isTourWanted || GetBoughtClassicPassOnce() || currentSeasonPass.boughtTour ? RewardLayout.Three : RewardLayout.Two;
        road.SetHead(0, Keys.Free, false);
        activateClassicButton = Kit.Button(Keys.Classic, OnClickActivateClassic, Look.Yellow, icon: "lock");
        activateTourButton = Kit.Button(Keys.Tour, OnClickActivateTour, Look.Purple, icon: "lock");
        if (currentSeasonPass.boughtClassic) road.SetHead(1, Keys.Classic, true);
        else road.SetHead(1, activateClassicButton);
        if (!use3ColumnLayout) return;
        if (currentSeasonPass.boughtTour) road.SetHead(2, Keys.Tour, true);
        else road.SetHead(2, activateTourButton);
    }

    static bool GetBoughtClassicPassOnce() =>
        currentSeasonPass.boughtClassic || FindPass(SeasonRules.ClassicPass)?.record?.purchased_at is { Count: > 0 };

    void CreateEntries()
    {
        var done = currentSeasonPass.finished_level;
        var count = Math.Min(Defs.currentSeason.objectives.Length, Math.Max(LevelsShown, done + 1));
        var offer = isNextTierShown ? SeasonPass.currentLastLevel : int.MaxValue;
        road.Set(count + (isNextTierShown ? 1 : 0), Math.Min(done, offer),
            line => line == offer ? MakeBuyNextTier(done) : MakeEntry(line > offer ? line - 1 : line));
    }

    SeasonPassEntry MakeEntry(int index)
    {
        var season = Defs.currentSeason;
        var (classic, tour) = (Reward(season.rewards_classic), Reward(season.rewards_tour));
        var pulse = intent.GetExtra(Pulse, default(MetaTutorial.Subject));
        var entry = new SeasonPassEntry { name = $"Level {index + 1}" };
        entry.Init(index + 1, Reward(season.rewards_free), classic, tour, IsMeant(classic), IsMeant(tour), use3ColumnLayout);
        Show(entry);
        return entry;

        SeasonRewardDef Reward(int[] ids) => SeasonPass.instance.rewards.Find(reward => reward.id == ids[index])!;
        bool IsMeant(SeasonRewardDef reward) => reward.type == (pulse switch
        {
            MetaTutorial.Subject.season_pass_multiwin => ManyWins,
            MetaTutorial.Subject.season_pass_train => ManyTrainings,
            _ => ""
        });
    }

    static void Show(SeasonPassEntry entry)
    {
        var (pass, index) = (currentSeasonPass, entry.level - 1);
        var road = index < pass.finished_level ? SeasonPassEntry.State.Finished
            : index == pass.finished_level ? SeasonPassEntry.State.Active : SeasonPassEntry.State.Future;
        entry.Set(road, StateOf(index, pass.picked_reward_index_free), StateOf(index, pass.picked_reward_index_classic),
            StateOf(index, pass.picked_reward_index_tour), isFreeRewardHidden: index >= SeasonPass.currentLastLevel);
    }

    /// <summary>Rewards are claimed one after the other.</summary>
    static SeasonPassEntry.State StateOf(int index, int claimed) =>
        index < claimed ? SeasonPassEntry.State.Claimed
            : index == claimed && index < currentSeasonPass.finished_level ? SeasonPassEntry.State.Active : SeasonPassEntry.State.Future;

    /// <summary>What can be claimed, the dearest first; else where the player stands.</summary>
    static int FindScrollTarget()
    {
        var pass = currentSeasonPass;
        var open = Math.Min(pass.finished_level, SeasonPass.currentLastLevel);
        if (pass.boughtTour && pass.picked_reward_index_tour < open) return pass.picked_reward_index_tour;
        if (pass.boughtClassic && pass.picked_reward_index_classic < open) return pass.picked_reward_index_classic;
        return pass.picked_reward_index_free < open ? pass.picked_reward_index_free : open;
    }

    void OnRewardClaimed(SeasonPassType type, int level)
    {
        rewardClaimed?.Invoke();
        foreach (var entry in entries.ToList())
            if (entry.level == level || entry.level == level + 1) Show(entry);
        // More levels are sold to whoever has claimed enough.
        if (buyNextTierButton.Exists() && buyNextTierButton.greyed && mayBuyNextTier) CreateEntries();
        if (isNextTierShown && FindScrollTarget() == SeasonPass.currentLastLevel && CanPurchaseBiggerSeason())
            road.levels.GoTo(SeasonPass.currentLastLevel);
    }

    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        if (!road.active) return;
        if (Takes(PayloadKeys.SEASON_PASS_BUY_PREMIUM_HINT))
            PointAt(activateTourButton is { isInScene: true } button ? button.transform : null);
        else if (Takes(PayloadKeys.SEASON_PASS_BUY_MULTI_SIMULATE)) Run(PointAtManyWins());
    }

    /// <summary>Whether the screen was opened with this wish. It is fulfilled only once.</summary>
    bool Takes(string key)
    {
        if (!intent.GetExtra(key, false)) return false;
        intent.RemoveExtra(key);
        return true;
    }

    IEnumerator<Wait?> PointAtManyWins()
    {
        var season = Defs.currentSeason;
        var index = Array.FindIndex(season.rewards_classic,
            static id => SeasonPass.instance.rewards.Find(reward => reward.id == id) is { type: ManyWins });
        if (index < 0) yield break;
        road.levels.GoTo(index);
        // The rows around it are made first.
        yield return Wait.Frames(2);
        PointAt(entries.FirstOrDefault(entry => entry.level == index + 1)?.claimButtonClassicTransform);
    }

    static void PointAt(Transform? target)
    {
        if (target != null) TutorialHand.InstantiateHand(target, use: HandUse.Answer)
            .MoveToLocalTargetAndClick(target.GetCenter(), delay: 0.5f, repeat: false);
    }

    /// <summary>How a season works. Each pair fills one tag, and this one stands before and after a word.</summary>
    public static string explanation =>
        Keys.season_pass_screen_info.Translate(("{quotationMarks}", "\""), ("{quotationMarks}", "\""));

    static void OnClickInfo() => Dialog.Show(Keys.Info, explanation).Forget();
}
