using System.Numerics;

namespace Engine;

/// <summary>One thing that stands or moves in a world. It has a mesh for each distance, the finest first.</summary>
public sealed class Prop
{
    readonly Level[] levels;
    Matrix4x4 ownPlace = Matrix4x4.Identity;
    int restingFrames;

    public readonly record struct Level(Mesh mesh, float upTo);

    /// <summary>A mesh for each detail. Where the finest is never drawn it isn't made either, and the next one stands in for it.</summary>
    public static Level[] Build((float detail, float upTo)[] steps, Func<float, MeshData> build)
    {
        var meshes = new Mesh[steps.Length];
        var first = WorldQuality.current.skipsFinest ? 1 : 0;
        Parallel.For(first, steps.Length, i => meshes[i] = new(build(steps[i].detail)));
        meshes[0] ??= meshes[first];
        return [.. meshes.Select((mesh, i) => new Level(mesh, steps[i].upTo))];
    }

    public Prop(Mesh mesh, Material material) : this(material, new Level(mesh, float.MaxValue)) { }

    public Prop(Material material, params Level[] levels)
    {
        (this.material, this.levels) = (material, levels);
        bounds = levels[0].mesh.bounds;
    }

    public Material material;
    public bool isVisible = true;
    public bool castsShadow;
    /// <summary>The thing's shadow is painted on the ground already, for where there is no shadow map.</summary>
    public bool hasPaintedShadow;
    /// <summary>Stands in for what a graphics card does better, and isn't drawn there.</summary>
    public bool isOnlyPlain;
    /// <summary>0 to 1: how much of the sunlight it misses where there is no shadow map.</summary>
    public float shade;
    /// <summary>Stays where it is, so its shadow can be kept, and where the processor draws its picture, too.</summary>
    public bool isStill;
    /// <summary>Below 1 a solid prop lets through what is behind it.</summary>
    public float presence = 1;
    /// <summary>Added to its colours: the flash of a building that is pressed.</summary>
    public Rgb glow;

    /// <summary>The bones, if there are any: one matrix for each, from the mesh into the world. The array may change every frame.</summary>
    public Matrix4x4[]? bones { get; init; }

    /// <summary>From the mesh into the world; props with bones only use it for culling.</summary>
    public Matrix4x4 place
    {
        get => ownPlace;
        set
        {
            ownPlace = value;
            bounds = levels[0].mesh.bounds.Transform(value);
        }
    }

    public Bounds bounds { get; private set; }

    /// <summary>For a prop with bones, whose parts may be anywhere.</summary>
    public void SetBounds(in Bounds now) => bounds = now;

    /// <summary>Another number when it looks different.</summary>
    internal int look { get; private set; }

    /// <summary>The prop has looked the same for some frames. Asked once a frame.</summary>
    internal bool Rests()
    {
        const int Patience = 10;
        if (!isStill || levels[0].mesh.jumps || material.isTransparent || material.scroll != default) return false;
        var now = HashCode.Combine(ownPlace, glow, presence, material.texture, material.tint);
        (restingFrames, look) = (now == look ? restingFrames + 1 : 0, now);
        return restingFrames > Patience;
    }

    internal bool isHoley => presence < 1 || material.hasHoles;

    internal Mesh At(float distance, bool skipsFinest)
    {
        for (var i = skipsFinest ? 1 : 0; i < levels.Length; i++)
            if (distance <= levels[i].upTo) return levels[i].mesh;
        return levels[^1].mesh;
    }

    internal Mesh coarsest => levels[^1].mesh;

    /// <summary>Frees its meshes; props that share them are gone then too.</summary>
    public void Dispose()
    {
        foreach (var level in levels) level.mesh.Dispose();
    }
}
