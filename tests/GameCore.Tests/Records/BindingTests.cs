/*
 * Checks how single JSON values become resources, enum values and error messages through
 * RecordJson and a few constructors. The tests mark which unknown input is tolerated, which throws
 * a JsonException and which is kept as it is, since these rules differ from type to type.
 */
using System.Text.Json;
using GameCoreEngine;
using Modules.GraphQL;

namespace GameCore.Tests.Records;

public class BindingTests
{
    /// <summary>
    /// The type may be a name in other case, a number or a number in quotes, and it selects the
    /// class to create. A merge item without an amount counts as 1. Types without a class of their
    /// own stay a plain Resource, whose amount of 4 is not kept.
    /// </summary>
    [Theory]
    [InlineData("""{"type":"GOLD","amount":5}""", typeof(SimpleResource), ResourceType.gold, 5)]
    [InlineData("""{"level":2,"type":"8"}""", typeof(MergeItemResource), ResourceType.merge_item_gold, 1)]
    [InlineData("""{"type":7,"amount":3,"level":2}""", typeof(MergeItemRandomResource), ResourceType.merge_item_random, 3)]
    [InlineData("""{"type":"prospects","amount":4}""", typeof(Resource), ResourceType.prospects, 0)]
    [InlineData("""{"type":"made_up","amount":4}""", typeof(Resource), ResourceType.none, 0)]
    [InlineData("""{"type":"power","amount":9,"origin":"Elsewhere","expiryDate":"2026-05-04T03:02:01Z"}""",
        typeof(TemporaryResource), ResourceType.power, 9)]
    [InlineData("""{"type":"cyclist","cyclist":{"id":3}}""", typeof(CyclistResource), ResourceType.cyclist, 0)]
    public void AResourceIsReadAsItsKind(string json, Type kind, ResourceType type, int amount)
    {
        var resource = RecordJson.Read<Resource>(json)!;
        Assert.Equal((kind, type, amount), (resource.GetType(), resource.type, resource.amount));
        Assert.Equal(ResourceOrigin.Unknown, resource.origin);

        // Writing through a list of the base type shows that the fields of the derived class
        // survive, not just those of Resource.
        var again = RecordJson.Read<List<Resource>>(RecordJson.Write(new List<Resource> { resource }))![0];
        Assert.Equal((kind, type, amount), (again.GetType(), again.type, again.amount));
    }

    /// <summary>
    /// A resource needs a type. The unknown origin that a power resource above turns into Unknown
    /// is an error for gold.
    /// </summary>
    [Theory]
    [InlineData("""{"amount":5}""")]
    [InlineData("""{"type":"gold","amount":5,"origin":"Elsewhere"}""")]
    public void ABrokenResourceIsRefused(string json) => Assert.Throws<JsonException>(() => RecordJson.Read<Resource>(json));

    /// <summary>
    /// Unlike a resource type, a number in quotes is not accepted here. The id follows typeId, so
    /// reading it as 7 proves that an unusable value, even a nested object, is skipped to its end.
    /// </summary>
    [Theory]
    [InlineData("\"event_info\"", InboxType.event_info), InlineData("\"EVENT_INFO\"", InboxType.event_info),
        InlineData("5", InboxType.event_info)]
    [InlineData("\"5\"", InboxType.none), InlineData("\"news\"", InboxType.none), InlineData("99", InboxType.none)]
    [InlineData("2.5", InboxType.none), InlineData("null", InboxType.none), InlineData("{\"a\":[1]}", InboxType.none)]
    public void AKindOfALaterVersionIsNoError(string json, InboxType expected)
    {
        var message = RecordJson.Read<InboxDef>($$"""{"typeId":{{json}},"id":7}""")!;
        Assert.Equal((expected, 7), (message.typeId, message.id));
    }

    /// <summary>
    /// An unknown name throws, but an undefined number such as 99 is kept as the enum value.
    /// </summary>
    [Fact]
    public void OtherKindsMustBeKnownByName()
    {
        Assert.Throws<JsonException>(() => RecordJson.Read<QuestDb>("""{"type":"FLY"}"""));
        Assert.Equal((QuestObjectiveType)99, RecordJson.Read<QuestDb>("""{"type":99}""")!.type);
    }

    [Fact]
    public void AnAnswerWithoutItsErrorIsMissingOne()
    {
        Assert.Equal("Error: <null>", new BaseResponseException(null).Message);
        Assert.Equal("Failed Error: x", new TimeResponseException(new() { error = "x" }, "Failed").Message);
    }

    /// <summary>
    /// Case matters here: the lower-case name falls back to DEFAULT_NOTHING, as null does.
    /// </summary>
    [Theory]
    [InlineData("MAX_CAMP_ITEMS_AT_ONCE", UpgradeCampType.MAX_CAMP_ITEMS_AT_ONCE)]
    [InlineData("max_camp_items_at_once", UpgradeCampType.DEFAULT_NOTHING), InlineData(null, UpgradeCampType.DEFAULT_NOTHING)]
    public void AnEffectIsKnownByItsExactName(string? name, UpgradeCampType expected) =>
        Assert.Equal(expected, new UpgradeCampDef(new() { effectType = name }).EffectType);
}
