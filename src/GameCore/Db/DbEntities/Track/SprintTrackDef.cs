/*
 * Describes a sprint track, whose data is asked for in two portions. GetQuerySection joins the
 * fields of the base track with those of GetSprintTrackQuerySection, which describe the track and
 * the player's standing on it. GetMinigameDefsQuerySection asks for the tuning of the race, and
 * until that has arrived the tuning fields hold their defaults, 0 or null. DefaultValue builds a
 * track without a download.
 */
namespace GameCoreEngine;

/// <summary>A track that is raced as a sprint. How the race plays comes only before the race.</summary>
public class SprintTrackDef : TrackDef
{
    /// <summary>"random_track" leaves the choice to the start of the race.</summary>
    public string engine_scene_name;
    public int cyclists_behind_amount;
    public float? enemy_ahead_sprint_speed;
    public float? enemy_ahead_start_time;
    /// <summary>
    /// Comes with the track itself, while the speed and times of the enemy ahead come only with the
    /// tuning.
    /// </summary>
    public bool enemy_ahead_exists;
    public float? enemy_ahead_wornout_time;
    public float enemy_behind_sprint_speed;
    public float? enemy_behind_start_time;
    public float? enemy_behind_wornout_time;
    /// <summary>
    /// The turn values come in pairs of minimum and maximum, such as 0.4 and 1.1 in DefaultValue.
    /// </summary>
    public float first_cyclist_turn_frequency_minimum;
    public float first_cyclist_turn_frequency_maximum;
    public float first_cyclist_turn_angle_minimum;
    public float first_cyclist_turn_angle_maximum;
    public float first_cyclist_turn_duration_minimum;
    public float first_cyclist_turn_duration_maximum;
    /// <summary>
    /// DefaultValue sets none of the stamina and boost values from here to
    /// sprint_speed_factor_decrease_maximum, so they are 0 on its track.
    /// </summary>
    public float stamina_drain_follow_per_sec;
    public float stamina_drain_sprint_per_sec;
    public float stamina_drain_sprint_per_click;
    public float sprint_speed_boost_per_click;
    public float sprint_speed_converge_down_per_sec;
    public float sprint_speed_factor_decrease_minimum;
    public float sprint_speed_factor_decrease_maximum;
    public TrackStatisticsDb? track_statistics;
    /// <summary>
    /// Part of the tuning, although it stands among the fields of the track: it is 0 until the
    /// second portion is there.
    /// </summary>
    public int camera_type;
    /// <summary>For the first win, claimed once.</summary>
    public List<Resource>? first_reward;
    /// <summary>Premium tracks have a price.</summary>
    public List<Resource>? unlockCost;
    /// <summary>
    /// Can be null, so test it before reading isUnlocked.
    /// </summary>
    public UserTrackAttributes? userTrackAttributes;
    public bool is_subfinal;
    public TrackSubTrophyType subTrophy;
    /// <summary>Completing it opens this track too.</summary>
    public int? optionalTrackId;

    /// <summary>
    /// A shallow copy: setting a field of the copy leaves this track alone, but lists such as
    /// first_reward and objects such as track_statistics are shared, and a change inside them shows
    /// in both.
    /// </summary>
    public SprintTrackDef Copy() => (SprintTrackDef)MemberwiseClone();

    /// <summary>
    /// Hides the method of TrackDef rather than overriding it, as static methods are bound by the
    /// class named in the call: TrackDef.GetQuerySection() leaves out the sprint fields.
    /// </summary>
    public static new List<QuerySection> GetQuerySection() => [.. TrackDef.GetQuerySection(), .. GetSprintTrackQuerySection()];

    /// <summary>
    /// A new field belongs either here or in GetMinigameDefsQuerySection, depending on whether it
    /// is needed before the race.
    /// </summary>
    public static List<QuerySection> GetSprintTrackQuerySection() =>
    [
        "engine_scene_name", "cyclists_behind_amount", "enemy_ahead_exists", "first_reward", "unlockCost", "userTrackAttributes",
        "optionalTrackId",
        new("track_statistics", TrackStatisticsDb.GetQuerySection()),
        new("track_team", TrackTeamDb.GetQuerySection()),
        "is_subfinal", "subTrophy",
    ];

    /// <summary>How the race plays, and nothing else.</summary>
    public static List<QuerySection> GetMinigameDefsQuerySection() =>
    [
        "enemy_ahead_sprint_speed", "enemy_ahead_start_time", "enemy_ahead_wornout_time", "enemy_behind_sprint_speed",
        "enemy_behind_start_time", "enemy_behind_wornout_time", "first_cyclist_turn_frequency_minimum",
        "first_cyclist_turn_frequency_maximum", "first_cyclist_turn_angle_minimum", "first_cyclist_turn_angle_maximum",
        "first_cyclist_turn_duration_minimum", "first_cyclist_turn_duration_maximum", "stamina_drain_follow_per_sec",
        "stamina_drain_sprint_per_sec", "stamina_drain_sprint_per_click", "sprint_speed_boost_per_click",
        "sprint_speed_converge_down_per_sec", "sprint_speed_factor_decrease_minimum", "sprint_speed_factor_decrease_maximum",
        "camera_type",
    ];

    /// <summary>A race that stands alone, for trying things out.</summary>
    public static SprintTrackDef DefaultValue() => new()
    {
        id = -1,
        label = "TEST",
        slot_req_levels = "1,1,0,0",
        requiredTrackId = -1,
        optionalTrackId = -1,
        engine_scene_name = "Level1",
        cyclists_behind_amount = 3,
        enemy_ahead_sprint_speed = 0.9f,
        enemy_ahead_start_time = 0.3f,
        enemy_ahead_exists = true,
        enemy_behind_sprint_speed = 0.9f,
        enemy_behind_start_time = 0.3f,
        enemy_behind_wornout_time = -1,
        first_cyclist_turn_frequency_minimum = 0.4f,
        first_cyclist_turn_frequency_maximum = 1.1f,
        first_cyclist_turn_angle_minimum = 0.3f,
        first_cyclist_turn_angle_maximum = 0.6f,
        first_cyclist_turn_duration_minimum = 0.3f,
        first_cyclist_turn_duration_maximum = 0.8f,
    };
}

/// <summary>What the player has done to a premium track.</summary>
public class UserTrackAttributes
{
    /// <summary>
    /// Matters for tracks that have an unlockCost.
    /// </summary>
    public bool isUnlocked;

    public static List<QuerySection> GetQuerySection() => ["isUnlocked"];
}
