/*
 * Finds partly hidden labels by counting the pixels that each one changes, once in its place and
 * once lifted above all else. Texts works lazily: it draws and alters the live scenes while its
 * caller goes through the results. CountPixels switches the label off for one frame and on again.
 */
using Engine;
using SkiaSharp;

/// <summary>Texts that something lies over: lifted above everything else, they show more than they did.</summary>
static class Covered
{
    const int Visible = 60, FewPixels = 6;
    const float Enough = 0.9f;

    public static IEnumerable<string> Texts(int width, int height)
    {
        using var surface = CanvasSurface.InMemory(width, height);
        var labels = Scenes.active.roots.Concat(Scenes.persistent.roots).SelectMany(static root => root.FindAll<Label>())
            .Where(static label => label.text.Length > 0 && Eyes.IsVisible(label)).ToList();
        foreach (var label in labels)
        {
            var seen = CountPixels(label, surface);
            // Labels that change fewer than six pixels are passed over.
            if (seen < FewPixels) continue;
            var top = new Canvas(Layer.Connection, int.MaxValue);
            label.Add(top);
            // A frame without any time passing lets the new canvas take effect before the second
            // count.
            Loop.Frame(0);
            var whole = CountPixels(label, surface);
            top.DestroyComponent();
            // With 45 pixels of 90, 45 is below 81 and "50% seen" is reported.
            if (seen < Enough * whole) yield return $"{100 * seen / whole}% seen: {label.text}";
        }
    }

    /// <summary>How many pixels are different without the label.</summary>
    static int CountPixels(Label label, CanvasSurface surface)
    {
        var with = Draw(surface);
        label.enabled = false;
        var without = Draw(surface);
        label.enabled = true;
        return with.Zip(without).Count(static pair => Math.Abs(pair.First.Red - pair.Second.Red)
            + Math.Abs(pair.First.Green - pair.Second.Green) + Math.Abs(pair.First.Blue - pair.Second.Blue) > Visible);
    }

    static SKColor[] Draw(CanvasSurface surface)
    {
        Stage.DrawFrame(surface);
        using var image = surface.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        return pixels.Pixels;
    }
}
