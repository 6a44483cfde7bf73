/*
 * Gives sounds random variation and tells callers when a one-shot's time is up. SimpleAudioEvent
 * draws a clip, a volume and, in Play, a pitch, then hands them to AudioPlayer, which checks the
 * switch for sounds. AudioSourceController goes the same way for its object's own source, and
 * AudioPlayer.PlayOneShot answers with an AudioOneShot.
 */
namespace Game;

public readonly record struct MinMaxFloat(float min, float max)
{
    /// <summary>
    /// Equal ends mean no variation. The type needs its full name, since Random alone is this
    /// method here.
    /// </summary>
    public float Random() => float.Lerp(min, max, System.Random.Shared.NextSingle());
}

/// <summary>A sound that is a little different each time.</summary>
public abstract class AudioEvent
{
    public virtual void Play(SoundSource source) { }
    public virtual void PlayOneShot(SoundSource source, float volumeScale = 1) { }
}

public sealed class SimpleAudioEvent(params SoundClip[] clips) : AudioEvent
{
    public SoundClip[] clips = clips;
    public MinMaxFloat volume = new(1, 1), pitch = new(1, 1);

    public override void Play(SoundSource source)
    {
        if (clips.Length == 0) return;
        // AudioPlayer.Play leaves the volume alone, so it is set here. It overwrites the pitch, so
        // that goes along as an argument.
        source.volume = volume.Random();
        var drawnPitch = pitch.Random();
        AudioPlayer.Play(source, clips[Random.Shared.Next(clips.Length)], pitch: drawnPitch);
    }

    public override void PlayOneShot(SoundSource source, float volumeScale = 1)
    {
        if (clips.Length == 0) return;
        // The source may be playing other sounds, so its own volume and pitch stay as they are.
        var drawnVolume = volume.Random();
        AudioPlayer.PlayOneShot(source, clips[Random.Shared.Next(clips.Length)], drawnVolume * volumeScale);
    }
}

/// <summary>Tells when a one-shot is over.</summary>
public sealed class AudioOneShot
{
    public SoundSource? audioSource { get; }
    public SoundClip? audioClip { get; }
    public bool isPlaying { get; private set; }

    public AudioOneShot() { }

    public AudioOneShot(SoundSource source, SoundClip clip)
    {
        (audioSource, audioClip, isPlaying) = (source, clip, true);
        // A timer on the player: stopping the source doesn't end it sooner.
        AudioPlayer.instance?.Run(End(clip.length));
    }

    IEnumerator<Wait?> End(float length)
    {
        yield return Wait.Seconds(length);
        isPlaying = false;
    }
}

/// <summary>Lets an object's own source obey the switch for sounds.</summary>
public class AudioSourceController : Component
{
    public SoundSource? audioSource;
    public SoundClip? audioClip;
    public bool playOnAwake;

    protected override void OnCreated()
    {
        audioSource = Get<SoundSource>();
        if (audioSource != null) audioSource.playOnAwake = playOnAwake;
    }

    protected override void OnActivated()
    {
        if (playOnAwake) PlayClip(audioClip != null);
    }

    public void PlayClip(bool forceRestart = true)
    {
        if (audioSource == null) return;
        // A source already playing isn't restarted, even with forceRestart.
        if (audioSource.isPlaying) AudioPlayer.UnPause(audioSource);
        else AudioPlayer.Play(audioSource, audioClip, forceRestart);
    }

    public void StopClip() => audioSource?.Stop();
    public void PauseClip() => audioSource?.Pause();
}
