using SkiaSharp;
using static Game.Palette;
using static Game.Shape;

namespace Game;

public static partial class Skins
{
    public const float PanelLip = 10, PanelHeader = 92, DialogHeader = 124, DialogLine = 10;

    public static Picture Panel => Keep(nameof(Panel), (b, box) => PanelBody(b, box, 44), 96);

    /// <summary>
    /// With a yellow header. The title begins at 126; a slanted ink part of that width at the right end may hold one number.
    /// </summary>
    public static Picture PanelWithHeader(float ink = 0, float header = PanelHeader) =>
        Keep((nameof(PanelWithHeader), ink, header), (b, box) =>
        {
            PanelBody(b, box, 44);
            var bar = new SKRect(0, 0, box.Width, header);
            b.Inside(Box(box.Above(PanelLip), 44), () =>
            {
                b.Fill(Box(bar), Yellow);
                b.Paint(bar, YellowPaint, 0, 76, 22, 18, 0.26f);
                if (ink > 0)
                    b.Fill(Polygon(0, box.Width - ink, 0, box.Width, 0, box.Width, header, box.Width - ink - header * 0.27f, header), Ink);
            });
        }, 96);

    /// <summary>A sheet that rises from the bottom of the screen: no lip, round only above.</summary>
    public static Picture Sheet(float header = 88) => Keep((nameof(Sheet), header), (b, box) =>
    {
        var shape = Box(box, 52, 52, 0, 0);
        b.Shadow(shape, -8, 12, 0.22f);
        b.Fill(shape, White, Cream);
        var bar = new SKRect(0, 0, box.Width, header);
        b.Inside(shape, () =>
        {
            b.Fill(Box(bar), Yellow);
            b.Paint(bar, YellowPaint, 0, 100, 24, 20, 0.26f);
        });
    });

    static void PanelBody(SkinBrush b, SKRect box, float radius)
    {
        b.Shadow(Box(box, radius), 12, 17, 0.28f);
        b.Fill(Box(box.Lower(), radius), Sand);
        b.Fill(Box(box.Above(PanelLip), radius), White, Cream);
    }

    public static Picture Dialog(Look look) => Keep((nameof(Dialog), look), (b, box) =>
    {
        PanelBody(b, box, 52);
        var bar = new SKRect(0, 0, box.Width, DialogHeader);
        b.Inside(Box(box.Above(PanelLip), 52), () =>
        {
            b.Fill(Box(bar), look.top, look.face);
            b.Paint(bar, White.Fade(0.28f), 0, 96, 24, 24, 0.24f);
            b.Fill(Box(0, DialogHeader, box.Width, DialogLine), Yellow);
        });
    }, 96);

    public static Picture Inset => Field(Ice, Ink.Fade(0.08f));
    public static Picture PurpleInset => Field(0xFFF0E6FF, Look.Purple.lip.Fade(0.1f));

    static Picture Field(SKColor ground, SKColor edge) => Keep((nameof(Field), ground), (b, box) =>
    {
        var shape = Box(box, Math.Min(26, box.Height / 2));
        b.Fill(shape, ground);
        b.Edge(shape, edge, 4);
    }, 0);

    /// <summary>The player's own row is yellow.</summary>
    public static Picture Row(bool own = false) => Card(own ? Yellow : White, own ? Look.Yellow.lip : Sand, 29, 7);

    /// <summary>A white card on cream, as for a group of controls.</summary>
    public static Picture WhiteCard => Card(White, Sand, 36, 9);

    /// <summary>The same on a colored backdrop.</summary>
    public static Picture BlueCard => Card(White, Mist, 36, 8, 0.22f);

    /// <summary>As <see cref="BlueCard"/>, for what is the player's, or next, or ready.</summary>
    public static Picture YellowCard => Card(Yellow, Look.Yellow.lip, 36, 8, 0.22f);

    /// <summary>The colored upper part of a card, 66 high: "Ends soon".</summary>
    public static Picture CardHead(Look look) => Keep((nameof(CardHead), look), (b, box) =>
    {
        var shape = Box(box, 36, 36, 0, 0);
        b.Fill(shape, look.top, look.face);
        b.Inside(shape, () => b.Paint(box, White.Fade(0.26f)));
        b.Edge(shape, White.Fade(0.5f), 5);
    }, 0);

