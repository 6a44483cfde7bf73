using System.Collections.Concurrent;

namespace Game;

/// <summary>The meshes and the jersey of one outfit, made on threads of their own and kept as long as the process runs.</summary>
sealed class RiderMeshes
{
    static readonly ConcurrentDictionary<Outfit, Lazy<Task<RiderMeshes>>> made = new();
    /// <summary>How fine, and up to which distance in metres.</summary>
    static readonly (float detail, float upTo)[] steps = [(1, 12), (0.7f, 24), (0.42f, 45), (0.25f, float.MaxValue)];

    public required Prop.Level[] levels { get; init; }
    public required Material material { get; init; }

    public static Task<RiderMeshes> Get(Outfit outfit) => made.GetOrAdd(outfit, static key => new(() => Make(key))).Value;

    static async Task<RiderMeshes> Make(Outfit outfit)
    {
        var jersey = Task.Run(() => Jersey.Paint(outfit));
        var meshes = await Task.WhenAll(steps.Select(step => Task.Run(() => RiderModel.Build(outfit, step.detail)))).ConfigureAwait(false);
        return new()
        {
            levels = [.. meshes.Select((mesh, i) => new Prop.Level(new(mesh), steps[i].upTo))],
            material = new() { texture = await jersey.ConfigureAwait(false) },
        };
    }
}
