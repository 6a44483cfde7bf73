/*
 * Answers image requests inside the process, with no network involved: a request's address is cut
 * into a sponsor key and a language, the key is looked up in one fixed table, and the artwork is
 * painted and returned as PNG bytes. The full-screen poster takes its name, motto, icon and colors
 * from the same table but paints straight onto the caller's canvas at the size of its box. Nothing
 * is stored between calls, so each request paints its picture again.
 */
using System.Net;
using SkiaSharp;

namespace Game;

/// <summary>
/// Stands in for the content server: the pictures of our sponsors, who are all invented, are drawn here when a banner asks for
/// them by an address that ends in their name and a language, such as "sponsors/olgas-jam.fr.png".
/// </summary>
public sealed class SponsorPictures : HttpMessageHandler
{
    const int Width = 1024, Height = 512;

    /// <summary>
    /// The keys are the file names that requests must use, matched with case. An icon must be a
    /// name that Icons.GetRimmed accepts.
    /// </summary>
    static readonly Dictionary<string, (string name, LocalText motto, string icon, Look look)> sponsors = new()
    {
        ["olgas-jam"] = ("Aunt Olga's Jam", Keys.Sponsor_olgas_jam, "jam", Look.Red),
        ["puncture-pals"] = ("Puncture Pals", Keys.Sponsor_puncture_pals, "wheel", Look.Blue),
        ["goat-cheese"] = ("Goat Pass Cheese", Keys.Sponsor_goat_cheese, "cheese", Look.Yellow),
        ["tailwind-tours"] = ("Tailwind Tours", Keys.Sponsor_tailwind_tours, "wind", Look.Green),
    };

    public static IEnumerable<string> names => sponsors.Keys;

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var file = Path.GetFileNameWithoutExtension(request.RequestUri?.AbsolutePath ?? "");
        // The second cut separates the language: "olgas-jam.fr.png" first became "olgas-jam.fr",
        // which now gives "olgas-jam" and "fr". Without a language the extension is empty.
        var (name, language) = (Path.GetFileNameWithoutExtension(file), Path.GetExtension(file).TrimStart('.'));
        // Drawing finishes before the task is returned, on the caller's thread. A missing language
        // pack falls back to the sponsor's own motto; an unknown sponsor gets a 404, not an
        // exception.
        return Task.FromResult(sponsors.TryGetValue(name, out var sponsor)
            ? new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(Draw(sponsor.name,
                LanguagePacks.Get(language)?[sponsor.motto.key!] ?? sponsor.motto, sponsor.icon, sponsor.look)) }
            : new HttpResponseMessage(HttpStatusCode.NotFound));
    }

    /// <summary>One for a whole screen: as wide as its box, with everything one below the other, or with the words on the right.</summary>
    public static Picture Poster(string sponsor)
    {
        // Unlike a request, an unknown key throws here, before any picture exists.
        var (name, motto, icon, look) = sponsors[sponsor];
        return new((canvas, box) =>
        {
            if (box.Width > 1.4f * box.Height)
            {
                // The text column starts 80 left of the center and is half the box wide: in a box
                // 2000 wide it runs from 920 to 1920.
                var (side, middle, half) = (box.Height * 0.68f, box.Height / 2, box.Width / 2);
                Icons.GetRimmed(icon).Paint(canvas, SKRect.Create(half - 660 - side / 2, middle - side / 2, side, side));
                new TextLayout { text = name, style = Lettering.Display.Sized(142).On(look), width = half, height = 200,
                    place = TextPlace.Middle, align = TextAlign.Center }.Draw(canvas, half - 80, middle - 330);
                new TextLayout { text = motto, style = Lettering.BigNumber.Sized(68).On(look), width = half, align = TextAlign.Center }
                    .Draw(canvas, half - 80, middle - 90);
                return;
            }
            var width = box.Width - 120;
            Icons.GetRimmed(icon).Paint(canvas, SKRect.Create(box.Width / 2 - 260, 0, 520, 520));
            new TextLayout { text = name, style = Lettering.Display.Sized(130).On(look), width = width, height = 320,
                place = TextPlace.Middle, align = TextAlign.Center }.Draw(canvas, 60, 560);
            new TextLayout { text = motto, style = Lettering.BigNumber.On(look), width = width, align = TextAlign.Center }
                .Draw(canvas, 60, 900);
        });
    }

    /// <summary>For a board that nobody has booked.</summary>
    public static SKImage DrawOwn() => SKImage.FromEncodedData(Draw("Tarnwheel", Keys.Sponsor_wanted, "wheel", Look.Blue));

    public static Look LookOf(string sponsor) => sponsors[sponsor].look;

    static byte[] Draw(string name, LocalText motto, string icon, Look look)
    {
        using var bitmap = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(bitmap);
        using var ground = new SKPaint();
        ground.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Height), [look.top, look.face], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, Width, Height, ground);
        Icons.GetRimmed(icon).Paint(canvas, SKRect.Create(60, 106, 300, 300));
        // The name is centered in a space from 60 to 360, so one line or several stay clear of the
        // motto at 380.
        new TextLayout { text = name, style = Lettering.Display.On(look), width = 590, height = 300, place = TextPlace.Middle }
            .Draw(canvas, 400, 60);
        new TextLayout { text = motto, style = Lettering.BigNumber.On(look), width = 590 }.Draw(canvas, 400, 380);
        using var picture = SKImage.FromBitmap(bitmap);
        return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
