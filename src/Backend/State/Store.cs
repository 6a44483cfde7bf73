using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>
/// The one file. A request is one transaction: it is in the file, safe from a power cut, before it is answered, or it has
/// left no trace. Only one server can have the file open. Beside it lies a copy, for the day on which it is damaged.
/// </summary>
sealed class Store : IDisposable
{
    const int NotADatabase = 26, Damaged = 11, Busy = 5;
    static readonly TimeSpan betweenCopies = TimeSpan.FromMinutes(10);
    readonly string? file;
    readonly SqliteConnection connection;
    readonly Stopwatch sinceCopy = Stopwatch.StartNew();
    long changesInCopy;

    public Documents<PlayerData> players { get; }
    public Documents<ClubData> clubs { get; }
    public Accounts accounts { get; }
    public GameClock clock { get; }
    /// <summary>Where a damaged file was put. Its copy took its place, or a new one.</summary>
    public string? setAside { get; }
    /// <summary>When that copy was made.</summary>
    public DateTime? restoredFrom { get; }

    string copy => $"{file}.copy";

    public Store(string? file)
    {
        this.file = file;
        try
        {
            if (File.Exists(file) && new FileInfo(file).Length == 0 && File.Exists(copy)) throw new SqliteException("It is empty.", Damaged);
            connection = Open(file);
        }
        catch (SqliteException error) when (file != null && error.SqliteErrorCode is NotADatabase or Damaged)
        {
            setAside = SetAside(file!);
            restoredFrom = TakeCopy(out var restored);
            connection = restored ?? Open(file);
        }
        players = new(connection, "player");
        clubs = new(connection, "club");
        accounts = new(connection);
        clock = new(connection);
    }

    /// <summary>The copy stays where it is.</summary>
    DateTime? TakeCopy(out SqliteConnection? restored)
    {
        restored = null;
        if (!File.Exists(copy)) return null;
        try
        {
            File.Copy(copy, file!);
            restored = Open(file);
            return File.GetLastWriteTimeUtc(copy);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is NotADatabase or Damaged)
        {
            File.Delete(file!);
            return null;
        }
    }

    /// <summary>For quiet moments: it takes some milliseconds.</summary>
    public void KeepCopy(bool now = false)
    {
        if (file == null || !now && sinceCopy.Elapsed < betweenCopies) return;
        sinceCopy.Restart();
        var changes = Changes();
        if (changes == changesInCopy) return;
        var fresh = $"{copy}.new";
        File.Delete(fresh);
        CreatePrivate(fresh);
        using (var write = connection.CreateCommand())
        {
            write.CommandText = "vacuum into $file";
            write.Parameters.AddWithValue("$file", fresh);
            write.ExecuteNonQuery();
        }
        using (var written = new FileStream(fresh, FileMode.Open, FileAccess.ReadWrite)) written.Flush(flushToDisk: true);
        File.Move(fresh, copy, overwrite: true);
        changesInCopy = changes;
    }

    long Changes()
    {
        using var count = connection.CreateCommand();
        count.CommandText = "select total_changes()";
        return (long)count.ExecuteScalar()!;
    }

    static SqliteConnection Open(string? file)
    {
        if (file != null && !File.Exists(file)) CreatePrivate(file);
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = file ?? ":memory:", Pooling = false, DefaultTimeout = 1,
        }.ToString());
        try
        {
            connection.Open();
            Execute(connection, """
                pragma locking_mode = exclusive;
                pragma journal_mode = wal;
                pragma synchronous = full;
                """);
            if (Check(connection) is { } damage) throw new SqliteException(damage, Damaged);
            Execute(connection, """
                create table if not exists documents (kind text, id text, json blob not null, primary key (kind, id)) without rowid;
                create table if not exists accounts (user text primary key, name text unique collate nocase, password text,
                    email text unique collate nocase, games_account text unique) without rowid;
                create table if not exists devices (secret blob primary key, user text not null) without rowid;
                create table if not exists games_proofs (id text primary key, proof blob not null) without rowid;
                create table if not exists tokens (hash blob primary key, user text not null, made integer not null) without rowid;
                create table if not exists clock (id integer primary key, last integer not null, days integer not null);
                """);
            return connection;
        }
        catch (SqliteException error) when (error.SqliteErrorCode == Busy)
        {
            connection.Dispose();
            throw new IOException("Your saved game is in use. Is Tarnwheel running already?", error);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Other users of the machine have no business in it. Its journal gets the same rights.</summary>
    static void CreatePrivate(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var created = new FileStream(file, options);
    }

    static string? Check(SqliteConnection connection)
    {
        using var check = connection.CreateCommand();
        check.CommandText = "pragma quick_check(1)";
        if (check.ExecuteScalar() as string is { } found and not "ok") return found;
        check.CommandText = "select count(*) from sqlite_schema where name = 'documents'";
        if (check.ExecuteScalar() is 0L) return null;
        check.CommandText = "select id from documents where not json_valid(cast(json as text)) limit 1";
        return check.ExecuteScalar() is string id ? $"The record {id} can't be read." : null;
    }

    /// <summary>With its journal: somebody may still save the game from them.</summary>
    static string SetAside(string file)
    {
        var kept = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        foreach (var end in new[] { "", "-wal", "-shm" })
            if (File.Exists(file + end)) File.Move(file + end, kept + end);
        return kept;
    }

    public void Begin() => Execute(connection, "begin");

    public void Commit()
    {
        players.Save();
        clubs.Save();
        clock.Save();
        Execute(connection, "commit");
        players.Saved();
        clubs.Saved();
    }

    public void Rollback()
    {
        players.Forget();
        clubs.Forget();
        try
        {
            Execute(connection, "rollback");
        }
        catch (SqliteException)
        {
            // A full disk ends the transaction by itself.
        }
    }

    static void Execute(SqliteConnection connection, string commands)
    {
        using var command = connection.CreateCommand();
        command.CommandText = commands;
        command.ExecuteNonQuery();
    }

    public void Dispose() => connection.Dispose();
}
