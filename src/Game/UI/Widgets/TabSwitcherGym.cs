/*
 * Pairs each of three buttons with a text, the gate of its screen's Place and a method that opens
 * the screen. The constructor does this by index, before selectedTabIndex can be set, since an
 * init value arrives only after the constructor has run. So it is OnStarted that lights the chosen
 * tab and moves it for a moment.
 */
namespace Game;

/// <summary>The tabs over the screens of the crew. Each leads to another screen, so only the own one is ever lit.</summary>
public class TabSwitcherGym : Widget
{
    /// <summary>
    /// In the order of the pages below, which also gives selectedTabIndex its meaning: 0 is Gym, 1
    /// Recruitment, 2 Trainers. Another index throws in OnStarted.
    /// </summary>
    readonly TabButton[] tabs = [new(), new(), new()];

    public TabSwitcherGym()
    {
        (LocalText text, ScreenType screen, Action open)[] pages =
        [
            (Keys.My_cyclists, ScreenType.Gym, OnClickMyCyclists), (Keys.Recruitment, ScreenType.Recruitment, OnClickRecruitment),
            (Keys.Trainers, ScreenType.Trainers, OnClickTrainers),
        ];
        var row = new Box { name = "Tabs" }.With(new Row { gap = 10, stretch = true, expand = true }, new SameSize());
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].label!.Say(pages[i].text);
            FeatureButton.On(tabs[i], Place.Of(pages[i].screen).gate, pages[i].open, isAlwaysVisible: true);
            row.Add(tabs[i].Flexible());
        }
        Add(row.Fill(bottom: 12), new Image(Skins.TabLine) { takesTouches = false }.Bottom(0, 12));
        this.Sized(0, 98);
    }

    /// <summary>Where the player is.</summary>
    public int selectedTabIndex { get; init; }

    public void OnClickMyCyclists() => GymScreen.Open();
    public void OnClickRecruitment() => RecruitmentScreen.Open();
    public void OnClickTrainers() => TrainersScreen.Open();

    protected override void OnStarted()
    {
        var selected = tabs[selectedTabIndex];
        selected.lit = true;
        var highlight = new ClipPlayer(0.24f, t => selected.shift = new(0, 10 * Ease.Hop(t)), Clock.Real);
        selected.Add(highlight);
        highlight.Play();
    }
}
