using System.Net;
using Engine;
using GameCoreEngine;
using Modules.GraphQL;

namespace Game.Tests;

[Collection("Log")]
public sealed class ServerApiTests : IDisposable
{
    readonly FakeBackend backend = new();
    readonly ServerApi api;
    readonly List<string> lines = [];

    public ServerApiTests()
    {
        api = backend.Connect();
        Log.written += Listen;
    }

    public void Dispose()
    {
        Log.written -= Listen;
        ServerApi.backend = null;
    }

    void Listen(LogLevel level, string line)
    {
        lock (lines) lines.Add(line);
    }

    static readonly DateTime noon = new(2026, 12, 18, 12, 0, 0, DateTimeKind.Utc);
    static readonly List<Cyclist> team = [.. new[] { 101, 102 }.Select(id => new Cyclist(new CyclistDb { id = id }))];
    static readonly Transaction reward =
        new([new SimpleResource(ResourceType.gold, 5), new CyclistResource { type = ResourceType.cyclist, cyclist = new() }]);

    const string result = "{ value result error } }";
    const string goldText = """ "[{\"type\":\"gold\",\"amount\":5,\"origin\":\"Unknown\"}]" """;

    /// <summary>The query text up to where the selection of a big record begins.</summary>
    static readonly (Func<ServerApi, Task> call, string text)[] texts =
    [
        (api => api.ChangeUserName("Ann \"A\""), $$"""mutation { changeName (args: {new_name: "Ann \"A\""}) {{result}}"""),
        (api => api.RegisterOrLoginDevice("pc", null, null),
            """mutation { registerOrLoginDevice (registerDeviceInput: {deviceName: "pc", , }) { user_id device_secret access_token new_user linked_accounts } }"""),
        (api => api.DeletePlayerAuthorized(), $"mutation {{ deleteUser {result}"),
        (api => api.SendUpdateSessionAuthorized(7, 1, 2, null, null),
            $"mutation {{ updateSession (args: {{id: 7, , , leaderboard_seen_times: 1, preplay_power_times_clicked: 2}}) {result}"),
        (api => api.UpdateConsent(ConsentType.TOS, ConsentState.ACCEPTED),
            "mutation { updateConsent (args: {type: TOS, state: ACCEPTED}) { result value error } }"),
        (api => api.UpdatePlayerDataAuthorized("has_reviewed", true),
            $"mutation {{ updateUserAttributes (args: {{has_reviewed: true}}) {result}"),
        (api => api.GetAllLanguageHashes(), "query { localization { languageCode languageName hash } }"),
        (api => api.GetGameStatus("1.0.0", "1", null),
            """query { getGameStatus (args: {appVersion: "1.0.0", buildNumber: "1", }) { time version maintenance hasura_url auth_api_url } }"""),
        (api => api.SendPerformanceReport("{}", "pc", 3),
            """mutation { saveLoadTimes (args: {data: "{}", deviceName: "pc", loadNumber: 3}) { id } }"""),
        (api => api.GetMinigameDefs(4), "query { getTrack (trackId: 4) { enemy_ahead_sprint_speed "),
        (api => api.ClaimInboxReward(42), $"mutation {{ claimInboxReward (claimInboxRewardInput: {{, id: 42}}) {result}"),
        (api => api.GetTradeDefsAuthorized("1.4.2"), "query { getTrades (version: \"1.4.2\") { id "),
        (api => api.PromoteClubMember(new ClubMemberDb { user_id = "u", role = ClubRole.Member }),
            $"mutation {{ clubChangeRole (args: {{target_id_user: \"u\", role: 1}}) {result}"),
        (api => api.GetClubMembers(5), "query { getClub (args: {id: 5}) { objective_status clubMembers { "),
        (api => api.GetRecommendedClubs("NLD"), "query { getClubRecommendations { id "),
        (api => api.ClaimChest(ChestType.GoldenChest),
            "mutation { claimClubChest (args: {chest_type: 1}) { gold experience gems tier_upgraders merge tech_points "
                + "prestige_points } }"),
        (api => api.GetClubChatMessagesBeforeGivenId(9, 5), "query { getClubMessages (args: {ltId: 9, limit: 5, order: \"desc\"}) { id "),
        (api => api.PinClubChatMessages(17), "mutation { pinClubMessage (args: {messageId: \"17\"}) { id "),
        (api => api.BuyClubBenefit(ClubBenefitEffectType.TRACK_SCOUT),
            "mutation { buyClubBenefit (args: {effectType: \"TRACK_SCOUT\"}) { expiresAt "),
        (api => api.UpdateCvcTeam([12, 15]), $"mutation {{ updateCvcTeam (cyclists: [12, 15]) {result}"),
        (api => api.FightCvC(new(7, 5400, 5120)),
            "mutation { cvcFight (args: {enemyClubMemberId: 7, playerPower: 5400, enemyPower: 5120}) { result "),
        (api => api.FightAllCvc([new(7, 2, 1), new(9, 2, 1)]),
            "mutation { cvcFightAll (args: [{enemyClubMemberId: 7, playerPower: 2, enemyPower: 1}, {enemyClubMemberId: 9, playerPower: "
                + "2, enemyPower: 1}]) { results "),
        (api => api.BuyCvCBooster(CvCBoosterEffectType.MULTIPLAY),
            "mutation { buyCvCBooster (args: {cvcBoosterType: MULTIPLAY}) { userId "),
        (api => api.ClaimPrestigePoints(), "mutation { claimCvcRoundReward { type amount } }"),
        (api => api.GetPvpLeaderboard(PvpLeaderboardType.MONTH), "query { getPvpLeaderBoard (args: {type: MONTH}) { userId monthlyScore "),
        (api => api.StartPvpFight(team, PvpFightType.Standard, 5230),
            "mutation { pvpFightSingle (args: [101, 102], pvpFightType: 0, teamPower: 5230) { results "),
        (api => api.StartPvpMultiFight([], PvpFightType.PowerBoost, 5),
            "mutation { pvpFightMultiple (cyclist: [], pvpFightType: 2, teamPower: 5) { pointsScored "),
        (api => api.ClaimPvpReward(PvpHistoryLeaderboardType.WEEK_1), $"mutation {{ claimHistoryReward (args: {{type: WEEK_1}}) {result}"),
        (api => api.BuyBonusPvpSlot(ResourceType.gems),
            "mutation { buyBonusPvpSlot (costType: 2) { slotsUnlocked resource { type amount } } }"),
        (api => api.GetCountryLeaderboardsAuthorized(LeaderboardType.BEST_TRACK),
            "query { getTopCountryPlayersLeaderboard (type: BEST_TRACK) { "),
        (api => api.ChangeCyclistBio(12, "NLD", true, null),
            """mutation { changeCyclistBio (cyclistId: "12", country: "NLD", , generateName: true) { id country name } }"""),
        (api => api.AddCyclists([new() { country = "NLD", face_composition = [3], rarity = Rarity.Unknown,
            skills = [new() { id_skill = 1, type = SkillType.EXPERT }] }]),
            "mutation { insertPlayerCyclist (args: [{status: 0, power: 0, tier: 0, max_tier: 0, level: 1, cost_gold: 0, "
                + "face_composition: [3], base_power: 0, rarity: -1, "
            + $"country: \"NLD\", recruitment_level: 0, skills: [{{id_skill: 1, type: 9, strength: 0, level: 0}}]}}]) {{ id "),
        (api => api.UpgradeCyclistTier(1, 2, ResourceType.gold, [3, 0, 5]),
            $"mutation {{ upgradeCyclistTier (args: {{id: 1, upgrade_cost: 2, pay_gems: false, skill_power_increments: [3,0,5]}}) "
                + $"{result}"),
        (api => api.ClaimCampCyclist(2, reward, false),
            $"mutation {{ campItemClaimed (args: {{now_spawned: 2, gold: 5, energy: 0, tech_points: 0, prestige_points: 0, item: "
                + $"\"\", resetSpawnedTime: false}}) {result}"),
        (api => api.SendCyclistStartTrainingAuthorized(17, noon, 300, 0, 3),
            $"mutation {{ cyclistStartTraining (args: {{id_cyclist: 17, finish_at: \"2026-12-18T12:00:00.0000000Z\", cost_gold: 300, "
                + $"cost_gems: 0, times_trained: 3}}) {result}"),
        (api => api.GenerateExtraSkill(5, ExtraSkillChoiceCategory.Gem2),
            "query { generateExtraSkill (cyclistId: \"5\", category: 2) { id_skill type strength level } }"),
        (api => api.BindExtraSkill(5, new SkillDb { id_skill = 1 }),
            $"mutation {{ bindExtraSkill (cyclistId: \"5\", skill: {{id_skill: 1, type: 0, strength: 0, level: 0}}) {result}"),
        (api => api.TrackSimulated(3, reward, team, 2, 50, 40),
            $"mutation {{ trackSimulated (args: {{id: 3, cyclists: [101, 102], place: 2, reward: {goldText.Trim()}, power: 50, "
                + $"permanentPower: 40, times_simulated: 1}}) {result}"),
        (api => api.ClaimTrackFirstRewardAuthorized(3),
            "mutation { claimTrackFirstReward (args: {id: 3, reward: \"null\"}) { value result error json text } }"),
        (api => api.UpdateTrackTeamAuthorized([4, -1], 3), $"mutation {{ insertTrackTeam (args: {{id: 3, cyclistIds: [4, -1]}}) {result}"),
        (api => api.UpgradeRoadmapAuthorized(true), "mutation { upgradeRoadmap (args: {pay_gems: true}) { level } }"),
        (api => api.UpgradeRoadmapAuthorized(true, 5), "mutation { upgradeRoadmapToLevel (args: {pay_gems: true, level: 5}) { level } }"),
        (api => api.UnlockTechGroupAuthorized(TechGroupType.WHEELS, true),
            $"mutation {{ unlockTechGroup (args: {{group_type: \"WHEELS\", jump_player_level: true}}) {result}"),
        (api => api.SendTechStartUpgradeAuthorized(1, false, DateTime.MinValue, 40, ResourceType.gems),
            "mutation { techStartUpgrading (args: {id_tech: 1, timed_upgrade: false, finish_at: \"0001-01-01T00:00:00.0000000\", "
                + "cost_gold: 0, cost_points: 0, cost_gems: 40}) "),
        (api => api.SendMergeItemsChangeAuthorized([new() { merge_item_id = ResourceType.merge_item_gold, level = 2, amount = 1 }]),
            $"mutation {{ refreshMergeItems (args: [{{merge_item_id: 8, level: 2, amount: 1}}]) {result}"),
        (api => api.GenerateEnergy(), "mutation { generateEnergy { energy time_energy_produced } }"),
        (api => api.MakeTransactionAuthorized(reward, "level_up"),
            $"mutation {{ makeTransaction (args: {{transaction: {goldText.Trim()}, description: \"level_up\"}}) {result}"),
        (api => api.SetAchievementAuthorized(AchievementType.races_win, 12),
            $"mutation {{ updateUserAttributes (args: {{races_win: 12}}) {result}"),
        (api => api.SetWatchedVidoeRewardInUtcDayAuthorized(3, AdWatchedType.FinalMerge),
            $"mutation {{ updateUserAttributes (args: {{rewarded_videos_merge_in_utcday: 3}}) {result}"),
        (api => api.LevelUpAchievementAuthorized(AchievementType.races_win),
            $"mutation {{ claimAchievement (args: {{achievement_type: \"races_win\"}}) {result}"),
        (api => api.ClaimSeasonPassRewardAuthorized(SeasonPassType.CLASSIC, 7),
            "mutation { seasonPassClaimReward (args: {seasonPassType: CLASSIC, level: 7}) { value result error json text } }"),
        (api => api.GetDailyQuests(), "mutation { getDailyQuests { id "),
        (api => api.UpdateCurrentQuestForPlayerLevelProgress(12, QuestForPlayerLevelState.Expired),
            "mutation { updateCurrentQuestForPlayerLevelProgress (questProgressId: 12, state: \"Expired\") { id questState "
                + "startValue expiresAt } }"),
        (api => api.AdvanceSequenceTutorialProgress(TutorialType.Pvp, 2, false),
            $"mutation {{ advanceProgressHandTutorial (args: {{type: Pvp, finishedStage: 2, isFinalStage: false}}) {result}"),
        (api => api.SetMetaTutorialSubjectOrderAuthorized("gym", 3),
            $"mutation {{ insertUserTutorial (args: {{value: 3, feature: \"gym\"}}) {result}"),
    ];

