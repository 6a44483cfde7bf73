using Raylib_cs;

namespace Engine;

/// <summary>
/// A mesh on the graphics card. It goes there when it is first drawn, so it can be made on any thread and without a window.
/// </summary>
public sealed unsafe class Mesh(MeshData data) : IDisposable
{
    const int Float = 0x1406, Bytes = 0x1401, SignedBytes = 0x1400;
    MeshData? waiting = data;
    uint array, corners, elements;
    readonly int indexCount = data.indices.Length;

    public Bounds bounds { get; } = data.bounds;
    public int triangles => indexCount / 3;
    internal bool jumps { get; } = data.jumps;
    /// <summary>The mesh's data until it is on the card.</summary>
    public MeshData? data => waiting;

    public void Dispose()
    {
        waiting = null;
        if (array == 0) return;
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(elements);
        array = 0;
    }

    /// <summary>Brings it to the card now, where a first frame would otherwise wait for it.</summary>
    internal void Upload()
    {
        if (waiting == null) return;
        var data = waiting;
        waiting = null;
        if (data.indices.Length == 0) return;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* from = data.vertices) corners = Rlgl.LoadVertexBuffer(from, data.vertices.Length * sizeof(Vertex), false);
        DescribeVertex();
        fixed (ushort* from = data.indices) elements = Rlgl.LoadVertexBufferElement(from, data.indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    internal void Draw() => Draw(0, indexCount);

    internal void Draw(int first, int count)
    {
        Upload();
        if (array == 0) return;
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(first, count, null);
    }

    /// <summary>Describes a vertex to the buffer that is bound now.</summary>
    internal static void DescribeVertex()
    {
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 4, SignedBytes, true, 12);
        Attribute(2, 2, Float, false, 16);
        Attribute(3, 4, Bytes, true, 24);
        Attribute(4, 4, SignedBytes, true, 28);
    }

    static void Attribute(uint index, int parts, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, parts, type, normalized, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
