/*
 * Builds the layers of the loading bar and starts with the picture, the backdrop and the curtain
 * switched off. ShowBackground turns on the picture, WaitAndShow may turn on the backdrop, and
 * DoFadeOut may put the curtain in its place, whose hole Open then widens.
 */
using SkiaSharp;

namespace Game;

partial class LoadingBar
{
    RawImage customPicture;
    /// <summary>In place of the dark, where nothing shall be seen of what is behind.</summary>
    Backdrop backdrop;
    /// <summary>Takes the backdrop's place in the end, and opens from the middle.</summary>
    InvertedMaskImage curtain;
    readonly Box hole = new();
    readonly Group front = new();

    [Template("LoadingBar")]
    void Build()
    {
        this.Fill();
        background = new Image(Skins.Plain) { color = Palette.Dim, name = "Background", takesTouches = true };
        customPicture = new RawImage { active = false, name = "Picture" };
        backdrop = Kit.Backdrop(Hue.Race);
        // It wears the backdrop's own sprite, so that the exchange at the end shows no jump.
        curtain = new(backdrop.sprite) { mask = hole.rectTransform, name = "Curtain", takesTouches = false };
        backdrop.active = curtain.active = false;
        barText = Kit.Line(default, Lettering.Heading.In(Palette.White).Outlined(), TextAlign.Center);
        progressBar = Kit.Bar(Look.Yellow, framed: true);
        progressText = progressBar.label;
        Add(new Canvas(Layer.Loading), canvasGroup = new Group(), background.FillWindow(), backdrop, curtain.FillWindow().With(hole),
            customPicture.FillWindow(), new Box { name = "Front" }.Fill().With(front, Kit.Spinner().At(0, 110, 190, 190),
                barText.At(0, -60, 900, 70), progressBar.At(0, -150, 700, 62)));
    }

    /// <summary>
    /// Must come before WaitAndShow, which leaves the backdrop off for a picture only if that is
    /// already active.
    /// </summary>
    void ShowBackground(SKImage picture)
    {
        customPicture.texture = picture;
        customPicture.active = true;
    }
}
