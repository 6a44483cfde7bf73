namespace Game;

/// <summary>What is won, and the roads and trees on which it stands.</summary>
public static partial class Kit
{
    /// <summary>A medal or jersey. More than one of a kind: the number stands in its corner. 104 by 104 looks right.</summary>
    public static Image Medal(string icon, int count = 1)
    {
        var medal = Icon(icon);
        if (count > 1) medal.Add(Chip(null, count.ToString(), framed: true).At(8, -2, 0, 46, 1, 0));
        return medal;
    }

    /// <summary>Levels between a free and two paid branches. Set the heads, then the levels, each a <see cref="RewardStep"/>.</summary>
    public static RewardRoad RewardRoad() => new();

    /// <summary>Goods in a chain or for a day, of any size from 190 by 176 up; then Show with a state.</summary>
    public static RewardCard RewardCard(Action? claim = null) => new(claim);

    /// <summary>
    /// A technology in its tree, 300 by 260; then Show with its state, and Offer for what can be
    /// done. Lines between them: <see cref="TechLines"/>.
    /// </summary>
    public static TechNode TechNode(string icon, LocalText name, Action? clicked = null) => new(icon, name, clicked);
}
