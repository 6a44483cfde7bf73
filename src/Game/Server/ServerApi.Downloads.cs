/*
 * Downloads the definitions, the player's records and the upgrade tables. Definitions and records
 * each start as a list of sections that Batch joins into one request; a callback then picks every
 * table out of the raw answer by its field name. The upgrade tables come from a single field and
 * are split by type afterwards. The builders at the end supply the sections, and the field name in
 * a builder has to match the one used for reading.
 */
using System.Diagnostics;

namespace Game;

/// <summary>
/// The big tables at the start, many root fields to a request. They are built, read and sorted on worker threads; an error
/// of one field fails them all.
/// </summary>
public partial class ServerApi
{
    /// <summary>
    /// Without Task.Run the sections would be built on the caller's thread. Starting on a worker
    /// also means that no context of the caller is captured, so the reading after the download
    /// doesn't go back to its thread.
    /// </summary>
    public Task<DefinitionsMultiResponse> GetDefinitions(string appVersion, int gameDefsVersion) =>
        Task.Run(() => GetDefinitionsTask(appVersion, gameDefsVersion));

    public Task<RecordDbsMultiResponse> GetRecordDbs() => Task.Run(GetRecordsTask);

    /// <summary>
    /// Needs no Batch, as there is only one field. The request is started on the caller's thread,
    /// and just the parsing and sorting are moved to a worker.
    /// </summary>
    public async Task<UpgradeDefsMultiResponse> GetUpgradeDefs()
    {
        var section = new QuerySection("getAllUpgradeDefs", UpgradeTypedDef.GetQuerySection());
        var data = await authClient.Execute(authClient.CreateRequest(section, RequestType.query));
        // Reads by the section's own name, so request and reading can't drift apart.
        return await Task.Run(() => ParseUpgradeDefs(data, section.name!));
    }

    Task<DefinitionsMultiResponse> GetDefinitionsTask(string appVersion, int gameDefsVersion)
    {
        // The order is of no importance, because the tables are found by name. A new table needs
        // three things: a section here, a member in the response, and a GetParsed with the same
        // field name.
        QuerySection[] sections =
        [
            GetRoadmapDefsQuery(), GetSuperTrackDefsQuery(), GetGameDefsQuery(gameDefsVersion), GetSkillTypeDefsQuery(),
            GetSkillDefsQuery(), GetAchievementDefsQuery(), GetDailyChainDefs(), GetCurrentSeasonDefQuery(), GetSeasonRewardDefsQuery(),
            GetMergeItemDefsQuery(), GetLevelUpDefsQuery(), GetTechGroupDefsQuery(), GetTechTreeDefsQuery(),
            GetDeliveryDefsQuery(appVersion), GetLegendaryChainDefsQuery(),
            GetCvCBoosterDefsQuery(), GetClubUpgradeDefsQuery(), GetClubBenefitDefsQuery(), GetDynamicBannerDefsQuery(),
        ];
        return Batch(sections, data =>
        {
            // Throws if the version isn't a proper one: "1.4" works, "1" doesn't, as at least two
            // parts are needed. This runs only once the answer has arrived. Of the seasons below
            // only the first is kept, and with an empty list season is null.
            var version = Version.Parse(appVersion);
            return new DefinitionsMultiResponse
            {
                roadmaps = Visible(data.GetParsed<List<RoadmapDef>>("getRoadmapDefs")!, version),
                superTracks = [.. data.GetParsed<List<SuperTrackDef>>("getSuperTracksDefs")!.Where(track => track.visible)],
                game = data.GetParsed<GameDef>("getGameDefs")!,
                skillType = data.GetParsed<List<TypeDef<SkillType>>>("getSkillTypeDefs")!,
                skill = data.GetParsed<List<SkillDef>>("getCyclistSkillDefs")!,
                achievement = data.GetParsed<List<AchievementDef>>("getGameAchievementDefs")!,
                dailyChain = data.GetParsed<List<DailyChainDef>>("getDailyChainDefs")!,
                season = data.GetParsed<List<SeasonDef>>("getSeasonDefs")!.FirstOrDefault()!,
                seasonReward = data.GetParsed<List<SeasonRewardDef>>("getSeasonRewardsDefs")!,
                mergeItem = data.GetParsed<List<MergeItemDef>>("getMergeItemDefs")!,
                levelUp = data.GetParsed<List<LevelUpDef>>("getLevelUpDefs")!,
                techGroup = data.GetParsed<List<TechGroupDef>>("getTechTreeGroupDefs")!,
                techTree = data.GetParsed<List<TechTreeDef>>("getTechTreeDefs")!,
                delivery = data.GetParsed<List<DeliveryDef>>("getDeliveryDefs")!,
                legendaryChain = data.GetParsed<LegendaryChainDef>("getLegendaryChainDefs")!,
                cvcBoosters = data.GetParsed<List<CvcBoosterDef>>("getCvcBoosterDefs")!,
                clubUpgrades = data.GetParsed<List<ClubUpgradeDef>>("getClubUpgradeDefs")!,
                clubBenefits = data.GetParsed<List<ClubBenefitDef>>("getClubBenefitDefs")!,
                dynamicBanners = data.GetParsed<List<DynamicBannerDef>>("getDynamicBannerDefs")!,
            };
        });
    }

