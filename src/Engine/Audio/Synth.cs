namespace Engine;

public enum Wave { Sine, Triangle, Square, Saw, Noise, Bell, Pluck }

/// <summary>
/// One sounding thing of a clip: a wave that glides from one pitch to another under an envelope. Times are seconds,
/// pitches hertz, cutoff is a low-pass filter that glides as well.
/// </summary>
public readonly record struct Tone(
    Wave wave, float pitch, float length, float start = 0, float volume = 0.5f, float toPitch = 0, float attack = 0.004f,
    float decay = 3, float vibrato = 0, float cutoff = 0, float toCutoff = 0);

/// <summary>Makes samples from small descriptions.</summary>
public static class Synth
{
    const int Rate = SoundClip.Rate;

    /// <summary>Tones played together; room adds a short echo, 0 to 1.</summary>
    public static SoundClip Clip(string name, float room, params Tone[] tones)
    {
        var length = tones.Max(t => t.start + t.length) + (room > 0 ? 0.25f : 0.02f);
        return new(name, length, () =>
        {
            var samples = new float[(int)(length * Rate)];
            for (var i = 0; i < tones.Length; i++) Play(tones[i], samples, i + 1);
            if (room > 0) Echo(samples, room);
            return samples;
        });
    }

    /// <summary>Adds one tone to samples that may hold others.</summary>
    public static void Play(in Tone tone, Span<float> into, int seed = 1)
    {
        var first = (int)(tone.start * Rate);
        var count = Math.Min((int)(tone.length * Rate), into.Length - first);
        var noise = (uint)(seed * 2654435761 | 1);
        double phase = 0;
        float low = 0, held = 0;
        var end = tone.toPitch > 0 ? tone.toPitch : tone.pitch;
        for (var i = 0; i < count; i++)
        {
            var t = (float)i / Rate;
            var part = (float)i / count;
            var pitch = tone.pitch * MathF.Pow(end / tone.pitch, part);
            if (tone.vibrato > 0) pitch *= 1 + tone.vibrato * MathF.Sin(t * 35);
            phase += pitch / Rate;
            var x = (float)(phase - Math.Floor(phase));
            if (tone.wave == Wave.Noise)
            {
                noise = noise * 1664525 + 1013904223;
                held = (noise >> 8) / 8388608f - 1;
            }
            var value = tone.wave switch
            {
                Wave.Sine => MathF.Sin(x * MathF.Tau),
                Wave.Triangle => 4 * MathF.Abs(x - 0.5f) - 1,
                Wave.Square => x < 0.5f ? 0.6f : -0.6f,
                Wave.Saw => 1.2f * x - 0.6f,
                Wave.Bell => MathF.Sin(x * MathF.Tau + 2.2f * MathF.Exp(-6 * part) * MathF.Sin((float)(phase * 3.5 % 1) * MathF.Tau)),
                Wave.Pluck => MathF.Sin(x * MathF.Tau) + 0.45f * MathF.Exp(-9 * part) * MathF.Sin(x * 2 * MathF.Tau) + 0.25f * MathF.Exp(-14 * part) * MathF.Sin(x * 3 * MathF.Tau),
                _ => held,
            };
            if (tone.cutoff > 0)
            {
                var cutoff = float.Lerp(tone.cutoff, tone.toCutoff > 0 ? tone.toCutoff : tone.cutoff, part);
                low += (value - low) * (1 - MathF.Exp(-MathF.Tau * cutoff / Rate));
                value = low;
            }
            var envelope = MathF.Min(1, t / MathF.Max(tone.attack, 0.0005f)) * MathF.Exp(-tone.decay * part) * MathF.Min(1, (count - i) / (0.008f * Rate));
            into[first + i] += value * envelope * tone.volume;
        }
    }

    public static void Echo(Span<float> samples, float amount)
    {
        foreach (var (delay, level) in new[] { (0.031f, 0.34f), (0.047f, 0.27f), (0.083f, 0.2f), (0.127f, 0.13f) })
        {
            var shift = (int)(delay * Rate);
            for (var i = samples.Length - 1; i >= shift; i--) samples[i] += samples[i - shift] * level * amount;
        }
    }

    /// <summary>Pitch of a note such as "A4" or "F#3".</summary>
    public static float Pitch(string note)
    {
        var step = "C D EF G A B".IndexOf(char.ToUpperInvariant(note[0]));
        if (step < 0) throw new FormatException($"'{note}' is no note");
        if (note[1] is '#') step++;
        if (note[1] is 'b') step--;
        return Pitch(step + 12 * (note[^1] - '0') + 12);
    }

    /// <summary>Pitch of a key; 69 is A4.</summary>
    public static float Pitch(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);
}
