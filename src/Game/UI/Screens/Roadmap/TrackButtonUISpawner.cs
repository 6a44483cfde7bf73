/*
 * Turns a sprint track into a finished face under the given parent. Spawn first looks at the
 * road's skin; for other skins ChoosePrefabForDefault takes a finished template once the first
 * reward is claimed, and until then the one that the layout's type names in the table.
 */
namespace Game;

/// <summary>Chooses the face of a sprint track: by the skin of its road, its state, and whether the saved team is a match for it.</summary>
public sealed class TrackButtonUISpawner
{
    const string Usual = "text_only";

    static readonly Template<TrackButtonUISimple> withNumber = Template.Of<TrackButtonUISimple>(),
        withImage = Template.Of<TrackButtonUISimple>(static face => face.showsImage = true);
    public static readonly TrackButtonUISpawner standard = new();

    /// <summary>By the type that a track's layout names.</summary>
    public NameAssetTable defaultTypeTable = new(
        new("unknown", withNumber), new(Usual, withNumber), new("image_with_text", withImage), new("big_image_with_corner_text", withImage),
        new("image_only", withImage), new("image_with_text_left", withImage), new("image_with_text_right", withImage),
        new("big_image", withImage));

    public Template<TrackButtonUISimple>
        defaultFinished = withNumber,
        defaultFinishedOptimal = Template.Of<TrackButtonUISimple>(static face => face.finishedIcon = "medalGold"),
        defaultFinishedEvent = Template.Of<TrackButtonUISimple>(static face => face.finishedIcon = "eventToken");

    /// <param name="isClosed">As long as the player has not seen it open.</param>
    public TrackButtonUI Spawn(SprintTrack track, Component parent, bool isClosed = false)
    {
        TrackButtonUI face;
        if (track.roadmap is { skinType: Roadmap.SkinType.Zel }) face = new TrackButtonUIZel();
        else
        {
            var simple = ChoosePrefabForDefault(track).Instantiate(parent);
            // Must be set before Init, which dresses the stone once and reads the flag there; set
            // later, a closed track would already look open.
            simple.isClosed = isClosed;
            face = simple;
        }
        parent.Add(face);
        face.Init(track);
        return face;
    }

    Template<TrackButtonUISimple> ChoosePrefabForDefault(SprintTrack track)
    {
        if (track is { isCompleted: true, isFirstRewardClaimed: true })
            return track.roadmap is { isEvent: true } ? defaultFinishedEvent : IsTeamStrong(track) ? defaultFinishedOptimal
                : defaultFinished;
        // A missing type becomes an empty name. A name without an entry in the table is logged and
        // still gets the numbered stone, so the road stays usable.
        var type = track.layout!.type ?? "";
        if (defaultTypeTable.GetAsset<Template<TrackButtonUISimple>>(type) is { } face) return face;
        Log.Error($"Layout type '{type}' is not present in button type table");
        return withNumber;
    }

    /// <summary>
    /// An empty team, or one whose first place is empty, is no match. Otherwise the team's share of
    /// the power budget must reach the track's power; equal is enough.
    /// </summary>
    static bool IsTeamStrong(SprintTrack track) =>
        track.GetTrackCyclists() is [not null, ..] team
            && RaceStarter.GetPowerBudget(track, team, GameMode.Standard, false).team >= track.power;
}
