/*
 * Plays the game's part in the backend tests: it starts a backend in the process and signs players
 * in to it. Register and LogIn both store the secret and token they receive, then call Start,
 * which opens a session and sets the user. Tests with several players keep the earlier secrets
 * themselves, as each call overwrites them.
 */
using Engine;

namespace Backend.Tests;

/// <summary>A game that talks to a backend of its own.</summary>
sealed class Client : IDisposable
{
    public readonly BackendServer server;
    /// <summary>
    /// Remembered so that LogIn, which connects without an argument, stays on the route a test has
    /// chosen.
    /// </summary>
    HttpMessageHandler? handler;
    public readonly List<string> problems = [];
    public ServerApi api { get; private set; } = null!;
    public string secret { get; private set; } = "";
    public string token { get; private set; } = "";
    public UserDb user { get; private set; } = null!;

    public Client(string? file = null, TimeSpan clock = default)
    {
        server = new(new() { file = file, clockOffset = clock, seed = 5 });
        server.problem += problems.Add;
        Log.written += Ignore;
        Connect();
    }

    /// <summary>
    /// A named method, so that Dispose can take the same one off the static event.
    /// </summary>
    public static void Ignore(LogLevel level, string line) { }

    public void Connect(HttpMessageHandler? through = null)
    {
        handler = through ?? handler ?? server;
        ServerApi.backend = handler;
        api = new ServerApi(admin: true);
    }

    public async Task<UserDb> Register()
    {
        var registered = await api.RegisterOrLoginDevice("Test", null, null);
        Assert.True(registered.new_user);
        secret = registered.device_secret;
        // Must precede InitUserGameData, which acts for the signed-in player.
        api.SetAuthorization(token = registered.access_token);
        Assert.True(await api.InitUserGameData("android", "-2", "1.0.0"));
        return await Start();
    }

    public async Task<UserDb> LogIn(string? otherSecret = null)
    {
        Connect();
        var login = (await api.LoginDevice(secret = otherSecret ?? secret))!;
        Assert.False(login.new_user);
        api.SetAuthorization(token = login.access_token);
        return await Start();
    }

    async Task<UserDb> Start()
    {
        var session = (await api.StartSession("1.0.0", "android", "en"))!;
        Assert.True(session.isValid);
        user = session.user!;
        user.id = api.userId!;
        return user;
    }

    public void Dispose()
    {
        Log.written -= Ignore;
        server.Dispose();
    }
}
