using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A resource that expires.</summary>
[JsonConverter(typeof(ResourceConverter))]
public class TemporaryResource : SimpleResource
{
    /// <summary>The last moment at which it counts.</summary>
    public DateTime expiryDate;

    public TemporaryResource() { }

    public TemporaryResource(ResourceType type, DateTime expiryDate, int amount = 0, ResourceOrigin origin = ResourceOrigin.Unknown)
        : base(type, amount)
    {
        this.expiryDate = expiryDate;
        this.origin = origin;
    }

    public bool IsValid() => IsValid(ServerTime.UtcNow);

    public bool IsValid(DateTime now) => now <= expiryDate;
}
