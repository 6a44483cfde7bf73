using System.Reflection;

namespace Backend;

/// <summary>
/// Makes a method of Operations an operation of the backend: its root field has the method's name, and its arguments are
/// those of the same name. A parameter with a default value may be left out.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public abstract class OperationAttribute : Attribute
{
    /// <summary>May be asked before the login.</summary>
    public bool open { get; init; }
}

public sealed class QueryAttribute : OperationAttribute;
public sealed class MutationAttribute : OperationAttribute;

sealed class Operation(MethodInfo method, OperationAttribute attribute)
{
    readonly MethodInvoker invoker = MethodInvoker.Create(method);
    readonly ParameterInfo[] parameters = method.GetParameters();
    readonly NullabilityInfo[] nullability = [.. method.GetParameters().Select(new NullabilityInfoContext().Create)];

    public static Dictionary<string, Operation> all { get; } = typeof(Operations)
        .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(method => method.IsDefined(typeof(OperationAttribute)))
        .ToDictionary(method => char.ToLowerInvariant(method.Name[0]) + method.Name[1..],
            method => new Operation(method, method.GetCustomAttribute<OperationAttribute>()!));

    public bool isMutation { get; } = attribute is MutationAttribute;
    public bool isOpen { get; } = attribute.open;

    public object? Run(Operations operations, Arguments arguments)
    {
        var values = new object?[parameters.Length];
        for (var i = 0; i < values.Length; i++) values[i] = Value(i, arguments);
        return invoker.Invoke(operations, values.AsSpan());
    }

    object? Value(int index, Arguments arguments)
    {
        var parameter = parameters[index];
        if (parameter.ParameterType == typeof(Arguments)) return arguments;
        if (arguments.TryGet(parameter.Name!, parameter.ParameterType, out var value) && (value != null || IsOptional(index))) return value;
        if (parameter.HasDefaultValue) return parameter.DefaultValue;
        return IsOptional(index) ? null : throw new Refusal($"The argument {parameter.Name} is missing.");
    }

    bool IsOptional(int index) => nullability[index].WriteState == NullabilityState.Nullable;
}
