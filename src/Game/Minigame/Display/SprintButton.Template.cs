/*
 * Builds the sprint button's picture, its word and its two animations. "Show" lets the whole
 * button pop up, and "OnTap" pushes it down for the length of the clip.
 */
using SkiaSharp;

namespace Game;

partial class SprintButton
{
    const float Tilt = 9;

    void Build()
    {
        takesTouches = true;
        // The bicycle passes upright between left and right. ShowGain picks its side by the index
        // being odd or even, so an even number of pictures keeps the sides alternating when the
        // index wraps.
        cyclistIconSprites = [Leaning(0), Leaning(Tilt), Leaning(0), Leaning(-Tilt)];
        var face = new Box { name = "Face" };
        Add(cyclistButtonImage = new Image(Skins.SprintButton()) { takesTouches = false }.Fill(),
            face.Fill().With(cyclistImage = new Image { takesTouches = false }.At(0, 44, 170, 170),
                Kit.Line(Keys.Sprint.ToString().ToUpper(), Lettering.Title.Sized(66).Outlined(Palette.Ink), TextAlign.Center)
                    .At(0, -58, 300, 84)),
            sprintButtonAnimator = new Animator()
                .On("Show", 0.25f, t => scale = Ease.OutBack(t, 0.15f))
                .On("OnTap", 0.2f, t =>
                {
                    // A tap may cut "Show" short, which would leave the button at a partial size.
                    scale = 1;
                    cyclistButtonImage.sprite = Skins.SprintButton(pressed: t < 1);
                    face.shift = new(0, t < 1 ? -19 : 0);
                }));
    }

    static Picture Leaning(float angle) => new((canvas, box) =>
    {
        canvas.RotateDegrees(angle, box.Width / 2, box.Height / 2);
        Icons.Get("bike").Paint(canvas, SKRect.Create(box));
    }) { bleed = 12 };
}
