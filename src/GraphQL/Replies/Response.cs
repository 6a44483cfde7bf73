using System.Text.Json;

namespace Modules.GraphQL;

/// <summary>One reply as it came. It is valid with data and without errors; a part of the data is never used.</summary>
public sealed class Response
{
    readonly string json;

    public readonly JsonElement? data;
    public readonly Error[]? errors;

    public Response(string json)
    {
        this.json = json;
        try
        {
            var reply = JsonElement.Parse(json);
            data = Member(reply, "data");
            errors = Member(reply, "errors") is { } list ? RecordJson.Read<Error[]>(list) : null;
            if (data is { ValueKind: not JsonValueKind.Object }) throw new JsonException("The data is no object");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw new JsonException($"Could not create Response from json {Secrets.Mask(json)}", error);
        }
    }

    /// <summary>One root field as a record; null, or the record's empty value, when it is missing or doesn't fit.</summary>
    public T? Process<T>(string fieldName)
    {
        ValidateResponse();
        return ParseData<T>(data, fieldName);
    }

    /// <summary>For a reply with several root fields.</summary>
    public RawDataResponse Process()
    {
        ValidateResponse();
        return new RawDataResponse(data!.Value);
    }

    public static T? ParseData<T>(JsonElement? data, string fieldName)
    {
        try
        {
            if (data?.TryGetProperty(fieldName, out var field) == true)
                return field.ValueKind == JsonValueKind.Null ? default : RecordJson.Read<T>(field);
            ServiceLog.Error($"Could not found field ->{fieldName}<- in json: {data}");
            throw new JsonException($"The reply has no field {fieldName}");
        }
        catch (Exception error) when (error is JsonException or NullReferenceException)
        {
            ServiceLog.Exception(error);
            return default;
        }
    }

    void ValidateResponse()
    {
        if (data != null && errors == null) return;
        var texts = string.Concat((errors ?? []).Select(error => $"{error}\n"));
        throw new GraphQLException(Secrets.Mask($"Processing response failed! Data: {data}, errors: {texts}")) { errors = errors,
            rawJson = json };
    }

    static JsonElement? Member(JsonElement reply, string name) =>
        reply.TryGetProperty(name, out var member) && member.ValueKind != JsonValueKind.Null ? member : null;
}

/// <summary>The data of a reply with several root fields. One that doesn't fit leaves the others alone.</summary>
public sealed class RawDataResponse(JsonElement rawData)
{
    public JsonElement rawData { get; } = rawData;

    public T? GetParsed<T>(string fieldName) => Response.ParseData<T>(rawData, fieldName);
}