    /// <summary>A dashed frame where something could be; on strong colors.</summary>
    public static Picture EmptyPlace => Keep(nameof(EmptyPlace), (b, box) =>
    {
        b.Fill(Box(box.Within(4), 32), Ink.Fade(0.28f));
        b.Line(Box(box.Within(4), 32), White, 6, 22, 14);
    }, 0);

    static Picture Card(SKColor face, SKColor lip, float radius, float lipHeight, float shadow = 0) =>
        Keep((nameof(Card), face, lip, radius, lipHeight), (b, box) =>
        {
            if (shadow > 0) b.Shadow(Box(box, radius), 8, 9, shadow);
            b.Fill(Box(box.Lower(), radius), lip);
            b.Fill(Box(box.Above(lipHeight), radius), face);
            // White on cream has no end of its own.
            if (face == White && shadow == 0) b.Line(Box(box.Above(lipHeight).Within(1.5f), radius - 1.5f), Sand.Fade(0.75f), 3);
        });

    /// <summary>Sun, sky and hills behind the one picture of a window.</summary>
    public static Picture Poster(Look look) => Keep((nameof(Poster), look), (b, box) => b.Inside(Box(box, 32), () =>
    {
        var (w, h) = (box.Width, box.Height);
        b.Fill(Box(box), look.face, look.top);
        b.Rays(w / 2, h * 0.55f, w * 0.62f, White.Fade(0.42f));
        b.Fill(Data($"M0 {h * 0.72f}Q{w * 0.2f} {h * 0.5f} {w * 0.44f} {h * 0.8f}T{w} {h * 0.62f}V{h}H0z"), White.Fade(0.2f));
        b.Fill(Data($"M0 {h * 0.9f}Q{w * 0.3f} {h * 0.7f} {w * 0.62f} {h * 0.86f}T{w} {h * 0.82f}V{h}H0z"), White.Fade(0.26f));
    }), 0);

    /// <summary>The ground of an icon at the left of a row, 90 by 90.</summary>
    public static Picture IconTile(Tint tint) =>
        Keep((nameof(IconTile), tint), (b, box) => b.Fill(Box(box, box.Height * 0.27f), tint.tile), 0);

    /// <summary>An ink parallelogram with a yellow one behind it. The title begins at 34 and ends 40 before the end.</summary>
    public static Picture TitleBand => Keep(nameof(TitleBand), (b, box) =>
    {
        var face = new SKRect(0, 0, box.Width - 36, box.Height - 10);
        b.Fill(Slanted(new(20, 8, box.Width, box.Height), 26, 16), Yellow);
        var band = Slanted(face, 26, 16);
        b.Fill(band, Ink);
        b.Inside(band, () => b.Fill(Box(0, 0, box.Width, 14), White.Fade(0.12f)));
    }, 0);

    /// <summary>The title of a part of a list: runs off the left edge of the screen.</summary>
    public static Picture SectionBand => Keep(nameof(SectionBand), (b, box) =>
    {
        b.Fill(Slanted(new(-40, 6, box.Width, box.Height), 24, 14), Yellow);
        b.Fill(Slanted(new(-60, 0, box.Width - 24, box.Height - 6), 24, 14), Ink);
    }, 64);

    /// <summary>A white frame around an ink parallelogram, as a sign over a shop.</summary>
    public static Picture SignBand => Keep(nameof(SignBand), (b, box) =>
    {
        var frame = Slanted(box, 28, 22);
        b.Shadow(frame, 8, 6, 0.35f);
        b.Fill(frame, White);
        b.Fill(Slanted(new(12, 9, box.Width - 12, box.Height - 9), 24, 15), Ink);
    });

    /// <summary>A small leaning label over the edge of a card: "Best value".</summary>
    public static Picture Strip(Look look) => Keep((nameof(Strip), look), (b, box) =>
    {
        var face = box.Above(6);
        b.Fill(Slanted(box, 9, 18), look.lip);
        b.Fill(Slanted(face, 9, 18), White);
        b.Fill(Slanted(face.Within(5), 8, 13), look.face);
    });

    /// <summary>Ink with round ends, for timers, levels and captions over pictures.</summary>
    public static Picture Chip(bool framed = false, float roundest = 34) => Keep((nameof(Chip), framed, roundest), (b, box) =>
    {
        var radius = Math.Min(box.Height / 2, roundest);
        if (framed) b.Fill(Box(box, radius), White);
        b.Fill(Box(framed ? box.Within(5) : box, radius - (framed ? 5 : 0)), Ink);
    }, 0);

    /// <summary>Radius of a portrait's ground, as a part of its side.</summary>
    public const float GroundRadius = 0.18f;

