using System.Text.Json.Serialization;

namespace GameCoreEngine;

public class RoadmapDef
{
    public int id;
    [field: JsonInclude] public string label { get => field.InWords(); set; }
    public string cup_img;
    public string label_img;
    public string promo_img;
    /// <summary>A track, also of another roadmap, that must be completed first; 0 for none.</summary>
    public int required_track_id;
    public DateTime? startTime;
    /// <summary>An event has one.</summary>
    public DateTime? endTime;
    public string roadmap_header_img;
    public int player_level_visible;
    /// <summary>In percent, for each race before the first win.</summary>
    public int power_decrease_on_loss;
    public string gameVersion;
    public int? roadmap_highest_player_power;
    public int? roadmap_highest_player_limit;
    public List<EventRoadmapCoefficientsDef>? roadmap_reward_coefficients;
    public List<SprintTrackDef> sprint_tracks;
    /// <summary>Comes with a download of its own; the world map puts it here.</summary>
    public List<SuperTrackDef>? super_tracks;
    public List<RoadmapDecorator>? decorators;
    public List<RoadmapCommercialPlace>? commercial_places;
    public List<RoadmapBonusMinigameCommercialPlace>? bonus_minigame_commercial_places;
    public QuestGiverDef? quest_giver;
    public int skinType;
    public string background;
    public int? final_track_id;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "label", "cup_img", "label_img", "promo_img", "required_track_id", "startTime", "endTime", "roadmap_header_img",
        "player_level_visible", "power_decrease_on_loss", "decorators", "commercial_places", "bonus_minigame_commercial_places",
        "quest_giver", "gameVersion", "roadmap_highest_player_power", "roadmap_highest_player_limit",
        "roadmap_reward_coefficients", "skinType", "background", "final_track_id",
        new("sprint_tracks", SprintTrackDef.GetQuerySection()),
    ];
}

/// <summary>On an event, resources of a type grow by amount times the player's level.</summary>
public class EventRoadmapCoefficientsDef
{
    public ResourceType resource_type;
    public float amount;
}

/// <summary>A picture or text on the roadmap, shown between two completed tracks.</summary>
public class RoadmapDecorator
{
    public int x;
    public int y;
    public int width;
    public int height;
    public int rotation;
    [field: JsonInclude] public string? text { get => field.InWords(); set; }
    public string? color_font;
    public string? image;
    public string? image_address;
    public bool flip;
    public bool foreground;
    public int required_track_id;
    public int hide_after_track_id;
}

/// <summary>A place for a billboard.</summary>
public class RoadmapCommercialPlace
{
    public int x;
    public int y;
    public int width;
    public int height;
    public int required_track_id;
    public string? type_override;
}

/// <summary>A billboard that starts a bonus sprint.</summary>
public class RoadmapBonusMinigameCommercialPlace : RoadmapCommercialPlace
{
    public string id;
    public int premium_trade_id;
    public int track_id;
}
