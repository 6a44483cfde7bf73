namespace Game;

/// <summary>
/// Lays a road out: its country, its stones, and what stands beside them. Positions in its data have no common origin; they are
/// moved so that the road begins at the lower edge of the content and lies in its middle.
/// </summary>
public sealed partial class RoadmapBuilder : Widget
{
    /// <summary>How far beyond the window things already exist.</summary>
    const float Ahead = 260;
    /// <summary>The country goes on where the map is pulled over its ends.</summary>
    const float Beyond = 720;
    /// <summary>The lower edge of the title in a tall window, and a gap.</summary>
    const float TitleEnd = 280;
    /// <summary>From the middle of a stone down to where the road passes.</summary>
    const float StoneFoot = 40, RoomForButtons = 85;

    public ScrollView scrollRect;
    public Widget contentGeneral, contentForeground, contentForegroundDecorators;
    public TitleRow header;
    public Label completedTracksText;
    public TimerUI timerUI;
    public string backgroundDefault = "valley";
    /// <summary>Between an arrow and what it joins.</summary>
    public float arrowMargin = 6;
    /// <summary>Room at the top for the title, below for the popup.</summary>
    public Edges containerPadding = new(20, 330, 20, 560);
    public CommercialBuilder commercialBuilder;
    public QuestGiverBuilder questGiverBuilder;

    readonly List<Widget> things = [];
    readonly Dictionary<TrackButton, int> siblingIndexes = [];
    Roadmap roadmap;
    Action<TrackButton> clicked, doubleClicked;
    Action<TrackButton, PointerEvent> dragged;
    /// <summary>Lay the lines and arrows between stones anew when those have moved.</summary>
    readonly List<Action> links = [];
    /// <summary>Where everything stands in a tall window, from the middle of the map.</summary>
    readonly List<(Widget thing, float x)> places = [];
    RoadMap country;
    Vector2 offset;
    float shownFrom = float.NaN;
    /// <summary>How many times further the road winds to the sides than in a tall window.</summary>
    float winding = 1;
    /// <summary>How far the country is seen beyond the width of a tall window.</summary>
    (float left, float right) seen;

    public List<TrackButtonSimple> trackButtons { get; } = [];
    public List<TrackButtonSuper> superTrackButtons { get; } = [];
    public QuestGiver? questGiver { get; private set; }

    public void Build(Roadmap roadmap, Action<TrackButton> clicked, Action<TrackButton> doubleClicked,
        Action<TrackButton, PointerEvent> dragged)
    {
        (this.roadmap, this.clicked, this.doubleClicked, this.dragged) = (roadmap, clicked, doubleClicked, dragged);
        SetHeader();
        SetContainerSize();
        LoadBackground();
        BuildDecorators();
        if (roadmap.skinType == Roadmap.SkinType.Zel) DrawLines();
        foreach (var slot in commercialBuilder.Build(roadmap, offset)) Place(slot);
        if ((questGiver = questGiverBuilder.Build(roadmap, offset)) != null) Place(questGiver);
        BuildSprintTracks();
        BuildSuperTracks();
        AnnounceNextTrack();
        foreach (var layer in scrollRect.content.sceneObject.children)
            foreach (var thing in layer.children) places.Add((thing.Get<Widget>()!, thing.Get<Widget>()!.rectTransform.anchoredPosition.X));
        Wind();
    }

    /// <summary>Finds a button by the id of its track.</summary>
    public TrackButton? GetTrackButton(int trackId, bool includeSuperTracks)
    {
        if (trackId < 1) return null;
        var super = includeSuperTracks ? superTrackButtons.Find(button => button.track.id_track == trackId) : null;
        return super ?? (TrackButton?)trackButtons.Find(button => button.track.id_track == trackId);
    }

