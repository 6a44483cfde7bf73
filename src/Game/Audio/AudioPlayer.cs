/*
 * Plays music, ambience and effects through one player that survives scene loads. A typical call
 * checks its switch, gets the player through instance, which creates it when missing, and plays on
 * one of the player's three sources or on the caller's. Switches, volumes, the remembered ambience
 * and the theme's position are static, so they don't depend on a player; the setters store them
 * and pass volumes to Mixer in decibels. Callers' sources are registered on the way so that
 * OnTimeScaleChange can set their pitch.
 */
namespace Game;

/// <summary>
/// All sound of the game: music, ambience and effects, the player's two switches and volumes, and the sources that
/// slow down with the game.
/// </summary>
public partial class AudioPlayer : Component
{
    static AudioPlayer? _instance;
    /// <summary>
    /// A set, so registering a source again at each play changes nothing. Destroyed sources stay in
    /// it until OnTimeScaleChange.
    /// </summary>
    static readonly HashSet<SoundSource> registeredAudioSources = [];
    static bool isAppQuitting;
    static bool _musicOn = true, _soundsOn = true;
    static float _musicVolume, _soundsVolume;

    /// <summary>Where in the clip the camp's theme goes on after a race. From its beginning, few would ever hear its end.</summary>
    static float themeStoppedAt;

    /// <summary>What surrounds the player, also while sounds are off.</summary>
    static SoundClip? ambience;

    /// <summary>
    /// Runs once, before the first use of the class, and presses are heard from then on. The
    /// handler looks up instance at each press, so it isn't tied to one player.
    /// </summary>
    static AudioPlayer() => Selectable.anyClicked += static pressed =>
    {
        if (pressed.sound is { } own) instance?.PlayButtonClick(own);
        else PlayOneShotSfx2D(AudioLibrary.press);
    };

    public AudioLibrary _library;
    public MixerGroup sfx2DGroup, musicGroup;
    public SoundSource musicAudioSource, ambientAudioSource, sfx2DAudioSource;

    /// <summary>
    /// Reading this can create a player. While the app quits a missing one gives null instead,
    /// hence the null checks in the callers.
    /// </summary>
    public static AudioPlayer? instance =>
        _instance.Exists() ? _instance : isAppQuitting ? null : Address.Instantiate<AudioPlayer>("AudioPlayer");

    public static AudioLibrary library => AudioLibrary.instance;

    public static bool musicOn
    {
        get => _musicOn && !isAppQuitting;
        set
        {
            if (value == _musicOn) return;
            // Stored before the rest, since UnpauseMusic asks musicOn.
            _musicOn = value;
            if (instance == null) return;
            Mixer.Set("MusicVolume", value ? Decibels(_musicVolume) : Mixer.Silence);
            if (value) UnpauseMusic();
            else PauseMusic();
        }
    }

    public static float musicVolume
    {
        get => _musicVolume;
        set
        {
            if (value == _musicVolume) return;
            // While the music is off the value is just stored; turning it on applies it.
            if (instance != null && musicOn) Mixer.Set("MusicVolume", Decibels(value));
            _musicVolume = value;
        }
    }

    public static bool soundsOn
    {
        get => _soundsOn && !isAppQuitting;
        set
        {
            if (value == _soundsOn) return;
            _soundsOn = value;
            if (instance is not { } player) return;
            Mixer.Set("SoundsVolume", value ? Decibels(_soundsVolume) : Mixer.Silence);
            if (value)
            {
                // This may be a clip that was asked for while sounds were off.
                if (ambience != null) PlayAmbient(ambience);
                return;
            }
            // Stopped directly, so that they don't depend on what the search of the active scene
            // finds.
            player.ambientAudioSource.Stop();
            player.sfx2DAudioSource.Stop();
            foreach (var source in Scenes.active.FindAll<SoundSource>())
                if (source != player.musicAudioSource) source.Stop();
        }
    }

    public static float soundsVolume
    {
        get => _soundsVolume;
        set
        {
            if (value == _soundsVolume) return;
            if (instance != null && soundsOn) Mixer.Set("SoundsVolume", Decibels(value));
            _soundsVolume = value;
        }
    }

    protected override void OnCreated()
    {
        // A second player removes itself and leaves the first with its sources in place.
        if (_instance.Exists())
        {
            sceneObject.Destroy();
            return;
        }
        _instance = this;
        sceneObject.SurviveSceneLoads();
    }

    protected override void OnAppQuit() => isAppQuitting = true;

