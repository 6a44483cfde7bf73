/*
 * Builds the widgets of the lessons and fills the fields through which the rest of the class
 * drives them. Build puts the film, the dark overlay and the film's frame on a canvas, together
 * with four prompts that each have their own method and Animator. The lessons start the animations
 * by name through SetTrigger, so a name given to On must be the same there. The animators run on
 * the real clock, since a lesson may hold game time at 0. OnCreated already uses these fields, so
 * Build has to run before it.
 */
namespace Game;

partial class MinigameTutorial
{
    const float FilmSize = 860;

    void Build()
    {
        this.Fill();
        var film = new RawImage { name = "Film", takesTouches = false };
        followVideo = new() { film = new SlipstreamFilm() };
        // Asked through a function, so the frame gets whatever picture the player has at that
        // moment.
        film.source = () => followVideo.picture;
        followAfterVideoText = Kit.Line(Keys.Tap_to_resume, Lettering.Title.Outlined(), TextAlign.Center);
        followAfterVideoText.Add(afterVideo = new Group { takesTouches = false });
        Add(new Canvas(order: 10), followVideo,
            followOverlay = new Image(Skins.Plain) { name = "Dark", color = Palette.Deep }.FillWindow(),
            followAfterVideoText.At(0, 300, 900, 100),
            new Box { name = "Film frame" }.At(0, 190, FilmSize + 36, FilmSize + 36).With(videoRenderer = new Group(),
                new Image(Skins.WhiteCard) { takesTouches = false }.Fill(0, 0, 0, -9), film.Fill(18, 18, 18, 18),
                Kit.Text(Keys.Cyclist_tutorial_minigame, Lettering.Heading.Outlined(), TextAlign.Center).At(0, -210, 960, 180, 0.5f, 0)),
            Bubble(), DragPrompt(), TapPrompt(), FullSpeed());
    }

    /// <summary>The trainer says it, from the left.</summary>
    Box Bubble()
    {
        const float Way = 1200;
        var (bubble, group) = (new Box { name = "Bubble" }.At(0, -500, 1040, 400), new Group { opacity = 0, takesTouches = false });
        // The bubble also fades, for a wide window shows what lies beside the canvas.
        void Show(float shift, float opacity) => (bubble.shift, group.opacity) = (new(shift, 0), MathF.Min(opacity, 1));
        // The text is kept in a field because TeachFollowing changes it after the film. Rolling
        // in, the shift goes from -1200 to 0 and the opacity is full after a quarter of the time;
        // rolling off, the shift goes on to 1200 while the bubble fades.
        return bubble.With(group,
            Kit.Face(Portraits.Tutor, PortraitForm.Bare).At(0, 60, 280, 280, 0, 0),
            new Image(Skins.Speech) { takesTouches = false }.At(-10, 150, 770, 236, 1, 0).With(
                (dragBubbleText = Kit.Text(Keys.Steer_tutorial, Lettering.Body.Sized(42) with { weight = FontWeight.Bold }))
                    .Fill(40, 18, 36, 26)),
            Kit.Hint(Keys.Drag_to_steer).At(-10, 40, 0, 66, 1, 0),
            dragBubbleAnimator = new Animator(Clock.Real)
                .On("RollBackToStart", 0.7f, t => Show(-Way * (1 - Ease.OutBack(t, 0.04f)), t * 4))
                .On("RollRight", 0.35f, t => Show(Way * Ease.In(t), 1 - t)));
    }

    /// <summary>A hand that goes from side to side where one drags.</summary>
    Box DragPrompt()
    {
        const float Way = 130;
        var (group, hand) = (new Group { opacity = 0, takesTouches = false }, Kit.Icon("handPressed"));
        var prompt = new Box { name = "Drag" }.At(-340, -738, 300, 300);
        // Hide multiplies the opacity that is there, so a hint that is still fading in goes out
        // from its present value without a jump to full.
        return prompt.With(group, new Image(Skins.Joystick) { takesTouches = false }.Fill(), hand.At(10, -50, 160, 160),
            Kit.Hint(Keys.Drag_to_steer).At(-10, 84, 0, 66, 0, 1),
            Motion.Sway(t => hand.shift = new(Way * t, 0)),
            dragCyclistAnimator = new Animator(Clock.Real).On("Show", 0.25f, t => group.opacity = t)
                .On("Hide", 0.2f, t => group.opacity *= 1 - t));
    }

    Box TapPrompt()
    {
        var group = new Group { opacity = 0, takesTouches = false };
        var text = Kit.Text(Keys.Tap_sprint, Lettering.Display.Sized(92).Outlined(Look.Green.lip), TextAlign.Center);
        var prompt = new Box { name = "Tap" }.At(0, 300, 1000, 210);
        // Hide starts from full opacity, which suits only a prompt that is shown; the callers test
        // tapShown first.
        return prompt.With(group, text.Top(0, 130), Kit.Hint(Keys.Tap_sprint_keys).At(0, 10, 0, 66, 0.5f, 0), Motion.Pulse(text),
            tapSprintAnimator = new Animator(Clock.Real).On("Show", 0.25f, t => group.opacity = t)
                .On("Hide", 0.06f, t => group.opacity = 1 - t));
    }

    Box FullSpeed()
    {
        var text = Kit.Line(Keys.Full_speed, Lettering.Display.Sized(104).Outlined(Look.Red.lip), TextAlign.Center);
        // Scale 0 keeps the prompt out of sight until Show, and Hide brings it back to 0.
        var prompt = new Box { name = "Full speed", scale = 0 }.At(0, 290, 1000, 256);
        return prompt.With(text.Top(0, 150),
            new Image(Skins.RacePanel) { takesTouches = false }.Bottom(0, 104, left: 150, right: 150).With(
                Kit.Text(Keys.Cyclist_tutorial_minigame_stamina, Lettering.Label.Sized(32).In(Palette.White), TextAlign.Center)
                    .Fill(24, 8, 24, 8)),
            maxSpeedAnimator = new Animator(Clock.Real).On("Show", 0.2f, t => prompt.scale = Ease.OutBack(t, 0.2f))
                .On("Hide", 0.15f, t => prompt.scale = 1 - t));
    }
}
