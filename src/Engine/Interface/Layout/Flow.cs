/*
 * Lays children out in lines like words in a text. Both PreferredHeight and Arrange first call
 * Break, which fills the shared list of lines for a given width; Height and the placing then read
 * it, so it holds only for the latest call.
 */
using System.Numerics;

namespace Engine;

/// <summary>Children side by side at their own sizes, going on in a new line where one is full.</summary>
public sealed class Flow : LayoutGroup
{
    Vector2 ownGap;
    /// <summary>
    /// Each end is the index after the line's last child.
    /// </summary>
    readonly List<(int end, float width, float height)> lines = [];

    public Vector2 gap { get => ownGap; set => Set(ref ownGap, value); }

    internal override bool wraps => true;

    internal override float PreferredWidth()
    {
        var items = Items();
        var sum = 0f;
        foreach (var item in items) sum += item.Measure(0) + gap.X;
        // Takes off the gap after the last child; without children the sum would be below zero.
        return paddingAlong(0) + Math.Max(sum - gap.X, 0);
    }

    internal override float PreferredHeight(float width)
    {
        Break(Items(), width - paddingAlong(0));
        return paddingAlong(1) + Height();
    }

    internal override void Arrange(Vector2 whole)
    {
        var items = Items();
        var inside = whole - new Vector2(paddingAlong(0), paddingAlong(1));
        Break(items, inside.X);
        // Spare height goes above the lines by align: 1 puts them at the top, 0 at the bottom.
        var top = padding.top + (inside.Y - Height()) * (1 - align.Y);
        var i = 0;
        foreach (var (end, width, height) in lines)
        {
            var left = padding.left + (inside.X - width) * align.X;
            for (; i < end; i++)
            {
                var size = Size(items[i], inside.X);
                // Centres the child in its line: 30 high in a line of 50, it begins 10 lower.
                // Placement counts y upwards, hence the minus signs.
                items[i].PlaceByLayout(new(left, -top - (height - size.Y) / 2 - size.Y), size);
                left += size.X + gap.X;
            }
            top += height + gap.Y;
        }
    }

    internal override bool TryLength(RectTransform item, int axis, out float length)
    {
        length = Size(item, Inside(0))[axis];
        return true;
    }

    static Vector2 Size(RectTransform item, float most)
    {
        // A child wider than the line is narrowed to it, and its height is measured at that width.
        var width = Math.Min(item.Measure(0), most);
        return new(width, item.Measure(1, width));
    }

    void Break(List<RectTransform> items, float room)
    {
        lines.Clear();
        float width = 0, height = 0;
        for (var i = 0; i < items.Count; i++)
        {
            var size = Size(items[i], room);
            // With room 100 and gap 10, widths 40 and 50 fill a line exactly, and a third of 30
            // begins the next. The 0.01 forgives rounding.
            if (width > 0 && width + gap.X + size.X > room + 0.01f)
            {
                lines.Add((i, width, height));
                width = height = 0;
            }
            width += width > 0 ? gap.X + size.X : size.X;
            height = Math.Max(height, size.Y);
        }
        // The loop adds a line only when the next one begins, so the last is added here.
        if (items.Count > 0) lines.Add((items.Count, width, height));
    }

    float Height()
    {
        var sum = 0f;
        foreach (var line in lines) sum += line.height + gap.Y;
        return Math.Max(sum - gap.Y, 0);
    }
}
