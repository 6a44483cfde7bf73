/*
 * Lays children out in equal cells, filling each row from the left before the next one below.
 * PreferredWidth and PreferredHeight tell how much room is wanted, and Arrange sets the places.
 * Heights, filled cell widths and places all take the column count from ColumnsIn, so they agree
 * as long as they are given the same whole width, padding included.
 */
using System.Numerics;

namespace Engine;

/// <summary>Children of equal size in rows, from the upper left.</summary>
public sealed class Grid : LayoutGroup
{
    Vector2 ownCell = new(100, 100), ownGap;
    int ownColumns;
    bool ownFill;

    public Vector2 cell { get => ownCell; set => Set(ref ownCell, value); }
    public Vector2 gap { get => ownGap; set => Set(ref ownGap, value); }
    /// <summary>0: as many as fit.</summary>
    public int columns { get => ownColumns; set => Set(ref ownColumns, value); }
    /// <summary>The cells grow or shrink in width until the columns fill the grid.</summary>
    public bool fill { get => ownFill; set => Set(ref ownFill, value); }

    /// <summary>
    /// With n columns there are only n - 1 gaps, so one gap is added to the room before dividing:
    /// 320 wide without padding, cells of 100 and gaps of 10 give 330.01 / 110 = 3. The 0.01 keeps
    /// rounding from losing a column that just fits. The result is at least 1, as callers divide by
    /// it.
    /// </summary>
    public int ColumnsIn(float width) =>
        columns > 0 ? columns : Math.Max(1, (int)((width - paddingAlong(0) + gap.X + 0.01f) / (cell.X + gap.X)));

    internal override bool wraps => columns == 0;

    internal override float PreferredWidth()
    {
        // Without a fixed number of columns it asks for all children in one row, and for one cell
        // if there are none.
        var count = columns > 0 ? columns : Math.Max(Items().Count, 1);
        return paddingAlong(0) + count * (cell.X + gap.X) - gap.X;
    }

    internal override float PreferredHeight(float width)
    {
        var perRow = ColumnsIn(width);
        // Rounds up: 7 children at 3 per row make (7 + 2) / 3 = 3 rows.
        var rows = (Items().Count + perRow - 1) / perRow;
        return paddingAlong(1) + Math.Max(rows * (cell.Y + gap.Y) - gap.Y, 0);
    }

    internal override bool TryLength(RectTransform item, int axis, out float length)
    {
        // CellWidth takes the padding off the whole width itself, so it is added back here.
        length = axis == 0 && fill ? CellWidth(Inside(0) + paddingAlong(0)) : cell[axis];
        return true;
    }

    float CellWidth(float width) => fill ? (width - paddingAlong(0) + gap.X) / ColumnsIn(width) - gap.X : cell.X;

    internal override void Arrange(Vector2 whole)
    {
        var items = Items();
        var perRow = ColumnsIn(whole.X);
        var inside = whole - new Vector2(paddingAlong(0), paddingAlong(1));
        var size = new Vector2(CellWidth(whole.X), cell.Y);
        var rows = (items.Count + perRow - 1) / perRow;
        var free = inside.Y - rows * (size.Y + gap.Y) + gap.Y;
        for (var i = 0; i < items.Count; i++)
        {
            var (row, column) = Math.DivRem(i, perRow);
            // If the columns follow from the width, a shorter last row is aligned by itself; with
            // fixed columns it stays under the columns above.
            var inRow = columns > 0 ? perRow : Math.Min(perRow, items.Count - row * perRow);
            var left = padding.left + (inside.X - inRow * (size.X + gap.X) + gap.X) * align.X;
            var top = padding.top + free * (1 - align.Y);
            // Y counts upwards from the top edge, so places below it are negative, and the cell's
            // height comes off to reach its lower corner.
            items[i].PlaceByLayout(new(left + column * (size.X + gap.X), -top - row * (size.Y + gap.Y) - size.Y), size);
        }
    }
}
