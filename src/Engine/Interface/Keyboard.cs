namespace Engine;

/// <summary>Keys and text. What is being written goes to the field that has the focus, and only there.</summary>
public static class Keyboard
{
    static readonly HashSet<Key> held = [];
    static bool escapeTaken;

    /// <summary>The back key came up. One listener decides who goes back.</summary>
    public static event Action? back;
    /// <summary>Enter went down, and nobody is writing.</summary>
    public static event Action? accept;
    public static event Action<Key>? pressed, released;

    public static InputField? focus { get; private set; }
    /// <summary>A list that lies open takes the back key and what is typed.</summary>
    internal static DropDown? openList { get; set; }

    /// <summary>At the moment of the event that is being told, not at the end of the frame.</summary>
    internal static bool IsHeld(Key key) => held.Contains(key);

    public static void Focus(InputField? field)
    {
        if (focus == field) return;
        var old = focus;
        focus = field;
        old?.FocusChanged(false);
        field?.FocusChanged(true);
    }

    internal static void Accept() => accept?.Invoke();

    internal static void PressedOn(SceneObject? target)
    {
        if (focus != null && target?.FindAbove<InputField>() != focus) Focus(null);
    }

    internal static void Take(InputEvent happened)
    {
        if (focus is { isActiveAndEnabled: false }) Focus(null);
        // A key that is held down repeats itself.
        var isFresh = happened.kind == InputKind.KeyDown && held.Add(happened.key);
        if (happened.kind == InputKind.KeyUp) held.Remove(happened.key);
        switch (happened.kind)
        {
            case InputKind.Text:
                if (focus != null) focus.Type(char.ConvertFromUtf32(happened.code));
                else openList?.Type(char.ConvertFromUtf32(happened.code));
                break;
            case InputKind.KeyDown when focus != null:
                escapeTaken |= happened.key == Key.Escape;
                focus.Press(happened.key);
                break;
            case InputKind.KeyDown when openList != null:
                escapeTaken |= happened.key == Key.Escape;
                openList.Press(happened.key);
                break;
            case InputKind.KeyDown:
                pressed?.Invoke(happened.key);
                if (isFresh && happened.key == Key.Enter) accept?.Invoke();
                break;
            case InputKind.KeyUp:
                released?.Invoke(happened.key);
                if (happened.key != Key.Escape) break;
                if (!escapeTaken) back?.Invoke();
                escapeTaken = false;
                break;
        }
    }
}
