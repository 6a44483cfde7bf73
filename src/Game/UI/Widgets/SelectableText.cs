namespace Game;

/// <summary>A text that a press copies, such as the number that support asks for.</summary>
public class SelectableText : Component
{
    public InputField? inputField;

    public void CopyToClipboard() => CopyToClipboard((inputField ?? Get<InputField>())?.text ?? "");

    public void CopyToClipboard(string text)
    {
        Device.clipboard = text;
        Toast.Show($"{Keys.copied_to_clipboard.Translate()}: {text}").Forget();
    }
}
