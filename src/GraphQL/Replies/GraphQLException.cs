namespace Modules.GraphQL;

/// <summary>The server answered, but with errors or without data.</summary>
public class GraphQLException : Exception
{
    public Error[]? errors;
    /// <summary>The whole reply as it came.</summary>
    public string? rawJson;

    public GraphQLException() { }
    public GraphQLException(string message) : base(message) { }
    public GraphQLException(string message, Exception? inner) : base(message, inner) { }
}
