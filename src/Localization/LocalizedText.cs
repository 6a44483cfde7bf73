using Engine;

namespace Localization;

/// <summary>Keeps the label of its object in the player's language.</summary>
public sealed class LocalizedText : Component
{
    public Phrase phrase = new();
    /// <summary>Further parts, joined without a blank.</summary>
    public List<Phrase> phrases = [];
    public bool setBestSize = true;
    Label? textField;

    protected override void OnActivated()
    {
        TranslateTextField();
        Localizer.languageChanged += TranslateTextField;
    }

    protected override void OnDeactivated() => Localizer.languageChanged -= TranslateTextField;

    public string Translate() => phrase.Translate() + string.Concat(phrases.Select(part => part.Translate()));

    public void TranslateTextField()
    {
        textField ??= Get<Label>();
        if (textField == null) return;
        textField.text = Translate();
        if (setBestSize && !textField.autoSize) Run(FitAtEndOfFrame(textField));
    }

    /// <summary>Fits the text at the end of the frame: only then is the box laid out.</summary>
    static IEnumerator<Wait?> FitAtEndOfFrame(Label label)
    {
        yield return Wait.EndOfFrame;
        label.SetBestSize(reduceOnly: true);
    }
}

public static class LabelExtensions
{
    /// <summary>Shows a text, and keeps it in the player's language when it comes from a key.</summary>
    public static T Say<T>(this T label, LocalText text) where T : Label
    {
        label.text = text;
        var follower = label.Get<LocalizedText>();
        if (text.key == null) follower?.DestroyComponent();
        else if (follower != null) follower.phrase = new() { key = text.key };
        else label.Add(new LocalizedText { phrase = { key = text.key }, setBestSize = false });
        return label;
    }
}