    [Fact]
    public async Task OperationsSendTheirText()
    {
        foreach (var (call, text) in texts)
        {
            // Some need an answer to go on with; here only the question counts.
            try { await call(api); }
            catch (Exception error) when (error is NullReferenceException or ArgumentNullException or InvalidOperationException) { }
            Assert.StartsWith(text, backend.queries[^1]);
        }
        Assert.Equal(texts.Length, backend.queries.Count);
    }

    [Fact]
    public async Task EveryOperationSendsOneRequest()
    {
        foreach (var operation in ServerOperations.all)
        {
            backend.queries.Clear();
            try { await operation.Call(api); }
            catch (Exception error) when (error is NullReferenceException or ArgumentNullException or InvalidOperationException) { }
            Assert.True(backend.queries.Count == 1, $"{operation} sent {backend.queries.Count}");
        }
        Assert.True(ServerOperations.all.Count > 120);
    }

    [Fact]
    public async Task WhatCannotBeSentIsNotSent()
    {
        await Assert.ThrowsAsync<OverflowException>(() => api.ClaimCampCyclist(1, new Transaction(energy: 40000), false));
        await Assert.ThrowsAsync<ArgumentOutOfRangeException>(() => api.SetWatchedVidoeRewardInUtcDayAuthorized(1, AdWatchedType.None));
        await Assert.ThrowsAsync<InvalidOperationException>(api.ClearBackendCache);
        Assert.Empty(backend.queries);
    }

