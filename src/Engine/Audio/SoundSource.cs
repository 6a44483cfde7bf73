namespace Engine;

/// <summary>
/// Plays a clip, and one-shots beside it. It keeps its own time by the frames, so sounds last as long where no device is.
/// </summary>
public sealed class SoundSource : Component
{
    const float SlowestPitch = 0.1f;
    Voice main = new();
    readonly List<Voice> shots = [];

    public SoundClip? clip;
    public float volume = 1, pitch = 1;
    /// <summary>0 sounds the same everywhere, 1 fades with the distance to the listener.</summary>
    public float spatialBlend;
    public bool loop;
    public bool playOnAwake;
    public MixerGroup? group;

    public bool isPaused { get; private set; }
    public bool isPlaying => !isPaused && (main.playing || shots.Count > 0);
    /// <summary>One-shots that still sound.</summary>
    public int shotCount => shots.Count;
    /// <summary>Seconds into the clip.</summary>
    public float time { get => main.position; set => main.Seek(value); }

    public void Play()
    {
        if (clip == null || !isActiveAndEnabled) return;
        isPaused = false;
        // The last one fades out while the next begins.
        main.Stop();
        main = new();
        main.Start(clip, 1, loop);
        Follow();
    }

    public void PlayOneShot(SoundClip? shot, float volumeScale = 1)
    {
        // Twice in one moment, a sound would only be too loud.
        if (shot == null || !isActiveAndEnabled || shots.Exists(other => other.HasJustBegun(shot))) return;
        var voice = new Voice();
        voice.Start(shot, volumeScale, false);
        shots.Add(voice);
        Follow();
    }

    public void Pause()
    {
        isPaused = true;
        Follow();
    }

    public void UnPause()
    {
        isPaused = false;
        Follow();
    }

    public void Stop()
    {
        isPaused = false;
        main.Stop();
        foreach (var shot in shots) shot.Stop();
        shots.Clear();
    }

    protected internal override void OnActivated()
    {
        if (playOnAwake) Play();
    }

    protected internal override void OnDeactivated() => Stop();

    protected internal override void OnAnimate()
    {
        if (isPaused) return;
        main.Advance(Time.unscaledDeltaTime * Math.Abs(pitch), loop);
        for (var i = shots.Count - 1; i >= 0; i--)
        {
            shots[i].Advance(Time.unscaledDeltaTime * Math.Abs(pitch), false);
            if (!shots[i].playing) shots.RemoveAt(i);
        }
        Follow();
    }

    void Follow()
    {
        // What stands still isn't heard, but would hold the loudspeaker's membrane aside.
        var gain = isPaused ? 0 : volume * (group?.gain ?? 1) * Speaker.listenerVolume * Math.Min(1, Math.Abs(pitch) / SlowestPitch);
        var pan = 0f;
        if (spatialBlend > 0) (gain, pan) = Speaker.Place(transform.position, gain, spatialBlend);
        main.Follow(gain, isPaused ? 0 : Math.Abs(pitch), pan);
        foreach (var shot in shots) shot.Follow(gain, isPaused ? 0 : Math.Abs(pitch), pan);
    }
}
