namespace Game;

/// <summary>A hand shows a new player the first reward and the first upgrade, and where the races are.</summary>
partial class CampScreen
{
    const float Pause = 0.5f, BreathSize = 0.04f, BreathSeconds = 1.6f;
    const int FirstTrackAfter = 4;
    static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    public PushButton raceButton { get; private set; }
    TutorialHand? raceButtonTutorialHand;
    Routine? way;

    static Player player => Player.instance;
    /// <summary>The player has come home for the first time, and hasn't gone on to the next track.</summary>
    static bool isFirstStay => Worldmap.instance.initialRoadmap?.GetTrackByTrackNumber(FirstTrackAfter, false) is { isCompleted: false };
    static int races => player.races_play + player.races_simulate;
    static bool showRaceTutorial => isFirstStay && player.camp_item_picker >= 1 && MetaTutorial.IsStepFinished(MetaTutorial.Subject.camp);

    /// <summary>The first upgrade can be paid, and the player hasn't looked at it for a while.</summary>
    static bool showCampBuildingTutorial => player is { level_camp: 1, level: >= 2 }
        && ServerTime.UtcNow - AccountLocalStorage.instance?.campBuildingLastClicked > patience
        && player.gold >= Building.Of(ScreenType.Camp).next?.costGold;

    /// <summary>A hand never points while something slides or somebody talks.</summary>
    static bool isQuiet => ScreenManager.instance is not { inTransition: true } && !AbstractPopup.isAnyOpen && !MetaTutorial.isShown
        && ScreenManager.instance?.bottomPanel.quickMenu.showingOrShown != true;

    void BeginLessons()
    {
        raceButton.active = showRaceTutorial;
        if (isFirstStay && player.camp_item_picker == 0) Follow(() => CampCyclistsManager.rewardClaimed += SlideInRaceButton,
            () => CampCyclistsManager.rewardClaimed -= SlideInRaceButton);
        if (player.camp_item_picker == 0) Run(TutorialHand.PointWhile(static () => player.camp_item_picker == 0, FindNearestReward,
            HandUse.Reward, TutorialHand.HandVariant.Camp));
        if (races >= 2 && player is { camp_item_picker: >= 1, level_camp: 1 }) Run(BreatheHome());
        if (showCampBuildingTutorial) Run(TutorialHand.PointWhile(static () => showCampBuildingTutorial, () => home, HandUse.Upgrade));
    }

    /// <summary>The first tent calls for its upgrade as long as it stands.</summary>
    IEnumerator<Wait?> BreatheHome()
    {
        yield return Wait.Until(() => isWorldThere);
        var tent = home.BuildingIn(view!.world!);
        while (player.level_camp == 1)
        {
            tent.size = 1 + BreathSize * (float)Math.Sin(Math.Tau * Time.unscaledTime / BreathSeconds);
            yield return null;
        }
        tent.size = 1;
    }

    /// <summary>The nearest to the middle of the screen first.</summary>
    public IEnumerable<Widget> FindRewards() => (view?.rewards.campRewards ?? [])
        .Where(static spot => spot is { state: CampReward.State.HasReward, rewardButton: not null })
        .OrderBy(spot => Vector2.Distance(spot.rewardButton!.rectTransform.center, rectTransform.center))
        .Select(static spot => spot.rewardButton!.tutorialClickSpot);

    Widget? FindNearestReward() => FindRewards().FirstOrDefault();

    void SlideInRaceButton(int waiting, int most)
    {
        if (raceButton.active) return;
        raceButton.active = true;
        raceButton.Add(Motion.Arrive(raceButton));
    }

    /// <summary>The button doesn't begin a race: it shows from where all races begin.</summary>
    void OnClickRace()
    {
        if (way is not { running: true }) way = Run(ShowWayToRaces());
    }

    IEnumerator<Wait?> ShowWayToRaces()
    {
        if (!isQuiet) yield return Wait.Until(static () => isQuiet);
        if (raceButtonTutorialHand.Exists() || ScreenManager.instance?.bottomPanel.GetButton(ScreenType.Roadmap) is not { } target)
            yield break;
        raceButtonTutorialHand = TutorialHand.InstantiateHand(target.transform, use: HandUse.Answer);
        raceButtonTutorialHand.MoveToLocalTargetAndClick(target.transform.GetCenter());
    }
}
