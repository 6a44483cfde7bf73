using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// raylib names a key by what a US keyboard has in its place. For Ctrl+A and its like it counts what is written on the key. The
/// system is asked anew at each press, since the player may change his keyboard.
/// </summary>
static partial class KeyLayout
{
    const int MapCodeToKey = 1, CoreKeyboard = 0x100, Groups = 4;
    /// <summary>What a US keyboard has in its three rows of letters, and the code that the hardware gives each row's first key.</summary>
    static readonly (int code, string keys)[] rows = [(0x10, "QWERTYUIOP[]"), (0x1E, "ASDFGHJKL;'"), (0x2C, "ZXCVBNM,./")];

    public static Key Find(KeyboardKey place)
    {
        foreach (var (code, keys) in rows)
            if (keys.IndexOf((char)place) is var column and >= 0)
                return (Letter(code + column) ?? (char)place) switch
                {
                    'A' => Key.A,
                    'C' => Key.C,
                    'V' => Key.V,
                    'X' => Key.X,
                    'Z' => Key.Z,
                    _ => Key.None,
                };
        return Key.None;
    }

    /// <summary>Null where the system doesn't say, or knows no Latin letter for it.</summary>
    static char? Letter(int code)
    {
        try
        {
            if (OperatingSystem.IsWindows()) return (char)MapVirtualKeyW((uint)code, MapCodeToKey);
            if (OperatingSystem.IsLinux()) return LetterOnX11(code);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without these libraries the key's place has to do.
        }
        return null;
    }

    static unsafe char? LetterOnX11(int code)
    {
        const int FirstCode = 8;
        var display = XOpenDisplay(0);
        if (display == 0) return null;
        var state = stackalloc byte[32];
        XkbGetState(display, CoreKeyboard, state);
        char? letter = null;
        // Whoever writes Greek or Russian has a Latin layout beside it.
        for (var i = 0; i < Groups && letter == null; i++)
            if (XkbKeycodeToKeysym(display, (byte)(code + FirstCode), (state[0] + i) % Groups, 0) is >= 'a' and <= 'z' and var found)
                letter = char.ToUpperInvariant((char)found);
        XCloseDisplay(display);
        return letter;
    }

    [LibraryImport("user32.dll")]
    private static partial uint MapVirtualKeyW(uint code, uint kind);
    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);
    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6")]
    private static unsafe partial int XkbGetState(nint display, uint device, byte* state);
    [LibraryImport("libX11.so.6")]
    private static partial nint XkbKeycodeToKeysym(nint display, byte code, int group, int level);
}