    public static void PlayMusic(SoundClip? clip = null, bool forceRestart = true, bool forceClip = true, bool playIfNull = false)
    {
        if (!musicOn || instance?.musicAudioSource is not { } source) return;
        var (before, theme) = (source.clip, library.mainTheme);
        // Has to be read before Play changes the clip. Leaving the theme at 42 s for raceTheme
        // stores 42, and the theme later goes on from there.
        if (before == theme && clip != theme) themeStoppedAt = source.time;
        source.Play(clip, forceRestart, forceClip, playIfNull);
        // What the source holds after Play counts, not what was asked for. Playing the theme over
        // itself doesn't jump.
        if (before != theme && source.clip == theme) source.time = themeStoppedAt;
    }

    public static void PlayMusic(bool forceRestart, bool forceClip = true, bool playIfNull = false) =>
        PlayMusic(instance?.musicAudioSource.clip, forceRestart, forceClip, playIfNull);

    public static void PauseMusic()
    {
        if (!isAppQuitting) instance?.musicAudioSource.Pause();
    }

    public static void UnpauseMusic()
    {
        if (musicOn) instance?.musicAudioSource.UnPause();
    }

    /// <summary>
    /// The clip is remembered before the switch is checked, so turning sounds on can start it.
    /// Volume and pitch go back to 1 because the overload for an AudioEvent uses the same source
    /// and may leave its drawn values there.
    /// </summary>
    public static void PlayAmbient(SoundClip? clip = null)
    {
        ambience = clip ?? ambience;
        if (!soundsOn || instance is not { } player) return;
        (player.ambientAudioSource.volume, player.ambientAudioSource.pitch) = (1, 1);
        player.ambientAudioSource.Play(clip, forceRestart: true, forceClip: true, playIfNull: true);
    }

    public static void PlayAmbient(AudioEvent? sound)
    {
        if (soundsOn && instance is { } player) sound?.Play(player.ambientAudioSource);
    }

    /// <param name="only">Whatever has taken its place goes on.</param>
    public static void StopAmbient(SoundClip? only = null)
    {
        if (only != null && only != ambience) return;
        // Cleared even while sounds are off, or turning them on would bring the clip back.
        ambience = null;
        if (!isAppQuitting) instance?.ambientAudioSource.Stop();
    }

    public static void PlayOneShotSfx2D(SoundClip? clip, float volumeScale = 1)
    {
        if (soundsOn && clip != null) instance?.sfx2DAudioSource.PlayOneShot(clip, volumeScale);
    }

    public static void PlayOneShotSfx2D(AudioEvent? sound, float volumeScale = 1)
    {
        if (soundsOn && instance is { } player) sound?.PlayOneShot(player.sfx2DAudioSource, volumeScale);
    }

    public static void StopSfx2D()
    {
        if (!isAppQuitting) instance?.sfx2DAudioSource.Stop();
    }

    /// <summary>One sound on a source of its own that goes away when it is over. Null while sounds are off.</summary>
    public static SoundSource? PlaySpecial(SoundClip clip, Vector3 position = default, float duration = 0, bool loop = false,
        float volume = 1, float pitch = 1, float spatialBlend = 1, bool autoDestroy = true)
    {
        if (!soundsOn || instance is not { } player) return null;
        var copy = new SceneObject($"Special {clip.name}");
        copy.SetParent(player.sceneObject);
        copy.transform.position = position;
        // The time scale goes into the pitch here, because OnTimeScaleChange passes over sources
        // of this group.
        var source = copy.Attach(new SoundSource
        {
            group = player.sfx2DAudioSource.group, loop = loop, volume = volume, pitch = Time.timeScale * pitch,
            spatialBlend = spatialBlend,
        });
        RegisterAudioSource(source);
        source.Play(clip, forceRestart: true, forceClip: true);
        // At pitch 0.5 a clip of 2 s takes 4, so lifetimes are divided by the speed. The floor of
        // 0.01 avoids dividing by 0 when the time scale is 0.
        var speed = Math.Max(Math.Abs(source.pitch), 0.01f);
        if (duration > 0) player.Run(StopAudioSource(source, duration));
        // A loop without a duration isn't destroyed here; that is left to the caller.
        if (autoDestroy && (duration > 0 || !loop)) copy.Destroy((duration > 0 ? duration : clip.length) / speed);
        return source;
    }

