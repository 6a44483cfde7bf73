using System.Diagnostics;
using System.Text;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Backend;

/// <summary>
/// The one file. A request is one transaction: it is in the file, safe from a power cut, before it is answered, or it has
/// left no trace. Only one server can have the file open. Beside it lies a copy, for the day on which it is damaged.
/// </summary>
sealed class Store : IDisposable
{
    const int Busy = 5, AnswersOfEach = 100;
    /// <summary>
    /// All at once: whoever is killed at the very first start leaves a file with all of them, or with none. The columns stay as they are,
    /// since a file with others counts as damaged; that of the days also holds parts of one.
    /// </summary>
    const string tables = """
        begin;
        create table if not exists documents (kind text, id text, json blob not null, sum integer, primary key (kind, id)) without rowid;
        create table if not exists accounts (user text primary key, name text unique collate nocase, password text,
            email text unique collate nocase, games_account text unique) without rowid;
        create table if not exists devices (secret blob primary key, user text not null) without rowid;
        create table if not exists games_proofs (id text primary key, proof blob not null) without rowid;
        create table if not exists tokens (hash blob primary key, user text not null, made integer not null) without rowid;
        create table if not exists clock (id integer primary key, last integer not null, days integer not null);
        create table if not exists sums (id integer primary key, sum integer not null);
        create table if not exists answers (number integer primary key, id text not null, answer blob not null);
        create table if not exists damage (id integer primary key, time integer not null, kept_as text, copy_time integer);
        commit;
        """;
    static readonly TimeSpan betweenCopies = TimeSpan.FromMinutes(10);
    readonly string? file;
    readonly SqliteConnection connection;
    readonly IDisposable? hold;
    readonly Stopwatch sinceCopy = Stopwatch.StartNew();
    long changesInCopy;

    public Documents<PlayerData> players { get; }
    public Documents<ClubData> clubs { get; }
    public Accounts accounts { get; }
    public GameClock clock { get; }
    /// <summary>
    /// Of each player the last ones by the ids of his requests, oldest first. However busy the others are, his own are kept.
    /// </summary>
    readonly Dictionary<string, OrderedDictionary<string, (long number, byte[] answer)>> answers = [];
    /// <summary>What the players have to be told of this file.</summary>
    public Damage? damage { get; }
    /// <summary>A player has come home with it. Only then it may take the place of the last copy.</summary>
    public bool isServed { get; set; }

