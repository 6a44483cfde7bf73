/*
 * Keeps single timers, such as those for recruits, the daily reward and club benefits, under fixed
 * ids. Each login runs LoadTimers, which sets what the player's data alone decides; LoadClubTimers
 * follows once the definitions are there, and only then does the timekeeper count as initialized.
 * Later changes come through the public Set methods, which move an existing timer or create a
 * missing one.
 */
namespace Game;

/// <summary>Timers of which the game has one each.</summary>
public sealed class MiscellaneousTimekeeper(bool initialize, int tickInterval) : Timekeeper(initialize, tickInterval)
{
    /// <summary>
    /// The ids are keys in one dictionary, so they must differ from each other.
    /// BadgeAlertGroups.MiscTimer takes some of its values from here.
    /// </summary>
    public const int RECRUITMENT = 7327667;
    public const int CLUB_OBJECTIVES = 7327668;
    public const int DAILY_REWARD = 3268526;
    public const int CVC_ROUND = 5268524;
    public const int CLUB_BENEFIT_SPA_MEMBERSHIP = 5268525;
    public const int CLUB_BENEFIT_SPA_MEMBERSHIP_CLAIM = 5268526;
    public const int CLUB_BENEFIT_TRACK_SCOUT = 5268527;
    public const int CLUB_BENEFIT_SPONSOR_DEAL = 5268528;
    public const int CLUB_BENEFIT_PROFESSIONAL_TEACHER = 5268529;
    public const int CLUB_BENEFIT_GENIUS_SCIENTIST = 5268530;
    public const int CLUB_BENEFIT_PRO_PRO_TRAINER = 5268531;
    public const int CLUB_BENEFIT_IMPROVED_COACHING = 5268532;
    public const int CLUB_BENEFIT_EXTRA_RECRUIT = 5268533;
    public const int CLUB_BENEFIT_EXTRA_DELIVERY = 5268534;
    /// <summary>
    /// Benefit types without an id of their own share this one.
    /// </summary>
    const int NoBenefit = -1;

    /// <summary>The clubs' day ends in the evening; a moment later the server has counted it.</summary>
    static readonly TimeSpan clubDayEnd = TimeSpan.FromDays(1) - ClubRules.endsBefore, countingTime = TimeSpan.FromSeconds(3);

    public override void Init() => LoadWithPlayer(LoadTimers);

    /// <summary>
    /// SetTimer of the base comes here only for an unknown id, so a timer gets its gate once, when
    /// it is made. Without a gate in the switch it is announced with null.
    /// </summary>
    public override Timer? CreateTimer(int id, DateTime? finishTime) => Announce(base.CreateTimer(id, finishTime), id switch
    {
        RECRUITMENT => LocalDefs.instance.recruitAvailability,
        CLUB_OBJECTIVES => LocalDefs.instance.clubsAvailability,
        DAILY_REWARD => LocalDefs.instance.dailyRewardAvailability,
        _ => null,
    });

    void LoadTimers()
    {
        SetTimer(CLUB_OBJECTIVES, GetClubObjectivesEnd(ServerTime.UtcNow));
        SetTimer(RECRUITMENT, Player.instance.timestamp_new_recruits);
        SetDailyRewardTimer(Player.instance.timestamp_daily_reward);
        // The server tells when the round ends. Whoever looks at the league before that hears of it by this timer.
        CreateTimer(CVC_ROUND, null);
        // The benefits need the definitions, which a new session downloads anew.
        Defs.initialized -= LoadClubTimers;
        // A second login runs this again on the same timekeeper, so the handler is taken off
        // before it is added. It stays on, because the definitions can arrive more than once.
        Defs.initialized += LoadClubTimers;
        AtEnd(() => Defs.initialized -= LoadClubTimers);
        // If the definitions are already here, the event may not come again for this login.
        if (Defs.isInitialized) LoadClubTimers();
    }

    void LoadClubTimers()
    {
        SetClubBenefitTimers();
        OnLoaded();
    }

    /// <summary>
    /// If clubDayEnd were 20:00, 19:00 would give 20:00:03 today, and so would 20:00:00 exactly. At
    /// 20:00:01 the day is over, so the result is 20:00:03 tomorrow.
    /// </summary>
    public static DateTime GetClubObjectivesEnd(DateTime now)
    {
        var end = now.Date + clubDayEnd;
        return (end < now ? end.AddDays(1) : end) + countingTime;
    }

    /// <summary>The next reward waits for the next day.</summary>
    public Timer SetDailyRewardTimer(DateTime lastRewardPickedAt) => SetTimer(DAILY_REWARD, lastRewardPickedAt.Date.AddDays(1));

    public void SetClubBenefitTimers()
    {
        foreach (var type in Enum.GetValues<ClubBenefitEffectType>()) SetClubBenefitTimer(type);
        SetClubBenefitSpaMembershipClaimTimer();
    }

    /// <summary>
    /// Without a club the timer stays as it is. In a club without this benefit the time becomes
    /// null, which clears the timer and lets it count as finished.
    /// </summary>
    public void SetClubBenefitTimer(ClubBenefitEffectType type)
    {
        if (Player.instance.club is not { } club) return;
        SetTimer(GetClubBenefitTimerId(type), club.GetBenefitOfType(type)?.expiresAt);
    }

    public void SetClubBenefitSpaMembershipClaimTimer(bool nowClaimed = false)
    {
        if (Player.instance.clubMember is not { } member) return;
        if (!Defs.benefitsDefsDict.TryGetValue(ClubBenefitEffectType.SPA_MEMBERSHIP, out var def)) return;
        // A new membership begins with a bath, however short ago the last one of the old one was.
        var claims = (member.clubBenefitRecords ?? []).FindAll(record => record.clubBenefitId == def.id);
        // Max over no claims gives null here instead of throwing, because the times are made
        // nullable. The timer then rests and counts as finished. With an interval of 3600, a claim
        // at 12:00 gives 13:00.
        var claimedAt = nowClaimed ? ServerTime.UtcNow : claims.Max(static record => (DateTime?)record.claimedAt);
        SetTimer(CLUB_BENEFIT_SPA_MEMBERSHIP_CLAIM, claimedAt?.AddSeconds(def.claimInterval));
    }

    public Timer? GetClubBenefitTimer(ClubBenefitEffectType type) => GetTimer(GetClubBenefitTimerId(type));

    public static int GetClubBenefitTimerId(ClubBenefitEffectType type) => type switch
    {
        ClubBenefitEffectType.SPA_MEMBERSHIP => CLUB_BENEFIT_SPA_MEMBERSHIP,
        ClubBenefitEffectType.TRACK_SCOUT => CLUB_BENEFIT_TRACK_SCOUT,
        ClubBenefitEffectType.SPONSOR_DEAL => CLUB_BENEFIT_SPONSOR_DEAL,
        ClubBenefitEffectType.PROFESSIONAL_TEACHER => CLUB_BENEFIT_PROFESSIONAL_TEACHER,
        ClubBenefitEffectType.GENIUS_SCIENTIST => CLUB_BENEFIT_GENIUS_SCIENTIST,
        ClubBenefitEffectType.PRO_TRAINER => CLUB_BENEFIT_PRO_PRO_TRAINER,
        ClubBenefitEffectType.IMPROVED_COACHING => CLUB_BENEFIT_IMPROVED_COACHING,
        ClubBenefitEffectType.EXTRA_RECRUIT => CLUB_BENEFIT_EXTRA_RECRUIT,
        ClubBenefitEffectType.EXTRA_DELIVERY => CLUB_BENEFIT_EXTRA_DELIVERY,
        _ => NoBenefit,
    };
}
