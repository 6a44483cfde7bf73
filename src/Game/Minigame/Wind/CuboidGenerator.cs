namespace Game;

/// <summary>Gives the slipstream its shape: the ground that counts, and the picture of it.</summary>
public sealed class CuboidGenerator : Component
{
    /// <summary>x and z of two corners at the rider's wheel, then two behind them.</summary>
    public readonly Vector2[] vertices = [new(0.5f, 0), new(-0.5f, 0), new(1.5f, -2), new(-1.5f, -2)];
    public Zone trigger;
    public Slipstream picture;

    protected override void OnCreated() => RegenerateLeeward();

    public void RegenerateLeeward()
    {
        trigger.shape = Footprint.Wedge(vertices[0], vertices[1], vertices[3], vertices[2]);
        picture.width = vertices[2].X - vertices[3].X;
    }
}
