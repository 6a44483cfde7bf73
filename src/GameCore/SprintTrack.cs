/*
 * Joins a sprint track's definition with the player's statistics, team and roadmap. The
 * constructor prepares the first reward and the powers; most properties read the definition on
 * every call, so they follow later changes to it. SetMinigameDefs and UnlockPremium write into
 * that same definition, while the claimed state of the first reward lives in the statistics row.
 * What a race costs to unlock is worked out anew on each request.
 */
namespace GameCoreEngine;

/// <summary>A track that is raced as a sprint.</summary>
public class SprintTrack : Track
{
    /// <summary>
    /// Repeats the rule's constant so that both stay equal. At 0.75 a track of power 200 that was
    /// never won can sink to 50 but no lower.
    /// </summary>
    public const float MAX_POWER_REDUCTION = TrackRules.LargestReduction;

    /// <summary>Once, when the reward of the first win is claimed.</summary>
    public event Action<Track>? firstRewardClaimed;

    /// <summary>
    /// Only the reference is fixed. The contents change through SetMinigameDefs and UnlockPremium,
    /// and everyone who holds the same definition sees that.
    /// </summary>
    public readonly SprintTrackDef sprintTrackDef;

    /// <summary>
    /// A track without stored statistics gets a new row under its own id, so the members here can
    /// read trackStatisticsDb without a null check.
    /// </summary>
    public SprintTrack(SprintTrackDef sprintTrackDef, TrackStatisticsDb? trackStatisticsDb, TrackTeamDb? trackTeamDb, Roadmap? roadmap)
        : base(sprintTrackDef, trackStatisticsDb ?? new SuperTrackStatisticsDb(sprintTrackDef.id), trackTeamDb, roadmap)
    {
        // Must come before SetFirstReward, which reads this field.
        this.sprintTrackDef = sprintTrackDef;
        SetFirstReward();
        SetPowers();
    }

    /// <summary>A race that stands alone, where no track was handed over.</summary>
    public static SprintTrack DefaultValue() => new(SprintTrackDef.DefaultValue(), null, null, null);

    /// <summary>
    /// Null where the definition names no first reward. It is filled once in the constructor and
    /// does not follow the definition if that gets another list later.
    /// </summary>
    public List<Resource>? firstReward { get; set; }
    /// <summary>Whether it is known how the race plays.</summary>
    public bool areMinigameDefsAvailable { get; set; }

    /// <summary>
    /// The race values below are passed through and not stored, so what SetMinigameDefs copies
    /// shows up on the next read. Nullable ones can be missing, and callers have to handle that.
    /// </summary>
    public string engine_scene_name => sprintTrackDef.engine_scene_name;
    public int cyclists_behind_amount => sprintTrackDef.cyclists_behind_amount;
    public float? enemy_ahead_sprint_speed => sprintTrackDef.enemy_ahead_sprint_speed;
    public float? enemy_ahead_start_time => sprintTrackDef.enemy_ahead_start_time;
    public bool enemy_ahead_exists => sprintTrackDef.enemy_ahead_exists;
    public float? enemy_ahead_wornout_time => sprintTrackDef.enemy_ahead_wornout_time;
    public float enemy_behind_sprint_speed => sprintTrackDef.enemy_behind_sprint_speed;
    public float? enemy_behind_start_time => sprintTrackDef.enemy_behind_start_time;
    public float? enemy_behind_wornout_time => sprintTrackDef.enemy_behind_wornout_time;
    public float first_cyclist_turn_frequency_minimum => sprintTrackDef.first_cyclist_turn_frequency_minimum;
    public float first_cyclist_turn_frequency_maximum => sprintTrackDef.first_cyclist_turn_frequency_maximum;
    public float first_cyclist_turn_angle_minimum => sprintTrackDef.first_cyclist_turn_angle_minimum;
    public float first_cyclist_turn_angle_maximum => sprintTrackDef.first_cyclist_turn_angle_maximum;
    public float first_cyclist_turn_duration_minimum => sprintTrackDef.first_cyclist_turn_duration_minimum;
    public float first_cyclist_turn_duration_maximum => sprintTrackDef.first_cyclist_turn_duration_maximum;
    public float stamina_drain_follow_per_sec => sprintTrackDef.stamina_drain_follow_per_sec;
    public float stamina_drain_sprint_per_sec => sprintTrackDef.stamina_drain_sprint_per_sec;
    public float stamina_drain_sprint_per_click => sprintTrackDef.stamina_drain_sprint_per_click;
    public float sprint_speed_boost_per_click => sprintTrackDef.sprint_speed_boost_per_click;
    public float sprint_speed_converge_down_per_sec => sprintTrackDef.sprint_speed_converge_down_per_sec;
    public float sprint_speed_factor_decrease_minimum => sprintTrackDef.sprint_speed_factor_decrease_minimum;
    public float sprint_speed_factor_decrease_maximum => sprintTrackDef.sprint_speed_factor_decrease_maximum;
    public int camera_type => sprintTrackDef.camera_type;
    public bool is_subfinal => sprintTrackDef.is_subfinal;
    public TrackSubTrophyType subTrophy => sprintTrackDef.subTrophy;
    public List<Resource>? unlockCost => sprintTrackDef.unlockCost;
    public int? optional_track_id => sprintTrackDef.optionalTrackId;
    public bool isFirstRewardClaimed => trackStatisticsDb.claimedFirstReward;
    /// <summary>
    /// Worked out on each read, so UnlockPremium takes effect at once. A track with no unlock cost,
    /// or an empty one, is never locked.
    /// </summary>
    public override bool isPremiumLocked => TrackRules.IsPremiumLocked(sprintTrackDef);

