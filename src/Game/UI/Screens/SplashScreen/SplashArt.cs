/*
 * Draws the valley, the clouds and the rays of the splash screen as vector shapes. Each Picture is
 * a function that gets a canvas and the size of its box. Valley fills the sky, moves the origin to
 * the middle of the lower edge and leaves the rest to DrawCountry, which paints from the mountains
 * down to the road and the props. So in its shapes and tables y is negative above the edge and x
 * counts from the middle.
 */
using SkiaSharp;
using static Game.Shape;

namespace Game;

/// <summary>The valley on the morning of the race. It stands on the lower edge of its box; a higher box gets more sky.</summary>
static class SplashArt
{
    /// <summary>
    /// Compared with side, which is half a width plus 40: the things beside appear from a box 1720
    /// wide.
    /// </summary>
    const float WideSide = 900;

    public static readonly Picture Valley = new(static (canvas, size) =>
    {
        var brush = new SkinBrush(canvas);
        brush.Fill(Box(0, 0, size.Width, size.Height), new SKColor(0xFF1470DC), new SKColor(0xFFC9F0FF), 0.5f);
        canvas.Translate(size.Width / 2, size.Height);
        // 40 past the box on each side, so the ends of the hills stay out of sight. A box 1080
        // wide gives a side of 580.
        DrawCountry(new Pen(canvas), size.Width / 2 + 40);
    });

    /// <summary>White clouds on a clear ground.</summary>
    public static readonly Picture Clouds = new(static (canvas, size) =>
    {
        // The places count from the left edge of a page Screen.Width wide in the middle of the
        // box. A box 400 wider moves them 200 to the right.
        canvas.Translate((size.Width - Screen.Width) / 2, 0);
        var pen = new Pen(canvas);
        foreach (var (x, y, scale) in (ReadOnlySpan<(float, float, float)>)[(130, 210, 1.25f), (880, 120, 0.9f), (1010, 640, 1.1f),
            (60, 720, 0.8f), (1420, 330, 1.3f), (-330, 480, 1.2f)])
            pen.Placed(x, y, scale, static p =>
            {
                p.Fill("M-120 30Q-130 -14 -84 -18Q-78 -66 -28 -62Q-2 -104 44 -76Q96 -84 98 -32Q138 -22 124 30z", 0xFFFFFF, 0.92f);
                p.Fill("M-120 30Q-124 4 -104 -6Q-60 24 0 12Q70 26 122 -6Q132 8 124 30z", 0xBFE2FA, 0.9f);
            });
    });

    /// <summary>Light from the middle of its box.</summary>
    public static readonly Picture Rays = new(static (canvas, size) =>
        new SkinBrush(canvas).Rays(size.Width / 2, size.Height / 2, size.Width / 2, SKColors.White.WithOpacity(0.42f), count: 14));

    /// <summary>
    /// Paint order is depth: what comes later covers what came before. The outlines' inner points
    /// reach out to 520, so side has to be larger or they would fold back.
    /// </summary>
    static void DrawCountry(Pen p, float side)
    {
        // From far to near, each hill in a fresher green.
        p.Fill(Data(
            $"M{-side} -1000L-420 -1130L-330 -1080L-190 -1210L-60 -1090L60 -1160L230 -1060L360 -1180L520 -1070L{side} -1120L{side} 0"
                + $"L{-side} 0z"),
            0x9CC9EE);
        // Snow caps: their tips repeat the mountain peaks at -190 -1210 and 360 -1180 and have to
        // move with them.
        p.Fill(
            "M-235 -1160L-190 -1210L-140 -1163L-168 -1172L-190 -1150L-210 -1172zM325 -1146L360 -1180L398 -1150L374 -1154"
                + "L358 -1138L344 -1154z",
            0xF4FBFF);
        p.Fill(Data($"M{-side} -930Q-460 -1040 -250 -980Q0 -1050 220 -980Q430 -1050 {side} -950L{side} 0L{-side} 0z"), 0x8FD18B);
        p.Fill(Data($"M{-side} -830Q-380 -960 -120 -880Q140 -960 330 -890Q480 -940 {side} -850L{side} 0L{-side} 0z"), 0x7FD45A);
        p.Fill(Data($"M{-side} -760Q-470 -860 -300 -800L-390 -640L{-side} -600z"), 0xF7DE7A);
        p.Fill(Data($"M300 -810Q430 -850 {side} -800L{side} -660Q470 -700 360 -650z"), 0xB7A0E8);
        p.Fill(Data($"M{-side} -560Q-470 -660 -270 -600L-420 -360L{-side} -320z"), 0xB9E56B);
        p.Fill(Data($"M330 -560Q480 -640 {side} -580L{side} -300Q520 -330 430 -300z"), 0x6CC653);
        // After the fields and before the props, so that the gantry and the rest stand on the
        // road, not under it.
        Road(p);
        foreach (var (name, x, y, scale) in things) p.Placed(x, y, scale, MapProps.Find(name)!);
        // A box 1920 wide has a side of 1000: the blue house at -910 is drawn, the house at -1010
        // isn't.
        if (side < WideSide) return;
        foreach (var (name, x, y, scale) in thingsBeside)
            if (Math.Abs(x) < side) p.Placed(x, y, scale, MapProps.Find(name)!);
    }

