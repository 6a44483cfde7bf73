namespace GameCoreEngine;

public static class RosterRules
{
    /// <summary>Every fifth level of the gym brings a place.</summary>
    public static int MaxCyclists(GameDef game, UserDb player) =>
        player.extra_gym_slots + game.max_cyclists_base + (player.level_gym - 1) / 5 + 1;

    /// <summary>How many prospects are offered at once.</summary>
    public static int MaxProspects(GameDef game, List<UpgradeRecruitmentDef> upgrades, UserDb player, DateTime now)
    {
        var fromBuilding = upgrades.Count(upgrade =>
            upgrade.level <= player.level_recruitment && upgrade.EffectType == UpgradeRecruitmentType.EXTRA_RECRUITMENT_SLOT);
        var fromClub = ClubRules.ActiveBenefit(player.club, ClubBenefitEffectType.EXTRA_RECRUIT, now)?.clubBenefit.value ?? 0;
        return game.recruitment_slots_base + fromBuilding + fromClub;
    }
}