    public static Picture Ground(SKColor top, SKColor bottom) =>
        Keep((nameof(Ground), top, bottom), (b, box) => b.Fill(Box(box, box.Width * GroundRadius), top, bottom), 0);

    /// <summary>Under every second part of a long list on color.</summary>
    public static Picture Shade =>
        Keep(nameof(Shade), static (b, box) => b.Fill(Box(box, 44), White.Fade(0.2f)), 0, new Edges(48), new SKSize(120, 120));

    /// <summary>White with round ends, to be tinted.</summary>
    public static Picture Round => Keep(nameof(Round), (b, box) => b.Fill(Box(box, Math.Min(box.Width, box.Height) / 2), White), 0);

    /// <summary>A bubble with its tip below, 112 by 138, for somebody in the world who has something.</summary>
    public static Picture Pin => Keep(nameof(Pin), (b, box) =>
    {
        var r = box.Width / 2;
        Shape Drop(float inside)
        {
            var (side, low) = ((r - inside) * 0.64f, r + (r - inside) * 0.77f);
            return Data($"M{r - side} {low}A{r - inside} {r - inside} 0 1 1 {r + side} {low}L{r} {box.Height - inside * 1.7f}Z");
        }
        b.Shadow(Drop(0), 8, 8, 0.32f);
        b.Fill(Drop(0), White);
        b.Fill(Drop(7), new SKColor(0xFFFFD84A), new SKColor(0xFFFFB31A));
        b.Fill(Circle(r, r, r - 17), White);
    });

    public static Picture Toast => Pill(8, 0.35f);
    /// <summary>Beside the text of a toast.</summary>
    public static Picture ToastIcon(string icon) => Keep((nameof(ToastIcon), icon), (b, box) =>
    {
        b.Fill(Box(box, box.Height / 2), GoodTint);
        b.Icon(icon, box.Width * 0.14f, box.Height * 0.14f, box.Width * 0.72f);
    }, 0);
    public static Picture Tag => Pill(4, 0);
    public static Picture PlaceLabel => Pill(6, 0.3f);

    static Picture Pill(float lip, float shadow) => Keep((nameof(Pill), lip), (b, box) =>
    {
        if (shadow > 0) b.Shadow(Box(box, box.Height / 2), 10, 9, shadow);
        b.Fill(Box(box, box.Height / 2), Mist);
        b.Fill(Box(box.Above(lip), (box.Height - lip) / 2), White);
    });

    /// <summary>What another player says has its tip at the left; one's own bubbles are blue with the tip at the right.</summary>
    public static Picture Bubble(bool own = false) => Keep((nameof(Bubble), own), (b, box) =>
    {
        var (face, lip) = own ? (OwnBubble, new SKColor(0xFF9CC8EA)) : (White, Mist);
        b.Fill(Box(box.Lower(), 26), lip);
        b.Fill(Box(box.Above(7), 26), face);
        var tip = own ? box.Right - 3 : box.Left + 3;
        b.Fill(Polygon(2, tip, 34, tip + (own ? 20 : -20), 50, tip, 66), face);
    });

    /// <summary>Under a card that speaks: its upper end lies in the card, its lower one points at who says it.</summary>
    public static Picture SpeechTip => Keep(nameof(SpeechTip), (b, box) =>
    {
        b.Fill(Polygon(4, 0, 0, box.Width, 0, box.MidX, box.Height), Mist);
        b.Fill(Polygon(3, 6, 0, box.Width - 6, 0, box.MidX, box.Height - 9), White);
    }, 0);

    /// <summary>Stands on the yellow header of a panel and points up to what it tells of.</summary>
    public static Picture PanelTip =>
        Keep(nameof(PanelTip), (b, box) => b.Fill(Polygon(6, 0, box.Height, box.MidX, 0, box.Width, box.Height), Yellow), 0);

    /// <summary>Speech of somebody who stands below: the tip points down.</summary>
    public static Picture Speech => Keep(nameof(Speech), (b, box) =>
    {
        b.Shadow(Box(box, 36), 10, 10, 0.3f);
        b.Fill(Box(box, 36), Mist);
        b.Fill(Polygon(3, 100, box.Height - 14, 160, box.Height - 14, 108, box.Height + 34), Mist);
        b.Fill(Box(box.Above(8), 36), White);
        b.Fill(Polygon(3, 104, box.Height - 14, 154, box.Height - 14, 110, box.Height + 24), White);
    });
}
