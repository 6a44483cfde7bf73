/*
 * Kinds of ScalarTween that drive opacity, scale, position, font size and colour. They find their
 * target and save its state in SaveStartValue, which runs at creation, and write it back in
 * ResetToStartValue when the tween is stopped. Most override UpdateValue, calling the base first
 * so that apply still gets the value, and then write the same result whatever operation says.
 * ColorScaleTween replaces the three operation hooks instead, so there operation matters and apply
 * isn't called.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Drives the opacity of a group and of a picture.</summary>
public sealed class FadeTween : ScalarTween
{
    public Group? canvasGroup;
    public Graphic? image;
    float startCanvasGroupAlpha, startImageAlpha;

    protected override void UpdateValue()
    {
        base.UpdateValue();
        Show(scalar, scalar);
    }

    protected override void SaveStartValue()
    {
        base.SaveStartValue();
        // A target that was assigned beforehand wins over the one found on the object. Without a
        // group or picture the saved opacity is 1.
        canvasGroup ??= Get<Group>();
        image ??= Get<Graphic>();
        (startCanvasGroupAlpha, startImageAlpha) = (canvasGroup?.opacity ?? 1, (image?.color.Alpha ?? 255) / 255f);
    }

    protected override void ResetToStartValue()
    {
        base.ResetToStartValue();
        Show(startCanvasGroupAlpha, startImageAlpha);
    }

    void Show(float groupAlpha, float imageAlpha)
    {
        if (canvasGroup != null) canvasGroup.opacity = groupAlpha;
        if (image != null) image.color = image.color.WithOpacity(imageAlpha);
    }
}

/// <summary>Drives the size of its object.</summary>
public sealed class ScaleTween : ScalarTween
{
    public bool x = true, y = true, z;
    Vector3 startScale = Vector3.One;

    protected override void UpdateValue()
    {
        base.UpdateValue();
        // An axis that isn't chosen is written as 1, not as its start scale; startScale returns
        // only with a reset.
        transform.localScale = new(x ? scalar : 1, y ? scalar : 1, z ? scalar : 1);
    }

    protected override void SaveStartValue()
    {
        base.SaveStartValue();
        startScale = transform.localScale;
    }

    protected override void ResetToStartValue()
    {
        base.ResetToStartValue();
        transform.localScale = startScale;
    }
}

/// <summary>Moves a rectangle from where it is to another place.</summary>
public sealed class ScrollTween : ScalarTween
{
    public RectTransform? scrollTransform;
    public Vector2 startPosition, endPosition;

    protected override void UpdateValue()
    {
        base.UpdateValue();
        // The clamp keeps a curve that overshoots from carrying the rectangle past either place.
        // From 0 to 200, a scalar of 0.25 gives 50 and one of 1.2 gives 200.
        if (scrollTransform != null) scrollTransform.anchoredPosition = Vector2.Lerp(startPosition, endPosition, Math.Clamp(scalar, 0, 1));
    }

    protected override void SaveStartValue()
    {
        base.SaveStartValue();
        scrollTransform ??= rectTransform;
        // Overwrites a startPosition that was set before creation; one set later is kept.
        startPosition = scrollTransform.anchoredPosition;
    }

    protected override void ResetToStartValue()
    {
        base.ResetToStartValue();
        // The base has just set scalar to 0, so this writes startPosition.
        UpdateValue();
    }
}

/// <summary>Drives the font size of a label.</summary>
public sealed class TmpFontSizeTween : ScalarTween
{
    public Label? text;
    float startSize;

    protected override void UpdateValue()
    {
        base.UpdateValue();
        // The curve's value is the font size itself, not a factor of startSize.
        if (text != null) text.fontSize = scalar;
    }

    protected override void SaveStartValue()
    {
        base.SaveStartValue();
        text ??= Get<Label>();
        startSize = text?.fontSize ?? 0;
    }

    protected override void ResetToStartValue()
    {
        base.ResetToStartValue();
        if (text != null) text.fontSize = startSize;
    }
}

/// <summary>Drives chosen channels of a picture's colour, or of whatever else takes a colour.</summary>
public sealed class ColorScaleTween : ScalarTween
{
    public Graphic? image;
    /// <summary>The glow of a model, for one: read once, then written.</summary>
    public Func<SKColorF>? readColor;
    public Action<SKColorF>? writeColor;
    public bool r = true, g = true, b = true, a;
    SKColorF startImageColor, startMeshColor;

    protected override void SetOperation() => Drive(static (_, scalar) => scalar);
    protected override void MultiplyOperation() => Drive(static (start, scalar) => start * scalar);
    protected override void AddOperation() => Drive(static (start, scalar) => start + scalar);

    protected override void SaveStartValue()
    {
        base.SaveStartValue();
        image ??= Get<Graphic>();
        if (image != null) startImageColor = image.color;
        // readColor has to be set before creation, or the saved colour stays at its default.
        if (readColor != null) startMeshColor = readColor();
    }

    protected override void ResetToStartValue()
    {
        base.ResetToStartValue();
        if (image != null) image.color = (SKColor)startImageColor;
        writeColor?.Invoke(startMeshColor);
    }

    /// <summary>
    /// Computes from the saved colour, not the current one, so that Multiply and Add don't pile up
    /// over the frames: a red of 0.8 at scalar 0.5 gives 0.4 however often it is written.
    /// </summary>
    void Drive(Func<float, float, float> value)
    {
        if (image != null) image.color = (SKColor)Changed(startImageColor, image.color, value);
        // The current colour is read anew for each value, because Changed needs it for the
        // channels left alone.
        if (readColor != null) writeColor?.Invoke(Changed(startMeshColor, readColor(), value));
    }

    /// <summary>
    /// Channels that aren't chosen keep their present value, so another tween can fade the alpha
    /// while this one drives red, green and blue.
    /// </summary>
    SKColorF Changed(SKColorF start, SKColorF now, Func<float, float, float> value) => new(
        r ? value(start.Red, scalar) : now.Red, g ? value(start.Green, scalar) : now.Green,
        b ? value(start.Blue, scalar) : now.Blue, a ? value(start.Alpha, scalar) : now.Alpha);
}
