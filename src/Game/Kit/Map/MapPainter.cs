/*
 * Paints one rectangle of a road map in layers: ground, fields, rivers, sea, road, things on land
 * and, where the sea is broad, boats. The constructor turns the stops into a curve and samples it
 * once; Paint only reads that, so it can run for one part after another. Stops, taken places and
 * bounds count y upwards and the canvas downwards, hence the many negated heights. Fields and
 * things walk a fixed grid beyond the part's edges, with random numbers seeded by the cell, so
 * whatever an edge cuts looks alike on both sides.
 */
using SkiaSharp;
using static Game.Shape;

namespace Game;

/// <summary>Paints a part of a road map's country. What stands where follows from the place alone, so all parts fit together.</summary>
sealed class MapPainter
{
    /// <summary>
    /// Tallest must cover the highest thing at its largest scale, or its top would be missing in
    /// the part above: a Tower of 142 units times 1.34 is about 190.
    /// </summary>
    const float Cell = 150, Tallest = 190, RoadRoom = 96, StopRoom = 150, TakenWidth = 400, TakenHeight = 240, BroadSea = 300,
        FieldWidth = 560, FieldHeight = 460, RiverEvery = 1700;
    readonly MapLandscape land;
    readonly Vector2[] stops, taken;
    /// <summary>
    /// Canvas points, with y downwards, unlike stops and taken.
    /// </summary>
    readonly List<SKPoint> roadside = [];
    readonly SKPath? road;

    /// <summary>How much further out the coast lies.</summary>
    readonly float broader;

    /// <param name="beyond">How far the map goes on at its right.</param>
    public MapPainter(MapLandscape landscape, ReadOnlySpan<Vector2> stops, Vector2[] taken, float beyond)
    {
        (land, this.stops, this.taken, broader) = (landscape, stops.ToArray(), taken, beyond * 0.55f);
        // Without a second stop there is no curve: road stays null, so Paint skips it, and
        // roadside stays empty, so IsFree has no road to avoid.
        if (stops.Length < 2) return;
        road = Curve(this.stops);
        using var measure = new SKPathMeasure(road);
        for (var at = 0f; at < measure.Length; at += 40) roadside.Add(measure.GetPosition(at));
    }

    public void Paint(SKCanvas canvas, float left, float right, float low, float high)
    {
        var (brush, pen) = (new SkinBrush(canvas), new Pen(canvas));
        brush.Fill(Box(new SKRect(left, -high, right, -low)), Pen.Color(land.ground));
        Fields(pen, left, right, low, high);
        if (land.river) Rivers(brush, left, right, low, high);
        if (land.sea > 0) Sea(brush, right, low, high);
        if (road != null) Road(brush);
        Things(pen, left, right, low, high);
        if (land.sea > 0 && broader > BroadSea) Afloat(pen, right, low, high);
    }

    void Fields(Pen pen, float left, float right, float low, float high)
    {
        for (var row = (int)MathF.Floor((low - FieldHeight) / FieldHeight); row * FieldHeight < high + FieldHeight; row++)
            for (var column = (int)MathF.Floor((left - FieldWidth) / FieldWidth); column * FieldWidth < right + FieldWidth; column++)
            {
                // The draws that follow must not depend on the part's bounds, or two parts would
                // paint the same field differently. About three fields in ten are left out, and
                // half of the others get furrows.
                var random = At(column, row, 7);
                if (random.Next(10) < 3) continue;
                float x = column * FieldWidth + random.Next(120), y = -row * FieldHeight - random.Next(90), lean = random.Next(20, 90),
                    slope = random.Next(-50, 50);
                var (width, height) = (FieldWidth - random.Next(60, 200), FieldHeight - random.Next(60, 170));
                var color = land.fields[random.Next(land.fields.Length)];
                var field = Polygon(16, x + lean, y - height, x + width + lean, y - height + slope, x + width, y + slope, x, y);
                pen.Fill(field, color);
                if (random.Next(2) == 0) continue;
                pen.Inside(field, () =>
                {
                    // Furrows overshoot by 90 at the right because the field's top leans up to 89
                    // that way; Inside cuts them off. A field 300 high gets six, from 36 to 266.
                    for (var line = 36f; line < height; line += 46)
                        pen.Line(Data($"M{x - 30} {y - line}L{x + width + 90} {y - line + slope}"), Pen.Darker(color, 0.12f), 8, 0.7f);
                });
            }
    }

