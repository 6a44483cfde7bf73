namespace Engine;

/// <summary>
/// One sounding clip. The game's side keeps its place by frames; the sound thread reads its targets and has a place of
/// its own, which is exact.
/// </summary>
sealed class Voice
{
    readonly Lock gate = new();
    SoundClip? clip;
    float[]? samples;
    double at;
    float gain, pan, speed, scale, wantedGain, wantedPan;
    bool looping, audible, ending;

    public bool playing { get; private set; }
    public float position { get; private set; }

    public bool HasJustBegun(SoundClip what)
    {
        const float Moment = 0.04f;
        return clip == what && playing && position < Moment;
    }

    public void Start(SoundClip next, float volumeScale, bool loop)
    {
        lock (gate)
        {
            (clip, samples, at, scale, looping) = (next, null, 0, volumeScale, loop);
            (playing, position, gain) = (true, 0, loop ? 0 : -1);
        }
        if (!audible) Speaker.Add(this);
        audible = true;
    }

    /// <summary>What is cut off cracks, so it fades within one buffer.</summary>
    public void Stop()
    {
        lock (gate) (playing, ending) = (false, true);
    }

    public void Seek(float seconds)
    {
        lock (gate) (position, at) = (seconds, seconds * (clip?.rate ?? SoundClip.Rate));
    }

    public void Advance(float seconds, bool loop)
    {
        if (!playing || clip == null) return;
        looping = loop;
        position += seconds;
        if (position < clip.length) return;
        if (loop) position %= clip.length;
        else lock (gate) playing = false;
    }

    public void Follow(float nextGain, float nextSpeed, float nextPan) =>
        (wantedGain, speed, wantedPan) = (nextGain * scale, nextSpeed, nextPan);

    /// <summary>On the sound thread. False when this voice has nothing more to say.</summary>
    public bool Mix(Span<float> stereo)
    {
        lock (gate)
        {
            if (clip == null) return audible = false;
            samples ??= clip.samples;
            if (samples == null) return audible = !ending;
            var channels = clip.channels;
            var frames = samples.Length / channels;
            // The game's side ends a little early or late by a frame; the last samples still sound.
            if (!playing && !looping && at >= frames) return audible = false;
            if (gain < 0) (gain, pan) = (wantedGain, wantedPan);
            var count = stereo.Length / 2;
            var (gainStep, panStep) = (((ending ? 0 : wantedGain) - gain) / count, (wantedPan - pan) / count);
            var step = speed * clip.rate / SoundClip.Rate;
            for (var i = 0; i < count; i++, gain += gainStep, pan += panStep)
            {
                if (at >= frames)
                {
                    if (!looping) break;
                    at -= frames;
                }
                var index = (int)at;
                var part = (float)(at - index);
                var next = index + 1 < frames ? index + 1 : looping ? 0 : index;
                var left = float.Lerp(samples[index * channels], samples[next * channels], part);
                var right = channels == 1 ? left : float.Lerp(samples[index * 2 + 1], samples[next * 2 + 1], part);
                stereo[i * 2] += left * gain * Math.Min(1, 1 - pan);
                stereo[i * 2 + 1] += right * gain * Math.Min(1, 1 + pan);
                at += step;
            }
            return audible = !ending;
        }
    }
}
