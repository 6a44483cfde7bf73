using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>Skia on the OpenGL context that raylib opened. Each leaves the state that the other expects.</summary>
sealed unsafe class OpenGlTarget : WindowTarget
{
    const uint Rgba8 = 0x8058;
    const int TextureSlots = 12;
    readonly delegate* unmanaged<uint, uint, void> bindSampler;
    GRBackendRenderTarget? target;

    public OpenGlTarget()
    {
        using var gl = GRGlInterface.Create() ?? GRGlInterface.Create(OpenGl.Find)
            ?? throw new InvalidOperationException("Skia can't use the window's OpenGL");
        context = GRContext.CreateGl(gl) ?? throw new InvalidOperationException("Skia can't use the window's OpenGL");
        bindSampler = (delegate* unmanaged<uint, uint, void>)OpenGl.Find("glBindSampler");
    }

    public override GRContext context { get; }

    public override SKSurface CreateSurface(int width, int height)
    {
        target?.Dispose();
        target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        return SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"No surface of {width} x {height} on the window");
    }

    public override void Enter()
    {
        Rlgl.DrawRenderBatchActive();
        context.ResetContext();
    }

    public override void Leave(SKSurface surface)
    {
        surface.Flush();
        context.Flush();
        // Skia binds sampler objects, which raylib doesn't know: its textures would lose repeat and mipmaps.
        if (bindSampler != null)
            for (uint slot = 0; slot < TextureSlots; slot++) bindSampler(slot, 0);
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.DisableScissorTest();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(1);
        Rlgl.EnableColorBlend();
        // A mode that raylib believes active is not set again, so another one comes first.
        Rlgl.SetBlendMode(BlendMode.Additive);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableShader();
    }

    public override void Dispose()
    {
        target?.Dispose();
        context.Dispose();
    }
}
