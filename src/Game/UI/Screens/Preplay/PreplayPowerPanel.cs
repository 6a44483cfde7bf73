using SkiaSharp;

namespace Game;

/// <summary>The team's power against the track's. It counts, and tells how much a rider brought.</summary>
public class PreplayPowerPanel : PowerBoard
{
    const int GainSize = 76;

    public PreplayTeam team;
    public SKColor powerAdditionColor = FloatingText.green, powerSubtractionColor = new(255, 102, 102);
    Track track;
    bool isInitialized;
    int oldTeamPower;

    /// <summary>How often somebody wanted to know more, in this session.</summary>
    public static int powerInfoClickedTimes { get; private set; }

    void Build()
    {
        teamCaption.Say(Keys.Team_build);
        neededCaption.Say(Keys.Power_recommended);
    }

    public void Init(Track track)
    {
        this.track = track;
        Follow(() => team.powerUpdated += UpdatePower, () => team.powerUpdated -= UpdatePower);
        UpdatePower();
        isInitialized = true;
    }

    public void OnClickInfo()
    {
        powerInfoClickedTimes++;
        GameMechanicsPopup.Show(team, track).Forget();
    }

    void UpdatePower()
    {
        // Power from the workshop and the club alone makes no team yet.
        enough = team.hasOptimalPower && team.mainSlot.cyclistCard != null;
        var power = team.teamPower;
        if (isInitialized)
        {
            teamText.ChangeNumber(power);
            neededText.ChangeNumber(team.optimalPower);
            ShowChange(power - oldTeamPower);
        }
        else
        {
            teamText.SetNumber(power);
            neededText.SetNumber(team.optimalPower);
        }
        oldTeamPower = power;
    }

    /// <summary>The change in power rises from the riders to the number.</summary>
    void ShowChange(int change)
    {
        if (change == 0) return;
        FloatingText.Show(change.ToString("+#,#;-#,#"), change > 0 ? powerAdditionColor : powerSubtractionColor, GainSize,
            new(-40, -296, 0), transform);
    }
}
