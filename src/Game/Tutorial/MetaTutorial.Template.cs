namespace Game;

partial class MetaTutorial
{
    const string WriteState = "Write";
    const float WritingSeconds = 0.9f, FocusSeconds = 0.45f, Syllable = 0.18f, Way = 500;
    /// <summary>Between these heights the tutor hides what lies behind him.</summary>
    const float Feet = 200, Head = 650;
    /// <summary>How much higher the tutor can stand instead.</summary>
    static readonly float[] places = [0, 860, 1200];
    readonly RichTextTypeWriter writer = new();
    FocusShader dark;

    /// <summary>
    /// The tutor looks up from behind the bottom bar. Only as long as he is there the screen behind takes no touches. One
    /// goes on by a tap anywhere, on his words, too.
    /// </summary>
    [Template("MetaTutorial")]
    void Build()
    {
        var (all, group, speech) = (new Box { name = "Lesson" }.Fill(), new Group(), new Speech());
        (bubbleText, bubbleHeaderText) = (speech.text, speech.headerText);
        bubbleText.Add(writer);
        (bubbleText.autoSize, bubbleHeaderText.autoSize, bubbleText.fontSizeMax) = (false, false, 42);
        faceImage = Kit.Face(Portraits.Tutor, PortraitForm.Bare);
        cavemanSprite = Portraits.Get(Portraits.Hermit, PortraitForm.Bare);
        dark = Address.Instantiate<FocusShader>("FocusShader")!;
        (dark.duration, dark.floor) = (FocusSeconds, BottomPanel.Height + dark.distance / 2);
        backgroundButton = new Button(OnClickBackground) { name = "Go on", takesTouches = true };
        tutor = new Box { name = "Tutor" }.Fill().With(new Group { takesTouches = false }, faceImage.At(16, 180, 330, 330, 0, 0),
            speech.At(-28, 360, 740, 290, 1, 0), Kit.Hint(Keys.Tap_to_resume).At(-28, 270, 0, 66, 1, 0));
        this.Fill().Add(new Canvas(Layer.Popups),
            all.With(group, backgroundButton.FillWindow().With(dark, new BackKey(OnClickBackground, OnClickBackground)), tutor),
            animator = new Animator(Clock.Real).Switch(SHOW_BOOL, 0.26f, t =>
            {
                all.active = t > 0;
                group.opacity = Math.Min(1, t * 2);
                tutor.shift = new(0, -Way * (1 - Ease.OutBack(t, 0.04f)));
            }, on: "Shown", off: "Hidden"));
        animator.On(WriteState, WritingSeconds, t => writer.revealedTextFraction = 100 * t, OnAnimEventStopBubbleTextSfx);
        for (var time = 0f; time < WritingSeconds; time += Syllable) animator.At(time, OnAnimEventPlayBubbleTextSfx);
    }
}
