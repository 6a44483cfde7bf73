using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>The answer of most operations that change something.</summary>
public class BaseResponse
{
    public int? value;
    public bool? result;
    [field: JsonInclude] public string? error { get => field.InWords(); set; }

    public bool success => result == true;
    public bool hasError => !string.IsNullOrEmpty(error);

    public static List<QuerySection> GetQuerySection() => ["value", "result", "error"];
}

/// <summary>An answer that carries a JSON document as text, such as the resources of a reward.</summary>
public class JsonResponse : BaseResponse
{
    public string? json;
    public string? text;

    public static new List<QuerySection> GetQuerySection() => [.. BaseResponse.GetQuerySection(), .. GetChildQuerySection()];
    public static List<QuerySection> GetChildQuerySection() => ["json", "text"];
}

public struct CommonResponse
{
    public bool result;
    public int? value;
    public string? error;

    public static List<QuerySection> GetQuerySection() => ["result", "value", "error"];
}

public class TransactionResponse
{
    public string? error;

    public bool hasError => !string.IsNullOrEmpty(error);

    public static List<QuerySection> GetQuerySection() => ["error"];
}

/// <summary>The level that an upgrade reached.</summary>
public class UpgradeResponse
{
    public short level;

    public static List<QuerySection> GetQuerySection() => ["level"];

    public override string ToString() => $"UpgradeResponse Level: {level}";
}

public class UpdateUserResponse
{
    public string name;
    public string email;

    public static List<QuerySection> GetQuerySection() => ["name", "email"];
}

/// <summary>The rows that a change returns.</summary>
public class ReturningResponse<T>
{
    public List<T> returning;
}

public struct AffectedRowsResponse
{
    public int affected_rows;

    public static List<QuerySection> GetQuerySection() => ["affected_rows"];
}
