using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>
/// The player of this session. Everything lasting is in his row; this class reports the changes. It never asks the server:
/// what the server has confirmed is mirrored here, mostly by applying a transaction.
/// </summary>
public partial class Player
{
    static readonly ResourceType[] counted =
    [
        ResourceType.gold, ResourceType.gems, ResourceType.energy, ResourceType.experience, ResourceType.tier_upgraders,
        ResourceType.tech_points, ResourceType.refreshers, ResourceType.refreshers_epic, ResourceType.energy_champ,
        ResourceType.event_tokens, ResourceType.shards, ResourceType.club_coins,
    ];

    public static Player instance { get; private set; }

    internal readonly UserDb playerDb;
    public readonly string id_user;

    public event Action<int>? goldChanged;
    public event Action<int>? gemsChanged;
    public event Action<int>? energyChanged;
    public event Action<int>? energyChampChanged;
    public event Action<int>? experienceChanged;
    public event Action<int>? tierUpgradersChanged;
    public event Action<int>? techPointsChanged;
    /// <summary>With the time until which temporary power lasts.</summary>
    public event Action<int, DateTime?>? powerChanged;
    public event Action<int>? refreshersChanged;
    public event Action<int>? refreshersEpicChanged;
    public event Action<int>? eventTokensChanged;
    public event Action<int>? shardsChanged;
    public event Action<int>? clubCoinsChanged;
    /// <summary>Follows each of the above.</summary>
    public event Action<ResourceType, int>? resourcesChanged;
    public event Action<ResourceType, int, DateTime?>? temporaryResourcesChanged;
    public event Action<int>? levelChanged;
    /// <summary>With the new level, unlike levelChanged.</summary>
    public event Action<int>? levelCampChanged;
    public event Action<int>? levelRecruitmentChanged;
    public event Action<Achievement>? achievementChanged;
    public event Action? seasonPassChanged;
    public event Action<int>? totalMaxEnergyChanged;
    public event Action<int>? totalMaxEnergyChampChanged;
    /// <summary>The reward is still to be applied, once the server knows the level.</summary>
    public event Action<int, Transaction>? leveledUp;
    public event Action<string>? countryChanged;
    /// <summary>Track, won, simulated, power of the team, number of races.</summary>
    public event Action<Track, bool, bool, int, int>? trackPlayed;

    [JsonInclude] SeasonPassDb _currentSeasonPass;
    public List<QuestDb> questDbs;
    HashSet<string>? _bonusMinigameCommercialPlacesIdsPlayed;
    /// <summary>Something has changed that the club's screen shows.</summary>
    public bool shouldRefreshClubInfo;

    public Player(UserDb playerDb, string id_user)
    {
        this.playerDb = playerDb;
        this.id_user = id_user;
        playerDb.id = id_user;
        instance = this;
        _ = new Cyclists(playerDb.cyclists);
    }

    internal Holdings holdings => new(playerDb, SkillPoints.instance?.skillPointsDb!, Defs.game, currentSeasonPass);

    public int GetResourceAmount(ResourceType resourceType, bool includeTemporary = false)
    {
        var temporary = includeTemporary ? GetTemporaryResourceAmount(resourceType) : 0;
        return temporary + ResourceRules.Amount(playerDb, resourceType);
    }

    internal void AddToCounter(ResourceType type, int amount) =>
        SetResource(type, ResourceRules.Counter(playerDb, type) + amount);

    /// <summary>The server counts otherwise. What is less then was never spent.</summary>
    public void Correct(ResourceType type, int value) => SetResource(type, value, isSpent: false);

    /// <summary>
    /// Everything that both sides count, as the server has it. Play time runs ahead here, and a level that the server doesn't know of yet
    /// is paid with the next start.
    /// </summary>
    public void Correct(UserDb known)
    {
        foreach (var type in counted)
            if (type != ResourceType.experience || known.level == level) Correct(type, ResourceRules.Counter(known, type));
        foreach (var type in Enum.GetValues<AchievementType>())
            if (type != AchievementType.play_time && AchievementRules.Counter(known, type) is var value
                && value != AchievementRules.Counter(playerDb, type)) SetCounter(type, value);
        playerDb.spend_resource_refreshers = known.spend_resource_refreshers;
        playerDb.spend_resource_refreshers_epic = known.spend_resource_refreshers_epic;
        playerDb.earn_resource_gold = known.earn_resource_gold;
        (camp_items_claimed, camp_items_now_spawned, timestamp_camp_item_spawned) =
            (known.camp_items_claimed, known.camp_items_now_spawned, known.timestamp_camp_item_spawned);
        (rewarded_videos_in_utcday, last_rewarded_video_datestamp) = (known.rewarded_videos_in_utcday, known.last_rewarded_video_datestamp);
        (rewarded_videos_merge_in_utcday, last_rewarded_video_merge_datestamp) =
            (known.rewarded_videos_merge_in_utcday, known.last_rewarded_video_merge_datestamp);
        (rewarded_videos_new_prospects_in_utcday, last_rewarded_video_new_prospects_datestamp) =
            (known.rewarded_videos_new_prospects_in_utcday, known.last_rewarded_video_new_prospects_datestamp);
    }

    void SetResource(ResourceType type, int value, bool isSpent = true)
    {
        ref var stored = ref ResourceRules.Counter(playerDb, type);
        var change = value - stored;
        if (change == 0) return;
        if (isSpent && change < 0 && ResourceRules.CountSpending(playerDb, type, -change) is { } achievement) ReportCounter(achievement);
        stored = value;
        if (type == ResourceType.experience) CheckForLevelUp();
        ReportResource(type, change);
        resourcesChanged?.Invoke(type, change);
    }

    void ReportResource(ResourceType type, int change)
    {
        switch (type)
        {
            case ResourceType.gold: goldChanged?.Invoke(change); break;
            case ResourceType.gems: gemsChanged?.Invoke(change); break;
            case ResourceType.energy: energyChanged?.Invoke(change); break;
            case ResourceType.energy_champ: energyChampChanged?.Invoke(change); break;
            case ResourceType.experience: experienceChanged?.Invoke(change); break;
            case ResourceType.tier_upgraders: tierUpgradersChanged?.Invoke(change); break;
            case ResourceType.tech_points: techPointsChanged?.Invoke(change); break;
            case ResourceType.power: powerChanged?.Invoke(change, null); break;
            case ResourceType.refreshers: refreshersChanged?.Invoke(change); break;
            case ResourceType.refreshers_epic: refreshersEpicChanged?.Invoke(change); break;
            case ResourceType.event_tokens: eventTokensChanged?.Invoke(change); break;
            case ResourceType.shards: shardsChanged?.Invoke(change); break;
            case ResourceType.club_coins: clubCoinsChanged?.Invoke(change); break;
        }
    }

    void SetCounter(AchievementType type, int value)
    {
        AchievementRules.Counter(playerDb, type) = value;
        ReportCounter(type);
    }

    /// <summary>An achievement that the server did not define has nobody to report to.</summary>
    void ReportCounter(AchievementType type)
    {
        if (type is AchievementType.merge_basic or AchievementType.spend_resource_gold) shouldRefreshClubInfo = true;
        if (achievementChanged != null && Achievements.instance.achievements.TryGetValue(type, out var achievement))
            achievementChanged(achievement);
    }

    void SetCountry(string value)
    {
        if (value == playerDb.country) return;
        playerDb.country = value;
        countryChanged?.Invoke(value);
    }
}
