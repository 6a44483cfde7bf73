using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// How much the 3D world may cost. High is for graphics cards, lean for small ones in large windows; middle takes over by
/// itself where there is none, and low where frames come too slowly even then.
/// </summary>
public sealed record WorldQuality
{
    const float SlowFrame = 1 / 35f;
    const int Patience = 90;
    static int slowFrames;
    static bool? software;

    public static readonly WorldQuality High = new();
    /// <summary>All that high shows, in a quarter of its pixels.</summary>
    public static readonly WorldQuality Lean = High with { scale = 1, softensEdges = true };
    public static readonly WorldQuality Low = new() { isPlain = true, scale = 1, farther = 2.6f, skipsFinest = true, shadowSize = 1024,
        particles = 0.5f };
    /// <summary>As low, with soft edges: where the processor draws and has time left.</summary>
    public static readonly WorldQuality Middle = Low with { softensEdges = true };

    /// <summary>Light at corners instead of pixels, and shadows of moving things only.</summary>
    public bool isPlain { get; private init; }
    /// <summary>Pixels drawn for one of the window, each way: smooths the edges.</summary>
    public float scale { get; private init; } = 2;
    /// <summary>Blurs the steps of slanted edges afterwards.</summary>
    public bool softensEdges { get; private init; }
    /// <summary>Things take their coarser meshes as if they were this many times farther away.</summary>
    public float farther { get; private init; } = 1;
    /// <summary>The finest mesh is never drawn where there is a coarser one.</summary>
    public bool skipsFinest { get; private init; }
    public int shadowSize { get; private init; } = 2048;
    /// <summary>Part of the particles that fly.</summary>
    public float particles { get; private init; } = 1;

    /// <summary>The player's own choice. Null leaves it to the machine.</summary>
    public static WorldQuality? chosen { get; set; }

    /// <summary>By itself it only ever goes down.</summary>
    public static WorldQuality current
    {
        get => chosen ?? field ?? (!Window.isOpen ? Low : field = isSoftwareRenderer ? Middle : High);
        set;
    }

    /// <summary>True where the processor draws. Only an open window knows.</summary>
    public static bool isSoftwareRenderer => Window.isOpen && (software ??= FindRenderer() is { } name
        && new[] { "llvmpipe", "softpipe", "swrast", "SwiftShader",
            "GDI Generic" }.Any(slow => name.Contains(slow, StringComparison.OrdinalIgnoreCase)));

    /// <summary>After each frame of the game with the seconds that drawing took.</summary>
    internal static void Watch(float seconds)
    {
        slowFrames = seconds > SlowFrame ? slowFrames + 1 : Math.Max(0, slowFrames - 2);
        if (slowFrames < Patience || chosen != null || current == Low) return;
        Log.Info("Frames come slowly: the world is drawn more simply from now on");
        (current, slowFrames) = (current == High ? Lean : current == Lean ? Middle : Low, 0);
    }

    static string? FindRenderer()
    {
        const uint Renderer = 0x1F01;
        var getString = OpenGl.Find("glGetString");
        if (getString == 0) return null;
        unsafe
        {
            return Marshal.PtrToStringUTF8(((delegate* unmanaged<uint, nint>)getString)(Renderer));
        }
    }
}
