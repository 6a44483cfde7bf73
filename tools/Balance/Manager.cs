using System.Text.Json;
using Backend;
using GameCoreEngine;
using Modules.GraphQL;

namespace Balance;

/// <summary>
/// A player who knows what he does. Everything that counts goes through the server's own operations at a clock of his; what the
/// game works out by itself (levels, races, merging) he does by the game's rules.
/// </summary>
sealed partial class Manager
{
    static readonly DateTime begin = new(2026, 3, 2, 8, 0, 0, DateTimeKind.Utc);

    readonly RequestHandler server;
    readonly Random random;
    readonly string id, token;
    DateTime end;

    public Manager(int seed)
    {
        server = new(new() { seed = seed }, problem => Console.WriteLine($"  !! {problem}"));
        random = new(seed);
        var account = Ask("mutation { registerOrLoginDevice(registerDeviceInput: {deviceName: \"Balance\"}) { user_id access_token } }")
            .GetProperty("registerOrLoginDevice");
        (id, token) = (account.GetProperty("user_id").GetString()!, account.GetProperty("access_token").GetString()!);
        Do("initUserGameData", new { });
    }

    public event Action<DateTime, string>? happened;

    public DateTime now { get; private set; } = begin;
    public GameContent content => server.content;
    public GameDef game => content.game;
    public PlayerData player => server.store.players.Find(id)!;
    public UserDb user => player.user;
    public Research research => new(player.techs, content.techById);
    public IEnumerable<CyclistDb> team =>
        user.cyclists.Where(rider => rider.status is CyclistRecruitState.TeamMember or CyclistRecruitState.RecruitedTeamMember)
        .OrderByDescending(rider => rider.power);

    bool hasTime => now < end;

    public void SleepUntil(int day, int hour) => now = begin.Date.AddDays(day - 1).AddHours(hour);

    void Spend(int seconds) => now = now.AddSeconds(seconds);

    public void Play(TimeSpan time)
    {
        end = now + time;
        hopelessTries = 0;
        Do("startSession", new { }, "{ id }");
        Do("generateEnergy", new { }, "{ energy }");
        ClaimWhatWaits();
        while (hasTime)
        {
            var hasRaced = Race();
            Invest();
            if (!hasRaced && !VisitCamp()) break;
        }
        VisitCamp();
        Merge();
        Invest();
        Prepare();
        Do("synchronizeTime", new { elapsed_time = (int)time.TotalSeconds });
    }

    /// <summary>Returns the answer, or null where the server refused.</summary>
    JsonElement? Do(string operation, object arguments, string selection = "{ result error }")
    {
        var values = string.Join(", ",
            JsonSerializer.SerializeToElement(arguments).EnumerateObject().Select(member => $"{member.Name}: {member.Value.GetRawText()}"));
        try
        {
            var answer = Ask($"mutation {{ {operation}{(values == "" ? "" : $"(args: {{{values}}})")} {selection} }}")
                .GetProperty(operation);
            return answer.ValueKind == JsonValueKind.Object && answer.TryGetProperty("result", out var result)
                && result.ValueKind == JsonValueKind.False ? null : answer;
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    JsonElement Ask(string query)
    {
        var answer = JsonElement.Parse(server.Answer(now, JsonSerializer.Serialize(new { query }), token));
        if (!answer.TryGetProperty("errors", out var errors)) return answer.GetProperty("data");
        var refusal = $"{errors[0].GetProperty("path")[0]}: {errors[0].GetProperty("message")}";
        refused[refusal] = refused.GetValueOrDefault(refusal) + 1;
        throw new InvalidOperationException();
    }

    /// <summary>What the server didn't allow, to find mistakes of this player.</summary>
    public readonly Dictionary<string, int> refused = [];

    static string Resources(params ReadOnlySpan<(ResourceType type, int amount)> items)
    {
        List<Resource> list = [];
        foreach (var (type, amount) in items)
            if (amount != 0) list.Add(new SimpleResource(type, amount));
        return RecordJson.Write(list);
    }

    void Transfer(string description, params ReadOnlySpan<(ResourceType type, int amount)> items)
    {
        Do("makeTransaction", new { transaction = Resources(items), description });
        ClaimLevels();
    }

    /// <summary>The game counts experience from each level anew.</summary>
    void ClaimLevels()
    {
        while (content.levelUps.Find(level => level.level == user.level + 1) is { } next && user.experience >= next.reqXp)
        {
            Do("updateUserAttributes", new { level = next.level, experience = user.experience - next.reqXp });
            var reward = Resources((ResourceType.gold, next.gold), (ResourceType.gems, next.gems), (ResourceType.energy, next.energy));
            Do("makeTransaction", new { transaction = reward, description = "level_up" });
            for (var i = 0; i < next.merge_count; i++) Find();
            Say($"level {next.level}");
        }
    }

    void Say(string what) => happened?.Invoke(now, what);
}
