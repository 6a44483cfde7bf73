/*
 * Lays children out in one line, with axis 0 for a row and 1 for a column; nearly all code serves
 * both through along and across. ShareOut settles the lengths along the line, and Across the
 * breadth of one child. Measuring the height and arranging both go through these two, so that the
 * height asked for matches what is placed. Widths come before heights, because a child's height
 * may depend on its width.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Children side by side.</summary>
public sealed class Row() : Linear(0);

/// <summary>Children one below the other.</summary>
public sealed class Column() : Linear(1);

/// <summary>Children in one line, from the left or from the top.</summary>
public abstract class Linear(int along) : LayoutGroup
{
    readonly int across = 1 - along;
    /// <summary>
    /// Filled by ShareOut in the order of the items and overwritten by its next call, so read it
    /// right after that.
    /// </summary>
    readonly List<float> lengths = [];
    float ownGap;
    bool ownStretch, ownExpand, ownReverse;

    /// <summary>Between two children. Below 0 they overlap.</summary>
    public float gap { get => ownGap; set => Set(ref ownGap, value); }
    /// <summary>Each child takes the whole breadth of the line.</summary>
    public bool stretch { get => ownStretch; set => Set(ref ownStretch, value); }
    /// <summary>The children share the room that is left over in the line, also those that didn't ask for any.</summary>
    public bool expand { get => ownExpand; set => Set(ref ownExpand, value); }
    /// <summary>
    /// Only Arrange heeds it, as the order changes no size.
    /// </summary>
    public bool reverse { get => ownReverse; set => Set(ref ownReverse, value); }

    internal override float PreferredWidth()
    {
        var items = Items();
        var sum = 0f;
        foreach (var item in items)
        {
            var width = item.Measure(0);
            sum = along == 0 ? sum + width : Math.Max(sum, width);
        }
        return sum + paddingAlong(0) + (along == 0 ? Gaps(items.Count) : 0);
    }

    internal override float PreferredHeight(float width)
    {
        var items = Items();
        var inside = width - paddingAlong(0);
        var sum = 0f;
        // A row must know the final widths first: a child squeezed narrower may need more height.
        // The breadth of 0 goes unused, since ShareOut reads it only for a column.
        if (along == 0) ShareOut(items, inside, 0);
        for (var i = 0; i < items.Count; i++)
        {
            var height = items[i].Measure(1, along == 0 ? lengths[i] : Across(items[i], inside, 0));
            sum = along == 1 ? sum + height : Math.Max(sum, height);
        }
        return sum + paddingAlong(1) + (along == 1 ? Gaps(items.Count) : 0);
    }

    internal override void Arrange(Vector2 whole)
    {
        var items = Items();
        var inside = whole - new Vector2(paddingAlong(0), paddingAlong(1));
        ShareOut(items, inside[along], inside[across]);
        var used = Gaps(items.Count);
        foreach (var length in lengths) used += length;
        // Below 0 if the children can't shrink enough; the alignment then decides at which end
        // they stick out.
        var free = inside[along] - used;
        // An align.Y of 1 means the top, so it is turned round: with 40 free and 0.5, the column
        // starts 20 below the padding.
        var at = along == 0 ? padding.left + free * align.X : padding.top + free * (1 - align.Y);
        for (var n = 0; n < items.Count; n++)
        {
            // n counts places along the line, i is the child that goes there.
            var i = reverse ? items.Count - 1 - n : n;
            var size = Vector2.Zero;
            size[along] = lengths[i];
            size[across] = Across(items[i], inside[across], along == 0 ? lengths[i] : 0);
            var corner = along == 0
                ? new Vector2(at, -padding.top - size.Y - (inside.Y - size.Y) * (1 - align.Y))
                : new Vector2(padding.left + (inside.X - size.X) * align.X, -at - size.Y);
            items[i].PlaceByLayout(corner, size);
            at += lengths[i] + gap;
        }
    }

    internal override bool TryLength(RectTransform item, int axis, out float length)
    {
        length = 0;
        if (axis == along)
        {
            // Along the line a child's length hangs on its neighbours, which share or give up room
            // with it. Only where the line is fitted does the child's own measure stand.
            if (!rectTransform.IsFitted(along)) return false;
            length = item.Measure(along, along == 1 ? Across(item, Inside(0), 0) : 0);
            return true;
        }
        var width = 0f;
        // In a row the height follows from the width, so without a known width there is no answer
        // for the height either.
        if (along == 0 && !TryLength(item, 0, out width)) return false;
        length = Across(item, Inside(across), width);
        return true;
    }

    float Gaps(int count) => gap * Math.Max(count - 1, 0);

    float Across(RectTransform item, float inside, float width)
    {
        if (stretch || item.element is { enabled: true } said && said.Flexible(across) > 0) return inside;
        var wanted = item.Measure(across, width);
        // The least size wins over the room: 120 wanted, 100 inside and a least of 110 give 110.
        return Math.Max(Math.Min(wanted, inside), item.Least(across, wanted));
    }

    /// <summary>The length of each child along the line. The breadth matters where the height follows from the width.</summary>
    void ShareOut(List<RectTransform> items, float room, float breadth)
    {
        lengths.Clear();
        // The gaps count in both sums, as they don't shrink; in wanted - least they cancel out.
        float wanted = Gaps(items.Count), least = wanted, shares = 0;
        foreach (var item in items)
        {
            var length = item.Measure(along, along == 1 ? Across(item, breadth, 0) : 0);
            lengths.Add(length);
            wanted += length;
            least += item.Least(along, length);
            shares += Share(item);
        }
        var sizes = CollectionsMarshal.AsSpan(lengths);
        // Spare room is split by share: 300 of room, 200 wanted and shares of 1 and 3 add 25 and
        // 75.
        if (wanted < room && shares > 0)
            for (var i = 0; i < sizes.Length; i++) sizes[i] += (room - wanted) * Share(items[i]) / shares;
        // The second test also keeps the division below from a divisor of 0 when no child can give
        // way.
        if (wanted <= room || wanted <= least) return;
        // The part of its slack that each child gives up. Children of 100 and 200 with least sizes
        // of 50 and 150 in a room of 240: 60 / 100 = 0.6, so they become 70 and 170. At 1 all are
        // at their least and may still overflow.
        var pressed = Math.Clamp((wanted - room) / (wanted - least), 0, 1);
        for (var i = 0; i < sizes.Length; i++) sizes[i] -= (sizes[i] - items[i].Least(along, sizes[i])) * pressed;
    }

    float Share(RectTransform item)
    {
        // A share of 0 that was said outright holds against expand; a disabled element counts as
        // silent.
        var said = item.element is { enabled: true } element ? element.Flexible(along) : -1;
        return said >= 0 ? said : expand ? 1 : 0;
    }
}
