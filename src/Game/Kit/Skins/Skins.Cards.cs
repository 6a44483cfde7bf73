using SkiaSharp;
using static Game.Palette;
using static Game.Shape;

namespace Game;

public enum SlotState { Free, Locked }
public enum StoneState { Locked, InProgress, Ready, Completed, Super, Sponsored }
public enum NodeState { Locked, Open, Done }

public static partial class Skins
{
    /// <summary>A cyclist's card without texts: frame, ground, face and the band over it. Drawn for 220 by 320 and scaled.</summary>
    public static Picture CyclistCard(int face, RarityLook rarity, bool chosen = false) =>
        Keep((nameof(CyclistCard), face, rarity, chosen), (b, box) =>
        {
            b.canvas.Scale(box.Width / 220, box.Height / 320);
            b.Shadow(Box(0, 0, 220, 320, 30), 6, 7, 0.3f);
            b.Fill(Box(0, 8, 220, 312, 30), rarity.band);
            b.Fill(Box(0, 0, 220, 312, 30), chosen ? Yellow : White);
            b.Inside(Box(8, 8, 204, 296, 22), () =>
            {
                Ground(b, rarity);
                Portraits.Get(face).Paint(b.canvas, SKRect.Create(-2, 4, 224, 224));
                b.Fill(Polygon(0, 0, 214, 220, 190, 220, 312, 0, 312), rarity.band);
                b.Fill(Polygon(0, 0, 214, 220, 190, 220, 198, 0, 222), White);
            });
        });

    static void Ground(SkinBrush b, RarityLook rarity)
    {
        var area = new SKRect(0, 0, 220, 312);
        b.Fill(Box(area), rarity.top, rarity.bottom);
        if (rarity == RarityLook.Legendary)
        {
            b.Rays(110, 120, 260, White.Fade(0.34f), 9, fades: false);
            return;
        }
        b.Stripe(area, White.Fade(0.2f), 44, 52, 0.18f);
        b.Stripe(area, White.Fade(0.2f), 112, 16, 0.18f);
        if (rarity != RarityLook.Epic) return;
        b.Stripe(area, White.Fade(0.2f), 150, 52, 0.18f);
        b.Stripe(area, White.Fade(0.2f), 218, 16, 0.18f);
    }

    public static Picture CyclistSlot(SlotState state) => Keep((nameof(CyclistSlot), state), (b, box) =>
    {
        b.Fill(Box(box.Within(4), 28), Ink.Fade(0.28f));
        b.Line(Box(box.Within(4), 28), White, 6, 22, 14);
        // The text below it is as large on every card.
        var size = Math.Min(150, box.Width * 0.48f);
        b.Icon(state == SlotState.Free ? "plus" : "lock", box.MidX - size / 2, box.MidY - size * 0.72f, size);
    }, 0);

    /// <summary>
    /// A kilometre stone of the road map; a label goes on its lower third. 150 by 189, the
    /// current one 190 by 235, the super track 206 by 253.
    /// </summary>
    public static Picture TrackStone(Look look) => Keep((nameof(TrackStone), look), (b, box) =>
    {
        var (w, h) = (box.Width, box.Height - 13);
        b.Shadow(Stone(0, w, h), 10, 8, 0.34f);
        b.canvas.Save();
        b.canvas.Translate(0, 13);
        b.Fill(Stone(0, w, h), look.lip);
        b.canvas.Restore();
        b.Fill(Stone(0, w, h), White);
        b.Inside(Stone(8, w, h), () =>
        {
            b.Fill(Box(0, 0, w, h), look.text == Slate ? new SKColor(0xFFE3EAF3) : White);
            var cap = Polygon(0, 0, 0, w, 0, w, h * 0.66f - 10, 0, h * 0.66f + 12);
            b.Fill(cap, look.top, look.face);
            b.Inside(cap, () => b.Paint(new(0, 0, w, h), White.Fade(0.2f), w * 0.2f, w * 0.22f, w * 0.07f, w * 0.07f, w * 0.26f / h));
        });
    });

    /// <summary>A white board with a red frame, for a sponsor's name under a stone.</summary>
    public static Picture SponsorBoard => Keep(nameof(SponsorBoard), (b, box) =>
    {
        b.Shadow(Box(box, 18), 6, 6, 0.25f);
        b.Fill(Box(box.Lower(), 18), Look.Red.lip);
        b.Fill(Box(box.Above(6), 18), 0xFFF2473F);
        b.Fill(Box(box.Above(6).Within(6), 12), White);
    });

    public static Look StoneLook(StoneState state) => state switch
    {
        StoneState.InProgress => Look.Blue,
        StoneState.Ready => Look.Yellow,
        StoneState.Completed => Look.Green,
        StoneState.Super => Look.Purple,
        StoneState.Sponsored => new(0xFFFF9B6B, 0xFFF2473F, 0xFFA31B26, White),
        _ => new(0xFFC3D0DF, 0xFF9DAEC4, 0xFF6F819B, Slate),
    };

