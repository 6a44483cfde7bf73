/*
 * Draws progress as a filled ring with a knob riding on its end. Setters turn a value into a
 * fraction from 0 to 1, keep it, and pass it to Draw, which alone touches the image and the knob.
 * Animate replays the way up to the kept fraction without changing it.
 */
namespace Game;

/// <summary>A ring that fills, with a knob at its end.</summary>
public sealed class RadialProgressBar : Component
{
    public Image? fill;
    public RectTransform? knob;
    /// <summary>How much of the ring is filled at the ends of the value range.</summary>
    public Vector2 fillRange = new(0, 1);
    public Vector2 valueRange = new(0, 1);
    /// <summary>Seconds for a full turn.</summary>
    public float animationDuration = 1;
    float knobDistance;

    public bool isAnimating { get; private set; }
    public float progressNormalized { get; private set; }
    public float progress => valueRange.X + (valueRange.Y - valueRange.X) * progressNormalized;

    protected override void OnCreated()
    {
        knobDistance = knob?.anchoredPosition.Length() ?? 0;
        Draw(progressNormalized);
    }

    /// <summary>
    /// Keeps the fraction, so progress reads differently afterwards: at 0.5 it goes from 5 to 10
    /// when the range grows from 0–10 to 0–20.
    /// </summary>
    public void SetValueRange(float min, float max) => valueRange = new(min, max);

    public void SetProgress(float value)
    {
        var span = valueRange.Y - valueRange.X;
        // An empty range counts as no progress; 0 / 0 would give NaN, which Clamp lets through.
        SetProgressNormalized(span == 0 ? 0 : (value - valueRange.X) / span);
    }

    public void SetProgressNormalized(float value)
    {
        progressNormalized = Math.Clamp(value, 0, 1);
        Draw(progressNormalized);
    }

    /// <summary>Sweeps from nothing to the present progress.</summary>
    public Routine Animate() => Run(Sweep());

    protected override void OnDeactivated() => isAnimating = false;

    IEnumerator<Wait?> Sweep()
    {
        isAnimating = true;
        var start = Time.time;
        for (var shown = 0f; shown < progressNormalized;)
        {
            Draw(shown);
            yield return null;
            // The duration is for a whole turn, so with 1 second a progress of 0.5 is reached
            // after half a second.
            shown = animationDuration > 0 ? (float)Math.Clamp((Time.time - start) / animationDuration, 0, 1) : 1;
        }
        Draw(progressNormalized);
        isAnimating = false;
    }

    void Draw(float part)
    {
        var filled = fillRange.X + Math.Clamp(part, 0, 1) * (fillRange.Y - fillRange.X);
        if (fill != null) fill.fillAmount = filled;
        if (knob == null || knobDistance == 0) return;
        // The knob starts at 270 degrees and its angle falls as the ring fills: 0 puts it at (0,
        // -1) times its distance, 0.25 at 180 degrees, (-1, 0).
        var (sin, cos) = MathF.SinCos((270 - filled * 360) * MathF.PI / 180);
        knob.anchoredPosition = new Vector2(cos, sin) * knobDistance;
    }
}
