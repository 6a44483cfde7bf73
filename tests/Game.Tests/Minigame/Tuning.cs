using GameCoreEngine;

namespace Game.Tests;

/// <summary>How the tracks of the game play.</summary>
static class Tuning
{
    public static SprintTrackDef Easy => With(behind: 3, speed: 0.86f, start: 0.5f, turnEvery: (1, 2.2f), angle: (0.25f, 0.5f), turnFor: (0.3f, 0.6f), drain: 0.06f, tap: 0.020f);
    public static SprintTrackDef Normal => With(behind: 3, speed: 0.88f, start: 0.4f, turnEvery: (0.7f, 1.6f), angle: (0.3f, 0.6f), turnFor: (0.3f, 0.7f), drain: 0.08f, tap: 0.018f, ahead: 0.90f);
    public static SprintTrackDef Hard => With(behind: 4, speed: 0.89f, start: 0.3f, turnEvery: (0.45f, 1.2f), angle: (0.35f, 0.75f), turnFor: (0.3f, 0.8f), drain: 0.07f, tap: 0.020f, ahead: 0.91f);

    static SprintTrackDef With(
        int behind, float speed, float start, (float least, float most) turnEvery, (float least, float most) angle, (float least, float most) turnFor,
        float drain, float tap, float? ahead = null) => new()
    {
        id = 20, label = "Test", slot_req_levels = "1", engine_scene_name = "Level1", power = 1000, camera_type = 1,
        cyclists_behind_amount = behind, enemy_behind_sprint_speed = speed, enemy_behind_start_time = start,
        enemy_ahead_exists = ahead != null, enemy_ahead_sprint_speed = ahead, enemy_ahead_start_time = start,
        first_cyclist_turn_frequency_minimum = turnEvery.least, first_cyclist_turn_frequency_maximum = turnEvery.most,
        first_cyclist_turn_angle_minimum = angle.least, first_cyclist_turn_angle_maximum = angle.most,
        first_cyclist_turn_duration_minimum = turnFor.least, first_cyclist_turn_duration_maximum = turnFor.most,
        stamina_drain_follow_per_sec = drain, stamina_drain_sprint_per_sec = 0.015f, stamina_drain_sprint_per_click = tap,
        sprint_speed_boost_per_click = 0.9f, sprint_speed_converge_down_per_sec = 0.05f,
        sprint_speed_factor_decrease_minimum = 0.02f, sprint_speed_factor_decrease_maximum = 0.06f,
    };
}
