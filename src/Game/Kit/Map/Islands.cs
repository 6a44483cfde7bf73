/*
 * Draws the islands of the world map as pictures and keeps each by kind, country, side and light,
 * so a repeated request gets the same picture. Get takes a kind and its built-in colors; Of
 * derives kind and country from a background's name. Both end in the private Get, whose callback
 * sets up layer, scale and mirror before Paint lays water, sand, grass, road and things over one
 * another. Route stands apart and keeps nothing.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Game;

/// <summary>
/// The order counts, since a kind's number modulo three picks its coastline: Mountain and City
/// share the first, Coast and Festival the second.
/// </summary>
public enum IslandKind { Mountain, Coast, Beach, City, Festival }
/// <summary>Grey where nothing goes on any more, under clouds where nobody has been yet.</summary>
public enum IslandLight { Bright, Grey, Clouded }

/// <summary>The islands of the world map, one for each road, with the ferry route between them. Drawn for 560 by 270.</summary>
public static class Islands
{
    /// <summary>Four fifths of the way to grey.</summary>
    static readonly SKColorFilter fade = SKColorFilter.CreateColorMatrix(
        [0.44f, 0.47f, 0.09f, 0, 0, 0.24f, 0.67f, 0.09f, 0, 0, 0.24f, 0.47f, 0.29f, 0, 0, 0, 0, 0, 1, 0]);
    /// <summary>
    /// Side and light are baked into the drawing, so they belong to the key. Countries compare as
    /// records, whose arrays count by reference: the shared landscapes are found again, an equal
    /// one with new arrays is not.
    /// </summary>
    static readonly ConcurrentDictionary<(IslandKind kind, MapLandscape? country, bool isMirrored, IslandLight light), Picture> kept =
        new();

    /// <summary>Mirrored for the right-hand side, so that no two neighbours look alike.</summary>
    public static Picture Get(IslandKind kind, bool isMirrored, IslandLight light = IslandLight.Bright) =>
        Get(kind, null, isMirrored, light);

    /// <summary>In the colors and with the plants of a road's own country, by the name of its background.</summary>
    public static Picture Of(string? background, bool isEvent, bool isMirrored, IslandLight light = IslandLight.Bright) =>
        Get(KindOf(background ?? "", isEvent), MapLandscape.Of(background), isMirrored, light);

    static Picture Get(IslandKind kind, MapLandscape? country, bool isMirrored, IslandLight light) =>
        kept.GetOrAdd((kind, country, isMirrored, light), static key => new((canvas, size) =>
        {
            using var grey = new SKPaint { ColorFilter = key.light == IslandLight.Bright ? null : fade };
            canvas.SaveLayer(grey);
            canvas.Scale(size.Width / 560, size.Height / 270);
            if (key.isMirrored)
            {
                // Moving before flipping sends x to 560 - x, so a lighthouse at 96 lands at 464.
                // The other way round it would be at -656.
                canvas.Translate(560, 0);
                canvas.Scale(-1, 1);
            }
            Paint(new SkinBrush(canvas), key.kind, key.country);
            // The grey filter takes effect here, on the whole island at once. Scale and mirror go
            // too, so the clouds stay white and unmirrored and must scale again.
            canvas.Restore();
            if (key.light == IslandLight.Clouded) DrawClouds(canvas, size);
        }) { bleed = 30 });

    /// <summary>
    /// The first match wins. An event turns a coast into Beach and sends a mountain on to Festival,
    /// where an empty name or "woods" also ends; City stays City either way.
    /// </summary>
    static IslandKind KindOf(string background, bool isEvent)
    {
        bool Has(string part) => background.Contains(part, StringComparison.OrdinalIgnoreCase);
        if (Has("city")) return IslandKind.City;
        if (Has("coast") || Has("beach")) return isEvent ? IslandKind.Beach : IslandKind.Coast;
        return Has("mountain") && !isEvent ? IslandKind.Mountain : IslandKind.Festival;
    }

    /// <summary>Dashes on the water from stop to stop, in canvas units from the upper left corner. Keep the picture.</summary>
    public static Picture Route(float bend, params SKPoint[] stops) => new((canvas, _) =>
    {
        using var path = new SKPathBuilder();
        path.MoveTo(stops[0]);
        for (var i = 1; i < stops.Length; i++)
        {
            var (from, to) = (stops[i - 1], stops[i]);
            // The handles lie straight below the start and above the end, so the line passes each
            // stop without a kink. With bend 60, (100, 50) to (300, 250) has (100, 110) and (300,
            // 190).
            path.CubicTo(new(from.X, from.Y + bend), new(to.X, to.Y - bend), to);
        }
        new SkinBrush(canvas).Line(path.Detach(), SKColors.White.WithAlpha(230), 12, 26, 30);
    });

    static void DrawClouds(SKCanvas canvas, SKSize size)
    {
        canvas.Scale(size.Width / 560, size.Height / 270);
        var b = new SkinBrush(canvas);
        foreach (var (x, y, k) in (ReadOnlySpan<(float, float, float)>)[(90, 196, 1), (400, 70, 0.8f), (330, 226, 0.9f)])
        {
            // The arcs add up to 150 * k sideways and to nothing in height, so closing the path
            // gives a flat base: the first cloud's runs from 20 to 170.
            var cloud = Shape.Data(
                $"M{x - 70 * k} {y}a{34 * k} {34 * k} 0 0 1 {30 * k} {-52 * k}a{46 * k} {46 * k} 0 0 1 {84 * k} {-6 * k}"
                + $"a{36 * k} {36 * k} 0 0 1 {36 * k} {58 * k}z");
            b.Shadow(cloud, 10, 6, 0.18f);
            b.Fill(cloud, SKColors.White, 0xFFDCEBFA);
        }
    }

    static readonly string[] coastlines =
    [
        "M40 170Q20 110 92 92Q120 40 210 52Q270 18 350 44Q440 36 470 92Q548 108 520 168Q520 222 430 226Q360 262 270 240"
            + "Q180 262 128 228Q52 224 40 170z",
        "M30 140Q40 70 130 74Q170 24 262 46Q330 26 400 60Q500 56 514 122Q556 190 470 214Q420 256 330 232Q250 264 180 232"
            + "Q70 246 62 196Q22 180 30 140z",
        "M52 190Q10 150 60 110Q70 54 160 62Q220 22 300 54Q380 22 440 66Q540 76 528 146Q548 210 460 232Q380 236 330 250"
            + "Q240 232 170 246Q90 246 52 190z",
    ];

    static void Paint(SkinBrush b, IslandKind kind, MapLandscape? country)
    {
        // A country outranks the kind's own colors and needs at least three fields, as the first
        // and third are read.
        var (ground, light, dark) = kind switch
        {
            _ when country != null => (country.ground, country.fields[0], country.fields[2]),
            IslandKind.Mountain => (0x8CCB8Au, 0xB5E0A8u, 0x6FB574u),
            IslandKind.Coast => (0x9BDB6Au, 0xCBE97Fu, 0x7DC456u),
            IslandKind.Beach => (0xF7E3A1u, 0xFFF0C4u, 0xEBCB7Cu),
            IslandKind.City => (0xA9CF8Au, 0xDDE4ECu, 0x8CC36Eu),
            _ => (0x7FD45Au, 0xB9E56Bu, 0x62BD4Bu),
        };
        Shape land = coastlines[(int)kind % coastlines.Length];
        // Half of each stroke lies inside the coast, under the later fills, so 23 and 15 units of
        // pale water remain outside.
        b.Line(land, SKColors.White.WithAlpha(90), 46);
        b.Line(land, SKColors.White.WithAlpha(130), 30);
        b.canvas.Save();
        // The sand drawn next hides most of this lower copy and leaves a steep brown edge below
        // the coast.
        b.canvas.Translate(0, 20);
        b.Fill(land, 0xFFC9985A);
        b.canvas.Restore();
        b.Fill(land, 0xFFFFE9B4);
        b.canvas.Save();
        b.canvas.Translate(28, 12);
        // Leaves a beach around the grass. The middle (280, 135) goes to (280, 130.8), so the
        // beach is a little wider below.
        b.canvas.Scale(0.9f, 0.88f);
        b.Fill(land, Pen.Color(ground));
        b.Inside(land, () =>
        {
            b.Fill("M60 250L180 120L330 150L260 280z", Pen.Color(light));
            b.Fill("M330 20L470 60L520 140L380 120z", Pen.Color(dark));
            Shape road = "M60 150C160 240 230 130 300 190S430 220 500 140";
            b.Line(road, SKColors.White, 34);
            b.Line(road, 0xFF5B6B8A, 25);
            b.Line(road, SKColors.White, 3.5f, 14, 14);
        });
        b.canvas.Restore();
        // Counts only the plants exchanged, so the country's list is used in turn while houses and
        // cliffs stay: the mountain's four snowy firs become snowyFir, fir, rock and snowyFir in
        // the Mountain country.
        var planted = 0;
        foreach (var (name, x, y, k) in Things(kind))
            Put(b, country != null && plants.Contains(name) ? country.plants[planted++ % country.plants.Length] : name, x, y, k);
    }

    static readonly string[] plants = ["roundTree", "fir", "snowyFir", "palm", "poplar", "bush"];

    static (string, float, float, float)[] Things(IslandKind kind) => kind switch
    {
        IslandKind.Mountain => [("cliff", 130, 130, 0.95f), ("cliff", 420, 118, 0.9f), ("snowyFir", 80, 168, 0.7f),
            ("snowyFir", 372, 120, 0.6f), ("house", 440, 210, 0.6f), ("snowyFir", 180, 232, 0.7f), ("snowyFir", 388, 232, 0.66f)],
        IslandKind.Coast => [("lighthouse", 96, 150, 1), ("blueHouse", 420, 132, 0.72f), ("roundTree", 482, 170, 0.7f),
            ("roundTree", 150, 226, 0.62f), ("sheep", 402, 236, 0.8f), ("bush", 220, 240, 0.7f)],
        IslandKind.Beach => [("palm", 110, 132, 0.9f), ("palm", 164, 112, 0.7f), ("palm", 440, 128, 0.95f), ("fans", 110, 214, 0.7f),
            ("gantry", 410, 226, 0.72f), ("palm", 486, 180, 0.8f), ("fans", 220, 240, 0.6f)],
        IslandKind.City => [("tower", 120, 150, 0.8f), ("orangeTower", 190, 124, 0.7f), ("tower", 400, 130, 0.85f),
            ("orangeTower", 470, 160, 0.8f), ("roundTree", 90, 200, 0.6f), ("poplar", 420, 236, 0.6f)],
        _ => [("roundTree", 100, 140, 0.75f), ("windmill", 430, 140, 0.9f), ("gantry", 140, 226, 0.75f), ("fans", 226, 240, 0.6f),
            ("fans", 400, 236, 0.6f), ("fir", 486, 180, 0.7f)],
    };

    /// <summary>With its foot at that point.</summary>
    static void Put(SkinBrush b, string thing, float x, float y, float scale) =>
        b.Icon(thing, x - 73 * scale, y - 134 * scale, 150 * scale);
}
