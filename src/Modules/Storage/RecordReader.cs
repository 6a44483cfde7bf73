/*
 * Turns NRBF bytes into live objects by walking down from the root record. Value looks at what is
 * stored: arrays go to Items, class records to Class, which passes lists and dictionaries to
 * methods of their own and fills other objects field by field. Each of these calls Value again for
 * what lies inside. A reader serves a single Read call, since the ids of its records and its
 * length limit belong to that content.
 */
using System.Collections;
using System.Formats.Nrbf;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;

namespace Modules;

/// <summary>
/// Makes objects from a file that may hold anything. The file names only the outermost class, out of the known ones; all
/// others follow from the types of the fields, and what doesn't fit them fails.
/// </summary>
sealed class RecordReader
{
    /// <summary>
    /// Lists, dictionaries and objects with fields are entered here before they are filled. A child
    /// that points back to its parent so gets the parent itself, and the walk ends.
    /// </summary>
    readonly Dictionary<SerializationRecordId, object> made = [];
    readonly int longest;

    RecordReader(int longest) => this.longest = longest;

    public static object Read(byte[] content, BinarySerializationBinder binder)
    {
        var root = NrbfDecoder.Decode(new MemoryStream(content));
        return new RecordReader(content.Length).Value(root, binder.BindToType(root))!;
    }

    object? Value(object? stored, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // An int 5 stored for a field that is now long comes out as 5L; a long 3,000,000,000 for
        // an int field throws OverflowException.
        return stored switch
        {
            null => null,
            ArrayRecord array => Items(array, type.GetElementType() ?? throw Unfit(array, type)),
            ClassRecord record => made.TryGetValue(record.Id, out var known) ? known : Class(record, type),
            _ when type.IsInstanceOfType(stored) => stored,
            // A field may have become wider since.
            _ => Convert.ChangeType(stored, type, CultureInfo.InvariantCulture),
        };
    }

    object Class(ClassRecord record, Type type)
    {
        if (!record.TypeNameMatches(type)) throw Unfit(record, type);
        if (type.IsEnum) return Enum.ToObject(type, record.GetRawValue("value__")!);
        if (StoredLayout.IsGeneric(type, typeof(List<>))) return List(record, type);
        if (StoredLayout.IsGeneric(type, typeof(Dictionary<,>))) return Map(record, type);
        if (StoredLayout.IsGeneric(type, typeof(HashSet<>)))
            return Activator.CreateInstance(type, Items((ArrayRecord)record.GetRawValue("Elements")!, type.GetGenericArguments()[0]))!;

        // Stays boxed as object, so that SetValue below changes this very value when the type is a
        // struct.
        var it = made[record.Id] = New(type);
        if (it is IStoredEntries entries)
        {
            entries.FromEntries(record.MemberNames.ToDictionary(name => name, name => record.GetRawValue(name) as string));
            return it;
        }
        if (it is IStoredDefaults defaults) defaults.SetStoredDefaults();
        foreach (var (name, field) in StoredLayout.Fields(type))
        {
            if (record.HasMember(name)) field.SetValue(it, Value(record.GetRawValue(name), field.FieldType));
        }
        return it;
    }

    object List(ClassRecord record, Type type)
    {
        var list = (IList)(made[record.Id] = New(type));
        var items = Items((ArrayRecord)record.GetRawValue("_items")!, type.GetGenericArguments()[0]);
        // The stored array may have spare places: of four with _size 3, only the first three are
        // items.
        foreach (var item in items.Cast<object?>().Take(record.GetInt32("_size"))) list.Add(item);
        return list;
    }

    object Map(ClassRecord record, Type type)
    {
        var map = (IDictionary)(made[record.Id] = New(type));
        var (key, value) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
        if (record.GetRawValue("KeyValuePairs") is not ArrayRecord pairs) return map;
        // Setting by index lets the last of two equal keys win, where Add would throw.
        foreach (var pair in Raw(pairs).Cast<ClassRecord>())
            map[Value(pair.GetRawValue("key"), key)!] = Value(pair.GetRawValue("value"), value);
        return map;
    }

    Array Items(ArrayRecord record, Type element)
    {
        var raw = Raw(record);
        var items = Array.CreateInstance(element, raw.Length);
        for (var i = 0; i < raw.Length; i++) items.SetValue(Value(raw.GetValue(i), element), i);
        return items;
    }

    /// <summary>
    /// RecordWriter spends at least one byte on each item, so no array of its making has more items
    /// than the file has bytes. The check must come before GetArray, which allocates the full
    /// length.
    /// </summary>
    Array Raw(ArrayRecord record)
    {
        // A few bytes can promise two billion empty places.
        if (record.Rank != 1 || record.Lengths[0] > longest) throw new SerializationException("A list is longer than its file");
        return record switch
        {
            SZArrayRecord<SerializationRecord> records => records.GetArray(),
            SZArrayRecord<string> texts => texts.GetArray(),
            _ => Primitives(record),
        };
    }

    static Array Primitives(ArrayRecord record)
    {
        // GetArray wants the array type it should find, so the record's type name is compared with
        // the array type of each primitive.
        var type = StoredLayout.primitives.Keys.Select(primitive => primitive.MakeArrayType()).FirstOrDefault(record.TypeNameMatches);
        return record.GetArray(type ?? throw Unfit(record, typeof(Array)));
    }

    static object New(Type type)
    {
        if (type.IsAbstract) throw new SerializationException($"{type} can't be made");
        // Private constructors count too. Without a parameterless one the object begins with zeros
        // and nulls, and no field initialiser runs.
        var plain = type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);
        return plain?.Invoke(null) ?? RuntimeHelpers.GetUninitializedObject(type);
    }

    static SerializationException Unfit(SerializationRecord record, Type type) => new($"{record.TypeName.FullName} doesn't fit {type}");
}
