namespace Game;

/// <summary>One building as it stands in the camp. What a click on it does is decided elsewhere.</summary>
public sealed class CampBuilding
{
    readonly World world;
    readonly Material material;
    readonly Action<MeshBuilder, int> build;
    readonly Dictionary<int, Prop.Level[]> models = [];
    readonly Matrix4x4 place;
    readonly List<Prop.Level[]> outdated = [];
    Prop? prop;
    int ownLevel = 1, builds;
    bool isWanted;

    internal CampBuilding(World world, Material material, CampBuildingType type, Vector3 position, float yaw, Vector3 size, int levels,
        Action<MeshBuilder, int> build)
    {
        (this.world, this.material, this.type, this.position, this.levels, this.build) = (world, material, type, position, levels, build);
        place = Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(position);
        bounds = new(position - size with { Y = 0 } / 2, position + (size / 2) with { Y = size.Y });
    }

    public CampBuildingType type { get; }
    public Vector3 position { get; }
    /// <summary>How many different models there are. Higher levels look like the last.</summary>
    public int levels { get; }
    /// <summary>The space in which a pointer hits the building.</summary>
    public Bounds bounds { get; }

    /// <summary>In its middle, from 0 at the ground to 1 under the roof.</summary>
    public Vector3 GetPoint(float height) => position + new Vector3(0, bounds.max.Y * height, 0);

    /// <summary>A hidden one can't be hit either.</summary>
    public bool isShown
    {
        get;
        set
        {
            field = value;
            if (prop != null) prop.isVisible = value;
        }
    } = true;

    /// <summary>Added to all its colours: the highlight while it is pressed.</summary>
    public Rgb glow
    {
        get;
        set
        {
            field = value;
            if (prop != null) prop.glow = value;
        }
    }

    /// <summary>The model's size: a little more and less than 1 while the building calls for the player.</summary>
    public float size
    {
        get;
        set
        {
            field = value;
            if (prop != null) prop.place = Matrix4x4.CreateScale(value) * place;
        }
    } = 1;

    /// <summary>The model changes as soon as it is made.</summary>
    public int level
    {
        get => ownLevel;
        set
        {
            if (ownLevel == value) return;
            ownLevel = value;
            if (isWanted) Show().Forget();
        }
    }

    /// <summary>The player has seen it like this.</summary>
    public bool isKnown { get; set; }

    /// <summary>Draws the model anew, after something that it is made of has changed.</summary>
    internal void Rebuild()
    {
        outdated.AddRange(models.Values);
        models.Clear();
        if (isWanted) Show().Forget();
    }

    /// <summary>Frees the models of all levels.</summary>
    internal void Dispose()
    {
        outdated.AddRange(models.Values);
        DisposeOutdated();
    }

    void DisposeOutdated()
    {
        foreach (var model in outdated)
            foreach (var level in model) level.mesh.Dispose();
        outdated.Clear();
    }

    internal async Task Show()
    {
        isWanted = true;
        var wanted = Math.Clamp(ownLevel, 1, levels);
        if (!models.TryGetValue(wanted, out var model))
        {
            var asked = ++builds;
            model = await Task.Run(() => CampLand.Levels(b => build(b, wanted)));
            // Another level may have been asked for meanwhile.
            if (asked != builds) return;
            models[wanted] = model;
        }
        if (!world.Exists() || wanted != Math.Clamp(ownLevel, 1, levels)) return;
        if (prop != null) world.props.Remove(prop);
        DisposeOutdated();
        world.props.Add(prop = new(material, model) { place = Matrix4x4.CreateScale(size) * place, isVisible = isShown, glow = glow,
            castsShadow = true, isStill = true });
    }
}
