/*
 * Answers taps on the counters and the level badge, and checks two things each frame: whether a
 * press should close the level tooltip, and whether the window has changed its size. Gold and gems
 * lead straight to the shop, while other counters first open a popup about their resource. Whether
 * the tooltip is open is kept only as a bool in tooltipAnimator, which ShowTooltip sets and the
 * other methods read.
 */
namespace Game;

partial class TopPanel
{
    protected override void OnFrame()
    {
        // A press anywhere closes the tooltip. If it was on the level badge, the click that
        // follows finds the tooltip still moving and is ignored by OnClickLevelBadge, so a quick
        // tap doesn't open it again.
        if (Input.isDown && tooltipAnimator.GetBool(levelTooltipShownBool) && !tooltipAnimator.isMoving) ShowTooltip(false);
    }

    /// <summary>The window may get another shape. Its screen looks first where its lists stand.</summary>
    protected override void OnLateFrame()
    {
        // Arrange, called by MakeRoom, stores the new size in arrangedFor, so this runs once per
        // change and not in every frame.
        if (arrangedFor != Screen.pixels) MakeRoom(ScreenManager.instance?.currentScreen);
    }

    public void OnClickLevelBadge()
    {
        if (Player.instance == null || tooltipAnimator.isMoving) return;
        levelTooltipUserName.text = Player.instance.name;
        medalsText.text = MedalsManager.ActiveMedalGlyphs(Player.instance.medals ?? [], "", "");
        // Without medals the label is switched off.
        medalsText.active = medalsText.text.Length > 0;
        ShowTooltip(!tooltipAnimator.GetBool(levelTooltipShownBool));
    }

    void ShowTooltip(bool shown)
    {
        tooltipAnimator.SetBool(levelTooltipShownBool, shown);
        // The back key is listened to only while there is a tooltip to close.
        tooltipKey.enabled = shown;
    }

    public void OnClickPlusGems() => ShopScreen.Open(ShopScreen.Section.Gems);
    public void OnClickPlusGold() => ShopScreen.Open(ShopScreen.Section.Gold);
    public void OnClickPlusEnergy() => ExplainEnergy().Forget();
    public void OnClickChampEnergy() => Pvp.ShowChampEnergyInfoPopup().Forget();
    public void OnClickTierUpgraders() => ExplainTierUpgraders().Forget();
    public void OnClickEventTokens() => ExplainEventTokens().Forget();
    public void OnClickTemporaryPower() => PowerBudgetPopup.Show(onlyTemporaryPower: true).Forget();

    async Task ExplainEnergy()
    {
        var player = Player.instance!;
        // The rule is kept in seconds and told in minutes: 600 would read as 10.
        var rules = Keys.energy_is_generated_v2.Translate(("{number}", $"{Defs.game.one_energy_per_x_seconds / 60}"), ("{number2}", "1"))
            + $"\n{Keys.Cap_for_generation} {player.totalMaxEnergy}.\n"
            + Keys.you_can_earn.Translate(("{resource}", $"{player.totalMaxEnergyReward}"));
        var button = await Dialog.ShowFull(ResourceType.energy.GlyphTitled(), Keys.Energy_is_used + "\n", rules,
            $"{Keys.Get_more} {ResourceType.energy.Glyph()}");
        if (button == DialogButton.First) ShopScreen.Open(ShopScreen.Section.Energy);
    }

    async Task ExplainTierUpgraders()
    {
        var button = await Dialog.ShowFull(Keys.tier_upgraders_resource.Translate(("{resource}", ResourceType.tier_upgraders.Glyph())),
            Keys.Tier_upgraders_can_be_found_in, null, $"{Keys.Get_more} {ResourceType.tier_upgraders.Glyph()}");
        if (button == DialogButton.First) ShopScreen.Open(ShopScreen.Section.TierUpgraders);
    }

    async Task ExplainEventTokens()
    {
        var button = await Dialog.Show(Keys.Event_tokens, ResourceType.event_tokens.ResourceDescriptionTranslated(), Keys.Play_event,
            Keys.Use_tokens);
        // The buttons follow the order of the texts above: First plays the event, Second spends
        // the tokens. Any other answer leaves the player where he is.
        if (button == DialogButton.Second) ShopScreen.Open(ShopScreen.Section.EventTokens);
        if (button == DialogButton.First) RoadmapScreen.OpenEvent();
    }
}
