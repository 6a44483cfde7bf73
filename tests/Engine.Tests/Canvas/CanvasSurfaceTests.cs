/*
 * Checks CanvasSurface by drawing into memory and reading the pixels back, or by counting how
 * often a Picture's paint callback runs. Painted pictures are kept and used again within the byte
 * limit pictureBytes, and several tests are about when one must be painted anew. Drawing lies
 * between Begin and End, and the snapshot is taken after End.
 */
using Engine;
using SkiaSharp;

namespace Tests.Canvas;

public class CanvasSurfaceTests
{
    static readonly SKColor red = new(255, 0, 0), blue = new(0, 0, 255);

    /// <summary>
    /// The size is in pixels, while the callback draws in units multiplied by the scale: 60 pixels
    /// at 1.5 are 40 units wide. The result is indexed by x, then y, and white means untouched.
    /// </summary>
    static SKColor[,] Draw(int size, float scale, Action<CanvasSurface> draw)
    {
        using var canvas = CanvasSurface.InMemory(size, size);
        canvas.Begin(scale);
        canvas.Clear(SKColors.White);
        draw(canvas);
        canvas.End();
        using var image = canvas.Snapshot();
        using var bitmap = SKBitmap.FromImage(image);
        var pixels = new SKColor[size, size];
        for (var x = 0; x < size; x++)
            for (var y = 0; y < size; y++) pixels[x, y] = bitmap.GetPixel(x, y);
        return pixels;
    }

    [Fact]
    public void APictureIsPaintedOnceForEachSizeAndHasSharpEdges()
    {
        var painted = 0;
        var picture = new Picture((canvas, size) =>
        {
            painted++;
            using var paint = new SKPaint { Color = blue, IsAntialias = true };
            canvas.DrawRect(SKRect.Create(size), paint);
        }) { bleed = 3 };
        var pixels = Draw(60, 1.5f, canvas =>
        {
            canvas.Draw(picture, SKRect.Create(3.1f, 3.3f, 10, 10));
            canvas.Draw(picture, SKRect.Create(20, 3, 10, 10), red);
            canvas.Draw(picture, SKRect.Create(3, 20, 12, 10));
            canvas.skia.Scale(0.5f);
            canvas.Draw(picture, SKRect.Create(6, 60, 20, 20)); // as large as the first, but with finer lines
        });
        // The first two share one painting of 15 by 15 pixels, as the tint is no reason to paint
        // again. The wider one needs its own, and so does the last: 20 units at 0.75 are 15 pixels
        // too, but at another scale.
        Assert.Equal(3, painted);
        // 3.1 units are 4.65 pixels. The picture is moved to the whole pixel 5 and fills 5 to 19,
        // with no half-covered column on either side.
        Assert.Equal((SKColors.White, blue, blue, SKColors.White), (pixels[4, 10], pixels[5, 10], pixels[19, 10], pixels[20, 10]));
        Assert.Equal(SKColors.Black, pixels[35, 10]); // blue seen through red
    }

    [Fact]
    public void BeyondTheLimitTheLongestUnusedPicturesAreForgotten()
    {
        List<int> painted = [];
        var pictures = Enumerable.Range(0, 6).Select(i => new Picture((_, _) => painted.Add(i))).ToArray();
        using var canvas = CanvasSurface.InMemory(10, 10);
        // A picture of 100 by 100 takes four bytes a pixel, 40,000 in all.
        canvas.pictureBytes = 4 * 100 * 100 * 4; // four of them
        void Frame(params int[] shown)
        {
            canvas.Begin(1);
            foreach (var i in shown) canvas.Draw(pictures[i], SKRect.Create(100, 100));
            canvas.End();
        }
        // Picture 0 is used in each frame and stays. Of the others the last three, 3, 4 and 5, are
        // left, so only 1 is painted again below.
        for (var i = 0; i < 6; i++) Frame(0, i);
        painted.Clear();
        Frame(0, 5, 1);
        Assert.Equal([1], painted);
    }

    [Fact]
    public void NoPictureGetsThePlaceOfOneThatIsStillKept()
    {
        // The fixed seed repeats the same sequence in each run.
        var random = new Random(1);
        (Picture picture, int size, SKColor color)[] all = [.. Enumerable.Range(0, 60).Select(i =>
        {
            var color = new SKColor((byte)(i * 4), 100, 200);
            return (new Picture((canvas, _) => canvas.Clear(color)), random.Next(20, 200), color);
        })];
        using var canvas = CanvasSurface.InMemory(200, 200, inMotion: true);
        // All 60 pictures would need roughly 3.5 million bytes, so room has to be freed and filled
        // again all the time.
        canvas.pictureBytes = 1 << 20;
        for (var frame = 0; frame < 400; frame++)
        {
            var (picture, size, color) = all[random.Next(all.Length)];
            canvas.Begin(1);
            canvas.Draw(picture, SKRect.Create(size, size));
            canvas.End();
            using var image = canvas.Snapshot();
            using var seen = image.PeekPixels();
            // Each picture has a colour of its own, so if another one had been painted over part
            // of its place, a corner would show it.
            Assert.Equal((color, color), (seen.GetPixelColor(0, 0), seen.GetPixelColor(size - 1, size - 1)));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMaskCutsWhatItsLayerHolds(bool inverted)
    {
        var pixels = Draw(20, 1, canvas =>
        {
            canvas.Layer();
            canvas.Fill(new(0, 0, 20, 20), blue);
            canvas.MaskLayer(inverted);
            // Only where the mask is painted counts, not its colour: the left half keeps the blue,
            // or loses it when inverted.
            canvas.Fill(new(0, 0, 10, 20), red);
            // The first Restore ends the mask, the second the layer it cuts.
            canvas.Restore();
            canvas.Restore();
        });
        Assert.Equal(inverted ? (SKColors.White, blue) : (blue, SKColors.White), (pixels[5, 5], pixels[15, 5]));
    }

    [Fact]
    public void AStretchedPictureKeepsItsEdges()
    {
        var bar = new Picture((canvas, size) =>
        {
            using var paint = new SKPaint { Color = red };
            canvas.DrawRect(SKRect.Create(size), paint);
            paint.Color = blue;
            canvas.DrawRect(new(4, 4, size.Width - 4, size.Height - 4), paint);
        }) { size = new(12, 12), edges = new(4) };
        // The borders stay 4 pixels wide and only the middle stretches. Plain scaling by 40/12
        // would make them about 13 wide, and pixel 4 would be red.
        var pixels = Draw(40, 1, canvas => canvas.Draw(bar, SKRect.Create(0, 0, 40, 12)));
        Assert.Equal((red, blue, blue, red), (pixels[3, 6], pixels[4, 6], pixels[35, 6], pixels[36, 6]));
    }
}