    static Shape Stone(float inset, float w, float h)
    {
        var (o, shoulder) = (inset, w * 0.48f + inset * 0.2f);
        return Data(
            $"M{o} {h - 24}V{shoulder}Q{o} {o} {w / 2} {o}Q{w - o} {o} {w - o} {shoulder}V{h - 24}"
                + $"Q{w - o} {h - o} {w - o - 24} {h - o}H{24 + o}Q{o} {h - o} {o} {h - 24}z");
    }

    /// <summary>The glow and rays behind whatever is the one thing to do, twice as large as that.</summary>
    public static Picture Halo => Keep(nameof(Halo), (b, box) =>
    {
        b.Glow(Box(box, box.Width / 2), 0xFFFFF6C8, 0x00FFF6C8, 0.3f);
        b.Rays(box.MidX, box.MidY, box.Width / 2, 0xF2FFFBE6, 12);
    }, 0);

    /// <summary>Light behind a card or button that calls for a press; 10 larger on each side.</summary>
    public static Picture CardGlow => Keep(nameof(CardGlow), (b, box) =>
    {
        b.Fill(Box(box, 30), Yellow.Fade(0.55f));
        b.Line(Box(box.Within(4), 26), Yellow, 7);
    }, 0);

    public static Picture MergeTile(Tint tint) => Keep((nameof(MergeTile), tint), (b, box) =>
    {
        b.Fill(Box(box.Lower(), 32), tint.lip);
        b.Fill(Box(box.Above(10), 32), White);
        b.Fill(Box(box.Above(10).Within(5), 27), White, tint.tile, 0.7f);
    }, 0);

    /// <summary>Around a tile that would merge with the dragged one; 14 larger on each side.</summary>
    public static Picture MergeHint => Keep(nameof(MergeHint), (b, box) =>
    {
        b.Line(Box(box.Within(8), 42), White, 16);
        b.Line(Box(box.Within(8), 42), Look.Green.face, 9, 26, 16);
    }, 0);

    public static Picture MergeBoard => Keep(nameof(MergeBoard), (b, box) =>
    {
        b.Shadow(Box(box, 52), 16, 11, 0.3f);
        b.Fill(Box(box, 52), WoodLip);
        var board = Box(box.Above(14), 52);
        b.Fill(board, WoodTop, Wood);
        b.Edge(board, 0xFFFFE9C4, 6);
    });

    /// <summary>For trophies to stand on.</summary>
    public static Picture Shelf => Keep(nameof(Shelf), (b, box) =>
    {
        b.Shadow(Box(box, 16), 12, 12, 0.3f);
        b.Fill(Box(box, 16), WoodLip);
        var board = Box(box.Above(10), 16);
        b.Fill(board, WoodTop, Wood);
        b.Edge(board, 0xFFFFE9C4, 4);
    });

    public static Picture MergeCell => Keep(nameof(MergeCell), (b, box) =>
    {
        var cell = Box(box, 36);
        b.Fill(cell, WoodCell);
        b.Edge(cell, 0x4D784614, 8);
    }, 0);

    /// <summary>What is won, bought or waits on a reward road; the goods stand in the upper part, the amount below.</summary>
    public static Picture RewardTile(Tint tint, bool rays = false) => Keep((nameof(RewardTile), tint, rays), (b, box) =>
    {
        var radius = Math.Min(40, box.Width * 0.16f);
        b.Fill(Box(box.Lower(), radius), tint.lip);
        b.Fill(Box(box.Above(10), radius), White);
        var inner = box.Above(10).Within(6);
        b.Fill(Box(inner, radius - 6), White, tint.tile);
        if (rays) b.Inside(Box(inner, radius - 6), () => b.Rays(box.MidX, box.Height * 0.3f, box.Width * 0.58f, tint.lip.Fade(0.32f), 12));
    });

    /// <summary>Light around a card, which lies 24 within it.</summary>
    public static Picture CardLight => Keep(nameof(CardLight), (b, box) =>
    {
        for (var i = 0; i < 8; i++) b.Fill(Box(box.Within(i * 3), 60 - i * 3), White.Fade(0.16f));
    }, 0);

    /// <summary>The one big offer of a screen: in full color, with rays behind the goods at its left.</summary>
    public static Picture BigOffer(Look look) => Keep((nameof(BigOffer), look), (b, box) =>
    {
        b.Shadow(Box(box, 52), 14, 12, 0.35f);
        b.Fill(Box(box.Lower(), 52), look.lip);
        b.Fill(Box(box.Above(12), 52), White);
        var inner = box.Above(12).Within(9);
        b.Inside(Box(inner, 42), () =>
        {
            b.FillAcross(Box(inner), look.top, look.face);
            b.Rays(box.Width * 0.227f, box.Height * 0.52f, box.Width * 0.51f, 0xBFFFF6C8);
            b.Paint(inner, White.Fade(0.16f), box.Width * 0.55f, 50, 24, 16, 0.18f);
        });
    });

    /// <summary>The colors of a summer evening, for the special offers.</summary>
    public static readonly Look Sunset = new(0xFFFF9A1F, 0xFFE93B36, 0xFF8F1320, White);

