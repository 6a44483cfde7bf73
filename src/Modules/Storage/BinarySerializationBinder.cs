using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace Modules;

/// <summary>The classes that a file may make: those that the game has stored or asked for. All others are refused.</summary>
public sealed class BinarySerializationBinder
{
    readonly HashSet<Type> known = [typeof(Consent)];

    public void Register(Type type) => known.Add(type);

    /// <summary>Assembly names don't count: they change with every version.</summary>
    internal Type BindToType(SerializationRecord record) =>
        known.FirstOrDefault(record.TypeNameMatches)
            ?? throw new SerializationException($"{record.TypeName.FullName} is no class of a record file");
}
