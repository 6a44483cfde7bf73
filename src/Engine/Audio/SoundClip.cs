namespace Engine;

/// <summary>
/// A sound by its description; the samples are made at the first use, off the main thread. Its length is known at once.
/// </summary>
public sealed class SoundClip(string name, float length, Func<float[]> render, int channels = 1, int rate = SoundClip.Rate)
{
    public const int Rate = 44100;

    Task<float[]>? making;

    public string name { get; } = name;
    /// <summary>In seconds.</summary>
    public float length { get; } = length;
    public int channels { get; } = channels;
    /// <summary>Samples in a second. Music takes half the memory at half the usual rate.</summary>
    public int rate { get; } = rate;

    /// <summary>Null while they are still being made.</summary>
    internal float[]? samples => Load() is { IsCompletedSuccessfully: true } done ? done.Result : null;

    public Task<float[]> Load() => making ??= Task.Run(render);
    public void Unload() => making = null;
    public override string ToString() => name;
}
