/*
 * Builds background sounds from code: each clip gets a name, a length in seconds and a function
 * that makes its samples. Breeze supplies a bed of noise that can loop, Synth.Play mixes short
 * sounds into the array, and Synth.Level sets the loudness last, once everything is in. The random
 * generators have fixed seeds, so a clip comes out the same each time.
 */
namespace Game;

/// <summary>Long sounds without a melody. The loops end as they begin, and lie well below the music.</summary>
static class Ambience
{
    const int Rate = SoundClip.Rate;

    public static SoundClip Camp() => new("campAmbient", 16, () =>
    {
        var samples = Breeze(16, 0.05f, 500, 0.4f);
        var random = new Random(4);
        for (var time = 0.8f; time < 14.5f; time += 0.6f + 2.2f * random.NextSingle())
        {
            var pitch = 2200 + 1600 * random.NextSingle();
            // The limit is drawn again before each note, so a call has two to five notes, and
            // seldom five.
            for (var i = 0; i < random.Next(2, 6); i++)
                Synth.Play(
                    new(Wave.Sine, pitch, 0.07f, time + i * 0.11f, 0.05f, pitch * (0.8f + 0.5f * random.NextSingle()), 0.01f, 2), samples);
        }
        return Synth.Level(samples, -32);
    });

    public static SoundClip Wind() => new("minigameWindAmbient", 8, () => Synth.Level(Breeze(8, 0.34f, 900, 0.5f), -26));

    public static SoundClip Crowd() => new("winCrowd", 4.5f, () =>
    {
        var samples = new float[(int)(4.5f * Rate)];
        var random = new Random(9);
        for (var i = 0; i < 150; i++)
        {
            var pitch = 260 + 520 * random.NextSingle();
            Synth.Play(new(Wave.Saw, pitch, 0.5f + random.NextSingle(), 3.1f * random.NextSingle(), 0.035f, pitch * 1.25f, 0.12f, 1.4f,
                0.02f, 2100), samples);
        }
        for (var i = 0; i < 260; i++)
            Synth.Play(new(Wave.Noise, 1, 0.02f, 4.3f * random.NextSingle(), 0.1f, cutoff: 2600, decay: 5), samples, i + 1);
        var noise = Breeze(4.5f, 0.12f, 1600, 0.2f);
        // Rises over the first 0.3 s and falls over the last 1.5 s, so this clip begins and ends
        // near silence instead of looping.
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (samples[i] + noise[i]) * MathF.Min(1, i / (0.3f * Rate)) * MathF.Min(1, (samples.Length - i) / (1.5f * Rate));
        return Synth.Level(samples, -19);
    });

    /// <summary>People along the road, without a beginning or an end.</summary>
    public static SoundClip Cheering() => new("sprintCrowd", 6, () =>
    {
        var samples = Breeze(6, 0.2f, 1400, 0.3f);
        var random = new Random(12);
        for (var i = 0; i < 130; i++)
        {
            var pitch = 240 + 480 * random.NextSingle();
            // The latest start is 5 s and the longest voice 0.9 s, so each is over before the
            // clip's 6 s and the loop cuts none off.
            Synth.Play(new(Wave.Saw, pitch, 0.4f + 0.5f * random.NextSingle(), 5 * random.NextSingle(), 0.03f, pitch * 1.2f, 0.15f, 1.4f,
                0.02f, 2000), samples);
        }
        return Synth.Level(samples, -23);
    });

    public static SoundClip Chain() => new("bicycleLoop", 2, () =>
    {
        var samples = Breeze(2, 0.06f, 2400, 0);
        // Forty ticks 0.05 s apart fill the 2 s exactly, and every fourth is louder; a count that
        // isn't a multiple of four would make the beat stumble at the joint.
        for (var i = 0; i < 40; i++)
            Synth.Play(new(Wave.Noise, 1, 0.012f, i * 0.05f, i % 4 == 0 ? 0.09f : 0.05f, cutoff: 4000, decay: 5), samples, 1);
        return Synth.Level(samples, -27);
    });

    public static SoundClip Panting() => new("cyclistPanting", 2.4f, () =>
    {
        var samples = new float[(int)(2.4f * Rate)];
        for (var i = 0; i < 4; i++)
        {
            Synth.Play(new(Wave.Noise, 1, 0.24f, i * 0.6f, 0.22f, attack: 0.08f, decay: 2, cutoff: 1500, toCutoff: 2600), samples, 3);
            Synth.Play(new(Wave.Noise, 1, 0.28f, i * 0.6f + 0.28f, 0.3f, attack: 0.05f, decay: 3, cutoff: 1300, toCutoff: 500), samples, 5);
        }
        return Synth.Level(samples, -25);
    });

    /// <summary>Filtered noise that swells; its end is faded into its beginning.</summary>
    static float[] Breeze(float length, float volume, float cutoff, float swell)
    {
        var count = (int)(length * Rate);
        var overlap = Rate / 2;
        var noise = new float[count + overlap];
        var random = new Random(2);
        float low = 0, lower = 0;
        for (var i = 0; i < noise.Length; i++)
        {
            // Runs between 1 - swell and 1, twice in the clip; whole turns make the tail beyond
            // count swell just as the beginning does.
            var wave = 1 - swell + swell * (0.5f + 0.5f * MathF.Sin(i * MathF.Tau * 2 / count));
            var amount = 1 - MathF.Exp(-MathF.Tau * cutoff * (0.5f + 0.5f * wave) / Rate);
            low += (random.NextSingle() * 2 - 1 - low) * amount;
            lower += (low - lower) * amount;
            noise[i] = lower * volume * wave * 3;
        }
        // The first sample becomes noise[count], which follows the last one kept, and over half a
        // second the blend moves to the clip's own beginning. So the loop has no jump.
        for (var i = 0; i < overlap; i++)
        {
            var part = (float)i / overlap;
            noise[i] = noise[i] * part + noise[count + i] * (1 - part);
        }
        return noise[..count];
    }
}
