namespace Game;

/// <summary>Up to three rewards as texts: one in the middle, two side by side, or one over two.</summary>
public class RewardPanel : Widget
{
    static readonly Vector2[][] anchorsList =
    [
        [], [new(0.5f, 0.441f)], [new(0.29f, 0.441f), new(0.71f, 0.441f)], [new(0.5f, 0.63f), new(0.29f, 0.275f), new(0.71f, 0.275f)],
    ];

    public readonly IReadOnlyList<Label> rewardTexts;

    public RewardPanel() : this(Lettering.BigNumber) { }

    public RewardPanel(TextStyle style)
    {
        rewardTexts = [.. anchorsList[^1].Select(_ => Kit.Line("", style, TextAlign.Center).Sized(400, 90))];
        foreach (var text in rewardTexts) Add(text);
    }

    public void SetRewardCount(int count)
    {
        if (count < 0 || count >= anchorsList.Length)
            throw new ArgumentOutOfRangeException(nameof(count), $"Reward count must be between 0 - {anchorsList.Length - 1}");
        for (var i = 0; i < rewardTexts.Count; i++)
        {
            rewardTexts[i].active = i < count;
            if (i < count) rewardTexts[i].rectTransform.anchorMin = rewardTexts[i].rectTransform.anchorMax = anchorsList[count][i];
        }
    }

    public Label GetText(int index) => index >= 0 && index < rewardTexts.Count
        ? rewardTexts[index]
        : throw new ArgumentOutOfRangeException(nameof(index), $"Reward count must be between 0 - {rewardTexts.Count}");
}