    [Fact]
    public async Task TheTokenOfTheLoginGoesWithEveryRequest()
    {
        backend.answer = """{"data": {"loginDevice": {"user_id": "u1", "device_secret": "s", "access_token": "t"}}}""";
        Assert.True((await api.LoginDevice("s"))!.isValid);
        Assert.False(api.authorized);
        api.SetAuthorization("old");
        api.SetAuthorization("t");
        Assert.True(api.authorized);
        await api.GetInboxRewardDbs();
        Assert.StartsWith("query { userInboxRewards (id_user: \"u1\") { id ", backend.queries[^1]);
        Assert.Equal([$"{api.authUrl}  {Device.appVersion}", $"{api.authUrl} Bearer t {Device.appVersion}"], backend.headers);
    }

    [Fact]
    public async Task ARefusalIsTheOperationsFallbackAndKeepsSecretsOutOfTheLog()
    {
        backend.answer =
            """{"data": null, "errors": [{"message": "wrong", "path": ["a", 0], "extensions": {"code": "email_in_use", "stacktrace": []}}]}""";
        Assert.Null(await api.LoginDevice("hush"));
        var login = await api.SetUserForSecretAuthorized("hush", "Ann", "hush");
        Assert.Equal((false, "wrong", null), (login.isValid, login.error, api.userId));
        var update = await api.UpdateUserNamePasswordAuthorized("u1", "Ann", "hush");
        Assert.Equal((false, "wrong"), (update.success, update.error));
        Assert.False(await api.InitUserGameData("android", "-2", "1.0.0"));
        Assert.Null(await api.GetRedeemCodeAvailability("CODE"));
        Assert.Equal(0, (await api.GetCurrentSeasonPassAuthorized())!.id);
        var refusal = await Assert.ThrowsAsync<GraphQLException>(() => api.ChangeUserName("Ann"));
        var wrapped = new GraphQLExceptionTW(refusal, false);
        Assert.Equal((ErrorCode.EMAIL_IN_USE, "Error: wrong", "a/0"),
            (wrapped.mainErrorCode, wrapped.Message, string.Join('/', wrapped.errors[0].path!)));

        Assert.Contains(lines, line => line.StartsWith("GraphQLError 1/1: {") && line.Contains("\"EMAIL_IN_USE\""));
        Assert.Contains(lines, line => line.StartsWith("Processing of data failed. Query:\nmutation { setUserForSecret"));
        Assert.DoesNotContain(lines, line => line.Contains("hush"));

        backend.status = HttpStatusCode.BadGateway;
        await Assert.ThrowsAsync<HttpRequestException>(() => api.LoginDevice("hush"));
        Assert.DoesNotContain(lines, line => line.Contains("hush"));
    }

    [Fact]
    public async Task AnswersBecomeWhatTheOperationPromises()
    {
        backend.answer =
            """{"data": {"updateUser": {"name": "Ann"}, "makeTransaction": {"result": false}, "updateUserAttributes": {"value": 1}, "localization": []}}""";
        Assert.True((await api.UpdateUserNamePasswordAuthorized("u", "Ann", "p")).result);
        Assert.False((await api.UpdateUserNamePasswordAuthorized("u", "ann", "p")).result);
        Assert.True(await api.MakeTransactionAuthorized(reward, ""));
        Assert.False(await api.SetTutorialStateAuthorized(1));
        Assert.Null(await api.GetLanguage("xx"));

        backend.answer =
            """{"data": {"getClubMessages": [{"id": 12, "createdAt": "2026-01-01T12:03:00Z"}, {"id": 10, "createdAt": "2026-01-01T12:01:00Z"}, {"id": 9, "createdAt": "2026-01-01T12:01:00Z"}]}}""";
        Assert.Equal([10, 9, 12], (await api.GetClubChatMessagesGreaterEqualThanId(9)).Select(message => message.id));
    }
}
