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

    /// <summary>Tones played together, as loud as <see cref="Level"/> says; room adds a short echo, 0 to 1.</summary>
    public static SoundClip Clip(string name, float loudness, float room, params Tone[] tones)
    {
        var length = tones.Max(t => t.start + t.length) + (room > 0 ? 0.25f : 0.02f);
        return new(name, length, () =>
        {
            var samples = new float[(int)(length * Rate)];
            for (var i = 0; i < tones.Length; i++) Play(tones[i], samples, i + 1);
            if (room > 0) Echo(samples, room);
            return Level(samples, loudness);
        });
    }

    /// <summary>
    /// Adds one tone to samples that may hold others. What rings on over their end is heard at their beginning, so loops have no seam.
    /// </summary>
    public static void Play(in Tone tone, Span<float> into, int seed = 1, int rate = Rate)
    {
        var (at, count) = ((int)(tone.start * rate) % into.Length, (int)(tone.length * rate));
        var noise = (uint)(seed * 2654435761 | 1);
        var (pitch, end, phase) = ((double)tone.pitch, tone.toPitch > 0 ? tone.toPitch : tone.pitch, 0.0);
        // What changes by the same part each time needs no power and no exponent.
        var glide = Math.Pow(end / pitch, 1.0 / count);
        var (level, fall) = (1f, MathF.Exp(-tone.decay / count));
        var (shine, dim) = (1f, MathF.Exp((tone.wave == Wave.Bell ? -6f : -9f) / count));
        // High bells ring purely, or they would hiss.
        var ringing = 2.2f * MathF.Min(1, 900 / tone.pitch);
        var (cutoff, toCutoff) = (tone.cutoff, tone.toCutoff > 0 ? tone.toCutoff : tone.cutoff);
        var (low, held, opening) = (0f, 0f, 1 - MathF.Exp(-MathF.Tau * cutoff / rate));
        for (var i = 0; i < count; i++, pitch *= glide, level *= fall, shine *= dim)
        {
            var step = (tone.vibrato > 0 ? pitch * (1 + tone.vibrato * MathF.Sin(i * 35f / rate)) : pitch) / rate;
            phase += step;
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
                Wave.Square => 0.6f * ((x < 0.5f ? 1 : -1) + Jump(x, (float)step) - Jump((x + 0.5f) % 1, (float)step)),
                Wave.Saw => 0.6f * (2 * x - 1 - Jump(x, (float)step)),
                Wave.Bell => MathF.Sin(x * MathF.Tau + ringing * shine * MathF.Sin((float)(phase * 3.5 % 1) * MathF.Tau)),
                Wave.Pluck => MathF.Sin(x * MathF.Tau) + 0.45f * shine * MathF.Sin(x * 2 * MathF.Tau)
                    + 0.25f * shine * shine * MathF.Sin(x * 3 * MathF.Tau),
                _ => held,
            };
            if (cutoff > 0)
            {
                if (toCutoff != cutoff) opening = 1 - MathF.Exp(-MathF.Tau * float.Lerp(cutoff, toCutoff, (float)i / count) / rate);
                value = low += (value - low) * opening;
            }
            var edge = MathF.Min(1, i / (rate * MathF.Max(tone.attack, 0.0005f))) * MathF.Min(1, (count - i) / (0.008f * rate));
            into[at] += value * edge * level * tone.volume;
            if (++at == into.Length) at = 0;
        }
    }

    /// <summary>Rounds the corners of a wave that jumps at 0: sharp ones sound false in high notes.</summary>
    static float Jump(float x, float step)
    {
        if (x < step) return -(1 - x / step) * (1 - x / step);
        if (x > 1 - step) return (1 - (1 - x) / step) * (1 - (1 - x) / step);
        return 0;
    }

    public static void Echo(Span<float> samples, float amount, int rate = Rate)
    {
        foreach (var (delay, level) in new[] { (0.031f, 0.34f), (0.047f, 0.27f), (0.083f, 0.2f), (0.127f, 0.13f) })
        {
            var shift = (int)(delay * rate);
            for (var i = samples.Length - 1; i >= 0; i--)
                samples[i] += samples[i < shift ? i - shift + samples.Length : i - shift] * level * amount;
        }
    }

    /// <summary>
    /// Turns sounds up or down until their loudest 0.4 seconds have this loudness, whatever they are made of: LUFS, in which ears
    /// take treble for louder than bass.
    /// </summary>
    public static float[] Level(float[] samples, float loudness, int rate = Rate)
    {
        var window = (int)(0.4f * rate);
        var (low, sum, loudest, brightness) = (0f, 0.0, 0.0, 1 - MathF.Exp(-MathF.Tau * 1500 / rate));
        var heard = new float[window];
        for (var i = 0; i < samples.Length; i++)
        {
            low += (samples[i] - low) * brightness;
            var power = samples[i] + 0.6f * (samples[i] - low);
            power *= power;
            sum += power - heard[i % window];
            heard[i % window] = power;
            loudest = Math.Max(loudest, sum);
        }
        var gain = loudest > 0 ? (float)Math.Sqrt(Math.Pow(10, (loudness + 0.7) / 10) * window / loudest) : 0;
        foreach (ref var sample in samples.AsSpan()) sample *= gain;
        return samples;
    }

    /// <summary>Pitch of a note such as "A4" or "F#3".</summary>
    public static float Pitch(string note) => Pitch(Key(note));

    /// <summary>Pitch of a key; 69 is A4.</summary>
    public static float Pitch(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);

    /// <summary>The key of a note such as "A4" or "F#3".</summary>
    public static int Key(string note)
    {
        var step = "C D EF G A B".IndexOf(char.ToUpperInvariant(note[0]));
        if (step < 0) throw new FormatException($"'{note}' is no note");
        if (note[1] is '#') step++;
        if (note[1] is 'b') step--;
        return step + 12 * (note[^1] - '0') + 12;
    }
}
