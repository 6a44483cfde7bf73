/*
 * Makes colour filters that tint and take colour away; those from Grey and Tint are shared and
 * stay owned by the dictionary, while one from Make belongs to its caller.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Colour filters by what they do, kept so that a steady frame makes none.</summary>
sealed class Filters : IDisposable
{
    const int GreySteps = 64;
    const int Most = 256;
    readonly Dictionary<(uint tint, int grey), SKColorFilter> kept = [];

    public SKColorFilter? Grey(float part) => Tint(SKColors.White, part);

    public SKColorFilter? Tint(SKColor tint, float grey)
    {
        // Rounding to 64ths lets close values share a filter: 0.5 becomes step 32, and 0.005
        // becomes 0, which with white needs none.
        var step = (int)MathF.Round(Math.Clamp(grey, 0, 1) * GreySteps);
        if (tint == SKColors.White && step == 0) return null;
        if (kept.TryGetValue(((uint)tint, step), out var filter)) return filter;
        if (kept.Count >= Most) Clear();
        return kept[((uint)tint, step)] = Make(tint, step / (float)GreySteps);
    }

    public static SKColorFilter Make(SKColor tint, float grey)
    {
        if (grey == 0) return SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        var (r, g, b) = (tint.Red / 255f, tint.Green / 255f, tint.Blue / 255f);
        // The three weights and own add up to 1, so white keeps its brightness. At grey 0.5,
        // untinted pure red becomes 0.65, 0.295 times 0, and so on: red 0.65, green and blue 0.15.
        var (lr, lg, lb, own) = (0.30f * grey, 0.59f * grey, 0.11f * grey, 1 - grey);
        return SKColorFilter.CreateColorMatrix([
            r * (lr + own), r * lg, r * lb, 0, 0,
            g * lr, g * (lg + own), g * lb, 0, 0,
            b * lr, b * lg, b * (lb + own), 0, 0,
            0, 0, 0, 1, 0]);
    }

    public void Dispose() => Clear();

    void Clear()
    {
        foreach (var one in kept.Values) one.Dispose();
        kept.Clear();
    }
}
