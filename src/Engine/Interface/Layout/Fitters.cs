/*
 * Sizes an object by its content (SizeFitter) or by a fixed proportion (AspectFitter). Each enters
 * itself in its RectTransform when it joins and clears that entry when it parts. Fit then works
 * out lengths from the anchors and the size around, and hands them back to the RectTransform.
 */
using System.Numerics;

namespace Engine;

/// <summary>Gives its object the size that its content asks for.</summary>
public sealed class SizeFitter(bool width = false, bool height = true) : Component
{
    public bool width = width, height = height;

    internal bool Fits(int axis) => enabled && (axis == 0 ? width : height);

    internal void Fit(RectTransform at, Vector2 around)
    {
        if (!enabled) return;
        if (width) at.Fitted(0, at.MeasureContent(0, 0), around);
        // The height is measured for the object's width, the share its anchors span plus its own
        // delta: spanning all of 400 with a delta of -20 gives 380.
        if (height) at.Fitted(1, at.MeasureContent(1, (at.anchorMax.X - at.anchorMin.X) * around.X + at.ownWidthDelta), around);
    }

    internal override void Joined() => rectTransform.fitter = this;
    internal override void Parted() => rectTransform.fitter = null;
}

public enum AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent }

/// <summary>Keeps width and height of its object in proportion.</summary>
public sealed class AspectFitter(AspectMode mode = AspectMode.FitInParent, float ratio = 1) : Component
{
    public AspectMode mode = mode;
    /// <summary>Width by height.</summary>
    public float ratio = ratio;

    internal void Fit(RectTransform at, Vector2 around)
    {
        // A ratio of 0 would divide by zero below.
        if (!enabled || ratio <= 0) return;
        var spanned = (at.anchorMax - at.anchorMin) * around;
        switch (mode)
        {
            case AspectMode.WidthControlsHeight:
                at.Fitted(1, (spanned.X + at.ownWidthDelta) / ratio, around);
                break;
            case AspectMode.HeightControlsWidth:
                at.Fitted(0, (spanned.Y + at.ownHeightDelta) * ratio, around);
                break;
            case AspectMode.FitInParent or AspectMode.EnvelopeParent:
                // Compares first, then matches the result with the mode. Around 200 by 100 with
                // ratio 1, 100 > 200 is false: FitInParent goes by height and gives 100 by 100,
                // EnvelopeParent by width and gives 200 by 200.
                var byWidth = around.Y * ratio > around.X == (mode == AspectMode.FitInParent);
                at.FittedInMiddle(byWidth ? new(around.X, around.X / ratio) : new(around.Y * ratio, around.Y));
                break;
        }
    }

    internal override void Joined() => rectTransform.aspect = this;
    internal override void Parted() => rectTransform.aspect = null;
}
