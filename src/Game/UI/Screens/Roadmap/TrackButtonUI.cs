namespace Game;

/// <summary>The face of a track on a road.</summary>
public abstract class TrackButtonUI : Widget
{
    const int StepsAhead = 2;
    const float ShowSeconds = 0.26f, HideSeconds = 0.15f;

    /// <summary>Tinted while the button is pressed.</summary>
    public Graphic? buttonTargetGraphic;
    public Track track { get; private set; }
    public bool visible { get; private set; } = true;

    /// <summary>An event keeps the tracks secret that lie far ahead.</summary>
    public static bool ShouldBeVisible(Track track) =>
        track.layout!.always_visible || track.roadmap is not { isEvent: true, skinType: not Roadmap.SkinType.Zel }
            || DoesHierarchyMakeVisible(track, 0, StepsAhead);

    /// <summary>Whether one of the tracks that lead there in so many steps is open.</summary>
    public static bool DoesHierarchyMakeVisible(Track track, int depth, int maxDepth)
    {
        if (depth > maxDepth) return false;
        if (track.state != TrackState.Locked || track.parent == null) return true;
        return DoesHierarchyMakeVisible(track.parent, depth + 1, maxDepth)
            || track.optionalParent != null && DoesHierarchyMakeVisible(track.optionalParent, depth + 1, maxDepth);
    }

    public static Vector2 SizeOf(Track track) => TrackStone.SizeOf(track.isSuperTrack ? StoneState.Super
        : track.state == TrackState.Ready ? StoneState.Ready : StoneState.Locked);

    public virtual void Init(Track track) => this.track = track;
    public virtual void Pulse(bool start) { }

    public virtual IEnumerator<Wait?> AnimateShow(bool show)
    {
        var length = show ? ShowSeconds : HideSeconds;
        for (var time = 0f; time < length; time += Time.unscaledDeltaTime)
        {
            scale = show ? Ease.OutBack(time / length) : 1 - time / length;
            yield return null;
        }
        scale = show ? 1 : 0;
    }

    public virtual void UpdateVisibility()
    {
        visible = ShouldBeVisible(track);
        if (active != visible) active = visible;
    }
}
