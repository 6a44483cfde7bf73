/*
 * Shows a poster and a text about race power, with a way on to the power calculator. Show opens
 * the popup and hands team and track to Init, which keeps them for the button. A team with zero
 * power gets a lower window, no button and no stored line-up.
 */
namespace Game;

/// <summary>Explains a race's power, and leads to how the chosen team's is made up.</summary>
public partial class GameMechanicsPopup : AbstractPopup
{
    public PushButton powerCalculatorButton;
    DialogWindow window;
    List<Cyclist?>? team;
    Track? track;

    public static Task<GameMechanicsPopup> Show(PreplayTeam team, Track track) =>
        Open<GameMechanicsPopup>(popup => popup.Init(team, track));

    public void Init(PreplayTeam team, Track track)
    {
        this.track = track;
        powerCalculatorButton.active = team.teamPower != 0;
        if (team.teamPower == 0) window.height = 710;
        // Empty positions stay in the list, so the calculator gets the line-up with its gaps.
        if (team.teamPower != 0) this.team = team.GetTeam(removeEmptyPositions: false);
    }

    public void OnClickShowPowerCalculator()
    {
        PowerBudgetPopup.Show(track, team, onlyTemporaryPower: false).Forget();
        OnClickClose();
    }

    [Template("Popups/GameMechanicsPopup")]
    void Build()
    {
        window = Kit.Window(Keys.Game_mechanics, OnClickClose, height: 860);
        powerCalculatorButton = Kit.Button(Keys.Power_calculator, OnClickShowPowerCalculator, icon: "power");
        window.ShowFirst(Kit.Poster("power")).body.Add(
            Kit.Text(Keys.Game_mechanics_power_info, align: TextAlign.Center).Top(256, 220),
            powerCalculatorButton.Alone());
        AddWindow(window);
    }
}
