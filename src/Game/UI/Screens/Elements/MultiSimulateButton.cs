/*
 * Offers several simulated races on one track and only reports the wanted number through
 * timesChosen; starting them is left to the listener. Init has to come first, because Refresh and
 * a click both read the track. Nothing here watches the pass or the track, so Refresh must be
 * called again when either changes.
 */
namespace Game;

/// <summary>Simulates several races at once, which the season pass allows. Without it the button shows what one is missing.</summary>
public class MultiSimulateButton : PushButton
{
    const int Advertised = 5;

    public FeatureAvailability? seasonPassAvailability = LocalDefs.instance.seasonPassAvailability;
    Track track;

    /// <summary>With the number of races.</summary>
    public event Action<int>? timesChosen;

    public MultiSimulateButton()
    {
        (look, icon, iconSize) = (Look.Purple, "simulate", 54);
        clicked += OnClick;
    }

    static SeasonPassDb? pass => Player.instance.currentSeasonPass;

    public void Init(Track track)
    {
        this.track = track;
        Refresh();
    }

    public void Refresh()
    {
        // A missing availability counts as available, and a track without a roadmap as no event;
        // only a definite no hides the button.
        active = seasonPassAvailability?.isAllAvailable != false && track.roadmap is not { isEvent: true };
        if (!active) return;
        var hasPerk = pass is { multi_quick_win: not 0 };
        text = $"{(hasPerk ? RaceStarter.GetNumberOfPossibleSimulations(track) : Advertised)}x";
        greyed = !hasPerk;
    }

    public void SetInteractable(bool value) => interactable = value;

    void OnClick()
    {
        if (pass is { multi_quick_win: not 0 } bought && (bought.boughtPremium || bought.boughtClassic || bought.boughtTour))
        {
            // Counted afresh, so the number can differ from the label if something changed since
            // the last Refresh.
            timesChosen?.Invoke(RaceStarter.GetNumberOfPossibleSimulations(track));
            return;
        }
        SeasonPassScreen.Open(MetaTutorial.Subject.season_pass_multiwin, explain: pass is not { boughtPremium: true });
    }
}
