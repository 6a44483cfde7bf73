/*
 * Plays, pauses and stops a sound source with regard to one clip, so that a caller can leave a
 * source alone while it holds another clip.
 */
namespace Game;

public static partial class EngineExtensions
{
    public static void Play(this SoundSource source, SoundClip? clip, bool forceRestart = true, bool forceClip = true,
        bool playIfNull = false)
    {
        if (clip == null && !playIfNull) return;
        // An idle source takes the new clip even without forceClip, which only protects a clip
        // that is still playing.
        if (clip != null && !source.isPlaying) source.clip = clip;
        else if (clip != null && source.clip != clip)
        {
            // Another clip keeps playing unless it may be replaced.
            if (!forceClip) return;
            source.clip = clip;
            forceRestart = true;
        }
        // A playing source starts over only with forceRestart; without it, the same clip simply
        // runs on.
        if (!source.isPlaying || forceRestart && (forceClip || source.clip == clip)) source.Play();
    }

    public static void Pause(this SoundSource source, SoundClip? clip, bool pauseIfNull = false)
    {
        // Without a clip the flag alone decides, and whatever the source holds is paused.
        if (clip == null ? pauseIfNull : source.clip == clip) source.Pause();
    }

    public static void Stop(this SoundSource source, SoundClip? clip, bool removeClip = false, bool stopIfNull = false)
    {
        // Leaves early where Pause would not act: on another clip, or on null without stopIfNull.
        if (clip == null ? !stopIfNull : source.clip != clip) return;
        source.Stop();
        if (clip != null && removeClip) source.clip = null;
    }
}
