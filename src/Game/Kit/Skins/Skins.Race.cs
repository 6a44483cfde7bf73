using SkiaSharp;
using static Game.Palette;
using static Game.Shape;

namespace Game;

public static partial class Skins
{
    /// <summary>Distance on yellow at the left, the time on ink at the right.</summary>
    public static Picture RaceHeader => Keep(nameof(RaceHeader), (b, box) =>
    {
        var (w, h) = (box.Width, box.Height);
        var split = w * 0.585f;
        b.Shadow(Slanted(box, 34, 20), 8, 7, 0.3f);
        b.Fill(Slanted(box, 34, 20), White);
        b.Fill(Slanted(new(12, 9, split, h - 9), 30, 14), Yellow);
        b.Fill(Slanted(new(split - 18, 9, w - 10, h - 9), 30, 14), Ink);
    });

    /// <summary>A line of the ranking: the place on a color, the name on ink; all yellow for the player.</summary>
    public static Picture RankRow(SKColor color, bool own = false) => Keep((nameof(RankRow), color, own), (b, box) =>
    {
        var k = (box.Height - 5) / 62;
        var row = Slanted(box.Above(5), 14, 12);
        b.Fill(Slanted(new(0, 5, box.Width, box.Height), 14, 12), Ink.Fade(0.35f));
        b.Fill(row, own ? Yellow : Ink.Fade(0.82f));
        b.Fill(Slanted(new(0, 0, 74 * k, box.Height - 5), 14, 12), own ? Ink : color);
    }, 0);

    public static readonly SKColor[] RankColors = [Orange, Look.Blue.face, Look.Purple.face, Teal, Look.Red.face];

    public const float DialFrom = 160, DialSweep = 220;

    /// <summary>The speedometer without its needle and its green arc; 284 by 292. Angles run clockwise from the right.</summary>
    public static Picture Dial => Keep(nameof(Dial), (b, box) =>
    {
        b.canvas.Scale(box.Width / 284);
        b.Shadow(Circle(142, 142, 142), 14, 8, 0.35f);
        b.Fill(Circle(142, 150, 142), Mist);
        b.Fill(Circle(142, 142, 142), White);
        b.Fill(Circle(142, 142, 130), Ink);
        b.Fill(DialArc(0, 0.8f), 0xFF5C7196);
        b.Fill(DialArc(0.81f, 1), 0xFFF2473F);
    });

    /// <summary>A part of the dial's ring, from 0 to 1.</summary>
    public static Shape DialArc(float from, float to)
    {
        using var builder = new SKPathBuilder();
        var (start, sweep) = (DialFrom + from * DialSweep, (to - from) * DialSweep);
        builder.ArcTo(new SKRect(20, 20, 264, 264), start, sweep, true);
        builder.ArcTo(new SKRect(40, 40, 244, 244), start + sweep, -sweep, false);
        builder.Close();
        return builder.Detach();
    }

    /// <summary>Points to the right; turned around the middle of its left end, (17, 17). 129 by 34.</summary>
    public static Picture Needle => Keep(nameof(Needle), (b, box) =>
    {
        b.Fill(Polygon(0, 17, 6, 129, 17, 17, 28), Yellow);
        b.Fill(Circle(17, 17, 17), White);
    }, 0);

    /// <summary>316 wide, 341 high with its lip.</summary>
    public static Picture SprintButton(bool pressed = false) => Keep((nameof(SprintButton), pressed), (b, box) =>
    {
        b.canvas.Scale(box.Width / 316);
        var down = pressed ? 19 : 0;
        b.Shadow(Circle(158, 183, 158), 14 - down / 2, 12, 0.4f);
        b.Fill(Circle(158, 183, 158), 0xFF14562A);
        b.Fill(Circle(158, 158 + down, 158), White);
        var face = Circle(158, 158 + down, 143);
        b.Fill(face, Look.Green.top, 0xFF2FAF3A);
        b.Inside(face, () =>
        {
            b.Stripe(new(0, down, 316, 316 + down), White.Fade(0.25f), 58, 78, 0.21f);
            b.Stripe(new(0, down, 316, 316 + down), White.Fade(0.25f), 160, 26, 0.21f);
            if (pressed) b.Fill(face, Ink.Fade(0.06f));
        });
    });

    /// <summary>The ring that the knob moves in, sideways. 309 wide.</summary>
    public static Picture Joystick => Keep(nameof(Joystick), (b, box) =>
    {
        var middle = box.Width / 2;
        b.canvas.Translate(middle, middle);
        b.Fill(Circle(0, 0, middle - 4.5f), Ink.Fade(0.42f));
        b.Line(Circle(0, 0, middle - 4.5f), White, 9);
        b.Fill("M-128 0L-100 -24V24zM128 0L100 -24V24z", White);
        b.Line("M-84 0H84", White.Fade(0.35f), 16);
    }, 0);

    /// <summary>136 wide, 146 high with its lip.</summary>
    public static Picture JoystickKnob => Keep(nameof(JoystickKnob), (b, box) =>
    {
        b.Fill(Circle(68, 78, 68), 0xFF8FA6C4);
        b.Fill(Circle(68, 68, 68), White, 0xFFD5E2F0);
        b.Line("M46 46L70 68L46 90M68 46L92 68L68 90", Look.Blue.face, 11);
    }, 4);

    /// <summary>Ink behind a text that lies over the world.</summary>
    public static Picture RacePanel =>
        Keep(nameof(RacePanel), (b, box) => b.Fill(Box(box, Math.Min(26, box.Height / 2)), Ink.Fade(0.82f)), 0);
}
