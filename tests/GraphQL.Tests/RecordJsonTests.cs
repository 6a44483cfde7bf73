/*
 * Pins down how RecordJson maps JSON to classes that keep their data in fields. Row gathers the
 * special cases of reading, while Quest and Login show classes whose only constructor takes
 * parameters. The written form is checked as exact text and then read back.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Modules.GraphQL;

namespace GraphQL.Tests;

public class RecordJsonTests
{
    [Fact]
    public void ReadsFieldsByTheirExactNames()
    {
        // Member names must match exactly, so "Name" does not reach name, and unknown members are
        // skipped along with their content. The value of an enum is treated more loosely: "fast"
        // finds Kind.Fast, and a number is taken even where no name exists for it, as with 99.
        var row = RecordJson.Read<Row>("""
            {"id": 7, "computed": 9, "Name": "wrong case", "unknown": {"a": [1]}, "kind": "fast", "day": 5, "other": 99, "numbers": [3],
             "at": "2024-05-01T12:00:00+02:00", "plainTime": "2024-05-01T10:00:00", "hidden": "seen", "version": "1.2.3",
             "byNumber": {"4": [1, 2]}, "missing": null, "tolerant": "nobody"}
            """)!;
        Assert.Equal(7, row.id);
        Assert.Equal("initial", row.name);
        Assert.Equal(Kind.Fast, row.kind);
        Assert.Equal(DayOfWeek.Friday, row.day);
        Assert.Equal((Kind)99, row.other);
        // The list from the JSON replaces the initial 1 and 2 and is not added to them.
        Assert.Equal([3], row.numbers);
        // Noon at +02:00 becomes 10:00 UTC. A time without an offset is taken as UTC already, so
        // both fields hold the same moment whatever the machine's time zone.
        Assert.Equal(new DateTime(2024, 5, 1, 10, 0, 0, DateTimeKind.Utc), row.at);
        Assert.Equal(DateTimeKind.Utc, row.at.Kind);
        Assert.Equal(row.at, row.plainTime);
        Assert.Equal(DateTimeKind.Utc, row.plainTime!.Value.Kind);
        Assert.Equal("seen", row.Hidden());
        Assert.Equal(new Version(1, 2, 3), row.version);
        Assert.Equal([1, 2], row.byNumber![4]);
        // The converter on the enum type takes precedence over the usual enum reading, which would
        // fail on "nobody", and it also applies through the nullable field.
        Assert.Equal(Tolerant.None, row.tolerant);
    }

    [Fact]
    public void ARecordIsBuiltThroughItsOnlyConstructor()
    {
        var quest = RecordJson.Read<Quest>("""{"startValue": 4, "state": "Fast"}""")!;
        // The missing id keeps its initial -1, and startValue arrives through the constructor.
        Assert.Equal((-1, 4, Kind.Fast), (quest.id, quest.startValue, quest.state));
        var login = RecordJson.Read<Login>("""{"user_id": "u"}""")!;
        // A constructor parameter that the JSON lacks is passed as null.
        Assert.Equal(("u", null), (login.user_id, login.error));
        Assert.Equal("no", RecordJson.Read<Login>("""{"error": "no"}""")!.error);
    }

    /// <summary>
    /// An unknown enum name, null or a fraction for an int, and an array in place of an object must
    /// each throw and not end in a default value.
    /// </summary>
    [Theory, InlineData("""{"kind": "nobody"}"""), InlineData("""{"id": null}"""), InlineData("""{"id": 3.5}"""), InlineData("[]")]
    public void WhatDoesNotFitFails(string json) => Assert.Throws<JsonException>(() => RecordJson.Read<Row>(json));

    [Fact]
    public void WhatIsWrittenReadsBack()
    {
        var json = RecordJson.Write(new Quest(3) { state = (Kind)12 });
        // Fields are written in the order of their declaration, and a state without a name is
        // written as its number.
        Assert.Equal("""{"id":-1,"startValue":3,"state":12}""", json);
        Assert.Equal((Kind)12, RecordJson.Read<Quest>(json)!.state);
    }

    public enum Kind { Slow, Fast }

    [JsonConverter(typeof(AlwaysNone))]
    public enum Tolerant { None, Some }

    class AlwaysNone : JsonConverter<Tolerant>
    {
        /// <summary>
        /// Leaves the reader on the current token, which suffices for a value of one token such as
        /// a string.
        /// </summary>
        public override Tolerant Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Tolerant.None;
        public override void Write(Utf8JsonWriter writer, Tolerant value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());
    }

    public class Row
    {
        public int id;
        public string name = "initial";
        public Kind kind, other;
        public DayOfWeek? day;
        public List<int> numbers = [1, 2];
        public DateTime at;
        public DateTime? plainTime;
        public Version? version;
        public Dictionary<int, List<int>>? byNumber;
        public Tolerant? tolerant;
        public string? missing = "x";
        /// <summary>
        /// Private, and read only because of JsonInclude.
        /// </summary>
        [JsonInclude] string? hidden = "unseen";

        /// <summary>
        /// Both accessors throw, so the "computed" member in the JSON shows that the property is
        /// not touched.
        /// </summary>
        public int computed { get => throw new InvalidOperationException(); set => throw new InvalidOperationException(); }
        public string? Hidden() => hidden;
    }

    public class Quest(int startValue)
    {
        public int id = -1;
        public int startValue = startValue;
        public Kind state;
    }

    public class Login(string? error)
    {
        public string? user_id;
        /// <summary>
        /// Has no setter, so the constructor is the only way to fill it, while user_id is set
        /// afterwards.
        /// </summary>
        public string? error { get; } = error;
    }
}
