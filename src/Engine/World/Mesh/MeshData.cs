using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// One corner, 32 bytes. The last four are free data of the shader: bone, gloss (negative glows), movement
/// (positive jumps, negative sways) and its phase, each as a signed fraction.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex : IEquatable<Vertex>
{
    public Vector3 position;
    public uint normal;
    public Vector2 uv;
    public uint color;
    public uint data;

    public readonly bool Equals(Vertex other) =>
        position == other.position && normal == other.normal && uv == other.uv && color == other.color && data == other.data;
    public override readonly bool Equals(object? other) => other is Vertex vertex && Equals(vertex);
    public override readonly int GetHashCode() => HashCode.Combine(position, normal, uv, color, data);

    internal static uint Pack(float x, float y, float z, float w = 0) => Signed(x) | Signed(y) << 8 | Signed(z) << 16 | Signed(w) << 24;

    static uint Signed(float part) => (byte)(sbyte)Math.Clamp(MathF.Round(part * 127), -127, 127);
}

/// <summary>A finished mesh in memory. It can be made on any thread; <see cref="Mesh"/> brings it to the graphics card.</summary>
public sealed record MeshData(Vertex[] vertices, ushort[] indices, Bounds bounds)
{
    /// <summary>Has parts that jump, such as people who cheer.</summary>
    public bool jumps { get; init; }
}

/// <summary>A box along the axes.</summary>
public readonly record struct Bounds(Vector3 min, Vector3 max)
{
    public static readonly Bounds Empty = new(new(float.MaxValue), new(float.MinValue));

    public Vector3 center => (min + max) / 2;
    public Vector3 size => max - min;
    public bool isEmpty => min.X > max.X;

    public Bounds Include(Vector3 point) => new(Vector3.Min(min, point), Vector3.Max(max, point));

    public Bounds Transform(in Matrix4x4 place)
    {
        if (isEmpty) return this;
        var middle = Vector3.Transform(center, place);
        var half = size / 2;
        var reach = Vector3.Abs(new(place.M11, place.M12, place.M13)) * half.X
            + Vector3.Abs(new(place.M21, place.M22, place.M23)) * half.Y
            + Vector3.Abs(new(place.M31, place.M32, place.M33)) * half.Z;
        return new(middle - reach, middle + reach);
    }

    /// <summary>How far along the ray the box begins; null when it is missed.</summary>
    public float? Hit(Vector3 origin, Vector3 direction)
    {
        var (near, far) = (0f, float.MaxValue);
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(direction[axis]) < 1e-7f)
            {
                if (origin[axis] < min[axis] || origin[axis] > max[axis]) return null;
                continue;
            }
            var (a, b) = ((min[axis] - origin[axis]) / direction[axis], (max[axis] - origin[axis]) / direction[axis]);
            near = MathF.Max(near, MathF.Min(a, b));
            far = MathF.Min(far, MathF.Max(a, b));
        }
        return near <= far ? near : null;
    }
}
