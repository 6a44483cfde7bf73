using System.Net.Http.Headers;

namespace Game;

/// <summary>
/// All that the game asks of its backend, one method for each operation. Their results are null where the server's answer
/// lacks them. Start them on the main thread; they go on there.
/// </summary>
public partial class ServerApi : IDisposable
{
    /// <summary>Whoever hasn't answered by then isn't going to: the player is told, and may try again.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(15);

    public static ServerApi? instance { get; private set; }

    /// <summary>A backend in this process. Without one the requests go over the network.</summary>
    public static HttpMessageHandler? backend { get; set; }

    /// <summary>Only its address and headers are looked at: every operation goes to the authentication address.</summary>
    public GraphQLClient client { get; } = null!;
    public GraphQLClient authClient { get; set; } = null!;
    /// <summary>The player's id, from the last registration or login.</summary>
    public string? userId { get; private set; }

    public bool authorized => client.DefaultRequestHeaders.Authorization != null;
    public string authUrl => authClient.url;
    public string backendUrl => client.url;

    /// <param name="authenticationUrl">Null takes the one of the settings.</param>
    /// <param name="backendUrl">Null takes the one of the settings.</param>
    /// <param name="admin">Leaves the game's own instance alone.</param>
    public ServerApi(string? authenticationUrl = null, string? backendUrl = null, bool admin = false)
    {
        var settings = BackendSettings.instance;
        if (settings == null && (authenticationUrl == null || backendUrl == null))
        {
            Log.Error("Failed to load backend settings");
            return;
        }
        if (!admin) instance = this;
        client = CreateClient(backendUrl ?? settings!.url, verbose: true);
        authClient = CreateClient(authenticationUrl ?? settings!.authenticationUrl, verbose: false);
        foreach (var each in new[] { client, authClient })
        {
            each.DefaultRequestHeaders.Add("x-game-app", settings?.applicationKey);
            each.DefaultRequestHeaders.Add("buildVersion", Device.appVersion);
        }
        authClient.requestFailed += LogFailedRequestQuery;
        authClient.processingDataFailed += LogFailedProcessingData;
    }

    public void SetAuthorization(string access_token)
    {
        client.DefaultRequestHeaders.Authorization = new AuthenticationHeaderValue("Bearer", access_token);
        authClient.DefaultRequestHeaders.Authorization = new AuthenticationHeaderValue("Bearer", access_token);
    }

    Task? notice;
    bool isOver;

    public static void DisposeSingleton()
    {
        instance?.Dispose();
        instance = null;
    }

    public void Dispose()
    {
        authClient.requestFailed -= LogFailedRequestQuery;
        authClient.processingDataFailed -= LogFailedProcessingData;
        isOver = true;
        GC.SuppressFinalize(this);
    }

    public Task SendPerformanceReport(string data, string deviceName, int loadNumber)
    {
        var section = new QuerySection("saveLoadTimes", ["id"],
            [Args(("data", data), ("deviceName", deviceName), ("loadNumber", loadNumber))]);
        return authClient.Execute(authClient.CreateRequest(section, RequestType.mutation));
    }

    /// <summary>For administrators, whose pass phrase no player's build has.</summary>
    public async Task ClearBackendCache()
    {
        var pass = BackendSettings.instance?.administratorPass;
        if (string.IsNullOrEmpty(pass)) throw new InvalidOperationException("This build has no administrator's pass phrase");
        await authClient.Execute(authClient.CreateRequest($"mutation {{clearRedisCacheExceptLeaderboards (pass: \"{pass}\") }}",
            RequestType.mutation));
    }

    static GraphQLClient CreateClient(string url, bool verbose)
    {
        var client = backend == null ? new GraphQLClient(url, verbose) : new GraphQLClient(url, backend, disposeHandler: false, verbose);
        client.Timeout = patience;
        return client;
    }

    static void LogFailedRequestQuery(object sender, Request request, Exception ex) =>
        Log.Warning(Secrets.Mask($"Request failed. Query:\n{request.query}\n{ex}"));

    static void LogFailedProcessingData(object sender, Request request, Exception ex) =>
        Log.Warning(Secrets.Mask($"Processing of data failed. Query:\n{request.query}\n{ex}"));

    Task<T?> Query<T>(string field, List<QuerySection> selection, params Argument[] arguments) =>
        Send<T>(RequestType.query, new QuerySection(field, selection, [.. arguments]));

    Task<T?> Mutation<T>(string field, List<QuerySection> selection, params Argument[] arguments) =>
        Once<T>(RequestType.mutation, new QuerySection(field, selection, [.. arguments]));

    Task<BaseResponse?> Mutation(string field, params Argument[] arguments) =>
        Mutation<BaseResponse>(field, BaseResponse.GetQuerySection(), arguments);

    /// <summary>Does no harm when it is done twice: whoever gets no answer may simply send what holds by then.</summary>
    Task<T?> Repeatable<T>(string field, List<QuerySection> selection, params Argument[] arguments) =>
        Send<T>(RequestType.mutation, new QuerySection(field, selection, [.. arguments]));

    Task<BaseResponse?> Repeatable(string field, params Argument[] arguments) =>
        Repeatable<BaseResponse>(field, BaseResponse.GetQuerySection(), arguments);

    Task<T?> Send<T>(RequestType type, QuerySection section) =>
        authClient.Execute<T>(authClient.CreateRequest(section, type), section.name!);

    /// <summary>
    /// What is paid or won. Without an answer nobody knows whether it was done, so the same request is sent, under its own id, until
    /// there is one: the game never shows anything else than the server has.
    /// </summary>
    async Task<T?> Once<T>(RequestType type, QuerySection section)
    {
        var request = authClient.CreateRequest(section, type);
        request.id = $"{Guid.NewGuid():N}";
        while (true)
            try
            {
                var answer = await authClient.Execute<T>(request, section.name!);
                return isOver ? throw new SessionOver() : answer;
            }
            catch (Exception) when (isOver)
            {
                throw new SessionOver();
            }
            catch (Exception error) when (instance == this && ConnectionLost.IsNetworkFailure(error))
            {
                // One notice serves all requests that wait.
                if (notice is not { IsCompleted: false }) notice = TellLost(error);
                await notice;
                if (isOver) throw new SessionOver();
            }
    }

    /// <summary>Nobody has a hand free while he rides.</summary>
    static async Task TellLost(Exception error)
    {
        await Wait.Until(static () => SprintManager.instance is not { isRacing: true, finish.gameOver: false });
        await ConnectionLost.HandleException(error, canRetry: true);
    }

    /// <summary>The player has signed out while his request had no answer. Whoever plays now has nothing to do with it.</summary>
    public sealed class SessionOver : OperationCanceledException;

    static Argument Args(params Argument[] members) => Input("args", members);
    static Argument Input(string name, params Argument[] members) => new CompositeArgument(name, [.. members]);
    static Argument Ids(string name, IEnumerable<int> ids) => new ArrayArgument(name, [.. ids.Cast<object>()]);
    static Argument Ids(string name, List<Cyclist> riders) => Ids(name, riders.Select(rider => rider.id));
    static Argument Resources(string name, IEnumerable<Resource?>? items) => (name, Extensions.Serialize(items, stringEnums: true));
}
