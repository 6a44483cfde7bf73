using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>
/// The one file. A request is one transaction: it is in the file, safe from a power cut, before it is answered, or it has
/// left no trace. Only one server can have the file open.
/// </summary>
sealed class Store : IDisposable
{
    const int NotADatabase = 26, Damaged = 11, Busy = 5;
    readonly SqliteConnection connection;

    public Documents<PlayerData> players { get; }
    public Documents<ClubData> clubs { get; }
    public Accounts accounts { get; }
    /// <summary>Where a damaged file was put. A new one took its place.</summary>
    public string? setAside { get; }

    public Store(string? file)
    {
        try
        {
            connection = Open(file);
        }
        catch (SqliteException error) when (file != null && error.SqliteErrorCode is NotADatabase or Damaged)
        {
            setAside = SetAside(file!);
            connection = Open(file);
        }
        players = new(connection, "player");
        clubs = new(connection, "club");
        accounts = new(connection);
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
                """);
            return connection;
        }
        catch (SqliteException error) when (error.SqliteErrorCode == Busy)
        {
            connection.Dispose();
            throw new IOException($"{file} is in use. Is the game running already?", error);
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
        return check.ExecuteScalar() as string is { } found and not "ok" ? found : null;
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
