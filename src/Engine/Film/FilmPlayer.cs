using SkiaSharp;

namespace Engine;

/// <summary>
/// Plays a film on real time, once. Whoever shows it takes its picture with every frame. It always ends, or tells of an error.
/// </summary>
[Order(50)]
public sealed class FilmPlayer : Component
{
    /// <summary>Seconds that a film may take to be prepared.</summary>
    const float LongestPreparation = 6;

    Task? preparing;
    bool wantsToPlay;
    long drawnFrame = -1;

    public Film? film;
    public float playbackSpeed = 1;

    /// <summary>The film can't be played; with the reason.</summary>
    public event Action<FilmPlayer, string>? errorReceived;
    public event Action<FilmPlayer>? prepareCompleted, endReached;

    public int width => film?.width ?? 0;
    public int height => film?.height ?? 0;
    public float length => film?.length ?? 0;
    public float time { get; private set; }
    public float timeLeft => Math.Max(0, length - time);
    public long frame => (long)(time * (film?.frameRate ?? 30));
    public long frameCount => (long)(length * (film?.frameRate ?? 30));
    public bool isPrepared => preparing is { IsCompletedSuccessfully: true };
    public bool isPlaying { get; private set; }

    /// <summary>The picture of this frame; null before there is one.</summary>
    public SKImage? picture { get; private set; }

    public void Prepare() => preparing ??= film?.Prepare() ?? Task.FromException(new InvalidOperationException("There is no film"));

    /// <summary>Goes on after a pause, and begins anew after the end.</summary>
    public void Play()
    {
        Prepare();
        if (isPlaying) return;
        wantsToPlay = true;
        Run(Begin());
    }

    public void Pause() => isPlaying = wantsToPlay = false;

    public void Stop()
    {
        (isPlaying, wantsToPlay) = (false, false);
        time = 0;
    }

    protected internal override void OnFrame()
    {
        if (!isPlaying) return;
        time = Math.Min(time + Time.unscaledDeltaTime * playbackSpeed, length);
        Try(() => film!.MoveTo(time));
        if (time < length || !isPlaying) return;
        isPlaying = false;
        endReached?.Invoke(this);
    }

    /// <summary>Draws the film once everything that it moves stands in its place.</summary>
    protected internal override void OnLateFrame()
    {
        if (!isPlaying || drawnFrame == frame) return;
        drawnFrame = frame;
        Try(() => picture = film!.Draw());
    }

    protected internal override void OnDestroyed() => film?.Dispose();

    IEnumerator<Wait?> Begin()
    {
        var waited = 0f;
        while (!preparing!.IsCompleted && waited < LongestPreparation)
        {
            yield return null;
            waited += Time.unscaledDeltaTime;
        }
        if (!wantsToPlay || isPlaying) yield break;
        if (isPrepared)
        {
            if (time >= length) (time, drawnFrame) = (0, -1);
            prepareCompleted?.Invoke(this);
            isPlaying = true;
        }
        else Fail(preparing.Exception?.InnerException?.Message ?? "It takes too long to begin");
    }

    void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Fail(error.Message);
        }
    }

    void Fail(string message)
    {
        isPlaying = wantsToPlay = false;
        errorReceived?.Invoke(this, message);
    }
}
