using System.Text.Json;
using System.Text.Json.Serialization;

namespace Modules.GraphQL;

/// <summary>One entry of a reply's errors. Its code is read by the game from the reply's whole text.</summary>
public class Error
{
    static readonly JsonSerializerOptions indented = new(RecordJson.options)
    {
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    public string? message;
    public List<Trace>? trace;
    public string? debugMessage;
    public Extensions? extensions;

    public override string ToString() => JsonSerializer.Serialize(this, indented);
}

public class Extensions
{
    public string? category;
    public Internal? @internal;
}

public class Trace
{
    public string? file;
    public int? line;
    public string? function;
    public string? call;
}

public class Internal
{
    public Error? error;
}
