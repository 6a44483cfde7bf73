namespace Game;

/// <summary>How strong a team is, and where its power comes from.</summary>
public static partial class RaceStarter
{
    const float ShareWithoutTuning = 0.2f;

    public static PowerBudget GetPowerBudget(List<Cyclist?> team, GameMode mode) => GetPowerBudget(null, team, mode, false);

    /// <param name="team">By slot. The first one is the main rider's.</param>
    /// <param name="detailedTemporary">Keeps each temporary part instead of their sum.</param>
    public static PowerBudget GetPowerBudget(Track? track, List<Cyclist?> team, GameMode mode, bool detailedTemporary)
    {
        var (min, total, basic) = (track?.minPower ?? 0, 0f, 0);
        for (var i = 0; i < team.Count; i++)
        {
            if (team[i] is not { } cyclist) continue;
            basic += cyclist.power;
            GetCyclistPowerContribution(cyclist, i == 0, i, ref min, ref total, mode);
        }
        var player = Player.instance;
        var (skills, techTree, clubUpgrades, trainers) =
            (Mathc.FloorToInt(total) - basic, Techtree.GetTotalValueOfType(SkillType.POWER), GetPowerFromClubUpgrades(),
                Trainers.GetPower());
        return detailedTemporary
            ? new(basic, skills, techTree, player.power, clubUpgrades, trainers, player.GetTemporaryResources(ResourceType.power), min)
            : new(basic, skills, techTree, player.power, clubUpgrades, trainers,
                player.GetTemporaryResourceAmount(ResourceType.power), min);
    }

    /// <summary>Adds one rider to the power of the team, and takes from what the track asks for.</summary>
    public static void GetCyclistPowerContribution(
        Cyclist cyclist, bool isMainCyclist, int teamIndex, ref int minPower, ref float totalPower, GameMode mode)
    {
        var share = Defs.isInitialized && Defs.game is { } game ? game.domestique_power_contribution / 100f : ShareWithoutTuning;
        totalPower = TeamRules.With(totalPower, cyclist, isMainCyclist, share, Techtree.research,
            isSecondTrain: mode == GameMode.PvP && teamIndex == 1, hasMoneyPower: mode == GameMode.CvC && HasMoneyPower());
        minPower -= cyclist.skills.Where(static skill => skill.type == SkillType.REDUCER).Sum(static skill => skill.strength);
    }

    public static int GetPowerFromClubUpgrades() => Player.instance?.club?.GetPowerFromClubUpgrades() ?? 0;

    static bool HasMoneyPower() =>
        Player.instance?.cvcBoosters?.Exists(held => held.cvcBooster?.type == CvCBoosterEffectType.MONEY_POWER) == true;
}