    Task<RecordDbsMultiResponse> GetRecordsTask()
    {
        // As with the definitions, each section has its GetParsed below under the same field name.
        QuerySection[] sections =
        [
            GetTechGroupRecordsQuery(), GetTechTreeRecordsQuery(), GetDeliveryRecords(), GetSkillPointsRecord(), GetPvpTeamQuery(),
            GetUserHandTutorialQuery(), GetBonusMinigameRewardsQuery(),
        ];
        return Batch(sections, data => new RecordDbsMultiResponse
        {
            techGroup = data.GetParsed<List<TechGroupRecordDb>>("getUserTechGroup")!,
            techTree = data.GetParsed<List<TechTreeRecordDb>>("getUserTechTree")!,
            delivery = data.GetParsed<List<DeliveryRecordDb>>("getUserDelivery")!,
            skillPoints = data.GetParsed<SkillPointsDb>("getUserSkillPoints")!,
            pvpTeam = data.GetParsed<PvpTeamDb>("getPvp")!,
            handTutorials = data.GetParsed<List<UserHandTutorialDb>>("getUserHandTutorial")!,
            minigameRewards = data.GetParsed<List<BonusMinigameRewardDb>>("getUnclaimedBonusMinigameRewards")!,
        });
    }

    /// <summary>
    /// Sends the sections as one request and gives the raw answer to read. What read throws goes to
    /// the caller, and then no parsing time is noted.
    /// </summary>
    async Task<T> Batch<T>(QuerySection[] sections, Func<RawDataResponse, T> read)
    {
        // The first section creates the request and the others are added to it, so the array must
        // hold at least one.
        var request = authClient.CreateRequest(sections[0], RequestType.query);
        foreach (var section in sections[1..]) request.AddQuery(section);
        var data = await authClient.Execute(request);
        // Started after the download, so that only the reading is measured and not the network.
        var watch = Stopwatch.StartNew();
        var result = read(data);
        // There may be no record for this request; then the time is dropped and the result is
        // returned all the same.
        if (authClient.FindPerformanceRecord(request) is { } record) record.parsingTime = watch.ElapsedMilliseconds;
        return result;
    }

    /// <summary>Roadmaps of a later version are left out. One that names no proper version is for all.</summary>
    static List<RoadmapDef> Visible(List<RoadmapDef> roadmaps, Version appVersion)
    {
        // With the app at 1.4.0, a roadmap of "1.3" stays, "1.5" goes, and one whose text can't be
        // parsed stays. Missing parts count as lower than 0: an app version of "1.4" is below
        // "1.4.0", so a roadmap of "1.4.0" would be left out. Keep the number of parts the same on
        // both sides.
        var known = roadmaps.Where(roadmap => !Version.TryParse(roadmap.gameVersion, out var since) || since <= appVersion).ToList();
        // Changes the parsed roadmaps themselves. One whose tracks are all hidden stays in the
        // list, with no tracks.
        foreach (var roadmap in known) roadmap.sprint_tracks = [.. roadmap.sprint_tracks.Where(track => track.visible)];
        return known;
    }

    static UpgradeDefsMultiResponse ParseUpgradeDefs(RawDataResponse rawDataResponse, string field)
    {
        // Sorting has to come before the grouping, because a lookup keeps the order of its rows
        // within each type. Rows gym 2, camp 1, gym 1 give gym 1, 2 and camp 1. A type without
        // rows yields an empty list below, not an error.
        var rows = rawDataResponse.GetParsed<List<UpgradeTypedDef>>(field)!.OrderBy(row => row.level).ToLookup(row => row.type);
        return new UpgradeDefsMultiResponse
        {
            camp = [.. rows[UpgradeTypedDef.UpgradeType.camp].Select(row => new UpgradeCampDef(row))],
            recruitment = [.. rows[UpgradeTypedDef.UpgradeType.recruitment].Select(row => new UpgradeRecruitmentDef(row))],
            merge = [.. rows[UpgradeTypedDef.UpgradeType.merge].Select(row => new UpgradeMergeDef(row))],
            techtree = [.. rows[UpgradeTypedDef.UpgradeType.tech_tree].Select(row => new UpgradeTechtreeDef(row))],
            roadmap = [.. rows[UpgradeTypedDef.UpgradeType.roadmap].Select(UpgradeDef.CreateFromUpgradeTypedDef)],
            gym = [.. rows[UpgradeTypedDef.UpgradeType.gym].Select(UpgradeDef.CreateFromUpgradeTypedDef)],
        };
    }

