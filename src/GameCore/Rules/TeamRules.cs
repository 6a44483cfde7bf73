namespace GameCoreEngine;

/// <summary>How strong a team is, for whoever only has the rows.</summary>
public static class TeamRules
{
    /// <summary>The first rider counts whole, the others help him.</summary>
    public static int Power(GameDef game, UserDb player, IReadOnlyList<Rider> team, Research research, List<ClubUpgradeDef> clubUpgrades, DateTime now)
    {
        var total = 0f;
        for (var i = 0; i < team.Count; i++)
        {
            total += (i == 0 ? 1 : game.domestique_power_contribution / 100f) * team[i].row.power + research.Total(SkillType.POWER_TEAM)
                + research.Total(SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_TIER_Y, team[i])
                + research.Total(SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_SKILL_Y, team[i])
                + research.Total(SkillType.EXTRA_POWER_FOR_CYCLIST_WITH_Y_TRAINING_POINTS, team[i]);
            foreach (var skill in team[i].skills)
                total += skill.type switch
                {
                    SkillType.TEAM_PLAYER => skill.strength,
                    SkillType.REMOVER => -skill.strength,
                    SkillType.POWER_TRAIN when i == 0 => skill.strength,
                    SkillType.DOMESTIQUE when i > 0 => skill.strength,
                    _ => 0,
                };
        }
        var fromClub = player.club == null ? null : ClubRules.CurrentUpgrade(player.club, ClubUpgradeEffectType.POWER_TRAINING, clubUpgrades);
        return Mathc.FloorToInt(total) + research.Total(SkillType.POWER) + player.power + (fromClub?.value ?? 0)
            + player.cyclists.Where(static rider => rider.status == CyclistRecruitState.Trainer).Sum(trainer => CyclistRules.TrainerPower(game, trainer))
            + player.temporary_resources.Where(boost => boost.type == ResourceType.power && boost.IsValid(now)).Sum(static boost => boost.amount);
    }
}
