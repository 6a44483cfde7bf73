using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>The drawings: one method for each icon, found by its name. To add an icon, add a method to the file of its kind.</summary>
static partial class IconDrawings
{
    static readonly DrawingSet drawings = new(typeof(IconDrawings));

    public static IEnumerable<string> names => drawings.names;

    public static Action<Pen>? Find(string name) => FindExactly(DrawingSet.Plain(name));

    static Action<Pen>? FindExactly(string name)
    {
        if (synonyms.TryGetValue(name, out var other)) name = other;
        if (drawings.Find(name) is { } drawing) return drawing;
        if (FindMergeItem(name) is { } item) return item;
        foreach (var (ending, change) in endings)
            if (name.EndsWith(ending, StringComparison.OrdinalIgnoreCase) && FindExactly(name[..^ending.Length]) is { } icon)
                return p => change(p, icon);
        // What stands on the maps can be asked for as well.
        return MapProps.Find(name) is { } thing ? p => p.Placed(30, 55, 0.42f, thing) : null;
    }

    public static void Missing(Pen p)
    {
        p.Flat(Box(5, 5, 54, 54, 8), 0xFF4FD8);
        p.Line("M22 24Q22 14 32 14Q43 14 43 24Q43 31 32 34V40", White, 7);
        p.Dot(32, 50, 4.5f, White);
    }
}
