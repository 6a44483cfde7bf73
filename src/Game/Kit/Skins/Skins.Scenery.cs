using SkiaSharp;
using static Game.Palette;
using static Game.Shape;

namespace Game;

public enum ChestKind { Wooden, Golden, Diamond }

public static partial class Skins
{
    /// <summary>Fills the screen; the bands of road paint lean over its full height. Land lies far away, above the menu.</summary>
    public static Picture Backdrop(Hue hue, bool hasLand = false) => Keep((nameof(Backdrop), hue, hasLand), (b, box) =>
    {
        b.Fill(Box(box), hue.top, hue.bottom, 0.72f);
        if (hasLand) Land(b, box, hue);
        var lean = 340 / box.Height;
        foreach (var (from, width) in (ReadOnlySpan<(float, float)>)[(180, 240), (470, 70), (800, 320), (1170, 70)])
            b.Stripe(box, White.Fade(0.08f), from, width, lean);
        // A window wider than the canvas gets more of the same at its sides.
        for (var x = 1480f; x < box.Width + 340; x += 700) b.Paint(box, White.Fade(0.08f), x, 240, 50, 70, lean);
    }, 0);

    /// <summary>Clouds, mountains, hills and a wood, in the area's own color and fainter the further away.</summary>
    static void Land(SkinBrush b, SKRect box, Hue hue)
    {
        const float Length = 1180, Menu = 244;
        var foot = box.Height - Menu;
        SKColor Haze(float near) => Colors.Mix(hue.bottom, hue.top, near);
        foreach (var (at, height, size) in (ReadOnlySpan<(float, float, float)>)[(120, 620, 1), (700, 960, 1.3f)])
            for (var x = at - 300; x < box.Width; x += Length)
                b.Fill(Data(
                    $"M{x} {height}a{40 * size} {40 * size} 0 0 1 {30 * size} {-74 * size}"
                    + $"a{74 * size} {74 * size} 0 0 1 {136 * size} {-30 * size}"
                    + $"a{56 * size} {56 * size} 0 0 1 {92 * size} {50 * size}a{28 * size} {28 * size} 0 0 1 {6 * size} {54 * size}z"),
                    White.Fade(0.13f));
        for (var x = -260f; x < box.Width; x += Length)
        {
            b.Fill(Polygon(14, x - 40, foot, x + 210, foot - 330, x + 330, foot - 210, x + 520, foot - 450, x + 700, foot - 230, x + 820,
                foot - 320, x + 1220, foot), Haze(0.13f));
            b.Fill(Polygon(6, x + 520, foot - 450, x + 586, foot - 369, x + 540, foot - 392, x + 516, foot - 358, x + 490, foot - 386,
                x + 458, foot - 372),
                White.Fade(0.4f));
        }
        for (var x = -560f; x < box.Width; x += Length)
            b.Fill(Data(
                $"M{x} {foot}C{x + 260} {foot - 60} {x + 300} {foot - 250} {x + 560} {foot - 230}"
                    + $"S{x + 900} {foot - 40} {x + 1300} {foot}z"),
                Haze(0.22f));
        for (var x = -60f; x < box.Width; x += Length)
            b.Fill(Data(
                $"M{x - 80} {foot}C{x + 200} {foot - 150} {x + 420} {foot - 170} {x + 640} {foot - 90}"
                    + $"S{x + 1000} {foot - 130} {x + 1260} {foot}z"),
                Haze(0.32f));
        b.Fill(Box(0, foot - 2, box.Width, box.Height), Haze(0.32f));
        for (var i = 0; i * 74 < box.Width; i++)
        {
            var (x, height) = (i * 74f + i * i * 37 % 50, 70f + i * i * 29 % 60);
            if (i % 7 < 5)
                b.Fill(Polygon(5, x, foot + 10, x + height * 0.32f, foot + 10 - height, x + height * 0.64f, foot + 10), Haze(0.42f));
        }
    }

    /// <summary>
    /// Behind a single legendary rider: rays from a bright spot at a third of the height, or where he stands, in parts of the whole.
    /// </summary>
    public static Picture Sunburst(Hue hue, float across = 0.5f, float down = 0.29f) =>
        Keep((nameof(Sunburst), hue, across, down), (b, box) =>
        {
            b.Fill(Box(box), hue.top, hue.bottom, 0.42f);
            var (x, y) = (box.Left + box.Width * across, box.Height * down);
            b.Inside(Box(box), () =>
            {
                b.Rays(x, y, Math.Max(box.Height * 0.68f, box.Width * 0.62f), White.Fade(0.28f), fades: false);
                b.Glow(Circle(x, y, 420), White.Fade(0.9f), White.Fade(0));
            });
        }, 0);

