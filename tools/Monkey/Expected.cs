namespace Journeys;

/// <summary>What is told or changes without being a fault.</summary>
static class Expected
{
    /// <summary>A monkey types nonsense, and it is right to tell it so.</summary>
    static readonly string[] deserved =
    [
        "Can't join any club", "wrong_name_or_password", "redeem_code_unknown", "Apply of redeem code", "Registration failed - ",
        "Login failed - ", "Updating username", "successful", "event is not implemented", "signed_out", "club_wants_stronger_players",
        "sorry_club_is_full", "you_reached_daily_limit_for_this_offer", "setting_username_error",
        // A picture that was asked for by the player before.
        "Could not find a part of the path",
    ];

    /// <summary>
    /// Offers end while he looks at them. And an answer that was on its way when the clock was moved puts the game's clock wrong for a
    /// while: a day ends twice, and what is ready in the game isn't yet on the server, which says so. A past day's chest and a past
    /// season's rewards have come by mail.
    /// </summary>
    static readonly string[] afterHours = ["not_finished_yet", "offer_is_over", "MakeTrade id", "Warning: Processing", "message_is_gone",
        "chest_needs_points", "price_has_changed", "this_feature_is_currently_anavailable", "Claim season reward",
        "Can't claim. The finish time"];

    /// <summary>The connection was lost on the way, and the player was told.</summary>
    static readonly string[] lost = ["502", "Data downloading failed", "Failed starting minigame"];

    /// <summary>Kept by the game for itself, or counted by the server alone.</summary>
    static readonly string[] own =
    [
        "trade ", "user.timestamp_daily_reward", "user.highest", "user.lastFinished", "user.bonusMinigame",
        "user.timestamp_camp_item_spawned", "user.last_rewarded_video", "user.currentQuestForPlayerLevelProgress",
    ];

    /// <summary>A new day brings others, of which the game hears when it next asks.</summary>
    static readonly string[] ofADay = ["quest ", "prospects", "user.claimed_club_chests", "user.camp_items", "user.legendaryChain",
        "user.rewarded", "user.timestamp", "user.energy", "user.temporary"];

    /// <summary>What he does himself, which is counted at once.</summary>
    static readonly string[] counted = ["user.races_", "user.merge_", "user.spend_"];

    public static bool IsAskedOnce(string request) => request.Contains("mutation") && !request.Contains("setUserForSecret")
        && !request.Contains("claimAchievement")
        // Every tap is a level, and some have to be known before an achievement is claimed.
        && !request.Contains("upgradeCyclistLevelBatch")
        && !request.Contains("insertTrackTeam") && !request.Contains("setFcmToken");

    public static bool IsLine(string line, bool hasMovedClock, bool isLineBad) =>
        Array.Exists(deserved, line.Contains) || hasMovedClock && Array.Exists(afterHours, line.Contains)
            || isLineBad && Array.Exists(lost, line.Contains);

    public static bool IsChange(string change, bool hasMovedClock) =>
        Array.Exists(own, change.StartsWith) || hasMovedClock && Array.Exists(ofADay, change.StartsWith)
        || change.Contains("isApplied") || change.Contains("hiredAt") || change.Contains("cachedType") || IsGain(change);

    /// <summary>Achievements are paid before they are shown, one after the other, and a new day brings what was forgotten.</summary>
    static bool IsGain(string change) => !Array.Exists(counted, change.StartsWith)
        && (change.StartsWith("user.") || change.StartsWith("merge ")) && Numbers(change) is var (was, now) && now > was;

    static (int was, int now)? Numbers(string change) =>
        change.Split(": ", 2)[1].Split(" > ") is [var was, var now] && (int.TryParse(was, out var a) | was == "-")
            && int.TryParse(now, out var b) ? (a, b) : null;
}
