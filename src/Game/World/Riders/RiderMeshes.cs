using System.Collections.Concurrent;

namespace Game;

/// <summary>
/// The meshes and the jersey of one outfit, made on threads of their own. Some that nobody wears any more are kept for the
/// next race.
/// </summary>
sealed class RiderMeshes
{
    const int Spare = 8;
    static readonly ConcurrentDictionary<Outfit, Lazy<Task<RiderMeshes>>> made = new();
    /// <summary>The clothes that nobody wears, the oldest first.</summary>
    static readonly List<RiderMeshes> unworn = [];
    /// <summary>How fine, and up to which distance in metres.</summary>
    static readonly (float detail, float upTo)[] steps = [(1.7f, 12), (0.7f, 24), (0.42f, 45), (0.25f, float.MaxValue)];

    int wearers;

    public required Outfit outfit { get; init; }
    public required Prop.Level[] levels { get; init; }
    public required Material material { get; init; }

    public static Task<RiderMeshes> Get(Outfit outfit) => made.GetOrAdd(outfit, static key => new(() => Make(key))).Value;

    public void PutOn()
    {
        if (wearers++ == 0) unworn.Remove(this);
    }

    public void TakeOff()
    {
        if (--wearers > 0) return;
        unworn.Add(this);
        if (unworn.Count <= Spare) return;
        unworn[0].Dispose();
        unworn.RemoveAt(0);
    }

    void Dispose()
    {
        made.TryRemove(outfit, out _);
        foreach (var level in levels) level.mesh.Dispose();
        material.texture?.Dispose();
    }

    static async Task<RiderMeshes> Make(Outfit outfit)
    {
        var jersey = Task.Run(() => Jersey.Paint(outfit));
        return new()
        {
            outfit = outfit,
            levels = await Task.Run(() => Prop.Build(steps, detail => RiderModel.Build(outfit, detail))).ConfigureAwait(false),
            material = new() { texture = await jersey.ConfigureAwait(false) },
        };
    }
}
