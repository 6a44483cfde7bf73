/*
 * Shows a task in two measures: the length of the bar follows the club points, while the text on
 * it counts the task's own progress. Init keeps the numbers and the translated name, because
 * OnClick writes its dialog from them when pressed. It can be called again to refresh the panel.
 */
namespace Game;

/// <summary>One of the club's tasks for today: how far it is, and what it has brought. A press explains it. 67 high.</summary>
public sealed class ClubObjectivePanel : Button
{
    const float Height = 67, LeastPart = 0.03f;
    static readonly string[] icons = ["gold", "podium", "merge"];

    /// <summary>
    /// Public so that the header can give the names of its three panels one common size.
    /// </summary>
    public readonly Label objectiveNameText = Kit.Line(default, Lettering.RowTitle);
    readonly Label clubPointsProgressText = Kit.Line(default, Lettering.Label, TextAlign.Right);
    readonly Bar slider = Kit.Bar(Look.Green);
    string objectiveName = "";
    int realProgress, realProgressMax, clubPointsProgress, clubPointsProgressMax;

    public ClubObjectivePanel() : this(0) { }

    public ClubObjectivePanel(int task)
    {
        clicked += OnClick;
        // The icons repeat after the third: task 3 gets the first one again, as 3 % 3 is 0.
        Add(Kit.Icon(icons[task % icons.Length]).At(0, 0, 60, 60, 0), objectiveNameText.Fill(84, 0, 550, 0), slider.Fill(428, 10, 212, 10),
            clubPointsProgressText.At(0, 0, 200, 50, 1));
        this.Sized(0, Height);
    }

    public void Init(string name, int realProgress, int realProgressMax, int clubPointsProgress, int clubPointsProgressMax)
    {
        (this.realProgress, this.realProgressMax, this.clubPointsProgress, this.clubPointsProgressMax) =
            (realProgress, realProgressMax, clubPointsProgress, clubPointsProgressMax);
        objectiveNameText.text = objectiveName = name.TryTranslate();
        // Any points at all show as at least 3 percent: 1 of 100 fills 0.03, not 0.01. Zero is
        // handled apart, which also keeps 0 / 0, not a number, from the bar.
        slider.value = clubPointsProgress == 0 ? 0 : Math.Max(LeastPart, (float)clubPointsProgress / clubPointsProgressMax);
        slider.text = $"{realProgress:N0} / {realProgressMax:N0}";
        clubPointsProgressText.text = $"{clubPointsProgress:N0} / {clubPointsProgressMax:N0} {TmpIcons.clubPoint}";
    }

    void OnClick() => Dialog.Show(Keys.Hint,
        Keys.objective_name_to_get_club_points.Translate(("{objectiveName}", objectiveName), ("{resource}", TmpIcons.clubPoint))
        + $"\n{Keys.Current_progress}: {realProgress:N0} / {realProgressMax:N0}\n\n{Keys.Club_points_obtained}: "
        + $"{clubPointsProgress:N0} / {clubPointsProgressMax:N0}\n\n\n"
        + Keys.Tasks_and_club_points_reset_daily).Forget();
}