    void Rivers(SkinBrush brush, float left, float right, float low, float high)
    {
        for (var number = (int)((low - 500) / RiverEvery); number * RiverEvery < high + 500; number++)
        {
            // No river lies below the start: number 0 is about 935 up, 0.55 * 1700, and number 1
            // at 2635.
            if (number < 0) continue;
            var random = At(number, 0, 3);
            float y = -(number + 0.55f) * RiverEvery, rise = random.Next(-160, 160);
            // The ends depend on left and right, so parts above one another must share both for
            // the river to run on.
            var river = Data(
                $"M{left - 40} {y - rise}Q{left + 160} {y - rise + 40} 300 {y + 60}Q520 {y + 160} 690 {y + 40}"
                    + $"Q830 {y - 60} {right + 40} {y + rise}");
            brush.Line(river, SKColors.White.WithAlpha(140), 74);
            brush.Line(river, 0xFF3FB4F2, 58);
            brush.Line(river, Palette.Sky, 8, 70, 60);
        }
    }

    void Sea(SkinBrush brush, float right, float low, float high)
    {
        // Widest first, as each layer covers the next one's ground: of 70 units of sand 46 stay
        // visible, then 24 of shallows, then open water.
        foreach (var (inland, color) in (ReadOnlySpan<(float, SKColor)>)[(70, 0xFFFFEFC4), (24, 0xFFC9F0FF), (0, 0xFF3FB4F2)])
        {
            using var shore = new SKPathBuilder();
            shore.MoveTo(right + 10, -low + 60);
            for (var y = low - 60; y <= high + 60; y += 30) shore.LineTo(Shore(y) - inland, -y);
            shore.LineTo(right + 10, -high - 60);
            shore.Close();
            brush.Fill(shore.Detach(), color);
        }
        for (var y = MathF.Floor(low / 90) * 90; y < high; y += 90)
            for (var x = Shore(y) + 60; x < right; x += 330 + 90 * MathF.Sin(y))
                brush.Line(Data($"M{x} {-y}q18 -12 36 0t36 0"), Palette.Sky, 7);
    }

    /// <summary>Paints boats and islets, where the sea is broad.</summary>
    void Afloat(Pen pen, float right, float low, float high)
    {
        const float Water = 420, Least = 170;
        // From the top down, as lower things are nearer and must cover those behind. Columns start
        // at the shore and not at the part's edge, so the parts agree on them.
        for (var row = (int)(high / Water) + 1; (row + 1) * Water > low - Tallest; row--)
            for (var x = Shore(row * Water) + Least; x < right + Tallest; x += Water)
            {
                var random = At((int)(x / Water), row, 5);
                var y = row * Water + random.Next(240);
                var thing = MapProps.Find(random.Next(5) switch { 0 or 1 => "islet", 2 => "rock", _ => "sailboat" })!;
                pen.Placed(x + random.Next(180), -y, 1.2f + random.Next(50) / 100f, thing);
            }
    }

    /// <summary>
    /// Follows from the height alone, so Sea, Afloat and IsFree agree on one coastline. The waves
    /// add at most 64 either way: with sea 190 and nothing beyond, x stays between 826 and 954.
    /// </summary>
    float Shore(float y) => 1080 + broader - land.sea + 46 * MathF.Sin(y / 210) + 18 * MathF.Sin(y / 83);

    void Road(SkinBrush brush)
    {
        brush.canvas.Save();
        brush.canvas.Translate(8, 14);
        brush.Line(road!, Palette.Ink.Fade(0.13f), 126);
        brush.canvas.Restore();
        // Each narrower stroke leaves a rim of the one below: (124 - 102) / 2 = 11 of verge, then
        // 7 of white beside the road.
        brush.Line(road!, Pen.Color(land.verge), 124);
        brush.Line(road!, Palette.White, 102);
        brush.Line(road!, 0xFF5B6B8A, 88);
        brush.Line(road!, Palette.White.Fade(0.85f), 7, 34, 30);
        for (var i = 1; i < stops.Length; i++) Chevron(brush, stops[i - 1], stops[i]);
    }

