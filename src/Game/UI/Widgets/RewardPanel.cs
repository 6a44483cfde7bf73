/*
 * Holds three labels in a centered row, made once and then shown or hidden as needed. Show sets
 * the count and writes the texts; callers with texts of their own use SetRewardCount and GetText
 * instead.
 */
namespace Game;

/// <summary>Up to three rewards, each on its tile.</summary>
public class RewardPanel : Widget
{
    const int Most = 3;

    public readonly IReadOnlyList<Label> rewardTexts;

    public RewardPanel() : this(250) { }

    public RewardPanel(float width)
    {
        rewardTexts = [.. Enumerable.Range(0, Most).Select(_ => new GoodsText().Sized(width, width + 12))];
        Add(new Row { gap = 24, align = new(0.5f, 0.5f) });
        foreach (var text in rewardTexts) Add(text);
    }

    public void SetRewardCount(int count)
    {
        // Checked before a label is touched, so a list of four goods throws and leaves the panel
        // as it was.
        if (count is < 0 or > Most) throw new ArgumentOutOfRangeException(nameof(count), $"Reward count must be between 0 - {Most}");
        for (var i = 0; i < Most; i++) rewardTexts[i].active = i < count;
    }

    public void Show(IReadOnlyList<Resource> goods)
    {
        SetRewardCount(goods.Count);
        foreach (var (i, item) in goods.Index()) GetText(i).text = $"+{item.amount:N0} <size=1.2em>{item.type.Glyph()}";
    }

    /// <summary>
    /// Takes 0 to 2, and gives hidden labels too.
    /// </summary>
    public Label GetText(int index) => index >= 0 && index < rewardTexts.Count
        ? rewardTexts[index]
        : throw new ArgumentOutOfRangeException(nameof(index), $"Reward count must be between 0 - {rewardTexts.Count}");
}
