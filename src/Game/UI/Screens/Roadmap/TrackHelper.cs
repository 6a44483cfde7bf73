namespace Game;

public static class TrackHelper
{
    const int NoCyclist = -1;
    const string NumberEnd = " · ";
    /// <summary>Tracks whose team never reached the server.</summary>
    static readonly HashSet<Track> unsent = [];

    /// <summary>Kept at once; the server hears of it only when something has changed.</summary>
    public static async Task SaveTeam(Track track, List<Cyclist?> newTeam)
    {
        int[] ids = [.. newTeam.Select(static cyclist => cyclist?.id ?? NoCyclist)];
        if (track.TeamEquals(track.trackTeamDb, ids) && !unsent.Contains(track)) return;
        track.trackTeamDb.team = ids;
        unsent.Add(track);
        try
        {
            await ServerApi.instance!.UpdateTrackTeamAuthorized(ids, track.id_track);
            if (track.TeamEquals(track.trackTeamDb, ids)) unsent.Remove(track);
        }
        catch (GraphQLException refusal)
        {
            Log.Exception(new GraphQLExceptionTW(refusal, logErorrs: false));
        }
    }

    /// <summary>"Baker's Bend" is track_bakers_bend.</summary>
    static string NameKey(string name) => $"track_{string.Concat(name.ToLowerInvariant().Where(static sign => char.IsAsciiLetter(sign) || sign == ' ')).Replace(' ', '_')}";

    /// <summary>Its own name, or "Track 7".</summary>
    public static string GetLocalizedTrackLabel(Track track)
    {
        if (Localizer.TryTranslate(track.label, out var translation)) return translation;
        if (track.label?.IndexOf(NumberEnd, StringComparison.Ordinal) is { } end)
        {
            var start = end < 0 ? 0 : end + NumberEnd.Length;
            if (Localizer.TryTranslate(NameKey(track.label[start..]), out var name)) return track.label[..start] + name;
        }
        return string.IsNullOrEmpty(track.label) || track.label.Contains("Track") ? $"{Keys.track.Translate()} {track.trackNumber}" : track.label;
    }
}
