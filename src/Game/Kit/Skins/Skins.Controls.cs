using SkiaSharp;
using static Game.Palette;
using static Game.Shape;

namespace Game;

public static partial class Skins
{
    /// <summary>The empty part of a progress bar. Stretches, so it may change its width freely.</summary>
    public static Picture BarTrack(bool framed = false) => Keep((nameof(BarTrack), framed), (b, box) =>
    {
        if (framed) b.Fill(Box(box, box.Height / 2), White);
        var track = framed ? box.Within(6) : box;
        var shape = Box(track, track.Height / 2);
        b.Fill(shape, Navy);
        b.Edge(shape, Ink.Fade(0.25f), 4);
    }, 0, new Edges(34, 0, 34, 0), new SKSize(120, 0));

    /// <summary>The full part. At least as wide as it is high.</summary>
    public static Picture BarFill(Look look) => Keep((nameof(BarFill), look), (b, box) =>
    {
        var shape = Box(box, box.Height / 2);
        b.Fill(shape, look.top, look.face);
        b.Edge(shape, White.Fade(0.45f), box.Height > 40 ? 5 : 4);
    }, 0, new Edges(34, 0, 34, 0), new SKSize(120, 0));

    /// <summary>
    /// How much of a full turn is free at each side of a ring's lowest point, and how far its middle line is from its middle.
    /// </summary>
    public const float RingOpening = 0.11f, RingRadius = 98;
    const float RingWidth = 24;

    /// <summary>The empty part of a bar that is bent around a picture. 222 by 222.</summary>
    public static Picture RingTrack => Keep(nameof(RingTrack), static (b, box) => b.Line(Ring(box), PipEmpty, RingWidth), 0);

    public static Picture RingFill(Look look) => Keep((nameof(RingFill), look), (b, box) =>
    {
        b.Line(Ring(box), look.face, RingWidth - 8);
        b.Line(Ring(box), look.top, (RingWidth - 8) / 2);
    }, 0);

    static Shape Ring(SKRect box)
    {
        var (sin, cos) = MathF.SinCos(RingOpening * MathF.Tau);
        var (x, y) = (RingRadius * sin, box.MidY + RingRadius * cos);
        return Data($"M{box.MidX - x} {y}A{RingRadius} {RingRadius} 0 1 1 {box.MidX + x} {y}");
    }

    public static Picture SliderTrack => Keep(nameof(SliderTrack), (b, box) => b.Fill(Box(box, box.Height / 2), Navy), 0);

    /// <summary>66 wide, 73 high with its lip.</summary>
    public static Picture Knob => Keep(nameof(Knob), (b, box) =>
    {
        b.Shadow(Box(box, box.Width / 2), 5, 6, 0.3f);
        b.Fill(Box(box, box.Width / 2), Mist);
        b.Fill(Box(box.Above(7), box.Width / 2), White, Look.White.face);
    });

    /// <summary>140 by 72; the knob, 60 by 64, is drawn apart because it slides.</summary>
    public static Picture Toggle(bool on) => Keep((nameof(Toggle), on), (b, box) =>
    {
        var shape = Box(box, box.Height / 2);
        if (on) b.Fill(shape, Look.Green.face, Look.Green.top);
        else b.Fill(shape, Mist);
        b.Edge(shape, Ink.Fade(0.22f), 6);
    }, 0);

    public static Picture ToggleKnob(bool on) => Keep((nameof(ToggleKnob), on), (b, box) =>
    {
        b.Fill(Box(box, box.Width / 2), on ? Good : 0xFF7F92AD);
        b.Fill(Box(box.Above(6), box.Width / 2), White);
    }, 0);

    public static Picture Input(bool isFocused = false) => Keep((nameof(Input), isFocused), (b, box) =>
    {
        b.Fill(Box(box, 30), isFocused ? Look.Blue.face : Mist);
        var field = Box(box.Within(5), 25);
        b.Fill(field, Ice);
        b.Edge(field, Ink.Fade(0.06f), 5);
    }, 0);

