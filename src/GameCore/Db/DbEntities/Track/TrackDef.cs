using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>What all tracks have.</summary>
public class TrackDef
{
    /// <summary>Unique over all roadmaps.</summary>
    public int id;
    /// <summary>A text key or the text itself.</summary>
    public string label;
    public int energy_cost;
    public int min_power;
    public int power;
    /// <summary>For each slot of the team the level that its rider needs; 0 is no slot. "1,1,5,0"</summary>
    public string slot_req_levels;
    public int win_gold;
    public int win_xp;
    public int? requiredTrackId;
    public bool visible;
    /// <summary>The track exists from then on.</summary>
    public DateTime? visibleFrom;
    public TrackLayout? layout;
    public TrackTeamDb? track_team;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "label", "energy_cost", "min_power", "power", "slot_req_levels", "win_gold", "win_xp", "requiredTrackId", "visible",
        "visibleFrom", "layout",
    ];
}

/// <summary>The look and place of the track's button.</summary>
public class TrackLayout
{
    public int x;
    public int y;
    public int width;
    public int height;
    public string? color1;
    public string? color2;
    public int corner;
    public string? text;
    /// <summary>Named like the members of TrackLayoutTypeDefault.</summary>
    public string? type;
    public string? image;
    public string? image2;
    [field: JsonInclude] public string? description { get => field.InWords(); set; }
    public int? image_size;
    public bool rotating_glow;
    public bool show_tutorial;
    /// <summary>Events show the other buttons only near the player's progress.</summary>
    public bool always_visible;
    /// <summary>No line leads to the track before.</summary>
    public bool hide_connection;
}