    /// <summary>On which the cards below a rider's portrait lie.</summary>
    public static Picture Paper => Keep(nameof(Paper), (b, box) =>
    {
        b.Fill(Box(box), 0xFFFFF6E0, 0xFFFFEBC2);
        // The land's lower part is out of sight until the cards are scrolled.
        Land(b, box with { Bottom = box.Bottom - 400 }, new(0xFFE8BE68, 0xFFFFEBC2));
    }, 0);

    /// <summary>One yellow and one white strip of the shop's awning, 240 by 206; repeats sideways.</summary>
    public static Picture Awning => Keep(nameof(Awning), (b, box) =>
    {
        var half = box.Width / 2;
        for (var i = 0; i < 2; i++)
        {
            var strip = Box(new SKRect(i * half, 0, (i + 1) * half, box.Height), 0, 0, half / 2, half / 2);
            b.Fill(strip, i == 0 ? Yellow : White);
            b.Inside(strip, () => b.Fill(Box(0, box.Height * 0.61f, box.Width, box.Height),
                i == 0 ? new SKColor(0xFFF0A90E) : new SKColor(0xFFE3ECF6)));
        }
    }, 0, size: new(240, 206));

    /// <summary>A board on two posts beside the road, for events. The lower third is ink.</summary>
    public static Picture Billboard(Look look) => Keep((nameof(Billboard), look), (b, box) =>
    {
        var board = new SKRect(0, 0, box.Width, box.Height - 74);
        b.Shadow(Box(board, 24), 8, 7, 0.3f);
        b.Fill(Box(46, board.Height - 30, 18, 104), 0xFF8A5B35);
        b.Fill(Box(box.Width - 64, board.Height - 30, 18, 104), 0xFF8A5B35);
        b.Fill(Box(board.Lower(), 24), look.lip);
        b.Fill(Box(board.Above(8), 24), White);
        b.Inside(Box(board.Above(8).Within(8), 18), () =>
        {
            b.Fill(Box(board), look.face);
            b.Paint(board, look.top, 0, 90, 16, 16, 0.25f);
            b.Fill(Box(0, board.Height * 0.68f, box.Width, board.Height), Ink);
        });
    });

    /// <summary>An arrow on the ground, from left to right. It can be of any length.</summary>
    public static Picture PathArrow => Keep(nameof(PathArrow), (b, box) =>
    {
        var (h, middle) = (box.Height, box.MidY);
        Shape Arrow(float inset) => Polygon(5, inset, middle - h * 0.2f + inset, box.Width - h * 0.8f + inset, middle - h * 0.2f + inset,
            box.Width - h * 0.8f + inset, inset * 1.6f, box.Width - inset * 1.6f, middle, box.Width - h * 0.8f + inset, h - inset * 1.6f,
            box.Width - h * 0.8f + inset, middle + h * 0.2f - inset, inset, middle + h * 0.2f - inset);
        b.Fill(Arrow(0), White);
        b.Fill(Arrow(5), Look.Purple.face);
    }, 4, new Edges(12, 0, 44, 0), new(80, 46));

    /// <summary>A small piece of paper that falls after a victory, 22 by 14.</summary>
    public static Picture Confetti(int number) => Keep((nameof(Confetti), number % ConfettiColors.Length), (b, box) =>
        b.Fill(Box(box, 4), ConfettiColors[number % ConfettiColors.Length]), 0);

    static readonly SKColor[] ConfettiColors = [0xFFF2473F, 0xFFFFC928, 0xFF3CC53A, 0xFF62C8FF, 0xFFFFFFFF, 0xFFBC90FF];

    /// <summary>A road at the left of a card, with a slanted right end. Things stand on the grass behind it, from the left.</summary>
    public static Picture Roadside(params string[] things) => Keep((nameof(Roadside), string.Join(' ', things)), (b, box) =>
    {
        var (w, h) = (box.Width, box.Height);
        b.Inside(Polygon(26, 0, 0, w, 0, w - 56, h, 0, h), () =>
        {
            b.Fill(Box(box), 0xFF5CBDF7, 0xFFD9F3FF);
            b.Fill(Data($"M0 120Q{w * 0.25f} 66 {w * 0.5f} 116T{w} 96V{h}H0z"), 0xFF9BE066);
            b.Fill(Data($"M0 150Q{w * 0.3f} 120 {w * 0.6f} 146T{w} 140V{h}H0z"), 0xFF7FD45A);
            // A long road has more beside it.
            for (var i = 0; i < things.Length || w > 800 && 240 + i * 150 < w - 200; i++)
                b.Icon(things[i % things.Length], 240 + i * (w > 800 ? 150 : 96), 50, 124);
            b.Fill(Box(0, h - 66, w, 66), White);
            b.Fill(Box(0, h - 58, w, 58), 0xFF5B6B8A);
            b.Line(Data($"M16 {h - 28}H{w}"), White.Fade(0.85f), 6, 34, 30);
        });
    }, 0);

