namespace GameCoreEngine;

/// <summary>All roadmaps, and every track that exists now by its id.</summary>
public class Worldmap
{
    public static Worldmap instance { get; private set; }

    Dictionary<int, Track> allTracksById = [];

    public Worldmap(List<RoadmapDef> roadmapDefs, List<SuperTrackDef> superTrackDefs)
    {
        roadmaps = new(roadmapDefs.Count);
        foreach (var def in roadmapDefs)
        {
            def.super_tracks = superTrackDefs.FindAll(super => def.sprint_tracks.Exists(sprint => sprint.id == super.requiredTrackId));
            var roadmap = new Roadmap(def);
            if (roadmap.allTracks.Count == 0) continue;
            roadmaps.Add(roadmap);
            roadmap.trackListsChanged += _ => UpdateTrackLists();
        }
        initialRoadmap = roadmaps.FindLast(roadmap => roadmap.isInitialRoadmap);
        UpdateTrackLists();
        foreach (var roadmap in roadmaps)
            if (roadmap.required_track_id != 0) roadmap.requiredTrack = GetTrackById(roadmap.required_track_id);
        instance = this;
    }

    /// <summary>The roadmaps without those of which no track exists yet.</summary>
    public List<Roadmap> roadmaps { get; set; }
    public List<Track> allTracks { get; set; } = [];
    public List<SprintTrack> sprintTracks { get; set; } = [];
    public Roadmap? initialRoadmap { get; set; }

    /// <summary>The lasting road with the track that is to be won next; after the last one, the road that ends there.</summary>
    public Roadmap nextRoadmap
    {
        get
        {
            var open = roadmaps.FindAll(static roadmap => !roadmap.isEvent && roadmap.IsAvailable());
            return open.Find(static roadmap => roadmap.hasTrackToWin) ?? open.LastOrDefault()
                ?? initialRoadmap!;
        }
    }

    public Track? GetTrackById(int id) => allTracksById.GetValueOrDefault(id);

    public Roadmap? GetRoadmap(int id) => roadmaps.Find(roadmap => roadmap.id_roadmap == id);

    /// <summary>The ids of all tracks that were won. Super tracks do not count.</summary>
    public HashSet<int> GetCompletedTracks() =>
        [.. allTracks.Where(track => !track.isSuperTrack && track.GetIsCompleted()).Select(track => track.id_track)];

    public void UpdateTrackLists()
    {
        sprintTracks.Clear();
        allTracks.Clear();
        foreach (var roadmap in roadmaps)
        {
            sprintTracks.AddRange(roadmap.sprintTracks);
            allTracks.AddRange(roadmap.allTracks);
        }
        allTracksById = allTracks.ToDictionary(track => track.id_track);
    }
}
