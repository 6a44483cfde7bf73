using System.Numerics;

namespace Engine;

public enum BarDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A value between two ends, shown by a part that grows and, if there is one, a knob that moves.</summary>
public class ProgressBar : Widget
{
    float ownValue, least, most = 1;

    public event Action<float>? changed;
    public BarDirection direction;
    /// <summary>The part of the bar whose anchors follow the value.</summary>
    public Widget? fill;
    /// <summary>A widget that is held at the end of the filled part.</summary>
    public Widget? handle;
    /// <summary>Called at every change with 0 to 1, for bars that are drawn another way.</summary>
    public Action<float>? show;
    public bool wholeNumbers;

    public float value
    {
        get => ownValue;
        set
        {
            var old = ownValue;
            SetWithoutNotify(value);
            if (ownValue != old) changed?.Invoke(ownValue);
        }
    }

    /// <summary>0 to 1.</summary>
    public float normalizedValue
    {
        get => most == least ? 0 : Math.Clamp((ownValue - least) / (most - least), 0, 1);
        set => this.value = least + Math.Clamp(value, 0, 1) * (most - least);
    }

    public void SetRange(float minimum, float maximum)
    {
        (least, most) = (minimum, maximum);
        SetWithoutNotify(ownValue);
    }

    public void SetWithoutNotify(float value)
    {
        if (float.IsNaN(value)) return;
        if (wholeNumbers) value = MathF.Round(value);
        ownValue = Math.Clamp(value, Math.Min(least, most), Math.Max(least, most));
        Show();
    }

    protected internal override void OnCreated() => Show();

    protected void Show()
    {
        var part = normalizedValue;
        show?.Invoke(part);
        var axis = direction is BarDirection.LeftToRight or BarDirection.RightToLeft ? 0 : 1;
        var backwards = direction is BarDirection.RightToLeft or BarDirection.TopToBottom;
        Place(fill, axis, backwards ? 1 - part : 0, backwards ? 1 : part);
        Place(handle, axis, backwards ? 1 - part : part, backwards ? 1 - part : part);
    }

    static void Place(Widget? widget, int axis, float from, float to)
    {
        if (widget?.rectTransform is not { } at) return;
        Vector2 min = at.anchorMin, max = at.anchorMax;
        (min[axis], max[axis]) = (from, to);
        (at.anchorMin, at.anchorMax) = (min, max);
    }
}

/// <summary>A bar that the player can drag, unless it only shows something.</summary>
public class Slider : ProgressBar, IPointerDown, IBeginDrag, IDrag, IEndDrag
{
    public bool interactable = true;
    /// <summary>The drag or the press that changed the value is over.</summary>
    public event Action? released;

    public Slider() => takesTouches = true;

    public bool dragsAtOnce => true;

    public bool Wants(PointerMoment moment) => interactable && Group.IsInteractable(rectTransform);
    public void OnPointerDown(PointerEvent at) => Follow(at);
    public void OnBeginDrag(PointerEvent at) => Follow(at);
    public void OnDrag(PointerEvent at) => Follow(at);
    public void OnEndDrag(PointerEvent at) => released?.Invoke();

    void Follow(PointerEvent at)
    {
        var track = (handle ?? fill)?.rectTransform.ParentRect ?? rectTransform;
        var (min, size) = track.rect;
        var part = (track.FromScreen(at.position) - min) / Vector2.Max(size, Vector2.One);
        normalizedValue = direction switch
        {
            BarDirection.LeftToRight => part.X,
            BarDirection.RightToLeft => 1 - part.X,
            BarDirection.BottomToTop => part.Y,
            _ => 1 - part.Y,
        };
    }
}
