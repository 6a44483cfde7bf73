using System.Collections.Concurrent;
using SkiaSharp;

namespace Game;

/// <summary>
/// The surfaces of the kit's components, without texts. Each is a <see cref="Picture"/> that takes the size of its box, is drawn once
/// for that size, and is the same object whenever it is asked for. Heights count the lip, not the shadow.
/// </summary>
public static partial class Skins
{
    /// <summary>Room around a box for its shadow.</summary>
    const float Shadow = 56;

    static readonly ConcurrentDictionary<object, Picture> kept = new();

    static Picture Keep(object key, Action<SkinBrush, SKRect> draw, float bleed = Shadow, Edges? edges = null, SKSize size = default)
    {
        if (kept.TryGetValue(key, out var known)) return known;
        return kept.GetOrAdd(key,
            new Picture((canvas, box) => draw(new SkinBrush(canvas), SKRect.Create(box))) { bleed = bleed, edges = edges, size = size });
    }

    /// <summary>White, to be tinted.</summary>
    public static readonly Picture Plain = new((canvas, box) => canvas.DrawColor(SKColors.White)) { isPlain = true, size = new(4, 4) };

    /// <summary>The box without the lowest part, which is the lip.</summary>
    static SKRect Above(this SKRect box, float lip) => new(box.Left, box.Top, box.Right, box.Bottom - lip);

    /// <summary>For a lip: it must not shine through the round upper corners of what lies on it.</summary>
    static SKRect Lower(this SKRect box) => box with { Top = box.Top + 8 };

    static SKRect Within(this SKRect box, float by) => new(box.Left + by, box.Top + by, box.Right - by, box.Bottom - by);
}