    /// <summary>A wide banner: yellow corner for a face or goods at the left, then the message.</summary>
    public static Picture Banner(Look look) => Keep((nameof(Banner), look), (b, box) =>
    {
        b.Shadow(Box(box, 44), 12, 12, 0.35f);
        b.Fill(Box(box.Lower(), 44), look.lip);
        b.Fill(Box(box.Above(10), 44), White);
        var inner = box.Above(10).Within(8);
        b.Inside(Box(inner, 36), () =>
        {
            b.FillAcross(Box(inner), look.face, look.top);
            b.Stripe(box, Yellow, 0, 250, 0.17f);
            b.Stripe(box, Yellow, 266, 24, 0.17f);
            b.Paint(box, White.Fade(0.14f), 700, 60, 24, 16, 0.17f);
        });
    });

    /// <summary>A yellow seal for a short exclamation: "3x value".</summary>
    public static Picture Burst => Keep(nameof(Burst), (b, box) =>
    {
        var (x, radius) = (box.MidX, box.Width / 2);
        b.Fill(Star(x, x + 6, radius, radius * 0.82f, 12, 9), Look.Yellow.lip);
        b.Fill(Star(x, x, radius, radius * 0.82f, 12, 9), Yellow);
    }, 8);

    /// <summary>
    /// Across the whole screen, tilted: white edges, paint at both ends. The text lies over its middle, turned by 3.2 degrees.
    /// </summary>
    public static Picture RewardBand(SKColor color) => Keep((nameof(RewardBand), color), (b, box) =>
    {
        var (w, h) = (box.Width, box.Height);
        const float Rise = 60;
        Shape Band(float from, float to) => Polygon(0, 0, from + Rise, w, from, w, to - Rise, 0, to);
        b.Shadow(Band(0, h), 14, 10, 0.35f);
        b.Fill(Band(0, h), White);
        var inner = Band(12, h - 12);
        b.Fill(inner, color);
        b.Inside(inner, () =>
        {
            b.Fill(Polygon(0, 0, 0, 150, 0, 65, h, 0, h), Yellow);
            b.Fill(Polygon(0, 177, 0, 203, 0, 118, h, 92, h), Yellow);
            b.Fill(Polygon(0, w, 0, w, h, w - 174, h, w - 89, 0), Yellow);
            b.Fill(Polygon(0, w - 115, 0, w - 141, 0, w - 226, h, w - 200, h), Yellow);
        });
    });

    /// <summary>The golden light behind a reward.</summary>
    public static Picture RewardGlow => Keep(nameof(RewardGlow), (b, box) =>
    {
        b.Glow(Box(box, box.Width / 2), 0xF2FFE268, 0x00FFC928);
        b.Rays(box.MidX, box.MidY, box.Width / 2, 0x80FFF6C8, 14, 0.1f);
    }, 0);

    public static Picture TechNode(NodeState state) => Keep((nameof(TechNode), state), (b, box) =>
    {
        var look = state switch { NodeState.Done => Look.Green, NodeState.Open => Look.Yellow, _ => Look.Navy };
        b.canvas.Scale(box.Width / 150);
        b.Shadow(Hexagon(75, 80, 73, round: 18), 6, 7, 0.3f);
        b.Fill(Hexagon(75, 84, 73, round: 18), look.lip);
        b.Fill(Hexagon(75, 75, 73, round: 18), White);
        var face = Hexagon(75, 75, 64, round: 15);
        b.Fill(face, look.top, look.face);
        b.Inside(face, () => b.Paint(new(0, 0, 150, 150), White.Fade(0.2f), 40, 34, 12, 10));
    });

    /// <summary>Our power against what is needed: green at the left, ink at the right, a yellow line between.</summary>
    public static Picture PowerBoard(Look look) => Keep((nameof(PowerBoard), look), (b, box) =>
    {
        var h = box.Height;
        var split = box.Width * 0.572f;
        b.Shadow(Box(box, 44), 12, 10, 0.28f);
        b.Fill(Box(box, 44), Deep);
        b.Fill(Box(box.Above(10), 44), White);
        b.Inside(Box(box.Above(10).Within(8), 36), () =>
        {
            b.Fill(Box(box), Ink);
            b.Fill(Polygon(0, 0, 0, split, 0, split - h * 0.24f, h, 0, h), look.top, look.face);
            b.Stripe(box, Yellow, split + 20, 20, 0.24f);
            b.Paint(box, White.Fade(0.22f), 0, 96, 22, 20, 0.24f);
            b.Stripe(box, White.Fade(0.06f), box.Width - 94, 140, 0.24f);
        });
    });

    /// <summary>One side of a contest, for all who stand on it.</summary>
    public static Picture FightSide(Look look) => Keep((nameof(FightSide), look), (b, box) =>
    {
        b.Shadow(Box(box, 44), 12, 10, 0.28f);
        b.Fill(Box(box, 44), Deep);
        b.Fill(Box(box.Above(10), 44), White);
        b.Inside(Box(box.Above(10).Within(8), 36), () =>
        {
            b.Fill(Box(box), look.top, look.face);
            b.Paint(box, White.Fade(0.2f), 0, 90, 22, 20, 0.24f);
        });
    });
}
