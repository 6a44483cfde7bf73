using System.Text.Json.Serialization;

namespace GameCoreEngine;

[JsonConverter(typeof(ResourceConverter))]
public class CyclistResource : Resource
{
    public CyclistDb cyclist;
}
