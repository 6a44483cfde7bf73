/*
 * Sells skill points from a rider, as often as his rarity allows. Init fixes both prices; a click
 * then leads through the choice of currency, the check of the purse and, for gems, a confirmation
 * to the server. Nothing is booked before the server has answered. After that the cost is taken,
 * the rider's used coachings go up and the points are credited. The rider's skillCoachingsChanged
 * event drives the display on both sides: the floating gains here and the availability of the
 * button.
 */
namespace Game;

/// <summary>A rider on offer teaches the team his tricks: skill points for gold or, a few more of them, for gems.</summary>
public sealed class SkillCoach : Component
{
    const int WordSize = 60;

    public SkillCoachButton coachButton;
    readonly Group inputGroup = new();
    Cyclist cyclist;
    int goldCost, gemCost;
    /// <summary>What the last coaching brought.</summary>
    List<(SkillType type, int amount)> gained = [];

    static Player player => Player.instance;

    public void Init(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        coachButton.button.Add(inputGroup);
        coachButton.SetCyclist(cyclist);
        goldCost = RiderPrices.CoachingGold(cyclist.skills.Select(static skill => skill.skillDb), Defs.skills);
        // Derived from the gold price, which must therefore be set first.
        gemCost = RiderPrices.CoachingGems(Defs.game, goldCost);
        Follow(() => cyclist.skillCoachingsChanged += HandleCoachingsUpdated,
            () => cyclist.skillCoachingsChanged -= HandleCoachingsUpdated);
    }

    public void OnClickCoach() => Coach().Forget();

    async Task Coach()
    {
        // The dialog lists the amounts for gold; what gems add is told there as a percentage.
        var answer = await SkillCoachDialog.Show(GetRewards(forGems: false), goldCost, gemCost);
        if (answer == DialogButton.Close) return;
        // First is the gem button of the dialog. Whatever is neither Close nor First is taken as
        // gold.
        var withGems = answer == DialogButton.First;
        var (cost, type) = withGems ? (gemCost, ResourceType.gems) : (goldCost, ResourceType.gold);
        // The purse is checked first, so nobody is asked to confirm a price he cannot pay.
        if (!await ResourcesHandler.CheckEnoughResources(cost, type) || !await ConfirmUpgrade(type, cost)) return;
        // As it is now: so it is on the server.
        var rewards = GetRewards(withGems);
        // Null means the request did not go through: the player keeps his gold or gems and the
        // rider his coaching.
        if (await inputGroup.Ask(() => ServerApi.instance!.CoachCyclistAuthorized(cyclist.id, withGems)) == null) return;
        PlayerResources.Apply(new Transaction(type, cost), asCost: true);
        // Must be set before the count below goes up, because ShowGained reads this list when the
        // change is announced.
        gained = rewards;
        cyclist.skill_coachings_used++;
        foreach (var (skill, amount) in rewards) SkillPoints.instance.ApplyTransaction(skill, amount, asCost: false);
        player.skill_enthusiast++;
    }

    static async Task<bool> ConfirmUpgrade(ResourceType costType, int cost) =>
        costType == ResourceType.gold || await ConfirmSpendDialog.Show(costType, cost, Keys.Confirm, Keys.And_gain_skill_points);

    List<(SkillType type, int amount)> GetRewards(bool forGems)
    {
        // Looked up anew at each call: a club benefit that runs out while the dialog is open no
        // longer counts in the amounts that are booked.
        var improved = ClubRules.ActiveBenefit(player.club, ClubBenefitEffectType.IMPROVED_COACHING, ServerTime.UtcNow);
        return cyclist.skills.ConvertAll(skill => (skill.type, RiderPrices.CoachingPoints(Defs.game, skill.skillDb, improved, forGems)));
    }

    void HandleCoachingsUpdated(Cyclist cyclist, int difference)
    {
        // Only a rise is a coaching; a falling count shows nothing.
        if (difference > 0) Run(ShowGained());
    }

    IEnumerator<Wait?> ShowGained()
    {
        foreach (var (type, amount) in gained)
        {
            FloatingText.Show($"+{amount} {type.GetResourceType().Glyph().Big()}", WordSize, default, transform,
                AudioPlayer.library.skillPoint);
            // Keeps the texts from covering each other: three skills appear at about 0, 0.5 and 1
            // second.
            yield return Wait.Seconds(0.5f);
        }
    }

    /// <summary>A hand on the button.</summary>
    public void ShowCoachingHint()
    {
        var at = coachButton.button.transform;
        TutorialHand.InstantiateHand(at, use: HandUse.Answer).MoveToLocalTargetAndClick(at.GetCenter(), awaitFadeIn: true, repeat: false);
    }
}

/// <summary>The coach's button, open as long as he has something left to teach.</summary>
public sealed class SkillCoachButton : FeatureButton
{
    Cyclist? cyclist;
    public Plate countText;

    public void SetCyclist(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        Follow(() => cyclist.skillCoachingsChanged += HandleSkillCoachingsUsed,
            () => cyclist.skillCoachingsChanged -= HandleSkillCoachingsUsed);
        UpdateAvailability();
    }

    /// <summary>
    /// A rarity with 2 coachings of which 1 is used leaves 1. Before SetCyclist there is no rider
    /// and the answer is 0.
    /// </summary>
    public int GetCountOfAvailableCoachings() =>
        cyclist == null ? 0 : RiderPrices.CoachingsOf(cyclist.rarity) - cyclist.skill_coachings_used;

    public override bool IsAvailable() => base.IsAvailable() && GetCountOfAvailableCoachings() > 0;
    public override bool IsVisible() => base.IsVisible() && cyclist is { isLocked: false };

    public override void UpdateAvailability()
    {
        base.UpdateAvailability();
        ((PushButton)button).greyed = !available;
        // The number appears from two upwards; with one coaching left the button is open but bare.
        countText.active = available && GetCountOfAvailableCoachings() > 1;
        countText.text = $"{GetCountOfAvailableCoachings()}";
    }

    void HandleSkillCoachingsUsed(Cyclist cyclist, int difference) => UpdateAvailability();

    protected override void OnClickUnavailable()
    {
        // If the feature itself is open, only used-up coachings can have closed the button;
        // otherwise the feature's own condition is explained.
        if (base.IsAvailable()) Dialog.Show("", Keys.Skill_coaching_can_be_done_max_once_with_every_cyclist).Forget();
        else FeatureButtonTrack.Explain(availability!);
    }
}
