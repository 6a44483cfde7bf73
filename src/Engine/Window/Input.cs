using System.Numerics;

namespace Engine;

public enum InputKind { Move, Down, Up, Wheel, Pinch, KeyDown, KeyUp, Text }

/// <summary>Positions are pixels of the window, the origin in its lower left corner. A text event carries one character in code.</summary>
/// <param name="spread">By which factor two fingers on a touchpad moved apart.</param>
public readonly record struct InputEvent(InputKind kind, Vector2 position = default, int button = 0, Key key = Key.None, int code = 0,
    float wheel = 0, float spread = 1);

/// <summary>The keys that the game reads; text comes as characters.</summary>
public enum Key
{
    None, Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Space, Shift, Control,
    Alt, A, C, V, X, Z,
}

/// <summary>
/// What the player did since the last frame, in its order: so a click that is over within one frame counts.
/// The window fills it, and so do tests.
/// </summary>
public static class Input
{
    static readonly List<InputEvent> waiting = [];
    static readonly HashSet<Key> held = [];

    public static Vector2 pointer { get; private set; }
    public static bool isDown { get; private set; }
    /// <summary>When something last came, by this machine's clock, which runs on while it sleeps.</summary>
    public static DateTime usedAt { get; set; } = DateTime.UtcNow;

    public static void Add(InputEvent happened)
    {
        usedAt = DateTime.UtcNow;
        if (happened.kind is InputKind.Move or InputKind.Down or InputKind.Up) pointer = happened.position;
        if (happened.button == 0 && happened.kind is (InputKind.Down or InputKind.Up)) isDown = happened.kind == InputKind.Down;
        if (happened.kind == InputKind.KeyDown) held.Add(happened.key);
        if (happened.kind == InputKind.KeyUp) held.Remove(happened.key);
        waiting.Add(happened);
    }

    public static bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Moves all that waits into the list. The pointer dispatcher calls it once a frame.</summary>
    public static void Take(List<InputEvent> into)
    {
        into.AddRange(waiting);
        waiting.Clear();
    }

    /// <summary>False while the player works in another window.</summary>
    public static bool hasFocus
    {
        get;
        set
        {
            if (field && !value) ReleaseAll();
            field = value;
        }
    } = true;

    /// <summary>Keys and buttons that were held when the window lost the focus never come up.</summary>
    public static void ReleaseAll()
    {
        if (isDown) Add(new(InputKind.Up, pointer));
        foreach (var key in held.ToArray()) Add(new(InputKind.KeyUp, key: key));
    }
}
