namespace Game;

/// <summary>The balloon over the camp. It hovers, and now and then makes a tour.</summary>
public sealed class CampBalloon
{
    const float TourSeconds = 14;
    static readonly Vector3 home = new(-3.8f, 6.6f, 12);

    readonly Material material = new();
    readonly List<(Prop prop, Vector3 velocity, float left)> sandBags = [];
    World? world;
    Prop? prop;
    Mesh? bag;
    float time, tour;

    public bool isIdle => tour <= 0;
    public Vector3 position { get; private set; } = home;
    /// <summary>The space in which a pointer hits the balloon.</summary>
    public Bounds bounds => new(position - new Vector3(1.4f, 1.2f, 1.4f), position + new Vector3(1.4f, 4, 1.4f));

    public event Action? tourEnded;

    /// <summary>Once around the camp. Asked again on the way, it flies on.</summary>
    public void StartTour() => tour = isIdle ? TourSeconds : tour;

    /// <summary>Falls with the given push and is gone after 2.5 s.</summary>
    public void DropSandBag(Vector3 velocity)
    {
        if (world == null || !Window.isOpen) return;
        bag ??= MakeBag();
        var dropped = new Prop(bag, material) { place = Matrix4x4.CreateTranslation(position) };
        world.props.Add(dropped);
        sandBags.Add((dropped, velocity, 2.5f));
    }

    internal void Place(World owner)
    {
        world = owner;
        if (!Window.isOpen) return;
        var b = new MeshBuilder();
        Roadside.Balloon(b, default, 0.78f, 0xFFC928, Rgb.White);
        world.props.Add(prop = new(new Mesh(b.Build()), material) { castsShadow = true });
    }

    internal void Dispose()
    {
        prop?.Dispose();
        bag?.Dispose();
    }

    internal void Move(float seconds)
    {
        time += seconds;
        if (tour > 0 && (tour -= seconds) <= 0) tourEnded?.Invoke();
        // A ring that begins and ends at home, and stays in the picture.
        var part = Math.Clamp(1 - tour / TourSeconds, 0, 1);
        var (sin, cos) = MathF.SinCos(isIdle ? 0 : MathF.Tau * part * part * (3 - 2 * part));
        position = home + new Vector3(-5 * sin, 0.35f * MathF.Sin(time * 0.8f), 0) + new Vector3(3, 2.5f, -11) * (1 - cos);
        if (prop != null) prop.place = Matrix4x4.CreateRotationY(time * 0.1f) * Matrix4x4.CreateTranslation(position);
        for (var i = sandBags.Count - 1; i >= 0; i--) Fall(i, seconds);
    }

    void Fall(int index, float seconds)
    {
        var (dropped, velocity, left) = sandBags[index];
        velocity.Y -= 9.81f * seconds;
        var at = dropped.place.Translation + velocity * seconds;
        if (at.Y < 0.2f) (at.Y, velocity) = (0.2f, default);
        dropped.place = Matrix4x4.CreateTranslation(at);
        sandBags[index] = (dropped, velocity, left - seconds);
        if (left > seconds) return;
        world!.props.Remove(dropped);
        sandBags.RemoveAt(index);
    }

    static Mesh MakeBag()
    {
        var b = new MeshBuilder { color = 0xC9A26A };
        b.Ball(default, new(0.22f, 0.28f, 0.22f), 7, 5, 0xE8C78F, flat: true);
        return new(b.Build());
    }
}
