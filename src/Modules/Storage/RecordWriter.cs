/*
 * Turns an object graph into NRBF bytes, which RecordReader reads back. WriteGraph numbers the
 * root and then empties a queue; WriteValue adds to that queue whenever it meets an object that
 * has no number yet, so the loop ends once everything reachable is written. Members decides what
 * an object consists of, Describe writes that shape at the first object of a type, and later ones
 * point back to it. Objects, texts, inline values and libraries draw their numbers from one
 * counter. A writer serves one graph, as its tables hold the numbers of that stream.
 */
using System.Collections;
using System.Runtime.Serialization;

namespace Modules;

/// <summary>
/// Writes an object graph as MS-NRBF. Objects refer to each other by number and follow one after another, so depth costs
/// nothing; value types lie within their owner. Collections have the members that the platform gives them.
/// </summary>
sealed class RecordWriter
{
    enum Tag : byte
    {
        Header = 0, ClassWithId = 1, SystemClass = 4, Class = 5, Text = 6, Array = 7, Primitive = 8, Reference = 9, Null = 10, End = 11,
        Library = 12, PrimitiveArray = 15,
    }

    enum MemberKind : byte { Primitive = 0, Text = 1, Object = 2, SystemClass = 3, Class = 4 }

    const string coreName = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    readonly BinaryWriter output;
    /// <summary>
    /// Compares by reference: two objects that are equal by their own Equals stay two objects after
    /// loading.
    /// </summary>
    readonly Dictionary<object, int> numbers = new(ReferenceEqualityComparer.Instance);
    readonly Queue<object> waiting = new();
    /// <summary>
    /// The number of an object whose record holds the type's full description; later records of the
    /// type name it instead of repeating the members.
    /// </summary>
    readonly Dictionary<Type, int> described = [];
    readonly Dictionary<string, int> libraries = [];
    int lastNumber;

    RecordWriter(Stream stream) => output = new BinaryWriter(stream);

    public static byte[] Write(object root)
    {
        var stream = new MemoryStream();
        new RecordWriter(stream).WriteGraph(root);
        return stream.ToArray();
    }

    void WriteGraph(object root)
    {
        output.Write((byte)Tag.Header);
        // Number(root) also puts the root in the queue, which gives the loop below its first
        // object. The root's number is 1.
        foreach (var number in new[] { Number(root), -1, 1, 0 }) output.Write(number);
        while (waiting.TryDequeue(out var it))
        {
            if (it is Array array) WriteArray(array, numbers[it]);
            else WriteClass(it, numbers[it]);
        }
        output.Write((byte)Tag.End);
    }

    /// <summary>
    /// The number is given when an object is first met, often before its record is written. That
    /// queues it just once and lets circular references end.
    /// </summary>
    int Number(object it)
    {
        if (numbers.TryGetValue(it, out var number)) return number;
        waiting.Enqueue(it);
        return numbers[it] = ++lastNumber;
    }

    void WriteClass(object it, int number)
    {
        var type = it.GetType();
        // Made a list because names, kinds and values are each gone through separately; a lazy
        // sequence would call ToEntries or read the fields anew each time.
        var members = Members(it, type).ToList();
        // Objects with entries of their own are described each time, since two of one type may
        // have different names in them.
        if (described.TryGetValue(type, out var first) && it is not IStoredEntries)
        {
            output.Write((byte)Tag.ClassWithId);
            output.Write(number);
            output.Write(first);
        }
        else
        {
            described[type] = number;
            // Has to be written before the values: one of them may hold another value of the same
            // type, which already refers to this number.
            Describe(type, number, members);
        }
        foreach (var (_, declared, value) in members) WriteValue(declared, value);
    }

    void Describe(Type type, int number, List<(string name, Type type, object? value)> members)
    {
        // Library may write a record of its own, so it is called before the first byte of the
        // class. WriteArray keeps the same order.
        var library = Library(type);
        output.Write((byte)(library == 0 ? Tag.SystemClass : Tag.Class));
        output.Write(number);
        output.Write(Name(type));
        output.Write(members.Count);
        foreach (var member in members) output.Write(member.name);
        foreach (var member in members) output.Write((byte)Kind(member.type));
        // Only primitives need a further byte here. Kind calls everything else text or object, and
        // the format asks no more about those.
        foreach (var member in members)
        {
            if (StoredLayout.primitives.TryGetValue(member.type, out var code)) output.Write(code);
        }
        if (library != 0) output.Write(library);
    }

    /// <summary>
    /// Primitive items follow as bare values, without a tag for each. Other arrays name their
    /// element type, and each item brings its own tag.
    /// </summary>
    void WriteArray(Array array, int number)
    {
        var element = array.GetType().GetElementType()!;
        if (StoredLayout.primitives.TryGetValue(element, out var code))
        {
            output.Write((byte)Tag.PrimitiveArray);
            output.Write(number);
            output.Write(array.Length);
            output.Write(code);
        }
        else
        {
            var library = Library(element);
            output.Write((byte)Tag.Array);
            output.Write(number);
            output.Write((byte)0);
            output.Write(1);
            output.Write(array.Length);
            var kind = element == typeof(string) ? MemberKind.Text : library == 0 ? MemberKind.SystemClass : MemberKind.Class;
            output.Write((byte)kind);
            if (kind != MemberKind.Text) output.Write(Name(element));
            if (kind == MemberKind.Class) output.Write(library);
        }
        foreach (var item in array) WriteValue(element, item);
    }

