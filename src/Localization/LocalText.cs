namespace Localization;

/// <summary>
/// What a label or button says: a key whose text follows the language, or a ready text. Any string is a ready text,
/// and as a string it is the text of the moment. So a widget that takes a LocalText takes Keys.Shop and "3 / 5" alike.
/// </summary>
#pragma warning disable CS0660, CS0661 // It is there to forbid the question.
public readonly struct LocalText
#pragma warning restore
{
    readonly string? ready;

    public LocalText(string key) => this.key = key;
    LocalText(string? ready, string? key) => (this.ready, this.key) = (ready, key);

    /// <summary>Null for a ready text.</summary>
    public string? key { get; }

    /// <summary>For texts with placeholders: Keys.Place.Translate(("{number}", "3")).</summary>
    public string Translate(params IReadOnlyList<TagTextPair>? tagTextPairs) => (key ?? ready ?? "").Translate(tagTextPairs);

    public override string ToString() => key == null ? ready ?? "" : LocalizerExtensions.Translate(key);

    const string Compared = "A text is never null. Compare its key or, as a string, what it says now";
    [Obsolete(Compared, error: true)] public static bool operator ==(LocalText text, object? other) =>
        throw new NotSupportedException(Compared);
    [Obsolete(Compared, error: true)] public static bool operator !=(LocalText text, object? other) =>
        throw new NotSupportedException(Compared);

    public static implicit operator string(LocalText text) => text.ToString();
    public static implicit operator LocalText(string? ready) => new(ready, null);
}
