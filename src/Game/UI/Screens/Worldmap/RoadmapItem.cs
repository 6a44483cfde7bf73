/*
 * Holds the state of one road on the map and decides what its plate says and what a click does.
 * Init reads visibility and availability once, lays the item out and fills the plate;
 * SetStatusPanel and OnClick later choose by the same stored availability. Init adds rows to the
 * plate without removing old ones, so an item serves for one Init, and the world map makes new
 * items when something changes.
 */
namespace Game;

/// <summary>A road on the world map: its island with the cup, and a plate that says how far one is or what is missing.</summary>
public sealed partial class RoadmapItem : Button
{
    /// <summary>
    /// An event that ends within this time gets the red head.
    /// </summary>
    static readonly TimeSpan endsSoon = TimeSpan.FromDays(5);

    /// <summary>
    /// Set by Init; isEvent can't be asked before that.
    /// </summary>
    public Roadmap roadmap { get; private set; }
    public bool isVisible { get; private set; }
    public Roadmap.Availability availability { get; private set; }
    /// <summary>The shop sells a start before everybody else's.</summary>
    public bool canBuyEarlyAccess { get; private set; }
    public bool isEvent => roadmap.isEvent;
    public bool isAvailable => availability == Roadmap.Availability.Available;

    /// <param name="across">How far aside the next island lies, if it isn't below.</param>
    public void Init(Roadmap roadmap, bool isRight, bool isNext, float across = 0)
    {
        this.roadmap = roadmap;
        (isVisible, availability) = (roadmap.IsVisible(), roadmap.GetAvailability());
        active = isVisible;
        // A hidden road is never laid out, but its roadmap and availability are set, so lists can
        // still be searched by them.
        if (!isVisible) return;
        // Decided once, before the plate is filled, so that the button shown and the click that
        // follows agree.
        canBuyEarlyAccess = availability == Roadmap.Availability.NAStartTime && ShopScreen.Sells(ShopScreen.Section.EarlyAccessEvent);
        // Sets the row at which SetStatusPanel goes on writing, so it comes before it.
        Lay(isRight, isNext, across);
        nameText.text = roadmap.label.TryTranslate();
        if (isEvent)
        {
            ShowTime();
            ShowPromotion();
        }
        SetStatusPanel();
        // On a map that is seen from afar it is as large as ever.
        plate.Add(new Box { name = "Corner" }.At(0, 0, 0, 0, 1, 1).With(new CounteractZoom(), badge));
        badge.Get<BadgeAlertReceiver>()!.SubscribeToGroup(roadmap);
    }

    void ShowTime()
    {
        // Goes by time alone, so an event that is locked for another reason still shows its dates.
        // The order of the cases matters: an end in 3 days gives the red head and one in 10 days
        // the blue, once ended and not yet started are ruled out.
        var (text, look, until) = roadmap.GetTimeAvailability() switch
        {
            Roadmap.Availability.NAEndTime => (Keys.Ended, Look.Navy, null),
            Roadmap.Availability.NAStartTime => (Keys.Starts_soon, Look.Purple, roadmap.GetResultingStartTime()),
            _ when ServerTime.UtcNow + endsSoon > roadmap.end_time => (Keys.Ends_soon, Look.Red, roadmap.end_time),
            _ => (Keys.Event, Look.Blue, roadmap.end_time),
        };
        ShowHead(text, look, until);
    }

    void SetStatusPanel()
    {
        // Only sprint tracks count towards completion.
        var (won, all) = (roadmap.sprintTracks.Count(static track => track.isCompleted), roadmap.sprintTracks.Count);
        switch (availability)
        {
            // The case with a condition has to stand before the plain one, here and for
            // NAStartTime below; the plain one would take everything.
            case Roadmap.Availability.Available when won == all: ShowStatus(Keys.Completed, "checkGreen"); break;
            case Roadmap.Availability.Available: ShowProgress($"{Keys.Completed}:", won, all); break;
            case Roadmap.Availability.NAEndTime:
                // An ended event keeps its check if all its tracks were won.
                ShowStatus(Keys.Unavailable_event_roadmap_text, won == all ? "checkGreen" : "clock");
                break;
            case Roadmap.Availability.NARequiredTrack: ShowStatus(Keys.Unavailable_roadmap_text, "lock"); break;
            case Roadmap.Availability.NAStartTime when canBuyEarlyAccess: ShowEarlyAccess(); break;
            case Roadmap.Availability.NAStartTime: ShowComing(); break;
            default: ShowStatus(Keys.Locked, "lock"); break;
        }
    }

    /// <summary>
    /// Picks by the same cases as SetStatusPanel; a new availability has to be thought of in both.
    /// </summary>
    void OnClick()
    {
        switch (availability)
        {
            case Roadmap.Availability.Available: RoadmapScreen.Open(roadmap); break;
            case Roadmap.Availability.NARequiredTrack: Dialog.Show("", WhatOpens()).Forget(); break;
            case Roadmap.Availability.NAEndTime: Dialog.Show("", Keys.Unavailable_event_roadmap_text).Forget(); break;
            case Roadmap.Availability.NAStartTime when canBuyEarlyAccess: ShopScreen.Open(ShopScreen.Section.EarlyAccessEvent); break;
            default: Dialog.Show("", Keys.Unavailable_roadmap).Forget(); break;
        }
    }

    string WhatOpens()
    {
        // Called only for NARequiredTrack, and relies on such a road having a required track. If
        // that track has no roadmap, its name stays empty in the sentence.
        var track = roadmap.requiredTrack!;
        return Keys.Win_required_track_for_unlock_track.Translate(
            ("{requiredTrackLabel}", $"<b>{TrackHelper.GetLocalizedTrackLabel(track)}</b>"),
            ("{requiredTrackRoadmapLabel}", $"<b>{track.roadmap?.label.TryTranslate()}</b>"),
            ("{roadmapLabel}", $"<b>{roadmap.label.TryTranslate()}</b>"));
    }

    /// <summary>
    /// Swings the whole item, not just the plate, and leaves it at its normal size.
    /// </summary>
    public void Highlight() => highlightTween.Play();
}
