/*
 * Checks what the backend keeps in its database file through restarts, kills, clock changes and
 * simultaneous starts. Most tests open a Store, Client or BackendServer on a file in a
 * TemporaryFolder, close it and open the same file again; one runs the host as a process of its
 * own and kills it. The folder is declared before whatever opens the file, so it is disposed last,
 * when the file has been let go. Requests that go straight to the server carry a token and an id,
 * and the id is what lets a repeated request be recognised.
 */
using System.Text;
using Localization;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Engine;
using Microsoft.Data.Sqlite;

namespace Backend.Tests;

public class StateTests
{
    /// <summary>Five gold.</summary>
    const string Order = """{"query":"mutation { makeTransaction(args: {transaction: """
        + """\"[{\\\"type\\\":\\\"gold\\\",\\\"amount\\\":5}]\", description: \"reward\"}) { result } }"}""";

    /// <summary>
    /// Each row gives the machine's time at a start and the time the game must take it for. Set
    /// back by minutes or hours, the game waits at its last time. Set back by days, it goes on at
    /// the machine's time of day: after 1 May 20:00, a machine at 9:00 in the year 2000 gives 2 May
    /// 9:00, and two machine days later it is 4 May. Once the machine is past the game's last time,
    /// its own time counts again.
    /// </summary>
    [Fact]
    public void TheGamesDaysNeverGoBack()
    {
        using var folder = new TemporaryFolder();
        var evening = new DateTime(2026, 5, 1, 20, 0, 0, DateTimeKind.Utc);
        (DateTime machine, DateTime game)[] starts =
        [
            (evening, evening),
            (evening.AddMinutes(-5), evening),
            // The clock has lost its battery, and is set right later.
            (new(2000, 1, 1, 9, 0, 0, DateTimeKind.Utc), new(2026, 5, 2, 9, 0, 0, DateTimeKind.Utc)),
            (new(2000, 1, 3, 9, 0, 0, DateTimeKind.Utc), new(2026, 5, 4, 9, 0, 0, DateTimeKind.Utc)),
            (evening.AddDays(10), evening.AddDays(10)),
            // Somebody looks into the next month, and comes back.
            (evening.AddDays(40), evening.AddDays(40)),
            (evening.AddDays(10).AddHours(1), evening.AddDays(40).AddHours(1)),
            (evening.AddDays(15), evening.AddDays(45)),
            (evening.AddDays(90), evening.AddDays(90)),
            // It was some hours ahead for an evening.
            (evening.AddDays(90).AddHours(-5), evening.AddDays(90)),
            (evening.AddDays(90).AddHours(-2), evening.AddDays(90).AddHours(3)),
            (evening.AddDays(91), evening.AddDays(91)),
        ];
        foreach (var (machine, game) in starts)
        {
            // A new Store for each row: only the file carries the clock from one start to the
            // next.
            using var store = new Store(folder.File("backend.db"));
            Assert.Equal(game, store.clock.At(machine));
            store.Begin();
            store.Commit();
        }
    }

