using System.Collections.Concurrent;

namespace Game;

/// <summary>What the sign of a gate shows for each thing that can be won. Painted at the first use, and kept.</summary>
public static class ResourceMaterialTable
{
    static readonly ConcurrentDictionary<ResourceType, Material> table = new();

    public static Material GetMaterial(ResourceType type) => table.GetOrAdd(type, Paint);

    static Material Paint(ResourceType type) => new()
    {
        texture = WorldTexture.Paint(512, 312, canvas => Icons.Get($"{type}").Paint(canvas, SkiaSharp.SKRect.Create(116, 16, 280, 280))),
    };
}
