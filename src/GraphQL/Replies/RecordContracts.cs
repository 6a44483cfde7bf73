using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Modules.GraphQL;

/// <summary>
/// Which members of a class travel. The runtime compiles code for each member of a class before its first use; at the first
/// download of a start that takes longer than reading it all. So plain records are read by reflection.
/// </summary>
sealed class RecordContracts : DefaultJsonTypeInfoResolver
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public RecordContracts() => Modifiers.Add(FieldsOnly);

    public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options) =>
        IsPlainRecord(type) ? Describe(type, options) : base.GetTypeInfo(type, options);

    static JsonTypeInfo Describe(Type type, JsonSerializerOptions options)
    {
        var record = JsonTypeInfo.CreateJsonTypeInfo(type, options);
        record.CreateObject = () => Activator.CreateInstance(type)!;
        foreach (var field in FieldsOf(type))
        {
            if (!field.IsPublic && !field.IsDefined(typeof(JsonIncludeAttribute))) continue;
            var member = record.CreateJsonPropertyInfo(field.FieldType, NameOf(field));
            member.Get = field.GetValue;
            if (!field.IsInitOnly) member.Set = field.SetValue;
            record.Properties.Add(member);
        }
        return record;
    }

    /// <summary>Also the private ones of its base classes.</summary>
    static IEnumerable<FieldInfo> FieldsOf(Type type) =>
        type.BaseType is { } parent ? type.GetFields(Own | BindingFlags.DeclaredOnly).Concat(FieldsOf(parent)) : [];

    /// <summary>
    /// A property that works out what it shows can let its bare value travel: [field: JsonInclude].
    /// That field is called "&lt;name>k__BackingField".
    /// </summary>
    static string NameOf(FieldInfo field) => field.Name[0] == '<' ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    /// <summary>A class with nothing but fields to read, made without arguments, and without a way of its own.</summary>
    static bool IsPlainRecord(Type type) =>
        type is { IsClass: true, IsAbstract: false } && type != typeof(string) && type.Assembly != typeof(object).Assembly
        && !type.IsAssignableTo(typeof(System.Collections.IEnumerable))
        && type.GetConstructor(Type.EmptyTypes) != null
        && !type.GetInterfaces().Any(wish => wish.Namespace == typeof(IJsonOnSerializing).Namespace)
        && !type.IsDefined(typeof(JsonConverterAttribute))
        && !type.GetProperties(Own).Any(property => property.IsDefined(typeof(JsonAttribute)))
        && !type.GetFields(Own).Any(field => field.IsDefined(typeof(JsonAttribute)) && !field.IsDefined(typeof(JsonIncludeAttribute)));

    static void FieldsOnly(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var member = type.Properties[i];
            if (member.AttributeProvider is PropertyInfo property && member.AssociatedParameter == null
                && !property.IsDefined(typeof(JsonIncludeAttribute)))
                type.Properties.RemoveAt(i);
        }
    }
}
