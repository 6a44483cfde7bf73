namespace Game;

/// <summary>
/// A track's place on a road. It tells of clicks and drags and knows whether it is chosen; how it looks is its face's affair.
/// </summary>
public abstract class TrackButton : Widget, IBeginDrag, IDrag
{
    /// <summary>Two clicks within so many seconds are a double click.</summary>
    public float doubleClickTime = 0.5f;
    public readonly Button button = new() { name = "Press" };
    double lastClickTime = double.NegativeInfinity;

    public event Action<TrackButton>? clicked, doubleClicked;
    public event Action<TrackButton, PointerEvent>? pointerDragged;

    protected TrackButton()
    {
        button.clicked += OnClicked;
        button.pose = t => { if (face != null) face.shift = new(0, -7 * t); };
        Add(button.Fill());
        active = false;
    }

    public abstract Track track { get; }
    public bool selected { get; protected set; }
    /// <summary>Far from the window it has no face and takes part in nothing.</summary>
    public bool visible
    {
        get => active;
        set
        {
            if (value == active) return;
            active = value;
            if (value) CreateUI();
            else face!.sceneObject.Destroy();
        }
    }

    public TrackState state => track.state;
    public int trackNumber => track.trackNumber;

    protected abstract TrackButtonUI? face { get; }
    protected abstract void CreateUI();

    /// <summary>The map is what is dragged, wherever the finger lands.</summary>
    public virtual void OnBeginDrag(PointerEvent at) => pointerDragged?.Invoke(this, at);
    public virtual void OnDrag(PointerEvent at) { }

    public virtual void OnClicked()
    {
        var now = Time.unscaledTime;
        if (now > lastClickTime + doubleClickTime) clicked?.Invoke(this);
        else doubleClicked?.Invoke(this);
        lastClickTime = now;
    }

    public virtual void Select(bool select) => selected = select;
}
