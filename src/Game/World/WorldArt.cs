/*
 * Holds five textures as lazily started tasks and the map of where each picture lies in the atlas.
 * The first read of a texture property starts its painting on the thread pool, and later reads get
 * the same task; Prepare starts all five at once. The UvBox members and PaintAtlas describe the
 * same layout twice, so a cell moved in one has to move in the other. Signs and facades are
 * painted by SignArt and FacadeArt. The road and the other repeating textures are drawn so that
 * opposite edges meet.
 */
using SkiaSharp;

namespace Game;

/// <summary>
/// Every painted surface of the 3D worlds. Painted once in a process, off the main thread, each picture on a thread of its own.
/// </summary>
public static class WorldArt
{
    const int Width = 2048, Height = 2048;
    /// <summary>
    /// Lazy lets one caller run the factory even when several threads ask at once. It keeps the
    /// task whatever becomes of it, so a failed painting stays failed for the life of the process.
    /// </summary>
    static readonly Lazy<Task<WorldTexture>> atlas = new(() => Task.Run(PaintAtlas)), road = new(() => Task.Run(PaintRoad));
    static readonly Lazy<Task<WorldTexture>> air = new(() => Task.Run(PaintAir)), puff = new(() => Task.Run(PaintPuff)),
        streak = new(() => Task.Run(PaintStreak));
    static readonly Rgb ink = 0x14233B, yellow = 0xFFC928;

    public static Task<WorldTexture> Atlas => atlas.Value;
    /// <summary>One tile is 10.6 m across and 21.2 m along.</summary>
    public static Task<WorldTexture> Road => road.Value;
    /// <summary>Chevrons that run along the slipstream.</summary>
    public static Task<WorldTexture> Air => air.Value;
    /// <summary>A soft ball, for dust and smoke, and stretched for streaks of wind.</summary>
    public static Task<WorldTexture> Puff => puff.Value;
    /// <summary>A gust along v, soft at its sides.</summary>
    public static Task<WorldTexture> Streak => streak.Value;

    /// <summary>
    /// Atlas rows from the top: strips from 0, boards from 64, the arch from 576, signs from 832,
    /// road paint from 1088, facades from 1536 to 1792. This code paints nothing in the first 64 px
    /// of the strip row.
    /// </summary>
    public static UvBox BusStrip => Cell(64, 0, 512, 62);
    public static UvBox TubeStrip => Cell(640, 0, 512, 62);
    public static UvBox Arch => Cell(0, 576, 2048, 256);
    public const int Boards = 8;
    /// <summary>
    /// Four boards to a row, in two rows. The divisions are whole on purpose: board 5 lies at x
    /// 512, y 64 + 1 * 256 = 320. Indices from 8 up start over, so 13 gives board 5 again; negative
    /// ones land outside.
    /// </summary>
    public static UvBox Board(int index) => Cell(index % 4 * 512, 64 + index % Boards / 4 * 256, 512, 256);
    /// <summary>Dumbbell, gear, merge, cup, club, wheel, star, truck.</summary>
    public static UvBox Sign(int index) => Cell(index * 256, 832, 256, 256);
    /// <summary>Written on the road: GO!, a heart, 1 KM, chequers.</summary>
    public static UvBox Paint(int index) => Cell(index * 512, 1088, 512, 448);

    /// <summary>One floor of a town house: shutters, tall windows, balconies, and 3 with shops.</summary>
    public static UvBox Facade(int index) => Cell(index * 512, 1536, 512, 256);

    /// <summary>Starts everything now: for a loading screen.</summary>
    public static Task Prepare() => Task.WhenAll(Atlas, Road, Air, Puff, Streak);

    /// <summary>
    /// Pulls the box in by one pixel on each side, so that blending between pixels at its border
    /// does not fetch the neighbouring picture. BusStrip runs from 65 / 2048 to 575 / 2048 across.
    /// </summary>
    static UvBox Cell(float x, float y, float width, float height) =>
        new((x + 1) / Width, (y + 1) / Height, (x + width - 1) / Width, (y + height - 1) / Height);

