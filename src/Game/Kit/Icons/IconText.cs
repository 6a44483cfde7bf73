using System.Globalization;
using SkiaSharp;

namespace Game;

/// <summary>
/// An icon that is written down, so that it can come from elsewhere. Each line is a stroke of the <see cref="Pen"/>, on a field of
/// 64 by 64: "body F2473F PATH", "fill FFFFFF PATH" or "line 14233B 4 PATH", with path data as in SVG. Indented lines lie within the
/// body above them.
/// </summary>
public static class IconText
{
    const int MostStrokes = 200;
    static readonly SKRect field = new(-Icons.Size, -Icons.Size, 2 * Icons.Size, 2 * Icons.Size);

    sealed record Stroke(string kind, uint color, float width, Shape shape)
    {
        public readonly List<Stroke> inner = [];

        public void Draw(Pen pen)
        {
            if (kind == "body") pen.Body(shape, color, () => inner.ForEach(stroke => stroke.Draw(pen)));
            else if (kind == "fill") pen.Fill(shape, color);
            else pen.Line(shape, color, width);
        }
    }

    /// <summary>Null for a text that is no icon.</summary>
    public static Action<Pen>? Read(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length is 0 or > MostStrokes) return null;
        List<Stroke> strokes = [];
        foreach (var line in lines)
        {
            if (ReadStroke(line.Trim()) is not { } stroke) return null;
            if (line[0] != ' ') strokes.Add(stroke);
            else if (strokes is [.., { kind: "body" } body]) body.inner.Add(stroke);
            else return null;
        }
        return pen => strokes.ForEach(stroke => stroke.Draw(pen));
    }

    static Stroke? ReadStroke(string line)
    {
        var width = 0f;
        var words = line.Split(' ', line.StartsWith("line ", StringComparison.Ordinal) ? 4 : 3);
        return words is ["body" or "fill", _, _] or ["line", _, _, _]
            && uint.TryParse(words[1], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var color) && color <= Pen.White
            && (words.Length == 3 || float.TryParse(words[2], CultureInfo.InvariantCulture, out width) && width is > 0 and <= Icons.Size)
            && SKPath.ParseSvgPathData(words[^1]) is { IsEmpty: false } path && field.Contains(path.Bounds)
            ? new(words[0], color, width, path)
            : null;
    }
}
