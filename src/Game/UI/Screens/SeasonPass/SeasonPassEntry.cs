/*
 * Shows one level of the season pass as a step of the road with a reward card for each branch, and
 * explains a reward when it is pressed. Init has to come first, because it stores the level and
 * the rewards that Set draws. Set stores the states and builds the step anew, with Put making each
 * card and handing it the method that claims its reward. A claim finds its card again through
 * SetInteractable, and OnClick picks its explanation by the stored states.
 */
using System.Text.RegularExpressions;

namespace Game;

/// <summary>One level of the season's road: its number, and what it brings in each branch.</summary>
public sealed partial class SeasonPassEntry : Widget
{
    public enum State
    {
        /// <summary>
        /// Of the road: not reached yet. Of a reward: it can't be claimed yet.
        /// </summary>
        Future,
        /// <summary>Of the road: the level in progress. Of a reward: it can be claimed now.</summary>
        Active,
        /// <summary>Of the road: reached.</summary>
        Finished,
        /// <summary>
        /// Used for rewards; the road has no such state of its own and would be drawn as locked.
        /// </summary>
        Claimed,
    }

    /// <summary>
    /// Has to be a constant, because Describe uses it in a pattern.
    /// </summary>
    const string Resources = "resources";
    /// <summary>
    /// The position here is the card's place in the step: free 0, classic 1, tour 2. The tour's
    /// road is put at 2 as well, so a new order has to be carried over to Set.
    /// </summary>
    static readonly SeasonPassType[] branches = [SeasonPassType.FREE, SeasonPassType.CLASSIC, SeasonPassType.TOUR];

    /// <summary>
    /// Filled by Put, and overwritten whenever Set runs again. The tour has no card until its
    /// branch has been shown.
    /// </summary>
    readonly Dictionary<SeasonPassType, RewardCard> cards = [];
    bool isFreeRewardHidden, tourBranchShown, glowClassic, glowTour;

    /// <summary>From 1.</summary>
    public int level { get; private set; }
    public SeasonRewardDef freeReward { get; private set; }
    public SeasonRewardDef classicReward { get; private set; }
    public SeasonRewardDef tourReward { get; private set; }
    public State roadState { get; private set; }
    public State freeState { get; private set; }
    public State classicState { get; private set; }
    public State tourState { get; private set; }

    static Player player => Player.instance;
    /// <summary>
    /// Read from the player each time, because a claim can replace the pass while the entry is on
    /// the screen.
    /// </summary>
    static SeasonPassDb currentSeasonPass => player.currentSeasonPass;

    /// <summary>Extra power is explained wherever one taps.</summary>
    public bool hasPowerReward =>
        branches.Any(type => RewardOf(type).resources?.Exists(static item => item.type == ResourceType.power) == true);

    /// <summary>
    /// Only after Set; before that there is no classic card and the lookup throws.
    /// </summary>
    public Transform claimButtonClassicTransform => cards[SeasonPassType.CLASSIC].claimPlace.transform;

    public void Init(int level, SeasonRewardDef freeReward, SeasonRewardDef classicReward, SeasonRewardDef tourReward,
        bool glowClassic, bool glowTour, bool tourBranchShown)
    {
        (this.level, this.freeReward, this.classicReward, this.tourReward) = (level, freeReward, classicReward, tourReward);
        (this.glowClassic, this.glowTour, this.tourBranchShown) = (glowClassic, glowTour, tourBranchShown);
    }

