using System.Text.Json;
using Backend;
using GameCoreEngine;

/// <summary>The file of a saved game, written as if somebody had played so far. Game and server both believe it.</summary>
static class SavedGame
{
    /// <returns>The secret by which this player logs in.</returns>
    public static string Create(string file, Action<PlayerData, GameContent> become, bool isInClub)
    {
        using var server = new RequestHandler(new() { file = file, seed = 5 }, Fail);
        var account = Ask(server, "mutation",
            "registerOrLoginDevice(registerDeviceInput: {deviceName: \"Test\"}) { device_secret access_token }", null);
        var token = account.GetProperty("access_token").GetString();
        Ask(server, "mutation", "initUserGameData { result error }", token);
        Change(server, become);
        if (!isInClub) return account.GetProperty("device_secret").GetString()!;
        var club = Ask(server, "query", "getClubRecommendations { id }", token)[0].GetProperty("id").GetInt32();
        Ask(server, "mutation", $"joinClub(args: {{id: {club}}}) {{ id }}", token);
        return account.GetProperty("device_secret").GetString()!;
    }

    /// <summary>Changes a saved game while nobody plays it.</summary>
    public static void Change(string file, Action<PlayerData, GameContent> become)
    {
        using var server = new RequestHandler(new() { file = file, seed = 5 }, Fail);
        Change(server, become);
    }

    /// <summary>Whoever has played it goes on where he stopped, on this device.</summary>
    /// <returns>The secret by which he logs in, and how far the server's clock is from the machine's.</returns>
    public static (string secret, TimeSpan clockOffset) GoOn(string file)
    {
        using var server = new RequestHandler(new() { file = file }, Fail);
        var (store, id) = (server.store, server.store.players.Ids().First());
        store.Begin();
        var (secret, user) = (store.accounts.NewSecret(id), store.players.Find(id)!.user);
        // A simulated player has learnt nothing from the tutor.
        user.tutorial_state =
            (int)(TutorialState.InitialValuesSet | TutorialState.MinigameTutorialFinished | TutorialState.MergeTutorialFinished);
        store.Commit();
        return (secret, user.updatedAt - DateTime.UtcNow);
    }

    static void Change(RequestHandler server, Action<PlayerData, GameContent> become)
    {
        var (store, content) = (server.store, server.content);
        store.Begin();
        foreach (var id in store.players.Ids())
        {
            var player = store.players.Find(id)!;
            // The file may have been waiting for some minutes, and energy would come at any moment.
            player.user.time_energy_produced = player.user.time_energy_champ_produced = DateTime.UtcNow;
            become(player, content);
            // Whoever is on a level has had its reward.
            player.paidLevels.UnionWith(content.levelUps.Select(static def => def.level).Where(level => level <= player.user.level));
        }
        store.Commit();
    }

    static JsonElement Ask(RequestHandler server, string kind, string operation, string? token)
    {
        var answer =
            JsonElement.Parse(server.Answer(DateTime.UtcNow, JsonSerializer.Serialize(new { query = $"{kind} {{ {operation} }}" }), token));
        return answer.GetProperty("data").ValueKind == JsonValueKind.Object
            ? answer.GetProperty("data").GetProperty(operation.Split('(', ' ')[0])
            : throw new InvalidOperationException($"{answer}");
    }

    static void Fail(string problem) => throw new InvalidOperationException(problem);
}
