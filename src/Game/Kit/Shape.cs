using System.Globalization;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Game;

/// <summary>An outline to draw with a <see cref="Pen"/>. Path data in a text turns into one by itself.</summary>
public readonly record struct Shape(SKPath path)
{
    public static implicit operator Shape(string data) => new(SKPath.ParseSvgPathData(data));
    public static implicit operator Shape(SKPath path) => new(path);

    /// <summary>Path data with numbers in it. They are written the same way in every language.</summary>
    public static Shape Data(PathText text) => text.ToString();

    public static Shape Circle(float x, float y, float radius, float? radiusY = null)
    {
        var other = radiusY ?? radius;
        return Build(b => b.AddOval(new SKRect(x - radius, y - other, x + radius, y + other)));
    }

    public static Shape Box(float x, float y, float width, float height, float radius = 0) =>
        Build(b => b.AddRoundRect(new SKRect(x, y, x + width, y + height), radius, radius));

    public static Shape Box(SKRect box, float radius = 0) => Box(box.Left, box.Top, box.Width, box.Height, radius);

    /// <summary>With a radius for each corner, from the upper left one clockwise.</summary>
    public static Shape Box(SKRect box, float upperLeft, float upperRight, float lowerRight, float lowerLeft)
    {
        using var rounded = new SKRoundRect();
        rounded.SetRectRadii(box,
            [new(upperLeft, upperLeft), new(upperRight, upperRight), new(lowerRight, lowerRight), new(lowerLeft, lowerLeft)]);
        return Build(b => b.AddRoundRect(rounded));
    }

    /// <summary>A band whose ends lean: its upper edge lies further right than the lower one.</summary>
    public static Shape Slanted(SKRect box, float lean, float round) =>
        Polygon(round, box.Left + lean, box.Top, box.Right, box.Top, box.Right - lean, box.Bottom, box.Left, box.Bottom);

    /// <summary>Corners as pairs of x and y, each rounded off by as much as its sides allow.</summary>
    public static Shape Polygon(float round, params ReadOnlySpan<float> corners)
    {
        using var builder = new SKPathBuilder();
        var count = corners.Length / 2;
        for (var i = 0; i < count; i++)
        {
            var corner = At(corners, i);
            var from = Towards(corner, At(corners, (i + count - 1) % count), round);
            var to = Towards(corner, At(corners, (i + 1) % count), round);
            if (i == 0) builder.MoveTo(from);
            else builder.LineTo(from);
            builder.QuadTo(corner, to);
        }
        builder.Close();
        return builder.Detach();
    }

    public static Shape Star(float x, float y, float outer, float inner, int points = 5, float round = 2.5f) =>
        Ring(x, y, points * 2, -90, round, i => i % 2 == 0 ? outer : inner);

    public static Shape Hexagon(float x, float y, float radius, bool pointUp = true, float round = 4) =>
        Ring(x, y, 6, pointUp ? -90 : 0, round, _ => radius);

    /// <summary>Corners at equal angles around a middle.</summary>
    public static Shape Ring(float x, float y, int corners, float firstAngle, float round, Func<int, float> radius)
    {
        Span<float> points = stackalloc float[corners * 2];
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos((firstAngle + i * 360f / corners) * MathF.PI / 180);
            (points[i * 2], points[i * 2 + 1]) = (x + cos * radius(i), y + sin * radius(i));
        }
        return Polygon(round, points);
    }

    /// <summary>What is drawn shows only within it.</summary>
    public void Clip(SKCanvas canvas, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }

    /// <summary>This shape with a hole in it.</summary>
    public Shape Without(Shape hole)
    {
        var all = path;
        return Build(b =>
        {
            b.AddPath(all);
            b.AddPath(hole.path);
            b.FillType = SKPathFillType.EvenOdd;
        });
    }

    static Shape Build(Action<SKPathBuilder> fill)
    {
        using var builder = new SKPathBuilder();
        fill(builder);
        return builder.Detach();
    }

    static SKPoint At(ReadOnlySpan<float> corners, int i) => new(corners[i * 2], corners[i * 2 + 1]);

    static SKPoint Towards(SKPoint from, SKPoint to, float distance)
    {
        var way = to - from;
        var length = way.Length;
        var part = length == 0 ? 0 : Math.Min(distance, length / 2) / length;
        return new(from.X + way.X * part, from.Y + way.Y * part);
    }
}

[InterpolatedStringHandler]
public ref struct PathText(int literalLength, int formattedCount)
{
    DefaultInterpolatedStringHandler text = new(literalLength, formattedCount, CultureInfo.InvariantCulture);

    public void AppendLiteral(string value) => text.AppendLiteral(value);
    public void AppendFormatted(float value) => text.AppendFormatted(value);
    public override string ToString() => text.ToStringAndClear();
}