    /// <summary>
    /// The order of the cases matters. A declared primitive goes out bare, since its code is in the
    /// description. In an object or nullable field the code must go along: 7 in an int? becomes the
    /// Primitive tag, code 8 and four bytes. Remaining value types lie inline under a fresh number,
    /// and only after them come the objects that are queued.
    /// </summary>
    void WriteValue(Type declared, object? value)
    {
        if (value == null) output.Write((byte)Tag.Null);
        else if (StoredLayout.primitives.ContainsKey(declared)) WritePrimitive(value);
        else if (value is string text)
        {
            output.Write((byte)Tag.Text);
            output.Write(++lastNumber);
            output.Write(text);
        }
        else if (StoredLayout.primitives.TryGetValue(value.GetType(), out var code))
        {
            output.Write((byte)Tag.Primitive);
            output.Write(code);
            WritePrimitive(value);
        }
        else if (value is ValueType) WriteClass(value, ++lastNumber);
        else
        {
            output.Write((byte)Tag.Reference);
            output.Write(Number(value));
        }
    }

    void WritePrimitive(object value)
    {
        // Each type in StoredLayout.primitives needs its case here, or its code would be written
        // without a value.
        switch (value)
        {
            case bool it: output.Write(it); break;
            case byte it: output.Write(it); break;
            case double it: output.Write(it); break;
            case short it: output.Write(it); break;
            case int it: output.Write(it); break;
            case long it: output.Write(it); break;
            case sbyte it: output.Write(it); break;
            case float it: output.Write(it); break;
            case TimeSpan it: output.Write(it.Ticks); break;
            // Ticks stay below 2^62, which leaves the top two bits for Kind: Utc, which is 1, sets
            // bit 62, and Local, which is 2, sets bit 63.
            case DateTime it: output.Write((ulong)it.Ticks | (ulong)it.Kind << 62); break;
            case ushort it: output.Write(it); break;
            case uint it: output.Write(it); break;
            case ulong it: output.Write(it); break;
        }
    }

    /// <summary>The number of the class's library, which must be named before its first use; 0 for the platform's own classes.</summary>
    int Library(Type type)
    {
        if (type.Assembly == typeof(object).Assembly) return 0;
        var name = type.Assembly.FullName!;
        if (libraries.TryGetValue(name, out var number)) return number;
        libraries[name] = ++lastNumber;
        output.Write((byte)Tag.Library);
        output.Write(lastNumber);
        output.Write(name);
        return lastNumber;
    }

    /// <summary>
    /// Type arguments carry their assembly's name inside FullName. In a List of int the runtime's
    /// core library is so replaced by mscorlib, while a plain System.Int32 has nothing to replace.
    /// </summary>
    static string Name(Type type) => type.FullName!.Replace(typeof(object).Assembly.FullName!, coreName);

    static MemberKind Kind(Type type) =>
        StoredLayout.primitives.ContainsKey(type) ? MemberKind.Primitive : type == typeof(string) ? MemberKind.Text : MemberKind.Object;

    /// <summary>
    /// Entries come first, so a collection may choose its own form. Only List, Dictionary and
    /// HashSet themselves are known: a class derived from one falls through to the exception, as
    /// its items would otherwise be lost among its fields.
    /// </summary>
    static IEnumerable<(string name, Type type, object? value)> Members(object it, Type type)
    {
        if (it is IStoredEntries entries) return entries.ToEntries().Select(entry => (entry.name, typeof(string), (object?)entry.text));
        if (type.IsEnum) return [("value__", type.GetEnumUnderlyingType(), Convert.ChangeType(it, type.GetEnumUnderlyingType()))];
        // The array is cut to the items in use: three items give _items of length 3 and _size 3,
        // whatever the capacity.
        if (it is ICollection list && StoredLayout.IsGeneric(type, typeof(List<>)))
            return [("_items", typeof(Array), Items(list, type.GetGenericArguments()[0])), ("_size", typeof(int), list.Count),
                ("_version", typeof(int), 0)];
        if (it is ICollection map && StoredLayout.IsGeneric(type, typeof(Dictionary<,>)))
            return Keyed("HashSize", "KeyValuePairs", Items(map, typeof(KeyValuePair<,>).MakeGenericType(type.GetGenericArguments())));
        if (it is IEnumerable set && StoredLayout.IsGeneric(type, typeof(HashSet<>)))
            return Keyed("Capacity", "Elements", Items(set, type.GetGenericArguments()[0]));
        if (it is Delegate or IEnumerable) throw new SerializationException($"{type} can't be stored");
        return StoredLayout.Fields(type).Select(field => (field.name, field.field.FieldType, field.field.GetValue(it)));
    }

    /// <summary>
    /// Comparer is written as null, and RecordReader makes the collection with the default one.
    /// </summary>
    static IEnumerable<(string, Type, object?)> Keyed(string sizeName, string itemsName, Array items) =>
        [("Version", typeof(int), 0), ("Comparer", typeof(object), null), (sizeName, typeof(int), items.Length),
            (itemsName, typeof(Array), items)];

    /// <summary>
    /// WriteArray takes the element type from the array itself, so an object[] won't do.
    /// </summary>
    static Array Items(IEnumerable source, Type element)
    {
        var items = source.Cast<object?>().ToArray();
        var typed = Array.CreateInstance(element, items.Length);
        for (var i = 0; i < items.Length; i++) typed.SetValue(items[i], i);
        return typed;
    }
}
