namespace Engine;

/// <summary>Keys and text. What is being written goes to the field that has the focus, and only there.</summary>
public static class Keyboard
{
    static bool escapeTaken;

    /// <summary>The back key came up. One listener decides who goes back.</summary>
    public static event Action? back;
    public static event Action<Key>? pressed, released;

    public static InputField? focus { get; private set; }

    public static void Focus(InputField? field)
    {
        if (focus == field) return;
        var old = focus;
        focus = field;
        old?.FocusChanged(false);
        field?.FocusChanged(true);
    }

    internal static void PressedOn(SceneObject? target)
    {
        if (focus != null && target?.FindAbove<InputField>() != focus) Focus(null);
    }

    internal static void Take(InputEvent happened)
    {
        if (focus is { isActiveAndEnabled: false }) Focus(null);
        switch (happened.kind)
        {
            case InputKind.Text:
                focus?.Type(char.ConvertFromUtf32(happened.code));
                break;
            case InputKind.KeyDown when focus != null:
                escapeTaken |= happened.key == Key.Escape;
                focus.Press(happened.key);
                break;
            case InputKind.KeyDown:
                pressed?.Invoke(happened.key);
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
