using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Functions of OpenGL that raylib doesn't pass on.</summary>
static unsafe class OpenGl
{
    /// <summary>Its address, or 0.</summary>
    public static nint Find(string function)
    {
        var (library, finder) = OperatingSystem.IsWindows() ? ("opengl32.dll", "wglGetProcAddress")
            : OperatingSystem.IsMacOS() ? ("/System/Library/Frameworks/OpenGL.framework/OpenGL", null)
            : ("libGL.so.1", "glXGetProcAddressARB");
        if (!NativeLibrary.TryLoad(library, out var gl)) return 0;
        // The oldest functions are in the library itself; Windows finds them nowhere else.
        if (NativeLibrary.TryGetExport(gl, function, out var direct)) return direct;
        if (finder == null || !NativeLibrary.TryGetExport(gl, finder, out var find)) return 0;
        var name = Marshal.StringToHGlobalAnsi(function);
        try { return ((delegate* unmanaged<nint, nint>)find)(name); }
        finally { Marshal.FreeHGlobal(name); }
    }
}
