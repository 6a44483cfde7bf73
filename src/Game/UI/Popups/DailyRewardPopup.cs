namespace Game;

/// <summary>The gift of the day, and which day of the chain it was.</summary>
public sealed class DailyRewardPopup : GreatRewardPopup
{
    protected override SoundClip openingSound => AudioPlayer.library.daylyReward;

    /// <param name="day">The next of the chain, from 0.</param>
    public static async Task Show(Transaction reward, int day) => await Load<DailyRewardPopup>().Init(reward, day);

    public Task Init(Transaction reward, int day)
    {
        if (day == 0) day = Defs.dailyChains.Count;
        return Reveal(PlayerResources.ApplyConditions(reward), Icons.Get("dailyReward"), $"{day - 1}", $"{day}");
    }

    [Template("Popups/DailyRewardPopup")]
    void Build() => Build(Keys.Daily_reward);
}
