/*
 * Opens a popup with one of three messages about the season, chosen by two flags, and leads on to
 * the season pass screen. Show waits for a free screen and then opens the popup in its turn. Init
 * sets the caption and decides which of the poster, the task line and the reward tiles are active.
 * The handler on the window's placed event reads those same flags to find room for the caption, so
 * Init sets them before it sizes the window.
 */
namespace Game;

/// <summary>Calls to the season: a new one has begun, something waits there, or what its passes would already bring.</summary>
public sealed class CampSeasonPassPopup : AbstractPopup
{
    public Image popupImage;
    public Picture newSeasonPassImage = Icons.Get("seasonPass");
    public Label popupLabelText;
    public Box description;
    readonly Label taskText = Kit.Line(default, Lettering.Body, TextAlign.Center);
    DialogWindow window;
    Poster poster;
    /// <summary>The picture on the ground that it has in a wide window.</summary>
    Picture onColor = Icons.GetRimmed("gift");

    /// <summary>
    /// Needs a player with a season pass. Only the summary reads it, and FindSeasonReason asks for
    /// a summary only when there is a pass.
    /// </summary>
    static SeasonPassDb currentSeasonPass => Player.instance.currentSeasonPass!;

    /// <summary>A season can begin while the player reads something else.</summary>
    public static async Task Show(bool unclaimedReward, bool showSeasonPassSumary)
    {
        // When the wait gives false nothing is opened, and the caller's task still ends normally.
        if (await WaitForFreeScreen())
            await Open<CampSeasonPassPopup>(popup => popup.Init(unclaimedReward, showSeasonPassSumary), inTurn: true);
    }

    void Init(bool unclaimedReward, bool showSeasonPassSumary)
    {
        // A waiting reward goes before the summary: with both flags true the caption speaks of
        // unclaimed rewards and no tiles are added up.
        var isSummary = showSeasonPassSumary && !unclaimedReward;
        popupLabelText.text = unclaimedReward ? Keys.Unclaimed_rewards : isSummary ? Keys.Unclaimed_premium_rewards
            : Keys.New_season_begins;
        // Both pictures change together, because the placed handler puts onColor over the sprite
        // in a wide window. Changing only one would show the gift in one of the two layouts.
        if (!unclaimedReward && !isSummary) (popupImage.sprite, onColor) = (newSeasonPassImage, Icons.GetRimmed("seasonPass"));
        (description.active, poster.active, taskText.active) = (isSummary, !isSummary, !isSummary && !unclaimedReward);
        taskText.text = $"{Keys.Objective}: {Defs.currentSeason.seasonObjectiveType.description.TryTranslate()}";
        if (isSummary) SummarizeUnclaimedClassicAndTourRewards([]);
        window.Wide(1580, 740);
    }

    /// <summary>Adds up the rewards of the levels that the player has reached, whether he has the passes or not.</summary>
    public void SummarizeUnclaimedClassicAndTourRewards(Dictionary<ResourceType, int> budget)
    {
        var (season, pass) = (Defs.currentSeason, currentSeasonPass);
        // Levels count from zero here, so a finished_level of 3 looks at indexes 0, 1 and 2.
        for (var level = 0; level < pass.finished_level; level++)
        {
            Count(season.rewards_classic, level, pass.picked_reward_index_classic);
            Count(season.rewards_tour, level, pass.picked_reward_index_tour);
        }
        // There is one tile for each resource type, not for each level: two levels with 100 of the
        // same type make a single tile of +200.
        foreach (var (type, amount) in budget) description.Add(Kit.Reward($"{type}", $"+{amount:N0}"));

        void Count(IReadOnlyList<int> rewards, int level, int claimed)
        {
            // Skips what was picked already, levels past the end of the list, and rewards that are
            // unknown or not resources. With claimed at 2, five finished levels and a list of
            // four, only indexes 2 and 3 are counted.
            if (level < claimed || level >= rewards.Count
                || Defs.seasonRewards.Find(reward => reward.id == rewards[level]) is not { type: "resources" } found)
                return;
            foreach (var item in found.resources ?? []) budget[item.type] = budget.GetValueOrDefault(item.type) + item.amount;
        }
    }

    static void OnClick() => SeasonPassScreen.Open();

    [Template("Popups/CampSeasonPassPopup")]
    void Build()
    {
        const float Tile = 196, Rest = 400;
        window = Kit.Window(Keys.Season_pass, OnClickClose, Look.Purple, 980);
        popupImage = Kit.Icon("gift");
        popupLabelText = Kit.Line(default, Lettering.Title, TextAlign.Center);
        description = new Box { name = "Rewards" };
        var glow = Kit.Glow().At(0, 80, 760, 760, 0.5f, 1).Free();
        description.Add(glow, new Grid { cell = new(Tile), gap = new(14), align = new(0.5f, 0.5f) });
        var button = Kit.Button(Keys.Season_pass, OnClick, icon: "seasonPass");
        button.shines = true;
        window.ShowFirst(poster = Kit.LitPoster(popupImage, 380, 0, 760, -100, Look.Purple), 380, Rest, top: 110);
        window.body.Add(taskText.Top(510, 60), description, popupLabelText, button.Alone());
        window.placed += isWide =>
        {
            // The caption stays at the top in a narrow window or without a poster. In a wide one
            // with the poster it goes down to 400 if the task line needs the room below, otherwise
            // to 460.
            popupLabelText.Top(!isWide || !poster.active ? 0 : taskText.active ? Rest : Rest + 60, 80);
            description.Top(100, isWide ? 230 : 470);
            glow.active = !isWide;
            popupImage.overrideSprite = isWide ? onColor : null;
        };
        AddWindow(window);
    }
}
