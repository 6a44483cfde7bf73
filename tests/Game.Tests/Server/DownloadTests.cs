/*
 * Checks what ServerApi asks for when it downloads definitions and player records, and what it
 * makes of incomplete or odd answers. Each test sets the answer of its FakeBackend first, then
 * calls the api and looks at the result and the recorded queries.
 */
using Engine;

namespace Game.Tests;

[Collection("Log")]
public sealed class DownloadTests : IDisposable
{
    readonly FakeBackend backend = new();

    /// <summary>
    /// The event is static and outlives the test, so Dispose has to take the listener off again.
    /// </summary>
    public DownloadTests() => Log.written += Ignore;
    public void Dispose() => Log.written -= Ignore;

    static void Ignore(LogLevel level, string line) { }

    [Fact]
    public async Task DefinitionsComeInOneRequestAndAreCutToThisVersion()
    {
        string[] versions = ["\"1.10\"", "\"1.9.5\"", "\"1.9.5.0\"", "null", "\"\"", "\"2\"", "\"1.2.3.4.5\"", "\"1.x\""];
        var roadmaps = versions.Select((version, i) =>
            $$"""{"id": {{i}}, "gameVersion": {{version}}, "sprint_tracks": [{"id": 1, "visible": false}, {"id": 2, "visible": true}] }""");
        backend.answer = $$"""
            {"data": {"getRoadmapDefs": [{{string.Join(',', roadmaps)}}], "getSuperTracksDefs": [{"id": 1}, {"id": 2, "visible": true}],
             "getSeasonDefs": [{"id": 3}, {"id": 4}], "getLevelUpDefs": "unfit"} }
            """;
        var api = backend.Connect();
        api.authClient.diagnosePerformance = true;
        var definitions = await api.GetDefinitions("1.9.5", 1);
        Assert.Equal([1, 3, 4, 5, 6, 7], definitions.roadmaps.Select(roadmap => roadmap.id));
        Assert.All(definitions.roadmaps, roadmap => Assert.Equal(2, Assert.Single(roadmap.sprint_tracks).id));
        // A super track that doesn't say it is visible is left out.
        Assert.Equal(2, Assert.Single(definitions.superTracks).id);
        Assert.Equal(3, definitions.season.id);
        // A table of the wrong shape becomes null and doesn't spoil the others.
        Assert.Null(definitions.levelUp);

        var name = Assert.Single(api.authClient.performanceRecords).request.name;
        Assert.StartsWith("getRoadmapDefs,getSuperTracksDefs,getGameDefs,", name);
        Assert.Equal(19, name.Split(',').Length);
        Assert.Contains(" getGameDefs (version: 1) { ", Assert.Single(backend.queries));
        Assert.Contains(" getDeliveryDefs (version: \"1.9.5\") { ", backend.queries[0]);
    }

    [Fact]
    public async Task UpgradesAreSortedByBuildingAndLevel()
    {
        backend.answer =
            """{"data": {"getAllUpgradeDefs": [{"type": 0, "level": 3}, {"type": "gym", "level": 1}, {"type": "camp", "level": 1, "effectType": "X"}]}}""";
        var upgrades = await backend.Connect().GetUpgradeDefs();
        // The number 0 and the name "camp" mean the same building, and an unknown effectType
        // doesn't cost the row its place.
        Assert.Equal([1, 3], upgrades.camp.Select(row => (int)row.level));
        Assert.Equal(1, Assert.Single(upgrades.gym).level);
        Assert.Empty(upgrades.merge);
    }

    [Fact]
    public async Task AMissingTableOfThePlayerLeavesTheOthers()
    {
        backend.answer = """{"data": {"getUserTechGroup": [], "getPvp": {"dailyScore": 5}}}""";
        var records = await backend.Connect().GetRecordDbs();
        Assert.Null(records.delivery);
        Assert.Equal(5, records.pvpTeam.dailyScore);
        Assert.Empty(records.techGroup);

        // The continuation turns the failure into a value; had the call succeeded, it would be
        // null and fail the check below.
        var season = await backend.Connect().GetCurrentSeasonData()
            .ContinueWith(task => task.Exception?.InnerException, TaskScheduler.Default);
        Assert.IsType<ArgumentNullException>(season);
    }
}
