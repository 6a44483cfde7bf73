namespace Game;

/// <summary>Calls to the season: a new one has begun, something waits there, or what its passes would already bring.</summary>
public sealed class CampSeasonPassPopup : AbstractPopup
{
    public Image popupImage;
    public Picture newSeasonPassImage = Icons.Get("calendar");
    public Label popupLabelText;
    public Box description;

    static SeasonPassDb currentSeasonPass => Player.instance.currentSeasonPass!;

    public static async Task<CampSeasonPassPopup> Show(bool unclaimedReward, bool showSeasonPassSumary)
    {
        var popup = await LoadGated<CampSeasonPassPopup>();
        popup.Init(unclaimedReward, showSeasonPassSumary);
        await popup.WaitUntilGone();
        return popup;
    }

    void Init(bool unclaimedReward, bool showSeasonPassSumary)
    {
        var isSummary = showSeasonPassSumary && !unclaimedReward;
        popupLabelText.text = unclaimedReward ? Keys.Unclaimed_rewards : isSummary ? Keys.Unclaimed_premium_rewards : $"{Keys.New_season}!";
        if (!unclaimedReward && !isSummary) popupImage.sprite = newSeasonPassImage;
        (description.active, popupImage.active) = (isSummary, !isSummary);
        if (isSummary) SummarizeUnclaimedClassicAndTourRewards([]);
    }

    /// <summary>Of the levels that the player has reached, whether he has the passes or not.</summary>
    public void SummarizeUnclaimedClassicAndTourRewards(Dictionary<ResourceType, int> budget)
    {
        var (season, pass) = (Defs.currentSeason, currentSeasonPass);
        for (var level = 0; level < pass.finished_level; level++)
        {
            Count(season.rewards_classic, level, pass.picked_reward_index_classic);
            Count(season.rewards_tour, level, pass.picked_reward_index_tour);
        }
        foreach (var (type, amount) in budget) description.Add(Kit.Line($"+{amount:N0} {type.Glyph()}", Lettering.BigNumber, TextAlign.Center).Sized(0, 66));

        void Count(IReadOnlyList<int> rewards, int level, int claimed)
        {
            if (level < claimed || level >= rewards.Count || Defs.seasonRewards.Find(reward => reward.id == rewards[level]) is not { type: "resources" } found) return;
            foreach (var item in found.resources ?? []) budget[item.type] = budget.GetValueOrDefault(item.type) + item.amount;
        }
    }

    public void OnClick()
    {
        SeasonPassScreen.Open();
        OnClickClose();
    }

    [Template("Popups/CampSeasonPassPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Season_pass, OnClickClose, Look.Purple, 940);
        popupImage = Kit.Icon("gift");
        popupLabelText = Kit.Line(default, Lettering.Title, TextAlign.Center);
        description = new Box { name = "Rewards" };
        description.Add(new Column { gap = 6, stretch = true, align = new(0.5f, 0.5f) });
        window.body.Add(Kit.Glow().At(0, -40, 640, 640, 0.5f, 1), popupImage.At(0, -90, 300, 300, 0.5f, 1), description.Top(100, 440), popupLabelText.Top(0, 80),
            Kit.Button(Keys.Season_pass, OnClick, icon: "calendar").Bottom(0, 140, left: 130, right: 130));
        AddWindow(window);
    }
}
