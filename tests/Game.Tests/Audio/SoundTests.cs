/*
 * Checks the game's sound clips and how AudioPlayer plays them, with time moved by Loop.Frame
 * instead of a sound device. Tests that play something call Begin first, which registers the
 * game's assembly, empties the scenes and resets volume and time scale; they clear the scenes
 * again at the end. The class at the bottom defines the collection that keeps tests with this
 * shared static state from running side by side.
 */
using System.Reflection;
using Engine;
using Game;

namespace Tests.Audio;

[Collection("engine")]
public class SoundTests
{
    [Fact]
    public async Task EveryClipSoundsAsLongAsItSaysAndNeitherSilentNorHarsh()
    {
        var fields = typeof(AudioLibrary).GetFields(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public);
        // Union drops a clip that is reached twice, so the next check fails only when two
        // different clips bear the same name.
        var clips = fields.Select(f => f.GetValue(AudioLibrary.instance)).OfType<SoundClip>().Union(ScreenSounds.all.Values).ToArray();
        Assert.Equal(clips.Length, clips.DistinctBy(clip => clip.name).Count());
        foreach (var clip in clips)
        {
            var samples = await clip.Load();
            // The samples of all channels lie in one array, so its length is divided by both rate
            // and channels to get seconds.
            Assert.Equal(clip.length, (float)samples.Length / clip.rate / clip.channels, 0.01f);
            var peak = samples.Max(Math.Abs);
            Assert.True(peak is > 0.05f and < 1.8f, $"{clip} peaks at {peak}");
        }
    }

    /// <summary>Whatever is switched off is silent, and what surrounds the player comes back with the switch.</summary>
    [Fact]
    public void TheSwitchHoldsForAllSounds()
    {
        Begin();
        var player = AudioPlayer.instance!;
        AudioPlayer.PlayAmbient(AudioLibrary.instance.campAmbient);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.instance.coins);
        AudioPlayer.soundsOn = false;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.instance.gems);
        Assert.False(player.ambientAudioSource.isPlaying || player.sfx2DAudioSource.isPlaying);
        AudioPlayer.soundsOn = true;
        Assert.True(player.ambientAudioSource.isPlaying);
        // An ambient that was stopped must not return with the switch. The tuple below assigns
        // from left to right: off, then on.
        AudioPlayer.StopAmbient();
        (AudioPlayer.soundsOn, AudioPlayer.soundsOn) = (false, true);
        Assert.False(player.ambientAudioSource.isPlaying);
        Scenes.Clear();
    }

    [Fact]
    public void AfterARaceTheCampsThemeGoesOnWhereItStopped()
    {
        Begin();
        var theme = AudioLibrary.instance.mainTheme;
        foreach (var (clip, seconds) in new[] { (theme, 2f), (AudioLibrary.raceTheme, 1), (AudioLibrary.sprintTheme, 1) })
        {
            AudioPlayer.PlayMusic(clip);
            for (var t = 0f; t < seconds; t += 0.1f) Loop.Frame(0.1f);
        }
        AudioPlayer.PlayMusic(theme);
        // The theme had played for 2 s before the two races, whose 2 s must not be added. The
        // tolerance covers a frame more or less from summing floats.
        Assert.Equal(2, AudioPlayer.instance!.musicAudioSource.time, 0.2f);
        Scenes.Clear();
    }

    [Fact]
    public void ASoundIsntStartedTwiceInOneMoment()
    {
        Begin();
        var (source, coins) = (AudioPlayer.instance!.sfx2DAudioSource, AudioLibrary.instance.coins);
        source.Stop();
        // No frame passes between these five calls, so they count as one; after 0.1 s the same
        // clip counts again.
        for (var i = 0; i < 5; i++) source.PlayOneShot(coins);
        Assert.Equal(1, source.shotCount);
        Loop.Frame(0.1f);
        source.PlayOneShot(coins);
        Assert.Equal(2, source.shotCount);
        Scenes.Clear();
    }

    [Fact]
    public void SoundsEndInTimeWithoutADevice()
    {
        Begin();
        var source = AudioPlayer.PlaySpecial(AudioLibrary.instance.coins)!;
        Assert.True(source.isPlaying);
        // Stops about 0.1 s before the clip's end. The five frames afterwards add 0.25 s, enough
        // to pass it, and then the source itself has to be gone.
        for (var t = 0f; t < AudioLibrary.instance.coins.length - 0.1f; t += 0.05f) Loop.Frame(0.05f);
        Assert.True(source.isPlaying);
        for (var i = 0; i < 5; i++) Loop.Frame(0.05f);
        Assert.False(source.Exists());
        Scenes.Clear();
    }

    static void Begin()
    {
        MainThread.Take();
        Registry.Add(typeof(AudioPlayer).Assembly);
        Scenes.Clear();
        Loop.Frame(0);
        (AudioPlayer.soundsVolume, Time.timeScale) = (1, 1);
    }
}

/// <summary>
/// Classes marked with this collection's name run one after another, and not beside other
/// collections. xunit looks for the definition in the assembly of the tests.
/// </summary>
[CollectionDefinition("engine", DisableParallelization = true)]
public class EngineCollection;
