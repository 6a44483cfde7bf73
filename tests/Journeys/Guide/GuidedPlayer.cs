/*
 * Plays the game by looking at the screen and doing one thing at a time. PlayUntil repeats Step,
 * with half a second of play after each, until its condition holds or the time is up. Step tries
 * its cases in a fixed order, from speech, race and plain buttons over the hand to spending and
 * travelling, and ends with the first that applies. What he was told and did gathers in story,
 * which the tests read and a failure prints.
 */
using System.Diagnostics;

namespace Journeys.Guide;

/// <summary>
/// Somebody new who does what he is shown: he reads, goes where the hand points, and else presses what shines. Or he looks at no hand at
/// all, taps away what he is told, and only wants to race.
/// </summary>
sealed class GuidedPlayer(GamePlayer player, bool isStubborn = false)
{
    /// <summary>
    /// He trains somebody only with more gold than this. Hiring has no such limit and may take the
    /// last coin.
    /// </summary>
    const int Savings = 300;
    /// <summary>
    /// Tried from left to right, and the first that can be tapped wins. The answers count only in
    /// an open dialog, because "Race" is also what Step taps on its way to the next track.
    /// </summary>
    static readonly string[] ways = ["Claim", "Collect", "Show me", "Race anyway", "Unlock", "OK", "Yes", "Continue"],
        answers = ["Train", "Upgrade", "Race"];

    /// <summary>What the player was told and shown, in its order.</summary>
    public readonly List<string> story = [];
    bool wasSpeaking;
    /// <summary>
    /// The race already moved to its end, remembered so that the following steps leave it alone.
    /// </summary>
    SprintManager? ridden;
    UIScreen? seen;

    static IEnumerable<TutorialHand> hands =>
        Scenes.active.roots.SelectMany(static root => root.FindAll<TutorialHand>()).Where(static hand => Eyes.IsVisible(hand.handImage));

    public void PlayUntil(Func<bool> isDone, float seconds)
    {
        var watch = Stopwatch.StartNew();
        for (var time = 0f; !isDone(); time += 0.5f)
        {
            // A slow machine gets more time.
            if (time > seconds && watch.Elapsed.TotalSeconds > seconds / 4)
                player.Fail($"He is stuck. So far: {string.Join(" > ", story.TakeLast(40))}");
            Step();
            player.Play(0.5f);
        }
    }

    void Tell(string what)
    {
        // Drops only a repetition in direct succession. The same words told again after something
        // else stay in the story, which lets a test find them.
        if (story.LastOrDefault() != what) story.Add(what);
    }