    /// <summary>Players have such files: whatever a later version expects of its tables, these are no damaged ones.</summary>
    [Fact]
    public async Task AFileOfTheFirstVersionIsPlayedOn()
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        // Without pooling, disposing the connection really closes the file, so the client below
        // finds it free.
        using (var first = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            first.Open();
            using var command = first.CreateCommand();
            command.CommandText = """
                create table documents (kind text, id text, json blob not null, primary key (kind, id)) without rowid;
                create table accounts (user text primary key, name text unique collate nocase, password text,
                    email text unique collate nocase, games_account text unique) without rowid;
                create table devices (secret blob primary key, user text not null) without rowid;
                create table games_proofs (id text primary key, proof blob not null) without rowid;
                create table tokens (hash blob primary key, user text not null, made integer not null) without rowid;
                create table clock (id integer primary key, last integer not null, days integer not null);
                create table sums (id integer primary key, sum integer not null);
                create table answers (number integer primary key, id text not null, answer blob not null);
                create table damage (id integer primary key, time integer not null, kept_as text, copy_time integer);
                """;
            command.ExecuteNonQuery();
        }
        using var client = new Client(file);
        await client.Register();
        Assert.Empty(client.problems);
    }

    [Fact]
    public async Task TwoServersDoNotShareAFile()
    {
        using var folder = new TemporaryFolder();
        // Not declared with using, because it has to let go of the file in the middle of the test.
        var first = new Client(folder.File("backend.db"));
        await first.Register();
        using var second = new Client(folder.File("backend.db"));
        // Creating the second client succeeds; the refusal comes with its first request. Once the
        // first is disposed, the same client gets its answer, so a refusal must not be remembered
        // for good.
        var refusal = await Assert.ThrowsAsync<GraphQLException>(() => second.api.GetGameStatus("1", "1", null));
        Assert.Equal(Keys.save_in_use, refusal.errors![0].message);
        first.Dispose();
        Assert.NotNull((await second.api.GetGameStatus("1", "1", null)).status);
    }

    /// <summary>A double click too many, at the very first start.</summary>
    [Fact]
    public async Task TwoStartsAtOnceBeginOneGame()
    {
        // Which server comes first is a matter of timing, so one round would prove little.
        for (var round = 0; round < 20; round++)
        {
            using var folder = new TemporaryFolder();
            BackendServer[] servers = [new(new() { file = folder.File("backend.db") }), new(new() { file = folder.File("backend.db") })];
            // WhenAll runs through the whole lazy Select before it waits, so the second request
            // starts without awaiting the first answer.
            var answers = await Task.WhenAll(
                servers.Select(static server => server.Answer("""{"query":"query { getGameStatus { time } }"}""", null)));
            // Exactly one of the two is turned away; both refused would be as wrong as both let
            // in.
            Assert.Single(answers, static answer => System.Text.Encoding.UTF8.GetString(answer).Contains(Keys.save_in_use));
            foreach (var server in servers) server.Dispose();
            // The server that loses must not take the file the other is just creating for a
            // damaged one and put it aside.
            Assert.DoesNotContain(folder.files, static name => name.Contains("damaged"));
        }
    }

    /// <summary>A server in a process of its own, killed while it answers.</summary>
    [Fact]
    public async Task AKilledServerHasAllThatItAnswered()
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        Log.written += Client.Ignore;
        var secret = "";
        var gold = 0;
        for (var round = 0; round < 3; round++)
        {
            var (host, port) = await StartHost(file);
            using var _ = host;
            ServerApi.backend = null;
            using var api = new ServerApi($"http://127.0.0.1:{port}/", $"http://127.0.0.1:{port}/", admin: true);
            // The first round makes the account, and the later ones come back to it with the
            // device secret.
            var login = round == 0 ? await api.RegisterOrLoginDevice("Test", null, null) : (await api.LoginDevice(secret))!;
            secret = login.device_secret;
            api.SetAuthorization(login.access_token);
            if (round == 0) await api.InitUserGameData("android", "-2", "1");
            var stored = (await api.StartSession("1", "android", "en"))!.user!.gold;
            // The kill may fall between storing a purchase and answering it. With 57 gold
            // confirmed, the file may hold 57 or 58: less would be a lost answer, more a purchase
            // done twice. The first round has nothing to compare with, as gold is still 0.
            if (round > 0) Assert.InRange(stored, gold, gold + 1);
            gold = stored;

            // The server is killed after 300, 470 and 640 milliseconds, so each round breaks off
            // at a different point.
            var killing = Task.Delay(300 + 170 * round, TestContext.Current.CancellationToken).ContinueWith(_ => host.Kill(),
                TaskScheduler.Default);
            try
            {
                // Ends only by an exception. The gold is counted up after the answer has been
                // checked, so it holds just what the server confirmed.
                for (; ; gold++) Assert.True(await api.MakeTransactionAuthorized(new Transaction(gold: 1), "reward"));
            }
            catch (HttpRequestException)
            {
                // The kill has to be over before the process object is disposed at the end of the
                // round.
                await killing;
            }
        }
        Log.written -= Client.Ignore;
    }

    /// <summary>
    /// Starts the host on a free port and returns once it has written its first line. The caller
    /// has to kill and dispose the process. Five failed starts are followed by another try, the
    /// sixth fails the test.
    /// </summary>
    static async Task<(Process host, int port)> StartHost(string file)
    {
        for (var tries = 0; ; tries++)
        {
            var port = FreePort();
            string[] arguments = [Path.Combine(AppContext.BaseDirectory, "Backend.Host.dll"), "--port", $"{port}", "--file", file];
            // A killed one would leave its sockets in the temporary folder.
            var host = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true,
                Environment = { ["DOTNET_EnableDiagnostics"] = "0" } })!;
            // Null means that the output ended without a line.
            if (await host.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken) != null) return (host, port);
            // Another program has taken the port in the meantime.
            host.Dispose();
            Assert.True(tries < 5, "The server ends at once");
        }
    }

    /// <summary>The server went between a purchase and its answer, and the game asks again.</summary>
    [Fact]
    public async Task WhatWasDoneBeforeARestartIsNotDoneAgain()
    {
        using var folder = new TemporaryFolder();
        using var first = new Client(folder.File("backend.db"));
        var gold = (await first.Register()).gold;
        // Order is JSON whose query holds a GraphQL string, which holds JSON again, hence the
        // layers of backslashes. The last argument is the request's id.
        var answer = await first.server.Answer(Order, first.token, "one");
        // Lets go of the file for the second client. The using disposes it once more at the end,
        // so Client has to bear that.
        first.Dispose();

        using var second = new Client(folder.File("backend.db"));
        // Same token and same id: the stored bytes come back, and the gold below has grown by 5,
        // not 10. A new id, "two", is a new purchase and brings it to 10.
        Assert.Equal(answer, await second.server.Answer(Order, first.token, "one"));
        Assert.Equal(gold + 5, (await second.LogIn(first.secret)).gold);
        await second.server.Answer(Order, second.token, "two");
        Assert.Equal(gold + 10, (await second.LogIn(first.secret)).gold);

        // The answer is for him alone.
        var other = (await second.Register()).gold;
        // The same id from another player is a purchase of his own, so ids count per player.
        await second.server.Answer(Order, second.token, "two");
        Assert.Equal(other + 5, (await second.LogIn()).gold);
        // Knowing the id is not enough: without a token there is a refusal and not the stored
        // answer.
        Assert.Contains(Keys.signed_out, Encoding.UTF8.GetString(await second.server.Answer(Order, null, "two")));
    }

    /// <summary>On a server for several players his line may be down for long, and the others play on.</summary>
    [Fact]
    public async Task NobodysAnswerIsForgottenOverThoseOfOthers()
    {
        const string End = """{"query":"mutation { deleteUser { result } }"}""";
        using var folder = new TemporaryFolder();
        using var client = new Client(folder.File("backend.db"));
        var gold = (await client.Register()).gold;
        // The next Register replaces the client's secret and token, so those of the first player
        // are put aside.
        var (secret, token) = (client.secret, client.token);
        await client.server.Answer(Order, token, "one");
        await client.Register();
        // 150 answers to somebody else must not push out the one kept for "one"; if they did, its
        // repetition would add another 5.
        for (var i = 0; i < 150; i++) await client.server.Answer(Order, client.token, $"{i}");
        await client.server.Answer(Order, token, "one");
        Assert.Equal(gold + 5, (await client.LogIn(secret)).gold);

        // The answer to the last request, which deletes the account, is kept as well.
        var answer = await client.server.Answer(End, token, "end");
        Assert.Contains("true", Encoding.UTF8.GetString(answer));
        Assert.Equal(answer, await client.server.Answer(End, token, "end"));
        // The token of the deleted account still gets the stored answer to "end", but a new id is
        // refused.
        Assert.Contains(Keys.signed_out, Encoding.UTF8.GetString(await client.server.Answer(Order, token, "more")));
    }

    /// <summary>Nobody has asked for anything since, so this is the first look at a club that has changed.</summary>
    [Fact]
    public async Task SomebodysProfileIsThereAlsoWhenTheGameWasLeftOpenForWeeks()
    {
        using var client = new Client();
        await client.Register();
        var club = (await client.api.GetRecommendedClubs("NLD"))![0];
        await client.api.JoinClub(club.id);
        // Moves only the server's clock, and nothing is asked in between, so the profile itself
        // has to cope with the month that has passed.
        client.server.clockOffset += TimeSpan.FromDays(30);
        Assert.NotNull(await client.api.GetOtherPlayerInfoAuthorized(client.api.userId!));
    }

    /// <summary>
    /// Port 0 lets the system choose. The listener is closed on return, so the port is free but not
    /// reserved, and a caller must expect that somebody else takes it.
    /// </summary>
    public static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    [Fact]
    public async Task HowASessionWentIsKept()
    {
        using var folder = new TemporaryFolder();
        var (file, end) = (folder.File("backend.db"), new DateTime(2026, 5, 20, 15, 0, 0, DateTimeKind.Utc));
        // The block disposes the client before the file is opened as a Store, since a file has one
        // user at a time.
        using (var client = new Client(file))
        {
            await client.Register();
            await client.api.SendUpdateSessionAuthorized(1, 2, 3, 4.5f, end);
            // The report for 99 raises no error and leaves nothing behind; only the one for 1 is
            // found below.
            await client.api.SendUpdateSessionAuthorized(99, 2, 3, 4.5f, end);
        }
        using var store = new Store(file);
        var report = Assert.Single(store.players.Find(Assert.Single(store.players.Ids()))!.sessionReports);
        Assert.Equal(new(1, new(end, 4.5f, 2, 3)), report);
    }
}
