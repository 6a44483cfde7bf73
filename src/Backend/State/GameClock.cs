using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>
/// The game's time. It is the machine's, as long as that makes sense: what was earned, bought and begun has a date, and would lie
/// in the future for somebody whose clock was set back, and a round that has ended would end once more. For him the game goes on from
/// its last moment, or after more than a day at the same time of day, until the machine's clock has caught up.
/// </summary>
sealed class GameClock
{
    static readonly DateTime first = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc), latest = first.AddYears(25);
    static readonly TimeSpan aDay = TimeSpan.FromDays(1), betweenNotes = TimeSpan.FromMinutes(10);
    readonly SqliteConnection file;
    DateTime last = first;
    /// <summary>How far the game is before the machine.</summary>
    TimeSpan lead;
    (DateTime last, TimeSpan lead) noted;

    public GameClock(SqliteConnection file)
    {
        this.file = file;
        using var read = file.CreateCommand();
        read.CommandText = "select last, days from clock";
        using var row = read.ExecuteReader();
        if (row.Read()) (last, lead) = (new(row.GetInt64(0), DateTimeKind.Utc), TimeSpan.FromDays(row.GetDouble(1)));
        noted = (last, lead);
    }

    public DateTime At(DateTime machine)
    {
        if (machine >= last && machine < latest) lead = default;
        else if (machine + lead is var time && (time < last || time >= latest))
            lead = (last - time).Duration() < aDay ? lead + (last - time) : TimeSpan.FromDays(Math.Ceiling((last - machine).TotalDays));
        var now = machine + lead;
        if (now > last) last = now;
        return now;
    }

    /// <summary>Part of the request's transaction. Says whether there was something to save.</summary>
    public bool Save()
    {
        if (last - noted.last < betweenNotes && lead == noted.lead) return false;
        noted = (last, lead);
        using var write = file.CreateCommand();
        write.CommandText =
            "insert into clock values (1, $last, $days) on conflict do update set last = excluded.last, days = excluded.days";
        write.Parameters.AddWithValue("$last", last.Ticks);
        write.Parameters.AddWithValue("$days", lead.TotalDays);
        write.ExecuteNonQuery();
        return true;
    }
}
