/*
 * Picks the caption's text once, then watches the film's frame and fires the animator's start and
 * finish triggers, after which it switches itself off.
 */
namespace Game;

/// <summary>One line of the story, between two frames of the film.</summary>
public sealed class IntroVideoText : Component
{
    const string FALLBACK_LANGUAGE = "en", startTrigger = "start", finishTrigger = "finish";

    public readonly record struct LocalizedText(string language, string message);

    public Label text;
    public Animator animator;
    public FilmPlayer videoPlayer;
    public int startFrame, endFrame;
    public List<LocalizedText> localizedTexts = [];

    bool started;

    protected override void OnStarted()
    {
        var language = AppLocalStorage.instance?.languageCode;
        text.text = Find(language) ?? Find(FALLBACK_LANGUAGE) ?? "";
    }

    protected override void OnFrame()
    {
        var frame = videoPlayer.frame;
        // At or past, not equal: the film may skip frames, and a leap over both ends fires both
        // triggers in one call.
        if (!started && frame >= startFrame)
        {
            animator.SetTrigger(startTrigger);
            text.SetBestSize(reduceOnly: true);
            started = true;
        }
        if (!started || frame < endFrame) return;
        animator.SetTrigger(finishTrigger);
        enabled = false;
    }

    /// <summary>
    /// No match gives a default struct with a null message, so ?? goes on to the next choice.
    /// </summary>
    string? Find(string? language) => localizedTexts.Find(each => each.language == language).message;
}
