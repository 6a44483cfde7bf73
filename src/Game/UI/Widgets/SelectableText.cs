namespace Game;

/// <summary>A text that a press copies, such as the number that support asks for.</summary>
public class SelectableText : Component
{
    public InputField? inputField;

    /// <summary>A field that can't be changed; the button beside the text copies it. 92 high.</summary>
    public static InputField Field(string icon)
    {
        var field = Kit.Field(icon: icon);
        field.readOnly = true;
        field.label!.style = Lettering.Body.Sized(30);
        field.textArea.offsetMax = field.textArea.offsetMax with { X = -100 };
        var copy = new SelectableText { inputField = field };
        return field.With(copy, Kit.IconButton("copy", copy.CopyToClipboard, Look.White).At(-8, 0, 84, 80, 1));
    }

    public void CopyToClipboard() => CopyToClipboard((inputField ?? Get<InputField>())?.text ?? "");

    public void CopyToClipboard(string text)
    {
        Device.clipboard = text;
        Toast.Show($"{Keys.copied_to_clipboard.Translate()}: {text}").Forget();
    }
}
