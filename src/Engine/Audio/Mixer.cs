namespace Engine;

/// <summary>A bus that sources play through. Its volume follows a parameter in decibels and the current snapshot.</summary>
public sealed class MixerGroup(string name, string parameter)
{
    public string name { get; } = name;
    public string parameter { get; } = parameter;
    internal float gain => Mixer.Gain(this);
}

/// <summary>How loud each group is in a situation, such as a race; groups left out play at full level.</summary>
public sealed record MixerSnapshot(string name, IReadOnlyDictionary<MixerGroup, float> levels)
{
    public void TransitionTo(float seconds) => Mixer.TransitionTo(this, seconds);
}

public static class Mixer
{
    public const float Silence = -80;
    static readonly Dictionary<string, float> decibels = [];
    static MixerSnapshot? from, to;
    static double startedAt;
    static float duration;

    /// <summary>Parameters start silent, so a stored volume of 0 that nobody writes again stays silent.</summary>
    public static float Get(string parameter) => decibels.GetValueOrDefault(parameter, Silence);

    public static void Set(string parameter, float value) => decibels[parameter] = float.IsNaN(value) ? Silence : Math.Max(value, Silence);

    public static void TransitionTo(MixerSnapshot next, float seconds)
    {
        if (next == to) return;
        (from, to, startedAt, duration) = (to, next, Time.unscaledTime, seconds);
    }

    internal static float Gain(MixerGroup group)
    {
        var level = Get(group.parameter);
        if (level <= Silence) return 0;
        var mix = duration <= 0 ? 1 : (float)Math.Clamp((Time.unscaledTime - startedAt) / duration, 0, 1);
        var situation = float.Lerp(Level(from, group), Level(to, group), mix);
        return MathF.Pow(10, level / 20) * situation;
    }

    static float Level(MixerSnapshot? snapshot, MixerGroup group) => snapshot?.levels.GetValueOrDefault(group, 1) ?? 1;
}