    /// <summary>Reads everything once: what can't be read now could never be served.</summary>
    /// <param name="hold">Keeps the file for this server; see <see cref="Hold"/>.</param>
    public Store(string? file, Damage? damage = null, IDisposable? hold = null)
    {
        this.file = file;
        this.hold = hold;
        connection = Open(file);
        try
        {
            players = new(connection, "player");
            clubs = new(connection, "club");
            accounts = new(connection);
            players.ReadAll();
            clubs.ReadAll();
            CheckSmallTables();
            ReadAnswers();
            clock = new(connection);
            if (damage != null) Note(damage);
            this.damage = damage ?? FindDamage();
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException or InvalidCastException or FormatException
            or OverflowException)
        {
            connection.Dispose();
            throw Damage.Found($"It holds what was never written: {error.Message}");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    public static string CopyOf(string file) => $"{file}.copy";

    /// <summary>
    /// Whoever looks at the file, puts it aside or brings it back must be alone with it. The database itself is only locked from
    /// its first change on. The system gives it back even when the program is killed.
    /// </summary>
    public static IDisposable Hold(string file)
    {
        var name = $"{file}.lock";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        LetWrite(name);
        try
        {
            return new FileStream(name, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (File.Exists(name))
        {
            throw new IOException(Keys.save_in_use, error);
        }
    }

    /// <summary>From many a backup, files come as ones that can only be read. Where that can't be changed, opening it says so.</summary>
    public static void LetWrite(string file)
    {
        try
        {
            if (new FileInfo(file) is { Exists: true, IsReadOnly: true } found) found.IsReadOnly = false;
        }
        catch (UnauthorizedAccessException) { }
    }

    /// <summary>Renews the copy of the saved game, in quiet moments: it takes some milliseconds.</summary>
    public void KeepCopy(bool now = false)
    {
        if (file == null || !isServed || !now && sinceCopy.Elapsed < betweenCopies) return;
        sinceCopy.Restart();
        var changes = Number(connection, "select total_changes()")!.Value;
        if (changes == changesInCopy) return;
        var copy = CopyOf(file);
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

    static SqliteConnection Open(string? file)
    {
        var isNew = file == null || !File.Exists(file);
        if (isNew && file != null) CreatePrivate(file);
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
            if (!isNew) Check(connection);
            Execute(connection, tables);
            // Files of the first versions have no sums. With a fourth column of another name it is a damaged one.
            if (Number(connection, "select count(*) from pragma_table_info('documents')") == 3)
                Execute(connection, "alter table documents add column sum integer");
            if (!isNew) CheckShape(connection);
            return connection;
        }
        catch (SqliteException error) when (error.SqliteErrorCode == Busy)
        {
            connection.Dispose();
            throw new IOException(Keys.save_in_use, error);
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

    static void Check(SqliteConnection connection)
    {
        using var check = connection.CreateCommand();
        check.CommandText = "pragma quick_check(1)";
        if (check.ExecuteScalar() as string is { } found and not "ok") throw Damage.Found(found);
        if (!HasGame(connection)) throw Damage.Found("It holds no game.");
        if (raw.sqlite3_db_readonly(connection.Handle, "main") == 1 && !new FileInfo(connection.DataSource).IsReadOnly)
            throw Damage.Found("Its format is unknown.");
    }

    /// <summary>
    /// Whether the file holds a game. Without any table it was only begun: there is nothing to lose, unless a copy tells of a game.
    /// </summary>
    static bool HasGame(SqliteConnection connection) =>
        Number(connection, "select count(*) from sqlite_schema where name = 'documents'") != 0
        || Number(connection, "select count(*) from sqlite_schema") == 0 && !File.Exists(CopyOf(connection.DataSource));

    /// <summary>Every table must have the columns that are asked for one day, also those that nobody reads at the start.</summary>
    static void CheckShape(SqliteConnection connection)
    {
        using var sound = new SqliteConnection("Data Source=:memory:;Pooling=False");
        sound.Open();
        Execute(sound, tables);
        var missing = Shape(sound).Except(Shape(connection)).ToList();
        if (missing.Count > 0) throw Damage.Found($"It lacks {string.Join(", ", missing)}.");
    }

    static HashSet<string> Shape(SqliteConnection connection)
    {
        using var read = connection.CreateCommand();
        read.CommandText = """
            select t.name || '.' || c.name || ' ' || c.type || ' ' || c.pk
                from sqlite_schema t join pragma_table_info(t.name) c where t.type = 'table'
            union all select t.name || ' by ' || c.name || ' ' || c.coll
                from sqlite_schema t join pragma_index_list(t.name) i join pragma_index_xinfo(i.name) c
                where t.type = 'table' and i."unique" and c.key
            """;
        using var rows = read.ExecuteReader();
        HashSet<string> found = [];
        while (rows.Read()) found.Add(rows.GetString(0));
        return found;
    }

    /// <summary>Each account must have its player, and all must be what was written.</summary>
    void CheckSmallTables()
    {
        if (Number(connection, """
            select (select count(*) from documents where kind not in ('player', 'club'))
                + (select count(*) from accounts where user not in (select id from documents where kind = 'player'))
            """) != 0) throw Damage.Found("A player is missing.");
        if (Number(connection, "select sum from sums") is { } sum && sum != SmallTables()) throw Damage.Found("An account was changed.");
    }

    /// <summary>
    /// A check sum of the tables that hold no documents. The order of their rows doesn't matter. Only whole days count: how a fraction is
    /// written depends on SQLite's version.
    /// </summary>
    long SmallTables()
    {
        using var read = connection.CreateCommand();
        read.CommandText = """
            select 'device ' || hex(secret) || ' ' || user from devices
            union all select 'proof ' || id || ' ' || hex(proof) from games_proofs
            union all select 'clock ' || last || ' ' || cast(days as integer) from clock
            union all select 'account ' || quote(user) || quote(name) || quote(password) || quote(email) || quote(games_account)
                from accounts
            """;
        using var rows = read.ExecuteReader();
        var sum = 0L;
        while (rows.Read()) sum += Checksum.Of(Encoding.UTF8.GetBytes(rows.GetString(0)));
        return sum;
    }

    void Note(Damage damage)
    {
        using var write = connection.CreateCommand();
        write.CommandText = "insert or replace into damage values (1, $time, $kept, $copy)";
        write.Parameters.AddWithValue("$time", damage.time.Ticks);
        write.Parameters.AddWithValue("$kept", (object?)damage.keptAs ?? DBNull.Value);
        write.Parameters.AddWithValue("$copy", (object?)damage.copyTime?.Ticks ?? DBNull.Value);
        write.ExecuteNonQuery();
    }

    /// <summary>The damage that an earlier start found, if it ended before a player could be told.</summary>
    Damage? FindDamage()
    {
        using var read = connection.CreateCommand();
        read.CommandText = "select time, kept_as, copy_time from damage";
        using var row = read.ExecuteReader();
        if (!row.Read()) return null;
        return new(Time(0), row.IsDBNull(1) ? null : row.GetString(1), row.IsDBNull(2) ? null : Time(2));

        DateTime Time(int column) => new(row.GetInt64(column), DateTimeKind.Utc);
    }

    /// <summary>Part of the request's transaction.</summary>
    public void DamageIsTold() => Execute(connection, "delete from damage");

    public byte[]? FindAnswer(string user, string id) => answers.GetValueOrDefault(user)?.GetValueOrDefault(id).answer;

    void ReadAnswers()
    {
        using var read = connection.CreateCommand();
        read.CommandText = "select id, number, answer from answers order by number";
        using var rows = read.ExecuteReader();
        while (rows.Read())
            if (rows.GetString(0).Split(' ', 2) is [var user, var id]) Keep(user, id, rows.GetInt64(1), rows.GetFieldValue<byte[]>(2));
    }

    void Keep(string user, string id, long number, byte[] answer)
    {
        if (!answers.TryGetValue(user, out var his)) answers.Add(user, his = []);
        his[id] = (number, answer);
    }

    /// <summary>
    /// How many of his answers are no longer needed when another one comes. Of a player who was deleted nothing else is left.
    /// </summary>
    int CountOld(string user) => answers.GetValueOrDefault(user) is not { } his ? 0 : players.Find(user) == null ? his.Count
        : Math.Max(0, his.Count + 1 - AnswersOfEach);

    /// <summary>Writes an answer down, and returns its number.</summary>
    long Write(string user, string id, byte[] answer)
    {
        foreach (var (number, _) in answers.GetValueOrDefault(user)?.Values.Take(CountOld(user)) ?? [])
            Execute(connection, $"delete from answers where number = {number}");
        using var write = connection.CreateCommand();
        write.CommandText = "insert into answers (id, answer) values ($id, $answer) returning number";
        write.Parameters.AddWithValue("$id", $"{user} {id}");
        write.Parameters.AddWithValue("$answer", answer);
        return (long)write.ExecuteScalar()!;
    }

    public void Begin() => Execute(connection, "begin");

    /// <param name="told">The answer to a request that may come again: it is kept with what it
    /// has changed, so nothing is done twice.</param>
    public void Commit((string user, string id, byte[] answer)? told = null)
    {
        players.Save();
        clubs.Save();
        var number = told is var (asking, request, written) ? Write(asking, request, written) : 0;
        if (clock.Save() | accounts.TakeChanges()) Execute(connection, $"insert or replace into sums values (1, {SmallTables()})");
        Execute(connection, "commit");
        if (told is var (user, id, answer))
        {
            for (var old = CountOld(user); old > 0; old--) answers[user].RemoveAt(0);
            Keep(user, id, number, answer);
        }
        players.Saved();
        clubs.Saved();
    }

    public void Rollback()
    {
        players.Forget();
        clubs.Forget();
        accounts.TakeChanges();
        try
        {
            Execute(connection, "rollback");
        }
        catch (SqliteException)
        {
            // A full disk ends the transaction by itself.
        }
    }

    static long? Number(SqliteConnection connection, string query)
    {
        using var command = connection.CreateCommand();
        command.CommandText = query;
        return command.ExecuteScalar() as long?;
    }

    static void Execute(SqliteConnection connection, string commands)
    {
        using var command = connection.CreateCommand();
        command.CommandText = commands;
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        connection.Dispose();
        hold?.Dispose();
    }
}
