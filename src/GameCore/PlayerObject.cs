/*
 * Answers JSONPath conditions about the player and trades by building, piece by piece, a JSON
 * document that Json.NET can search. The constructor puts in the cheap values, such as payment age
 * and dates. Finds then adds whatever the text of a query mentions, runs the query and remembers
 * the answer if it doesn't depend on the trade asked about. Values are read by reflection and stay
 * as they were when first read, so an instance doesn't notice later changes to the player or
 * trades.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json.Serialization;
using Newtonsoft.Json.Linq;

namespace GameCoreEngine;

/// <summary>
/// What the show conditions of trades are asked about: the player, all trades, the payments and the calendar, as JSON.
/// A screen builds it once and asks it for every trade. It holds what a condition has named so far.
/// </summary>
public sealed class PlayerObject
{
    const string Me = "player", Trades = "trades", Payments = "payments", CurrentTrade = "currentTrade";
    static readonly string[] wildcards = ["..", "$.*", "$[*", "$[?"];

    /// <summary>
    /// What reflection finds depends on the type alone, so one table serves every instance.
    /// </summary>
    static readonly Dictionary<Type, (string name, Func<object, object?> read)[]> members = [];

    readonly JObject json, me;
    readonly Player player;
    readonly List<Trade> trades;
    readonly List<Trade> payments;
    /// <summary>Most queries ask nothing about the trade itself, and many trades share them.</summary>
    readonly Dictionary<string, bool> sharedAnswers = [];

    public PlayerObject(Player player, List<Trade> trades)
    {
        (this.player, this.trades) = (player, trades);
        // Has to come before DaysSinceLastPayment is called below, which reads this list and
        // relies on each trade in it having a purchase date.
        payments = trades.FindAll(trade => !string.IsNullOrEmpty(trade.store_id) && trade.record?.purchased_at is { Count: > 0 });
        var now = ServerTime.UtcNow;
        me = new()
        {
            ["daysSinceLastPayment"] = DaysSinceLastPayment(now),
            ["iso3Country"] = player.country,
            ["playerHoursSinceReg"] = (now - player.createdAt).TotalHours,
        };
        // The array takes in me itself, not a copy, as it has no parent yet. Members that Finds
        // adds to me later therefore show up here.
        json = new()
        {
            [Me] = new JArray(me),
            ["date"] = new JArray(new JObject
            {
                ["today"] = now.Date,
                ["day"] = now.Day,
                ["dayOfWeek"] = (int)now.DayOfWeek,
                ["month"] = now.Month,
            }),
        };
        // Not every culture writes a minus as a hyphen.
        for (var day = 1; day <= 14; day++) json[$"day-{day}"] = now.Date.AddDays(-day);
    }

    /// <summary>
    /// Counts from the latest purchase of all: with purchases 10 and 3 days ago it gives 3. Without
    /// any, the huge number lets a condition such as "more than 30 days" hold.
    /// </summary>
    float DaysSinceLastPayment(DateTime now) =>
        payments.Count == 0 ? 999999 : (float)(now - payments.Max(trade => trade.record!.purchased_at!.Max())).TotalDays;

    /// <summary>Whether the query finds anything. Fails for one that can't be read.</summary>
    public bool Finds(string query, Trade currentTrade)
    {
        if (sharedAnswers.TryGetValue(query, out var known)) return known;
        var asksForAll = AsksForAll(query);
        if (asksForAll || query.Contains(Me)) AddNamed(me, player, query);
        if (asksForAll || query.Contains(Trades)) json[Trades] ??= ToJson(trades);
        if (asksForAll || query.Contains(Payments)) json[Payments] ??= ToJson(payments);
        var asksForCurrent = asksForAll || query.Contains(CurrentTrade);
        if (asksForCurrent)
        {
            // Starts empty for each call, because AddNamed skips names already present and would
            // keep the previous trade's values.
            var current = new JObject();
            AddNamed(current, currentTrade, query);
            json[CurrentTrade] = new JArray(current);
        }
        // A token that exists counts as found, even if its value is null, false or 0. A query that
        // fails to parse throws here, before anything is remembered.
        var found = json.SelectTokens(query).Any();
        if (!asksForCurrent) sharedAnswers[query] = found;
        return found;
    }

    /// <summary>The whole player or trade is large, and most queries ask for one number of it.</summary>
    static void AddNamed(JObject to, object from, string query)
    {
        // Names are matched as plain substrings, so a query for levelCamp also brings in level,
        // which costs time but doesn't change the answer. A star names no member, so it needs them
        // all.
        var all = AsksForAll(query) || query.Contains('*');
        foreach (var (name, read) in Members(from.GetType()))
            if ((all || query.Contains(name)) && !to.ContainsKey(name)) to.Add(name, ToJson(read(from)));
    }

    /// <summary>
    /// True for a path whose first step isn't a plain name, as in "$..gold": its text doesn't tell
    /// which parts it will visit.
    /// </summary>
    static bool AsksForAll(string query) =>
        !(query.StartsWith("$.", StringComparison.Ordinal) || query.StartsWith("$['", StringComparison.Ordinal))
        || Array.Exists(wildcards, wildcard => query.Contains(wildcard, StringComparison.Ordinal));

    /// <summary>
    /// Order matters: strings and maps are enumerable too and must be caught before the list case.
    /// </summary>
    static JToken ToJson(object? value) => value switch
    {
        null => JValue.CreateNull(),
        Enum number => new JValue(Convert.ToInt64(number)),
        string or DateTime or TimeSpan => new JValue(value),
        _ when value.GetType().IsPrimitive => new JValue(value),
        IDictionary map => ToJson(map),
        IEnumerable list => new JArray(list.Cast<object?>().Select(ToJson)),
        _ => ObjectToJson(value),
    };

    /// <summary>
    /// An enum key becomes its name, whereas an enum value becomes its number.
    /// </summary>
    static JObject ToJson(IDictionary map)
    {
        var result = new JObject();
        foreach (DictionaryEntry entry in map) result[entry.Key.ToString()!] = ToJson(entry.Value);
        return result;
    }

    /// <summary>
    /// Goes down through every member, so an object must not lead back to itself.
    /// </summary>
    static JObject ObjectToJson(object value)
    {
        var result = new JObject();
        foreach (var (name, read) in Members(value.GetType())) result.Add(name, ToJson(read(value)));
        return result;
    }

    /// <summary>Fields before properties, both as they are declared.</summary>
    static (string name, Func<object, object?> read)[] Members(Type type)
    {
        if (members.TryGetValue(type, out var known)) return known;
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // A non-public field takes part only with JsonInclude, as _currentSeasonPass of Player
        // does.
        var fields = type.GetFields(own)
            .Where(field => field.IsPublic || field.IsDefined(typeof(JsonIncludeAttribute)))
            .OrderBy(field => field.MetadataToken)
            .Select(field => (field.Name, new Func<object, object?>(field.GetValue)));
        var properties = type.GetProperties()
            .Where(property => property.GetMethod is { IsPublic: true, IsStatic: false } && property.GetIndexParameters().Length == 0)
            .OrderBy(property => property.MetadataToken)
            .Select(property => (property.Name, new Func<object, object?>(property.GetValue)));
        return members[type] = [.. fields, .. properties];
    }
}
