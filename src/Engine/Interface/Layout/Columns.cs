using System.Numerics;

namespace Engine;

/// <summary>
/// As many columns as have room beside each other; each child goes below the shortest one. With one column it is a plain list.
/// </summary>
public sealed class Columns : LayoutGroup
{
    Vector2 ownGap;
    float ownLeast, ownMost = float.MaxValue;
    bool ownRows;

    public Vector2 gap { get => ownGap; set => Set(ref ownGap, value); }
    /// <summary>A column's width.</summary>
    public float least { get => ownLeast; set => Set(ref ownLeast, value); }
    /// <summary>A column's width; a single one takes all there is.</summary>
    public float most { get => ownMost; set => Set(ref ownMost, value); }

    /// <summary>Children beside each other are as high as the highest of them.</summary>
    public bool inRows { get => ownRows; set => Set(ref ownRows, value); }

    /// <summary>The way from one column to the next; 0 where there is only one.</summary>
    public float step => Split(Inside(0)) is (> 1, var breadth) ? breadth + gap.X : 0;

    internal override float PreferredWidth() => ownLeast + paddingAlong(0);

    internal override float PreferredHeight(float width)
    {
        var (count, breadth) = Split(width - paddingAlong(0));
        Span<float> ends = stackalloc float[count];
        var longest = 0f;
        var items = Items();
        for (var i = 0; i < items.Count; i++)
        {
            var height = HeightOf(items, i, count, breadth);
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
        var items = Items();
        for (var i = 0; i < items.Count; i++)
        {
            var height = HeightOf(items, i, count, breadth);
            var (column, top) = Take(ends, height);
            items[i].PlaceByLayout(new(left + column * (breadth + gap.X), -padding.top - top - height), new(breadth, height));
        }
    }

    internal override bool TryLength(RectTransform item, int axis, out float length)
    {
        var (count, breadth) = Split(Inside(0));
        length = breadth;
        if (axis == 0) return true;
        var items = Items();
        length = ownRows && items.IndexOf(item) is >= 0 and var index ? HeightOf(items, index, count, breadth) : item.Measure(1, breadth);
        return true;
    }

    float HeightOf(List<RectTransform> items, int index, int count, float breadth)
    {
        if (!ownRows) return items[index].Measure(1, breadth);
        var (first, highest) = (index - index % count, 0f);
        for (var i = first; i < Math.Min(first + count, items.Count); i++) highest = Math.Max(highest, items[i].Measure(1, breadth));
        return highest;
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
