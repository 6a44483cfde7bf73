using System.Numerics;

namespace Journeys.Guide;

/// <summary>Somebody new who does what he is shown: he reads, goes where the hand points, and else presses what shines.</summary>
sealed class GuidedPlayer(GamePlayer player)
{
    const float Patience = 90;
    static readonly string[] ways = ["Claim", "Collect", "Show me", "Race anyway", "Unlock", "OK", "Yes"];

    /// <summary>What he was told and shown, in its order.</summary>
    public readonly List<string> story = [];
    bool wasSpeaking;
    SprintManager? ridden;

    static IEnumerable<TutorialHand> hands => Scenes.active.roots.SelectMany(static root => root.FindAll<TutorialHand>()).Where(static hand => Eyes.IsVisible(hand.handImage));

    public void PlayUntil(Func<bool> isDone, float seconds, Action<string>? saw = null)
    {
        for (var time = 0f; !isDone(); time += 0.5f)
        {
            if (time > seconds) player.Fail($"He is stuck. So far: {string.Join(" > ", story.TakeLast(40))}");
            Step();
            player.Play(0.5f);
        }
    }

    static IEnumerable<string> Above(SceneObject? at)
    {
        for (; at != null; at = at.parent) yield return at.name;
    }

    void Tell(string what)
    {
        if (story.LastOrDefault() != what) story.Add(what);
    }

    void Step()
    {
        var pointing = hands.ToList();
        Assert.True(pointing.Count < 2, "Two hands point at once");
        if (MetaTutorial.isShown)
        {
            if (!wasSpeaking) Tell($"\"{GamePlayer.Find<MetaTutorial>()!.bubbleText.text}\"");
            wasSpeaking = true;
            player.TryTap("Go on");
            return;
        }
        wasSpeaking = false;
        if (SprintManager.instance is { isRacing: true } race && !race.finish.gameOver)
        {
            if (ridden == race) return;
            Tell("race");
            ridden = race;
            race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 12));
            return;
        }
        if (TryWays()) return;
        if (pointing is [var hand])
        {
            var target = hand.sceneObject.parent!;
            Tell($"hand: {string.Join('/', Above(target).Take(4))} in {ScreenManager.instance?.currentScreenType} {target.FindAll<Label>().FirstOrDefault()?.text}");
            if (story.Count < 40) player.TakePicture($"guide-{story.Count}");
            player.Tap(Screen.ToPixels(target.rectTransform!.center));
            return;
        }
        if (ScreenManager.instance is not { inTransition: false }) return;
        if (GamePlayer.Find<RecruitmentScreen>() != null && Cyclists.instance.GetCurrentTeam().Count < 2 && player.TryTap($"{Cyclists.instance.GetUnhiredProspects()[0].cost_gold}"))
        {
            Tell("hires somebody");
            player.Play(2);
            return;
        }
        // "Pick me!"
        if (GamePlayer.Find<PreplayScreen>() is { team.HasFreeSlot: true, crew.crewCards: [var rider, ..] } && player.TryTap(rider.name))
        {
            Tell("a rider for the team");
            return;
        }
        var isAtTeam = GamePlayer.Find<PreplayScreen>() != null;
        if (player.TryTap(isAtTeam ? "Race" : "Play")) return;
        // The yellow stone, and from everywhere else the way to it.
        var next = Worldmap.instance.initialRoadmap!.sprintTracks.Find(static track => !track.isFirstRewardClaimed)!;
        if (!player.TryTap(ScreenManager.instance.currentScreenType == ScreenType.Roadmap ? $"TrackButton{next.trackNumber}" : "Race")) Tell("nothing to press");
    }

    bool TryWays()
    {
        if (GamePlayer.Find<PreplayCyclistDialog>() != null && player.TryTap("Add")) return true;
        foreach (var way in ways)
            if (player.Find(way) is Label button && button.text == way && player.TryTap(way))
            {
                Tell(way);
                return true;
            }
        return false;
    }
}
