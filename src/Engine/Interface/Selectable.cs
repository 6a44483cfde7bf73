using SkiaSharp;

namespace Engine;

public enum SelectionState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>What the states of a button do to the colours of its picture.</summary>
public sealed record StateColors(SKColor normal, SKColor highlighted, SKColor pressed, SKColor selected, SKColor disabled)
{
    public static readonly StateColors Plain = new(SKColors.White, SKColors.White, SKColors.White, SKColors.White, SKColors.White);
    public float multiplier { get; init; } = 1;
    /// <summary>In real seconds.</summary>
    public float fadeDuration { get; init; } = 0.1f;

    public SKColor For(SelectionState state) => Colors.Brighten(state switch
    {
        SelectionState.Highlighted => highlighted,
        SelectionState.Pressed => pressed,
        SelectionState.Selected => selected,
        SelectionState.Disabled => disabled,
        _ => normal,
    }, multiplier);
}

/// <summary>
/// A widget that answers the pointer: it can be disabled, by itself or by a group above, and shows its state. While it is
/// disabled its presses go on to the objects above.
/// </summary>
public abstract class Selectable : Widget, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float PressSeconds = 0.06f, ReleaseSeconds = 0.14f;
    static readonly List<Selectable> shown = [], moving = [];
    static bool refresh;

    bool ownInteractable = true, held, hovered, selected, isMoving;
    float pressed, fadeLeft;
    SKColor fadeFrom;

    static Selectable() => Loop.layout += Step;

    protected Selectable() => takesTouches = true;

    /// <summary>Tinted by the colours of the state.</summary>
    public Graphic? targetGraphic;
    public StateColors colors = StateColors.Plain;
    /// <summary>
    /// Called while it goes down and comes up again, with 0 for up and 1 for down; on the way up it swings a little below 0.
    /// </summary>
    public Action<float>? pose;
    public event Action<SelectionState>? stateChanged;
    /// <summary>For what belongs to every press, such as its sound.</summary>
    public static event Action<Selectable>? anyClicked;
    /// <summary>What a press sounds like, where it isn't the usual.</summary>
    public virtual SoundClip? sound { get; set; }

    public SelectionState state { get; private set; }

    /// <summary>Whether this object may be pressed, whatever the groups above it say.</summary>
    public bool interactable
    {
        get => ownInteractable;
        set
        {
            ownInteractable = value;
            Refresh(instant: false);
        }
    }

    /// <summary>Stays lit after the press, as a field does while it is written in.</summary>
    protected bool isSelected
    {
        get => selected;
        set
        {
            selected = value;
            Refresh(instant: false);
        }
    }

    /// <summary>Whether this object and all groups above it allow a press.</summary>
    public bool IsInteractable() => ownInteractable && Group.IsInteractable(rectTransform);

    protected void TellClicked() => anyClicked?.Invoke(this);

    public virtual bool Wants(PointerMoment moment) => 
        moment is PointerMoment.Enter or PointerMoment.Exit || held && moment == PointerMoment.Up || IsInteractable();

    public virtual void OnPointerDown(PointerEvent at)
    {
        held = true;
        Refresh(instant: false);
    }

    public virtual void OnPointerUp(PointerEvent at)
    {
        held = false;
        Refresh(instant: false);
    }

    public virtual void OnPointerEnter(PointerEvent at)
    {
        hovered = true;
        Refresh(instant: false);
    }

    public virtual void OnPointerExit(PointerEvent at)
    {
        hovered = false;
        Refresh(instant: false);
    }

    protected internal override void OnActivated()
    {
        shown.Add(this);
        Refresh(instant: true);
    }

    protected internal override void OnDeactivated()
    {
        shown.Remove(this);
        if (isMoving) moving.Remove(this);
        if (pressed != 0) pose?.Invoke(0);
        (held, hovered, isMoving, pressed, fadeLeft) = (false, false, false, 0, 0);
    }

    /// <summary>Shows a new state. Override it for more than a tinted picture.</summary>
    protected virtual void DoStateTransition(SelectionState state, bool instant)
    {
        if (targetGraphic != null) Fade(targetGraphic.tint, instant ? 0 : colors.fadeDuration);
    }

    /// <summary>Groups changed: all that is shown looks again before the next picture.</summary>
    internal static void RefreshAll() => refresh = true;

    void Refresh(bool instant)
    {
        var next = !IsInteractable() ? SelectionState.Disabled
            : held ? SelectionState.Pressed
            : selected ? SelectionState.Selected
            : hovered ? SelectionState.Highlighted : SelectionState.Normal;
        if (next == state && !instant) return;
        state = next;
        DoStateTransition(next, instant);
        stateChanged?.Invoke(next);
        if (isMoving || instant) return;
        isMoving = true;
        moving.Add(this);
    }

    void Fade(SKColor from, float seconds)
    {
        (fadeFrom, fadeLeft) = (from, seconds);
        if (seconds <= 0) Tint(colors.For(state));
    }

    protected virtual void Tint(SKColor to)
    {
        if (targetGraphic != null) targetGraphic.tint = to;
    }

    static void Step()
    {
        if (refresh)
        {
            refresh = false;
            foreach (var each in shown.ToArray()) each.Refresh(instant: false);
        }
        for (var i = moving.Count - 1; i >= 0; i--)
        {
            if (moving[i].Move(Time.unscaledDeltaTime)) continue;
            moving[i].isMoving = false;
            moving.RemoveAt(i);
        }
    }

    bool Move(float seconds)
    {
        if (fadeLeft > 0)
        {
            fadeLeft = Math.Max(0, fadeLeft - seconds);
            Tint(Colors.Mix(colors.For(state), fadeFrom, fadeLeft / Math.Max(colors.fadeDuration, 0.001f)));
        }
        var goal = held ? 1 : 0;
        if (pressed != goal)
        {
            pressed = held ? Math.Min(1, pressed + seconds / PressSeconds) : Math.Max(0, pressed - seconds / ReleaseSeconds);
            pose?.Invoke(held ? pressed : 1 - Ease.OutBack(1 - pressed, 0.04f));
        }
        return fadeLeft > 0 || pressed != goal;
    }
}
