namespace Localization;

/// <summary>
/// A placeholder such as "{number}" and what stands in its place. Prices and names go in as they are: "$" means
/// something only where the tag is a pattern with groups. Texts of other players may hold tags: give their TextTags.Literal.
/// </summary>
public readonly record struct TagTextPair(string tag, string? text)
{
    public static implicit operator TagTextPair((string tag, string? text) pair) => new(pair.tag, pair.text);
    public static implicit operator (string tag, string? text)(TagTextPair pair) => (pair.tag, pair.text);
    public static implicit operator TagTextPair(KeyValuePair<string, string> pair) => new(pair.Key, pair.Value);
    public static implicit operator KeyValuePair<string, string>(TagTextPair pair) => new(pair.tag, pair.text ?? "");
}
