/*
 * Checks what a race pays: gold, experience, merge items and tech points, and how events scale
 * resources. Reward builds a RaceReward with fixed inputs, and Compute turns it into the result.
 * TechPoints and ScaleForEvent are static and tested directly.
 */
using GameCoreEngine;

namespace GameCore.Tests.Tracks;

public class RaceRewardTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so a club set in one test does
    /// not reach another.
    /// </summary>
    readonly UserDb player = new() { id = "me", level = 5, races_win = 10 };

    RaceReward Reward(int place, int times = 1, int energyCost = 0, int room = 10, params SkillDb[] skills) => new()
    {
        track = new SprintTrackDef { win_gold = 90, win_xp = 30, energy_cost = energyCost },
        place = place,
        times = times,
        riders = [new CyclistDb { skills = [.. skills] }],
        maxMergeItems = room,
        game = new() { chance_to_win_merge_in_track = 10 },
        player = player,
        research = new([], []),
        now = DateTime.UtcNow,
        random = new Random(1),
        drawMergeItem = () => new MergeItemResource(ResourceType.gold),
    };

    static SkillDb Skill(SkillType type, int strength) => new() { type = type, strength = strength };

    /// <summary>
    /// GOLD_DIGGER counts for a win and BAD_LUCKER for a loss, STARTER and EXPERT for both.
    /// Strengths are added as amounts, not percentages, and a loss pays a third of the track's gold
    /// and experience before they are added.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 90 + 10 + 1, 30 + 1000)]
    [InlineData(1, 5, 5 * (90 + 10 + 1), 5 * (30 + 1000))]
    [InlineData(2, 1, 90 / 3 + 1 + 100, 30 / 3 + 1000)]
    [InlineData(2, 5, 90 / 3 + 1 + 100, 30 / 3 + 1000)] // lost races are rewarded as one
    public void SkillsCountWhereTheyHelp(int place, int times, int gold, int experience)
    {
        var reward = Reward(place, times, skills:
        [
            Skill(SkillType.GOLD_DIGGER, 10), Skill(SkillType.STARTER, 1), Skill(SkillType.BAD_LUCKER, 100), Skill(SkillType.EXPERT, 1000),
        ]).Compute();
        Assert.Equal((gold, experience), (reward.gold, reward.experience));
    }

    [Fact]
    public void OnlyRunningBenefitsOfTheClubHelp()
    {
        player.club = new()
        {
            clubMembers = [new() { user_id = "me", trackScoutBenefitStartCount = 9 }],
            clubClubBenefits =
            [
                Benefit("SPONSOR_DEAL", 900, days: -1), Benefit("SPONSOR_DEAL", 50, days: 1),
                Benefit("PROFESSIONAL_TEACHER", 900, days: -1), Benefit("TRACK_SCOUT", 0, days: 1),
            ],
        };
        var reward = Reward(place: 1, times: 7).Compute();
        // The running sponsor adds 50 percent, 90 * 1.5 = 135 a win. Experience stays at 30, since
        // the teacher has expired.
        Assert.Equal((7 * 135, 7 * 30), (reward.gold, reward.experience));
        // One of the 10 earlier wins falls after the start count of 9, so these seven are numbers
        // 2 to 8.
        Assert.Equal(2, reward.mergeItems.Length); // with the 4th and the 8th win since the scout came
    }

    static ClubBenefitDb Benefit(string type, int value, int days) =>
        new() { expiresAt = DateTime.UtcNow.AddDays(days), clubBenefit = new() { effectType = type, value = value } };

    /// <summary>
    /// An item without room stays in the array as null, so the length still tells how many were
    /// won. Negative room counts as none.
    /// </summary>
    [Fact]
    public void WhatFindsNoRoomIsWonEmpty()
    {
        var items = Reward(place: 1, times: 3, energyCost: 10, room: 1).Compute().mergeItems;
        Assert.Equal([false, true, true], items.Select(item => item == null));
        Assert.Equal(3, Reward(place: 1, times: 3, energyCost: 10, room: -2).Compute().mergeItems.Count(item => item == null));
    }

    /// <summary>
    /// winOrder is the last of the wins and times how many end there. The expected points fit the
    /// wins 5, 15, 25, 35 and 45: 11 wins up to 15 cover two of them, and 46 to 55 none.
    /// </summary>
    [Theory]
    [InlineData(5, 1, 1), InlineData(6, 1, 0), InlineData(15, 11, 2), InlineData(55, 10, 0), InlineData(50, 50, 5)]
    public void SomeWinsOfTheDayBringTechPoints(int winOrder, int times, int expected)
    {
        Assert.Equal(expected, RaceReward.TechPoints(9, 9, 1, winOrder, times));
        // The other two conditions are tested alone: a first argument below the second, or a third
        // of 2, gives 0.
        Assert.Equal(0, RaceReward.TechPoints(8, 9, 1, winOrder, times));
        Assert.Equal(0, RaceReward.TechPoints(9, 9, 2, winOrder, times));
    }

    /// <summary>
    /// The factor is 1 + coefficient * level: 50 * (1 + 0.1 * 10) = 100, and 10 * 1.15 = 11.5 is
    /// cut to 11. The array is changed in place, null entries are skipped, and gems stay as they
    /// are without an entry of their own.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 10, 50, 100), InlineData(0.05f, 3, 10, 11)]
    public void EventsScaleTheirRewards(float coefficient, int playerLevel, int amount, int expected)
    {
        Resource?[] resources = [null, new SimpleResource(ResourceType.gold, amount), new SimpleResource(ResourceType.gems, amount)];
        TrackRules.ScaleForEvent(resources, [new() { resource_type = ResourceType.gold, amount = coefficient }], playerLevel);
        Assert.Equal([expected, amount], resources.Skip(1).Select(resource => resource!.amount));
    }
}
