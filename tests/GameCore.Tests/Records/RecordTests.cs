/*
 * Compares the GraphQL selections of the assembly with the record classes that receive their
 * answers. Selections finds the methods by reflection; for each one the test invokes it, builds a
 * matching JSON answer from the field types, reads that into the record and writes it back.
 * AssertHolds then looks for each requested value in the result. Answer and Value call each other
 * to follow nested sections.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using GameCoreEngine;
using Modules.GraphQL;

namespace GameCore.Tests.Records;

/// <summary>Whatever is asked for must have a place in the record, of the type in which it travels.</summary>
public class RecordTests
{
    const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static TheoryData<string, string> Selections()
    {
        TheoryData<string, string> found = [];
        // Types with open generic parameters are left out because their static methods cannot be
        // invoked.
        foreach (var type in typeof(UserDb).Assembly.GetExportedTypes().Where(type => !type.ContainsGenericParameters))
            foreach (var method in type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
                if (method.ReturnType == typeof(List<QuerySection>)) found.Add(type.Name, method.Name);
        return found;
    }

    [Theory, MemberData(nameof(Selections))]
    public void AFullAnswerBindsAndIsWrittenBack(string typeName, string methodName)
    {
        // Rows carry names, so a simple type name must be unique among the exported types and the
        // method must have no overloads, or the lookup throws.
        var type = typeof(UserDb).Assembly.GetExportedTypes().Single(type => type.Name == typeName);
        var method = type.GetMethod(methodName, BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)!;
        var sections = (List<QuerySection>)method.Invoke(null, [.. method.GetParameters().Select(Argument)])!;
        var answer = Answer(type, sections);

        var record = System.Text.Json.JsonSerializer.Deserialize(answer.ToJsonString(), type, RecordJson.options);
        var written = System.Text.Json.JsonSerializer.SerializeToNode(record, type, RecordJson.options);

        AssertHolds(answer, written, typeName);
    }

    /// <summary>
    /// A parameter that is not a bool needs a type with a parameterless constructor; a string, for
    /// example, would throw here.
    /// </summary>
    static object? Argument(ParameterInfo parameter) =>
        parameter.ParameterType == typeof(bool) ? true : Activator.CreateInstance(parameter.ParameterType);

    static JsonObject Answer(Type type, List<QuerySection> sections)
    {
        var answer = new JsonObject();
        foreach (var section in sections)
            answer[section.name!] = Value(FieldType(type, section.name!), section.sections);
        return answer;
    }

    static Type FieldType(Type type, string name)
    {
        // Reflection does not return private fields of a base class, so each level is searched in
        // turn. An auto-property is found by its backing field, which counts when it is public or
        // marked with JsonInclude.
        for (var owner = type; owner != null; owner = owner.BaseType)
            if ((owner.GetField(name, Fields) ?? owner.GetField($"<{name}>k__BackingField", Fields)) is { } field
                && (field.IsPublic || field.IsDefined(typeof(JsonIncludeAttribute))))
                return field.FieldType;
        throw new Exception($"{type.Name} asks for {name} and has no field for it");
    }

    /// <summary>
    /// The values differ from the usual defaults, such as 7 instead of 0, so that a field that was
    /// not bound shows up. The order of the checks matters: a string is also an IEnumerable, a
    /// TemporaryResource is also a Resource, and a dictionary is also an IEnumerable.
    /// </summary>
    static JsonNode Value(Type type, List<QuerySection>? sections)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum) return Enum.GetNames(type)[^1];
        if (type == typeof(string)) return "a \"text\"";
        if (type == typeof(bool)) return true;
        if (type == typeof(DateTime)) return "2026-05-04T03:02:01Z";
        if (type == typeof(Version)) return "1.2.3";
        // Both branches of the choice are double, but 7.0 is written as 7, which an integer field
        // can read.
        if (type.IsPrimitive) return type == typeof(float) || type == typeof(double) ? 2.5 : 7;
        if (type.IsAssignableTo(typeof(TemporaryResource))) return Resource("power", ("expiryDate", "2026-05-04T03:02:01Z"));
        if (type.IsAssignableTo(typeof(Resource))) return Resource("gold");
        if (type.IsAssignableTo(typeof(IDictionary))) return new JsonObject { ["3"] = Value(type.GetGenericArguments()[1], sections) };
        if (type.IsAssignableTo(typeof(IEnumerable)))
            return new JsonArray(Value(type.GetElementType() ?? type.GetGenericArguments()[0], sections));
        if (sections != null) return Answer(type, sections);

        // Without sections the public fields are filled in turn, so a type that holds itself
        // through them would recurse without end.
        var whole = new JsonObject();
        foreach (var field in type.GetFields()) whole[field.Name] = Value(field.FieldType, null);
        return whole;
    }

    static JsonObject Resource(string type, params (string name, string value)[] more)
    {
        var resource = new JsonObject { ["type"] = type, ["amount"] = 7 };
        foreach (var (name, value) in more) resource[name] = value;
        return resource;
    }

    /// <summary>A record may write more than was asked for.</summary>
    static void AssertHolds(JsonNode? expected, JsonNode? actual, string path)
    {
        switch (expected)
        {
            case JsonObject members:
                foreach (var (name, value) in members) AssertHolds(value, actual?[name], $"{path}.{name}");
                break;
            case JsonArray items:
                // Value puts exactly one item into an array, so the first one is enough.
                AssertHolds(items[0], actual?[0], $"{path}[0]");
                break;
            default:
                Assert.True(JsonNode.DeepEquals(expected, actual), $"{path} is {actual?.ToJsonString() ?? "missing"}");
                break;
        }
    }
}