    /// <summary>A level that isn't open yet keeps its free reward a secret, and nothing of it can be claimed.</summary>
    public void Set(State roadState, State freeState, State classicState, State tourState, bool isFreeRewardHidden)
    {
        (this.roadState, this.freeState, this.classicState, this.tourState, this.isFreeRewardHidden) =
            (roadState, freeState, classicState, tourState, isFreeRewardHidden);
        // Set can run again on the same entry, so the old step goes first. The copy keeps the loop
        // steady while children are destroyed.
        foreach (var old in sceneObject.children.ToArray()) old.Destroy();
        // A hidden free reward locks the step whatever the road's state. The last step is the one
        // whose level equals the number of objectives: level 30 of 30.
        var step = new RewardStep(level, isFreeRewardHidden ? NodeState.Locked
            : roadState switch { State.Finished => NodeState.Done, State.Active => NodeState.Open, _ => NodeState.Locked },
            tourBranchShown ? RewardLayout.Three : RewardLayout.Two, isLast: level == Defs.currentSeason.objectives.Length);
        Put(step, SeasonPassType.FREE, OnClickClaimFree, "free");
        Put(step, SeasonPassType.CLASSIC, OnClickClaimClassic, "classic");
        if (tourBranchShown)
        {
            // A tour reward that can be claimed makes its road reached but not passed; claiming it
            // makes it both.
            step.PutRoad(2, isReached: tourState != State.Future, isPassed: tourState == State.Claimed);
            Put(step, SeasonPassType.TOUR, OnClickClaimTour, "tour");
        }
        Add(step.Fill());
    }

    void Put(RewardStep step, SeasonPassType type, Action claim, string part)
    {
        // While the free reward is hidden, an active reward of any branch is shown as a future
        // one. A claimed reward stays claimed.
        var (reward, state) = (RewardOf(type), StateOf(type));
        var shown = state switch
        {
            State.Claimed => RewardState.Claimed,
            State.Active when !isFreeRewardHidden => RewardState.Ready,
            _ => RewardState.Future
        };
        // Only resources are kept secret; a perk in the free branch shows what it is even on a
        // hidden level.
        var (icon, text) = isFreeRewardHidden && type == SeasonPassType.FREE && reward.type == Resources ? ("gift", "?") : Describe(reward);
        // The flag marks a branch that isn't bought, but no longer once its reward is claimed.
        var card = step.Put(Array.IndexOf(branches, type), icon, text, shown, claim, !IsBought(type) && state != State.Claimed,
            () => OnClick(part));
        card.name = $"{part} {level}";
        cards[type] = card;
        if (type == SeasonPassType.CLASSIC && glowClassic || type == SeasonPassType.TOUR && glowTour) card.Add(Motion.Pulse(card));
    }

    /// <summary>
    /// Only the first resource is shown, without its sign: -1500 gold reads as 1500 with the
    /// separator of the player's culture. A resource reward with no items falls through to the
    /// perks and becomes a gift without text. A perk's text loses its sprites, since the card has
    /// an icon.
    /// </summary>
    static (string icon, string text) Describe(SeasonRewardDef reward) => reward is { type: Resources, resources: [{ } item, ..] }
        ? ($"{item.type}", $"{Math.Abs(item.amount):N0}")
        : (IconOf(reward), Sprites().Replace(GetSpecialRewardText(reward), "").Trim());

    static string IconOf(SeasonRewardDef perk) => perk.type switch
    {
        "extra_energy_cap" => "energy",
        "extra_energy_champ_cap" => "energyChamp",
        "no_ads_daily_reward" => "dailyReward",
        "no_ads_this_season" => "noAds",
        "multi_quick_win" => perk.amount == 3 ? "multiButton3" : "multiButton",
        "multi_train" => "gym",
        "extra_power" => "power",
        "automerge" => "automerge",
        _ => "gift",
    };

    /// <summary>What a perk does.</summary>
    public static string GetSpecialRewardText(SeasonRewardDef reward)
    {
        // The meaning of the amount depends on the perk: multi_train tells twice the amount, so 2
        // reads as 4, and multi_quick_win uses it only to pick the sprite. An unknown perk gives
        // an empty text.
        var amount = reward.amount;
        return reward.type switch
        {
            "extra_energy_cap" => Text(("{number}", $"+{amount}"), ("{resource}", $"{TmpIcons.energy}{TmpIcons.energy} ")),
            "extra_energy_champ_cap" => Text(("{number}", $"+{amount}"), ("{resource}", $"{TmpIcons.energyChamp}{TmpIcons.energyChamp} ")),
            "no_ads_daily_reward" => Text(("{glyph}", $"{TmpIcons.dailyReward} ")),
            "no_ads_this_season" => Text(("{glyph}", $"{TmpIcons.noAds} ")),
            "multi_quick_win" => Text(("{glyph}", $"<sprite name={(amount == 3 ? "multiButton3" : "multiButton")}> ")),
            "multi_train" => Text(("{number}", $"{2 * amount}")),
            "extra_power" => Text(("{number}", $"{amount}"), ("{resource}", TmpIcons.powerTemporary)),
            "automerge" => $"<sprite name=automerge> {Text()}",
            _ => "",
        };

        // The sprites are substituted last, over the text with its tags already filled in.
        string Text(params TagTextPair[] tags) => reward.description.TryTranslate(tags).SubstituteSprites();
    }

