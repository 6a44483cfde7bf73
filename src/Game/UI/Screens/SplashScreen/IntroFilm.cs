using SkiaSharp;

namespace Game;

sealed class IntroFilm : Film
{
    public static readonly (string key, float from, float to)[] lines =
    [
        (Keys.intro_text1, 0.3f, 2.4f), (Keys.intro_text2, 2.7f, 4.7f), (Keys.intro_text3, 5, 7.2f), (Keys.intro_text4, 7.6f, 8.7f), (Keys.intro_text5, 9, 11.4f),
    ];
    readonly SKBitmap b = new(540, 960);
    public override int width => 540;
    public override int height => 960;
    public override float length => 11.8f;
    public override SKImage Draw() => SKImage.FromBitmap(b);
}
