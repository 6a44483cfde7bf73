using System.Text.Json.Serialization;

namespace GameCoreEngine;

public class MedalDb
{
    public int id;
    [JsonInclude] internal string? type;
    /// <summary>None for a medal that stays.</summary>
    public DateTime? expiresAt;

    MedalType? cachedType;

    /// <summary>Undefined for a name that this version does not know.</summary>
    public MedalType medalType
    {
        get => cachedType ??= Enum.TryParse<MedalType>(type, ignoreCase: true, out var found) ? found : MedalType.Undefined;
        init => (type, cachedType) = (value.ToString(), value);
    }

    public bool isActive => IsActive(ServerTime.UtcNow);

    public bool IsActive(DateTime now) => expiresAt == null || expiresAt > now;

    public static List<QuerySection> GetQuerySection() => ["id", "type", "expiresAt"];
}
