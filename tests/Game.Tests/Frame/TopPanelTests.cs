/*
 * Checks that remaining time is rounded up to whole seconds, and that minutes run past 60.
 */
using Game;

namespace Tests.Frame;

public class TopPanelTests
{
    [Theory]
    [InlineData(65.2, "(1m 6s)"), InlineData(59.5, "(1m 0s)"), InlineData(0.5, "(1s)"), InlineData(4000, "(66m 40s)")]
    public void ASecondThatHasBegunCounts(double seconds, string text) =>
        Assert.Equal(text, TopPanel.WriteNextEnergyTime(TimeSpan.FromSeconds(seconds)));
}
