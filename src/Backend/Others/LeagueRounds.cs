namespace Backend;

/// <summary>The rounds of the club league follow one another for ever, with a pause after each.</summary>
sealed class LeagueRounds(CvcDef league)
{
    double seconds => (double)league.roundDurationSeconds + league.resetDurationSeconds;

    public CvcRoundDb At(int id)
    {
        var start = Calendar.first.AddSeconds(id * seconds);
        return new() { id = id, startAt = start, endAt = start.AddSeconds(league.roundDurationSeconds) };
    }

    public int LastEnded(DateTime now)
    {
        var id = (int)((now - Calendar.first).TotalSeconds / seconds);
        return now > At(id).endAt ? id : id - 1;
    }
}
