/*
 * Saves the team chosen for a track and turns track labels into readable names. SaveTeam changes
 * the track at once and remembers in a shared set what the server hasn't confirmed. Both public
 * label methods go through TryTranslateLabel and differ only in what they show when it finds
 * nothing.
 */
namespace Game;

public static class TrackHelper
{
    /// <summary>
    /// Stands for a free place, so that the other riders keep their positions in the list of ids.
    /// </summary>
    const int NoCyclist = -1;
    const string NumberEnd = " · ";
    /// <summary>Tracks whose team never reached the server.</summary>
    static readonly HashSet<Track> unsent = [];

    /// <summary>Kept at once; the server hears of it only when something has changed.</summary>
    public static async Task SaveTeam(Track track, List<Cyclist?> newTeam)
    {
        int[] ids = [.. newTeam.Select(static cyclist => cyclist?.id ?? NoCyclist)];
        // An unchanged team is still sent if an earlier attempt failed, so the next save makes up
        // for it.
        if (track.TeamEquals(track.trackTeamDb, ids) && !unsent.Contains(track)) return;
        track.trackTeamDb.team = ids;
        unsent.Add(track);
        try
        {
            await ServerApi.instance!.UpdateTrackTeamAuthorized(ids, track.id_track);
            // Another save may have changed the team during the wait; the mark then stays for that
            // one to clear.
            if (track.TeamEquals(track.trackTeamDb, ids)) unsent.Remove(track);
        }
        catch (GraphQLException refusal)
        {
            Log.Exception(new GraphQLExceptionTW(refusal, logErorrs: false));
        }
    }

    /// <summary>"Baker's Bend" is track_bakers_bend.</summary>
    static string NameKey(string name) =>
        $"track_{string.Concat(name.ToLowerInvariant().Where(static sign => char.IsAsciiLetter(sign) || sign == ' ')).Replace(' ', '_')}";

    /// <summary>The track's own name, or "Track 7".</summary>
    public static string GetLocalizedTrackLabel(Track track) =>
        TryTranslateLabel(track.label ?? "", out var name) ? name
        : string.IsNullOrEmpty(track.label) || track.label.Contains("Track")
        ? $"{Keys.track.Translate()} {track.trackNumber}" : track.label;

    /// <summary>For what was named after a track: "9 · Owl Street".</summary>
    public static string TranslateLabel(string label) => TryTranslateLabel(label, out var name) ? name : label;

    static bool TryTranslateLabel(string label, out string translation)
    {
        // The whole label is tried as a key first. Otherwise "9 · Owl Street" is cut at 4: "9 · "
        // is kept, and the rest is looked up as track_owl_street.
        if (Localizer.TryTranslate(label, out translation)) return true;
        var end = label.IndexOf(NumberEnd, StringComparison.Ordinal);
        var start = end < 0 ? 0 : end + NumberEnd.Length;
        if (!Localizer.TryTranslate(NameKey(label[start..]), out var name)) return false;
        translation = label[..start] + name;
        return true;
    }
}
