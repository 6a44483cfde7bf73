/*
 * Sells the next tier for upgraders or gems and applies it to the rider once the server has
 * agreed. Init and Refresh lead to SetDynamicContent, which writes the prices and lets ShowTier
 * draw the card. A click runs through Upgrade: the feature gate, the tier limit, the funds, the
 * confirmation, then UpgradeTierAsync, and cyclistUpgraded is raised only after success. Rider and
 * player stay untouched until the server's answer is there, so a refusal needs no undoing.
 */
namespace Game;

/// <summary>
/// Lifts a rider of the highest level to the next tier, where he begins anew and has more before him. Every skill gains by luck.
/// </summary>
public sealed partial class UpgradeTierPanel : RiderPanel
{
    const int LevelForGems = 2, UpgradedSize = 60;

    /// <summary>
    /// Read once, when the panel is made, while IsReady asks LocalDefs each time. Null counts as
    /// open in both.
    /// </summary>
    public FeatureAvailability? tierUpgradingAvailability = LocalDefs.instance.tierUpgradingAvailability;

    public event Action<UpgradeTierPanel, Cyclist>? cyclistUpgraded;

    /// <summary>
    /// Prices go by the tier to be reached: a rider on tier 2 pays what is set for tier 3.
    /// </summary>
    int upgraderCost => GetUpgradePriceCoefficient(cyclist.tier + 1);
    int gemCost => RiderPrices.TierGems(Defs.game, cyclist.tier + 1);
    bool isTierOpen => cyclist.tier < cyclist.max_tier;
    bool isAtMaxLevel => cyclist.level >= cyclist.maxLevel;

    public static int GetUpgradePriceCoefficient(int upgradeToTier) => RiderPrices.TierUpgraders(upgradeToTier);

    /// <summary>Whether the rider can reach the next tier now, with what the player has.</summary>
    public static bool IsReady(Cyclist rider) => rider.level >= rider.maxLevel && rider.tier < rider.max_tier
        && GetUpgradePriceCoefficient(rider.tier + 1) <= Player.instance.tier_upgraders
        && LocalDefs.instance.tierUpgradingAvailability?.isAvailable != false;

    public override void Init(Cyclist cyclist)
    {
        // Decided here and not in Refresh, so a change in the player's level or in the gate shows
        // on this button with the next Init. It comes before the base call, which already
        // refreshes the card.
        gemCostButton.active = Player.instance.level >= LevelForGems && tierUpgradingAvailability?.isAvailable != false;
        base.Init(cyclist);
    }

    public override void Refresh() => SetDynamicContent();

    void SetDynamicContent()
    {
        var upgradable = isTierOpen && isAtMaxLevel;
        // Otherwise the buttons are hidden with their row, and their old prices may stay.
        if (upgradable)
        {
            upgradersCostButton.price.text = $"{upgraderCost}";
            upgradersCostButton.tooDear = Player.instance.tier_upgraders < upgraderCost;
            gemCostButton.price.text = $"{gemCost}";
        }
        ShowTier(upgradable);
    }

    public void OnClickUpgrade(bool payWithGems) => Upgrade(payWithGems).Forget();

    async Task Upgrade(bool payWithGems)
    {
        // Matches only a gate that exists and is closed; with null the upgrade goes on.
        if (tierUpgradingAvailability is { isAvailable: false } gate)
        {
            var choice = await Dialog.Show(Keys.Locked,
                Keys.finish_track_to_unlock_higher_tier.Translate(("{number}", $"{gate.availableAt}")), Keys.Show_me);
            if (choice == DialogButton.First) RoadmapScreen.Open();
            return;
        }
        // Held in a local because the panel may be given another rider while a dialog or the
        // server is awaited.
        var upgrading = cyclist;
        if (upgrading.tier >= upgrading.max_tier)
        {
            Tell(Keys.Info, Keys.Max_tier_already_reached);
            return;
        }
        var (currency, cost) = payWithGems ? (ResourceType.gems, gemCost) : (ResourceType.tier_upgraders, upgraderCost);
        if (payWithGems && !await ResourcesHandler.CheckEnoughResources(cost, ResourceType.gems)) return;
        // Too few upgraders lead to an offer of gems, not to a plain refusal.
        if (!payWithGems && Player.instance.tier_upgraders < cost)
        {
            // Starts over from the top, so gate, tier and gems are checked, and the gem price is
            // confirmed, before anything is paid.
            if (await OfferGems()) await Upgrade(payWithGems: true);
            return;
        }
        // The order matters: without a yes the server isn't asked, and without its consent nobody
        // hears of an upgrade.
        if (await ConfirmUpgrade(cost, currency) && await UpgradeTierAsync(upgrading, cost, currency))
            cyclistUpgraded?.Invoke(this, upgrading);
    }