    /// <summary>Why a reward can't be claimed yet, or what it is good for.</summary>
    public void OnClick(string partClicked)
    {
        // No text means no dialog, as for a reward of a finished level that can be claimed or has
        // been.
        if (Explain(partClicked) is { } text) Dialog.ShowFull(Keys.Info, text, ExplainTechPoints()).Forget();
    }

    string? Explain(string partClicked)
    {
        // Comes before the states, so extra power in one branch gives this answer for each card of
        // the level.
        if (hasPowerReward)
            return $"{Keys.This_is_extra_power_that_is_added_to_your_team_in_races} "
                + Keys.Visible_in_screen_where_you_build_your_team_for_track;
        if (roadState == State.Finished)
        {
            if (isFreeRewardHidden) return SeasonPassScreen.DescribeNextTier();
            // A name other than free or classic counts as the tour.
            var state = partClicked switch { "free" => freeState, "classic" => classicState, _ => tourState };
            if (state != State.Future) return null;
            return Keys.To_claim_this_reward_claim_all_previous_rewards_first;
        }
        // The level isn't finished, so its objective is told. Levels count from 1 and objectives
        // from 0: level 1 reads objectives[0].
        var season = Defs.currentSeason;
        return $"{Keys.Objective}: {season.seasonObjectiveType.description.TryTranslate()}\n"
            + $"<color=green>{currentSeasonPass.progress}</color>/{season.objectives[level - 1]}";
    }

    string ExplainTechPoints()
    {
        var gate = LocalDefs.instance.techtreeAvailability;
        var hasPoints = (freeReward.resources ?? []).Concat(classicReward.resources ?? [])
            .Any(static item => item.type == ResourceType.tech_points);
        // Nothing is added if the tech tree is open, if it has no gate at all, or if neither the
        // free nor the classic reward holds tech points.
        if (gate?.isAvailable != false || !hasPoints) return "";
        return Keys.techpoints_serve_for_upgrading_bicycle_tech_tree.Translate(("{resource}", ResourceType.tech_points.GlyphTitled())) + " "
            + Keys.tech_tree_feature_is_available_after_you_win_track.Translate(("{number}", $"{gate.availableAt}"));
    }

    public void SetInteractable(bool interactable, SeasonPassType type)
    {
        // A claim calls this again after waiting for the server. The entry may be gone by then, or
        // Set may have made a new card, so the card is looked up afresh.
        if (this.Exists() && cards.TryGetValue(type, out var card)) card.claimButton.interactable = interactable;
    }

    /// <summary>
    /// Each type other than classic and tour gives the free reward; StateOf follows the same rule,
    /// so the two stay matched.
    /// </summary>
    SeasonRewardDef RewardOf(SeasonPassType type) =>
        type switch { SeasonPassType.CLASSIC => classicReward, SeasonPassType.TOUR => tourReward, _ => freeReward };
    State StateOf(SeasonPassType type) =>
        type switch { SeasonPassType.CLASSIC => classicState, SeasonPassType.TOUR => tourState, _ => freeState };
    /// <summary>
    /// The free branch needs no purchase and counts as bought.
    /// </summary>
    static bool IsBought(SeasonPassType type) => type switch
    {
        SeasonPassType.CLASSIC => currentSeasonPass.boughtClassic,
        SeasonPassType.TOUR => currentSeasonPass.boughtTour,
        _ => true
    };

    /// <summary>
    /// Matches a whole sprite tag up to its closing bracket, such as the one that
    /// GetSpecialRewardText puts before the automerge text.
    /// </summary>
    [GeneratedRegex("<sprite[^>]*>")]
    private static partial Regex Sprites();
}
