using System.Numerics;

namespace Engine;

/// <summary>How the surfaces of a prop look. Change it at any time; props may share it.</summary>
public sealed class Material
{
    /// <summary>Null: vertex colours only.</summary>
    public WorldTexture? texture;
    /// <summary>Drawn after everything solid, by its vertices' alpha and this opacity; without light.</summary>
    public bool isTransparent;
    /// <summary>Solid, with holes where the texture is clear.</summary>
    public bool hasHoles;
    public float opacity = 1;
    public Rgb tint = Rgb.White;
    /// <summary>Pictures a second that the texture runs across and along.</summary>
    public Vector2 scroll;
}
