using Game;

namespace Tests.UI;

public sealed class MergeScreenTests
{
    /// <summary>As few empty places as possible, and never a board without columns.</summary>
    [Theory]
    [InlineData(0, 4), InlineData(24, 4), InlineData(25, 5), InlineData(41, 5)]
    public void TheBoardChoosesItsColumnsByWhatLiesOnIt(int items, int columns) =>
        Assert.Equal(columns, MergeScreen.ChooseColumnCount(items, new Dictionary<int, int> { [4] = 6, [5] = 8 }));
}
