namespace Game;

public interface IStoreName
{
    /// <summary>Null while it is not known whose store it would be.</summary>
    static abstract string? FILE_NAME { get; }
}

/// <summary>
/// A record on this machine that is always written whole. Setters write by themselves; who changes a list in place calls Save.
/// </summary>
public abstract class LocalStore<T> where T : LocalStore<T>, IStoreName
{
    static T? current;
    /// <summary>The file that was found missing or empty. It isn't looked for again: many ask before there is a new one.</summary>
    static string? emptyFile;
    /// <summary>A store goes on writing to its own player's file, whoever logs in meanwhile.</summary>
    [NonSerialized] string? file;

    /// <summary>Null when there is no file, or none that can be read: whoever starts the game makes one then.</summary>
    public static T? instance
    {
        get
        {
            if (current != null || T.FILE_NAME is not { } found || found == emptyFile) return current;
            current = PersistentStorage.Load<T>(found);
            if (current != null) current.file = found;
            else emptyFile = found;
            return current;
        }
        set
        {
            current = value;
            if (value != null) value.file = T.FILE_NAME;
            Save();
        }
    }

    /// <summary>On a full disk nothing is remembered, but the game goes on.</summary>
    public static void Save()
    {
        try
        {
            PersistentStorage.Save(current, current?.file ?? typeof(T).Name);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
        }
    }

    /// <summary>The next one who asks gets the store of whoever is logged in then.</summary>
    internal static void Forget() => (current, emptyFile) = (null, null);

    protected static void Set<V>(ref V stored, V value)
    {
        if (EqualityComparer<V>.Default.Equals(stored, value)) return;
        stored = value;
        Save();
    }

    /// <summary>Of the player who is logged in on this machine.</summary>
    protected static string? OfAccount(string store) => AccountManager.instance.localAccount?.id_user is { Length: > 0 } id
        ? $"{store}-{string.Join('_', id.Split(Path.GetInvalidFileNameChars()))}"
        : null;
}
