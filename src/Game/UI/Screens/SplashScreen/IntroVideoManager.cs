namespace Game;

/// <summary>Shows the film that tells a new player what this is all about.</summary>
public sealed partial class IntroVideoManager : Widget
{
    const float Portrait = 9 / 16f;

    public FilmPlayer videoPlayer;
    public RawImage videoTarget;
    public AspectFitter aspectRatioFitter;
    public PushButton skipButton;
    public int hideSkipAfterFrame;
    /// <summary>Closed until the film has a picture: what was there before is seen that long.</summary>
    public Group curtain;

    bool isVideoError, shouldSkip;

    static float windowShape => Math.Max(Screen.pixels.X / Screen.pixels.Y, Portrait);

    public event Action? started;

    protected override void OnCreated()
    {
        videoTarget.source = () => videoPlayer.picture;
        videoTarget.active = false;
        SetSkippable(false);
        videoPlayer.errorReceived += OnVideoError;
    }

    /// <summary>Ends with the film, with an error, or when the player has seen enough.</summary>
    public async Task Play()
    {
        videoTarget.active = true;
        videoPlayer.Play();
        Run(HideSkipButton());
        await Wait.Until(() => videoPlayer.picture != null || isVideoError || shouldSkip || !this.Exists());
        curtain.opacity = 1;
        started?.Invoke();
        await Wait.While(() => videoPlayer.isPlaying && !isVideoError && !shouldSkip && this.Exists());
    }

    public void SetSkippable(bool skippable)
    {
        if (!skippable) skipButton.active = false;
        else if (videoPlayer.frame < hideSkipAfterFrame) skipButton.active = true;
    }

    public void Skip() => shouldSkip = true;

    void SkipByKey()
    {
        if (skipButton.active) Skip();
    }

    /// <summary>The film goes on in the shape that the window has now.</summary>
    void FitWindow()
    {
        ((IntroFilm)videoPlayer.film!).Reshape(windowShape);
        SetDimensions(videoPlayer.width, videoPlayer.height);
    }

    /// <summary>A wide screen sees the whole film, a narrow one its middle.</summary>
    void SetDimensions(int width, int height)
    {
        var (screen, video) = (Screen.pixels.X / Screen.pixels.Y, width / (float)height);
        (aspectRatioFitter.ratio, aspectRatioFitter.mode) = (video, AspectMode.FitInParent);
        // A film that was made for a wide window fills it.
        if (video > 1 || screen > video && screen < Portrait) aspectRatioFitter.mode = AspectMode.EnvelopeParent;
        else if (screen > video)
        {
            var beyond = (Portrait / video - 1) * 0.5f;
            (videoTarget.rectTransform.anchorMin, videoTarget.rectTransform.anchorMax) = (new(0, -beyond), new(1, 1 + beyond));
        }
    }

    IEnumerator<Wait?> HideSkipButton()
    {
        while (videoPlayer.frame < hideSkipAfterFrame) yield return null;
        skipButton.active = false;
    }

    void OnVideoError(FilmPlayer player, string message)
    {
        Log.Error($"Intro video error: {message}");
        player.Stop();
        isVideoError = true;
    }
}