    /// <summary>Shows the way on, where there is room between two stones.</summary>
    void Chevron(SkinBrush brush, Vector2 from, Vector2 to)
    {
        if (Vector2.Distance(from, to) < 270) return;
        // Looks the part up by the value of its first stop, so stops are expected to differ. Curve
        // still reads the neighbours, which keeps the middle exactly on the road.
        using var part = Curve(stops, Array.IndexOf(stops, from));
        using var measure = new SKPathMeasure(part);
        if (!measure.GetPositionAndTangent(measure.Length / 2, out var middle, out var way)) return;
        brush.canvas.Save();
        brush.canvas.Translate(middle.X, middle.Y);
        brush.canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
        brush.Line("M-26 -24L0 0L-26 24M2 -24L28 0L2 24", Palette.White, 13);
        brush.canvas.Restore();
    }

    /// <summary>From the back to the front, so that nearer things cover those behind.</summary>
    void Things(Pen pen, float left, float right, float low, float high)
    {
        for (var row = (int)(high / Cell) + 1; (row + 1) * Cell > low - Tallest; row--)
            for (var column = (int)MathF.Floor(left / Cell) - 1; column * Cell < right + Cell; column++)
            {
                var random = At(column, row, 1);
                // Below 9 means a sight, 9 to 46 a plant, and the other 53 in 100 leave the cell
                // empty.
                var choice = random.Next(100);
                var (x, y) = (column * Cell + random.Next((int)Cell), row * Cell + random.Next((int)Cell));
                if (choice > 46 || !IsFree(x, y)) continue;
                var names = choice < 9 ? land.sights : land.plants;
                if (MapProps.Find(names[random.Next(names.Length)]) is { } thing) pen.Placed(x, -y, 0.95f + random.Next(40) / 100f, thing);
            }
    }

    bool IsFree(float x, float y)
    {
        if (land.sea > 0 && x > Shore(y) - 90) return false;
        // Measured from 20 above the foot, because things rise towards a road above them: straight
        // below the road they keep 116 away, above it only 76.
        foreach (var point in roadside)
            if (Vector2.Distance(new(point.X, -point.Y), new(x, y + 20)) < RoadRoom) return false;
        foreach (var stop in stops)
            if (Vector2.Distance(stop, new(x, y)) < StopRoom) return false;
        foreach (var place in taken)
            if (MathF.Abs(place.X - x) < TakenWidth / 2 && MathF.Abs(place.Y - 40 - y) < TakenHeight / 2) return false;
        return true;
    }

    /// <summary>A smooth curve through all stops, or only the part that begins at one of them.</summary>
    static SKPath Curve(Vector2[] stops, int? only = null)
    {
        const float Tension = 0.2f;
        using var path = new SKPathBuilder();
        var (first, end) = only is { } one ? (one, one + 1) : (0, stops.Length - 1);
        path.MoveTo(stops[first].X, -stops[first].Y);
        for (var i = first; i < end; i++)
        {
            var (before, from, to, after) = (stops[Math.Max(i - 1, 0)], stops[i], stops[i + 1], stops[Math.Min(i + 2, stops.Length - 1)]);
            // Handles follow the line between a stop's two neighbours, so pieces join without a
            // kink: for (0, 0), (100, 100), (0, 200) the middle stop gets (100, 60) and (100,
            // 140). At the ends the stop itself replaces the missing neighbour.
            var (a, b) = (from + (to - before) * Tension, to - (after - from) * Tension);
            path.CubicTo(a.X, -a.Y, b.X, -b.Y, to.X, -to.Y);
        }
        return path.Detach();
    }

    /// <summary>The same random numbers at the same place, in every run.</summary>
    static Random At(int x, int y, int purpose) => new(x * 73856093 ^ y * 19349663 ^ purpose * 83492791);
}
