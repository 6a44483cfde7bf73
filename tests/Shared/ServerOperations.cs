/*
 * Turns the public methods of ServerApi that return a Task into a list of calls, by reflection, so
 * that a new method there is picked up by itself. The list is built once, when the class is first
 * used. Arguments are made by Sample anew on each Call, so calls share no lists and a time is the
 * current one. Sample goes by the parameter's type, and for a few strings by its name; a type it
 * doesn't know must have a constructor without parameters.
 */
using System.Reflection;
using Game;
using GameCoreEngine;

/// <summary>Every operation of the backend as the game calls it, ready to be sent with sample arguments.</summary>
public static class ServerOperations
{
    public record Operation(string name, Func<ServerApi, Task> Call)
    {
        public override string ToString() => name;
    }

    public static IReadOnlyList<Operation> all { get; } =
    [
        .. typeof(ServerApi).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(method => typeof(Task).IsAssignableFrom(method.ReturnType) && method.Name != nameof(ServerApi.ClearBackendCache))
            .Select(method => new Operation(method.Name, api => (Task)method.Invoke(api, [.. method.GetParameters().Select(Sample)])!)),
    ];

    static object? Sample(ParameterInfo parameter)
    {
        // Unwraps int? to int, so optional values are sent too and not left null.
        var type = Nullable.GetUnderlyingType(parameter.ParameterType) ?? parameter.ParameterType;
        if (parameter.Name == "column") return "has_reviewed";
        if (type == typeof(string)) return parameter.Name!.Contains("ersion") ? "1.0.0" : "1";
        if (type == typeof(bool)) return true;
        if (type == typeof(DateTime)) return ServerTime.UtcNow;
        // Takes the second value in numeric order; an enum with just one would throw here.
        if (type.IsEnum) return Enum.GetValues(type).GetValue(1);
        if (type.IsPrimitive) return Convert.ChangeType(1, type);
        // Must come before the last line, as a delegate can't be created without a target.
        if (type.IsAssignableTo(typeof(Delegate))) return null;
        if (type == typeof(object)) return true;
        if (type == typeof(int[])) return new[] { 1, -1 };
        if (type == typeof(List<int>)) return new List<int> { 1, 2 };
        if (type == typeof(Transaction)) return new Transaction(gold: 5);
        if (type == typeof(List<Resource>)) return new List<Resource> { new SimpleResource(ResourceType.gold, 5) };
        if (type == typeof(List<Cyclist>)) return new List<Cyclist> { new(Rider()) };
        if (type == typeof(List<CyclistDb>)) return new List<CyclistDb> { Rider() };
        if (type == typeof(List<CvcFightInputDb>)) return new List<CvcFightInputDb> { new(1, 2, 3) };
        if (type == typeof(List<MergeItemDb>)) return new List<MergeItemDb> { new() { merge_item_id = ResourceType.gold, amount = 1 } };
        if (type == typeof(ClubMemberDb)) return new ClubMemberDb { user_id = "1", role = ClubRole.Assistant };
        return Activator.CreateInstance(type);
    }

    static CyclistDb Rider() => new() { id = 1, name = "Ann", country = "NLD", face_composition = [1, 2], skills = [] };
}