    /// <summary>The chosen one stands before all others.</summary>
    public void SetItemOrder(TrackButton item, bool foreground)
    {
        if (foreground)
        {
            if (item.sceneObject.parent == contentGeneral.sceneObject) siblingIndexes[item] = item.sceneObject.siblingIndex;
            item.sceneObject.SetParent(contentForeground.sceneObject);
            return;
        }
        item.sceneObject.SetParent(contentGeneral.sceneObject);
        if (siblingIndexes.Remove(item, out var index)) item.sceneObject.siblingIndex = index;
    }

    /// <summary>A drag that begins on a stone moves the map.</summary>
    public void PassDragEventToScroller(TrackButton button, PointerEvent at) => Pointer.GiveDragTo(scrollRect.sceneObject);

    /// <summary>Scrolls at once until a stone stands in the middle of what is free between the title and a popup.</summary>
    public void ShowAtOnce(TrackButton button, float coveredBelow)
    {
        FitWindow();
        var (window, whole) = (scrollRect.rectTransform.size.Y, scrollRect.content.size.Y);
        var middle = coveredBelow + (window - containerPadding.top * 0.75f - coveredBelow) / 2;
        var lowest = button.rectTransform.anchoredPosition.Y - middle;
        scrollRect.verticalNormalizedPosition = Math.Clamp(lowest / Math.Max(whole - window, 1), 0, 1);
        UpdateNearness();
    }

    public static bool IsDecoratorVisible(RoadmapDecorator decorator, Roadmap roadmap) =>
        (decorator.required_track_id == 0 || roadmap.GetTrackById(decorator.required_track_id) is { isCompleted: true })
        && (decorator.hide_after_track_id == 0 || roadmap.GetTrackById(decorator.hide_after_track_id) is not { isCompleted: true });

    protected override void OnFrame() => UpdateNearness();

    /// <summary>Only what is near the window exists. The rest is a place with a size.</summary>
    void UpdateNearness()
    {
        FitWindow();
        var (content, window) = (scrollRect.content, scrollRect.rectTransform.size.Y);
        var from = content.size.Y - window - content.anchoredPosition.Y;
        SinkUnderBar(from + window - (winding > 1 ? Spread.Top : TitleEnd));
        if (MathF.Abs(from - shownFrom) < 20) return;
        shownFrom = from;
        var to = from + window + Ahead;
        foreach (var thing in things)
        {
            var (at, half) = (thing.rectTransform.anchoredPosition.Y, thing.rectTransform.sizeDelta.Y / 2);
            var isNear = at + half > from - Ahead && at - half < to;
            if (thing is TrackButton button) button.visible = isNear;
            else if (thing.active != isNear) thing.active = isNear;
        }
    }

    /// <summary>
    /// Makes stones and boards that come under the bar above or under the title so small that they end there. In a tall window the title
    /// takes the whole width.
    /// </summary>
    void SinkUnderBar(float end)
    {
        const float Title = 140, Whole = 0.6f, Least = 0.4f;
        foreach (var thing in things)
        {
            if (thing.sceneObject.parent == contentForeground.sceneObject) continue;
            var (at, half) = (thing.rectTransform.anchoredPosition.Y, thing.rectTransform.sizeDelta.Y / 2);
            var size = Math.Clamp((end - at) / half, 0.01f, 1);
            if (size > 0.01f && at + half > end - Title) size = Math.Min(size, header.SizeBelow(thing.rectTransform));
            // What would only be a speck goes sooner.
            if (size < Whole) size = Math.Max(0.01f, (size - Least) * Whole / (Whole - Least));
            if (thing.scale != size) thing.scale = size;
        }
    }

    /// <summary>A short road fills a high window all the same.</summary>
    void FitWindow()
    {
        var (content, window) = (scrollRect.content, scrollRect.rectTransform.size.Y);
        if (content.sizeDelta.Y < window) content.sizeDelta = content.sizeDelta with { Y = window };
    }

    void Place(Widget thing)
    {
        thing.active = false;
        things.Add(thing);
    }
}
