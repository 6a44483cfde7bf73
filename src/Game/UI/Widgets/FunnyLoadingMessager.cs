namespace Game;

/// <summary>Says what is going on behind the scenes, more or less: one message after the other, each lit up from left to right.</summary>
public class FunnyLoadingMessager : Widget
{
    const float Seconds = 4.2f, Fade = 0.08f, Lit = 0.75f;

    public StringList loadingMessagesList = new([
        .. Enumerable.Range(1, 8).Select(static i => $"loading_text_{i}"),
        .. Enumerable.Range(1, 16).Select(static i => $"loading_text_fun_{i}"),
        .. Enumerable.Range(1, 4).Select(static i => $"loading_text_hint_{i}")]);
    public readonly Label loadingText, loadingTextOverlay;
    readonly Mask rectMask = new();
    readonly Group canvasGroup = new() { opacity = 0 };
    readonly ClipPlayer animation;
    readonly List<int> notShown = [];

    public FunnyLoadingMessager()
    {
        loadingText = Message(0.55f);
        loadingTextOverlay = Message(1);
        animation = new(Seconds, Pose);
        Add(canvasGroup, animation, loadingText.Fill(), new Box { name = "Lit" }.Fill().With(rectMask, loadingTextOverlay.Fill()));
    }

    /// <summary>How much of the message is lit, 0 to 1.</summary>
    public float overlayPercentage { get; private set; }

    static Label Message(float opacity) => new("", Lettering.Body.Outlined() with { color = Palette.White.Fade(opacity) })
    {
        align = TextAlign.Center, autoSize = true, maxLines = 2,
    };

    protected override void OnStarted() => Run(ShowMessages());

    IEnumerator<Wait?> ShowMessages()
    {
        yield return Wait.Seconds(1);
        var message = Wait.Seconds(Seconds);
        while (loadingMessagesList.Count > 0)
        {
            loadingText.text = loadingTextOverlay.text = loadingMessagesList[DrawMessage()].TryTranslate();
            animation.Play();
            yield return message;
        }
    }

    /// <summary>None comes again before all were seen.</summary>
    int DrawMessage()
    {
        if (notShown.Count == 0) notShown.AddRange(Enumerable.Range(0, loadingMessagesList.Count));
        var at = Random.Shared.Next(notShown.Count);
        var message = notShown[at];
        notShown.RemoveAt(at);
        return message;
    }

    void Pose(float t)
    {
        canvasGroup.opacity = Math.Clamp(Math.Min(t, 1 - t) / Fade, 0, 1);
        overlayPercentage = Math.Clamp((t - Fade) / (Lit - Fade), 0, 1);
        // Only where the text is: its light should begin with the first letter.
        var (width, text) = (rectTransform.size.X, loadingTextOverlay.laidOut.bounds);
        rectMask.insets = new(0, 0, width - text.Left - text.Width * overlayPercentage, 0);
    }
}
