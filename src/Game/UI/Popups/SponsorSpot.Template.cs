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
        var sponsor = sponsors[shown++ % sponsors.Length];
        var (ground, window) = (new Image(Skins.Plain) { color = SponsorPictures.LookOf(sponsor).face, takesTouches = true },
            new Box { name = "Window" }.Fill());
        progress = Kit.Bar(Look.Yellow, framed: true);
        continueButton = Kit.Button(Keys.Continue, OnClickClose);
        continueButton.active = false;
        continueButton.shines = true;
        window.Add(Kit.Glow().At(0, 330, 1700, 1700),
            new Image(SponsorPictures.Poster(sponsor)) { takesTouches = false }.At(0, 60, Screen.Width, 1060),
            progress.Bottom(170, 62, -350, -350).Across(0.5f, 0.5f), continueButton.Bottom(120, 156, -350, -350).Across(0.5f, 0.5f),
            Kit.IconButton("close", OnClickClose).At(-30, -30, 104, 108, 1, 1));
        Add(ground.FillWindow(), new Spread().With(window), animator = Motion.Popup(window, ground, OnAnimEventFinishClosing));
    }
}
