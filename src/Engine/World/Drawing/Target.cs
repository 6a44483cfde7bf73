/*
 * Wraps an OpenGL framebuffer with the one texture that is read from it later: its colours, or its
 * depth for a shadow map. Fit makes or reuses one in a caller's field, Begin or BeginWith directs
 * drawing into it, and Free or Dispose gives it back. After Begin the framebuffer stays bound
 * until the caller binds another.
 */
using Raylib_cs;

namespace Engine;

/// <summary>A picture that the world is drawn into instead of the window.</summary>
sealed unsafe class Target : IDisposable
{
    const uint ReadFrom = 0x8CA8, ColoursAndDepth = 0x4000 | 0x100, Nearest = 0x2600;
    static readonly delegate* unmanaged<uint, uint, void> bind = (delegate* unmanaged<uint, uint, void>)OpenGl.Find("glBindFramebuffer");
    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> blit =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)OpenGl.Find("glBlitFramebuffer");
    readonly uint framebuffer, depth;

    /// <summary>A shadow map keeps its depth, the others their colours. What is drawn flat needs no depth at all.</summary>
    public Target(int width, int height, bool keepsDepth = false, bool isFlat = false)
    {
        (this.width, this.height) = (width, height);
        framebuffer = Rlgl.LoadFramebuffer();
        // Depth that is only tested against lies in a renderbuffer; a shadow map needs it as a
        // texture that a shader can read.
        if (!isFlat) depth = Rlgl.LoadTextureDepth(width, height, !keepsDepth);
        if (keepsDepth) texture = depth;
        else
        {
            texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
            Rlgl.TextureParameters(texture, 0x2800, 0x2601);
            Rlgl.TextureParameters(texture, 0x2801, 0x2601);
            Rlgl.TextureParameters(texture, 0x2802, 0x812F);
            Rlgl.TextureParameters(texture, 0x2803, 0x812F);
            Rlgl.FramebufferAttach(framebuffer, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        if (!isFlat) Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth,
            keepsDepth ? FramebufferAttachTextureType.Texture2D : FramebufferAttachTextureType.Renderbuffer, 0);
    }

    public int width { get; }
    public int height { get; }
    public uint texture { get; }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>Begins with what another one of the same size holds, with its depth.</summary>
    public void BeginWith(Target other)
    {
        Begin();
        // Begin has bound this framebuffer for reading and drawing. Reading turns to the other one
        // just for the copy, then both name this one again.
        bind(ReadFrom, other.framebuffer);
        blit(0, 0, width, height, 0, 0, width, height, ColoursAndDepth, Nearest);
        bind(ReadFrom, framebuffer);
    }

    public static Target Fit(ref Target? target, int width, int height, bool keepsDepth = false, bool isFlat = false)
    {
        // Only the size is compared, so a field must be asked for with the same two flags each
        // time.
        if (target != null && target.width == width && target.height == height) return target;
        target?.Dispose();
        return target = new(width, height, keepsDepth, isFlat);
    }

    public static void Free(ref Target? target)
    {
        target?.Dispose();
        target = null;
    }

    public void Dispose()
    {
        // For a shadow map both are the same texture, which goes with the framebuffer below; here
        // it would be freed twice.
        if (texture != depth) Rlgl.UnloadTexture(texture);
        // Frees the attached depth, too.
        Rlgl.UnloadFramebuffer(framebuffer);
    }
}
