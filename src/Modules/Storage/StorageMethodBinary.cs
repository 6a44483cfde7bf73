using Modules.GraphQL;

namespace Modules;

/// <summary>Record files hold one object graph in the format published as MS-NRBF.</summary>
public sealed class StorageMethodBinary
{
    readonly BinarySerializationBinder binder = new();

    /// <summary>A crash or a full disk on the way leaves the old file as it was.</summary>
    public void Save<T>(string filePath, T data) where T : class
    {
        binder.Register(data.GetType());
        var content = RecordWriter.Write(data);
        var fresh = filePath + ".new";
        try
        {
            using (var file = File.Create(fresh))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(fresh, filePath, overwrite: true);
        }
        catch
        {
            File.Delete(fresh);
            throw;
        }
    }

    public T? Load<T>(string filePath) where T : class
    {
        binder.Register(typeof(T));
        var content = File.ReadAllBytes(filePath);
        if (content.Length == 0) return null;
        try
        {
            // The file can be whole and still hold another kind of record.
            return (T)RecordReader.Read(content, binder);
        }
        catch (Exception error)
        {
            ServiceLog.Error($"A {error.GetType().Name} occurred while loading data from {filePath}: {error.Message}");
            return null;
        }
    }
}
