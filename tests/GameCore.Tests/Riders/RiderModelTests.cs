/*
 * Checks the models around a rider: Cyclist, the roster Cyclists, SkillPoints, PowerBudget, the
 * country lookup and the insert arguments. Most of these wrap a database row or list and work on
 * it directly, which is why the tests look at the rows as well as at the models.
 */
using GameCoreEngine;

namespace GameCore.Tests.Riders;

public class RiderModelTests
{
    static CyclistDb Row(int id, CyclistRecruitState status, params SkillType[] skills) =>
        new() { id = id, status = status, skills = [.. skills.Select(type => new SkillDb { type = type })] };

    /// <summary>
    /// The names do not match one to one: DOMESTIQUE goes with Leader and TEAM_PLAYER with
    /// Domestique. One skill each of two directions leaves the rider Universal, while two gold
    /// diggers outweigh one POWER_TRAIN.
    /// </summary>
    [Theory]
    [InlineData(Cyclist.GoodAt.Universal)]
    [InlineData(Cyclist.GoodAt.Leader, SkillType.DOMESTIQUE, SkillType.POWER_TRAIN)]
    [InlineData(Cyclist.GoodAt.Domestique, SkillType.TEAM_PLAYER)]
    [InlineData(Cyclist.GoodAt.Universal, SkillType.POWER_TRAIN, SkillType.STARTER)]
    [InlineData(Cyclist.GoodAt.GoldProduction, SkillType.POWER_TRAIN, SkillType.GOLD_DIGGER, SkillType.GOLD_DIGGER)]
    public void SkillsSayWhatARiderIsGoodAt(Cyclist.GoodAt expected, params SkillType[] skills) =>
        Assert.Equal(expected, new Cyclist(Row(1, CyclistRecruitState.Prospect, skills)).isGoodAt);

    [Fact]
    public void TheImportantSkillsComeFirst()
    {
        Cyclist rider = new(Row(1, CyclistRecruitState.Prospect,
            SkillType.TRAINER, SkillType.POWER_TRAIN, SkillType.INCREASE_TRAINING_CAP));
        Assert.Equal([SkillType.INCREASE_TRAINING_CAP, SkillType.POWER_TRAIN, SkillType.TRAINER], rider.skills.Select(skill => skill.type));
    }

    /// <summary>
    /// The roster changes the caller's list itself, and both keep the same order. A new offer
    /// removes the old prospect and turns a RecruitedTeamMember into a TeamMember.
    /// </summary>
    [Fact]
    public void ANewOfferKeepsTheHiredAndDropsTheOthers()
    {
        List<CyclistDb> rows =
            [Row(1, CyclistRecruitState.Prospect), Row(2, CyclistRecruitState.RecruitedTeamMember), Row(3, CyclistRecruitState.Trainer)];
        Cyclists roster = new(rows);
        roster.SetNewProspects([Row(4, CyclistRecruitState.Prospect)]);
        Assert.Equal([2, 3, 4], rows.Select(row => row.id));
        Assert.Equal(rows, roster.GetAll().Select(rider => rider.cyclistDb));
        Assert.Equal(CyclistRecruitState.TeamMember, rows[0].status);

        // An id that is already present is refused only when checkForDuplicates is set.
        Assert.True(roster.AddCyclist(Row(4, CyclistRecruitState.Prospect)));
        Assert.False(roster.AddCyclist(Row(4, CyclistRecruitState.Prospect), checkForDuplicates: true));
        Assert.False(roster.RemoveCyclist(1));
        // The rider is fetched before the removal, since the roster no longer returns him
        // afterwards.
        var sold = roster.GetAll()[2];
        Assert.True(roster.RemoveCyclist(4) && sold.isDisposed && rows.Count == 2);
    }

