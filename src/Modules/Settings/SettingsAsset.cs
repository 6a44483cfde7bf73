using Modules.GraphQL;

namespace Modules;

/// <summary>Settings that are built into the game, each a JSON file in this folder.</summary>
static class SettingsAsset
{
    public static T? Load<T>(string name) where T : class
    {
        using var file = typeof(SettingsAsset).Assembly.GetManifestResourceStream(name);
        if (file == null) return null;
        using var reader = new StreamReader(file);
        return RecordJson.Read<T>(reader.ReadToEnd());
    }

    /// <summary>For settings that must be there.</summary>
    public static T? LoadOrReport<T>(string name) where T : class
    {
        var settings = Load<T>(name);
        if (settings == null) ServiceLog.Error($"Could not load {name} from Resources");
        return settings;
    }
}
