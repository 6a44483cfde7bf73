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
        var clips = fields.Select(f => f.GetValue(AudioLibrary.instance)).OfType<SoundClip>().ToArray();
        Assert.All(clips, clip => Assert.False(string.IsNullOrEmpty(clip.name)));
        foreach (var clip in clips)
        {
            var samples = await clip.Load();
            Assert.Equal(clip.length, (float)samples.Length / clip.rate / clip.channels, 0.01f);
            var peak = samples.Max(Math.Abs);
            Assert.True(peak is > 0.05f and < 1.8f, $"{clip} peaks at {peak}");
        }
    }

    [Fact]
    public void SoundsEndInTimeWithoutADevice()
    {
        MainThread.Take();
        Registry.Add(typeof(AudioPlayer).Assembly);
        Scenes.Clear();
        Loop.Frame(0);
        (AudioPlayer.soundsVolume, Time.timeScale) = (1, 1);
        var source = AudioPlayer.PlaySpecial(AudioLibrary.instance.coins)!;
        Assert.True(source.isPlaying);
        for (var t = 0f; t < AudioLibrary.instance.coins.length - 0.1f; t += 0.05f) Loop.Frame(0.05f);
        Assert.True(source.isPlaying);
        for (var i = 0; i < 5; i++) Loop.Frame(0.05f);
        Assert.False(source.Exists());
        Scenes.Clear();
    }
}

[CollectionDefinition("engine", DisableParallelization = true)]
public class EngineCollection;
