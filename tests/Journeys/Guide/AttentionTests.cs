/*
 * Checks that flags, badges and the pointing hand call the player when there is something for him,
 * and only then. The event tests start from a prepared account and compare the bottom bar with the
 * events on the world map. The lesson tests start through Learning, which writes account and
 * lessons into the save before the game starts, and then follow the hand, which is searched for
 * anew at each reading.
 */
using Backend;

namespace Journeys.Guide;

/// <summary>What calls for the player, he can follow.</summary>
public sealed class AttentionTests
{
    [Fact]
    public void AnEventCallsFromTheLevelOnThatShowsItOnTheMap()
    {
        using var player = GamePlayer.At(ScreenType.Worldmap, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            LatePlayer.WinTracks(him, content, 20);
            (him.user.level, him.user.experience) = (7, 0);
        });
        Look(isOnMap: false);
        // The account stands at level 7 with 0 experience, so the experience asked for level 8 is
        // what should bring the event onto the map between the two looks.
        var gift = new Transaction(experience: Defs.levelUps.Find(static def => def.level == 8)!.reqXp);
        // The gift is sent to the server and then applied to the game's own resources too, so that
        // both sides count the same experience.
        player.Finish(ResourcesHandler.SendToServer(gift, "gift"));
        PlayerResources.Apply(gift);
        player.Tap("Collect");
        player.Open(ScreenType.Shop);
        player.Open(ScreenType.Worldmap);
        Look(isOnMap: true);

        void Look(bool isOnMap)
        {
            player.Play(1);
            var bar = ScreenManager.instance!.bottomPanel;
            Assert.Equal(isOnMap, Scenes.active.FindAll<RoadmapItem>().Exists(static road => road is { isEvent: true, isVisible: true }));
            var (hasFlag, hasBadge) = (Eyes.IsVisible(bar.roadmapEventLabel),
                Eyes.IsVisible(bar.GetButton(ScreenType.Roadmap)!.tab.sceneObject.Find<BadgeAlertUI>()!.badge));
            // Flag and badge have to agree with the map together: with an event on the map, (true,
            // false) fails just as (false, false) does.
            Assert.True((hasFlag, hasBadge) == (isOnMap, isOnMap),
                $"At level {Player.instance.level} an event is on the map: {isOnMap}. Its flag over \"Race\": {hasFlag}, its badge: "
                    + $"{hasBadge}");
        }
    }

    [Fact]
    public void AnEventCallsNobodyWhoHasToWinMoreTracksFirst()
    {
        using var player = GamePlayer.At(ScreenType.Shop, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            LatePlayer.WinTracks(him, content, 17);
        });
        var bar = ScreenManager.instance!.bottomPanel;
        var badge = bar.GetButton(ScreenType.Roadmap)!.tab.sceneObject.Find<BadgeAlertUI>()!.badge;
        player.Play(1);
        Assert.False(Eyes.IsVisible(bar.roadmapEventLabel) || Eyes.IsVisible(badge));
        // Completes the track that a blocked event waits for, directly in the running game. No
        // screen is opened afterwards, so the badge has to follow by itself.
        Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.GetAvailability() == Roadmap.Availability.NARequiredTrack)!
            .requiredTrack!.SetState(TrackState.Completed);
        player.Until(() => Eyes.IsVisible(badge));
    }

    /// <summary>At home, with a lesson that he began yesterday.</summary>
    static GamePlayer Learning(Action<PlayerData, GameContent> become)
    {
        var player = GamePlayer.Returning(isGuided: true);
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), (him, content) =>
        {
            become(him, content);
            // Set after become has run, so it replaces any hand lessons written there.
            // Achievements is the one lesson left unfinished.
            him.handTutorials = [.. Enum.GetValues<TutorialType>()
                .Select(static type => new UserHandTutorialDb { type = type, isFinished = type != TutorialType.Achievements })];
        });
        player.Start();
        AppStartPopupManager.firstLoad = false;
        player.WaitForHome();
        return player;
    }

    /// <summary>
    /// Null while no hand image can be seen. Of several visible hands the first one found counts.
    /// </summary>
    static TutorialHand? hand => Scenes.active.FindAll<TutorialHand>().Find(static hand => Eyes.IsVisible(hand.handImage));

    [Fact]
    public void WhatWasBegunYesterdayIsPointedAtWithoutAnotherScreen()
    {
        using var player = Learning(LatePlayer.BecomeUndisturbed);
        player.Until(static () => hand != null, 10);
    }

    /// <summary>The camp opens after the third track.</summary>
    [Fact]
    public void WhoHasJustComeToTheCampIsShownTheWayBackToTheRaces()
    {
        using var player = Learning(static (him, content) =>
        {
            LatePlayer.WinTracks(him, content, 3);
            (him.user.timestamp_camp_item_spawned, him.user.camp_items_now_spawned) = (DateTime.UtcNow, 2);
        });
        var camp = GamePlayer.Find<CampScreen>()!;
        Assert.False(camp.raceButton.active);
        // A successful tap makes the condition false for that round, so the race button is looked
        // at only when none of the four texts is left to press.
        player.Until(() => !player.TryTap("Go on", "Camp reward", "Collect", "Claim") && camp.raceButton.active, 60);
        player.Play(2);
        player.Tap(camp.raceButton);
        player.Until(
            static () => hand?.sceneObject.parent == ScreenManager.instance!.bottomPanel.GetButton(ScreenType.Roadmap)!.tab.sceneObject);
    }

    /// <summary>The first tent can be upgraded, and he has yet to see his achievements.</summary>
    [Fact]
    public void TwoLessonsDontTakeTheHandFromEachOther()
    {
        using var player = Learning(static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            him.user.level_camp = 1;
        });
        player.Open(ScreenType.Roadmap);
        player.Open(ScreenType.Camp);
        var inCamp = PointedAt();
        player.Tap("Menu");
        player.Play(1);
        var inMenu = PointedAt();
        // A place is noted only when it differs from the one before, so a repeated name means that
        // the hand came back: a, b, a has three entries but two distinct ones.
        Assert.True(inCamp.Distinct().Count() == inCamp.Count, $"The hand goes back and forth: {string.Join(", ", inCamp)}");
        Assert.True(inMenu is ["achievements"], $"In the open menu the hand points at {string.Join(", ", inMenu)}");

        List<string> PointedAt()
        {
            List<string> places = [];
            for (var time = 0f; time < 10; time += 0.1f)
            {
                player.Play(0.1f);
                // While no hand is visible nothing is noted, so a hand that fades and returns to
                // the same place counts once.
                if (hand?.sceneObject.parent!.name is { } place && place != places.LastOrDefault()) places.Add(place);
            }
            return places;
        }
    }
}
