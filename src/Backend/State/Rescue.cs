using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>Opens the saved game, or what is left of it. Whatever can't be read is put aside and never overwritten.</summary>
static class Rescue
{
    /// <summary>A file and its journal.</summary>
    static readonly string[] ends = ["", "-wal", "-shm"];

    public static Store Open(string? file)
    {
        if (file == null) return new(null);
        var hold = Store.Hold(file);
        try
        {
            return Open(file, hold);
        }
        catch
        {
            hold.Dispose();
            throw;
        }
    }

    static Store Open(string file, IDisposable hold)
    {
        var copy = Store.CopyOf(file);
        if (!File.Exists(file) && !File.Exists(copy)) return new(file, hold: hold);
        if (File.Exists(file) && TryOpen(file, hold) is { } store) return store;
        var keptAs = SetAside(file);
        return OpenCopy(file, copy, keptAs, hold) ?? new(file, new(DateTime.UtcNow, keptAs, copyTime: null), hold);
    }

    static Store? TryOpen(string file, IDisposable hold, Damage? before = null)
    {
        Store.LetWrite(file);
        try
        {
            return new(file, before, hold);
        }
        catch (SqliteException error) when (Damage.IsMeantBy(error))
        {
            return null;
        }
    }

    /// <summary>The copy stays where it is, until a player has come home with what was made of it.</summary>
    static Store? OpenCopy(string file, string copy, string? keptAs, IDisposable hold)
    {
        if (!File.Exists(copy)) return null;
        var half = $"{file}.new";
        File.Copy(copy, half, overwrite: true);
        File.Move(half, file);
        if (TryOpen(file, hold, new(DateTime.UtcNow, keptAs, File.GetLastWriteTimeUtc(copy))) is { } store) return store;
        foreach (var end in ends) File.Delete(file + end);
        SetAside(copy);
        return null;
    }

    /// <summary>Puts a file aside, with its journal: somebody may still save the game from them.</summary>
    static string? SetAside(string file)
    {
        var kept = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}";
        var isThere = File.Exists(file);
        foreach (var end in ends)
            if (File.Exists(file + end)) File.Move(file + end, kept + end);
        return isThere ? kept : null;
    }
}
