/*
 * Picks what a tutorial hand points at, shows and removes that hand, and offers the gold lesson.
 * InitHints chooses the target, through HintTarget; InitSelectionAndScroll takes such a target as
 * its hint and calls ShowHandHint, and SelectTrack hides the hand once a track is chosen. The
 * handlers of MetaTutorial's events clear the selection when a tutorial starts and bring the last
 * one back when it ends.
 */
namespace Game;

partial class RoadmapScreen
{
    enum HintDestination { Track, Worldmap }

    const int SecondRoadmap = 2, GoldLessonTrack = 16;

    /// <summary>The tutor has something to say about this.</summary>
    public static event Action<MetaTutorial.Subject>? earnGoldTutorial;

    TutorialHand? tutorialHand;

    /// <summary>
    /// The events are static: a handler left on them would keep this screen referenced and called,
    /// so each one added has its removal.
    /// </summary>
    protected override void OnStarted() => Follow(
        () =>
        {
            MetaTutorial.tutorialStarted += HandleMetaTutorialStarted;
            MetaTutorial.tutorialEnded += HandleMetaTutorialEnded;
        },
        () =>
        {
            MetaTutorial.tutorialStarted -= HandleMetaTutorialStarted;
            MetaTutorial.tutorialEnded -= HandleMetaTutorialEnded;
        });

    void HandleMetaTutorialStarted(MetaTutorial.Subject subject) => ClearSelection();

    void HandleMetaTutorialEnded(MetaTutorial.Subject subject)
    {
        // ClearSelection leaves this field set, so the choice can be restored.
        if (lastSelectedTrackButton.Exists()) SelectTrack(lastSelectedTrackButton).Forget();
    }

    /// <summary>What a hand is to point at, if anything.</summary>
    Widget? InitHints(Intent intent)
    {
        var wantsTrack = intent.GetExtra(PayloadKeys.ROADMAP_TRACK_HINT, false);
        // Taken out once read, so that the same intent doesn't ask for a hand twice.
        intent.RemoveExtra(PayloadKeys.ROADMAP_TRACK_HINT);
        if (wantsTrack) return HintTarget(HintDestination.Track);
        // A missing worldmapAvailability counts as available, since null != false holds.
        var hasNewRoad = roadmap.isInitialRoadmap && worldmapAvailability?.isAvailable != false
            && Techtree.instance is { techTreeRecordDbs.Count: > 0 }
            && Worldmap.instance.GetRoadmap(SecondRoadmap) is { startingTrack.state: TrackState.Ready };
        return hasNewRoad ? HintTarget(HintDestination.Worldmap) : null;
    }

    /// <summary>A super track pays again and again. Who can't ride the next track alone earns his second rider on the first.</summary>
    Widget? HintTarget(HintDestination destination)
    {
        if (destination == HintDestination.Worldmap) return worldmapButton;
        var next = builder.superTrackButtons.Find(static button => button.state is not (TrackState.Locked or TrackState.Completed))
            ?? builder.GetTrackButton(topUnlockedTrackId, false) ?? TopTrack();
        // Without a next button the result is null, as the test fails and next itself is returned.
        return next != null
            && RaceStarter.CheckTrackConstraints(next.track, [.. Cyclists.instance.GetCurrentTeam()]) == RaceStarter.Result.NotEnoughMembers
            ? builder.GetTrackButton(roadmap.startingTrack.id_track, false) : next;
    }

    void ShowHandHint(Widget target)
    {
        HideHandHint();
        tutorialHand = TutorialHand.InstantiateHand(target.transform);
        // The hand stays after its click, so HideHandHint has to remove it.
        tutorialHand.MoveToLocalTargetAndClick(target.transform.GetCenter(), destroyAfter: false);
    }

    void HideHandHint()
    {
        tutorialHand?.sceneObject.Destroy();
        tutorialHand = null;
    }

    /// <summary>Somebody who could hire a rider with a nose for gold, and has hardly any, hears of it.</summary>
    void OfferGoldLesson()
    {
        if (Player.instance.level is < 3 or > 9 || Worldmap.instance.GetTrackById(GoldLessonTrack) is not { isCompleted: true }) return;
        var earners = Cyclists.instance.GetCurrentTeam().Count(static cyclist =>
            cyclist.skills.Exists(static skill => skill.type is SkillType.GOLD_DIGGER or SkillType.STARTER or SkillType.BAD_LUCKER));
        if (earners > 1 || !Cyclists.instance.GetUnhiredProspects().Exists(static prospect =>
            !prospect.isPremium && !prospect.isLocked && prospect.skills.Exists(static skill => skill.type == SkillType.GOLD_DIGGER)))
            return;
        // Only none or one get here: one earner raises the second lesson, none the first.
        earnGoldTutorial?.Invoke(earners == 1 ? MetaTutorial.Subject.roadmap_earn_gold2 : MetaTutorial.Subject.roadmap_earn_gold);
    }
}
