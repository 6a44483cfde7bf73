/*
 * Plays one simulated player against a RequestHandler in the same process, on a clock that moves
 * only when the code moves it. The constructor registers the player; after that SleepUntil sets
 * the clock to a sitting and Play fills it with races, errands and purchases. Changes go through
 * Do, which wraps Ask and turns a refusal into null, while player and user read the result
 * straight from the server's store. Time and earnings are charged to the current activity, from
 * which the report is made.
 */
using System.Diagnostics;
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
    readonly HashSet<string> without;
    DateTime end;

    /// <summary>
    /// The first request goes out with a null token, as its answer brings the real one;
    /// initUserGameData needs the order kept. Both call Ask and not Do, so a refusal here stops the
    /// run instead of passing unnoticed.
    /// </summary>
    public Manager(int seed, HashSet<string> without, string? file)
    {
        this.without = without;
        server = new(new() { seed = seed, file = file }, problem => Console.WriteLine($"  !! {problem}"));
        random = new(seed);
        var account = Ask("mutation", "registerOrLoginDevice(registerDeviceInput: {deviceName: \"Balance\"}) { user_id access_token }")
            .GetProperty("registerOrLoginDevice");
        (id, token) = (account.GetProperty("user_id").GetString()!, account.GetProperty("access_token").GetString()!);
        Ask("mutation", "initUserGameData { result error }");
    }

    public event Action<DateTime, string>? happened;

    /// <summary>How long the server took, in milliseconds, by operation.</summary>
    public Dictionary<string, List<double>> answerTimes { get; } = [];

    public DateTime now { get; private set; } = begin;
    public GameContent content => server.content;
    public GameDef game => content.game;
    /// <summary>
    /// Looked up anew at each use, so that loops such as the one in ClaimLevels see what the last
    /// operation changed.
    /// </summary>
    public PlayerData player => server.store.players.Find(id)!;
    public UserDb user => player.user;
    public IReadOnlyList<ClubDb> clubs => server.others.Clubs(now);
    public Research research => new(player.techs, content.techById);
    /// <summary>
    /// A lazy query, sorted again whenever it is read: the first is the strongest rider, the last
    /// the weakest.
    /// </summary>
    public IEnumerable<CyclistDb> team =>
        user.cyclists.Where(rider => rider.status is CyclistRecruitState.TeamMember or CyclistRecruitState.RecruitedTeamMember)
        .OrderByDescending(rider => rider.power);

    bool hasTime => now < end;

    /// <summary>Of today, in minutes: what he has played, and how long his energy lasted.</summary>
    public double played { get; private set; }
    public double energyLasted { get; private set; }

    /// <summary>
    /// Day 1 is the date of begin. The sums of the day are cleared only when the date changes, so
    /// several sittings on one day add up.
    /// </summary>
    public void SleepUntil(int day, int hour)
    {
        var time = begin.Date.AddDays(day - 1).AddHours(hour);
        if (time.Date != now.Date) played = energyLasted = 0;
        now = time;
    }

    void Spend(double seconds)
    {
        now = now.AddSeconds(seconds);
        activity.minutes += seconds / 60;
    }

    public void Play(TimeSpan time)
    {
        var start = now;
        end = now + time;
        (hopelessTries, poorOffers, emptyAt) = (0, 0, null);
        Do("startSession", new { }, "{ id }");
        During("waiting for energy", () => Do("generateEnergy", new { }, "{ energy }"));
        ClaimWhatWaits();
        RaceForClub();
        // Time is checked only between rounds, so a sitting can run a little over. Without a race,
        // the pastimes are tried in turn until one of them does something; if none does and no
        // quest was finished either, the sitting ends early.
        while (hasTime)
        {
            var hasRaced = Race();
            During("deliveries", SendTruck);
            Invest();
            var hasQuest = During("daily quests", FinishQuests);
            if (!hasRaced && !During("camp", VisitCamp) && !During("contests", Contest) && !During("sponsor's sprint", RideForSponsor)
                && !hasQuest)
                break;
        }
        During("camp", VisitCamp);
        During("contests", () => { while (Contest()) { } });
        During("merge board", Merge);
        // Once more, to spend what came in since the last round.
        Invest();
        Prepare();
        Do("synchronizeTime", new { elapsed_time = (int)time.TotalSeconds });
        played += (now - start).TotalMinutes;
        // If the energy never ran out, the whole sitting counts. Started at 8:00, empty at 8:12
        // and over at 8:16, it adds 12 minutes here and 16 to played.
        energyLasted += ((emptyAt ?? now) - start).TotalMinutes;
    }

    /// <summary>Returns the answer, or null where the server refused.</summary>
    JsonElement? Do(string operation, object arguments, string selection = "{ result error }", string kind = "mutation")
    {
        var values = string.Join(", ",
            JsonSerializer.SerializeToElement(arguments).EnumerateObject().Select(member => $"{member.Name}: {member.Value.GetRawText()}"));
        var before = Wallet();
        try
        {
            // From new { id = 7, amount = 10 } comes (args: {id: 7, amount: 10}). Without members
            // there are no brackets at all, and arguments that bring their own args aren't wrapped
            // again.
            var given = values == "" ? "" : values.Contains("args:") ? $"({values})" : $"(args: {{{values}}})";
            var answer = Ask(kind, $"{operation}{given} {selection}").GetProperty(operation);
            // Only an object with result false counts as refused here; a list or a plain value is
            // returned as it is. Such a refusal doesn't show up in refused, which Ask fills from
            // errors alone.
            return answer.ValueKind == JsonValueKind.Object && answer.TryGetProperty("result", out var result)
                && result.ValueKind == JsonValueKind.False ? null : answer;
        }
        catch (InvalidOperationException)
        {
            return null;
        }
        finally
        {
            // Runs after a refusal too, with the wallet as it was before the request.
            Book(before);
        }
    }

    JsonElement Ask(string kind, string operation)
    {
        var query = $"{kind} {{ {operation} }}";
        var request = JsonSerializer.Serialize(new { query });
        var start = Stopwatch.GetTimestamp();
        var reply = server.Answer(now, request, token);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (!answerTimes.TryAdd(operation.Split('(', ' ')[0], [time])) answerTimes[operation.Split('(', ' ')[0]].Add(time);
        var answer = JsonElement.Parse(reply);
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
        // Experience is added up here, before ClaimLevels takes the part used for levels away
        // again.
        foreach (var (type, amount) in items)
            if (type == ResourceType.experience) activity.sums[Array.IndexOf(counted, type)] += amount;
        Do("makeTransaction", new { transaction = Resources(items), description });
        ClaimLevels();
    }

    /// <summary>The game counts experience from each level anew.</summary>
    void ClaimLevels() => During("levels", () =>
    {
        // What is left over counts for the next level: with 250 experience and levels that need
        // 100 and 120, he rises twice and keeps 30. The loop relies on the update raising
        // user.level, which its condition reads.
        while (content.levelUps.Find(level => level.level == user.level + 1) is { } next && user.experience >= next.reqXp)
        {
            Do("updateUserAttributes", new { level = next.level, experience = user.experience - next.reqXp });
            var reward = Resources((ResourceType.gold, next.gold), (ResourceType.gems, next.gems), (ResourceType.energy, next.energy));
            Do("makeTransaction", new { transaction = reward, description = "level_up" });
            for (var i = 0; i < next.merge_count; i++) Find();
            Say($"level {next.level}");
            LookAround();
        }
    });

    void Say(string what) => happened?.Invoke(now, what);
}
