using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>
/// The game's time. It is the machine's, as long as that makes sense: what was earned, bought and begun has a date, and would lie
/// in the future for somebody whose clock was set back by days. For him the game's days go on from the last one, at the same time
/// of day, until the machine's clock has caught up.
/// </summary>
sealed class GameClock
{
    static readonly DateTime first = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc), latest = first.AddYears(25);
    static readonly TimeSpan mayGoBack = TimeSpan.FromDays(1), betweenNotes = TimeSpan.FromMinutes(10);
    readonly SqliteConnection file;
    DateTime last = first, noted;
    int days;

    public GameClock(SqliteConnection file)
    {
        this.file = file;
        using var read = file.CreateCommand();
        read.CommandText = "select last, days from clock";
        using var row = read.ExecuteReader();
        if (row.Read()) (last, days) = (new(row.GetInt64(0), DateTimeKind.Utc), row.GetInt32(1));
        noted = last;
    }

    public DateTime At(DateTime machine)
    {
        if (machine >= last && machine < latest) days = 0;
        else if (machine.AddDays(days) is var time && (time < last - mayGoBack || time >= latest))
            days = (int)Math.Ceiling((last - machine).TotalDays);
        var now = machine.AddDays(days);
        if (now > last) last = now;
        return now;
    }

    /// <summary>Part of the request's transaction. Says whether there was something to save.</summary>
    public bool Save()
    {
        if (last - noted < betweenNotes) return false;
        noted = last;
        using var write = file.CreateCommand();
        write.CommandText =
            "insert into clock values (1, $last, $days) on conflict do update set last = excluded.last, days = excluded.days";
        write.Parameters.AddWithValue("$last", last.Ticks);
        write.Parameters.AddWithValue("$days", days);
        write.ExecuteNonQuery();
        return true;
    }
}