    /// <summary>
    /// No x goes beyond 520, so a box 1080 wide holds the middle of each. A name has to be one that
    /// MapProps.Find knows.
    /// </summary>
    static readonly (string name, float x, float y, float scale)[] things =
    [
        ("Balloon", -372, -1080, 1.4f), ("Balloon", 388, -1120, 1.0f), ("Windmill", -330, -880, 1.1f), ("House", 236, -884, 0.9f),
        ("BlueHouse", 330, -868, 1), ("Poplar", -150, -872, 0.8f), ("Poplar", -192, -866, 0.9f), ("Poplar", 120, -884, 0.7f),
        ("RoundTree", 430, -830, 1.2f), ("Fir", -480, -830, 1.2f), ("Gantry", 16, -822, 1.15f), ("Cow", -430, -690, 1.0f),
        ("Hay", -330, -700, 0.9f), ("Fans", -170, -734, 1.1f), ("Fans", 214, -742, 1.1f),
        ("RoundTree", -510, -560, 1.9f), ("Fans", -300, -580, 1.6f), ("Fans", 372, -590, 1.6f), ("Sheep", 500, -520, 1.2f),
        ("Poplar", 520, -620, 1.6f), ("Bush", -500, -380, 2.1f), ("Bush", 520, -400, 2.2f),
    ];

    /// <summary>Only a wide window shows them, from far to near.</summary>
    static readonly (string name, float x, float y, float scale)[] thingsBeside =
    [
        ("Balloon", -1240, -1130, 1.2f), ("Balloon", 1130, -1060, 1.5f),
        ("Fir", -1560, -850, 1.1f), ("Fir", -1490, -842, 1.3f), ("House", -1010, -850, 1), ("BlueHouse", -910, -842, 1.1f),
        ("RoundTree", -800, -836, 1.2f), ("Poplar", -680, -850, 1), ("Poplar", -630, -844, 1.1f),
        ("Fir", 640, -850, 1.2f), ("Windmill", 880, -840, 1.2f), ("RoundTree", 1040, -830, 1.1f), ("House", 1320, -840, 1.1f),
        ("Poplar", 1440, -840, 1.1f), ("Poplar", 1490, -834, 1.2f), ("RoundTree", 1640, -820, 1.4f),
        ("Hay", -1340, -690, 1.1f), ("Hay", -1180, -670, 1.2f), ("Cow", -800, -680, 1.2f), ("Cow", -1500, -650, 1.2f),
        ("Fans", 740, -640, 1.4f), ("Sheep", 1180, -560, 1.2f), ("Sheep", 1290, -530, 1.3f),
        ("Fans", -760, -530, 1.7f), ("Fir", -1150, -510, 1.8f), ("RoundTree", -1400, -470, 2.1f), ("Poplar", -980, -480, 1.7f),
        ("Poplar", 900, -500, 1.8f), ("Fans", 1020, -420, 1.8f), ("RoundTree", 1480, -480, 2.1f), ("Fir", 1620, -420, 2),
        ("Sheep", -1620, -380, 1.5f), ("Bush", -900, -340, 2), ("Bush", 760, -360, 2), ("Bush", 1340, -300, 2.2f),
    ];

    /// <summary>
    /// The same bend three times, each narrower: sandy verge, white edge, grey lane. At the far end
    /// they are 96, 80 and 68 wide. A change to one bend has to be made in all three, and in the
    /// dashes.
    /// </summary>
    static void Road(Pen p)
    {
        p.Fill(
            "M-34 -850Q-150 -740 -60 -640Q60 -500 -330 -260Q-560 -110 -640 20L660 20Q560 -180 330 -330Q150 -480 160 -620Q170 -760 62 -850z",
            0xF4E3B0);
        p.Fill(
            "M-26 -850Q-132 -740 -42 -640Q76 -500 -290 -260Q-500 -110 -570 20L590 20Q500 -170 296 -320Q128 -470 140 -620Q150 -750 54 -850z",
            0xFFFFFF);
        p.Fill(
            "M-20 -850Q-118 -740 -30 -640Q88 -500 -262 -260Q-470 -100 -530 20L550 20Q466 -160 272 -316Q112 -466 126 -620Q136 -746 48 -850z",
            0x5B6B8A);
        // Dashes of the middle line, each placed along the bend; they widen from 10 to about 40 as
        // they come nearer.
        p.Fill("M10 -800Q14 -760 26 -730L34 -732Q24 -762 20 -800zM44 -690Q56 -650 58 -620L68 -620Q68 -654 54 -692zM58 -570"
            + "Q52 -510 30 -460L44 -456Q68 -510 72 -570zM6 -410Q-16 -370 -40 -330L-16 -324Q6 -364 26 -404zM-70 -270Q-90 -210 -100 -150"
            + "L-58 -146Q-46 -206 -30 -262z",
            0xFFFFFF);
    }
}
