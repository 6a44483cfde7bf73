/*
 * Builds the widgets of the intro: film, captions, skip button and curtain. The film comes first,
 * because its frame count and frame rate decide when the button goes and when captions show. The
 * page's layout callback places things again for a wide or narrow window and reshapes the film to
 * match. Each caption is a box with its own animator, triggered by an IntroVideoText that watches
 * the film's frames.
 */
namespace Game;

partial class IntroVideoManager
{
    /// <summary>
    /// Length of a caption's fade in, and of its fade out.
    /// </summary>
    const float Reading = 0.25f;

    void Build()
    {
        this.Fill();
        videoPlayer = new() { film = new IntroFilm(windowShape) };
        aspectRatioFitter = new();
        videoTarget = new RawImage { name = "Film" };
        videoTarget.Add(aspectRatioFitter);
        var screen = new Box { name = "Screen" }.With(videoTarget.Fill());
        skipButton = Kit.Button(Keys.Skip, Skip, Look.White, icon: "next");
        // The button goes 20 frames before the end.
        hideSkipAfterFrame = (int)(videoPlayer.frameCount - 20);
        Box[] lines = [.. IntroFilm.lines.Select(line => MakeLine(line.key, line.from, line.to))];
        Spread? page = null;
        Add(videoPlayer, new BackKey(SkipByKey), curtain = new Group { opacity = 0 },
            new Image(Skins.Plain) { color = Palette.Ink }.FillWindow(),
            page = new Spread(isWide =>
            {
                // The callback reads page, so it may run only after the Spread has been assigned.
                screen.Fill(-page!.beyond, 0, -page.beyond, 0);
                // One line has room below what the film shows.
                foreach (var line in lines) line.Bottom(isWide ? 26 : 190, 190, left: 40, right: 40);
                skipButton.At(page.beyond - 28, -28, 330, 96, 1, 1);
                FitWindow();
            }).With(screen,
                new Image(Skins.BottomShade) { takesTouches = false }.Bottom(0, 620, -2000, -2000),
                skipButton).With(lines));
    }

    Box MakeLine(string key, float from, float to)
    {
        // Seconds become whole frame numbers below, rounded down: 0.2 s at 30 frames a second is
        // frame 6.
        var rate = videoPlayer.film!.frameRate;
        var label = Kit.Text("", Lettering.Heading.Sized(54).Outlined(), TextAlign.Center);
        var line = new Box { name = key }.With(new Group { opacity = 0 }, label.Fill(40, 10, 40, 10));
        var group = line.Get<Group>()!;
        var animator = new Animator(Clock.Real)
            .On("start", Reading, t => (group.opacity, line.shift) = (t, new(0, -40 * (1 - Ease.Out(t)))))
            .On("finish", Reading, t => group.opacity = 1 - t);
        line.Add(animator, new IntroVideoText
        {
            text = label, animator = animator, videoPlayer = videoPlayer, startFrame = (int)(from * rate), endFrame = (int)(to * rate),
            localizedTexts = [.. EmbeddedLanguages.GetAllLanguages()
                .Select(language => new IntroVideoText.LocalizedText(language.languageCode!, language[key] ?? ""))],
        });
        return line;
    }
}