    /// <summary>The white pill of a resource at the top; its icon hangs over the left end.</summary>
    public static Picture ResourcePill => Keep(nameof(ResourcePill), (b, box) =>
    {
        b.Shadow(Box(box, 32), 8, 8, 0.25f);
        b.Fill(Box(box.Lower(), 32), Mist);
        b.Fill(Box(box.Above(6), 32), White);
    });

    /// <summary>The ink tab that hangs under a pill.</summary>
    public static Picture TimerTab => Keep(nameof(TimerTab), (b, box) => b.Fill(Box(box, 0, 0, 17, 17), Ink), 0);

    /// <summary>The player's level: nobody else has a hexagon. 116 by 123.</summary>
    public static Picture LevelBadge => LevelHexagon(hasShadow: true);
    /// <summary>For light that runs over it: a shadow would light up, too.</summary>
    public static Picture LevelSign => LevelHexagon(hasShadow: false);

    static Picture LevelHexagon(bool hasShadow) => Keep((nameof(LevelHexagon), hasShadow), (b, box) =>
    {
        b.canvas.Scale(box.Width / 120);
        if (hasShadow) b.Shadow(Hexagon(60, 66, 58, round: 16), 5, 5, 0.3f);
        b.Fill(Hexagon(60, 67, 58, round: 16), Look.Blue.lip);
        b.Fill(Hexagon(60, 60, 58, round: 16), White);
        b.Fill(Hexagon(60, 60, 49, round: 13), Look.Blue.top, 0xFF1F6FDA);
    });

    /// <summary>Shade behind the resource bar, so that it can be read over any world.</summary>
    public static Picture TopShade => Keep(nameof(TopShade), (b, box) => b.Fill(Box(box), 0x8C0E2854, 0x000E2854), 0);
    public static Picture BottomShade => Keep(nameof(BottomShade), (b, box) => b.Fill(Box(box), 0x000E2854, 0x990E1E40), 0);

    /// <summary>The bar with the six areas; its white line is at the top, lane dashes lie between the tabs.</summary>
    public static Picture BottomBar(int tabs = 6) => Keep((nameof(BottomBar), tabs), (b, box) =>
    {
        b.Fill(Box(box), BarTop, BarBottom);
        b.Fill(Box(0, 0, box.Width, 9), White);
        b.Fill(Box(0, 9, box.Width, 7), Ink.Fade(0.35f));
        for (var i = 1; i < tabs; i++)
        {
            var x = i * box.Width / tabs;
            b.Line(Data($"M{x + 11} 40L{x - 11} {box.Height - 20}"), White.Fade(0.22f), 5, 30, 22);
        }
    });

    /// <summary>The tab of the open area: rises over the bar and leans. 208 wide.</summary>
    public static Picture LitTab => Keep(nameof(LitTab), (b, box) =>
    {
        // The lower corners lie outside, so the tab runs off the edge of the window.
        var (w, h) = (box.Width, box.Height + 40);
        b.Inside(Box(box), () =>
        {
            b.Fill(Polygon(30, 28, 0, w, 0, w - 26, h, 0, h), White);
            var face = Polygon(24, 36, 9, w - 10, 9, w - 35, h, 9, h);
            b.Fill(face, Look.Yellow.top, Look.Yellow.face, 0.86f);
            b.Inside(face, () =>
            {
                b.Stripe(box, White.Fade(0.35f), 60, 22, 0.11f);
                b.Stripe(box, White.Fade(0.35f), 92, 8, 0.11f);
            });
        });
    });

    /// <summary>The zone for the main buttons on screens without the bar.</summary>
    public static Picture ActionZone => Keep(nameof(ActionZone), (b, box) =>
    {
        b.Fill(Box(box), BarTop, BarBottom);
        b.Fill(Box(0, 0, box.Width, 9), White);
    }, 0);
}