    static WorldTexture PaintAtlas() => WorldTexture.Paint(Width, Height, canvas =>
    {
        PaintStrips(canvas);
        // The lambda captures the loop's one variable i. That works because In calls it before it
        // returns; if it were kept for later it would see the final i.
        for (var i = 0; i < Boards; i++) In(canvas, i % 4 * 512, 64 + i / 4 * 256, 512, 256, () => PaintBoard(canvas, i));
        In(canvas, 0, 576, 2048, 256, () => PaintArch(canvas));
        for (var i = 0; i < 8; i++) In(canvas, i * 256, 832, 256, 256, () => SignArt.Paint(canvas, i));
        for (var i = 0; i < 4; i++) In(canvas, i * 512, 1088, 512, 448, () => PaintRoadPaint(canvas, i));
        for (var i = 0; i < 4; i++) In(canvas, i * 512, 1536, 512, 256, () => FacadeArt.Paint(canvas, i));
    });

    /// <summary>
    /// Gives a painter its own origin and limits. The clip matters as much as the move: painters
    /// flood their cell with DrawColor, which would otherwise cover the whole atlas. Restore undoes
    /// both for the next cell.
    /// </summary>
    static void In(SKCanvas canvas, float x, float y, float width, float height, Action paint)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.ClipRect(new(0, 0, width, height));
        paint();
        canvas.Restore();
    }

    static void PaintStrips(SKCanvas canvas)
    {
        using var dark = Brush.Fill(ink);
        In(canvas, 64, 0, 512, 62, () =>
        {
            canvas.DrawColor(Brush.Color(yellow));
            Brush.Text(canvas, "TARNWHEEL RACING", 256, 47, 46, dark, -0.2f, 490);
        });
        In(canvas, 640, 0, 512, 62, () =>
        {
            canvas.DrawColor(Brush.Color(0xFFC21A));
            // Both dark ends lean alike, 20 px over the height. Where the end of one strip meets
            // the start of the next they form one slanted bar, 10 + 30 px wide at the top and 30 +
            // 10 at the bottom.
            Brush.Shape(canvas, dark, 0, 0, 30, 0, 10, 62, 0, 62);
            Brush.Shape(canvas, dark, 482, 62, 502, 0, 512, 0, 512, 62);
            Brush.Text(canvas, "TARNWHEEL", 256, 51, 56, dark, -0.2f, 420);
        });
    }

    static void PaintBoard(SKCanvas canvas, int index)
    {
        var (text, ground, writing) = index switch
        {
            0 => ("TARNWHEEL", yellow, ink),
            1 => ("GO GO GO!", 0x2F7BE8, Rgb.White),
            2 => ("", Rgb.White, ink),
            3 => ("SUMMER TOUR", 0xE8413C, Rgb.White),
            4 => ("HOP HOP HOP!", 0x2FB457, Rgb.White),
            5 => ("CAMP & CREW", 0x8A4FE0, Rgb.White),
            6 => ("SPRINT!", Rgb.White, 0xE8413C),
            _ => ("ROLL ON", ink, yellow),
        };
        canvas.DrawColor(Brush.Color(ground));
        using var shade = Brush.Fill(ink, 26);
        Brush.Shape(canvas, shade, 330, 256, 470, 0, 512, 0, 512, 256);
        Brush.Shape(canvas, shade, 0, 0, 90, 0, 0, 160);
        ReadOnlySpan<int> rainbow = [0xFFC928, 0x2FB457, 0x2F7BE8, 0xE8413C, 0x8A4FE0];
        // The text check sits in the loop's condition, so a board shows either arrows or letters.
        // Arrows start 102 px apart, and the last one ends at 4 * 102 + 100 = 508 of 512.
        for (var i = 0; text == "" && i < rainbow.Length; i++)
        {
            using var arrow = Brush.Fill(rainbow[i]);
            Brush.Shape(canvas, arrow, i * 102, 40, i * 102 + 50, 40, i * 102 + 100, 128, i * 102 + 50, 216, i * 102, 216, i * 102 + 50,
                128);
        }
        using var letters = Brush.Fill(writing);
        if (text != "") Brush.Text(canvas, text, 256, 162, 96, letters, width: 430);
        using var foot = Brush.Fill(ink, 60);
        using var edge = Brush.Fill(Rgb.White, 90);
        // Foot and edge come last, so they darken and lighten whatever the board shows.
        canvas.DrawRect(0, 244, 512, 12, foot);
        canvas.DrawRect(0, 0, 512, 8, edge);
    }

    static void PaintArch(SKCanvas canvas)
    {
        // These colours are given to SKColor directly and need the leading FF for opacity, unlike
        // the six-digit Rgb values elsewhere.
        using var gold = new SKPaint { Shader = SKShader.CreateLinearGradient(default, new(0, 256), [new(0xFFFFD84A), new(0xFFFFB814)],
            SKShaderTileMode.Clamp) };
        using var dark = Brush.Fill(ink);
        using var white = Brush.Fill(Rgb.White);
        canvas.DrawRect(0, 0, Width, 256, gold);
        for (var y = 0; y < 4; y++)
            for (var x = 0; x < 6; x++)
            {
                var square = (x + y) % 2 == 0 ? dark : white;
                canvas.DrawRect(x * 64, y * 64, 64, 64, square);
                // Six columns of 64 are 384 wide, and 2048 - 384 = 1664 puts the second block
                // flush with the right end.
                canvas.DrawRect(1664 + x * 64, y * 64, 64, 64, square);
            }
        Brush.Text(canvas, "FINISH", 1024, 206, 216, dark, -0.2f);
        Brush.Wheel(canvas, 560, 128, 74, ink, 16);
        Brush.Wheel(canvas, 1488, 128, 74, ink, 16);
    }

    /// <summary>On nothing: the asphalt shows through.</summary>
    static void PaintRoadPaint(SKCanvas canvas, int index)
    {
        using var white = Brush.Fill(0xF4F6FA);
        using var gold = Brush.Fill(yellow);
        using var dark = Brush.Fill(ink);
        // Src replaces the pixels, alpha included. With the usual blending, a transparent colour
        // would leave the cell as it was.
        canvas.DrawColor(SKColors.Transparent, SKBlendMode.Src);
        switch (index)
        {
            case 0:
                Brush.Text(canvas, "GO!", 256, 340, 330, white, 0, 470);
                break;
            case 1:
                using (var heart = SKPath.ParseSvgPathData(
                    "M256 425C30 290 -10 30 140 25C215 25 248 95 256 165C264 95 297 25 372 25C522 30 482 290 256 425Z"))
                    canvas.DrawPath(heart, gold);
                break;
            case 2:
                Brush.Text(canvas, "1 KM", 256, 340, 300, white, 0, 470);
                break;
            default:
                // Ten squares of 51.2 and two rows of 224 fill the cell of 512 by 448 exactly.
                for (var y = 0; y < 2; y++)
                    for (var x = 0; x < 10; x++) canvas.DrawRect(x * 51.2f, y * 224, 51.2f, 224, (x + y) % 2 == 0 ? white : dark);
                break;
        }
    }

    static WorldTexture PaintRoad() => WorldTexture.Paint(512, 1024, canvas =>
    {
        // Everything below is laid out on 1024 by 2048, at half scale. By the tile's size in
        // metres that is about 97 units to the metre both ways.
        canvas.Scale(0.5f);
        canvas.Clear(Brush.Color(0x828A9B));
        // The fixed seed gives the same road in each run. Patches and grain share it, so one more
        // call for a patch changes all that follows.
        var random = new Random(3);
        using (var patch = new SKPaint { MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 22) })
            for (var i = 0; i < 60; i++)
            {
                // The sizes are radii, and along stays below 320. A patch whose centre is within
                // 320 of the upper or lower edge may hang over it, so it is drawn again a tile's
                // length away: with y 100 and along 200, the part above 0 returns at 1948 to 2048.
                patch.Color = Brush.Color(random.Next(2) == 0 ? 0x737B8D : 0x9199A9, (byte)random.Next(20, 60));
                var (x, y, across, along) = (random.Next(1024), random.Next(2048), random.Next(20, 60), random.Next(80, 320));
                canvas.DrawOval(x, y, across, along, patch);
                // The tile repeats along the road.
                if (y < 320) canvas.DrawOval(x, y + 2048, across, along, patch);
                if (y > 1728) canvas.DrawOval(x, y - 2048, across, along, patch);
            }
        using (var grain = new SKPaint())
            for (var i = 0; i < 6000; i++)
            {
                grain.Color = Brush.Color(random.Next(3) == 0 ? 0x9AA2B2 : 0x747C8F, (byte)random.Next(20, 70));
                canvas.DrawRect(random.Next(1024), random.Next(2048), 2, 2 + random.Next(5), grain);
            }
        using (var track = new SKPaint { Color = Brush.Color(0x626A7E, 60), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14) })
        {
            // Begins 60 before the tile and ends beyond it, as the blur would otherwise fade the
            // track at each joint.
            canvas.DrawRect(236, -60, 70, 2200, track);
            canvas.DrawRect(716, -60, 70, 2200, track);
        }
        // Repairs and dust go under the lines. The edge lines lie within the 150 px of dust and
        // would be dulled if it came after them.
        PaintRepairs(canvas);
        PaintDust(canvas);
        using var paint = Brush.Fill(0xF4F6FA, 235);
        canvas.DrawRect(46, 0, 16, 2048, paint);
        canvas.DrawRect(962, 0, 16, 2048, paint);
        // Each dash is 290 long in a stretch of 512. The gap of 222 also holds across the joint:
        // 162 after the last dash and 60 before the first.
        for (var i = 0; i < 4; i++) canvas.DrawRoundRect(504, i * 512 + 60, 16, 290, 4, 4, paint);
    }, repeats: true, whitePatch: false);

    /// <summary>Patches, and cracks filled with tar: they let one feel the speed.</summary>
    static void PaintRepairs(SKCanvas canvas)
    {
        using var tar = Brush.Line(0x626A7F, 5);
        // Patches and cracks all keep within the tile's length, so they need no second copy at the
        // joint.
        foreach (var (x, y, across, along, tone) in new[] { (118, 260, 250, 330, 0x757D8F), (560, 1130, 210, 470, 0x8F97A7),
            (760, 120, 170, 210, 0x757D8F) })
        {
            using var patch = Brush.Fill(tone, 170);
            canvas.DrawRect(x, y, across, along, patch);
        }
        foreach (var crack in new[]
        {
            "M80 900C150 860 190 960 270 915S400 900 452 950", "M596 760C640 700 720 790 790 742S900 720 950 760",
            "M410 1500C380 1580 440 1640 396 1740S430 1860 400 1930", "M640 1760C700 1720 780 1800 860 1745",
        })
            using (var path = SKPath.ParseSvgPathData(crack)) canvas.DrawPath(path, tar);
    }

    /// <summary>Sand from the verge lies on both edges.</summary>
    static void PaintDust(SKCanvas canvas)
    {
        // The gradient runs from the edge inward, so for the right side it goes from 1024 back to
        // 874. The rectangle needs the smaller of the two as its left side.
        foreach (var (edge, inner) in new[] { (0f, 150f), (1024f, 874f) })
        {
            using var dust = new SKPaint { Shader = SKShader.CreateLinearGradient(new(edge, 0), new(inner, 0),
                [Brush.Color(0xC9BEA6, 170), Brush.Color(0xC9BEA6, 0)], SKShaderTileMode.Clamp) };
            canvas.DrawRect(MathF.Min(edge, inner), 0, 150, 2048, dust);
        }
    }

    static WorldTexture PaintAir() => WorldTexture.Paint(128, 128, canvas =>
    {
        // Faint everywhere, strong in the chevrons.
        canvas.Clear(Brush.Color(0x5CDBFF, 118));
        using var white = new SKPaint { Color = SKColors.White.WithAlpha(225), IsAntialias = true,
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2) };
        // A chevron covers y + 40 to y + 156, so the one at 0 hangs 28 px over the lower edge. The
        // one at -128 brings just that piece in at the top, and the pattern runs on without a
        // break.
        for (var y = -128; y <= 128; y += 128) Brush.Shape(canvas, white, 0, y + 110, 64, y + 40, 128, y + 110, 128, y + 156, 64, y + 86, 0,
            y + 156);
    }, repeats: true, whitePatch: false);

    static WorldTexture PaintPuff() => WorldTexture.Paint(64, 64, canvas =>
    {
        // The radius of 31 is one less than half the width. Alpha has reached 0 before the border,
        // so the square's outline does not show.
        using var soft = new SKPaint { Shader = SKShader.CreateRadialGradient(new(32, 32), 31,
            [SKColors.White, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(0)],
            [0, 0.5f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, 64, 64, soft);
    }, whitePatch: false);

    static WorldTexture PaintStreak() => WorldTexture.Paint(16, 128, canvas =>
    {
        // Both ends have alpha 80, so gusts join without a step when the texture repeats along v.
        // The brightest place is at 0.7 of the length, near row 90.
        using var along = SKShader.CreateLinearGradient(default, new(0, 128),
            [SKColors.White.WithAlpha(80), SKColors.White, SKColors.White.WithAlpha(80)], [0, 0.7f, 1], SKShaderTileMode.Clamp);
        using var across = SKShader.CreateLinearGradient(default, new(16, 0),
            [SKColors.White.WithAlpha(0), SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        // DstIn keeps the first shader and multiplies it by the alpha of the second. At the upper
        // end the middle column has 80, and halfway to the side about 40.
        using var paint = new SKPaint { Shader = SKShader.CreateCompose(along, across, SKBlendMode.DstIn) };
        canvas.DrawRect(0, 0, 16, 128, paint);
    }, repeats: true, whitePatch: false);
}
