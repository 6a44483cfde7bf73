/*
 * Sells the next level of a skill for skill points or gems. Init may be called again for another
 * skill: it lets go of the old one, reads the limits for the rider's tier and shows the new one. A
 * click runs through level limit, funds, confirmation and server request, and only then changes
 * the skill; levelChanged leads back here to refresh costs, level and buttons. Changes in the
 * player's resources or points only refresh what is shown as too dear.
 */
namespace Game;

/// <summary>
/// One skill and its next level, for points of its own kind or for gems. Beyond what the rider's tier allows only gems go on.
/// </summary>
public sealed partial class UpgradeSkillPanel : Widget
{
    const int WordSize = 60;

    readonly Group inputGroup = new();
    Cyclist cyclist;
    int upgradeAmount, softCap, hardCap, pointsCost, gemsCost;

    public Skill skill { get; private set; }

    public void Init(Skill skill, Cyclist cyclist)
    {
        // Has to come before the skill is replaced, as it reads the old one; otherwise the panel
        // would go on hearing from a skill it no longer shows.
        Unfollow();
        (this.skill, this.cyclist, upgradeAmount) = (skill, cyclist, skill.tier_bonus_min);
        (softCap, hardCap) = RiderPrices.SkillLevelLimits(Defs.game, cyclist.tier);
        ShowSkill();
        // A difference of 0 fills in costs, level and buttons without celebrating.
        HandleSkillLevelUpdated(skill, 0);
        skill.levelChanged += HandleSkillLevelUpdated;
    }

    protected override void OnStarted()
    {
        var (me, points) = (Player.instance, SkillPoints.instance);
        Follow(() => me.resourcesChanged += HandleResources, () => me.resourcesChanged -= HandleResources);
        Follow(() => points.changed += HandlePoints, () => points.changed -= HandlePoints);
    }

    protected override void OnDestroyed() => Unfollow();

    void Unfollow()
    {
        // Before the first Init there is no skill and nothing to let go.
        if (skill is { } old) old.levelChanged -= HandleSkillLevelUpdated;
    }

    void HandleResources(ResourceType type, int change) => ShowWhatIsTooDear();
    void HandlePoints(SkillType type, int value, int change) => ShowWhatIsTooDear();

    void HandleSkillLevelUpdated(Skill skill, int difference)
    {
        UpdateCosts(skill.level);
        ShowLevel(skill.level);
        UpdateButtonsPanel(skill.level);
        if (difference > 0) Celebrate(Keys.Upgraded);
    }

    void UpdateCosts(int level)
    {
        (pointsCost, gemsCost) = (RiderPrices.SkillPoints(Defs.game, skill.skillDef, level), RiderPrices.SkillGems(Defs.game, level));
        ShowPrices();
    }

    /// <summary>Something good has happened to this skill.</summary>
    public void Celebrate(string word)
    {
        scaleTween.Play();
        FloatingText.Show(word, WordSize, default, transform, AudioLibrary.skillUpgraded);
    }

    public void OnClickUpgrade(bool payWithGems) => Upgrade(payWithGems).Forget();

    async Task Upgrade(bool payWithGems)
    {
        // With a soft cap of 10 and a hard cap of 15, a skill at level 12 is refused for points
        // and still goes on for gems.
        if (skill.level >= (payWithGems ? hardCap : softCap))
        {
            await Dialog.Show(Keys.Info, Keys.Max_level_already_reached);
            return;
        }
        var cost = payWithGems ? gemsCost : pointsCost;
        if (await CheckEnoughResources(cost, payWithGems) && await ConfirmUpgrade(cost, payWithGems))
            await UpgradeSkillAsync(cost, payWithGems);
    }

    async Task<bool> CheckEnoughResources(int cost, bool payWithGems)
    {
        if (payWithGems) return await ResourcesHandler.CheckEnoughResources(cost, ResourceType.gems);
        // A balance equal to the cost is enough.
        if (SkillPoints.instance.GetPoints(skill.type) >= cost) return true;
        await InsufficientResourcesDialog.ShowSkillPoints(skill.type.GetResourceType(), cyclist);
        return false;
    }

    async Task<bool> ConfirmUpgrade(int cost, bool payWithGems) =>
        await Dialog.AskToPay(Keys.Upgrade_skill, Keys.Increase_skills_power_for_some_resource.Translate(
            ("{skillName}", skill.name), ("{number1}", $"{upgradeAmount}"), ("{number2}", $"{cost:N0}"),
            ("{resource}", PriceType(payWithGems).Glyph())),
            Keys.Upgrade, payStyle: payWithGems ? ButtonStyle.Purple : ButtonStyle.Green) == DialogButton.First;

    ResourceType PriceType(bool payWithGems) => payWithGems ? ResourceType.gems : skill.type.GetResourceType();

    async Task UpgradeSkillAsync(int cost, bool payWithGems)
    {
        // The server call takes time and Init may swap the skill meanwhile, so the level is booked
        // on the skill that was asked for.
        var raised = skill;
        // A null answer means no upgrade: neither the skill nor the balance is touched.
        if (await inputGroup.Ask(() => ServerApi.instance!.UpgradeSkillAuthorized(cyclist.id, raised.id_skill, payWithGems)) == null)
            return;
        raised.strength += upgradeAmount;
        raised.level++;
        if (payWithGems) PlayerResources.Apply(new Transaction(ResourceType.gems, cost), asCost: true);
        else SkillPoints.instance.ApplyTransaction(raised.type, cost, asCost: true);
    }
}
