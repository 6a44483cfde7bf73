using System.Numerics;

namespace Engine;

/// <summary>
/// Collects simple parts in one mesh. x points right, y up, z forward. Every part hands in normals that point outwards,
/// and the winding follows from them. Works on any thread.
/// </summary>
public sealed partial class MeshBuilder
{
    /// <summary>A patch of every texture is white: what has only a vertex colour uses it.</summary>
    public static readonly Vector2 WhitePatch = new(4 / 1024f, 4 / 1024f);
    const int MostVertices = 65535;

    readonly Dictionary<Vertex, ushort> known = [];
    readonly List<Vertex> vertices = [];
    readonly List<ushort> indices = [];
    readonly Stack<(Matrix4x4 place, Matrix4x4 normals, bool mirrored)> outer = new();
    Matrix4x4 place = Matrix4x4.Identity, normals = Matrix4x4.Identity;
    bool mirrored, jumps;
    Bounds bounds = Bounds.Empty;

    /// <summary>State of the next parts.</summary>
    public Rgb color = Rgb.White;
    public float alpha = 1;
    public int bone;
    /// <summary>0 matt to 1 lacquered; negative: -1 glows by itself.</summary>
    public float gloss;
    /// <summary>Metres, positive: jumps that high (people); negative: sways that far (leaves, flags).</summary>
    public float movement;
    /// <summary>0 to 1: where in its movement a part begins.</summary>
    public float phase;
    /// <summary>1 as designed; less gives round parts fewer corners, for things far away.</summary>
    public float detail = 1;
    /// <summary>Darkens towards the ground: 1 at the height and above, the given part at the foot.</summary>
    public (float foot, float height, float part)? shade;

    public int triangles => indices.Count / 3;

    public void Push(in Matrix4x4 inner)
    {
        outer.Push((place, normals, mirrored));
        SetPlace(inner * place);
    }

    /// <summary>A yaw turns right, seen from above, in radians.</summary>
    public void Push(Vector3 position, float yaw = 0, float scale = 1) =>
        Push(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(position));

    public void Pop() => (place, normals, mirrored) = outer.Pop();

    public MeshData Build() => new([.. vertices], [.. indices], bounds) { jumps = jumps };

    /// <summary>A smooth triangle with everything given at each corner.</summary>
    public void Triangle(in Corner a, in Corner b, in Corner c)
    {
        var across = Vector3.Cross(b.position - a.position, c.position - a.position);
        if (across.LengthSquared() < 1e-14f) return;
        var flipped = Vector3.Dot(across, a.normal + b.normal + c.normal) > 0 != mirrored;
        var (first, second, third) = (Add(a), Add(b), Add(c));
        indices.Add(first);
        indices.Add(flipped ? third : second);
        indices.Add(flipped ? second : third);
    }

    public void Quad(in Corner a, in Corner b, in Corner c, in Corner d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A facet. The hint says roughly where it looks.</summary>
    public void Facet(Vector3 a, Vector3 b, Vector3 c, Vector3 hint, Rgb? tint = null)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (normal.LengthSquared() < 1e-14f) return;
        normal = Vector3.Normalize(Vector3.Dot(normal, hint) < 0 ? -normal : normal);
        var paint = tint ?? color;
        Triangle(new(a, normal, paint), new(b, normal, paint), new(c, normal, paint));
    }

    public void Facet(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 hint, Rgb? tint = null)
    {
        var normal = Vector3.Cross(c - a, d - b);
        if (normal.LengthSquared() < 1e-14f) return;
        normal = Vector3.Normalize(Vector3.Dot(normal, hint) < 0 ? -normal : normal);
        var paint = tint ?? color;
        Quad(new(a, normal, paint), new(b, normal, paint), new(c, normal, paint), new(d, normal, paint));
    }

    /// <summary>Seen from both sides; the back is a little darker.</summary>
    public void Cloth(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 front, Rgb? tint = null, float back = 0.85f)
    {
        var paint = tint ?? color;
        Facet(a, b, c, d, front, paint);
        Facet(a, b, c, d, -front, paint * back);
    }

    /// <summary>A painted sign: lower left, lower right, upper right, upper left as the reader sees them.</summary>
    public void Sign(Vector3 a, Vector3 b, Vector3 c, Vector3 d, UvBox cell, Rgb? tint = null)
    {
        var normal = Vector3.Normalize(Vector3.Cross(d - a, b - a));
        var paint = tint ?? Rgb.White;
        Quad(new(a, normal, paint, new(cell.left, cell.bottom)), new(b, normal, paint, new(cell.right, cell.bottom)),
            new(c, normal, paint, new(cell.right, cell.top)), new(d, normal, paint, new(cell.left, cell.top)));
    }

    void SetPlace(in Matrix4x4 next)
    {
        place = next;
        var turn = next;
        turn.Translation = Vector3.Zero;
        mirrored = turn.GetDeterminant() < 0;
        normals = Matrix4x4.Invert(turn, out var inverse) ? Matrix4x4.Transpose(inverse) : turn;
    }

    ushort Add(in Corner corner)
    {
        var position = Vector3.Transform(corner.position, place);
        var normal = Vector3.Normalize(Vector3.TransformNormal(corner.normal, normals));
        var paint = corner.color;
        if (shade is var (foot, height, part)) paint *= part + (1 - part) * Math.Clamp((position.Y - foot) / height, 0, 1);
        var vertex = new Vertex
        {
            position = position,
            normal = Vertex.Pack(normal.X, normal.Y, normal.Z),
            uv = corner.uv ?? WhitePatch,
            color = paint.Pack(corner.alpha ?? alpha),
            data = Vertex.Pack(bone / 127f, gloss, movement, phase),
        };
        if (known.TryGetValue(vertex, out var index)) return index;
        if (vertices.Count >= MostVertices) throw new InvalidOperationException("A mesh holds at most 65535 corners: split it");
        index = (ushort)vertices.Count;
        vertices.Add(vertex);
        known.Add(vertex, index);
        bounds = bounds.Include(position);
        jumps |= movement > 0;
        return index;
    }

    int Segments(int designed, int least = 3) => Math.Max(least, (int)MathF.Round(designed * detail));
}

/// <summary>A corner handed to the builder. Without a texture place it is plain.</summary>
public readonly record struct Corner(Vector3 position, Vector3 normal, Rgb color, Vector2? uv = null, float? alpha = null);

/// <summary>A part of a texture, 0 to 1; top is where its picture begins.</summary>
public readonly record struct UvBox(float left, float top, float right, float bottom)
{
    public Vector2 At(float x, float y) => new(left + (right - left) * x, top + (bottom - top) * y);
}