    void Step()
    {
        var pointing = hands.ToList();
        Assert.True(pointing.Count < 2, "Two hands point at once");
        if (MetaTutorial.isShown)
        {
            // Only the bubble with which a speech begins is written down. The flag falls when a
            // step finds the tutorial no longer shown, and the next bubble counts as new.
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
            // Sets the rider 12 units before the finish, so that he still crosses the line in
            // play.
            race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 12));
            return;
        }
        if (TryWays()) return;
        // A start button that can't be pressed yet means waiting: the step does nothing and the
        // next one looks again.
        if (GamePlayer.Find<PreplayScreen>() is { startButton.interactable: false }) return;
        // More than one hand has failed above, so without a match here there is no hand at all and
        // he goes on by himself.
        if (!isStubborn && pointing is [var hand])
        {
            var target = hand.sceneObject.parent!;
            Assert.True(Eyes.TryReach(target.Get<Widget>()!, out _), $"The hand points at {target.name}, where nothing can be pressed");
            Tell($"hand: {target.name} in {ScreenManager.instance?.currentScreenType}");
            player.Tap(Screen.ToPixels(target.rectTransform!.center));
            // The next hand takes a moment to come.
            player.Play(1);
            return;
        }
        if (ScreenManager.instance is not { inTransition: false, currentScreen: var here }) return;
        if (!isStubborn && here != seen)
        {
            // On a new screen the player first waits whether somebody shows him something.
            seen = here;
            player.Play(1.5f);
            return;
        }
        // Looked for only while the team has fewer than two riders, and null otherwise. It serves
        // twice: to hire him here, and further down to decide whether a visit is worth it.
        var payable = Cyclists.instance.GetCurrentTeam().Count < 2
            ? Cyclists.instance.GetUnhiredProspects().Find(static rider => rider.cost_gold <= Player.instance.gold) : null;
        // The button is found by its price, so a rider for 500 gold is hired by tapping "500".
        if (payable != null && GamePlayer.Find<RecruitmentScreen>() != null && player.TryTap($"{payable.cost_gold}"))
        {
            Tell("hires somebody");
            player.Play(2);
            return;
        }
        // Whatever is yellow.
        if (GamePlayer.Find<TrainScreen>() is { } training)
        {
            if (Player.instance.gold > Savings && training.upgradeLevelPanel.upgradePanel is { sceneObject.activeInHierarchy: true } levels)
            {
                Tell("trains somebody");
                player.Tap(Eyes.PlaceOf(levels));
                return;
            }
            // Whether he can pay for the tier is read from the colour of the price, as a player
            // would see it.
            if (training.upgradeTierPanel.upgradersCostButton is { sceneObject.activeInHierarchy: true } tier
                && tier.price.color != Palette.TooDear)
            {
                Tell("lifts somebody to the next tier");
                player.Tap(Eyes.PlaceOf(tier));
                return;
            }
        }
        // "Start with your leader." Later an arrow tells who can get further.
        if (GamePlayer.Find<GymScreen>() is { } gym
            && gym.cyclists.FirstOrDefault(static rider => UpgradeTierPanel.IsReady(rider)
                || rider.level < rider.maxLevel && Player.instance.gold > Savings) is { } leader
            && gym.GetEntry(leader) is { } entry)
        {
            // A rider who is ready for the next tier is chosen whatever the gold; one below his
            // highest level only while there is more than Savings.
            player.Tap(Eyes.PlaceOf(entry));
            return;
        }
        // "Pick me!"
        if (GamePlayer.Find<PreplayScreen>() is { team.HasFreeSlot: true, crew.crewCards: [var rider, ..] } && player.TryTap(rider.name))
        {
            Tell("a rider for the team");
            return;
        }
        // "Open more spots in the team!"
        if (player.Sees("Open more spots in the team!")
            && GamePlayer.Find<PreplayScreen>()?.team.slots.Find(static slot => slot.unlockButton.active) is { } place)
        {
            Tell("a place for another rider");
            player.Tap(Eyes.PlaceOf(place));
            return;
        }
        // Comes after the cases that know what to press, so only a popup that offered none of them
        // is closed. Left open it could cover the buttons below.
        if (GamePlayer.Find<AbstractPopup>() != null)
        {
            player.Press(Key.Escape);
            return;
        }
        var isAtTeam = GamePlayer.Find<PreplayScreen>() != null;
        if (isAtTeam && payable != null && player.TryTap("Visit")) return;
        if ((isAtTeam || GamePlayer.Find<RoadmapScreen>() != null) && player.TryTap(isAtTeam ? "Race" : "Play")) return;
        // The yellow stone, and from everywhere else the way to it.
        var next = Worldmap.instance.initialRoadmap!.sprintTracks.Find(static track => !track.isFirstRewardClaimed)!;
        // Finding nothing is no failure yet. It is noted, and PlayUntil tries again until its time
        // is up.
        if (!player.TryTap(ScreenManager.instance.currentScreenType == ScreenType.Roadmap ? $"TrackButton{next.trackNumber}" : "Race"))
            Tell("nothing to press");
    }

    /// <summary>He buys no pass: what waits on its side of the road is not for him.</summary>
    bool TryClaim(SeasonPassScreen season)
    {
        foreach (var reward in season.sceneObject.FindAll<Widget>().Where(static part => part.name.StartsWith("free ")))
            if (reward.sceneObject.FindAll<Label>().Find(static label => label.text == "Claim") is { } claim
                && Eyes.TryReach(claim, out var place))
            {
                Tell("a reward of the season");
                player.Tap(place);
                return true;
            }
        return false;
    }

    bool TryWays()
    {
        if (GamePlayer.Find<PreplayCyclistDialog>() != null && player.TryTap("Add")) return true;
        // On the season's screen the general ways are not tried, since "Claim" could belong to the
        // side of the pass. TryClaim alone decides there, even when it finds nothing.
        if (GamePlayer.Find<SeasonPassScreen>() is { } season && GamePlayer.Find<AbstractPopup>() == null) return TryClaim(season);
        // The label's whole text has to equal the word, so a longer sentence that merely contains
        // "Yes" is not pressed.
        foreach (var way in GamePlayer.Find<AbstractDialog>() == null ? ways : [.. ways, .. answers])
            if (player.Find(way) is Label button && button.text == way && player.TryTap(way))
            {
                Tell(way);
                return true;
            }
        return false;
    }
}
