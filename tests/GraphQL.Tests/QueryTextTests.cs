/*
 * Compares the text of query sections and arguments with a fixed table under several cultures,
 * since a server reads the same syntax wherever the player lives. A second test covers the
 * selection that is made from a class's fields.
 */
using System.Globalization;
using Modules.GraphQL;

namespace GraphQL.Tests;

public class QueryTextTests
{
    /// <summary>
    /// These differ in what formatting picks up by itself: de-DE writes a decimal comma, ar-SA
    /// counts years by another calendar, and tr-TR changes the case of i in its own way.
    /// </summary>
    public static TheoryData<string> cultures => ["", "de-DE", "sv-SE", "fa-IR", "ar-SA", "tr-TR"];

    static readonly (object built, string text)[] cases =
    [
        (new QuerySection("id"), "id"),
        (new QuerySection("getUserMedals", ["id", "type", "expiresAt"]), "getUserMedals { id type expiresAt }"),
        (new QuerySection("makeTrade", ["value", "result", "error"], [new CompositeArgument("args").Add(new SimpleArgument("id", 42))]),
            "makeTrade (args: {id: 42}) { value result error }"),
        (new QuerySection("lost", null, [new SimpleArgument("id", 42)]), "lost"),
        (new QuerySection("nested", [new("club", ["id"]), "name"]), "nested { club { id } name }"),
        (new QuerySection("nulls", ["id"], [null!, null!]), "nulls { id }"),
        (new QuerySection("empty", ["id"], [new SimpleArgument("a", null), new SimpleArgument("b", null)]), "empty (, ) { id }"),
        (new SimpleArgument("ok", true), "ok: true"),
        (new SimpleArgument("rarity", -1), "rarity: -1"),
        (new SimpleArgument("speed", 1234.5f), "speed: 1234.5"),
        (new SimpleArgument("ratio", -1.5), "ratio: -1.5"),
        (new SimpleArgument("day", DayOfWeek.Friday), "day: Friday"),
        (new SimpleArgument("finish_at", new DateTime(2024, 5, 1, 10, 0, 0, DateTimeKind.Utc)),
            "finish_at: \"2024-05-01T10:00:00.0000000Z\""),
        (new SimpleArgument("note", "a\"b/c\\\b\f\n\r\td\u0001é"), "note: \"a\\\"b\\/c\\\\\\b\\f\\n\\r\\td\u0001é\""),
        (new SimpleArgument("note", "a\"b", false), "note: a\"b"),
        (new SimpleArgument("ids", new[] { 1, -2, 3 }), "ids: \"{1, -2, 3}\""),
        (new SimpleArgument("increments", new Literal("[3,0,1]")), "increments: [3,0,1]"),
        (new SimpleArgument("nothing", null), ""),
        (new CompositeArgument("args"), ""),
        (new CompositeArgument("args", []), "args: {}"),
        (new CompositeArgument("args", [new SimpleArgument("a", 1), new SimpleArgument("b", null), null!, new SimpleArgument("c", 2)]),
            "args: {a: 1, , c: 2}"),
        (new ArrayArgument("cyclists", [7, null!, -9]), "cyclists: [7, -9]"),
        (new ArrayArgument("args", [[new SimpleArgument("id", 1), new SimpleArgument("level", 2)], [new SimpleArgument("id", 3)]]),
            "args: [{id: 1, level: 2}, {id: 3}]"),
        (new EnumArgument("type", "daily"), "type: daily"),
        (new EnumArgument("type", null), ""),
    ];

    [Theory, MemberData(nameof(cultures))]
    public void TextIsTheSameInEveryCulture(string culture)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        try
        {
            // Assert.All goes through the whole table and reports the failing pairs together.
            Assert.All(cases, it => Assert.Equal(it.text, it.built.ToString()));
        }
        finally
        {
            // Restored even after a failure, so code that runs later in this context does not
            // inherit the culture.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void FieldsOfAPlainClassBecomeItsSelection() =>
        Assert.Equal("user { name email }", new QuerySection("user", QuerySection.FromType<Plain>()).ToString());

    /// <summary>
    /// Only the two public fields may appear in the selection; the private field and the property
    /// are there to be left out.
    /// </summary>
    public class Plain
    {
        public string? name, email;
        readonly int hidden = 1;
        public int sum => hidden;
    }
}
