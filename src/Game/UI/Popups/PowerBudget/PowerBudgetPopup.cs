namespace Game;

/// <summary>Will show where a team's power comes from. Until then it says what power is.</summary>
public static partial class PowerBudgetPopup
{
    public static Task Show(Track? track = null, List<Cyclist?>? team = null, bool onlyTemporaryPower = false) =>
        Dialog.Show(Keys.Power_calculator, Keys.Game_mechanics_power_info);
}