    /// <summary>Behind what drives fast, 130 by 70.</summary>
    public static Picture Wind => Keep(nameof(Wind), (b, box) =>
    {
        foreach (var (x, y, length) in (ReadOnlySpan<(float, float, float)>)[(20, 10, 80), (0, 34, 100), (34, 58, 60)])
            b.Line(Data($"M{x} {y}h{length}"), White, 8);
    }, 8);

    /// <summary>Behind the branches of a reward road, 1080 wide: free, paid, and the dearest.</summary>
    public static Picture RewardColumns(RewardLayout layout) => Keep((nameof(RewardColumns), layout), (b, box) =>
    {
        for (var i = 0; i < layout.columns.Length; i++)
        {
            var (from, to) = layout.Part(i);
            var (top, bottom) =
                i switch { 0 => (0xFFB99CF2u, 0xFFDCCBFFu), 1 => (Yellow, YellowPaint), _ => (Look.Purple.lip, Look.Purple.face) };
            b.Fill(Box(from * box.Width, 0, (to - from) * box.Width, box.Height, 26), top, bottom);
        }
    }, 0);

    public static readonly SKColor Asphalt = 0xFF5B6B8A;

    /// <summary>
    /// A level's part of a straight road, 72 by 194; green as far as the player has come. It reaches a little into the next.
    /// </summary>
    public static Picture RoadPiece(NodeState state) => Keep((nameof(RoadPiece), state), (b, box) =>
    {
        var (w, h) = (box.Width, box.Height);
        if (w > h)
        {
            // From left to right.
            b.canvas.Translate(0, h);
            b.canvas.RotateDegrees(-90);
            (w, h) = (h, w);
        }
        b.Fill(Box(0, -8, w, h + 16), White);
        b.Fill(Box(7, -8, w - 14, h + 16), Asphalt);
        if (state != NodeState.Locked) b.Fill(Box(7, -8, w - 14, state == NodeState.Done ? h + 16 : h / 2), Look.Green.face);
        for (var i = 0; i < 3; i++) b.Line(Data($"M{w / 2} {h * i / 3 + 16}v32"), White.Fade(0.85f), 6);
    }, 2);

    /// <summary>Three links of a chain, 120 by 54.</summary>
    public static Picture ChainLink => Keep(nameof(ChainLink), (b, box) =>
    {
        var (step, middle) = (box.Width / 4, box.MidY);
        for (var i = 0; i < 3; i++)
        {
            var (x, half) = ((i + 1) * step, i == 1 ? box.Height * 0.14f : box.Height * 0.32f);
            var ring = Data(
                $"M{x - step * 0.5f} {middle - half}h{step}a{half} {half} 0 0 1 0 {2 * half}h{-step}a{half} {half} 0 0 1 0 {-2 * half}z");
            b.Line(ring, Palette.Ink, 18);
            b.Line(ring, Look.White.face, 9);
        }
    }, 8);

    /// <summary>The water between the islands of the world map.</summary>
    public static Picture Sea => Keep(nameof(Sea), (b, box) =>
    {
        b.Fill(Box(box), 0xFF1A8FE6, 0xFF4FC6F7);
        var random = new Random(4);
        for (var i = 0; i < box.Width * box.Height / 17000; i++)
            b.Line(Data($"M{random.Next((int)box.Width)} {random.Next((int)box.Height)}q16 -11 32 0t32 0"),
                White.Fade(random.Next(11, 28) / 100f), 6);
        // The roads' islands lie in the middle; in a wide window they leave only its sides free.
        var isWide = box.Width > 1.4f * box.Height;
        foreach (var (x, y, tree, other) in isWide ? [] : (ReadOnlySpan<(float, float, string, string)>)
            [(-820, 640, "palm", "rock"), (-1240, 1180, "fir", "roundTree"), (-760, 1500, "palm", "palm"), (800, 900, "roundTree", "house"),
                (1260, 560, "palm", "rock"), (1180, 1440, "fir", "windmill")])
        {
            b.Fill(Circle(box.MidX + x, y, 168, 66), White.Fade(0.34f));
            b.Fill(Circle(box.MidX + x, y, 146, 54), 0xFFF7E3A1);
            b.Fill(Circle(box.MidX + x, y - 6, 116, 38), 0xFF9BDB6A);
            b.Icon(tree, box.MidX + x - 96, y - 122, 130);
            b.Icon(other, box.MidX + x - 6, y - 112, 118);
        }
        foreach (var (x, y, size) in isWide ? [(-1560, 940, 110), (1470, 1330, 120)]
            : (ReadOnlySpan<(float, float, float)>)[(-510, 770, 96), (440, 1094, 80), (-1020, 900, 110), (1000, 1180, 100)])
            b.Icon("boat", box.MidX + x, y, size);
    }, 0);