    /// <summary>
    /// Listeners get the new value and the signed difference, here 15 and -10. An amount of 0 is
    /// rejected before the skill type is looked at: REMOVER gives an ArgumentException with 0, but
    /// a NotImplementedException with 1.
    /// </summary>
    [Fact]
    public void SkillPointsTellTheirChange()
    {
        SkillPoints points = new(new() { gold_digger = 25 });
        List<(SkillType, int, int)> changes = [];
        points.changed += (type, value, difference) => changes.Add((type, value, difference));
        Assert.Equal(15, points.ApplyTransaction(SkillType.GOLD_DIGGER, 10, asCost: true));
        Assert.Equal([(SkillType.GOLD_DIGGER, 15, -10)], changes);
        Assert.Throws<ArgumentException>(() => points.ApplyTransaction(SkillType.REMOVER, 0, asCost: false));
        Assert.Throws<NotImplementedException>(() => points.ApplyTransaction(SkillType.REMOVER, 1, asCost: false));
    }

    [Fact]
    public void TemporaryPowerIsGroupedByItsOrigin()
    {
        var noon = DateTime.UtcNow.Date.AddHours(12);
        TemporaryResource Power(int amount, int hour, ResourceOrigin origin) =>
            new(ResourceType.power, noon.AddHours(hour), amount, origin);
        PowerBudget budget = new(100, 10, 5, 1, 1, 3,
        [
            Power(10, 0, ResourceOrigin.SeasonPass), Power(15, -1, ResourceOrigin.SeasonPass), Power(5, 0, ResourceOrigin.Event),
            Power(99, 0, ResourceOrigin.Unknown),
        ], min: 50);
        // The two season pass entries become one of 10 + 15 = 25 with the earlier expiry.
        Assert.Equal([(25, noon.AddHours(-1)), (5, noon)], budget.temporaryResources!.Select(group => (group.amount, group.expiryDate)));
        // The first six arguments add up to 120, and the temporary power to 25 + 5 = 30. The 99 of
        // unknown origin are left out, and a minimum of 50 changes nothing at 150.
        Assert.Equal((150, 120, 30), (budget.team, budget.permanent, budget.temporary));
        // The team total follows a later change of a part.
        budget.basic += 7;
        Assert.Equal(157, budget.team);
    }

    /// <summary>
    /// Codes of two and three letters are both accepted, but in capitals. An unknown code gives the
    /// "---" entry or null, depending on the flag.
    /// </summary>
    [Theory]
    [InlineData("FRA", "FRA"), InlineData("FR", "FRA"), InlineData("XK", "XKX"), InlineData("CUW", "CUW")]
    [InlineData("ATA", "---"), InlineData("", "---"), InlineData("fra", "---")]
    public void CountriesHaveTwoCodes(string code, string found)
    {
        Assert.Equal(found, Countries.GetCountryDefByIsoCode(code, returnFallbackIfUnknown: true)!.iso3Code);
        Assert.Equal(found == "---", Countries.GetCountryDefByIsoCode(code, returnFallbackIfUnknown: false) == null);
    }

    /// <summary>
    /// Enums are sent as numbers. Zeros are sent too, while name and cost_gems are left out as long
    /// as they are null and come last once they are set.
    /// </summary>
    [Fact]
    public void ANewRiderIsSentWithWhatHeHas()
    {
        CyclistDb row = new()
        {
            status = CyclistRecruitState.TeamMember,
            face_composition = [3, 4],
            rarity = Rarity.Unknown,
            country = "FRA",
            skills = [new() { type = SkillType.EXPERT }],
        };
        Assert.Equal(
            "status: 2, power: 0, tier: 0, max_tier: 0, level: 1, cost_gold: 0, face_composition: [3, 4], base_power: 0, rarity: -1, "
            + "country: \"FRA\", recruitment_level: 0, skills: [{id_skill: 0, type: 9, strength: 0, level: 0}]",
            string.Join(", ", row.GetInsertArgumentsNoCreatedAt()));
        (row.name, row.cost_gems) = ("Al", 5);
        var last = row.GetInsertArgumentsNoCreatedAt().TakeLast(2);
        Assert.Equal(["name: \"Al\"", "cost_gems: 5"], last.Select(argument => argument.ToString()));
    }
}
