using System.Numerics;

namespace Engine;

/// <summary>
/// As many columns as have room beside each other; each child goes below the shortest one. With one column it is a plain list.
/// </summary>
public sealed class Columns : LayoutGroup
{
    Vector2 ownGap;
    float ownLeast, ownMost = float.MaxValue;

    public Vector2 gap { get => ownGap; set => Set(ref ownGap, value); }
    /// <summary>A column's width.</summary>
    public float least { get => ownLeast; set => Set(ref ownLeast, value); }
    /// <summary>A column's width; a single one takes all there is.</summary>
    public float most { get => ownMost; set => Set(ref ownMost, value); }

    /// <summary>The way from one column to the next; 0 where there is only one.</summary>
    public float step => Split(Inside(0)) is (> 1, var breadth) ? breadth + gap.X : 0;

    internal override float PreferredWidth() => ownLeast + paddingAlong(0);

    internal override float PreferredHeight(float width)
    {
        var (count, breadth) = Split(width - paddingAlong(0));
        Span<float> ends = stackalloc float[count];
        var longest = 0f;
        foreach (var item in Items())
        {
            var height = item.Measure(1, breadth);
            longest = Math.Max(longest, Take(ends, height).top + height);
        }
        return paddingAlong(1) + longest;
    }

    internal override void Arrange(Vector2 whole)
    {
        var inside = whole.X - paddingAlong(0);
        var (count, breadth) = Split(inside);
        Span<float> ends = stackalloc float[count];
        var left = padding.left + (inside - count * (breadth + gap.X) + gap.X) / 2;
        foreach (var item in Items())
        {
            var height = item.Measure(1, breadth);
            var (column, top) = Take(ends, height);
            item.PlaceByLayout(new(left + column * (breadth + gap.X), -padding.top - top - height), new(breadth, height));
        }
    }

    internal override bool TryLength(RectTransform item, int axis, out float length)
    {
        length = Split(Inside(0)).breadth;
        if (axis == 1) length = item.Measure(1, length);
        return true;
    }

    (int count, float breadth) Split(float inside)
    {
        var count = Math.Max(1, (int)((inside + gap.X) / (least + gap.X)));
        return (count, count == 1 ? inside : Math.Min((inside + gap.X) / count - gap.X, most));
    }

    (int column, float top) Take(Span<float> ends, float height)
    {
        var shortest = 0;
        for (var i = 1; i < ends.Length; i++)
            if (ends[i] < ends[shortest]) shortest = i;
        var top = ends[shortest];
        ends[shortest] += height + gap.Y;
        return (shortest, top);
    }
}
