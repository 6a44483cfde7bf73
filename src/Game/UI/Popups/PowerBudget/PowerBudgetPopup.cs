namespace Game;

/// <summary>Where a team's power comes from, and how long the extra power lasts.</summary>
public sealed partial class PowerBudgetPopup : AbstractPopup
{
    /// <param name="onlyTemporaryPower">Without what stays.</param>
    public static Task<PowerBudgetPopup> Show(Track? track = null, List<Cyclist?>? team = null, bool onlyTemporaryPower = false) =>
        Open<PowerBudgetPopup>(popup => popup.Init(track, team ?? [], onlyTemporaryPower), folder: "Popups/PowerBudget/");

    public void Init(Track? track, List<Cyclist?> team, bool onlyTemporaryPower)
    {
        var budget = RaceStarter.GetPowerBudget(track, team, GameMode.Standard, detailedTemporary: true);
        var lasting = onlyTemporaryPower ? 0 : 1;
        // Domestiques bring only a part of their power. Where skills don't make up for it, the rest is what the riders bring.
        basePower.Init(lasting * (budget.basic + Math.Min(0, budget.skills)), showSign: false);
        skillsPower.Init(lasting * budget.skills);
        tracksAndSeasonPassPower.Init(lasting * budget.tracksAndSeasonPass);
        techTreePower.Init(lasting * budget.techTree);
        clubUpgradesPower.Init(lasting * budget.clubUpgrades);
        trainersPower.Init(lasting * budget.trainers);
        var boosts = Player.instance.GetTemporaryResources(ResourceType.power);
        temporarySeasonPass.Init(boosts.FindAll(static boost => boost.origin == ResourceOrigin.SeasonPass));
        temporaryEvent.Init(boosts.FindAll(static boost => boost.origin == ResourceOrigin.Event));
        temporaryOther.Init(boosts.FindAll(static boost => boost.origin is not (ResourceOrigin.SeasonPass or ResourceOrigin.Event)));
        explanation.Say(onlyTemporaryPower ? Keys.This_is_extra_power_that_is_added_to_your_team_in_races : Keys.Game_mechanics_power_info);
        Arrange();
    }

    static void OnClickShowTechTreeScreen() => TechtreeScreen.Open();
    static void OnClickShowSeasonPassScreen() => SeasonPassScreen.Open();
}

/// <summary>One source of power. Without any it isn't there.</summary>
public sealed class PowerBudgetEntry : Widget
{
    public const float Height = 76;

    public readonly Label valueText = Kit.Line(default, Lettering.Number, TextAlign.Right);
    public readonly TimerText timeText = Kit.Timer();

    public PowerBudgetEntry(string icon, LocalText name)
    {
        timeText.active = false;
        Add(Kit.Icon(icon).At(18, 0, 60, 60, 0), Kit.Line(name, Lettering.RowTitle).Fill(98, 0, 420, 0), timeText.At(-220, 0, 0, 50, 1),
            valueText.At(-22, 0, 190, 60, 1));
        this.Sized(0, Height);
    }

    public void Init(int power, bool showSign = true, bool isTemporary = false)
    {
        active = power > 0;
        valueText.text = $"{(showSign ? "+" : "")}{power:N0}{Formatting.NBSP}{(isTemporary ? TmpIcons.powerTemporary : TmpIcons.power)}";
    }

    /// <summary>Shows the power of all boosts together, until the first of them ends.</summary>
    public void Init(List<TemporaryResource> boosts)
    {
        Init(boosts.Sum(static boost => boost.amount), isTemporary: true);
        timeText.active = active;
        if (active) timeText.CountdownToTargetTime(boosts.Min(static boost => boost.expiryDate), TimeFormat.StringShort);
    }
}
