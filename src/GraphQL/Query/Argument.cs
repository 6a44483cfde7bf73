using System.Globalization;

namespace Modules.GraphQL;

/// <summary>
/// An argument of a field. Its text is what the server reads, so nothing in it depends on the player's culture.
/// An argument without a value is written as nothing.
/// </summary>
public abstract class Argument
{
    public string name { get; protected init; } = "";
    public virtual object? value => null;

    private protected Argument() { }

    /// <summary>("id", 42) is a simple argument.</summary>
    public static implicit operator Argument((string name, object? value) pair) => new SimpleArgument(pair.name, pair.value);

    public abstract override string ToString();

    public static string GetValueAsString(object value) => value switch
    {
        string text => $"\"{StringUtils.EscapeString(text)}\"",
        bool flag => flag ? "true" : "false",
        float number => PlainText(number),
        DateTime date => $"\"{date.ToString("o", CultureInfo.InvariantCulture)}\"",
        Array array => GetArrayAsString(array),
        null => throw new ArgumentNullException(nameof(value)),
        _ => StringUtils.EscapeString(PlainText(value)),
    };

    /// <summary>A list inside a text: "{1, 2, 3}". A real list is written by ArrayArgument.</summary>
    private protected static string GetArrayAsString(Array array) =>
        $"\"{{{string.Join(", ", array.Cast<object>().Select(GetValueAsString))}}}\"";

    private protected static string PlainText(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    private protected static string Members(IEnumerable<Argument?> arguments) =>
        $"{{{string.Join(", ", arguments.Where(argument => argument != null))}}}";
}

/// <summary>name: value</summary>
public sealed class SimpleArgument : Argument
{
    readonly object? _value;
    readonly bool processValue;

    public SimpleArgument(string name, object? value, bool processValue = true)
    {
        this.name = name;
        _value = value;
        this.processValue = processValue;
    }

    public override object? value => _value;

    public override string ToString() =>
        _value == null ? "" : $"{name}: {(processValue ? GetValueAsString(_value) : PlainText(_value))}";
}

/// <summary>name: {a: 1, b: 2}</summary>
public class CompositeArgument : Argument
{
    List<Argument>? innerArguments;

    public CompositeArgument(string name, List<Argument>? arguments = null)
    {
        this.name = name;
        innerArguments = arguments;
    }

    public override object? value => innerArguments;

    public virtual CompositeArgument Add(Argument argument)
    {
        (innerArguments ??= []).Add(argument);
        return this;
    }

    public override string ToString() => innerArguments == null ? "" : $"{name}: {Members(innerArguments)}";
}

/// <summary>A list of input objects, name: [{a: 1}, {a: 2}], or of plain values, name: [1, 2].</summary>
public sealed class ArrayArgument : Argument
{
    readonly List<Argument[]>? innerArguments;
    readonly List<object>? innerObjects;

    public ArrayArgument(string name, Argument[][] items)
    {
        this.name = name;
        innerArguments = [.. items];
    }

    public ArrayArgument(string name, object[] items)
    {
        this.name = name;
        innerObjects = [.. items];
    }

    public override object? value => innerArguments ?? (object?)innerObjects;

    public override string ToString()
    {
        var items = innerArguments?.Where(item => item != null).Select(Members)
            ?? innerObjects!.Where(item => item != null).Select(PlainText);
        return $"{name}: [{string.Join(", ", items)}]";
    }
}

/// <summary>name: member, without quotes</summary>
public sealed class EnumArgument : Argument
{
    readonly string? _value;

    public EnumArgument(string name, string? value)
    {
        this.name = name;
        _value = value;
    }

    public override object? value => _value;

    public override string ToString() => _value == null ? "" : $"{name}: {_value}";
}

/// <summary>The value of a SimpleArgument that is written without quotes, such as a list that is text already.</summary>
public sealed class Literal(string str)
{
    public string str { get; } = str;

    public override string ToString() => str;
}
