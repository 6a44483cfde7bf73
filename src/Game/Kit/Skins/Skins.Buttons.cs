using static Game.Palette;
using static Game.Shape;

namespace Game;

public static partial class Skins
{
    public const float ButtonLip = 12, PressedBy = 9;

    /// <summary>By its height, lip included.</summary>
    public static float ButtonRadius(float height) => height switch { >= 136 => 40, >= 100 => 34, _ => 26 };

    /// <summary>What a button's face stands on, with the shadow. As large as the whole button.</summary>
    public static Picture ButtonLipOf(Look look) => Keep((nameof(ButtonLipOf), look), (b, box) =>
    {
        var shape = Box(box, ButtonRadius(box.Height));
        b.Shadow(shape, 8, 7, 0.28f);
        b.Fill(shape, look.lip);
    });

    /// <summary>The button without its lip, so 12 less high. It sinks by <see cref="PressedBy"/> when it is pressed.</summary>
    /// <param name="lit">The pointer lies on it.</param>
    public static Picture ButtonFace(Look look, bool lit = false) => Keep((nameof(ButtonFace), look, lit), (b, box) =>
    {
        var face = Box(box, ButtonRadius(box.Height + ButtonLip));
        // White can't shine any brighter.
        var light = look == Look.White ? Look.Blue.top : White;
        b.Fill(face, Colors.Mix(look.top, light, lit ? 0.17f : 0), Colors.Mix(look.face, light, lit ? 0.17f : 0));
        b.Inside(face, () => b.Paint(box, White.Fade(look == Look.Grey ? 0.13f : 0.26f)));
        b.Edge(face, White.Fade(0.5f), 5);
        b.Edge(face, Ink.Fade(0.07f), -4);
    }, 0);

    /// <summary>Light that sweeps over the main button: drawn over its face and moved from one end to the other.</summary>
    public static Picture Shine => Keep(nameof(Shine), (b, box) => b.Paint(box, White.Fade(0.4f), box.Height * 0.21f, 44, 16, 12), 0);

    /// <summary>Under a price. Darker on yellow, where white would not be readable.</summary>
    public static Picture Price(Look on) => Keep((nameof(Price), on == Look.Yellow), (b, box) =>
        b.Fill(Box(box, box.Height / 2), Ink.Fade(on == Look.Yellow ? 0.85f : 0.36f)), 0);

    /// <summary>The small plus at the end of a resource pill, 44 by 48.</summary>
    public static Picture PlusButton(Look look) => Keep((nameof(PlusButton), look), (b, box) =>
    {
        var face = Box(box.Above(4), 16);
        b.Fill(Box(box, 16), look.lip);
        b.Fill(face, look.top, look.face);
        b.Icon("plus", box.MidX - 16, box.MidY - 18, 32);
    }, 0);

    /// <summary>A round white button or mark, such as a check or a small close button.</summary>
    public static Picture Disc => Keep(nameof(Disc), (b, box) =>
    {
        var lip = box.Height * 0.08f;
        b.Shadow(Box(box, box.Height / 2), 6, 6, 0.25f);
        b.Fill(Box(box, box.Height / 2), Mist);
        b.Fill(Box(box.Above(lip), box.Height / 2), White);
    });

    public static Picture CheckDisc => Keep(nameof(CheckDisc), (b, box) =>
    {
        Disc.Paint(b.canvas, box);
        b.Icon("checkGreen", box.Width * 0.13f, box.Height * 0.12f, box.Width * 0.74f);
    });

    public static Picture Badge(Look look) => Keep((nameof(Badge), look), (b, box) =>
    {
        var round = box.Height / 2;
        b.Shadow(Box(box, round), 4, 3, 0.35f);
        b.Fill(Box(box, round), White);
        if (look == Look.Red) b.Fill(Box(box.Within(5), round - 5), 0xFFFF6E62, 0xFFE02F2E);
        else b.Fill(Box(box.Within(5), round - 5), look.face, look.lip);
    });

    /// <summary>Tabs stand on a line: <see cref="TabLine"/>, 12 high.</summary>
    public static Picture Tab(bool lit) => Keep((nameof(Tab), lit), (b, box) =>
    {
        var shape = Box(box, 28, 28, 0, 0);
        if (!lit)
        {
            b.Fill(shape, BarTop);
            return;
        }
        b.Fill(shape, Look.Yellow.top, Look.Yellow.face);
        b.Inside(shape, () => b.Paint(box, White.Fade(0.26f), 0, 40, 14, 11));
    }, 0);

    public static Picture TabLine => Keep(nameof(TabLine), (b, box) => b.Fill(Box(box, 0, 0, 8, 8), Look.Yellow.face), 0);
}
