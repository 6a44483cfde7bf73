/*
 * Checks the arithmetic that prices and times rest on: rounding, clamping, waiting for a condition
 * and the estimate of the server's clock.
 */
using System.Diagnostics;
using GameCoreEngine;

namespace GameCore.Tests;

public class NumberTests
{
    /// <summary>
    /// The step is half a unit of the second digit: 50 for 1234, which gives 1250, and 5 for 157,
    /// which gives 155. Two digits or fewer and negative numbers stay as they are.
    /// </summary>
    [Theory]
    [InlineData(1234, 1250), InlineData(1224, 1200), InlineData(157, 155), InlineData(1274, 1250), InlineData(1275, 1300)]
    [InlineData(1000, 1000), InlineData(99, 99), InlineData(0, 0), InlineData(-157, -157)]
    public void PricesAreRoundedToHalfStepsOfTheSecondDigit(int n, int expected) =>
        Assert.Equal(expected, n.RoundToFirstTwoDigitsHalfway());

    [Fact]
    public void HalvesGoToTheEvenNumberAndBoundsMayBeReversed()
    {
        Assert.Equal([2, 4, -2], new[] { 2.5f, 3.5f, -2.5f }.Select(Mathc.RoundToInt));
        // With reversed bounds the first one is tested first: 4 is below 5 and gives 5, while 6 is
        // above 1 and gives 1.
        Assert.Equal((5, 1), (Mathc.Clamp(4, 5, 1), Mathc.Clamp(6, 5, 1)));
    }

    [Fact]
    public async Task AWaitEndsWithItsConditionAFailureOrItsTime()
    {
        var tests = 0;
        await Extensions.WaitUntil(() => ++tests == 3);
        Assert.Equal(3, tests);
        // A condition that throws ends the wait without passing the exception on.
        await Extensions.WaitUntil(() => throw new InvalidOperationException());
        await Assert.ThrowsAsync<TimeoutException>(() => Extensions.WaitUntil(() => false, 20));
    }

    [Fact]
    public void ServerTimeIsTheReportedOnePlusHalfTheWay()
    {
        var (server, watch) = (new DateTime(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc), Stopwatch.StartNew());
        ServerTime.UpdateTime(server, 301);
        var passed = ServerTime.UtcNow - server;
        // The server time is static, so it is set back to the local clock for the tests that
        // follow.
        ServerTime.UpdateTime(DateTime.UtcNow, 0);
        Assert.InRange(passed.TotalMilliseconds, 151, 161 + watch.Elapsed.TotalMilliseconds);
    }
}
