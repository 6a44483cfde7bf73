using System.Text.Json;
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>
/// Makes a roadmap of what its file says. A track there may be no more than its name: power and rewards grow over the road as
/// "grow" says, the stones lie along the path of trackStyles.json, and the race plays as the style named by "race". Whatever a
/// track says itself holds. Its stone shows the "image" and has one of the "looks". Tracks are named by their place on the road, from 1:
/// "after" is the one that opens something,
/// "or_after" another one that does, "until" the one that ends it, "near" the one that x and y are counted from.
/// A road that is "mirrored" winds the other way.
/// </summary>
sealed class RoadmapFile(JsonObject styles)
{
    const int SuperTracks = 50;

    /// <summary>By the id of the track: whom one meets there, in turn.</summary>
    public readonly Dictionary<int, List<RivalDef>> rivals = [];

    /// <summary>The path that the file of the styles describes, repeated for ever.</summary>
    (int x, int y) Path(int index)
    {
        var path = styles["path"]!.AsArray();
        var (round, step) = Math.DivRem(index, path.Count);
        return ((int)path[step]![0]!, (int)path[step]![1]! + round * (int)styles["path_height"]!);
    }

    /// <param name="firstTrack">The id of the first track; the others follow.</param>
    public RoadmapDef Make(JsonObject file, int firstTrack, JsonSerializerOptions options)
    {
        var road = (JsonObject)file.DeepClone();
        var tracks = road.Cut("sprint_tracks")!.AsArray();
        var supers = road.Cut("super_tracks")?.AsArray() ?? [];
        var grow = road.Cut("grow")!.AsObject();
        var defaults = road.Cut("tracks")?.AsObject() ?? [];
        var side = road.Cut("mirrored") == null ? 1 : -1;

        List<JsonObject> made = [];
        for (var i = 0; i < tracks.Count; i++) made.Add(MakeSprint(tracks[i]!.AsObject(), i));
        road["sprint_tracks"] = new JsonArray([.. made]);
        road["super_tracks"] = new JsonArray([.. supers.Select((track, i) => MakeSuper(track!.AsObject(), i))]);
        road["final_track_id"] ??= firstTrack + tracks.Count - 1;
        foreach (var list in new[] { "decorators", "commercial_places", "bonus_minigame_commercial_places" })
            foreach (var thing in road[list]?.AsArray() ?? []) Place(thing!.AsObject());
        if (road["quest_giver"] is JsonObject giver) Place(giver);
        return road.Deserialize<RoadmapDef>(options)!;

        JsonObject MakeSprint(JsonObject own, int index)
        {
            var share = tracks.Count == 1 ? 0 : index / (tracks.Count - 1.0);
            var track = new JsonObject { ["id"] = firstTrack + index, ["visible"] = true };
            if (index > 0) track["requiredTrackId"] = firstTrack + index - 1;
            foreach (var (field, ends) in grow) track[field] = Curve.Between((double)ends![0]!, (double)ends[1]!, share);
            track.Overlay(defaults);
            var race = (string?)(own["race"] ?? defaults["race"]) ?? "normal";
            track.Overlay(styles["races"]![race]?.AsObject() ?? throw new JsonException($"There is no race style {race}."));
            track.Overlay(own);
            if (track.Cut("rivals") is { } turns) rivals[firstTrack + index] = turns.Deserialize<List<RivalDef>>(options)!;
            Name(track, index + 1);
            Link(track);
            if (track.Cut("first_gold") is { } gold) track["first_reward"] ??= $"{gold} gold";
            var (x, y) = Path(index);
            Finish(track, side * x, y);
            return track;
        }

        JsonObject MakeSuper(JsonObject own, int index)
        {
            var after = (int)own["after"]!;
            var parent = made[after - 1];
            var track = new JsonObject { ["id"] = firstTrack + SuperTracks + index, ["visible"] = true,
                ["energy_cost"] = (int)parent["energy_cost"]! };
            foreach (var field in new[] { "power", "win_gold", "win_xp", "slot_req_levels" }) track[field] = parent[field]!.DeepClone();
            track.Overlay(styles["super"]!.AsObject());
            track.Overlay(own);
            Name(track, null);
            Link(track);
            var (x, y) = ((int)parent["layout"]!["x"]!, (int)parent["layout"]!["y"]!);
            Finish(track, x, y + (int)styles["super_above"]!);
            return track;
        }

        void Link(JsonObject thing)
        {
            if (thing.Cut("after") is { } after) thing["requiredTrackId"] = firstTrack + (int)after - 1;
            if (thing.Cut("or_after") is { } other) thing["optionalTrackId"] = firstTrack + (int)other - 1;
        }

        void Place(JsonObject thing)
        {
            if (thing.Cut("after") is { } after) thing["required_track_id"] = firstTrack + (int)after - 1;
            if (thing.Cut("until") is { } until) thing["hide_after_track_id"] = firstTrack + (int)until - 1;
            if (thing.Cut("near") is not { } near) return;
            var stone = made[(int)near - 1]["layout"]!;
            thing["x"] = side * (int)(thing["x"] ?? 0)! + (int)stone["x"]!;
            thing["y"] = (int)(thing["y"] ?? 0)! + (int)stone["y"]!;
        }
    }

    /// <summary>Players know tracks by their number; a name makes them friends.</summary>
    static void Name(JsonObject track, int? number)
    {
        track.Cut("race");
        var name = (string?)track.Cut("name");
        track["label"] ??= number == null ? name : name == null ? $"{number}" : $"{number} · {name}";
    }

    void Finish(JsonObject track, int x, int y)
    {
        var power = (int)track["power"]!;
        var share = (double)(track.Cut("least_share") ?? 0.5)!;
        track["min_power"] ??= (int)(power * share);
        var layout = new JsonObject { ["x"] = x, ["y"] = y };
        var look = (string?)track.Cut("look") ?? "plain";
        layout.Overlay(styles["looks"]![look]?.AsObject() ?? throw new JsonException($"There is no look {look}."));
        if (track.Cut("image") is { } image)
            (layout["image"], layout["type"]) = (image, (string?)layout["type"] == "circle" ? "image" : "image_with_text");
        if (track["layout"] is JsonObject own) layout.Overlay(own);
        track["layout"] = layout;
    }
}
