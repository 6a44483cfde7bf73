/*
 * Checks how RaceStarter adds up a team's power from its riders, their skills and the game mode,
 * and when it lets a team start. The place in the list decides a rider's part: the first is the
 * leader, the others are mates, and null is an empty place. The constructor sets the shared rules
 * that these sums read, so it has to run before them.
 */
using GameCore.Tests.Players;
using GameCoreEngine;

namespace Game.Tests;

[Collection("engine")]
public class TeamPowerTests
{
    readonly Fixture fixture = new(new UserDb { power = 30 });

    public TeamPowerTests()
    {
        // Mates bring 20 percent of their power.
        fixture.game.domestique_power_contribution = 20;
        // Races that follow in this process are ridden by the same rules.
        (fixture.game.min_leeward_width, fixture.game.max_leeward_width) = (2, 2);
        _ = new Techtree([], []);
    }

    static Cyclist Rider(int power, params (SkillType type, int strength)[] skills)
    {
        var rider = new Cyclist(new() { power = power, skills = [] });
        rider.skills.AddRange(skills.Select(skill => new Skill(new SkillDb { type = skill.type, strength = skill.strength })));
        return rider;
    }

    [Fact]
    public void TheLeaderCountsWhollyAndHisMatesInPart()
    {
        // The mate's 50 counts as 10, and the missing 40 is booked under skills. With the player's
        // own 30 the team has 150 - 40 + 30 = 140. Without a leader, 170 of mates loses 80
        // percent, which is 136.
        var budget = RaceStarter.GetPowerBudget([Rider(100), Rider(50), null], GameMode.Standard);
        Assert.Equal((150, -40, 140), (budget.basic, budget.skills, budget.team));
        Assert.Equal(-136, RaceStarter.GetPowerBudget([null, Rider(100), Rider(70)], GameMode.Standard).skills);
    }

    [Theory]
    [InlineData(SkillType.TEAM_PLAYER, GameMode.Standard, 5, 5), InlineData(SkillType.REMOVER, GameMode.Standard, -5, -5)]
    [InlineData(SkillType.POWER_TRAIN, GameMode.Standard, 5, 0), InlineData(SkillType.POWER_TRAIN, GameMode.PvP, 5, 5)]
    [InlineData(SkillType.DOMESTIQUE, GameMode.Standard, 0, 5), InlineData(SkillType.GOLD_DIGGER, GameMode.CvC, 0, 0)]
    public void SkillsCountByPlaceAndRace(SkillType skill, GameMode mode, int asLeader, int asMate)
    {
        // The riders have no power, so no mate's deduction mixes with the skill's share.
        Assert.Equal(asLeader, RaceStarter.GetPowerBudget([Rider(0, (skill, 5))], mode).skills);
        Assert.Equal(asMate, RaceStarter.GetPowerBudget([null, Rider(0, (skill, 5))], mode).skills);
    }

    [Fact]
    public void ReducersLowerWhatIsAskedAndTheBarIsExact()
    {
        Assert.Equal(-10,
            RaceStarter.GetPowerBudget([Rider(1, (SkillType.REDUCER, 5)), Rider(1, (SkillType.REDUCER, 5))], GameMode.Standard).min);
        List<Cyclist?> team = [Rider(100)];
        // Exactly 80 of 80 is enough and 79 is not. Without a leader the team is refused even when
        // nothing is asked.
        Assert.Equal(RaceStarter.Result.Success, RaceStarter.CheckTeamValidity(team, 80, 80));
        Assert.Equal(RaceStarter.Result.LowPower, RaceStarter.CheckTeamValidity(team, 79, 80));
        Assert.Equal(RaceStarter.Result.NoMainCyclist, RaceStarter.CheckTeamValidity([null, Rider(9)], 80, 0));
    }
}
