/*
 * Builds the ad: a ground in the sponsor's colour that fills the window and takes touches, the
 * poster over a glow, a progress bar and a hidden button. Build sets the bar and button that Play
 * later drives, so it has to run before the countdown. Arrange moves the same widgets about for
 * wide and narrow windows.
 */
namespace Game;

partial class SponsorSpot
{
    [Template("Popups/SponsorSpot")]
    void Build()
    {
        Get<Canvas>()!.DestroyComponent();
        // Above the loading bar of whoever waits for it.
        Add(new Canvas(Layer.Connection));
        var sponsors = SponsorPictures.names.ToArray();
        // The counter is static, so the sponsors take turns from one spot to the next: with three
        // names, a count of 4 picks index 1 and leaves 5 behind.
        var sponsor = sponsors[shown++ % sponsors.Length];
        var (ground, window) = (new Image(Skins.Plain) { color = SponsorPictures.LookOf(sponsor).face, takesTouches = true },
            new Box { name = "Window" }.Fill());
        progress = Kit.Bar(Look.Yellow, framed: true);
        continueButton = Kit.Button(Keys.Continue, OnClickClose);
        continueButton.active = false;
        continueButton.shines = true;
        var (glow, poster) = (Kit.Glow(), new Image(SponsorPictures.Poster(sponsor)) { takesTouches = false });
        window.Add(glow, poster, progress, continueButton,
            Kit.IconButton("close", OnClickClose).At(-30, -30, 104, 108, 1, 1));
        Add(ground.FillWindow(), new Spread(Arrange).With(window), animator = Motion.Popup(window, ground, OnAnimEventFinishClosing));

        // In a wide window the sponsor's picture stands on the left, and the words over the button on the right.
        void Arrange(bool isWide)
        {
            const float Aside = 620;
            glow.At(isWide ? -Aside - 40 : 0, isWide ? 0 : 330, 1700, 1700).scale = isWide ? 1.5f : 1;
            if (isWide) poster.Fill();
            else poster.At(0, 60, Screen.Width, 1060);
            progress.At(isWide ? Aside : 0, isWide ? -260 : 170, 700, 62, 0.5f, isWide ? 0.5f : 0);
            continueButton.At(isWide ? Aside : 0, isWide ? -290 : 120, 700, 156, 0.5f, isWide ? 0.5f : 0);
        }
    }
}
