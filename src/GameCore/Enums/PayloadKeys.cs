/*
 * Names the entries of a payload, so that the code that fills it and the screen that reads it use
 * the same string. As constants, the values are compiled into the assemblies that use them, so
 * those must be rebuilt when one changes.
 */
namespace GameCoreEngine;

/// <summary>Keys of the values that are handed to a screen when it is opened.</summary>
public static class PayloadKeys
{
    /// <summary>
    /// The string differs from the constant's name, as with several keys below, so search for both
    /// when tracing a value.
    /// </summary>
    public const string TRACK = "track_data";
    public const string CYCLIST_DATA = "cyclist";
    /// <summary>
    /// Distinct from the next key, which differs only by "times".
    /// </summary>
    public const string MINIGAME_SIMULATED = "minigame_simulated";
    public const string MINIGAME_TIMES_SIMULATED = "minigame_times_simulated";
    public const string MINIGAME_REWARD = "minigame_reward";
    public const string MINIGAME_PLACE = "minigame_place";
    public const string MINIGAME_WON = "minigame_won";
    public const string MINIGAME_WIN_PROBABILITY = "minigame_win_probability";
    public const string MINIGAME_TEAM_POWER = "minigame_team_power";
    public const string MINIGAME_PERMANENT_POWER = "minigame_permanent_power";
    public const string MINIGAME_CYCLISTS = "minigame_cyclists";
    /// <summary>
    /// The string says only "login_tab", without the register part of the name.
    /// </summary>
    public const string LOGIN_SHOW_REGISTER_TAB = "login_tab";
    public const string RECRUITMENT_COACHING_HINT = "coaching_hint";
    public const string ROADMAP_ID = "roadmap_id";
    public const string ROADMAP_TRACK_HINT = "roadmap_track_hint";
    public const string PERFORM_HIGHLIGHT = "perform_highlight";
    public const string FOCUS_EVENTS = "focus_events";
    public const string FOCUS_ON = "focus_on";
    public const string SHOP_FOCUS = "shop_focus";
    public const string CLUB_PLAYER_IS_IN_CLUB = "player_is_in_club";
    public const string SEASON_PASS_BUY_PREMIUM_HINT = "season_pass_buy_premium_hint";
    public const string SEASON_PASS_BUY_MULTI_SIMULATE = "season_pass_buy_multi_simulate";
    /// <summary>
    /// The string says "go_to" and adds "screen", so it can't be derived from the name.
    /// </summary>
    public const string FORCE_RETURN_TO_ROADMAP = "force_go_to_roadmap_screen";
    public const string IS_FIRST_RUN = "is_first_run";
    public const string PVP_RESULT = "pvp_result";
    public const string FAKE_RELOAD = "fake_reload";
    public const string IS_NEW_TRAINER = "is_new_trainer";
    public const string REFRESH_DATA = "refresh_data";
    public const string CLUB_INIT_TAB = "club_init_tab";
    /// <summary>
    /// Differs from the next key by the final "s" alone; a mix-up compiles but looks up another
    /// entry.
    /// </summary>
    public const string CVC_FIGHT_RESULT = "cvc_fight_result";
    public const string CVC_FIGHT_RESULTS = "cvc_fight_results";
}
