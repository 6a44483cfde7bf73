namespace GameCoreEngine;

/// <summary>Effects travel by name. The name is looked up once and then remembered by its record.</summary>
static class EffectNames
{
    /// <summary>An unknown name is the member 0 (none), and is looked up again the next time.</summary>
    public static T Read<T>(string? name, ref T cached) where T : struct, Enum
    {
        if (EqualityComparer<T>.Default.Equals(cached, default)) Enum.TryParse(name, out cached);
        return cached;
    }
}
