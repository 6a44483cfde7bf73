namespace Engine;

/// <summary>Plays one movement on demand: for a shine, a shake or a hop that has no states.</summary>
public sealed class ClipPlayer(float length, Action<float> pose, Clock clock = Clock.Game) : Component
{
    public float length { get; } = length;
    public float speed = 1;
    public event Action? finished;
    float time;

    public bool isPlaying { get; private set; }

    public void Play()
    {
        time = 0;
        isPlaying = true;
        pose(0);
    }

    public void Stop() => isPlaying = false;

    /// <summary>Stops and shows the beginning.</summary>
    public void Rewind() => Sample(0);

    /// <summary>Stops and shows a part of the way, 0 to 1.</summary>
    public void Sample(float at)
    {
        isPlaying = false;
        pose(at);
    }

    protected internal override void OnAnimate()
    {
        if (!isPlaying) return;
        time += Time.Delta(clock) * speed;
        pose(length > 0 ? Math.Clamp(time / length, 0, 1) : 1);
        if (time < length) return;
        isPlaying = false;
        finished?.Invoke();
    }
}

/// <summary>Plays the clip of its object once, or again and again with a pause between.</summary>
public sealed class AnimationController : Component
{
    public bool playOnStart = true;
    /// <summary>Seconds between the end of one play and the next; below 0 it doesn't begin by itself.</summary>
    public float playInterval;
    public float playOffset;
    Routine? loop;

    public ClipPlayer? animation => Get<ClipPlayer>();

    public void Play() => animation?.Play();

    public void PlayOnce(float playOffset = 0) => Wait.Seconds(playOffset).Then(() =>
    {
        if (this.Exists()) Play();
    });

    public void PlayLooping()
    {
        loop?.Stop();
        loop = Run(Loop());
    }

    public void Stop()
    {
        loop?.Stop();
        animation?.Stop();
    }

    protected internal override void OnStarted()
    {
        if (playOnStart && playInterval >= 0) PlayLooping();
    }

    IEnumerator<Wait?> Loop()
    {
        yield return Wait.Seconds(playOffset);
        var period = Wait.Seconds((animation?.length ?? 0) + playInterval);
        while (true)
        {
            Play();
            yield return period;
        }
    }
}
