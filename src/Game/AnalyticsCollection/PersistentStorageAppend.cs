namespace Game;

/// <summary>Adds one record to a list that is kept in a file.</summary>
public static class PersistentStorageAppend
{
    public static void Append<T>(T data, string fileName, string? folder = null)
    {
        var list = (string.IsNullOrEmpty(folder) ? PersistentStorage.Load<List<T>>(fileName)
            : PersistentStorage.Load<List<T>>(fileName, folder)) ?? [];
        list.Add(data);
        PersistentStorage.Save(list, fileName, folder);
    }
}