    /// <summary>Offers to take gems instead of the upgraders that are missing.</summary>
    async Task<bool> OfferGems() => await Dialog.Show(Keys.Yikes, $"{Keys.you_have_not_enough.Translate()} {TmpIcons.tierUpgrader}",
        $"{Keys.upgrade_for.Translate()} {gemCost} {TmpIcons.gem}", null, ButtonStyle.Purple) == DialogButton.First;

    static async Task<bool> ConfirmUpgrade(int cost, ResourceType currency) => await Dialog.AskToPay(
        $"{TmpIcons.tierEmpty} {Keys.Upgrade_tier} {TmpIcons.tierLearned}", Keys.increase_cyclists_tier.Translate(
            ("{number}", $"{cost}{Formatting.NBSP}"), ("{resource}", currency.Glyph())), Keys.Lift_cyclists_tier) == DialogButton.First;

    /// <summary>
    /// In the sort below, a skill that IndexOf doesn't find gives -1, which as uint is 4294967295
    /// and so puts it last instead of first.
    /// </summary>
    async Task<bool> UpgradeTierAsync(Cyclist upgrading, int cost, ResourceType currency)
    {
        // The server has them in the order in which they were won, not in that of their importance.
        var skills = upgrading.skills.OrderBy(skill => (uint)upgrading.cyclistDb.skills!.IndexOf(skill.skillDb)).ToList();
        // The bonuses keep the order of the sorted skills: bonuses[i] belongs to skills[i], for
        // the server as well as in the loop below.
        var bonuses = skills.ConvertAll(RollBonus);
        // The rolls are sent along, and the same numbers are added here afterwards, so both sides
        // agree. Null means that it failed, and nothing has been changed yet.
        if (await inputGroup.Ask(() => ServerApi.instance!.UpgradeCyclistTier(upgrading.id, cost, currency, bonuses)) == null) return false;
        // Only the level starts again; the power gained so far stays, and the tier's share is
        // added to it.
        upgrading.level = 1;
        upgrading.tier++;
        upgrading.power += Defs.game.cyclist_power_per_tier;
        for (var i = 0; i < bonuses.Count; i++) skills[i].strength += bonuses[i];
        PlayerResources.Apply(new Transaction(currency, cost), asCost: true);
        Player.instance.cyclist_upgrade_tier++;
        // The gains hold even if the panel is gone or shows another rider by now; only the text
        // over it is left out.
        if (IsActiveAndSameCyclist(upgrading)) FloatingText.Show(Keys.Upgraded, UpgradedSize, default, transform, AudioLibrary.starWon);
        return true;
    }

    /// <summary>
    /// The upper bound of Next is exclusive: 2 and 5 give 2, 3 or 4. Math.Max keeps the range from
    /// being empty or reversed: 3 and 1 become Next(3, 4), which gives 3, where Next(3, 1) would
    /// throw.
    /// </summary>
    static int RollBonus(Skill skill) => Random.Shared.Next(skill.tier_bonus_min, Math.Max(skill.tier_bonus_min + 1, skill.tier_bonus_max));

    /// <summary>Explains what the stars are, and what they cost.</summary>
    public void OnClickTier() => ExplainTiers().Forget();

    static async Task ExplainTiers()
    {
        var choice = await Dialog.ShowFull(
            Keys.cyclist_tier.Translate(("{sprite}", TmpIcons.tierLearned)),
            Keys.tier_upgraders_are_used_to_increase_the_tier_of_cyclist.Translate(("{resource1}", TmpIcons.tierUpgrader),
                ("{resource2}", TmpIcons.tierLearned)),
            Keys.max_possible_tier_of_cyclist_is_shown_as_number_of_empty_tiers.Translate(("{resource}", TmpIcons.tierEmpty)),
            $"{Keys.get_more.Translate()} {TmpIcons.tierUpgrader}");
        if (choice == DialogButton.First) GoToTierUpgradersShop();
    }

    static void GoToTierUpgradersShop() => ShopScreen.Open(ShopScreen.Section.TierUpgraders);

    public void ShowInfo()
    {
        // A rider who can be lifted has the price buttons, so there is nothing to explain.
        if (isTierOpen && isAtMaxLevel) return;
        Tell(Keys.Info, isTierOpen ? Keys.Visible_when_cyclist_has_max_level
            : isAtMaxLevel ? Keys.Already_reached_current_max_cyclist_tier_and_level : Keys.Already_reached_current_max_cyclist_tier);
    }
}