    /// <summary>The mist in which far islands disappear.</summary>
    public static Picture SeaMist => Keep(nameof(SeaMist), (b, box) =>
    {
        SKColor sea = 0xFF1D92E7;
        var solid = box.Height * 0.4f;
        b.Fill(Box(0, 0, box.Width, solid), sea);
        b.Fill(Box(0, solid, box.Width, box.Height - solid), sea, sea.WithAlpha(0));
    }, 0);

    /// <summary>Warm evening light over a softened screen, for the moment when something is opened.</summary>
    public static Picture Evening => Keep(nameof(Evening), (b, box) => b.Fill(Box(box), 0xC03A1C86, 0xC0142350), 0);

    /// <summary>A large chest that has burst open, full of goods. Square.</summary>
    public static Picture OpenedChest(ChestKind kind) => Keep((nameof(OpenedChest), kind), (b, box) =>
    {
        b.canvas.Scale(box.Width / 600);
        var p = new Pen(b.canvas);
        const uint Dark = 0x7A2A14;
        var (body, bands, _) = ChestColors(kind);
        // The lid stands open behind everything.
        p.Body("M72 250L96 96Q106 40 166 40H434Q494 40 504 96L528 250z", body, () =>
        {
            p.Fill("M120 250L138 116Q142 88 172 88H428Q458 88 462 116L480 250z", Dark);
            p.Fill("M172 40H220L206 250H150zM380 40H428L450 250H394z", bands);
        }, 13, 3);
        b.Glow(Circle(300, 200, 200, 150), 0xFFFFF6C8, 0x00FFE268, 0.2f);
        foreach (var (icon, x, y, size, turn) in new[] { ("gold", 120f, 176f, 130f, -14f), ("gold", 380, 170, 134, 12),
            ("gem", 230, 130, 150, -8), ("gold", 196, 196, 140, 4), ("gold", 306, 200, 138, -6), ("techPoint", 330, 120, 110, 14) })
        {
            b.canvas.Save();
            b.canvas.RotateDegrees(turn, x + size / 2, y + size / 2);
            b.Icon(icon, x, y, size);
            b.canvas.Restore();
        }
        ChestBox(p, kind);
    }, 40);

    /// <summary>The same before anybody has opened it.</summary>
    public static Picture ClosedChest(ChestKind kind) => Keep((nameof(ClosedChest), kind), (b, box) =>
    {
        b.canvas.Scale(box.Width / 600);
        var p = new Pen(b.canvas);
        var (body, bands, _) = ChestColors(kind);
        p.Body("M50 330V230Q50 130 150 130H450Q550 130 550 230V330z", body,
            () => p.Fill("M126 120H192V340H126zM408 120H474V340H408z", bands), 13, 3);
        ChestBox(p, kind);
    }, 40);

    static (uint body, uint bands, uint edge) ChestColors(ChestKind kind) => kind switch
    {
        ChestKind.Wooden => (0xC9853Fu, 0xA9B8CCu, 0xE0A866u), ChestKind.Diamond => (0x3FB4F5u, 0xC6F3FFu, 0x9BDCFFu),
        _ => (0xFFC928u, 0xE93B36u, 0xFFE27Au),
    };

    /// <summary>The lower part with its lock, in 600 by 600.</summary>
    static void ChestBox(Pen p, ChestKind kind)
    {
        var (body, bands, edge) = ChestColors(kind);
        p.Body(Box(50, 290, 500, 270, 34), body, () =>
        {
            p.Fill("M126 280H192V570H126zM408 280H474V570H408z", bands);
            p.Fill("M40 280H560V334H40z", edge);
            p.Line("M40 338H560", Pen.Ink, 9);
        }, 13, 3);
        p.Body(Box(238, 300, 124, 140, 26), 0xBFD3EA, null, 13, 3);
        p.Dot(300, 356, 20, Pen.Ink);
        p.Fill("M290 360H310L316 404H284z", Pen.Ink);
    }
}
