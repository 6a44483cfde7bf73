namespace Game;

/// <summary>
/// A button to a feature: hidden until the player may know of it, grey with a lock until he may use it, and then it says
/// what is missing.
/// </summary>
public class FeatureButton : Component
{
    public FeatureAvailability? availability;
    public Button button;
    /// <summary>The first only while the feature is open, the second only while it is closed.</summary>
    public Widget? showWhenAvailable, showWhenLocked;
    /// <summary>Stands there, with its lock, long before the feature opens.</summary>
    public bool isAlwaysVisible;
    public event Action? onClick;
    bool wanted = true;

    protected bool visible { get; private set; } = true;
    public bool available { get; private set; } = true;

    /// <summary>Off: hidden even where the feature is open.</summary>
    public bool isWanted
    {
        get => wanted;
        set
        {
            wanted = value;
            UpdateAvailability();
        }
    }

    /// <summary>Makes a button lead to a feature. How it says what is missing follows from the kind of the gate.</summary>
    public static FeatureButton On(Button button, FeatureAvailability? gate, Action visit, bool isAlwaysVisible = false)
    {
        FeatureButton feature = gate switch
        {
            AvailabilityPlayerLevel => new FeatureButtonPlayerLevel(),
            AvailabilityTrack => new FeatureButtonTrack(),
            _ => new FeatureButton(),
        };
        (feature.button, feature.availability, feature.isAlwaysVisible) = (button, gate, isAlwaysVisible);
        feature.onClick += visit;
        button.clicked += feature.OnClick;
        button.Add(feature);
        if (gate == null) return feature;
        button.Add(feature.showWhenLocked = Kit.Icon("lock", rimmed: true).At(10, 12, 54, 54, 1, 1));
        return feature;
    }

    /// <summary>The badge is hidden while the feature is closed.</summary>
    public void AddBadge(BadgeAlertUI badge) => button.Add(showWhenAvailable = new Box { name = "Alert" }.Fill().With(badge));

    /// <summary>A mark is hidden like the badge, and lies under it.</summary>
    public void AddMark(Widget mark)
    {
        if (showWhenAvailable == null) button.Add(showWhenAvailable = new Box { name = "Alert" }.Fill());
        showWhenAvailable.Add(mark);
        mark.sceneObject.siblingIndex = 0;
    }

    protected override void OnCreated()
    {
        if (availability is { } gate)
            Follow(() => gate.availabilityChanged += UpdateAvailability, () => gate.availabilityChanged -= UpdateAvailability);
        UpdateAvailability();
    }

    public void UpdateAvailability(FeatureAvailability _) => UpdateAvailability();

    public virtual void UpdateAvailability()
    {
        (visible, available) = (IsVisible(), IsAvailable());
        sceneObject.active = visible;
        // A whole tab without colour would be a dark hole in its row.
        if (showWhenLocked != null) SetGrey(available ? 0 : button is TabButton ? 0.4f : 1);
        if (showWhenAvailable != null) showWhenAvailable.active = available;
        if (showWhenLocked != null) showWhenLocked.active = !available;
    }

    /// <summary>Each picture by itself: a group would be drawn anew every frame. The lock keeps its gold.</summary>
    void SetGrey(float grey)
    {
        foreach (var picture in button.sceneObject.FindAll<Graphic>(inactive: true))
            if (picture != showWhenLocked) picture.grey = grey;
    }

    public virtual bool IsAvailable() => availability?.isAvailable != false;
    public virtual bool IsVisible() => wanted && (isAlwaysVisible || availability?.isVisible != false);

    public void OnClick()
    {
        if (available) onClick?.Invoke();
        else if (visible) OnClickUnavailable();
        else Log.Warning("Clicked on Feature button that should be invisible!");
    }

    protected virtual void OnClickUnavailable() { }

    protected static void Explain(string whatIsMissing) => Dialog.ShowAndGetDialog("", whatIsMissing).SetIcon(Icons.Get("lock"));
}

/// <summary>A button whose feature opens with the player's level.</summary>
public sealed class FeatureButtonPlayerLevel : FeatureButton
{
    protected override void OnClickUnavailable() =>
        Explain(Keys.This_feature_unlock_level.Translate(("{number}", $"{availability!.availableAt}")));
}

/// <summary>A button whose feature opens with a track.</summary>
public sealed class FeatureButtonTrack : FeatureButton
{
    protected override void OnClickUnavailable() => Explain(availability!);

    /// <summary>Which track is to be won first.</summary>
    public static void Explain(FeatureAvailability gate) => Explain(Worldmap.instance?.GetTrackById(gate.availableAt) is not { } track
        ? Keys.This_feature_is_currently_anavailable
        : Keys.Win_track_in_roadmap.Translate(
            ("{trackName}", $"<b>{TrackHelper.GetLocalizedTrackLabel(track)}</b>"),
            ("{roadmapName}", $"<b>{track.roadmap?.label.TryTranslate()}</b>")));
}