    public static IEnumerator<Wait?> StopAudioSource(SoundSource source, float delay)
    {
        yield return Wait.Seconds(delay);
        // The source may have been destroyed during the wait.
        if (source.Exists()) source.Stop();
    }

    public void PlayButtonClick() => PlayOneShotSfx2D(_library.buttonClick);
    public void PlayButtonClick(SoundClip clip) => PlayOneShotSfx2D(clip);

    public void PlayButtonClick(AudioEvent? sound)
    {
        if (soundsOn) sound?.Play(sfx2DAudioSource);
    }

    public static void PlayAudioEvent(SoundSource source, AudioEvent? sound)
    {
        if (!soundsOn) return;
        RegisterAudioSource(source);
        sound?.Play(source);
    }

    public static void PlayAudioEventOneShot(SoundSource source, AudioEvent? sound, float volumeScale = 1)
    {
        if (!soundsOn) return;
        RegisterAudioSource(source);
        sound?.PlayOneShot(source, volumeScale);
    }

    public static void Play(SoundSource source, bool forceRestart = true)
    {
        if (!soundsOn) return;
        RegisterAudioSource(source);
        source.Play(source.clip, forceRestart, forceClip: true, playIfNull: true);
    }

    public static void Play(SoundSource source, SoundClip? clip, bool forceRestart = true, bool forceClip = true, bool playIfNull = false,
        float pitch = 1)
    {
        if (!soundsOn) return;
        RegisterAudioSource(source);
        // Written at each call: a caller that gives no pitch gets 1.
        source.pitch = pitch;
        source.Play(clip, forceRestart, forceClip, playIfNull);
    }

    /// <summary>
    /// Never returns null: when nothing is played, the result has isPlaying false and neither
    /// source nor clip.
    /// </summary>
    public static AudioOneShot PlayOneShot(SoundSource? source, SoundClip? clip, float volumeScale = 1, bool playIfPlaying = true)
    {
        if (!soundsOn || !source.Exists() || clip == null) return new();
        RegisterAudioSource(source);
        if (source.isPlaying && !playIfPlaying) return new();
        source.PlayOneShot(clip, volumeScale);
        return new(source, clip);
    }

    /// <summary>
    /// Goes on until the Routine is stopped, as clip doesn't change; a null clip ends it at once.
    /// Switch and source are checked on each pass, so with sounds off it keeps time silently and is
    /// heard again afterwards.
    /// </summary>
    public static Routine? PlayOneShotLooping(SoundSource? source, SoundClip? clip)
    {
        return instance?.Run(Again());

        IEnumerator<Wait?> Again()
        {
            while (clip != null)
            {
                if (soundsOn && source.Exists()) source.PlayOneShot(clip);
                yield return Wait.Seconds(clip.length);
            }
        }
    }

    public static void Pause(SoundSource source) => source.Pause();
    public static void Pause(SoundSource source, SoundClip? clip, bool pauseIfNull = false) =>
        EngineExtensions.Pause(source, clip, pauseIfNull);

    public static void UnPause(SoundSource source, bool forcePlay = false)
    {
        if (!soundsOn) return;
        source.UnPause();
        // For a source that had nothing to resume.
        if (forcePlay && !source.isPlaying) source.Play();
    }

    public static void Stop(SoundSource source) => source.Stop();

    public static void Stop(SoundSource source, SoundClip? clip, bool removeClip = false, bool stopIfNull = false) =>
        EngineExtensions.Stop(source, clip, removeClip, stopIfNull);

    public static void StopExcept(SoundSource source, SoundClip? clip)
    {
        // With clip null, a source holding any clip is stopped.
        if (source.clip != null && source.clip != clip) source.Stop();
    }

    /// <summary>The three sources of this player keep their pitch whatever the time scale.</summary>
    public static bool RegisterAudioSource(SoundSource source) =>
        instance is { } player && source != player.musicAudioSource && source != player.ambientAudioSource
            && source != player.sfx2DAudioSource
        && registeredAudioSources.Add(source);

    public static void OnTimeScaleChange()
    {
        // Comes first, so that the loop doesn't touch destroyed sources.
        registeredAudioSources.RemoveWhere(static source => !source.Exists());
        foreach (var source in registeredAudioSources)
            if (source.group != instance?.sfx2DGroup) source.pitch = Time.timeScale;
    }

    /// <summary>
    /// 1 gives 0 dB, 0.5 about -6, 0.1 gives -20 and 0 negative infinity.
    /// </summary>
    static float Decibels(float volume) => 20 * MathF.Log10(volume);
}
