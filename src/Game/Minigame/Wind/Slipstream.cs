/*
 * Draws the slipstream as two props, a wedge on the road and ribbons above it, which share one
 * position and one opacity. OnLateFrame waits for the window, a world and both textures, builds
 * the props, and builds them again whenever width has changed. After that it only moves them and
 * passes alpha on. Deactivation hides the pair, and the next late frame shows it again.
 */
namespace Game;

/// <summary>
/// The air behind a rider as one sees it: a wedge of running chevrons on the road that opens from the rear wheel, and
/// ribbons of wind from the back. Nothing here decides anything.
/// </summary>
public sealed class Slipstream : Component
{
    /// <summary>Solid over the length that counts, and gone a metre later.</summary>
    public const float Length = 2;
    const float Fade = 1;
    const int Rows = 9;

    readonly Material road = new() { isTransparent = true, scroll = new(0, -1.5f) },
        wind = new() { isTransparent = true, scroll = new(0, -1.3f) };
    /// <summary>
    /// Set together in Build, so a test of one answers for both.
    /// </summary>
    Prop? wedge, ribbons;
    /// <summary>
    /// Kept once found, so that the props are removed from the world they were added to.
    /// </summary>
    World? world;
    float builtWidth;

    /// <summary>The rider whom the slipstream follows. Without one it stays at its object.</summary>
    public RiderFigure? rider;
    /// <summary>In metres, at its end.</summary>
    public float width = 2;
    /// <summary>0 to 1.</summary>
    public float alpha = 1;

    protected override void OnDeactivated() => Show(false);

    /// <summary>
    /// Also clears the old pair for Build, which overwrites both fields straight afterwards. Before
    /// the first build there is nothing to remove.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (wedge == null || ribbons == null) return;
        world?.props.Remove(wedge);
        world?.props.Remove(ribbons);
        wedge.Dispose();
        ribbons.Dispose();
    }

    protected override void OnLateFrame()
    {
        // Build reads Result of both tasks, which would block the frame if they were still
        // running.
        if (!Window.isOpen || (world ??= World.newest) == null || !WorldArt.Air.IsCompleted || !WorldArt.Streak.IsCompleted) return;
        if (wedge == null || builtWidth != width) Build();
        Show(true);
        road.opacity = wind.opacity = alpha;
        var at = rider.Exists() ? rider.rearWheelGround + (rider.place - rider.transform.position) : transform.position;
        // The fixed height lifts the wedge just off the road; with a translation alone, the air
        // never turns or leans with the rider.
        wedge!.place = ribbons!.place = Matrix4x4.CreateTranslation(at with { Y = 0.03f });
    }

    void Show(bool isVisible)
    {
        if (wedge != null) wedge.isVisible = ribbons!.isVisible = isVisible;
    }

    void Build()
    {
        OnDestroyed();
        (builtWidth, road.texture, wind.texture) = (width, WorldArt.Air.Result, WorldArt.Streak.Result);
        world!.props.Add(wedge = new(new Mesh(BuildWedge(width / 2)), road));
        world.props.Add(ribbons = new(new Mesh(BuildRibbons()), wind));
    }

    static MeshData BuildWedge(float half)
    {
        const int Columns = 10;
        var b = new MeshBuilder();
        Corner At(int column, int row)
        {
            var (across, along) = (column * 2f / Columns - 1, row * (Length + Fade) / Rows);
            // The outermost columns are transparent, so the sides fade out from the bright columns
            // at 0.8.
            var edge = MathF.Abs(across) > 0.99f ? 0 : 1;
            // Full from 0.2 m to 2 m behind the wheel, then down to 0 at 3 m: the row at 2.33 m
            // gets 0.67.
            var fade = Math.Clamp((Length + Fade - along) / Fade, 0, 1) * Math.Clamp(along * 5, 0, 1);
            // Bright rims hold the shape together.
            Rgb color = MathF.Abs(across) is > 0.7f and < 0.99f ? Rgb.White : 0xC8F2FF;
            // Half the width grows from 0.10 m at the wheel: with a width of 2 it is 1.1 m at
            // Length.
            return new(new(across * (0.10f + half * along / Length), 0, -along), Vector3.UnitY, color,
                new(across * 0.5f + 0.5f, along / 0.62f), edge * fade);
        }
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++) b.Quad(At(column, row), At(column + 1, row), At(column + 1, row + 1),
                At(column, row + 1));
        return b.Build();
    }

    static MeshData BuildRibbons()
    {
        const int Ribbons = 7, Steps = 12;
        const float Half = 0.05f;
        var b = new MeshBuilder();
        for (var i = 0; i < Ribbons; i++)
        {
            // Fans the ribbons over the rider's back in steps of 0.35 radians; number 3 runs along
            // the middle.
            var turn = -1.05f + 2.1f * i / (Ribbons - 1);
            Corner At(int step, int side)
            {
                var part = step / (float)Steps;
                var spread = 0.36f * (1 + part * 0.75f);
                Vector3 point = new(MathF.Sin(turn) * spread + side * Half * 0.6f,
                    0.82f + MathF.Cos(turn) * spread * 1.1f * (1 - part * 0.45f) + 0.04f * MathF.Sin(part * 6 + i) + side * Half,
                        0.35f - part * 2.5f);
                // Opacity is 0 at both ends and peaks near 0.45 halfway. Without Min the sine
                // would turn negative at the last step. The shift by i keeps the streaks of
                // neighbouring ribbons out of step.
                return new(point, Vector3.UnitY, Rgb.White, new(side * 0.5f + 0.5f, part * 0.9f + i * 0.377f),
                    0.45f * MathF.Sin(MathF.PI * MathF.Min(1, part * 1.02f)));
            }
            for (var step = 0; step < Steps; step++) b.Quad(At(step, -1), At(step, 1), At(step + 1, 1), At(step + 1, -1));
        }
        return b.Build();
    }
}
