using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>How the particles of one kind fly and look.</summary>
public sealed record ParticleStyle
{
    public enum Form { Flake, Puff, Streak }

    public Form form { get; init; }
    public Rgb[] colors { get; init; } = [Rgb.White];
    public float opacity { get; init; } = 1;
    /// <summary>Half width and half height in metres at birth, and how many times larger at the end.</summary>
    public Vector2 size { get; init; } = new(0.058f, 0.036f);
    public float growth { get; init; } = 1;
    public float life { get; init; } = 3;
    public Vector3 velocity { get; init; }
    /// <summary>Metres a second that are added each way, at random.</summary>
    public Vector3 scatter { get; init; }
    /// <summary>Half size of the box in which they are born.</summary>
    public Vector3 spread { get; init; }
    public float gravity { get; init; }
    /// <summary>Part of the speed that air takes in a second.</summary>
    public float drag { get; init; }
    /// <summary>Flakes stay on the ground when they reach it.</summary>
    public bool landsOnGround { get; init; }
}

/// <summary>
/// Many small things of one style: confetti, dust, streaks of wind. They move without a window, too. A paused cloud
/// makes no new ones; those that fly come to their end.
/// </summary>
public sealed unsafe class Particles(ParticleStyle style, int most = 400)
{
    struct Particle
    {
        public Vector3 position, velocity, axis;
        public float age, life, turn, spin;
        public uint color;
    }

    readonly Particle[] alive = new Particle[most];
    readonly Random random = new(7);
    Vertex[]? corners;
    uint array, buffer, elements;
    float debt;

    public ParticleStyle style = style;
    /// <summary>Where they are born.</summary>
    public Vector3 origin;
    /// <summary>New particles in a second while the cloud plays.</summary>
    public float rate;
    public bool isPlaying = true;
    public WorldTexture? texture;
    public int count { get; private set; }

    public void Play() => isPlaying = true;
    public void Pause() => isPlaying = false;
    public void Clear() => count = 0;

    /// <summary>Brings many particles at once.</summary>
    public void Burst(int amount)
    {
        for (var i = 0; i < amount && count < alive.Length; i++) alive[count++] = Make();
    }

    internal void Move(float seconds)
    {
        if (isPlaying)
        {
            debt += rate * seconds;
            var whole = (int)debt;
            debt -= whole;
            Burst(whole);
        }
        var slower = MathF.Pow(1 - Math.Clamp(style.drag, 0, 0.999f), seconds);
        for (var i = 0; i < count; i++)
        {
            ref var one = ref alive[i];
            one.age += seconds;
            if (one.age >= one.life)
            {
                alive[i--] = alive[--count];
                continue;
            }
            if (style.landsOnGround && one.position.Y <= 0.02f)
            {
                one.position.Y = 0.02f;
                continue;
            }
            one.velocity.Y -= style.gravity * seconds;
            one.velocity *= slower;
            one.position += one.velocity * seconds;
            one.turn += one.spin * seconds;
        }
    }

    /// <summary>Returns how many were drawn.</summary>
    internal int Draw(Vector3 eye, in Shot shot, float part)
    {
        var drawn = (int)(count * part);
        if (drawn == 0) return 0;
        if (corners == null) Prepare();
        var forward = Vector3.Normalize(shot.target - shot.position);
        var right = Vector3.Normalize(Vector3.Cross(shot.up, forward));
        var up = Vector3.Cross(forward, right);
        for (var i = 0; i < drawn; i++) Write(alive[i], i * 4, eye, right, up);
        fixed (Vertex* from = corners) Rlgl.UpdateVertexBuffer(buffer, from, drawn * 4 * sizeof(Vertex), 0);
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, drawn * 6, null);
        return drawn;
    }

    Particle Make()
    {
        float Any() => (float)random.NextDouble() * 2 - 1;
        Vector3 Within(Vector3 half) => new(half.X * Any(), half.Y * Any(), half.Z * Any());
        return new()
        {
            position = origin + Within(style.spread),
            velocity = style.velocity + Within(style.scatter),
            axis = Vector3.Normalize(Within(Vector3.One) + new Vector3(0, 0.01f, 0)),
            life = style.life * (1 + 0.3f * Any()),
            turn = Any() * 3,
            spin = Any() * 7,
            color = style.colors[random.Next(style.colors.Length)].Pack(1),
        };
    }

    void Write(in Particle one, int at, Vector3 eye, Vector3 right, Vector3 up)
    {
        var age = one.age / one.life;
        var size = style.size * (1 + (style.growth - 1) * age);
        var (x, y) = style.form switch
        {
            ParticleStyle.Form.Puff => (right * size.X, up * size.Y),
            ParticleStyle.Form.Streak => Streak(one, size, eye),
            _ => Flake(one, size),
        };
        // Fades in quickly and out slowly, and nothing flies into the lens.
        var close = Math.Clamp(Vector3.DistanceSquared(one.position, eye) / 6 - 0.3f, 0, 1);
        var alpha = close * style.opacity * Math.Clamp(age * 12, 0, 1) * Math.Clamp((1 - age) * 4, 0, 1);
        var color = one.color & 0xFFFFFF | (uint)(alpha * 255) << 24;
        // Flakes are plain paper, the others use the whole texture.
        var paper = style.form == ParticleStyle.Form.Flake;
        for (var corner = 0; corner < 4; corner++)
        {
            var (left, low) = (corner is 0 or 3, corner is 0 or 1);
            corners![at + corner] = new()
            {
                position = one.position + (left ? -x : x) + (low ? -y : y),
                uv = paper ? MeshBuilder.WhitePatch : new(left ? 0 : 1, low ? 1 : 0),
                color = color,
            };
        }
    }

    static (Vector3 x, Vector3 y) Flake(in Particle one, Vector2 size)
    {
        var turn = Quaternion.CreateFromAxisAngle(one.axis, one.turn);
        return (Vector3.Transform(Vector3.UnitX, turn) * size.X, Vector3.Transform(Vector3.UnitY, turn) * size.Y);
    }

    static (Vector3 x, Vector3 y) Streak(in Particle one, Vector2 size, Vector3 eye)
    {
        var along = Vector3.Normalize(one.velocity + new Vector3(0, 0, 1e-5f));
        var across = Vector3.Cross(along, one.position - eye);
        return (along * size.X, across.LengthSquared() < 1e-8f ? Vector3.UnitY * size.Y : Vector3.Normalize(across) * size.Y);
    }

    void Prepare()
    {
        corners = new Vertex[most * 4];
        var order = new ushort[most * 6];
        for (var i = 0; i < most; i++)
        {
            ReadOnlySpan<int> quad = [0, 1, 2, 0, 2, 3];
            for (var j = 0; j < 6; j++) order[i * 6 + j] = (ushort)(i * 4 + quad[j]);
        }
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, corners.Length * sizeof(Vertex), true);
        Mesh.DescribeVertex();
        fixed (ushort* from = order) elements = Rlgl.LoadVertexBufferElement(from, order.Length * sizeof(ushort), false);
    }

    /// <summary>Frees what it has on the graphics card.</summary>
    public void Dispose()
    {
        if (array == 0) return;
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadVertexBuffer(elements);
        (array, corners) = (0, null);
    }
}
