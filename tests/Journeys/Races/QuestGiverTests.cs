/*
 * Checks the quest giver's card on the road: its buttons can be reached, its text fits, a skip
 * that would waste the reward is refused, and it leaves the sign at the road's end free. Three
 * tests change him in the running game and call Init afterwards to make him show it. The last one
 * prepares the save and the clock before the start instead.
 */
using Backend;
using Localization;

namespace Journeys.Races;

public sealed class QuestGiverTests
{
    /// <summary>There his card hangs below him, and over the lower edge its buttons have no room under it.</summary>
    [Fact]
    public void BesideASuperTrackHisFaceHidesNoButton()
    {
        using var player = GamePlayer.At(ScreenType.Roadmap);
        var road = GamePlayer.Find<RoadmapScreen>()!.builder;
        var giver = road.questGiver!;
        // The test is about the card that hangs below him. With room beside him it would pass
        // without proving that.
        Assert.False(giver.hasRoomBeside);
        (giver.questDb!.type, giver.questDb.requiredProgress) = (QuestObjectiveType.SINK_GOLD, 1);
        giver.Init(QuestGiverType.NORMAL);
        player.Press(Key.Escape);
        foreach (var number in new[] { 4, 6, 8 })
        {
            road.ShowAtOnce(road.trackButtons.Find(button => button.trackNumber == number)!, 0);
            player.Play(1);
            player.Tap("Quest");
            player.Play(1);
            Assert.True(Eyes.TryReach(giver.giveButton, out _) && Eyes.TryReach(giver.skipButton, out _), $"at track {number}");
            // A second tap folds the card again, so that the next track starts like this one.
            player.Tap("Quest");
        }
    }

    [Fact]
    public void WhatHeAsksForFitsOnHisCardInEveryLanguage()
    {
        using var player = GamePlayer.At(ScreenType.Roadmap);
        var giver = GamePlayer.Find<RoadmapScreen>()!.builder.questGiver!;
        var quests = new GameContent().dailyQuests;
        // Collected over all languages and both layouts before the test fails, so that one run
        // names every text that is too long.
        List<string> cut = [];
        foreach (var hasRoomBeside in new[] { false, true })
        {
            // Set before Init, which lays the card out for the room he has.
            giver.hasRoomBeside = hasRoomBeside;
            giver.Init(QuestGiverType.NORMAL);
            foreach (var code in LanguagePacks.names.Keys)
            {
                // The language has to change before quest.text is read below, or the text would be
                // measured in the previous one.
                Localizer.currentLanguage = LanguagePacks.Get(code);
                foreach (var quest in quests)
                {
                    giver.headerText.text = quest.text;
                    if (giver.headerText.isOverflowing) cut.Add($"{code} {(hasRoomBeside ? "beside" : "below")}: {quest.text}");
                }
            }
        }
        Assert.True(cut.Count == 0, string.Join('\n', cut));
    }

    [Fact]
    public void NobodySkipsAQuestForEnergyThatHeHasNoRoomFor()
    {
        using var player = GamePlayer.At(ScreenType.Roadmap);
        var (me, road) = (Player.instance, GamePlayer.Find<RoadmapScreen>()!.builder);
        var giver = road.questGiver!;
        (giver.questDb!.type, giver.questDb.rewards) = (QuestObjectiveType.SINK_GOLD, [new SimpleResource(ResourceType.energy, 5)]);
        giver.Init(QuestGiverType.NORMAL);
        // Filled to the limit, so the 5 energy of the reward have no room.
        me.energy = me.totalMaxEnergyReward;
        var gems = me.gems;
        player.Press(Key.Escape);
        road.ShowAtOnce(road.trackButtons.Find(static button => button.trackNumber == 4)!, 0);
        player.Play(1);
        player.Tap("Quest");
        player.Play(1);
        player.Tap(giver.skipButton);
        player.WaitFor("Race a little, then collect.");
        // The refusal must come before the payment: the gems are as many as before the tap.
        Assert.Equal(gems, me.gems);
    }

    /// <summary>Whoever has won the first tracks of an event on its first day reads there when the next one opens.</summary>
    [Fact]
    public void HeHidesNoSignAtTheRoadsEnd()
    {
        using var player = GamePlayer.Returning();
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            var now = DateTime.UtcNow;
            // Takes the event that is open now and goes one hour past its end: if it ends at
            // 12:00, begins is 13:00. The next line looks for the event that is open then.
            var begins = content.Roadmaps(now).Find(road => road.startTime <= now && road.endTime > now)!.endTime!.Value.AddHours(1);
            // Written as a negation because a comparison with null is false: should visibleFrom be
            // null, the track counts as visible, while a plain <= would leave it out.
            foreach (var track in content.Roadmaps(begins).Find(road => road.startTime <= begins && road.endTime > begins)!.sprint_tracks
                .Where(track => !(track.visibleFrom > begins)))
                him.tracks[track.id] = new(track.id) { racesPlayed = 1, racesWon = 1, claimedFirstReward = true };
            // Moves the clock to the very moment for which the tracks were won, and before the
            // start, so that the game opens in the new event.
            player.MoveClock(begins - now);
        });
        player.Start().WaitForHome();
        RoadmapScreen.OpenEvent();
        player.WaitFor<QuestGiver>();
        player.Play(2);
        var (sign, giver) = (player.Find("Road works")!.rectTransform.corners, player.Find("Quest")!.rectTransform.corners);
        // Y grows upwards, so the sign's lower edge has to lie above the upper edge of his card.
        Assert.True(sign.lowerLeft.Y > giver.upperLeft.Y, $"the sign begins at {sign.lowerLeft.Y}, his card ends at {giver.upperLeft.Y}");
    }
}
