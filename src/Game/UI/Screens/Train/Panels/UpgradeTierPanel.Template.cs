/*
 * Builds the tier card and shows whether the rider can be lifted now, is finished, or has to wait.
 * Build creates the widgets once, at the height of a single line. After that each refresh ends in
 * ShowTier, which opens the card with its price buttons or leaves one line with a check mark or an
 * info button. SetDynamicContent writes the prices before that call.
 */
namespace Game;

partial class UpgradeTierPanel
{
    const float Open = 290;

    public PushButton upgradersCostButton, gemCostButton, infoButton;
    public Image maxTierReachedImage;
    Image ground, starsGround;
    TierStars stars;
    Label tierText, explanationText;
    Box upgradePanel;

    void Build()
    {
        upgradersCostButton = Kit.Button(Keys.Plus_one_tier, () => OnClickUpgrade(false), Look.Green, "tierUpgrader",
            default(LocalText), stacked: true);
        gemCostButton = Kit.Button(Keys.Plus_one_tier, () => OnClickUpgrade(true), Look.Purple, "gem", default(LocalText), stacked: true);
        stars = new() { size = 52 };
        tierText = Kit.Line(default, Lettering.Number);
        // The width of 0 is only a start: the fitter widens the button to its stars and text.
        var tier = new Button(OnClickTier) { name = "Tier", takesTouches = true }.At(228, -8, 0, 76, 0, 1);
        Add(ground = Kit.Card().Fill(), Kit.Heading(Keys.Tier).At(26, -14, 190, 60, 0, 1),
            tier.With(new SizeFitter(width: true, height: false), new Row { gap = 18, align = new(0, 0.5f), padding = new(18, 0, 18, 0) },
                (starsGround = new(Skins.Chip()) { takesTouches = false }).Fill(0, 4, 0, 4).Free(), stars, tierText),
            maxTierReachedImage = Kit.Icon("checkGreen").At(-26, -14, 58, 58, 1, 1),
            infoButton = InfoButton(ShowInfo).At(-14, -6, 80, 84, 1, 1), explanationText = Kit.Line(default, Lettering.Label),
            upgradePanel = Buttons(upgradersCostButton, gemCostButton).Top(128, 136, 22, 22));
        this.Sized(0, Line);
    }

    void ShowTier(bool upgradable)
    {
        // Below the limit the row has room for max_tier stars; from the limit on it shows one
        // star, as tier 1 of 1, and the text alone tells the real numbers.
        var areStars = cyclist.max_tier < IntConstant.maxTierAsStringFromValue;
        (stars.tier, stars.maxTier) = areStars ? (cyclist.tier, cyclist.max_tier) : (1, 1);
        // Another tier may have opened while they are shown.
        stars.Sized(stars.maxTier * (stars.size - stars.overlap) + stars.overlap, stars.size);
        tierText.text = $"{cyclist.tier} / {cyclist.max_tier}";
        // The next step is the yellow one.
        ground.sprite = upgradable ? Skins.YellowCard : Skins.WhiteCard;
        starsGround.active = upgradable;
        tierText.color = upgradable ? Palette.White : Palette.Ink;
        explanationText.text = Keys.makes_all_skills_stronger.Translate(("{number}", $"{Defs.game.cyclist_power_per_tier}"),
            ("{resource}", ResourceType.power.GlyphNamed()));
        explanationText.Top(80, 44, 28, 28);
        explanationText.active = upgradePanel.active = upgradable;
        // Tier 3 of 3 at the highest level gets the check mark; 3 of 3 below that level, or 2 of 3
        // below it, gets the info button.
        maxTierReachedImage.active = !isTierOpen && isAtMaxLevel;
        // Reads the check mark's state, so it has to come after the line that sets it.
        infoButton.active = !upgradable && !maxTierReachedImage.active;
        this.Sized(0, upgradable ? Open : Line);
    }
}
