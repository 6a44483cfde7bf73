using System.Collections.Concurrent;

namespace Game;

/// <summary>The countries' flags by three-letter code, with round corners. An unknown code gets the flag of "---".</summary>
public static class Flags
{
    public const string Other = "---";
    public const float Width = 60, Height = 40;

    static readonly Dictionary<string, string> table = FlagTable.Text.Split('\n', StringSplitOptions.TrimEntries)
        .ToDictionary(line => line[..3], line => line[4..]);
    static readonly ConcurrentDictionary<string, Picture> pictures = new();

    public static IEnumerable<string> codes => table.Keys;

    public static bool Exists(string? code) => code != null && table.ContainsKey(code);

    public static Picture Get(string? code) => pictures.GetOrAdd(Exists(code) ? code! : Other, static known => new((canvas, box) =>
    {
        canvas.Scale(box.Width / Width, box.Height / Height);
        var pen = new Pen(canvas);
        var frame = Shape.Box(1, 1, Width - 2, Height - 2, 6);
        pen.Inside(frame, () => new FlagDrawing(pen).Draw(table[known]));
        pen.Line(frame, Pen.Ink, 2, 0.3f);
    }) { size = new(Width, Height) });

    /// <summary>The first two colors of a flag, for a jersey.</summary>
    public static (uint first, uint second)? ColorsOf(string code) =>
        table.TryGetValue(code, out var signs) ? FlagDrawing.ColorsOf(signs) : null;
}
