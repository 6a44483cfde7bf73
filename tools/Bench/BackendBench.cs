/*
 * Times the game's backend against real database files in a scratch folder. Run starts one server
 * just to time the start, then keeps a second one that the later figures share. Through
 * ServerApi.backend the single operations are called without an address, while Crowd puts the same
 * server behind a port and logs its players in by address. Crowd has to come last, since a log-in
 * by address clears ServerApi.backend.
 */
using System.Diagnostics;
using Backend;
using Game;
using GameCoreEngine;

/// <summary>
/// The backend on a real file: the downloads of the start, single operations, and many players at once over the port. Beside
/// them what the disk alone needs for a transaction.
/// </summary>
static class BackendBench
{
    /// <summary>
    /// Together 50 × 40 = 2,000 saving operations, the number the rate in Crowd is worked out from.
    /// </summary>
    const int Clients = 50, RequestsOfEach = 40;

    public static void Run()
    {
        var folder = Scratch.NewFolder();
        Measure.Once("starting the server", () =>
        {
            // The constructor and a first empty request are timed together, on a file of its own,
            // so the server measured later starts with an untouched one.
            using var server = new BackendServer(new() { file = Path.Combine(folder, "start.db") });
            server.Answer("{}", null).Wait();
        });
        using var backend = new BackendServer(new() { file = Path.Combine(folder, "backend.db") });
        ServerApi.backend = backend;
        var api = LogIn(null);
        for (var i = 1; i <= 4; i++) Measure.Once($"the three downloads of the start, answered and bound, {i}.", () => Download(api));
        Operations(api);
        Crowd(backend);
    }

    static ServerApi LogIn(string? address)
    {
        // With an address the static backend is cleared before the ServerApi is made. The token
        // has to be set before the user's data is asked for.
        if (address != null) ServerApi.backend = null;
        var api = new ServerApi(address, address, admin: true);
        api.SetAuthorization(api.RegisterOrLoginDevice("Bench", null, null).Result.access_token);
        api.InitUserGameData("android", "-2", "1.0.0").Wait();
        return api;
    }

    static void Download(ServerApi api)
    {
        // The calls of one line run side by side, and the next line waits for all of them. The
        // figure is therefore the sum of the slowest call in each of the three groups.
        Task.WaitAll(api.GetDefinitions("1.0.0", 1), api.GetUpgradeDefs());
        Task.WaitAll(api.GetInboxDefs(), api.GetTradeDefsAuthorized("1.0.0"));
        Task.WaitAll(api.GetRecordDbs(), api.GetInboxRewardDbs(), api.GetCurrentSeasonPassAuthorized(), api.GetDailyQuests());
    }

    static void Operations(ServerApi api)
    {
        Measure.Each("a session begins", () => api.StartSession("1", "android", "en").Wait());
        Measure.Each("an operation that only reads", () => api.GetPlayerCyclistsAuthorized().Wait());
        Measure.Each("an operation that saves", () => api.MakeTransactionAuthorized(new Transaction(gold: 1), "reward").Wait());
        Measure.Each("a ranking", () => api.GetTopTenLeaderboardsAuthorized(LeaderboardType.TOTAL_POWER).Wait(), 100);
        Measure.Each("the contests' table of the month", () => api.GetPvpLeaderboard(PvpLeaderboardType.MONTH).Wait(), 100);
        // Energy is granted before each fight, because the work is repeated for 300 ms of warm-up
        // and then 100 rounds. The figure holds both operations.
        Measure.Each("a contest", () =>
        {
            api.MakeTransactionAuthorized(new Transaction(ResourceType.energy_champ, 5), "reward").Wait();
            api.StartPvpFight([new Cyclist(new() { id = 1 })], PvpFightType.Standard, 100).Wait();
        }, 100);
        // Leaving at the end lets the next round join again. The search for a recommended club is
        // part of the time.
        Measure.Each("joining and leaving a club", () =>
        {
            api.JoinClub(api.GetRecommendedClubs("").Result![0].id).Wait();
            api.LeaveClub().Wait();
        }, 50);
    }

    static void Crowd(BackendServer backend)
    {
        using var port = new BackendPort(backend, 5298);
        // All 50 log in before the clock starts, so their registration is not in the rate.
        ServerApi[] players = [.. Enumerable.Range(0, Clients).Select(_ => LogIn(port.address))];
        var clock = Stopwatch.StartNew();
        var lost = 0;
        Task.WaitAll(players.Select(async player =>
        {
            // A player sends the next request after the answer to the last, so at most 50 are
            // under way at once. The count of failures is shared by all players, hence
            // Interlocked.
            for (var i = 0; i < RequestsOfEach; i++)
                if (!await player.MakeTransactionAuthorized(new Transaction(gold: 1), "reward")) Interlocked.Increment(ref lost);
        }));
        // Lost operations count too: 2,000 in 4 seconds are 500 a second, whatever was lost.
        var rate = Clients * RequestsOfEach / clock.Elapsed.TotalSeconds;
        Console.WriteLine($"  {Clients} players at once over the port: {rate:0} saving operations a second, {lost} lost");
    }
}
