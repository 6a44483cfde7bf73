/*
 * Saves the team chosen for a track, locally first and then on the server, and picks the text by
 * which a track is shown.
 */
namespace Game;

public static class TrackHelper
{
    const int EmptySlot = -1;

    /// <summary>Holds at once. Where the server refuses it, it holds for this session only.</summary>
    public static async Task SaveTeam(Track track, List<Cyclist?> newTeam)
    {
        // An empty place becomes -1, so the others keep their positions.
        int[] ids = [.. newTeam.Select(cyclist => cyclist?.id ?? EmptySlot)];
        if (track.TeamEquals(track.trackTeamDb, ids)) return;
        track.trackTeamDb.team = ids;
        try
        {
            await ServerApi.instance!.UpdateTrackTeamAuthorized(ids, track.id_track);
        }
        catch (GraphQLException error)
        {
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
        }
    }

    /// <summary>
    /// A label such as "Track 5" without a translation gives Keys.Track and trackNumber; another
    /// untranslated label is shown as it is.
    /// </summary>
    public static string GetLocalizedTrackLabel(Track track)
    {
        if (Localizer.TryTranslate(track.label, out var translation)) return translation;
        if (!string.IsNullOrEmpty(track.label) && !track.label.Contains("Track")) return track.label;
        return $"{Keys.Track} {track.trackNumber}";
    }
}
