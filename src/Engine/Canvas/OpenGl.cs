using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Functions of OpenGL that raylib doesn't pass on.</summary>
static unsafe class OpenGl
{
    /// <summary>Linux has the same functions in one library or in the other, often in both.</summary>
    static readonly string[] libraries = OperatingSystem.IsWindows() ? ["opengl32.dll"]
        : OperatingSystem.IsMacOS() ? ["/System/Library/Frameworks/OpenGL.framework/OpenGL"] : ["libGL.so.1", "libGLX.so.0"];

    public const int Red = 0x1903, Blue = 0x1905, Alpha = 0x1906;

    static readonly delegate* unmanaged<void> flush = (delegate* unmanaged<void>)Find("glFlush");

    /// <summary>What was asked for until now is begun.</summary>
    public static void Flush()
    {
        if (flush != null) flush();
    }

    /// <summary>Whoever reads one channel of a texture gets another one.</summary>
    public static void Swizzle(uint texture, int asked, int given)
    {
        const uint Texture2D = 0x0DE1, SwizzleRed = 0x8E42;
        var set = (delegate* unmanaged<uint, uint, int, void>)Find("glTexParameteri");
        Rlgl.EnableTexture(texture);
        set(Texture2D, SwizzleRed + (uint)(asked - Red), given);
        Rlgl.DisableTexture();
    }

    /// <summary>The address of an OpenGL function, or 0.</summary>
    public static nint Find(string function)
    {
        foreach (var library in libraries)
            if (NativeLibrary.TryLoad(library, out var gl) && Find(function, gl) is var found and not 0) return found;
        return 0;
    }

    static nint Find(string function, nint gl)
    {
        // The oldest functions are in the library itself; Windows finds them nowhere else.
        if (NativeLibrary.TryGetExport(gl, function, out var direct)) return direct;
        if (!NativeLibrary.TryGetExport(gl, OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddressARB", out var find))
            return 0;
        var name = Marshal.StringToHGlobalAnsi(function);
        try { return ((delegate* unmanaged<nint, nint>)find)(name); }
        finally { Marshal.FreeHGlobal(name); }
    }
}