    /// <summary>
    /// Three cyclists behind and an enemy ahead make 2 + 3 + 1 = 6; without the enemy ahead it is
    /// 5.
    /// </summary>
    public override int CyclistsCount() => 2 + cyclists_behind_amount + (enemy_ahead_exists ? 1 : 0);

    void SetFirstReward()
    {
        firstReward = sprintTrackDef.first_reward;
        // The pattern is also false for a null roadmap, so a race that stands alone keeps the
        // reward as defined, just like a track on a roadmap that is no event.
        if (roadmap is { isEvent: true } && firstReward != null) RecalculateEventReward(firstReward);
    }

    public void SetFirstRewardClaimed()
    {
        // The flag is in the statistics row, so a track that was already claimed when it was built
        // raises no event either.
        if (isFirstRewardClaimed) return;
        // Set before the event, so a listener already sees the reward as claimed, and a second
        // call from inside the listener returns at once.
        trackStatisticsDb.claimedFirstReward = true;
        firstRewardClaimed?.Invoke(this);
    }

    /// <summary>Takes over how the race plays, and nothing else.</summary>
    public void SetMinigameDefs(SprintTrackDef minigameDefs)
    {
        // The values are copied one by one because the definition also holds power, rewards and
        // the unlock state, which must survive. A new value for how the race plays has to be added
        // to this list, or the track keeps its old one. The number of cyclists behind and whether
        // an enemy is ahead are not copied, so CyclistsCount stays the same.
        sprintTrackDef.enemy_ahead_sprint_speed = minigameDefs.enemy_ahead_sprint_speed;
        sprintTrackDef.enemy_ahead_start_time = minigameDefs.enemy_ahead_start_time;
        sprintTrackDef.enemy_ahead_wornout_time = minigameDefs.enemy_ahead_wornout_time;
        sprintTrackDef.enemy_behind_sprint_speed = minigameDefs.enemy_behind_sprint_speed;
        sprintTrackDef.enemy_behind_start_time = minigameDefs.enemy_behind_start_time;
        sprintTrackDef.enemy_behind_wornout_time = minigameDefs.enemy_behind_wornout_time;
        sprintTrackDef.first_cyclist_turn_frequency_minimum = minigameDefs.first_cyclist_turn_frequency_minimum;
        sprintTrackDef.first_cyclist_turn_frequency_maximum = minigameDefs.first_cyclist_turn_frequency_maximum;
        sprintTrackDef.first_cyclist_turn_angle_minimum = minigameDefs.first_cyclist_turn_angle_minimum;
        sprintTrackDef.first_cyclist_turn_angle_maximum = minigameDefs.first_cyclist_turn_angle_maximum;
        sprintTrackDef.first_cyclist_turn_duration_minimum = minigameDefs.first_cyclist_turn_duration_minimum;
        sprintTrackDef.first_cyclist_turn_duration_maximum = minigameDefs.first_cyclist_turn_duration_maximum;
        sprintTrackDef.stamina_drain_follow_per_sec = minigameDefs.stamina_drain_follow_per_sec;
        sprintTrackDef.stamina_drain_sprint_per_sec = minigameDefs.stamina_drain_sprint_per_sec;
        sprintTrackDef.stamina_drain_sprint_per_click = minigameDefs.stamina_drain_sprint_per_click;
        sprintTrackDef.sprint_speed_boost_per_click = minigameDefs.sprint_speed_boost_per_click;
        sprintTrackDef.sprint_speed_converge_down_per_sec = minigameDefs.sprint_speed_converge_down_per_sec;
        sprintTrackDef.sprint_speed_factor_decrease_minimum = minigameDefs.sprint_speed_factor_decrease_minimum;
        sprintTrackDef.sprint_speed_factor_decrease_maximum = minigameDefs.sprint_speed_factor_decrease_maximum;
        sprintTrackDef.camera_type = minigameDefs.camera_type;
        // Comes after the last copy, so whoever finds it true reads the complete set. No event
        // tells of it; callers have to look.
        areMinigameDefsAvailable = true;
    }

    /// <summary>Opens the track after the server has sold it.</summary>
    public void UnlockPremium() => (sprintTrackDef.userTrackAttributes ??= new()).isUnlocked = true;

    /// <summary>The price for this player. The definition keeps its own.</summary>
    public Transaction GetUnlockCostTailored()
    {
        // A track without a price gives an empty transaction instead of null.
        var cost = new Transaction(unlockCost ?? []);
        // Without a roadmap there is nothing to adjust by, and the plain price is returned.
        if (roadmap != null) RecalculateEventReward(cost);
        return cost;
    }
}
