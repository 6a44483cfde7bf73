namespace Backend;

/// <summary>The rounds of the club league follow one another for ever, with a pause after each.</summary>
sealed class LeagueRounds(CvcDef league)
{
    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    double seconds => (double)league.roundDurationSeconds + league.resetDurationSeconds;

    public CvcRoundDb At(int id)
    {
        var start = first.AddSeconds(id * seconds);
        return new() { id = id, startAt = start, endAt = start.AddSeconds(league.roundDurationSeconds) };
    }

    public int LastEnded(DateTime now)
    {
        var id = (int)((now - first).TotalSeconds / seconds);
        return now > At(id).endAt ? id : id - 1;
    }
}
