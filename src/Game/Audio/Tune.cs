namespace Game;

/// <summary>The game's music: a summer stage, sixteen bars round and round.</summary>
static class Tune
{
    const float Beat = 60f / 116;
    const int Bars = 16;
    const int Rate = SoundClip.Rate;

    // One chord a bar: its root and the notes that the guitar picks.
    static readonly (int bass, int[] notes)[] chords =
    [
        (48, [60, 64, 67, 72]), (55, [59, 62, 67, 71]), (57, [60, 64, 69, 72]), (53, [60, 65, 69, 72]),
        (48, [60, 64, 67, 72]), (52, [59, 64, 67, 71]), (53, [60, 65, 69, 72]), (55, [59, 62, 67, 74]),
    ];

    // Beats and keys; 0 is a rest. The second half answers the first.
    const string Melody =
        "1 76 .5 74 .5 72 1 67 1 0  1 74 .5 71 .5 67 2 0  1 72 .5 76 .5 74 1 72 1 69  1.5 77 .5 76 1 74 1 0 " +
        "1 76 .5 74 .5 72 1 79 1 0  1.5 76 .5 74 1 71 1 0  .5 69 .5 72 .5 77 .5 76 1 74 1 72  2 74 1 71 1 67 " +
        "1 79 .5 76 .5 72 1 76 1 0  1 74 .5 79 .5 74 1 71 1 0  1 72 .5 76 .5 81 1 79 1 76  1.5 77 .5 76 .5 74 .5 72 1 69 " +
        "1 79 .5 76 .5 72 1 84 1 0  1.5 83 .5 79 1 76 1 0  .5 81 .5 79 .5 77 .5 76 1 74 1 69  1 71 1 74 1.5 72 .5 0";

    public static SoundClip MainTheme() => new("mainTheme", Bars * 4 * Beat, () =>
    {
        // What rings on over the end belongs to the beginning of the next round.
        var length = (int)(Bars * 4 * Beat * Rate);
        var samples = new float[length + 2 * Rate];
        for (var bar = 0; bar < Bars; bar++)
        {
            Accompany(samples, bar);
            Drum(samples, bar);
        }
        Sing(samples);
        Synth.Echo(samples, 0.35f);
        for (var i = length; i < samples.Length; i++) samples[i - length] += samples[i];
        return samples[..length];
    });

    static void Accompany(float[] samples, int bar)
    {
        var (bass, notes) = chords[bar % chords.Length];
        var start = bar * 4 * Beat;
        foreach (var (beat, key) in new[] { (0f, bass - 12), (1.5f, bass - 12), (2f, bass - 5), (3f, bass - 12) })
            Synth.Play(new(Wave.Triangle, Synth.Pitch(key), Beat * 0.9f, start + beat * Beat, 0.26f, decay: 2.2f), samples);
        for (var i = 0; i < 8; i++)
            Synth.Play(new(Wave.Pluck, Synth.Pitch(notes[i * 3 % 4]), 0.5f, start + i * Beat / 2, i % 2 == 0 ? 0.1f : 0.07f, decay: 4), samples);
        foreach (var key in notes[..3])
            Synth.Play(new(Wave.Saw, Synth.Pitch(key), 4 * Beat, start, 0.022f, attack: 0.25f, decay: 0.8f, cutoff: 1100), samples);
    }

    static void Drum(float[] samples, int bar)
    {
        var start = bar * 4 * Beat;
        for (var half = 0; half < 8; half++)
        {
            var at = start + half * Beat / 2;
            if (half is 0 or 4 or 5) Synth.Play(new(Wave.Sine, 130, 0.16f, at, 0.4f, 45, decay: 4), samples);
            if (half is 2 or 6) Synth.Play(new(Wave.Noise, 1, 0.12f, at, 0.13f, cutoff: 3800, decay: 5), samples, 7);
            Synth.Play(new(Wave.Noise, 1, 0.04f, at, half % 2 == 0 ? 0.03f : 0.05f, cutoff: 9000, decay: 5), samples, half + 2);
        }
    }

    static void Sing(float[] samples)
    {
        var words = Melody.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var at = 0f;
        for (var i = 0; i < words.Length; i += 2)
        {
            var beats = float.Parse(words[i], System.Globalization.CultureInfo.InvariantCulture);
            var key = int.Parse(words[i + 1]);
            if (key > 0)
            {
                Synth.Play(new(Wave.Triangle, Synth.Pitch(key), beats * Beat * 1.1f, at * Beat, 0.15f, attack: 0.015f, decay: 1.8f, vibrato: 0.004f), samples);
                Synth.Play(new(Wave.Bell, Synth.Pitch(key + 12), beats * Beat, at * Beat, 0.035f), samples);
            }
            at += beats;
        }
    }
}
