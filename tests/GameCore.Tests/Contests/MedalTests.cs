/*
 * Checks that a medal's type goes through JSON by name: letter case is ignored, and an unknown
 * name becomes Undefined instead of failing.
 */
using GameCoreEngine;
using Modules.GraphQL;

namespace GameCore.Tests.Contests;

public class MedalTests
{
    [Theory]
    [InlineData("zelDOT", MedalType.ZelDot), InlineData("OfANewerVersion", MedalType.Undefined)]
    public void AMedalIsKnownByItsName(string name, MedalType expected) =>
        Assert.Equal(expected, RecordJson.Read<MedalDb>($$"""{"id": 1, "type": "{{name}}", "expiresAt": null}""")!.medalType);

    [Fact]
    public void AGivenMedalTravels()
    {
        MedalDb medal = new() { medalType = MedalType.DailyPvP, expiresAt = DateTime.UtcNow.AddDays(1) };
        var arrived = RecordJson.Read<MedalDb>(RecordJson.Write(medal))!;
        Assert.Equal((MedalType.DailyPvP, medal.expiresAt, true), (arrived.medalType, arrived.expiresAt, arrived.isActive));
        // The end is exclusive: at the very moment of expiry the medal is no longer active.
        Assert.False(arrived.IsActive(medal.expiresAt.Value));
    }
}