    public QuerySection GetRoadmapDefsQuery() => new("getRoadmapDefs", RoadmapDef.GetQuerySection());
    public QuerySection GetSuperTrackDefsQuery() => new("getSuperTracksDefs", SuperTrackDef.GetQuerySection());
    /// <summary>
    /// Takes the version of the game definitions as a number, whereas the deliveries below take the
    /// app's version as text.
    /// </summary>
    public QuerySection GetGameDefsQuery(int version) => new("getGameDefs", GameDef.GetQuerySection(), [("version", version)]);
    public QuerySection GetSkillTypeDefsQuery() => new("getSkillTypeDefs", TypeDef<SkillType>.GetQuerySection());
    public QuerySection GetSkillDefsQuery() => new("getCyclistSkillDefs", SkillDef.GetQuerySection());
    public QuerySection GetAchievementDefsQuery() => new("getGameAchievementDefs", AchievementDef.GetQuerySection());
    public QuerySection GetDailyChainDefs() => new("getDailyChainDefs", DailyChainDef.GetQuerySection());
    /// <summary>
    /// The field answers with a list, of which GetDefinitions keeps the first entry.
    /// </summary>
    public QuerySection GetCurrentSeasonDefQuery() => new("getSeasonDefs", SeasonDef.GetQuerySection());
    public QuerySection GetSeasonRewardDefsQuery() => new("getSeasonRewardsDefs", SeasonRewardDef.GetQuerySection());
    public QuerySection GetMergeItemDefsQuery() => new("getMergeItemDefs", MergeItemDef.GetQuerySection());
    public QuerySection GetLevelUpDefsQuery() => new("getLevelUpDefs", LevelUpDef.GetQuerySection());
    public QuerySection GetTechGroupDefsQuery() => new("getTechTreeGroupDefs", TechGroupDef.GetQuerySection());
    public QuerySection GetTechTreeDefsQuery() => new("getTechTreeDefs", TechTreeDef.GetQuerySection());
    /// <summary>
    /// The filtering by version is left to the server here, unlike for the roadmaps, which Visible
    /// sorts out after the download.
    /// </summary>
    public QuerySection GetDeliveryDefsQuery(string version) =>
        new("getDeliveryDefs", DeliveryDef.GetQuerySection(), [("version", version)]);
    public QuerySection GetLegendaryChainDefsQuery() => new("getLegendaryChainDefs", LegendaryChainDef.GetQuerySection());
    public QuerySection GetCvCBoosterDefsQuery() => new("getCvcBoosterDefs", CvcBoosterDef.GetQuerySection());
    public QuerySection GetClubUpgradeDefsQuery() => new("getClubUpgradeDefs", ClubUpgradeDef.GetQuerySection());
    public QuerySection GetClubBenefitDefsQuery() => new("getClubBenefitDefs", ClubBenefitDef.GetQuerySection());
    /// <summary>
    /// Also sent on its own by GetDynamicBannerDefs, so it must stay valid as a request with a
    /// single field.
    /// </summary>
    public QuerySection GetDynamicBannerDefsQuery() => new("getDynamicBannerDefs", DynamicBannerDef.GetQuerySection());

    /// <summary>
    /// From here on the sections are for the player's own records, read by GetRecordsTask. None
    /// takes an argument, so the request itself doesn't name the player.
    /// </summary>
    public QuerySection GetTechGroupRecordsQuery() => new("getUserTechGroup", TechGroupRecordDb.GetQuerySection());
    public QuerySection GetTechTreeRecordsQuery() => new("getUserTechTree", TechTreeRecordDb.GetQuerySection());
    public QuerySection GetDeliveryRecords() => new("getUserDelivery", DeliveryRecordDb.GetQuerySection());
    public QuerySection GetSkillPointsRecord() => new("getUserSkillPoints", SkillPointsDb.GetQuerySection());
    /// <summary>
    /// Uses the startup selection of the team, so only the members listed there are asked for.
    /// </summary>
    public QuerySection GetPvpTeamQuery() => new("getPvp", PvpTeamDb.GetStartupQuerySection());
    public QuerySection GetUserHandTutorialQuery() => new("getUserHandTutorial", UserHandTutorialDb.GetQuerySection());
    public QuerySection GetBonusMinigameRewardsQuery() => new("getUnclaimedBonusMinigameRewards", BonusMinigameRewardDb.GetQuerySection());
}
