using System.Text.Json;
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>Long tables from a few readable numbers.</summary>
static class Curve
{
    /// <summary>Grows by the same factor at each step; the share goes from 0 to 1.</summary>
    public static int Between(double from, double to, double share) => Round(from * Math.Pow(to / from, share));

    /// <summary>Numbers that can be remembered: two digits, from 100 on.</summary>
    public static int Round(double value)
    {
        if (value < 100) return (int)Math.Round(value);
        var step = Math.Pow(10, Math.Floor(Math.Log10(value)) - 1) / 2;
        return (int)(Math.Round(value / step) * step);
    }

    /// <summary>
    /// The rows of a table, one for each level. "all" is the same in each row, "grow" grows from its first number to its second,
    /// "cycle" goes round, and "rows" are rows by hand: what one of them says holds for its level.
    /// </summary>
    public static List<T> Rows<T>(JsonNode file, JsonSerializerOptions options) =>
        file is JsonArray tables ? [.. tables.SelectMany(table => Rows<T>(table!, options))]
            : [.. Levels(file.AsObject()).Select(row => row.Deserialize<T>(options)!)];

    static IEnumerable<JsonObject> Levels(JsonObject table)
    {
        var (first, last) = ((int)table["from"]!, (int)table["to"]!);
        var byHand = table["rows"]?.AsArray() ?? [];
        for (var level = first; level <= last; level++)
        {
            var row = new JsonObject { ["id"] = (int)(table["first_id"] ?? 0)! + level, ["level"] = level };
            var share = last == first ? 0 : (level - first) / (double)(last - first);
            row.Overlay(table["all"]?.AsObject());
            foreach (var (field, ends) in table["grow"]?.AsObject() ?? []) row[field] = Between((double)ends![0]!, (double)ends[1]!, share);
            if (table["cycle"] is JsonArray cycle) row.Overlay(cycle[(level - first) % cycle.Count]!.AsObject());
            row.Overlay(byHand.FirstOrDefault(own => (int)own!["level"]! == level)?.AsObject());
            yield return row;
        }
    }

    /// <summary>Copies the members of another object over its own.</summary>
    public static void Overlay(this JsonObject target, JsonObject? source)
    {
        foreach (var (name, value) in source ?? []) target[name] = value?.DeepClone();
    }

    /// <summary>The member, which is then gone.</summary>
    public static JsonNode? Cut(this JsonObject from, string name)
    {
        var value = from[name];
        from.Remove(name);
        return value;
    }
}
