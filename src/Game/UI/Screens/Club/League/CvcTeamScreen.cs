/*
 * Runs the screen for picking the club's team. Init fills the team, then the crew, then the
 * assembler, and takes the team's power as the baseline. Later changes reach UpdatePlayerPower
 * through the team's powerUpdated event, and leaving by any transition saves the team.
 */
using SkiaSharp;

namespace Game;

/// <summary>The riders who race for the club.</summary>
public sealed partial class CvcTeamScreen : UIScreen
{
    const int GainSize = 120;

    public TeamAssembler teamAssembler;
    public CvcTeam team;
    public Crew crew;
    public ChangingNumber playerPowerText;
    public SKColor powerAdditionColor = FloatingText.green, powerSubtractionColor = new(255, 102, 102);
    int oldTeamPower;

    public int teamPower => team.teamPower;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.CvcPreplay);

    public override void Init(Intent intent)
    {
        base.Init(intent);
        team.Init();
        // Comes after team.Init, since team.HasCyclist can tell who is taken once the team is
        // filled. The strongest riders come first.
        crew.Init([.. Cyclists.instance.GetCurrentTeam().OrderByDescending(static rider => rider.power)], team.HasCyclist);
        teamAssembler.Init();
        teamAssembler.ShowRidersOnTap();
        team.powerUpdated += UpdatePlayerPower;
        // Set outright as the baseline, so the first change is measured from the team as it was
        // opened.
        playerPowerText.SetNumber(oldTeamPower = teamPower);
    }

    public override void GoBack()
    {
        SaveTeam();
        ClubScreen.Return(ClubTab.LeagueRaces);
    }

    public override void OnTransitionStarted(bool transitionIn)
    {
        // Whoever leaves by another way finds his team as he made it, too.
        if (!transitionIn) SaveTeam();
    }

    /// <summary>A rider who is still in the air belongs to it, too.</summary>
    void SaveTeam()
    {
        teamAssembler.Finish();
        team.SaveTeam();
    }

    void OnClickInfo() => PowerBudgetPopup.Show(team: team.GetTeam(removeEmptyPositions: false)).Forget();

    void UpdatePlayerPower()
    {
        // From 1200 to 1350 the change is 150 and "+150" floats up; a loss of 1500 reads "-1,500".
        // A change of 0 floats nothing, as the format has no digits for it.
        var change = teamPower - oldTeamPower;
        playerPowerText.ChangeNumber(teamPower);
        if (change != 0) FloatingText.Show(change.ToString("+#,#;-#,#"), change > 0 ? powerAdditionColor : powerSubtractionColor, GainSize,
            default, playerPowerText.transform);
        oldTeamPower = teamPower;
    }
}
