namespace Game;

/// <summary>
/// Values that scenes and screens hand to each other, by name. They live as long as the process and are never written down.
/// </summary>
public static class RuntimeStorage
{
    static readonly Dictionary<string, object?> storage = [];

    public static void SetValue(string key, object? value) => storage[key] = value;
    public static bool HasKey(string key) => storage.ContainsKey(key);
    public static bool Remove(string key) => storage.Remove(key);

    public static int GetInt(string key, int defaultValue) => GetValue(key, defaultValue);
    public static float GetFloat(string key, float defaultValue) => GetValue(key, defaultValue);
    public static bool GetBool(string key, bool defaultValue) => GetValue(key, defaultValue);
    public static string GetString(string key, string defaultValue) => GetValue(key, defaultValue);
    public static object? GetValue(string key, object? defaultValue) => storage.TryGetValue(key, out var value) ? value : defaultValue;

    /// <summary>Whoever asks for another type than was stored made a mistake, and fails.</summary>
    public static T GetValue<T>(string key, T defaultValue) => storage.TryGetValue(key, out var value) ? (T)value! : defaultValue;
}
