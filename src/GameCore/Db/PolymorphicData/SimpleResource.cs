using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A resource that its amount describes.</summary>
[JsonConverter(typeof(ResourceConverter))]
public class SimpleResource : Resource
{
    public SimpleResource() { }

    public SimpleResource(ResourceType type, int amount = 0) => (this.type, this.amount) = (type, amount);
}
