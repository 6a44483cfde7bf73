using System.Text;

namespace Modules.GraphQL;

/// <summary>
/// One field of a selection with what is selected under it. A text alone is a leaf, so a selection reads
/// ["id", "name", new("club", ClubDb.GetQuerySection())].
/// </summary>
public sealed class QuerySection(string? name = null, List<QuerySection>? sections = null, List<Argument>? arguments = null)
{
    public string? name { get; set; } = name;
    public List<QuerySection>? sections { get; set; } = sections;
    public List<Argument>? arguments { get; set; } = arguments;

    public static implicit operator QuerySection(string name) => new(name);

    /// <summary>Selects every public field of a plain result class.</summary>
    public static List<QuerySection> FromType<T>() =>
        typeof(T).GetFields().Select(field => new QuerySection(field.Name)).ToList();

    /// <summary>A field without a selection under it is written without its arguments.</summary>
    public override string ToString()
    {
        if (sections is not { Count: > 0 }) return name ?? "";
        var text = new StringBuilder(name);
        var given = ArgumentText();
        if (given != "") text.Append(' ').Append(given);
        text.Append(" { ");
        foreach (var section in sections) text.Append(section).Append(' ');
        return text.Append('}').ToString();
    }

    string ArgumentText()
    {
        var given = arguments?.Where(argument => argument != null).ToList();
        return given is { Count: > 0 } ? $"({string.Join(", ", given)})" : "";
    }
}
