using System.Text;
using System.Text.Json.Nodes;

namespace Modules.GraphQL;

public enum RequestType { query, mutation, subscription }

/// <summary>One operation with one or more root fields. GraphQLClient.CreateRequest makes it.</summary>
public sealed partial class Request
{
    readonly string url;
    StringBuilder? queryBuilder;

    public RequestType type { get; }
    public string query { get; private set; } = "";
    /// <summary>The names of the root fields, with a comma between them.</summary>
    public string name { get; private set; } = "";
    /// <summary>However often it is sent, the server does it once. Null for what may be done again.</summary>
    public string? id { get; set; }
    /// <summary>Kept with the request, but never sent: every value stands in the query text.</summary>
    public JsonObject? variables { get; set; }

    internal Request(QuerySection section, RequestType type, string url, JsonObject? variables = null)
        : this("", type, url, variables) => AddQuery(section);

    internal Request(string query, RequestType type, string url, JsonObject? variables = null)
    {
        this.query = query;
        this.type = type;
        this.url = url;
        this.variables = variables;
    }

    public Request AddQuery(QuerySection section)
    {
        if (queryBuilder == null) queryBuilder = new StringBuilder();
        else queryBuilder.Append(' ');
        queryBuilder.Append(section);
        query = $"{type} {{ {queryBuilder} }}";
        name = name == "" ? section.name ?? "" : $"{name},{section.name}";
        return this;
    }

    /// <summary>What is posted for a query text.</summary>
    internal static string Body(string? query) => RecordJson.Write(new SerializeQuery { query = query });

    internal class SerializeQuery
    {
        public string? query;
    }
}
